/*
 * Stacks the title from back to front, so the letters on their plaque cover the middle of the
 * ornaments and the pearl lies on top.
 */
import { pearl, placed } from '../base/solid.mjs';
import { carved } from './carving.mjs';
import { finFan, scallop, trident } from './ornaments.mjs';

/**
 * Keep x rising, since carved measures from the first entry to the last.
 */
const TITLE = [
  ['潮', -358, 0, 1.13, -0.05],
  ['汐', -114, 16, 1, 0.03],
  ['猎', 112, -4, 1.08, -0.02],
  ['手', 356, 10, 1.12, 0.05],
];

/** The game's name around 0, 0; about 1100 wide. */
export function logo(ctx) {
  for (const side of [-1, 1])
    placed(ctx, side * 440, 6, 0, [side, 1], () => finFan(ctx, [120, 158, 182, 186, 176, 150, 112]));
  placed(ctx, 4, -30, 0, 1, () => scallop(ctx, 178));
  placed(ctx, 14, 10, -0.12, 1, () => trident(ctx));
  carved(ctx, TITLE);
  pearl(ctx, -6, -126, 24);
}
