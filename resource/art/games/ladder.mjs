// The star sword's ladder: floating steps of pale stone, the blade in its parts, and what the sky throws after it.
import { fade, mix } from '../base/colour.mjs';
import { disc as oval } from '../base/figure.mjs';
import { glow } from '../base/light.mjs';
import { dice, polar, TAU } from '../base/numbers.mjs';
import { tones } from '../base/palette.mjs';
import {
  contour,
  disc,
  fillShape,
  glint,
  hollow,
  pebble,
  pen,
  placed,
  radial,
  slab,
  solid,
  sparkle,
  star,
  tube,
  vertical,
  within,
} from '../base/solid.mjs';
import { eye as eyeOf, GOLD } from '../creatures/details.mjs';

const STONE = { light: '#FFFFFF', body: '#B9CBF6', shade: '#6C84D2', rim: '#101C58' };
/**
 * The rock below has darker tones than the slab but the same rim, so both parts read as one
 * outlined step.
 */
const DEEP = { light: '#9DB2EC', body: '#5C74C4', shade: '#34479A', rim: '#101C58' };

/**
 * The shapes overlap on purpose. The rock starts at y 22 and the top face ends at -24, while the
 * front covers -28 to 28 and hides both joints.
 */
const ROCK = pen('M-78 22L-70 44L-52 40L-40 62L-22 50L-4 74L16 52L34 60L48 40L66 46L78 22Z');
const TOP = pen('M-92 -24L-74 -42Q-71 -45 -66 -45L66 -45Q71 -45 74 -42L92 -24Z');
const FRONT = slab(-94, -28, 188, 56, 11);
const PLATE = slab(-79, -22, 158, 44, 8);

/**
 * Shared by both states of a step. The front has to come last, since it covers the upper edge of
 * the rock and the lower edge of the top face.
 */
const body = (ctx) => {
  solid(ctx, ROCK, DEEP, { y: 40, r: 50, rim: 3 });
  for (const [x, y, turn] of [
    [-46, 46, 0.3],
    [8, 58, -0.1],
    [50, 44, -0.4],
  ])
    placed(ctx, x, y, turn, 1, () => {
      solid(
        ctx,
        pebble([
          [-6, -8],
          [6, -8],
          [8, 4],
          [0, 16],
          [-8, 4],
        ]),
        tones.sky,
        { r: 12, rim: 2 },
      );
    });
  solid(ctx, TOP, STONE, { y: -34, r: 70, rim: 3, fill: vertical(ctx, -45, -24, '#FFFFFF', '#CDDAFC') });
  solid(ctx, FRONT, STONE, { r: 90, rim: 3, fill: vertical(ctx, -28, 28, '#D6E0FF', '#8EA4E6') });
};

/** A step that is 188 wide; its number stands at 0, 0. */
export const stone = (ctx) => {
  body(ctx);
  // This slab is 2 larger than the plate on all four sides, and what stays visible of it forms the
  // plate's dark outline.
  fillShape(ctx, slab(-81, -24, 162, 48, 10), STONE.rim);
  fillShape(ctx, PLATE, vertical(ctx, -22, 22, '#1A2C7C', '#2A46A8'));
  hollow(ctx, PLATE, 'rgba(4,8,44,.9)', 8, 0, 4);
};

/** The same step once the sword has cut it: it wears gold and shines from within. */
export const lit = (ctx) => {
  body(ctx);
  // The top and the plate are painted over what `body` left, so the lit step keeps the outline of
  // the plain one and the two pictures can be swapped in place.
  fillShape(ctx, TOP, vertical(ctx, -45, -24, '#FFFFFF', '#FFF0A8'));
  fillShape(ctx, PLATE, radial(ctx, 0, 4, 96, '#5CD0FF', '#1E86F4', '#1346C4'));
  hollow(ctx, PLATE, 'rgba(6,20,110,.7)', 6, 0, 3);
  tube(ctx, slab(-83, -25, 166, 50, 11), 7, tones.gold, 2.2);
  for (const side of [-1, 1]) {
    solid(ctx, star(side * 89, 0, 13, 6.4, 4), tones.gold, { x: side * 89, r: 12, rim: 2.2 });
    glint(ctx, side * 89 - 2, -3, 3, 2);
  }
};

