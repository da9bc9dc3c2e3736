/*
 * Builds one pose of a phoenix as parts listed from back to front, from feathers and plumes that
 * are each a tapered tube around a trail. One wing goes behind the body and one in front, and a
 * shared beat turns them in opposite directions. The bob lifts the whole bird, so every root and
 * outline has to include it, either through the local at helper or by adding it directly. Train
 * and crest use the same plume builder at different sizes.
 */
import { disc, halo, ramp, strokes } from '../base/figure.mjs';
import { lerp, wave } from '../base/numbers.mjs';
import { curve, evenly, profile, trail, tube, turned } from '../base/points.mjs';
import { eye, GOLD, gem, goldPart } from './details.mjs';

const INK = '#6E0A24';
const SHADE = '#F08060';
const FLAME = ['#FFC84A', '#FF8A2E', '#FF4A3A', '#D81E4A'];
const GLOW = ['#FFF6BE', '#FFD24A', '#FF9A2E'];

/**
 * Relative width along a feather: widest at about a third of its length, then narrowing to a near
 * point.
 */
const VANE = profile([
  [0, 0.5],
  [0.35, 1],
  [0.75, 0.86],
  [0.93, 0.5],
  [1, 0.06],
]);

function feather(from, angle, length, width, colours, bend) {
  const line = trail(from, angle, length, { bend }, 16);
  return {
    shape: tube(line, (t) => width * VANE(t)).shape,
    ink: INK,
    fill: ramp(colours, from, line.at(-1)),
    marks: (ctx, thick) => strokes(ctx, [line.slice(1, 14)], 'rgba(255,250,210,.55)', thick * 0.6),
  };
}

/** A raised wing: feathers hang along its bone, the longest at the tip; short bright ones lie over them. */
function wing([x, y], size, lift, phase) {
  // Scales first and then moves, so the bone must be turned about its own origin, the shoulder,
  // before this is applied.
  const place = ([px, py, corner]) => [x + px * size, y + py * size, corner];
  const bone = evenly(
    curve(
      turned(
        [
          [0, 4],
          [3, -12],
          [9, -27],
          [8, -38],
          [0, -47],
        ],
        [0, 0],
        lift,
      ).map(place),
    ),
    40,
  );
  const row = (count, end, [short, long], width, colours, late) =>
    Array.from({ length: count }, (_, i) => {
      // Runs from 0 at the shoulder to 1 at the wing tip, so a row needs at least two feathers.
      const t = i / (count - 1);
      // Feathers near the tip follow the lift twice as much as those at the shoulder, 1.2 against
      // 0.6 times. With a lift of -0.16 the last feather's base angle is 4.3 - 0.192 = 4.108.
      const angle = lerp(2.95, 4.3, t ** 1.15) + lift * (0.6 + 0.6 * t) + 0.06 * wave(phase - late - t * 0.2);
      // End limits how far a row reaches along the bone: 34 gives indices 2 to 36.
      const root = bone[Math.round(2 + t * end)];
      return feather(root, angle, lerp(short, long, t) * size, width * size, colours, -0.35 + 0.2 * wave(phase - late));
    });
  const arm = tube(
    bone,
    profile([
      [0, 6.5 * size],
      [0.45, 4.2 * size],
      [0.8, 3 * size],
      [1, 0.8 * size],
    ]),
  );
  // Each row is reversed so that feathers nearer the shoulder overlap those further out. Shorter
  // rows go over longer ones with less delay, and the arm comes last to cover the roots.
  return [
    ...row(10, 34, [30, 43], 6, FLAME, 0.12).reverse(),
    ...row(8, 30, [19, 24], 5.4, GLOW, 0.08).reverse(),
    ...row(6, 24, [10, 12], 4.6, ['#FFB52E', '#FF7A3A'], 0.04).reverse(),
    {
      shape: arm.shape,
      ink: INK,
      depth: 3,
      shade: SHADE,
      fill: ramp(['#FFF0A0', '#FFB52E', '#FF6A34'], bone[39], bone[0]),
    },
  ];
}

/**
 * A thin stem that swells to 6.4 at 0.88 of its length, making room for the gem.
 */
const STEM = profile([
  [0, 2.6],
  [0.5, 3.6],
  [0.74, 2.6],
  [0.88, 6.4],
  [0.95, 5],
  [1, 0.4],
]);

/** A plume of the train, with an eye of emerald at its end. */
function plume(from, angle, length, size, way) {
  const line = trail(from, angle, length, way, 44);
  // Index 39 of 44 steps is about 0.89 of the way, close to the widest place in STEM. If the step
  // count or the profile changes, this index has to change with it.
  const [x, y] = line[39];
  return {
    shape: tube(line, (t) => size * STEM(t)).shape,
    ink: INK,
    depth: 2.4 * size,
    shade: SHADE,
    fill: ramp(['#FFB52E', '#FF5A34', '#E0284A', '#FF8A2E', '#FFE27A'], from, line.at(-1)),
    // The line stops near index 33, about where the stem starts to swell, and so stays clear of
    // the gem.
    marks: (ctx, thick) => strokes(ctx, [line.slice(2, 34)], 'rgba(255,240,170,.85)', thick * 0.7),
    draw: (ctx, thick) => gem(ctx, x, y, 2.9 * size, '#12C5A8', thick * 0.8),
  };
}

