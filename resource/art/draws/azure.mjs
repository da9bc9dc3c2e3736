// The azure dragon's wheel: nine fields, three of them for grand prizes, and the hub its pointers turn on.
import { TAU } from '../base/numbers.mjs';
import { tones } from '../base/palette.mjs';
import { contour, disc, fillShape, pearl, placed, radial, ring, solid } from '../base/solid.mjs';
import { field, winning } from './wheel.mjs';

const { gold, teal } = tones;
const R = 182;
const FIELDS = 9;
const ANGLE = TAU / FIELDS;
/** The first points up; every third is grand. */
const COLOURS = ['lan', 'qing', 'zi', 'lan', 'qing', 'zi', 'lan', 'qing', 'huang'];

const wheel = {
  size: [410, 410],
  draw: (ctx) =>
    placed(ctx, 205, 205, 0, 1, () => {
      solid(ctx, disc(0, 0, 202), gold, { r: 202, rim: 4, edge: 1.6 });
      fillShape(ctx, ring(0, 0, 195, R), radial(ctx, -60, -80, 380, teal.light, teal.body, teal.shade));
      COLOURS.forEach((colour, i) => {
        placed(ctx, 0, 0, i * ANGLE - TAU / 4, 1, () => field(ctx, colour, R, ANGLE));
      });
      for (let i = 0; i < FIELDS; i++) {
        const a = (i + 0.5) * ANGLE - TAU / 4;
        pearl(ctx, Math.cos(a) * 188.5, Math.sin(a) * 188.5, 6.5);
      }
      contour(ctx, disc(0, 0, R - 3), 'rgba(4,24,70,.4)', 8);
    }),
};
const hub = {
  size: [96, 96],
  draw: (ctx) =>
    placed(ctx, 48, 48, 0, 1, () => {
      solid(ctx, disc(0, 0, 43), gold, { r: 43, rim: 4, edge: 1.6 });
      solid(ctx, disc(0, 0, 29), teal, { r: 29, rim: 3 });
      pearl(ctx, 0, 0, 15);
    }),
};
/** Lies over a field that won. */
const shine = {
  size: [190, 240],
  draw: (ctx) => placed(ctx, 95, 220, 0, 1, () => winning(R, ANGLE)(ctx)),
};

export const pictures = { qlzl_wheel: wheel, qlzl_hub: hub, qlzl_guang: shine };
