// Lights that run in frames: the ways between talents, the glow of buttons and the flash of success.
import { fade } from '../base/colour.mjs';
import { glint, glow, linear, spikes } from '../base/light.mjs';
import { clamp, easeOut, polar, TAU } from '../base/numbers.mjs';
import { contour, disc, fillShape, placed, rays, slab, star, within } from '../base/solid.mjs';

// ── A way from one talent to the next ────────────────────────────────────────

/** It starts at 0, 0 and runs to the right; the middle of its thickness lies at `MIDDLE`. */
const [LONG, MIDDLE, PAD, FILLED, FLOWS] = [190, 12, 18, 10, 8];
/**
 * The first 10 frames let the bar grow, and the 8 after them repeat while it is full. Frames count
 * from 0 here but from 1 in the labels of `bar`, so `idle` at 11 is frame 10.
 */
const way = (light, deep) => (ctx, _, frame) => {
  const runs = frame < FILLED;
  // Counting from frame + 1 gives the first frame some length already and lets the last one, frame
  // 9, reach the end of the easing.
  const end = runs ? LONG * easeOut((frame + 1) / FILLED) : LONG;
  const y = MIDDLE + PAD;
  // Only x is moved, since `y` already holds the padding: 12 + 18 = 30, half the height of the
  // picture.
  ctx.translate(PAD, 0);
  // Never shorter than its thickness of 12, or the two round ends of radius 6 would not fit.
  const bar = slab(0, y - 6, Math.max(12, end), 12, 6);
  fillShape(ctx, slab(-3, y - 9, Math.max(12, end) + 6, 18, 9), fade(light, 0.3));
  fillShape(ctx, slab(-1.5, y - 7.5, Math.max(12, end) + 3, 15, 7.5), deep);
  fillShape(
    ctx,
    bar,
    linear(ctx, 0, y - 6, 0, y + 6, [
      [0, '#FFFFFF'],
      [0.35, light],
      [1, fade(light, 0.75)],
    ]),
  );
  // Light flows on and on towards the next talent.
  within(ctx, bar, () => {
    // The arrows stand a third of the length apart and move an eighth of that gap per frame, so a
    // ninth idle frame would look like the first and the loop closes. Starting at -1 brings one in
    // from the left. While the bar grows they stand still and are uncovered by it.
    for (let i = -1; i < 4; i++) {
      const x = (i + (runs ? 0 : (frame - FILLED) / FLOWS)) * (LONG / 3);
      fillShape(
        ctx,
        (c) => {
          c.moveTo(x, y - 7);
          c.lineTo(x + 14, y);
          c.lineTo(x, y + 7);
          c.lineTo(x + 12, y + 7);
          c.lineTo(x + 26, y);
          c.lineTo(x + 12, y - 7);
        },
        'rgba(255,255,255,.85)',
      );
    }
  });
  // Only a growing bar has a bright tip. It is painted outside the clip, and its radius of 17
  // stays within the padding of 18.
  if (!runs) return;
  glow(ctx, end, y, 17, light, 1, 'source-over');
  glint(ctx, end, y, 17 - (frame % 2) * 4);
};
const bar = (light, deep) => ({
  rate: 15,
  frames: FILLED + FLOWS,
  size: [LONG + PAD * 2, (MIDDLE + PAD) * 2],
  origin: [PAD, PAD],
  labels: { run: 1, idle: FILLED + 1 },
  draw: way(light, deep),
});

// ── Lights to be added ───────────────────────────────────────────────────────

/** Around a button that has something to give. */
const button = (w, h) => ({
  rate: 8,
  frames: 12,
  size: [w, h],
  labels: { play: 1 },
  draw(ctx, phase) {
    const shape = slab(5, 5, w - 10, h - 10, 24);
    // Breathes between 0.44 and 1, and is at 1 at both ends of the round, so the clip repeats
    // without a jump.
    const strength = 0.72 + 0.28 * Math.cos(phase * TAU);
    // From wide and faint to narrow and bright, so that the light seems to spread from the line.
    // The widest reaches 4.5 outwards, just inside the margin of 5.
    for (const [width, alpha, ink] of [
      [9, 0.16, '#FFC24A'],
      [5, 0.4, '#FFE27A'],
      [2, 0.9, '#FFFFFF'],
    ])
      contour(ctx, shape, fade(ink, alpha * strength), width);
    // A band of light crosses it in the first half of its time.
    const x = -50 + phase * 2 * (w + 100);
    // For a width of 166 the band starts at x -50, stands at 83 after a quarter of the round and
    // at 216 after half, beyond the button; it rests there unseen for the remainder. Its upper end
    // leads the lower by 36.
    within(ctx, shape, () => {
      for (const [from, wide, alpha] of [
        [0, 34, 0.42],
        [44, 10, 0.3],
      ])
        fillShape(
          ctx,
          (c) => {
            c.moveTo(x - from + 18, 0);
            c.lineTo(x - from + 18 + wide, 0);
            c.lineTo(x - from + wide - 18, h);
            c.lineTo(x - from - 18, h);
          },
          `rgba(255,246,210,${alpha})`,
        );
    });
    for (const [i, at] of [0.12, 0.62].entries()) {
      const t = (((phase + at) % 1) * 2) % 1;
      glint(ctx, i ? w - 22 : 24, i ? 12 : h - 12, 11 * Math.sin(t * Math.PI));
    }
  },
});

