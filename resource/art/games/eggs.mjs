// A phoenix egg in its nest of embers, and what comes out: fire and feathers, or smoke and one feather.
import { drawn } from '../base/figure.mjs';
import { glow } from '../base/light.mjs';
import { TAU } from '../base/numbers.mjs';
import { tones } from '../base/palette.mjs';
import {
  contour,
  disc,
  fillShape,
  glint,
  pebble,
  pen,
  placed,
  radial,
  sheen,
  solid,
  tube,
  vertical,
  within,
} from '../base/solid.mjs';
import { eye as eyeOf, lock } from '../creatures/details.mjs';
import { QUEEN, queenHead } from '../creatures/phoenixQueen.mjs';
import { feather as featherOf, featherWing } from '../creatures/pinions.mjs';
import { smoke } from './smoke.mjs';

// ── The egg, its foot at 0, 0 ────────────────────────────────────────────────

const SHELL = { light: '#FFFFFF', body: '#FFEBC0', shade: '#E8A468', rim: '#6E2A14' };
/**
 * The outline starts and closes at the top, 196 above the foot, and is widest at y -74, with 76 to
 * either side. This one path serves the fill, the clip and a contour in whole, so a change here
 * moves all three together.
 */
const EGG = pen('M0 -196C46 -196 76 -122 76 -74C76 -24 44 0 0 0C-44 0 -76 -24 -76 -74C-76 -122 -46 -196 0 -196Z');
/** The crack runs round it; above lies the cap. */
const CRACK = [-84, -98, -56, -82, -36, -112, -10, -86, 14, -116, 38, -88, 58, -106, 84, -90];
/**
 * Adds the crack to a path: CRACK is read as x, y pairs, eight points from left to right, and
 * `rise` lifts each by that many units. It calls nothing but lineTo; where no moveTo comes first,
 * as in edge, canvas takes the first lineTo as the starting point.
 */
const jagged = (c, rise = 0) => {
  for (let i = 0; i < CRACK.length; i += 2) c.lineTo(CRACK[i], CRACK[i + 1] - rise);
};

/** Flames that lick up from the foot; `high` is how far. */
const licks = (high, shift) => (c) => {
  c.moveTo(-110, 10);
  // With shift 0 the tongues start at x -112, -74, -36, 2, 40 and 78, and the last ends at 116;
  // shift 19 sets a second row half a step between them. Both ends and the base at y 10 lie
  // outside the egg, where the clip in whole cuts them off.
  for (let x = -112 + shift; x < 100; x += 38) {
    c.lineTo(x, -high * 0.34);
    c.quadraticCurveTo(x + 4, -high * 0.8, x + 22, -high);
    c.quadraticCurveTo(x + 18, -high * 0.6, x + 38, -high * 0.34);
  }
  c.lineTo(110, 10);
};
/** The sign of the phoenix: a flame between two curls. */
const emblem = (ctx) => {
  const { gold, red } = tones;
  for (const side of [-1, 1]) {
    tube(ctx, pen(`M${side * 14} 26C${side * 48} 30 ${side * 60} -4 ${side * 38} -10`), 6, gold, 2.2);
    solid(ctx, disc(side * 37, -11, 5.5), gold, { x: side * 37, y: -11, r: 6, rim: 2 });
  }
  solid(ctx, pen('M4 -50C8 -26 30 -14 24 14C18 36 -18 36 -24 14C-28 -6 -10 -10 -12 -30C-2 -26 2 -36 4 -50Z'), gold, {
    r: 34,
    rim: 3,
  });
  solid(ctx, pen('M2 -22C6 -8 16 -2 12 12C8 22 -10 22 -13 12C-15 2 -4 -4 2 -22Z'), red, { y: 4, r: 16, rim: 2 });
};

const whole = (ctx) => {
  solid(ctx, EGG, SHELL, {
    rim: 4.5,
    edge: 1.8,
    fill: radial(ctx, -26, -138, 176, '#FFFFFF', '#FFF3D4', '#FFD69A', '#F0A070', '#C8604A'),
  });
  within(ctx, EGG, () => {
    fillShape(ctx, licks(64, 0), vertical(ctx, -64, 0, '#FFE27A', '#FF9A2E'));
    contour(ctx, licks(64, 0), '#D8701E', 3);
    fillShape(ctx, licks(42, 19), vertical(ctx, -42, 0, '#FF8A3A', '#E0341E'));
    contour(ctx, licks(42, 19), '#A8281A', 2.6);
    sheen(ctx, 62, -40, 46, 84, '#A83A3A', 0.5);
    contour(ctx, EGG, 'rgba(255,255,255,.7)', 5, 5, 6);
  });
  placed(ctx, 0, -100, 0, 0.94, () => emblem(ctx));
  glint(ctx, -36, -146, 17, 8, -1.05, 0.95);
  glint(ctx, -54, -112, 6, 4.5, -1.1, 0.95);
};

