import { Rectangle, Sprite, Texture } from 'pixi.js';
import type { ArmatureEvent } from './armature/read';
import { bury, resized, stretch } from './display/Group';
import type { ClipSheet } from './resourceList';
import { getJson, getTexture } from './resources';
import { reportStepError, ticker } from './ticker';

/** What a clip shows, cut once for all clips of that name. */
interface Film {
  rate: number;
  frames: readonly Texture[];
  /** First frames of the labels, in order; a label reaches to the next one. */
  labels: ReadonlyArray<readonly [name: string, first: number]>;
  events: ReadonlyMap<number, ArmatureEvent>;
}

/** By the sheet's picture: what is cut from it is forgotten with it. */
const films = new WeakMap<Texture, Map<string, Film>>();

/**
 * A part of a picture that may itself be a part of a larger one, without its clear edges. `detail` is how many pixels it has
 * for each that it shows.
 */
const cut = (picture: Texture, [x, y, width, height, offsetX, offsetY]: readonly number[], detail: number): Texture => {
  const { frame, trim } = picture;
  const left = Math.max(x, trim?.x ?? 0);
  const top = Math.max(y, trim?.y ?? 0);
  const right = Math.min(x + width, (trim?.x ?? 0) + frame.width);
  const bottom = Math.min(y + height, (trim?.y ?? 0) + frame.height);
  const size = { width: Math.max(0, right - left), height: Math.max(0, bottom - top) };
  return new Texture({
    source: picture.source,
    frame: new Rectangle(frame.x + left - (trim?.x ?? 0), frame.y + top - (trim?.y ?? 0), size.width, size.height),
    orig: new Rectangle(offsetX, offsetY, width / detail, height / detail),
    trim: new Rectangle(
      offsetX + (left - x) / detail,
      offsetY + (top - y) / detail,
      size.width / detail,
      size.height / detail,
    ),
  });
};

const filmOf = (sheet: string, name: string): Film | undefined => {
  const picture = getTexture(`${sheet}_png`);
  const data = getJson<ClipSheet>(`${sheet}_json`)?.clips[name];
  if (!picture || !data?.frames.length) return undefined;
  let known = films.get(picture);
  if (!known) films.set(picture, (known = new Map()));
  let film = known.get(name);
  if (!film) {
    const events = Object.entries(data.events ?? {});
    film = {
      rate: data.rate,
      frames: data.frames.map((frame) => cut(picture, frame, data.detail ?? 1)),
      labels: Object.entries(data.labels ?? {}).sort(([, a], [, b]) => a - b),
      events: new Map(events.map(([at, event]) => [Number(at), { type: 'frameEvent', name: event, animation: name }])),
    };
    known.set(name, film);
  }
  return film;
};

/** Whether a sheet is there and has a clip of that name. */
export const hasClip = (sheet: string, name = sheet): boolean => !!filmOf(sheet, name);

/**
 * A frame animation. Without a sheet it is empty: it can be placed and played all the same, and filled later.
 * It reports `frameEvent` with an `ArmatureEvent` as a marked frame begins, and `complete` after the last pass.
 */
export class Clip extends Sprite {
  /** Where a pool finds it again. */
  key?: string;
  /** Frames a second, fractions too. */
  rate = 0;

  private film?: Film;
  /** Frames count from 1. */
  private at = 1;
  /** How much of the frame has passed, from 0 to 1. */
  private spent = 0;
  private first = 1;
  private last = 1;
  /** The frame has begun, and its event is still to come. */
  private begun = false;
  private moving = false;
  private passes = 0;
  private done?: () => void;
  /** Where an empty clip shall stand once it is filled, and what from: its sheet may still be on its way. */
  private wanted?: string | number;
  private late?: readonly [sheet: string, name?: string];
  private listed = false;
  private w?: number;
  private h?: number;

  constructor(sheet?: string, name = sheet) {
    super(Texture.EMPTY);
    this.on('onStage', this.join, this);
    if (sheet && !this.fill(sheet, name)) this.late = [sheet, name];
  }

  /** Gives it a clip of a sheet, at its first frame or where it was told to stand or play; false leaves it as it was. */
  fill(sheet: string, name = sheet): boolean {
    const film = filmOf(sheet, name);
    if (!film) return false;
    if (this.film || !this.rate) this.rate = film.rate;
    const wanted = this.film ? undefined : this.wanted;
    this.film = film;
    this.wanted = undefined;
    this.go(wanted ?? 1);
    resized(this);
    return true;
  }

  /** Whether it has anything to show. */
  get filled(): boolean {
    return !!this.film;
  }
  get playing(): boolean {
    return this.moving;
  }
  /** The frame it shows, from 1. */
  get frame(): number {
    return this.at;
  }
  /** Where the first frame's picture stands relative to the clip's origin. */
  get offsetX(): number {
    return this.film?.frames[0].orig.x ?? 0;
  }
  get offsetY(): number {
    return this.film?.frames[0].orig.y ?? 0;
  }

