import type { FederatedWheelEvent } from 'pixi.js';
import { Component, type Container, type FederatedPointerEvent, fromStage, Group, Point, stage } from './display';
import { areaOf, crop } from './looks';
import { offFrame, onFrame } from './ticker';
import { ENDS, touch } from './touch';

declare global {
  namespace PixiMixins {
    interface ContainerEvents {
      /** Its position has changed, by a finger or not. While a finger pulls, it reaches beyond the ends. */
      scroll: [];
      /** The finger has let go. */
      scrollEnd: [];
    }
  }
}

type Axis = 'x' | 'y';

/** A touch that moves less is a tap. */
const GRIP = 12;
/** Beyond its ends the content follows the finger half the way. */
const RUBBER = 0.5;
/** What is left of a throw's speed after each millisecond. */
const GLIDE = 0.996;
const SLOWEST = 0.03;
const FASTEST = 4;
/** How fast it springs back, as a part of the way left over in each millisecond. */
const SPRING = 0.012;
/** What glows reaches out of its box. */
const MARGIN = 40;

/** One direction of scrolling. */
class Way {
  /** Pixels from the content's start to the window's. */
  at = 0;
  speed = 0;
  private before = 0;
  constructor(
    readonly axis: Axis,
    private readonly length: () => number,
    private readonly room: () => number,
  ) {}
  get most(): number {
    return Math.max(0, this.length() - this.room());
  }
  /** How far it stands beyond an end. */
  get over(): number {
    return this.at < 0 ? this.at : Math.max(0, this.at - this.most);
  }
  /** Follows the finger. */
  pull(by: number): void {
    const before = this.over;
    this.at += before && Math.sign(before) === Math.sign(by) ? by * RUBBER : by;
  }
  /** Learns how fast the finger moves it. */
  measure(ms: number): void {
    const speed = (this.at - this.before) / Math.max(ms, 1);
    this.speed = Math.min(FASTEST, Math.max(-FASTEST, (this.speed + speed) / 2));
    this.before = this.at;
  }
  hold(): void {
    this.speed = 0;
    this.before = this.at;
  }
  /** Glides on and springs back; false when it has come to rest. */
  run(ms: number): boolean {
    const { over } = this;
    if (over) {
      this.speed *= GLIDE ** (ms * 8);
      this.at += this.speed * ms - over * Math.min(1, SPRING * ms);
      if (Math.abs(this.over) > 0.5) return true;
      this.at -= this.over;
    } else {
      this.at += this.speed * ms;
      this.speed *= GLIDE ** ms;
      if (Math.abs(this.speed) > SLOWEST) return true;
    }
    this.speed = 0;
    return false;
  }
}

/** A window on a content that may be larger; what lies outside is not drawn. */
export class Scroller extends Component {
  readonly content: Group;
  /** Off: fingers don't move it, and its position can still be set. */
  enabled = true;
  readonly #ways: Record<Axis, Way>;
  /** The lists whose cells are looked through, and what `#movement` said then. */
  readonly #lists: Group[] = [];
  #seen = Number.NaN;
  #finger?: number;
  #gripped?: Way[];
  #last = new Point();
  #running = false;
  /** The content may have another size. */
  #changed = false;

