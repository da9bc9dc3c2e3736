// A mountain bars the way, and the great axe gathers its strength over it.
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
import { drawn } from '../../art/base/figure.mjs';
import { axe } from '../../art/games/hunters.mjs';
import { crackLight, half, heart, mist, pillar, rubble, shine } from '../../art/games/massif.mjs';
import { coin, ring, star } from '../parts/lights.mjs';
import { dust } from '../parts/sand.mjs';

/**
 * The scale of the drawn axe. The blade and edge bones multiply by it too (-210 and 90), so that
 * the lights stay on the metal when the axe is resized.
 */
const AXE = 3;
/**
 * The stone opens, the event goes out and all the bursts start at this moment. Fixed keys lie
 * around it, 0.54 before it and 1 after BOOM + 0.12, so the tracks stay in order only while it
 * lies between 0.54 and 0.88.
 */
const BOOM = 0.7;
/**
 * Names both the bones and the slots of the two halves, so that they can flash together.
 */
const HALVES = ['left', 'right'];
/**
 * All ten fly when the mountain opens, but only the first five when the axe is thrown back.
 */
const rocks = crowd('rock', 10, { parent: 'stage', at: [0, 60], draw: rubble });
/**
 * Coins fly only when the mountain opens. Their burst at 0.7 lives 0.7, which just fills the
 * length of 1.4.
 */
const coins = crowd('coin', 16, { parent: 'stage', at: [0, 60], draw: coin });
/**
 * Used only for the blow that fails.
 */
const dusts = crowd('dust', 6, { parent: 'stage', at: [0, -40], draw: dust, detail: 0.5 });
/**
 * Hung from the blade, so the points they are drawn towards move with the axe.
 */
const sparks = crowd('spark', 10, { parent: 'blade', draw: star('#FFE27A'), detail: 0.5 });
const light = { alpha: 0, additive: true, detail: 0.4 };
/** Sparks are drawn into the blade, over and over. */
const gathering = (every) =>
  sparks.names.map((each, i) => {
    // Steps of 2.4 radians, about 137 degrees, scatter the sparks around the blade without lining
    // them up. The part runs from 0 to 1 and starts over; the shift by 0.618 gives each spark its
    // own place in that cycle, for example 0, 0.618 and 0.236 for the first three.
    const [angle, part] = [i * 2.4, (time) => (time / every + i * 0.618) % 1];
    // The distance falls from 222 at part 0 through about 92 halfway to 12 at the end, so a spark
    // never quite reaches the centre.
    const reach = (time) => 210 * (1 - part(time)) ** 1.4 + 12;
    return {
      [each]: {
        // The angle grows by 1.3 radians on the way in, which bends the path into a spiral. The y
        // below needs the same angle and reach, or the curve breaks.
        x: (time) => Math.cos(angle + part(time) * 1.3) * reach(time),
        y: (time) => Math.sin(angle + part(time) * 1.3) * reach(time),
        size: (time) => 0.2 + 0.34 * part(time),
        // Fades in over the first quarter and out over the last eighth. Alpha is 0 at both ends,
        // which hides the jump from the blade back to the outer rim.
        alpha: (time) => Math.min(1, part(time) * 4) * Math.min(1, (1 - part(time)) * 8),
      },
    };
  });
/**
 * The length of the charging loop, which has to meet its own start. The sparks run CHARGE / 2, two
 * whole rounds, and the axe's tremble of 47.12 radians a second makes about twelve whole swings in
 * 1.6 seconds. Another length needs another tremble.
 */
const CHARGE = 1.6;
/** A half turns about its own foot. */
const placedHalf = (side) => (ctx) => {
  // Cancels the bone's own offset: the right half hangs at x 170 and is drawn 170 to the left, so
  // it lies in place at rest but turns about that point. Both numbers must change together.
  ctx.translate(-side * 170, 0);
  half(side)(ctx);
};

/**
 * All parts of the mountain hang from the hill, so one blow on it shakes them together. Heart,
 * pillar and shine come before the halves in the slots, and they appear only as the halves part.
 * In murvartcxfj they stay lit to the end while the axe flies off upwards; in murvartcxsb they are
 * not touched, and the axe tumbles away downwards.
 */
