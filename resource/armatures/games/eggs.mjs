// The phoenix's eggs: one breathes in its embers until it cracks, and then fire comes out of it, or only smoke.
import {
  blow,
  burst,
  chain,
  crowd,
  flashing,
  later,
  ripple,
  sine,
  squash,
} from '../../../tools/pack/armature/moves.mjs';
import { rays } from '../../art/base/solid.mjs';
import {
  cap,
  column,
  crack,
  cup,
  edge,
  feather,
  flame,
  haze,
  head,
  heat,
  inside,
  nestBack,
  nestFront,
  sadFeather,
  shellPiece,
  spark,
  wing,
} from '../../art/games/eggs.mjs';
import { ring } from '../parts/lights.mjs';

// ── The egg ──────────────────────────────────────────────────────────────────

const LOOP = 2;
/**
 * The moment the shell gives way, and the anchor for everything that goes with it: the fh_dan_bk
 * event, the switch in the egg's turn, the flight of the cap, and the sudden show of inside and
 * edge. Fixed keys stand close around it. The egg's width and height run up to BREAK - 0.06, after
 * a height key at 0.78, and the cap has a key at 1.06. BREAK therefore has to stay above 0.84 and
 * below 1.06 for the keys to keep rising in time.
 */
const BREAK = 0.9;
/**
 * Sparks hang on the stage and not on the egg, so the roll and the squash of the egg leave their
 * paths alone.
 */
const sparks = crowd('spark', 9, { parent: 'stage', draw: spark });
/**
 * These pieces are thrown only at BREAK in murvartfh_dan_xz. The stage is their parent because
 * they must fly free of the egg, which is still rocking from the blow at that moment.
 */
const shells = crowd('shell', 8, { parent: 'stage', draw: shellPiece });
const EGG = ['cup', 'cap'];
/** Where flames stand: before and behind the egg. */
const FLAMES = [
  [-84, -12, 1],
  [86, -14, 1.05],
  [-52, 0, 0.72],
  [16, 4, 0.66],
  [54, -2, 0.8],
];
/**
 * The count follows the table, so a new row in FLAMES makes a new flame. Row order also sets
 * depth: the first two slots are listed before the shell and the remaining ones after the nest's
 * front. The nest is the parent, so the flames dip with it when it catches the egg.
 */
const flames = crowd('flame', FLAMES.length, { parent: 'nest', draw: flame, alpha: 1 });
// Each flame bone takes its place and size from the row with the same index. Odd rows are
// mirrored, so that neighbours don't look alike: row 1 gives the place 86, -14 and the scale
// -1.05, 1.05.
flames.names.forEach((name, i) => {
  const [x, y, scale] = FLAMES[i];
  Object.assign(flames.bones[name], { at: [x, y], scale: [i % 2 ? -scale : scale, scale] });
});

