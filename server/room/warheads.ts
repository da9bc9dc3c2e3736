import { PropEnum } from '../../src/config/enums/items';
import { uniform } from '../dice';

/** About what a warhead blasts out of the pond, and how its win is celebrated. */
export const WARHEADS: Readonly<Record<number, { coins: number; effect: number }>> = {
  [PropEnum.BRONZE_WARHEAD]: { coins: 1e9, effect: 1 },
  [PropEnum.SILVER_WARHEAD]: { coins: 1e10, effect: 2 },
  [PropEnum.GOLD_WARHEAD]: { coins: 5e10, effect: 3 },
  [PropEnum.BIND_GOLD_WARHEAD]: { coins: 5e10, effect: 3 },
  [PropEnum.NUCLEAR_WARHEAD]: { coins: 2e11, effect: 4 },
};
export const WARHEAD_IDS = Object.keys(WARHEADS).map(Number);

/** What some warheads of a kind bring when they go off. */
export const blast = (itemId: number, count: number): { coins: number; effect: number } | undefined => {
  const warhead = WARHEADS[itemId];
  return warhead && { ...warhead, coins: Math.round((warhead.coins * count * uniform(0.9, 1.1)) / 1e6) * 1e6 };
};
