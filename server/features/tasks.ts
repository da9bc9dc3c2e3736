import { RequesetRoomState } from '../../src/config/enums/status';
import { T_Roomtask_Table, T_Roomtaskwheel_Table, T_Task_Table } from '../../src/config/rooms';
import type { Handlers } from '../connection';
import { game } from '../game';
import { give, type PlayerData } from '../player';
import { shotCost } from '../room/guns';
import { watch } from '../room/news';
import type { Seat } from '../room/Seat';

/** What tasks ask for. */
enum Kind {
  REACH_GUN = 2,
  CATCH_KIND = 3,
  USE_ITEM = 5,
  CATCH_GOLDEN = 7,
  WIN_COINS = 13,
  FIRE = 21,
  CATCH_BOSS = 27,
}
const GOLDEN = 2;
/** Shots are counted on the screen as well: it needn't hear of each. */
const TOLD_SHOTS = 10;

// ── The first room's tasks ───────────────────────────────────────────────────

interface Progress {
  at: number;
  count: number;
}
const GUIDE_TASKS = 0;
const progressOf = ({ notes }: PlayerData): Progress => {
  notes.tasks ??= { at: 0, count: 0 } satisfies Progress;
  return notes.tasks as Progress;
};
const taskOf = (player: PlayerData) =>
  T_Task_Table.getAllVo().filter(({ roomid }) => roomid === GUIDE_TASKS)[progressOf(player).at];
const countOf = (player: PlayerData): number => {
  const task = taskOf(player);
  if (task?.type !== Kind.REACH_GUN) return progressOf(player).count;
  return shotCost(player.maxGunId);
};
const tell = ({ connection, player, room }: Seat): void => {
  const task = taskOf(player);
  if (!task || room.type !== RequesetRoomState.ROOM1) return;
  connection?.send('RoomTaskStartRes', { taskId: task.id, taskStatus: Math.min(Number(task.target), countOf(player)) });
};
const advance = (seat: Seat, type: Kind, amount: number, param = 0): void => {
  const { player, room } = seat;
  const task = taskOf(player);
  if (room.type !== RequesetRoomState.ROOM1 || task?.type !== type || Number(task.typeId) !== param) return;
  const progress = progressOf(player);
  const target = Number(task.target);
  if (progress.count >= target) return;
  progress.count += amount;
  if (type !== Kind.FIRE || progress.count >= target || progress.count % TOLD_SHOTS === 0) tell(seat);
};

// ── The long rounds of the third and fourth room ─────────────────────────────

interface Round extends Progress {
  /** Rounds done, and those whose prize was taken. */
  done: number;
  taken: number;
}
const roundOf = ({ notes }: PlayerData, room: number): Round => {
  notes.rounds ??= {};
  const rounds = notes.rounds as Record<number, Round>;
  rounds[room] ??= { at: 0, count: 0, done: 0, taken: 0 };
  return rounds[room];
};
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
/** A rate in these tasks is a hundred thousandth of the shot's price. */
const RATE = 100_000;
const stride = ({ player, room, connection }: Seat, fits: (type: number, param: number) => boolean): void => {
  const steps = stepsOf(room.type);
  if (!steps.length) return;
  const round = roundOf(player, room.type);
  const { type, typeid, target } = steps[round.at];
  if (round.count >= target || !fits(type, typeid)) return;
  round.count++;
  const isQuiet = type === Kind.FIRE && round.count < target && round.count % TOLD_SHOTS;
  if (!isQuiet) connection?.send('GetRoomTaskRes', stateOf(player, room.type));
};

watch({
  fired(seat) {
    advance(seat, Kind.FIRE, 1);
    const rate = shotCost(seat.gunId) / RATE;
    stride(seat, (type, least) => type === Kind.FIRE && rate >= least);
  },
  caught(seat, { kind }, coins) {
    advance(seat, Kind.WIN_COINS, coins);
    advance(seat, Kind.CATCH_KIND, 1, kind.id);
    stride(seat, (type, param) => {
      if (type === Kind.CATCH_GOLDEN) return kind.functionType === GOLDEN;
      return type === Kind.CATCH_BOSS ? kind.isBoss === 1 : type === Kind.CATCH_KIND && kind.id === param;
    });
  },
  used: (seat, itemId) => advance(seat, Kind.USE_ITEM, 1, itemId),
  raisedGun: tell,
});

export const handlers: Handlers = {
  RoomTaskStart({ seat }) {
    if (!seat) return;
    if (seat.room.type === RequesetRoomState.ROOM1) tell(seat);
    else seat.connection?.send('LeftTaskMsg');
  },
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