const luckydb_erddsb = {
  box: [-450, -320, 450, 320],
  light: '#FFF6C8',
  bones: {
    stage: {},
    hill: { parent: 'stage', at: [0, 296] },
    pillar: { parent: 'hill' },
    shine: { parent: 'hill', at: [0, -180] },
    heart: { parent: 'hill' },
    left: { parent: 'hill', at: [-170, 0] },
    right: { parent: 'hill', at: [170, 0] },
    crack: { parent: 'hill' },
    mist: { parent: 'hill' },
    ring: { parent: 'stage', at: [0, -40] },
    grip: { parent: 'stage', at: [-196, -128], turn: 64 },
    blade: { parent: 'grip', at: [0, -70 * AXE] },
    aura: { parent: 'blade' },
    edge: { parent: 'blade', at: [30 * AXE, 0] },
    ...rocks.bones,
    ...coins.bones,
    ...dusts.bones,
    ...sparks.bones,
  },
  slots: {
    shine: { draw: shine, ...light },
    pillar: { draw: pillar, ...light },
    heart: { draw: heart, alpha: 0, detail: 0.3 },
    left: { draw: placedHalf(-1), detail: 0.8 },
    right: { draw: placedHalf(1), detail: 0.8 },
    crack: { draw: crackLight, ...light },
    mist: { draw: mist, detail: 0.4 },
    aura: { draw: star('#FFC84A'), ...light, detail: 1 },
    axe: { bone: 'grip', draw: drawn(axe, AXE, [0, 34]) },
    ...sparks.slots,
    edge: { draw: star('#FFFFFF'), ...light, detail: 1 },
    ring: { draw: ring('#FFF1B8'), ...light },
    ...dusts.slots,
    ...rocks.slots,
    ...coins.slots,
  },
  animations: {
    murvartcxjz: {
      length: CHARGE,
      times: 0,
      moves: [
        gathering(CHARGE / 2),
        {
          grip: { y: sine(9, CHARGE), turn: sine(2.6, CHARGE, 0.2), x: (time) => 1.6 * Math.sin(time * 47.12) },
          aura: {
            // Swings between 0.5 and 0.9, so the glow never goes out and never passes full
            // strength.
            alpha: (time) => 0.7 + sine(0.2, CHARGE / 2)(time),
            size: (time) => 1.7 + sine(0.24, CHARGE / 2)(time),
            // A quarter turn per loop. The loop joins without a jump only if the star looks the
            // same after 90 degrees.
            turn: (time) => (time / CHARGE) * 90,
          },
          crack: { alpha: (time) => 0.4 + sine(0.25, CHARGE / 2, 0.2)(time) },
          mist: { x: sine(10, CHARGE) },
        },
      ],
    },
    tap: {
      length: 0.3,
      over: 'murvartcxjz',
      moves: [
        squash('grip', 0.09, 0.18, 0.07),
        flashing(['axe'], 0.75, 0.2),
        twinkle('edge', { size: 2.2, time: 0.28 }),
        { crack: { alpha: [0, 0, 0.04, 0.6, 0.3, 0] }, hill: { y: blow(4, 0.1, 0.06) } },
      ],
    },
    // It swings back, comes down with all its light, and the mountain opens.
    murvartcxfj: {
      length: 1.4,
      events: { murvartboom: BOOM },
      moves: [
        {
          grip: {
            x: [0, 0, 0.34, -26, 0.54, -30, BOOM, -6, 'in', BOOM + 0.12, -10, 1, 0],
            y: [0, 0, 0.34, 40, 0.54, 46, BOOM, 40, 'in', BOOM + 0.1, 30, 1.25, -760, 'in'],
            turn: [0, 0, 0.34, -52, 0.54, -58, BOOM, 42, 'in', BOOM + 0.1, 34, 1.25, -150, 'in'],
            size: [0, 1, 0.5, 1.1, BOOM, 1.06],
          },
          aura: { alpha: [0, 0.8, 0.5, 1, BOOM + 0.1, 1, BOOM + 0.3, 0], size: [0, 2.3, 0.54, 3.4, BOOM, 4] },
          crack: { alpha: [0, 0.4, BOOM - 0.02, 1, BOOM + 0.16, 0] },
          left: {
            x: [BOOM, 0, BOOM + 0.14, -104, 'out', BOOM + 0.3, -88, BOOM + 0.5, -94],
            turn: [BOOM, 0, BOOM + 0.16, -13, 'out', BOOM + 0.32, -9, BOOM + 0.5, -10],
          },
          right: {
            x: [BOOM, 0, BOOM + 0.14, 104, 'out', BOOM + 0.3, 88, BOOM + 0.5, 94],
            turn: [BOOM, 0, BOOM + 0.16, 13, 'out', BOOM + 0.32, 9, BOOM + 0.5, 10],
          },
          heart: { alpha: [BOOM - 0.02, 0, BOOM, 1], wide: [BOOM, 0.3, BOOM + 0.16, 1.1, BOOM + 0.4, 1] },
          pillar: {
            alpha: [BOOM, 0, BOOM + 0.05, 1],
            wide: [BOOM, 0.2, BOOM + 0.14, 1.5, 'out', BOOM + 0.4, 1.05, 1.4, 1.15],
            high: [BOOM, 0.3, BOOM + 0.16, 1.2, 'out', 1.4, 1.1],
          },
          shine: {
            alpha: [BOOM, 0, BOOM + 0.1, 1],
            size: [BOOM, 0.3, BOOM + 0.3, 1.25, 'out', 1.4, 1.15],
            // Turns 26 degrees a second from the very start of the animation. By 0.7 it has turned
            // about 18 degrees, but its alpha is still 0, so it is first seen already turning.
            turn: (time) => time * 26,
          },
          mist: { wide: [BOOM, 1, BOOM + 0.2, 1.24, 'out', 1.4, 1.2] },
        },
        later(BOOM, [
          { hill: { y: blow(12, 0.12, 0.1) } },
          flashing(HALVES, 0.9, 0.22),
          twinkle('edge', { size: 3.4, time: 0.3 }),
          ripple('ring', 2.6, 0.5),
          burst(rocks.names, {
            towards: -90,
            spread: 200,
            speed: 1900,
            weight: 2600,
            calm: 0.24,
            life: 0.7,
            size: 1.1,
          }),
          burst(coins.names, {
            towards: -90,
            spread: 120,
            speed: 2700,
            weight: 2300,
            calm: 0.26,
            life: 0.7,
            flips: 1.7,
            size: 0.9,
            seed: 3,
          }),
        ]),
      ],
    },
    // It comes down, rings on the stone, and is thrown back without its light.
    murvartcxsb: {
      length: 1.4,
      moves: [
        {
          grip: {
            x: [0, 0, 0.24, -20, 0.42, -4, 'in', 0.8, -120, 'out', 1.4, -210],
            y: [0, 0, 0.24, 34, 0.42, 24, 'in', 0.74, -96, 'out', 1.4, 640, 'in'],
            turn: [0, 0, 0.24, -44, 0.42, 30, 'in', 1.4, -560],
          },
          aura: {
            alpha: [0, 0.8, 0.42, 1, 0.5, 0.3, 0.56, 0.7, 0.64, 0.1, 0.7, 0.4, 0.8, 0],
            size: [0, 2.3, 0.42, 3, 0.8, 1],
          },
          crack: { alpha: [0, 0.4, 0.42, 0.8, 0.5, 0.2, 0.58, 0.5, 0.7, 0] },
        },
        later(0.42, [
          twinkle('edge', { size: 2, time: 0.2 }),
          { hill: { y: blow(7, 0.1, 0.08) } },
          burst(dusts.names, { towards: -90, spread: 200, speed: 700, weight: -60, calm: 0.2, life: 0.7, size: 1.3 }),
          burst(rocks.names.slice(0, 5), {
            from: [0, -100],
            towards: -90,
            spread: 150,
            speed: 900,
            weight: 2400,
            calm: 0.3,
            life: 0.8,
            size: 0.55,
          }),
        ]),
      ],
    },
  },
};

export const armatures = { luckydb_erddsb };
