// The fair behind the reels: calm, in full swing, in alarm, at dawn and in a storm; and the flash that carries over to the waking.
import { crowd, later, sine } from '../../../tools/pack/armature/moves.mjs';
import {
  beam,
  bigWheel,
  CABINS,
  cabin,
  confetti,
  legs,
  lit,
  RADIUS,
  rays,
  STAGE,
  sky,
  stars,
  strings,
  tents,
  thunderhead,
} from '../../art/games/fair.mjs';
import { lightning } from '../parts/companions.mjs';

/**
 * Seconds in a loop of each scene. The periods given to sine in these moves, such as 1.5, 2 and
 * 0.1, go into 6 a whole number of times; one that does not would make a jump where the loop
 * starts again.
 */
const LOOP = 6;
/**
 * Frame indexes of the sky slot. DAWN is also compared in scene, where it puts out the stars.
 */
const [NIGHT, ALARM, DAWN, STORM] = [0, 1, 2, 3];

/**
 * The cabins hang from the wheel bone and not from the spokes, so the turning of the spokes does
 * not tilt them.
 */
const cabins = crowd('cabin', CABINS, { parent: 'wheel', draw: cabin, frames: 4, alpha: 1, detail: 0.7 });
const papers = crowd('paper', 16, { parent: 'stage', draw: confetti, frames: 4 });
const clouds = crowd('cloud', 5, { parent: 'stage', draw: thunderhead, detail: 0.3 });
const beams = [-560, -210, 210, 560].map((x, i) => [`beam${i + 1}`, x]);
const LIGHTS = ['litA', 'litB'];

/** The big wheel goes round `turns` eighths in a loop; its cabins hang upright. */
const wheel = (turns) => {
  // Degrees gone since the start. With `turns` at 2 each cabin ends where the cabin two places
  // ahead began, so `turns` has to be whole, and even because the two frames alternate.
  const angle = (time) => (time / LOOP) * turns * (360 / CABINS);
  return [
    { spokes: { turn: angle } },
    cabins.names.map((name, i) => {
      // Radians from the top of the wheel, growing clockwise: at 0 the cabin is at y = -RADIUS, at
      // a quarter turn at x = RADIUS.
      const way = (time) => ((angle(time) + (i * 360) / CABINS) * Math.PI) / 180;
      return {
        [name]: {
          x: (time) => Math.sin(way(time)) * RADIUS,
          y: (time) => -Math.cos(way(time)) * RADIUS,
          turn: sine(5 + turns, 1.5, i * 0.3),
          // Two colours take turns, so that a loop may end two cabins further.
          frame: i % 2 ? 1 : 0,
        },
      };
    }),
  ];
};
/** The lamps take turns, so many times in a loop. */
const blinking = (times) =>
  LIGHTS.map((name, i) => ({
    [name]: { alpha: (time) => 0.45 + 0.55 * Math.max(0, Math.sin((time / LOOP) * times * Math.PI * 2 + i * Math.PI)) },
  }));
/**
 * The beams rest at 13.5, 4.5, -4.5 and -13.5 degrees and swing around that. The bone turns, so
 * the white and the red slot on it move together.
 */
const searching = (reach, every) =>
  beams.map(([name], i) => ({ [name]: { turn: (time) => (i - 1.5) * -9 + sine(reach, every, i * 0.27)(time) } }));
/**
 * Takes single names or lists of names, and holds each at alpha 0 for the whole scene.
 */
const hidden = (...names) => names.flat().map((name) => ({ [name]: { alpha: 0 } }));
const RED = beams.map(([name]) => `${name}Red`);
const WHITE = beams.map(([name]) => name);
/**
 * `speed` is the number of falls in a loop; it must be whole, or the papers jump at the seam.
 */
const raining = (speed) =>
  papers.names.map((name, i) => {
    // How far down the fall is, from 0 to 1; the share of 0.382 per paper keeps them from falling
    // level.
    const part = (time) => ((time * speed) / LOOP + i * 0.382) % 1;
    return {
      [name]: {
        // Each paper keeps a lane within 1400 units: paper 0 at -700, paper 1 at 357, paper 2 at
        // 14, and sways 40 to either side.
        x: (time) => ((i * 0.755) % 1) * 1400 - 700 + sine(40, 2, i * 0.3)(time),
        y: (time) => -430 + 860 * part(time),
        // Odd papers turn once in a fall and even ones twice the other way. Whole turns leave the
        // angle unbroken when the fall starts again.
        turn: (time) => 360 * part(time) * (i % 2 ? 1 : -2) + i * 40,
        high: (time) => Math.cos(time * Math.PI * 2 + i),
        // Full for most of the fall and 0 at both ends, which hides the leap from the bottom at
        // 430 back to the top at -430.
        alpha: (time) => Math.min(1, 6 * Math.sin(part(time) * Math.PI)),
        frame: i % 4,
      },
    };
  });
