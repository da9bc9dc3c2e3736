import { T_Gb_Kzshop_Table } from '../../src/config/draws';
import { Goods } from '../../src/config/enums/goods';
import { PropEnum } from '../../src/config/enums/items';
import { EVENTS } from '../../src/config/eventList';
import { T_Jjshop_Table, T_Shenbingdouble_Table } from '../../src/config/events';
import { T_Shop_Table } from '../../src/config/general';
import { packOf, paid, roomPacksOf } from '../../src/config/packs';
import { buyerOf } from '../bonuses';
import { pick } from '../calendar';
import { DAY_SECONDS, dayNumber, nowSeconds } from '../clock';
import type { Handlers, Session } from '../connection';
import { dressIn, type EventRow, listed, runOf, turnOf } from '../events';
import { game } from '../game';
import { sendMail } from '../mails';
import { Deed, hearNews } from '../news';
import type { Offer } from '../offers';
import { idsOf, packOffers, rowOf } from '../packs';
import { isEquipment, isOwned, noted, type PlayerData } from '../player';
import type { PopUps } from '../popUps';
import { canBuy, timesBought } from '../purchases';
import { descent } from './descent';

const boughtOf = (player: PlayerData, shopId: number): number => {
  const good = T_Shop_Table.getVoById(shopId);
  return good ? timesBought(player, good) : 0;
};

// ── Equipment whose price comes back ─────────────────────────────────────────

const REFUNDED = [405, 406, 407];
const REFUND_MAIL = 50;
const REFUND_DAYS = 5;
const refunds: EventRow = listed('refunds');
/** One pack in five sizes, each time in another dress. */
const tierPacks: EventRow = {
  ...listed('tierPacks'),
  params: (run) => [{ key: EVENTS.tierPacks.key, value: dressIn(run, [1, 3, 4], 'snow') }],
};
/** Guns and wings that are sold once, and the number at which the energy twin of each stands. */
const SHOWPIECES = [285, 286, 287, 288];
const TWIN = 168;
const showpieces: EventRow = listed('showpieces');
/** A few packs for a few days, one by one or all together: those with a gun and a wing, or coins. */
const LIMITED = [210, 211, 212, 213];
const DRESSED = [202, 203, 204];
const limited: EventRow = {
  ...listed('limited'),
  params: (run) => [{ key: EVENTS.limited.key, value: 1 + turnOf(run, 2) }],
};
const limitedLook = (): number => {
  const run = runOf(limited);
  return run ? 1 + turnOf(run, 2) : 0;
};
const limitedOffer = (id: number): [number, Offer] => {
  const all = LIMITED[LIMITED.length - 1];
  const others = id === all ? LIMITED : [id, all];
  const may = (player: PlayerData): boolean => limitedLook() === 2 && !others.some((one) => boughtOf(player, one) > 0);
  return [id, { times: 1, per: limited, may }];
};
/** Whoever has its gun or wing for ever can't buy the pack. */
const hasItsPiece = (player: PlayerData, shopId: number): boolean =>
  packOf(shopId)?.rest.some(({ itemId }) => isEquipment(itemId) && isOwned(player, itemId)) ?? false;
export const events = [refunds, tierPacks, showpieces, limited];
/** Each with the pop-up that opens its window, and what is sold there. */
const OFFERED: readonly (readonly [row: EventRow, popUp: number, shopIds: readonly number[]])[] = [
  [refunds, 1035, REFUNDED],
  [tierPacks, 1028, idsOf(T_Jjshop_Table.getAllVo())],
  [showpieces, 1017, SHOWPIECES],
  [descent, 1018, idsOf(T_Gb_Kzshop_Table.getAllVo())],
];
/** It has no button: it shows itself on each of its days, as long as there is something to buy. */
const LIMITED_POP_UP = 202;
export const firstPopUps: PopUps = (player) =>
  [...LIMITED, ...DRESSED].some((id) => canBuy(player, id)) ? [LIMITED_POP_UP] : [];
/** Packs that open by their own number, from one gun to another. */
const FOR_GUNS: readonly (readonly [shopId: number, from: number, to: number])[] = [
  [803, 0, 14],
  [807, 13, Number.POSITIVE_INFINITY],
];
export const popUps: PopUps = (player) => [
  ...OFFERED.flatMap(([row, popUp, shopIds]) => (runOf(row) && shopIds.some((id) => canBuy(player, id)) ? popUp : [])),
  ...FOR_GUNS.flatMap(([shopId, from, to]) => {
    const fits = player.maxGunId >= from && player.maxGunId <= to;
    return fits && canBuy(player, shopId) ? shopId : [];
  }),
];

