import { MCFactory } from '../../../core/motion/MCFactory';
import { moved, type Wait } from '../../../core/motion/script';
import { Clip } from '../../../engine/clip';
import { Group, Picture, type PointData } from '../../../engine/display';
import { ease, sized, tween } from '../../../engine/tween';

/** From the second level on a token shines. */
const GLOWS = ['', 'yin', 'jin'];
const SHEET = 'luckyZW_mc';
/** It hangs in the air before it finds its place: how wide and high it is, how far it rises, and when. */
const BOBS = [
  [1.2, 1.1, -20],
  [1.1, 1.2, 20],
  [1.2, 1.1, -20],
  [1, 1, 0],
] as const;

/** A dragon's token: fire makes it dearer. */
export class LuckyZWItemView extends Group {
  level = 1;
  private readonly glow = this.clip('guang');
  private readonly icon = this.addChild(Object.assign(new Picture('luckyZW_i1_png'), { middle: true }));

  constructor() {
    super();
    this.glow.visible = false;
  }
  private clip(name: string): Clip {
    const clip = Object.assign(new Clip(SHEET, name), { blendMode: 'add', scale: 1.4 });
    MCFactory.instance.setCenter(clip, true);
    return this.addChild(clip);
  }

  /** Out of the gong, and to its place. */
  appear(to: PointData, delay: number): void {
    const { y } = this;
    this.scale.set(0);
    const way = tween<LuckyZWItemView>(this).wait(delay).to(sized(1), 220);
    for (const [scaleX, scaleY, by] of BOBS) way.to({ scaleX, scaleY, y: y + by }, 200);
    way.to({ x: to.x, y: to.y }, 500, ease.backIn).to(sized(1.15), 60).to(sized(1), 140);
  }
  raise(): void {
    if (this.level > GLOWS.length - 1) return;
    this.icon.key = `luckyZW_i${++this.level}_png`;
    const blast = this.clip('upgrade');
    blast.scale.set(2);
    blast.play(1, 1, () => blast.destroy());
    tween<Picture>(this.icon).to(sized(1.3), 100, ease.quadOut).to(sized(1), 300, ease.backOut);
    this.glow.visible = true;
    this.glow.play(GLOWS[this.level - 1]);
  }
  /** It gives way to what it is worth. */
  open(): Wait {
    return moved(
      tween<LuckyZWItemView>(this)
        .to(sized(1.3), 120, ease.quadOut)
        .to(sized(0), 100)
        .call(() => this.destroy()),
    );
  }
}
