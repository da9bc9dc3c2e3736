import type { Offer } from './offers';
import { type PlayerData, take } from './player';
import { countBought } from './purchases';

/** A good of an event: its number for coins, then the one for energy, and how often it is sold; 0 sets no limit. */
export interface PackRow {
  ids: readonly number[];
  times: number;
}
/** Records of event shops as rows. */
export const rowOf = ({ shopidc, shopidp, times }: { shopidc: number; shopidp: number; times: number }): PackRow => ({
  ids: [shopidc, shopidp],
  times,
});

/** Their numbers for both currencies. */
export const idsOf = (goods: readonly { shopidc: number; shopidp: number }[]): number[] =>
  goods.flatMap(({ shopidc, shopidp }) => [shopidc, shopidp]);

/** Sells packs under the same terms. What was bought for one currency counts for the other too. */
export const packOffers = (
  rows: readonly PackRow[],
  terms: Omit<Offer, 'times' | 'twins'> = {},
): Record<number, Offer> =>
  Object.fromEntries(
    rows.flatMap(({ ids, times }) =>
      ids.map((id): [number, Offer] => [
        id,
        { times: times || Number.POSITIVE_INFINITY, twins: ids.filter((other) => other !== id), ...terms },
      ]),
    ),
  );

/** How often a player has bought each of these since it was last renewed; only what he has bought, or with `all` every one. */
export const boughtOf = (player: PlayerData, ids: readonly number[], all = false) =>
  ids.map((itemId) => ({ itemId, count: countBought(player, itemId) })).filter(({ count }) => all || count > 0);

/** What is given for an item, and how often; 0 sets no limit. */
interface Good {
  id: number;
  price: number;
  times: number;
}
/** Pays for one, counted in `had`; false when none is left or the player hasn't enough. */
export const exchange = (
  player: PlayerData,
  had: Record<number, number>,
  { id, price, times }: Good,
  itemId: number,
): boolean => {
  const count = had[id] ?? 0;
  if ((times && count >= times) || !take(player, itemId, price)) return false;
  had[id] = count + 1;
  return true;
};
