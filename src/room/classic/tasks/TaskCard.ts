import { CONFIG } from '../../../core/CONFIG';
import { ALL, gold, words } from '../../../core/kit';
import { IconUtil } from '../../../core/res/IconUtil';
import { fitText } from '../../../core/ui/fitText';
import { DARKENS, UIWrap } from '../../../core/ui/UIWrap';
import { Clip } from '../../../engine/clip';
import type { Place } from '../../../engine/display';
import { group, picture, skinned } from '../../../engine/skin';
import { removeTweens } from '../../../engine/tween';
import type { RoomTaskData } from './RoomTaskData';
import { progressOf, wantedOf } from './wanted';

interface CardLook {
  /** How large its letters are. */
  size: number;
  width: number;
  height: number;
  bar: number;
  award: Place;
  gain: Place;
  /** The key that claims: the guide's finger points at it. */
  done: Place;
}

/** Where the words begin, with a picture before them or without. */
const LEFT = 28;
const BESIDE = 92;
/** What it brings has so much room between the key and the edge. */
const GAIN = 90;

const cardSkin = ({ width, height, size, bar, award, gain, done }: CardLook) =>
  group({ width, height }, picture('cui_row_png', { borders: 16, ...ALL })).with({
    wanted: picture('', { x: 14, y: 18, width: 64, height: 64, visible: false }),
    descLab: words('', { x: BESIDE, y: 42 - size, size, bold: true }),
    bar: group({ x: BESIDE, y: 56, width: bar, height: 26 }, picture('cui_well_png', { borders: 10, ...ALL })).with({
      progress: picture('loading_bar_png', { width: bar, height: 26 }),
      proMask: picture('loading_bar_png', { width: bar, height: 26 }),
      proLab: words('', { centerX: 0, centerY: 0, size, bold: true, outline: 0x0a2c66 }),
    }),
    awardBmp: picture('', award),
    gainLab: gold('', { size, ...gain }),
    doneBmp: picture('room_taskf1_png', { visible: false, ...done }),
  });
/** The prize above the pond; when it is won it makes room for the key. */
export const TOP_PRIZE = {
  waits: { award: { x: 252, y: 20, width: 60, height: 60 }, gain: { x: 316, y: 38 } },
  won: { award: { x: 24, y: 42, width: 50, height: 50 }, gain: { x: 80, y: 54 } },
};
/** Above the pond. */
const TOP_CARD = cardSkin({
  width: 396,
  height: 100,
  size: 22,
  bar: 158,
  ...TOP_PRIZE.waits,
  done: { x: 196, bottom: 18 },
});
/** At its left edge. */
export const LEFT_CARD = cardSkin({
  width: 356,
  height: 100,
  size: 27,
  bar: 170,
  award: { x: 276, y: 4, width: 52, height: 52 },
  gain: { x: 302, y: 70, middle: true },
  done: { x: 104, bottom: 2 },
});

export interface CardGlow {
  clip: string;
  x: number;
  y: number;
}

/** A task of a room: what to do, how far it is, and what it brings. A tap on a finished one takes that. */
export abstract class TaskCard extends skinned(TOP_CARD) {
  protected task?: RoomTaskData;
  protected isComplete = false;
  /** How it tells to catch a kind of fish. */
  protected abstract readonly catches: string;
  private readonly glow: Clip;
  private readonly size = this.proLab.size;
  private readonly button = new UIWrap(this, ...DARKENS);

  constructor({ clip, x, y }: CardGlow, skin = TOP_CARD) {
    super(skin);
    this.progress.mask = this.proMask;
    this.glow = new Clip('taskgetmc', clip);
    this.glow.blendMode = 'add';
    this.glow.eventMode = 'none';
    this.glow.position.set(x, y);
    this.button.onClick = () => {
      if (this.isComplete && this.task) this.claim(this.task);
    };
  }
  protected abstract claim(task: RoomTaskData): void;
  /** It was just finished. */
  protected abstract completed(task: RoomTaskData): void;
  /** A new task slides in. */
  abstract come(after?: number): void;
  abstract hideView(): void;

  checkTaskStatus(task: RoomTaskData): void {
    this.task = task;
    const { text, icon } = wantedOf(task, this.catches);
    this.wanted.visible = icon !== undefined && !task.isComplete();
    if (icon !== undefined) this.wanted.key = icon;
    this.descLab.text = text;
    this.descLab.x = this.bar.x = icon === undefined ? LEFT : BESIDE;
    fitText(this.proLab, progressOf(task), this.size, this.bar.width - 6);
    const share = Math.min(1, task.curProgress / Math.max(1, task.target));
    this.proMask.x = this.bar.width * (share - 1);
    // A mask that lies wholly beside its picture hides nothing.
    this.progress.visible = share > 0;
    const { itemId, count } = task.award;
    this.awardBmp.key = IconUtil.getPropRes(itemId);
    fitText(this.gainLab, `x${CONFIG.reconvertCount(itemId, count)}`, this.size, GAIN);
    const wasComplete = this.isComplete;
    this.light(task.isComplete());
    if (this.isComplete && !wasComplete) this.completed(task);
  }
  protected light(on: boolean): void {
    if (on === this.isComplete) return;
    this.isComplete = this.doneBmp.visible = on;
    this.bar.visible = !on;
    if (on) {
      this.addChild(this.glow);
      this.glow.play('play', -1);
    } else {
      this.glow.stop();
      this.glow.removeFromParent();
    }
  }
  override destroy(): void {
    removeTweens(this);
    this.button.destroy();
    this.glow.destroy();
    super.destroy({ children: true });
  }
}
