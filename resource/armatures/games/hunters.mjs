// The night hunt: a boy runs with his axe, two brothers are after him.
import {
  blow,
  burst,
  crowd,
  flashing,
  later,
  ripple,
  sine,
  squash,
  twinkle,
} from '../../../tools/pack/armature/moves.mjs';
import { boy, elder, younger } from '../../art/games/hunters.mjs';
import { shadow } from '../../art/games/night.mjs';
import { ring, star } from '../parts/lights.mjs';
import { dust } from '../parts/sand.mjs';
import { fluttering, runner, running } from './runner.mjs';

/**
 * The joints set the rest pose, and the clips' turns count from there. The head is mirrored here
 * and not in a clip, so he faces backwards in all three animations.
 */
const hero = runner('boy', boy, {
  joints: {
    head: { scale: [-1, 1] },
    foreArm: { turn: -62 },
    foreFore: { turn: -70 },
    foreHand: { turn: 152, scale: 0.78 },
    hindArm: { turn: 40 },
    hindFore: { turn: -80 },
  },
});
/**
 * One shadow slot shared by both armatures, three slots in all; a change here shows under the boy
 * and under both brothers.
 */
const dim = { draw: shadow, detail: 0.5 };
/**
 * The stars hang on the stage and not on the boy, so his recoil in shouji does not drag them along
 * once they fly.
 */
const stars = crowd('star', 5, { parent: 'stage', at: [0, -150], draw: star('#FFE27A'), detail: 0.5 });
/**
 * Length of the idle clip and period of its waves; the scarf takes half of it and so flutters
 * twice. The blink at 1.1 to 1.2 has fixed times, so STAND has to stay above 1.2.
 */
const STAND = 1.6;
/** Feet apart, breathing: a figure that waits for what comes. */
const ready = (every = STAND) => ({
  root: { y: sine(2.4, every) },
  torso: { turn: sine(1.8, every, 0.1), high: (time) => 1 + sine(0.022, every, 0.2)(time) },
  head: { turn: sine(2.6, every, 0.3) },
  nearLeg: { turn: 17 },
  farLeg: { turn: -17 },
});
/**
 * The run lasts 0.6 and the waves set here take 0.6 or 0.3, whole cycles that close the loop. The
 * rest pose is made for running, which is why idle turns the fore arm by a further -44 around
 * which it sways. shouji lies over idle: its turns and shifts come back to zero by 0.5, and eyes
 * and mouth return to frame 0 at 0.42, so idle goes on without a jump.
 */
const luckydb_erpd = {
  bones: { stage: {}, shadow: { parent: 'stage' }, ...hero.bones, ...stars.bones },
  slots: { shadow: dim, ...hero.slots, ...stars.slots },
  animations: {
    // He runs for his life, and looks back at who follows.
    murvartcxp: {
      length: 0.6,
      times: 0,
      moves: hero.as([
        running(),
        fluttering('scarf', 9, 0.3, 6),
        {
          hindArm: { turn: sine(46, 0.6) },
          foreHand: { turn: sine(5, 0.3, 0.2) },
          plumes: { turn: sine(8, 0.3, 0.3) },
        },
      ]),
    },
    idle: {
      length: STAND,
      times: 0,
      moves: hero.as([
        ready(),
        fluttering('scarf', 7, STAND / 2),
        {
          foreArm: { turn: (time) => -44 + sine(3, STAND, 0.3)(time) },
          foreFore: { turn: 34 },
          foreHand: { turn: (time) => -12 + sine(4, STAND, 0.4)(time) },
          hindArm: { turn: sine(5, STAND, 0.2) },
          eyes: { frame: [0, 2, 'hold', 1.1, 1, 'hold', 1.2, 2, 'hold'] },
        },
      ]),
    },
    shouji: {
      length: 0.5,
      over: 'idle',
      moves: [
        hero.as([
          {
            root: {
              x: [0, 0, 0.07, 34, 0.24, 26, 0.5, 0],
              y: [0, 0, 0.1, -22, 0.24, 0, 'in'],
              turn: [0, 0, 0.08, 15, 0.3, -4, 0.5, 0],
            },
            head: { turn: blow(16, 0.22, 0.13) },
            hindArm: { turn: [0, 0, 0.07, 58, 0.45, 0] },
            foreArm: { turn: [0, 0, 0.07, 34, 0.45, 0] },
            eyes: { frame: [0, 1, 'hold', 0.42, 0, 'hold'] },
            mouth: { frame: [0, 1, 'hold', 0.42, 0, 'hold'] },
          },
          squash('root', 0.1, 0.2, 0.1),
        ]),
        flashing(hero.names, 0.9),
        burst(stars.names, { towards: -90, spread: 240, speed: 700, weight: 500, calm: 0.2, life: 0.45, size: 0.5 }),
      ],
    },
  },
};

