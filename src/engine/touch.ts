import {
  type Container,
  EventBoundary,
  type FederatedEvent,
  FederatedPointerEvent,
  Point,
  type PointData,
} from 'pixi.js';
import { getTimer } from './clock';
import { Group, hits, stage } from './display';
import { Window } from './render/WindowPipe';
import { reportStepError, setTimer } from './ticker';

/** A touch has ended, whichever way. */
export const ENDS = ['pointerup', 'pointerupoutside', 'pointercancel'] as const;

type Solid = Container & { containsPoint?(point: PointData): boolean };

const here = new Point();
const global = new Point();

/** Masks and windows let touches through where they hide. */
const hidden = (object: Container, x: number, y: number): boolean => {
  const { mask } = object;
  if (mask && typeof mask === 'object' && !hits(mask as Container, global)) return true;
  return object.effects?.some((effect) => effect instanceof Window && !effect.covers(x, y)) ?? false;
};

/**
 * The innermost touchable object at a point. `true` stands for something that takes no touches itself: it belongs to
 * the area of what holds it, and lets touches through to what lies below. `wanted` tells that somebody above counts it.
 */
const seek = (object: Solid, x: number, y: number, wanted: boolean): Container | boolean => {
  if (!object.visible || !object.renderable || !object.measurable || object.eventMode === 'none') return false;
  const on = object.isInteractive();
  if (!on && !wanted && !object.interactiveChildren) return false;
  object.updateLocalTransform();
  const { x: localX, y: localY } = object.localTransform.applyInverse(here.set(x, y), here);
  if (object.hitArea && !object.hitArea.contains(localX, localY)) return false;
  if (object.effects?.length && hidden(object, localX, localY)) return false;

  let there = false;
  const { children, interactiveChildren } = object;
  for (let i = children.length - 1; i >= 0; i--) {
    const found = seek(children[i], localX, localY, wanted || on);
    if (!found) continue;
    if (found !== true && interactiveChildren) return found;
    there = true;
  }
  if (!there) {
    // Only a component that takes touches has more area than its parts.
    if (object.hitArea) there = true;
    else if (on || !(object instanceof Group)) there = object.containsPoint?.(here.set(localX, localY)) ?? false;
  }
  return on && there ? object : there;
};

/** The part of the reach that small buttons have over a ground: little is lost for the ground. */
const RIM = 0.6;
/** What is larger than this many reaches is easy to hit. */
const SMALL = 4.5;

/** Around a finger: the nearest places first. */
const AROUND = [0.25, 0.5, 1].flatMap((far) =>
  Array.from({ length: 8 }, (_, i) => [Math.cos((i * Math.PI) / 4) * far, Math.sin((i * Math.PI) / 4) * far] as const),
);

/** Whatever is larger than the rim and comes near has one of these in it. */
const CORNERS = [-1, 1].flatMap((right) => [-1, 1].map((down) => [right, down] as const));

const captures: Record<string, 'pointerupcapture'> = {};
const captureOf = (type: string) => (captures[type] ??= `${type}capture` as 'pointerupcapture');

type Landing = Pick<FederatedPointerEvent, 'global' | 'pointerType'>;
interface Hold {
  /** From the stage to where the touch began. */
  path: readonly Container[];
  /** Who has taken the touch over. */
  by?: Container;
}

/**
 * Brings touches to the stage. Begin, move and end go to the object under the finger and bubble through everything that
 * holds it; the object where a touch began always hears of its end, whatever has become of it meanwhile.
 */
class Touch extends EventBoundary {
  private readonly holds = new Map<number, Hold>();
  private readonly buttons = new WeakSet<object>();
  private readonly grounds = new WeakSet<object>();
  /** How far beside a button a finger may land, in stage pixels: phones show them small. */
  reach = 0;
  /** When a finger came or went last. */
  private last = Number.NEGATIVE_INFINITY;

