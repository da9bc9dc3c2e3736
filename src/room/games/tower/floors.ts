/** One floor of the tower: what its doors show, and under which of them the arrow points on. */
export interface Floor {
  values: readonly number[];
  arrow?: number;
}

const CLIMBS = -1;
export const HIGHEST = 6;

/** What the server tells: something of its own, then the floors from below; the first without an arrow is the last. */
export const floorsOf = ([, ...steps]: readonly (number | readonly number[])[]): Floor[] => {
  const floors = steps.slice(0, HIGHEST).map((step, i): Floor => {
    const all = typeof step === 'number' ? [step] : step;
    const values = all.filter((value) => value !== CLIMBS);
    const at = all.indexOf(CLIMBS);
    // There is but one door under the roof, and nothing above it.
    if (i === HIGHEST - 1) return { values: values.slice(0, 1) };
    return { values, arrow: at < 0 ? undefined : Math.max(0, at - 1) };
  });
  const last = floors.findIndex(({ arrow }) => arrow === undefined);
  return last < 0 ? floors : floors.slice(0, last + 1);
};
export const sumOf = ({ values }: Floor): number => values.reduce((sum, value) => sum + value, 0);