// ── The sword ────────────────────────────────────────────────────────────────

/** Where the stone hides the blade. */
const CUT = 146;
/**
 * A quarter turn sends positive x downwards, so a sword drawn pointing right hangs with its tip
 * down. The turn is not undone here; both callers use it inside `within`.
 */
const upright = (draw) => (ctx) => {
  ctx.rotate(TAU / 4);
  draw(ctx);
};
/**
 * The clip is set before the turn, so `CUT` is measured down the picture. This part keeps y -200
 * to 146 and `tipOf` keeps 146 to 346. They share that edge without overlapping, so both must use
 * the same `draw` and the same origin to fit together.
 */
export const bladeOf = (draw) => (ctx) =>
  within(
    ctx,
    (c) => c.rect(-200, -200, 400, 200 + CUT),
    () => upright(draw)(ctx),
  );
export const tipOf = (draw) => (ctx) =>
  within(
    ctx,
    (c) => c.rect(-200, CUT, 400, 200),
    () => upright(draw)(ctx),
  );

/** It looks at the player, in anger, or sleeps. */
export const swordEye = (ctx, frame) => {
  // Frame 0 is open, frame 1 frowns and frame 2 is almost shut. The table has no further rows, so
  // a frame above 2 would fail when it is unpacked.
  const [lid, frown] = [
    [0.16, 0],
    [0.24, 0.3],
    [0.94, 0],
  ][frame];
  oval(ctx, 0, 0, 23, 23, GOLD.ink);
  eyeOf(ctx, 0, 0, 18, { ink: '#12307A', iris: '#2EC8FF', skin: '#FFC93C', lid, frown, look: [0.05, 0.1] });
};

/** The light that follows the edge as it comes down. */
export const slash = (ctx) => {
  const shape = pen('M0 -300C26 -180 34 -60 16 60L0 96L-16 60C-34 -60 -26 -180 0 -300Z');
  fillShape(ctx, shape, vertical(ctx, -300, 90, '#5CC8FF00', '#5CC8FF90', '#FFFFFF'));
  // The same shape again, 0.45 as wide, makes the white core. Its foot ends near 92.6 (96 × 0.86 +
  // 10), just inside the outer edge at 96.
  placed(ctx, 0, 10, 0, [0.45, 0.86], () =>
    fillShape(ctx, shape, vertical(ctx, -300, 90, '#FFFFFF00', '#FFFFFF', '#FFFFFF')),
  );
};

/** Where the blade stands in the stone: light and two short cracks. */
export const wound = (ctx) => {
  // Squashed to 0.42 of its height, the round glow seems to lie flat on the step.
  placed(ctx, 0, 0, 0, [1, 0.42], () => glow(ctx, 0, 0, 64, '#7FDCFF', 1, 'source-over'));
  const cracks = pen('M-46 6L-28 -2L-14 3L0 0L18 4L30 -3L50 5');
  ctx.lineCap = ctx.lineJoin = 'round';
  contour(ctx, cracks, '#2E8CFF', 7);
  contour(ctx, cracks, '#FFFFFF', 3);
  oval(ctx, 0, 0, 24, 7, '#FFFFFF');
};

