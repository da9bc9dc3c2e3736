/*
 * Plays one armature inside a display group, and recycles such groups. An effect is built or taken
 * from the pool by `getEffect` and started by `playEffect`; at the end of a pass the armature's
 * loopComplete first drops the added listeners and then runs the completion callback.
 * `returnEffect` puts the effect back in the pool, while `release`, `simpleRelease`, `dispose` and
 * `destroy` end it for good. Two static collections are shared: a registry of living effects by
 * id, and a pool that holds only ids, so an ended effect is recognised by its absence from the
 * registry.
 */
import { DBFactory } from '../core/armature/DBFactory';
import { listAt } from '../core/armature/pooled';
import type { Armature } from '../engine/armature/Armature';
import type { ArmatureFactory } from '../engine/armature/ArmatureFactory';
import { type ArmatureEvent, FRAME_RATE } from '../engine/armature/read';
import type { Slot } from '../engine/armature/Slot';
import { type Container, Group, Picture } from '../engine/display';
import { removeTweens } from '../engine/tween';

/** Default animation, resource key, data name, armature name. */
export type EffectParams = readonly [animation: string, resource: string, data: string, armature: string];
type EventKind = ArmatureEvent['type'];
type Listener = (event: ArmatureEvent) => void;
interface Point {
  x: number;
  y: number;
}

/**
 * One skeletal animation to place and play, with live objects in its slots. Idle effects wait in a pool, by data name and
 * resource key, so that what flies and flashes a hundred times is built once.
 */
export class ZQAniEffect extends Group {
  /** Every effect that is alive, by its id. */
  static readonly allZQAniEffects = new Map<number, ZQAniEffect>();
  /** Pool key to resource key to the ids of idle effects, the last returned first. */
  static readonly effPool = new Map<string, Map<string, number[]>>();

  m_params?: EffectParams;
  m_factory?: ArmatureFactory | null;
  /**
   * Gone once the effect has ended, hence the checks in the methods below: most late calls fall
   * through, `AsyncPlayEffect` rejects, and `addEffectEvent` tells its listener at once that 0 are
   * left.
   */
  m_db?: Armature;
  /**
   * Played when no animation is named; a pooled effect keeps its old one unless `getEffect` is
   * given another.
   */
  m_aniName_def: string;
  /**
   * The animation last asked for through `playEffect`; `stopEffect` and the two frame jumps fall
   * back on it when they get no name.
   */
  m_sName: string;
  m_completeCall?: Listener | null;
  m_completeObj?: unknown;
  /**
   * What `addDbEvent` subscribed, kept with its owner because `off` is given the same listener and
   * owner as `on`.
   */
  readonly m_dbEvents = new Map<EventKind, [Listener, owner: unknown][]>();
  extraData = '';
  readonly initPromise = Promise.resolve();
  Aim1Point: Point = { x: 0, y: 0 };
  vertexPoint: Point = { x: 0, y: 0 };
  Aim2Point: Point = { x: 0, y: 0 };

  constructor(
    params: EffectParams,
    parent?: Container | null,
    factory?: ArmatureFactory | null,
    autoPlay = false,
    index = -1,
  ) {
    super();
    const [animation, resource, data, armature] = params;
    this.m_params = params;
    this.m_factory = factory;
    this.m_aniName_def = animation;
    this.m_sName = animation;
    if (index === -1) parent?.addChild(this);
    else parent?.addChildAt(this, index);
    this.m_db = this.addChild(DBFactory.instance.buildArmature(resource, data, armature, factory));
    // Not entered in `m_dbEvents`, so `releaseEvts` leaves it in place for later passes.
    this.m_db.on('loopComplete', this.onLoopEnd, this);
    ZQAniEffect.allZQAniEffects.set(this.uid, this);
    if (autoPlay) this.playEffect(0);
  }

  // ── Making and pooling ─────────────────────────────────────────────────────

