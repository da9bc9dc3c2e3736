/*
 * Turns a list of goods into exchange rows with a price, a limit and one award text per festival
 * dress. A good's position in the list sets its sort.
 */
import type { T_Year_ExShop } from '../activities';
import type { Pair } from '../table';
import { byDress, type Festival, text } from './festival';
import { numbered } from './rewards';

/**
 * The award is a function of the dress: the gun's row gives 20067 in the first dress and 20069 in
 * the second.
 */
const goods: [price: number, times: number, award: (festival: Festival) => Pair][] = [
  [1, 0, ({ jackpot }) => [jackpot, 1]],
  [60, 1, ({ weapon }) => [weapon, 1]],
  [5, 20, () => [40024, 1]],
  [15, 1, ({ gun }) => [gun, 1]],
  [15, 1, ({ wing }) => [wing, 1]],
  [15, 5, () => [70005, 50]],
  [1, 999, () => [50004, 1]],
  [3, 999, () => [50008, 1]],
];

export const YearExshop_Table: T_Year_ExShop[] = numbered(
  goods.map(([price, times, award], place) => ({
    price,
    ...byDress('award', (festival) => text(award(festival))),
    times,
    sort: place + 1,
  })),
);
