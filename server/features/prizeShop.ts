/*
 * Sells the festival's packs, each with a grand prize that the player picks beforehand. A request
 * stores the pick in the player's notes, the offers read it there when they decide whether he may
 * buy and what he gets, and the answer reports picks and purchases together. The pick has to come
 * first, since a pack without one is not sold.
 */
import { type T_Jszx_Shop, T_Jszx_Shop_Table } from '../../src/config/events';
import { paid } from '../../src/config/packs';
import type { TimedReward } from '../../src/config/table';
import { buyerOf } from '../bonuses';
import type { Handlers, Session } from '../connection';
import { runOf } from '../events';
import { feast } from '../festival';
import { game } from '../game';
import type { Offer } from '../offers';
import { boughtOf, idsOf, packOffers, rowOf } from '../packs';
import type { PlayerData } from '../player';

const runNow = (): number | undefined => runOf(feast)?.no;

interface Picks {
  run?: number;
  /** The grand prize of each pack. */
  prizes: Record<number, number>;
}
/** What a player wants from the packs; each festival asks anew. */
const picksOf = ({ notes }: PlayerData): Picks['prizes'] => {
  // Between festivals this is undefined, so picks of the last run are replaced by empty ones when
  // next read.
  const run = runNow();
  const saved = notes.prizes as Picks | undefined;
  if (saved && saved.run === run) return saved.prizes;
  const picks: Picks = { run, prizes: {} };
  notes.prizes = picks;
  return picks.prizes;
};

const goods = T_Jszx_Shop_Table.getAllVo();
const tell = (session: Session): void => {
  const { player } = session;
  const picks = picksOf(player);
  session.send('YearZxShopRes', {
    zxId: goods.flatMap(({ id, shopidc }) => (picks[id] ? { itemId: shopidc, count: picks[id] } : [])),
    items: boughtOf(player, idsOf(goods)),
  });
};

const offersOf = (good: T_Jszx_Shop): [string, Offer][] => {
  // Both conditions matter: the festival must be running and this pack must have its pick.
  const may = (player: PlayerData): boolean => runNow() !== undefined && picksOf(player)[good.id] !== undefined;
  const both = packOffers([rowOf(good)], { per: feast, may, bought: tell });
  return Object.entries(both).map(([id, offer]) => {
    const gives = (player: PlayerData): TimedReward[] => [
      ...paid(Number(id), buyerOf(player)),
      { itemId: picksOf(player)[good.id], count: 1, time: 0 },
    ];
    return [id, { ...offer, gives }];
  });
};
export const offers: Record<number, Offer> = Object.fromEntries(goods.flatMap(offersOf));

export const handlers: Handlers = {
  YearZxShopReq(session, { shopId, zxId }) {
    const good = goods.find(({ shopidc, shopidp }) => shopId === shopidc || shopId === shopidp);
    // A prize outside the pack's own list changes nothing, but the answer still goes out and shows
    // the pick that holds.
    if (good?.exaward.includes(zxId) && runNow() !== undefined) {
      picksOf(session.player)[good.id] = zxId;
      game.save(session.player);
    }
    tell(session);
  },
};
