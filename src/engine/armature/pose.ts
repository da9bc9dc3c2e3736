// Where everything is at a moment: plain arrays, nothing allocated.
import type { Box, Clip, Rig } from './read';

const DEGREE = Math.PI / 180;
/** x, y, turn, width and height of a bone. */
export const BONE = 5;
/** Alpha, flash and frame of a slot. */
export const SLOT = 3;

/** The places of all bones as [a, b, c, d, x, y], after that of the armature itself. */
export const worldOf = (bones: number): Float32Array =>
  Float32Array.from({ length: (bones + 1) * 6 }, (_, i) => (i === 0 || i === 3 ? 1 : 0));

/** Lays a moment of an animation over a pose that began as the rest. */
export const lay = ({ length, rows, mixed, places, steps, values }: Clip, time: number, pose: Float32Array): void => {
  const at = Math.min(1, Math.max(0, time / length)) * rows;
  const row = Math.min(rows - 1, Math.floor(at));
  const part = at - row;
  const width = places.length;
  const from = row * width;
  const to = from + width;
  for (let i = 0; i < mixed; i++) {
    pose[places[i]] += steps[i] * (values[from + i] + (values[to + i] - values[from + i]) * part);
  }
  const near = part < 0.5 ? from : to;
  for (let i = mixed; i < width; i++) pose[places[i]] += steps[i] * values[near + i];
};

/** How far an animation ever raises a value above its rest. */
export const mostOf = ({ rows, places, steps, values }: Clip, place: number): number => {
  const column = places.indexOf(place);
  let most = 0;
  if (column >= 0) for (let row = 0; row <= rows; row++) most = Math.max(most, values[row * places.length + column]);
  return most * (steps[column] ?? 0);
};

/** Works out where all bones are. */
export const solve = ({ parents }: Rig, pose: Float32Array, world: Float32Array): void => {
  for (let bone = 0; bone < parents.length; bone++) {
    const p = bone * BONE;
    const up = (parents[bone] + 1) * 6;
    const own = (bone + 1) * 6;
    const turn = pose[p + 2] * DEGREE;
    const cos = Math.cos(turn);
    const sin = Math.sin(turn);
    for (let i = 0; i < 2; i++) {
      const across = world[up + i];
      const down = world[up + 2 + i];
      world[own + i] = (across * cos + down * sin) * pose[p + 3];
      world[own + 2 + i] = (down * cos - across * sin) * pose[p + 4];
      world[own + 4 + i] = across * pose[p] + down * pose[p + 1] + world[up + 4 + i];
    }
  }
};

// ── Pictures that bend ───────────────────────────────────────────────────────

/** So many columns a picture is cut into: with 50 it would still stay in the renderer's batch. */
export const COLUMNS = 48;

/** A picture cut into columns, each with its place between two joints. */
export interface Ribbon {
  readonly bones: readonly number[];
  readonly top: number;
  readonly bottom: number;
  readonly reach: number;
  readonly columns: Float32Array;
  readonly frames: Float32Array;
}

const smooth = (t: number): number => t * t * (3 - 2 * t);

/** `box` is drawn from the first bone, with the others in line at rest. */
export const ribbonOf = ({ rest }: Rig, bones: readonly number[], [left, top, right, bottom]: Box): Ribbon => {
  const steps = bones.slice(1).map((bone) => rest[bone * BONE]);
  const reach = steps[steps.length - 1];
  const joints = [0];
  // The last bone is as long as the one before it.
  for (const step of [...steps, reach]) joints.push(joints[joints.length - 1] + step);
  const way = Math.sign(reach);
  const columns = Array.from({ length: COLUMNS }, (_, i) => {
    const x = left + ((right - left) * i) / (COLUMNS - 1);
    const next = joints.findIndex((joint) => (joint - x) * way > 0);
    const end = next < 0 ? joints.length - 1 : 0;
    // Beyond its ends the picture stays stiff.
    if (next <= 0) return [end, end, 0, 1, x - joints[end], 0, 0];
    const span = joints[next] - joints[next - 1];
    const t = (x - joints[next - 1]) / span;
    return [next - 1, next, t, 1 - smooth(t), t * (1 - t) ** 2 * span, smooth(t), t * t * (t - 1) * span];
  });
  const frames = new Float32Array(joints.length * 6);
  return { bones, top, bottom, reach, columns: Float32Array.from(columns.flat()), frames };
};

/** Writes the upper and the lower end of each column as x, y, x, y. */
export const bend = (
  { bones, top, bottom, reach, columns, frames }: Ribbon,
  world: Float32Array,
  vertices: Float32Array,
): void => {
  const last = bones.length - 1;
  for (let joint = 0; joint <= last; joint++) {
    const own = (bones[joint] + 1) * 6;
    // A joint faces half way between its two bones, so that the curve has no corner.
    const before = joint ? (bones[joint - 1] + 1) * 6 : own;
    for (let i = 0; i < 4; i++) frames[joint * 6 + i] = (world[own + i] + world[before + i]) / 2;
    for (let i = 4; i < 6; i++) frames[joint * 6 + i] = world[own + i];
  }
  const own = (bones[last] + 1) * 6;
  const end = (last + 1) * 6;
  for (let i = 0; i < 4; i++) frames[end + i] = world[own + i];
  for (let i = 4; i < 6; i++) frames[end + i] = world[own + i] + world[own + i - 4] * reach;

  for (let at = 0, column = 0; column < columns.length; at += 4, column += 7) {
    const from = columns[column] * 6;
    const to = columns[column + 1] * 6;
    const part = columns[column + 2];
    for (let i = 0; i < 2; i++) {
      const spine =
        columns[column + 3] * frames[from + 4 + i] +
        columns[column + 4] * frames[from + i] +
        columns[column + 5] * frames[to + 4 + i] +
        columns[column + 6] * frames[to + i];
      const across = frames[from + 2 + i] + (frames[to + 2 + i] - frames[from + 2 + i]) * part;
      vertices[at + i] = spine + across * top;
      vertices[at + 2 + i] = spine + across * bottom;
    }
  }
};
