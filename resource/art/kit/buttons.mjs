/*
 * Paints button bodies in layers, from the dark rim up to the highlights. The general body takes
 * its colours from a palette entry and hands back the height at which a label should be centred,
 * because the face sits above the middle of the whole key. The round close button has its own
 * layers and brings its cross with it.
 */
import { inks, tones } from '../base/palette.mjs';
import { castShadow, contour, disc, fillShape, placed, radial, slab, solid, vertical } from '../base/solid.mjs';

/**
 * The glow must be a six-digit hex colour, since keycap appends 00 to it for the transparent end
 * of a gradient. The ink is for the caller's label; keycap does not read it.
 */
export const BUTTONS = {
  gold: { rim: '#6E2F00', lip: '#C96200', face: ['#FFE873', '#FFC723', '#FFA114'], glow: '#FFE98A', ink: inks.onGold },
  blue: { rim: '#06245E', lip: '#0E4BA6', face: ['#74D3FF', '#35A3F7', '#1D7BE4'], glow: '#7FE0FF', ink: inks.onBlue },
  green: {
    rim: '#04401F',
    lip: '#0F7C38',
    face: ['#B9F26E', '#58D04C', '#27AE43'],
    glow: '#C9FF8F',
    ink: inks.onGreen,
  },
  red: { rim: '#6E0A24', lip: '#B01434', face: ['#FF9A86', '#FF5A52', '#E02B48'], glow: '#FFB09A', ink: inks.onRed },
  violet: {
    rim: '#26107C',
    lip: '#4620C0',
    face: ['#C9A6FF', '#9A63FA', '#7038E2'],
    glow: '#DCC0FF',
    ink: inks.onViolet,
  },
  grey: { rim: '#2C3B55', lip: '#56687F', face: ['#C6D2DF', '#9DADC0', '#8697AC'], glow: '#D8E2EC', ink: inks.onGrey },
};

/** The body under every button; returns the middle of its face. */
export function keycap(ctx, x, y, w, h, r, { rim, lip, face, glow }) {
  // The lip below the face grows with the button up to 6 units: a height of 42 gives 3.78, and
  // from about 67 it stays at 6.
  const depth = Math.min(6, h * 0.09);
  const faceHeight = h - 6 - depth;
  const shape = slab(x + 3, y + 3, w - 6, faceHeight, r - 3);
  ctx.save();
  castShadow(ctx, 'rgba(2,10,34,.5)', 7, 0, 4);
  fillShape(ctx, slab(x, y, w, h, r), rim);
  ctx.restore();
  fillShape(ctx, slab(x + 3, y + 3, w - 6, h - 6, r - 3), lip);
  fillShape(ctx, shape, vertical(ctx, y + 3, y + 3 + faceHeight, ...face));
  ctx.save();
  ctx.beginPath();
  shape(ctx);
  ctx.clip();
  // A disc of radius 1 is stretched into a flat ellipse here, so its round gradient stretches with
  // it.
  placed(ctx, x + w / 2, y + faceHeight + 3, 0, [w / 2, faceHeight * 0.55], () =>
    fillShape(ctx, disc(0, 0, 1), radial(ctx, 0, 0, 1, glow, `${glow}00`)),
  );
  // This outline ends 9 units below the face, so the clip hides its lower edge and the shine stays
  // on the top and sides.
  contour(ctx, slab(x + 3, y + 4, w - 6, faceHeight + 8, r - 3), '#ffffffc0', 3);
  ctx.restore();
  ctx.save();
  ctx.lineCap = 'round';
  // The arc has a radius of r - 8, and canvas throws on a negative radius, so r must be at least
  // 8.
  contour(
    ctx,
    (c) => c.arc(x + r + 1, y + r + 1, r - 8, Math.PI * 1.08, Math.PI * 1.42),
    '#fff',
    Math.min(4, r * 0.18),
  );
  ctx.restore();
  return y + 3 + faceHeight / 2;
}

export function closeButton(ctx, x, y) {
  placed(ctx, x, y, 0, 1, () => {
    solid(ctx, disc(0, 0, 27), tones.gold, { r: 27, rim: 2.4 });
    fillShape(ctx, disc(0, 0, 22.5), tones.red.rim);
    fillShape(ctx, disc(0, 0, 20.5), vertical(ctx, -21, 21, '#FF9A8C', '#FF5A58', '#E2304C'));
    ctx.lineCap = 'round';
    const cross = (c) => {
      c.moveTo(-8, -8);
      c.lineTo(8, 8);
      c.moveTo(8, -8);
      c.lineTo(-8, 8);
    };
    // The dark cross is wider and sits lower, which leaves an edge around the white one drawn over
    // it.
    contour(ctx, cross, '#8E1230', 11, 0, 1.2);
    contour(ctx, cross, '#fff', 6.4);
    contour(ctx, (c) => c.arc(0, 0, 16.8, 3.6, 4.5), '#ffffffd0', 3);
  });
}