  constructor() {
    super(stage);
    this.enableGlobalMoveEvents = false;
  }

  override hitTest(x: number, y: number): Container {
    global.set(x, y);
    const found = seek(this.rootTarget, x, y, false);
    return (typeof found === 'object' ? found : null) as Container;
  }
  isButton(object: object): boolean {
    return this.buttons.has(object);
  }
  setButton(object: object, isOne: boolean): void {
    if (isOne) this.buttons.add(object);
    else this.buttons.delete(object);
  }
  /** Takes touches wherever nothing else does, and leaves a narrow rim to small things that wait for taps above it. */
  setGround(object: object): void {
    this.grounds.add(object);
  }
  /**
   * What a finger has meant: what it met, or a button close by where nobody waits for it. A touch that began on the
   * ground ends there.
   */
  meant({ global: { x, y }, pointerType }: Landing, began?: Container): Container {
    const met = this.hitTest(x, y);
    const isGround = this.grounds.has(met);
    if (!this.reach || pointerType === 'mouse' || (isGround ? met === began : this.awaits(met))) return met;
    const reach = isGround ? this.reach * RIM : this.reach;
    // Most shots go where nothing is near, and looking closely takes its time.
    if (isGround && CORNERS.every(([right, down]) => this.hitTest(x + right * reach, y + down * reach) === met)) {
      return met;
    }
    for (const [right, down] of AROUND) {
      const near = this.hitTest(x + right * reach, y + down * reach);
      if (isGround ? near !== met && this.isSmall(near) && this.awaits(near) : this.isInButton(near)) return near;
    }
    return met;
  }
  private isSmall(object: Container | null): boolean {
    return !!object && Math.min(object.width, object.height) < this.reach * SMALL;
  }
  private awaits(met: Container | null): boolean {
    if (!met || this.isInButton(met)) return !!met;
    // A list waits for being pulled, which its buttons leave to it.
    return !('scrollV' in met) && met.listenerCount('pointertap') + met.listenerCount('pointerdown') > 0;
  }
  private isInButton(object: Container | null): boolean {
    for (let at = object; at; at = at.parent) if (this.buttons.has(at)) return true;
    return false;
  }
  protected override notifyTarget(event: FederatedEvent, type = event.type): void {
    const { eventPhase: phase, currentTarget } = event;
    try {
      if (phase !== event.BUBBLING_PHASE) currentTarget.emit(captureOf(type), event as FederatedPointerEvent);
      if (phase !== event.CAPTURING_PHASE) currentTarget.emit(type as 'pointerup', event as FederatedPointerEvent);
    } catch (error) {
      reportStepError(error);
    }
  }
  /** A spare event holds on to no screen. */
  protected override freeEvent<T extends FederatedEvent>(event: T): void {
    event.path = [];
    Object.assign(event, { target: null, currentTarget: null, originalEvent: null, nativeEvent: null });
    super.freeEvent(event);
  }

  /** Whether a finger is down. */
  get isHeld(): boolean {
    return this.holds.size > 0;
  }
  /** Calls back once no finger has come or gone for so long. One that rests counts for nothing: its end can get lost. */
  whenCalm(ms: number, done: () => void): void {
    const left = this.last + ms - getTimer();
    if (left > 0) setTimer(() => this.whenCalm(ms, done), left);
    else done();
  }
  /** The same, but one that rests fires on: it has to be gone as well. */
  whenFree(ms: number, done: () => void): void {
    this.whenCalm(ms, () => {
      if (this.isHeld) setTimer(() => this.whenFree(ms, done), ms);
      else done();
    });
  }

  /** Takes a held touch away from everything within an object: a list that is being dragged presses none of its buttons. */
  take(id: number, by: Container): void {
    const hold = this.holds.get(id);
    if (!hold || hold.by) return;
    hold.by = by;
    const inner = hold.path.slice(hold.path.indexOf(by) + 1);
    hold.path = hold.path.slice(0, hold.path.length - inner.length);
    this.tell(inner, 'pointercancel', id);
  }
  /** Whether a touch has been taken from where it began. */
  isTaken({ pointerId }: { pointerId: number }): boolean {
    return !!this.holds.get(pointerId)?.by;
  }

