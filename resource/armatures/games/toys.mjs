// A tin toy is wound up and shaken awake, or its spring breaks; and the number that it makes greater.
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
import { glow } from '../../art/base/light.mjs';
import { puff } from '../../art/games/digits.mjs';
import {
  blaze,
  cog,
  coil,
  HEADS,
  head,
  headOf,
  key,
  limb,
  rainbow,
  shoe,
  spark,
  stand,
  TOYS,
  tin,
} from '../../art/games/toys.mjs';
import { ring, star } from '../parts/lights.mjs';

/**
 * The key ends the names of arms and shoes, and the sign gives their side. The order matters a
 * little too: the index shifts the shaking, so left and right do not move together.
 */
const SIDES = { Left: -1, Right: 1 };
/**
 * Calls make once for each side and merges both results, so a key without the side's name would be
 * overwritten by the second. The shoes come out at x = -30 and 30, the left one mirrored by its
 * scale.
 */
const pairs = (make) => Object.assign({}, ...Object.entries(SIDES).map(([name, side]) => make(name, side)));
/**
 * Shared by every part that has one picture for each toy. The moves then choose the picture with
 * frame: toy, and all such parts must get the same number.
 */
const TOY = { frames: TOYS, detail: 0.86 };

/**
 * Both endings throw them: in all directions when the toy wakes, and mostly upwards when the
 * spring breaks.
 */
const cogs = crowd('cog', 9, { parent: 'stage', at: [0, 40], draw: cog });
/**
 * Only the broken spring uses these; the negative weight lets them drift upwards.
 */
const puffs = crowd('puff', 6, { parent: 'stage', at: [0, 10], draw: puff, detail: 0.7, tint: '#A8A4C8' });
/**
 * Only the waking uses these.
 */
const stars = crowd('star', 8, { parent: 'stage', at: [0, 20], draw: star('#FFD24A'), detail: 0.5 });

/**
 * Length of one jerk of the key, and also the gap between the nine small dips of the tin. The key
 * counts its jerks from 0, the dips from WOUND, so the last dip begins at 0.3 + 8 * 0.2 = 1.9,
 * before the toy wakes.
 */
const CLICK = 0.2;
/**
 * Winding lasts from the first moment to the second, and force is 0 outside of it. Halfway, at
 * 1.25, it is 0.5 ** 1.6, about 0.33, so most of the shaking comes late. Both endings put their
 * turning point at or just after AWAKE, when the shaking stops at once.
 */
const [WOUND, AWAKE] = [0.3, 2.2];
/** How strongly it shakes: more with every click of the key. */
const force = (time) => (time > WOUND && time < AWAKE ? ((time - WOUND) / (AWAKE - WOUND)) ** 1.6 : 0);

/** It drops in, sleeps on, and is wound up until it rattles. */
const windUp = (toy) => [
  {
    // Each is a little larger than the one before.
    toy: { size: 0.92 + toy * 0.05, y: [0, -560, 0.2, 0, 'in'], x: (time) => 11 * force(time) * Math.sin(time * 92) },
    tin: { turn: (time) => 6 * force(time) * Math.sin(time * 61), frame: toy },
    head: {
      // The head hangs at 8 in sleep and is drawn upright as the force grows, while the swing
      // around that rest widens to 13. At WOUND the force is 0, so both branches give 8 and
      // nothing jumps. At a force of 0.33 the rest lies near 5.4.
      turn: (time) => (time < WOUND ? 8 : 8 - 8 * force(time) + 13 * force(time) * Math.sin(time * 54 + 1)),
      // Each part shakes at a rate of its own, 92 for the toy, 61 for the tin and 77 here. With
      // equal rates the parts would swing as one stiff piece.
      y: (time) => 5 * force(time) * Math.sin(time * 77),
    },
    // The key turns by jerks, and each fills the dial a little more.
    key: {
      // Each CLICK is half a turn, seen from the side as a height going from 1 to -1 or back. The
      // factor 2.4 finishes it in the first 0.083 of the 0.2, and the key rests for the remainder.
      // At 0.24 it is almost edge on: one whole step plus 0.48 of the next gives about -0.06.
      // Steps meet at 1 or -1, so the movement has no break.
      high: (time) => Math.cos(Math.PI * (Math.floor(time / CLICK) + Math.min(1, ((time % CLICK) / CLICK) * 2.4))),
    },
    spark: {
      // Nothing is lit before WOUND; then the size grows from about 0.15 with a flicker of 0.07
      // and is cut off at 1, the full dial. At a force of 0.33 it is near 0.45. After AWAKE a
      // plain 1 stands in for the force, which has dropped to 0 there and would empty the dial.
      size: (time) =>
        time < WOUND ? 0 : Math.min(1, 0.15 + (time < AWAKE ? force(time) : 1) * 0.9 + 0.07 * Math.sin(time * 40)),
    },
    face: { frame: [0, headOf(toy, 'asleep'), 'hold'] },
  },
  Object.keys(SIDES).map((side, i) => ({
    [`arm${side}`]: { turn: (time) => 16 * force(time) * Math.sin(time * 66 + i), frame: toy },
    [`shoe${side}`]: { frame: toy, y: (time) => -9 * force(time) * Math.abs(Math.sin(time * 48 + i * 1.6)) },
  })),
  later(0.2, squash('toy', 0.2, 0.26, 0.1)),
  inTurn([0, 1, 2, 3, 4, 5, 6, 7, 8], CLICK, (i) =>
    later(WOUND, { tin: { high: [0, 1, 0.04, 0.97 - i * 0.006, 0.14, 1] } }),
  ),
];

