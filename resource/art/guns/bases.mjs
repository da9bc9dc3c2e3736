// The bases that turrets stand on. Each has the metals of its gun and something of its character at the sides.
import { cabochon, plate, platform, shard, studs, trace } from './metal.mjs';

/**
 * Each entry draws its ornament around the pivot at 0, 0 and gets the context, a metal and the
 * drum's metal as trim. They go down before the platform, which then covers their inner ends. A
 * new entry needs the same arguments, because draw calls every one in the same way.
 */
export const SIDES = {
  bare: () => {},
  wings(ctx, metal) {
    for (const side of [-1, 1]) {
      // trace mirrors the outline, but the box is only moved: it runs from 54 to 94 on the right
      // and from -94 to -54 on the left. Its left end stays left, so both wings are lit from the
      // same direction.
      plate(
        ctx,
        trace(
          [
            [48, 6],
            [74, -8, 92, 10],
            [82, 8, 80, 18],
            [100, 20, 96, 38],
            [86, 30, 78, 42],
            [70, 50, 50, 46],
          ],
          side,
        ),
        metal,
        [side * 74 - 20, -4, side * 74 + 20, 44],
      );
    }
  },
  plates(ctx, metal, trim) {
    for (const side of [-1, 1]) {
      // The outer plate must come first, since the trim plate below lies on top of it and leaves
      // its edge showing as a frame.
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
        metal,
        [side * 70 - 18, 0, side * 70 + 18, 50],
      );
      // The inset ends at x 85 where the outer plate ends at 92, so a frame of 7 remains at the
      // point. Its thinner outline and bevel keep that frame visible. This is the one ornament
      // that reads trim, and plate has no default metal, so trim must be given.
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
        trim,
        [side * 70 - 18, 4, side * 70 + 18, 44],
        { outline: 1.4, bevel: 1 },
      );
    }
  },
  flames(ctx, metal) {
    for (const side of [-1, 1]) {
      // Each row is a root and a tip. The first gives a flame that starts at 48, -2, bends out to
      // its tip at 84, -18 and returns to 52, 20. Lower flames are drawn later and overlap the
      // upper ones.
      for (const [x, y, tx, ty] of [
        [52, 4, 84, -18],
        [58, 14, 98, 4],
        [62, 26, 98, 30],
      ]) {
        // The box runs from right to left on both sides, 80 to 52 for the first flame on the right
        // and -52 to -80 on the left, so the fill starts light at the right.
        plate(
          ctx,
          trace(
            [
              [x - 4, y - 6],
              [x + 16, y - 4, tx, ty],
              [x + 26, y + 12, x, y + 16],
            ],
            side,
          ),
          metal,
          [side * (x + 14) + 14, ty, side * (x + 14) - 14, y + 14],
          { bevel: 1 },
        );
      }
    }
  },
  shards(ctx, metal) {
    for (const side of [-1, 1]) {
      // A shard grows upwards and a positive angle turns it clockwise, so multiplying by side
      // leans both outwards. The outer shard goes first and the inner one overlaps it.
      shard(ctx, { x: side * 58, y: 26, angle: side * 0.85, length: 44, width: 17, metal });
      shard(ctx, { x: side * 50, y: 16, angle: side * 0.5, length: 42, width: 15, metal });
    }
  },
  petals(ctx, metal) {
    for (const side of [-1, 1]) {
      for (const [x, y, tx, ty] of [
        [54, 0, 90, -6],
        [58, 16, 102, 18],
        [54, 32, 90, 44],
      ]) {
        // Here the box is mirrored with the petal, from side * x to side * tx, so the colour runs
        // from light at the root to dark at the tip on both sides.
        plate(
          ctx,
          trace(
            [
              [x - 6, y - 8],
              [x + 20, y - 16, tx, ty],
              [x + 20, y + 18, x - 6, y + 10],
            ],
            side,
          ),
          metal,
          [side * x, y - 10, side * tx, y + 12],
          { bevel: 1 },
        );
      }
    }
  },
  clouds(ctx, metal) {
    for (const side of [-1, 1]) {
      // Centre and radius of each puff. The order matters where they overlap: the lowest lies in
      // front.
      for (const [x, y, r] of [
        [70, 4, 13],
        [84, 20, 14],
        [70, 38, 13],
      ]) {
        // Four bends with their control points on the corners of a square make a puff slightly
        // fuller than a circle: on the diagonals it reaches 1.06 * r. The shape is symmetrical, so
        // mirroring only moves its centre.
        plate(
          ctx,
          trace(
            [
              [x - r, y],
              [x - r, y - r, x, y - r],
              [x + r, y - r, x + r, y],
              [x + r, y + r, x, y + r],
              [x - r, y + r, x - r, y],
            ],
            side,
          ),
          metal,
          [side * x - r, y - r, side * x + r, y + r],
        );
      }
    }
  },
};

