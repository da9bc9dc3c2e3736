/*
 * Runs a weekly game in which pills are refined into points, and points into a claimable award. A
 * request for a refine or a claim changes the player's week and returns rewards; the handler then
 * pays them, saves and answers, and an empty list means refusal. Floors count up from 1 to 10
 * while records count down from 10 to 1, and record 0 means no floor. Each refine also feeds a
 * board that sums points and a shared tower that keeps the best score of each floor.
 */
import { T_LJL_Level_Table, T_LJL_Rank_Table } from '../../src/config/awards';
import { PropEnum } from '../../src/config/enums/items';
import { RequesetRoomState as Type } from '../../src/config/enums/status';
import type { Reward } from '../../src/config/table';
import { bracketBoard } from '../brackets';
import { pick } from '../calendar';
import { type Handlers, refuse, type Session } from '../connection';
import { between, one } from '../dice';
import { type EventRow, runOf, stateOf } from '../events';
import { game } from '../game';
import { sendLeft } from '../mails';
import { Deed, hearNews } from '../news';
import { playerOrder } from '../orders';
import { amountOf, dailyOf, giveAll, type PlayerData, take } from '../player';
import { botName } from '../room/Bots';
import { FINDS } from '../room/finds';
import { watch } from '../room/news';

const PRICE = 3;
const CLAIMS = 3;
const [STATE, REFINE, CLAIM] = [1, 2, 3];

// ── What a refine brings ─────────────────────────────────────────────────────

/** A floor for every thousand points; the top one is for a few only. */
const FLOOR = 1000;
const TOP = 10;
/**
 * The ninth floor therefore ends at 9899, and the tenth holds only 9900 to 9999.
 */
const TOP_FROM = 9900;
const MOST = 9999;
/** So many stay below the first floor; each floor is half as likely as the one before. */
const LOW = 0.9;
/**
 * 999 gives floor 0, 8999 gives 8 and 9950 gives 10.
 */
const floorAt = (points: number): number => (points >= TOP_FROM ? TOP : Math.min(TOP - 1, Math.floor(points / FLOOR)));
/** The records begin at the top. */
const recordAt = (points: number): number => (points < FLOOR ? 0 : TOP + 1 - floorAt(points));
/**
 * The floor past the top begins at 10000, so that the top floor, like the others, ends one point
 * before the next begins.
 */
const firstOf = (floor: number): number => (floor > TOP ? MOST + 1 : floor === TOP ? TOP_FROM : floor * FLOOR);
const FLOORS = Array.from({ length: TOP }, (_, i) => i + 1);
const drawPoints = (): number => {
  // Floor 1 has weight 1/2 and floor 10 has 1/1024, so about one refine in twenty lands on the
  // first floor and one in ten thousand on the top.
  const floor = Math.random() < LOW ? 0 : pick(FLOORS, (n) => 2 ** -n);
  // Floor 0 starts at 1 instead of 0, so a refine brings at least one point.
  return between(Math.max(1, firstOf(floor)), firstOf(floor + 1) - 1);
};
/**
 * Roughly what a refine brings on average: 0.9 × 500 from below the first floor and 0.1 × 2490
 * from the floors.
 */
const MEAN = 700;

/** The furnace's five; the warhead comes one time in a hundred. */
const CARDS = [PropEnum.LOCK, PropEnum.FROZEN, PropEnum.BCALL, PropEnum.RAGE];
const drawGift = (): number => (Math.random() < 0.01 ? PropEnum.GOLD_WARHEAD : one(CARDS));

// ── The week ─────────────────────────────────────────────────────────────────

interface Alchemist {
  /** Points of the floor that can be claimed, and the best of the week. */
  score: number;
  /**
   * A claim empties the score but leaves this as it is.
   */
  best: number;
}
const week: EventRow<Alchemist> = {
  name: 'alchemy',
  days: 7,
  every: 7,
  // Mails the award for a score still unclaimed, without looking at the daily limit, then takes
  // all pills and points so that none reach the next week.
  close(player, { score }) {
    const award = T_LJL_Level_Table.getVoByKey(recordAt(score))?.award;
    if (award) sendLeft(player, '五行聚炼炉', '炼丹阁', [award]);
    for (const itemId of [PropEnum.PILL, PropEnum.PILL_POINTS]) take(player, itemId, amountOf(player, itemId));
  },
};
const stateFor = (player: PlayerData): Alchemist => stateOf(player, week, () => ({ score: 0, best: 0 }))!;
/** Bosses bring a pill for fifty times its worth. */
const REFINE_PLAY = 50 * PRICE * FINDS[PropEnum.PILL];
const board = bracketBoard({
  name: 'alchemists',
  title: '丹气榜',
  days: 7,
  rows: () => T_LJL_Rank_Table.getAllVo(),
  // Turns play into the number of refines it would have brought pills for, times the average: play
  // worth ten refines scores 7000.
  scored: (play) => (play / REFINE_PLAY) * MEAN,
});
export const events = [week, board.event];
export const ranks = { 18: board.rank };

