import type { DestroyOptions, PointData, Rectangle, Texture } from 'pixi.js';
import { type Container, Group } from '../display';
import { ticker } from '../ticker';
import type { ArmatureData } from './ArmatureData';
import { UNSEEN } from './looks';
import { BONE, lay, mostOf, SLOT, solve, worldOf } from './pose';
import type { Clip, Rig } from './read';
import { Slot } from './Slot';

const NOWHERE = [0, 0, 0, 0] as const;

/** Stands in for an animation that isn't there: whoever waits for it goes on with the next step. */
const missing = (name: string): Clip => ({
  name,
  length: 0,
  times: 1,
  moments: [{ at: 0, event: { type: 'frameEvent', name, animation: name } }],
  looped: { type: 'loopComplete', name: '', animation: name },
  completed: { type: 'complete', name: '', animation: name },
  rows: 0,
  mixed: 0,
  places: new Uint16Array(),
  steps: new Float32Array(),
  values: new Int16Array(),
});

/**
 * Skeletal animation as a display object. It reports `frameEvent` for the moments of an animation, then `loopComplete`
 * after every pass, and `complete` after the last one; listeners get an `ArmatureEvent`. They may do anything: start another
 * play, change slots, destroy the armature. Without data it shows nothing but plays and reports all the same.
 */
export class Armature extends Group {
  /** 0 freezes. */
  timeScale = 1;
  /** Where a pool finds it again. */
  key?: string;
  readonly slots: readonly Slot[];

  private readonly pose: Float32Array;
  private readonly world: Float32Array;
  private clip?: Clip;
  /** Seconds into the pass, and the next moment to report. */
  private time = 0;
  private next = 0;
  private passes = 0;
  /** The first pass is over. */
  private lapped = false;
  /** The loop that goes on beneath actions, so that nothing jumps when they begin and end. */
  private loop?: Clip;
  private loopTime = 0;
  private moving = false;
  /** Grows with whatever ends a play: how a play learns that a listener has replaced it. */
  private turn = 0;
  private onClock = true;
  private leave?: () => void;

  constructor(
    private readonly data?: ArmatureData,
    private readonly rig?: Rig,
  ) {
    super();
    data?.hold();
    this.label = rig?.name ?? '';
    this.pose = rig?.rest.slice() ?? new Float32Array();
    this.world = worldOf(rig?.parents.length ?? 0);
    const [left, top, right, bottom] = rig?.box ?? NOWHERE;
    // Its size is that of its data, whatever moves about.
    this.width = right - left;
    this.height = bottom - top;
    this.slots = data && rig ? rig.slots.map((slot) => new Slot(this, data, rig, slot, () => this.show())) : [];
    this.darken();
    this.show();
    this.on('onStage', this.join, this);
  }

  /** What its pictures lie on. */
  get page(): Texture | undefined {
    return this.data?.page;
  }
  /** Whether its files were there. */
  get hasArt(): boolean {
    return !!this.rig;
  }
  get playing(): boolean {
    return this.moving;
  }
  /** The animation that plays or was played last; empty after a reset. */
  get animation(): string {
    return this.clip?.name ?? '';
  }
  get animations(): readonly string[] {
    return [...(this.rig?.clips.keys() ?? [])];
  }
  /** Seconds of one pass; 0 when there is no such animation. */
  lengthOf(animation: string): number {
    return this.rig?.clips.get(animation)?.length ?? 0;
  }

  /** Plays so many times, 0 without end, by itself as often as the animation wants; the first pass may begin later. */
  play(animation?: string, times = -1, from = 0): void {
    const clip = this.find(animation || this.animation || this.animations[0] || '');
    const passes = clip.length ? (times < 0 ? clip.times : times) : 1;
    this.begin(clip, from, clip.over ?? (passes ? undefined : clip));
    this.passes = passes || Number.POSITIVE_INFINITY;
    this.lapped = false;
    this.next = clip.moments.findIndex(({ at }) => at >= this.time);
    if (this.next < 0) this.next = clip.moments.length;
    this.moving = true;
    this.join();
    this.show();
  }
  /** Shows one moment of an animation, without events. */
  stopAt(animation: string, seconds: number): void {
    const clip = this.find(animation);
    this.halt();
    this.begin(clip, seconds, clip.over);
    this.show();
  }
  /** Stops where it is; given a name, only when that animation plays. */
  stop(animation?: string): void {
    if (!animation || animation === this.animation) this.halt();
  }
  /** Back to rest, as if it had never played. */
  reset(): void {
    this.halt();
    this.clip = undefined;
    this.loop = undefined;
    this.darken();
    this.show();
  }

  /** An armature off the clock keeps its play and costs nothing. */
  get clocked(): boolean {
    return this.onClock;
  }
  set clocked(on: boolean) {
    this.onClock = on;
    if (on) this.join();
    else this.quit();
  }

