import { RequesetRoomState } from '../../src/config/enums/status';
import { T_Roomtask_Table, T_Roomtaskwheel_Table, T_Task_Table } from '../../src/config/rooms';
import { progressOf as achieved, nextStep, type Step } from '../achievements';
import type { Handlers } from '../connection';
import { game } from '../game';
import { Deed, happened, hearNews, isFor } from '../news';
import { playerOrder } from '../orders';
import { give, noted, type PlayerData } from '../player';
import { gunsOf, shotCost } from '../room/guns';
import { seatOf } from '../room/rooms';
import type { Seat } from '../room/Seat';
import type { TaskRow } from '../taskCounts';
import { kingTaskDue } from './kingRoad';
import { giftTaskDue } from './liveness';

/** Shots are counted on the screen as well: it needn't hear of each. */
const TOLD_SHOTS = 10;

// ── The first room's tasks ───────────────────────────────────────────────────

interface Progress {
  at: number;
  count: number;
}
const GUIDE_TASKS = 0;
const progressOf = noted<Progress>('tasks', () => ({ at: 0, count: 0 }));
/** How far a player has come in the first pond. */
export const tasksDone = (player: PlayerData): number => progressOf(player).at;
const taskOf = (player: PlayerData) =>
  T_Task_Table.getAllVo().filter(({ roomid }) => roomid === GUIDE_TASKS)[progressOf(player).at];
/** What the first pond asks for just now, and whether the player has done it. */
export const taskNow = (player: PlayerData): { type: number; typeId: number; isDone: boolean } | undefined => {
  const task = taskOf(player);
  return task && { type: task.type, typeId: Number(task.typeId), isDone: countOf(player) >= Number(task.target) };
};
const countOf = (player: PlayerData): number => {
  const task = taskOf(player);
  if (task?.type !== Deed.REACH_GUN) return progressOf(player).count;
  return shotCost(player.maxGunId);
};
const tell = ({ connection, player, room }: Seat): void => {
  const task = taskOf(player);
  if (!task || room.type !== RequesetRoomState.ROOM1) return;
  connection?.send('RoomTaskStartRes', { taskId: task.id, taskStatus: Math.min(Number(task.target), countOf(player)) });
};
const advance = (seat: Seat, deed: Deed, object: number, amount: number): void => {
  const { player, room } = seat;
  const task = taskOf(player);
  if (room.type !== RequesetRoomState.ROOM1 || !task || !isFor(task.type, Number(task.typeId), deed, object)) return;
  const progress = progressOf(player);
  const target = Number(task.target);
  if (progress.count >= target) return;
  progress.count += amount;
  if (deed !== Deed.FIRE || progress.count >= target || progress.count % TOLD_SHOTS === 0) tell(seat);
};

// ── The long rounds of the third and fourth room ─────────────────────────────

interface Round extends Progress {
  /** Rounds done, and those whose prize was taken. */
  done: number;
  taken: number;
}
const roundsOf = noted<Record<number, Round>>('rounds', () => ({}));
const roundOf = (player: PlayerData, room: number): Round =>
  (roundsOf(player)[room] ??= { at: 0, count: 0, done: 0, taken: 0 });
const stepsOf = (room: number) => T_Roomtask_Table.getAllVo().filter((step) => step.room === room);
const stateOf = (player: PlayerData, room: number) => {
  const steps = stepsOf(room);
  if (!steps.length) return { taskId: 0 };
  const round = roundOf(player, room);
  const step = steps[round.at];
  const isDone = round.count >= step.target;
  return {
    taskId: step.id,
    taskValue: Math.min(round.count, step.target),
    taskState: Number(isDone),
    wheel: round.taken,
    totalWheel: round.done,
  };
};
/** These tasks name guns in steps of a hundred thousand coins a shot, not of a million. */
const STEP = 0.1;
const stride = ({ player, room, connection }: Seat, deed: Deed, object: number): void => {
  const steps = stepsOf(room.type);
  if (!steps.length) return;
  const round = roundOf(player, room.type);
  const { type, typeid, target } = steps[round.at];
  if (round.count >= target || !isFor(type, type === Deed.FIRE ? typeid * STEP : typeid, deed, object)) return;
  round.count++;
  const isQuiet = deed === Deed.FIRE && round.count < target && round.count % TOLD_SHOTS;
  if (!isQuiet) connection?.send('GetRoomTaskRes', stateOf(player, room.type));
};

