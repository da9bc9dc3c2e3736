/*
 * Welcomes a player who logs in after seven or more days away, with a sign-in calendar, tasks, a
 * two-track pass and packs. Everything hangs on one record in `player.notes.welcome`, which the
 * log-in news opens and, once its days are over, closes. Signed days and tasks add experience,
 * experience makes levels, and each track remembers the last level taken. Requests go through
 * `stateFor`, which finds nothing after the last day, while closing uses `heldBy` and mails what
 * was earned but not taken.
 */
import { Goods } from '../../src/config/enums/goods';
import { PropEnum } from '../../src/config/enums/items';
import { EVENTS } from '../../src/config/eventList';
import { T_HGlv_Table, T_HGsign_Table, type T_HGtask, T_HGtask_Table } from '../../src/config/events';
import { shelfOf } from '../../src/config/general';
import type { Reward } from '../../src/config/table';
import { dayNumber, nowSeconds, startOf } from '../clock';
import { dismiss, type Handlers, refuse, type Session } from '../connection';
import { type Due, dotsOf, tellDue } from '../due';
import { type EventRow, listed, tellParams, timesOf } from '../events';
import { game } from '../game';
import { sendLeft } from '../mails';
import { Deed, hearNews } from '../news';
import type { Offer } from '../offers';
import { playerOrder } from '../orders';
import { give, giveAll, type PlayerData, take } from '../player';
import { countBought, forgetPurchases } from '../purchases';
import { countOf, countTasks, dueOf, noCounts, type TaskCounts, takeReward } from '../taskCounts';

const { key: KEY, red: RED } = EVENTS.returning;
/** Who comes back after so many days is welcomed for twice as many. */
const [AWAY, DAYS] = [7, 14];
const [EXPERIENCE, A_LEVEL] = [60046, 100];
const PASS = Goods.RETURNING_PASS;
const [PACKS, PACK_TIMES] = [601, 3];
const MAKE_UP = 30;
const [LATER, TODAY, MISSED, SIGNED] = [0, 1, 2, 3];
const [DONE, NOTHING, EARLIER_FIRST] = [0, 1, 2];
const [FREE, PAID, TASK, ALL] = [1, 2, 3, 4];

interface Welcome {
  start: number;
  days: number[];
  exp: number;
  /** The last level whose reward was taken on each track. */
  taken: { free: number; paid: number };
  counts: TaskCounts;
}
type Track = keyof Welcome['taken'];

/**
 * Finds the record even when its days are over, because closing still has to pay out what it
 * holds.
 */
const heldBy = ({ notes }: PlayerData): Welcome | undefined => notes.welcome as Welcome | undefined;
/**
 * The end is exclusive: a welcome that starts on day 100 still runs on day 113 and is over on day
 * 114.
 */
const stateFor = (player: PlayerData): Welcome | undefined => {
  const held = heldBy(player);
  return held && dayNumber() < held.start + DAYS ? held : undefined;
};
const packs = shelfOf(PACKS).map(({ id }) => id);

// ── What waits ───────────────────────────────────────────────────────────────

const daysOf = ({ start, days }: Welcome): number[] => {
  const today = dayNumber() - start;
  return T_HGsign_Table.getAllVo().map(({ id }, i) => {
    if (days.includes(id)) return SIGNED;
    return i === today ? TODAY : i < today ? MISSED : LATER;
  });
};
/**
 * 250 experience make level 2. Experience may go on growing past the last row of the table, so the
 * level is capped there.
 */
const levelOf = ({ exp }: Welcome): number => Math.min(T_HGlv_Table.getAllVo().length, Math.floor(exp / A_LEVEL));
const waiting = (player: PlayerData, state: Welcome, track: Track): (Reward & { level: number })[] => {
  // Without the pass nothing is paid here, but the mark in `taken` stays where it is, so all
  // levels reached before the purchase are waiting once it is bought.
  if (track === 'paid' && !countBought(player, PASS)) return [];
  return T_HGlv_Table.getAllVo().flatMap(({ id, muAward, tsAward }) => {
    const award = track === 'free' ? muAward : tsAward;
    // With 1 taken and 350 experience, levels 2 and 3 are waiting. A level without an item on this
    // track is left out.
    return award.itemId && id > state.taken[track] && id <= levelOf(state) ? [{ ...award, level: id }] : [];
  });
};
/** On both tracks, the lowest level first. */
const allWaiting = (player: PlayerData, state: Welcome): ReturnType<typeof waiting> =>
  [...waiting(player, state, 'free'), ...waiting(player, state, 'paid')].sort((a, b) => a.level - b.level);
