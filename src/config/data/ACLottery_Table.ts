/*
 * Builds fourteen cells, the grand one first and thirteen common ones after it, each with a list
 * of awards by theme.
 */
import type { T_ACLottery } from '../activities';
import type { Pair } from '../table';
import { numbered, pairs, repeat } from './rewards';

/**
 * Has to equal the number of pairs in GRAND, so that a common cell repeats its award for as many
 * themes.
 */
const THEMES = 4;

/** Cells around the board; the first one changes with the theme. */
const GRAND = pairs([95001, 10], [95003, 10], [95002, 10], [95004, 10]);
const cells: [award: Pair, color: number][] = [
  [[40004, 20], 2],
  [[70001, 100], 2],
  [[40031, 1], 1],
  [[70002, 100], 2],
  [[70003, 100], 2],
  [[40022, 1], 1],
  [[40008, 5], 2],
  [[70005, 100], 2],
  [[40034, 1], 1],
  [[70004, 100], 2],
  [[40014, 200], 2],
  [[40023, 1], 1],
  [[40005, 10], 2],
];

export const ACLottery_Table: T_ACLottery[] = numbered([
  { award: GRAND, day: 0, color: 1, quality: 1 },
  ...cells.map(([award, color]) => ({ award: repeat(THEMES, () => award), day: 0, color, quality: 0 })),
]);