/** It breathes, and the coals breathe with it. */
const warm = [
  {
    egg: {
      // Height adds its wave while width subtracts a smaller one of the same period, so the egg
      // narrows as it rises and seems to keep its bulk.
      high: (time) => 1 + sine(0.022, LOOP)(time),
      wide: (time) => 1 - sine(0.014, LOOP)(time),
      turn: sine(1.2, LOOP, 0.2),
    },
    heat: { alpha: (time) => 0.7 + sine(0.3, LOOP)(time), size: (time) => 1 + sine(0.1, LOOP)(time) },
  },
  flames.names.map((name, i) => ({
    [name]: {
      // Two waves overlap, a quick flicker and a slow swell. Their periods, 0.5 and LOOP, fit into
      // the loop four times and once, and the turn's LOOP / 3 fits three times, so the flames end
      // the loop as they began it. The shift by i keeps them out of step.
      high: (time) => 1 + sine(0.2, 0.5, i * 0.3)(time) + sine(0.12, LOOP, i * 0.2)(time),
      turn: sine(9, LOOP / 3, i * 0.37),
    },
  })),
  sparks.names.map((name, i) => {
    // How far this spark is through its climb, from 0 up to just under 1. The step of 0.382
    // spreads the sparks over the climb: spark 3 starts at 1.146 % 1 = 0.146. One climb takes
    // exactly LOOP, so the loop closes without a jump.
    const part = (time) => (time / LOOP + i * 0.382) % 1;
    return {
      [name]: {
        // The first part gives the spark a fixed lane between -85 and 85: spark 1 gets 0.618 * 170
        // - 85, about 20. The sine lets it weave 12 to either side. The weave doesn't meet its own
        // start when part wraps, which goes unseen because alpha is 0 there.
        x: (time) => ((i * 0.618) % 1) * 170 - 85 + 12 * Math.sin(part(time) * 9 + i),
        // Up is negative, so the spark climbs from -14 to -204 and then starts again at the coals.
        y: (time) => -14 - 190 * part(time),
        size: (time) => 1.1 - 0.7 * part(time),
        // The sine is 0 at both ends of the climb, which hides the jump from top to bottom.
        // Tripled and cut off at 1, it gives full brightness from about 0.11 to 0.89 of the way.
        alpha: (time) => Math.min(1, 3 * Math.sin(part(time) * Math.PI)),
      },
    };
  }),
];

/**
 * The egg hangs 108 below the roll bone, so turning roll spins it about a point up in its body,
 * while a squash on egg itself works from its foot. Slots are listed from back to front. The
 * inside, the edge and the crack lie at alpha 0 until the knocking animation shows them. Both
 * one-off animations name the warm loop in `over`, so their tracks only hold what differs from it.
 */
