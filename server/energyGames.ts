import type { Served } from '../src/config/feast';
import { MENU } from '../src/config/feast';
import { pick } from './calendar';
import { random } from './dice';

// All three games pay as a share of what the pack is worth.

// ── Dice ─────────────────────────────────────────────────────────────────────

export const [SMALL, BIG] = [100, 101];
const [LEAST_BIG, FACES] = [7, 6];
export const isBet = (code: number): boolean => code === SMALL || code === BIG || (code >= 2 && code <= 2 * FACES);
/** Which of the three bets a code is. */
export const betKind = (code: number): number => (code === BIG ? 0 : code === SMALL ? 2 : 1);

export interface Throw {
  dice: readonly number[];
  /** The bet that these dice fulfil. */
  code: number;
  rate: number;
}
export const throwDice = (bet: number): Throw => {
  const dice = [1 + random(FACES), 1 + random(FACES)];
  const sum = dice[0] + dice[1];
  const side = sum >= LEAST_BIG ? BIG : SMALL;
  const isWon = bet === side || bet === sum;
  if (!isWon) return { dice, code: side, rate: 0.1 };
  const doubles = Math.abs(dice[0] - dice[1]) <= 1 ? 2 : 1;
  return { dice, code: bet, rate: doubles * (bet === side ? 1.9 : 10) };
};

// ── The board ────────────────────────────────────────────────────────────────

/** So many points on the board are worth the pack once. */
const POINTS = 5000;
const MOST = 10;
/** As much on average as the two plain bets on the dice. */
const GRID: readonly [rate: number, chance: number][] = [
  [0.4, 20],
  [0.7, 25],
  [1, 22],
  [1.5, 15],
  [2.5, 10],
  [4, 5],
  [8, 2],
  [10, 1],
];
const PLAIN = [100, 200, 300, 500];
/** Where the three great signs stand. */
const [HORSE, HALBERD, HERO] = [26, 32, 38];
const GREAT: Readonly<Record<number, number>> = { [HORSE]: 5, [HALBERD]: 6, [HERO]: 7 };
const [OPEN, PANEL, PANELS, CELLS, TURNS] = [15, 5, 5, 40, 4];
/** How likely signs come in the first round, and by how much less in each that follows. */
const [COMES, FADES, GREAT_COMES] = [0.95, 0.06, 0.4];

type Entry = [kind: number, value: number, cell: number];
const openCells = (signs: number): number => OPEN + PANEL * Math.min(PANELS, Math.floor(signs / PANEL));

/** Which cells take which signs, round by round, until no turn is left or all is full. */
const land = (): Entry[][] => {
  const rounds: Entry[][] = [];
  const taken = new Set<number>();
  for (let turns = TURNS, signs = 0; turns > 0 && taken.size < CELLS; turns--) {
    const free = Array.from({ length: openCells(signs) }, (_, i) => i + 1).filter((cell) => !taken.has(cell));
    const round: Entry[] = [];
    for (const cell of free.filter((one) => one in GREAT)) {
      if (Math.random() < GREAT_COMES) round.push([GREAT[cell], 0, cell]);
    }
    const plain = free.filter((cell) => !(cell in GREAT));
    const count = Math.random() < COMES - FADES * rounds.length ? 1 + random(4) : 0;
    for (let i = 0; i < count && plain.length; i++) {
      const [cell] = plain.splice(random(plain.length), 1);
      const kind = 1 + random(PLAIN.length);
      round.push([kind, PLAIN[kind - 1], cell]);
    }
    for (const [, , cell] of round) taken.add(cell);
    signs += round.length;
    rounds.push(round);
    if (round.length) turns = TURNS + 1;
  }
  return rounds;
};
/** Gives all signs their values; the great ones gather those of the others. */
const valued = (rounds: readonly Entry[][], scale: number): { rounds: Entry[][]; total: number } => {
  const values: Entry[] = [];
  const sum = (below: number): number => values.reduce((all, [kind, value]) => (kind < below ? all + value : all), 0);
  const done = rounds.map((round) =>
    round
      .toSorted(([a], [b]) => a - b)
      .map(([kind, value, cell]): Entry => {
        const open = values.map(([, each]) => each);
        const gathered =
          kind < 5
            ? Math.max(1, Math.round((value * scale) / 10)) * 10
            : kind === 5
              ? (Math.random() < 0.5 ? Math.min : Math.max)(...open)
              : sum(kind);
        const entry: Entry = [kind, gathered, cell];
        values.push(entry);
        return entry;
      }),
  );
  return { rounds: done, total: sum(8) };
};

export interface Board {
  rounds: Entry[][];
  rate: number;
}
/** A board whose signs come to what was drawn: of several the one that needs to be stretched least. */
export const drawBoard = (): Board => {
  const [rate] = pick(GRID, ([, chance]) => chance);
  const boards = Array.from({ length: 12 }, land).filter((rounds) => rounds.some(({ length }) => length));
  const stretch = boards.map((rounds) => (rate * POINTS) / valued(rounds, 1).total);
  const away = stretch.map((by) => Math.abs(Math.log(by)));
  const at = away.indexOf(Math.min(...away));
  const { rounds, total } = valued(boards[at], stretch[at]);
  return { rounds, rate: Math.min(MOST, total / POINTS) };
};

// ── The feast ────────────────────────────────────────────────────────────────

/** What a feast may pay at most. The wheels can always keep to three tenths. */
const CAPS: readonly [cap: number, chance: number][] = [
  [0.3, 5],
  [0.5, 16],
  [1.2, 29],
  [2, 22],
  [3, 14],
  [4, 12],
  [8, 1],
  [10, 1],
];
/**
 * What the next turn may pay at most: as much as the first. In three turns most players come up to it, so that who only says
 * what he was served has little more than they.
 */
export const nextCap = ([first]: readonly number[]): number => first ?? pick(CAPS, ([, chance]) => chance)[0];
/** What the best turn is worth; nobody gets more than he was allowed. */
export const feastRate = (best: Served, caps: readonly number[]): number =>
  Math.min(MENU[best].rate, Math.max(...caps));
