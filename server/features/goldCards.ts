import { T_JPSLRank_Table } from '../../src/config/activities';
import { PropEnum } from '../../src/config/enums/items';
import { RequesetRoomState as Type } from '../../src/config/enums/status';
import { T_Shop_Table } from '../../src/config/general';
import { BLESSINGS } from '../../src/config/packs';
import { T_Pog_Table } from '../../src/config/rooms';
import type { AppMsg } from '../../src/proto';
import { nextLeast, promise } from '../assured';
import { bracketBoard } from '../brackets';
import { dateOf, now, nowSeconds } from '../clock';
import { type Content, type Handlers, refuse, type Session } from '../connection';
import { between, one } from '../dice';
import { game } from '../game';
import type { Offer } from '../offers';
import { playerOrder } from '../orders';
import { giveAll, type PlayerData, take } from '../player';
import { timesBought } from '../purchases';
import { botName } from '../room/Bots';
import { FINDS } from '../room/finds';
import { deal, dealFor, Hand, handOf, wished } from '../room/hands';

/** Cards that a deal costs, and how often it may be played for at once. */
const PRICE = 3;
const RATES = [1, 3, 5, 10];
/** A high card pays this part of what its record holds. */
const HIGH_CARD_PART = 3;
const PACKS = Object.keys(BLESSINGS).map(Number);

// ── The jackpot ──────────────────────────────────────────────────────────────

const [LEAST, MOST] = [5e11, 6e11];
/** From the one to the other. */
const GROWS = 4 * 3600 * 1000;
/** What screens count up until they ask again. */
const [STEPS, STEP] = [4, 3000];
interface Win extends Content<AppMsg.PogLog> {
  coins: number;
  typeid: number;
  time: number;
}
interface Table {
  /** When the last great hand was paid. */
  since: number;
  day: string;
  /** The best hand of the day, as it paid a single stake. */
  best?: Win;
}
const SHARED = 'gold cards';
const table = (): Table => {
  const shared = game.shared<Table>(SHARED, () => ({ since: now(), day: '' }));
  if (shared.day !== dateOf()) Object.assign(shared, { day: dateOf(), best: undefined });
  return shared;
};
const poolAt = (time = now()): number =>
  Math.round(Math.min(MOST, LEAST + ((MOST - LEAST) * Math.max(0, time - table().since)) / GROWS));

/** What a hand pays for a single stake. */
const worthOf = (cards: readonly number[]): number => {
  const { hand, rank } = handOf(cards);
  const { coins = 0, poolRate = 0 } =
    T_Pog_Table.getVoByScore(T_Pog_Table.getVoByCombType(Type.ROOM4, hand), rank) ?? {};
  return hand === Hand.HighCard ? coins / HIGH_CARD_PART : poolRate * poolAt();
};

// ── What others win ──────────────────────────────────────────────────────────

const KEPT = 20;
/** The server's own players win so far ahead, in seconds, that no screen runs out of news. */
const AHEAD = 16;
const PAUSE = [2, 7] as const;
let wins: Win[] = [];
/** What each player was told of. */
const known = new WeakMap<PlayerData, WeakSet<Win>>();

/** The jackpot grows with every moment: what a hand was paid is told as it was then. */
const enter = (name: string, card: number[], rate: number, time: number, stake = worthOf(card)): void => {
  const win = { name, card, coins: Math.floor(stake * rate), time, typeid: handOf(card).hand };
  // Others have won ahead of their time.
  wins = [...wins, win].sort((one, other) => one.time - other.time).slice(-2 * KEPT);
  const shared = table();
  if (stake <= (shared.best?.coins ?? 0)) return;
  shared.best = { ...win, coins: Math.floor(stake) };
  game.keepShared(SHARED);
};
let played = 0;
const playOthers = (): void => {
  const end = nowSeconds() + AHEAD;
  played = Math.max(played, end - 100);
  while (played < end) {
    played += between(...PAUSE);
    const cards = deal();
    // Great hands are for people: the jackpot goes with them.
    if (handOf(cards).hand > Hand.StraightFlush) enter(botName(), cards, one(RATES), played);
  }
};
const NONE = { coins: 0, typeid: 0 };
const tellWins = (session: Session, isFuture: boolean): void => {
  playOthers();
  const told = (isFuture && known.get(session.player)) || new WeakSet();
  known.set(session.player, told);
  const news = wins.filter((win) => !told.has(win) && (isFuture || win.time <= nowSeconds()));
  for (const win of news) told.add(win);
  const list = isFuture ? news : [table().best ?? NONE, ...news.slice(-KEPT)];
  session.send('PogPlayLogRes', { isFuture: Number(isFuture), list });
};

// ── The lucky draw ───────────────────────────────────────────────────────────