const luckydb_fehxd = {
  light: '#FFF6C8',
  box: [-105, -262, 105, 8],
  bones: {
    stage: { at: [0, -22] },
    nest: { parent: 'stage' },
    heat: { parent: 'stage', at: [0, -96] },
    roll: { parent: 'stage', at: [0, -116] },
    egg: { parent: 'roll', at: [0, 108], scale: 1.16 },
    cap: { parent: 'egg', at: [0, 0] },
    ring: { parent: 'stage', at: [0, -110] },
    ...flames.bones,
    ...sparks.bones,
    ...shells.bones,
  },
  slots: {
    heat: { draw: heat, detail: 0.3 },
    nestBack: { bone: 'nest', draw: nestBack },
    ...Object.fromEntries(Object.entries(flames.slots).slice(0, 2)),
    inside: { bone: 'egg', draw: inside, alpha: 0 },
    cup: { bone: 'egg', draw: cup },
    edge: { bone: 'egg', draw: edge, alpha: 0 },
    cap: { draw: cap },
    crack: { bone: 'egg', draw: crack, detail: 0.8, alpha: 0 },
    nestFront: { bone: 'nest', draw: nestFront },
    ...Object.fromEntries(Object.entries(flames.slots).slice(2)),
    ring: { draw: ring('#FFD24A'), detail: 0.4, alpha: 0, additive: true },
    ...shells.slots,
    ...sparks.slots,
  },
  animations: {
    murvartfh_dan_loop: { length: LOOP, times: 0, moves: warm },
    // It rolls in over the edge of its nest, which catches it.
    murvartfh_dan_cx: {
      length: 0.5,
      over: 'murvartfh_dan_loop',
      moves: [
        {
          nest: { high: [0, 0.2, 0.12, 1.12, 0.22, 1, 0.3, 0.86, 0.42, 1], wide: [0, 0.4, 0.12, 1.06, 0.22, 1] },
          roll: {
            x: [0, -250, 0.28, 12, 'linear', 0.38, -4, 0.46, 0],
            y: [0, -40, 0.1, -10, 0.2, -64, 0.3, 0, 'in'],
            turn: [0, -350, 0.3, 14, 'linear', 0.4, -6, 0.48, 0],
            size: [0, 0.6, 0.16, 1],
          },
          heat: { alpha: [0, 0, 0.2, 0, 0.36, 1] },
        },
        later(0.3, squash('egg', 0.12, 0.18, 0.07)),
      ],
    },
    // Someone knocks: softly, harder, then the cap flies off.
    murvartfh_dan_xz: {
      length: 1.2,
      over: 'murvartfh_dan_loop',
      events: { fh_dan_bk: BREAK },
      moves: [
        {
          egg: {
            turn: (time) =>
              time < BREAK ? 9 * (time / BREAK) ** 1.4 * Math.sin(time * 40) : blow(7, 0.2, 0.1)(time - BREAK),
            y: [0, 0, 0.2, 0, 0.28, -16, 0.36, 0, 'in', 0.5, 0, 0.58, -24, 0.67, 0, 'in', BREAK - 0.06, 8, BREAK, 0],
            high: [
              0.62,
              1,
              0.7,
              0.92,
              0.78,
              1.02,
              BREAK - 0.06,
              0.84,
              BREAK + 0.03,
              1.14,
              BREAK + 0.14,
              0.96,
              BREAK + 0.24,
              1,
            ],
            wide: [0.7, 1, BREAK - 0.06, 1.1, BREAK + 0.03, 0.94, BREAK + 0.16, 1],
          },
          heat: { size: [0, 1, BREAK, 1.5, BREAK + 0.05, 2, 1.2, 1.2] },
          crack: { alpha: [0.34, 0, 0.36, 0.6, 0.5, 0.5, 0.66, 0.7, 0.68, 1, BREAK, 1, BREAK + 0.02, 0] },
          inside: { alpha: [BREAK - 0.01, 0, BREAK, 1] },
          edge: { alpha: [BREAK - 0.01, 0, BREAK, 1] },
          cap: {
            x: [BREAK, 0, 1.2, 130],
            y: [BREAK, 0, 1.06, -230, 'out', 1.2, -180, 'in'],
            turn: [BREAK, 0, 1.2, 260],
            alpha: [1.1, 1, 1.2, 0],
          },
        },
        later(0.36, flashing(EGG, 0.4, 0.14)),
        later(0.67, flashing(EGG, 0.6, 0.16)),
        later(BREAK, [
          flashing(['cup'], 1, 0.24),
          ripple('ring', 1.1, 0.3),
          burst(shells.names, {
            from: [0, -120],
            towards: -90,
            spread: 200,
            speed: 1300,
            weight: 2600,
            calm: 0.2,
            life: 0.3,
          }),
        ]),
      ],
    },
  },
};

// ── What comes out ───────────────────────────────────────────────────────────

const feathers = crowd('feather', 7, { parent: 'stage', draw: feather, detail: 0.6 });
/**
 * Cinders share the sparks' drawing but belong to the fire: blaze throws all sixteen when the
 * column shoots up.
 */
const cinders = crowd('cinder', 16, { parent: 'stage', draw: spark });
/**
 * Smoke serves the failed egg only. The first five puffs leave at once and those from index 5 on
 * follow 0.3 later, so a larger count thickens the second puff alone.
 */
const smokes = crowd('smoke', 8, { parent: 'stage', draw: haze, detail: 0.7 });
/**
 * Both wings are chains of four bones that step to the left from the breast. The second one is
 * flipped on its first bone only; the bones after it inherit the flip, so the same chain reaches
 * to the right. The start points and turns are mirrored by hand, -20 and 24 against 20 and -24.
 */
const wings = ['wing', 'farWing'].map((name, i) => {
  const arm = chain(name, 4, { parent: 'breast', at: [i ? 20 : -20, 0], turn: i ? -24 : 24, step: [-31 * 2.3, 0] });
  if (i) arm.bones[arm.names[0]].scale = [-1, 1];
  return arm;
});
/**
 * The column runs through its drawings at 18 a second, one round in a third of a second: at 0.5 it
 * shows floor(9) % 6 = 3. The 6 has to agree with `frames` in the fire slot.
 */
const FIRE = { fire: { frame: (time) => Math.floor(time * 18) % 6 } };

