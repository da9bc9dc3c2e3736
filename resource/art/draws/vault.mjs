// The lamps of the prize vault: a stone in its copper setting, dark and lit.
import { glow } from '../base/light.mjs';
import { tones } from '../base/palette.mjs';
import { centred, disc, fillShape, solid, sparkle, star } from '../base/solid.mjs';

const { bronze, gold, navy } = tones;
const SIZE = [56, 56];

const lamp = (tone, isLit) =>
  centred(SIZE, (ctx) => {
    if (isLit) glow(ctx, 0, 0, 28, '#FFE27A', 1, 'source-over');
    solid(ctx, disc(0, 0, 22), bronze, { r: 22, rim: 2 });
    solid(ctx, disc(0, 0, 15), tone, { r: 15, rim: 2 });
    if (!isLit) return;
    fillShape(ctx, star(0, 0, 10, 4, 4), '#FFFFF0');
    sparkle(ctx, 8, -9, 10, '#FFFFFF');
  });

export const pictures = { fsbk_lamp: lamp(navy, false), fsbk_lampOn: lamp(gold, true) };