  slot(name: string): Slot | undefined {
    return this.slots.find((slot) => slot.name === name);
  }
  /** Shows something in a slot, if the art has it. */
  put(name: string, shown: Container): void {
    const slot = this.slot(name);
    if (slot) slot.display = shown;
  }
  /** Gives back all that was put into its slots. */
  undress(): void {
    for (const slot of this.slots) slot.restore();
  }
  /** The room of a slot as it stands now, in the armature's own coordinates. */
  slotBox(name: string): Rectangle | undefined {
    return this.slot(name)?.box(this.world);
  }

  /** The middle of its box, in its own coordinates. */
  get centre(): PointData {
    const [left, top, right, bottom] = this.rig?.box ?? NOWHERE;
    return { x: (left + right) / 2, y: (top + bottom) / 2 };
  }
  /** Touches hit its whole box; live objects in slots take their own. */
  containsPoint({ x, y }: PointData): boolean {
    const [left, top, right, bottom] = this.rig?.box ?? NOWHERE;
    return x >= left && x < right && y >= top && y < bottom;
  }

  override destroy(options?: DestroyOptions): void {
    if (this.destroyed) return;
    this.halt();
    const withChildren = options === true || (typeof options === 'object' && options.children);
    if (!withChildren) for (const slot of this.slots) slot.empty();
    super.destroy({ children: true });
    this.data?.release();
  }

  private find(animation: string): Clip {
    const clip = this.rig?.clips.get(animation);
    if (!clip && this.rig) console.warn(`[Animation] ${this.rig.name} has no "${animation}"`);
    return clip ?? missing(animation);
  }
  private begin(clip: Clip, from: number, loop?: Clip): void {
    this.turn++;
    this.clip = clip;
    this.time = Math.min(clip.length, Math.max(0, from));
    const goesOn = loop === this.loop && !from && !(loop === clip && clip.moments.length);
    this.loop = loop;
    if (!goesOn) this.loopTime = loop === clip ? this.time : 0;
    this.darken();
  }
  /** Lights that stay out for as long as this plays leave the scene: each would take a draw call of its own. */
  private darken(): void {
    const { rig, clip, loop, slots } = this;
    if (!rig) return;
    let at = rig.parents.length * BONE;
    for (const slot of slots) {
      if (slot.isLight) {
        const most = (loop ? mostOf(loop, at) : 0) + (clip && clip !== loop ? mostOf(clip, at) : 0);
        slot.isOut = rig.rest[at] + most < UNSEEN;
      }
      at += SLOT;
    }
  }
  private halt(): void {
    this.turn++;
    this.moving = false;
    this.quit();
  }
  /** An endless play off the stage stands still once nobody waits for its first pass: a closed screen can be forgotten. */
  private get rests(): boolean {
    return this.lapped && !this.staged && this.passes === Number.POSITIVE_INFINITY;
  }
  private join(): void {
    if (this.moving && this.onClock) this.leave ??= ticker.add('animations', this.advance);
  }
  private quit(): void {
    this.leave?.();
    this.leave = undefined;
  }

  private readonly advance = (ms: number): void => {
    if (!(this.timeScale > 0)) return;
    const seconds = (ms / 1000) * this.timeScale;
    if (this.loop) this.loopTime = (this.loopTime + seconds) % this.loop.length;
    let left = this.run(seconds);
    // What a listener started in the middle of the step goes on with the rest of it; what has no art waits for the next.
    while (left > 0 && this.moving && this.clip?.length) left = this.run(left);
    if (this.destroyed) return;
    if (!this.moving || this.rests) this.quit();
    this.show();
  };

  /** Passes moments and ends in their order; answers with the seconds that are left to a play that took its place. */
  private run(seconds: number): number {
    const { clip, turn } = this;
    if (!clip) return 0;
    for (let left = seconds; ; ) {
      const end = Math.min(clip.length, this.time + left);
      while (this.next < clip.moments.length && clip.moments[this.next].at <= end) {
        const { at, event } = clip.moments[this.next++];
        left -= Math.max(0, at - this.time);
        this.time = Math.max(at, this.time);
        this.emit(event.type, event);
        if (this.turn !== turn) return left;
      }
      left -= end - this.time;
      this.time = end;
      if (end < clip.length) return 0;

      this.lapped = true;
      const last = --this.passes <= 0;
      if (last) this.moving = false;
      else this.time = this.next = 0;
      this.emit('loopComplete', clip.looped);
      if (this.turn !== turn) return left;
      if (!last) continue;
      this.emit('complete', clip.completed);
      return this.turn === turn ? 0 : left;
    }
  }

  private show(): void {
    const { rig, pose, world, clip, loop, slots } = this;
    if (!rig) return;
    pose.set(rig.rest);
    if (loop) lay(loop, this.loopTime, pose);
    if (clip && clip !== loop && clip.rows) lay(clip, this.time, pose);
    solve(rig, pose, world);
    let at = rig.parents.length * BONE;
    for (let i = 0; i < slots.length; i++, at += SLOT) slots[i].place(world, pose[at], pose[at + 1], pose[at + 2]);
  }
}
