/*
 * Deals a player four task cards, counts deeds towards them and pays for finished ones. Tokens in
 * a claimed award also raise the day's liveness, which opens chests, and each claimed task counts
 * towards achievements; the tokens themselves buy goods in the exchange. Requests reach the state
 * through stateFor, which turns the day when needed, so no timer here has to watch for midnight.
 * Handlers check and mark a claim in that state first, then give the goods and save.
 */
import { PropEnum } from '../../src/config/enums/items';
import { EVENTS } from '../../src/config/eventList';
import {
  T_RewardActive_Table,
  T_RewardCJ_Table,
  T_RewardExShop_Table,
  type T_RewardTask,
  T_RewardTask_Table,
} from '../../src/config/events';
import { refreshPrice } from '../../src/config/refreshes';
import type { Reward } from '../../src/config/table';
import { pick } from '../calendar';
import { dayNumber } from '../clock';
import { dismiss, type Handlers, refuse, type Session } from '../connection';
import { type Due, dotsOf, tellDue } from '../due';
import { dressIn, type EventRow, listed, runOf, stateOf, timesOf } from '../events';
import { game } from '../game';
import { sendLeft } from '../mails';
import { exchange } from '../packs';
import { giveAll, type PlayerData, take } from '../player';
import { countTasks, DUE, dueOf, noCounts, standing, standingOf, type TaskCounts, takeReward } from '../taskCounts';

const { key: KEY, red: RED } = EVENTS.bounty;
const [TOKEN, CARDS] = [60045, 4];
const LOCK_PRICE = 10;
const [MAIN, EXCHANGE, ACHIEVEMENTS] = [1, 2, 3];
const [REFRESH, LOCK] = [1, 2];

interface Bounty {
  /**
   * The dayNumber the state was last turned to; a different one makes stateFor deal again.
   */
  day: number;
  cards: number[];
  locked: number[];
  counts: TaskCounts;
  refreshed: number;
  liveness: number;
  chests: number[];
  /** Finished ones by their kind. */
  finished: Record<number, number>;
  claimed: number[];
  /**
   * Good id to what was bought of it. The turn of the day leaves it alone, so the stock isn't
   * refilled daily.
   */
  exchanged: Record<number, number>;
}
const event: EventRow<Bounty> = {
  ...listed('bounty'),
  params: (run) => [{ key: KEY, value: dressIn(run, [1, 2], 'snow') }],
  // What was earned but not claimed goes out by mail: finished cards, reached chests and
  // achievements.
  close(player, state) {
    const left = [
      ...recordsOf(state).flatMap((row) => (takeReward(state.counts, row) ? row.award : [])),
      ...leftInChests(state),
      ...T_RewardCJ_Table.getAllVo().flatMap((one) => (achievedOf(state, one) === DUE && one.award ? one.award : [])),
    ];
    mailLeft(player, left);
  },
};
const leftInChests = (state: Bounty): Reward[] =>
  T_RewardActive_Table.getAllVo().flatMap((chest) => (chestOf(state, chest) === DUE ? chest.award : []));
const mailLeft = (player: PlayerData, left: Reward[]): void => sendLeft(player, '悬赏令', '悬赏', left);
export const events = [event];

/**
 * An id the table doesn't know drops out, so there can be fewer rows than cards.
 */
const recordsOf = ({ cards }: Pick<Bounty, 'cards'>): T_RewardTask[] =>
  cards.flatMap((id) => T_RewardTask_Table.getVoByKey(id) ?? []);
/** Stays when others are dealt: it is locked, or finished and not claimed. */
const isKept = (state: Bounty, row: T_RewardTask): boolean =>
  state.locked.includes(row.id) || standingOf(state.counts, row) === DUE;
