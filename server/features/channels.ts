import { randomBytes } from 'node:crypto';
import { reduced } from '../../src/config/packs';
import type { AppMsg } from '../../src/proto';
import { createPlayer, endOldKey, isFromChannel, playerByLsk } from '../accounts';
import { nowSeconds } from '../clock';
import type { Connection, Handlers, MessageName, OpenHandlers, Session } from '../connection';
import { deliverLost } from '../deliveries';
import { game } from '../game';
import { arrivals, mayHave } from '../limits';
import type { Caller } from '../local';
import { playerOrder } from '../orders';
import { noted, type PlayerData } from '../player';
import { watch } from '../room/news';
import { seatOf } from '../room/rooms';
import type { Seat } from '../room/Seat';
import { freshLogin } from './login';
import { type Ask, billOf, buy, isJustBought, missingFor, packFor } from './shop';

// ── Players whom a channel brings ────────────────────────────────────────────

const [WELCOME, REFUSED, BUSY, EXPIRED, NEW_ROLE] = [1, 2, 4, 5, 10];
/** What channels write where they don't name their user. */
const NOBODY: ReadonlySet<string> = new Set(['', '0', '-1', 'NoToken']);
const LONGEST_NAME = 128;

/** Some channels name their user, others send a code that stands for him. */
const userOf = ({ platformUId, token }: AppMsg.LoginQDReq): string =>
  [platformUId, token].find((name) => !NOBODY.has(name)) ?? '';
/**
 * Whether the platform knows this user. This is the place to ask it, with its token and a key that only the server has: what
 * a page holds can be read by everybody. No platform is asked yet, so only stand-ins on this machine are believed.
 */
const isVouchedFor = (connection: Connection, _request: AppMsg.LoginQDReq): boolean => connection.local;

/** Who this is, or why he can't come in. */
const admitted = (connection: Connection, request: AppMsg.LoginQDReq): { state: number; player?: PlayerData } => {
  const user = userOf(request);
  if (!mayHave(arrivals, connection)) return { state: BUSY };
  if (!isVouchedFor(connection, request) || user.length > LONGEST_NAME) return { state: REFUSED };
  const name = `${request.platformId}:${user}`;
  // Whom the channel doesn't name is known by his own key.
  const known = user ? game.player(game.store.byUser(name) ?? 0) : playerByLsk(request.lsk);
  if (known && !user) endOldKey(known, request.lsk);
  if (known) return { state: WELCOME, player: known };
  if (!user && request.lsk) return { state: EXPIRED };
  const player = createPlayer();
  if (!player) return { state: BUSY };
  player.notes.channel = request.platformId;
  if (user && !game.store.bindUser(player, name)) return { state: BUSY };
  return { state: NEW_ROLE, player };
};
const enter = (connection: Connection, request: AppMsg.LoginQDReq): void => {
  const { state, player } = admitted(connection, request);
  if (player) freshLogin(connection, player, state);
  else connection.send('LoginRes', { state });
};

export const open: OpenHandlers = { LoginQDReq: enter, LoginQDReqTT: enter };

// ── Their orders ─────────────────────────────────────────────────────────────

interface Order {
  /** What the platform calls it by; a number of ours begins with the player. */
  no: string;
  /** The way it was ordered. */
  way: MessageName;
  shopId: number;
  buyDqNum: number;
  yhItem: number;
  /** What the platform sells for it. */
  billed: number;
  isPaid: boolean;
}
/** Most of those that nobody pays were given up long ago. */
const MOST_OPEN = 50;
/** As a field without a sign carries -1. */
const NONE = 0xffffffff;
/** These platforms aren't told the number: of each good one order can be open. */
const UNNUMBERED: ReadonlySet<MessageName> = new Set(['HWPrePay', 'WXPrePay']);

const ordersOf = noted<Order[]>('orders', () => []);
/** Numbers of the newest that were handed over: a platform that missed the answer reports them again. */
const handedOver = ({ notes }: PlayerData): string[] => (notes.handedOver as string[] | undefined) ?? [];
const keepOrders = (player: PlayerData, isKept: (order: Order) => boolean): void => {
  player.notes.orders = ordersOf(player).filter(isKept);
  game.save(player);
};

