// What stands behind each bonus game: its colours and the shapes along its foot tell which one it is.
import { sine } from '../../../tools/pack/armature/moves.mjs';
import { mix } from '../../art/base/colour.mjs';
import { between, dice, TAU } from '../../art/base/numbers.mjs';
import { contour, disc, fillShape, pen, placed, slab, vertical } from '../../art/base/solid.mjs';
import { backdrop } from '../parts/backdrop.mjs';

/** Silhouettes about 100 high that stand on 0, 0. */
const SHAPES = {
  // Stacks of four, seven and five coins. Each is 11 thick on a step of 13, which leaves a gap of
  // 2, and every other one is shifted by 4 so that the pile looks uneven. Seven coins reach 91
  // high.
  coins: (c) => {
    for (const [x, high] of [
      [-46, 4],
      [0, 7],
      [46, 5],
    ])
      for (let i = 0; i < high; i++) slab(x - 25 + (i % 2) * 4, -13 - i * 13, 46, 11, 5)(c);
  },
  cogs: (c) => {
    for (const [x, y, r] of [
      [-30, -34, 44],
      [42, -14, 32],
    ]) {
      // The disc reaches 0.82 of the radius and the teeth start at 0.6, so they overlap and leave
      // no gap at the root. For 44 that is about 36 against 26.
      disc(x, y, r * 0.82)(c);
      for (let i = 0; i < 10; i++) placed(c, x, y, (i / 10) * TAU, 1, slab(-r * 0.13, -r, r * 0.26, r * 0.4, 2));
    }
  },
  rocks: pen('M-80 10L-62 -44L-46 -30L-22 -96L0 -58L18 -74L40 -20L58 -40L84 10Z'),
  roofs: pen(
    'M-118 14L-62 -24Q-92 -30 -108 -48Q-66 -46 -40 -66L-40 -74Q-52 -76 -60 -86Q-26 -86 0 -120Q26 -86 60 -86Q52 -76 40 -74L40 -66Q66 -46 108 -48Q92 -30 62 -24L118 14Z',
  ),
  // Each branch goes 12 below its own foot, so the joints stay hidden where one grows out of
  // another. Turns are in radians.
  corals: (c) => {
    for (const [x, y, high, turn] of [
      [0, 0, 100, 0],
      [-6, -30, 56, -0.7],
      [6, -42, 50, 0.7],
      [-44, 0, 62, -0.2],
      [46, 0, 74, 0.16],
      [50, -30, 36, 0.8],
    ])
      placed(c, x, y, turn, 1, slab(-9, -high, 18, high + 12, 9));
  },
  // The outline is worked out from height and width, with the tip left of the middle and the
  // shoulders at different heights. A height of 104 puts the left shoulder at about 73.
  crystals: (c) => {
    for (const [x, high, wide, turn] of [
      [-40, 66, 20, -0.34],
      [-8, 104, 25, -0.06],
      [30, 78, 21, 0.24],
      [58, 48, 16, 0.5],
    ])
      placed(
        c,
        x,
        8,
        turn,
        1,
        pen(`M${-wide} 0L${-wide} ${-high * 0.7}L${-wide * 0.2} ${-high}L${wide} ${-high * 0.62}L${wide} 0Z`),
      );
  },
  waves: pen(
    'M-110 14C-96 -46 -50 -92 12 -80C44 -72 52 -40 28 -30C34 -46 16 -56 -4 -46C-26 -34 -14 4 28 4C58 4 84 0 110 14Z',
  ),
  flames: pen(
    'M-70 10C-84 -20 -66 -44 -52 -62C-52 -44 -44 -36 -34 -36C-38 -74 -12 -88 0 -112C4 -82 22 -72 28 -48C38 -52 42 -62 42 -74C64 -50 84 -20 70 10Z',
  ),
  // One drawing 126 high at three sizes, set 12 below the line so that the grips sink into the
  // ground.
  blades: (c) => {
    for (const [x, size, turn] of [
      [-44, 0.7, -0.2],
      [4, 1, 0.05],
      [48, 0.62, 0.26],
    ])
      placed(
        c,
        x,
        12,
        turn,
        size,
        pen('M-9 0L-9 -34L-28 -34L-28 -44L-11 -44L-11 -104L0 -126L11 -104L11 -44L28 -44L28 -34L9 -34L9 0Z'),
      );
  },
  ingots: (c) => {
    for (const [x, y, size] of [
      [-48, 0, 1],
      [48, 0, 1],
      [0, -40, 1.1],
    ])
      placed(
        c,
        x,
        y,
        0,
        size,
        pen(
          'M-50 -34C-34 -24 -26 -26 -22 -30C-18 -50 18 -50 22 -30C26 -26 34 -24 50 -34C52 -6 34 8 0 8C-34 8 -52 -6 -50 -34Z',
        ),
      );
  },
  // The trunk ends at 40 high, inside the lower leaves, and the three flattened discs merge into
  // one crown.
  trees: (c) => {
    pen('M-10 12Q-2 -20 -14 -40L10 -40Q4 -16 14 12Z')(c);
    for (const [x, y, r] of [
      [-34, -52, 30],
      [30, -56, 32],
      [-2, -80, 34],
    ])
      disc(x, y, r, r * 0.8)(c);
  },
  clouds: (c) => {
    for (const [x, y, r] of [
      [-62, -8, 34],
      [-20, -34, 42],
      [34, -24, 38],
      [74, -2, 28],
    ])
      disc(x, y, r)(c);
  },
  thorns: pen(
    'M-100 12C-70 -4 -66 -50 -84 -84C-46 -64 -44 -20 -34 2C-18 -30 -12 -72 18 -108C10 -60 22 -20 32 2C40 -22 56 -44 86 -54C66 -34 72 -4 100 12Z',
  ),
};