  /**
   * Plays so many times, by itself without end: a label's frames, or the whole clip beginning at a frame or where it
   * stands. `done` runs after the last pass, unless something else was played or it was stopped before.
   */
  play(from?: string | number, times = -1, done?: () => void): void {
    if (this.late && !this.film) this.fill(...this.late);
    if (from !== undefined) this.go(from);
    else if (this.film && !this.moving && this.at === this.last) this.go(this.first);
    this.passes = times > 0 ? times : Number.POSITIVE_INFINITY;
    this.done = done;
    this.moving = true;
    this.join();
  }
  /** Stops on a frame or label, by itself where it is. */
  stop(at?: string | number): void {
    this.moving = false;
    this.done = undefined;
    if (at !== undefined) this.go(at);
  }

  /** Size of the frame's picture before its own scale; setting it stretches the picture, `NaN` gives it back. */
  override get width(): number {
    return this.w ?? (this.film && !this.destroyed ? this.texture.orig.width : 0);
  }
  override set width(value: number) {
    this.w = Number.isNaN(value) ? undefined : value;
    this.onViewUpdate();
    resized(this);
  }
  override get height(): number {
    return this.h ?? (this.film && !this.destroyed ? this.texture.orig.height : 0);
  }
  override set height(value: number) {
    this.h = Number.isNaN(value) ? undefined : value;
    this.onViewUpdate();
    resized(this);
  }
  override get visualBounds() {
    return stretch(super.visualBounds, this.texture.orig, this.w, this.h);
  }
  /** Touches hit the picture where it stands, not where the origin is. */
  override updateBounds(): void {
    if (this.destroyed) return;
    const { minX, minY, maxX, maxY } = this.visualBounds;
    this._bounds.set(minX, minY, maxX, maxY);
  }

  override destroy(): void {
    if (this.destroyed) return;
    this.stop();
    super.destroy();
    bury(this);
  }

  /** Whether the clock has to move it: an endless play off the stage stands still, and can be forgotten. */
  get ticks(): boolean {
    return this.moving && (this.staged || this.passes !== Number.POSITIVE_INFINITY);
  }
  /** The clock's part. Whoever listens may play, stop, fill or destroy it: every round looks anew. */
  advance(ms: number): void {
    for (let left = ms; this.moving; ) {
      if (!this.film) {
        if (this.passes !== Number.POSITIVE_INFINITY) this.end();
        else if (this.late) this.fill(...this.late);
        return;
      }
      if (this.begun) {
        this.begun = false;
        const event = this.film.events.get(this.at);
        if (event) this.emit('frameEvent', event);
        continue;
      }
      if (!(this.rate > 0)) return;
      const need = ((1 - this.spent) * 1000) / this.rate;
      // Sums of fractions fall short of a whole frame by a hair.
      if (left < need - 1e-6) {
        this.spent += (left * this.rate) / 1000;
        return;
      }
      left = Math.max(0, left - need);
      this.spent = 0;
      if (this.at < this.last) this.at++;
      else if (--this.passes > 0) this.at = this.first;
      else {
        this.end();
        continue;
      }
      this.begun = true;
      this.show();
    }
  }

  private end(): void {
    const { done } = this;
    this.stop();
    this.emit('complete');
    done?.();
  }
  private join(): void {
    if (this.listed || !this.ticks) return;
    this.listed = true;
    running.push(this);
  }
  /** Called by the clock as it lets the clip go. */
  letGo(): void {
    this.listed = false;
  }

  private go(to: string | number): void {
    this.spent = 0;
    this.begun = true;
    if (!this.film) {
      this.wanted = to;
      return;
    }
    const { labels, frames } = this.film;
    const label = labels.findIndex(([name]) => name === to);
    this.first = label < 0 ? 1 : labels[label][1];
    this.last = (label >= 0 && labels[label + 1]?.[1] - 1) || frames.length;
    this.at = typeof to === 'number' ? Math.min(frames.length, Math.max(1, Math.floor(to))) : this.first;
    this.show();
  }
  private show(): void {
    if (this.film && !this.destroyed) this.texture = this.film.frames[this.at - 1];
  }
}

const running: Clip[] = [];

ticker.add('animations', (ms) => {
  const last = running.length;
  for (let i = 0; i < last; i++) {
    if (!running[i].ticks) continue;
    try {
      running[i].advance(ms);
    } catch (error) {
      reportStepError(error);
    }
  }
  let to = 0;
  for (const clip of running) {
    if (clip.ticks) running[to++] = clip;
    else clip.letGo();
  }
  running.length = to;
});
