/*
 * Shows a task on a card that slides in from the left, and decides where a tap on a finished one
 * leads. The task's curTable chooses: a source listed in PANELS has its panel opened, any other is
 * claimed by a notice with the task's id. The same table gives the key its picture whenever
 * checkTaskStatus runs. come and hideView share one x, so each begins by removing running tweens.
 */
import { CONFIG } from '../../../core/CONFIG';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { NetManager } from '../../../core/net/NetManager';
import { _Notification_ } from '../../../core/notify';
import { HandEnum, HandUtils } from '../../../core/ui/HandUtils';
import { removeTweens, tween } from '../../../engine/tween';
import { AppMsg, MsgActionDefine as Id } from '../../../proto';
import { type RoomTaskData, TaskSource } from './RoomTaskData';
import { LEFT_CARD, TaskCard } from './TaskCard';

const AWAY = -340;
const PANELS: Readonly<Record<number, readonly [sign: string, open: () => void]>> = {
  [TaskSource.KING]: ['room_taskf3_png', () => CONFIG.openKingTask()],
  [TaskSource.GIFT]: ['room_taskf2_png', () => CONFIG.openWelfaceTask()],
  [TaskSource.ACHIEVEMENT]: ['room_taskf1_png', () => CONFIG.openAchieve()],
};

/** A task at the left of a pond. Most belong to a panel, which pays for them. */
export class RoomTaskView extends TaskCard {
  protected override readonly catches = '捕获';

  constructor() {
    super({ clip: 'taskgetmc1', x: -40, y: -34 }, LEFT_CARD);
    this.x = AWAY;
  }
  override come(): void {
    removeTweens(this);
    this.x = AWAY;
    tween<RoomTaskView>(this).to({ x: 0 }, 300);
  }
  override hideView(): void {
    this.light(false);
    removeTweens(this);
    // The notice to clear the data goes out once the card is out of sight, 800 ms on. A come
    // before that removes this tween, and with it the notice.
    tween<RoomTaskView>(this)
      .wait(300)
      .to({ x: AWAY }, 500)
      .call(() => _Notification_.send(NotifyEnum.CLEAR_TASKDATA));
  }
  override checkTaskStatus(task: RoomTaskData): void {
    super.checkTaskStatus(task);
    // One prize may take the place of another.
    this.doneBmp.key = PANELS[task.curTable]?.[0] ?? 'room_taskf1_png';
  }
  protected override completed(): void {
    _Notification_.send(NotifyEnum.GAME_TASK_COMPLETE);
  }
  protected override claim({ taskId, curTable }: RoomTaskData): void {
    HandUtils.clearHand(HandEnum.LEFT_TASK);
    const panel = PANELS[curTable];
    if (!panel) {
      _Notification_.send(NotifyEnum.CLICK_TASK_GET_AWARD, taskId);
      return;
    }
    // Turns isComplete off at once, so that another tap while the card slides out claims nothing.
    // The message carries only the source, 41 for KING, and the panel opens last.
    this.hideView();
    NetManager.send(new AppMsg.LeftTaskMsg({ taskOpen: curTable }), Id.LeftTaskMsg);
    panel[1]();
  }
}
