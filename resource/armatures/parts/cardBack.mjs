// The back of a collector's card, as large as its face.
import { tones } from '../../art/base/palette.mjs';
import { disc, fillShape, placed, radial, rays, slab, solid, sparkle, star, tube } from '../../art/base/solid.mjs';
import { shell } from '../../art/kit/frames.mjs';

export const cardBack = (own) => (ctx) => {
  // Gold on gold would not be seen.
  const tone = own === tones.gold ? tones.red : own;
  solid(ctx, slab(-50, -61, 100, 122, 14), tones.gold, { r: 62, rim: 3 });
  solid(ctx, slab(-42, -53, 84, 106, 9), tone, { r: 52, rim: 2 });
  placed(ctx, 0, 0, 0, 1, () => rays(ctx, 0, 0, 46, '#FFFFFF', { count: 12 }));
  fillShape(ctx, disc(0, 0, 36), radial(ctx, 0, 0, 36, '#FFFFFFC0', '#FFFFFF00'));
  shell(ctx, tones.gold, 27);
  for (const side of [-1, 1]) solid(ctx, star(0, side * 40, 8, 4), tones.gold, { y: side * 40, r: 8, rim: 1.6 });
  tube(ctx, slab(-42, -53, 84, 106, 9), 3, tones.gold, 1.2);
  sparkle(ctx, 32, -44, 10);
};
