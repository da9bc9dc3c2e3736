/** What the steps of each of the sword's ladders are worth, in shots; beyond the last one the sky opens. */
export const SWORD_LADDERS: readonly (readonly number[])[] = [
  [100, 300, 600, 1000, 1700, 2500],
  [200, 600, 1200, 2200, 4000, 6000],
  [100, 200, 400, 700, 1000, 1500],
  [400, 1000, 2000, 4000, 7000, 9000],
  [600, 1500, 3000, 6000, 9000, 15_000],
];
/** From factor to factor the rabbit's toys wake up, in thousands of shots. */
export const WAKING_LADDERS: readonly (readonly number[])[] = [
  [4, 7, 27, 57],
  [5, 17, 47, 177],
  [2, 6, 11, 27],
];
