import { TweenTools } from '../../core/effects/TweenTools';
import { Director } from '../../core/screens/Director';
import { type Container, Picture, type PointData } from '../../engine/display';
import { hasRes } from '../../engine/resources';
import { removeTweens, sized, tween } from '../../engine/tween';

/** What marks need of a fish. */
export interface MarkedFish {
  /** Its lock point, around the fish. */
  readonly posLocked: readonly [x: number, y: number];
  isFlipY(): boolean;
  getFISH_LAYER(): Container;
  getEFFECT_LAYER(): Container;
  addMark(node: Container, name: string): boolean;
  /** Places something at the lock point. */
  fixLock(node: Container): void;
}

const named = (layer: Container, name: string): Container | undefined =>
  layer.children.find(({ label }) => label === name);

// ── The lock ─────────────────────────────────────────────────────────────────

const TURN = 3000;
const SMALL = 0.8;

/** Draws the ring of a lock on a fish; a big one drops onto it. The room takes it off by its name. */
export const setLockedEffect = (
  fish: MarkedFish | null | undefined,
  name: string,
  textureKey: string,
  big = false,
): void => {
  if (!fish || !hasRes(textureKey) || named(fish.getEFFECT_LAYER(), name)) return;
  const ring = Object.assign(new Picture(textureKey), { middle: true, label: name });
  fish.addMark(ring, name);
  fish.fixLock(ring);
  if (!big) {
    ring.scale.set(SMALL);
    TweenTools.rotation(ring, TURN);
    return;
  }
  ring.scale.set(12);
  tween(ring)
    .to({ ...sized(5), angle: 60 }, 250)
    .to({ ...sized(2.5), angle: 150 }, 200)
    .to({ ...sized(SMALL), angle: 240 }, 150)
    .call(() => {
      removeTweens(ring);
      TweenTools.rotation(ring, TURN);
    });
};

/** Where shots and lines meet a locked fish, above or below its middle. */
export const realLockPosY = (fish: MarkedFish): number => {
  const y = Math.trunc(fish.posLocked[1]);
  return fish.isFlipY() ? -y : y;
};

// ── Hits ─────────────────────────────────────────────────────────────────────

const HIT = 'hitBmp';
const MOST_HITS = 20;
const idleHits: Picture[] = [];
let hits = 0;
export const addHitToFish = (fish: MarkedFish): void => {
  if (hits >= MOST_HITS) return;
  const mark = idleHits.pop() ?? Object.assign(new Picture('bossfish_hit_png'), { label: HIT, eventMode: 'none' });
  hits++;
  fish.getFISH_LAYER().addChild(mark);
};
export const removeHitToFish = (fish: MarkedFish): void => {
  const mark = named(fish.getFISH_LAYER(), HIT);
  if (!(mark instanceof Picture)) return;
  mark.removeFromParent();
  hits--;
  idleHits.push(mark);
};

const DRILLS = 6;
let drills: Picture[] = [];
let nextDrill = 0;
/** Six marks take turns. */
export const showDrillEF = (parent: Container | null, { x, y }: PointData): void => {
  const mark = (drills[nextDrill] ??= Object.assign(new Picture('drill2_png'), { middle: true }));
  nextDrill = (nextDrill + 1) % DRILLS;
  removeTweens(mark);
  mark.position.set(x, y);
  mark.alpha = 1;
  (parent ?? Director.getGameLayer()).addChildAt(mark, 0);
  tween(mark).to({ alpha: 0 }, 500);
};
export const clearDrillEF = (): void => {
  for (const mark of drills) mark.removeFromParent();
  drills = [];
  nextDrill = 0;
};
