/*
 * Runs an event in which keys buy tries at a tower without a top, and a hand of three bounties
 * pays prizes for tasks. Requests, task counting and dots all get their state through stateFor,
 * which keeps out players without the window and starts the daily numbers anew. Handlers that
 * change something alter the state first, then save, then send the new picture to the screen. The
 * height reached goes to a ranking board, whose places are paid by settle, while close takes back
 * the keys that are left.
 */
import {
  T_Ttt_Rank_Table,
  T_Ttt_Shop_Table,
  type T_Ttt_Task,
  T_Ttt_Task_Table,
  T_Ttt_Tower_Table,
} from '../../src/config/draws';
import { PropEnum } from '../../src/config/enums/items';
import { EVENTS } from '../../src/config/eventList';
import { refreshPrice } from '../../src/config/refreshes';
import type { Pair } from '../../src/config/table';
import { Board, rivalsBetween } from '../boards';
import { pick, toRewards } from '../calendar';
import { dayNumber } from '../clock';
import { type Handlers, refuse, type Session } from '../connection';
import { type Due, dotsOf, tellDue } from '../due';
import { type EventRow, listed, runOf, stateOf } from '../events';
import { game } from '../game';
import { seesHidden } from '../hiddenPanels';
import type { Offer } from '../offers';
import { boughtOf } from '../packs';
import { leadersOf, payPlaces } from '../places';
import { amountOf, giveAll, type PlayerData, take } from '../player';
import { countOf, countTasks, dueOf, noCounts, type TaskCounts, takeReward } from '../taskCounts';

const RED = EVENTS.skyTower.red;
const [RANK, TICKET] = [24, 60080];
/**
 * What an info request can ask for; another type gets no answer.
 */
const [CLIMB, TASKS, SHOP] = [1, 2, 3];
const [CLIMBED, CLAIMED] = [1, 2];
/**
 * Bounties in hand, how many of them may be held at once, and how many may be claimed in a day.
 */
const [CARDS, LOCKS, A_DAY] = [3, 2, 20];
/** Floors that are told ahead: more than ten keys can climb. */
const AHEAD = 16;

interface Tower {
  level: number;
  /** Failures on this floor: each makes the next try easier. */
  fails: number;
  day: number;
  /**
   * Ids of the bounties in hand, by place: a new one takes the place of the old.
   */
  cards: number[];
  /**
   * A part of the cards, LOCKS at most. Claiming a bounty frees it, so a refresh can replace it.
   */
  locked: number[];
  counts: TaskCounts;
  refreshed: number;
  claims: number;
}
export const skyTower: EventRow<Tower> = {
  ...listed('skyTower'),
  // Keys are taken back, so bounties that nobody claimed have nothing to pay.
  close: (player) => void take(player, TICKET, amountOf(player, TICKET)),
  settle: (run) => payPlaces(board, run.no, T_Ttt_Rank_Table.getAllVo(), '通天榜'),
};
export const events = [skyTower];
/**
 * It needs skyTower to exist already, while settle above reads the board only when it is called.
 */
const board = new Board(
  'skyTower',
  skyTower,
  rivalsBetween('tower rivals', { best: 90, last: 20 }, T_Ttt_Rank_Table.getAllVo),
);
export const ranks = {
  [RANK]: ({ player }: Session) => leadersOf(board, player, T_Ttt_Rank_Table.getAllVo()),
};

/**
 * Ids that the table doesn't know drop out instead of leaving holes.
 */
const recordsOf = ({ cards }: Pick<Tower, 'cards'>): T_Ttt_Task[] =>
  cards.flatMap((id) => T_Ttt_Task_Table.getVoByKey(id) ?? []);
/** New bounties in the place of those that aren't held. */
const deal = (state: Tower): void => {
  for (let i = 0; i < CARDS; i++) {
    if (state.locked.includes(state.cards[i])) continue;
    // The card being replaced is still in hand here, so it can't come straight back to its own
    // place, and no bounty is dealt twice.
    const others = T_Ttt_Task_Table.getAllVo().filter(({ id }) => !state.cards.includes(id));
    // Higher levels are rarer by the square: level 1 weighs 1, level 2 a quarter, level 3 a ninth.
    const { id } = pick(others, ({ level }) => 1 / level ** 2);
    state.cards[i] = id;
    // A bounty that was in hand before starts from zero and can be paid again, so both its count
    // and its taken mark must go.
    delete state.counts.done[id];
    state.counts.taken = state.counts.taken.filter((taken) => taken !== id);
  }
};
/**
 * The day of -1 matches no real day, so stateFor stamps the current one at first use.
 */
const fresh = (): Tower => {
  const state = { level: 0, fails: 0, day: -1, cards: [], locked: [], counts: noCounts(), refreshed: 0, claims: 0 };
  deal(state);
  return state;
};
/** Only who has its window plays for its free keys: others could ask for them, too. */
const stateFor = (player: PlayerData): Tower | undefined => {
  const state = seesHidden(player) ? stateOf(player, skyTower, fresh) : undefined;
  if (state && state.day !== dayNumber()) {
    // Only the refresh price and the claims start over; floor, failures, cards and locks outlast
    // the day.
    Object.assign(state, { day: dayNumber(), refreshed: 0, claims: 0 });
    game.save(player);
  }
  return state;
};
countTasks(
  (player) => recordsOf(stateFor(player) ?? { cards: [] }),
  (player) => stateFor(player)?.counts,
  (player) => tellDue(player),
);
export const due: Due = (player) => {
  const state = stateFor(player);
  if (!state) return [];
  return dotsOf(RED, { 1: amountOf(player, TICKET) > 0, 2: !!dueOf(state.counts, recordsOf(state)) });
};

