/** Milliseconds in which a fish follows a turn, and gets back to its usual pace. */
const STEER = 220;
const CALM = 700;
/** A fright ends before the next one can begin. */
const FRIGHT = 450;
const FLINCH = { reach: 0.28, lasts: 130, swing: 42 };
/** How far a small fish darts aside, and when it is farthest. */
const DART = { reach: 13, after: 110 };
/** Pixels a second at which it swims as it was drawn. */
const USUAL = 85;
/** No fish swims so far in one step: it was put there. */
const LEAP = 60;

const eased = (from: number, to: number, ms: number, over: number): number => to + (from - to) * Math.exp(-ms / over);

/** How a fish goes through the water, as its whole body shows: told its place in every frame, it knows its pace and its turns. */
export class Gait {
  /** How it curves along its way, in radians a pixel. */
  turning = 0;
  /** Strokes for each usual one, and how far they reach. */
  pace = 1;
  reach = 1;
  private x = Number.NaN;
  private y = 0;
  private heading = 0;
  private sinceFright = Number.POSITIVE_INFINITY;
  private side = 1;

  follow(x: number, y: number, heading: number, ms: number): void {
    const dx = x - this.x;
    const dy = y - this.y;
    const way = Math.sqrt(dx * dx + dy * dy);
    const turned = Math.atan2(Math.sin(heading - this.heading), Math.cos(heading - this.heading));
    this.x = x;
    this.y = y;
    this.heading = heading;
    this.sinceFright += ms;
    if (!(ms > 0) || !(way < LEAP)) return;
    const speed = (way / ms) * 1000;
    this.turning = eased(this.turning, way > 0.05 ? turned / way : 0, ms, STEER);
    const fear = Math.exp(-this.sinceFright / CALM);
    this.pace = eased(this.pace, 0.7 + 0.3 * Math.min(3, speed / USUAL) + 1.1 * fear, ms, STEER);
    this.reach = 0.92 + 0.3 * fear;
  }
  /** Something has hit it, or burst beside it: it winces away from there and hurries. */
  startle(x = this.x, y = this.y): void {
    if (this.sinceFright < FRIGHT) return;
    this.sinceFright = 0;
    const beside = Math.cos(this.heading) * (y - this.y) - Math.sin(this.heading) * (x - this.x);
    this.side = -Math.sign(beside) || -this.side;
  }
  get frightened(): boolean {
    return this.sinceFright < FRIGHT;
  }
  /** How far its ends bend away from what hit it, in radians. */
  get flinch(): number {
    const { sinceFright, side } = this;
    if (sinceFright > FRIGHT) return 0;
    return side * FLINCH.reach * Math.exp(-sinceFright / FLINCH.lasts) * Math.sin(sinceFright / FLINCH.swing);
  }
  /** How far it has darted aside. */
  get dart(): number {
    const part = this.sinceFright / DART.after;
    return part < 12 ? this.side * DART.reach * part * Math.exp(1 - part) : 0;
  }
  /** It comes again, from somewhere else. */
  reset(): void {
    this.x = Number.NaN;
    this.turning = 0;
    this.sinceFright = Number.POSITIVE_INFINITY;
  }
}
