import { PropEnum, ShopType } from '../../src/config/enums/items';
import { shelfOf, T_Item_Table, type T_Shop, T_Shop_Table } from '../../src/config/general';
import { isForMoney } from '../../src/config/packs';
import type { Reward } from '../../src/config/table';
import type { AppMsg } from '../../src/proto';
import { isFromChannel } from '../accounts';
import { tellBonuses } from '../bonuses';
import { type Handlers, refuse, refuseMore, type Session } from '../connection';
import { deliver, deliverLost, isRepeated } from '../deliveries';
import { type Dot, type Due, tellDue } from '../due';
import { game } from '../game';
import { handOver } from '../handOver';
import { Deed, happened } from '../news';
import { type Given, type Offer, offerOf } from '../offers';
import { amountOf, isOver, isVoucher, type PlayerData, take, totals } from '../player';
import type { PopUps } from '../popUps';
import { canBuy, isSoldOut, purchasesOf } from '../purchases';
import { countMoney, wheelTurns } from '../vip';

const [REFUSED, BOUGHT, SOLD_OUT] = [0, 1, 3];
/** No such dialog can buy more at once. */
const MOST = 20;

/** These have a gift among them. */
const GIVEN: ReadonlySet<number> = new Set([ShopType.DAY, ShopType.WEEK, ShopType.MONTH]);
/** Among the rewards that tasks ask for. */
const GIFT = 3;

// ── Goods ────────────────────────────────────────────────────────────────────

const priceOf = ({ price }: T_Shop): Reward => {
  const [itemId, count = 0] = price.split('_').map(Number);
  return { itemId, count };
};
/** What the shop sells or gives. Goods without contents and other gifts belong to events, which hand them out. */
const goodOf = (shopId: number): T_Shop | undefined => {
  const good = T_Shop_Table.getVoById(shopId);
  const offer = offerOf(shopId);
  if (!good?.price || !(good.award || offer?.gives || offer?.hands)) return undefined;
  return priceOf(good).count || GIVEN.has(good.type) || offer ? good : undefined;
};
/** Hands over what costs no money; to take a gift is a task. */
const handOut = (player: PlayerData, good: T_Shop, count = 1): Given[] => {
  if (GIVEN.has(good.type) && !priceOf(good).count) happened(player, Deed.TAKE_REWARD, GIFT);
  return handOver(player, good, count);
};

// ── For money ────────────────────────────────────────────────────────────────

/** What a voucher takes off a price, if the player has it and the price is high enough. */
const discountOf = (player: PlayerData, itemId: number, price: number): number => {
  const voucher = T_Item_Table.getVoByKey(itemId);
  const held = player.items[itemId];
  return voucher && isVoucher(itemId) && price >= voucher.huishou && held?.count > 0 && !isOver(held)
    ? voucher.worth
    : 0;
};
/** The price, less what a voucher is worth; nothing where that one doesn't serve. */
const costOf = (player: PlayerData, good: T_Shop, voucher: number): Reward | undefined => {
  const { itemId, count } = priceOf(good);
  const discount = voucher && itemId === PropEnum.TICKET ? discountOf(player, voucher, count) : 0;
  return voucher && !discount ? undefined : { itemId, count: Math.max(0, count - discount) };
};
/** Takes it, and answers how many tickets that were; nothing when it can't. */
const payTickets = (player: PlayerData, good: T_Shop, voucher: number): number | undefined => {
  const cost = costOf(player, good, voucher);
  if (!cost || !take(player, cost.itemId, cost.count)) return undefined;
  if (voucher) take(player, voucher, 1);
  return cost.count;
};

