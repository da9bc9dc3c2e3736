/*
 * Builds a chain of tasks for each of two rooms and flattens both into rows. `fire`, `golden` and
 * `boss` return tasks without id and room; the room is merged in from the chain, and `numbered`
 * supplies the id.
 */
import type { T_Roomtask } from '../rooms';
import type { Pair } from '../table';
import { numbered } from './rewards';

const GOLDEN_FISH = 2;
const MAGMA_DRAGON = 201;

type Task = Omit<T_Roomtask, 'id' | 'room'>;

/** `typeid` counts guns in steps of 100 000 coins a shot. */
const fire = (gun: number, target: number, award: Pair): Task => ({
  type: 21,
  typeid: gun,
  target,
  award,
  descPz: [[`${gun * 100_000}`, '1'], [`炮开炮${target}次`]],
  desc: `${gun * 10}万炮开炮${target}次`,
});
const golden = (target: number, award: Pair): Task => ({
  type: 7,
  typeid: GOLDEN_FISH,
  target,
  award,
  desc: `击杀任意黄金鱼${target}条`,
});
/**
 * Type id 0 means any boss, as the wording says. The closing task of room 4 wants one certain kind
 * and therefore uses type 3 with that kind's id.
 */
const boss = (award: Pair): Task => ({ type: 27, typeid: 0, target: 1, award, desc: '击杀任意BOSS1条' });

/**
 * The two texts of `fire` state the same amount in different units: gun 100 gives 100 * 100 000 =
 * 10 000 000 in `descPz` and 100 * 10 = 1000万 in `desc`.
 */
const chains: [room: number, tasks: Task[]][] = [
  [
    3,
    [
      fire(100, 100, [40007, 5]),
      golden(2, [40004, 5]),
      boss([70002, 5]),
      fire(100, 200, [40014, 5]),
      golden(3, [40007, 5]),
      boss([40004, 10]),
      fire(100, 300, [40014, 10]),
      golden(4, [40004, 10]),
      boss([70002, 10]),
      fire(100, 500, [40014, 15]),
      golden(5, [40004, 15]),
      boss([70002, 10]),
    ],
  ],
  [
    4,
    [
      fire(500, 200, [40014, 10]),
      golden(3, [40004, 10]),
      boss([70002, 10]),
      fire(500, 400, [40014, 10]),
      golden(4, [40004, 10]),
      boss([70002, 10]),
      fire(500, 600, [40014, 15]),
      golden(5, [40004, 15]),
      boss([70002, 15]),
      fire(500, 1000, [40014, 15]),
      golden(10, [40004, 15]),
      { type: 3, typeid: MAGMA_DRAGON, target: 1, award: [70001, 20], desc: '击杀岩浆魔龙1条' },
    ],
  ],
];

export const Roomtask_Table: T_Roomtask[] = numbered(
  chains.flatMap(([room, tasks]) => tasks.map((task) => ({ room, ...task }))),
);
