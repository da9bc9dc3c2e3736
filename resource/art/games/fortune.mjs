// The god of wealth's board: a wheel that chooses its size, cells, coins, the god who gathers them, and his bowls.
import { outlinesOf, paint } from '../base/figure.mjs';
import { glow } from '../base/light.mjs';
import { polar, TAU } from '../base/numbers.mjs';
import { tones } from '../base/palette.mjs';
import {
  centred,
  disc,
  fillShape,
  glint,
  hollow,
  pearl,
  pen,
  placed,
  radial,
  rays,
  slab,
  solid,
  sparkle,
  tube,
  vertical,
  within,
} from '../base/solid.mjs';
import { field, hub, lamps, peg, rim } from '../draws/wheel.mjs';
import { TONES } from '../heroes/forms.mjs';
import { beards, hats } from '../heroes/hair.mjs';
import { headOf } from '../heroes/person.mjs';
import { standing } from '../heroes/puppet.mjs';
import { CAST } from '../heroes/sages.mjs';
import { ingot } from '../looks/motifs.mjs';
import { pile } from '../minigames/dig.mjs';

const { bronze, gold, red, silver } = tones;
const LACQUER = ['#8A1230', '#5A0822'];

// ── The wheel ────────────────────────────────────────────────────────────────

const R = 180;
/** Boards as [rows, columns, field, bowl], clockwise from the top. */
const BOARDS = [
  [5, 7, 'hong', gold],
  [3, 5, 'qing', bronze],
  [5, 5, 'zi', silver],
];
/** A small board, cell by cell. */
const sign = (ctx, rows, columns, tone) => {
  // `x` and `y` are half the size of the grid: five rows of seven give 36.4 and 26. The frame adds
  // 5 on each side.
  const [step, x, y] = [10.4, (columns * 10.4) / 2, (rows * 10.4) / 2];
  solid(ctx, slab(-x - 5, -y - 5, x * 2 + 10, y * 2 + 10, 7), tone, { r: 40, rim: 2.4 });
  fillShape(ctx, slab(-x - 1, -y - 1, x * 2 + 2, y * 2 + 2, 3), '#3A0418');
  for (let row = 0; row < rows; row++)
    for (let i = 0; i < columns; i++)
      fillShape(ctx, slab(i * step - x + 1.2, row * step - y + 1.2, step - 2.4, step - 2.4, 2), '#FFF0A8');
};

/**
 * Nine fields of 40 degrees repeat the three boards three times. The fields are turned back by a
 * quarter because angle 0 points right and the first belongs at the top; the signs are moved up by
 * hand and need no such turn.
 */
const wheel = (ctx) => {
  const angle = TAU / 9;
  for (let i = 0; i < 9; i++) placed(ctx, 0, 0, i * angle - TAU / 4, 1, () => field(ctx, BOARDS[i % 3][2], R, angle));
  // A second loop, so that no field is painted over the sign or the peg of its neighbour. Pegs
  // take half a step more and so stand on the borders between fields.
  for (let i = 0; i < 9; i++) {
    const [rows, columns, , tone] = BOARDS[i % 3];
    placed(ctx, 0, 0, i * angle, 1, () =>
      placed(ctx, 0, -R * 0.69, 0, columns > 5 ? 0.82 : 0.96, () => sign(ctx, rows, columns, tone)),
    );
    peg(ctx, R - 10, (i + 0.5) * angle - TAU / 4);
  }
  rim(ctx, R);
  lamps(R)(ctx, 3);
  // The hub covers the middle, where the nine tips meet, and so comes after them.
  hub(ctx, 50);
  placed(ctx, 0, -2, 0, 0.96, () => ingot(ctx));
};

/**
 * It points down with its tip at 40; the ingot comes last and hides the blunt upper end.
 */
const pointer = (ctx) => {
  solid(ctx, pen('M-17 -14C-20 8 -11 24 0 40C11 24 20 8 17 -14Q0 -26 -17 -14Z'), red, { y: 8, r: 28, rim: 3 });
  fillShape(ctx, pen('M-9 -8C-10 6 -6 17 -2 26C-3 14 -3 2 -2 -10Z'), 'rgba(255,255,255,.6)');
  placed(ctx, 0, -20, 0, 0.82, () => ingot(ctx));
};

// ── The board ────────────────────────────────────────────────────────────────

