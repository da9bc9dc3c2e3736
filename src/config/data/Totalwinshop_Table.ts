/*
 * Expands goods tuples into numbered shop rows, with a missing `day` becoming 0.
 */
import type { T_TotalWinShop } from '../activities';
import { numbered } from './rewards';

const goods: [name: string, price: number, award: string, day?: number][] = [
  ['铂金圣龙', 500_000, '20065_1'],
  ['圣龙骨翅', 500_000, '80007_1'],
  ['能核x1', 5000, '50008_1'],
  ['号角x6', 2000, '40008_6'],
  ['铂金圣龙', 30_000, '20065_1', 7],
  ['圣龙骨翅', 30_000, '80007_1', 7],
  ['铂金圣龙', 5000, '20065_1', 1],
  ['圣龙骨翅', 5000, '80007_1', 1],
];

/**
 * `sort` is the position plus one, so moving a tuple also changes its `sort`. Names may repeat:
 * 铂金圣龙 stands there without days, for 7 and for 1.
 */
export const Totalwinshop_Table: T_TotalWinShop[] = numbered(
  goods.map(([name, price, award, day = 0], place) => ({ name, price, award, day, sort: place + 1 })),
);
