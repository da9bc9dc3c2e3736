/*
 * Expands eleven `[name, fishkind, sort]` tuples into numbered rows that share the levels 1, 4 and
 * 10. The `sort` values run from 1 to 11 without a repeat.
 */
import type { T_TjhfKinds } from '../activities';
import { numbered } from './rewards';

const kinds: [name: number, fishkind: number, sort: number][] = [
  [2346, 1342, 11],
  [2341, 1209, 5],
  [2356, 1351, 7],
  [2354, 1349, 8],
  [2342, 1343, 3],
  [2343, 1340, 4],
  [2344, 1344, 1],
  [2345, 1341, 2],
  [2453, 1358, 9],
  [2454, 1359, 10],
  [2503, 1366, 6],
];

export const TjhfKinds_Table: T_TjhfKinds[] = numbered(
  kinds.map(([name, fishkind, sort]) => ({ name, fishkind, level: [1, 4, 10], sort })),
);