/** A column shoots up `at` a moment, `high` times as high as it is drawn, and falls in on itself. */
const blaze = (at, high, end) => [
  FIRE,
  {
    fire: {
      alpha: [0, 0, 0.02, 1, end, 1, end + 0.02, 0],
      high: [
        0,
        0.05,
        at * 0.5,
        0.3,
        at - 0.02,
        0.16,
        at + 0.14,
        high * 1.22,
        'out',
        at + 0.28,
        high * 0.92,
        at + 0.42,
        high,
        end - 0.24,
        high * 1.04,
        end,
        0.04,
        'in',
      ],
      wide: [
        0,
        0.3,
        at * 0.5,
        0.6,
        at - 0.02,
        1.6,
        at + 0.12,
        0.8,
        at + 0.26,
        1.12,
        at + 0.4,
        1,
        end - 0.2,
        1,
        end,
        0.2,
      ],
    },
    glow: {
      alpha: [0, 0, at - 0.1, 0.4, at + 0.04, 1, end - 0.1, 0.8, end + 0.06, 0],
      size: [at - 0.1, 0.4, at + 0.12, high * 1.3, at + 0.4, high],
    },
  },
  later(at, [
    ripple('ring', 1.3, 0.4),
    burst(cinders.names, {
      from: [0, -60],
      towards: -90,
      spread: 130,
      speed: 1500,
      weight: 300,
      calm: 0.3,
      life: 0.8,
      size: 1.4,
    }),
  ]),
];
/** Feathers are thrown up and sail down, each on its own side. */
const sailing = (at, count, high) =>
  feathers.names.slice(0, count).map((name, i) => {
    // Even feathers go left and odd ones right, and each later one goes further: far is -70, 104,
    // -138, 172 and so on. Later ones also rise less, by 26 each. With a height of 300, feather 3
    // peaks at -222 and sinks to -124.
    const side = i % 2 ? 1 : -1;
    const far = side * (70 + 34 * i);
    return later(at, {
      [name]: {
        x: [0, 0, 0.24, far * 0.8, 'out', 0.9, far * 1.15],
        y: [0, -70, 0.28, -high + i * 26, 'out', 0.9, -high + 110 + i * 22],
        turn: [0, 0, 0.24, side * 34, 0.5, side * 74, 0.76, side * 30, 0.95, side * 60],
        size: [0, 0.2, 0.2, 0.8, 0.62, 0.72, 0.9, 0.1, 'in'],
        alpha: [0, 0, 0.02, 1, 0.88, 1, 0.9, 0],
      },
    });
  });

/**
 * The `fire` event and the first argument of blaze hold the same moment, 0.3 or 0.5, and have to
 * be changed together. Blaze also needs its end more than 0.66 after that moment, or its height
 * keys would cross. The head and both wings hang from the breast, so raising and sinking that one
 * bone moves the whole bird.
 */
