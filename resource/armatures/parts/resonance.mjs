// Pieces of equipment in resonance: a seal for weapons, guns and wings, in the colour of its stars.
import { drawn } from '../../art/base/figure.mjs';
import { tones } from '../../art/base/palette.mjs';
import { contour, disc, fillShape, glint, placed, radial, solid, star, tube } from '../../art/base/solid.mjs';
import { icon } from '../../art/icons/icons.mjs';
import { WEAPONS } from '../../art/spirits/arms.mjs';

const blade = (ctx) => placed(ctx, -15, 20, 0.72, 1, () => drawn(WEAPONS[91004], 0.98)(ctx));
const crossed = (ctx) => {
  placed(ctx, 0, 0, 0, [-1, 1], () => blade(ctx));
  blade(ctx);
};
export const KINDS = [
  { tone: tones.red, light: '#FF7A6C', sign: crossed },
  { tone: tones.sky, light: '#5CC4FF', sign: (ctx) => icon(ctx, '炮台', 0, -1, 78) },
  { tone: tones.violet, light: '#C58CFF', sign: (ctx) => icon(ctx, '翅膀', 0, 0, 80) },
];

/** A golden star with a shining heart, 120 wide. */
export const seal = (ctx, kind) => {
  const { tone } = KINDS[kind];
  solid(ctx, star(0, 0, 60, 47, 8, 5), tones.gold, { r: 58, rim: 3 });
  for (let i = 0; i < 8; i++) {
    const angle = ((i + 0.5) / 8) * Math.PI * 2 + Math.PI / 8;
    solid(ctx, disc(Math.cos(angle) * 51, Math.sin(angle) * 51, 3.6), tone, { r: 3, rim: 1.2, edge: 0.4 });
  }
  fillShape(ctx, disc(0, 0, 43), tone.rim);
  fillShape(ctx, disc(0, 0, 41), radial(ctx, -10, -14, 62, tone.light, tone.body, tone.shade, tone.rim));
  contour(ctx, disc(0, 0, 38), 'rgba(255,255,255,.4)', 1.8);
  tube(ctx, disc(0, 0, 43), 4, tones.gold, 1.2);
  glint(ctx, -18, -26, 12, 5, -0.6, 0.7);
};
