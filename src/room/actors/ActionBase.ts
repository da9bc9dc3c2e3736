import { getTimer } from '../../engine/clock';
import { tween } from '../../engine/tween';
import type { FishBase } from './FishBase';

const FADE = 300;

/**
 * What the room holds for every fish: the fish, whether it still swims, and its own time, which stands still while it is
 * paused. It is measured on the one clock, so no slow frame and no hidden page ever puts a fish behind.
 */
export class ActionBase {
  private fish!: FishBase;
  private frozen = false;
  private alive = false;
  /** Milliseconds that had passed when the time last stood still, and when it went on. */
  private passed = 0;
  private since = 0;
  private running = false;

  constructor(fish: FishBase) {
    this.setActor(fish);
  }
  setActor(fish: FishBase): void {
    this.fish = fish;
    this.frozen = false;
  }
  getActor(): FishBase {
    return this.fish;
  }

  getActionAlive(): boolean {
    return this.alive;
  }
  setActionAlive(on: boolean): void {
    this.alive = on;
  }
  clearActor(): void {
    this.alive = false;
  }

  getFrozen(): boolean {
    return this.frozen;
  }
  /** Only the look: who freezes a fish pauses it, too. */
  setFrozen(on: boolean): void {
    this.frozen = on;
    this.fish.frozenEffect(on);
  }

  /** Milliseconds since the start, without the pauses. */
  protected get time(): number {
    return this.running ? this.passed + getTimer() - this.since : this.passed;
  }
  protected start(): void {
    this.passed = 0;
    this.since = getTimer();
    this.running = true;
    this.alive = true;
  }
  pause(): void {
    this.passed = this.time;
    this.running = false;
  }
  resume(): void {
    if (this.running) return;
    this.since = getTimer();
    this.running = true;
  }

  /** It fades where it is; the room takes it out with the next sweep. */
  runaway(): void {
    this.pause();
    this.alive = false;
    if (!this.fish.isBoss()) tween(this.fish).to({ alpha: 0 }, FADE);
  }
  /** The server has removed the fish. */
  delayRunaway(): void {
    this.runaway();
  }
  /** A bonus game held the fish, and the game is over. */
  tstxRunAway(): void {
    this.fish.playDead();
  }

  destory(): void {
    this.pause();
    this.frozen = false;
    this.alive = false;
    this.fish.destory();
  }
}
