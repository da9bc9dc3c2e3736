import { T_Shop_Table } from '../../src/config/general';
import { T_DiscountShop_Table } from '../../src/config/offers';
import type { Handlers, Session } from '../connection';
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
const chargeOf = (player: PlayerData): Charge | undefined => stateOf(player, discounts, () => ({ paid: 0 }));

const goods = TIERS.flatMap((type) => T_Shop_Table.getVoByType(type));
const tell = (session: Session): void => {
  const { player } = session;
  const bought = purchasesOf(player).flatMap(({ id }) => (goods.some((good) => good.id === id) ? id : []));
  session.send('DiscountHd', { hdCz: chargeOf(player)?.paid ?? 0, bought });
};

export const offers: Record<number, Offer> = Object.fromEntries(
  goods.map(({ id, type }) => [
    id,
    {
      times: 1,
      per: 'day',
      may: (player: PlayerData) => (chargeOf(player)?.paid ?? -1) >= T_DiscountShop_Table.getNeedValByType(type),
      bought: tell,
    },
  ]),
);

hearNews((player, deed, _object, yuan) => {
  const charge = deed === Deed.PAY ? chargeOf(player) : undefined;
  if (!charge) return;
  charge.paid += yuan;
  game.save(player);
});

export const handlers: Handlers = { DiscountHd: tell };
