/*
 * Paints three guns, bronze, steel and crystal, each as a base and a barrel, straight onto the
 * context it is given. The functions return nothing and hand nothing to one another; within one,
 * later calls cover earlier ones, so the order of calls is the depth of the parts. Both halves are
 * laid out around x 0, and the barrels run from y 38 towards negative y, where their mouths lie.
 */
import { Path2D } from '@napi-rs/canvas';
import { disc, glow } from '../base/light.mjs';
import { bore, cabochon, METALS, plate, platform, shard, studs, trace, turned } from './metal.mjs';

export const bronzeBase = (ctx) => {
  platform(ctx, { foot: 'wood', drum: 'navy', top: 'bronze', light: '#FFB36A' });
  studs(ctx, { y: 35, rx: 69, ry: 31, count: 9, r: 3.2, metal: 'gold' });
};

export const bronzeBarrel = (ctx) => {
  // The first two numbers of a row are its start and end along y, from 38 at the foot to -86 at
  // the mouth; the bore repeats that -86 and has to move with the last row.
  turned(ctx, [
    [38, 33, 8, 10, 'gold'],
    [32, 24, 15, 22, 'bronze'],
    [24, -12, 28, 25, 'bronze'],
    [-10, -19, 28, 27.5, 'navy', 1],
    [-19, -56, 23.5, 20, 'bronze'],
    [-55, -61, 23, 23, 'gold', 1],
    [-61, -77, 19, 26, 'bronze'],
    [-77, -86, 29, 29, 'gold', 1],
  ]);
  bore(ctx, { y: -86, r: 21, metal: 'bronze', light: '#FF9A3C' });
  cabochon(ctx, { x: 0, y: 9, r: 8, color: '#2F9BFF' });
};

export const steelBase = (ctx) => {
  for (const side of [-1, 1]) {
    plate(
      ctx,
      trace(
        [
          [52, 0],
          [80, 5],
          [92, 24],
          [82, 44],
          [54, 50],
        ],
        side,
      ),
      'steel',
      [side * 70 - 18, 0, side * 70 + 18, 50],
    );
    // Lies within the steel plate, x 56 to 85 inside 52 to 92, so a steel border stays visible
    // around the navy.
    plate(
      ctx,
      trace(
        [
          [56, 8],
          [77, 11],
          [85, 24],
          [78, 38],
          [56, 42],
        ],
        side,
      ),
      'navy',
      [side * 70 - 18, 4, side * 70 + 18, 44],
      { outline: 1.4, bevel: 1 },
    );
  }
  platform(ctx, { foot: 'steel', drum: 'navy', top: 'steel', light: '#5CF0FF' });
  studs(ctx, { y: 19, rx: 59, ry: 26, count: 7, r: 3.4, metal: 'ice' });
};

export const steelBarrel = (ctx) => {
  for (const side of [-1, 1]) {
    plate(
      ctx,
      trace(
        [
          [20, 28],
          [40, 20],
          [47, -6],
          [40, -38],
          [20, -50],
        ],
        side,
      ),
      'navy',
      [side * 32 - 14, -50, side * 32 + 14, 28],
    );
    plate(
      ctx,
      trace(
        [
          [33, 13],
          [37, 10],
          [41, -7],
          [36, -30],
          [32, -32],
          [36, -7],
        ],
        side,
      ),
      'ice',
      [0, -32, 0, 13],
      { outline: 1.2, bevel: 0.8 },
    );
  }
  turned(ctx, [
    [38, 30, 14, 20, 'navy'],
    [30, -22, 28, 27, 'steel'],
    [-22, -33, 31, 29, 'navy', 1],
  ]);
  for (const x of [-15, 15]) {
    turned(
      ctx,
      [
        [-32, -50, 12, 12, 'steel'],
        [-50, -56, 13.5, 13.5, 'gold'],
        [-56, -86, 11.5, 11, 'steel'],
        [-86, -102, 14, 13.5, 'navy', 0.6],
        [-102, -107, 14.5, 14.5, 'steel'],
      ],
      { x },
    );
    bore(ctx, { x, y: -107, r: 10, metal: 'navy', light: '#5CF0FF' });
  }
  // Drawn after both barrels so that it bridges them: it reaches from x -17 to 17, past their
  // middles at -15 and 15.
  const clamp = new Path2D();
  clamp.roundRect(-17, -77, 34, 12, 4);
  plate(ctx, clamp, 'steel', [0, -77, 0, -65], { outline: 1.6, bevel: 1 });
  // disc leaves its path on the context and the fill below paints whatever path is current, so no
  // new path may begin in between.
  disc(ctx, 0, -71, 2.6);
  ctx.fillStyle = METALS.steel.rim;
  ctx.fill();
  const cell = new Path2D();
  cell.roundRect(-9, -14, 18, 36, 9);
  plate(ctx, cell, 'ice', [0, -14, 0, 22]);
  glow(ctx, 0, 4, 26, '#5CF0FF', 0.5);
  ctx.fillStyle = 'rgba(255,255,255,0.9)';
  ctx.beginPath();
  ctx.roundRect(-5, -10, 4, 17, 2);
  ctx.fill();
};

export const crystalBase = (ctx) => {
  for (const side of [-1, 1]) {
    shard(ctx, { x: side * 58, y: 24, angle: side * 0.75, length: 50, width: 18 });
    shard(ctx, { x: side * 48, y: 14, angle: side * 0.42, length: 52, width: 16 });
  }
  platform(ctx, { foot: 'silver', drum: 'ice', top: 'silver', light: '#B8F8FF' });
  // Drawn after the platform, so these shorter shards stand before it while the first four stand
  // behind.
  for (const side of [-1, 1]) {
    shard(ctx, { x: side * 66, y: 46, angle: side * 0.9, length: 34, width: 15 });
    shard(ctx, { x: side * 54, y: 52, angle: side * 0.35, length: 30, width: 14 });
  }
  cabochon(ctx, { x: 0, y: 46, r: 7, color: '#7C5CFF', metal: 'silver' });
};

export const crystalBarrel = (ctx) => {
  glow(ctx, 0, -80, 66, '#57D0FA', 0.7);
  // Kept by name because it is painted twice: here beneath the shards, and near the end over their
  // lower ends.
  const cup = [-2, -15, 26, 30, 'gold'];
  turned(ctx, [[38, 32, 10, 13, 'silver'], [32, 8, 25, 28, 'navy'], [8, -2, 31, 29, 'silver', 1], cup]);
  shard(ctx, { x: -10, y: -10, angle: -0.26, length: 80, width: 19 });
  shard(ctx, { x: 10, y: -10, angle: 0.26, length: 80, width: 19 });
  shard(ctx, { x: 0, y: -8, length: 124, width: 31 });
  for (const side of [-1, 1]) {
    plate(
      ctx,
      trace(
        [
          [20, -4],
          [46, -24, 41, -60],
          [38, -84, 20, -100],
          [31, -78, 29, -58],
          [28, -30, 8, -6],
        ],
        side,
      ),
      'silver',
      [side * 26 - 14, -98, side * 26 + 14, -4],
      { bevel: 1.2 },
    );
  }
  turned(ctx, [cup], { hollow: true });
  cabochon(ctx, { x: 0, y: 22, r: 8, color: '#57D0FA', metal: 'silver' });
};
