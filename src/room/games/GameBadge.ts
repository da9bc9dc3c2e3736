import { amount } from '../../core/kit';
import { after, got, moved, type Script, type Wait, type Word } from '../../core/motion/script';
import { readJson } from '../../core/util/json';
import { type Container, Group } from '../../engine/display';
import type { BitmapLabel } from '../../engine/text';
import { ease, sized, tween } from '../../engine/tween';
import { plateArt } from '../shows/plates/PanEffect';
import { WinPlate } from '../shows/plates/WinPlate';
import type { GameStart } from './BonusGame';

/** It covers less of the pond than a win does. */
const SIZE = 0.75;

/** The fish that brought a game. */
class FishPlate extends WinPlate {
  constructor(fishId: number, down: boolean) {
    super(() => {});
    this.open(false, down, plateArt(`f_${fishId}`) ?? { title: '' });
    this.scale.set(SIZE);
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
    yield* plate.tell(yield* got(this.told));
  }

  // ── What badges are made of; 0, 0 is their middle ──────────────────────────

  /** What the server tells the game. */
  protected param<T>(): T | undefined {
    return readJson<T>(this.start.param);
  }
  /** The fish turns over the seat, until it is destroyed. */
  protected fish(): FishPlate {
    this.plate = this.addChild(new FishPlate(this.fishId, this.down));
    return this.plate;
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