/** Key: sides, their metal, then foot, drum, top, the light in the well and the jewel in front. */
const BASES = {
  gb1: ['wings', 'gold', 'gold', 'navy', 'gold', '#FFE38A', '#F23D45'],
  v1: ['bare', 'bronze', 'wood', 'navy', 'bronze', '#FFB36A', '#2F9BFF'],
  v2: ['shards', 'ice', 'silver', 'navy', 'silver', '#5CF0FF', '#57D0FA'],
  v3: ['clouds', 'ruby', 'gold', 'ruby', 'gold', '#FFE38A', '#FFC93C'],
  v4: ['flames', 'violet', 'gold', 'violet', 'gold', '#D0A8FF', '#9468FF'],
  v5: ['petals', 'night', 'steel', 'night', 'violet', '#B08CFF', '#F23D45'],
  v6: ['plates', 'steel', 'steel', 'navy', 'steel', '#5CF0FF', '#57D0FA'],
  v7: ['wings', 'pearl', 'gold', 'navy', 'gold', '#FFF3B0', '#F23D45'],
  v8: ['flames', 'flame', 'gold', 'ruby', 'gold', '#FF8A3D', '#35E0C0'],
  v9: ['shards', 'frost', 'gold', 'ice', 'silver', '#D8FBFF', '#7C5CFF'],
  a1: ['clouds', 'rose', 'pearl', 'rose', 'gold', '#FFD4E6', '#FF5C8A'],
  a2: ['flames', 'ruby', 'night', 'ruby', 'gold', '#FF8A3D', '#FFC93C'],
  a3: ['flames', 'gold', 'gold', 'ruby', 'gold', '#FFE38A', '#F23D45'],
  a4: ['petals', 'rose', 'silver', 'violet', 'rose', '#FFD4E6', '#FF5C8A'],
  a5: ['clouds', 'jade', 'gold', 'ruby', 'gold', '#FFE38A', '#3FD0A0'],
  a6: ['petals', 'violet', 'wood', 'flame', 'night', '#FFB04A', '#9468FF'],
  a7: ['plates', 'ice', 'silver', 'navy', 'silver', '#D8FBFF', '#2F9BFF'],
  a8: ['flames', 'flame', 'steel', 'ruby', 'steel', '#FFB04A', '#FF7A1E'],
  a9: ['flames', 'jade', 'gold', 'jade', 'gold', '#C4FBE2', '#F23D45'],
  a10: ['wings', 'silver', 'silver', 'ice', 'pearl', '#FFFFFF', '#2F9BFF'],
  a11: ['wings', 'flame', 'gold', 'flame', 'gold', '#FFE27A', '#F23D45'],
  a12: ['plates', 'jade', 'night', 'jade', 'steel', '#6FE8C0', '#3FD0A0'],
  a13: ['petals', 'violet', 'gold', 'violet', 'gold', '#DCC8FF', '#FF86B8'],
  a14: ['plates', 'wood', 'bronze', 'wood', 'bronze', '#FFB36A', '#E0A040'],
  a15: ['wings', 'navy', 'gold', 'night', 'gold', '#FFE38A', '#2F9BFF'],
  a16: ['clouds', 'gold', 'jade', 'gold', 'jade', '#FFF3B0', '#F23D45'],
  a17: ['shards', 'violet', 'gold', 'night', 'violet', '#DCC8FF', '#9468FF'],
  a18: ['petals', 'jade', 'pearl', 'jade', 'gold', '#C4FBE2', '#FF86B8'],
  a19: ['flames', 'ruby', 'gold', 'night', 'ruby', '#FF8A3D', '#FFC93C'],
  a20: ['wings', 'violet', 'pearl', 'violet', 'gold', '#FFF3B0', '#FF5C8A'],
  a21: ['shards', 'ruby', 'gold', 'ruby', 'night', '#FF8A3D', '#F23D45'],
  a23: ['clouds', 'gold', 'ruby', 'gold', 'ruby', '#FFE38A', '#35E0C0'],
  a35: ['clouds', 'rose', 'gold', 'pearl', 'gold', '#FFD4E6', '#FF86B8'],
  a36: ['wings', 'ice', 'gold', 'navy', 'silver', '#D8FBFF', '#57D0FA'],
  a38: ['petals', 'jade', 'gold', 'pearl', 'jade', '#C4FBE2', '#3FD0A0'],
  a40: ['wings', 'ice', 'silver', 'ice', 'gold', '#D8FBFF', '#2F9BFF'],
  a41: ['shards', 'ice', 'silver', 'violet', 'ice', '#5CF0FF', '#7C5CFF'],
};

/**
 * Turns one row of BASES into a picture. The row is read by position, so the order of its seven
 * entries must match this list.
 */
const base = ([side, metal, foot, drum, top, light, jewel]) => ({
  size: [216, 132],
  draw(ctx) {
    // Puts the pivot in the middle of the width and 44 below the top, which leaves 88 below it for
    // the foot, its shadow and the jewel.
    ctx.translate(108, 44);
    SIDES[side](ctx, metal, drum);
    platform(ctx, { foot, drum, top, light });
    // The studs follow the middle of the drum: y 19 lies halfway between its edges at 26 and 12,
    // and 59 is about its radius there.
    studs(ctx, { y: 19, rx: 59, ry: 26, count: 8, r: 3.2, metal: top });
    // Last, because the setting reaches 8 * 1.42 = 11.4 from its centre and overlaps the two
    // middle studs.
    cabochon(ctx, { x: 0, y: 52, r: 8, color: jewel, metal: top });
  },
});

export const pictures = Object.fromEntries(Object.entries(BASES).map(([key, look]) => [`gunbg_${key}`, base(look)]));
