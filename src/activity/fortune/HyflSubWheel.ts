import type { Wait } from '../../core/motion/script';
import { clearTimer, setRepeater } from '../../engine/ticker';

/** A step every so many milliseconds; each moves the wheel on by a thirtieth of a second, whatever time has passed. */
const TICK = 30;
const STEP = 1 / 30;

export interface Spin {
  /** Where the wheel stops, in degrees. */
  endAngle: number;
  /** In degrees a second, and how fast it is reached. */
  maxSpeed?: number;
  cirAcc?: number;
  /** So many degrees it turns at full speed. */
  uniSpeed?: number;
  isClockWise?: boolean;
  onUpdate(angle: number): void;
}

/** Speeds a wheel up, lets it run, and slows it down so that it rests exactly where it shall. */
export class HyflSubWheel {
  private phase: 'faster' | 'running' | 'slower' | 'rest' = 'faster';
  private time = 0;
  private angle = 0;
  private readonly end: number;

  constructor(private readonly spin: Spin) {
    const rest = spin.endAngle % 360;
    this.end = rest > 180 ? rest + 360 : rest + 720;
  }
  /** True once the wheel has come to rest. */
  update(): boolean {
    const { maxSpeed = 800, cirAcc = 300, uniSpeed = 540, isClockWise, onUpdate } = this.spin;
    this.time += STEP;
    if (this.phase === 'faster') {
      this.angle = (cirAcc * this.time ** 2) / 2;
      if (cirAcc * this.time > maxSpeed) this.next('running');
    } else if (this.phase === 'running') {
      this.angle = maxSpeed * this.time;
      if (this.angle >= uniSpeed) this.next('slower');
    } else if (this.phase === 'slower') {
      const brake = maxSpeed ** 2 / (2 * this.end);
      this.angle = maxSpeed * this.time - (brake * this.time ** 2) / 2;
      if (maxSpeed - brake * this.time <= 0) this.phase = 'rest';
    } else this.angle = this.end;
    onUpdate(isClockWise ? -this.angle : this.angle);
    return this.phase === 'rest' && this.angle === this.end;
  }
  /** Angles are told from the beginning of each phase on. */
  private next(phase: 'running' | 'slower'): void {
    this.phase = phase;
    this.time = 0;
  }
}

export const spun =
  (spin: Spin): Wait =>
  (go) => {
    const wheel = new HyflSubWheel(spin);
    const timer = setRepeater(() => {
      if (!wheel.update()) return;
      clearTimer(timer);
      go();
    }, TICK);
    return () => clearTimer(timer);
  };