  static createEffect(...args: ConstructorParameters<typeof ZQAniEffect>): ZQAniEffect {
    return new ZQAniEffect(...args);
  }
  /** Stands in the middle of its parent. */
  static createHighEffect(...args: ConstructorParameters<typeof ZQAniEffect>): ZQAniEffect {
    const effect = new ZQAniEffect(...args);
    const parent = args[1];
    if (parent) effect.position.set(parent.width / 2, parent.height / 2);
    return effect;
  }
  /**
   * Reuses the effect last returned under the same keys, or builds one without a parent. `extra`
   * splits the pool: data name 'fish' with extra 'A' waits under 'fishA'. The factory counts only
   * for a newly built effect.
   */
  static getEffect(
    dataName: string,
    resKey: string,
    defaultAnim?: string | null,
    factory?: ArmatureFactory | null,
    extra = '',
  ): ZQAniEffect {
    // The pool holds ids, so a popped id whose effect has since ended finds nothing in the
    // registry, and a new effect is built, just as with an empty pool.
    const idle = ZQAniEffect.allZQAniEffects.get(idsOf(dataName + extra, resKey).pop() ?? -1);
    if (idle && defaultAnim) idle.m_aniName_def = defaultAnim;
    const effect = idle ?? new ZQAniEffect([defaultAnim ?? '', resKey, dataName, dataName], null, factory);
    effect.scale = 1;
    effect.extraData = extra;
    effect.m_completeCall = undefined;
    effect.visible = true;
    effect.alpha = 1;
    effect.position.set(0, 0);
    effect.filters = [];
    return effect;
  }
  static returnEffect(effect?: ZQAniEffect | null): void {
    if (!effect?.m_params) return;
    // Without art it is not kept: that may come meanwhile.
    if (!effect.m_db?.hasArt) {
      effect.dispose();
      return;
    }
    effect.resetEffect();
    effect.removeFromParent();
    // A tween left running would go on changing the effect in the pool and under its next user.
    removeTweens(effect);
    const [, resKey, dataName] = effect.m_params;
    // Built from the current `extraData`, so `setExtraData` decides to which pool the effect
    // returns.
    const ids = idsOf(dataName + effect.extraData, resKey);
    // Returning an effect twice must not enter its id twice, or two callers would get the same
    // effect.
    if (!ids.includes(effect.uid)) ids.push(effect.uid);
  }
  /**
   * Ends the idle effects under one pool key, data name plus extra, across its resource keys.
   * Effects in use are not in the pool and stay.
   */
  static disposeEffsByResName(poolKey: string): void {
    const pools = ZQAniEffect.effPool.get(poolKey);
    ZQAniEffect.effPool.delete(poolKey);
    for (const ids of pools?.values() ?? []) {
      for (const id of ids.reverse()) ZQAniEffect.allZQAniEffects.get(id)?.dispose();
    }
  }

  // ── Playing ────────────────────────────────────────────────────────────────

  /** 0 times is without end. */
  playEffect(count: number, speed = 1, anim?: string | null): void {
    if (!this.m_db) return;
    this.visible = true;
    this.m_sName = anim || this.m_aniName_def;
    this.m_db.timeScale = speed;
    this.m_db.play(this.m_sName, count);
  }
  /** Settles at the end of the first pass and takes the place of the completion callback. */
  AsyncPlayEffect(count: number, speed = 1, anim?: string | null): Promise<ArmatureEvent> {
    if (!this.m_db) return Promise.reject(new Error('error'));
    return new Promise((resolve) => {
      // An owner has to be given, since `onLoopEnd` skips a callback without one.
      this.setDbComplete(resolve, this);
      this.playEffect(count, speed, anim);
    });
  }
  /** Runs at the end of every pass, when both are given. */
  setDbComplete(callback?: Listener | null, owner?: unknown): void {
    this.m_completeCall = callback;
    this.m_completeObj = owner;
  }
  hideEffect(): void {
    if (!this.m_db) return;
    this.visible = false;
    this.setDbComplete();
    this.m_db.stop();
  }
  stopEffect(anim?: string | null): void {
    this.m_db?.stop(anim || this.m_sName);
  }
  resetEffect(): boolean {
    if (!this.m_db) return false;
    this.visible = true;
    this.m_db.reset();
    return true;
  }
  gotoAndPlayByFrame(anim: string, frame: number): void {
    this.m_db?.play(anim || this.m_sName, -1, frame / FRAME_RATE);
  }
  gotoAndStopByFrame(anim: string, frame: number): void {
    this.m_db?.stopAt(anim || this.m_sName, frame / FRAME_RATE);
  }
  gotoAndStopEffect(anim: string, seconds: number): void {
    this.m_db?.stopAt(anim, seconds);
  }
  isPlaying(): boolean {
    return this.m_db?.playing ?? false;
  }
  /** Seconds of one pass. */
  getEffectPlayTime(anim?: string | null): number {
    return this.m_db?.lengthOf(anim || this.m_db.animation) ?? 0;
  }
  getAniationName(): string {
    return this.m_db?.animation ?? '';
  }
  getLastAnimalName(): string {
    return this.m_db?.animation ?? '';
  }
  getPlayName(): string {
    return this.m_sName;
  }

