// The black dragon pays: it comes out of its smoke, roars coins, breathes the factor, and at last shoots across the stage.
import {
  blow,
  breathe,
  burst,
  course,
  crowd,
  inTurn,
  later,
  ripple,
  sine,
  wave,
} from '../../../tools/pack/armature/moves.mjs';
import { BLACK, ember, fumes, wreath } from '../../art/games/blackDragon.mjs';
import { muzzleFlash } from '../../art/shots/flashes.mjs';
import { bodyOf, headOf, joined, legsOf, tuftOf } from '../parts/dragons.mjs';
import { coin, ring } from '../parts/lights.mjs';

/**
 * Assembles a dragon from body, tuft, legs and head, and gives it a resting loop, `daiji`, over
 * which its entrance, two roars, a flight across the stage and its exit are played. Travel is put
 * on the bone `heart`, while breathing and roaring move `root` inside it, so the two add up
 * without overwriting each other. The crowds of smoke, embers and coins are shared by the acts,
 * which take fixed ranges of their names. Helpers take the moment of their peak, so that an act
 * can line up roar, fire, coins and its `hit` event.
 */
const SIZE = 5.4;
/**
 * Apart from SIZE, so the head can be a little larger than the body it sits on, 6 against 5.4.
 */
const HEAD = 6;
/**
 * Where `root` sits inside `heart`. Scaling or turning `heart` therefore swings the dragon about
 * the middle of the stage, not about its neck.
 */
const NECK = [30, -70];

/**
 * The width is given as pairs of a part of the length and a thickness: thin at 0 with 1.6,
 * thickest at 0.85 with 11.5, and slightly slimmer again at 1.
 */
const body = bodyOf(BLACK, {
  ways: [8, -14, -46, -84, -118, -146, -164, -184, -206, -226],
  length: 160,
  size: SIZE,
  crestHeight: 0.9,
  width: [
    [0, 1.6],
    [0.2, 5],
    [0.55, 10.5],
    [0.85, 11.5],
    [1, 9.5],
  ],
});
const head = headOf(BLACK, { size: HEAD, at: [10, -16] });
const tuft = tuftOf(BLACK, body, SIZE);
const legs = legsOf(BLACK, body, SIZE * 0.8, [
  ['farFore', 4, 10, true],
  ['fore', 3, -16],
]);
/** It is large: fewer pixels will do, but for its face. */
const calmer = (slots, detail) =>
  Object.fromEntries(Object.entries(slots).map(([name, slot]) => [name, { ...slot, detail: slot.detail ?? detail }]));
/**
 * One set of bones and slots out of the four parts. The slots then pass through calmer(), which
 * sets a detail of 0.8 only where a slot has none of its own.
 */
const flesh = joined([body, tuft, legs, head]);

/**
 * The first seven roll about the coils without end in `smoulder`; the last five are kept for
 * cloud(). An index moved across that border would have the loop and the burst pull at the same
 * puff.
 */
const smokes = crowd('smoke', 12, { parent: 'stage', draw: fumes, detail: 0.6, depth: 9 });
/**
 * These lie behind the dragon, at depth -10, and the smokes before it at 9, so a burst of both
 * wraps it from two sides.
 */
const clouds = crowd('cloud', 8, { parent: 'stage', draw: fumes, detail: 0.6, depth: -10 });
const embers = crowd('ember', 8, { parent: 'stage', draw: ember, depth: 9 });
/**
 * `hou` throws them in two halves of 14, and `dalong` all 28 at once. Depth 10 puts them over the
 * smoke but under the wreath and the factor.
 */
const coins = crowd('coin', 28, { parent: 'stage', draw: coin, depth: 10 });
/**
 * Six pictures of one flash, taken at 0.06, 0.2, 0.34, 0.48, 0.62 and 0.76. The slot's `frames: 6`
 * and the track from 0 to 5 in breath() must agree with this count.
 */
const flame = (ctx, frame) => {
  ctx.rotate(Math.PI / 2);
  // Set after the quarter turn, so it works along the flash's own axes: the 3 stretches what now
  // lies level on the stage, the 2.7 its height.
  ctx.scale(2.7, 3);
  muzzleFlash(ctx, 'bronze', 0.06 + frame * 0.14);
};

// ── Life ─────────────────────────────────────────────────────────────────────

