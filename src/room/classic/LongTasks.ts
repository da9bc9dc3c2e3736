import { T_Roomtask_Table } from '../../config/rooms';
import { NetManager } from '../../core/net/NetManager';
import * as ProtobufUtil from '../../core/net/ProtobufUtil';
import { um } from '../../core/session/player';
import { openCommonGainByPos } from '../../core/ui/gains';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { Duty } from '../base/control/Duty';
import { winningsOf } from '../base/control/winnings';
import { LongTaskView } from './tasks/LongTaskView';

/** Some ponds have a chain of tasks that goes on over days. */
export class LongTasks extends Duty {
  private card?: LongTaskView;

  override start(): void {
    this.hear(Id.GetRoomTaskRes, (state) => this.getRoomTask(state));
    this.hear(Id.GetRoomTaskRewardRes, ({ getItems }) => this.getRoomTaskReward(getItems));
    this.ask();
  }
  override end(): void {
    this.card?.destroy();
    this.card = undefined;
  }

  private ask(): void {
    NetManager.send(new AppMsg.GetRoomTaskReq({ roomVoId: this.room.getRoomId() }), Id.GetRoomTaskReq);
  }
  private getRoomTask(state: AppMsg.GetRoomTaskRes): void {
    if (!state.taskId) this.end();
    const task = T_Roomtask_Table.getVoByKey(state.taskId);
    if (!task) return;
    this.card ??= this.hud.roomTaskGroup.addChild(new LongTaskView());
    this.card.updateView(task, state);
  }
  private getRoomTaskReward(items: AppMsg.GetItem[]): void {
    winningsOf(um().getUserId(), items).pay.book();
    openCommonGainByPos(null, items, () => {
      ProtobufUtil.sendAutoCProp(null);
      this.ask();
    });
  }
}
