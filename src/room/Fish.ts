/*
 * Moves one fish along its path and answers whether a shot touches it. The constructor looks up
 * kind and path, asks for the art and ends with step(0), so the fish has its place before the
 * first frame. Later steps add to its age, have placeAt turn that into a place, and copy the
 * result to the display. The names of the art gather in a set shared by the whole room until
 * releaseFish hands them back.
 */
import { type FishPathStep, type T_Fish, T_Fish_Table, T_FishPath_Table } from '../config/fish';
import { type Place, placeAt } from '../config/swimming';
import { CONFIG } from '../core/CONFIG';
import { ResUtils } from '../core/res/ResUtils';
import type { Clip } from '../engine/clip';
import { Group } from '../engine/display';
import { loadGroup, makeGroup, releaseGroup } from '../engine/resources';
import type { AppMsg } from '../proto';

/**
 * Scratch object shared by the fish: placeAt fills it and step reads it at once, before the next
 * fish overwrites it.
 */
const place = {} as Place;
/**
 * Share of width and height that counts to each side of the middle: an 80 by 60 fish is hit within
 * 28.8 and 21.6.
 */
const MARGIN = 0.36;

const sheets = new Set<string>();
const SEEN = 'seenFish';
/** The room closes: what its fish were drawn from leaves the memory, unless somebody else holds it. */
export const releaseFish = (): void => {
  if (!sheets.size) return;
  makeGroup(SEEN, [...sheets], true);
  sheets.clear();
  loadGroup(SEEN, { done: () => releaseGroup(SEEN) });
};

/** One fish on its way through the pond. */
export class Fish extends Group {
  readonly kind?: T_Fish;
  private readonly steps: readonly FishPathStep[];
  private readonly from: { x: number; y: number };
  private readonly pace: number;
  private readonly bodySize: { width: number; height: number };
  private age: number;
  private body?: Clip;
  over = false;

  constructor(
    readonly serial: number,
    { fishId, pathId, coordinate, aliveTime, speed }: AppMsg.AddFish,
    offset = 0,
  ) {
    super();
    this.kind = T_Fish_Table.getVoByKey(fishId);
    this.steps = T_FishPath_Table.getVoByKey(pathId)?.path.points ?? [];
    this.from = { x: coordinate?.xvalue ?? 0, y: (coordinate?.yvalue ?? 0) + offset };
    // A speed of zero or less counts as 1, so that the fish doesn't stand still or swim backwards.
    this.pace = speed > 0 ? speed : 1;
    this.age = aliveTime;
    const [width, height] = (this.kind?.showWH ?? '80_60').split('_').map(Number);
    const scale = this.kind?.scale || 1;
    this.bodySize = { width: width * scale, height: height * scale };
    const art = this.kind?.resRunUrl;
    if (art && art !== 'null') {
      sheets.add(`${art}_json`).add(`${art}_png`);
      ResUtils.getFly(art, art, (clip) => {
        clip.pivot.set(width / 2, height / 2);
        clip.scale.set(scale);
        clip.rate = this.kind?.frameRate || CONFIG.defaultFishFrameRate;
        clip.play('run', -1);
        this.body = this.addChild(clip);
      });
    }
    this.step(0);
  }

  step(ms: number): void {
    this.age += ms * this.pace;
    placeAt(this.steps, this.age, place);
    this.position.set((this.from.x + place.x) * CONFIG.ratioW, (this.from.y + place.y) * CONFIG.ratioH);
    this.angle = place.turn;
    // The size comes from scale.x, so repeated steps change only the sign.
    if (this.body) this.body.scale.y = Math.abs(this.body.scale.x) * (place.flipped === CONFIG.isFlipY ? 1 : -1);
    this.over = place.over;
  }
  /** Whether a shot at this point touches it. */
  touches(x: number, y: number): boolean {
    const { width, height } = this.bodySize;
    const dx = x - this.x;
    const dy = y - this.y;
    // Cheap first test: the sum of both half sides is never shorter than the way to a corner, so
    // no real hit is lost.
    const reach = (width + height) * MARGIN;
    if (dx > reach || dx < -reach || dy > reach || dy < -reach) return false;
    // Turns the offset back by the fish's own rotation, to compare it with an upright box.
    const cos = Math.cos(this.rotation);
    const sin = Math.sin(this.rotation);
    return Math.abs(dx * cos + dy * sin) < width * MARGIN && Math.abs(dy * cos - dx * sin) < height * MARGIN;
  }
}
