// The days of a month's calendar: their colours tell how dear a reward is.
import { dayGround } from '../kit/cells.mjs';

const [WIDTH, HEIGHT, NAME] = [116, 144, 34];
const day = (quality) => ({
  size: [WIDTH, HEIGHT],
  draw: (ctx) => dayGround(ctx, WIDTH, HEIGHT, quality, NAME),
});

export const pictures = { w3gift_b6: day(2), w3gift_b5: day(3), w3gift_b3: day(4), w3gift_b4: day(5) };
