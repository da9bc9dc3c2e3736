/*
 * Lets players trade dragon balls in three ways: recycle some of one kind, call with a full set,
 * or smash an egg paid for by earlier recycling. Each way takes its price and returns the prizes,
 * and an empty list means that it didn't happen. answer then gives the prizes, saves and replies.
 * Recycling and calling also add points to a daily board each.
 */
import { T_BG3Award_Table, T_BG3Rank_Table } from '../../src/config/awards';
import { DRAGON_BALLS, PropEnum } from '../../src/config/enums/items';
import { RequesetRoomState as Type } from '../../src/config/enums/status';
import type { Reward } from '../../src/config/table';
import { nextLeast, promise } from '../assured';
import { bracketBoard } from '../brackets';
import { pickAt } from '../calendar';
import type { Handlers, Session } from '../connection';
import { between } from '../dice';
import { game } from '../game';
import { Deed, happened } from '../news';
import type { Offer } from '../offers';
import { amountOf, give, giveAll, holdings, type PlayerData, take } from '../player';
import { FINDS } from '../room/finds';

const [RECYCLE, CALL, EGG] = [0, 1, 2];
/** What the request names instead of a ball. */
const [ALL, SMASH] = [0, 10];
const MOST = 5;
const EGG_PRICE = 10;
const MOST_RECYCLED = 300;
const MOST_CALLED = 5000;
const PLAY = 3;

/** How often each tier comes, the best first: seven balls that are called bring more than the same ones recycled. */
const EGG_TIERS = [1, 3, 8, 18, 30, 40];
const CALL_TIERS = [2, 5, 12, 22, 31, 28];
/** The grand prizes: coins and stones always, warheads and tickets now and then. */
const LUCK = [1, 0.1, 1, 0.1];
/**
 * The order matters: the position here picks the chance in LUCK and also the place in the award
 * record.
 */
const SHOWN = [PropEnum.GOLD, PropEnum.SILVER_WARHEAD, PropEnum.FORGE_STONE, PropEnum.FISH_TICKIT];

/** A ball comes with twice its worth of coins at the least. */
const BALL_PLAY = 3 * FINDS[PropEnum.ANY_BALL];
/**
 * A rival's play is turned into balls and each ball into 150 points, half the most it can bring:
 * play worth ten balls scores 1500.
 */
const recycled = bracketBoard({
  name: 'dragonBalls',
  title: '龙珠回收榜',
  days: 1,
  rows: () => T_BG3Rank_Table.getVoByType(1) ?? [],
  scored: (play) => (play / BALL_PLAY) * (MOST_RECYCLED / 2),
});
const called = bracketBoard({
  name: 'dragonCalls',
  title: '悬赏排行',
  days: 1,
  rows: () => T_BG3Rank_Table.getVoByType(2) ?? [],
  // A call uses up a whole set, so play is divided by the worth of all the balls; two sets' worth
  // scores 2 × 2500 = 5000.
  scored: (play) => (play / (DRAGON_BALLS.length * BALL_PLAY)) * (MOST_CALLED / 2),
});
export const events = [recycled.event, called.event];
export const ranks = { 4: recycled.rank, 5: called.rank };

const tierOf = (record: number, tiers: readonly number[], place = 0): Reward => {
  const { itemId, count } = T_BG3Award_Table.getVoByKey(record)!.info[place];
  // One position picks both item and count. Where the record lists fewer items than tiers, the
  // first item stands in.
  const at = pickAt(tiers);
  return { itemId: itemId[at] ?? itemId[0], count: count[at] };
};

/** Each takes what it costs and answers what it brings; nothing when there is too little. */
const recycle = (player: PlayerData, ball: number, count: number): Reward[] => {
  // take comes last, so an unknown ball or a count outside 1 to 5 costs nothing. The negated range
  // also refuses NaN.
  if (!DRAGON_BALLS.includes(ball) || !(count >= 1 && count <= MOST) || !take(player, ball, count)) return [];
  // Each recycled ball counts towards an egg, and ten of them pay for one.
  give(player, PropEnum.LZ_COUNT, count);
  // Every ball rolls its own points. reduce needs no starting value because count is at least 1
  // here.
  const points = Array.from({ length: count }, () => between(1, MOST_RECYCLED)).reduce((sum, one) => sum + one);
  recycled.enter(player, recycled.scoreOf(player).value + points);
  return T_BG3Award_Table.getVoByKey(1)!.award.map((one) => ({ ...one, count: one.count * count }));
};
const smash = (player: PlayerData): Reward[] =>
  take(player, PropEnum.LZ_COUNT, EGG_PRICE) ? [tierOf(3, EGG_TIERS)] : [];
const call = (player: PlayerData): Reward[] => {
  // All balls are checked before the first is taken, so an incomplete set loses none.
  if (!DRAGON_BALLS.every((ball) => amountOf(player, ball) > 0)) return [];
  for (const ball of DRAGON_BALLS) take(player, ball, 1);
  // The least a call can bring comes from nextLeast under the key "calls", the same key that the
  // packs below make their promises with.
  called.enter(player, called.scoreOf(player).value + between(nextLeast(player, 'calls'), MOST_CALLED));
  happened(player, Deed.PLAY, PLAY);
  // Each place rolls for itself: a chance of 1 always wins, since Math.random stays below 1, and
  // 0.1 wins about one time in ten.
  return SHOWN.flatMap((_, place) => (Math.random() < LUCK[place] ? tierOf(2, CALL_TIERS, place) : []));
};

/** Without prizes the screen gives back what it has taken already. */
const answer = (session: Session, isBig: number, getItems: Reward[], spent: readonly number[]): void => {
  const { player } = session;
  giveAll(player, getItems);
  if (getItems.length) game.save(player);
  session.send('WuKongGetAwardRes', { isBig, getItems });
  if (!getItems.length) session.send('MajorParameterChange', holdings(player, [...spent, PropEnum.LZ_COUNT]));
};

export const handlers: Handlers = {
  SimpleRoomMessage: recycled.tellIn(Type.ROOM2),
  WuKongGetAwardReq(session, { id, num }) {
    const { player } = session;
    // 0 calls, 10 smashes, and any other id is taken for a ball to recycle. An unknown one brings
    // nothing and adds nothing to the holdings sent back.
    if (id === ALL) answer(session, CALL, call(player), DRAGON_BALLS);
    else if (id === SMASH) answer(session, EGG, smash(player), []);
    else answer(session, RECYCLE, recycle(player, id, num), DRAGON_BALLS.includes(id) ? [id] : []);
  },
  ChooseLongZhuReq(session, { longzhuId }) {
    const { player } = session;
    // The chosen ball is checked first, so a wrong id doesn't use up the ANY_BALL.
    const isDone = DRAGON_BALLS.includes(longzhuId) && take(player, PropEnum.ANY_BALL, 1);
    if (isDone) {
      give(player, longzhuId, 1);
      happened(player, Deed.USE_ITEM, PropEnum.ANY_BALL);
      game.save(player);
    }
    session.send('ChooseLongZhuRes', { longzhuId, state: Number(isDone) });
  },
};

/** The room's packs promise good calls. */
export const offers: Record<number, Offer> = { 44: promise('calls', 2000, 50), 45: promise('calls', 3000, 100) };