const recordOf = (floor: number) => {
  const records = T_Ttt_Tower_Table.getAllVo();
  // After the last record the table starts again: with 50 records, floor 50 would pay like floor
  // 0.
  return records[floor % records.length];
};
/** In percent. */
const rateOf = ({ level, fails }: Tower): number => Math.min(100, Math.max(10, 60 - level / 2) + fails);

const tellClimb = (session: Session, state: Tower): void =>
  session.send('ActTttInfoPtRes', {
    level: state.level,
    sucRate: rateOf(state),
    itemNum: amountOf(session.player, TICKET),
    configId: Array.from({ length: AHEAD }, (_, i) => recordOf(state.level + i).id),
  });
const tellTasks = (session: Session, state: Tower): void => {
  const { counts, locked, claims } = state;
  session.send('ActTttInfoTaskRes', {
    task: state.cards.map((id) => ({
      id,
      num: countOf(counts, id),
      lock: locked.includes(id),
    })),
    costStone: refreshPrice(state.refreshed),
    itemNum: amountOf(session.player, TICKET),
    stoneNum: amountOf(session.player, PropEnum.FORGE_STONE),
    awardNum: A_DAY - claims,
    awardMaxNum: A_DAY,
  });
};
const PACKS = T_Ttt_Shop_Table.getAllVo();
const tellPacks = (session: Session): void =>
  session.send('ActTttInfoShopRes', {
    ids: boughtOf(
      session.player,
      PACKS.map(({ shopid }) => shopid),
    ),
  });
const may = (player: PlayerData): boolean => seesHidden(player) && !!runOf(skyTower);
export const offers: Record<number, Offer> = Object.fromEntries(
  PACKS.map(({ shopid, times }) => [shopid, { times, per: skyTower, may, bought: tellPacks }]),
);

/**
 * Saves the whole player, so callers must change their state before they call it and needn't save
 * themselves.
 */
const pay = (session: Session, won: readonly Pair[], type: number): void => {
  const getItems = toRewards(won);
  giveAll(session.player, getItems);
  game.save(session.player);
  session.send('ActTttRewardRes', { type, getItems });
};

export const handlers: Handlers = {
  ActTttInfoReq(session, { type }) {
    const state = stateFor(session.player);
    if (!state) return;
    if (type === CLIMB) tellClimb(session, state);
    else if (type === TASKS) tellTasks(session, state);
    else if (type === SHOP) tellPacks(session);
  },
  ActTttPtReq(session, { itemNum }) {
    const { player } = session;
    const state = stateFor(player);
    // The keys are taken last, so a wrong number of tries costs nothing.
    if (!state || ![1, 10].includes(itemNum) || !take(player, TICKET, itemNum)) return refuse(session);
    const won: Pair[] = [];
    for (let i = 0; i < itemNum; i++) {
      // The rate is read anew for each key, also within ten. On floor 10 it is 55; a failure makes
      // it 56, and a win then leads to floor 11 with 54.5.
      if (Math.random() * 100 < rateOf(state)) {
        // The prize belongs to the floor just beaten, so it is read before the level rises.
        won.push(recordOf(state.level).award);
        state.level++;
        state.fails = 0;
      } else state.fails++;
    }
    if (won.length) {
      board.enter(player, state.level);
      pay(session, won, CLIMBED);
    } else game.save(player);
    tellClimb(session, state);
  },
  ActTttLockTaskReq(session, { taskId, lock }) {
    const state = stateFor(session.player);
    if (!state) return;
    // Leaving the bounty itself out lets a held one be locked again without counting twice. With 1
    // and 2 held, locking 2 passes, but a third changes nothing, and the answer shows the screen
    // the true locks.
    const others = state.locked.filter((id) => id !== taskId);
    if (!lock) state.locked = others;
    else if (state.cards.includes(taskId) && others.length < LOCKS) state.locked = [...others, taskId];
    game.save(session.player);
    tellTasks(session, state);
  },
  ActTttRefreshTaskReq(session) {
    const { player } = session;
    const state = stateFor(player);
    // The price comes from the refreshes made before this one, so the count may rise only after
    // paying. Once the day's claims are used up, no refresh is sold.
    if (!state || state.claims >= A_DAY || !take(player, PropEnum.FORGE_STONE, refreshPrice(state.refreshed)))
      return refuse(session);
    state.refreshed++;
    deal(state);
    game.save(player);
    tellTasks(session, state);
  },
  ActTttTaskRewardReq(session, { taskId }) {
    const state = stateFor(session.player);
    const row = state && recordsOf(state).find(({ id }) => id === taskId);
    // Only a bounty in hand can pay, and takeReward comes last so that a claim stopped by the
    // daily limit isn't marked as taken.
    if (!state || !row || state.claims >= A_DAY || !takeReward(state.counts, row)) return;
    state.claims++;
    // Nothing is left to hold on to.
    state.locked = state.locked.filter((id) => id !== taskId);
    pay(session, [row.award], CLAIMED);
    tellTasks(session, state);
    tellDue(session.player);
  },
};