const FLASH = [414, 273];
const success = {
  rate: 10,
  frames: 10,
  size: FLASH,
  detail: 0.5,
  labels: { play: 1 },
  draw(ctx, phase) {
    // The small head start keeps the first frame from being empty. `left` holds at 1 until t is
    // 0.375 and then falls to 0.
    const t = phase + 0.05;
    const [out, left] = [easeOut(t), clamp(1.6 - t * 1.6)];
    placed(ctx, FLASH[0] / 2, FLASH[1] / 2, 0, 1, () => {
      ctx.globalAlpha = left;
      // Stretched sideways because the picture is about one and a half times as wide as high: rays
      // of at most 136 reach 204 of the 207 to each side, and just fit the half height of 136.5.
      placed(ctx, 0, 0, 0, [1.5, 1], () => {
        rays(ctx, 0, 0, 70 + 66 * out, '#FFA81E', { count: 16, phase: t });
        glow(ctx, 0, 0, 134, '#FF9A1E', 0.9 * left, 'source-over');
      });
      // Wings of light open on both sides of a star.
      for (const side of [-1, 1])
        for (let i = 0; i < 6; i++)
          placed(ctx, side * 20, 16, side * (1.5 - i * 0.24 * out - 0.1), 1, () => {
            // All feathers start together, about 80 degrees from upright, and fan out as `out`
            // grows: the first stays there, the sixth rises to about 11 degrees. The lowest is the
            // longest, 150 against 75 for the uppermost when open.
            const long = (150 - i * 15) * (0.35 + 0.65 * out);
            const feather = disc(0, -long * 0.56, 10 + 3 * left, long * 0.5);
            fillShape(
              ctx,
              feather,
              linear(ctx, 0, 0, 0, -long, [
                [0, 'rgba(255,214,110,0)'],
                [0.5, 'rgba(255,206,90,.55)'],
                [1, 'rgba(255,226,140,.95)'],
              ]),
            );
          });
      glow(ctx, 0, 0, 74, '#FFD76A', 1, 'source-over');
      fillShape(ctx, star(0, 0, 62 * (0.5 + 0.5 * out), 27 * (0.5 + 0.5 * out), 5, 3), '#FFDE7A');
      // The white burst belongs to the start alone; its spikes repeat a pattern of four lengths
      // and grow thinner as they grow longer.
      if (t < 0.4) {
        ctx.fillStyle = '#FFFFFF';
        ctx.fill(spikes(16, 150 * (0.5 + out * 0.5), 30 * (1 - t), (i) => [1, 0.5, 0.74, 0.5][i % 4]));
      }
      // The ring thins as it widens. Taking t from 1.1 keeps the width above zero, as t ends no
      // higher than 1.05.
      contour(ctx, disc(0, 0, 190 * out, 122 * out), `rgba(255,200,90,${left * 0.8})`, 12 * (1.1 - t));
      for (let i = 0; i < 14; i++) {
        // Steps of 2.4 radians, about 137.5 degrees, scatter the sparks around without lining them
        // up in spokes; five distances from 90 to 178 break up the ring.
        const [x, y] = polar(i * 2.4, (90 + (i % 5) * 22) * out);
        glint(ctx, x * 1.24, y * 0.82 - 14 * t, (14 + (i % 3) * 7) * (1.1 - t));
      }
    });
  },
};

export const sheets = {
  effect_talentBar_1: { clips: { effect_talentBar_1: bar('#5CD0FF', '#0A3C94') } },
  effect_talentBar_2: { clips: { effect_talentBar_2: bar('#FFB04A', '#7A2E00') } },
  effect_talentBar_3: { clips: { effect_talentBar_3: bar('#C49CFF', '#3A1690') } },
  effect_upBtn: { clips: { effect_upBtn: button(166, 65) } },
  squi_mc: { clips: { squi_mc1: button(186, 76) } },
  effect_sbg: { clips: { effect_sbg: success } },
};
