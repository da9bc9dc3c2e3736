// The dragon altar rises, spits out five burning pillars and takes their digits between its teeth.
import {
  blow,
  burst,
  crowd,
  flashing,
  inTurn,
  later,
  ripple,
  sine,
  squash,
} from '../../../tools/pack/armature/moves.mjs';
import { embers, flame, heat, jaw, lip, PLACES, pillar, skull, steps, throat } from '../../art/games/findML.mjs';
import { ELEMENTS } from '../parts/elements.mjs';
import { ring } from '../parts/lights.mjs';
import { dust } from '../parts/sand.mjs';

/**
 * `frames` belongs to `ball` and is passed on with it; `mote` draws the sparks and `scrap` the
 * rocks.
 */
const { ball, frames, mote, scrap } = ELEMENTS.lava;

/** Flames that dance in each other on one bone. */
const FLAMES = ['flame1', 'flame2', 'flame3'];
/**
 * The parts of a fire for either armature. The bone and slot names are fixed, so an armature can
 * hold one such fire.
 */
const fire = {
  // The flames sit on the fire bone without an offset of their own. Scaling `fire` makes the whole
  // fire leap or duck, while burning moves each flame within it, and the two can run together.
  bones: (parent, at, scale) => ({
    fire: { parent, at, scale },
    ...Object.fromEntries(FLAMES.map((name) => [name, { parent: 'fire' }])),
  }),
  // `more` goes into every flame's slot: the altar passes alpha 0 to keep its fire hidden until
  // the roar, the pillar passes nothing.
  slots: (more) => Object.fromEntries(FLAMES.map((name, i) => [name, { draw: flame(i), ...more }])),
};
/** They lick upwards, each in its own time; all are home again after `every`. */
const burning = (every) =>
  FLAMES.map((name, i) => ({
    [name]: {
      // Periods of a half or a third of `every`, with a quarter on top, are what bring the flames
      // home in time. The height stays between 0.8 and 1.2.
      high: (time) => 1 + sine(0.13, every / (2 + (i % 2)), i * 0.3)(time) + sine(0.07, every / 4, i * 0.2)(time),
      // Same period and phase as the first wave of the height but the other way, so a flame gets
      // thinner as it stretches.
      wide: (time) => 1 - sine(0.08, every / (2 + (i % 2)), i * 0.3)(time),
      // The later flames lean further and faster: 4, 6 and 8 degrees, in a whole, a half and a
      // third of `every`.
      turn: (time) => sine(4 + i * 2, every / (1 + i), i * 0.4)(time),
      x: sine(2 + i, every / 2, i * 0.35),
    },
  }));
/**
 * The crowd is called 'spark' each time, so one armature can hold only one; the altar and the
 * pillar have one each.
 */
const sparks = (count, parent, at) => crowd('spark', count, { parent, at, draw: mote, detail: 0.8 });
/** Sparks that always rise, each in a lane of its own. */
const rising = (names, every, high, wide) =>
  names.map((name, i) => {
    // From 0 at the bottom to 1 at the top; the share of 0.755 per spark spreads them over the
    // height.
    const part = (time) => (time / every + i * 0.755) % 1;
    return {
      [name]: {
        // A fixed lane within `wide`: with 640, spark 0 is at -320, spark 1 near 76 and spark 2
        // near -169, each swaying by 7.
        x: (time) => (((i * 0.618) % 1) - 0.5) * wide + sine(7, every, i * 0.3)(time),
        y: (time) => -high * part(time),
        size: (time) => 0.9 - 0.6 * part(time),
        // It is 0 at both ends of the way, so the leap from the top back to the bottom is not
        // seen.
        alpha: (time) => Math.sin(part(time) * Math.PI),
      },
    };
  });

// ── The altar ────────────────────────────────────────────────────────────────

/** The pillars' places as seen from here. */
const AIMS = [
  [-500, 70],
  [-246, 179],
  [2, 213],
  [277, 179],
  [527, 70],
];
/**
 * One moment for each entry of AIMS, also given out as the events bossml_1 to bossml_5. The jerk
 * of the head in spit lasts 0.2 and begins 0.08 early, so at this spacing one ends just as the
 * next begins. The last ball is gone at 1.76, inside the length of 1.8.
 */
const SPITS = [0.6, 0.8, 1, 1.2, 1.4];
/**
 * A ball lasts 0.36 and the next leaves after 0.2, so two can be in the air and each aim needs its
 * own.
 */
const balls = crowd('ball', AIMS.length, { parent: 'stage', draw: ball, frames, detail: 0.7 });
/**
 * Used twice: they burst from the ground as the altar rises, and from higher up at the roar.
 */
const rocks = crowd('rock', 14, { parent: 'stage', draw: scrap });
const dusts = crowd('dust', 7, { parent: 'stage', at: [0, 200], draw: dust, detail: 0.5, tint: '#C08A90' });
const motes = sparks(12, 'stage', [0, 210]);

/**
 * The idle loop of 2 seconds; each period here goes into it evenly. Jaw and skull move against
 * each other, so the mouth opens a little as the skull lifts.
 */