export const cap = (ctx) =>
  within(
    ctx,
    (c) => {
      // The clip is the area above the crack. Its corners at ±90 and -220 lie beyond the egg's 76
      // and -196, so the crack is the one edge that shows. cap and cup both paint the whole egg
      // through their clips, which keeps the pattern matched where the halves meet.
      c.moveTo(-90, -220);
      jagged(c);
      c.lineTo(90, -220);
    },
    () => whole(ctx),
  );
/** It reaches a little under the cap, so that no seam shows. */
export const cup = (ctx) =>
  within(
    ctx,
    (c) => {
      c.moveTo(-90, 20);
      jagged(c, 2);
      c.lineTo(90, 20);
    },
    () => whole(ctx),
  );

/** The broken shell: what is seen behind its edge, and the edge. */
export const inside = (ctx) => {
  fillShape(ctx, disc(0, -98, 76, 21), SHELL.rim);
  // Smaller and one unit lower than the dark disc, so a dark lip remains: 5 units at the back, 3
  // at the front.
  fillShape(ctx, disc(0, -97, 71, 17), radial(ctx, 0, -90, 72, '#FFE27A', '#F07A2E', '#8A2418'));
};
export const edge = (ctx) => {
  ctx.lineCap = ctx.lineJoin = 'round';
  // The crack runs out to x ±84, past the shell; this ellipse trims both strokes to the 76 units
  // of the opening.
  within(ctx, disc(0, -98, 76, 60), () => {
    contour(ctx, jagged, SHELL.rim, 7);
    contour(ctx, jagged, '#FFF8E4', 3, 0, 2.4);
  });
};

/** What shines through the crack. */
export const crack = (ctx) => {
  ctx.lineCap = ctx.lineJoin = 'round';
  const way = (c) => {
    c.moveTo(-68, -90);
    // jagged needs nothing of its target but lineTo, so this small object can filter its points:
    // those at x -84 and 84 are dropped, and -68 and 70 end the crack inside the shell. The
    // branches below start at points of CRACK, such as 14, -116, and have to move with them.
    jagged({ lineTo: (x, y) => Math.abs(x) < 70 && c.lineTo(x, y) });
    c.lineTo(70, -98);
    c.moveTo(14, -116);
    c.lineTo(6, -144);
    c.lineTo(18, -164);
    c.moveTo(-36, -112);
    c.lineTo(-28, -134);
    c.moveTo(38, -88);
    c.lineTo(30, -62);
  };
  // Widest first: each narrower stroke covers the middle of the one before.
  for (const [wide, colour] of [
    [16, '#FF7A1E50'],
    [8, '#FFA82E'],
    [3.6, '#FFFFFF'],
  ])
    contour(ctx, way, colour, wide);
};

/** Coals as [x, y, size, hot]. */
const coals = (ctx, list) => {
  // The turn is x * 0.02 radians: a coal at 66 turns by 1.32, one at -2 by -0.04. So one pebble
  // shape looks different from place to place.
  for (const [x, y, size, hot] of list)
    placed(ctx, x, y, x * 0.02, size, () => {
      const shape = pebble(
        [
          [-17, -8],
          [-4, -14],
          [14, -10],
          [18, 4],
          [6, 13],
          [-14, 10],
        ],
        4,
      );
      const tone = hot
        ? { light: '#FFF6B0', body: '#FF9A2E', shade: '#D8341E', rim: '#5A0E14' }
        : { light: '#A8606A', body: '#5E2836', shade: '#34101E', rim: '#1E0610' };
      solid(ctx, shape, tone, { r: 18, rim: 3 });
      if (!hot) contour(ctx, pen('M-10 4L-2 -2L4 4L12 -2'), '#FF7A2E', 2.6);
    });
};
const WOOD = { light: '#C8825A', body: '#7A3A2A', shade: '#45181E', rim: '#24080F' };
export const nestBack = (ctx) => {
  placed(ctx, 0, -10, 0, [1, 0.4], () => glow(ctx, 0, 0, 118, '#FF6A1E', 0.9, 'source-over'));
  coals(ctx, [
    [-74, -20, 0.9, true],
    [74, -22, 0.9, false],
    [-46, -26, 0.8, false],
    [48, -28, 0.8, true],
  ]);
};
export const nestFront = (ctx) => {
  // These twigs are painted before the coals, which cover parts of them; the two after the coals
  // lie across the heap.
  for (const [way, wide] of [
    ['M-102 -30Q-66 -2 -20 2', 9],
    ['M102 -32Q62 -2 14 4', 9],
    ['M-106 -10L-80 -34', 7],
    ['M104 -8L84 -34', 7],
  ])
    tube(ctx, pen(way), wide, WOOD, 2.4);
  coals(ctx, [
    [-70, -8, 1, false],
    [66, -8, 1.05, true],
    [-36, -2, 1.1, true],
    [34, -1, 1, false],
    [-2, 3, 1.15, false],
  ]);
  tube(ctx, pen('M92 4Q40 20 -36 12'), 8, WOOD, 2.4);
  tube(ctx, pen('M-94 2Q-66 16 -30 14'), 7, WOOD, 2.4);
};
/** A small flame that stands between the coals. */
export const flame = drawn(
  [
    lock([0, 4], -TAU / 4, 52, 12, ['#FFB52E', '#FF6A1E', '#D8201E'], '#8A0E24', { bend: 0.5, curl: -0.8 }),
    lock([0, 4], -TAU / 4, 28, 7, ['#FFFFFF', '#FFF0A0', '#FFC23A'], '#FFA01E', { bend: 0.4 }),
  ],
  1,
);

