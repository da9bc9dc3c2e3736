import { Bounds, type BoundsData, Container, extensions, ObservablePoint, TexturePool, ViewContainer } from 'pixi.js';

/** Where a part stands in its group: at x and y, or at a distance from the group's edges or centre. */
export interface Place {
  x?: number;
  y?: number;
  width?: number;
  height?: number;
  left?: number;
  right?: number;
  top?: number;
  bottom?: number;
  centerX?: number;
  centerY?: number;
  /** Turns and grows about its middle; x and y are then its middle too. */
  middle?: boolean;
  scale?: number;
  alpha?: number;
  angle?: number;
  visible?: boolean;
}

type Bond = 'left' | 'right' | 'top' | 'bottom' | 'centerX' | 'centerY';
type Axis = 'x' | 'y';

declare global {
  namespace PixiMixins {
    interface Container extends Partial<Record<Bond, number>> {
      bonds?: Partial<Record<Bond, number>>;
      /** Turns and grows about its middle; x and y are then its middle too. */
      middle: boolean;
      centred?: boolean;
      /** Whether it stands on the stage now. */
      staged: boolean;
      /** `scale` and `pivot` by their numbers: what a tween of the object itself can move, and stop moving. */
      scaleX: number;
      scaleY: number;
      pivotX: number;
      pivotY: number;
    }
    interface ContainerEvents {
      /** It and everything above it stand on the stage. */
      onStage: [];
      offStage: [];
    }
  }
}

const bond = (name: Bond): PropertyDescriptor => ({
  configurable: true,
  get(this: Container) {
    return this.bonds?.[name];
  },
  set(this: Container, value: number | undefined) {
    this.bonds ??= {};
    this.bonds[name] = value;
    settle(this);
  },
});
/** Written out: these move every frame, and computed names are slow. */
const points: Pick<Container, 'scaleX' | 'scaleY' | 'pivotX' | 'pivotY'> & ThisType<Container> = {
  get scaleX() {
    return this._scale.x;
  },
  set scaleX(value) {
    this.scale.x = value;
  },
  get scaleY() {
    return this._scale.y;
  },
  set scaleY(value) {
    this.scale.y = value;
  },
  get pivotX() {
    return this._pivot.x;
  },
  set pivotX(value) {
    this.pivot.x = value;
  },
  get pivotY() {
    return this._pivot.y;
  },
  set pivotY(value) {
    this.pivot.y = value;
  },
};
extensions.mixin(Container, points);
extensions.mixin(
  Container,
  Object.defineProperties(
    { staged: false },
    {
      left: bond('left'),
      right: bond('right'),
      top: bond('top'),
      bottom: bond('bottom'),
      centerX: bond('centerX'),
      centerY: bond('centerY'),
      middle: {
        configurable: true,
        get(this: Container) {
          return !!this.centred;
        },
        set(this: Container, on: boolean) {
          this.centred = on;
          if (on) resized(this);
        },
      },
    },
  ),
);

/** One axis of a bound part: its place, and its length when both ends are held. */
export const span = (
  room: number,
  length: number,
  start?: number,
  end?: number,
  centre?: number,
): [at: number | undefined, length: number] => {
  // Letters between two pixels are blurred.
  if (centre !== undefined) return [Math.round((room - length) / 2) + centre, length];
  if (start !== undefined && end !== undefined) return [start, room - start - end];
  if (end !== undefined) return [room - length - end, length];
  return [start, length];
};

/** How much of its length a part takes. What turns about its middle grows over its neighbours instead of pushing them. */
const share = (object: Container, axis: Axis): number => (object.centred ? 1 : Math.abs(object._scale[axis]));
/** From the near edge of a part to the point that its x or y means. */
const reach = (object: Container, axis: Axis): number => {
  const scale = object._scale[axis];
  if (object.centred || scale >= 0) return object._pivot[axis] * share(object, axis);
  return (object[axis === 'x' ? 'width' : 'height'] - object._pivot[axis]) * -scale;
};

/** Tells an object's group that its size has changed. */
export const settle = (object: Container): void => {
  if (object.parent instanceof Group) object.parent.settleChild(object);
};
/** What every object says of itself once its own size is another. */
export const resized = (object: Container): void => {
  if (object.centred) object.pivot.set(object.width / 2, object.height / 2);
  settle(object);
};

