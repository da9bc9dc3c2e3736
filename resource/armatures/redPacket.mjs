// The red packet of the new year's five days: each day another blessing, and five ways for it to lie there. The silk behind
// their lanterns is the same armature's.
import {
  breathe,
  burst,
  crowd,
  inTurn,
  later,
  popIn,
  ripple,
  sine,
  twinkle,
} from '../../tools/pack/armature/moves.mjs';
import { tones } from '../art/base/palette.mjs';
import { contour, disc, fillShape, pen, placed, radial, rays, slab, solid, vertical } from '../art/base/solid.mjs';
import { BLESSINGS } from '../art/looks/lanterns.mjs';
import { heavy } from './parts/letters.mjs';
import { coin, ring, star } from './parts/lights.mjs';
import { withScenes } from './parts/scenes.mjs';

/**
 * Half the width and half the height: the slab runs from -112 to 112 and from -150 to 150 about
 * its bone. Mouth and flap hang at -HIGH + 4, or -146, just inside the upper edge.
 */
const [HALF, HIGH] = [112, 150];
const { gold, red } = tones;
/**
 * Days count from 1 while BLESSINGS counts from 0, so entry 0 is `blessing1`. Bones, slots and
 * animations build their names from the same number and must agree on it.
 */
const DAYS = BLESSINGS.map((_, i) => i + 1);
const coins = crowd('coin', 20, { parent: 'stage', at: [0, -70], draw: coin });
const sparks = crowd('spark', 8, { parent: 'stage', draw: star('#FFE38A') });
/**
 * The second at which act 2 opens the packet. Its coins start here and live 0.9, which ends at the
 * act's length of 1.7, so a later opening needs a longer act.
 */
const OPEN = 0.8;

/**
 * The blessings share one spot on the packet, so the other days' words must be hidden or they
 * would lie over each other. For day 2 this hides `blessing1`, `blessing3` and so on.
 */
const blessed = (day) => DAYS.filter((each) => each !== day).map((each) => ({ [`blessing${each}`]: { alpha: 0 } }));
/**
 * The pose in which act 2 ends, with the flap at -0.72, held as plain values so that act 3 can
 * follow without a jump.
 */
const open = { flap: { high: -0.72 }, seal: { alpha: 0 }, mouth: { alpha: 1 } };

/** What a day's packet can do, by the number that its animation ends in. */
const acts = {
  // It waits to be opened: something inside wants out.
  1: {
    length: 2,
    times: 0,
    moves: [
      {
        packet: {
          // The second sine is an envelope that is 0 at 0 and at 0.7 and full at 0.35, so the
          // rattle swells to 4.5 at most and dies away before the rest of the loop stands still.
          turn: (time) => (time < 0.7 ? 4.5 * Math.sin(time * 36) * Math.sin((time / 0.7) * Math.PI) : 0),
          y: [0, 0, 0.2, -14, 0.5, -14, 0.7, 0],
        },
        light: { alpha: (time) => 0.75 + sine(0.25, 1)(time), turn: (time) => time * 20 },
      },
      sparks.names.map((each, i) => [
        later((i * 0.23) % 1.4, twinkle(each, { size: 0.7, time: 0.5 })),
        { [each]: { x: 150 * Math.cos(i * 2.4), y: 150 * Math.sin(i * 2.4) } },
      ]),
    ],
  },
  2: {
    length: 1.7,
    moves: [
      {
        packet: {
          // The shaking grows with time, to a reach of 3.5 at 0.4 and nearly 7 just before OPEN,
          // then stops at once as the flap flies up.
          turn: (time) => (time < OPEN ? 7 * Math.sin(time * 46) * (time / OPEN) : 0),
          size: [0, 1, OPEN - 0.1, 0.9, OPEN + 0.08, 1.16, OPEN + 0.3, 1],
        },
        flap: { high: [OPEN, 1, OPEN + 0.16, -0.9, OPEN + 0.3, -0.72] },
        seal: { alpha: [OPEN - 0.02, 1, OPEN, 0] },
        mouth: { alpha: [OPEN, 0, OPEN + 0.02, 1] },
        light: { alpha: [0, 0.5, OPEN, 1], turn: (time) => time * 60, size: [0, 1, OPEN, 1, OPEN + 0.2, 1.3] },
      },
      later(OPEN, [
        ripple('ring', 1.8, 0.5),
        burst(coins.names, {
          towards: -90,
          spread: 100,
          speed: 1900,
          weight: 2200,
          calm: 0.3,
          life: 0.9,
          flips: 1.5,
          size: 0.9,
        }),
      ]),
    ],
  },
  3: { length: 2, times: 0, moves: [open, breathe('packet', { every: 2, rise: 3 }), { light: { alpha: 0.35 } }] },
  4: { length: 2, times: 0, moves: [breathe('packet', { every: 2, rise: 5 }), { light: { alpha: 0 } }] },
  5: { length: 2, times: 0, moves: [{ packet: { turn: -7, y: 10, size: 0.92 }, light: { alpha: 0 } }] },
};