const LOOP = 2;
/** Smoke rolls about its coils all the time, embers rise from it. */
const smoulder = [
  smokes.names.slice(0, 7).map((name, i) => {
    // Runs from 0 to 1 and starts again, with the seven puffs a seventh apart. After one LOOP it
    // is back at the same value, so the loop has no seam. For i = 3 at time 1 it is 0.5 + 0.43 =
    // 0.93, near the end of its rise.
    const part = (time) => (time / LOOP + i / 7) % 1;
    return {
      [name]: {
        x: (time) => -330 + i * 92 + 30 * Math.sin(part(time) * 6),
        y: (time) => 236 + (i % 2) * 26 - 50 * part(time),
        turn: (time) => 50 * part(time) * (i % 2 ? 1 : -1),
        size: (time) => 0.75 + 0.5 * part(time),
        // Nothing at both ends, which hides the jump back to the start; the factor 4 with the cap
        // keeps it full from about 0.08 to 0.92.
        alpha: (time) => Math.min(1, 4 * Math.sin(part(time) * Math.PI)),
      },
    };
  }),
  embers.names.map((name, i) => {
    // Steps of 0.382, cut to the part below 1, scatter the starts so that the embers do not rise
    // in rows.
    const part = (time) => (time / LOOP + i * 0.382) % 1;
    return {
      [name]: {
        // Spreads them between -380 and 380 by the same trick: for i = 3, 1.854 leaves 0.854,
        // which gives 269 before the sway of 22.
        x: (time) => ((i * 0.618) % 1) * 760 - 380 + 22 * Math.sin(part(time) * 8 + i),
        y: (time) => 240 - 460 * part(time),
        size: (time) => 1.2 - 0.6 * part(time),
        alpha: (time) => Math.min(1, 3 * Math.sin(part(time) * Math.PI)),
      },
    };
  }),
];
/**
 * The periods here are 2 or 1, so they close within LOOP. The jaw swings by 6 about 7 and so stays
 * between 1 and 13, never shut past its rest. The eye blinks once, from 1.4 to 1.52.
 */
const alive = [
  breathe('root', { every: LOOP, rise: 12, lean: 2 }),
  wave(body.names, { reach: 10, every: LOOP, along: 1.1 }),
  inTurn(head.strands, 0.13, ({ names }) => wave(names, { reach: 10, every: 1, along: 0.6 })),
  {
    head: { turn: sine(5, LOOP, 0.15) },
    jaw: { turn: (time) => 7 + sine(6, LOOP, 0.2)(time) },
    eye: { frame: [0, 0, 1.4, 3, 'hold', 1.52, 0, 'hold'] },
    aura: { alpha: (time) => 0.8 + sine(0.2, 1)(time) },
  },
  smoulder,
];

/** Smoke closes over it, or lets it go, `at` a moment. */
const cloud = (at) =>
  later(at, [
    burst(clouds.names, { from: [-60, 20], speed: 2600, weight: -260, calm: 0.16, life: 0.75, size: 2 }),
    burst(smokes.names.slice(7), { from: [-60, 60], speed: 3000, weight: 200, calm: 0.16, life: 0.5, size: 1.3 }),
  ]);

// ── What it pays ─────────────────────────────────────────────────────────────

/** It draws breath, rears and throws its head forward `at` a moment; the mane stands up. */
const roars = (at, hold, force = 1) => [
  {
    root: {
      x: [0, 0, at - 0.14, -70 * force, at, 60 * force, hold, 34, hold + 0.3, 0],
      y: [0, 0, at - 0.14, -26, at, 22, hold, 10, hold + 0.3, 0],
      turn: [0, 0, at - 0.14, -13, at, 7, hold, 4, hold + 0.3, 0],
    },
    head: {
      turn: [0, 0, at - 0.14, -16, at, 8, hold, 5, hold + 0.3, 0],
      size: [at - 0.3, 1, at - 0.12, 0.95, at + 0.02, 1.16, hold, 1.1, hold + 0.3, 1],
    },
    jaw: { turn: [0, 0, at - 0.16, -11, at - 0.02, 30, hold, 26, hold + 0.2, 0] },
    eye: { frame: [0, 2, 'hold', at - 0.06, 1, 'hold', hold, 0, 'hold'] },
  },
  later(at, [
    { head: { turn: blow(5, 0.08, 0.25) }, stage: { y: blow(9, 0.12, 0.1) } },
    {
      crest1: { turn: [0, 0, 0.1, 26, 0.35, 14, 0.6, 0] },
      beard1: { turn: [0, 0, 0.1, -26, 0.35, -14, 0.6, 0] },
    },
    inTurn(['ring1', 'ring2'], 0.13, (each) => ripple(each, 3, 0.5)),
  ]),
];
/**
 * The glare gathers for 0.3 before the fire, so `from` should not be less than that. The six
 * pictures are spread evenly over the whole breath: 0.24 in `hou`, a slower 0.43 in `hou_beishu`.
 */
