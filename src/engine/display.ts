import { Container, extensions, NineSliceSprite, Point, type PointData, Sprite, Texture } from 'pixi.js';
import { fetchPicture, fetchRes, getTexture, hasRes } from './resources';

export type { FederatedPointerEvent, PointData } from 'pixi.js';
export { Container, Graphics, Point, Rectangle, Texture } from 'pixi.js';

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

declare global {
  namespace PixiMixins {
    interface Container extends Partial<Record<Bond, number>> {
      bonds?: Partial<Record<Bond, number>>;
      /** Whether it stands on the stage now. */
      staged: boolean;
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
    this.bonds = { ...this.bonds, [name]: value };
    settle(this);
  },
});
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
  if (centre !== undefined) return [(room - length) / 2 + centre, length];
  if (start !== undefined && end !== undefined) return [start, room - start - end];
  if (end !== undefined) return [room - length - end, length];
  return [start, length];
};

/** Puts a part where its bonds want it, now that its own size or its group's has changed. */
export const settle = (part: Container): void => {
  const group = part.parent;
  if (!(group instanceof Group)) return;
  if (group.flow) {
    group.arrange();
    return;
  }
  const held = part.bonds;
  if (!held) return;
  const [x, width] = span(group.width, part.width, held.left, held.right, held.centerX);
  const [y, height] = span(group.height, part.height, held.top, held.bottom, held.centerY);
  if (width !== part.width) part.width = width;
  if (height !== part.height) part.height = height;
  if (x !== undefined) part.x = x + part.pivot.x;
  if (y !== undefined) part.y = y + part.pivot.y;
};

// ── On and off the stage ─────────────────────────────────────────────────────

/** Children first: a component finds its parts ready. */
const enter = (object: Container): void => {
  if (object.staged) return;
  object.staged = true;
  for (const child of [...object.children]) if (child.parent === object) enter(child);
  if (object.staged) object.emit('onStage');
};
const leave = (object: Container): void => {
  if (!object.staged) return;
  object.staged = false;
  for (const child of [...object.children]) leave(child);
  if (!object.staged) object.emit('offStage');
};

/** Calls back once, when the object first stands on the stage, however deep in what is added. */
export const whenOnStage = (object: Container, then: () => void): void => {
  if (object.staged) then();
  else object.once('onStage', then);
};

// ── Layout ───────────────────────────────────────────────────────────────────

/** Lays a group's children out: gives each its place. */
export type Flow = (children: readonly Container[], group: Group) => void;

export const inRow =
  (gap = 0): Flow =>
  (children) => {
    let x = 0;
    for (const child of children) {
      if (!child.visible) continue;
      child.x = x + child.pivot.x;
      x += child.width + gap;
    }
  };
export const inColumn =
  (gap = 0): Flow =>
  (children) => {
    let y = 0;
    for (const child of children) {
      if (!child.visible) continue;
      child.y = y + child.pivot.y;
      y += child.height + gap;
    }
  };
export const inTiles =
  (columns: number, gapX = 0, gapY = gapX): Flow =>
  (children) => {
    children.forEach((child, i) => {
      child.position.set(
        (i % columns) * (child.width + gapX) + child.pivot.x,
        Math.floor(i / columns) * (child.height + gapY) + child.pivot.y,
      );
    });
  };

/**
 * A container with a size of its own, which places its children by their bonds or in a flow.
 * Like that of every object here, its size leaves its own scale out.
 */
export class Group extends Container {
  private flowing?: Flow;
  private w?: number;
  private h?: number;
  private arranging = false;
  private centred = false;

  constructor() {
    super();
    this.on('childAdded', this.childCame, this);
    this.on('childRemoved', this.childLeft, this);
  }

  get flow(): Flow | undefined {
    return this.flowing;
  }
  set flow(flow: Flow | undefined) {
    this.flowing = flow;
    this.arrange();
  }
  /** Turns and grows about its middle; x and y are then its middle too. */
  get middle(): boolean {
    return this.centred;
  }
  set middle(on: boolean) {
    this.centred = on;
    this.resized();
  }
  override get width(): number {
    return this.w ?? this.extent('x', 'width');
  }
  override set width(value: number) {
    if (value === this.w) return;
    this.w = value;
    this.resized();
  }
  override get height(): number {
    return this.h ?? this.extent('y', 'height');
  }
  override set height(value: number) {
    if (value === this.h) return;
    this.h = value;
    this.resized();
  }

  /** Beyond the end it appends. */
  override addChildAt<T extends Container>(child: T, index: number): T {
    const last = this.children.length - (child.parent === this ? 1 : 0);
    return super.addChildAt(child, Math.max(0, Math.min(index, last)));
  }
  /** The first child of that name. */
  named<T extends Container = Container>(name: string): T | undefined {
    return this.children.find((child) => child.label === name) as T | undefined;
  }

  arrange(): void {
    if (!this.flow || this.arranging) return;
    this.arranging = true;
    this.flow(this.children, this);
    this.arranging = false;
    if (this.w === undefined || this.h === undefined) settle(this);
  }

  private resized(): void {
    if (this.centred) this.pivot.set(this.width / 2, this.height / 2);
    if (this.flow) this.arrange();
    else for (const child of this.children) if (child.bonds) settle(child);
    settle(this);
  }

  private childCame(child: Container): void {
    if (this.flow) this.arrange();
    else if (child.bonds) settle(child);
    if (this.staged) enter(child);
  }
  private childLeft(child: Container): void {
    leave(child);
    if (this.flow) this.arrange();
  }

  private extent(at: 'x' | 'y', size: 'width' | 'height'): number {
    let end = 0;
    for (const child of this.children) {
      const scale = child.scale[at];
      const near = -child.pivot[at] * scale;
      end = Math.max(end, child[at] + Math.max(near, near + child[size] * scale));
    }
    return end;
  }
}

