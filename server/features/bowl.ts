/*
 * Saves a small share of the gold a player spends and pays it out, together with a VIP gift,
 * multiplied by the percentages of the tasks claimed that day. The daily state holds spending,
 * tasks and what was paid; when the day closes, the paid sum is set aside for a second payment and
 * the unpaid rest is mailed. Percentages also add up in the lasting state, where they unlock
 * milestones until a new round sets them back to zero.
 */
import { PropEnum } from '../../src/config/enums/items';
import { OTHER_DOTS } from '../../src/config/eventList';
import { T_JbpTarget_Table, type T_JbpTask, T_JbpTask_Table } from '../../src/config/events';
import { T_VipLevel_Table } from '../../src/config/general';
import type { Handlers, Session } from '../connection';
import { type Due, tellDue } from '../due';
import { type EventRow, stateOf } from '../events';
import { game } from '../game';
import { sendLeft } from '../mails';
import { Deed, hearNews, PLAYING } from '../news';
import { give, noted, type PlayerData } from '../player';
import { lazy } from '../sums';
import { countTasks, DUE, noCounts, standingOf, type TaskCounts, takeReward } from '../taskCounts';

const RED: [number, number] = [OTHER_DOTS.bowl, 1];
const ROUND = 1;
/** What shots leave in the bowl, and how much of that at most. */
const SHARE = 1 / 10_000;
/**
 * Reached at 2e12 coins spent in a day.
 */
const MOST = 2e8;
const TAKEN = -1;

interface Day {
  spent: number;
  /** In percent. */
  ratio: number;
  /**
   * Already paid today; leftIn subtracts it, and close adds it to again.
   */
  got: number;
  tasks: TaskCounts;
}
/** What outlives the day. */
interface Bowl {
  allRatio: number;
  /**
   * How many milestones were paid, and so the index of the next one.
   */
  gotIndex: number;
  /** Paid out yesterday, and once more today. */
  again: number;
}
const bowlOf = noted<Bowl>('bowl', () => ({ allRatio: 0, gotIndex: 0, again: 0 }));
const day: EventRow<Day> = {
  name: 'bowl',
  days: 1,
  every: 1,
  // Adds to again instead of replacing it, so a repeat not yet fetched isn't lost. The mailed rest
  // isn't part of got and is not repeated.
  close(player, state) {
    bowlOf(player).again += state.got;
    const count = leftIn(player, state);
    if (count) sendLeft(player, '聚宝盆', '加成', [{ itemId: PropEnum.GOLD, count }]);
  },
};
export const events = [day];
/**
 * The ! relies on the event's row: one day long and begun every day, it leaves no day without a
 * state.
 */
const dayOf = (player: PlayerData): Day =>
  stateOf(player, day, (): Day => ({ spent: 0, ratio: 0, got: 0, tasks: noCounts() }))!;

const rows = (): T_JbpTask[] => T_JbpTask_Table.getListByLun(ROUND);
/** They ask for shots, whatever gun their records name, and for minutes of play: nobody fills a bowl by sitting there. */
const COUNTED: Readonly<Record<number, number>> = { [Deed.FIRE]: 0, [Deed.BE_HERE]: PLAYING };
// typeId is swapped for counting alone. The ?? matters: FIRE maps to 0, which || would pass over.
countTasks(
  lazy(() => rows().map((row) => ({ ...row, typeId: COUNTED[row.type] ?? row.typeId }))),
  (player) => dayOf(player).tasks,
  (player) => tellDue(player),
);
hearNews((player, deed, itemId, coins) => {
  if (deed === Deed.SPEND_COINS && itemId === PropEnum.GOLD) dayOf(player).spent += coins;
});

/** Of each kind the first step that isn't taken, or the last one. */
const stepsOf = ({ tasks: { taken } }: Day): T_JbpTask[] =>
  [...new Set(rows().map(({ type }) => type))].map((type) => {
    const steps = rows().filter((row) => row.type === type);
    // With the first of three taken this is the second; with all taken the third stays on show as
    // TAKEN.
    return steps.find(({ id }) => !taken.includes(id)) ?? steps.at(-1)!;
  });
const statusOf = ({ tasks }: Day, row: T_JbpTask): number =>
  tasks.taken.includes(row.id) ? TAKEN : standingOf(tasks, row);
