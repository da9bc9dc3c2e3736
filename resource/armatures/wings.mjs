// The wings that grow behind turrets. They stand where turrets stand, and beat about [76, 150].
import { burst, crowd, later, ripple, sine, twinkle } from '../../tools/pack/armature/moves.mjs';
import { cabochon, METALS } from '../art/guns/metal.mjs';
import { WINGS } from '../art/items/wings.mjs';
import { SIDES } from './parts/barrels.mjs';
import { ring, star } from './parts/lights.mjs';

/**
 * Names of bones and slots alike. Both sides get the same moves, and the left bone's negative
 * scale mirrors them.
 */
const BOTH = ['left', 'right'];
/**
 * The loop lasts two beats, 4 seconds, so the swaying closes while the two glints, at 0.6 and 2.4,
 * come once each.
 */
const BEAT = 2;
/**
 * The loop names `spark1` and `spark2`, so two is the least that works.
 */
const SPARKS = 6;

/**
 * The last entry of a look is a key of METALS. Its `body` colours the jewel, the ring and the
 * sparks, while the jewel's setting takes the wing's main metal.
 */
function wing([kind, main, inner, jewel]) {
  const { body } = METALS[jewel];
  // One drawing serves both sides; the mirroring is left to the bone.
  const grown = (ctx) => SIDES[kind](ctx, main, inner);
  const sparks = crowd('spark', SPARKS, { parent: 'root', draw: star(body) });
  // The box is in outer coordinates, not the root's: its middle in x is (212 - 60) / 2 = 76, where
  // the root stands. `appear` has both wings at turn 0, size 1 and no flash by 0.8, so that `loop`
  // takes over from rest.
  return {
    light: '#FFFFFF',
    box: [-60, 40, 212, 230],
    bones: {
      root: { at: [76, 150] },
      right: { parent: 'root', at: [8, 0], scale: [1.32, 1.32], loose: 0.08 },
      left: { parent: 'root', at: [-8, 0], scale: [-1.32, 1.32], loose: 0.08 },
      jewel: { parent: 'root', at: [0, 6] },
      ring: { parent: 'root' },
      ...sparks.bones,
    },
    slots: {
      ...Object.fromEntries(BOTH.map((each) => [each, { draw: grown }])),
      jewel: { draw: (ctx) => cabochon(ctx, { x: 0, y: 0, r: 13, color: body, metal: main }) },
      ring: { draw: ring(body), alpha: 0, detail: 0.4 },
      ...sparks.slots,
    },
    animations: {
      loop: {
        length: 2 * BEAT,
        times: 0,
        moves: [
          BOTH.map((each) => ({ [each]: { turn: sine(7, BEAT), high: (time) => 1 + sine(0.04, BEAT, 0.1)(time) } })),
          { root: { y: sine(2, BEAT, 0.3) }, jewel: { size: (time) => 1 + sine(0.05, BEAT, 0.2)(time) } },
          later(0.6, twinkle('spark1', { size: 0.4 })),
          later(2.4, twinkle('spark2', { size: 0.3 })),
          { spark1: { x: 74, y: -46 }, spark2: { x: -92, y: -20 } },
        ],
      },
      appear: {
        length: 1,
        over: 'loop',
        moves: [
          BOTH.map((each) => ({
            [each]: {
              turn: [0, 74, 0.2, 60, 0.42, -24, 0.62, 9, 0.8, 0],
              size: [0, 0.1, 0.2, 0.5, 0.42, 1.14, 0.62, 0.97, 0.8, 1],
              flash: [0, 1, 0.3, 0.8, 0.6, 0],
            },
          })),
          { jewel: { size: [0, 0, 0.14, 1.5, 0.3, 1], flash: [0, 1, 0.3, 0] } },
          later(0.26, ripple('ring', 0.7, 0.5)),
          later(0.3, burst(sparks.names, { spread: 300, speed: 700, weight: 260, calm: 0.25, life: 0.7, size: 0.45 })),
        ],
      },
    },
  };
}

/**
 * The keys are strings, so without `Number` the plus would join text: 1 would give 800001 and not
 * 80001.
 */
export const armatures = Object.fromEntries(
  Object.entries(WINGS).map(([number, look]) => [`muwing_${80000 + Number(number)}`, wing(look)]),
);
