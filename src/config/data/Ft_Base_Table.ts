import type { T_Ft_Base } from '../activities';
import { numbered, pairs } from './rewards';

const MOON_TOKEN = 60068;
/** What falls from the tree, and what five of it bring. */
const finds: [item: number, coins: number, tokens: number][] = [
  [60069, 1e11, 100],
  [60070, 4e10, 40],
  [60071, 3e10, 30],
  [60072, 2e10, 20],
];

export const Ft_Base_Table: T_Ft_Base[] = numbered(
  finds.map(([item, coins, tokens]) => ({ item, num: 5, award: pairs([10001, coins], [MOON_TOKEN, tokens]) })),
);