/** The mark that others see over a seat. */
const PAYING = 1;
const paying = new WeakSet<Seat>();
const showPaying = (seat: Seat | undefined, isPaying: boolean): void => {
  if (!seat || paying.has(seat) === isPaying) return;
  if (isPaying) paying.add(seat);
  else paying.delete(seat);
  const mark = { seatId: seat.position, roomState: PAYING, isStart: Number(isPaying) };
  seat.room.tellOthers(seat, 'UserRoomStateRes', mark);
};
watch({ left: (seat) => showPaying(seat, false) });

/** Hands over what was paid, once. */
const handOverPaid = (session: Session): void => {
  const { player } = session;
  for (const order of ordersOf(player).filter(({ isPaid }) => isPaid)) {
    player.notes.handedOver = [...handedOver(player), order.no].slice(-MOST_OPEN);
    keepOrders(player, (other) => other !== order);
    buy(session, order, order.no);
  }
};
/** Who is away gets it when he comes back. */
const paid = (player: PlayerData, order: Order): void => {
  order.isPaid = true;
  game.save(player);
  showPaying(seatOf(player.id), false);
  const session = [...game.connectionsOf(player.id)].at(-1);
  if (session) handOverPaid(session);
};

const newOrder = (player: PlayerData, way: MessageName, { shopId, buyDqNum, yhItem }: Ask, billed: number): Order => {
  const no = `${player.id}-${randomBytes(8).toString('hex')}`;
  const order = { no, way, shopId, buyDqNum, yhItem, billed, isPaid: false };
  ordersOf(player).push(order);
  return order;
};
/** Opens an order; what tickets cover is bought at once, and what isn't sold refused. */
const opened = (session: Session, way: MessageName, ask: Ask) => {
  const { player } = session;
  const bill = billOf(player, ask);
  if (!bill?.yuan) {
    buy(session, ask);
    return undefined;
  }
  const { good, yuan } = bill;
  const isSame = (other: Order): boolean => UNNUMBERED.has(way) && other.way === way && other.billed === good.id;
  const unpaid = ordersOf(player).filter(({ isPaid }) => !isPaid);
  const oldest = unpaid.length >= MOST_OPEN ? unpaid[0] : undefined;
  keepOrders(player, (other) => other.isPaid || (other !== oldest && !isSame(other)));
  showPaying(session.seat, true);
  return { order: newOrder(player, way, { ...ask, buyDqNum: yuan }, good.id), good, yuan };
};

/** The answer names the record whose price is paid, and the order's number. */
const numbered =
  (way: MessageName) =>
  (session: Session, ask: Ask): void => {
    const bill = opened(session, way, ask);
    if (!bill) return;
    const { order, good, yuan } = bill;
    // Some channels sign the time with it, which travels as `starCurrency`.
    session.send(way, { shopId: good.id, prepayId: order.no, buyDqNum: yuan, starCurrency: nowSeconds() });
  };
/** The official site's app gets all in one text. Only its first way to pay is cheaper. */
const written =
  (way: MessageName) =>
  (session: Session, message: AppMsg.GWMessage): void => {
    const bill = opened(session, way, message);
    if (!bill) return;
    const isFirst = way === 'GWMessage1' || message.params === FIRST_WAY;
    const amount = isFirst && hasDiscount(session.player) ? reduced(bill.yuan) : bill.yuan;
    const params = JSON.stringify({ orderId: bill.order.no, amount, subject: bill.good.name });
    session.send(way, { shopId: bill.good.id, params, apid: `${bill.good.id}` });
  };
/** As `YINLIANPAY` names it. */
const FIRST_WAY = '2';
const hasDiscount = ({ notes }: PlayerData): boolean => notes.payDiscount === true;
const quickPay = numbered('QuickPay');

