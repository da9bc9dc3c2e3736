/*
 * Sells the festival's goods in three ways: packs through the shared offers, goods exchanged for
 * the festival's treasure, and one free pack a day. The number of the current festival, `noNow()`,
 * picks the column of pack ids and awards in the tables, so the same rows serve all festivals.
 * What was exchanged is counted in the player's festival state, packs by the purchase records. One
 * exchange good is a draw from the jackpot, which pays energy, and its latest top winner is shared
 * by the whole server.
 */
import { T_Year_ExShop_Table, T_Year_Shop_Table } from '../../src/config/activities';
import { type Festival, festivals, POOL, SHARES } from '../../src/config/festivals';
import { SHOWN } from '../../src/config/units';
import { pick } from '../calendar';
import { type Handlers, refuse, type Session } from '../connection';
import { tellDue } from '../due';
import { feast, festivalNow, NOS, type No, noNow, opensFor, openTo, runNow } from '../festival';
import { game } from '../game';
import { handOverFree } from '../handOver';
import { Deed, happened } from '../news';
import type { Offer } from '../offers';
import { exchange } from '../packs';
import { giveAll, type PlayerData } from '../player';
import { countBought } from '../purchases';

/**
 * The free pack has the id right before the first paid one: a `firstPack` of 100 makes it 99.
 */
const freeOf = ({ firstPack }: Festival): number => firstPack - 1;
const tellShop = (session: Session): void => {
  const { player } = session;
  const state = openTo(player);
  if (!state) return;
  session.send('YearExchangeRes', {
    items: T_Year_ExShop_Table.getAllVo().flatMap(({ id, times }) =>
      times && state.exchanged[id] ? { itemId: id, count: state.exchanged[id] } : [],
    ),
    isFreeGet: !countBought(player, freeOf(festivalNow())),
    shopIds: T_Year_Shop_Table.getAllVo().map((row) => {
      // The ids belong to the current festival only, so counts of another one's packs don't show
      // up here.
      const id = row[`shopid${noNow()}`];
      return { id, state: countBought(player, id) };
    }),
  });
};
/** A dress sells its own goods only. */
const isTurn =
  (no: No) =>
  (player: PlayerData): boolean =>
    !!runNow() && noNow() === no && opensFor(player);
/**
 * Built once at start for all festivals together. Which of them can be bought is asked at the time
 * of purchase, by `may`.
 */
export const offers: Record<number, Offer> = Object.fromEntries(
  NOS.flatMap((no): [number, Offer][] => [
    [freeOf(festivals[no - 1]), { times: 1, per: 'day', may: isTurn(no) }],
    ...T_Year_Shop_Table.getAllVo().map((row): [number, Offer] => [
      row[`shopid${no}`],
      { times: row.times, per: feast, may: isTurn(no), bought: tellShop },
    ]),
  ]),
);

// ── The jackpot ──────────────────────────────────────────────────────────────

const holder = () => game.shared<{ name: string; value: number }>('jackpot', () => ({ name: '', value: 0 }));
const shareOf = (player: PlayerData, pool: number): { tier: number; energy: number } => {
  const share = pick(SHARES, ({ chance }) => chance);
  // The pool is named by the client, so it is held between `least` and `most`. What isn't a number
  // becomes 0 and then `least`.
  const held = Math.min(POOL.most, Math.max(POOL.least, pool || 0));
  // A share pays either a fixed energy or a part of the pool, rounded down: a part of 0.25 of 1001
  // gives 250.
  const energy = share.energy ?? Math.floor(held * (share.part ?? 0));
  // Only the first share puts its winner on display, and he replaces the one before.
  if (share === SHARES[0]) {
    Object.assign(holder(), { name: player.name, value: energy * SHOWN });
    game.keepShared('jackpot');
  }
  return { tier: SHARES.indexOf(share), energy };
};

export const handlers: Handlers = {
  YearExchangeReq: tellShop,
  YearExReq(session, { exId, poolNum }) {
    const { player } = session;
    const state = openTo(player);
    const product = T_Year_ExShop_Table.getVoByKey(exId);
    const { treasure, jackpot } = festivalNow();
    // `exchange` comes last, so that it is called only for an open festival and a good that
    // exists.
    if (!state || !product || !exchange(player, state.exchanged, product, treasure)) return refuse(session);
    // The award is written as item and count: '7_20' becomes 7 and 20.
    const [itemId, count] = product[`award${noNow()}`].split('_').map(Number);
    // The jackpot item itself is not given and its count is ignored. The draw pays in its stead.
    if (itemId === jackpot) {
      const { tier, energy } = shareOf(player, Number(poolNum));
      player.energys += energy;
      happened(player, Deed.SHARE_JACKPOT);
      session.send('YearExRes', { itemId, totalCount: energy, expried: tier });
    } else {
      giveAll(player, [{ itemId, count }]);
      session.send('YearExRes', { itemId, totalCount: count });
    }
    game.save(player);
    tellDue(player);
  },
  YearJJInfoReq(session) {
    session.send('YearJJInfoRes', holder());
  },
  YearKFreeShop(session) {
    // An empty list, be it for a closed festival or a pack already taken, is answered with state
    // 1.
    const addItem = opensFor(session.player) ? handOverFree(session.player, freeOf(festivalNow())) : [];
    session.send('YearKFreeShop', { state: Number(!addItem.length), addItem });
    tellShop(session);
  },
};