/** Stretches the bounds of a picture to the size that it was given, if any. */
export const stretch = (
  bounds: BoundsData,
  { width, height }: { width: number; height: number },
  w?: number,
  h?: number,
): BoundsData => {
  if (w !== undefined && width) {
    bounds.minX *= w / width;
    bounds.maxX *= w / width;
  }
  if (h !== undefined && height) {
    bounds.minY *= h / height;
    bounds.maxY *= h / height;
  }
  return bounds;
};

// ── On and off the stage ─────────────────────────────────────────────────────

/** Children first: a component finds its parts ready. */
const enter = (object: Container): void => {
  if (object.staged) return;
  object.staged = true;
  if (object.children.length) for (const child of [...object.children]) if (child.parent === object) enter(child);
  if (object.staged) object.emit('onStage');
};
const leave = (object: Container): void => {
  if (!object.staged) return;
  object.staged = false;
  if (object.children.length) for (const child of [...object.children]) leave(child);
  if (!object.staged) object.emit('offStage');
};

/** Calls back once, when the object first stands on the stage, however deep in what is added. */
export const whenOnStage = (object: Container, then: () => void): void => {
  if (object.staged) then();
  else object.once('onStage', then);
};

// ── The end ──────────────────────────────────────────────────────────────────

/** Gives back what the renderer keeps of a tree that is off the stage: through it every part would hold the whole. */
export const unloadTree = (object: Container): void => {
  if (object instanceof ViewContainer) object.unload();
  for (const child of object.children) unloadTree(child);
};
/** Frees the sheets of texts that nobody shows any more: by itself their pool only grows. */
export const freeSheets = (): void => TexturePool.clear();

const still = { _onUpdate() {} };
const nowhere = new ObservablePoint(still, 0, 0);
const unscaled = new ObservablePoint(still, 1, 1);
/** What a destroyed object is still told, by a late answer or a closing animation, moves nothing and breaks nothing. */
export const bury = (object: Container): void => {
  object._position = object._pivot = object._skew = object._origin = nowhere;
  object._scale = unscaled;
  object.effects = [];
  if ('_bounds' in object) object._bounds = new Bounds(0, 0, 0, 0);
};

// ── Layout ───────────────────────────────────────────────────────────────────

/** Lays a group's children out; hidden ones and those held by bonds are not among them. */
export type Flow = (children: readonly Container[], width?: number, height?: number) => void;

/** Where the children of a row or column stand across it; without, they keep their own place. */
export type Across = 'start' | 'middle' | 'end';

const inLine =
  (axis: Axis, gap: number, across?: Across): Flow =>
  (children, width, height) => {
    const [length, breadth, side] =
      axis === 'x' ? (['width', 'height', 'y'] as const) : (['height', 'width', 'x'] as const);
    const broad = (child: Container): number => child[breadth] * share(child, side);
    const room = across ? ((axis === 'x' ? height : width) ?? Math.max(0, ...children.map(broad))) : 0;
    const part = { start: 0, middle: 0.5, end: 1 }[across ?? 'start'];
    let at = 0;
    for (const child of children) {
      child[axis] = at + reach(child, axis);
      at += child[length] * share(child, axis) + gap;
      if (across) child[side] = (room - broad(child)) * part + reach(child, side);
    }
  };
export const inRow = (gap = 0, across?: Across): Flow => inLine('x', gap, across);
export const inColumn = (gap = 0, across?: Across): Flow => inLine('y', gap, across);
export const inTiles =
  (columns: number, gapX = 0, gapY = gapX): Flow =>
  (children) => {
    for (const [i, child] of children.entries()) {
      const column = i % columns;
      child.x = column * (child.width * share(child, 'x') + gapX) + reach(child, 'x');
      child.y = ((i - column) / columns) * (child.height * share(child, 'y') + gapY) + reach(child, 'y');
    }
  };

/**
 * A container that places its children by their bonds or in a flow. It is as large as it is told, else as its children
 * reach. Like that of every object here, its size leaves its own scale out.
 */
export class Group extends Container {
  #flowing?: Flow;
  #w?: number;
  #h?: number;
  #busy = false;