interface Bill {
  /** Paid in money for it, or for the tickets that were missing. */
  yuan: number;
  /** Taken from the purse. */
  tickets?: number;
}
/** Tells of what money has bought; the client shows the goods and books none: its totals come first. */
const tellBought = (
  session: Session,
  order: string,
  good: T_Shop,
  rndItems: Reward[],
  { yuan, tickets = 0 }: Bill,
): void => {
  const { player, seat } = session;
  const isVipUp = countMoney(player, yuan);
  game.save(player);
  session.send('MajorParameterChange', totals(player));
  const currency = seat?.purse === 'coins' ? PropEnum.GOLD : PropEnum.ENERGY;
  const coins = rndItems.filter(({ itemId }) => itemId === currency);
  if (seat && coins.length) {
    seat.room.tell('RoomItemAdd', { uid: player.id, items: coins });
    // Who hunts a called boss goes by his total alone.
    seat.isStale = true;
  }
  if (isVipUp) tellBonuses(session);
  deliver(session, order, {
    state: BOUGHT,
    shopId: good.id,
    rShopId: good.id,
    vipLevel: player.vipLevel,
    vipExp: player.charged,
    vipWheelLeftTimes: wheelTurns(player),
    isVipUp,
    rndItems,
  });
  offerOf(good.id)?.bought?.(session, tickets);
};

/** The good, when this player may buy it now. */
const offered = (player: PlayerData, shopId: number): T_Shop | undefined => {
  const good = goodOf(shopId);
  return good && !isSoldOut(player, good, 1) && player.vipLevel >= good.viplimit ? good : undefined;
};
export const packFor = (yuan: number): T_Shop | undefined =>
  shelfOf(ShopType.Ticket).find((ticket) => priceOf(ticket).count === yuan);
/** A good, the money for the tickets that its price lacks, and a voucher. */
export type Ask = Pick<AppMsg.QQXcxPay, 'shopId' | 'buyDqNum' | 'yhItem'>;
/** What money pays of an order: the good itself, or the tickets that it is bought with. Nothing where it isn't sold so. */
export const billOf = (
  player: PlayerData,
  { shopId, buyDqNum, yhItem }: Ask,
): { good: T_Shop; yuan: number } | undefined => {
  const wanted = offered(player, shopId);
  if (!wanted) return undefined;
  if (isForMoney(wanted)) return { good: wanted, yuan: priceOf(wanted).count };
  if (buyDqNum < missingFor(player, shopId, yhItem)) return undefined;
  const good = buyDqNum ? packFor(buyDqNum) : wanted;
  return good && { good, yuan: buyDqNum };
};
/** The money for the tickets that a player lacks for a good: of many he gets the largest pack first. */
export const missingFor = (player: PlayerData, shopId: number, voucher = 0): number => {
  const good = goodOf(shopId);
  const cost = good && costOf(player, good, voucher);
  const missing = cost ? cost.count - amountOf(player, cost.itemId) : Number.POSITIVE_INFINITY;
  if (missing <= 0) return 0;
  // His voucher isn't worth anything here, or the good isn't sold for tickets.
  if (cost?.itemId !== PropEnum.TICKET) return Number.POSITIVE_INFINITY;
  const packs = T_Shop_Table.getVoByTypeSort(ShopType.Ticket).map((pack) => priceOf(pack).count);
  return packs.find((yuan) => yuan >= missing) ?? packs.at(-1) ?? 0;
};

const nameOf = ({ shopId, buyDqNum, yhItem }: Ask): string => `${shopId} ${buyDqNum} ${yhItem}`;
/** Tickets have just paid it, and its buyer doesn't know yet. */
export const isJustBought = (player: PlayerData, ask: Ask): boolean => isRepeated(player, nameOf(ask));

/** Sells for tickets and the money that was paid for more of them; the number of a paid order tells one from the next. */
export const buy = (session: Session, ask: Ask, paidOrder?: string): void => {
  const { player } = session;
  const { shopId, buyDqNum, yhItem } = ask;
  const order = paidOrder ?? nameOf(ask);
  if (isRepeated(player, order)) {
    deliverLost(session);
    return;
  }
  const good = offered(player, shopId);
  // Who reads that he hasn't enough would buy tickets for nothing.
  const turnAway = good ? refuse : refuseMore;
  // Nothing is paid yet: nobody tops up for what has ended or is sold out.
  if (!paidOrder && !billOf(player, ask)) {
    turnAway(session);
    return;
  }
  if (good && isForMoney(good)) {
    tellBought(session, order, good, handOver(player, good), { yuan: priceOf(good).count });
    return;
  }
  const pack = packFor(buyDqNum);
  const bought = pack && handOver(player, pack);
  const tickets = good && (pack || !buyDqNum) ? payTickets(player, good, yhItem) : undefined;
  if (good && tickets !== undefined) {
    tellBought(session, order, good, handOver(player, good), { yuan: buyDqNum, tickets });
    return;
  }
  // The tickets are paid for: they stay, whatever became of the order.
  if (pack && bought) tellBought(session, order, pack, bought, { yuan: buyDqNum });
  turnAway(session);
};

