/*
 * Draws a platform set with ice shards and a barrel of three crystals held by silver arms, both
 * around the pivot at 0, 0. Depth comes from the order of drawing alone, so whatever stands behind
 * must be painted first.
 */
import { glow } from '../base/light.mjs';
import { cabochon, plate, platform, shard, trace, turned } from './metal.mjs';

export const crystalBase = (ctx) => {
  for (const side of [-1, 1]) {
    shard(ctx, { x: side * 58, y: 24, angle: side * 0.75, length: 50, width: 18 });
    shard(ctx, { x: side * 48, y: 14, angle: side * 0.42, length: 52, width: 16 });
  }
  platform(ctx, { foot: 'silver', drum: 'ice', top: 'silver', light: '#B8F8FF' });
  // These shards follow the platform and so stand in front of it, unlike the pair above.
  for (const side of [-1, 1]) {
    shard(ctx, { x: side * 66, y: 46, angle: side * 0.9, length: 34, width: 15 });
    shard(ctx, { x: side * 54, y: 52, angle: side * 0.35, length: 30, width: 14 });
  }
  cabochon(ctx, { x: 0, y: 46, r: 7, color: '#7C5CFF', metal: 'silver' });
};

export const crystalBarrel = (ctx) => {
  glow(ctx, 0, -80, 66, '#57D0FA', 0.7);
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
  // Paints the same cup again over the feet of the crystals. Hollow leaves out its upper face,
  // which would otherwise hide them.
  turned(ctx, [cup], { hollow: true });
  cabochon(ctx, { x: 0, y: 22, r: 8, color: '#57D0FA', metal: 'silver' });
};
