// The long task and the better gun: lights around what can be fetched, and the signs between and on prizes.
import { fade } from '../base/colour.mjs';
import { lettering } from '../base/lettering.mjs';
import { glow } from '../base/light.mjs';
import { TAU } from '../base/numbers.mjs';
import { inks, tones } from '../base/palette.mjs';
import { centred, contour, disc, pen, slab, solid, sparkle, vertical } from '../base/solid.mjs';
import { clip, running } from '../draws/clips.mjs';

const { gold, red, sky } = tones;

/** The strip of the task, ready: light breathes around it while two sparks chase each other. */
const STRIP = slab(-116, -43, 232, 86, 24);
/**
 * Made once when the module loads and then called for each frame with the phase; it follows the
 * same outline that frame strokes.
 */
const chase = running(STRIP, 596, '#FFF6C8');
const frame = (ctx, phase) => {
  // Turns the phase into a swell between 0 and 1: 0.5 at the start, 1 at a quarter, 0 at three
  // quarters, and 0.5 again at the end, so the loop closes smoothly.
  const breath = 0.5 + 0.5 * Math.sin(phase * TAU);
  // Widest and faintest first, to build a halo. The breath moves each alpha between 55 and 100
  // percent of its value, so the thin stroke goes from 0.385 to 0.7 and never goes out.
  for (const [width, alpha] of [
    [26, 0.14],
    [15, 0.26],
    [6, 0.7],
  ])
    contour(ctx, STRIP, fade('#FFC24A', alpha * (0.55 + breath * 0.45)), width);
  chase(ctx, phase);
  for (const [x, y, at] of [
    [-108, -40, 0],
    [112, -30, 0.35],
    [88, 42, 0.7],
  ])
    sparkle(ctx, x, y, 15 * Math.max(0, Math.sin((phase - at) * TAU)), '#FFFBE0');
};
/** The same round its button. */
const round = (ctx, phase) => {
  const breath = 0.5 + 0.5 * Math.sin(phase * TAU);
  contour(ctx, disc(0, 0, 43), fade('#FFC24A', 0.25 + breath * 0.25), 17);
  contour(ctx, disc(0, 0, 43), fade('#FFE9A0', 0.6 + breath * 0.4), 4);
  for (let i = 0; i < 4; i++) {
    // The four lights make only a quarter turn per cycle. As they are alike, each then stands
    // where its neighbour began, and the loop shows no jump.
    const a = (i / 4 + phase / 4) * TAU;
    glow(ctx, Math.cos(a) * 43, Math.sin(a) * 43, 13, '#FFFFFF', 0.95, 'source-over');
  }
};

/** A ribbon at the foot of a prize. */
const ribbon = (text, tone, ink) =>
  centred([92, 40], (ctx) => {
    // The tails come before the band, which reaches out to 34 and so hides their inner ends at 26.
    for (const side of [-1, 1])
      solid(ctx, pen(`M${side * 26} -6L${side * 43} -8L${side * 36} 3L${side * 43} 15L${side * 26} 15Z`), tone, {
        x: side * 34,
        r: 12,
        rim: 2,
        fill: tone.shade,
      });
    const band = pen('M-34 -14Q0 -19 34 -14L33 13Q0 8 -33 13Z');
    solid(ctx, band, tone, { r: 34, rim: 2.2, fill: vertical(ctx, -16, 12, tone.light, tone.body, tone.shade) });
    lettering(ctx, text, 0, -3, { size: 25, ink, rim: 5 });
  });

export const pictures = {
  'bhLong_+': centred([24, 24], (ctx) =>
    solid(
      ctx,
      pen(
        'M-3.6 -9.5L3.6 -9.5L3.6 -3.6L9.5 -3.6L9.5 3.6L3.6 3.6L3.6 9.5L-3.6 9.5L-3.6 3.6L-9.5 3.6L-9.5 -3.6L-3.6 -3.6Z',
      ),
      gold,
      {
        r: 9,
        rim: 2,
        edge: 0.6,
      },
    ),
  ),
  gunLvup_font1: ribbon('礼包', red, inks.onRed),
  gunLvup_font2: ribbon('解锁', sky, inks.onBlue),
};
const lights = { labels: { run: 1 }, detail: 0.6 };
export const sheets = {
  ef_bhLongk: { clips: { ef_bhLongk: clip([264, 118], 14, 12, frame, lights) } },
  ef_bhLongy: { clips: { ef_bhLongy: clip([114, 114], 12, 12, round, lights) } },
};