/** New tasks in the place of those that may go. */
const deal = (state: Bounty): void => {
  // Goes over the places, not the cards in hand, so an empty hand is filled as well.
  for (let i = 0; i < CARDS; i++) {
    const row = T_RewardTask_Table.getVoByKey(state.cards[i]);
    if (row && isKept(state, row)) continue;
    // Cards in hand are left out, the one being replaced too: no duplicates, and a card that goes
    // can't come straight back.
    const others = T_RewardTask_Table.getAllVo().filter((other) => !state.cards.includes(other.id));
    // The weight falls as the level rises: 1 at level 1, 0.25 at level 4.
    const { id } = pick(others, ({ level }) => 1 / level);
    state.cards[i] = id;
    // A task that was dealt before starts from nothing and can be claimed again.
    delete state.counts.done[id];
    state.counts.taken = state.counts.taken.filter((taken) => taken !== id);
  }
};
const fresh = (): Bounty => ({
  day: -1,
  cards: [],
  locked: [],
  counts: noCounts(),
  refreshed: 0,
  liveness: 0,
  chests: [],
  finished: {},
  claimed: [],
  exchanged: {},
});
/**
 * The way to a player's state for handlers, dots and counting alike. The first call on a new day
 * deals, mails chests and resets the daily fields; later calls that day return the state as it is.
 */
const stateFor = (player: PlayerData): Bounty | undefined => {
  const state = stateOf(player, event, fresh);
  if (!state || state.day === dayNumber()) return state;
  deal(state);
  // Before the reset below: which chests are due is read from liveness and chests, and it empties
  // both.
  mailLeft(player, leftInChests(state));
  Object.assign(state, { day: dayNumber(), refreshed: 0, liveness: 0, chests: [] });
  game.save(player);
  return state;
};
// Both getters go through stateFor, so a deed just after midnight counts for the new day's cards.
countTasks(
  (player) => (runOf(event) ? recordsOf(stateFor(player) ?? { cards: [] }) : []),
  (player) => stateFor(player)?.counts,
  (player) => tellDue(player),
);

const chestOf = ({ chests, liveness }: Bounty, { id, targetValue }: { id: number; targetValue: number }): number =>
  standing(chests, id, liveness >= targetValue);
/**
 * finished is keyed by a task's bg, and an achievement's type is looked up in it.
 */
const achievedOf = ({ claimed, finished }: Bounty, one: { id: number; type: number; times: number }): number =>
  standing(claimed, one.id, (finished[one.type] ?? 0) >= one.times);

export const due: Due = (player) => {
  const state = stateFor(player);
  if (!state) return [];
  return dotsOf(RED, {
    1: !!dueOf(state.counts, recordsOf(state)),
    2: T_RewardCJ_Table.getAllVo().some((one) => achievedOf(state, one) === DUE),
  });
};

// ── Answers ──────────────────────────────────────────────────────────────────

const cardsOf = (state: Bounty) =>
  recordsOf(state).map((row) => ({
    id: row.id,
    value: state.counts.done[row.id] ?? 0,
    status: standingOf(state.counts, row),
    isLock: Number(state.locked.includes(row.id)),
  }));
const achievementsOf = (state: Bounty) =>
  T_RewardCJ_Table.getAllVo().map((one) => ({
    id: one.id,
    value: state.finished[one.type] ?? 0,
    status: achievedOf(state, one),
  }));
const tell: Readonly<Record<number, (session: Session, state: Bounty) => void>> = {
  [MAIN](session, state) {
    session.send('RewardInfoRes', {
      freshTimes: state.refreshed,
      tasks: cardsOf(state),
      liveness: state.liveness,
      liveStatus: T_RewardActive_Table.getAllVo().map((chest) => ({ key: chest.id, value: chestOf(state, chest) })),
      ...timesOf(runOf(event)!, 1000),
    });
  },
  [EXCHANGE]: (session, { exchanged }) =>
    session.send('RewardExInfoRes', {
      liveStatus: Object.entries(exchanged).map(([id, value]) => ({ key: Number(id), value })),
    }),
  [ACHIEVEMENTS]: (session, state) => session.send('RewardCJInfoRes', { cjTasks: achievementsOf(state) }),
};
/**
 * Callers mark the claim before this, so the save comes after both the mark and the goods.
 */