interface Refund {
  shopId: number;
  /** On whose day it is due, in seconds. */
  at: number;
}
const refundsOf = noted<Refund[]>('refunds', () => []);
const isDue = ({ at }: Refund): boolean => dayNumber(at * 1000) <= dayNumber();
/** Each day that a player sees, midnights played through included, brings back by mail what is due. */
hearNews((player, deed) => {
  if (deed !== Deed.LOG_IN_DAYS) return;
  const waiting = refundsOf(player);
  player.notes.refunds = waiting.filter((refund) => !isDue(refund));
  for (const { shopId } of waiting.filter(isDue)) {
    // The whole price, also where a voucher has paid a part.
    const [, tickets] = packOf(shopId)!.price;
    const name = T_Shop_Table.getVoById(shopId)?.name ?? '';
    sendMail(player, REFUND_MAIL, [name, `${tickets}`], [{ itemId: PropEnum.TICKET, count: tickets }]);
  }
});

// ── Shards of divine weapons ─────────────────────────────────────────────────

const tellShards = (session: Session): void => {
  const shops = T_Shenbingdouble_Table.getAllVo().flatMap(({ shopid }) => shopid);
  session.send('SBGiftInfoRes', { idState: shops.map((id) => ({ id, state: boughtOf(session.player, id) })) });
};
/** How often the shards of the record come once, twice and four times. */
const LUCK = [50, 25, 25];
const SMALL_LUCK = [70, 20, 10];
const SMALL = 808;
const shardOffer = (shopId: number, times: number): Offer => ({
  times,
  per: 'week',
  gives(player) {
    const luck = (shopId === SMALL ? SMALL_LUCK : LUCK).map((weight, place) => ({ weight, by: 2 ** place }));
    const { by } = pick(luck, ({ weight }) => weight);
    const money = packOf(shopId)?.money?.[0];
    return paid(shopId, buyerOf(player)).map((reward) =>
      reward.itemId === money ? reward : { ...reward, count: reward.count * by },
    );
  },
  bought: tellShards,
});

// ── The god's shop ───────────────────────────────────────────────────────────

const tellGodShop = (session: Session): void => {
  const ids = T_Gb_Kzshop_Table.getAllVo().map(({ shopidc }) => shopidc);
  session.send('YdnKzInfoRes', { list: ids.map((itemId) => ({ itemId, count: boughtOf(session.player, itemId) })) });
};

export const offers: Record<number, Offer> = {
  ...Object.fromEntries(LIMITED.map(limitedOffer)),
  ...Object.fromEntries(
    DRESSED.map((id): [number, Offer] => [id, { may: (player) => limitedLook() === 1 && !hasItsPiece(player, id) }]),
  ),
  ...packOffers(
    SHOWPIECES.map((id) => ({ ids: [id, id + TWIN], times: 1 })),
    { per: 'ever', may: () => runOf(showpieces) !== undefined },
  ),
  ...packOffers(T_Jjshop_Table.getAllVo().map(rowOf), {
    per: tierPacks,
    may: () => runOf(tierPacks) !== undefined,
  }),
  [Goods.FIRST_ENERGY]: { times: 1, per: 'ever' },
  803: { times: 1, per: 'ever' },
  ...Object.fromEntries(
    REFUNDED.map((shopId): [number, Offer] => [
      shopId,
      {
        // A greater gun shows them outside of their event, too.
        times: 1,
        per: 'ever',
        bought({ player }, tickets) {
          if (tickets) refundsOf(player).push({ shopId, at: nowSeconds() + REFUND_DAYS * DAY_SECONDS });
          game.save(player);
        },
      },
    ]),
  ),
  ...packOffers(T_Gb_Kzshop_Table.getAllVo().map(rowOf), {
    per: descent,
    may: () => runOf(descent) !== undefined,
    bought: tellGodShop,
  }),
  ...Object.fromEntries(
    T_Shenbingdouble_Table.getAllVo().flatMap(({ shopid, limitCount }) =>
      shopid.map((id, place): [number, Offer] => [id, shardOffer(id, limitCount[place])]),
    ),
  ),
};

export const login = (player: PlayerData) => ({ isBuyDY: boughtOf(player, Goods.FIRST_ENERGY) });

export const handlers: Handlers = {
  LimitInfo(session) {
    const items = LIMITED.slice(0, -1).map((shopId) => ({
      shopId,
      items: paid(shopId, buyerOf(session.player)).map(({ itemId, count }) => ({ itemId, count })),
    }));
    session.send('LimitInfo', { items, lbList: LIMITED.filter((id) => boughtOf(session.player, id) > 0) });
  },
  LsxlInfoReq(session) {
    const sellIds = SHOWPIECES.flatMap((id) => [id, id + TWIN]);
    const buyIds = SHOWPIECES.filter((id) => boughtOf(session.player, id) > 0);
    session.send('LsxlInfoRes', { sellIds, buyIds });
  },
  SBGiftInfoReq: tellShards,
  YdnKzInfoReq: tellGodShop,
  RoomGiftStateReq(session, { roomid }) {
    const [sState, bState] = roomPacksOf(roomid).map((id) => Number(boughtOf(session.player, id) > 0));
    session.send('RoomGiftStateRes', { sState, bState });
  },
};
