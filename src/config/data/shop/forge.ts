/*
 * Makes one pack for each gun, with coins, item 40014 and four ores that all grow with the price.
 */
import type { Pair } from '../../table';
import { repeat } from '../rewards';
import { COINS_A_TICKET, type Good, HIDDEN, items, tickets } from './good';

/** The packs of the forged guns, 15 to 60: dearer every few guns. */
const PRICES = [6, 18, 28, 68, 98, 128, 198, 328, 648];
const GUNS = 46;
const FIRST_GUN = 15;

export const forgePacks: Good[] = repeat(GUNS, (place) => {
  // Place 5 gives 45 / 46, still the first price; place 45 gives 8.8, the last.
  const price = PRICES[Math.floor((place * PRICES.length) / GUNS)];
  // Price 6 gives 90, 23, 10 and 6.
  const ores: Pair[] = [70002, 70001, 70003, 70004].map((ore, rarity) => [
    ore,
    Math.ceil((price * 15) / (rarity + 1) ** 2),
  ]);
  return {
    id: 358 + place,
    name: `${FIRST_GUN + place}阶炮倍礼包`,
    type: HIDDEN,
    price: tickets(price),
    award: items([10001, price * COINS_A_TICKET], [40014, price * 10], ...ores),
  };
});
