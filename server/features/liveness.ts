/*
 * Counts daily tasks, turns their rewards into points, and opens boxes once enough points are
 * gathered in a day or a week. The two event rows keep the state, so tasks and daily points start
 * anew each day and weekly points every seven days. A claim goes through `TAKE` to a function that
 * marks it as taken and returns the rewards; the handler then gives them, saves and answers. The
 * same statuses feed the task list and the hint at login.
 */
import { CommonEnum } from '../../src/config/enums/status';
import type { Reward } from '../../src/config/table';
import { T_GiftActiveLiveness_Table, T_GiftActiveTask_Table } from '../../src/config/welfare';
import type { Handlers, Session } from '../connection';
import { type EventRow, stateOf } from '../events';
import { game } from '../game';
import { Deed, happened } from '../news';
import { giveAll, type PlayerData } from '../player';
import { Power, raised } from '../powers';
import { lazy } from '../sums';
import {
  countTasks,
  DUE,
  dueOf,
  noCounts,
  standing,
  type TaskCounts,
  type TaskRow,
  takeReward,
  taskInfoOf,
} from '../taskCounts';

/**
 * In a task's award this item id stands for points; `takeTask` books them and keeps them out of
 * what is given.
 */
const POINT = 30003;
/** What is claimed; boxes open by the day or by the week. */
const [TASK, DAY_BOX, WEEK_BOX] = [1, 2, 3];
const LIVENESS = 1;

interface Points {
  points: number;
  /**
   * Ids of the boxes already claimed in this run.
   */
  boxes: number[];
}
interface Day extends Points {
  tasks: TaskCounts;
}
/**
 * With `days` equal to `every` there is no gap between two runs, which the `!` in `dayOf` and
 * `weekOf` relies on.
 */
const daily: EventRow<Day> = { name: 'livenessDay', days: 1, every: 1 };
const weekly: EventRow<Points> = { name: 'livenessWeek', days: 7, every: 7 };
export const events = [daily, weekly];

const dayOf = (player: PlayerData): Day =>
  stateOf(player, daily, (): Day => ({ points: 0, boxes: [], tasks: noCounts() }))!;
const weekOf = (player: PlayerData): Points => stateOf(player, weekly, (): Points => ({ points: 0, boxes: [] }))!;

/**
 * The condition is spread into the row, so its `type` lies beside `id` and `target`, where the
 * filters below read it.
 */
const rows = lazy((): TaskRow[] =>
  T_GiftActiveTask_Table.getAllVo().map(({ id, target, condition }) => ({ id, target, ...condition })),
);
/** Whoever sits at a table sees his dot there too; the hall hears of it when he logs in. */
countTasks(
  rows,
  (player) => dayOf(player).tasks,
  (player, { type }) => {
    if (type === Deed.LOG_IN) return;
    game.tell(player, 'CommonStatus', { code: CommonEnum.WELFACE_RED });
  },
);

/** What a player has done today and not been paid for; a room's card has no words for some of it. */
export const giftTaskDue = (player: PlayerData): TaskRow | undefined =>
  dueOf(
    dayOf(player).tasks,
    rows().filter(({ type }) => type !== Deed.LOG_IN && type !== Deed.STAR_RIVER),
  );

/**
 * A box is reached at exactly its target: with 60 points a box for 60 is open, one for 61 is not.
 * A claimed one is told apart by its id in `boxes`.
 */
const boxesOf = (type: number, { points, boxes }: Points) =>
  T_GiftActiveLiveness_Table.getVoByType(type).map(({ id, targetValue }) => ({
    id,
    status: standing(boxes, id, points >= targetValue),
  }));
const tasksOf = (player: PlayerData) => {
  const { tasks: counts } = dayOf(player);
  return rows().map((row) => taskInfoOf(counts, row));
};
const pointsOf = (player: PlayerData) => {
  const [day, week] = [dayOf(player), weekOf(player)];
  return {
    dayLiveness: day.points,
    weekLiveness: week.points,
    dayAwardGetStatus: boxesOf(1, day),
    weekAwardGetStatus: boxesOf(2, week),
  };
};

/**
 * The flag runs the other way round: 0 when a box or a task waits to be claimed, 1 when nothing
 * does.
 */
export const login = (player: PlayerData) => {
  const { dayAwardGetStatus, weekAwardGetStatus } = pointsOf(player);
  const isDue =
    [...dayAwardGetStatus, ...weekAwardGetStatus].some(({ status }) => status === DUE) ||
    tasksOf(player).some(({ taskStatus }) => taskStatus === DUE);
  return { giftTaskIsGet: isDue ? 0 : 1 };
};

// ── Claims ───────────────────────────────────────────────────────────────────

const takeTask = (player: PlayerData, id: number): Reward[] => {
  const row = rows().find((task) => task.id === id);
  // `takeReward` decides and must come before the points are added: a claim it turns down returns
  // here and adds none.
  if (!row || !takeReward(dayOf(player).tasks, row)) return [];
  const award = T_GiftActiveTask_Table.getVoByKey(id)?.award ?? [];
  // An award of 10 points and 500 coins adds 10 to the day and the same 10 to the week; only the
  // coins go on to `raised`.
  const points = award.reduce((sum, { itemId, count }) => sum + (itemId === POINT ? count : 0), 0);
  dayOf(player).points += points;
  weekOf(player).points += points;
  happened(player, Deed.TAKE_REWARD, LIVENESS);
  return raised(
    player,
    Power.Liveness,
    award.filter(({ itemId }) => itemId !== POINT),
  );
};
const takeBox = (type: number, points: Points, id: number): Reward[] => {
  // The id is looked up among the boxes of this type alone, so a weekly box can't be opened with
  // daily points. One that is claimed or not yet reached isn't `DUE` and brings nothing.
  if (!boxesOf(type, points).some((box) => box.id === id && box.status === DUE)) return [];
  // Noted before the award is returned, so a second tap on the same box comes back empty.
  points.boxes.push(id);
  return T_GiftActiveLiveness_Table.getVoByKey(id)?.award ?? [];
};
const TAKE: Readonly<Record<number, (player: PlayerData, id: number) => Reward[]>> = {
  [TASK]: takeTask,
  // The 1 and 2 passed here are the table's box types, not the claim types of the keys, which are
  // 2 and 3.
  [DAY_BOX]: (player, id) => takeBox(1, dayOf(player), id),
  [WEEK_BOX]: (player, id) => takeBox(2, weekOf(player), id),
};

const tell = (session: Session): void =>
  session.send('GiftTaskListRes', { ...pointsOf(session.player), giftTaskInfo: tasksOf(session.player) });

export const handlers: Handlers = {
  GiftTaskListReq: tell,
  GiftTaskAwardGetReq(session, { type, id }) {
    const { player } = session;
    // A `type` that isn't in `TAKE` counts as an empty claim and is answered with the current
    // list.
    const getItems = TAKE[type]?.(player, id) ?? [];
    // Midnight may have come between the tap and its answer.
    if (!getItems.length) {
      tell(session);
      return;
    }
    giveAll(player, getItems);
    game.save(player);
    // The points are read after the claim, so the answer already holds what the task has just
    // added.
    session.send('GiftTaskAwardGetRes', { type, id, getItems, ...pointsOf(player) });
  },
};