  // ── Events ─────────────────────────────────────────────────────────────────

  /** Listens until the end of the pass. */
  addDbEvent(listener: Listener, owner?: unknown, kind: EventKind = 'frameEvent'): void {
    if (!this.m_db) return;
    this.m_db.on(kind, listener, owner);
    listAt(this.m_dbEvents, kind).push([listener, owner]);
  }
  /** Listens so many times, and is told how many are left. */
  addEffectEvent(
    listener: (event: ArmatureEvent | undefined, remaining: number) => void,
    owner: unknown,
    count: number,
    kind: EventKind = 'loopComplete',
  ): void {
    if (!this.m_db) {
      listener.call(owner, undefined, 0);
      return;
    }
    let remaining = count;
    const counted = (event: ArmatureEvent): void => {
      // Unsubscribes before the last call, so the listener may subscribe anew. With a count of 1
      // the first event already reports 0 left.
      if (--remaining <= 0) this.m_db?.off(kind, counted, owner);
      listener.call(owner, event, remaining);
    };
    this.addDbEvent(counted, owner, kind);
  }
  releaseEvts(): void {
    for (const [kind, listeners] of this.m_dbEvents) {
      for (const [listener, owner] of listeners) this.m_db?.off(kind, listener, owner);
    }
    this.m_dbEvents.clear();
  }
  private onLoopEnd(event: ArmatureEvent): void {
    // Listeners go first: what the callback subscribes for the next pass would otherwise be
    // dropped together with the old ones.
    this.releaseEvts();
    if (this.m_completeObj) this.m_completeCall?.call(this.m_completeObj, event);
  }

  // ── Slots ──────────────────────────────────────────────────────────────────

  /** Pictures are held by their middle, other objects as asked. */
  changeSlotDisplay(slot: string, display?: Container | null, centreX = false, centreY = true): void {
    if (!this.m_db) return;
    const place = this.m_db.slot(slot);
    if (!place) {
      console.warn(`插槽写入不成功-->${slot}`);
      return;
    }
    const picture = display instanceof Picture;
    // A picture with no width but with a key is kept, as its art may still come; with neither it
    // counts as no display and empties the slot.
    if (!display || (picture && !display.width && !display.key)) {
      place.display = undefined;
      return;
    }
    if (picture) centred(display);
    else {
      if (centreX) display.pivot.x = display.width / 2;
      if (centreY) display.pivot.y = display.height / 2;
    }
    place.display = display;
  }
  changeSlots(slots: readonly string[], displays: readonly (Container | null)[], centreX = false): void {
    slots.forEach((slot, i) => {
      this.changeSlotDisplay(slot, displays[i], centreX);
    });
  }
  changeSlotDisplay1(
    slot: string,
    display?: Container | null,
    touch = false,
    wrap = false,
    spare = false,
    centre = false,
  ): Container | undefined {
    return this.changeSlotDisplayByArmatureDisplay(this.m_db, slot, display, touch, wrap, spare, centre);
  }
  changeSlotDisplayCenter(
    slot: string,
    display?: Container | null,
    touch = false,
    wrap = false,
    spare = false,
  ): Container | undefined {
    return this.changeSlotDisplay1(slot, display, touch, wrap, spare, true);
  }
  changeSlots1(slots: readonly string[], displays: readonly (Container | null)[], spare = false, centre = false): void {
    slots.forEach((slot, i) => {
      this.changeSlotDisplay1(slot, displays[i], false, false, spare, centre);
    });
  }
  /** Shows an object in a slot of any armature, in a container of its own if wanted; without one the slot hides. */
  changeSlotDisplayByArmatureDisplay(
    armature: Armature | null | undefined,
    slot: string,
    display?: Container | null,
    touch = false,
    wrap = false,
    _spare = false,
    centre = false,
  ): Container | undefined {
    const place = armature?.slot(slot);
    if (!armature || !place) {
      console.log(armature ? `this slotName is null!!!：${slot}` : `armatureDisplay is null!!!${slot}`);
      return undefined;
    }
    if (place.display !== display) {
      place.display = wrap && display ? wrapped(display) : display;
    }
    // Showing an object also undoes an earlier `hideSlot`.
    place.visible = !!place.display;
    if (touch) {
      for (const one of [this, armature]) {
        one.eventMode = 'static';
        one.interactiveChildren = true;
      }
    }
    if (centre && display) centred(display);
    // An object wrapped just now is answered by its container, not by itself.
    return place.display;
  }
  getSlot(slot: string): Slot | undefined {
    return this.m_db?.slot(slot);
  }
  getSlotDisplay(slot: string): Container | undefined {
    return this.m_db?.slot(slot)?.display;
  }
  removeSlotDisplay(slot: string): void {
    const place = this.m_db?.slot(slot);
    if (place) place.display = undefined;
  }
  hideSlot(slot: string): void {
    const place = this.m_db?.slot(slot);
    if (place) place.visible = false;
  }
  hideSlotByNames(slots: readonly string[]): void {
    for (const slot of slots) this.hideSlot(slot);
  }
  getSlotNum(): number {
    return this.m_db?.slots.length ?? 0;
  }

