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
import { playTaskAnimaion } from '../shows/taskBanner';
import { GameTaskView } from './tasks/GameTaskView';
import { RoomTaskData } from './tasks/RoomTaskData';

const BEGUN = 0;
const DONE = 1;
const ROOM_TASKS = 1;
/** Counted here as well, so that the bar doesn't wait for the server. */
const SHOTS = 21;
/** These open a button; the third waits until the player has looked at the second. */
const UNLOCKS_GUNS = 10001;
const UNLOCKS_WARHEADS = 10002;
const WAITS = 10003;

/** The first pond leads through its tasks, one after the other. */
export class Tasks extends Duty {
  private readonly task = new RoomTaskData();
  private bar?: GameTaskView;

  override listen(): void {
    this.on(NotifyEnum.GAME_TASK_START, () => playTaskAnimaion(BEGUN));
    this.on(NotifyEnum.GAME_TASK_COMPLETE, () => playTaskAnimaion(DONE));
    this.on(NotifyEnum.CLICK_TASK_GET_AWARD, (taskId: number) => this.claim(taskId));
  }
  override start(): void {
    if (this.room.getRoomId() !== RequesetRoomState.ROOM1) return;
    this.hear(Id.RoomTaskStartRes, (state) => this.taskStatusBack(state));
    this.hear(Id.GetRoomTaskAwardRes, (award) => this.getTaskBack(award));
    NetManager.send(new AppMsg.RoomTaskStart({ type: ROOM_TASKS }), Id.RoomTaskStart);
  }
  override end(): void {
    this.bar?.destroy();
    this.bar = undefined;
  }

  private taskStatusBack({ taskId, taskStatus }: AppMsg.RoomTaskStartRes): void {
    const { task } = this;
    const isNew = taskId !== task.taskId;
    if (isNew && !task.take(taskId)) return;
    task.curProgress = Number(taskStatus);
    this.bar ??= this.hud.guideTaskGroup.addChild(new GameTaskView());
    this.bar.checkTaskStatus(task);
    if (isNew) this.bar.come(taskId === WAITS ? 2000 : 0);
  }
  /** An own shot. */
  count(): void {
    const { task } = this;
    if (task.type !== SHOTS || task.isComplete()) return;
    task.curProgress++;
    this.bar?.checkTaskStatus(task);
  }
  private claim(taskId: number): void {
    NetManager.send(new AppMsg.GetRoomTaskAwardReq({ taskId }), Id.GetRoomTaskAwardReq);
    const buttons = this.desk.getModel(BtnShowModel);
    if (taskId === UNLOCKS_GUNS) buttons.setUpGunShow(true);
    if (taskId === UNLOCKS_WARHEADS) buttons.setOpenWarHeadShow(true);
  }
  private getTaskBack({ taskId, getItems }: AppMsg.GetRoomTaskAwardRes): void {
    // The next task may stand there already.
    if (taskId === this.task.taskId) this.bar?.hideView();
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
