/*
 * Opens tiers of cheaper packs as a player's payments in the present run add up. Payments arrive
 * through hearNews, which raises paid, and the offers check that sum again at each purchase. The
 * client gets the sum and the packs bought whenever it asks, after a purchase, and when a new tier
 * opens.
 */
import { shelfOf } from '../../src/config/general';
import { T_DiscountShop_Table } from '../../src/config/offers';
import type { AppMsg } from '../../src/proto';
import type { Content, Handlers, Session } from '../connection';
import { type EventRow, stateOf } from '../events';
import { game } from '../game';
import { Deed, hearNews } from '../news';
import type { Offer } from '../offers';
import type { PlayerData } from '../player';
import { purchasesOf } from '../purchases';

const TIERS = [501, 502, 503, 504];

interface Charge {
  paid: number;
}
/** Packs that get cheaper with what a player pays: a week in two. */
export const discounts: EventRow<Charge> = { name: 'discounts', days: 7, every: 14 };
export const events = [discounts];
/**
 * Counts the tiers reached; only a change in this number matters to hearNews.
 */
const openTo = (paid: number): number =>
  TIERS.filter((type) => paid >= T_DiscountShop_Table.getNeedValByType(type)).length;
const chargeOf = (player: PlayerData): Charge | undefined => stateOf(player, discounts, () => ({ paid: 0 }));

const goods = TIERS.flatMap(shelfOf);
const stateFor = (player: PlayerData): Content<AppMsg.DiscountHd> => ({
  hdCz: chargeOf(player)?.paid ?? 0,
  bought: purchasesOf(player).flatMap(({ id }) => (goods.some((good) => good.id === id) ? id : [])),
});
const tell = (session: Session): void => session.send('DiscountHd', stateFor(session.player));

export const offers: Record<number, Offer> = Object.fromEntries(
  goods.map(({ id, type }) => [
    id,
    {
      times: 1,
      per: 'day',
      // Without a state the sum counts as -1, so even a tier that needs 0 stays shut.
      may: (player: PlayerData) => (chargeOf(player)?.paid ?? -1) >= T_DiscountShop_Table.getNeedValByType(type),
      bought: tell,
    },
  ]),
);

hearNews((player, deed, _object, yuan) => {
  const charge = deed === Deed.PAY ? chargeOf(player) : undefined;
  if (!charge) return;
  const before = openTo(charge.paid);
  charge.paid += yuan;
  game.save(player);
  // The payment is saved already; the player is told only if it opened another tier.
  if (openTo(charge.paid) === before) return;
  game.tell(player, 'DiscountHd', stateFor(player));
});

export const handlers: Handlers = { DiscountHd: tell };