/** The stage: 1280 wide, as high as the window's proportions make it. */
export const stage = new Group();
stage.label = 'stage';
stage.width = 1280;
stage.height = 720;
stage.staged = true;

// ── Pictures ─────────────────────────────────────────────────────────────────

/** Distances of the four cuts of a nine-slice from the picture's edges. */
export interface Borders {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

/** What shows a picture by its key or address: the newest request lands, none after the end. */
class Source {
  private wanted = '';
  constructor(private readonly show: (texture: Texture) => void) {}

  get key(): string {
    return this.wanted;
  }
  set key(key: string) {
    this.wanted = key;
    const ready = getTexture(key);
    this.show(ready ?? Texture.EMPTY);
    if (ready || !key) return;
    const land = (texture?: Texture): void => {
      if (this.wanted === key && texture) this.show(texture);
    };
    if (hasRes(key)) fetchRes(key, () => land(getTexture(key)));
    else if (/^(https?:|data:|blob:|\/)/.test(key)) fetchPicture(key, land);
  }
  end(): void {
    this.wanted = '\0';
  }
}

/** A picture by its key. Its size stretches it and never touches its scale. */
export class Picture extends Sprite {
  private w?: number;
  private h?: number;
  private readonly source = new Source((texture) => {
    this.texture = texture;
  });

  constructor(key: string | Texture = '') {
    super(key instanceof Texture ? key : Texture.EMPTY);
    if (typeof key === 'string' && key) this.key = key;
  }

  /** The key or address of what it shows. */
  get key(): string {
    return this.source.key;
  }
  set key(key: string) {
    this.source.key = key;
  }
  override get texture(): Texture {
    return super.texture;
  }
  override set texture(texture: Texture) {
    super.texture = texture;
    if (this.bonds || this.parent) settle(this);
  }

  override get width(): number {
    return this.w ?? (this.texture === Texture.EMPTY ? 0 : this.texture.orig.width);
  }
  override set width(value: number) {
    this.w = value;
    this.onViewUpdate();
  }
  override get height(): number {
    return this.h ?? (this.texture === Texture.EMPTY ? 0 : this.texture.orig.height);
  }
  override set height(value: number) {
    this.h = value;
    this.onViewUpdate();
  }

  /** The drawn rectangle: the texture's own, stretched to the asked size. */
  override get visualBounds() {
    const bounds = super.visualBounds;
    const { width, height } = this.texture.orig;
    if (this.w !== undefined) {
      bounds.minX *= this.w / width;
      bounds.maxX *= this.w / width;
    }
    if (this.h !== undefined) {
      bounds.minY *= this.h / height;
      bounds.maxY *= this.h / height;
    }
    return bounds;
  }
  override updateBounds(): void {
    this._bounds.minX = 0;
    this._bounds.minY = 0;
    this._bounds.maxX = this.width;
    this._bounds.maxY = this.height;
  }

  override destroy(): void {
    this.source.end();
    super.destroy();
  }
}

/** A picture whose corners keep their shape while its size changes. */
export class Frame extends NineSliceSprite {
  private sized = { width: false, height: false };
  private readonly source = new Source((texture) => {
    this.texture = texture;
    if (!this.sized.width) super.width = texture.orig.width;
    if (!this.sized.height) super.height = texture.orig.height;
    if (this.parent) settle(this);
  });

  constructor(key = '', borders: number | Borders = 0) {
    const { left, top, right, bottom } =
      typeof borders === 'number' ? { left: borders, top: borders, right: borders, bottom: borders } : borders;
    super({
      texture: Texture.EMPTY,
      leftWidth: left,
      topHeight: top,
      rightWidth: right,
      bottomHeight: bottom,
      width: 0,
      height: 0,
    });
    if (key) this.key = key;
  }

  get key(): string {
    return this.source.key;
  }
  set key(key: string) {
    this.source.key = key;
  }
  override get width(): number {
    return super.width;
  }
  override set width(value: number) {
    // The base sets its first size before this class has fields.
    if (this.sized) this.sized.width = true;
    super.width = value;
  }
  override get height(): number {
    return super.height;
  }
  override set height(value: number) {
    if (this.sized) this.sized.height = true;
    super.height = value;
  }

  override destroy(): void {
    this.source.end();
    super.destroy();
  }
}

// ── Places ───────────────────────────────────────────────────────────────────

/** A rotation as geometry wants it: from -180 to 180 degrees. */
export const heading = (object: Container): number => {
  const turn = object.angle % 360;
  return turn > 180 ? turn - 360 : turn < -180 ? turn + 360 : turn;
};

const chain: Container[] = [];
/** A point of an object in stage pixels, right at once, also while the object hangs in the air. */
export const toStage = (object: Container, { x, y }: PointData, out = new Point()): Point => {
  out.set(x, y);
  for (let one: Container | null = object; one && one !== stage; one = one.parent) {
    one.updateLocalTransform();
    one.localTransform.apply(out, out);
  }
  return out;
};
/** A stage point as an object sees it. */
export const fromStage = (object: Container, { x, y }: PointData, out = new Point()): Point => {
  out.set(x, y);
  chain.length = 0;
  for (let one: Container | null = object; one && one !== stage; one = one.parent) chain.push(one);
  for (let i = chain.length - 1; i >= 0; i--) {
    chain[i].updateLocalTransform();
    chain[i].localTransform.applyInverse(out, out);
  }
  return out;
};

const probe = new Point();
/** Whether a stage point lies on an object's rectangle; the object may be invisible. */
export const hits = (object: Container, point: PointData): boolean => {
  const { x, y } = fromStage(object, point, probe);
  return x >= 0 && y >= 0 && x <= object.width && y <= object.height;
};