  // ── Places ─────────────────────────────────────────────────────────────────

  /** A tween of it to 1 flies from `Aim1Point` over `vertexPoint` to `Aim2Point`. */
  get parabola(): number {
    // A tween reads its starting value here, so it runs from 0 whatever the last flight reached.
    return 0;
  }
  set parabola(t: number) {
    // A quadratic Bézier curve: the middle point pulls the path and need not lie on it. From (0,
    // 0) over (100, 200) to (200, 0), t = 0.5 gives x = 0.5 * 100 + 0.25 * 200 = 100 and y = 0.5 *
    // 200 = 100, half the height of the middle point.
    const along = (axis: 'x' | 'y'): number =>
      (1 - t) ** 2 * this.Aim1Point[axis] + 2 * t * (1 - t) * this.vertexPoint[axis] + t ** 2 * this.Aim2Point[axis];
    this.visible = true;
    this.position.set(along('x'), along('y'));
  }
  setExtraData(text: string): void {
    this.extraData = text;
  }
  getExtraData(): string {
    return this.extraData;
  }

  // ── Ends ───────────────────────────────────────────────────────────────────

  /** Ends the effect and, unless told otherwise, the data it was built from. */
  release(removeData = true): void {
    // Read before `end`, which clears the parameters.
    const data = this.m_params?.[2];
    this.end();
    if (removeData) DBFactory.instance.destoryCache(data);
  }
  /** Ends the effect; its data stays. */
  simpleRelease(): void {
    this.end();
  }
  /** Ends the effect and its tweens, and what a private factory holds of its data. */
  dispose(): void {
    removeTweens(this);
    // Has to come before `end` as well, since it needs both the factory and the data name. Without
    // a factory of its own the effect leaves the cached data alone.
    if (this.m_factory) DBFactory.instance.destoryCache(this.m_params?.[2], this.m_factory);
    this.end();
  }
  override destroy(options?: Parameters<Group['destroy']>[0]): void {
    if (this.destroyed) return;
    this.dispose();
    super.destroy(options);
  }
  /**
   * The common last step of the ways to end an effect. Listeners come off while `m_db` is still
   * there, and the armature is handed over with its factory before both fields are cleared. The
   * registry entry goes too, so an id left in the pool no longer finds the effect.
   */
  private end(): void {
    this.releaseEvts();
    DBFactory.instance.simpleDestory(this.m_db, this.m_factory);
    ZQAniEffect.allZQAniEffects.delete(this.uid);
    this.m_db = undefined;
    this.m_params = undefined;
    this.m_factory = undefined;
    this.setDbComplete();
    this.removeChildren();
    this.removeFromParent();
  }
}

/**
 * Finds the id list of one pool and makes missing levels on the way, so even a lookup leaves an
 * empty list behind. Callers push to and pop from the stored list itself.
 */
const idsOf = (poolKey: string, resKey: string): number[] => {
  const pools = ZQAniEffect.effPool.get(poolKey) ?? new Map<string, number[]>();
  ZQAniEffect.effPool.set(poolKey, pools);
  return listAt(pools, resKey);
};

/** Holds an object by its middle; a picture may still be on its way. */
const centred = (display: Container): void => {
  if (display instanceof Picture) display.middle = true;
  else display.pivot.set(display.width / 2, display.height / 2);
};
/**
 * The object goes to 0, 0 so that the container alone gives its place in the slot.
 */
const wrapped = (display: Container): Container => {
  const around = new Group();
  display.position.set(0, 0);
  around.addChild(display);
  return around;
};
