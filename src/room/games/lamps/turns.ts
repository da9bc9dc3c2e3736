/** Lamps by number, clockwise from the top left; what the last run brings stands in a list of its own. */
export type Stops = readonly (number | readonly number[])[];

/** How a game on the ring of lamps goes. */
export interface Turns {
  runs: readonly number[];
  /** The special lamp that comes last, if one does; it fails when it brings nothing. */
  special?: number;
  /** Lamps that the light runs on to, all at once. */
  targets: readonly number[];
  /** How much of the ring fills: nothing, half of it, all, or all of it twice. */
  slam: number;
}

export const RING = 18;
const HALF = RING / 2;
/** How often each symbol counts for a slam. */
const SLAMS = [0, 1, 2, 4];

/** Both halves of the ring carry the same symbols; the first of each is special. */
export const symbolOf = (lamp: number): number => ((lamp - 1) % HALF) + 1;
/** What lies so many lamps further on. */
export const lampAfter = (lamp: number, steps: number): number => ((lamp + steps - 1) % RING) + 1;

export const turnsOf = (stops: Stops): Turns => {
  const runs = stops.filter((stop) => typeof stop === 'number');
  const [special, ...more] = stops.find((stop) => typeof stop !== 'number') ?? [];
  const isStatus = more.length === 1 && more[0] <= 0;
  return { runs, special, targets: isStatus ? [] : more, slam: isStatus ? -more[0] : 0 };
};
/** How often each symbol was hit, the special one first. */
export const hitsOf = ({ runs, targets, slam }: Turns): number[] => {
  const hits = Array.from({ length: HALF }, (_, i) => (i ? SLAMS[slam] : 0));
  for (const lamp of [...runs, ...targets]) hits[symbolOf(lamp) - 1]++;
  return hits;
};

/** What adds to the total, one after the other, and what passes before it: at other seats nobody sees the light run. */
export interface Step {
  symbol: number;
  times: number;
  ms: number;
}
const [RUN, TARGET, SLAM, LAP, BALL] = [5000, 800, 600, 6000, 500];
export const stepsOf = ({ runs, targets, slam }: Turns): Step[] => [
  ...runs.map((lamp) => ({ symbol: symbolOf(lamp), times: 1, ms: RUN })),
  ...targets.map((lamp, i) => ({
    symbol: symbolOf(lamp),
    times: 1,
    ms: TARGET + (i ? 0 : LAP + BALL * targets.length),
  })),
  ...(slam ? Array.from({ length: HALF - 1 }, (_, i) => i + 2) : []).map((symbol, i) => ({
    symbol,
    times: SLAMS[slam],
    ms: SLAM + (i ? 0 : LAP * SLAMS[slam]),
  })),
];