const savedBy = ({ spent }: Day): number => Math.min(MOST, Math.floor(spent * SHARE));
const leftIn = (player: PlayerData, state: Day): number => {
  const gift = (T_VipLevel_Table.getVoByKey(player.vipLevel) ?? T_VipLevel_Table.getVoByKey(0))?.jbpCoin ?? 0;
  // A gift of 5e6 and 1e6 saved at 200 percent make 12e6; with 12e6 got, 0 is left. Claiming early
  // costs nothing, as later tasks pay the difference.
  return Math.max(0, Math.floor(((gift + savedBy(state)) * state.ratio) / 100) - state.got);
};
const leftOf = (player: PlayerData): number => leftIn(player, dayOf(player));

export const due: Due = (player) => {
  const today = dayOf(player);
  return stepsOf(today).some((row) => statusOf(today, row) === DUE) ? [RED] : [];
};

// ── What it tells, and what is taken from it ─────────────────────────────────

const tell = (session: Session, getGoldValue = 0): void => {
  const { player } = session;
  const today = dayOf(player);
  const { allRatio, gotIndex } = bowlOf(player);
  const steps = stepsOf(today);
  session.send('JbpInfoRes', {
    baseGold: savedBy(today),
    baseRatio: today.ratio,
    todayGotGold: leftOf(player),
    allRatio,
    gotIndex,
    getGoldValue,
    tasks: steps.map((row) => ({
      taskId: row.id,
      taskStatus: statusOf(today, row),
      curParameterValue: today.tasks.done[row.id] ?? 0,
    })),
    taskTimes: steps.map(({ id, type }) => ({
      id,
      state: rows().filter((row) => row.type === type && today.tasks.taken.includes(row.id)).length,
    })),
  });
};

/** All milestones are taken: a new round can be bought. */
export const isBowlFull = (player: PlayerData): boolean =>
  bowlOf(player).gotIndex >= T_JbpTarget_Table.getListByLun(ROUND).length;
/**
 * Whether the bowl is full is for the caller to check. again stays, so a waiting repeat can still
 * be fetched.
 */
export const beginBowlAnew = (session: Session): void => {
  Object.assign(bowlOf(session.player), { allRatio: 0, gotIndex: 0 });
  game.save(session.player);
  tell(session);
};

export const handlers: Handlers = {
  JbpYesterdayRewardReq(session) {
    const { player } = session;
    // Called for its effect, not its result: a day that has ended is to be closed, which fills
    // again, before that is read.
    dayOf(player);
    const bowl = bowlOf(player);
    if (!bowl.again) return;
    const addItem = [{ itemId: PropEnum.GOLD, count: bowl.again }];
    give(player, PropEnum.GOLD, bowl.again);
    bowl.again = 0;
    game.save(player);
    session.send('JbpYesterdayRewardRes', { addItem });
  },
  JbpInfoReq(session, { isGet }) {
    const { player } = session;
    const today = dayOf(player);
    const won = isGet === 1 ? leftOf(player) : 0;
    if (won) {
      // Counted before tell, which then shows nothing left.
      today.got += won;
      give(player, PropEnum.GOLD, won);
      game.save(player);
    }
    tell(session, won);
  },
  JbpTaskRewardReq({ player }, { taskId }) {
    const row = rows().find(({ id }) => id === taskId);
    const today = dayOf(player);
    if (!row || !takeReward(today.tasks, row)) return;
    // award[1] is a percentage here: it lifts today's multiplier and the lasting sum for
    // milestones.
    today.ratio += row.award[1];
    bowlOf(player).allRatio += row.award[1];
    game.save(player);
    tellDue(player);
  },
  JbpAllRatioRewardReq(session) {
    const { player } = session;
    const bowl = bowlOf(player);
    const reached = T_JbpTarget_Table.getListByLun(ROUND).filter(({ targetValue }) => targetValue <= bowl.allRatio);
    // With three targets reached and gotIndex 1, the second and third are paid and gotIndex
    // becomes 3. This needs the list in rising order of targetValue.
    const addItem = reached.slice(bowl.gotIndex).map(({ award: [itemId, count] }) => ({ itemId, count }));
    for (const { itemId, count } of addItem) give(player, itemId, count);
    bowl.gotIndex = Math.max(bowl.gotIndex, reached.length);
    game.save(player);
    session.send('JbpAllRatioRewardRes', { addItem, gotIndex: bowl.gotIndex });
  },
};
