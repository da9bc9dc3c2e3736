import type { Session } from './connection';
import type { Offer } from './offers';
import type { PlayerData } from './player';
import { purchasesOf } from './purchases';

/** A pack and its twin for those who play for energy; 0 times is no limit. */
export interface Twins {
  shopidc: number;
  shopidp: number;
  times: number;
}
/** How an event's shop sells: each pack so often a day, whichever of the two it is. */
export const dailyTwins = (
  packs: readonly Twins[],
  may: (player: PlayerData) => boolean,
  bought: (session: Session) => void,
): Record<number, Offer> => {
  const offer = (times: number, twin: number): Offer => ({
    times: times || Number.POSITIVE_INFINITY,
    per: 'day',
    twins: [twin],
    may,
    bought,
  });
  return Object.fromEntries(
    packs.flatMap(({ shopidc, shopidp, times }) => [
      [shopidc, offer(times, shopidp)],
      [shopidp, offer(times, shopidc)],
    ]),
  );
};
/** How often a player has bought each of an event's packs, as screens are told it. */
export const boughtOf = (player: PlayerData, ids: readonly number[]): { itemId: number; count: number }[] =>
  purchasesOf(player).flatMap(({ id, count }) => (ids.includes(id) ? { itemId: id, count } : []));