const breath = (from, to) => ({
  glare: { alpha: [from - 0.3, 0, from, 1, to, 0.8, to + 0.12, 0] },
  mouth: { size: [from - 0.3, 0.3, from, 1, from + 0.08, 1.3, to, 0.9] },
  flame: { alpha: [from - 0.02, 0, from, 1, to, 1, to + 0.08, 0], frame: [from, 0, to, 5, 'linear'] },
});
/**
 * In stage units, because the coins hang on the stage and not on the head; it does not follow the
 * bone `mouth` when the roar throws the head forward.
 */
const MOUTH = [250, 20];
/**
 * `more` is spread last and so can override anything above it; `hou` uses it to give its second
 * half another seed.
 */
const wash = (from, count, more) =>
  burst(coins.names.slice(from, from + count), {
    from: MOUTH,
    towards: 30,
    spread: 90,
    speed: 2200,
    weight: 900,
    calm: 0.3,
    life: 0.6,
    flips: 1.5,
    size: 1.1,
    ...more,
  });

/** All of it trails behind its head instead of lying in coils. */
const stretched = (hold) => [
  body.names.map((name) => ({ [name]: { turn: (time) => -hold(time) * body.bones[name].turn } })),
  course(body.names, (time, i) => hold(time) * 13 * Math.sin(time * 14 - i * 0.9)),
];
/**
 * How far the body is stretched in `dalong`: 0 until 0.2, half at 0.28, 1 from 0.36 to 1.4, half
 * again at 1.48 and 0 from 1.56. At 1 stretched() cancels the rest turn of each body bone; at 0 it
 * adds nothing, so the coils are whole at both ends.
 */
const AWAY = (time) => Math.min(1, Math.max(0, (time - 0.2) / 0.16), Math.max(0, (1.56 - time) / 0.16));

/**
 * In `dalong` the heart leaves at x 1400, jumps unseen to -1700 at 0.62, and passes 260 at 1.2,
 * with the hit, the shake and the coins. It jumps once more at 1.48, small and under the smoke of
 * cloud(1.42). In `hou_beishu` the factor shrinks away by 0.6, moves to 326 - 90 = 236, 128 - 120
 * = 8, close to MOUTH, and flies back with the wreath; its slot shows again only at 0.9, on the
 * hit.
 */