/**
 * Rest pose of the younger's fore arm; attack1 swings from here, with its turns starting and
 * ending at 0.
 */
const ALOFT = { foreArm: { turn: -104 }, foreFore: { turn: -34 }, foreHand: { turn: 156 } };
/**
 * The brothers share one stage, the elder at x -58 and the younger at 62, so 120 lies between
 * them. The name given here is also the bone that the elder's shadow hangs on.
 */
const big = runner('elder', elder, {
  at: [-58, 0],
  joints: { hindArm: { turn: 108 }, hindFore: { turn: 30 }, hindHand: { turn: -160 } },
});
/**
 * He starts in front and reaches further: 62 + 92 ends at 154, next to the dust and the wave,
 * while the elder lands at -58 + 66 = 8.
 */
const small = runner('younger', younger, { at: [62, 0], joints: ALOFT });
/**
 * The elder's landing, the `hit` event and the start of dust, wave and flare. The younger lands
 * 0.05 later, and his arm keys hold that moment as a plain 0.5, so moving HIT means moving those
 * keys too.
 */
const HIT = 0.45;
/** Crouch, leap, and down with all their weight. `late` lets one follow the other. */
const pounce = (reach, late = 0) => {
  // The landing, from which the other keys are counted: 0.45 for the elder, 0.5 for the younger.
  // Some keys have fixed times, such as the 0.74 after at + 0.2 in the root's y, so `late` must
  // stay under 0.09 to keep them in rising order.
  const at = HIT + late;
  // The crouch first draws back by 0.3 of the reach, about 20 for a reach of 66, before the body
  // shoots forward. Height and width work against each other so the figure seems to keep its mass:
  // 0.82 high goes with 1.14 wide just after landing. The root holds its place for 0.2 after the
  // blow and is home by 0.98, within the clip's length of 1.
  return {
    root: {
      x: [0, 0, at - 0.25, -reach * 0.3, at, reach, 'in', at + 0.2, reach, 0.98, 0],
      y: [0, 0, at - 0.25, 16, at - 0.09, -56, at, 0, 'in', at + 0.06, 9, at + 0.2, 0, 0.74, -16, 0.9, 0],
      high: [0, 1, at - 0.25, 0.86, at - 0.1, 1.1, at, 1, at + 0.05, 0.82, at + 0.18, 1.04, at + 0.3, 1],
      wide: [0, 1, at - 0.25, 1.08, at - 0.1, 0.94, at, 1, at + 0.05, 1.14, at + 0.18, 0.98, at + 0.3, 1],
    },
    torso: { turn: [0, 0, at - 0.22, -16, at, 20, at + 0.2, 16, 0.95, 0] },
    head: { turn: [0, 0, at - 0.2, 10, at, -14, at + 0.2, -8, 0.95, 0] },
    nearLeg: { turn: [0, 0, at - 0.2, 20, at - 0.08, 46, at, 24, at + 0.2, 20, 0.95, 0] },
    farLeg: { turn: [0, 0, at - 0.2, -24, at - 0.08, -58, at, -30, at + 0.2, -26, 0.95, 0] },
    nearShin: { turn: [0, 0, at - 0.2, 26, at - 0.08, 52, at, 4, 0.95, 0] },
    eyes: { frame: [0, 0, 0.1, 2, 'hold', 0.86, 0, 'hold'] },
    mouth: { frame: [0, 0, 0.1, 2, 'hold', at - 0.05, 1, 'hold', 0.8, 0, 'hold'] },
  };
};
/**
 * The dust waits at x 150, where the younger comes down, and is thrown by the burst that starts at
 * HIT.
 */
