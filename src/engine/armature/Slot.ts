import { type Container, Rectangle } from 'pixi.js';
import type { ArmatureData } from './ArmatureData';
import { Holder, type Look, lookOf } from './looks';
import type { Box, Rig, SlotData } from './read';

/** A place in an armature: it shows its own picture or any live display object, which moves with the bone. */
export class Slot {
  readonly name: string;
  private readonly look?: Look;
  /** Takes the picture's place in the armature's depth; live objects hang on it. */
  private readonly holder = new Holder();
  private live?: Container | null;
  private hidden = false;

  constructor(
    private readonly armature: Container,
    private readonly data: ArmatureData,
    rig: Rig,
    private readonly slot: SlotData,
    /** Puts everything in its place again, also while nothing plays. */
    private readonly refresh: () => void,
  ) {
    this.name = slot.name;
    this.holder.label = slot.name;
    this.look = lookOf(data, rig, slot);
    armature.addChild(...(this.look?.nodes ?? [this.holder]));
  }

  /** What it shows: the live object, else its own picture; nothing once it has been emptied. */
  get display(): Container | undefined {
    return this.live === undefined ? this.look?.nodes[0] : (this.live ?? undefined);
  }
  /** A live object starts at 0, 0 of the bone and may be moved from there; the timeline never takes its place again. */
  set display(object: Container | undefined | null) {
    if (object && object === this.live) return;
    const own = !!object && object === this.look?.nodes[0];
    this.settle(own);
    if (this.live?.parent === this.holder) this.holder.removeChild(this.live);
    this.live = own ? undefined : (object ?? null);
    if (this.live) {
      this.live.position.set(0, 0);
      this.holder.addChild(this.live);
    }
    this.refresh();
  }
  /** Hidden stays hidden, whatever the animation does. */
  get visible(): boolean {
    return !this.hidden;
  }
  set visible(on: boolean) {
    this.hidden = !on;
    this.refresh();
  }

  get isLight(): boolean {
    return this.slot.additive;
  }
  /** An own picture that won't be seen for a while. */
  set isOut(out: boolean) {
    for (const node of this.look?.nodes ?? []) node.visible = !out;
  }

  /** How much fits into it. */
  get room(): { width: number; height: number } {
    const [left, top, right, bottom] = this.bounds;
    return { width: right - left, height: bottom - top };
  }
  private get bounds(): Box {
    const { slot, data } = this;
    return slot.pictures.length ? data.file.pictures[slot.pictures[0]].box : slot.box;
  }
  /** The same in the armature's own coordinates: a hit area, for instance. */
  box(world: Float32Array): Rectangle {
    const { slot } = this;
    const [left, top, right, bottom] = this.bounds;
    const [a, b, c, d, x, y] = world.subarray((slot.bones[0] + 1) * 6);
    const xs = [a * left + c * top, a * right + c * top, a * left + c * bottom, a * right + c * bottom];
    const ys = [b * left + d * top, b * right + d * top, b * left + d * bottom, b * right + d * bottom];
    const [minX, minY] = [Math.min(...xs), Math.min(...ys)];
    return new Rectangle(minX + x, minY + y, Math.max(...xs) - minX, Math.max(...ys) - minY);
  }

  place(world: Float32Array, alpha: number, flash: number, frame: number): void {
    const shown = this.hidden ? 0 : alpha;
    if (this.live !== undefined || !this.look) {
      if (this.live) this.holder.hang(world, this.slot.bones[0], shown);
      return;
    }
    const last = this.slot.pictures.length - 1;
    this.look.place(world, shown, flash, Math.min(last, Math.max(0, Math.round(frame))));
  }

  /** Shows its own picture again, as at the beginning. */
  restore(): void {
    this.hidden = false;
    if (this.live !== undefined) this.display = this.look?.nodes[0];
  }
  /** Lets the live object go before the armature ends. */
  empty(): void {
    if (this.live?.parent === this.holder) this.holder.removeChild(this.live);
    this.live = null;
  }

  /** Changes between the picture and the holder without losing the place in the armature's depth. */
  private settle(own: boolean): void {
    if (!this.look) return;
    const [from, to] = own ? [[this.holder], this.look.nodes] : [this.look.nodes, [this.holder]];
    if (from[0].parent !== this.armature) return;
    const at = this.armature.getChildIndex(from[0]);
    this.armature.removeChild(...from);
    to.forEach((node, i) => {
      this.armature.addChildAt(node, at + i);
    });
  }
}
