/*
 * Keeps the card of one long-running task in the room's task group and collects its reward. The
 * handlers are set before the first request goes out, so its answer finds them ready. Each state
 * that comes back builds, updates or removes the card, sorts out which cards in the group are
 * visible and is passed on as a notification. A reward ends in a new request, so what follows it
 * arrives by the same path.
 */
import { RequesetRoomState } from '../../config/enums/status';
import { T_Roomtask_Table } from '../../config/rooms';
import { NotifyEnum } from '../../core/NotifyEnum';
import { NetManager } from '../../core/net/NetManager';
import * as ProtobufUtil from '../../core/net/ProtobufUtil';
import { _Notification_ } from '../../core/notify';
import { um } from '../../core/session/player';
import { openCommonGainByPos } from '../../core/ui/gains';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { Duty } from '../base/control/Duty';
import { winningsOf } from '../base/control/winnings';
import { TaskBHLShowView } from './tasks/TaskBHLShowView';

/** Some ponds have a chain of tasks that goes on over days. */
export class LongTasks extends Duty {
  private widget?: TaskBHLShowView;

  override start(): void {
    this.hear(Id.GetRoomTaskRes, (state) => this.getRoomTask(state));
    // The card that it is about hangs there by now.
    this.hear(Id.LeftTaskMsg, () => this.makeRoom());
    this.hear(Id.GetRoomTaskRewardRes, ({ getItems }) => this.getRoomTaskReward(getItems));
    this.ask();
  }
  override end(): void {
    // A state without a task comes here too, so the field has to be cleared: only then does ??=
    // build a new card for a later task.
    this.widget?.destroy();
    this.widget = undefined;
  }

  private ask(): void {
    NetManager.send(new AppMsg.GetRoomTaskReq({ roomVoId: this.room.getRoomId() }), Id.GetRoomTaskReq);
  }
  private getRoomTask(state: AppMsg.GetRoomTaskRes): void {
    if (!state.taskId) this.end();
    const task = T_Roomtask_Table.getVoByKey(state.taskId);
    if (task) {
      const art = task.room === RequesetRoomState.ROOM3 ? 'blongBtn' : 'hlongBtn';
      // The art counts only when the card is built; a later state reuses the card and just updates
      // it.
      this.widget ??= this.hud.roomTaskGroup.addChild(new TaskBHLShowView(art));
      this.widget.updateView(task, state);
    }
    this.makeRoom();
    // An open panel shows it as well.
    _Notification_.send(NotifyEnum.TASK_ROOM_STATE, state);
  }
  /** The card of other tasks has the same place. */
  private makeRoom(): void {
    const { widget } = this;
    // Without a long task every card is visible; with one, only its own is.
    for (const one of this.hud.roomTaskGroup.children) one.visible = !widget || one === widget;
  }
  private getRoomTaskReward(items: AppMsg.GetItem[]): void {
    // The prize is booked at once, while the icon and the next request wait for the callback.
    winningsOf(um().getUserId(), items).pay.book();
    openCommonGainByPos(null, items, () => {
      this.widget?.defaultIcon();
      ProtobufUtil.sendAutoCProp(null);
      this.ask();
    });
  }
}
