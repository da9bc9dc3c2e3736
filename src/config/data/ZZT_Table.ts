import type { T_ZZT } from '../activities';
import { numbered } from './rewards';

/** The reel of prices, the reel of bonuses in percent, and the bonuses of its super state. */
const REELS = [
  [8, 28, 58, 88, 108, 208, 308, 608],
  [20, 120, 150, 80, 250, 30, 180, 220, 50, 200],
  [300, 500, 450, 650, 400, 800, 550, 350, 600, 1000],
];

const slots = REELS.flatMap((reel, kind) =>
  reel.map((add, place) => {
    // Only a price sells something: coins in units of ten thousand.
    const price = kind === 0;
    return {
      sid: place + 1,
      type: kind + 1,
      add,
      base: price ? add * 100_000 : 0,
      erbase: price ? add * 100_000 : 0,
      shopId: price ? 182 + place : 0,
      ershopId: price ? 226 + place : 0,
    };
  }),
);

export const ZZT_Table: T_ZZT[] = numbered(slots.map((slot) => ({ ...slot })));
