// The eight signs of old, three strokes each, whole or broken: compasses, furnaces and walls wear them.
import { TAU } from '../base/numbers.mjs';
import { contour, fillShape, placed, slab } from '../base/solid.mjs';

/** In their order round a wheel; 1 is a whole stroke. */
const SIGNS = ['111', '011', '101', '001', '000', '100', '010', '110'];

/** One of them around 0, 0; with a `rim` it stands out. */
export function trigram(ctx, number, wide, colour, rim) {
  const strokes = [...SIGNS[number % 8]].flatMap((whole, row) =>
    (whole === '1' ? [[-0.5, 1]] : [-0.5, 0.1].map((from) => [from, 0.4])).map(([from, long]) =>
      slab(from * wide, (row - 1) * 0.3 * wide - 0.085 * wide, long * wide, 0.17 * wide, 0.05 * wide),
    ),
  );
  if (rim) for (const stroke of strokes) contour(ctx, stroke, rim, 0.1 * wide);
  for (const stroke of strokes) fillShape(ctx, stroke, colour);
}

/** All of them in a ring; `from` turns it by so many places. */
export function trigrams(ctx, radius, wide, colour, from = 0) {
  for (let i = 0; i < SIGNS.length; i++)
    placed(ctx, 0, 0, ((i + from) / SIGNS.length) * TAU, 1, () =>
      placed(ctx, 0, -radius, 0, 1, () => trigram(ctx, i, wide, colour)),
    );
}
