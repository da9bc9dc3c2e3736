// The parts of the golden dragon. Lengths in its unit; `SIZE` and `HEAD` are pixels to a unit of body and head.
import { drawn, glowAround, growing, ramp } from '../../art/base/figure.mjs';
import { glow } from '../../art/base/light.mjs';
import { curve, profile, trail, tube } from '../../art/base/points.mjs';
import { eye as eyeOf, lock } from '../../art/creatures/details.mjs';
import { DRAGONS, dragonHead, dragonLeg, serpent } from '../../art/creatures/dragon.mjs';
import { muzzleFlash } from '../../art/shots/flashes.mjs';

const look = DRAGONS.golden;

export const SIZE = 3.6;
export const HEAD = SIZE * 0.74;
/**
 * At `SIZE` this makes about 706 pixels of body.
 */
export const LONG = 196;

// Drawn stretched out: the spine bends it.
const straight = Array.from({ length: 121 }, (_, i) => [(i / 120 - 1) * LONG, 0]);
/**
 * The line runs from x -196 to 0, so the profile starts with the thin tail and ends with the neck
 * at 0. The thickest place, 8 at 0.62, is near x -74. `body` and `aura` share these shapes, so the
 * light keeps to the outline.
 */
const scales = serpent(
  straight,
  profile([
    [0, 1.6],
    [0.25, 5],
    [0.62, 8],
    [0.88, 7.4],
    [1, 6],
  ]),
  look,
  { lengths: 5 },
);
export const body = drawn(scales, SIZE);
export const aura = (ctx) => {
  // `drawn` is handed the scale elsewhere; here the shapes are painted directly and need it set
  // first.
  ctx.scale(SIZE, SIZE);
  glowAround(ctx, scales, '#FFD95A', 3.2);
};
/**
 * Around the angle PI the locks point back along -x, away from the body. The bend has the opposite
 * sign of the spread: -0.54 at 0.9, none in the middle.
 */
export const tuft = drawn(
  [
    [-0.9, 17],
    [0.9, 17],
    [-0.45, 24],
    [0.45, 24],
    [0, 29],
  ].map(([spread, length], i) =>
    lock([0, 0], Math.PI + spread, length, 4.4, i % 2 ? look.fringe : look.mane, look.ink, { bend: -0.6 * spread }),
  ),
  SIZE,
);
export const leg = growing(drawn(dragonLeg(look, [0, 0], 0, 1.15, 0).toSpliced(1, 1), SIZE), [0, 0], [22, 0]);

/**
 * Pieces are picked by position, so the slices below depend on the order `dragonHead` returns.
 * Pieces 0 and 21 are not used.
 */
const parts = dragonHead(look, 0);
const throat = {
  shape: curve(
    [
      [2, 0],
      [14, -4],
      [30, -4],
      [32, 4],
      [30, 14],
      [20, 17],
      [8, 14],
    ],
    true,
  ),
  ink: look.ink,
  fill: ramp(['#2E0414', '#8A1028'], [2, 4], [34, 8]),
};
/** Pieces of the head, each drawn around its own place. */
export const head = {
  farHorn: drawn(parts.slice(1, 4), HEAD),
  crest: drawn(parts.slice(4, 7), HEAD, [-4, -3]),
  beard: drawn(parts.slice(7, 10), HEAD, [-4, 3]),
  throat: drawn([throat], HEAD),
  jaw: drawn([...parts.slice(10, 12), ...parts.slice(23, 25)], HEAD, [2, 6]),
  skull: drawn([parts[12]], HEAD),
  fringe: drawn(parts.slice(13, 18), HEAD, [-2, 1]),
  horn: drawn(parts.slice(18, 21), HEAD),
  brow: drawn([parts[22]], HEAD),
};
/**
 * The width starts at 0.88, swells until t 0.15 and falls to 0 at the tip. The length 62 has to
 * agree with the end of the ramp below.
 */
const hair = tube(trail([0, 0], 0, 62, {}, 28), (t) => 2.2 * Math.min(1, 0.4 + t * 4) * (1 - t) ** 0.5);
export const whisker = drawn(
  [{ shape: hair.shape, ink: look.whiskerInk, fill: ramp(look.whisker, [0, 0], [62, 0]) }],
  HEAD,
);

/** Frames of the eye: angry, wide, half closed, shut. */
const LIDS = [
  [0.2, 0.34],
  [0.02, 0.2],
  [0.6, 0.3],
  [1, 0],
];
export const eye = (ctx, frame) => {
  const [lid, frown] = LIDS[frame];
  ctx.scale(HEAD, HEAD);
  eyeOf(ctx, 0, 0, 7, { ink: look.ink, iris: look.iris, skin: look.body, lid, frown, look: [0.22, 0.1] });
  // Only frame 3, with a lid of 1, goes on to the line of the shut eye, which sags to y 4.
  if (lid < 1) return;
  ctx.beginPath();
  ctx.arc(0, -4, 8, 0.5, 2.6);
  ctx.strokeStyle = look.ink;
  ctx.lineWidth = 2;
  ctx.stroke();
};

export const ember = (ctx) => {
  glow(ctx, 0, 0, 80, '#FF9A1E', 1, 'source-over');
  glow(ctx, 0, 0, 44, '#FFF6C8', 1, 'source-over');
};
/** Fire that leaves the mouth, in six frames. */
export const flame = (ctx, frame) => {
  ctx.rotate(Math.PI / 2);
  ctx.scale(1.7, 2.1);
  // Frames 0 to 5 give 0.06 to 0.76 in steps of 0.14.
  muzzleFlash(ctx, 'gold', 0.06 + frame * 0.14);
};
