import { CONFIG } from '../../core/CONFIG';
import { PointEventEnum } from '../../core/util/PointEventEnum';
import { ActionBase } from './ActionBase';
import type { PathPoint } from './paths';

const RADIANS = Math.PI / 180;
/** A fish at the end of its path fades away. */
const FADE = 500;

/** Carries a fish along its path, leg by leg. */
export class PointsAction extends ActionBase {
  pathId = 0;
  private speed = 1;
  private legs: readonly PathPoint[] = [];
  /** The leg it is on, and when, where and how turned that began. */
  private at = 0;
  private begun = 0;
  private x = 0;
  private y = 0;
  private turn = 0;
  private ratioW = 1;
  private ratioH = 1;
  /** What it had swum already when it was placed. */
  private age = 0;

  setSpeed(factor: number): void {
    if (factor > 0) this.speed = factor;
  }

  /**
   * Sets out from where the fish stands, in the pixels that paths are drawn in. A fish that has been swimming for some time
   * is at once where it is by now; false when it has left already.
   */
  runByData(legs: readonly PathPoint[], scaled = true, age = 0): boolean {
    const fish = this.getActor();
    this.legs = legs;
    this.at = this.begun = 0;
    this.ratioW = scaled ? CONFIG.ratioW : 1;
    this.ratioH = scaled ? CONFIG.ratioH : 1;
    this.x = fish.x * this.ratioW;
    this.y = fish.y * this.ratioH;
    this.turn = fish.angle;
    this.age = age;
    this.start();
    this.swim();
    if (this.at < legs.length) return true;
    this.runaway();
    return false;
  }

  /** Puts the fish to where it is now; the room asks every frame. */
  swim(): void {
    if (!this.getActionAlive()) return;
    const fish = this.getActor();
    const { legs } = this;
    const time = this.age + this.time * this.speed;
    while (this.at < legs.length && time >= this.begun + legs[this.at].t) this.pass(legs[this.at++]);
    if (this.at === legs.length) {
      fish.position.set(this.x, this.y);
      this.leave((time - this.begun) / this.speed);
      return;
    }
    const leg = legs[this.at];
    const part = (time - this.begun) / leg.t;
    fish.position.set(this.x + leg.x * this.ratioW * part, this.y + leg.y * this.ratioH * part);
    fish.rotation = (this.turn + (this.turns ? leg.r * part : 0)) * RADIANS;
  }

  private get turns(): boolean {
    return this.getActor().getFishId() !== CONFIG.phoneFishId;
  }
  private pass(leg: PathPoint): void {
    this.begun += leg.t;
    this.x += leg.x * this.ratioW;
    this.y += leg.y * this.ratioH;
    if (this.turns) this.turn += leg.r;
    if (leg.e === PointEventEnum.FLIP_Y) this.getActor().fishflipY();
  }
  private leave(since: number): void {
    const fish = this.getActor();
    if (fish.isBoss() || since >= FADE) this.clearActor();
    else fish.alpha = 1 - since / FADE;
  }
}
