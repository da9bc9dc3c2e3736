/*
 * Shows the current task on a card that drops in from above, and passes its start, its completion
 * and a claim on as notices. TaskCard drives it: checkTaskStatus calls light, then completed on
 * the step from unfinished to finished, and a tap on a finished card calls claim. come and
 * hideView move the same y, so each first removes the tween that the other may have left.
 * completed shows a hint while the first-tips flag is unset, and claim sets that flag.
 */
import { CacheModel } from '../../../core/model/CacheModel';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { _Notification_ } from '../../../core/notify';
import { Director } from '../../../core/screens/Director';
import { HandEnum, HandUtils } from '../../../core/ui/HandUtils';
import { removeTweens, tween } from '../../../engine/tween';
import { FirstTips } from '../../hud/FirstTips';
import type { RoomTaskData } from './RoomTaskData';
import { TaskCard, TOP_PRIZE } from './TaskCard';

const AWAY = -171;
const HERE = -10;

/** The first pond's task, above. */
export class GameTaskView extends TaskCard {
  protected override readonly catches = '击杀';
  private readonly tips = new FirstTips('gt_font26_png', { x: 36, y: 106, width: 324, height: 58 }, true);

  constructor() {
    super({ clip: 'taskgetmc', x: -27, y: -36 });
    this.pivot.x = this.width / 2;
    this.y = AWAY;
  }
  override come(after = 0): void {
    removeTweens(this);
    this.y = AWAY;
    tween<GameTaskView>(this)
      .wait(after)
      .to({ y: HERE }, 300)
      .call(() => {
        // Sent when the slide has ended: with after = 500 that is 800 ms in. A hideView before
        // then removes it with the tween.
        if (!this.task?.isComplete()) _Notification_.send(NotifyEnum.GAME_TASK_START);
      });
  }
  override hideView(): void {
    // Resets isComplete, so that the next finished task counts as newly completed.
    this.light(false);
    removeTweens(this);
    tween<GameTaskView>(this).wait(300).to({ y: AWAY }, 500);
  }
  protected override light(on: boolean): void {
    super.light(on);
    if (!on) this.tips.hide();
    // Won, the prize shrinks from 60 to 50 and moves from x 252 to 24, which leaves the middle to
    // the key at x 196.
    const { award, gain } = on ? TOP_PRIZE.won : TOP_PRIZE.waits;
    Object.assign(this.awardBmp, award);
    Object.assign(this.gainLab, gain);
  }
  protected override completed(): void {
    // A better gun comes in several ways, and only one of them is a tap on what the finger shows.
    HandUtils.clearHand(HandEnum.UPGRADE_GUN);
    _Notification_.send(NotifyEnum.GAME_TASK_COMPLETE);
    if (!Director.getModelByKey(CacheModel).getFirstTopTips()) this.tips.show(this);
  }
  protected override claim({ taskId }: RoomTaskData): void {
    HandUtils.clearHand(HandEnum.TOP_TASK);
    this.tips.hide();
    Director.getModelByKey(CacheModel).setFirstTopTips(true);
    _Notification_.send(NotifyEnum.CLICK_TASK_GET_AWARD, taskId);
  }
}
