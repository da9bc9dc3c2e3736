// The shark: a body that bends as one picture, loose fins, and a jaw that closes under the snout.

import { trackOf } from '../../tools/pack/armature/compile.mjs';
import {
  breathe,
  burst,
  chain,
  course,
  crowd,
  die,
  inTurn,
  later,
  sine,
  twinkle,
  wave,
} from '../../tools/pack/armature/moves.mjs';
import { bubble, coin, star } from './parts/lights.mjs';
import { at, body, dorsal, eye, farFin, jaw, nearFin, snout } from './parts/shark.mjs';

/**
 * The joints run from the head backwards. Jaw, eye, snout and side fins hang on `spine1` and the
 * dorsal fin on `spine2`, so they follow the body as it bends.
 */
const spine = chain('spine', 5, { parent: 'root', at: at(14, 0), step: at(-10, 0) });
/**
 * On the stage, so the bubbles do not swing with the body. A bite uses the first six, death all
 * twelve.
 */
const bubbles = crowd('bubble', 12, { parent: 'stage', draw: bubble });
const coins = crowd('coin', 12, { parent: 'end', draw: coin });
/**
 * The slots that `die` is given. Bubbles, coins and the two stars are left out, since they belong
 * to what plays around the body.
 */
const flesh = ['body', 'jaw', 'snout', 'eye', 'dorsal', 'farFin', 'nearFin'];

/** The tail is drawn up before it drives the bite. */
const cocked = trackOf([0, 0, 0.3, 9, 0.46, -10, 0.7, 3, 1, 0]);
/**
 * The body draws back to -56, then shoots to 96 at 0.47, while the jaw opens to 42 and snaps shut
 * at 0.5, the moment of the `bite` event. `wide` and `high` go opposite ways, 1.16 against 0.9, so
 * the body seems to keep its bulk. The joint's index multiplies the bend, so it grows towards the
 * tail.
 */
const lunge = [
  {
    root: {
      x: [0, 0, 0.26, -52, 0.34, -56, 0.47, 96, 0.66, 74, 1.2, 0],
      y: [0, 0, 0.3, 8, 0.47, -6, 0.9, 0],
      turn: [0, 0, 0.3, 9, 0.47, -7, 0.64, 0],
      wide: [0.24, 1, 0.34, 0.93, 0.44, 1.16, 0.52, 0.92, 0.64, 1.03, 0.78, 1],
      high: [0.24, 1, 0.34, 1.06, 0.44, 0.9, 0.52, 1.08, 0.64, 0.98, 0.78, 1],
    },
  },
  course(spine.names, (time, i) => i * cocked(time)),
  {
    jaw: {
      turn: [0.06, 0, 0.3, 30, 0.46, 42, 0.5, -5, 0.57, 2, 0.64, 0],
    },
  },
  {
    eye: {
      frame: [0, 0, 0.1, 2, 'hold', 0.32, 1, 'hold', 0.5, 2, 'hold', 1, 0, 'hold'],
    },
  },
];
/** It shakes what it has caught. */
const shake = { root: { turn: (time) => (time > 0 ? 13 * Math.exp(-time * 5.5) * Math.sin(time * 30) : 0) } };

/**
 * `bite` plays over `swim`, so the body goes on waving beneath the lunge. `shake` starts at 0.56
 * and gives 0 before that, since its exponential would grow for negative times. `death` begins its
 * wave at swim's reach of 17 to avoid a jump and sinks to 4 by 0.4. Its coins leave at 1.66, next
 * to the `award` event at 1.7, and live 1, which fits into the length of 2.7. They fly from `end`,
 * which has no parent, so the sinking root does not carry them along.
 */
const shark = {
  bones: {
    stage: {},
    end: { at: [-40, -75] },
    shine: { parent: 'end' },
    root: {},
    ...spine.bones,
    jaw: { parent: 'spine1', at: at(5, -2) },
    eye: { parent: 'spine1', at: at(16, -8) },
    snap: { parent: 'spine1', at: at(36, 4) },
    dorsal: { parent: 'spine2', at: at(-1, -16), loose: 0.15 },
    farFin: { parent: 'spine1', at: at(4, 15), loose: 0.25 },
    nearFin: { parent: 'spine1', at: at(-8, 9), loose: 0.25 },
    ...bubbles.bones,
    ...coins.bones,
  },
  slots: {
    farFin: { draw: farFin },
    dorsal: { draw: dorsal },
    body: { along: spine.names, draw: body },
    jaw: { draw: jaw },
    snout: { bone: 'spine1', draw: snout },
    eye: { draw: eye, frames: 4 },
    nearFin: { draw: nearFin },
    ...bubbles.slots,
    snap: { draw: star('#BFF4FF'), alpha: 0 },
    shine: { draw: star('#BFF4FF'), alpha: 0 },
    ...coins.slots,
  },
  animations: {
    swim: {
      length: 1,
      times: 0,
      moves: [
        wave(spine.names, { reach: 17, every: 1, along: 0.7, grow: 0.2 }),
        breathe('root', { every: 1, rise: 3, lean: 1.5 }),
        { nearFin: { turn: sine(13, 1, 0.1) }, farFin: { turn: sine(13, 1, 0.35) }, jaw: { turn: sine(2, 1) } },
      ],
    },
    bite: {
      length: 1.2,
      over: 'swim',
      events: { bite: 0.5 },
      moves: [
        lunge,
        later(0.56, shake),
        later(0.49, twinkle('snap', { size: 1.1, time: 0.25 })),
        later(
          0.49,
          burst(bubbles.names.slice(0, 6), {
            from: [215, 8],
            spread: 110,
            speed: 330,
            weight: -260,
            life: 0.7,
            size: 0.6,
          }),
        ),
      ],
    },
    death: {
      length: 2.7,
      events: { award: 1.7 },
      moves: [
        wave(spine.names, {
          reach: [0, 17, 0.4, 4, 1.7, 3],
          every: 1,
          along: 0.7,
          grow: 0.2,
        }),
        die('root', flesh, 1.7),
        {
          jaw: {
            turn: [0, 0, 0.06, 34, 0.5, 16],
          },
          eye: { frame: 3 },
        },
        {
          nearFin: {
            turn: [0.1, 0, 0.5, 50],
          },
          farFin: {
            turn: [0.1, 0, 0.5, 30],
          },
        },
        inTurn(bubbles.names, 0.1, (each, seed) =>
          later(
            0.25,
            burst([each], { seed, from: [-80, -10], spread: 120, speed: 190, weight: -300, life: 1, size: 0.7 }),
          ),
        ),
        later(1.66, twinkle('shine', { size: 3, time: 0.4 })),
        later(1.66, burst(coins.names, { speed: 1300, weight: 1500, calm: 0.2, life: 1, flips: 1.6, size: 0.8 })),
      ],
    },
  },
};

export const armatures = { shark };