  constructor() {
    super();
    this.on('childAdded', this.#childCame, this);
    this.on('childRemoved', this.#childLeft, this);
  }

  get flow(): Flow | undefined {
    return this.#flowing;
  }
  set flow(flow: Flow | undefined) {
    for (const child of this.children) {
      child.off('visibleChanged', this.#childShown, this);
      if (flow) child.on('visibleChanged', this.#childShown, this);
    }
    this.#flowing = flow;
    this.settleChild();
  }

  override get width(): number {
    return this.#w ?? this.#extent('x');
  }
  /** `NaN` gives it back to its children. */
  override set width(value: number) {
    const wanted = Number.isNaN(value) ? undefined : value;
    if (wanted === this.#w) return;
    this.#w = wanted;
    this.arrange();
    resized(this);
  }
  override get height(): number {
    return this.#h ?? this.#extent('y');
  }
  override set height(value: number) {
    const wanted = Number.isNaN(value) ? undefined : value;
    if (wanted === this.#h) return;
    this.#h = wanted;
    this.arrange();
    resized(this);
  }
  /** What is there already comes to the front. */
  override addChild<T extends Container[]>(...children: T): T[0] {
    const again = this.#flowing && children[0]?.parent === this;
    super.addChild(...children);
    if (again) this.arrange();
    return children[0];
  }
  /** Beyond the end it appends. */
  override addChildAt<T extends Container>(child: T, index: number): T {
    const last = this.children.length - (child.parent === this ? 1 : 0);
    super.addChildAt(child, Math.max(0, Math.min(index, last)));
    if (this.#flowing) this.arrange();
    return child;
  }
  override setChildIndex(child: Container, index: number): void {
    this.addChildAt(child, index);
  }
  /** The first child of that name. */
  named<T extends Container = Container>(name: string): T | undefined {
    return this.children.find((child) => child.label === name) as T | undefined;
  }

  /** Puts all children in their places. */
  arrange(): void {
    if (this.#busy) return;
    this.#busy = true;
    if (this.#flowing) {
      this.#flowing(
        this.children.filter((child) => child.visible && !child.bonds),
        this.#w,
        this.#h,
      );
    }
    for (const child of this.children) if (child.bonds) this.#hold(child);
    this.#busy = false;
  }

  /** A child's size or bonds have changed, or one has gone. */
  settleChild(child?: Container): void {
    if (this.#busy) return;
    const open = this.#w === undefined || this.#h === undefined;
    // However far the children reach, those held by the far edges follow.
    if (this.#flowing || open) this.arrange();
    else if (child?.bonds) this.#hold(child);
    if (open) resized(this);
  }

  override destroy(options?: Parameters<Container['destroy']>[0]): void {
    if (this.destroyed) return;
    super.destroy(options);
    bury(this);
  }

  #hold(child: Container): void {
    const { left, right, top, bottom, centerX, centerY } = child.bonds ?? {};
    const across = share(child, 'x');
    const [x, width] = span(this.width, child.width * across, left, right, centerX);
    if (left !== undefined && right !== undefined) child.width = width / across;
    if (x !== undefined) child.x = x + reach(child, 'x');
    const down = share(child, 'y');
    const [y, height] = span(this.height, child.height * down, top, bottom, centerY);
    if (top !== undefined && bottom !== undefined) child.height = height / down;
    if (y !== undefined) child.y = y + reach(child, 'y');
  }

  #childShown(): void {
    this.settleChild();
  }
  #childCame(child: Container): void {
    if (this.#flowing) child.on('visibleChanged', this.#childShown, this);
    this.settleChild(child);
    if (this.staged) enter(child);
  }
  #childLeft(child: Container): void {
    if (this.#flowing) child.off('visibleChanged', this.#childShown, this);
    leave(child);
    // A list may have left it out of sight.
    child.culled = false;
    if (!this.destroyed) this.settleChild();
  }

  /** How far the children reach to the right or down. Lists ask this of every cell, so it measures no more than it must. */
  #extent(axis: Axis): number {
    const onX = axis === 'x';
    let end = 0;
    for (const child of this.children) {
      if (!child.visible || !child.measurable) continue;
      const { bonds } = child;
      const far = bonds && (onX ? bonds.right : bonds.bottom);
      if (far !== undefined || (bonds && (onX ? bonds.centerX : bonds.centerY)) !== undefined) {
        // What follows this group's size has no say in it, except that it needs its own room.
        if ((onX ? bonds?.left : bonds?.top) !== undefined) continue;
        end = Math.max(end, (onX ? child.width : child.height) * share(child, axis) + (far ?? 0));
        continue;
      }
      child.updateLocalTransform();
      const { a, b, c, d, tx, ty } = child.localTransform;
      const wide = onX ? a : b;
      const high = onX ? c : d;
      let reached = onX ? tx : ty;
      if (wide > 0) reached += wide * child.width;
      if (high > 0) reached += high * child.height;
      end = Math.max(end, reached);
    }
    return end;
  }
}
