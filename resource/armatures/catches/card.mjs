// A card that turns over: at once, after a moment's doubt, or in fire.
import { blow, burst, crowd, later, ripple, squash } from '../../../tools/pack/armature/moves.mjs';
import { drawn } from '../../art/base/figure.mjs';
import { glow } from '../../art/base/light.mjs';
import { back, HIGH, WIDE } from '../../art/catches/cards.mjs';
import { lock } from '../../art/creatures/details.mjs';
import { ring, star } from '../parts/lights.mjs';

/**
 * Left, top, right and bottom, measured from the card's middle, so bones placed at 0, 0 lie in its
 * centre. `running` walks the same four borders.
 */
const CARD = [-WIDE / 2, -HIGH / 2, WIDE / 2, HIGH / 2];
/**
 * These lights start at alpha 0 and show when an animation raises it. Where a slot needs a coarser
 * `detail`, it must write it after the spread, as `aura` and `gleam` do with 0.25.
 */
const light = { alpha: 0, additive: true, detail: 0.4 };

/** Where fire licks out behind a card, with its lean: it rises, also at the sides. */
const RIM = [
  ...[-70, -42, -14, 14, 42, 70].map((x) => [x, 16 - HIGH / 2, x * 0.16]),
  ...[-78, -36, 6, 48, 90].flatMap((y) => [
    [WIDE / 2 - 14, y, 34],
    [14 - WIDE / 2, y, -34],
  ]),
];
const tongue = drawn(
  [lock([0, 18], -Math.PI / 2, 84, 23, ['#FF5A1E', '#FFB52E', '#FFFBD0'], '#C24A0A', { bend: 0.5, curl: -1 })],
  1,
);
/**
 * There is one flame for each entry of RIM, six along the top and five at either side, 16 in all,
 * and `names[i]` belongs to `RIM[i]`.
 */
const flames = crowd('flame', RIM.length, { draw: tongue, detail: 0.8 });
const spark = star('#FFD24A');
const sparks = crowd('spark', 12, { parent: 'back', draw: spark, detail: 0.5 });
const bits = crowd('bit', 12, { parent: 'stage', draw: spark, detail: 0.5 });
// The bone is replaced whole, with its lean in degrees: 70 * 0.16 = 11.2 at the top's right end.
// This must run before `jpsl_jp` copies `flames.bones` into its own bones.
RIM.forEach(([x, y, turn], i) => {
  flames.bones[flames.names[i]] = { parent: 'back', at: [x, y], turn };
});

/** The back narrows to its edge at `at`, then the face widens; the card is nearest while it turns. */
const turning = (at, half, near = 1.08) => [
  {
    back: { wide: [at - half, 1, at, 0.03, 'in'], alpha: [at, 1, at + 0.01, 0] },
    pai: { wide: [at, 0.03, at + half * 0.9, 1.07, 'out', at + half * 1.5, 1], alpha: [at - 0.01, 0, at, 1] },
    card: { size: [at - half, 1, at, near, at + half * 1.5, 1] },
    gleam: { alpha: [at - half * 0.5, 0, at, 0.9, at + half, 0], wide: [at - half * 0.5, 0.2, at + half, 1.5] },
  },
];
/** Sparks that run along the edge, once round in `time`. */
const running = (time) =>
  sparks.names.map((each, i) => {
    // The share of a lap done, from 0 up to but not including 1. In JavaScript % keeps the sign,
    // so 1 is added and the rest taken again: for the fourth spark, half a lap before time 0, -0.5
    // + 0.25 = -0.25 becomes 0.75.
    const way = (now) => (((now / time + i / sparks.names.length) % 1) + 1) % 1;
    const place = (now) => {
      // The way becomes a distance along the rim, clockwise from the upper left corner: top,
      // right, bottom, left. Neighbouring formulas agree at their corner, so a spark doesn't jump:
      // at WIDE + HIGH both the second and the third give the lower right one.
      const at = way(now) * 2 * (WIDE + HIGH);
      if (at < WIDE) return [at - WIDE / 2, -HIGH / 2];
      if (at < WIDE + HIGH) return [WIDE / 2, at - WIDE - HIGH / 2];
      if (at < 2 * WIDE + HIGH) return [WIDE * 1.5 + HIGH - at, HIGH / 2];
      return [-WIDE / 2, 2 * WIDE + HIGH * 1.5 - at];
    };
    return {
      [each]: {
        x: (now) => place(now)[0],
        y: (now) => place(now)[1],
        turn: (now) => now * 200,
        // Size flickers between 0.08 and 0.32, so a spark doesn't shrink to nothing on its way.
        size: (now) => 0.2 + 0.12 * Math.sin(now * 17 + i * 2),
      },
    };
  });
/**
 * It fades in over 0.16 and out over 0.1 seconds, so `to` must lie more than 0.26 after `from`, or
 * the keys fall out of order. `running` sets no alpha and is therefore paired with this.
 */
const shown = (names, from, to, alpha = 1) =>
  names.map((each) => ({ [each]: { alpha: [from, 0, from + 0.16, alpha, to - 0.1, alpha, to, 0] } }));

