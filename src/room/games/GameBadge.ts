import { FunctionKillType } from '../../config/enums/pond';
import { worthOf } from '../../config/reef';
import { amount } from '../../core/kit';
import { after, got, moved, type Script, type Wait, type Word } from '../../core/motion/script';
import { fitNumber } from '../../core/ui/fitText';
import { readJson } from '../../core/util/json';
import { type Container, Group, Picture } from '../../engine/display';
import type { BitmapLabel } from '../../engine/text';
import { ease, sized, tween } from '../../engine/tween';
import { plateArt } from '../shows/plates/PanEffect';
import { WinPlate } from '../shows/plates/WinPlate';
import type { GameStart } from './BonusGame';
import type { Picked } from './doors/LuckyZSView';
import { floorsOf, sumOf } from './tower/floors';

/** It covers less of the pond than a win does. */
const SIZE = 0.75;
const [LAMPS, GLOW] = [200, 800];
/** What these games have won stands on a sign of their own. */
const SIGNS: Readonly<Record<number, string>> = {
  8: 'fishing_xunbao6_png',
  9: 'fishing_xunbao8_png',
  36: 'fishing_xunbao10_png',
  56: 'fishing_xunbao12_png',
  57: 'fishing_xunbao14_png',
  156: 'fishing_xunbao15_png',
  157: 'fishing_xunbao16_png',
  160: 'fishing_xunbao17_png',
  164: 'fishing_xunbao18_png',
  165: 'fishing_caishen20_png',
  166: 'fishing_xunbao19_png',
};
/** What these games have won is told as they begin, in parts. */
const RATES: Readonly<Record<number, (told: never) => readonly number[]>> = {
  [FunctionKillType.LUCKY_FFBX]: (codes: number[]) => codes.map(worthOf),
  [FunctionKillType.LUCKY_ZS]: ([, ...picks]: [unknown, ...Picked[]]) =>
    picks.flatMap((pick) => (pick.type === 1 ? pick.value : pick.type === 3 ? pick.beis : [])),
  [FunctionKillType.LUCKY_YH]: (steps: number[][]) => floorsOf(steps).map(sumOf),
};
/** Its line, below the middle. */
const LINE = { y: 19, width: 150, scale: 0.5 };
/** Beyond the seat's gun. */
const CLEAR = 36;

/** The fish that brought a game, or what the game is at: lamps blink round it as long as somebody plays. */
class FishPlate extends WinPlate {
  constructor(fishId: number, down: boolean, sign?: string) {
    super(() => {});
    this.open(false, down, sign ? { title: '', icon: sign } : (plateArt(`f_${fishId}`) ?? { title: '' }));
    this.scale.set(SIZE);
    if (sign) this.iconBmp.y = this.panGroup.y;
    const over = (key: string): Picture => this.panGroup.addChild(Object.assign(new Picture(key), { middle: true }));
    const glow = Object.assign(over('pan_light_png'), { alpha: 0 });
    tween(glow, { loop: true }).to({ alpha: 0.6 }, GLOW).to({ alpha: 0 }, GLOW);
    for (const [i, lamps] of [over('pan_lamps1_png'), over('pan_lamps2_png')].entries()) {
      tween(lamps, { loop: true })
        .set({ visible: i > 0 })
        .wait(LAMPS)
        .set({ visible: !i })
        .wait(LAMPS);
    }
  }
  *tell(rate: number): Script {
    this.numLab.text = `${rate}倍`;
    yield moved(tween<Container>(this).to(sized(0), 0).to(sized(SIZE), 500, ease.backOut).wait(1000));
  }
}

/**
 * A bonus game as the others see it, small over the seat that plays it: the fish that brought it turns there until the
 * game is over, and its plate tells how often the shot has been multiplied. A game that shows more has a badge of its own:
 * its script plays along, waits for `told`, shows the result, and ends; what was won follows.
 */
export class GameBadge extends Group {
  /** So many coins fly from it, if not as many as the win is great. */
  readonly flyNum?: number;
  protected gid!: number;
  protected start!: GameStart;
  /** The game is over, with this multiple; it comes also to who asks late. */
  protected told!: Wait<number>;
  private down = true;
  private fishId = 0;
  private plate?: FishPlate;

  /** `down`: the seat is below, and the pond above it. */
  play(gid: number, start: GameStart, fishId: number, down: boolean, result: Word<number>): Script {
    Object.assign(this, { gid, start, fishId, down, told: result.heard });
    this.eventMode = 'none';
    return this.script();
  }
  protected *script(): Script {
    const plate = this.fish();
    const endRate = yield* got(this.told);
    const rate = RATES[this.gid]?.((this.param() ?? []) as never).reduce((sum, one) => sum + one, 0) ?? endRate;
    yield* SIGNS[this.gid] ? this.tell(`${rate}倍`) : plate.tell(rate);
  }

  // ── What badges are made of; 0, 0 is their middle ──────────────────────────

  /** What the server tells the game. */
  protected param<T>(): T | undefined {
    return readJson<T>(this.start.param);
  }
  /** The fish turns over the seat, until it is destroyed. */
  protected fish(sign?: string): FishPlate {
    this.plate = this.addChild(new FishPlate(this.fishId, this.down, sign));
    return this.plate;
  }
  /** What was won, on the game's own sign. */
  protected *tell(text: string): Script {
    this.plate?.destroy();
    const sign = this.addChild(Object.assign(new Group(), { scale: 0, y: this.down ? -CLEAR : CLEAR }));
    const number = amount({ middle: true, y: LINE.y })({});
    sign.addChild(Object.assign(new Picture(SIGNS[this.gid]), { middle: true }), number);
    fitNumber(number, text, LINE.width, LINE.scale);
    yield moved(tween<Container>(sign).to(sized(1.25), 500, ease.backOut).wait(1000));
  }
  /** What was won springs up. */
  protected *pop(text: string | number): Script {
    const number: BitmapLabel = this.addChild(amount({ middle: true })({}));
    number.text = `${text}`;
    yield moved(tween(number).to(sized(1.3), 100, ease.sineIn).to(sized(1), 400, ease.backOut));
    yield after(500);
    number.destroy();
  }

  override destroy(): void {
    if (!this.destroyed) super.destroy({ children: true });
  }
}
