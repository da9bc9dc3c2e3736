// How the dragons' ring of lamps and the alchemist's forge end.
import { blow, burst, crowd, later, sine, squash } from '../../../tools/pack/armature/moves.mjs';
import { drawn } from '../../art/base/figure.mjs';
import { glow } from '../../art/base/light.mjs';
import { tones } from '../../art/base/palette.mjs';
import { disc, solid } from '../../art/base/solid.mjs';
import { dragonHead, pearlOnFire } from '../../art/creatures/dragon.mjs';
import { LORDS } from '../../art/creatures/dragonLords.mjs';
import { seal } from '../../art/games/forge.mjs';
import { plateOf } from '../../art/games/plate.mjs';
import { hammer } from '../../art/heroes/gear.mjs';
import { gourd } from '../../art/spirits/relics.mjs';
import { ending, LOOP, RANKS } from '../parts/endings.mjs';
import { star } from '../parts/lights.mjs';

const { gold, sky } = tones;

// ── Two dragons dash after their pearl and catch the plate; a light runs round it ──

const CAUGHT = 0.56;
/**
 * The sign mirrors one drawing: the left head sits at -196 with scale 1, the right one at 196 with
 * scale -1.
 */
const HEADS = { headLeft: 1, headRight: -1 };
const heads = Object.entries(HEADS);
/** Clockwise on the plate's frame; its ornament hides none. */
const BULBS = [
  ...[-252, -168, -84, 0, 84, 168, 252].map((x) => [x, -73 + (x / 92) ** 2]),
  ...[252, 168, 84, -84, -168, -252].map((x) => [x, 73 - (x / 92) ** 2]),
];
/**
 * The bulbs hang on the frame, so they drop, tilt and grow with the plate.
 */
const bulbs = crowd('bulb', BULBS.length, {
  parent: 'frame',
  alpha: 1,
  draw(ctx) {
    // The glow reaches 24 and the disc only 9, so the glow is painted first and stays visible as a
    // rim of light.
    glow(ctx, 0, 0, 24, '#FFD24A', 0.8, 'source-over');
    solid(ctx, disc(0, 0, 9), gold, { r: 9, rim: 2.6 });
  },
});
// Puts each bulb in its own place: seven along the top from left to right, then six back along the
// bottom. The order of BULBS is the path of the light, since chased works from the index. Both
// dragon endings use these same bone objects, so a change to one bone shows in both.
for (const [i, at] of BULBS.entries()) bulbs.bones[bulbs.names[i]].at = at;
/** Each lights up as the light passes it, twice round in a loop. */
const chased = bulbs.names.map((name, i) => {
  // Bulb i peaks when 2 * time / LOOP equals i / 13, and again half a loop later. The fourth power
  // narrows the light: while one bulb is at 1, its neighbours are at about 0.61, the next at 0.10
  // and those beyond near 0.
  const lit = (time) => Math.max(0, Math.cos(Math.PI * 2 * ((2 * time) / LOOP - i / BULBS.length))) ** 4;
  return { [name]: { flash: lit, size: (time) => 0.85 + 0.5 * lit(time) } };
});

/**
 * The pearl leads, the plate sets off at 0.22 and lands at CAUGHT, and the heads show from 0.4 and
 * snap forward just after the landing; the stage shakes at 0.62. The second head arrives 0.05
 * later than the first, and this delay must stay below 0.18 to keep its keys in order. `land` gets
 * the same moment as the frame's keys.
 */
const lampsEnd = (lord, { body, deep }) =>
  ending({
    plate: plateOf({ metal: gold, body, field: [deep, body[2], deep], light: '#FFC27A', jewel: sky }),
    emblem: { parent: 'stage', at: [0, -84] },
    behind: {
      bones: Object.fromEntries(
        heads.map(([name, side]) => [name, { parent: 'frame', at: [side * -196, -112], scale: [side, 1] }]),
      ),
      slots: {
        pearl: { bone: 'emblem', draw: drawn(pearlOnFire([0, 0], 20, 0.2), 2.9), detail: 0.9 },
        ...Object.fromEntries(heads.map(([name]) => [name, { draw: drawn(dragonHead(lord, 0), 3.1), detail: 0.9 }])),
      },
    },
    front: { bones: bulbs.bones, slots: bulbs.slots },
    crown: { bone: { parent: 'emblem', at: [0, -52], scale: 0.56 } },
    land: CAUGHT,
    enter: [
      chased,
      {
        emblem: {
          x: [0, -760, 0.3, 60, 'out', 0.44, -16, 0.56, 0],
          y: [0, 90, 0.16, -60, 'out', 0.36, 20, 'in', 0.48, -12, 0.58, 0],
          turn: [0, -420, 0.36, 20, 'out', 0.56, 0],
        },
        frame: {
          size: [0.2, 0, 0.22, 0.6, CAUGHT, 1.04, 0.7, 1],
          y: [0.22, -460, CAUGHT, 0, 'in'],
          turn: [0.22, -14, CAUGHT, 0],
        },
      },
      heads.map(([name], i) => ({
        [name]: {
          size: [CAUGHT - 0.16, 0, CAUGHT - 0.14, 0.8, CAUGHT + 0.04, 1.16, CAUGHT + 0.18, 1],
          x: [CAUGHT - 0.16, -620, CAUGHT + 0.04 + i * 0.05, 26, 'in', CAUGHT + 0.22, 0],
          y: [CAUGHT - 0.16, -40, CAUGHT + 0.08, 16, CAUGHT + 0.24, 0],
          turn: [CAUGHT, -16, CAUGHT + 0.16, 9, CAUGHT + 0.32, -3, CAUGHT + 0.46, 0],
        },
      })),
      later(CAUGHT + 0.06, { stage: { x: blow(9, 0.12, 0.08) } }),
    ],
    stir: [
      chased,
      { emblem: { y: sine(5, LOOP), turn: sine(6, LOOP, 0.2) } },
      heads.map(([name], i) => ({
        [name]: { turn: sine(3, LOOP, i * 0.3), y: sine(3, LOOP / 2, i * 0.4) },
      })),
    ],
    energy: true,
    wins: RANKS,
  });

