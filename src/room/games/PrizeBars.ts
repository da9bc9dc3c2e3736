import { gold } from '../../core/kit';
import { ringRun } from '../../core/motion/ringRun';
import { all, moved, type Script } from '../../core/motion/script';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { type Container, Group, Picture } from '../../engine/display';
import { ease, sized, tween } from '../../engine/tween';

/** How the light finds its pace. */
const PACE = [0, 600, 540, 480, 420];
const FAST = 60;
const [DIM, LIT] = [0x8c90a8, 0xffffff];

/** Super prizes, the dearest on top: a light runs down them, twice past all, and on to the one that is won. */
export class PrizeBars extends Group {
  readonly bars: readonly Group[];

  constructor(
    art: string,
    rates: readonly number[],
    { width, height, pitch }: { width: number; height: number; pitch: number },
  ) {
    super();
    this.bars = rates.map((rate, i) => {
      const bar = this.addChild(Object.assign(new Group(), { width, height, middle: true, y: i * pitch }));
      bar.addChild(new Picture(art), gold(`${rate}倍`, { size: 40, centerX: 0, centerY: 0 })({}));
      return bar;
    });
  }
  /** They fade in from below. */
  *appear(): Script {
    const last = this.bars.length - 1;
    for (const bar of this.bars) bar.alpha = 0;
    yield all(
      ...this.bars.map((bar, i) =>
        moved(
          tween<Container>(bar)
            .wait(80 * (last - i + 1))
            .to({ alpha: 1 }, 150, ease.circOut),
        ),
      ),
    );
    this.light();
  }
  light(lit = -1): void {
    for (const [i, bar] of this.bars.entries()) bar.tint = i === lit ? LIT : DIM;
  }
  /** Each step has its sound, or two. */
  *pick(prize: number, sound: string, also?: string): Script {
    const { length } = this.bars;
    const pace = (step: number): number => PACE[step - 1] ?? FAST;
    const light = (at: number): void => {
      this.light(at);
      if (also) SoundMgr.playSound(also);
    };
    yield* ringRun(length, length - 1, 2 * length + 1 + prize, pace, light, sound);
  }
  /** The prize that is won swells, and settles again. */
  *swell(prize: number): Script {
    const swells = tween<Container>(this.bars[prize]).to(sized(1.3), 180, ease.quadOut).wait(500);
    yield moved(swells.to(sized(0.8), 140, ease.quadOut).to(sized(1), 90, ease.quadOut));
  }
}
