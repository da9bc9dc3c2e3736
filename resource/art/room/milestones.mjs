// What a better gun brings, on the announcement that it makes: packs, and features that open with it.
import { tones } from '../base/palette.mjs';
import { centred, disc, fillShape, hollow, pearl, radial, solid, sparkle, tube } from '../base/solid.mjs';
import { icon } from '../icons/icons.mjs';

/** A medallion with the thing itself. */
const medallion = (tone, draw) =>
  centred([100, 86], (ctx) => {
    // The coloured face has radius 32 on this disc of 39, so a golden ring of 7 stays visible.
    solid(ctx, disc(0, 0, 39), tones.gold, { r: 39, rim: 2.6 });
    // The gradient is centred up and to the left of the face, which places the light there.
    fillShape(ctx, disc(0, 0, 32), radial(ctx, -8, -12, 36, tone.light, tone.body, tone.shade));
    hollow(ctx, disc(0, 0, 32), tone.rim, 7, 0, 3);
    // The drawer works around the origin, in the middle of the face. The sparkle follows it so
    // that it lies over the thing shown.
    draw(ctx);
    sparkle(ctx, 26, -24, 9);
  });
const named = (tone, name, size = 54) => medallion(tone, (ctx) => icon(ctx, name, 0, 0, size));
const { sky, teal, violet, orange, red } = tones;

export const pictures = {
  gunLvup_1: named(teal, '木宝箱'),
  gunLvup_2: named(sky, '银宝箱'),
  gunLvup_3: named(violet, '金宝箱'),
  gunLvup_4: medallion(sky, (ctx) => {
    // A large pearl a little below the middle, with three small ones placed in a triangle around
    // it.
    solid(ctx, disc(0, 3, 19), tones.pearl, { r: 19, rim: 2 });
    for (const [x, y] of [
      [-21, 15],
      [21, 15],
      [0, -22],
    ])
      pearl(ctx, x, y, 6);
  }),
  gunLvup_6: { like: 'gunLvup_r3' },
  gunLvup_7: { like: 'gunLvup_r4' },
  gunLvup_8: { like: 'gunLvup_r2' },
  gunLvup_9: named(red, '排行榜'),
  gunLvup_11: medallion(orange, (ctx) => {
    tube(ctx, disc(0, 0, 29), 2, tones.gold, 1);
    icon(ctx, '骰子', 0, 0, 52);
  }),
};