export const handlers: Handlers = {
  QuickPay(session, message) {
    if (isFromChannel(session.player)) quickPay(session, message);
  },
  PAXOPay: numbered('PAXOPay'),
  GOH5PAY: numbered('GOH5PAY'),
  RUVPay: numbered('RUVPay'),
  QuickSelfPay: numbered('QuickSelfPay'),
  HWPrePay: numbered('HWPrePay'),
  GWMessage: written('GWMessage'),
  GWMessage1: written('GWMessage1'),
  YINLIANPAY: written('YINLIANPAY'),

  /** Names only the good: what the tickets lack is reckoned here. */
  QQXcxPay(session, { shopId }) {
    const { player } = session;
    const ask = { shopId, buyDqNum: 0, yhItem: 0 };
    if (!isJustBought(player, ask)) ask.buyDqNum = missingFor(player, shopId);
    const bill = opened(session, 'QQXcxPay', ask);
    if (bill) session.send('QQXcxPay', { shopId, prepayId: bill.order.no, starCurrency: bill.yuan * 10 });
  },
  UCXCXPayReq(session, message) {
    const bill = opened(session, 'UCXCXPayReq', message);
    if (!bill) return;
    const { order, good } = bill;
    session.send('UCXCXPayRes', { shopId: good.id, token: randomBytes(16).toString('hex'), orderId: order.no });
  },
  /** Its client has the money paid without waiting for an answer: where the good isn't sold, that buys tickets. */
  WXPrePay(session, message) {
    const { buyDqNum } = message;
    const tickets = billOf(session.player, message) ? undefined : packFor(buyDqNum);
    opened(session, 'WXPrePay', tickets ? { shopId: tickets.id, buyDqNum, yhItem: 0 } : message);
  },
  /** Asks whether an order is paid, buys with tickets alone, or gives up what wasn't paid. */
  WXXcxPay(session, ask) {
    if (ask.shopId === NONE) {
      keepOrders(session.player, ({ way, isPaid }) => isPaid || way !== 'WXPrePay');
      showPaying(session.seat, false);
    } else if (!ask.buyDqNum) opened(session, 'WXXcxPay', ask);
    else {
      handOverPaid(session);
      deliverLost(session);
    }
  },
  /** Is answered once nothing is left to wait for. */
  HuaweiPay(session, { productId }) {
    const isOpen = ordersOf(session.player).some(
      ({ way, billed, isPaid }) => way === 'HWPrePay' && `${billed}` === productId && !isPaid,
    );
    if (isOpen) return;
    handOverPaid(session);
    session.send('HuaweiPay', { productId });
  },
  /** Some channels don't tell that an order was given up: whoever shoots pays no more. */
  FishingGunReq: ({ seat }) => showPaying(seat, false),
  /** Hall and rooms ask at their beginning for what was bought meanwhile. */
  ChargeLogReq: handOverPaid,
};

export const requests = {
  /**
   * A platform reports what was paid, until it hears that the disk has it: an order by its number, or who bought what, and which
   * payment of its own that was. Here its stand-in does, on this machine only; a real one has to prove itself.
   */
  async paid(body: Record<string, unknown>, { local }: Caller): Promise<{ isPaid: boolean } | undefined> {
    const [id] = String(body.order ?? body.player).split('-');
    const no = String(body.order ?? body.payment ?? '');
    const player = local && no ? game.player(Number(id) || 0) : undefined;
    if (!player) return { isPaid: false };
    if (game.isFull) return undefined;
    const confirmed = async () => ((await game.isKept(player)) ? { isPaid: true } : undefined);
    if (handedOver(player).includes(no)) return confirmed();
    const [shopId, buyDqNum, yhItem] = [body.shopId, body.buyDqNum, body.yhItem].map((text) => Number(text) || 0);
    const isMeant = ({ way, billed, buyDqNum: yuan, isPaid }: Order): boolean =>
      UNNUMBERED.has(way) && !isPaid && (!shopId || billed === shopId) && (!buyDqNum || yuan === buyDqNum);
    const orders = ordersOf(player);
    const known = orders.find((order) => order.no === no) ?? (body.order ? undefined : orders.findLast(isMeant));
    const ask = { shopId, buyDqNum, yhItem };
    // Some channels take orders without a word to this server: what isn't sold any more was paid for, too.
    const sold = billOf(player, ask) ?? packFor(buyDqNum);
    if (!known && (body.order || !sold)) return { isPaid: false };
    // From here on it is known by this number.
    paid(player, Object.assign(known ?? newOrder(player, 'QuickPay', ask, shopId), { no }));
    return confirmed();
  },
};

// ── The official site's discount ─────────────────────────────────────────────

export const login = (player: PlayerData) => ({ gd: Number(hasDiscount(player)) });
export const orders = {
  官网优惠: playerOrder('官网优惠 玩家ID [1或0]：官网充值优惠百分之二，重新登录后生效', (player, on = 1) => {
    player.notes.payDiscount = on === 1;
    game.save(player);
    return `${player.name} ${on === 1 ? '有' : '没有'}优惠`;
  }),
};
