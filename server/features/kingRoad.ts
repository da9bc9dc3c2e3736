import { T_KingTask_Table, T_KingTaskAward_Table } from '../../src/config/welfare';
import { dayNumber, nowSeconds, startOf } from '../clock';
import { dismiss, type Handlers, type Session } from '../connection';
import { game } from '../game';
import { sendLeft } from '../mails';
import { Deed } from '../news';
import { give, giveAll, noted, type PlayerData } from '../player';
import { shotCost } from '../room/guns';
import { lazy } from '../sums';
import { countTasks, dueOf, noCounts, type TaskCounts, type TaskRow, takeReward, taskInfoOf } from '../taskCounts';

/** The first gun that may walk it, and how many days it lasts. */
const [GUN, DAYS] = [9, 8];
const PRIZE = 1;

interface Road {
  start: number;
  counts: TaskCounts;
  score: number;
  prizes: number[];
  isOver?: boolean;
  /** The day that its shots were fired on. */
  day?: number;
}
const begun = noted<Road>('kingRoad', () => ({ start: dayNumber(), counts: noCounts(), score: 0, prizes: [] }));
const roadOf = (player: PlayerData): Road | undefined => {
  if (player.maxGunId < GUN) return undefined;
  const road = begun(player);
  road.day ??= dayNumber();
  if (road.day !== dayNumber()) turnDay(road);
  if (dayNumber() < road.start + DAYS) return road;
  if (!road.isOver) close(player, road);
  return undefined;
};
/** Shots are for one day: too few of them are forgotten. */
const turnDay = (road: Road): void => {
  road.day = dayNumber();
  const { done } = road.counts;
  for (const { id, type, target } of rows()) if (type === Deed.FIRE_TODAY && (done[id] ?? 0) < target) delete done[id];
};
/** What was reached and not taken comes by mail. */
const close = (player: PlayerData, road: Road): void => {
  road.isOver = true;
  const tasks = T_KingTask_Table.getAllVo().filter((task) => takeReward(road.counts, task));
  for (const { awardScore } of tasks) road.score += awardScore;
  const prizes = T_KingTaskAward_Table.getAllVo().filter(
    ({ id, score }) => score <= road.score && !road.prizes.includes(id),
  );
  const left = [...tasks, ...prizes].map(({ award }) => award);
  sendLeft(player, '王者之路', '任务', left);
};
const dayOf = ({ start }: Road): number => dayNumber() - start + 1;

type King = TaskRow & { day: number; online: boolean };
const rows = lazy((): King[] =>
  T_KingTask_Table.getAllVo().map(({ id, type, taskType, target, condition }) => ({
    id,
    day: type,
    online: taskType === 1,
    type: condition.type,
    typeId: condition.typeId,
    target,
  })),
);
const rowsOf = (player: PlayerData): King[] => {
  const road = roadOf(player);
  const today = road ? dayOf(road) : 0;
  return today ? rows().filter(({ day }) => day <= today) : [];
};
const infoOf = (player: PlayerData, { counts }: Road, row: King) => {
  // The gun may have been raised before the task's day.
  if (row.type === Deed.REACH_GUN) counts.done[row.id] = Math.min(row.target, shotCost(player.maxGunId));
  const info = taskInfoOf(counts, row);
  // Time online is told as the moment at which it would have begun.
  return row.online ? { ...info, curParameterValue: nowSeconds() - info.curParameterValue * 60 } : info;
};
countTasks(
  rowsOf,
  (player) => roadOf(player)?.counts,
  (player, row) => {
    const kingTaskInfo = [infoOf(player, roadOf(player)!, rows().find(({ id }) => id === row.id)!)];
    game.tell(player, 'KingTaskSyncRes', { kingTaskInfo });
  },
);

/** What a player has done and not been paid for. */
export const kingTaskDue = (player: PlayerData): TaskRow | undefined => {
  const road = roadOf(player);
  return road && dueOf(road.counts, rowsOf(player));
};
/** Seconds until it closes. */
export const kingTaskTime = (player: PlayerData): number => {
  const road = roadOf(player);
  return road ? startOf(road.start + DAYS) - nowSeconds() : 0;
};
export const login = (player: PlayerData) => ({ kingTaskTime: kingTaskTime(player) });

const tell = (session: Session): void => {
  const { player } = session;
  const road = roadOf(player);
  if (!road) {
    dismiss(session);
    return;
  }
  session.send('KingTaskListRes', {
    dayNum: dayOf(road),
    // Nothing calls for a day that can't be opened yet.
    kingTaskInfo: rows()
      .filter(({ day }) => day <= dayOf(road) + 1)
      .map((row) => infoOf(player, road, row)),
    score: road.score,
    getScoreRwdList: road.prizes.map((id) => ({ id })),
  });
};

export const handlers: Handlers = {
  KingTaskListReq: tell,
  KingTaskRwdReq(session, { kingTaskId, isGetScoreRwd }) {
    const { player } = session;
    const road = roadOf(player);
    if (!road) return dismiss(session);
    if (isGetScoreRwd === PRIZE) {
      const prize = T_KingTaskAward_Table.getVoByKey(kingTaskId);
      if (!prize || road.score < prize.score || road.prizes.includes(kingTaskId)) return tell(session);
      road.prizes.push(kingTaskId);
      give(player, prize.award.itemId, prize.award.count, prize.gunAwardTime);
    } else {
      const task = T_KingTask_Table.getVoById(kingTaskId);
      const row = rowsOf(player).find(({ id }) => id === kingTaskId);
      if (!task || !row || !takeReward(road.counts, row)) {
        // A window that counts time online may be some seconds ahead.
        tell(session);
        return;
      }
      road.score += task.awardScore;
      giveAll(player, [task.award]);
    }
    game.save(player);
    session.send('KingTaskRwdRes', { kingTaskId, isGetScoreRwd });
  },
};
