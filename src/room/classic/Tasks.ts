import { PropEnum } from '../../config/enums/items';
import { RequesetRoomState } from '../../config/enums/status';
import { flyCoins } from '../../core/effects/coinFlights';
import { flyItems } from '../../core/effects/itemFlights';
import type { Spot } from '../../core/effects/scatter';
import { BtnShowModel } from '../../core/model/BtnShowModel';
import { NotifyEnum } from '../../core/NotifyEnum';
import { NetManager } from '../../core/net/NetManager';
import { um } from '../../core/session/player';
import { stage } from '../../engine/display';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { Duty } from '../base/control/Duty';
import { winningsOf } from '../base/control/winnings';
import { playTaskAnimaion } from '../shows/banners/taskBanner';
import { GameTaskView } from './tasks/GameTaskView';
import { RoomTaskData } from './tasks/RoomTaskData';
import { RoomTaskView } from './tasks/RoomTaskView';
import type { TaskCard } from './tasks/TaskCard';

const BEGUN = 0;
const DONE = 1;
const ROOM_TASKS = 1;
/** Counted here as well, so that the bar doesn't wait for the server. */
const SHOTS = 21;
/** These open a button; the third waits until the player has looked at the second. */
const UNLOCKS_GUNS = 10001;
const UNLOCKS_WARHEADS = 10002;
const WAITS = 10003;

/** By player: shots that were counted here stay counted when the line is cut while they fly. */
const shown = new Map<number, RoomTaskData>();
const taskOf = (userId: number): RoomTaskData => {
  const task = shown.get(userId) ?? new RoomTaskData();
  shown.set(userId, task);
  return task;
};

/** The first pond leads through its tasks above, the others show one at the left. */
export class Tasks extends Duty {
  private readonly task = taskOf(um().getUserId());
  private isClaimed = false;
  private hasCome = false;
  private card?: TaskCard;

  override listen(): void {
    this.on(NotifyEnum.GAME_TASK_START, () => playTaskAnimaion(BEGUN));
    this.on(NotifyEnum.GAME_TASK_COMPLETE, () => playTaskAnimaion(DONE));
    this.on(NotifyEnum.CLICK_TASK_GET_AWARD, (taskId: number) => this.claim(taskId));
    this.on(NotifyEnum.CLEAR_TASKDATA, () => {
      this.task.taskId = -1;
    });
  }
  override start(): void {
    this.hear(Id.RoomTaskStartRes, (state) => this.taskStatusBack(state));
    this.hear(Id.LeftTaskMsg, (state) => this.leftTaskStatusBack(state));
    this.hear(Id.GetRoomTaskAwardRes, (award) => this.getTaskBack(award));
    NetManager.send(new AppMsg.RoomTaskStart({ type: ROOM_TASKS }), Id.RoomTaskStart);
  }
  override end(): void {
    this.card?.destroy();
    this.card = undefined;
  }

  private taskStatusBack({ taskId, taskStatus }: AppMsg.RoomTaskStartRes): void {
    if (this.room.getRoomId() !== RequesetRoomState.ROOM1) return;
    const isNew = this.task.take(taskId);
    if (this.task.taskId !== taskId) return;
    this.card ??= this.hud.guideTaskGroup.addChild(new GameTaskView());
    this.show(taskStatus, isNew, taskId === WAITS ? 2000 : 0);
  }
  private leftTaskStatusBack(state: AppMsg.LeftTaskMsg): void {
    if (this.room.getRoomId() === RequesetRoomState.ROOM1) return;
    const { taskInfo, taskOpen } = state;
    if (!taskInfo || (!taskInfo.taskId && !taskOpen)) {
      this.card?.hideView();
      return;
    }
    const isNew = this.task.freshData(state);
    if (this.task.taskId !== taskInfo.taskId) return;
    this.card ??= this.hud.roomTaskGroup.addChild(new RoomTaskView());
    this.show(taskInfo.curParameterValue, isNew);
  }
  private show(progress: number, isNew: boolean, after = 0): void {
    // The server counts a shot when it reaches a fish. Until the prize is asked for, nobody sees the number fall.
    const isAhead = !isNew && !this.isClaimed && this.task.type === SHOTS;
    this.isClaimed = false;
    this.task.curProgress = Math.max(Number(progress), isAhead ? this.task.curProgress : 0);
    this.card?.checkTaskStatus(this.task);
    if (isNew || !this.hasCome) this.card?.come(after);
    this.hasCome = true;
  }
  /** An own shot. Only the server knows the last one: what flies when a wave comes is given back and doesn't count. */
  count(): void {
    const { task } = this;
    if (task.type !== SHOTS || task.curProgress >= task.target - 1) return;
    task.curProgress++;
    this.card?.checkTaskStatus(task);
  }
  private claim(taskId: number): void {
    this.isClaimed = true;
    NetManager.send(new AppMsg.GetRoomTaskAwardReq({ taskId }), Id.GetRoomTaskAwardReq);
    const buttons = this.desk.getModel(BtnShowModel);
    if (taskId === UNLOCKS_GUNS) buttons.setUpGunShow(true);
    if (taskId === UNLOCKS_WARHEADS) buttons.setOpenWarHeadShow(true);
  }
  private getTaskBack({ taskId, getItems }: AppMsg.GetRoomTaskAwardRes): void {
    // The next task may stand there already.
    if (taskId === this.task.taskId) this.card?.hideView();
    const me = this.room.getMyRoomer();
    const userId = um().getUserId();
    const { items, coins, pay } = winningsOf(userId, getItems);
    if (!me) {
      pay.book();
      return;
    }
    const from: Spot = [stage.width / 2, 100];
    const to = this.room.seats.getRoomerPos(me);
    const layer = this.room.getEffectLayer();
    if (coins > 0) flyCoins(pay, 1, from, to, layer, userId);
    for (const { itemId, count } of items) {
      if (itemId !== PropEnum.GOLD) flyItems(count, itemId, from, to, layer, userId);
    }
  }
}