const puffs = crowd('dust', 5, { parent: 'stage', at: [150, -14], draw: dust, detail: 0.5 });
/**
 * Both figures live in one armature, and big.as and small.as aim the same kind of moves at the
 * right brother. The shadows hang on the figures' own bones, beside the jumping root, so they stay
 * on the ground. They borrow just the x track of pounce, and the arguments there must match those
 * of the brother's own pounce or the shadow slides out from under him. The wave's bone is
 * flattened to 0.34, which lays the ring on the ground. In the run the younger has a delay of 0.3,
 * so the two are out of step.
 */
const luckydb_ernm = {
  bones: {
    stage: {},
    wave: { parent: 'stage', at: [160, -10], scale: [1, 0.34] },
    ...big.bones,
    ...small.bones,
    shadow1: { parent: 'elder' },
    shadow2: { parent: 'younger' },
    flare: { parent: 'stage', at: [160, -40] },
    ...puffs.bones,
  },
  slots: {
    shadow1: dim,
    shadow2: dim,
    wave: { draw: ring('#FFF1B8'), alpha: 0, additive: true, detail: 0.4 },
    ...small.slots,
    ...big.slots,
    ...puffs.slots,
    flare: { draw: star('#FFE27A'), alpha: 0, additive: true },
  },
  animations: {
    murvarthkby: {
      length: 0.6,
      times: 0,
      moves: [
        big.as([
          running({ bounce: 11, stride: 44 }),
          {
            hindArm: { turn: sine(9, 0.3) },
            hindHand: { turn: sine(12, 0.3, 0.2) },
            foreArm: { turn: sine(38, 0.6, 0.5) },
            beard: { turn: sine(7, 0.3, 0.3) },
          },
        ]),
        small.as([
          running({ delay: 0.3 }),
          fluttering('scarf', 9, 0.3, 6),
          fluttering('plumes', 8, 0.3),
          {
            foreArm: { turn: sine(8, 0.3) },
            hindArm: { turn: sine(44, 0.6, 0.3) },
            mesh: { turn: (time) => 34 + sine(14, 0.3, 0.3)(time) },
          },
        ]),
      ],
    },
    attack1: {
      length: 1,
      events: { hit: HIT },
      moves: [
        small.as([
          pounce(92, 0.05),
          {
            foreArm: { turn: [0, 0, 0.25, -40, 0.5, 46, 'in', 0.7, 40, 0.96, 0] },
            foreFore: { turn: [0, 0, 0.25, 10, 0.5, 34, 'in', 0.7, 30, 0.96, 0] },
            foreHand: { turn: [0, 0, 0.25, -20, 0.5, 34, 'in', 0.7, 30, 0.96, 0] },
            mesh: { turn: [0, 0, 0.25, 30, 0.46, -90, 0.6, -30, 0.96, 0], high: [0.3, 1, 0.46, 1.5, 0.66, 1] },
          },
        ]),
        big.as([
          pounce(66),
          {
            hindArm: { turn: [0, 0, 0.2, 26, 0.34, 60, HIT, 196, 'in', 0.66, 190, 0.96, 0] },
            hindFore: { turn: [0, 0, 0.2, 10, HIT, -26, 'in', 0.66, -20, 0.96, 0] },
            hindHand: {
              turn: [0, 0, 0.2, -44, 0.34, -83, HIT, -43, 'in', 0.66, -40, 0.96, 0],
              size: [0.3, 1, HIT, 1.16, 0.7, 1.1, 0.96, 1],
            },
            foreArm: { turn: [0, 0, 0.25, -30, HIT, 40, 0.96, 0] },
          },
        ]),
        { shadow1: { x: pounce(66).root.x }, shadow2: { x: pounce(92, 0.05).root.x } },
        later(HIT, [
          ripple('wave', 0.9, 0.45),
          twinkle('flare', { size: 1.7, time: 0.3 }),
          burst(puffs.names, { towards: -90, spread: 190, speed: 700, weight: -40, calm: 0.18, life: 0.5, size: 0.9 }),
        ]),
      ],
    },
  },
};

export const armatures = { luckydb_erpd, luckydb_ernm };