/** Its eyes open, it leaps and clashes its cymbals; then it jumps off to help. */
const woken = (toy) => ({
  length: 3.4,
  events: { '245_game_jx_xuli1': 0.1, murvartxlzp: 0.3, murvartxzzp: AWAKE, murvartjx_chbj: 2.4 },
  moves: [
    windUp(toy),
    { face: { frame: [0, 0, AWAKE, headOf(toy, 'awake') - headOf(toy, 'asleep'), 'hold'] } },
    {
      toy: {
        y: [
          AWAKE - 0.1,
          0,
          AWAKE + 0.02,
          14,
          AWAKE + 0.2,
          -96,
          'out',
          2.6,
          0,
          'in',
          2.96,
          0,
          3.06,
          16,
          3.36,
          -760,
          'in',
        ],
        high: [AWAKE - 0.1, 1, AWAKE, 0.78, AWAKE + 0.1, 1.16, 2.44, 1, 2.6, 1, 2.94, 1, 3.06, 0.74, 3.16, 1.22],
        wide: [AWAKE - 0.1, 1, AWAKE, 1.16, AWAKE + 0.1, 0.92, 2.44, 1, 2.6, 1, 2.94, 1, 3.06, 1.18, 3.16, 0.9],
      },
      rainbow: {
        alpha: [AWAKE + 0.1, 0, 2.4, 1, 3.1, 1, 3.36, 0],
        size: [AWAKE + 0.1, 0.2, 2.5, 1.12, 'out', 2.7, 1],
        // It turns evenly from the start of the animation, though its alpha hides it until AWAKE +
        // 0.1, so it is already moving when it appears.
        turn: (time) => time * 60,
      },
      spark: { size: [AWAKE, 1, AWAKE + 0.1, 1.5, 2.5, 1.1] },
      head: { turn: [AWAKE, 0, 2.4, -12, 2.62, 10, 2.84, -10, 3.04, 0] },
      key: { alpha: 1 },
    },
    Object.entries(SIDES).map(([side, way]) => ({
      [`arm${side}`]: {
        turn: [
          AWAKE,
          0,
          2.36,
          -way * 128,
          2.5,
          -way * 128,
          2.6,
          -way * 62,
          'in',
          2.7,
          -way * 120,
          2.8,
          -way * 62,
          'in',
          2.92,
          -way * 120,
          3.04,
          -way * 30,
          3.16,
          -way * 150,
        ],
      },
    })),
    later(2.6, squash('toy', 0.16, 0.24, 0.09)),
    later(AWAKE, [
      ripple('ring', 1.7, 0.5),
      flashing(['tin', 'face'], 0.9, 0.26),
      burst(cogs.names, { spread: 360, speed: 1800, weight: 2200, calm: 0.24, life: 0.9 }),
      burst(stars.names, { speed: 1700, weight: 500, calm: 0.2, life: 0.6 }),
    ]),
  ],
});

