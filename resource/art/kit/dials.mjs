/*
 * Layers a gold disc, a dark rim and a coloured face around 0, 0, then clips two lights to the
 * face, a glow from below and a pale gloss above.
 */
import { tones } from '../base/palette.mjs';
import { disc, fillShape, radial, solid, vertical, within } from '../base/solid.mjs';

const DIALS = {
  blue: { rim: '#05205A', face: ['#57C0FF', '#1F78E0', '#0D3F9E'], glow: '#6FE0FF' },
  violet: { rim: '#240C6E', face: ['#B79CFF', '#7A4CF0', '#4420B4'], glow: '#D8B8FF' },
};

/** A glossy dial in a gold ring: the ground of every round button. */
export function dial(ctx, r, kind) {
  const { rim, face, glow: shine } = DIALS[kind];
  // The ring is at least 4 wide; a radius of 40 gives 5.2 and leaves a face of radius 31.8.
  const width = Math.max(4, r * 0.13);
  const inside = disc(0, 0, r - width - 3);
  solid(ctx, disc(0, 0, r - 2), tones.gold, { r, rim: 2.2 });
  fillShape(ctx, disc(0, 0, r - width - 1), rim);
  fillShape(ctx, inside, vertical(ctx, -r, r, ...face));
  within(ctx, inside, () => {
    fillShape(ctx, disc(0, r * 0.8, r * 0.8), radial(ctx, 0, r * 0.8, r * 0.8, shine, `${shine}00`));
    fillShape(
      ctx,
      disc(0, -r * 0.62, r * 0.86, r * 0.6),
      vertical(ctx, -r, 0, 'rgba(255,255,255,.6)', 'rgba(255,255,255,.08)'),
    );
  });
}
