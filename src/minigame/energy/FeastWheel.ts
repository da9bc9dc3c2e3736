/*
 * Turns a picture of dishes frame by frame and brings it to rest in the middle of a 30 degree
 * sector. The running angle in turned is never wrapped at 360, and the other steps work from it:
 * start resets it and hooks turn to the ticker, stop derives from it the angle to end at, and turn
 * carries it there and reports back. Call start before stop, since the wait that stop gives ends
 * only from within turn.
 */
import { ahead } from '../../config/feast';
import { ALL } from '../../core/kit';
import type { Wait } from '../../core/motion/script';
import { MathUtils } from '../../core/util/MathUtils';
import { group, picture, skinned } from '../../engine/skin';
import { offFrame, onFrame } from '../../engine/ticker';
import { removeTweens, tween } from '../../engine/tween';

const RIM = 508;
const [REST, SECTOR] = [15, 30];
/** Degrees in a sixtieth of a second. */
const [FAST, SLOW, FRAME] = [5, 1, 1000 / 60];

const FoodPartyWheel = group({ width: RIM, height: RIM, middle: true }, picture('food_rim_png', ALL)).with({
  lamps1: picture('food_lamps1_png', ALL),
  lamps2: picture('food_lamps2_png', { ...ALL, visible: false }),
  content: picture('', { x: RIM / 2, y: RIM / 2, middle: true, angle: REST }),
  ware: picture('food_pointer_png', { x: RIM / 2, y: RIM / 2, middle: true }),
});

/** A wheel of dishes: it turns until it is stopped, and then rolls out. */
export class FeastWheel extends skinned(FoodPartyWheel) {
  private turned = REST;
  private ends = 0;
  private slows = 0;
  private rested?: () => void;

  constructor(
    art: string,
    private readonly strip: readonly number[],
  ) {
    super();
    this.content.key = art;
  }
  start(): void {
    this.turned = REST;
    this.ends = 0;
    this.rested = undefined;
    tween(this.ware, { loop: true })
      .to({ angle: -5 }, 50)
      .to({ angle: 0 }, 50)
      .to({ angle: 5 }, 50)
      .to({ angle: 0 }, 50);
    offFrame(this.turn, this);
    onFrame(this.turn, this);
  }
  flip(): void {
    this.lamps1.visible = this.lamps2.visible;
    this.lamps2.visible = !this.lamps1.visible;
  }
  /** What it can still stop at. */
  get ahead(): number[] {
    return ahead(this.strip, this.turned);
  }
  /** Rolls out onto one of those. */
  stop(at: number): Wait {
    return (go) => {
      removeTweens(this.ware);
      this.ware.angle = 0;
      const past = this.turned % SECTOR || SECTOR;
      // The end is a sector's middle, with at counting on from the next sector. From 100 with at
      // 0, past is 10 and the end is 100 - 10 + 30 + 15 = 135. An angle right on a border belongs
      // to the sector behind it, so 90 gives 105.
      this.ends = SECTOR * at + this.turned - past + SECTOR + REST;
      this.slows = this.ends - 20 - MathUtils.randomInt(0, 24);
      this.rested = go;
      return () => {
        this.rested = undefined;
      };
    };
  }
  private turn(ms: number): void {
    const frames = ms / FRAME;
    // While ends is zero no stop has been asked for, and a slows left from an earlier run is
    // ignored.
    const isSlow = this.ends > 0 && this.turned + FAST >= this.slows;
    this.turned += (isSlow ? SLOW : FAST) * frames;
    if (this.ends && this.turned >= this.ends) {
      this.turned = this.ends;
      offFrame(this.turn, this);
      this.content.angle = this.turned;
      this.rested?.();
      return;
    }
    this.content.angle = this.turned;
  }
  override destroy(): void {
    offFrame(this.turn, this);
    removeTweens(this.ware);
    removeTweens(this);
    super.destroy({ children: true });
  }
}