// ── Behind the lanterns ──────────────────────────────────────────────────────

/** Silk hangs from lantern to lantern, and from the edges of the window: where these hang stands in GXFCView. */
const PINS = [
  [-495, 54],
  [-376, 60],
  [-211, 90],
  [-15, 65],
  [167, 45],
  [342, 75],
  [495, 54],
];
/**
 * How far down the curves' control point lies. A quadratic curve goes half that way at its middle,
 * so the upper edge hangs 38, the fold 52 and the lower edge 66 below the bone.
 */
const SAG = 76;
/**
 * Each swag's bone stands midway between two neighbouring pins and the shape is drawn about it, so
 * its ends meet the pins. The first pair gives x = 59.5 and y = 3, with the bone at [-435.5, 57].
 */
const swags = PINS.slice(1).map(([right, low], i) => {
  const [left, high] = PINS[i];
  const [x, y] = [(right - left) / 2, (low - high) / 2];
  const name = `swag${i + 1}`;
  const shape = pen(`M${-x} ${-y}Q0 ${SAG} ${x} ${y}Q0 ${SAG + 56} ${-x} ${-y}Z`);
  const fold = pen(`M${-x} ${-y}Q0 ${SAG + 28} ${x} ${y}`);
  return {
    name,
    bone: { parent: 'silk', at: [left + x, high + y] },
    slot: {
      draw(ctx) {
        solid(ctx, shape, red, { y: SAG / 2, r: 30, rim: 3 });
        contour(ctx, fold, '#FFC25A', 2.4);
      },
    },
  };
});
const bows = crowd('bow', PINS.length - 2, {
  parent: 'silk',
  alpha: 1,
  draw(ctx) {
    for (const side of [-1, 1]) {
      placed(ctx, 0, 0, 0, 1, () => {
        // One half of the bow is drawn to the right and mirrored for the left; the knot comes last
        // and covers the seam.
        ctx.scale(side, 1);
        solid(ctx, pen('M2 2L30 44L18 46L12 54Z'), red, { y: 26, r: 26, rim: 2.4 });
        solid(ctx, pen('M0 0Q18 -30 40 -20Q48 4 36 16Q16 16 0 0Z'), gold, { x: 24, r: 24, rim: 2.4 });
      });
    }
    solid(ctx, disc(0, 0, 10), gold, { r: 10, rim: 2.4 });
  },
});
// Replaces the bones that the crowd made, parent included. Pin i + 1 skips the first pin, and two
// bows fewer than pins leave the last one bare too.
bows.names.forEach((name, i) => {
  bows.bones[name] = { parent: 'silk', at: PINS[i + 1] };
});
const glints = crowd('glint', 6, { parent: 'silk', draw: star('#FFE38A') });
const silk = {
  length: 4,
  bones: {
    silk: {},
    ...Object.fromEntries(swags.map(({ name, bone }) => [name, bone])),
    ...bows.bones,
    ...glints.bones,
  },
  slots: { ...Object.fromEntries(swags.map(({ name, slot }) => [name, slot])), ...bows.slots, ...glints.slots },
  moves: [
    swags.map(({ name }, i) => ({ [name]: { high: (time) => 1 + sine(0.05, 4, i * 0.17)(time) } })),
    bows.names.map((name, i) => ({ [name]: { turn: sine(3, 4, i * 0.23) } })),
    inTurn(glints.names, 0.6, (name, i) => [
      later(0.2, twinkle(name, { size: 0.7, time: 0.6 })),
      { [name]: { x: -440 + 176 * i, y: 70 + 24 * (i % 2) } },
    ]),
  ],
};
/** It unrolls from the left. */
const unrolled = [
  swags.map(({ name }, i) => later(i * 0.1, { [`idle_${name}`]: { wide: [0, 0, 0.26, 1.08, 'out', 0.38, 1] } })),
  bows.names.map((name, i) => later(0.22 + i * 0.1, popIn(`idle_${name}`, 0.4))),
];

