/*
 * Builds one row per VIP level from positional calls of `level`. The index in the array is the
 * level itself, so inserting or removing a row renumbers those behind it. The texts from `perksOf`
 * join each row as `desc`, except at level 0.
 */
import type { T_VipLevel } from '../general';
import { perksOf } from './texts/perks';

/**
 * Most arguments are plain numbers told apart by position alone, so two swapped values would still
 * compile.
 */
const level = (
  levelUpExp: number,
  levelUpAward: string,
  gunName: number,
  lottery: number,
  bankrupt: number,
  unlockskill: string,
  autoMoney: number,
  bankruptMoney: number,
  exchangeMax: number,
  sevenSignMulti: number,
  jbpCoin: number,
) => ({
  levelUpExp,
  levelUpAward,
  gunName,
  lottery,
  bankrupt,
  unlockskill,
  autoMoney,
  bankruptMoney,
  exchangeMax,
  sevenSignMulti,
  jbpCoin,
});

/**
 * The first argument rises from row to row, from 0 at level 0 to 65 000 at level 12.
 */
const levels = [
  level(0, '0', 2069, 0, 2, '40004_1', 0, 1e9, 1e12, 0, 5e6),
  level(10, '20001_1', 2070, 1, 2, '40005_1', 5e9, 2e9, 1.5e12, 2, 1e7),
  level(50, '20002_1', 2071, 2, 2, '0', 1e10, 5e9, 2e12, 3, 1e7),
  level(150, '80003_1', 2329, 3, 2, '0', 2e10, 1e10, 3e12, 4, 2e7),
  level(400, '20003_1', 2072, 4, 3, '40004_2', 3e10, 2e10, 4e12, 5, 2e7),
  level(1000, '20004_1', 2073, 4, 3, '40005_2', 5e10, 3e10, 6e12, 6, 2e7),
  level(2000, '20005_1', 2074, 4, 3, '40001_2', 6e10, 4e10, 8e12, 7, 2e7),
  level(4000, '20006_1', 2075, 4, 3, '40002_2', 8e10, 5e10, 1e13, 8, 5e7),
  level(8000, '20051_1', 2076, 5, 4, '40001_3', 1e11, 6e10, 1.5e13, 9, 5e7),
  level(15000, '20052_1', 2077, 5, 4, '40002_3', 1.5e11, 7e10, 2e13, 10, 1e8),
  level(25000, '20052_0', 2077, 5, 4, '0', 2e11, 8e10, 3e13, 11, 2e8),
  level(40000, '20053_1', 2078, 6, 4, '0', 2.5e11, 9e10, 4e13, 12, 2e8),
  level(65000, '20053_0', 2078, 6, 4, '0', 3e11, 1e11, 5e13, 13, 2e8),
];

/**
 * At level 0 the `&&` yields 0, and spreading 0 adds nothing, so that row has no `desc` key at
 * all.
 */
export const VipLevel_Table: T_VipLevel[] = levels.map((values, vipLevel) => ({
  vipLevel,
  ...values,
  ...(vipLevel && { desc: perksOf(vipLevel) }),
}));
