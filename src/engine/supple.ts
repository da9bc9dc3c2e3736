import { Mesh, MeshGeometry, type Texture } from 'pixi.js';
import type { ClipSheet, FigureData } from './resourceList';
import { getJson, getTexture } from './resources';

/** Each point has its mean and two waves of the stroke, for x and for y. */
const AXIS = 5;
const POINT = 2 * AXIS;
const TURN = Math.PI * 2;

/** A moment of a figure: whoever moves it keeps one and changes it. */
export interface Pose {
  /** Where it is in its stroke, from 0 to 1. */
  stroke: number;
  /** How far it swings, 1 as drawn. */
  reach: number;
  /** How much it curves along its way, in radians a pixel. */
  bend: number;
  /** How far its mouth is open, from 0 to 1. */
  gape: number;
  /** From 1, upright, to -1, belly up. */
  roll: number;
  asleep: boolean;
}
const REST: Pose = { stroke: 0, reach: 1, bend: 0, gape: 0, roll: 1, asleep: false };

/** A figure as the renderer wants it, worked out once for all that look alike. */
interface Shape {
  readonly data: FigureData;
  readonly uvs: Float32Array;
  readonly indices: Uint32Array;
  readonly points: Float32Array;
  readonly gapes: Float32Array;
  /** The first point of the closed eyes. */
  readonly lids: number;
}

/** By the sheet's picture: what is cut from it is forgotten with it. */
const shapes = new WeakMap<Texture, Map<string, Shape>>();

const shapeOf = (data: FigureData, { frame }: Texture): Shape => {
  const uvs: number[] = [];
  const indices: number[] = [];
  const points: number[] = [];
  const gapes: number[] = [];
  let lids = Number.POSITIVE_INFINITY;
  for (const { at, box, cells, swings, gapes: its = [], shut } of data.grids) {
    gapes.push(...its.map((value) => value * data.unit));
    const first = uvs.length / 2;
    if (shut) lids = first;
    const [columns, rows] = cells;
    for (let row = 0; row <= rows; row++) {
      for (let column = 0; column <= columns; column++) {
        const [u, v] = [column / columns, row / rows];
        uvs.push((at[0] + u * at[2]) / frame.width, (at[1] + v * at[3]) / frame.height);
        const from = (row * (columns + 1) + column) * POINT;
        const swing = swings.slice(from, from + POINT).map((value) => value * data.unit);
        swing[0] += box[0] + u * box[2];
        swing[AXIS] += box[1] + v * box[3];
        points.push(...swing);
        if (row === rows || column === columns) continue;
        const corner = first + row * (columns + 1) + column;
        const below = corner + columns + 1;
        indices.push(corner, corner + 1, below, below, corner + 1, below + 1);
      }
    }
  }
  return {
    data,
    uvs: Float32Array.from(uvs),
    indices: Uint32Array.from(indices),
    points: Float32Array.from(points),
    gapes: Float32Array.from(gapes),
    lids,
  };
};

const find = (sheet: string, name: string): [Shape, Texture] | undefined => {
  const picture = getTexture(`${sheet}_png`);
  const data = getJson<ClipSheet>(`${sheet}_json`)?.figures?.[name];
  if (!picture || !data) return undefined;
  let known = shapes.get(picture);
  if (!known) shapes.set(picture, (known = new Map()));
  let shape = known.get(name);
  if (!shape) known.set(name, (shape = shapeOf(data, picture)));
  return [shape, picture];
};

/**
 * A figure that is drawn once and moves all the same: its points swing as in its strokes, as smoothly as the screen shows
 * them. It stands in its frame, from the top left.
 */
export class Supple extends Mesh<MeshGeometry> {
  private readonly positions: Float32Array;

  /** The figure of a sheet, once its files are there. */
  static find(sheet: string, name = sheet): Supple | undefined {
    const found = find(sheet, name);
    return found && new Supple(...found);
  }

  private constructor(
    private readonly shape: Shape,
    texture: Texture,
  ) {
    const positions = new Float32Array(shape.uvs.length);
    const geometry = new MeshGeometry({ positions, uvs: shape.uvs, indices: shape.indices });
    // However many points it has, it is drawn with all others in one go.
    geometry.batchMode = 'batch';
    super({ geometry, texture });
    this.positions = positions;
    this.pose(REST);
  }

  /** Where the picture begins in its frame. */
  get offsetX(): number {
    return this.shape.data.at[0];
  }
  get offsetY(): number {
    return this.shape.data.at[1];
  }
  /** Frames of the stroke, by which its pace is told. */
  get beat(): number {
    return this.shape.data.beat;
  }

  pose({ stroke, reach, bend, gape, roll, asleep }: Readonly<Pose>): void {
    const { positions, shape } = this;
    const { points, gapes, lids, data } = shape;
    // Taken apart by its numbers: a list's own way makes rubbish in every frame.
    const middleX = data.middle[0];
    const middleY = data.middle[1];
    const swing = data.bends ? reach : 1;
    const curve = data.bends * bend;
    const upright = data.bends ? roll : 1;
    const open = gapes.length ? gape : 0;
    const cos = Math.cos(stroke * TURN) * swing;
    const sin = Math.sin(stroke * TURN) * swing;
    const cosTwice = Math.cos(2 * stroke * TURN) * swing;
    const sinTwice = Math.sin(2 * stroke * TURN) * swing;
    const last = asleep ? positions.length : Math.min(positions.length, lids * 2);
    for (let to = 0, at = 0; to < last; to += 2, at += POINT) {
      let x =
        points[at] +
        points[at + 1] * cos +
        points[at + 2] * sin +
        points[at + 3] * cosTwice +
        points[at + 4] * sinTwice;
      let y =
        points[at + 5] +
        points[at + 6] * cos +
        points[at + 7] * sin +
        points[at + 8] * cosTwice +
        points[at + 9] * sinTwice;
      if (open) {
        x += gapes[to] * open;
        y += gapes[to + 1] * open;
      }
      const along = x - middleX;
      const turn = along * curve;
      const down = (y - middleY) * upright;
      positions[to] = x - down * turn;
      positions[to + 1] = middleY + down + (along * turn) / 2;
    }
    // Open eyes have no lids: all their corners meet.
    for (let to = last; to < positions.length; to++) positions[to] = 0;
    this.geometry.getBuffer('aPosition').update();
  }

  override destroy(): void {
    if (this.destroyed) return;
    const { geometry } = this;
    super.destroy();
    geometry.destroy(true);
  }
}