  constructor(content = new Group()) {
    super();
    this.content = this.addChild(content);
    this.#ways = {
      x: new Way(
        'x',
        () => this.contentWidth,
        () => this.width,
      ),
      y: new Way(
        'y',
        () => this.contentHeight,
        () => this.height,
      ),
    };
    crop(this, areaOf(this));
    this.on('pointerdown', this.#grip, this);
    this.on('wheel', this.#roll, this);
    this.on('onStage', () => onFrame(this.#step, this));
    this.on('offStage', () => {
      offFrame(this.#step, this);
      this.#letGo();
      this.#running = false;
      for (const way of Object.values(this.#ways)) way.at -= way.over;
      this.#place();
    });
  }

  get contentWidth(): number {
    return this.content.width;
  }
  get contentHeight(): number {
    return this.content.height;
  }
  /** How far it is scrolled down. What is set stays within the content as it is now; a finger pulls it beyond. */
  get scrollV(): number {
    return this.#ways.y.at;
  }
  set scrollV(value: number) {
    this.#go(this.#ways.y, value);
  }
  /** How far it is scrolled to the right. */
  get scrollH(): number {
    return this.#ways.x.at;
  }
  set scrollH(value: number) {
    this.#go(this.#ways.x, value);
  }
  /** Whether a finger moves it now. */
  get dragged(): boolean {
    return !!this.#gripped;
  }

  override settleChild(child?: Container): void {
    super.settleChild(child);
    if (#changed in this) this.#changed = true;
  }

  #go(way: Way, value: number): void {
    way.speed = 0;
    this.#running = false;
    const at = Math.min(way.most, Math.max(0, value));
    if (at === way.at) return;
    way.at = at;
    this.#place();
    this.emit('scroll');
  }
  #place(): void {
    this.content.position.set(-this.#ways.x.at, -this.#ways.y.at);
  }

  // ── Fingers ────────────────────────────────────────────────────────────────

  #grip({ pointerId, global }: FederatedPointerEvent): void {
    if (!this.enabled || (this.#finger !== undefined && this.#finger !== pointerId)) return;
    this.#letGo();
    this.#finger = pointerId;
    fromStage(this, global, this.#last);
    stage.on('pointermovecapture', this.#follow, this);
    for (const end of ENDS) stage.on(end, this.#end, this);
    // A finger stops a gliding list; that is no tap on what happens to lie below.
    if (this.#running) this.#take(pointerId, Object.values(this.#ways));
  }
  #take(finger: number, ways: Way[]): void {
    this.#gripped = ways;
    this.#running = false;
    for (const way of ways) way.hold();
    touch.take(finger, this);
  }
  #follow({ pointerId, global }: FederatedPointerEvent): void {
    if (pointerId !== this.#finger) return;
    const at = fromStage(this, global, here);
    const by = { x: this.#last.x - at.x, y: this.#last.y - at.y };
    if (!this.#gripped) {
      const ways = Object.values(this.#ways).filter(({ most }) => most > 0);
      const [way, other] = ways;
      const away = Math.max(...ways.map(({ axis }) => Math.abs(by[axis])));
      if (!way || away < GRIP) return;
      // A finger that moves across a list means something else.
      if (!other && away < Math.abs(by[way.axis === 'x' ? 'y' : 'x'])) return;
      this.#take(pointerId, ways);
    }
    this.#last.copyFrom(at);
    for (const way of this.#gripped ?? []) way.pull(by[way.axis]);
    this.#place();
    this.emit('scroll');
  }
  #end({ pointerId }: FederatedPointerEvent): void {
    if (pointerId === this.#finger) this.#letGo();
  }
  #letGo(): void {
    if (this.#finger === undefined) return;
    this.#finger = undefined;
    stage.off('pointermovecapture', this.#follow, this);
    for (const end of ENDS) stage.off(end, this.#end, this);
    if (!this.#gripped) return;
    this.#gripped = undefined;
    this.#running = true;
    this.emit('scrollEnd');
  }
  #roll({ deltaX, deltaY }: FederatedWheelEvent): void {
    if (!this.enabled) return;
    const { x, y } = this.#ways;
    if (y.most) this.scrollV += deltaY;
    else if (x.most) this.scrollH += deltaX || deltaY;
  }

  // ── Every frame ────────────────────────────────────────────────────────────

  #step(ms: number): void {
    const { x, y } = this.#ways;
    if (this.#gripped) {
      for (const way of this.#gripped) way.measure(ms);
    } else if (this.#running) {
      const [across, down] = [x.run(ms), y.run(ms)];
      this.#running = across || down;
      this.#place();
      this.emit('scroll');
    } else if (this.#changed && (x.over || y.over)) {
      // It has shrunk away from under the window.
      for (const way of [x, y]) way.at -= way.over;
      this.#place();
      this.emit('scroll');
    }
    this.#changed = false;
    if (this.#movement() === this.#seen) return;
    this.#lists.length = 0;
    cull(this.content, x.at, y.at, x.at + this.width, y.at + this.height, this.#lists);
    this.#seen = this.#movement();
  }
  /** Another number whenever the window or a cell has moved, come or gone: a list at rest costs next to nothing. */
  #movement(): number {
    let sum = this.width + this.height + this.content._didContainerChangeTick;
    for (const list of this.#lists) {
      sum += list._didViewChangeTick;
      for (const cell of list.children) sum += cell._didContainerChangeTick;
    }
    return sum;
  }
}

/** Leaves out what lies outside a rectangle of the group; long lists within it are looked through as well. */
const cull = (group: Group, left: number, top: number, right: number, bottom: number, lists: Group[]): void => {
  lists.push(group);
  for (const child of group.children) {
    child.updateLocalTransform();
    const { a, b, c, d, tx, ty } = child.localTransform;
    const { width, height } = child;
    // Clips and armatures stand around their origin: every box counts to both sides.
    const across = Math.abs(a) * width + Math.abs(c) * height + MARGIN;
    const down = Math.abs(b) * width + Math.abs(d) * height + MARGIN;
    child.culled = tx + across < left || tx - across > right || ty + down < top || ty - down > bottom;
    if (child.culled || b || c || a <= 0 || d <= 0 || !(child instanceof Group)) continue;
    if (width * a <= right - left && height * d <= bottom - top) continue;
    cull(child, (left - tx) / a, (top - ty) / d, (right - tx) / a, (bottom - ty) / d, lists);
  }
};
const here = new Point();