/** The spring breaks: the head shoots up on its coil, nods, and hangs. */
const broken = (toy) => ({
  length: 3.2,
  events: { '245_game_jx_xuli1': 0.1, murvartxlzp: 0.3, '245_game_jx_sb': 2.3 },
  moves: [
    windUp(toy),
    { face: { frame: [0, 0, 2.24, headOf(toy, 'dizzy') - headOf(toy, 'asleep'), 'hold'] } },
    {
      head: {
        y: [2.24, 0, 2.34, -120, 'out', 2.46, -66, 2.58, -104, 2.72, -74, 2.86, -92, 3, -82],
        turn: [2.24, 0, 2.4, -26, 2.62, 22, 2.84, -18, 3.04, 24],
      },
      coil: {
        alpha: [2.23, 0, 2.24, 1],
        high: [2.24, 0.2, 2.34, 1.3, 'out', 2.46, 0.8, 2.58, 1.16, 2.72, 0.88, 2.86, 1.04, 3, 0.95],
        turn: [2.24, 0, 2.4, -9, 2.62, 8, 2.84, -6, 3.04, 8],
      },
      key: {
        x: [2.24, 0, 2.9, 330],
        y: [2.24, 0, 2.46, -150, 'out', 2.9, 330, 'in'],
        turn: [2.24, 0, 2.9, 700],
        alpha: [2.8, 1, 2.9, 0],
      },
      spark: { size: [2.24, 1, 2.3, 1.3, 2.5, 0] },
      tin: { turn: [2.3, 0, 2.5, -7, 2.7, -4] },
    },
    Object.entries(SIDES).map(([side, way]) => ({
      [`arm${side}`]: { turn: [2.24, 0, 2.36, -way * 90, 2.6, way * 10, 2.74, 0] },
    })),
    later(2.24, [
      { stage: { x: blow(12, 0.1, 0.12) } },
      flashing(['tin'], 0.7, 0.16),
      burst(puffs.names, { towards: -90, spread: 220, speed: 800, weight: -160, life: 0.8, size: 1.6 }),
      burst(cogs.names, { towards: -90, spread: 150, speed: 1500, weight: 2600, life: 0.8 }),
    ]),
  ],
});

/**
 * The toy's bone lies at its feet, so size and squash work from the ground. Tin, head and face
 * form a chain and add up their shaking. The coil hangs from the tin and not from the head, so it
 * stays behind when the head shoots off. Each toy gets both endings, and these look alike until
 * 2.1, because both begin with windUp. The face frame there is the sleeping one, and each ending
 * adds only the difference to its own face.
 */
const luckydb_qtxsjx = {
  light: '#FFFBE0',
  box: [-250, -250, 250, 250],
  bones: {
    stage: {},
    rainbow: { parent: 'stage', at: [0, 0] },
    ring: { parent: 'stage', at: [0, 20] },
    stand: { parent: 'stage', at: [0, 190] },
    toy: { parent: 'stage', at: [0, 178] },
    key: { parent: 'toy', at: [60, -82], scale: 0.94 },
    ...pairs((name, side) => ({ [`shoe${name}`]: { parent: 'toy', at: [side * 30, -14], scale: [side, 1] } })),
    tin: { parent: 'toy', at: [0, -94], loose: 0.05 },
    spark: { parent: 'tin', at: [0, 8] },
    coil: { parent: 'tin', at: [0, -62] },
    head: { parent: 'tin', at: [0, -60] },
    face: { parent: 'head', at: [0, -58], scale: 0.9 },
    ...pairs((name, side) => ({ [`arm${name}`]: { parent: 'tin', at: [side * 62, -36], turn: -side * 26 } })),
    ...cogs.bones,
    ...puffs.bones,
    ...stars.bones,
  },
  slots: {
    rainbow: { draw: rainbow, detail: 0.35, alpha: 0, additive: true },
    ring: { draw: ring('#FFF1B8', 0.6), detail: 0.4, alpha: 0, additive: true },
    stand: { draw: stand },
    ...puffs.slots,
    key: { draw: key },
    ...pairs((name) => ({ [`shoe${name}`]: { draw: shoe, ...TOY } })),
    coil: { draw: coil, alpha: 0 },
    tin: { draw: tin, ...TOY },
    spark: { draw: spark },
    face: { draw: head, frames: HEADS, detail: 0.78 },
    ...pairs((name) => ({ [`arm${name}`]: { draw: limb, ...TOY } })),
    ...cogs.slots,
    ...stars.slots,
  },
  animations: Object.assign(
    {},
    ...Array.from({ length: TOYS }, (_, toy) => ({
      [`murvartjx_cg_${toy}`]: woken(toy),
      [`murvartjx_sb_${toy}`]: broken(toy),
    })),
  ),
};

// ── The woken number ─────────────────────────────────────────────────────────

const [FACTOR, DIGITS] = [-306, 286];
/**
 * burning places them with i - 4, which centres exactly nine. They stand 62 apart from -554 to
 * -58, behind the factor.
 */
const flames = crowd('flame', 9, { parent: 'stage', draw: blaze });
/**
 * struck throws all of them, while summed uses the first 8 when the parts close up and keeps the
 * other 10 for the landing, so neither burst cuts the other short.
 */
