import { moved, type Script } from '../../core/motion/script';
import { Component, type Container, Group } from '../../engine/display';
import { rect } from '../../engine/skin';
import { type Ease, ease, removeTweens, tween } from '../../engine/tween';

/** Where a reel's faces stand, from the top down, and how clear they are. */
type Place = readonly [x: number, y: number, alpha: number];
export interface ReelShape {
  width: number;
  height: number;
  places: readonly Place[];
  /** The place of the face that counts. */
  middle: number;
}
/** From one face to the next: as it waits, as it runs, and as it brakes from this far before its goal. */
const [CALM, FAST] = [1000, 125];
const BRAKES = [125, 250, 500, 1000, 2000];
const between = (from: number, to: number, part: number): number => from + (to - from) * part;

/** Faces that glide down along an arc, one after the other. */
export class Reel extends Component {
  /** From the top down. */
  private faces: Container[] = [];
  private readonly holder = new Group();
  /** How far the faces are on their way to the next places. */
  private passed = 0;
  /** The face in the middle, counted from 0. */
  private at = 0;

  constructor(private readonly shape: ReelShape) {
    super();
    const { width, height } = shape;
    const window = rect({ width, height, color: 0 })({});
    this.width = width;
    this.height = height;
    this.holder.mask = window;
    this.addChild(this.holder, window);
  }
  /** As many faces as there are places; the middle shows this one. */
  show(faces: readonly Container[], at: number): void {
    const { middle } = this.shape;
    const { length } = faces;
    for (const old of this.faces) if (!faces.includes(old)) old.destroy({ children: true });
    this.at = at;
    this.faces = faces.map((_, place) => faces[(at + place - middle + 2 * length) % length]);
    this.holder.addChild(...this.faces);
    this.way = 0;
  }
  get way(): number {
    return this.passed;
  }
  set way(part: number) {
    const { places } = this.shape;
    this.passed = part;
    this.faces.forEach((face, place) => {
      const from = places[place];
      const to = places[place + 1];
      // The last one comes in again at the top.
      const [x, y, alpha] = to ? from.map((value, i) => between(value, to[i], part)) : places[0];
      face.visible = !!to || part === 0;
      Object.assign(face, { x, y, alpha });
    });
  }
  private *step(ms: number, curve: Ease = ease.linear): Script {
    yield moved(tween<Reel>(this).to({ way: 1 }, ms, curve));
    const last = this.faces.pop();
    if (last) this.faces.unshift(last);
    this.at = (this.at + this.faces.length - 1) % this.faces.length;
    this.way = 0;
  }
  /** Nothing was drawn yet: it turns slowly for ever. */
  *idle(): Script {
    for (;;) yield* this.step(CALM, ease.sineInOut);
  }
  /** Runs for so long, and brakes before its goal. */
  *roll(to: number, ms: number): Script {
    const { length } = this.faces;
    yield* this.step(CALM, ease.sineInOut);
    for (let ran = 0; ran < ms; ran += FAST) yield* this.step(FAST);
    while ((this.at - to + length) % length !== BRAKES.length) yield* this.step(FAST);
    for (const brake of BRAKES) yield* this.step(brake);
  }
  override destroy(): void {
    if (this.destroyed) return;
    removeTweens(this);
    super.destroy({ children: true });
  }
}
