// Barrels and what grows from their sides. A barrel stands on its pivot and its muzzle is 105 pixels above.
import { glow } from '../../art/base/light.mjs';
import { lerp } from '../../art/base/numbers.mjs';
import { dragonBarrel } from '../../art/guns/dragon.mjs';
import { bore, feather, METALS, plate, shard, trace, turned } from '../../art/guns/metal.mjs';

/**
 * The bores and the dragon's scale both use this height. The last rows of `cannon`, `slim`, `bell`
 * and `twin` end at a literal -105, so a change here has to be made there too, or the bores leave
 * their rims.
 */
export const MUZZLE = 105;

/** Each takes the metals of body, trim and bands, and the light that waits inside. */
export const BARRELS = {
  cannon: (ctx, body, trim, bands, light) => {
    // Rows run from the foot upwards, y falling from 40 to -105: start, end, half-width at each,
    // metal. [-77, -94, 19, 26] widens from 38 to 52 pixels across. Each row starts where the one
    // before it ends, or a pixel earlier, so that no gap shows.
    turned(ctx, [
      [40, 33, 9, 12, trim],
      [33, 24, 17, 24, bands],
      [24, -20, 30, 27, body, 1],
      [-20, -29, 30, 28, bands, 1],
      [-29, -72, 23, 20, body],
      [-71, -77, 23, 23, trim, 1],
      [-77, -94, 19, 26, body],
      [-94, -105, 29, 29, trim, 1],
    ]);
    // The bore comes after the metal because it lies on the finished end: radius 21 within a rim
    // of half-width 29.
    bore(ctx, { y: -MUZZLE, r: 21, metal: body, light });
  },
  slim: (ctx, body, trim, bands, light) => {
    turned(ctx, [
      [40, 32, 11, 15, bands],
      [32, -12, 27, 25, body, 2],
      [-12, -20, 28, 27, trim, 1],
      [-20, -30, 22, 20, bands],
      [-30, -62, 17, 16, body],
      [-62, -68, 20, 20, trim, 1],
      [-68, -96, 15, 14, bands],
      [-96, -105, 20, 20, trim, 1],
    ]);
    bore(ctx, { y: -MUZZLE, r: 14, metal: body, light });
  },
  bell: (ctx, body, trim, bands, light) => {
    // The last row but one doubles its half-width from 16 to 32, which makes the flare; the wide
    // bore of 27 needs the rim of 35 around it.
    turned(ctx, [
      [40, 33, 9, 13, trim],
      [33, -14, 24, 22, body, 8],
      [-14, -22, 27, 26, trim, 1],
      [-22, -60, 18, 16, body],
      [-60, -67, 19, 19, bands, 1],
      [-67, -96, 16, 32, body],
      [-96, -105, 35, 35, trim, 1],
    ]);
    bore(ctx, { y: -MUZZLE, r: 27, metal: body, light });
  },
  twin: (ctx, body, trim, bands, light) => {
    turned(ctx, [
      [40, 32, 14, 20, bands],
      [32, -20, 30, 29, body, 1],
      [-20, -32, 33, 31, trim, 1],
    ]);
    // The pipes stand 16 to each side and are at most 15.5 in half-width, so one pixel stays free
    // between them. They start at -31, a pixel inside the body that ends at -32, and are painted
    // over it.
    for (const x of [-16, 16]) {
      const pipe = [
        [-31, -50, 13, 13, body],
        [-50, -56, 15, 15, trim],
        [-56, -86, 12, 12, body],
        [-86, -99, 15, 14, bands, 0.6],
        [-99, -105, 15.5, 15.5, trim],
      ];
      turned(ctx, pipe, { x });
      bore(ctx, { x, y: -MUZZLE, r: 11, metal: bands, light });
    }
  },
  /** The dragon's own, mask and all. */
  dragon: (ctx) => {
    // 105 / 120 is 0.875: what the drawing has at a height of 120 lands on the muzzle. The metals
    // and the light are ignored here, and the scale stays on the context after the call.
    ctx.scale(MUZZLE / 120, MUZZLE / 120);
    dragonBarrel(ctx);
  },
  /** A great crystal among lesser ones. */
  crystal: (ctx, body, trim, bands, light) => {
    // This row is used twice: with the base before the shards, then hollow after them, so that
    // their roots sit between the two.
    const cup = [-6, -20, 27, 31, trim];
    glow(ctx, 0, -66, 60, light, 0.7);
    turned(ctx, [[40, 33, 10, 13, trim], [33, 4, 26, 29, bands], [4, -6, 32, 30, trim, 1], cup]);
    shard(ctx, { x: -11, y: -14, angle: -0.3, length: 66, width: 19, metal: body });
    shard(ctx, { x: 11, y: -14, angle: 0.3, length: 66, width: 19, metal: body });
    shard(ctx, { x: 0, y: -12, length: 98, width: 32, metal: body });
    turned(ctx, [cup], { hollow: true });
  },
};

