import { ShopType } from '../src/config/enums/items';
import { type T_Shop, T_Shop_Table } from '../src/config/general';
import { dateOf, now } from './clock';
import type { PlayerData } from './player';

interface Bought {
  count: number;
  period: string;
}

/** First gifts: nobody buys them twice. */
const ONCE: ReadonlySet<number> = new Set([27, 37, 60, 61, 104, 105, 106, 304, 305, 306]);

/** Goods with a limit renew by the day, some by the week or the month; what has none is counted for ever. */
const periodOf = ({ type, dayLimit }: T_Shop): string => {
  if (!dayLimit) return '';
  const date = new Date(now());
  if (type === ShopType.WEEK) date.setDate(date.getDate() - ((date.getDay() + 6) % 7));
  if (type === ShopType.MONTH) date.setDate(1);
  return dateOf(date.getTime());
};
const boughtBy = ({ notes }: PlayerData): Record<number, Bought> => {
  notes.bought ??= {};
  return notes.bought as Record<number, Bought>;
};

/** How often a player has bought something since it was last renewed. */
const countOf = (player: PlayerData, good: T_Shop): number => {
  const bought = boughtBy(player)[good.id];
  return bought?.period === periodOf(good) ? bought.count : 0;
};
export const isSoldOut = (player: PlayerData, good: T_Shop, count: number): boolean =>
  countOf(player, good) + count > (ONCE.has(good.id) ? 1 : good.dayLimit || Number.POSITIVE_INFINITY);
export const countPurchase = (player: PlayerData, good: T_Shop, count: number): void => {
  boughtBy(player)[good.id] = { count: countOf(player, good) + count, period: periodOf(good) };
};
/** All that a player has bought, as the client is told it. */
export const purchasesOf = (player: PlayerData): { id: number; count: number }[] =>
  Object.keys(boughtBy(player))
    .flatMap((id) => T_Shop_Table.getVoById(id) ?? [])
    .map((good) => ({ id: good.id, count: countOf(player, good) }))
    .filter(({ count }) => count > 0);