/** Lightning from far above down to 0, 0, in three shapes. */
export const lightning = (ctx, frame) => {
  // The frame goes into the seed, so the three shapes differ. The way is built upwards from the
  // point it strikes.
  const rnd = dice(40 + frame);
  const way = [[0, 0]];
  for (let y = -52; y > -520; y -= 40 + rnd() * 26) way.push([(rnd() - 0.5) * 108, y]);
  const main = (c) => {
    for (const [x, y] of way) c.lineTo(x, y);
  };
  const twigs = (c) => {
    // The twigs start at points 2, 4 and 6 and lean right, left, right. Steps of at most 66 leave
    // eight points above the origin, so index 6 exists; much longer steps or a shorter bolt would
    // break this.
    for (const i of [2, 4, 6]) {
      const [x, y] = way[i];
      const side = i % 4 ? 1 : -1;
      c.moveTo(x, y);
      c.lineTo(x + side * 44, y + 26);
      c.lineTo(x + side * 62, y + 70);
    }
  };
  ctx.lineCap = ctx.lineJoin = 'round';
  // From wide and faint to narrow and white, so that the bright core ends on top of its own haze.
  for (const [wide, colour] of [
    [34, '#3A7AFF30'],
    [20, '#5CC8FF70'],
    [9, '#BFF0FF'],
    [4.5, '#FFFFFF'],
  ]) {
    contour(ctx, main, colour, wide);
    contour(ctx, twigs, colour, wide * 0.5);
  }
  glow(ctx, 0, 0, 70, '#BFF0FF', 1, 'source-over');
};

/** A star that breaks off the stone or the sky. */
export const spark = (ctx) => {
  glow(ctx, 0, 0, 26, '#7FDCFF', 0.9, 'source-over');
  sparkle(ctx, 0, 0, 20);
};

/** A piece of stone. */
export const crumb = (ctx) =>
  solid(
    ctx,
    pebble([
      [-9, -6],
      [4, -10],
      [11, 2],
      [2, 10],
      [-8, 6],
    ]),
    STONE,
    { r: 10, rim: 2 },
  );

// ── Beyond the last step ─────────────────────────────────────────────────────

/** The sky torn open from above: behind it shines another light, and cracks run on from its edges. */
export const rift = (ctx) => {
  const rnd = dice(5);
  const edge = (side) =>
    Array.from({ length: 14 }, (_, i) => {
      const t = i / 13;
      // The half width shrinks from 200 at the top (14 + 190 - 4) to about 22 at the foot. Odd
      // points are pushed outwards, which makes the edge jagged.
      const half = 14 + 190 * (1 - t) ** 1.5 + (i % 2 ? 26 : -4) * (1 - t * 0.7);
      return [side * half, -380 + 560 * t + 10 * rnd()];
    });
  const [left, right] = [edge(-1), edge(1)];
  const torn = (c) => {
    // Down the left edge and back up the right. `toReversed` gives a copy, and that matters:
    // `runs` still reads `right` from top to bottom.
    for (const [x, y] of [...left, ...right.toReversed()]) c.lineTo(x, y);
    c.closePath();
  };
  const runs = [
    [-1, left],
    [1, right],
  ].flatMap(([side, points]) =>
    [1, 3, 5, 7, 9].map((i) => {
      // Cracks start at odd points, the tips that stick out. The upper ones run farther: 177 ×
      // 1.2, about 212, for point 1 against 88 for point 9.
      const way = [points[i]];
      for (const part of [0.4, 0.35, 0.45]) {
        const [x, y] = way.at(-1);
        way.push([x + side * (190 - i * 13) * part, y + (rnd() - 0.4) * 74]);
      }
      return way;
    }),
  );
  const cracks = (c) => {
    for (const [[x, y], ...way] of runs) {
      c.moveTo(x, y);
      for (const point of way) c.lineTo(...point);
    }
  };
  ctx.lineJoin = ctx.lineCap = 'round';
  for (const [wide, alpha] of [
    [70, 0.14],
    [40, 0.26],
    [18, 0.6],
  ])
    contour(ctx, torn, fade('#4FA0FF', alpha), wide);
  for (const [wide, colour] of [
    [15, '#3C8CFF50'],
    [6, '#8CE0FF'],
    [2.6, '#FFFFFF'],
  ])
    contour(ctx, cracks, colour, wide);
  // Filled after the halos and cracks, so it hides their inner halves and the cracks seem to come
  // from behind the edge.
  fillShape(ctx, torn, vertical(ctx, -380, 170, '#FFFFFF', '#FFF3C0', '#A8E8FF', '#4C9CFF'));
  contour(ctx, torn, '#FFFFFF', 5);
};

