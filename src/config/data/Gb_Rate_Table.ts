/*
 * Builds two rows for each season: type 1 holds the prizes with their chances, type 2 the
 * milestone awards with the draws they take. In both, award and rate are parallel lists matched by
 * index, so they must keep the same order and length.
 */
import type { T_Gb_Rate } from '../activities';
import type { Pair } from '../table';
import { descents, SCORE } from './descents';
import { numbered } from './rewards';

/** The prizes behind the season's own, and their chances. */
const prizes: [item: number, count: number, chance: number][] = [
  [70005, 100, 0.002],
  [70005, 50, 0.003],
  [SCORE, 50, 0.02],
  [50008, 1, 0.03],
  [70002, 50, 0.04],
  [70001, 50, 0.025],
  [70003, 50, 0.01],
  [70004, 50, 0.005],
  [40031, 1, 0.0025],
  [40034, 1, 0.0025],
  [40022, 1, 0.005],
  [40023, 1, 0.005],
  [70002, 25, 0.08],
  [70001, 25, 0.04],
  [70003, 25, 0.02],
  [70004, 25, 0.01],
  [SCORE, 30, 0.06],
  [40008, 5, 0.04],
  [40011, 5, 0.08],
  [SCORE, 10, 0.15],
  [40004, 10, 0.07],
  [40005, 10, 0.04],
  [40002, 10, 0.1],
  [40001, 10, 0.15],
];
/** What so many draws bring besides. */
const milestones: [draws: number, award: Pair][] = [
  [30, [50004, 1]],
  [70, [50008, 1]],
  [150, [70005, 100]],
  [250, [70005, 200]],
  [400, [40031, 10]],
];

export const Gb_Rate_Table: T_Gb_Rate[] = numbered(
  descents.flatMap(({ season, weapon, piece }) => {
    // The chances add up to 1, with 0.01 in these five season entries and 0.99 in the shared
    // prizes, so raising one means lowering another. The two entries with chance 0 still hold a
    // place in both lists.
    const all: typeof prizes = [
      [weapon, 1, 0.002],
      [piece, 50, 0.003],
      [piece, 30, 0.005],
      [piece, 10, 0],
      [piece, 5, 0],
      ...prizes,
    ];
    // The meaning of rate depends on type: a chance in the first row, a draw count in the second,
    // where 400 belongs to [40031, 10].
    return [
      {
        type: 1,
        award: all.map(([item, count]): Pair => [item, count]),
        rate: all.map(([, , chance]) => chance),
        season,
      },
      { type: 2, award: milestones.map(([, award]) => award), rate: milestones.map(([draws]) => draws), season },
    ];
  }),
);
