// A leopard in full leap, in the pieces that an armature moves. One unit is a pixel.
import { area, disc, strokes } from '../base/figure.mjs';
import { curve } from '../base/points.mjs';
import { eyes, mouths } from '../heroes/faces.mjs';
import { ball, bar, piece, points } from '../heroes/forms.mjs';

/**
 * FUR, FAR and CREAM share one rim colour, so the near legs, the far legs and the muzzle keep the
 * same outline. Only the fill of FAR is darker, which sets the far legs back.
 */
const FUR = { light: '#FFF3B4', body: '#FFC640', shade: '#F08A22', rim: '#6B2608', dim: '#F2A468' };
const FAR = { light: '#F6C458', body: '#E89A2C', shade: '#BE6414', rim: '#6B2608', dim: '#D88850' };
const CREAM = { light: '#FFFFFF', body: '#FFF3D6', shade: '#FFD49A', rim: '#6B2608', dim: '#FFC9A0' };
const PINK = { light: '#FFD6D6', body: '#FF8E9E', shade: '#D85476', rim: '#6B2608' };
const SPOT = '#8A3A10';

/** Broken rings with a warm heart. */
const rosettes = (places) => (ctx) => {
  // A place is x, y, radius and an optional turn in radians; without the turn the ring starts at
  // angle 0.
  for (const [x, y, r, turn = 0] of places) {
    disc(ctx, x, y, r * 0.72, r * 0.6, '#F09A2A', turn);
    for (let i = 0; i < 4; i++) {
      // The step of 1.62 is a little more than a quarter turn (1.571). From turn 0 the spots sit
      // at 0, 1.62, 3.24 and 4.86, which leaves a last gap of about 1.42, so the ring looks
      // uneven.
      const a = turn + i * 1.62;
      // The extra 1.57 turns a spot by a quarter, so that its longer radius lies along the ring
      // and not across it.
      disc(ctx, x + Math.cos(a) * r, y + Math.sin(a) * r * 0.84, r * 0.5, r * 0.32, SPOT, a + 1.57);
    }
  }
};
const dots = (places) => (ctx) => {
  for (const [x, y, r, turn = 0] of places) disc(ctx, x, y, r, r * 0.66, SPOT, turn);
};
/**
 * Gives back a marks function, so the place is fixed here and the line width arrives on drawing.
 * With 158, -2 the three strokes run from x 152 to 167 at heights of about -9, -1 and 7, inside
 * the paw that ends at 172.
 */
const toes = (x, y) => (ctx, line) =>
  strokes(
    ctx,
    [-7, 1, 9].map((dy) => curve(points(`${x - 6} ${y + dy}, ${x + 9} ${y + dy + 1}`))),
    FUR.rim,
    line * 0.7,
  );

/** A foreleg reaches along the x axis from 0, 0, … */
const foreleg = (tone) => [
  piece('-26 -26, 10 -36, 56 -22, 104 -14, 138 -12, 138 12, 100 16, 50 24, 8 34, -24 26', tone, {
    depth: 10,
    marks: dots([
      [-2, -16, 8, 0.4],
      [22, -8, 7],
      [2, 10, 7],
      [44, 4, 6],
      [68, -6, 6],
      [90, 3, 5],
    ]),
  }),
  ball(148, 0, 24, 18, tone, { depth: 7, marks: toes(158, -2) }),
];
/** … a hind leg pushes off to the left. */
const haunch = (tone) => [
  ball(-138, 48, 27, 14, tone, { depth: 6 }),
  piece('34 -18, 24 26, -12 42, -52 48, -92 62, -124 60, -128 38, -96 28, -62 8, -40 -22, 0 -42', tone, {
    depth: 11,
    marks: dots([
      [6, -22, 9, 0.4],
      [-18, -8, 9],
      [10, 8, 8],
      [-12, 18, 7],
      [-44, 14, 7, -0.4],
      [-36, 32, 6],
      [-68, 32, 6, -0.4],
      [-94, 44, 5],
    ]),
  }),
];