const ROOMS: ReadonlySet<number> = new Set([Type.ROOM5, Type.ROOM6, Type.ROOM7]);
// From now on the week's end concerns him. Who plays through midnight doesn't arrive anew.
watch({
  arrived({ room, player }) {
    if (ROOMS.has(room.type)) stateFor(player);
  },
});
hearNews((player, deed) => {
  if (deed === Deed.LOG_IN) stateFor(player);
});

// ── Who lives in the tower ───────────────────────────────────────────────────

interface Tenant {
  userId: number;
  name: string;
  rankValue: number;
}
const TOWER = 'alchemy tower';
/** The upper floors wait for people. */
const LET = 6;
const tower = (): Record<number, Tenant> => {
  const run = runOf(week)!.no;
  const shared = game.shared<{ run: number; floors: Record<number, Tenant> }>(TOWER, () => ({ run: -1, floors: {} }));
  // A new week has another run number, so the first look at the tower fills it afresh; the
  // starting -1 makes that happen on first use too.
  if (shared.run !== run) {
    const tenants = FLOORS.slice(0, LET).map((floor): [number, Tenant] => {
      // Floor 1 gets a score from 1000 to 1500 and floor 6 one from 6000 to 6500, which puts the
      // tenants on records 10 to 5.
      const rankValue = between(firstOf(floor), firstOf(floor) + FLOOR / 2);
      return [recordAt(rankValue), { userId: floor, name: botName(), rankValue }];
    });
    // The shared object itself is changed, because keeping it goes by its name alone.
    Object.assign(shared, { run, floors: Object.fromEntries(tenants) });
    game.keepShared(TOWER);
  }
  return shared.floors;
};
/** The best of a floor is told there. */
const moveIn = ({ id, name }: PlayerData, points: number): void => {
  const floors = tower();
  const floor = recordAt(points);
  // An equal score doesn't displace the holder. Only the floor of this one refine is looked at, so
  // a player may hold several.
  if (!floor || (floors[floor]?.rankValue ?? 0) >= points) return;
  floors[floor] = { userId: id, name, rankValue: points };
  game.keepShared(TOWER);
};

// ── Answers ──────────────────────────────────────────────────────────────────

const claimsOf = (player: PlayerData): number => dailyOf(player).alchemy ?? 0;
const tell = (session: Session): void => {
  const { player } = session;
  const { score, best } = stateFor(player);
  const getTime = claimsOf(player);
  // After a claim this is 0, while the maximum still shows the week's best.
  const curid = recordAt(score);
  session.send('LjlInfoRes', {
    maxid: recordAt(best),
    curid,
    curScore: score,
    getTime,
    maxTime: CLAIMS,
    isGet: Number(curid > 0 && getTime < CLAIMS),
    ranklist: Object.entries(tower()).map(([rank, tenant]) => ({ ...tenant, rank: Number(rank) })),
  });
};
/** What an order has asked for. */
const nextPoints = new WeakMap<PlayerData, number>();
const refine = (player: PlayerData): Reward[] => {
  const state = stateFor(player);
  // Pills are taken before anything else happens, so a refused refine changes no score and leaves
  // an ordered result waiting.
  if (!take(player, PropEnum.PILL, PRICE)) return [];
  const points = nextPoints.get(player) ?? drawPoints();
  nextPoints.delete(player);
  // A worse refine doesn't lower the claimable floor: 3200 followed by 1500 stays 3200. The board
  // below adds both.
  state.score = Math.max(state.score, points);
  state.best = Math.max(state.best, points);
  board.enter(player, board.scoreOf(player).value + points);
  moveIn(player, points);
  return [
    { itemId: PropEnum.PILL_POINTS, count: points },
    { itemId: drawGift(), count: 1 },
  ];
};
/** The way up begins anew after it. */
const claim = (player: PlayerData): Reward[] => {
  const state = stateFor(player);
  const award = T_LJL_Level_Table.getVoByKey(recordAt(state.score))?.award;
  // Scores below 1000 have record 0 and no award, and a refusal here uses up neither the score nor
  // a claim.
  if (!award || claimsOf(player) >= CLAIMS) return [];
  dailyOf(player).alchemy = claimsOf(player) + 1;
  state.score = 0;
  return [award];
};

export const handlers: Handlers = {
  SimpleRoomMessage: board.tellIn(Type.ROOM5, Type.ROOM6),
  LjlInfoReq(session, { type }) {
    const { player } = session;
    if (type === STATE) {
      tell(session);
      return;
    }
    const addItem = type === REFINE ? refine(player) : type === CLAIM ? claim(player) : [];
    // An unknown type also ends here with an empty list. The state follows the error so that the
    // screen shows what still holds.
    if (!addItem.length) {
      refuse(session);
      tell(session);
      return;
    }
    giveAll(player, addItem);
    game.save(player);
    session.send('LjlLottery', { type, addItem });
  },
};

export const orders = {
  丹气: playerOrder('丹气 玩家ID 分数：他下一次炼丹得到的丹气，满一千为第一层，9900为第十层', (player, points) => {
    // A missing number or 0 becomes 1, and 12000 becomes 9999.
    nextPoints.set(player, Math.min(MOST, Math.max(1, points || 1)));
    return `${player.name} 的下一炉已定`;
  }),
};