/** The phoenix: a bird of fire with a golden breast and a train of plumes. */
export function phoenix(phase) {
  const beat = 0.13 * wave(phase);
  // Negative y is up, so the body rises on the beat, a tenth of a cycle late.
  const bob = -1.4 * wave(phase - 0.1);
  const at = (points) => points.map(([x, y, corner]) => [x, y + bob, corner]);
  const spine = evenly(
    curve(
      at([
        [-21, 15],
        [-8, 13],
        [6, 9],
        [17, 0],
        [21, -12],
        [27, -23],
      ]),
    ),
    40,
  );
  const body = tube(
    spine,
    profile([
      [0, 3],
      [0.3, 10],
      [0.52, 11],
      [0.8, 5.4],
      [1, 6],
    ]),
  );
  // Fractional positions are rounded, so the rows use indices 16, 20, 23 and 27. Odd rows move 0.2
  // across, which staggers the scallops.
  const scallops = [16, 19.5, 23, 26.5].flatMap((i, row) =>
    [0.05, 0.42, 0.8].map((v) => {
      const [x, y] = body.at(Math.round(i), v - (row % 2) * 0.2);
      return curve([
        [x - 2.6, y - 1.6],
        [x + 0.4, y + 1.6],
        [x + 3, y - 1.8],
      ]);
    }),
  );
  // The longest plume is last and lies on top. Bend and curl have opposite signs, 0.45 and -1.35
  // for a curl of 0.9, which gives each plume an S shape.
  const train = [
    [2.6, 60, 0.9],
    [3.56, 56, -1],
    [2.84, 76, 0.75],
    [3.32, 74, -0.7],
    [3.06, 90, 0.15],
  ].map(([angle, length, curl], i) =>
    plume([-17, 14 + bob], angle, length, 1, {
      bend: curl * 0.5,
      curl: -curl * 1.5,
      ripple: 0.5,
      phase: phase - i * 0.13,
    }),
  );
  // Three toes fan out half a radian apart, each tapering from 1.7 to 0.34.
  const claw = ([x, y], turn) =>
    [0.5, 0, -0.5].map((spread) => {
      const line = trail([x, y], 2.5 + turn + spread, 8, { bend: -1 }, 6);
      return goldPart(tube(line, (t) => 1.7 * (1 - t * 0.8)).shape, line[0], line.at(-1));
    });
  const crest = [
    [-2.75, 21],
    [-2.3, 26],
    [-1.85, 21],
  ].map(([angle, length], i) =>
    plume([25 + i * 2, -31 + bob], angle, length, 0.56, { bend: -0.9, curl: 1.2, ripple: 0.3, phase: phase - i * 0.1 }),
  );
  // These points start and end at the neck. They are used closed for the shape and open for a
  // curve that has no edge across the neck.
  const skull = at([
    [20.6, -22],
    [20.6, -29],
    [26, -35],
    [33, -34],
    [38.4, -28],
    [37.6, -22],
    [32, -18.4],
    [27.4, -14],
  ]);
  const cheek = [31, -21 + bob];
  // The beak comes before the skull, which covers its base. At a beat of 0.13 the back wing's lift
  // falls from 0.34 to 0.236 while the front wing's rises from -0.16 to -0.03.
  return [
    ...wing([15, -1 + bob], 0.84, 0.34 - beat * 0.8, phase),
    ...train,
    ...claw([-1, 21 + bob], 0),
    ...claw([7, 19 + bob], 0.2),
    {
      shape: body.shape,
      ink: INK,
      depth: 6,
      shade: SHADE,
      fill: ramp(['#FF5A34', '#FF8A2E', '#FFC84A', '#FFF0A0'], [-8, -2], [12, 20]),
      marks: (ctx, thick) => strokes(ctx, scallops, 'rgba(214,70,30,.75)', thick * 0.7),
    },
    ...crest,
    {
      shape: curve(
        at([
          [36, -30],
          [44, -28],
          [47.4, -21, 1],
          [42, -22.6],
          [36, -21.4],
        ]),
        true,
      ),
      ink: GOLD.ink,
      depth: 1.6,
      shade: '#FFA050',
      fill: ramp(['#FFF6BE', '#FFC93C', '#E58A00'], [40, -30], [41, -20]),
    },
    {
      shape: curve(skull, true),
      open: curve(skull),
      ink: INK,
      depth: 4,
      shade: SHADE,
      fill: ramp(['#FF8A3A', '#FFB040', '#FF9A36'], [26, -35 + bob], [28, -15 + bob]),
      draw(ctx) {
        disc(ctx, ...cheek, 2.8, 1.8, halo(['rgba(255,50,70,.8)', 'rgba(255,50,70,0)'], cheek, 2.8));
        eye(ctx, 31.4, -27 + bob, 4.3, { ink: INK, iris: '#12B8A0', skin: '#FFB52E', lid: 0.14, frown: 0.2 });
      },
    },
    ...wing([4, 4 + bob], 1, -0.16 + beat, phase),
  ];
}