/**
 * Five clouds 340 apart, from -680 to 680, every second one 34 lower.
 */
const rolling = clouds.names.map((name, i) => ({
  [name]: {
    x: (time) => (i - 2) * 340 + sine(50, LOOP, i * 0.3)(time),
    y: (time) => -330 + (i % 2) * 34 + sine(10, LOOP / 2, i * 0.2)(time),
    size: 1.25,
    alpha: 1,
  },
}));

/**
 * What the scenes share; `moves` adds what is special to one. `lamps` has to be whole for the
 * blinking to close. The rays end a loop 30 degrees times `turn` further, so whole values suit a
 * drawing that repeats every 30 degrees.
 */
const scene = (frame, { pace, turn = 1, lamps = 6, moves }) => ({
  length: LOOP,
  times: 0,
  moves: [
    {
      sky: { frame },
      rays: { turn: (time) => (time / LOOP) * 30 * turn },
      far: { y: sine(2, LOOP) },
      stars: { alpha: frame === DAWN ? 0 : (time) => 0.75 + sine(0.25, 2)(time) },
    },
    wheel(pace),
    blinking(lamps),
    moves,
  ],
});

/**
 * The beams' white and red slots share a bone, and each scene hides the colours it does not use.
 * In the storm five bolts start at 0.5, 1.4, 2.9, 3.8 and 5.1; each lasts about 0.3, so none
 * overlaps the next or runs past the loop, and the fifth takes frame 0 again.
 */
const luckydb_qtxsbj = {
  box: STAGE,
  bones: {
    stage: {},
    rays: { parent: 'stage' },
    far: { parent: 'stage' },
    wheel: { parent: 'far', at: [-420, -20] },
    spokes: { parent: 'wheel' },
    ground: { parent: 'stage', at: [0, 300] },
    ...Object.fromEntries(beams.map(([name, x]) => [name, { parent: 'ground', at: [x, -10] }])),
    bolt: { parent: 'stage', at: [380, 262], scale: [1.6, 1.5] },
    ...cabins.bones,
    ...papers.bones,
    ...clouds.bones,
  },
  slots: {
    sky: { bone: 'stage', draw: sky, frames: 4, detail: 0.1, box: STAGE },
    stars: { bone: 'stage', draw: stars, detail: 0.35 },
    rays: { draw: rays, detail: 0.2, additive: true },
    bolt: { draw: lightning, frames: 4, alpha: 0, detail: 0.6 },
    legs: { bone: 'wheel', draw: legs, detail: 0.4 },
    spokes: { draw: bigWheel, detail: 0.5 },
    ...cabins.slots,
    ...Object.fromEntries(WHITE.map((name) => [name, { draw: beam, detail: 0.2, tint: '#FFE29A', additive: true }])),
    ...Object.fromEntries(
      WHITE.map((name) => [`${name}Red`, { bone: name, draw: beam, detail: 0.2, tint: '#FF3A2E', additive: true }]),
    ),
    tents: { bone: 'ground', draw: tents, detail: 0.5 },
    strings: { bone: 'stage', draw: strings, detail: 0.45 },
    litA: { bone: 'stage', draw: lit(0), detail: 0.25, additive: true },
    litB: { bone: 'stage', draw: lit(1), detail: 0.25, additive: true },
    ...clouds.slots,
    ...papers.slots,
  },
  animations: {
    murvartdl: scene(NIGHT, { pace: 2, moves: [hidden(WHITE, RED)] }),
    murvartbjl: scene(NIGHT, { pace: 8, turn: 6, lamps: 18, moves: [searching(26, 2), hidden(RED), raining(2)] }),
    murvartbjh: scene(ALARM, {
      pace: 8,
      turn: -10,
      lamps: 24,
      moves: [searching(44, 1), hidden(WHITE), { stage: { x: sine(2, 0.1) } }],
    }),
    murvartbj_jx: scene(DAWN, { pace: 4, turn: 4, moves: [hidden(WHITE, RED), raining(1)] }),
    murvarthdl: scene(STORM, {
      pace: 8,
      turn: -6,
      lamps: 30,
      moves: [
        hidden(WHITE, RED),
        rolling,
        [0.5, 1.4, 2.9, 3.8, 5.1].map((at, i) =>
          later(at, {
            bolt: {
              x: at && [-0.01, 0, 0, [-760, 60, -320, 120, -560][i], 'hold', 0.3, 0, 'hold'],
              alpha: [0, 0, 0.02, 1, 0.1, 1, 0.12, 0.2, 0.16, 1, 0.28, 0],
              frame: [0, i % 4, 'hold', 0.3, 0, 'hold'],
            },
          }),
        ),
      ],
    }),
  },
};

export const armatures = { luckydb_qtxsbj };