const luckydb_fehfire = {
  light: '#FFF6C8',
  box: [-260, -620, 260, 0],
  bones: {
    stage: {},
    beams: { parent: 'stage', at: [0, -300] },
    glow: { parent: 'stage', at: [0, -150], scale: 1.6 },
    breast: { parent: 'stage', at: [0, -330] },
    head: { parent: 'breast', at: [0, -84] },
    ...wings[0].bones,
    ...wings[1].bones,
    fire: { parent: 'stage' },
    ring: { parent: 'stage', at: [0, -60] },
    sad: { parent: 'stage' },
    ...feathers.bones,
    ...cinders.bones,
    ...smokes.bones,
  },
  slots: {
    beams: { draw: (ctx) => rays(ctx, 0, 0, 330, '#FFB03A', { count: 14 }), detail: 0.35, alpha: 0, additive: true },
    glow: { draw: heat, detail: 0.3, alpha: 0 },
    wing: { along: wings[0].names, draw: wing, detail: 0.7, alpha: 0 },
    farWing: { along: wings[1].names, draw: wing, detail: 0.7, alpha: 0 },
    ...feathers.slots,
    fire: { draw: column, frames: 6, detail: 0.7, alpha: 0 },
    head: { draw: head, detail: 0.8, alpha: 0 },
    ring: { draw: ring('#FFB04A', 0.5), detail: 0.4, alpha: 0, additive: true },
    ...cinders.slots,
    ...smokes.slots,
    sad: { draw: sadFeather, alpha: 0 },
  },
  animations: {
    murvartfire: {
      length: 1.2,
      events: { fire: 0.3 },
      moves: [blaze(0.3, 1, 1.14), sailing(0.3, 4, 300)],
    },
    // The phoenix itself: wings of fire open out of the column and beat twice.
    murvartfh_jx: {
      length: 2,
      events: { fire: 0.5 },
      moves: [
        blaze(0.5, 1.9, 1.9),
        sailing(0.6, 7, 480),
        {
          beams: {
            alpha: [0.5, 0, 0.66, 1, 1.7, 0.9, 1.95, 0],
            size: [0.5, 0.2, 0.8, 1.1, 'out'],
            // The turn runs from time 0 though the beams only appear at 0.5, so they are first
            // seen at 11 degrees and already moving.
            turn: (time) => time * 22,
          },
          breast: {
            y: [0.56, 220, 0.8, -24, 'out', 0.95, 8, 1.1, 0, 1.6, 0, 1.9, 260, 'in'],
            size: [0.56, 0.2, 0.8, 1.12, 0.95, 0.98, 1.1, 1, 1.66, 1, 1.9, 0.1, 'in'],
          },
        },
        {
          head: {
            alpha: [0.6, 0, 0.62, 1, 1.88, 1, 1.9, 0],
            flash: [0.6, 1, 0.9, 0, 1.7, 0, 1.9, 1],
            turn: [0.6, 30, 0.84, -16, 1.1, 0, 1.5, -6, 1.9, 20],
          },
        },
        wings.map(({ names }, side) => [
          {
            [side ? 'farWing' : 'wing']: {
              alpha: [0.56, 0, 0.58, 1, 1.88, 1, 1.9, 0],
              flash: [0.56, 1, 0.86, 0, 1.7, 0, 1.9, 1],
            },
          },
          names.map((name, i) => ({
            [name]: { turn: (time) => (time > 0.6 ? (i ? 9 : 17) * Math.sin((time - 0.6) * 8.4 - i * 0.7) : 0) },
          })),
        ]),
        later(0.5, { stage: { y: blow(10, 0.12, 0.12) } }),
        later(0.95, ripple('ring', 1.8, 0.5)),
      ],
    },
    // A cough of smoke, and one feather that has seen better days.
    murvartfh_sb: {
      length: 1.2,
      moves: [
        burst(smokes.names.slice(0, 5), {
          from: [0, -40],
          towards: -90,
          spread: 110,
          speed: 560,
          weight: -260,
          calm: 0.24,
          life: 0.8,
          size: 1.3,
        }),
        later(
          0.3,
          burst(smokes.names.slice(5), {
            from: [0, -40],
            towards: -90,
            spread: 60,
            speed: 460,
            weight: -320,
            calm: 0.3,
            life: 0.8,
            size: 0.9,
            seed: 9,
          }),
        ),
        {
          sad: {
            alpha: [0.12, 0, 0.14, 1, 1.1, 1, 1.2, 0],
            x: [0.14, 0, 0.4, 16, 0.62, -46, 0.86, 40, 1.12, -18],
            y: [0.14, -40, 0.4, -250, 'out', 0.62, -206, 0.86, -126, 1.12, -34],
            turn: [0.14, 0, 0.4, 40, 0.62, -48, 0.86, 46, 1.12, 84],
            size: [0.14, 0.3, 0.36, 1.5, 1.1, 1.3],
          },
        },
      ],
    },
  },
};

/**
 * The keys are the constants' own names, so renaming a constant also renames what importers look
 * up.
 */
export const armatures = { luckydb_fehxd, luckydb_fehfire };