// ── Three strokes of a hammer forge the glowing plate ────────────────────────

const STROKES = [0.34, 0.6, 0.86];
/**
 * The last stroke is also the landing: the emblem and the seal start from it and the hammer leaves
 * after it. The frame's keys at 0.4, 0.66 and 0.92 are plain numbers, 0.06 after each stroke, so
 * they have to move along when STROKES changes.
 */
const FORGED = STROKES[2];
/**
 * Five sparks for each of the three strokes. A spark lives 0.5 and the strokes are 0.26 apart, so
 * the last five are still in flight when the next five start; another stroke needs five more.
 */
const sparks = crowd('spark', 15, { parent: 'stage', at: [0, 58], draw: star('#FFB04A'), detail: 0.5 });
/**
 * The plate drops in narrow and tall, and each stroke widens it: 0.42, 0.66, 0.86, then 1. For
 * each stroke the hammer is raised to 46 degrees 0.1 before, strikes at -74 and rebounds to -70 by
 * 0.05 after; strokes closer than 0.15 would mix up these keys. They are written in groups, and
 * flat() turns them into the plain run of times and values. The stage is knocked harder each time:
 * 8, 11, 14.
 */
const luckydb_tsljjs = ending({
  plate: plateOf({
    metal: gold,
    body: ['#FF9A4A', '#B83A2A', '#5A1222'],
    field: ['#1E0824', '#4A143E', '#320C2E'],
    light: '#FFB46A',
    jewel: sky,
  }),
  emblem: { at: [0, -112] },
  behind: {
    bones: { seal: { parent: 'emblem', at: [0, -8], scale: 0.78 } },
    slots: {
      seal: { draw: seal, additive: true, detail: 0.8 },
      gourd: { bone: 'emblem', draw: drawn(gourd, 2.1), detail: 0.9 },
    },
  },
  front: {
    bones: { hammer: { parent: 'stage', at: [250, 92] }, ...sparks.bones },
    slots: { hammer: { draw: drawn(hammer, 5, [0, 14]), alpha: 0, detail: 0.9 }, ...sparks.slots },
  },
  crown: { bone: { parent: 'emblem', at: [0, -82], scale: 0.52 } },
  land: FORGED,
  events: Object.fromEntries(STROKES.map((at, i) => [`stroke${i + 1}`, at])),
  enter: [
    {
      frame: {
        y: [0, -420, 0.16, 0, 'in'],
        wide: [0, 0.42, STROKES[0], 0.42, 0.4, 0.66, STROKES[1], 0.66, 0.66, 0.86, FORGED, 0.86, 0.92, 1],
        high: [0, 1.16, STROKES[0], 1.16, 0.4, 1.1, STROKES[1], 1.1, 0.66, 1.05, FORGED, 1.05, 0.92, 1],
      },
      // It comes out of the fire white, and cools.
      plate: { flash: [0, 0.95, FORGED, 0.75, FORGED + 0.5, 0] },
      emblem: {
        size: [FORGED, 0, FORGED + 0.18, 1.2, 'out', FORGED + 0.32, 1],
        y: [FORGED, 90, FORGED + 0.24, 0, 'out'],
      },
      seal: { turn: [FORGED, -150, FORGED + 0.7, 0, 'out'] },
      hammer: {
        alpha: [0.06, 0, 0.1, 1, FORGED + 0.3, 1, FORGED + 0.36, 0],
        turn: [
          [0.1, 40],
          ...STROKES.flatMap((at) => [
            [at - 0.1, 46],
            [at, -74, 'in'],
            [at + 0.05, -70],
          ]),
          [FORGED + 0.36, 220, 'in'],
        ].flat(),
        x: [FORGED + 0.06, 0, FORGED + 0.36, 420, 'in'],
        y: [FORGED + 0.06, 0, FORGED + 0.2, -120, 'out', FORGED + 0.36, -60],
      },
    },
    STROKES.map((at, i) =>
      later(at, [
        squash('frame', 0.16, 0.16, 0.06),
        { stage: { y: blow(8 + 3 * i, 0.12, 0.07) } },
        burst(sparks.names.slice(i * 5, i * 5 + 5), {
          from: [0, -30],
          towards: -90,
          spread: 190,
          speed: 1900,
          weight: 1800,
          calm: 0.2,
          life: 0.5,
          size: 1.2,
          seed: i * 5,
        }),
      ]),
    ),
  ],
  stir: [{ emblem: { turn: sine(3, LOOP) }, seal: { turn: (time) => (time / LOOP) * 45 } }],
  energy: true,
  wins: RANKS,
});

/**
 * The first two differ just in their dragon and colours; timing, bulbs and moves come from
 * lampsEnd, so a change there alters both.
 */
export const armatures = {
  // In the colours of its ring.
  luckydb_turnjs: lampsEnd(LORDS.flame, { body: ['#FF7A5A', '#C8182E', '#6E0620'], deep: '#32040E' }),
  luckydb_turnjs2: lampsEnd(LORDS.platinum, { body: ['#FFD86A', '#D8860E', '#8A4206'], deep: '#3A1404' }),
  luckydb_tsljjs,
};
