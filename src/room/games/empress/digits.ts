/** What a rate of four digits hides, or what stands before the last four of a longer one. */
export interface Hidden {
  /** The tablet's digits as they are shown at first. */
  digits: number[];
  /** Where the marker stops. */
  at: number;
  /** What appears in the end: a nine, else a five. */
  isNine: boolean;
  /** It is a fifth digit, and has to be fought for. */
  isFifth: boolean;
}

const PLACES = 4;
const digitsOf = (rate: number): number[] => [...`${rate}`].map(Number);
const sumOf = (digits: readonly number[]): number => digits.reduce((sum, digit) => sum + digit, 0);

/** Nothing where a rate has neither a five nor a nine. */
export const hiddenIn = (rate: number): Hidden | undefined => {
  const digits = digitsOf(rate);
  if (digits.length > PLACES) {
    const last = digits.slice(-PLACES);
    return { digits: last, at: sumOf(last) % PLACES, isNine: digits[0] === 9, isFifth: true };
  }
  const at = digits.findIndex((digit) => digit === 5 || digit === 9);
  if (at < 0 || digits.length < PLACES) return undefined;
  // Another digit stands in for it: no five, no nine, and no zero in front.
  const sum = sumOf(digits);
  return { digits: digits.with(at, at ? sum % 5 : (sum % 4) + 1), at, isNine: digits[at] === 9, isFifth: false };
};
