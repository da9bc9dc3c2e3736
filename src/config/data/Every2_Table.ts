/*
 * Builds six price steps; step one owns shop ids 72 to 74, step two 75 to 77.
 */
import type { T_Every2 } from '../offers';

export const Every2_Table: T_Every2[] = [1, 9, 28, 68, 98, 128].map((price, place) => ({
  id: place + 1,
  price,
  shopid: [0, 1, 2].map((step) => 72 + 3 * place + step),
}));