const alive = [
  {
    skull: { y: sine(3, 2), turn: sine(0.5, 2, 0.2) },
    jaw: { y: (time) => 3 - sine(4, 2)(time) },
    heat: { alpha: (time) => 0.55 + sine(0.3, 1)(time) },
  },
  rising(motes.names, 2, 420, 640),
];
/** It throws its head back, then the jaw drops and a ball is out. */
const spit = (at) =>
  later(at - 0.08, {
    skull: { y: [0, 0, 0.04, -12, 0.1, 9, 0.2, 0] },
    jaw: { y: [0, 0, 0.05, -4, 0.1, 24, 0.2, 0] },
    heat: { alpha: [0, 0, 0.1, 0.5, 0.2, 0] },
  });
/**
 * The moment in bossml_open when the jaw falls and the fire shows. Its neighbours are plain times,
 * 0.3 before and 1.5 after, so with the offsets ROAR has to stay between 0.38 and 1 to keep the
 * keys in order.
 */
const ROAR = 0.7;

/**
 * The flames come first in the slots and so stand behind the steps and the head. The number bones
 * hang on the head and not on the skull or jaw, so the digits stay in place while the mouth moves.
 */
const bossml = {
  light: '#FFE0A0',
  box: [-360, -230, 360, 230],
  bones: {
    stage: {},
    altar: { parent: 'stage' },
    ...fire.bones('altar', [0, -110], [3.3, 3]),
    head: { parent: 'altar' },
    skull: { parent: 'head' },
    jaw: { parent: 'head' },
    heat: { parent: 'altar' },
    ring: { parent: 'altar' },
    ...Object.fromEntries(PLACES.map((x, i) => [`number${i + 1}`, { parent: 'head', at: [x, 0] }])),
    ...balls.bones,
    ...rocks.bones,
    ...dusts.bones,
    ...motes.bones,
  },
  slots: {
    ...fire.slots({ alpha: 0, detail: 1.5 }),
    steps: { bone: 'altar', draw: steps },
    throat: { bone: 'head', draw: throat },
    jaw: { draw: jaw },
    skull: { draw: skull },
    heat: { draw: heat, detail: 0.25, additive: true, alpha: 0.6 },
    ...Object.fromEntries(PLACES.map((_, i) => [`number${i + 1}`, { box: [-46, -55, 46, 55] }])),
    ring: { draw: ring('#FFB04A'), detail: 0.4, alpha: 0, additive: true },
    ...motes.slots,
    ...dusts.slots,
    ...rocks.slots,
    ...balls.slots,
  },
  animations: {
    bossml_span: {
      length: 1.8,
      events: Object.fromEntries(SPITS.map((at, i) => [`bossml_${i + 1}`, at])),
      moves: [
        {
          altar: {
            y: [0, 520, 0.42, -18, 'out', 0.54, 4, 0.64, 0],
            // Trembles while it rises and stands still from 0.42, when it has reached its highest
            // point.
            x: (time) => (time < 0.42 ? 5 * Math.sin(time * 70) : 0),
          },
          jaw: { y: [0, -20, 0.42, -20, 0.54, 0] },
          heat: { alpha: [0, 0, 0.4, 0, 0.54, 1, 1.8, 0.6] },
        },
        later(
          0.1,
          burst(rocks.names, {
            from: [0, 200],
            towards: -90,
            spread: 150,
            speed: 1900,
            weight: 2600,
            calm: 0.3,
            life: 0.9,
            size: 1.2,
          }),
        ),
        later(
          0.12,
          burst(dusts.names, { towards: -90, spread: 190, speed: 1500, weight: 0, calm: 0.2, life: 0.7, size: 1.5 }),
        ),
        later(0.42, squash('altar', 0.06, 0.24, 0.1)),
        SPITS.map((at, i) => {
          // The ball starts at the mouth, reaches its aim after 0.32 and passes a raised point on
          // the way: for the first aim the height goes from 20 to -39 and then to 70.
          const [x, y] = AIMS[i];
          return [
            spit(at),
            later(at, {
              [balls.names[i]]: {
                alpha: [0, 0, 0.01, 1, 0.26, 1, 0.36, 0],
                x: [0, 0, 0.32, x, 'both'],
                y: [0, 20, 0.14, y * 0.3 - 60, 0.32, y],
                size: [0, 0.5, 0.3, 1.3],
                // Runs through 18 frames a second and stays on 6 from a third of a second on,
                // about when the ball lands and fades.
                frame: (time) => Math.min(6, time * 18),
              },
            }),
          ];
        }),
        later(0.5, rising(motes.names, 2, 420, 640)),
      ],
    },
    bossml_idle: { length: 2, times: 0, moves: alive },
    // It breathes in and shakes; then its jaw falls and a pillar of fire stands over it.
    bossml_open: {
      length: 1.8,
      moves: [
        rising(motes.names, 1, 520, 640),
        burning(0.6),
        {
          skull: {
            y: [0, 0, 0.3, 9, ROAR - 0.08, 14, ROAR + 0.06, -46, ROAR + 0.24, -34, 1.8, -34],
            // The shaking grows to about 0.9 degrees before the roar; after it a weaker one dies
            // away by 1.3, and the limit at 0 keeps it from swelling again.
            turn: (time) =>
              time < ROAR ? 1.3 * time * Math.sin(time * 66) : 0.5 * Math.sin(time * 40) * Math.max(0, 1.3 - time),
          },
          jaw: { y: [0, 0, 0.3, -5, ROAR - 0.08, -8, ROAR + 0.06, 34, ROAR + 0.24, 26, 1.8, 26] },
          heat: { alpha: [0, 0.6, ROAR, 1.3, ROAR + 0.1, 1.6, 1.8, 1.1] },
          fire: {
            high: [ROAR, 0, ROAR + 0.16, 1.5, 'out', ROAR + 0.32, 1.1, ROAR + 0.5, 1.25, 1.5, 1.15, 1.8, 1.1],
            wide: [ROAR, 0.3, ROAR + 0.2, 1.12, ROAR + 0.4, 0.96, 1.8, 1],
          },
        },
        FLAMES.map((name) => ({ [name]: { alpha: [ROAR - 0.02, 0, ROAR, 1] } })),
        later(ROAR, [
          ripple('ring', 3, 0.5),
          { stage: { y: blow(12, 0.12, 0.12) } },
          flashing(['skull', 'jaw'], 0.7, 0.24),
          inTurn([1, 2, 3, 4], 0.06, (i) => ({
            [`number${i}`]: {
              y: [0, 0, 0.14, -26, 'out', 0.28, 0, 'in'],
              size: [0, 1, 0.14, 1.24, 0.28, 0.97, 0.4, 1.08],
            },
          })),
          burst(rocks.names, {
            from: [0, -60],
            towards: -90,
            spread: 190,
            speed: 2400,
            weight: 2400,
            calm: 0.26,
            life: 1,
            size: 1.1,
            seed: 5,
          }),
        ]),
      ],
    },
  },
};

