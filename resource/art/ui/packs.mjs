// What turns the pages of packs.
import { tones } from '../base/palette.mjs';
import { castShadow, centred, contour, disc, fillShape, pen, radial, rays, solid } from '../base/solid.mjs';

const { gold, navy } = tones;

const dot = (tone) => ({
  size: [22, 22],
  draw: (ctx) => solid(ctx, disc(11, 11, 8), tone, { x: 11, y: 11, r: 8, rim: 2 }),
});

export const pictures = {
  pack_arrow: {
    size: [64, 64],
    draw(ctx) {
      // Only the dark disc below casts a shadow; restoring drops it before the gold face and the
      // arrow are painted. The face is 1 smaller, which leaves a thin edge.
      ctx.save();
      castShadow(ctx, 'rgba(2,10,34,.5)', 6, 0, 3);
      fillShape(ctx, disc(32, 31, 27), gold.rim);
      ctx.restore();
      solid(ctx, disc(32, 31, 26), gold, { x: 32, y: 31, r: 26, rim: 2.5 });
      ctx.lineCap = ctx.lineJoin = 'round';
      const tip = pen('M37 18L24 31L37 44');
      // One path is drawn twice: 13 wide in brown, then 7 wide in cream, which leaves an outline
      // of 3 on each side.
      contour(ctx, tip, '#6E2F00', 13);
      contour(ctx, tip, '#FFFDF0', 7);
    },
  },
  /** Light behind what a pack praises. */
  pack_halo: centred([308, 308], (c) => {
    // Rays of 152 just fit the half width of 154.
    rays(c, 0, 0, 152, '#FFFFFF', { count: 14 });
    fillShape(c, disc(0, 0, 150), radial(c, 0, 0, 150, '#FFFFFFB0', '#FFFFFF60', '#FFFFFF20', '#FFFFFF00'));
  }),
  pack_dot: dot(gold),
  pack_dot1: dot(navy),
};
