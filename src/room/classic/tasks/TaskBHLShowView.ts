/*
 * Draws a key with a strip that tells how far a task is, and lets the player claim its prize from
 * there. updateView stores taskId and isDone, then redraws words, bar, key and glows and opens the
 * strip by that same flag. Taps read the two fields later: the key toggles the strip, while the
 * strip sends the claim when the task is done and otherwise calls CONFIG.openBHLong. The glows are
 * made once and hang on the display only while there is a prize.
 */
import type { T_Roomtask } from '../../../config/rooms';
import { CONFIG } from '../../../core/CONFIG';
import { ALL, words } from '../../../core/kit';
import { NetManager } from '../../../core/net/NetManager';
import { ResUtils } from '../../../core/res/ResUtils';
import { fitText } from '../../../core/ui/fitText';
import { DARKENS, UIWrap } from '../../../core/ui/UIWrap';
import { Clip, hasClip } from '../../../engine/clip';
import { group, picture, skinned } from '../../../engine/skin';
import { AppMsg, MsgActionDefine as Id } from '../../../proto';
import { Leaf } from '../../hud/Leaf';

/** The strip is wide enough for what the longest task says, in letters for phones. */
const STRIP = { width: 284, height: 82 };
const TEXT = { size: 25, width: 226 };
const BAR = { width: 190, height: 24 };
const TaskBHShow = group({ width: 102, height: 96 }).with({
  taskGroup: group({ x: 51, y: 4, width: 290, height: 84 }).with({
    taskBgBmp: picture('roomui_leftbg_png', STRIP),
    taskTips: words('', { x: 160, y: 24, middle: true, size: TEXT.size, bold: true, outline: 0x0a2c66 }),
    bar: group({ x: 65, y: 43, ...BAR }, picture('cui_well_png', { borders: 10, ...ALL })).with({
      progress: picture('loading_bar_png', BAR),
      proMask: picture('loading_bar_png', BAR),
      poolLab: words('', { centerX: 0, centerY: 0, size: 23, bold: true, outline: 0x0a2c66 }),
    }),
  }),
  taskBtn: group({ x: 51, y: 48, width: 102, height: 96, middle: true }).with({ taskBtnBmp: picture() }),
});

/** A pond's long chain of tasks: it unfolds at each step, and stays open when there is something to take. */
export class TaskBHLShowView extends skinned(TaskBHShow) {
  private readonly leaf = new Leaf(this.taskGroup);
  /** Round the key and round the strip, while there is something to take. */
  private readonly glows = [
    { sheet: 'ef_bhLongy', clip: new Clip('ef_bhLongy'), on: this.taskBtn, x: 51, y: 39, middle: [57, 57], wide: 1 },
    {
      sheet: 'ef_bhLongk',
      clip: new Clip('ef_bhLongk'),
      on: this.taskGroup,
      x: 144,
      y: 42,
      middle: [132, 59],
      wide: 1.2,
    },
  ] as const;
  /**
   * The order counts: the constructor unpacks the key's press first and the strip's second.
   */
  private readonly presses = [new UIWrap(this.taskBtn), new UIWrap(this.taskGroup, ...DARKENS)];
  private taskId = 0;
  private isDone = false;

  constructor(private readonly key: string) {
    super();
    this.progress.mask = this.proMask;
    for (const { clip, x, y, middle, wide } of this.glows) {
      clip.blendMode = 'add';
      clip.eventMode = 'none';
      clip.pivot.set(...middle);
      clip.position.set(x, y);
      clip.scale.set(wide, 1);
    }
    const [key_, leaf] = this.presses;
    key_.onClick = () => this.leaf.toggle(this.isDone);
    leaf.onClick = () => this.onHandTask();
    this.defaultIcon();
  }

  updateView(task: T_Roomtask, { taskValue }: AppMsg.GetRoomTaskRes): void {
    // Capped at the target: 130 of 120 reads 120/120, and the mask stops exactly over the bar.
    const count = Math.min(Number(taskValue), task.target);
    this.taskId = task.id;
    this.isDone = count >= task.target;
    fitText(this.taskTips, CONFIG.reconvertDescPz(task.descPz) || task.desc, TEXT.size, TEXT.width);
    this.poolLab.text = `${count}/${task.target}`;
    // The mask is as wide as the bar and moves left by the share that is missing: 30 of 120 gives
    // 190 * (0.25 - 1) = -142.5, which leaves 47.5 pixels in view.
    this.proMask.x = BAR.width * (count / task.target - 1);
    // A mask that lies wholly beside its picture hides nothing.
    this.progress.visible = count > 0;
    this.changeIcon(this.isDone);
    this.leaf.open(this.isDone);
  }
  defaultIcon(): void {
    this.changeIcon(false);
  }
  private changeIcon(isReady: boolean): void {
    this.taskBgBmp.key = isReady ? 'roomui_leftbg1_png' : 'roomui_leftbg_png';
    // A key "foo" shows foo_png while the task runs and foo1_png when it is ready.
    this.taskBtnBmp.key = `${this.key}${isReady ? 1 : ''}_png`;
    for (const { sheet, clip, on } of this.glows) {
      if (!isReady) {
        clip.stop();
        clip.removeFromParent();
      } else if (!clip.parent) {
        // Reached only by a glow without a parent, so further updates of a finished task don't
        // start the animation anew.
        on.addChild(clip);
        clip.play('run', -1);
        // The art is loaded at the first need. That may take longer than the view lives, so a
        // destroyed clip is left unfilled.
        if (!hasClip(sheet)) ResUtils.loadRes(sheet, () => clip.destroyed || clip.fill(sheet));
      }
    }
  }
  private onHandTask(): void {
    if (this.isDone) NetManager.send(new AppMsg.GetRoomTaskRewardReq({ taskId: this.taskId }), Id.GetRoomTaskRewardReq);
    else CONFIG.openBHLong();
  }

  override destroy(): void {
    if (this.destroyed) return;
    this.leaf.destroy();
    for (const press of this.presses) press.destroy();
    // An idle glow has no parent, so destroying the children below wouldn't reach it.
    for (const { clip } of this.glows) clip.destroy();
    super.destroy({ children: true });
  }
}