// ── The pillars ──────────────────────────────────────────────────────────────

const cinders = sparks(8, 'stage', [0, -184]);
/**
 * Used only when the flame goes out: it starts at 0.24, as the flames vanish, and its life of 0.36
 * fills the rest of the 0.6.
 */
const smoke = crowd('smoke', 4, { parent: 'stage', at: [0, -190], draw: dust, detail: 0.5, tint: '#9A8A9A' });
/**
 * The pillar's flames are not hidden by their slots, so the idle before lighting has to do it.
 */
const unlit = FLAMES.map((name) => ({ [name]: { alpha: 0 } }));

/**
 * The pillar stands with its foot at 0. It goes from `idle` through `open` to `fire`, and `end`
 * puts it out. `open` finishes with the fire at scale 1 and the flames home, which is how `fire`
 * begins, so there is no jump between them. The `open` event at 0.25 falls together with the burst
 * of cinders, just before the flame is highest at 0.27. Flames and smoke are listed before the
 * pillar and so rise from behind its rim.
 */
const bossml_zhu = {
  light: '#FFE0A0',
  box: [-110, -280, 110, 0],
  bones: {
    stage: {},
    pillar: { parent: 'stage' },
    ...fire.bones('pillar', [0, -182], 0.92),
    ...cinders.bones,
    ...smoke.bones,
  },
  slots: {
    embers: { bone: 'pillar', draw: embers },
    ...fire.slots({}),
    ...smoke.slots,
    pillar: { draw: pillar },
    lip: { bone: 'pillar', draw: lip },
    ...cinders.slots,
  },
  animations: {
    idle: { length: 1, times: 0, moves: [unlit, rising(cinders.names.slice(0, 3), 1, 60, 80)] },
    fire: { length: 0.8, times: 0, moves: [burning(0.8), rising(cinders.names, 0.8, 130, 110)] },
    // The flame ducks, then leaps up.
    open: {
      length: 0.5,
      events: { open: 0.25 },
      moves: [
        burning(0.5),
        {
          fire: {
            high: [0, 0.1, 0.16, 0.3, 0.27, 1.75, 'out', 0.38, 0.86, 0.5, 1],
            wide: [0, 0.3, 0.16, 1.14, 0.27, 0.8, 0.38, 1.08, 0.5, 1],
          },
        },
        squash('pillar', 0.08, 0.2, 0.1),
        later(
          0.25,
          burst(cinders.names, { towards: -90, spread: 110, speed: 900, weight: 500, life: 0.25, size: 1.4 }),
        ),
      ],
    },
    end: {
      length: 0.6,
      moves: [
        burning(0.6),
        {
          fire: { high: [0, 1, 0.08, 1.2, 0.3, 0, 'in'], wide: [0, 1, 0.08, 0.9, 0.3, 0.3, 'in'] },
        },
        FLAMES.map((name) => ({ [name]: { alpha: [0.26, 1, 0.3, 0] } })),
        later(0.24, burst(smoke.names, { towards: -90, spread: 50, speed: 330, weight: -200, life: 0.36, size: 1.1 })),
      ],
    },
  },
};

export const armatures = { bossml, bossml_zhu };
