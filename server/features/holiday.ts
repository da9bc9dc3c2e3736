import { HOLIDAY_TOKEN, holidayToken, T_ACEx_Table, type T_ACTask, T_ACTask_Table } from '../../src/config/draws';
import { PropEnum } from '../../src/config/enums/items';
import { EVENTS } from '../../src/config/eventList';
import { toRewards } from '../calendar';
import { type Handlers, refuse, type Session } from '../connection';
import { type Due, tellDue } from '../due';
import { type EventRow, listed, runOf, stateOf } from '../events';
import { game } from '../game';
import { standIns } from '../handOver';
import { Deed } from '../news';
import { exchange } from '../packs';
import { amountOf, giveAll, type PlayerData, take } from '../player';
import { lazy } from '../sums';
import {
  countTasks,
  dueOf,
  noCounts,
  OPEN,
  standingOf,
  type TaskCounts,
  type TaskRow,
  takeReward,
  taskInfoOf,
} from '../taskCounts';
import { dragonDraw } from './dragonDraw';
import { summons } from './summons';
import { wheel } from './wheel';

const KEY = EVENTS.holiday.key;
const DRESSES = 26;
const RED = EVENTS.holiday.red;

/** What the tasks count, by how their texts begin. A task of an activity that isn't here yet isn't told of. */
const DEEDS: readonly (readonly [goal: string, type: Deed, typeId?: number, during?: EventRow])[] = [
  ['每日签到', Deed.LOG_IN_DAYS],
  ['十亿炮以上开炮', Deed.FIRE, 10],
  ['使用锁定卡', Deed.USE_ITEM, PropEnum.LOCK],
  ['使用冰冻卡', Deed.USE_ITEM, PropEnum.FROZEN],
  ['使用狂暴卡', Deed.USE_ITEM, PropEnum.RAGE],
  ['使用分身卡', Deed.USE_ITEM, PropEnum.CLONE],
  ['使用召唤卡', Deed.USE_ITEM, PropEnum.BCALL],
  ['使用号角卡', Deed.USE_ITEM, PropEnum.CALL],
  ['使用铂金弹头', Deed.USE_ITEM, PropEnum.NUCLEAR_WARHEAD],
  ['开启铂金宝藏', Deed.STAR_RIVER, 4],
  ['累计充值', Deed.PAY],
  ['参与青龙之轮活动', Deed.JOIN_ACTIVITY, 13, wheel],
  ['参与神龙夺宝活动', Deed.JOIN_ACTIVITY, 1, dragonDraw],
  ['参与探宝遗迹活动', Deed.CLIMB_RUINS],
  ['参与上古宝器活动', Deed.JOIN_ACTIVITY, 10, summons],
];
interface HolidayTask extends TaskRow {
  task: T_ACTask;
  /** The activity that it is about comes for some of these days only. */
  during?: EventRow;
}
const tasks = lazy(() =>
  T_ACTask_Table.getAllVo().flatMap((task): HolidayTask[] => {
    const [, type, typeId, during] = DEEDS.find(([goal]) => task.desc.startsWith(goal)) ?? [];
    return type === undefined ? [] : [{ id: task.id, target: task.target, type, typeId, task, during }];
  }),
);

interface Holiday extends TaskCounts {
  exchanged: Record<number, number>;
}
/** The national holiday's comes before its turn, the one before it after that. */
const [BEFORE, NATIONAL] = [21, 22];
const SWAPPED: Readonly<Record<number, number>> = { [BEFORE]: NATIONAL, [NATIONAL]: BEFORE };
const dressOf = (no: number): number => SWAPPED[no % DRESSES] ?? no % DRESSES;
/** One holiday after another, each in its own dress and with its own token. */
export const holiday: EventRow<Holiday> = {
  ...listed('holiday'),
  params: ({ no }) => [{ key: KEY, value: dressOf(no) + 1 }],
  close(player, _state, { no }) {
    const token = holidayToken(dressOf(no));
    take(player, token, amountOf(player, token));
  },
};
export const events = [holiday];
const dressNow = (): number => dressOf(runOf(holiday)?.no ?? 0);
standIns.set(HOLIDAY_TOKEN, () => (runOf(holiday) ? holidayToken(dressNow()) : undefined));
const stateFor = (player: PlayerData): Holiday =>
  stateOf(player, holiday, () => ({ ...noCounts(), exchanged: {} })) ?? { ...noCounts(), exchanged: {} };

countTasks(tasks, stateFor, (player) => tellDue(player));

export const due: Due = (player) => (dueOf(stateFor(player), tasks()) ? [[RED, 0]] : []);

const tellGoods = (session: Session): void => {
  const { exchanged } = stateFor(session.player);
  const kucun = T_ACEx_Table.getAllVo().map(({ id }) => ({ itemId: id, count: exchanged[id] ?? 0 }));
  session.send('ACHYExRes', { kucun });
};

const [LIST, ACT] = [1, 2];
export const handlers: Handlers = {
  ACHYTaskReq(session, { type, taskid }) {
    const { player } = session;
    const state = stateFor(player);
    if (type === LIST) {
      const shown = tasks().filter((row) => !row.during || runOf(row.during) || standingOf(state, row) !== OPEN);
      session.send('ACHYTaskRes', { type, giftTaskInfo: shown.map((row) => taskInfoOf(state, row)) });
    }
    const row = tasks().find(({ id }) => id === taskid);
    if (type !== ACT || !row || !takeReward(state, row)) return;
    giveAll(player, toRewards([row.task.award[dressNow()]]));
    game.save(player);
    session.send('ACHYTaskRes', { type, giftTaskInfo: [taskInfoOf(state, row)] });
    tellDue(player);
  },
  ACHYExReq(session, { type, exid }) {
    const { player } = session;
    if (type === LIST) tellGoods(session);
    if (type !== ACT) return;
    const good = T_ACEx_Table.getVoByKey(exid);
    if (!good || !exchange(player, stateFor(player).exchanged, good, good.item[dressNow()])) return refuse(session);
    const [award] = toRewards([good.award[dressNow()]]);
    giveAll(player, [award]);
    game.save(player);
    session.send('ACHYExAwardRes', { exid, award });
    tellGoods(session);
  },
};