const tasks = (): T_HGtask[] => [1, 2, 3, 4].flatMap((tab) => T_HGtask_Table.getVoByTab(tab) ?? []);
countTasks(
  (player) => (stateFor(player) ? tasks() : []),
  (player) => stateFor(player)?.counts,
  (player) => tellDue(player),
);

/**
 * Only today's unsigned day lights the first dot; a missed day, which costs stones, does not.
 */
export const due: Due = (player) => {
  const state = stateFor(player);
  if (!state) return [];
  return dotsOf(RED, {
    1: daysOf(state).includes(TODAY),
    2: allWaiting(player, state).length > 0,
    3: !!dueOf(state.counts, tasks()),
  });
};

// ── From the return to the last day ──────────────────────────────────────────

const close = (player: PlayerData, state: Welcome): void => {
  // Tasks come first: their experience may lift the level, and the next line collects the rewards
  // of every level reached.
  for (const row of tasks()) if (takeReward(state.counts, row)) state.exp += row.giveExp;
  const gifts = allWaiting(player, state).map(({ itemId, count }) => ({ itemId, count }));
  sendLeft(player, '回归起航', '活动', gifts);
  delete player.notes.welcome;
};
const welcome = (player: PlayerData): void => {
  const held = heldBy(player);
  // Closing must come before the purchases are forgotten, since `waiting` asks whether the pass
  // was bought and would otherwise drop the paid rewards. A welcome that is still running is
  // closed and replaced as well.
  if (held) close(player, held);
  forgetPurchases(player, [PASS, ...packs]);
  player.notes.welcome = {
    start: dayNumber(),
    days: [],
    exp: 0,
    taken: { free: 0, paid: 0 },
    counts: noCounts(),
  } satisfies Welcome;
};
hearNews((player, deed) => {
  if (deed !== Deed.LOG_IN) return;
  // Read before it is overwritten with today, or the gap would always be 0.
  const last = player.notes.lastDay as number | undefined;
  player.notes.lastDay = dayNumber();
  const held = heldBy(player);
  // An expired welcome is paid out at the next log-in, even if the player was not away long enough
  // for a new one.
  if (held && !stateFor(player)) close(player, held);
  // Last seen on day 100, a player is welcomed from day 107 on. Without a noted day there is no
  // gap to measure and no welcome.
  if (last !== undefined && dayNumber() - last >= AWAY) welcome(player);
  game.save(player);
});

/** Each player has days of his own. */
const daysFrom = (day: number) => ({ start: startOf(day), end: startOf(day + DAYS) });
const event: EventRow = {
  ...listed('returning'),
  params(_run, player) {
    const state = stateFor(player);
    if (!state) return [];
    const days = daysFrom(state.start);
    return [{ key: KEY, value: 1, ...timesOf(days), countDown: days.end - nowSeconds() }];
  },
};
export const events = [event];
export const orders = {
  回归: playerOrder('回归 玩家ID：像久别的玩家一样迎接他', (player) => {
    welcome(player);
    game.save(player);
    tellDue(player, true);
    tellParams(player);
    return `欢迎 ${player.name} 回来`;
  }),
};

// ── Answers ──────────────────────────────────────────────────────────────────

const tellPass = (session: Session): void => {
  const { player } = session;
  const state = stateFor(player);
  if (!state) return;
  const curLv = levelOf(state);
  // 250 experience show as level 2 with 50. The cap matters only at the last level, where the
  // remainder can grow beyond 100.
  session.send('HGPassInfo', {
    curLv,
    curExp: Math.min(A_LEVEL, state.exp - curLv * A_LEVEL),
    muAwardId: state.taken.free,
    tsAwardId: state.taken.paid,
    isHas: countBought(player, PASS),
  });
};
const tellPacks = (session: Session): void =>
  session.send('HGGiftInfo', { idState: packs.map((id) => ({ id, state: countBought(session.player, id) })) });