const trunk = [
  piece(
    '120 -50, 70 -62, 10 -44, -54 -42, -110 -54, -146 -28, -136 16, -92 30, -36 14, 24 26, 76 50, 122 40, 140 -6',
    FUR,
    {
      depth: 15,
      // The cream belly comes first, so that rosettes near its edge stay on top. Its last two hex
      // digits are an alpha of 200 in 255, which lets some fur through. The call to rosettes only
      // builds a painter; it needs the second call with ctx to draw.
      marks(ctx) {
        area(ctx, curve(points('-90 34, -36 4, 24 12, 76 30, 130 16, 110 70, -80 66'), true), '#FFF0CCC8');
        rosettes([
          [-100, -26, 13, 0.4],
          [-64, -34, 14],
          [-26, -30, 14, 0.8],
          [14, -32, 13, 0.2],
          [52, -36, 13, 1],
          [-82, 2, 12, 1.2],
          [-44, -2, 12, 0.5],
          [-4, 0, 12, 1.4],
          [36, -4, 12, 0.3],
          [86, -24, 11, 0.9],
          [70, 8, 11],
          [-112, 4, 9, 0.7],
        ])(ctx);
      },
    },
  ),
];

/** The tail swings along bones from its root at 0, 0 to the left. */
const tail = [
  bar('0 0, 50 0, 100 0, 152 0', [13, 10], FUR, {
    depth: 6,
    // Both marks are laid out for the straight tail along y 0: four bands 24 apart, then a dark
    // tip from 118 whose edge is notched to 124 in the middle.
    marks(ctx) {
      for (const x of [26, 50, 74, 98]) disc(ctx, x, 0, 5.4, 14, SPOT);
      area(ctx, points('118 -20, 180 -20, 180 20, 118 20, 124 0'), '#6B2608');
    },
  }),
];

/**
 * The side is -1 or 1 and mirrors the ear about x 0; the pink inside sits 3 lower than the fur.
 */
const ear = (side) => [
  ball(side * 42, -46, 19, 19, FUR, { depth: 6 }),
  ball(side * 42, -43, 10, 11, PINK, { depth: 3 }),
];

const skull = [
  ...ear(-1),
  ...ear(1),
  piece('0 -60, -34 -52, -56 -24, -60 8, -48 32, -20 46, 0 48, 20 46, 48 32, 60 8, 56 -24, 34 -52', FUR, {
    depth: 12,
    marks: dots([
      [0, -44, 6],
      [-14, -36, 5, 0.5],
      [14, -36, 5, -0.5],
      [0, -27, 5],
      [-29, -41, 5, -0.6],
      [29, -41, 5, 0.6],
      [-50, -4, 6, 1.3],
      [50, -4, 6, -1.3],
      [-47, 14, 5, 1],
      [47, 14, 5, -1],
    ]),
  }),
  {
    // An entry with only a draw function has no outline; it blushes both cheeks before the muzzle
    // is laid over them.
    draw(ctx) {
      for (const side of [-1, 1]) {
        ctx.lineCap = 'round';
        disc(ctx, side * 36, 20, 13, 8, 'rgba(255,90,90,.34)');
      }
    },
  },
  piece('0 2, -20 6, -30 22, -22 36, 0 42, 22 36, 30 22, 20 6', CREAM, { depth: 6 }),
  ...eyes({
    skin: FUR.body,
    ink: '#4A1606',
    iris: '#12B89A',
    lid: 0.05,
    frown: 0.3,
    left: [-23, -6],
    right: [23, -6],
    wide: 13,
    high: 15,
  })[2],
  ...mouths(0, 24, 14, '#5A1606', { fangs: 0.62 })[1],
  piece('-11 4, 11 4, 7 12, 0 16, -7 12', PINK, { depth: 3 }),
  {
    // The whiskers fan out: the one from 18 ends at 13, the one from 25 at 31.2, because the last
    // term is 0 for the first and 11.2 for the second.
    draw(ctx, line) {
      strokes(
        ctx,
        [-1, 1].flatMap((side) =>
          [18, 25].map((y) => points(`${side * 27} ${y}, ${side * 58} ${y - 5 + (y - 18) * 1.6}`)),
        ),
        'rgba(255,255,255,.9)',
        line * 0.8,
      );
    },
  },
];

const paw = [
  ball(0, 0, 24, 20, FUR, {
    depth: 7,
    // Two short strokes split the front of the paw into three toes.
    marks(ctx, line) {
      strokes(
        ctx,
        [-8, 8].map((x) => points(`${x} 4, ${x} 17`)),
        FUR.rim,
        line * 0.8,
      );
    },
  }),
];

/**
 * Near and far legs come from the same builders and differ in tone alone, so a change of shape
 * reaches both pairs.
 */
export const leopard = {
  skull,
  trunk,
  tail,
  paw,
  near: { front: foreleg(FUR), hind: haunch(FUR) },
  far: { front: foreleg(FAR), hind: haunch(FAR) },
};
