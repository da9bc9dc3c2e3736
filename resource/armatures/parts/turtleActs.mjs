// How the dragon turtle comes to pay, and what happens when it has nothing left.
import { blow, burst, crowd, inTurn, later, ripple, sine } from '../../../tools/pack/armature/moves.mjs';
import { smoke } from '../../art/games/smoke.mjs';
import { COINS, clash } from './boss.mjs';
import { roar } from './dragonMoves.mjs';

const steam = smoke({
  lit: '#FFFFFF',
  ink: '#3A4A78',
  body: ['#FFFFFF', '#E4ECF8', '#B4C4E0', '#8C9CC4'],
  curl: '#FFFFFF',
});
/**
 * Both acts share these seven puffs, so an armature that plays either needs their bones and slots.
 * `comes` throws all seven at the landing. `fails` splits them: the first five leave at `PUFF`,
 * and the other two are kept back for the sigh at 2.25.
 */
export const puffs = crowd('puff', 7, { parent: 'stage', draw: steam, detail: 0.6, depth: 9 });

/**
 * The moment the shell hits the ground. Squash, shake, clash and both bursts are reckoned from it
 * and move along with it, but the keys at 0.55 and 0.7 in the `heart` tracks are fixed, so it has
 * to stay later than 0.7. The last wobble ends at `LANDS` + 0.5 = 1.45, just before the roar at
 * 1.5.
 */
const LANDS = 0.95;
/** It tumbles out of the water like a thrown shell, lands, shakes itself and roars. */
export const comes = {
  over: 'loop',
  length: 2.9,
  events: { '222_game_start': 0.1, shake_start: LANDS, shake_end: LANDS + 0.4 },
  moves: [
    {
      heart: {
        size: [0, 0.1, 0.4, 0.66, 0.7, 1.2, LANDS, 1, 'in'],
        turn: [0, -760, LANDS - 0.06, 0, 'out', LANDS + 0.12, -9, LANDS + 0.3, 5, LANDS + 0.5, 0],
        y: [0, 40, 0.55, -250, 'out', LANDS, 20, 'in', LANDS + 0.2, -12, LANDS + 0.4, 0],
        high: [LANDS, 1, LANDS + 0.07, 0.78, LANDS + 0.22, 1.08, LANDS + 0.4, 1],
        wide: [LANDS, 1, LANDS + 0.07, 1.14, LANDS + 0.22, 0.96, LANDS + 0.4, 1],
      },
      eye: { frame: [0, 2, 'hold', LANDS + 0.1, 0, 'hold'] },
    },
    later(LANDS, [
      clash([0, 90], 2.2, 1),
      burst(puffs.names, {
        from: [0, 120],
        towards: -90,
        spread: 210,
        speed: 1500,
        weight: -200,
        calm: 0.18,
        life: 0.8,
        size: 0.9,
      }),
      burst(COINS.slice(0, 10), {
        from: [0, 100],
        towards: -90,
        spread: 150,
        speed: 1500,
        weight: 2200,
        calm: 0.24,
        life: 0.9,
        flips: 1.6,
      }),
    ]),
    later(1.5, roar),
  ],
};

/**
 * Here the gathering ends and the steam breaks out. Some keys are reckoned from it and others are
 * fixed: the head turns at `PUFF` + 0.6 = 2.1 and next at 2.2, so a shift of 0.1 or more to later
 * would put those keys out of order.
 */
const PUFF = 1.5;
/**
 * Length of the act and time of the last keys that sink, shrink and tilt the `heart`. It must stay
 * later than the fixed keys at 2.9.
 */
const END = 3.6;
/** It gathers all that is left in it, swells, and only steam comes. It sinks, sighs, and slips away. */
export const fails = {
  over: 'loop',
  length: END,
  events: { '222_game_xulisb': 0.05 },
  moves: [
    {
      heart: {
        // The trembling grows with the square of the time: a quarter of its strength at 0.75,
        // nearly all of it just before `PUFF`. From then on x is 0, so the recoil and the sinking
        // run straight up and down.
        x: (time) => (time < PUFF ? (time / PUFF) ** 2 * sine(9, 0.08)(time) : 0),
        y: [0, 0, PUFF - 0.1, -44, PUFF + 0.14, -70, PUFF + 0.5, 46, 2.6, 58, 2.9, 30, END, 330, 'in'],
        size: [
          0,
          1,
          0.3,
          0.94,
          PUFF - 0.06,
          1.22,
          PUFF + 0.12,
          1.26,
          PUFF + 0.34,
          0.84,
          PUFF + 0.6,
          0.92,
          2.9,
          0.92,
          END,
          0.1,
          'in',
        ],
        turn: [PUFF, 0, PUFF + 0.5, 7, 2.6, 9, 2.9, -4, END, -50, 'in'],
      },
      head: {
        turn: [0, 0, 0.5, -12, PUFF - 0.1, -26, PUFF + 0.16, 4, PUFF + 0.6, 34, 2.2, 30, 2.4, 38, 2.7, 32, END, 0],
        size: [0.4, 1, PUFF, 1.16, PUFF + 0.4, 0.96, END, 1],
      },
      jaw: { turn: [0, 0, 0.3, -9, PUFF - 0.04, -9, PUFF + 0.06, 34, PUFF + 0.3, 12, 2.1, 8, 2.3, 20, 2.6, 4] },
      eye: { frame: [0, 2, 'hold', PUFF, 1, 'hold', PUFF + 0.4, 3, 'hold'] },
      ember: { alpha: [0.2, 0, PUFF - 0.1, 1, PUFF + 0.06, 0] },
      mouth: { size: [0.2, 0.3, PUFF - 0.1, 1.3, PUFF + 0.06, 0.3] },
    },
    later(PUFF, [
      inTurn(['ring1'], 0, (each) => ripple(each, 1, 0.4)),
      burst(puffs.names.slice(0, 5), {
        from: [270, -50],
        towards: -20,
        spread: 50,
        speed: 900,
        weight: -260,
        calm: 0.3,
        life: 1,
        size: 0.9,
      }),
      { stage: { y: blow(5, 0.14, 0.08) } },
    ]),
    // The sigh.
    later(
      2.25,
      burst(puffs.names.slice(5), {
        from: [250, 60],
        towards: 10,
        spread: 20,
        speed: 380,
        weight: -160,
        calm: 0.4,
        life: 0.7,
        size: 0.5,
      }),
    ),
  ],
};
