import { removeTweens } from '../../engine/tween';
import type { FishBase } from './FishBase';

/** A fish together with what moves it: the room's list of fish is a list of these. */
export class ActionBase {
  pathId = 0;
  private frozen = false;
  private alive = false;

  constructor(private readonly fish: FishBase) {}

  getActor(): FishBase {
    return this.fish;
  }
  pause(): void {}
  resume(): void {}
  setFrozen(on: boolean): void {
    this.frozen = on;
  }
  getFrozen(): boolean {
    return this.frozen;
  }
  /** False from the end of its way on: the room's sweep takes it out. */
  getActionAlive(): boolean {
    return this.alive;
  }
  setActionAlive(alive: boolean): void {
    this.alive = alive;
  }
  runaway(): void {
    removeTweens(this.fish);
    this.alive = false;
  }
  delayRunaway(): void {
    this.runaway();
  }
  tstxRunAway(): void {}
  destory(): void {
    removeTweens(this.fish);
  }
}
