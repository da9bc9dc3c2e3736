// A chest with a mind of its own: it dozes, can't wait to be opened, rattles and bursts.
import { blow, burst, crowd, hop, later, ripple, sine, squash } from '../../../tools/pack/armature/moves.mjs';
import { rays } from '../../art/base/solid.mjs';
import { boxBeam, boxBody, boxLid, boxMouth } from '../../art/draws/boxes.mjs';
import { boxFace } from '../../art/draws/boxFaces.mjs';
import { coin, ring } from './lights.mjs';

const [AWAKE, SHUT, AMAZED] = [0, 1, 2];
const FACES = ['awake', 'asleep', 'amazed'].map(boxFace);

/** It stands on its place with a crowd of coins inside; all its parts begin with `chest`. */
export function livingChest(tone, { parent = 'stage', at = [0, 90], scale = 1.15, count = 18 } = {}) {
  const coins = crowd('chestCoin', count, { parent: 'chestPlace', draw: coin });
  return {
    coins: coins.names,
    bones: {
      chestPlace: { parent, at, scale },
      chestBeams: { parent: 'chestPlace', at: [0, -90] },
      chestRing: { parent: 'chestPlace', at: [0, -90] },
      chest: { parent: 'chestPlace' },
      chestLid: { parent: 'chest', at: [0, -92] },
      chestBeam: { parent: 'chest', at: [0, -100] },
      ...coins.bones,
    },
    slots: {
      chestBeams: { draw: (ctx) => rays(ctx, 0, 0, 230, '#FFC84A', { count: 18 }), detail: 0.4, alpha: 0 },
      chestMouth: { bone: 'chest', draw: boxMouth(tone), alpha: 0 },
      chestBeam: { draw: boxBeam, detail: 0.35, alpha: 0 },
      ...coins.slots,
      chest: { draw: boxBody(tone) },
      chestEyes: { bone: 'chest', draw: (ctx, frame) => FACES[frame](ctx), frames: FACES.length },
      chestLid: { draw: boxLid(tone) },
      chestRing: { draw: ring('#FFF1B8'), detail: 0.4, alpha: 0 },
    },
  };
}

/** Breathes in its sleep. */
export const dozing = [
  {
    chest: { high: (time) => 1 + sine(0.025, 4)(time), wide: (time) => 1 - sine(0.015, 4)(time) },
    chestLid: { y: sine(2, 4, 0.1), turn: sine(1, 4) },
    chestEyes: { frame: SHUT },
  },
];
const BLINK = [0, AWAKE, 'hold', 1.5, SHUT, 'hold', 1.62, AWAKE, 'hold'];
/** Hops, and each time a coin peeps out: 4 seconds. */
export const eager = ({ coins }) => [
  { chestEyes: { frame: BLINK } },
  [0.3, 1.9].map((start, i) =>
    later(start, [
      hop('chest', 26, 0.7),
      {
        chestLid: {
          y: [0.12, 0, 0.34, -26, 0.5, 0, 'in'],
          turn: [0.14, 0, 0.34, i ? -9 : 9, 0.52, 0],
        },
        chestMouth: { alpha: [0.12, 0, 0.14, 1, 0.48, 1, 0.5, 0] },
        [coins[i]]: {
          alpha: [0.16, 0, 0.18, 1, 0.55, 1, 0.58, 0],
          x: [0.16, 0, 0.37, i ? 92 : -92, 'out', 0.58, 0, 'in'],
          y: [0.16, -96, 0.38, -262, 'out', 0.58, -110, 'in'],
          wide: (time) => Math.max(0.2, Math.abs(Math.cos(time * 9))),
        },
      },
    ]),
  ),
  { chestBeams: { alpha: (time) => 0.6 + sine(0.25, 2)(time), turn: (time) => time * 15 } },
];
/** It swells, rattles and bursts open at a moment. */
export const opens = ({ coins }, at) => [
  {
    chest: {
      turn: (time) => (time > 0 && time < at - 0.14 ? 5.5 * Math.sin(time * 40) * Math.min(1, time * 2.2) : 0),
      high: [at - 0.2, 1, at - 0.06, 0.74, at, 1.24, at + 0.14, 0.93, at + 0.3, 1],
      wide: [at - 0.2, 1, at - 0.06, 1.16, at, 0.9, at + 0.14, 1.05, at + 0.3, 1],
    },
    chestEyes: { frame: [0, AWAKE, 'hold', 0.12, SHUT, 'hold', at, AMAZED, 'hold'] },
    chestLid: {
      y: [at, 0, at + 0.5, -360, 'out'],
      x: [at, 0, at + 0.5, 130],
      turn: [at, 0, at + 0.5, 380],
      alpha: [at + 0.3, 1, at + 0.5, 0],
    },
    chestMouth: { alpha: [at, 0, at + 0.02, 1] },
  },
  later(at, [
    { chestBeam: { alpha: [0, 0, 0.06, 1], high: [0, 0.1, 0.22, 1.1, 0.4, 0.95] } },
    { chestBeams: { alpha: [0, 0, 0.2, 1], size: [0, 0.2, 0.4, 1, 'out'], turn: (time) => time * 20 } },
    ripple('chestRing', 1.2, 0.5),
    { stage: { y: blow(7, 0.13, 0.1) } },
    burst(coins, {
      from: [0, -100],
      towards: -90,
      spread: 110,
      speed: 1900,
      weight: 2300,
      calm: 0.28,
      life: 1,
      flips: 1.5,
      size: 0.9,
    }),
  ]),
];
/** As it stands when it has been opened. */
export const open = [
  {
    chestEyes: { frame: AMAZED },
    chestLid: { alpha: 0 },
    chestMouth: { alpha: 1 },
    chestBeam: { alpha: (time) => 0.8 + sine(0.15, 1)(time), high: 0.95 },
    chestBeams: { alpha: 1, turn: (time) => 24 + time * 20 },
  },
  squash('chest', 0.02, 0.3, 0.2),
];