const sparks = crowd('spark', 18, { parent: 'stage', draw: star('#FFB52E'), detail: 0.5 });
/**
 * The warm light under the number, drawn round its own origin so that the bone can place it and
 * stretch it to 1.4 of its width.
 */
const floor = (ctx) => {
  // This has to come before the glow: it flattens a circle of radius 420 into an ellipse only 84
  // high on each side.
  ctx.scale(1, 0.2);
  // The glow is painted plainly here, and the slot's additive flag does the adding of light.
  glow(ctx, 0, 0, 420, '#FFC24A', 0.9, 'source-over');
};
/**
 * The blue counterpart, with the same shape and place. Its slot starts at alpha 0, so it appears
 * only in the ending that passes 'cold' to summed, which uses that word as the slot's name.
 */
const cold = (ctx) => {
  ctx.scale(1, 0.2);
  glow(ctx, 0, 0, 420, '#6AA8FF', 0.9, 'source-over');
};
/**
 * The periods 2 and 1 both fit the loop of 2, so it closes without a jump. The digits run a
 * quarter of a period behind the factor, which makes the two parts float separately. The floor's
 * swing is added to 1 because it is a size.
 */
const hovering = [
  { factor: { y: sine(7, 2), turn: sine(0.8, 2, 0.2) }, digits: { y: sine(7, 2, 0.25), turn: sine(0.8, 2, 0.45) } },
  { floor: { size: (time) => 1 + sine(0.06, 1)(time) } },
];
/** Flames stand behind the factor for as long as it counts. */
const burning = (from, until) =>
  flames.names.map((name, i) => ({
    [name]: {
      x: FACTOR + (i - 4) * 62,
      y: 156 - (i % 2) * 22,
      alpha: [from, 0, from + 0.03, 1, until - 0.16, 1, until, 0],
      // Three base heights, 1.5, 1.9 and 2.3, repeat along the row, and the shift by i * 2.1 keeps
      // neighbours from flaring together. The rates need not fit any loop, since this animation
      // plays once.
      high: (time) => 1.5 + 0.24 * Math.sin(time * 19 + i * 2.1) + (i % 3) * 0.4,
      // The width stays between 1.3 and 1.5 and runs faster than the height, so a flame does not
      // simply swell and shrink.
      wide: (time) => 1.4 + 0.1 * Math.sin(time * 23 + i),
      // A sway of up to 5 to each side, with its own rate and shift again.
      turn: (time) => 5 * Math.sin(time * 14 + i * 1.3),
    },
  }));
/** The factor slams down before the digits, which are thrown aside and swing back. */
const struck = (at, strong) => [
  {
    factor: {
      size: [0, 0, at - 0.24, 0, at - 0.22, 2.6, at, 1, 'in'],
      y: [at - 0.22, -260, at, 0, 'in'],
      turn: [at - 0.22, -14 * strong, at, 0, 'in'],
    },
    digits: {
      x: [0, 0, at - 0.2, 0, at - 0.04, 18, at + 0.06, 74 * strong, 'out', at + 0.3, -14, at + 0.46, 0],
      turn: [at, 0, at + 0.08, 7 * strong, at + 0.3, -3, at + 0.46, 0],
    },
    ring: { x: FACTOR },
  },
  later(at, [
    squash('factor', 0.2 * strong, 0.26, 0.12),
    { stage: { y: blow(12 * strong, 0.12, 0.1) } },
    ripple('ring', 1.7 * strong, 0.5),
    burst(sparks.names, { from: [FACTOR, 60], spread: 300, speed: 1900 * strong, weight: 900, calm: 0.22, life: 0.6 }),
  ]),
];
/** Both parts close up, the whole strikes the ground, and a light sweeps over it. */
const summed = (light) => ({
  length: 2.4,
  events: { murvartp_end: 0.4, murvartszcxzp: 0.9, murvarttyjs: 1.7 },
  moves: [
    {
      number: {
        y: [0.4, 0, 0.66, -96, 'out', 0.88, 0, 'in', 2.1, 0, 2.2, 10, 2.4, -330, 'in'],
        size: [0.4, 1, 0.66, 1.1, 0.88, 1, 'in', 1.6, 1, 1.74, 1.12, 1.94, 1, 2.1, 1, 2.2, 1.06, 2.4, 0.3, 'in'],
      },
      factor: { x: [0, 0, 0.16, -26, 0.38, 22, 'in', 0.5, 0] },
      digits: { x: [0, 0, 0.16, 26, 0.38, -22, 'in', 0.5, 0] },
      [light]: { alpha: [0.7, 0, 0.9, 1.3, 2.1, 1, 2.3, 0] },
    },
    later(0.38, burst(sparks.names.slice(0, 8), { speed: 1100, weight: 400, calm: 0.2, life: 0.4 })),
    later(0.88, [
      squash('number', 0.16, 0.26, 0.12),
      { stage: { y: blow(14, 0.12, 0.1) } },
      ripple('ring', 2.8, 0.6),
      burst(sparks.names.slice(8), {
        from: [0, 100],
        towards: -90,
        spread: 200,
        speed: 2100,
        weight: 1500,
        calm: 0.24,
        life: 0.8,
        size: 1.2,
      }),
    ]),
    later(1.7, [ripple('ring', 2.2, 0.5)]),
  ],
});