const may = (player: PlayerData): boolean => !!stateFor(player);
export const offers: Record<number, Offer> = {
  [PASS]: {
    times: 1,
    may,
    // It only opens the second track.
    gives: () => [],
    // Levels reached earlier open on the paid track at this moment, so both the pass and the dots
    // are told anew.
    bought(session) {
      tellPass(session);
      tellDue(session.player);
    },
  },
  ...Object.fromEntries(packs.map((id) => [id, { times: PACK_TIMES, per: 'ever', may, bought: tellPacks }])),
};

const sign = (session: Session, state: Welcome, id: number): void => {
  const { player } = session;
  const day = T_HGsign_Table.getVoByKey(id);
  // Counts on sign ids running from 1 in table order, because `daysOf` answers by position.
  const how = daysOf(state)[id - 1];
  // The order of the conditions matters: `take` runs last, so stones are spent only on a known day
  // that was missed.
  if (!day || !(how === TODAY || (how === MISSED && take(player, PropEnum.FORGE_STONE, MAKE_UP)))) {
    refuse(session);
    return;
  }
  state.days.push(id);
  for (const [itemId, count, days] of day.Award) {
    // Experience is no item in the player's hands; it counts towards the levels of this welcome.
    if (itemId === EXPERIENCE) state.exp += count;
    else give(player, itemId, count, days);
  }
  game.save(player);
  session.send('HGSignResult', { id, state: SIGNED });
  tellDue(player);
};
/** Levels are claimed in their order. */
const claimLevel = (player: PlayerData, state: Welcome, track: Track, level: number): number => {
  const [next] = waiting(player, state, track);
  // With level 3 next, asking for 2 gives `NOTHING`, 3 is paid, and 4 gives `EARLIER_FIRST`,
  // whether 4 has been reached or not.
  if (!next || level < next.level) return NOTHING;
  if (level > next.level) return EARLIER_FIRST;
  state.taken[track] = level;
  giveAll(player, [{ itemId: next.itemId, count: next.count }]);
  return DONE;
};
const claimLevels = (player: PlayerData, state: Welcome): number => {
  const won = allWaiting(player, state);
  if (!won.length) return NOTHING;
  for (const { itemId, count } of won) give(player, itemId, count);
  // The mark moves to the level reached, not to the last one paid, and so passes levels that have
  // no reward.
  state.taken.free = levelOf(state);
  // Without the pass this mark must not move, or a later purchase would no longer open the levels
  // reached so far.
  if (countBought(player, PASS)) state.taken.paid = levelOf(state);
  return DONE;
};
/**
 * Returns the experience won, or 0 for an unknown task or one whose reward can't be taken; the
 * caller adds it to the state.
 */
const claimTask = ({ counts }: Welcome, id: number): number => {
  const row = T_HGtask_Table.getVo(id);
  return row && takeReward(counts, row) ? row.giveExp : 0;
};

export const handlers: Handlers = {
  HGHDReq(session, { type, cmd }) {
    const state = stateFor(session.player);
    if (!state) return dismiss(session);
    // With `cmd` the request signs that day; without it, it only asks for the calendar.
    if (type === 1 && cmd) sign(session, state, cmd);
    else if (type === 1) {
      session.send('HGSignRes', { info: daysOf(state), ...timesOf(daysFrom(state.start), 1000) });
    } else if (type === 2) tellPass(session);
    else if (type === 3) {
      const taskInfo = tasks().map(({ id }) => ({ itemId: id, count: countOf(state.counts, id) }));
      session.send('HGPassTask', { taskInfo });
    } else if (type === 4) tellPacks(session);
  },
  HGPassGetAward(session, { type, typeId }) {
    const { player } = session;
    const state = stateFor(player);
    if (!state) return dismiss(session);
    // Has to be read before the claim, which moves the marks; afterwards the first level paid
    // could no longer be told.
    const [first] = allWaiting(player, state);
    let result = NOTHING;
    if (type === FREE || type === PAID) result = claimLevel(player, state, type === FREE ? 'free' : 'paid', typeId);
    else if (type === ALL) result = claimLevels(player, state);
    else if (type === TASK) {
      const exp = claimTask(state, typeId);
      state.exp += exp;
      if (exp) result = DONE;
    }
    game.save(player);
    const levels = type === ALL ? { typeId: first?.level, endId: levelOf(state) } : { typeId, endId: typeId };
    session.send('HGPassGetAward', { type, state: result, ...levels });
    tellDue(player);
  },
};