const luckydb_lb = {
  light: '#FFE0B0',
  box: [-450, -300, 450, 300],
  bones: {
    stage: {},
    heart: { parent: 'stage' },
    root: { parent: 'heart', at: NECK },
    ...flesh.bones,
    ring1: { parent: 'mouth' },
    ring2: { parent: 'mouth' },
    factor: { parent: 'stage', at: [326, 128] },
    wreath: { parent: 'factor' },
    ...clouds.bones,
    ...smokes.bones,
    ...embers.bones,
    ...coins.bones,
  },
  slots: {
    ...calmer(flesh.slots, 0.8),
    flame: { bone: 'mouth', draw: flame, frames: 6, detail: 0.4, alpha: 0, depth: 8 },
    glare: { bone: 'mouth', draw: ember, alpha: 0, depth: 8 },
    ring1: { draw: ring('#FF8A4A'), detail: 0.4, alpha: 0, additive: true, depth: 8 },
    ring2: { draw: ring('#FF8A4A'), detail: 0.4, alpha: 0, additive: true, depth: 8 },
    ...embers.slots,
    ...clouds.slots,
    ...smokes.slots,
    ...coins.slots,
    wreath: { draw: wreath, frames: 4, detail: 0.5, alpha: 0, depth: 11 },
    beishu: { bone: 'factor', box: [-130, -60, 130, 60], depth: 12 },
  },
  animations: {
    daiji: { length: LOOP, times: 0, moves: alive },
    chuxian: {
      length: 1,
      over: 'daiji',
      moves: [
        cloud(0.04),
        {
          heart: {
            x: [0.08, -420, 0.36, 46, 'out', 0.56, -14, 0.74, 0],
            y: [0.08, 300, 0.36, -34, 'out', 0.56, 10, 0.74, 0],
            size: [0, 0, 0.08, 0.25, 0.36, 1.14, 0.56, 0.98, 0.72, 1],
            turn: [0.08, 40, 0.36, -10, 0.6, 0],
          },
          jaw: { turn: [0.1, 0, 0.36, 30, 0.7, 20, 0.95, 0] },
          eye: { frame: [0, 1, 'hold', 0.8, 0, 'hold'] },
        },
        course(body.names, (time, i) => Math.max(0, 1 - time / 0.8) * 22 * Math.sin(time * 12 - i * 0.8)),
        later(0.36, [
          { stage: { y: blow(10, 0.12, 0.1) } },
          inTurn(['ring1', 'ring2'], 0.14, (each) => ripple(each, 3, 0.5)),
        ]),
      ],
    },
    hou: {
      length: 1.2,
      over: 'daiji',
      events: { hit: 0.6 },
      moves: [roars(0.6, 0.88), breath(0.6, 0.84), later(0.6, wash(0, 14)), later(0.7, wash(14, 14, { seed: 20 }))],
    },
    hou_beishu: {
      length: 1.8,
      over: 'daiji',
      events: { hit: 0.9 },
      moves: [
        roars(0.62, 1.1, 1.2),
        breath(0.62, 1.05),
        {
          // The fire curls up into a ring, spins, and the factor stands in it.
          factor: {
            x: [0.62, -90, 0.88, 0, 'out'],
            y: [0.62, -120, 0.88, 0, 'out'],
            size: [0.4, 1, 0.6, 0, 'in', 0.62, 0.1, 0.88, 0.7, 0.98, 1.22, 1.1, 0.95, 1.2, 1.03, 1.3, 1],
          },
          wreath: {
            alpha: [0.62, 0, 0.66, 1, 1.56, 1, 1.76, 0],
            // Twelve pictures in each unit of time, going round the wreath's four: at 1.0 it is 12
            // % 4 = 0, at 1.1 it is 13 % 4 = 1.
            frame: (time) => Math.floor(time * 12) % 4,
            size: [1.5, 1, 1.8, 1.35, 'in'],
          },
          beishu: { alpha: [0.61, 1, 0.62, 0, 0.89, 0, 0.9, 1] },
        },
      ],
    },
    dalong: {
      length: 2,
      over: 'daiji',
      events: { hit: 1.2 },
      moves: [
        stretched(AWAY),
        {
          heart: {
            x: [
              0,
              0,
              0.2,
              -80,
              0.26,
              -80,
              0.52,
              1400,
              'in',
              0.6,
              1400,
              0.62,
              -1700,
              'hold',
              1.2,
              260,
              'linear',
              1.46,
              1900,
              'linear',
              1.48,
              -420,
              'hold',
              1.74,
              36,
              'out',
              1.9,
              0,
            ],
            y: [
              0,
              0,
              0.2,
              30,
              0.52,
              -60,
              0.62,
              90,
              'hold',
              1.2,
              40,
              1.46,
              -40,
              1.48,
              280,
              'hold',
              1.74,
              -26,
              'out',
              1.9,
              0,
            ],
            size: [
              0,
              1,
              0.2,
              0.93,
              0.5,
              1.05,
              0.61,
              1.05,
              0.62,
              1.45,
              'hold',
              1.47,
              1.45,
              1.48,
              0.3,
              'hold',
              1.74,
              1.1,
              1.9,
              1,
            ],
            turn: [0.2, 0, 0.5, -6, 0.62, 3, 1.46, -4, 1.5, 0],
          },
          jaw: { turn: [0.1, 0, 0.3, 24, 1.4, 28, 1.7, 0] },
          eye: { frame: [0, 2, 'hold', 0.3, 1, 'hold', 1.7, 0, 'hold'] },
        },
        cloud(1.42),
        later(1.2, [
          { stage: { y: blow(14, 0.12, 0.16) } },
          burst(coins.names, {
            from: [60, 60],
            spread: 360,
            speed: 2300,
            weight: 1300,
            calm: 0.26,
            life: 0.75,
            flips: 1.6,
            size: 1.2,
          }),
        ]),
      ],
    },
    longtouxiaoshi: {
      length: 0.8,
      over: 'daiji',
      moves: [
        cloud(0.3),
        {
          heart: {
            x: [0, 0, 0.22, 40, 0.56, -420, 'in'],
            y: [0, 0, 0.22, -34, 0.56, 280, 'in'],
            size: [0, 1, 0.22, 1.06, 0.56, 0.2, 'in', 0.58, 0],
            turn: [0.2, 0, 0.56, 50, 'in'],
          },
          eye: { frame: [0, 2, 'hold'] },
        },
      ],
    },
  },
};

export const armatures = { luckydb_lb };
