/** What the three wheels of the feast show, from sector to sector. */
export const STRIPS = [
  [6, 4, 3, 5, 4, 5, 9, 3, 4, 5, 3, 5],
  [7, 4, 3, 5, 4, 5, 10, 3, 4, 5, 3, 5],
  [8, 4, 3, 5, 4, 5, 11, 3, 4, 5, 3, 5],
] as const;
/** Dishes that count as the same. */
const KINDS: Readonly<Record<number, number>> = { 3: 3, 4: 2, 5: 1, 6: 4, 7: 4, 8: 4, 9: 5, 10: 5, 11: 5 };
/** These pay nothing as a pair: each wheel has but one. */
const RARE = 4;

interface Menu {
  /** Of the pack's worth. */
  rate: number;
  dishes: readonly number[];
}
/** What each result pays, and how it is shown. */
export const MENU = {
  555: { rate: 10, dishes: [9, 10, 11] },
  444: { rate: 8, dishes: [6, 7, 8] },
  333: { rate: 4, dishes: [3, 3, 3] },
  222: { rate: 3, dishes: [4, 4, 4] },
  111: { rate: 2, dishes: [5, 5, 5] },
  33: { rate: 1.2, dishes: [3, 3] },
  22: { rate: 0.5, dishes: [4, 4] },
  11: { rate: 0.3, dishes: [5, 5] },
  0: { rate: 0.1, dishes: [] },
} as const satisfies Record<number, Menu>;
export type Served = keyof typeof MENU;
export const isServed = (code: number): code is Served => code in MENU;

export const kindOf = (dish: number): number => KINDS[dish] ?? 0;
/** What up to three dishes make together; 0 stands for a wheel that still turns. */
export const served = (dishes: readonly number[]): Served => {
  const kinds = dishes.map(kindOf).filter(Boolean);
  const same = kinds.find((kind, i) => kinds.indexOf(kind) !== i);
  if (!same) return 0;
  const count = kinds.filter((kind) => kind === same).length;
  const code = Number(`${same}`.repeat(count));
  return (count === 2 && same >= RARE) || !isServed(code) ? 0 : code;
};

const SECTOR = 30;
/** The sectors that a wheel can still come to rest on, seen from its present turn. */
export const ahead = (strip: readonly number[], turned: number): number[] => {
  const at = Math.ceil((turned % 360) / SECTOR) % strip.length;
  return [1, 2, 3].map((by) => strip[(at + by) % strip.length]);
};
/** The best that may be paid; when all is too much, the one in the middle. */
export const bestStop = (dishes: readonly number[], stopped: readonly number[], most: number): number => {
  const rates: number[] = dishes.map((dish) => MENU[served([...stopped, dish])].rate);
  const best = Math.max(...rates.filter((rate) => rate <= most));
  return Number.isFinite(best) ? rates.indexOf(best) : 1;
};
