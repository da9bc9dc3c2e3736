// Striped cloth, as market stalls and fairs have it.
import { tones } from '../../art/base/palette.mjs';
import { fillShape, placed, radial, slab, solid, tube, vertical, within } from '../../art/base/solid.mjs';
import { scallop } from '../../art/kit/ornaments.mjs';

const { gold, wood } = tones;

/** A cloth with a scalloped hem that hangs from 0, 0 down to `high`, with a golden rail over it. */
export function awning(ctx, half, high, cloth, trim, folds = 8) {
  const wide = (2 * half) / folds;
  const fall = (c) => {
    c.moveTo(-half, 0);
    c.lineTo(half, 0);
    for (let i = folds; i > 0; i--) {
      const right = i * wide - half;
      c.lineTo(right, high * 0.66);
      c.quadraticCurveTo(right - wide / 2, high * 1.3, right - wide, high * 0.66);
    }
    c.closePath();
  };
  solid(ctx, fall, cloth, { y: high / 2, r: half, rim: 3 });
  within(ctx, fall, () => {
    for (let i = 0; i < folds; i += 2)
      fillShape(
        ctx,
        slab(i * wide - half, 0, wide, high * 1.2, 0),
        vertical(ctx, 0, high, `${trim.light}D8`, `${trim.body}90`),
      );
    fillShape(ctx, slab(-half, 0, 2 * half, 12, 0), `${cloth.rim}50`);
  });
  solid(ctx, slab(-half - 8, -16, 2 * half + 16, 22, 10), gold, { y: -6, r: half, rim: 3 });
}

/** A stall's counter, 300 wide, as the `front` of a window's figure. */
export const counter = (cloth, trim) => (ctx) => {
  ctx.translate(0, 52);
  solid(ctx, slab(-138, -64, 276, 70, 8), wood, { y: -30, r: 140, rim: 3.4 });
  placed(ctx, 0, -74, 0, 1, () => awning(ctx, 146, 46, cloth, trim));
  tube(
    ctx,
    (c) => {
      c.moveTo(-138, 2);
      c.lineTo(138, 2);
    },
    7,
    gold,
    2,
  );
  placed(ctx, 0, -14, 0, 0.34, () => scallop(ctx, 100));
};

/** A booth 206 by 262 around 0, 0: cloth over calm ground between two poles. */
export const booth = (cloth, trim) => (ctx) => {
  const [half, high] = [103, 131];
  solid(ctx, slab(-half + 8, -high + 20, 2 * half - 16, 2 * high - 26, 14), cloth, {
    r: 170,
    rim: 3.4,
    fill: radial(ctx, 0, 0, 190, cloth.shade, cloth.rim),
  });
  for (const side of [-1, 1]) {
    tube(
      ctx,
      (c) => {
        c.moveTo(side * (half - 9), 20 - high);
        c.lineTo(side * (half - 9), high - 10);
      },
      11,
      gold,
      2.6,
    );
  }
  solid(ctx, slab(-half, high - 24, 2 * half, 24, 8), wood, { y: high - 12, r: half, rim: 3 });
  placed(ctx, 0, 20 - high, 0, 1, () => awning(ctx, half - 4, 48, cloth, trim, 6));
};