const pay = (player: PlayerData, won: readonly Reward[]): void => {
  giveAll(player, won);
  game.save(player);
};

export const handlers: Handlers = {
  RewardInfoReq(session, { type }) {
    const state = stateFor(session.player);
    if (state) tell[type]?.(session, state);
    else dismiss(session);
  },
  RewardTaskReq(session, { taskId }) {
    const state = stateFor(session.player);
    const row = state && recordsOf(state).find(({ id }) => id === taskId);
    if (!row || !takeReward(state.counts, row)) return refuse(session);
    // Nothing is left to hold on to: another may take its place.
    state.locked = state.locked.filter((id) => id !== taskId);
    state.finished[row.bg] = (state.finished[row.bg] ?? 0) + 1;
    // An award with 20 tokens adds 20. Spending tokens later doesn't lower liveness.
    state.liveness += row.award.reduce((sum, { itemId, count }) => sum + (itemId === TOKEN ? count : 0), 0);
    pay(session.player, row.award);
    // The claimed card keeps its place until the next deal; neither due nor locked any more, it
    // may then go.
    session.send('RewardTaskRes', { task: cardsOf(state).find(({ id }) => id === taskId) });
    tellDue(session.player);
  },
  RewardFreshTaskReq(session, { type, taskId }) {
    const { player } = session;
    const state = stateFor(player);
    if (!state) return refuse(session);
    const isLocked = state.locked.includes(taskId);
    // Unlocking is free, locking costs 10; a refresh is priced by those already made today.
    const price = type === REFRESH ? refreshPrice(state.refreshed) : isLocked ? 0 : LOCK_PRICE;
    const may =
      type === REFRESH
        ? !recordsOf(state).every((row) => isKept(state, row))
        : type === LOCK && state.cards.includes(taskId);
    // The order matters: take runs only once the request is known to be possible, so such a
    // refusal costs nothing.
    if (!may || !take(player, PropEnum.FORGE_STONE, price)) return refuse(session);
    if (type === REFRESH) {
      state.refreshed++;
      deal(state);
    } else state.locked = isLocked ? state.locked.filter((id) => id !== taskId) : [...state.locked, taskId];
    game.save(player);
    session.send('RewardFreshTaskRes', {
      type,
      code: 0,
      tasks: type === REFRESH ? cardsOf(state) : cardsOf(state).filter(({ id }) => id === taskId),
    });
  },
  RewardLiveReq(session, { liveId }) {
    const state = stateFor(session.player);
    const chest = T_RewardActive_Table.getVoByKey(liveId);
    if (!state || !chest || chestOf(state, chest) !== DUE) return refuse(session);
    state.chests.push(liveId);
    pay(session.player, chest.award);
    session.send('RewardLiveRes', { id: liveId });
  },
  RewardCJReq(session, { cjTaskId }) {
    const state = stateFor(session.player);
    const one = T_RewardCJ_Table.getVoByKey(cjTaskId);
    if (!state || !one?.award || achievedOf(state, one) !== DUE) return refuse(session);
    state.claimed.push(cjTaskId);
    // A single reward and a list both become a list.
    pay(session.player, [one.award].flat());
    session.send('RewardCJRes', { cjTasks: achievementsOf(state).find(({ id }) => id === cjTaskId) });
  },
  RewardExReq(session, { id }) {
    const { player } = session;
    const state = stateFor(player);
    const good = T_RewardExShop_Table.getVoByKey(id);
    // kucun is passed as the limit, and exchanged holds what was bought so far; a false result
    // means no goods are given.
    if (!state || !good || !exchange(player, state.exchanged, { ...good, times: good.kucun }, TOKEN))
      return refuse(session);
    const awards = { itemId: good.itemId, count: good.count };
    pay(player, [awards]);
    session.send('RewardExRes', { id, awards });
  },
};
