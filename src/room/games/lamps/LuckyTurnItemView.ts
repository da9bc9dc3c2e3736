import { after, moved, type Script, type Wait } from '../../../core/motion/script';
import { Clip } from '../../../engine/clip';
import { type Container, Group, Picture } from '../../../engine/display';
import { ease, removeTweens, sized, type Tween, tween } from '../../../engine/tween';
import { shed } from '../lights';
import { symbolOf } from './turns';

const SIZE = { width: 127, height: 90 };
const MIDDLE = { x: SIZE.width / 2, y: SIZE.height / 2 };
const BLINK = 200;

/** One lamp of the ring: what it is worth shows in it, or a dragon's eye that may open. */
export class LuckyTurnItemView extends Group {
  /** It lies over all lamps, in a layer of its own: so they are drawn at once. */
  readonly light = Object.assign(new Picture('luckyT_light_png'), {
    middle: true,
    alpha: 0,
    blendMode: 'add' as const,
  });
  private readonly eye?: Clip;
  private readonly icon?: Picture;

  constructor(readonly lamp: number) {
    super();
    Object.assign(this, SIZE, { middle: true });
    const symbol = symbolOf(lamp);
    if (symbol === 1) this.eye = this.addChild(new Clip('luckyT_ef'));
    else {
      this.addChild(new Picture('luckyT_lamp_png'));
      this.icon = Object.assign(new Picture(`luckyT_icon${symbol}_png`), { middle: true });
      this.icon.position.copyFrom(MIDDLE);
      this.addChild(this.icon);
    }
    this.eye?.play('idle');
  }

  /** Odd lamps and even ones take turns. */
  blink(): void {
    const [now, then] = this.lamp % 2 ? [0.5, 1] : [1, 0.5];
    this.fresh({ loop: true }).set({ alpha: now }).wait(BLINK).set({ alpha: then }).wait(BLINK);
  }
  /** The light runs over it. */
  flash(): void {
    this.fresh().set({ alpha: 1 }).to({ alpha: 0 }, 800);
  }
  /** It burns on. */
  glow(): void {
    this.fresh().set({ alpha: 1 });
    shed('game_burst', this, MIDDLE);
  }
  pulse(): Wait {
    const pulses = this.fresh().set({ alpha: 1 });
    for (const size of [1.2, 1, 1.2, 1, 1.2, 1]) pulses.to(sized(size), 100);
    return moved(pulses.set({ alpha: 0 }));
  }
  /** The light stays here. */
  *land(): Script {
    this.glow();
    const chase = shed('game_ring', this, { ...MIDDLE, times: -1 });
    yield moved(this.rock(500));
    chase.destroy();
    this.flash();
  }
  /** What it shows leaps up and rocks. */
  rock(delay = 0): Tween<Container> {
    return tween<Container>(this.icon ?? this)
      .wait(delay)
      .to(sized(1.3), 100, ease.sineIn)
      .to({ angle: 10 }, 70, ease.sineIn)
      .to({ angle: -10 }, 70, ease.sineIn)
      .to({ angle: 10 }, 70, ease.sineIn)
      .to({ angle: -10 }, 70, ease.sineIn)
      .to({ ...sized(1), angle: 0 }, 400, ease.backOut);
  }
  /** The dragon's eye opens, or it goes out. */
  *look(opens: boolean): Script {
    const { eye } = this;
    if (opens) eye?.play('start', 1, () => eye.play('start_idle'));
    else eye?.play('end', 1);
    yield after(1000);
  }

  private fresh(options?: { loop: boolean }): Tween<Container> {
    removeTweens(this.light);
    this.light.scale.set(1);
    return tween<Container>(this.light, options);
  }
}
