/** The phoenix's eggs, round by round: how sure the left and the right one are, in percent. */
export const EGG_CHANCES: readonly (readonly [left: number, right: number])[] = [
  [100, 90],
  [80, 70],
  [60, 50],
  [50, 40],
  [30, 20],
];
/** What they add, in shots: one table for a whole game. */
export const EGG_WORTHS: readonly (readonly (readonly [left: number, right: number])[])[] = [
  [
    [200, 250],
    [400, 600],
    [600, 800],
    [800, 1000],
    [1600, 2400],
  ],
  [
    [200, 250],
    [600, 800],
    [800, 1000],
    [1500, 2000],
    [2400, 3000],
  ],
  [
    [600, 800],
    [800, 1000],
    [1500, 2000],
    [3000, 4000],
    [6000, 8000],
  ],
  [
    [1200, 1600],
    [1600, 2000],
    [3000, 4000],
    [6000, 8000],
    [12_000, 16_000],
  ],
  [
    [2400, 3200],
    [3200, 4000],
    [6000, 8000],
    [12_000, 16_000],
    [24_000, 32_000],
  ],
];