const cell = (ctx) => {
  // Drawn from the upper left corner, not around 0, 0, and as large as the `size` in `pictures`;
  // change both together. The slabs step inwards, leaving a dark edge of 1.5 and a gold one of
  // 2.5.
  fillShape(ctx, slab(0, 0, 104, 90, 12), gold.rim);
  fillShape(ctx, slab(1.5, 1.5, 101, 87, 11), vertical(ctx, 0, 90, '#FFE98A', '#E0901E'));
  const field = slab(4, 4, 96, 82, 9);
  fillShape(ctx, field, vertical(ctx, 4, 86, ...LACQUER));
  hollow(ctx, field, 'rgba(30,0,14,.85)', 9, 0, 4);
};

const board = (ctx) => {
  // The same size stands again in `pictures`, and the two must agree.
  const [wide, high] = [400, 300];
  const outer = slab(6, 6, wide - 12, high - 12, 34);
  solid(ctx, outer, red, { x: wide / 2, y: high / 2, r: 260, rim: 5, edge: 1.6 });
  tube(ctx, slab(13, 13, wide - 26, high - 26, 28), 9, gold, 2.8);
  const field = slab(34, 34, wide - 68, high - 68, 14);
  fillShape(ctx, field, '#4A0620');
  hollow(ctx, field, 'rgba(20,0,12,.9)', 12, 0, 5);
  tube(ctx, field, 5, gold, 2);
  // One corner piece serves four times: a scale of -1 mirrors it, so that at the upper right its
  // point 6, 22 lands on 394, 22. It stays within 60 of the edges, the number given as `borders`.
  for (const [x, y, across, down] of [
    [0, 0, 1, 1],
    [wide, 0, -1, 1],
    [0, high, 1, -1],
    [wide, high, -1, -1],
  ])
    placed(ctx, x, y, 0, [across, down], () => {
      const corner = pen('M6 22Q6 6 22 6L52 6C60 16 54 27 42 26C46 38 38 46 26 42C27 54 16 60 6 52Z');
      solid(ctx, corner, gold, { x: 26, y: 26, r: 26, rim: 3 });
      solid(ctx, disc(23, 23, 10), tones.leaf, { x: 23, y: 23, r: 10, rim: 2.6 });
      glint(ctx, 19.5, 19, 3, 2);
    });
};

/** A coin whose middle waits for a number; `r` is its half. */
const coin = (ctx, r) => {
  // A darker disc, shifted by 1 and 3, shows below the face as the thickness of the coin.
  solid(ctx, disc(1, 3, r), { ...gold, light: '#F7A816', body: '#E58A06', shade: '#B85F00' }, { r, rim: 3 });
  solid(ctx, disc(0, 0, r), gold, { r, rim: 1.4, edge: 1.4 });
  const middle = disc(0, 0, r * 0.72);
  fillShape(ctx, disc(0, 0, r * 0.76), gold.rim);
  fillShape(ctx, middle, radial(ctx, 0, -r * 0.2, r, '#D42C44', '#8A1230', '#6A0A28'));
  hollow(ctx, middle, 'rgba(40,0,20,.8)', 6, 0, 3);
  // Twelve studs at 0.88 of the radius, on the gold ring between the dark line at 0.76 and the
  // edge.
  for (let i = 0; i < 12; i++) fillShape(ctx, disc(...polar((i / 12) * TAU, r * 0.88), r * 0.045), '#A85200');
  glint(ctx, -r * 0.6, -r * 0.64, r * 0.2, r * 0.08, -0.75);
};

/** He leaves the wings of his cap at home: on a coin his smile counts. */
const FACE = standing({
  ...CAST.caishenbig,
  pieces: {
    ...headOf({
      kind: 'smiling',
      mouth: 'open',
      mouthWide: 5,
      brow: { colour: '#3D3676', width: 2.4, tilt: 0.8, y: -22 },
      hair: TONES.ink,
      fringe: 'swept',
      cheeks: '255,70,80',
      hat: hats.official(TONES.red, '#FFC93C').slice(2),
    }),
    beard: beards.thin(TONES.ink),
  },
});
/** The god's head within a box around 0, 0. */
const god = (ctx, wide, high) => {
  // The outlines are flattened to a list of points, whose least and greatest values give the box
  // around the head. A change to the hat or beard is therefore fitted without new numbers here.
  const all = FACE.flatMap(outlinesOf).flat();
  const [xs, ys] = [0, 1].map((axis) => all.map((point) => point[axis]));
  const [left, right, top, bottom] = [Math.min(...xs), Math.max(...xs), Math.min(...ys), Math.max(...ys)];
  // The smaller of the two ratios fits the head into the box without stretching it.
  const size = Math.min(wide / (right - left), high / (bottom - top));
  placed(ctx, 0, 0, 0, size, () => {
    // The shift is inside the scaled `placed`, so it is in the figure's own units and brings the
    // middle of its box to 0, 0.
    ctx.translate(-(left + right) / 2, -(top + bottom) / 2);
    // Divided by the scale, so that the line is still 2.2 thick once the figure is scaled.
    paint(ctx, FACE, 2.2 / size);
  });
};