/** The circle of signs that the great sword opens. */
export const circle = (ctx) => {
  const ring = (r, wide, colour) => contour(ctx, disc(0, 0, r), colour, wide);
  glow(ctx, 0, 0, 300, '#2E7BFF', 0.8, 'source-over');
  for (const [r, wide] of [
    [268, 7],
    [246, 2.5],
    [186, 4],
  ]) {
    ring(r, wide + 10, '#3C9CFF50');
    ring(r, wide, '#CDF4FF');
  }
  // Eight signs at radius 217 with circles of 25 fill 192 to 242, which fits between the rings at
  // 186 and 246.
  for (let i = 0; i < 8; i++)
    placed(ctx, ...polar((i / 8) * TAU, 217), (i / 8) * TAU, 1, () => {
      fillShape(ctx, star(0, 0, 20, 7, 4, 1), '#FFF3B0');
      contour(ctx, disc(0, 0, 25), '#8CE0FF', 2);
    });
  ctx.lineJoin = 'round';
  // Two squares an eighth of a turn apart make an eight-pointed star. Its corners reach about 184,
  // just within the ring at 186.
  for (const turn of [0, TAU / 8])
    placed(ctx, 0, 0, turn, 1, () => contour(ctx, slab(-130, -130, 260, 260, 4), '#9CE4FF', 3.4));
};

/** One of a hundred: small, with its tail of light, pointing down. */
export const fallingSword = (ctx) => {
  // The origin lies at the guard: the blade runs down to 84 and the tail up to -190. The guard is
  // drawn after the blade to cover its upper end.
  const tail = pen('M-9 -8L0 -190L9 -8Z');
  fillShape(ctx, tail, vertical(ctx, -190, -8, '#7FDCFF00', '#BFF0FFC0'));
  const { gold, sky } = tones;
  solid(ctx, pen('M-8 0L8 0L7 62L0 84L-7 62Z'), sky, {
    y: 40,
    r: 40,
    rim: 2.6,
    fill: vertical(ctx, 0, 84, '#FFFFFF', '#8CCBFF', '#3A7AE8'),
  });
  contour(ctx, pen('M0 6L0 70'), '#FFFFFF', 2.6);
  solid(ctx, pen('M-24 -9Q0 4 24 -9L18 6Q0 12 -18 6Z'), gold, { r: 16, rim: 2.2 });
  solid(ctx, slab(-4.5, -34, 9, 28, 4), tones.red, { y: -20, r: 14, rim: 2 });
  solid(ctx, disc(0, -37, 7), gold, { y: -37, r: 7, rim: 2 });
};

/** Seven of them, far off. */
export const swarm = (ctx) => {
  const rnd = dice(11);
  // The swords stand 44 apart from -130 to 134, up to 150 above or below the middle, at roughly a
  // third to half size.
  for (let i = 0; i < 7; i++)
    placed(ctx, -130 + i * 44, (rnd() - 0.5) * 300, 0, 0.34 + rnd() * 0.16, () => fallingSword(ctx));
};

/** The board for the number that still grows. */
export const tally = (ctx) => {
  const shape = pen(
    'M-214 -54L214 -54Q236 -54 248 -34L272 0L248 34Q236 54 214 54L-214 54Q-236 54 -248 34L-272 0L-248 -34Q-236 -54 -214 -54Z',
  );
  solid(ctx, shape, tones.navy, { r: 200, rim: 5, fill: vertical(ctx, -54, 54, '#2C4CC4', '#16267E', '#0E1858') });
  hollow(ctx, shape, 'rgba(4,8,50,.8)', 16, 0, 6);
  tube(ctx, shape, 10, tones.gold, 3);
  for (const side of [-1, 1]) {
    // The stars cover the board's pointed ends, which lie at 272 on either side.
    solid(ctx, star(side * 270, 0, 32, 13, 4), tones.gold, { x: side * 270, r: 28, rim: 3 });
    fillShape(ctx, disc(side * 270, 0, 8), mix('#2EC8FF', '#FFFFFF', 0.3));
    glint(ctx, side * 270 - 3, -3, 3, 2);
  }
};
