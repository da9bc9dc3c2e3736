// The plate that tells what a game has won: its frame, what a dearer win wears, and the grey one of a loss.
import { glow } from '../base/light.mjs';
import { TAU } from '../base/numbers.mjs';
import { tones } from '../base/palette.mjs';
import {
  castShadow,
  contour,
  disc,
  fillShape,
  glint,
  hollow,
  pearl,
  pen,
  placed,
  radial,
  sheen,
  solid,
  tube,
  vertical,
  within,
} from '../base/solid.mjs';
import { both, gem, leafOf } from '../looks/motifs.mjs';

const { gold, red, sky, silver, stone } = tones;

const FRAME = pen(
  'M-276 -64Q0 -82 276 -64C312 -62 338 -36 338 0C338 36 312 62 276 64Q0 82 -276 64C-312 62 -338 36 -338 0C-338 -36 -312 -62 -276 -64Z',
);
const FIELD = pen(
  'M-262 -47Q0 -62 262 -47C292 -45 312 -27 312 0C312 27 292 45 262 47Q0 62 -262 47C-292 45 -312 27 -312 0C-312 -27 -292 -45 -262 -47Z',
);

const LOOKS = {
  won: {
    metal: gold,
    body: ['#F2485C', '#C3123F', '#8E0A38'],
    field: ['#3A0630', '#640C44', '#4A0838'],
    light: '#FF8A7A',
  },
  lost: {
    metal: silver,
    body: ['#8EA2C4', '#5F759C', '#43587E'],
    field: ['#1C2840', '#33456A', '#283858'],
    light: '#B8CCEA',
  },
};

/** A frame of 676 by 150 with calm ground for an amount. */
function cartouche(ctx, { metal, body, field, light }) {
  ctx.save();
  castShadow(ctx, 'rgba(20,2,30,.6)', 16, 0, 9);
  fillShape(ctx, FRAME, metal.rim);
  ctx.restore();
  fillShape(ctx, FRAME, vertical(ctx, -74, 74, ...body));
  tube(ctx, FRAME, 13, metal, 3);
  fillShape(ctx, FIELD, vertical(ctx, -54, 54, ...field));
  within(ctx, FIELD, () => sheen(ctx, 0, 62, 300, 70, light, 0.5));
  hollow(ctx, FIELD, 'rgba(14,0,20,.9)', 13, 0, 6);
  contour(ctx, FIELD, metal.rim, 5);
  contour(ctx, FIELD, metal.light, 2);
}

export function plate(ctx) {
  cartouche(ctx, LOOKS.won);
  both(ctx, (_, side) => {
    placed(ctx, 325, 0, 0, [side, 1], () => pearl(ctx, 0, 0, 15));
    for (const [x, y] of [
      [296, -49],
      [296, 49],
    ])
      solid(ctx, disc(x, y, 5), gold, { x, y, r: 5, rim: 1.8, edge: 0.6 });
  });
  placed(ctx, 0, 76, 0, 1, () => {
    both(ctx, () => {
      for (const [x, turn, size] of [
        [14, 1.35, 1.15],
        [40, 1.72, 0.9],
      ])
        leafOf(ctx, x, 2, turn, size, gold);
    });
    solid(ctx, disc(0, 0, 17), gold, { r: 17, rim: 3 });
    gem(ctx, 0, 0, 11, red);
  });
  glint(ctx, -250, -70, 34, 3, -0.06, 0.9);
}

/** Where the grey plate breaks, from above to below. */
const CRACK = [
  [34, -90],
  [8, -52],
  [30, -26],
  [-10, 6],
  [16, 30],
  [-20, 60],
  [-6, 92],
];
/** One half of the grey plate: side -1 is the left one. */
export const broken = (side) => (ctx) => {
  const half = (c) => {
    for (const [x, y] of CRACK) c.lineTo(x, y);
    c.lineTo(side * 380, 110);
    c.lineTo(side * 380, -110);
    c.closePath();
  };
  within(ctx, half, () => {
    cartouche(ctx, LOOKS.lost);
    for (const [x, y] of [
      [-325, 0],
      [325, 0],
    ])
      solid(ctx, disc(x, y, 15), stone, { x, y, r: 15, rim: 3 });
    const edge = (c) => {
      for (const [x, y] of CRACK) c.lineTo(x, y);
    };
    ctx.lineJoin = 'round';
    contour(ctx, edge, '#16203A', 4);
  });
};

const POINTS = [
  [-104, -74],
  [-56, -102],
  [0, -126],
  [56, -102],
  [104, -74],
];
/** A crown of 220 by 160 that stands on 0, 0. */
export function crown(ctx) {
  solid(ctx, pen('M-76 -14C-78 -78 78 -78 76 -14Z'), red, { y: -40, r: 70, rim: 3.4 });
  solid(
    ctx,
    pen(
      'M-82 -6Q-92 -44 -104 -74Q-84 -58 -74 -40Q-68 -74 -56 -102Q-38 -74 -30 -44Q-18 -88 0 -126Q18 -88 30 -44Q38 -74 56 -102Q68 -74 74 -40Q84 -58 104 -74Q92 -44 82 -6Q0 18 -82 -6Z',
    ),
    gold,
    { y: -50, r: 100, rim: 4, edge: 1.7 },
  );
  for (const [x, y, r] of [
    [-54, -52, 5],
    [0, -62, 8],
    [54, -52, 5],
  ])
    gem(ctx, x, y, r, x ? red : sky);
  solid(ctx, pen('M-86 -14Q0 12 86 -14L82 14Q0 42 -82 14Z'), gold, { y: 4, r: 84, rim: 4, edge: 1.5 });
  for (const [x, y, r, tone] of [
    [0, 14, 11, red],
    [-38, 10, 8, sky],
    [38, 10, 8, sky],
    [-68, 2, 5.4, red],
    [68, 2, 5.4, red],
  ])
    gem(ctx, x, y, r, tone);
  for (const [x, y] of POINTS) pearl(ctx, x, y, x ? 9 : 12);
}

/** Twelve even rays: a twelfth of a turn brings them home. */
export function rays(ctx) {
  const light = radial(ctx, 0, 0, 400, '#FFE9A0E0', '#FFC24A88', '#FF9A2E00');
  for (let i = 0; i < 12; i++)
    for (const half of [0.11, 0.06])
      fillShape(
        ctx,
        (c) => {
          c.moveTo(0, 0);
          c.arc(0, 0, 400, (i / 12) * TAU - half, (i / 12) * TAU + half);
        },
        light,
      );
}
export const bloom = (ctx) => {
  ctx.scale(1.6, 1);
  glow(ctx, 0, 0, 250, '#FFB02E', 0.85, 'source-over');
};
