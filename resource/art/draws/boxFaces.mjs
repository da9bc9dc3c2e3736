// The face of a box that lives, for the front of `boxBody`.
import { contour, disc, eye, fillShape, pen } from '../base/solid.mjs';

const EYES = {
  awake: (ctx, x) => eye(ctx, x, -56, 15, -Math.sign(x) * 0.16),
  asleep: (ctx, x) => contour(ctx, pen(`M${x - 15} -58Q${x} -44 ${x + 15} -58`), '#2A1240', 5),
  amazed(ctx, x) {
    eye(ctx, x, -58, 19, 0);
    fillShape(ctx, disc(x * 1.36, -34, 9, 5), 'rgba(255,120,130,.7)');
  },
};
/** `awake`, `asleep` or `amazed`. */
export const boxFace = (mood) => (ctx) => {
  for (const x of [-47, 47]) EYES[mood](ctx, x);
};