/**
 * `card` carries both sides, so lifting or shaking it moves them together. In `idle0` the back
 * narrows from 0.06 to 0.22, the face is fully there at 0.22 while the back fades until 0.23, and
 * it rests at 0.46, inside the length of 0.5.
 */
const jpsl_jp = {
  light: '#FFF6C8',
  box: CARD,
  bones: {
    stage: {},
    aura: { parent: 'stage' },
    ring: { parent: 'stage' },
    card: { parent: 'stage' },
    back: { parent: 'card' },
    pai: { parent: 'card' },
    gleam: { parent: 'card' },
    ...flames.bones,
    ...sparks.bones,
    ...bits.bones,
  },
  slots: {
    aura: { draw: (ctx) => glow(ctx, 0, 0, 210, '#FFB52E', 0.95, 'source-over'), ...light, detail: 0.25 },
    ring: { draw: ring('#FFF1B8'), ...light },
    ...flames.slots,
    back: { draw: back, detail: 1.2 },
    pai: { box: CARD, alpha: 0 },
    gleam: { draw: (ctx) => glow(ctx, 0, 0, 130, '#FFFFFF', 0.9, 'source-over'), ...light, detail: 0.25 },
    ...sparks.slots,
    ...bits.slots,
  },
  animations: {
    idle: { length: 1, times: 0, moves: [] },
    idle0: { length: 0.5, moves: turning(0.22, 0.16) },
    // It lifts a corner, thinks better of it, and turns all the same.
    idle1: {
      length: 0.9,
      moves: [
        turning(0.62, 0.13, 1.14),
        {
          card: {
            y: [0, 0, 0.2, -22, 0.46, -16, 0.62, -30, 0.82, 0, 'in'],
            turn: [0, 0, 0.2, -4, 0.34, 3, 0.48, -2, 0.62, 0],
          },
          back: { wide: [0, 1, 0.2, 0.72, 0.3, 0.7, 0.46, 1] },
        },
        later(0.82, squash('card', 0.05, 0.14, 0.04)),
      ],
    },
    idle2: {
      length: 1.5,
      moves: [
        turning(1, 0.36, 1.16),
        running(1.1),
        shown(sparks.names, 0.02, 1),
        {
          card: {
            y: [0, 0, 0.4, -14, 1, -24, 1.4, 0],
            // The trembling grows with time, to at most 1.8 * 0.7 = 1.26 degrees, and ends soon
            // after the back begins to narrow at 0.64.
            turn: (time) => (time < 0.7 ? 1.8 * time * Math.sin(time * 48) : 0),
          },
          aura: { alpha: [0, 0, 0.6, 0.5, 1, 0.9, 1.4, 0], size: [0, 0.6, 1, 1.1] },
        },
        later(1, [
          ripple('ring', 0.9, 0.4),
          burst(bits.names, { speed: 900, weight: 500, calm: 0.16, life: 0.45, size: 0.35 }),
        ]),
      ],
    },
    // It burns along its edges, gathers itself, and comes round with a blow.
    idle3: {
      length: 2.2,
      moves: [
        turning(1.62, 0.14, 1.22),
        running(0.7),
        shown(sparks.names, 0.3, 1.6),
        flames.names.map((each, i) => ({
          [each]: {
            alpha: [0.04 + (i % 8) * 0.05, 0, 0.16 + (i % 8) * 0.05, 1, 1.58, 1, 1.63, 0],
            // Flames reach full height after 1 / 1.4, about 0.71 seconds, and flicker between 0.55
            // and 1.15 of it. The part with `i` keeps neighbours out of step.
            high: (time) => Math.min(1, time * 1.4) * (0.85 + 0.3 * Math.sin(time * 19 + i * 1.9)),
            wide: (time) => 0.95 + 0.16 * Math.sin(time * 15 + i),
            // This sways about the lean from RIM, so a flame at the right side moves between 25
            // and 43 degrees.
            turn: (time) => 9 * Math.sin(time * 12 + i * 2.4),
            size: [1.3, 1, 1.62, 1.15],
          },
        })),
        {
          card: {
            x: (time) => (time < 1.5 ? 2.6 * time * Math.sin(time * 62) : 0),
            y: [0, 0, 0.5, -10, 1.3, 10, 1.48, 14, 1.62, -46, 'out', 1.84, 0, 'in'],
            size: [0, 1, 1.3, 0.95, 1.48, 0.92, 1.62, 1],
          },
          aura: { alpha: [0, 0, 0.7, 0.8, 1.6, 1, 2.1, 0], size: [0, 0.5, 1.5, 1.05, 1.66, 1.5, 2.1, 1.2] },
        },
        later(1.62, [
          ripple('ring', 1.5, 0.45),
          burst(bits.names, { speed: 1500, weight: 600, calm: 0.16, life: 0.55, size: 0.5 }),
        ]),
        later(1.84, [squash('card', 0.14, 0.2, 0.07), { stage: { y: blow(7, 0.12, 0.07) } }]),
      ],
    },
  },
};

export const armatures = { jpsl_jp };