export const heat = (ctx) => {
  glow(ctx, 0, 0, 130, '#FFA82E', 0.85, 'source-over');
  glow(ctx, 0, 0, 70, '#FFF3B0', 0.6, 'source-over');
};
export const spark = (ctx) => {
  glow(ctx, 0, 0, 15, '#FF8A1E', 1, 'source-over');
  glow(ctx, 0, 0, 6, '#FFFBD0', 1, 'source-over');
};
export const shellPiece = (ctx) => solid(ctx, pen('M-16 -8L-2 -16L15 -6L10 12L-8 14Z'), SHELL, { r: 14, rim: 3 });

// ── The fire, its foot at 0, 0 ───────────────────────────────────────────────

const FLAME = ['#FFFFFF', '#FFF0A0', '#FFB52E', '#FF5A1E', '#C8142E'];
/** [place, lean, height, width]: the outer tongues, then the hot ones within. */
const OUTER = [
  [-52, -0.5, 128, 27],
  [52, 0.5, 140, 27],
  [-34, -0.12, 214, 36],
  [36, 0.16, 200, 36],
  [0, 0.04, 300, 48],
];
const INNER = [
  [-26, -0.1, 118, 24],
  [26, 0.1, 128, 24],
  [0, 0, 196, 32],
];
/** A column of fire, 300 high, in six frames that run on without a seam. */
export const column = (ctx, frame) => {
  // The phase gains 1/6 with each frame, so frame 6 would stand exactly 1 past frame 0. i * 0.37
  // sets neighbours out of step, and shift does so for the inner row: in frame 3 the third outer
  // tongue has 0.5 + 0.74 = 1.24. The bend takes the opposite sign of the lean: -0.5 gives 0.8.
  const tongues = (list, colours, ink, shift) =>
    list.map(([x, lean, high, wide], i) =>
      lock([x, 6], -TAU / 4 + lean, high, wide, colours, ink, {
        bend: -lean * 1.6,
        ripple: 0.8,
        phase: frame / 6 + i * 0.37 + shift,
      }),
    );
  const outer = tongues(OUTER, ['#FFB52E', '#FF8A1E', '#F5401E', '#C8142E'], '#8A0E24', 0);
  const inner = tongues(INNER, ['#FFFFFF', '#FFF6B8', '#FFD24A'], '#FFA01E', 0.2);
  drawn([...outer, ...inner], 1)(ctx);
  placed(ctx, 0, 2, 0, [1, 0.32], () => glow(ctx, 0, 0, 104, '#FFF3B0', 1, 'source-over'));
};

const quill = (look) => drawn([featherOf(look, [0, 44], -TAU / 4, 84, 15, look.long, 0.5)], 1.5);
/**
 * `long` comes after the spread, so it wins in the copy, while QUEEN itself stays unchanged for
 * wing and head.
 */
export const feather = quill({ ...QUEEN, long: ['#FFF0A0', '#FFB52E', '#FF5A2E', '#D81E3A'] });
/** It has lost its fire. */
export const sadFeather = quill({ ink: '#2E2440', long: ['#E4DEF0', '#A79CC0', '#6E648A'] });
export const wing = drawn(featherWing(QUEEN), 2.3);

/** The phoenix looks out of the fire. */
export const head = (ctx) => {
  const { jaw, skull, collar, beak, brow, crown } = queenHead(QUEEN);
  const look = { ink: QUEEN.ink, iris: QUEEN.iris, skin: QUEEN.belly, lid: 0.16, frown: 0.2 };
  const eye = { draw: (c) => eyeOf(c, 11, -6, 6.2, look) };
  // Four locks fan from nearly upright, -1.9, to almost straight back, -3.1. Each starts 4 units
  // lower and is 3 shorter, so the last starts at y 2 and is 41 long.
  const crest = [-1.9, -2.3, -2.7, -3.1].map((angle, i) =>
    lock([-6, -10 + i * 4], angle, 50 - i * 3, 7, FLAME.slice(1), QUEEN.ink, { bend: -0.5, curl: 0.9 }),
  );
  drawn([...crest, ...jaw, ...skull, ...collar, ...beak, eye, ...brow, ...crown], 2.7)(ctx);
};

export const haze = smoke({ ink: '#2A2038', body: ['#E0D8EC', '#A298B8', '#6A6084', '#544A6C'], curl: '#FFFFFF' });
