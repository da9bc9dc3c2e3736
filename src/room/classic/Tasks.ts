import { PropEnum } from '../../config/enums/items';
import { RequesetRoomState } from '../../config/enums/status';
import { flyCoins } from '../../core/effects/coinFlights';
import { flyItems } from '../../core/effects/itemFlights';
import type { Spot } from '../../core/effects/scatter';
import { BtnShowModel } from '../../core/model/BtnShowModel';
import { NotifyEnum } from '../../core/NotifyEnum';
import { NetManager } from '../../core/net/NetManager';
import { um } from '../../core/session/player';
import { isMe } from '../../core/ui/me';
import { stage } from '../../engine/display';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { Duty } from '../base/control/Duty';
import type { Hit } from '../base/control/Shots';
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
/** Such tasks name the least gun in steps of a million coins a shot. */
const MILLION = 1_000_000;
const REFUSED = 1;
/** These open a button; the third waits until the player has looked at the second. */
const UNLOCKS_GUNS = 10001;
const UNLOCKS_WARHEADS = 10002;
const WAITS = 10003;

/** The first pond leads through its tasks above, the others show one at the left. */
export class Tasks extends Duty {
  private readonly task = new RoomTaskData();
  /** What the server has told, and own shots that have struck since. */
  private told = 0;
  private struck = 0;
  private hasCome = false;
  /** Whose prize was asked for last. */
  private claimed?: number;
  private card?: TaskCard;

  override listen(): void {
    this.on(NotifyEnum.GAME_TASK_START, () => this.announce(BEGUN));
    this.on(NotifyEnum.GAME_TASK_COMPLETE, () => this.announce(DONE));
    this.on(NotifyEnum.CLICK_TASK_GET_AWARD, (taskId: number) => this.claim(taskId));
    this.on(NotifyEnum.CLEAR_TASKDATA, () => {
      this.task.taskId = -1;
    });
  }
  override start(): void {
    this.hear(Id.RoomTaskStartRes, (state) => this.taskStatusBack(state));
    this.hear(Id.LeftTaskMsg, (state) => this.leftTaskStatusBack(state));
    this.hear(Id.GetRoomTaskAwardRes, (award) => this.getTaskBack(award));
    this.hear(Id.FishingHitRes, ({ status, fishingHit: [hit] }) => {
      if (status === REFUSED && isMe(hit?.userId ?? 0)) this.giveBack();
    });
    NetManager.send(new AppMsg.RoomTaskStart({ type: ROOM_TASKS }), Id.RoomTaskStart);
  }
  override end(): void {
    this.card?.destroy();
    this.card = undefined;
  }

  /** Unless it is no longer true by then: another task has followed, or the last shot was given back. */
  private announce(kind: number): void {
    const { taskId } = this.task;
    playTaskAnimaion(kind, () => this.task.taskId !== taskId || this.task.isComplete() !== (kind === DONE));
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
    this.told = Number(progress);
    this.struck = 0;
    this.refresh();
    if (isNew || !this.hasCome) this.card?.come(after);
    this.hasCome = true;
  }

  // ── Shots ──────────────────────────────────────────────────────────────────

  private asks(cost: number): boolean {
    return this.task.type === SHOTS && cost >= this.task.typeId * MILLION;
  }
  /** An own shot. */
  count(): void {
    if (this.task.type === SHOTS && this.told < this.task.target) this.refresh();
  }
  /** The last one has to strike: what flies when a wave comes is given back and doesn't count. */
  private refresh(): void {
    const { task, told, struck } = this;
    let flying = 0;
    for (const { isMe, isDead, cost } of this.room.getBulletList()) if (isMe && !isDead && this.asks(cost)) flying++;
    const paid = told + struck;
    task.curProgress = Math.max(told, Math.min(task.target, paid), Math.min(task.target - 1, paid + flying));
    this.card?.checkTaskStatus(task);
  }
  strike({ cost, userId }: Hit): void {
    if (userId !== undefined || !this.asks(cost)) return;
    this.struck++;
    if (this.told + this.struck === this.task.target) this.refresh();
  }
  private giveBack(): void {
    this.struck = Math.max(0, this.struck - 1);
    this.count();
  }

  private claim(taskId: number): void {
    this.claimed = taskId;
    NetManager.send(new AppMsg.GetRoomTaskAwardReq({ taskId }), Id.GetRoomTaskAwardReq);
    const buttons = this.desk.getModel(BtnShowModel);
    if (taskId === UNLOCKS_GUNS) buttons.setUpGunShow(true);
    if (taskId === UNLOCKS_WARHEADS) buttons.setOpenWarHeadShow(true);
  }
  private getTaskBack({ getItems }: AppMsg.GetRoomTaskAwardRes): void {
    // The next task may stand there already.
    if (this.task.taskId === this.claimed) this.card?.hideView();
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
