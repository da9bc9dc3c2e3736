// What moves in the star river: light from its banks, flashes on what wins, and the balls that open on a coin.
import { fade } from '../base/colour.mjs';
import { glow } from '../base/light.mjs';
import { clamp, dice, easeOut, TAU } from '../base/numbers.mjs';
import {
  contour,
  disc,
  fillShape,
  pen,
  placed,
  radial,
  sheen,
  slab,
  sparkle,
  vertical,
  within,
} from '../base/solid.mjs';
import { bang, clip, rising, running } from '../draws/clips.mjs';
import { winning } from '../draws/wheel.mjs';
import { ball, coin, TIERS } from './starRiver.mjs';

/**
 * The left edge in `bank` is half of this width from the middle, at -85.
 */
const [WIDE, HIGH] = [170, 288];
/** Soft lights stand at the left edge and sway; stars drift up through them. */
const bank = (ctx, phase) => {
  ['#5C8CFF', '#B06CFF', '#4FE0E8', '#6E5CFF', '#FF8CE0'].forEach((colour, i) => {
    // One whole turn per phase brings the sway back to where it began, so the clip loops; 2.3 per
    // light keeps the five out of step.
    const beat = Math.sin(phase * TAU + i * 2.3);
    const [x, y] = [-WIDE / 2, (i - 2) * 46 + beat * 12];
    sheen(ctx, x, y, 120 + beat * 26 - (i % 2) * 30, 74, colour, 0.8);
  });
  // The dice are made anew with the same seed on every frame, so each star keeps its place, its
  // shift and its size, and only the phase moves it.
  const rnd = dice(12);
  for (let i = 0; i < 12; i++) {
    const [x, shift, size] = [rnd() * 100, rnd(), 2 + rnd() * 5];
    // A star that leaves at the top starts again at the bottom. Its alpha is 0 at both ends of the
    // way, which hides the jump.
    const t = (phase + shift) % 1;
    ctx.globalAlpha = Math.sin(t * Math.PI);
    sparkle(ctx, -WIDE / 2 + 8 + x, (0.5 - t) * (HIGH - 30), size, i % 3 ? '#FFFFFF' : '#FFE9A0');
  }
  ctx.globalAlpha = 1;
};

/**
 * The radius and the sixth of a turn match the large wheel and its six fields.
 */
const wedge = winning(212, TAU / 6);
/** The field that has won lights up, and stars run out along it. */
const chosen = (ctx, t) => {
  // Rises from 0 to 1 at the middle of the clip and falls back, for the light of the field and the
  // size of its stars alike.
  const up = Math.sin(t * Math.PI);
  ctx.globalAlpha = 0.25 + 0.75 * up;
  wedge(ctx);
  ctx.globalAlpha = 1;
  const rnd = dice(6);
  for (let i = 0; i < 12; i++) {
    // -TAU / 4 points straight up. The spread of 0.4 to either side stays inside the field, which
    // reaches 0.52, and the distance runs from 70 to 200, short of the rim at 212.
    const [a, far, size] = [-TAU / 4 + (rnd() - 0.5) * 0.8, 70 + 130 * ((t + rnd()) % 1), 7 + rnd() * 12];
    sparkle(ctx, Math.cos(a) * far, Math.sin(a) * far, size * up, i % 3 ? '#FFF6C8' : '#FFFFFF');
  }
};

/**
 * One path serves as clip, fill and outline, so the light fits the bar exactly.
 */
const BAR = slab(-158, -54, 316, 108, 22);
/** A light sweeps over the bar from the mark that has come. */
const struck = (ctx, t) => {
  within(ctx, BAR, () => {
    fillShape(ctx, BAR, fade('#FFD870', 0.45 * (1 - t)));
    // Two slanted beams leave the middle for opposite ends; the clip cuts off what passes the edge
    // of the bar.
    for (const side of [-1, 1])
      placed(ctx, side * easeOut(t) * 190, 0, 0, 1, () =>
        fillShape(
          ctx,
          pen('M-24 -60L26 -60L10 60L-40 60Z'),
          vertical(ctx, -60, 60, fade('#FFFFFF', 0), fade('#FFFFFF', 1 - t), fade('#FFFFFF', 0)),
        ),
      );
  });
  // Drawn outside the clip, which would cut away the outer half of the line.
  contour(ctx, BAR, fade('#FFF6C8', 1 - t), 6 * (1 - t) + 1);
  placed(ctx, 0, -36, 0, 1, () => bang(30, '#FFC83C', 4)(ctx, t));
};
/** A light runs round the bar while stars burst from its corners. */
const runs = running(BAR, 800, '#FFF3B0');
const winner = (ctx, t) => {
  const up = Math.sin(t * Math.PI);
  contour(ctx, BAR, fade('#FFC83C', 0.35 * up), 26);
  contour(ctx, BAR, fade('#FFF0B0', 0.6 * up), 10);
  fillShape(ctx, BAR, fade('#FFF0B0', 0.4 * up));
  runs(ctx, t);
  // Each star runs 1.4 rounds per clip and has no size when its round ends, so the return is not
  // seen. Odd ones go down from the bar, even ones up.
  [-140, -70, 0, 70, 140].forEach((x, i) => {
    const high = (t * 1.4 + i * 0.23) % 1;
    sparkle(ctx, x, (i % 2 ? 1 : -1) * (40 + 26 * high), 17 * Math.sin(high * Math.PI), '#FFFBE0');
  });
};

// ── The balls ────────────────────────────────────────────────────────────────

const [COMES, RESTS, OPENS, SHOWS] = [4, 10, 5, 1];
/**
 * Of the five frames of `opens`, two crack the ball and three are left for the burst.
 */
