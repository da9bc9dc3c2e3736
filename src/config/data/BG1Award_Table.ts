import type { T_BG1Award } from '../awards';

/** By the number of claws; the prizes are the same for each. */
export const BG1Award_Table: T_BG1Award[] = [1, 2, 3, 4, 5].map((claws) => ({
  id: claws,
  num: claws,
  award: 10001,
  count: [3e8, 1.2e8, 6e7, 3e7, 1.5e7],
}));
