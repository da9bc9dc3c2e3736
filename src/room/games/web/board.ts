import { MathUtil } from '../../../core/util/MathUtil';
import { MathUtils } from '../../../core/util/MathUtils';
import { Tools } from '../../../core/util/Tools';

/** What a card does: it counts, takes in the sum of all others, doubles some, or halves all; a fake only looks like a number. */
export type Kind = 'number' | 'absorb' | 'double' | 'poison' | 'fake';
/** Values are in hundreds of shots. */
export interface Card {
  kind: Kind;
  value: number;
}
/** The cells of the board; nothing lies on an empty one. */
export type Board = (Card | undefined)[];
/** What a round deals, by cells. */
export interface Deal {
  dealt: number[];
  absorb?: number;
  double?: number;
  poison?: number;
  /** What the double card doubles. */
  doubled: number[];
}

/** Its face is a number. */
export const counts = (kind: Kind): boolean => kind === 'number' || kind === 'fake';

export const CELLS = 15;
const PARTS = 3;
const MOST_DOUBLED = 5;
const ABSORBS = 0.5;
/** A fake number is larger than the one it copies. */
const FAKED = 5;

export const numbersOf = (board: Board): number[] => [...board.keys()].filter((cell) => board[cell]?.kind === 'number');
export const worthAt = (board: Board, cell: number): number => board[cell]?.value ?? 0;
const sumOf = (board: Board, cells: readonly number[]): number =>
  cells.reduce((sum, cell) => sum + worthAt(board, cell), 0);
export const isFull = (board: Board): boolean => board.filter(Boolean).length === CELLS;

/** Numbers that together come to most of what is still missing. */
const chooseDoubled = (board: Board, before: number, now: number): number[] => {
  const chosen: number[] = [];
  if (now < 2 * before + 1) return chosen;
  for (const cell of MathUtils.shuffle(numbersOf(board))) {
    if (chosen.length < MOST_DOUBLED && sumOf(board, [...chosen, cell]) < 0.8 * (now - before)) chosen.push(cell);
  }
  return chosen;
};

/** Deals what brings the board from one total to the next, once all cards have done their work; a total that falls is the end. */
export const deal = (board: Board, before: number, now: number): Deal => {
  const free = MathUtils.shuffle([...Array(CELLS).keys()].filter((cell) => !board[cell]));
  const dealt: number[] = [];
  const lay = (kind: Kind, value = 0): number => {
    const cell = free[dealt.length];
    board[cell] = { kind, value };
    dealt.push(cell);
    return cell;
  };
  if (free.length < PARTS) return { dealt, doubled: [] };

  if (now <= before) {
    const copied = MathUtils.shuffle(numbersOf(board));
    for (let i = 0; i < PARTS - 1; i++) lay('fake', FAKED + (board[copied[i]]?.value ?? MathUtil.RandInt(1, 5)));
    return { dealt, poison: lay('poison'), doubled: [] };
  }
  if (before && now > 2 * before + 3 && Math.random() < ABSORBS) {
    const doubles = now % 3 === 0 && now > 3 * before;
    const missing = now / (doubles ? 3 : 2) - before;
    for (const value of doubles ? [missing] : Tools.ranAllo(missing, 1, Math.ceil(missing / 2), 2))
      lay('number', value);
    const absorb = lay('absorb');
    return { dealt, absorb, ...(doubles ? { double: lay('double'), doubled: [absorb] } : { doubled: [] }) };
  }
  const doubled = chooseDoubled(board, before, now);
  const missing = now - before - sumOf(board, doubled);
  for (const value of Tools.ranAllo(missing, 1, missing, doubled.length ? PARTS - 1 : PARTS)) lay('number', value);
  return { dealt, doubled, ...(doubled.length ? { double: lay('double') } : {}) };
};

/** The card takes in what all numbers are worth, and counts from then on. */
export const absorb = (board: Board, cell: number): void => {
  board[cell] = { kind: 'number', value: sumOf(board, numbersOf(board)) };
};
export const multiply = (board: Board, cells: readonly number[], times: number): void => {
  for (const cell of cells) board[cell] = { kind: 'number', value: times * worthAt(board, cell) };
};
export const totalOf = (board: Board): number => sumOf(board, numbersOf(board));
