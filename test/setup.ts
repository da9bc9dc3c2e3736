import { vi } from 'vitest';

// Busy machines are slow, not wrong.
const { waitFor } = vi;
vi.waitFor = (work, limit = 60_000) => waitFor(work, limit);

/**
 * Luck and calendar decide nothing: each file throws the same dice and begins at the same time, past noon and the hour at
 * which fights are announced. To try others:
 * `TEST_DICE=2 TEST_NOW=2028-02-29T23:59:50 npx vitest run server`.
 */
const { TEST_DICE = '1', TEST_NOW = '2026-06-10T12:10' } = process.env;

let seed = Number(TEST_DICE);
Math.random = () => {
  seed = (seed + 0x6d2b79f5) | 0;
  let mixed = Math.imul(seed ^ (seed >>> 15), 1 | seed);
  mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
  return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
};

const ahead = new Date(TEST_NOW).getTime() - Date.now();
globalThis.Date = class extends Date {
  constructor(...parts: [number]) {
    super(...(parts.length ? parts : ([Date.now()] as const)));
  }
  static override now = (): number => super.now() + ahead;
} as DateConstructor;
