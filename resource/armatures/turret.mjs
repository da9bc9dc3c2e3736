// A turret: base, barrel and ornaments of any gun. The game turns the bone `aim`, so every recoil goes along the barrel.

import { burst, crowd, inTurn, later, ripple, sine, twinkle } from '../../tools/pack/armature/moves.mjs';
import { ring, star } from './parts/lights.mjs';
import { barrel, base, FLASHES, flash, muzzle, pillar, wing } from './parts/turret.mjs';

/**
 * These names are both bones and slots. Both wings get the same turn in every move, and the left
 * bone's scale of -1 mirrors it, so one set of numbers spreads or folds the pair evenly. Giving
 * the left wing opposite signs as well would make the two swing to the same side.
 */
const WINGS = ['wingLeft', 'wingRight'];
/**
 * They hang on `aim`, so the burst of a level gained leaves from the barrel's side wherever the
 * gun points. The idle animation borrows `star1` for its glint and moves it to [22, 46], so that
 * name must exist whatever the size of the crowd.
 */
const stars = crowd('star', 10, { parent: 'aim', at: [0, -90], draw: star('#FFE38A') });

/** The barrel jumps back and springs home, the base takes the blow, the wings are flung up. */
const recoil = (force, time) => ({
  length: time,
  over: 'idle',
  events: { shot: 0 },
  moves: [
    {
      barrel: {
        y: [0, 0, 0.035, 30 * force, time * 0.45, -6 * force, time * 0.7, 2 * force, time, 0],
        high: [0, 1, 0.035, 1 - 0.24 * force, time * 0.4, 1 + 0.1 * force, time * 0.7, 1 - 0.02 * force, time, 1],
        wide: [0, 1, 0.035, 1 + 0.16 * force, time * 0.4, 1 - 0.06 * force, time, 1],
      },
    },
    {
      base: {
        y: [0, 0, 0.06, 7 * force, time * 0.5, -2 * force, time, 0],
        high: [0, 1, 0.06, 1 - 0.08 * force, time * 0.5, 1 + 0.03 * force, time, 1],
      },
    },
    WINGS.map((each) => ({
      [each]: {
        turn: [0, 0, 0.05, 10 * force, time * 0.45, -26 * force, time * 0.75, 5 * force, time, 0],
      },
    })),
    {
      flash: {
        alpha: [0, 1, time * 0.6, 1, time * 0.65, 0],
        frame: [0, 0, time * 0.6, FLASHES - 1, 'linear'],
        size: 0.45 + 0.8 * force,
      },
    },
  ],
});

/** The old gun trembles and ducks, the new one springs up and spreads its wings. The game changes the pictures at `swap`. */
const change = [
  { root: { x: (time) => (time > 0 && time < 0.56 ? 5 * time * Math.sin(time * 90) : 0) } },
  {
    barrel: {
      high: [0.1, 1, 0.3, 1.08, 0.58, 0.3, 0.78, 1.3, 0.94, 0.9, 1.1, 1.04, 1.25, 1],
      wide: [0.1, 1, 0.3, 0.95, 0.58, 1.2, 0.78, 0.86, 0.94, 1.07, 1.1, 0.98, 1.25, 1],
    },
  },
  ['base', 'barrel'].map((each) => ({
    [each]: {
      frame: [0, 1, 0.6, 0, 'hold'],
    },
  })),
  WINGS.map((each) => ({
    [each]: {
      alpha: [0, 0, 0.6, 0, 0.62, 1],
      turn: [0.6, 96, 0.86, -22, 1.05, 8, 1.3, 0],
      size: [0.6, 0.3, 0.84, 1.12, 1.1, 1],
    },
  })),
  ['base', 'barrel', ...WINGS].map((each) => ({
    [each]: {
      flash: [0.2, 0, 0.56, 1, 0.66, 1, 1, 0],
    },
  })),
];

/**
 * Barrel, wings, flash and stars hang below `aim` and turn with the gun; base, pillar and halos
 * hang on `root` and stay upright. No animation here moves `aim`, which leaves it free for the
 * game. Frame 1 of base and barrel is the old gun, and `change` holds it until 0.6, the same
 * moment as the `swap` event, so move both together. A shot's first keys are fixed while later
 * ones scale with its time: `light` kicks 30 * 0.4 = 12 at 0.035 and swings back at 0.26 * 0.45 =
 * 0.117. A time of 0.12 or less would put the base's keys out of order.
 */
const turret = {
  light: '#FFF8DC',
  bones: {
    root: {},
    base: { parent: 'root' },
    aim: { parent: 'root' },
    barrel: { parent: 'aim' },
    wingRight: { parent: 'barrel', at: [16, -8], loose: 0.1 },
    wingLeft: { parent: 'barrel', at: [-16, -8], scale: [-1, 1], loose: 0.1 },
    flash: { parent: 'barrel', at: [0, 8 - muzzle] },
    pillar: { parent: 'root', at: [0, 14] },
    halo1: { parent: 'root', at: [0, 20] },
    halo2: { parent: 'root', at: [0, 20] },
    ...stars.bones,
  },
  slots: {
    base: { draw: base, frames: 2 },
    flash: { draw: flash, frames: FLASHES, alpha: 0 },
    wingLeft: { draw: wing },
    wingRight: { draw: wing },
    barrel: { draw: barrel, frames: 2 },
    pillar: { draw: pillar, alpha: 0, additive: true },
    halo1: { draw: ring('#FFE9A0', 0.42), alpha: 0 },
    halo2: { draw: ring('#FFE9A0', 0.42), alpha: 0 },
    ...stars.slots,
  },
  animations: {
    idle: {
      length: 2.4,
      times: 0,
      moves: [
        { barrel: { high: (time) => 1 + sine(0.012, 2.4)(time), y: sine(1.2, 2.4, 0.2) } },
        WINGS.map((each) => ({ [each]: { turn: sine(5, 2.4, 0.12) } })),
        later(1.3, twinkle('star1', { size: 0.4 })),
        { star1: { x: 22, y: 46 } },
      ],
    },
    light: recoil(0.4, 0.26),
    middle: recoil(0.7, 0.36),
    heavy: recoil(1.15, 0.6),
    levelUp: {
      length: 1.9,
      over: 'idle',
      events: { swap: 0.6 },
      moves: [
        change,
        {
          pillar: {
            alpha: [0.4, 0, 0.58, 1, 0.9, 0.8, 1.3, 0],
            wide: [0.4, 0.2, 0.62, 1.5, 1.3, 0.3],
          },
        },
        inTurn(['halo1', 'halo2'], 0.16, (each) => later(0.58, ripple(each, 1.1))),
        later(0.62, burst(stars.names, { spread: 200, speed: 1100, weight: 500, calm: 0.24, life: 1.1, size: 0.45 })),
      ],
    },
  },
};

export const armatures = { turret };
