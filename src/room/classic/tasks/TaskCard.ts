import { CONFIG } from '../../../core/CONFIG';
import { ALL, gold, words } from '../../../core/kit';
import { IconUtil } from '../../../core/res/IconUtil';
import { DARKENS, UIWrap } from '../../../core/ui/UIWrap';
import { Clip } from '../../../engine/clip';
import { group, picture, skinned } from '../../../engine/skin';
import { removeTweens } from '../../../engine/tween';

const BAR = 140;
/** Where the words begin, with a picture before them or without. */
const LEFT = 28;
const BESIDE = 92;

const Card = group({ width: 396, height: 100 }, picture('cui_row_png', { borders: 16, ...ALL })).with({
  wanted: picture('', { x: 14, y: 18, width: 64, height: 64, visible: false }),
  descLab: words('', { x: BESIDE, y: 20, size: 22, bold: true }),
  bar: group({ x: BESIDE, y: 58, width: BAR, height: 22 }, picture('cui_well_png', { borders: 10, ...ALL })).with({
    progress: picture('loading_bar_png', { width: BAR, height: 22 }),
    proMask: picture('loading_bar_png', { width: BAR, height: 22 }),
    proLab: words('', { centerX: 0, centerY: 0, size: 17, bold: true, outline: 0x0a2c66 }),
  }),
  awardBmp: picture('', { x: 252, y: 20, width: 60, height: 60 }),
  gainLab: gold('', { x: 316, y: 38, size: 22 }),
  doneBmp: picture('room_taskf1_png', { centerX: 0, bottom: -30, visible: false }),
});

interface Shown {
  text: string;
  /** A picture of what is wanted. */
  icon?: string;
  /** How far it is, in words. */
  progress: string;
  share: number;
  award: { itemId: number; count: number };
}

/** A task of a room: what to do, how far it is, and what it brings. A tap on a finished one takes that. */
export class TaskCard extends skinned(Card) {
  protected isComplete = false;
  private readonly glow = new Clip('taskgetmc', 'taskgetmc');
  private readonly button = new UIWrap(this, ...DARKENS);

  constructor(claim: () => void) {
    super();
    this.progress.mask = this.proMask;
    this.glow.blendMode = 'add';
    this.glow.eventMode = 'none';
    this.glow.position.set(-27, -36);
    this.button.onClick = () => {
      if (this.isComplete) claim();
    };
  }

  protected show({ text, icon, progress, share, award }: Shown): void {
    this.wanted.visible = icon !== undefined;
    if (icon !== undefined) this.wanted.key = icon;
    this.descLab.text = text;
    this.descLab.x = this.bar.x = icon === undefined ? LEFT : BESIDE;
    this.proLab.text = progress;
    this.proMask.x = BAR * Math.min(1, share) - BAR;
    // A mask that lies wholly beside its picture hides nothing.
    this.progress.visible = share > 0;
    this.awardBmp.key = IconUtil.getPropRes(award.itemId);
    this.gainLab.text = `x${CONFIG.reconvertCount(award.itemId, award.count)}`;
  }
  /** Answers whether it has just become complete. */
  protected light(on: boolean): boolean {
    const isNew = on && !this.isComplete;
    this.isComplete = this.doneBmp.visible = on;
    if (isNew) {
      this.addChild(this.glow);
      this.glow.play('play', -1);
    } else if (!on) {
      this.glow.stop();
      this.glow.removeFromParent();
    }
    return isNew;
  }
  override destroy(): void {
    removeTweens(this);
    this.button.destroy();
    this.glow.destroy();
    super.destroy({ children: true });
  }
}