  protected override mapPointerDown(from: FederatedPointerEvent): void {
    if (from.button > 0) return;
    this.last = getTimer();
    // Ends get lost on the way: a finger that begins anew has none behind it, and the first one has none beside it.
    if (from.isPrimary) this.cancelAll();
    else this.cancel(from.pointerId);
    const event = this.createPointerEvent(from, undefined, this.meant(from));
    this.holds.set(event.pointerId, { path: [...event.composedPath()] });
    this.dispatchEvent(event, 'pointerdown');
    this.freeEvent(event);
  }
  protected override mapPointerMove(from: FederatedPointerEvent): void {
    const hold = this.holds.get(from.pointerId);
    const event = this.createPointerEvent(from, undefined, hold?.by);
    if (from.pointerType === 'mouse') this.cursor = event.target?.cursor ?? 'default';
    if (hold) {
      // A held touch that leaves the stage is still followed.
      event.target ??= stage;
      // A finger that presses a button must not aim as well.
      if (this.grounds.has(event.target) && event.target !== hold.path.at(-1)) event.target = stage;
      this.dispatchEvent(event, 'pointermove');
    }
    this.freeEvent(event);
  }
  protected override mapPointerUp(from: FederatedPointerEvent): void {
    // A mouse tells only of its last key that comes up, whichever went down first.
    if (from.button > 0 && !this.holds.has(from.pointerId)) return;
    this.last = getTimer();
    const hold = this.holds.get(from.pointerId);
    const event = this.createPointerEvent(from, undefined, hold?.by ?? this.meant(from, hold?.path.at(-1)));
    const { target } = event;
    const path = [...event.composedPath()];
    this.dispatchEvent(event, 'pointerup');
    if (hold) {
      const outside = hold.path.filter((object) => !path.includes(object));
      this.tell(outside, 'pointerupoutside', event.pointerId, event);
      this.holds.delete(from.pointerId);
      if (target && !hold.by && target === hold.path.at(-1) && !target.destroyed) {
        event.target = target;
        event.path = path;
        this.dispatchEvent(event, 'pointertap');
      }
    }
    this.freeEvent(event);
  }
  protected override mapPointerUpOutside(from: FederatedPointerEvent): void {
    this.mapPointerUp(from);
  }
  protected override mapPointerOver(): void {}
  protected override mapPointerOut(): void {}

  /** The page has taken a finger away: it presses nothing any more. */
  cancel(id: number): void {
    const hold = this.holds.get(id);
    if (!hold) return;
    this.tell(hold.path, 'pointercancel', id);
    this.holds.delete(id);
  }
  cancelAll(): void {
    for (const id of this.holds.keys()) this.cancel(id);
  }
  /** Tells objects on the way from the stage, innermost first, even those that take no touches any more. */
  private tell(path: readonly Container[], type: string, id: number, from?: FederatedPointerEvent): void {
    const target = path.at(-1);
    if (!target) return;
    const event = this.allocateEvent(FederatedPointerEvent);
    if (from) {
      this.copyPointerData(from, event);
      this.copyMouseData(from, event);
      this.copyData(from, event);
    }
    event.pointerId = id;
    event.type = type;
    event.target = target;
    event.eventPhase = event.BUBBLING_PHASE;
    event.propagationStopped = false;
    event.propagationImmediatelyStopped = false;
    for (let i = path.length - 1; i >= 0 && !event.propagationStopped; i--) {
      if (path[i].destroyed) continue;
      event.currentTarget = path[i];
      this.notifyTarget(event, type);
    }
    this.freeEvent(event);
  }
}

export const touch = new Touch();