/**
 * The row runs 60 past this on either side, more than the 26 that the nearer row sways.
 */
const WIDE = 1700;
/** Shapes side by side, no two of one size, melting into the dark below. */
const row = (shape, size, seed, [top, foot, edge]) => {
  // The picks are made once, when the row is built, so the drawing stays the same however often it
  // runs. Each shape takes its size, then its side, then the step to the next; one more pick in
  // between would rearrange the row.
  const rnd = dice(seed);
  const places = [];
  // Steps are 104 to 150 times the size, which at size 1 gives 13 to 18 shapes over the 1820. A
  // side of -1 mirrors the shape.
  for (let x = -WIDE / 2 - 60; x < WIDE / 2 + 60; x += size * between(rnd, 104, 150))
    places.push([x, size * between(rnd, 0.75, 1.25), rnd() < 0.5 ? -1 : 1]);
  // The first entry is a plain strip from 34 above the line to 76 below, which joins the shapes at
  // the foot.
  const each = [
    slab(-WIDE / 2 - 60, -34, WIDE + 120, 110, 0),
    ...places.map(
      ([x, own, side]) =>
        (c) =>
          placed(c, x, 0, 0, [own * side, own], shape),
    ),
  ];
  return (ctx) => {
    // All outlines come first and all fills after them. In a single loop, the edge of one shape
    // would be left lying across its neighbour; this way only the outer rim shows.
    for (const own of each) contour(ctx, own, mix(top, edge, 0.35), 6, 0, -1);
    for (const own of each) fillShape(ctx, own, vertical(ctx, -120 * size, 60, top, foot));
  };
};

/** Under these everybody fishes on: a breath of colour behind the show, and clear water around it. */
const OPEN = ['ground_luckyHS', 'ground_miniLb', 'ground_baojian', 'ground_luckyZW'];
/**
 * Has the same keys and list lengths as DENSE, since backdrop takes either one.
 */
const CLEAR = { veil: ['80', '40', '30'], shine: ['48', '28'] };
const DENSE = { veil: ['F6', 'F2', 'FA'], shine: ['90', '50'] };

const ground = (name, [light, body, deep], shape, seed) => {
  // An open ground is the backdrop alone, so its shape and seed play no part and no rows are
  // built.
  if (OPEN.includes(name)) return backdrop(name, [light, body, deep], CLEAR);
  const { bones, slots, animations, box } = backdrop(name, [light, body, deep], DENSE);
  // Taking glow and rays out lets the two rows go in after them and before whatever else the
  // backdrop has.
  const { glow, rays, ...sparks } = slots;
  // The far row keeps more of the body colour and the near one lies closer to the deep, which sets
  // them apart.
  const [far, near] = [mix(deep, body, 0.6), mix(deep, body, 0.22)];
  // Reads only the first animation of the backdrop. Its length is also the period of both sways,
  // so the rows are back in place when it ends. They move opposite ways, the near one further,
  // which gives depth.
  const [{ length, times, moves }] = Object.values(animations);
  return {
    box,
    bones: { ...bones, far: { parent: 'stage', at: [0, 318] }, near: { parent: 'stage', at: [0, 350] } },
    slots: {
      glow,
      rays,
      far: { draw: row(SHAPES[shape], 1, seed, [far, mix(far, deep, 0.7), light]), detail: 0.34 },
      near: { draw: row(SHAPES[shape], 1.35, seed + 20, [near, deep, light]), detail: 0.34 },
      ...sparks,
    },
    animations: {
      [name]: { length, times, moves: [moves, { far: { x: sine(12, length) }, near: { x: sine(-26, length) } }] },
    },
  };
};

/**
 * The position in this list is the seed, so putting an entry in the middle changes the rows of
 * those after it. The near rows use the seed plus 20, which stays clear of the far ones while
 * there are no more than 20 entries. Colours run light, body, deep.
 */
const GROUNDS = {
  ground_chest: [['#FFD66A', '#B4661E', '#2E1206'], 'coins'],
  ground_findBox: [['#FFDC8A', '#1E8E94', '#04262E'], 'cogs'],
  ground_findML: [['#FF9A3C', '#B42814', '#12060E'], 'rocks'],
  ground_lucky3Z: [['#A8FFD4', '#1C7E86', '#070C34'], 'roofs'],
  ground_luckyBox: [['#FFB4A0', '#1E8CD8', '#08245E'], 'corals'],
  ground_luckyRoll: [['#D4F6FF', '#7A62E8', '#1C0C52'], 'crystals'],
  ground_luckyHS: [['#E0FFFF', '#1C6CC8', '#041440'], 'waves'],
  ground_miniLb: [['#FF6A4A', '#8A1020', '#0C0408'], 'flames'],
  ground_baojian: [['#F0F6FF', '#3450B4', '#060A2A'], 'blades'],
  ground_caiShen: [['#FFE27A', '#D4283A', '#4A0414'], 'ingots'],
  ground_fenghuang: [['#FFB04A', '#B42448', '#32061E'], 'flames'],
  ground_luXing: [['#FFD0B0', '#2E9A66', '#06301E'], 'trees'],
  ground_swk: [['#FFFFFF', '#4FA8F0', '#124A9A'], 'clouds'],
  ground_spider: [['#F4E4FF', '#8A3A8E', '#24082E'], 'thorns'],
  ground_luckyZW: [['#FFE27A', '#8A4A14', '#140806'], 'flames'],
  ground_luckyZZ: [['#FFE9B0', '#2A6FA8', '#071C40'], 'waves'],
};

export const armatures = Object.fromEntries(
  Object.entries(GROUNDS).map(([name, [colours, shape]], i) => [name, ground(name, colours, shape, i)]),
);