/** First gifts, and what lifts a gun: nobody buys them twice. */
const ONCE = [27, 37, 60, 61, 104, 105, 106, 307, 308, 404];
/** Older packs that no window shows any more. */
const GONE = [30, 39, 40, 41, 49, 50, 59, 62, 64];
export const offers: Record<number, Offer> = {
  ...Object.fromEntries(ONCE.map((id) => [id, { times: 1, per: 'ever' }])),
  ...Object.fromEntries(GONE.map((id) => [id, { may: () => false }])),
};

/** The three that stand side by side, and the titles of those who have bought much. */
const FIRST_PACKS = [104, 105, 106];
const [TITLES, TITLED] = [9999, 12];
export const popUps: PopUps = (player) => {
  const isLeft = FIRST_PACKS.some((id) => canBuy(player, id));
  return [...(isLeft ? [FIRST_PACKS[0]] : []), ...(player.vipLevel < TITLED ? [TITLES] : [])];
};

/** The free packs of a day, a week and a month light their tabs. */
const SHOP = 21;
const FREE_PACKS = [248, 253, 258];
export const due: Due = (player) => FREE_PACKS.flatMap((id, i): Dot[] => (canBuy(player, id) ? [[SHOP, i + 1]] : []));

export const greet = tellBonuses;

export const handlers: Handlers = {
  /** Orders of the game's own shop, where only the money is free; channels take theirs. */
  QuickPay(session, message) {
    if (!isFromChannel(session.player)) buy(session, message);
  },

  /** Buys with what the game itself gives; the client books goods and price from the answer. */
  FakeItemChargeReq(session, { chargedRmb: shopId, num }) {
    const { player } = session;
    const good = goodOf(shopId);
    const count = Math.max(1, num);
    const answer = (state: number, more: { rndItems?: Reward[]; cosetItems?: Reward[] } = {}): void =>
      session.send('FakeItemChargeRes', {
        state,
        shopId,
        vipLevel: player.vipLevel,
        vipExp: player.charged,
        vipWheelLeftTimes: wheelTurns(player),
        ...more,
      });
    if (!good || count > MOST || player.vipLevel < good.viplimit) answer(REFUSED);
    else if (isSoldOut(player, good, count)) answer(SOLD_OUT);
    else {
      const price = priceOf(good);
      const cost = { ...price, count: price.count * count };
      if (cost.count && !take(player, cost.itemId, cost.count)) {
        answer(REFUSED);
        return;
      }
      answer(BOUGHT, { rndItems: handOut(player, good, count), cosetItems: cost.count ? [cost] : [] });
      game.save(player);
      offerOf(good.id)?.bought?.(session, price.itemId === PropEnum.TICKET ? cost.count : 0);
    }
  },
  FreeShop(session, { id }) {
    const { player } = session;
    const good = goodOf(id);
    if (!good || priceOf(good).count) return;
    if (isSoldOut(player, good, 1)) {
      session.send('FreeShop', { id });
      return;
    }
    session.send('FreeShop', { id, addItem: handOut(player, good) });
    game.save(player);
    offerOf(good.id)?.bought?.(session, 0);
    tellDue(player);
  },
  /** The client asks for purchases whose results it may have missed. */
  ChargeLogReq: deliverLost,
  ShopRecordReq(session) {
    session.send('ShopRecordRes', { chargedShopIds: purchasesOf(session.player) });
  },
};
