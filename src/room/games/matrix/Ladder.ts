import { CARD_COUNTS, CARD_RATES, ladderOf } from '../../../config/cardMatrix';
import { amount, carved } from '../../../core/kit';
import { ringRun, stepsTo } from '../../../core/motion/ringRun';
import type { Script } from '../../../core/motion/script';
import { fitNumber } from '../../../core/ui/fitText';
import { MathUtil } from '../../../core/util/MathUtil';
import { MathUtils } from '../../../core/util/MathUtils';
import { type Container, Group, Picture } from '../../../engine/display';
import { clearTimer, setRepeater } from '../../../engine/ticker';
import { ease, sized, tween } from '../../../engine/tween';
import { signOf } from './MatrixCard';

export interface Round {
  type: number;
  count: number;
  bet: number;
}
const FULL = 16;
export const countText = (count: number): string => (count === FULL ? '满贯' : `x${count}`);

const PLAIN = 'luckySWK_step_png';
const LIT = 'luckySWK_stepLit_png';
const RUNGS = 5;
const PITCH = 86;
/** How large a rate is, and how wide it may be. */
const [LARGEST, ROOM] = [0.92, 128];
/** The light runs, and finds its place slowly. */
const FAST = 80;
const SLOW = [420, 300, 210, 140];

class Rung extends Group {
  private readonly back = this.addChild(Object.assign(new Picture(PLAIN), { middle: true }));
  private readonly sign = this.addChild(Object.assign(new Picture(), { x: -76, y: -6, middle: true, scale: 0.6 }));
  private readonly countLab = this.addChild(carved('', 18, { x: -58, y: 20, middle: true })({}));
  readonly rate = this.addChild(amount({ x: 36, middle: true })({}));

  show(type: number, count: number, bet?: number): void {
    this.sign.key = signOf(type);
    this.countLab.text = countText(count);
    const { rate } = this;
    fitNumber(rate, bet ? `x${bet}倍` : '???倍', ROOM, LARGEST);
    rate.visible = true;
  }
  light(on: boolean): void {
    this.back.key = on ? LIT : PLAIN;
    this.scale.set(on ? 1.06 : 1);
  }
}

/** What the winning cards of a round can be worth: a light stops at one of five rates. */
export class Ladder extends Group {
  private readonly rungs = Array.from({ length: RUNGS }, (_, i) =>
    this.addChild(Object.assign(new Rung(), { y: (i - (RUNGS - 1) / 2) * PITCH })),
  );
  private rates: readonly number[] = [];
  private timer = -1;

  /** It shows what the cards of a round are; before any is known, whatever there is. */
  roll(round?: Round): void {
    clearTimer(this.timer);
    this.light(-1);
    this.timer = setRepeater(() => {
      for (const rung of this.rungs) {
        if (round) rung.show(round.type, round.count);
        else rung.show(MathUtil.RandInt(1, CARD_RATES.length + 1), MathUtils.getRandomElement(CARD_COUNTS) ?? FULL);
      }
    }, 60);
  }
  /** `times` is how much dearer its rounds are than usual. */
  stop({ type, count }: Round, times: number): void {
    clearTimer(this.timer);
    const rate = CARD_RATES[type - 1]?.[CARD_COUNTS.indexOf(count)] ?? 0;
    this.rates = ladderOf(rate).map((one) => one * times);
    for (const [i, rung] of this.rungs.entries()) {
      rung.show(type, count, this.rates[i]);
      tween<Container>(rung).to({ scaleY: 0.7 }, 50).to({ scaleY: 1 }, 200, ease.backOut);
    }
  }
  /** Runs at least so long, and stops at what has been won; answers with the number there. */
  *run({ bet }: Round, ms: number): Script<Container> {
    const far = this.rates.map((rate) => Math.abs(rate - bet));
    const goal = far.indexOf(Math.min(...far));
    const least = Math.ceil(ms / FAST);
    const steps = least + stepsTo(RUNGS, least % RUNGS, goal);
    yield* ringRun(
      RUNGS,
      0,
      steps,
      (step) => SLOW[steps - step] ?? FAST,
      (lit) => this.light(lit),
    );
    const { rate } = this.rungs[goal];
    tween<Container>(this.rungs[goal]).to(sized(1.25), 140, ease.quadOut).to(sized(1.08), 260, ease.backOut);
    return rate;
  }
  private light(lit: number): void {
    for (const [i, rung] of this.rungs.entries()) rung.light(i === lit);
  }
  override destroy(): void {
    clearTimer(this.timer);
    super.destroy({ children: true });
  }
}
