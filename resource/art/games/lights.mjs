// Lights that several bonus games share: what is hit bursts in stars, and a light runs round what is chosen.
import { fade } from '../base/colour.mjs';
import { glint, glow } from '../base/light.mjs';
import { dice, easeOut, TAU } from '../base/numbers.mjs';
import { contour, disc, placed, slab, sparkle } from '../base/solid.mjs';
import { clip } from '../draws/clips.mjs';

const spark = (ctx, r) => {
  glow(ctx, 0, 0, r * 1.3, '#FFD24A', 0.9, 'source-over');
  glint(ctx, 0, 0, r * 1.4);
};
/** Stars of two sizes fly out of a flash, and a ring runs ahead of them. */
const starburst = (ctx, t) => {
  const [out, rest] = [easeOut(t), 1 - t];
  glow(ctx, 0, 0, 89 * (0.75 + 0.25 * out), '#FFB52E', rest ** 1.2, 'source-over');
  glow(ctx, 0, 0, 80 * rest ** 1.5, '#FFFFFF', 1, 'source-over');
  for (const [wide, alpha] of [
    [16, 0.25],
    [5, 0.9],
  ])
    contour(ctx, disc(0, 0, 24 + 56 * out), fade('#FFF3B0', rest * alpha), wide * rest + 0.5);
  const rnd = dice(7);
  for (let i = 0; i < 12; i++) {
    const [far, size] = i % 2 ? [74 + rnd() * 8, 9 + rnd() * 4] : [44 + rnd() * 10, 16 + rnd() * 5];
    const angle = ((i + rnd() * 0.4) / 12) * TAU;
    placed(ctx, Math.cos(angle) * far * out, Math.sin(angle) * far * out, angle + t * 2, 1, () =>
      spark(ctx, size * Math.min(1, rest * 1.8)),
    );
  }
};

const [HALF, HIGH, ROUND] = [60, 40, 15];
/** A place on the frame's edge, from the top left corner clockwise; `t` is the part of the way. */
const onFrame = (t) => {
  const [across, down, bend] = [2 * (HALF - ROUND), 2 * (HIGH - ROUND), (TAU / 4) * ROUND];
  let way = (((t % 1) + 1) % 1) * 2 * (across + down + 2 * bend);
  for (let side = 0; ; side++) {
    const long = side % 2 ? down : across;
    const [c, s] = [Math.cos((side * TAU) / 4), Math.sin((side * TAU) / 4)];
    const [far, near] = side % 2 ? [HIGH, HALF] : [HALF, HIGH];
    const at = (x, y) => [Math.round((x * c - y * s) * 100) / 100, Math.round((x * s + y * c) * 100) / 100];
    if (way < long) return at(way - far + ROUND, -near);
    way -= long;
    if (way < bend)
      return at(far - ROUND + Math.sin(way / ROUND) * ROUND, -near + ROUND - Math.cos(way / ROUND) * ROUND);
    way -= bend;
  }
};
/** Two comets chase each other along a frame that glows. */
const chase = (ctx, phase) => {
  const frame = slab(-HALF, -HIGH, HALF * 2, HIGH * 2, ROUND);
  for (const [wide, alpha] of [
    [9, 0.16],
    [2.5, 0.6],
  ])
    contour(ctx, frame, fade('#FFC24A', alpha), wide);
  for (const start of [0, 0.5])
    for (let i = 30; i >= 0; i--) {
      const [x, y] = onFrame(start + phase / 2 - i * 0.009);
      const strength = (1 - i / 31) ** 1.4;
      glow(ctx, x, y, 6 + 9 * strength, '#FFC24A', 0.75 * strength, 'source-over');
      glow(ctx, x, y, 3 + 4 * strength, '#FFFFFF', strength, 'source-over');
      if (!i) sparkle(ctx, x, y, 13, '#FFFFFF');
    }
};

export const sheets = {
  game_burst: { clips: { game_burst: clip([180, 180], 12, 24, starburst, { detail: 0.7 }) } },
  game_ring: { clips: { game_ring: clip([150, 110], 8, 12, chase, { detail: 0.7 }) } },
};
