// The black dragon of the halberdier: night on its back, red fire in its mane, and the smoke it lives in.
import { glow } from '../base/light.mjs';
import { TAU } from '../base/numbers.mjs';
import { disc, fillShape, placed, radial } from '../base/solid.mjs';
import { LORDS } from '../creatures/dragonLords.mjs';
import { smoke } from './smoke.mjs';

export const BLACK = {
  ...LORDS.flame,
  glow: '#FF4A2E',
  ink: '#14040F',
  back: '#1C1230',
  body: '#46365E',
  light: '#9A86B4',
  belly: '#FF5A32',
  seam: '#1A0A1E',
  crest: ['#A80E22', '#FF4A1E', '#FFD24A'],
  mane: ['#A80E22', '#F5341E', '#FFB52E'],
  fringe: ['#6A0A1E', '#D8142E', '#FF6A1E', '#FFE27A'],
  brow: ['#FFE27A', '#FF8A1E', '#D81E2E'],
  horn: ['#5A1428', '#E8A02E', '#FFF3C0'],
  iris: '#FFB81E',
  shade: '#5A3AA0',
  whisker: ['#FFC23A', '#FF3A1E'],
  whiskerInk: '#5A0A14',
  blush: '#FF3A1E',
};

/** Lit red from below. */
export const fumes = smoke({
  lit: '#FF4A1E',
  ink: '#14060F',
  body: ['#8A6C9C', '#4A3060', '#2A1438', '#7A1620'],
  curl: '#B49AC4',
});

/** Tongues of fire that run round and leave room for the factor; in four frames. */
export const wreath = (ctx, frame) => {
  ctx.scale(1.28, 0.86);
  glow(ctx, 0, 0, 190, '#FF3A1E', 0.5, 'source-over');
  for (const [colour, reach, wide] of [
    ['#A80E22', 62, 34],
    ['#F5401E', 50, 27],
    ['#FFA02E', 36, 19],
    ['#FFF3A8', 20, 11],
  ])
    for (let i = 0; i < 14; i++)
      placed(ctx, 0, 0, ((i + frame / 4) / 14) * TAU, 1, () => {
        const high = reach * (0.75 + 0.4 * Math.sin(i * 2.3 + frame * 1.7) ** 2);
        fillShape(
          ctx,
          (c) => {
            c.moveTo(-wide, -104);
            c.quadraticCurveTo(-wide * 0.9, -112 - high * 0.4, wide * 0.9, -112 - high);
            c.quadraticCurveTo(wide * 0.4, -112 - high * 0.3, wide, -104);
            c.quadraticCurveTo(0, -86, -wide, -104);
          },
          colour,
        );
      });
  fillShape(ctx, disc(0, 0, 106), radial(ctx, 0, 0, 106, '#2A0612F0', '#4A0A18E0', '#A81A1ED0'));
};

export const ember = (ctx) => {
  glow(ctx, 0, 0, 22, '#FF5A1E', 0.9, 'source-over');
  glow(ctx, 0, 0, 9, '#FFF3A8', 1, 'source-over');
};