/**
 * Light, ring, coins and sparks hang on the stage and not on the packet, so they keep still while
 * it shakes. The animations cross each day with a `span` and all the acts; `rest` carries an act's
 * length and times over, and `blessed` goes before its moves.
 */
const packet = {
  box: [-170, -190, 170, 190],
  bones: {
    root: {},
    stage: { parent: 'root' },
    light: { parent: 'stage' },
    ring: { parent: 'stage', at: [0, -70] },
    packet: { parent: 'stage' },
    mouth: { parent: 'packet', at: [0, -HIGH + 4] },
    flap: { parent: 'packet', at: [0, -HIGH + 4] },
    seal: { parent: 'packet', at: [0, -66] },
    ...Object.fromEntries(DAYS.map((day) => [`blessing${day}`, { parent: 'packet', at: [0, 44] }])),
    ...coins.bones,
    ...sparks.bones,
  },
  slots: {
    light: { draw: (ctx) => rays(ctx, 0, 0, 250, '#FFD860', { count: 16 }) },
    body: {
      bone: 'packet',
      draw(ctx) {
        solid(ctx, slab(-HALF, -HIGH, HALF * 2, HIGH * 2, 18), red, { r: HIGH, rim: 5 });
        for (const r of [86, 66]) {
          ctx.beginPath();
          disc(0, 44, r)(ctx);
          ctx.strokeStyle = '#FFC25A';
          ctx.lineWidth = r === 86 ? 4 : 2;
          ctx.stroke();
        }
      },
    },
    mouth: {
      alpha: 0,
      draw: (ctx) =>
        fillShape(ctx, disc(0, 4, HALF - 14, 13), radial(ctx, 0, 4, HALF, '#FFFBD0', '#FFB030', '#8E1410')),
    },
    flap: {
      draw(ctx) {
        // Drawn downwards from the bone, so that `high` folds it about its upper edge and a
        // negative value throws it upwards. Its tip hangs 86 below the edge, at -60 on the packet,
        // where the seal at -66 covers it.
        const shape = pen(`M${-HALF} 0L${HALF} 0L${HALF} 34Q0 138 ${-HALF} 34Z`);
        solid(ctx, shape, red, { y: 40, r: HALF, rim: 5, fill: vertical(ctx, 0, 100, '#FF6A54', '#C8202C') });
      },
    },
    ...Object.fromEntries(BLESSINGS.map((word, i) => [`blessing${i + 1}`, { draw: heavy(word, 'gold', 92) }])),
    seal: { draw: (ctx) => solid(ctx, disc(0, 0, 27), gold, { r: 26, rim: 4 }) },
    ring: { alpha: 0, draw: ring('#FFE9A0') },
    ...coins.slots,
    ...sparks.slots,
  },
  animations: Object.fromEntries(
    DAYS.flatMap((day) => [
      [`span_0${day}`, { length: 0.6, moves: [blessed(day), popIn('stage', 0.5), { light: { alpha: 0 } }] }],
      ...Object.entries(acts).map(([act, { moves, ...rest }]) => [
        `idle_0${day}_${act}`,
        { ...rest, moves: [blessed(day), moves] },
      ]),
    ]),
  ),
};
const behind = withScenes(packet, { idle: silk });
// Added once the scenes are joined, since it plays over `idle` and its moves address the silk's
// parts by their `idle_` names.
behind.animations.span = { length: 1.1, over: 'idle', moves: unrolled };
export const armatures = { chb: behind };
