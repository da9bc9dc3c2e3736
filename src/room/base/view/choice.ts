/** Taps on a pile of fish walk down through it and begin again at the top; the pile goes from the bottom up. */
export const nextInPile = (pile: readonly number[], last: number): number | undefined => {
  const at = pile.indexOf(last);
  return at > 0 ? pile[at - 1] : pile.at(-1);
};

interface Clone {
  /** What the gun aims at now, -1 for none. */
  current: number;
  /** What the first gun aims at, for any other. */
  main: number;
  /** What the gun was last taken from. */
  left: number;
}
/** Where a clone's gun turns to: it joins the first gun, else takes something new, else stays on its fish. */
export const targetOfClone = (pile: readonly number[], { current, main, left }: Clone): number | undefined => {
  const isCrowd = pile.length > 1;
  if (isCrowd && main > 0 && pile.includes(main)) return main;
  const fresh = pile.find((fish) => fish !== current && !(pile.length > 2 && fish === left));
  return fresh ?? pile.find((fish) => fish === current);
};
