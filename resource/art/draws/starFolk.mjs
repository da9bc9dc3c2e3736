// Who lives at the star river: a golden star child and a drowsy moon. Each is drawn around its middle; eyes and mouth move.
import { fade } from '../base/colour.mjs';
import { glow } from '../base/light.mjs';
import { dice, TAU } from '../base/numbers.mjs';
import { tones } from '../base/palette.mjs';
import { contour, disc, fillShape, glint, pen, radial, solid, star, within } from '../base/solid.mjs';

const { gold, violet } = tones;

export const starChild = (ctx) => {
  glow(ctx, 0, 0, 74, '#FFE27A', 0.7, 'source-over');
  const body = star(0, 2, 56, 33, 5, 13);
  solid(ctx, body, gold, {
    r: 52,
    rim: 3.4,
    edge: 1.5,
    fill: radial(ctx, -14, -18, 84, '#FFFFF0', '#FFE469', '#FFAE1E'),
  });
  // The cheeks are clipped to the star, so they cannot stick out over its edge.
  within(ctx, body, () => {
    for (const side of [-1, 1]) fillShape(ctx, disc(side * 24, 14, 9, 6), 'rgba(255,96,72,.55)');
  });
  glint(ctx, -5, -36, 5, 11, 0.5, 0.85);
};
/** A smile, and a laugh. */
export const childMouth = (ctx, frame) => {
  // Frame 0 falls through to the smile; a later frame draws the open mouth with its tongue and
  // leaves early.
  if (frame) {
    fillShape(ctx, pen('M-11 -3Q0 1 11 -3Q9 13 0 13Q-9 13 -11 -3Z'), '#7A1E10');
    fillShape(ctx, disc(0, 8.4, 6, 3.4), '#FF6F6A');
    return;
  }
  ctx.lineCap = 'round';
  contour(ctx, pen('M-8 -1Q0 8 8 -1'), '#7A3B00', 3.4);
};

const CRESCENT = 'M26 -46C-26 -56 -58 -18 -46 20C-36 50 -2 62 30 46C0 40 -8 20 -4 -2C0 -24 8 -38 26 -46Z';
export const moon = (ctx) => {
  glow(ctx, -6, 0, 72, '#B8A4FF', 0.7, 'source-over');
  // Of the silver tone the body colours are overruled by a lilac gradient of its own, lit from the
  // upper left.
  solid(ctx, pen(CRESCENT), tones.silver, {
    r: 52,
    rim: 3.4,
    edge: 1.5,
    fill: radial(ctx, -30, -20, 90, '#FFFFFF', '#E4DCFF', '#9C86F0'),
  });
  for (const [x, y, r] of [
    [-8, -40, 4],
    [-36, 22, 5],
    [2, 42, 4],
  ])
    fillShape(ctx, disc(x, y, r), 'rgba(92,70,200,.3)');
  fillShape(ctx, disc(-17, 16, 8, 5.4), 'rgba(255,110,150,.5)');
  // A nightcap with a star.
  solid(
    ctx,
    pen('M-44 -26C-40 -62 0 -78 32 -58C46 -50 50 -38 48 -26C40 -40 28 -46 18 -42C-4 -46 -28 -40 -44 -26Z'),
    violet,
    {
      y: -48,
      r: 40,
      rim: 3,
    },
  );
  // The star comes after the cap, because it sits on its tip and covers it.
  solid(ctx, star(48, -20, 12, 6), gold, { x: 48, y: -20, r: 11, rim: 2.2 });
};

/** Arms of stars that wind towards the middle. */
export const galaxy = (r) => (ctx) => {
  fillShape(ctx, disc(0, 0, r), radial(ctx, 0, 0, r, '#FFFFFF', '#C8A8FF', '#5A34D8', '#1E1478', '#0E0A48'));
  // Fixed dice scatter the small stars, so the galaxy looks the same each time it is drawn with
  // the same radius.
  const rnd = dice(23);
  within(ctx, disc(0, 0, r), () => {
    for (let arm = 0; arm < 4; arm++)
      for (let i = 0; i < 26; i++) {
        const t = i / 26;
        // The four arms start a quarter turn apart and wind by up to 3.4 radians on the way out.
        // Distance grows with the same `t`, which makes each a spiral.
        const a = (arm / 4) * TAU + t * 3.4;
        const [x, y] = [Math.cos(a) * r * t, Math.sin(a) * r * t];
        // The glows grow from 0.08 to about 0.22 of the radius, so the arms broaden and blur
        // outwards.
        glow(ctx, x, y, r * (0.08 + t * 0.15), arm % 2 ? '#FF9CF0' : '#7CE4FF', 0.5, 'source-over');
        if (i % 3 === 0)
          fillShape(ctx, disc(x + (rnd() - 0.5) * 26, y + (rnd() - 0.5) * 26, 1.4 + rnd() * 2.4), '#FFFFFF');
      }
  });
  glow(ctx, 0, 0, r * 0.5, '#FFFFFF', 0.9, 'source-over');
};

const PLANETS = [
  ['#FFE9C0', '#FF9A5A', '#C8381E', '#6A1430'],
  ['#E0FFF4', '#4FDCC0', '#12809C', '#06365A'],
  ['#FFE0F6', '#F07AD8', '#8E2CC0', '#3A1070'],
];
export const planet = (ctx, frame) => {
  // `frame` picks the colours and must be 0, 1 or 2; any other number has no entry to take apart
  // and throws.
  const [light, body, shade, rim] = PLANETS[frame];
  glow(ctx, 0, 0, 36, body, 0.6, 'source-over');
  solid(ctx, disc(0, 0, 21), { light, body, shade, rim }, { r: 21, rim: 2.6 });
  within(ctx, disc(0, 0, 21), () => {
    for (const y of [-8, 3, 12]) fillShape(ctx, disc(3, y, 26, 2.4, -0.2), fade(light, 0.45));
  });
  // The second planet has no ring.
  if (frame === 1) return;
  ctx.lineCap = 'round';
  // On a canvas y points down, so these angles cover the lower half and a little more. The ring
  // passes in front of the planet and stays open above, as if it went on behind. The wide stroke
  // in the rim colour outlines the lighter one laid over it.
  contour(ctx, (c) => c.ellipse(0, 0, 33, 9, -0.32, -0.35, Math.PI + 0.35), rim, 7);
  contour(ctx, (c) => c.ellipse(0, 0, 33, 9, -0.32, -0.35, Math.PI + 0.35), '#FFF0B8', 3.6);
};
