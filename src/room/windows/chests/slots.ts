import type { T_BG2Award } from '../../../config/awards';
import { PropEnum } from '../../../config/enums/items';
import type { Reward } from '../../../core/config/bag';

/** What lies in a slot of the opened chest; level 1 is the best. */
export interface Slot extends Reward {
  level: number;
}
const SLOTS = 6;
const WORST = 4;
/** Crystals of the other kind count ten times as much. */
const FINE_CRYSTAL = 60021;
const SCORES: Readonly<Record<number, readonly number[]>> = {
  [PropEnum.CRYSTAL]: [3000, 2000, 1000],
  [FINE_CRYSTAL]: [300, 200, 100],
};
/** From these tiers on a prize is one level lower. */
const STEPS = [2, 5, 7];

export const isScore = ({ itemId }: Reward): boolean => itemId in SCORES;
/** An amount below every tier is as low as can be. */
const levelOf = ({ itemId, count }: Reward, tiers: readonly number[]): number => {
  const least = SCORES[itemId];
  if (least) return 1 + least.filter((score) => count < score).length;
  const tier = tiers.findIndex((one) => count >= one);
  return tier < 0 ? WORST : 1 + STEPS.filter((step) => tier >= step).length;
};

/** What was won, and beside it what could have been. */
export const slotsOf = (won: readonly Reward[], prizes: readonly T_BG2Award[]): Slot[] => {
  const tiersOf = (itemId: number): readonly number[] => prizes.find(({ award }) => award === itemId)?.count ?? [];
  const hasScore = won.some(isScore);
  const others = prizes
    .map(({ award }) => ({ itemId: award, count: 0, level: WORST }))
    .filter((one) => one.itemId && !won.some(({ itemId }) => itemId === one.itemId) && !(hasScore && isScore(one)));
  return [...won.map((one) => ({ ...one, level: levelOf(one, tiersOf(one.itemId)) })), ...others].slice(0, SLOTS);
};
