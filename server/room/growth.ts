import type { T_Fish } from '../../src/config/fish';
import { GROWING, gainOf, grown } from '../../src/config/growth';
import type { Swimmer } from './Pond';

/** What a fish that grows shows as it comes: its worth in shots, or in coins for shots of this price. */
export const firstValue = ({ resRunUrl, score }: T_Fish, price: number): number | undefined => {
  const counted = GROWING[resRunUrl];
  return counted && score * (counted === 'coins' ? price : 1);
};
export const grow = (fish: Swimmer, price: number): void => {
  if (fish.value !== undefined) fish.value = grown(fish.kind, fish.value, gainOf(price, fish.kind.score));
};
/** How many shots of this price a fish is worth just now; what it shows in coins is never less than one. */
export const shotsIn = ({ kind, value }: Swimmer, price: number): number => {
  if (value === undefined) return kind.score;
  return GROWING[kind.resRunUrl] === 'coins' ? Math.max(1, value / price) : value;
};