/**
 * Factor and digits are children of number: struck moves them apart from each other, and summed
 * moves the whole. Their boxes reach -26 and -24, so the two halves just meet in the middle; a
 * change of FACTOR, DIGITS or a box width has to keep that. The two slots name their bones because
 * the names differ. The ring rests in the middle, and struck moves it to the factor.
 */
const luckydb_qtxs_jxjs = {
  box: [-600, -180, 600, 180],
  bones: {
    stage: {},
    floor: { parent: 'stage', at: [0, 148], scale: [1.4, 1] },
    cold: { parent: 'stage', at: [0, 148], scale: [1.4, 1] },
    ring: { parent: 'stage', at: [0, 40] },
    number: { parent: 'stage' },
    digits: { parent: 'number', at: [DIGITS, 0] },
    factor: { parent: 'number', at: [FACTOR, 0] },
    ...flames.bones,
    ...sparks.bones,
  },
  slots: {
    floor: { draw: floor, detail: 0.3, additive: true },
    cold: { draw: cold, detail: 0.3, additive: true, alpha: 0 },
    ...flames.slots,
    murvartcc_jxdf2: { bone: 'factor', box: [-280, -170, 280, 170] },
    murvartcc_jxdf3: { bone: 'digits', box: [-310, -170, 310, 170] },
    ring: { draw: ring('#FFE08A', 0.4), detail: 0.4, alpha: 0, additive: true },
    ...sparks.slots,
  },
  animations: {
    murvartjx_ysjsz: { length: 2, times: 0, moves: hovering },
    murvartdf_xz1: {
      length: 1.6,
      events: { '245_game_jx_num_punch': 0.5, murvartszcxzp: 0.55 },
      moves: struck(0.5, 1),
    },
    murvartdf_xz2: {
      length: 2.2,
      events: { '245_game_jx_num_full': 0.5, murvartszcxzp: 0.55 },
      moves: [
        struck(0.5, 1.4),
        burning(0.5, 2.2),
        later(1, ripple('ring', 2.4, 0.6)),
        later(1.5, ripple('ring', 2.4, 0.6)),
      ],
    },
    murvartjx_cgjs: summed('floor'),
    murvartjx_sbjs: summed('cold'),
  },
};

// ── A digit of the factor burns from its feet ────────────────────────────────

const tongues = crowd('tongue', 5, { parent: 'stage', draw: blaze });
/**
 * Five tongues centred by i - 2 run from -124 to 124, inside the box of 130 on each side. The box
 * reaches far above the origin and only a little below, as the flames stand on it and grow
 * upwards.
 */
const luckydb_qtxs_jsbd = {
  box: [-130, -300, 130, 40],
  bones: { stage: {}, ...tongues.bones },
  slots: tongues.slots,
  animations: {
    murvartxhm: {
      length: 1,
      times: 0,
      moves: tongues.names.map((name, i) => ({
        [name]: {
          alpha: 1,
          x: (i - 2) * 62,
          y: -(i % 2) * 22,
          // Unlike the flames behind the factor, this one loops, so its periods must divide the
          // length of 1: here three flickers in each round. The tallest tongues reach 2.7 + 0.9 +
          // 0.4 = 4.
          high: (time) => 2.7 + (i % 3) * 0.45 + sine(0.4, 1 / 3, i * 0.37)(time),
          // Four swings in each round, between 1.7 and 1.9, with a different shift for each
          // tongue.
          wide: (time) => 1.8 + sine(0.1, 1 / 4, i * 0.21)(time),
          turn: sine(5, 1 / 2, i * 0.29),
        },
      })),
    },
  },
};

export const armatures = { luckydb_qtxsjx, luckydb_qtxs_jxjs, luckydb_qtxs_jsbd };
