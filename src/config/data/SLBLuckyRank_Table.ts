import type { T_SLBRank } from '../activities';
import { hunters, RAISES } from './hunters';

/** Cheaper raises than the boss boards have. */
export const SLBLuckyRank_Table: T_SLBRank[] = hunters(
  [300, 200, 120, 80, 40, 20],
  RAISES.map(([, count], band) => [band < 5 ? 2040030 : 2040029, count]),
);
