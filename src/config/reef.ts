/** What a shell on the reef can hold, by its code: more picks, or a flag that is worth so many shots. */
export const FINDS: readonly { picks: number; rate: number }[] = [
  { picks: 2, rate: 0 },
  { picks: 1, rate: 0 },
  { picks: 0, rate: 366 },
  { picks: 0, rate: 266 },
  { picks: 0, rate: 166 },
  { picks: 0, rate: 66 },
];
/** From this code on the light runs down the super prizes; some of them bring more picks as well. */
export const SUPER = 10;
export const PRIZES: readonly { rate: number; picks?: number }[] = [
  { rate: 8888, picks: 4 },
  { rate: 2888, picks: 2 },
  { rate: 1888, picks: 1 },
  { rate: 888 },
  { rate: 666 },
  { rate: 388 },
];
export const worthOf = (code: number): number => (code < SUPER ? FINDS[code] : PRIZES[code - SUPER])?.rate ?? 0;
