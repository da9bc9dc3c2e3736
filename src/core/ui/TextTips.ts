import { type Container, Group } from '../../engine/display';
import { picture } from '../../engine/skin';
import { Label } from '../../engine/text';
import { offFrame, onFrame } from '../../engine/ticker';
import { CachePool } from '../res/CachePool';
import { Director } from '../screens/Director';

export const TIPS_POOL = 'pop_Tips';
const RISE = 100;
const RISE_A_FRAME = 8;
const FADE_A_FRAME = 0.02;
const MARGIN = 200;

/** One line of text that rises in the middle of the screen and fades out. */
export class TextTips extends Group {
  content = '';
  isClose = true;
  private readonly plate = picture('cui_tipbg_png', { borders: { left: 64, top: 0, right: 64, bottom: 0 } })({});
  private readonly line = new Label({ size: 30, color: 0xb6fff7, align: 'center', wrap: false });
  private end = 0;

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
    onFrame(this.rise, this);
  }
  close(): void {
    offFrame(this.rise, this);
    if (!this.parent) return;
    this.removeFromParent();
    CachePool.addObj(TIPS_POOL, this);
  }

  private update(): void {
    this.line.text = this.content;
    this.line.pivot.set(Math.floor(this.line.width / 2), Math.floor(this.line.height / 2));
    this.plate.width = this.line.width + MARGIN;
    this.plate.pivot.set(this.plate.width / 2, this.plate.height / 2);
  }
  private rise(): void {
    if (this.y > this.end) this.y -= RISE_A_FRAME;
    else if (this.alpha > 0) this.alpha = Math.max(0, this.alpha - FADE_A_FRAME);
    else if (this.isClose) this.close();
    else offFrame(this.rise, this);
  }
}
