/*
 * Plays random games round by round and checks that, once each deal has done its work, the numbers
 * on the board come to the total it was asked for.
 */
import { expect, test } from 'vitest';
import { absorb, type Board, CELLS, type Deal, deal, isFull, multiply, numbersOf, totalOf } from './board';

/** What the shows of a round do to the board. */
const play = (board: Board, { absorb: taker, doubled, poison }: Deal): void => {
  // The absorbing card goes first, as it may be the one that is doubled: from 20 to 66, a 2 is
  // laid, it takes in 22, then doubles to 44, and 22 + 44 = 66.
  if (taker !== undefined) absorb(board, taker);
  multiply(board, doubled, 2);
  if (poison !== undefined) multiply(board, numbersOf(board), 0.5);
};

test('whatever is dealt, the numbers on the board come to what the server has told', () => {
  const seen = new Set<string>();
  for (let game = 0; game < 2000; game++) {
    const board: Board = [];
    let total = 0;
    // The first factor goes unused, as an empty board starts at 20. Every fifth game then halves,
    // which brings poison; the others only grow.
    for (const times of [
      1,
      ...Array.from(
        { length: 4 },
        () => [0.5, 1.2, 1.6, 2.2, 3.3, 5][game % 5 ? Math.floor(Math.random() * 5) + 1 : 0],
      ),
    ]) {
      const next = total ? Math.round(total * times) : 20;
      const dealt = deal(board, total, next);
      expect(dealt.dealt.length).toBe(3);
      play(board, dealt);
      if (dealt.poison !== undefined) {
        expect(totalOf(board)).toBeCloseTo(total / 2);
        seen.add('poison');
        break;
      }
      expect(totalOf(board)).toBeCloseTo(next);
      seen.add(`${dealt.absorb === undefined ? 'adds' : 'absorbs'}${dealt.double === undefined ? '' : ' and doubles'}`);
      total = next;
    }
    if (isFull(board)) seen.add('full');
    expect(board.length).toBeLessThanOrEqual(CELLS);
  }
  expect([...seen].sort()).toEqual(['absorbs', 'absorbs and doubles', 'adds', 'adds and doubles', 'full', 'poison']);
});