const collector = (ctx) => {
  glow(ctx, 0, 8, 62, '#FFD24A', 0.9, 'source-over');
  placed(ctx, 0, 17, 0, 1, () => {
    coin(ctx, 49);
    // The rays reach 44 and are cut at 36, about the edge of the coin's dark middle, which is 35.3
    // for a coin of 49.
    within(ctx, disc(0, 0, 36), () => rays(ctx, 0, 0, 44, '#FFD24A', { count: 10 }));
  });
  placed(ctx, 0, -6, 0, 1, () => god(ctx, 104, 124));
  // Painted last, as it lies over the foot of the head: the head's box ends at 56 and the band
  // starts at 36.
  const band = slab(-43, 36, 86, 29, 14.5);
  solid(ctx, band, red, { y: 50, r: 40, rim: 2.6, fill: vertical(ctx, 36, 65, '#A8142E', '#5A0822') });
  tube(ctx, band, 3, gold, 1.2);
};

// ── The bowls ────────────────────────────────────────────────────────────────

const bowl = (tone, jewel, step) => (ctx) => {
  // `step` is 0, 1 or 2 and decides how full the bowl is. The first has no glow, and the sparkles
  // are kept for the last.
  if (step) glow(ctx, 0, -24, 64, '#FFD24A', 0.9, 'source-over');
  // The fullest pile is scaled down most. It is painted before the belly and the brim, which hide
  // its foot so that it seems to lie inside.
  placed(ctx, 0, -26, 0, [1.02, 0.98, 0.73][step], () => pile(step + 1)(ctx));
  for (const side of [-1, 1]) {
    tube(ctx, pen(`M${side * 84} -10C${side * 118} -26 ${side * 116} 24 ${side * 82} 22`), 11, tone, 3);
    solid(ctx, pen(`M${side * 34} 66L${side * 62} 56L${side * 58} 86L${side * 42} 86Z`), tone, {
      x: side * 50,
      y: 72,
      r: 16,
      rim: 3,
    });
  }
  const belly = pen('M-92 -14L92 -14C96 36 58 76 0 76C-58 76 -96 36 -92 -14Z');
  solid(ctx, belly, tone, { y: 24, r: 90, rim: 4, edge: 1.6 });
  const field = pen('M-70 3Q0 12 70 3Q68 28 52 47Q0 62 -52 47Q-68 28 -70 3Z');
  fillShape(ctx, field, vertical(ctx, 0, 56, ...LACQUER));
  hollow(ctx, field, 'rgba(30,0,14,.85)', 9, 0, 4);
  // The last bowl is itself gold, and a gold line would hardly show on it.
  tube(ctx, field, 4, step === 2 ? red : gold, 1.6);
  const brim = slab(-98, -25, 196, 19, 9.5);
  solid(ctx, brim, tone, { y: -16, r: 96, rim: 3.4, edge: 1.3 });
  // Odd places get pearls and even ones jewels, seven in all. It works left of the middle too,
  // since -3 % 2 is -1, which counts as true.
  for (let i = -3; i <= 3; i++) {
    if (i % 2) pearl(ctx, i * 27, -16, 4.4);
    else {
      solid(ctx, disc(i * 27, -16, 6), jewel, { x: i * 27, y: -16, r: 6, rim: 1.8 });
      glint(ctx, i * 27 - 2, -18, 2, 1.3);
    }
  }
  if (step === 2)
    for (const [x, y, r] of [
      [-78, -52, 12],
      [74, -60, 15],
      [88, 40, 10],
    ])
      sparkle(ctx, x, y, r, '#FFFBE0');
};

export const pictures = {
  luckyCaiShen_wheel: centred(460, wheel),
  luckyCaiShen_pos: centred([60, 80], pointer),
  murvartcaiShen_gezi: { size: [104, 90], borders: 12, draw: cell },
  luckyCaiShen_board: { size: [400, 300], borders: 60, draw: board },
  murvartcaiShen_tb: centred(96, (ctx) => coin(ctx, 43)),
  murvartcaiShen_csb: centred([110, 140], collector),
  murvartcaiShen_jbp00: centred([230, 180], bowl(bronze, tones.teal, 0)),
  murvartcaiShen_jbp01: centred([230, 180], bowl(silver, tones.sky, 1)),
  murvartcaiShen_jbp02: centred([230, 180], bowl(gold, red, 2)),
};