const DRAW_PRICE = 4;
const MOST_SCORE = 9999;
/** Bosses bring a day's first cards for five times their worth, and three cards bring one coin or two. */
const DRAW_PLAY = 5 * FINDS[PropEnum.GOLD_CARD] * ((PRICE * DRAW_PRICE) / 1.5);
const board = bracketBoard({
  name: 'luckyDraw',
  title: '积分夺榜',
  days: 1,
  rows: () => T_JPSLRank_Table.getVoByType(1) ?? [],
  // The best of so many draws, on average.
  scored: (play) => (MOST_SCORE * play) / (play + DRAW_PLAY),
});
export const events = [board.event];
export const ranks = { 123: board.rank };

const NOBODY = -1;
const placeOf = (player: PlayerData): number => (board.scoreOf(player).value ? board.placeOf(player) : NOBODY);
/** What the next better bracket asks for. */
const targetOf = (session: Session): number => {
  const own = board.scoreOf(session.player).value;
  const above = board
    .rank(session)
    .ranklist.slice(0, -1)
    .map(({ rankValue }) => Number(rankValue));
  return above.findLast((value) => value > own) ?? NOBODY;
};
const drawScore = (session: Session, skip: number, score: number): void => {
  const { player } = session;
  const highScore = board.scoreOf(player).value;
  const maxRank = placeOf(player);
  if (score > highScore) board.enter(player, score);
  const [curRank, targetScore] = [placeOf(player), targetOf(session)];
  session.send('JPSLScoreLotteryRes', { skip, score, highScore, maxRank, curRank, targetScore });
};
export const offers: Record<number, Offer> = Object.fromEntries(
  PACKS.map((id) => [id, promise('draws', BLESSINGS[id].least, BLESSINGS[id].draws)]),
);
/** What an order has asked for. */
const nextScore = new WeakMap<PlayerData, number>();

export const handlers: Handlers = {
  PogPlayPoolReq(session, { needLog }) {
    const time = now();
    const timePool = Array.from({ length: STEPS }, (_, i) => ({
      id: STEP,
      state: poolAt(time + (i + 1) * STEP) - poolAt(time + i * STEP),
    }));
    session.send('PogPlayPoolRes', { initPool: poolAt(time), timePool });
    if (needLog) tellWins(session, true);
  },
  PogPlayLogReq: (session) => tellWins(session, false),

  JPSLLotteryReq(session, { cost }) {
    const { player } = session;
    const rate = cost / PRICE;
    if (!RATES.includes(rate) || !take(player, PropEnum.GOLD_CARD, cost)) {
      session.send('JPSLLotteryRes', { state: 0 });
      return;
    }
    const card = dealFor(player);
    const { hand: typeid } = handOf(card);
    const stake = worthOf(card);
    const coins = Math.floor(stake * rate);
    const luck = Array.from({ length: rate }, () => between(1, 2)).reduce((sum, one) => sum + one);
    const items = [
      { itemId: PropEnum.GOLD, count: coins },
      { itemId: PropEnum.LUCKY_COIN, count: luck },
    ];
    giveAll(player, items);
    enter(player.name, card, rate, nowSeconds(), stake);
    if (typeid <= Hand.StraightFlush) table().since = now();
    game.keepShared(SHARED);
    game.save(player);
    session.send('JPSLLotteryRes', { state: 1, cost, card, items, typeid });
  },
  JPSLScoreLotteryReq(session, { skip }) {
    const { player } = session;
    if (!take(player, PropEnum.LUCKY_COIN, DRAW_PRICE)) return refuse(session);
    const score = nextScore.get(player) ?? between(nextLeast(player, 'draws'), MOST_SCORE);
    nextScore.delete(player);
    drawScore(session, skip, score);
    game.save(player);
  },
  JPSLGiftReq(session) {
    const idState = PACKS.flatMap((id) => {
      const good = T_Shop_Table.getVoById(id);
      return good ? { id, state: timesBought(session.player, good) } : [];
    });
    session.send('JPSLGiftRes', { idState });
  },
};

export const orders = {
  牌型: playerOrder(
    '牌型 玩家ID 牌型：他下一次发到的牌，金牌或翻牌鱼都算；1 豹子，2 同花顺，3 同花，4 顺子，5 对子，6 散牌',
    (player, hand) => {
      if (!(hand in Hand)) return '牌型为1到6';
      wished.set(player, hand);
      return `${player.name} 的下一手牌已定`;
    },
  ),
  积分: playerOrder('积分 玩家ID 分数：他下一次积分夺榜抽到的分数', (player, score) => {
    nextScore.set(player, Math.min(MOST_SCORE, Math.max(1, score || 1)));
    return `${player.name} 的下一次积分已定`;
  }),
};
