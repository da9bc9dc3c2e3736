/*
 * Describes a tower of nine prize wheels, written cell by cell and then split into two lists per
 * floor. Item, count, days and move go to count, the chance goes to change, and both keep the
 * cells' order, since the index is what ties a chance to its prize.
 */
import type { T_ClimbTower } from '../activities';
import { numbered } from './rewards';

/**
 * Days must be written as 0 when a floor move follows, because the move is read by position.
 */
type Cell = [item: number, count: number, chance: number, days?: number, floors?: number];
/**
 * Stands in the days place; DOWN has the same value but stands in the floors place.
 */
const FOR_EVER = -1;
/**
 * Moves are relative: 2 * UP on the sixth floor leads to the eighth. The first floor has no DOWN
 * and the ninth no moves, so no prize leads out of the tower.
 */
const UP = 1;
const DOWN = -1;

/** Wheels from the lowest floor up; some prizes lead to another floor. Chances weigh against their own floor's sum. */
const floors: Cell[][] = [
  [
    [40029, 1, 0.05],
    [50003, 2, 0.1],
    [20070, 1, 0.1, 1],
    [50003, 3, 0.1, 0, UP],
    [40002, 5, 0.15],
    [40001, 5, 0.15],
    [50003, 1, 0.2],
    [40014, 10, 0.15],
  ],
  [
    [40032, 1, 0.05],
    [40002, 10, 0.2],
    [40014, 20, 0.095, 0, UP],
    [40001, 10, 0.2],
    [50003, 3, 0.005, 0, DOWN],
    [40004, 10, 0.15],
    [80012, 1, 0.1, 1],
    [50003, 2, 0.2],
  ],
  [
    [40014, 30, 0.2],
    [50003, 6, 0.005, 0, DOWN],
    [40004, 10, 0.2],
    [50002, 1, 0.095, 0, UP],
    [50003, 5, 0.25],
    [40029, 1, 0.05],
    [40001, 10, 0.2],
  ],
  [
    [40014, 50, 0.095, 0, UP],
    [50002, 3, 0.25],
    [40032, 1, 0.05, 0, 2 * UP],
    [40004, 10, 0.2],
    [40011, 5, 0.15],
    [50003, 1, 0.005, 0, DOWN],
    [40002, 10, 0.25],
  ],
  [
    [20070, 1, 0.25, 3],
    [40030, 1, 0.05, 0, 2 * UP],
    [50001, 1, 0.25],
    [40014, 70, 0.095, 0, UP],
    [50002, 3, 0.005, 0, DOWN],
    [40001, 10, 0.35],
  ],
  [
    [40033, 1, 0.05, 0, 2 * UP],
    [80012, 1, 0.25, 3],
    [40014, 100, 0.09, 0, UP],
    [50001, 1, 0.01, 0, DOWN],
    [40005, 10, 0.3],
    [40008, 4, 0.3],
  ],
  [
    [40030, 2, 0.05],
    [40014, 150, 0.23, 0, UP],
    [50004, 1, 0.3],
    [40008, 4, 0.35],
    [50001, 1, 0.7, 0, DOWN],
  ],
  [
    [40014, 200, 0.22, 0, UP],
    [40008, 6, 0.35],
    [40033, 2, 0.05],
    [50004, 1, 0.08, 0, DOWN],
    [50008, 1, 0.3],
  ],
  [
    [40017, 1, 0.35],
    [40018, 1, 0.35],
    [20070, 1, 0.15, FOR_EVER],
    [80012, 1, 0.15, FOR_EVER],
  ],
];

/**
 * The cell [40014, 20, 0.095, 0, UP] becomes [40014, 20, 0, 1] in count and 0.095 in change.
 */
export const ClimbTower_Table: T_ClimbTower[] = numbered(
  floors.map((cells) => ({
    count: cells.map(([item, count, , days = 0, move = 0]): T_ClimbTower['count'][number] => [item, count, days, move]),
    change: cells.map(([, , chance]) => chance),
  })),
);
