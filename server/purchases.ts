import { type T_Shop, T_Shop_Table } from '../src/config/general';
import { limitOf, offerOf, periodNow } from './offers';
import { noted, type PlayerData } from './player';

interface Bought {
  count: number;
  period: string;
}

const boughtBy = noted<Record<number, Bought>>('bought', () => ({}));

const countOf = (player: PlayerData, good: T_Shop): number => {
  const bought = boughtBy(player)[good.id];
  return bought && bought.period === periodNow(good) ? bought.count : 0;
};
/** How often a player has bought something since it was last renewed, also for its other currency. */
export const timesBought = (player: PlayerData, good: T_Shop): number =>
  (offerOf(good.id)?.twins ?? [])
    .flatMap((id) => T_Shop_Table.getVoById(id) ?? [])
    .reduce((sum, twin) => sum + countOf(player, twin), countOf(player, good));
export const isSoldOut = (player: PlayerData, good: T_Shop, count: number): boolean =>
  timesBought(player, good) + count > limitOf(good) || offerOf(good.id)?.may?.(player, count) === false;
export const canBuy = (player: PlayerData, shopId: number): boolean => {
  const good = T_Shop_Table.getVoById(shopId);
  return good !== undefined && !isSoldOut(player, good, 1);
};
export const countPurchase = (player: PlayerData, good: T_Shop, count: number): void => {
  boughtBy(player)[good.id] = { count: countOf(player, good) + count, period: periodNow(good) };
};
/** The same by its number, without its twins. */
export const countBought = (player: PlayerData, shopId: number): number => {
  const good = shopId in boughtBy(player) && T_Shop_Table.getVoById(shopId);
  return good ? countOf(player, good) : 0;
};
/** All that a player has bought, as the client is told it. */
export const purchasesOf = (player: PlayerData): { id: number; count: number }[] =>
  Object.keys(boughtBy(player))
    .flatMap((id) => T_Shop_Table.getVoById(id) ?? [])
    .map((good) => ({ id: good.id, count: countOf(player, good) }))
    .filter(({ count }) => count > 0);
/** Forgets what was bought in a period that is over, and tells what that was: it can be bought anew. */
export const renewPurchases = (player: PlayerData): number[] => {
  const bought = boughtBy(player);
  const renewed = Object.keys(bought)
    .flatMap((id) => T_Shop_Table.getVoById(id) ?? [])
    .filter((good) => bought[good.id].period !== periodNow(good))
    .map(({ id }) => id);
  forgetPurchases(player, renewed);
  return renewed;
};
/** These can be bought anew. */
export const forgetPurchases = (player: PlayerData, shopIds: readonly number[]): void => {
  for (const id of shopIds) delete boughtBy(player)[id];
};
