/*
 * Expands each room into rows by wheel: wheel 0 holds the full list, and each later wheel holds
 * the one award of its round.
 */
import type { T_Roomtaskwheel } from '../rooms';
import type { Pair } from '../table';
import { numbered, pairs, repeat } from './rewards';

/** By room: everything that its rounds can bring, then what each round brings. */
const rooms: [room: number, all: Pair[], ...rounds: Pair[]][] = [
  [
    3,
    pairs([40004, 175], [40014, 175], [70002, 350], [40029, 10], [40032, 10]),
    [40029, 2],
    [40032, 5],
    [40029, 3],
    [40032, 5],
    [40029, 5],
  ],
  [
    4,
    pairs([40004, 500], [40014, 500], [70002, 700], [70001, 300], [40030, 10], [40033, 10]),
    ...repeat(5, () => pairs([40030, 2], [40033, 2])).flat(),
  ],
];

/**
 * Room 3 lists five rounds, while room 4 repeats two pairs five times and so fills wheels 1 to 10.
 * Its five rounds of 2 add up to the 10 of item 40030 in the full list.
 */
export const Roomtaskwheel_Table: T_Roomtaskwheel[] = numbered(
  rooms.flatMap(([room, all, ...rounds]) =>
    [all, ...rounds.map((award) => [award])].map((award, wheel) => ({ room, wheel, award })),
  ),
);
