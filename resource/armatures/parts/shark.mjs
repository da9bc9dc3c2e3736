// The parts of the shark, built by the fish builder; `at` turns its units into pixels.
import { area, drawn, growing, outline, paint, ramp, trace } from '../../art/base/figure.mjs';
import { curve, evenly } from '../../art/base/points.mjs';
import { eye as eyeOf } from '../../art/creatures/details.mjs';
import { fish } from '../../art/creatures/fish.mjs';
import { FISH } from '../../art/creatures/species.mjs';

const SIZE = 2.6;
const LINE = 3.2 / SIZE;
export const at = (x, y) => [x * SIZE, y * SIZE];

const {
  colours: { ink, iris, body: skin },
  jaws: { upper, lower },
} = FISH.shark;
// Its chin belongs to the jaw, so the body does without. At half a phase the builder leaves the tail unbent.
const species = {
  ...FISH.shark,
  sway: 0,
  belly: [
    [50, -3],
    [45, 3],
    [34, 10],
    [21, 16.5],
    [8, 18],
    [-18, 9],
    [-37, 4],
  ],
};
const [tailFin, backFin, smallFin, bellyFin, farPectoral, trunk, , pectoral] = fish(species, 0.5);

export const body = drawn([tailFin, smallFin, bellyFin, trunk], SIZE, [14, 0]);
export const dorsal = drawn([backFin], SIZE, [3, -16]);
export const farFin = drawn([farPectoral], SIZE, [18, 15]);
export const nearFin = growing(drawn([pectoral], SIZE, [6, 9]), at(0, -1), at(-2, 5));

/** Teeth along a lip, from the front to the corner of the mouth. */
const teeth = (lip, length) => ({
  draw(ctx) {
    const points = evenly(curve(lip), 14);
    for (let i = 0; i < 14; i += 2) {
      const tooth = [
        points[i],
        [points[i + 1][0] - length * 0.1, points[i + 1][1] + length * (i ? 1 : 0.75)],
        points[i + 2],
      ];
      area(ctx, tooth, '#FFFFFF');
      outline(ctx, tooth, ink, LINE * 0.5);
    }
  },
});

const gum = curve(lower);
const chin = curve([
  [4, 19],
  [22, 19],
  [35, 16],
  [47, 5, 1],
]);
export const jaw = growing(
  drawn(
    [
      { shape: [...gum, [22, -8], [32, -12], [45, -7]], ink, fill: ramp(['#3A0620', '#A3153A'], [30, -10], [34, 12]) },
      teeth(lower, -3.8),
      {
        shape: [...chin, ...gum, [4, 0]],
        ink,
        depth: 4,
        shade: '#8E9BE8',
        fill: ramp(['#F2FAFF', '#F2FAFF', '#C9DCFA'], [20, 0], [20, 19]),
      },
    ],
    SIZE,
    [19, -2],
  ),
  at(-4, 0),
  at(3, 0),
);

/** The upper half of the head once more: it lies over the jaw and hides where that ends. */
export const snout = (ctx) => {
  ctx.scale(SIZE, SIZE);
  ctx.translate(-14, 0);
  ctx.save();
  trace(ctx, [...curve(upper), [19, -40], [60, -40], [60, 1]]);
  ctx.clip();
  paint(ctx, [trunk], LINE);
  ctx.restore();
  teeth(upper, 3.8).draw(ctx);
  outline(ctx, curve([[49.5, -0.5], ...upper.slice(0, 3), [19, -2]]), ink, LINE, false);
};

/** Frames of the eye: grim, wide, half closed, and out of order. */
const LIDS = [
  [0.3, 0.42],
  [0, 0],
  [0.62, 0.5],
];
export const eye = (ctx, frame) => {
  ctx.scale(SIZE, SIZE);
  if (frame === 3) {
    for (const side of [-1, 1])
      outline(
        ctx,
        [
          [-3.6, -3.6 * side],
          [3.6, 3.6 * side],
        ],
        ink,
        2.2,
        false,
      );
    return;
  }
  const [lid, frown] = LIDS[frame];
  eyeOf(ctx, 0, 0, 5.4, { ink, iris, skin, lid, frown, look: [0.2, 0.14] });
};