/**
 * Points are a start of two numbers, then fours: a bend and the place the curve reaches. The box
 * is left, top, right, bottom. The result is a painter, so each use below still has to call it
 * with `ctx`.
 */
const across = (points, metal, box, options) => (ctx) => plate(ctx, trace(points), metal, box, options);

/** What stands at the right side, from its joint at 0, 0; the left one is its mirror image. */
export const SIDES = {
  feathers: (ctx, main, inner) => {
    // Later rows are shorter and painted over the roots of the longer ones. The wings in
    // `endings.mjs` use this drawing too and change with it.
    const rows = [
      { metal: main, width: 21, from: 1.95, to: 0.42, lengths: [46, 62, 77, 90, 98, 96] },
      { metal: main, width: 19, from: 1.85, to: 0.5, lengths: [33, 45, 56, 64, 62] },
      { metal: inner, width: 17, from: 1.7, to: 0.6, lengths: [24, 32, 39, 40] },
    ];
    for (const { metal, width, from, to, lengths } of rows) {
      lengths.forEach((length, i) => {
        // Angles are spread evenly: the first row goes from 1.95 to 0.42 in five steps of about
        // 0.31. A row needs at least two lengths, as a single one would give 0 / 0 and an angle of
        // NaN.
        feather(ctx, { x: 0, y: 0, length, width, metal, angle: lerp(from, to, i / (lengths.length - 1)) });
      });
    }
  },
  bat: (ctx, main, inner) => {
    // Tips of the bones. They repeat three corners of the larger outline below, so both have to
    // move together.
    const bones = [
      [92, -34],
      [80, 4],
      [48, 26],
    ];
    across(
      [
        [0, -6],
        [22, -58, 66, -72],
        [62, -50, 92, -34],
        [72, -22, 80, 4],
        [58, -6, 48, 26],
        [34, 6, 0, 16],
      ],
      main,
      [10, -60, 60, 20],
    )(ctx);
    across(
      [
        [10, -8],
        [30, -46, 60, -58],
        [58, -44, 78, -32],
        [62, -18, 68, -4],
        [50, -12, 42, 12],
        [28, 0, 10, 6],
      ],
      inner,
      [20, -50, 50, 10],
      { outline: 1, bevel: 1 },
    )(ctx);
    ctx.lineCap = 'round';
    for (const [x, y] of bones) {
      ctx.strokeStyle = METALS[main].rim;
      ctx.lineWidth = 5;
      ctx.beginPath();
      ctx.moveTo(4, -4);
      // The bend lies half way out and 14 higher: for the tip 92, -34 it is 46, -31.
      ctx.quadraticCurveTo(x * 0.5, y * 0.5 - 14, x, y);
      ctx.stroke();
      ctx.strokeStyle = METALS[main].body;
      ctx.lineWidth = 2.4;
      // The path is still the current one: 2.4 of body colour over 5 of rim leaves 1.3 of rim on
      // either side.
      ctx.stroke();
    }
  },
  fins: (ctx, main, inner) => {
    across(
      [
        [0, -14],
        [28, -52, 74, -66],
        [60, -46, 68, -34],
        [84, -34, 88, -24],
        [66, -20, 64, -6],
        [74, 0, 72, 12],
        [40, 8, 0, 16],
      ],
      main,
      [10, -60, 60, 10],
    )(ctx);
    // Tips of three thin ribs on the finished fin. The edges of a rib bend 10 apart, for 60, -52
    // at 30, -33 and 30, -23, and meet at the tip.
    for (const [x, y] of [
      [60, -52],
      [72, -24],
      [60, 5],
    ]) {
      across(
        [
          [6, -2],
          [x * 0.5, y * 0.5 - 7, x, y],
          [x * 0.5, y * 0.5 + 3, 6, 3],
        ],
        inner,
        [0, -30, 40, 10],
        { outline: 0.8, bevel: 0.6 },
      )(ctx);
    }
  },
  flames: (ctx, main, inner) => {
    // The tip is exactly x, y; `size` changes only the root and the first bend. At 1.2 the root
    // spans y 12 to -10.8.
    const tongue = (x, y, size, metal) =>
      across(
        [
          [0, 10 * size],
          [x * 0.3, 8 * size, x * 0.52, y * 0.4 + 8],
          [x * 0.7, y * 0.6 + 8, x, y],
          [x * 0.46, y * 0.8 - 8, x * 0.24, y * 0.4 - 10],
          [x * 0.1, -4, 0, -9 * size],
        ],
        metal,
        [0, y, x * 0.6, 10],
        { bevel: 1 },
      )(ctx);
    for (const [x, y, size, metal] of [
      [34, -84, 1.2, main],
      [66, -62, 1.2, main],
      [80, -26, 1.1, main],
      [68, 10, 1, main],
      [40, -44, 0.8, inner],
      [48, -12, 0.7, inner],
    ])
      tongue(x, y, size, metal);
  },
  blades: (ctx, main, inner) => {
    for (const [turn, length, metal] of [
      [1.5, 66, main],
      [1, 86, main],
      [0.5, 96, main],
      [0.75, 44, inner],
    ]) {
      // Each angle counts from upright; without save and restore they would add up. The tip 5, -66
      // turned by 1.5 comes to about 66, 0, level with the joint.
      ctx.save();
      ctx.rotate(turn);
      across(
        [
          [-8, 4],
          [-16, -length * 0.5, 5, -length],
          [14, -length * 0.5, 8, 4],
        ],
        metal,
        [-8, -length, 8, 0],
      )(ctx);
      ctx.restore();
    }
  },
  plates: (ctx, main, inner) => {
    across(
      [
        [0, 26],
        [26, 24, 34, 8],
        [42, -22, 34, -44],
        [20, -58, 0, -50],
      ],
      main,
      [0, -50, 36, 26],
    )(ctx);
    across(
      [
        [8, 14],
        [22, 10, 25, 0],
        [30, -18, 25, -34],
        [16, -42, 8, -38],
      ],
      inner,
      [0, -38, 28, 14],
      { outline: 1.4, bevel: 1 },
    )(ctx);
  },
  clouds: (ctx, main, inner) => {
    for (const [x, y, r, metal] of [
      [46, -36, 22, main],
      [62, -6, 19, main],
      [34, 8, 18, main],
      [26, -22, 20, inner],
    ]) {
      // Four curves with their bends on the corners of the square make a slightly squarish round:
      // half way along each, the edge is 1.06 r from the middle.
      const curl = trace([
        [x - r, y],
        [x - r, y - r, x, y - r],
        [x + r, y - r, x + r, y],
        [x + r, y + r, x, y + r],
        [x - r, y + r, x - r, y],
      ]);
      plate(ctx, curl, metal, [x - r, y - r, x + r, y + r]);
      ctx.strokeStyle = METALS[metal].rim;
      ctx.lineWidth = 2.4;
      ctx.lineCap = 'round';
      ctx.beginPath();
      // The spiral takes 29 points, from turn 0 to 8.4, while its reach shrinks from 0.66 r to
      // 0.13 r: 14.5 to 2.9 for r 22. At 10.5 the reach would be 0 and then negative, so the limit
      // has to stay below that. The first `lineTo` on an empty path only sets the start.
      for (let turn = 0; turn < 8.6; turn += 0.3) {
        const reach = r * 0.66 * (1 - turn / 10.5);
        ctx.lineTo(x + Math.cos(turn + 2.2) * reach, y + Math.sin(turn + 2.2) * reach);
      }
      ctx.stroke();
    }
  },
  petals: (ctx, main, inner) => {
    for (const [turn, length, width, metal] of [
      [1.75, 56, 30, main],
      [0.62, 92, 52, main],
      [1.15, 74, 40, main],
      [0.66, 56, 28, inner],
      [1.2, 42, 20, inner],
    ]) {
      ctx.save();
      ctx.rotate(turn);
      // The bends lie a full `width` out, but such a curve goes only half way to its bend: a width
      // of 52 gives 26 on each side, which is what the box spans.
      across(
        [
          [0, 0],
          [-width, -length * 0.6, 0, -length],
          [width, -length * 0.6, 0, 0],
        ],
        metal,
        [-width * 0.5, -length, width * 0.5, 0],
      )(ctx);
      ctx.restore();
    }
  },
  shards: (ctx, main, inner) => {
    for (const [turn, length, width, metal] of [
      [1.6, 50, 16, main],
      [0.45, 82, 20, main],
      [1.05, 76, 20, main],
      [0.75, 50, 15, inner],
      [1.35, 38, 13, inner],
    ]) {
      shard(ctx, { x: 0, y: 0, angle: turn, length, width, metal });
    }
  },
  claws: (ctx, main, inner) => {
    // The arm goes first, because the hook starts at 30, 2 and covers its end at 38, -4.
    across(
      [
        [0, 10],
        [24, 14, 38, -4],
        [30, -18, 0, -8],
      ],
      inner,
      [0, -10, 36, 10],
    )(ctx);
    across(
      [
        [30, 2],
        [62, 4, 74, -26],
        [76, -48, 62, -66],
        [62, -44, 52, -34],
        [50, -46, 38, -56],
        [20, -30, 30, 2],
      ],
      main,
      [28, -60, 66, 0],
    )(ctx);
    // This strip follows the inner edge of the hook and repeats its bend at 62, -44, so the two
    // have to be changed together.
    across(
      [
        [60, -62],
        [62, -44, 53, -35],
        [62, -36, 68, -46],
      ],
      inner,
      [52, -60, 66, -36],
      { outline: 0.8, bevel: 0.6 },
    )(ctx);
  },
};
