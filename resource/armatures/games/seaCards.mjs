// One of the sea god's cards: it floats face down, turns to a number, or bursts into gold when it multiplies.
import {
  blow,
  burst,
  crowd,
  flashing,
  inTurn,
  later,
  ripple,
  sine,
  twinkle,
} from '../../../tools/pack/armature/moves.mjs';
import { rays } from '../../art/base/solid.mjs';
import { back, drop, factorFace, gleam, numberFace } from '../../art/games/seaCards.mjs';
import { ring } from '../parts/lights.mjs';
import { glintsOn } from '../parts/ribbons.mjs';

const drops = crowd('drop', 14, { parent: 'stage', draw: drop });
const glints = glintsOn('card', [
  [-14, -40],
  [30, -34],
  [-58, 88],
  [60, -92],
]);

/** How wide a card looks that has turned so far; it is never thinner than its edge. */
const seen = (turns) => Math.max(0.05, Math.abs(Math.cos(Math.PI * turns)));
/** Turns over and ends on its face: `shown` is the moment when it has turned far enough to be read. */
const turning = (face, from, shown, turns) => {
  const part = (time) => Math.min(1, Math.max(0, (time - from) / (shown - from)));
  const turned = (time) => turns * part(time) ** 1.5;
  const onFace = (time) => (Math.round(turned(time)) % 2 ? 1 : 0);
  return {
    card: { wide: (time) => seen(turned(time)) },
    back: { alpha: (time) => 1 - onFace(time) },
    [face]: { alpha: onFace },
  };
};
const numbered = (slot, at) => ({
  [slot]: { alpha: [at - 0.01, 0, at, 1], size: [at, 0.3, at + 0.11, 1.3, at + 0.2, 0.94, at + 0.28, 1] },
});

const hwkp = {
  light: '#FFFBE4',
  box: [-90, -125, 90, 125],
  bones: {
    stage: {},
    beams: { parent: 'stage' },
    ring: { parent: 'stage' },
    card: { parent: 'stage' },
    '1a': { parent: 'card', at: [0, 0] },
    '1b': { parent: 'card', at: [0, 0] },
    ...drops.bones,
    ...glints.bones,
  },
  slots: {
    beams: { draw: (ctx) => rays(ctx, 0, 0, 230, '#FFD24A', { count: 14 }), detail: 0.4, alpha: 0, additive: true },
    ring: { draw: ring('#FFE9A0'), detail: 0.4, alpha: 0, additive: true },
    gleam: { bone: 'card', draw: gleam, detail: 0.4, alpha: 0 },
    back: { bone: 'card', draw: back },
    blue: { bone: 'card', draw: numberFace, alpha: 0 },
    gold: { bone: 'card', draw: factorFace, alpha: 0 },
    '1a': { box: [-65, -40, 65, 40], alpha: 0 },
    '1b': { box: [-65, -40, 65, 40], alpha: 0 },
    ...drops.slots,
    ...glints.slots,
  },
  animations: {
    pai3_idle: {
      length: 2,
      times: 0,
      moves: [
        { card: { y: sine(5, 2), turn: sine(1.4, 2, 0.2), wide: (time) => 1 - 0.03 * Math.abs(sine(1, 2)(time)) } },
        inTurn(glints.names, 0.4, (each) => later(0.2, twinkle(each, { size: 0.7, time: 0.45 }))),
      ],
    },
    // It ducks, flies round, and splashes.
    pai1: {
      length: 0.6,
      events: { s1_span: 0.3 },
      moves: [
        turning('blue', 0.08, 0.3, 1),
        numbered('1a', 0.3),
        {
          card: {
            y: [0, 0, 0.08, 9, 0.22, -34, 0.34, 6, 0.44, -3, 0.54, 0],
            size: [0, 1, 0.08, 0.94, 0.22, 1.12, 0.34, 0.97, 0.46, 1.02, 0.56, 1],
            turn: [0, 0, 0.08, -3, 0.22, 6, 0.36, -2, 0.5, 0],
          },
        },
        later(0.28, [
          flashing(['blue'], 0.6, 0.16),
          burst(drops.names.slice(0, 9), { speed: 1100, weight: 1500, calm: 0.2, life: 0.3, size: 0.8 }),
        ]),
      ],
    },
    // Something in it presses to get out: it shakes, light leaks from its edges, and it turns over three times.
    pai2: {
      length: 0.8,
      events: { s2_span: 0.4 },
      moves: [
        turning('gold', 0.12, 0.4, 3),
        numbered('1b', 0.4),
        {
          card: {
            x: (time) => (time < 0.14 ? sine(4, 0.05)(time) : 0),
            y: [0, 0, 0.12, 10, 0.3, -40, 0.42, 8, 0.54, -4, 0.66, 0],
            size: [0, 1, 0.12, 0.92, 0.3, 1.16, 0.4, 1.24, 0.5, 0.97, 0.62, 1.03, 0.74, 1],
            turn: (time) => blow(5, 0.2, 0.12)(time - 0.4),
          },
          gleam: { alpha: [0, 0, 0.12, 0.8, 0.4, 1, 0.76, 0] },
          beams: {
            alpha: [0.38, 0, 0.44, 1, 0.62, 0.9, 0.8, 0],
            size: [0.38, 0.3, 0.54, 1.1, 'out'],
            turn: (time) => time * 50,
          },
        },
        later(0.4, [
          flashing(['gold'], 0.7, 0.2),
          ripple('ring', 1.3, 0.36),
          burst(drops.names, { speed: 1700, weight: 1100, calm: 0.2, life: 0.4, size: 1.1 }),
          inTurn(glints.names, 0.05, (each) => twinkle(each, { size: 1, time: 0.3 })),
        ]),
      ],
    },
  },
};

export const armatures = { hwkp };
