import { type Container, Group, stage } from '../../engine/display';
import { picture } from '../../engine/skin';
import { Label } from '../../engine/text';
import { offFrame, onFrame } from '../../engine/ticker';
import { CachePool } from '../res/CachePool';
import { Director } from '../screens/Director';

export const TIPS_POOL = 'pop_Tips';
const RISE = 100;
/** Pixels and shares in a millisecond: on a slow machine a tip stays no longer. */
const CLIMB = 0.48;
const FADE = 0.0012;
const MARGIN = 200;
/** Letters stay so far within the stage, also over a fish at its edge. */
const INSIDE = 30;
/** Over a panel that has gone it fades faster. */
const LATE = 3;

/** One line of text that rises in the middle of the screen and fades out. */
export class TextTips extends Group {
  content = '';
  isClose = true;
  private readonly plate = picture('cui_tipbg_png', { borders: { left: 30, top: 0, right: 30, bottom: 0 } })({});
  private readonly line = new Label({ size: 30, color: 0xb6fff7, align: 'center', wrap: false });
  private end = 0;
  /** What was on top when it came up. */
  private panel?: Container;

  constructor() {
    super();
    this.eventMode = 'none';
    this.addChild(this.plate, this.line);
  }

  show(autoClose = true, parent?: Container | null): void {
    this.isClose = autoClose;
    this.update();
    (parent ?? Director.getTopLayer()).addChild(this);
    this.alpha = 1;
    this.end = this.y - RISE;
    this.panel = Director.curView?.getView();
    onFrame(this.rise, this);
  }
  close(): void {
    offFrame(this.rise, this);
    if (!this.parent) return;
    this.removeFromParent();
    this.panel = undefined;
    CachePool.addObj(TIPS_POOL, this);
  }

  private update(): void {
    this.line.text = this.content;
    this.line.pivot.set(Math.floor(this.line.width / 2), Math.floor(this.line.height / 2));
    this.plate.width = this.line.width + MARGIN;
    this.plate.pivot.set(this.plate.width / 2, this.plate.height / 2);
    const half = this.line.width / 2 + INSIDE;
    this.x = Math.max(half, Math.min(this.x, stage.width - half));
    this.y = Math.max(RISE + INSIDE, this.y);
  }
  private rise(ms: number): void {
    if (this.y > this.end) this.y = Math.max(this.end, this.y - CLIMB * ms);
    else if (this.alpha > 0)
      this.alpha = Math.max(0, this.alpha - FADE * ms * (this.panel && !this.panel.parent ? LATE : 1));
    else if (this.isClose) this.close();
    else offFrame(this.rise, this);
  }
}
