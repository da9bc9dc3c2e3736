import type { T_JbpTarget } from '../activities';
import type { Pair } from '../table';
import { numbered } from './rewards';

/** The bonus in percent that reaches each milestone, and its reward in the first round and in the second. */
const milestones: [percent: number, first: Pair, second: Pair][] = [
  [5000, [40014, 100], [40014, 200]],
  [10_000, [10001, 5e10], [10001, 6e10]],
  [15_000, [40014, 200], [40014, 300]],
  [20_000, [10001, 5e10], [10001, 6e10]],
  [30_000, [10001, 8e10], [10001, 8e10]],
  [40_000, [50004, 1], [50008, 1]],
  [50_000, [40024, 1], [40024, 3]],
];

export const Jbptarget_Table: T_JbpTarget[] = numbered(
  [1, 2].flatMap((round) =>
    milestones.map(([targetValue, ...awards]) => ({ type: round, targetValue, award: awards[round - 1] })),
  ),
);
