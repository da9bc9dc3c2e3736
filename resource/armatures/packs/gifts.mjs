// The activity center's gift of the day: somebody looks out of it.
import { placed } from '../../art/base/solid.mjs';
import { feast, swims, trim } from '../../art/looks/actors.mjs';
import { bow } from '../../art/looks/motifs.mjs';
import { giftBox } from '../../art/looks/props.mjs';
import { good, windowFigure } from '../parts/windowFigures.mjs';

/**
 * Builds one window whose `front` is a drawn gift box, with a fish, a feast and a balloon as its
 * goods.
 */
const box = (ctx) =>
  placed(ctx, 0, 40, 0, 0.94, () => {
    giftBox(ctx);
    // The bow is drawn after the box so that it lies on top. It sits inside the outer placing, so
    // its offset shrinks too: -146 * 0.94 + 40 puts it at about -97.
    placed(ctx, 0, -146, 0, 1.9, () => bow(ctx));
  });

export const armatures = {
  gqGift: windowFigure({
    light: '#FFF0A0',
    front: box,
    goods: [
      good((ctx) => swims(ctx, 'puffer', 0, 0, 186), 0, -30, 0, { far: true }),
      good((ctx) => feast(ctx, 60077, 0, 0, 1.6), -134, 0),
      good((ctx) => trim(ctx, 'balloon', 0, 0, 1.5), 136, -44),
    ],
  }),
};