const CRACKING = 2;
const CRACKS = ['M-50 -8L-28 4L-14 -10L4 8L20 -6L34 8L51 -4', 'M-6 -50L4 -30L-8 -14L4 8L-4 26L8 50'].map(pen);

const comes = (ctx, t) => {
  // The ball swells past its size to 1.14 and settles at 1; both halves meet at 1.14 when `t` is
  // 0.7.
  const grown = t < 0.7 ? easeOut(t / 0.7) * 1.14 : 1.14 - 0.14 * ((t - 0.7) / 0.3);
  glow(ctx, 0, 0, 60, '#7CB8FF', 1 - t, 'source-over');
  placed(ctx, 0, (1 - t) * -46, (1 - t) * -2.4, Math.max(0.1, grown), ball);
};
/** It breathes, and its star catches the light. */
const rests = (ctx, phase) => {
  placed(ctx, 0, Math.sin(phase * TAU) * 2.4, 0, 1 + 0.016 * Math.sin(phase * TAU + 1), ball);
  sparkle(ctx, -10, -8, 20 * Math.max(0, Math.sin(phase * TAU)), '#FFFFFF');
};
/** Light presses through its cracks; it bursts, and a coin spins out. */
const opens = (tone) => (ctx, _, frame) => {
  if (frame < CRACKING) {
    placed(ctx, frame % 2 ? 4 : -4, 0, frame % 2 ? 0.06 : -0.06, [1.06 + frame * 0.04, 0.94 - frame * 0.03], () => {
      ball(ctx);
      // The clip is 1 smaller than the ball, so the wide strokes of light do not spill over its
      // rim. The first frame shows one crack, the second both.
      within(ctx, disc(0, 0, 51), () => {
        for (const crack of CRACKS.slice(0, frame + 1))
          for (const [colour, width] of [
            [tone.light, 7 + frame * 3],
            ['#FFFFFF', 2 + frame * 1.6],
          ])
            contour(ctx, crack, colour, width);
      });
    });
    return;
  }
  // The added 0.2 starts the burst already under way: its three frames come at about 0.07, 0.4 and
  // 0.73.
  const t = (frame - CRACKING + 0.2) / (OPENS - CRACKING);
  glow(ctx, 0, 0, 80, tone.body, 1 - t, 'source-over');
  for (let i = 0; i < 6; i++) {
    const [a, far] = [(i / 6) * TAU + 0.4, 30 + 44 * easeOut(t)];
    ctx.globalAlpha = clamp(1.6 - t * 2);
    placed(ctx, Math.cos(a) * far, Math.sin(a) * far + 30 * t * t, a + t * 5, 1 - t * 0.5, () =>
      fillShape(ctx, pen('M-17 -11L14 -15L18 9L-6 16Z'), radial(ctx, -5, -6, 26, '#D4ECFF', '#5C94FF', '#2A1C9C')),
    );
  }
  ctx.globalAlpha = 1;
  const turn = Math.cos((1 - t) * TAU * 0.9);
  const size = t < 0.4 ? 0.5 + t * 1.9 : 1.26 - 0.26 * ((t - 0.4) / 0.6);
  // The width follows the turn of the coin while the height does not. The floor of 0.14 keeps a
  // thin edge in sight when the coin stands side on.
  placed(ctx, 0, -16 * Math.sin(t * Math.PI), 0, [size * Math.max(0.14, Math.abs(turn)), size], coin(tone, 50));
  if (frame === CRACKING) glow(ctx, 0, 0, 74, '#FFFFFF', 1, 'source-over');
};
const shows = (tone) => (ctx) => coin(tone, 50)(ctx);

/** The ball's whole life, one state after the other. */
const LIFE = [
  ['span', COMES, comes],
  ['idle', RESTS, rests],
  ...TIERS.flatMap(([tone], tier) => [
    [`show${tier}`, OPENS, opens(tone)],
    [`idle${tier}`, SHOWS, shows(tone)],
  ]),
];
/**
 * Each state starts after the frames of all those before it: 0, 4, 14, 19, 20, 25 and so on.
 */
const starts = LIFE.map((_, i) => LIFE.slice(0, i).reduce((sum, [, frames]) => sum + frames, 0));
const living = (ctx, _, frame) => {
  // Frame 16 falls in the state that starts at 14, so that state is drawn with its own frame 2,
  // the first of the burst.
  const now = starts.findLastIndex((start) => start <= frame);
  const [, frames, draw] = LIFE[now];
  const own = frame - starts[now];
  draw(ctx, own / frames, own);
};

const soft = { detail: 0.42 };
/**
 * The clip of the ball ends with the last state, which is one of `SHOWS` frames: 43 + 1 = 44. Its
 * labels count from 1, so `idle` is at 5 and `show0` at 15. A new state in `LIFE` moves all labels
 * after it.
 */
export const sheets = {
  xhbzmc: {
    clips: {
      guang: clip([WIDE, HIGH], 10, 9, bank, { detail: 0.34 }),
      select: clip([440, 440], 7, 14, chosen, { detail: 0.34 }),
      lizi: clip([320, 112], 14, 8, rising(320, 112, ['#FFE27A', '#A8C8FF'], 9, 8), soft),
      mz: clip([320, 132], 6, 16, struck, soft),
      xz: clip([390, 166], 8, 12, winner, soft),
    },
  },
  xhbzmc_qiu: {
    clips: {
      ani: clip([250, 250], starts.at(-1) + SHOWS, 11, living, {
        detail: 0.65,
        labels: Object.fromEntries(LIFE.map(([name], i) => [name, starts[i] + 1])),
      }),
    },
  },
};
