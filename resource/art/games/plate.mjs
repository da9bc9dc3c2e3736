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

const { gold, red, sky, leaf, violet, silver, stone } = tones;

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
    jewel: red,
  },
  // The crocodile's wheel, the jade compass, the ship's compass, the reef's shells and the old chest.
  wheel: {
    metal: gold,
    body: ['#FFA24A', '#E8501E', '#9A2410'],
    field: ['#2A0A4E', '#4E1A7E', '#38105E'],
    light: '#C08AFF',
    jewel: violet,
  },
  rings: {
    metal: gold,
    body: ['#4AD8B0', '#12867E', '#06505A'],
    field: ['#032A36', '#0C525C', '#063C48'],
    light: '#7CFFE0',
    jewel: leaf,
  },
  helm: {
    metal: gold,
    body: ['#6AB4FF', '#2462D0', '#122E8A'],
    field: ['#06143E', '#123274', '#0A2058'],
    light: '#8CD0FF',
    jewel: red,
  },
  shells: {
    metal: gold,
    body: ['#FFB0A4', '#F0587E', '#A82260'],
    field: ['#3E0A4A', '#74185E', '#520E4C'],
    light: '#FFA8C8',
    jewel: sky,
  },
  chest: {
    metal: gold,
    body: ['#E8A864', '#A4622E', '#5E2E14'],
    field: ['#2C0E08', '#5A2410', '#3E160A'],
    light: '#FFC27A',
    jewel: red,
  },
  lost: {
    metal: silver,
    body: ['#8EA2C4', '#5F759C', '#43587E'],
    field: ['#1C2840', '#33456A', '#283858'],
    light: '#B8CCEA',
    jewel: stone,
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

/** The plate of a game, by its name or its looks; one after the other when it takes turns. */
export const plateOf =
  (...looks) =>
  (ctx, frame = 0) => {
    const look = LOOKS[looks[frame]] ?? looks[frame];
    cartouche(ctx, look);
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
      gem(ctx, 0, 0, 11, look.jewel);
    });
    glint(ctx, -250, -70, 34, 3, -0.06, 0.9);
  };
export const plate = plateOf('won');
/** The grey plate of a loss, whole. */
export const dull = (ctx) => cartouche(ctx, LOOKS.lost);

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

/** Golden, and violet as energy is. */
const RAYS = [
  ['#FFE9A0E0', '#FFC24A88', '#FF9A2E00'],
  ['#E8D0FFE0', '#A46CFFA0', '#6A3CFF00'],
];
/** Twelve even rays: a twelfth of a turn brings them home. */
export function rays(ctx, frame = 0) {
  const light = radial(ctx, 0, 0, 400, ...RAYS[frame]);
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
export const bloom = (ctx, frame = 0) => {
  ctx.scale(1.6, 1);
  glow(ctx, 0, 0, 250, frame ? '#8A5CFF' : '#FFB02E', 0.85, 'source-over');
};
