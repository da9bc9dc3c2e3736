import { type Matrix, Sprite, Texture } from 'pixi.js';
import { FRAME_PIPE } from '../render/FramePipe';
import { fetchPicture, fetchRes, getTexture, hasRes } from '../resources';
import { bury, resized, stretch } from './Group';

/** Distances of the four cuts of a frame from the picture's edges; each may be 0. */
export interface Borders {
  left: number;
  top: number;
  right: number;
  bottom: number;
}
const evenly = (width: number): Borders => ({ left: width, top: width, right: width, bottom: width });

const ADDRESS = /^(https?:|data:|blob:|\/)/;

/**
 * A picture by its key or address, which may arrive late. Its size stretches it and never touches its scale; with
 * borders the corners keep their shape, as those of a frame do.
 */
export class Picture extends Sprite {
  #w?: number;
  #h?: number;
  #wanted = '';
  #cuts?: Borders;

  constructor(source: string | Texture = '', borders?: number | Borders) {
    super(source instanceof Texture ? source : Texture.EMPTY);
    if (borders !== undefined) this.borders = borders;
    if (typeof source === 'string') this.key = source;
  }

  /** The key or address of what it shows. The newest one wins, whatever arrives when; none arrives after the end. */
  get key(): string {
    return this.#wanted;
  }
  set key(key: string | undefined | null) {
    const wanted = key ?? '';
    this.#wanted = wanted;
    const ready = getTexture(wanted);
    this.#show(ready ?? Texture.EMPTY);
    if (ready || !wanted) return;
    const land = (texture?: Texture): void => {
      if (this.#wanted === wanted && texture && !this.destroyed) this.#show(texture);
    };
    if (hasRes(wanted) || !ADDRESS.test(wanted)) fetchRes(wanted, () => land(getTexture(wanted)));
    else fetchPicture(wanted, land);
  }
  override get texture(): Texture {
    return super.texture;
  }
  override set texture(texture: Texture) {
    // The base sets its first texture before this class has fields.
    if (!(#wanted in this)) {
      super.texture = texture;
      return;
    }
    this.#wanted = '';
    this.#show(texture);
  }

  /** Where the picture is cut into a frame. */
  get borders(): Borders | undefined {
    return this.#cuts;
  }
  set borders(borders: number | Borders | undefined) {
    const pipe = borders === undefined ? 'sprite' : FRAME_PIPE;
    this.#cuts = typeof borders === 'number' ? evenly(borders) : borders;
    if (pipe !== this.renderPipeId) {
      this.unload();
      (this as { renderPipeId: string }).renderPipeId = pipe;
      if (this.parentRenderGroup) this.parentRenderGroup.structureDidChange = true;
    }
    this.onViewUpdate();
  }

  /** `NaN` gives the picture its own size back. */
  override get width(): number {
    return this.#w ?? (this._texture === Texture.EMPTY ? 0 : (this._texture?.orig.width ?? 0));
  }
  override set width(value: number) {
    const wanted = Number.isNaN(value) ? undefined : value;
    if (wanted === this.#w) return;
    this.#w = wanted;
    this.onViewUpdate();
    resized(this);
  }
  override get height(): number {
    return this.#h ?? (this._texture === Texture.EMPTY ? 0 : (this._texture?.orig.height ?? 0));
  }
  override set height(value: number) {
    const wanted = Number.isNaN(value) ? undefined : value;
    if (wanted === this.#h) return;
    this.#h = wanted;
    this.onViewUpdate();
    resized(this);
  }

  /** What is drawn: the texture without its clear edges, stretched to the asked size. */
  override get visualBounds() {
    return stretch(super.visualBounds, this._texture.orig, this.#w, this.#h);
  }
  /** Touches hit the whole rectangle, clear edges included. */
  override updateBounds(): void {
    this._bounds.set(0, 0, this.width, this.height);
  }

  /** As a mask the renderer lays its texture out by this alone, and knows nothing of the asked size. */
  override get worldTransform(): Matrix {
    const world = super.worldTransform;
    if (this.measurable) return world;
    const { width, height } = this._texture.orig;
    const [across, down] = [this.width / width, this.height / height];
    return world.set(world.a * across, world.b * across, world.c * down, world.d * down, world.tx, world.ty);
  }

  override destroy(): void {
    if (this.destroyed) return;
    super.destroy();
    bury(this);
  }

  #show(texture: Texture): void {
    if (this.destroyed || texture === this._texture) return;
    const { width, height } = this;
    super.texture = texture;
    if (width !== this.width || height !== this.height) resized(this);
  }
}

/** A rectangle of one colour. */
export class Rect extends Picture {
  constructor(width = 0, height = 0, color = 0xffffff) {
    super(Texture.WHITE);
    this.width = width;
    this.height = height;
    this.tint = color;
  }
}