// ── Elsewhere: prizes that wait, then achievements ───────────────────────────

const [KING, GIFT, ACHIEVEMENT] = [41, 42, 43];
const hasOwnTasks = ({ room: { type } }: Seat): boolean => type === RequesetRoomState.ROOM1 || stepsOf(type).length > 0;

/** A task of another window whose prize waits there. */
interface Prize {
  taskOpen: number;
  row: TaskRow;
}
/** The one that a seat's card shows, if any; not every room hangs up a card. */
const prizes = new WeakMap<Seat, TaskRow | undefined>();
/** Those that it has led to: it does so once. */
const led = new WeakMap<Seat, TaskRow[]>();
const prizeFor = (seat: Seat): Prize | undefined => {
  const waiting = [
    { taskOpen: KING, row: kingTaskDue(seat.player) },
    { taskOpen: GIFT, row: giftTaskDue(seat.player) },
  ];
  return waiting.find((one): one is Prize => one.row !== undefined && !led.get(seat)?.includes(one.row));
};

/** What each seat's card asks for. When it is done, the card waits for its player to take it. */
const asked = new WeakMap<Seat, Step>();
const tellStep = (seat: Seat): void => {
  const { connection, player, room } = seat;
  const prize = prizeFor(seat);
  prizes.set(seat, prize?.row);
  if (prize) {
    const { taskOpen, row } = prize;
    connection?.send('LeftTaskMsg', { taskInfo: { taskId: row.id, curParameterValue: row.target }, taskOpen });
    return;
  }
  const step = asked.get(seat) ?? nextStep(player, room.kinds, shotCost(gunsOf(room.type)[0]));
  if (!step) {
    connection?.send('LeftTaskMsg');
    return;
  }
  asked.set(seat, step);
  const { row, lv } = step;
  const taskInfo = { taskId: row.id, lv, curParameterValue: Math.min(row.target[lv], achieved(player, row)) };
  connection?.send('LeftTaskMsg', { taskInfo, taskOpen: ACHIEVEMENT });
};
const isDone = ({ player }: Seat, { row, lv }: Step): boolean => achieved(player, row) >= row.target[lv];
const askAnew = (seat: Seat): void => {
  asked.delete(seat);
  tellStep(seat);
};

const checkPrize = (seat: Seat): void => {
  if (prizes.has(seat) && prizeFor(seat)?.row !== prizes.get(seat)) tellStep(seat);
};

const climb = (seat: Seat, deed: Deed, object: number): void => {
  checkPrize(seat);
  const step = asked.get(seat);
  if (!step) return;
  const { row, lv } = step;
  // Whoever takes his rewards elsewhere needs the card no more.
  if (deed === Deed.TAKE_REWARD && isDone(seat, step)) askAnew(seat);
  if (prizes.get(seat) || !isFor(row.type, row.typeId, deed, object)) return;
  const count = achieved(seat.player, row);
  if (deed !== Deed.FIRE || count >= row.target[lv] || count % TOLD_SHOTS === 0) tellStep(seat);
};

hearNews((player, deed, object, amount) => {
  for (const { seat } of game.connectionsOf(player.id)) {
    if (!seat) continue;
    if (deed === Deed.REACH_GUN) tell(seat);
    else advance(seat, deed, object, amount);
    stride(seat, deed, object);
    if (!hasOwnTasks(seat)) climb(seat, deed, object);
  }
});

