/** A whole number from 0 on, below this one. */
export const random = (below: number): number => Math.floor(Math.random() * below);
/** A whole number, both ends included. */
export const between = (least: number, most: number): number => least + random(most - least + 1);
/** Any number from one to the other. */
export const uniform = (least: number, most: number): number => least + Math.random() * (most - least);

export const one = <T>(all: readonly T[]): T => all[random(all.length)];
export const shuffled = <T>(all: readonly T[]): T[] => {
  const left = [...all];
  return Array.from(all, () => left.splice(random(left.length), 1)[0]);
};
