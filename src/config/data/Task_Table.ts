/*
 * Turns short tuples into task rows for three groups: the guide, a practice list and a match.
 * `tasks` adds what a group shares, namely room id, time and the description pattern, and starts
 * its ids at a number of its own.
 */
import type { T_Task } from '../rooms';
import { numbered } from './rewards';

/** Kinds of goals; `typeId` says which item or fish. */
const GUN = 2;
const CATCH = 3;
/**
 * The guide hands out an item before it asks for its use: the fourth step awards 40001 and the
 * fifth wants it used. Keep that order when moving steps.
 */
const USE = 5;
const WIN = 13;
const FIRE = 21;

/**
 * Strings allow comma lists that run in parallel: '1024,1028,1033' with '2,3,5' asks for two,
 * three and five of these fish in turn.
 */
type Task = [type: number, typeId: number | string, target: number | string, item: number, count: number];

/** The first steps in the first room. */
const guide: Task[] = [
  [FIRE, 0, 10, 10001, 1e7],
  [GUN, 0, 200_000, 50003, 1],
  [USE, 50003, 1, 50003, 1],
  [FIRE, 0, 30, 40001, 10],
  [USE, 40001, 1, 40002, 5],
  [USE, 40002, 1, 40004, 10],
  [USE, 40004, 1, 40007, 10],
  [USE, 40007, 1, 40014, 2],
  [GUN, 0, 300_000, 10001, 5e7],
  [FIRE, 0, 40, 40001, 10],
  [WIN, 0, 3e7, 40014, 2],
  [GUN, 0, 400_000, 40004, 10],
  [FIRE, 0, 50, 10001, 1e8],
  [WIN, 0, 5e7, 40014, 2],
  [GUN, 0, 500_000, 40007, 10],
  [FIRE, 0, 80, 10001, 1e8],
  [WIN, 0, 1e8, 40014, 2],
  [GUN, 0, 1_000_000, 40004, 10],
  [FIRE, 0, 100, 40014, 2],
  [GUN, 0, 2_000_000, 40007, 10],
];
const practice: Task[] = [
  [FIRE, 0, 10, 40001, 2],
  [CATCH, 225, 1, 10001, 1e8],
];
/** Several fish at once, by the numbers of their pictures; the prize is points. */
const match: Task[] = [
  [CATCH, '1024,1028,1033', '2,3,5', 10004, 300],
  [CATCH, '1022,1027,1030', '1,2,2', 10004, 200],
];

/**
 * `first` keeps the id ranges apart: the twenty guide tasks start at 10001, well below the
 * practice tasks at 100101.
 */
const tasks = (first: number, roomid: number, time: number, list: Task[]): T_Task[] =>
  numbered(
    list.map(([type, typeId, target, item, count]) => ({
      roomid,
      type,
      typeId,
      target,
      des: '{0}/{1}',
      award: [{ item, count }],
      time,
    })),
    first,
  );

export const Task_Table: T_Task[] = [
  ...tasks(10001, 0, 0, guide),
  ...tasks(100101, 1001, 0, practice),
  ...tasks(220101, 2201, 180_000, match),
];