export const handlers: Handlers = {
  RoomTaskStart({ seat }) {
    if (!seat) return;
    if (seat.room.type === RequesetRoomState.ROOM1) tell(seat);
    else if (hasOwnTasks(seat)) seat.connection?.send('LeftTaskMsg');
    else tellStep(seat);
  },
  /** The card was taken: its player looks at the window that pays him. */
  LeftTaskMsg({ seat }) {
    if (!seat || hasOwnTasks(seat)) return;
    const prize = prizes.get(seat);
    if (prize) {
      led.set(seat, [...(led.get(seat) ?? []), prize]);
      tellStep(seat);
    } else askAnew(seat);
  },
  // Once it is paid, the card has something else to say.
  KingTaskRwdReq: ({ seat }) => seat?.room.after(0, () => checkPrize(seat)),
  GiftTaskAwardGetReq: ({ seat }) => seat?.room.after(0, () => checkPrize(seat)),
  GetRoomTaskAwardReq(session, { taskId }) {
    const { seat, player } = session;
    const task = taskOf(player);
    if (!seat || !task) return;
    if (task.id !== taskId || countOf(player) < Number(task.target)) {
      tell(seat);
      return;
    }
    const [{ item, count }] = task.award;
    give(player, item, count);
    player.notes.tasks = { at: progressOf(player).at + 1, count: 0 } satisfies Progress;
    game.save(player);
    session.send('GetRoomTaskAwardRes', { taskId, getItems: [{ itemId: item, count }] });
    tell(seat);
  },

  GetRoomTaskReq(session, { roomVoId }) {
    session.send('GetRoomTaskRes', stateOf(session.player, roomVoId));
  },
  /** Takes what a step has earned, or with 0 the prize of a whole round. */
  GetRoomTaskRewardReq(session, { taskId }) {
    const { seat, player } = session;
    const room = seat?.room.type ?? 0;
    const steps = stepsOf(room);
    if (!steps.length) return;
    const round = roundOf(player, room);
    const step = steps[round.at];
    const pay = (award: readonly (readonly [number, number])[]): void => {
      for (const [itemId, count] of award) give(player, itemId, count);
      game.save(player);
      session.send('GetRoomTaskRewardRes', { taskId, getItems: award.map(([itemId, count]) => ({ itemId, count })) });
    };
    if (taskId === 0 && round.taken < round.done) {
      round.taken++;
      pay(T_Roomtaskwheel_Table.getVoWithRoomAndWheel(room, round.taken)?.award ?? []);
    } else if (taskId === step.id && round.count >= step.target) {
      const rounds = T_Roomtaskwheel_Table.getVoByRoomId(room).length - 1;
      round.count = 0;
      round.at = (round.at + 1) % steps.length;
      if (round.at === 0) round.done = Math.min(rounds, round.done + 1);
      pay([step.award]);
    } else session.send('GetRoomTaskRes', stateOf(player, room));
  },
};

/** Whether a prize waits on the card at the left. */
export const isCardDone = (seat: Seat): boolean => {
  const step = asked.get(seat);
  if (prizes.get(seat)) return true;
  return step ? isDone(seat, step) : stateOf(seat.player, seat.room.type).taskState === 1;
};

/** Does what the task of a seat asks for. */
const finish = (seat: Seat): void => {
  const { player, room, connection } = seat;
  const steps = stepsOf(room.type);
  const step = asked.get(seat);
  if (room.type === RequesetRoomState.ROOM1) {
    progressOf(player).count = Number(taskOf(player)?.target ?? 0);
    tell(seat);
  } else if (steps.length) {
    const round = roundOf(player, room.type);
    round.count = steps[round.at].target;
    connection?.send('GetRoomTaskRes', stateOf(player, room.type));
  } else if (step) {
    const { row, lv } = step;
    const object = row.type === Deed.FIRE ? shotCost(seat.gunId) : row.typeId;
    happened(player, row.type, object, row.target[lv] - achieved(player, row));
  }
};

export const orders = {
  任务: playerOrder('任务 玩家ID：他在房间里的任务马上完成', (player) => {
    const seat = seatOf(player.id);
    if (!seat) return '玩家不在房间里';
    finish(seat);
    return `${player.name} 完成了任务`;
  }),
};
