/*
 * Draws one card of a task panel: title, text, prize, progress bar and claim button. The owner
 * passes the glow's name and the claim action once, then calls show with fresh data as often as it
 * changes. The button stays unusable and the glow absent until show is told that a prize is due.
 */
import { ALL, bar, button, carved, words } from '../../../core/kit';
import { AwardRow } from '../../../core/ui/AwardRow';
import { UIWrap } from '../../../core/ui/UIWrap';
import { setUsable } from '../../../core/ui/usable';
import { Clip } from '../../../engine/clip';
import { group, own, picture, skinned } from '../../../engine/skin';

const CELL = 100;
const BAR = { width: 230, height: 28 };

const TaskBHLItem = group({ width: 300, height: 330 }, bar(ALL)).with({
  titleLab: carved('', 26, { centerX: 0, y: 14 }),
  tipsLab: words('', { centerX: 0, y: 58, size: 21 }),
  glowGroup: group({ x: 150, y: 146 }),
  award: own(() => new AwardRow(CELL), { x: 105, y: 100 }),
  bar: group({ x: 35, y: 214, ...BAR }, picture('cui_well_png', { borders: 10, ...ALL })).with({
    progress: picture('loading_bar_png', BAR),
    proMask: picture('loading_bar_png', BAR),
    progressLab: words('', { centerX: 0, centerY: 0, size: 22, bold: true, outline: 0x0a2c66 }),
  }),
  getBtn: button('领取', { centerX: 0, y: 286, width: 170, height: 62, size: 26 }),
});

interface Shown {
  title: string;
  text: string;
  award: readonly [itemId: number, count: number];
  done: number;
  target: number;
  /** Written on the bar, where the text doesn't tell it. */
  count?: string;
  isDue: boolean;
}

/** A part of a long chain of tasks, and what it brings. */
export class TaskBHLItemView extends skinned(TaskBHLItem) {
  private readonly press = new UIWrap(this.getBtn);
  private readonly glow: Clip;

  constructor(glow: string, claim: () => void) {
    super();
    // The bar picture keeps its place; moving its mask uncovers more or less of it.
    this.progress.mask = this.proMask;
    this.press.onClick = claim;
    this.glow = new Clip(glow);
    this.glow.blendMode = 'add';
    this.glow.pivot.set(133, 121.5);
    this.glowGroup.eventMode = 'none';
    setUsable(this.getBtn, false);
  }
  show({ title, text, award: [itemId, amount], done, target, count = '', isDue }: Shown): void {
    this.titleLab.text = title;
    this.tipsLab.text = text;
    this.award.show([{ itemId, count: amount }]);
    this.progressLab.text = count;
    // The mask slides in from the left: 3 of 12 puts it at 230 * (0.25 - 1) = -172.5, which leaves
    // a quarter of the bar in view. A target of 0 counts as 1 to avoid dividing by zero.
    this.proMask.x = BAR.width * (done / Math.max(1, target) - 1);
    // A mask that lies wholly beside its picture hides nothing.
    this.progress.visible = done > 0;
    setUsable(this.getBtn, isDue);
    if (isDue) {
      // The glow is on the display list only while a prize is due, and show may run again in
      // either state.
      this.glowGroup.addChild(this.glow);
      this.glow.play('run', -1);
    } else {
      this.glow.stop();
      this.glow.removeFromParent();
    }
  }
  override destroy(): void {
    // The owning panel destroys its cards itself and then its own contents, so a second call has
    // to end here.
    if (this.destroyed) return;
    this.press.destroy();
    // When no prize is due the glow has no parent, so destroying the children wouldn't reach it.
    this.glow.destroy();
    super.destroy({ children: true });
  }
}
