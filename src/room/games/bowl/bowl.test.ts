/*
 * Checks the sums of the model on small games. Cells and empty spins are drawn at random, so only
 * worths, totals, spins left and the number of different cells are compared.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { LuckyCSModel } from './LuckyCSModel';

beforeEach(() => {
  vi.spyOn(console, 'log').mockReset();
});
/**
 * Empty spins before a catch vary in number, so they are left out.
 */
const spinsOf = (model: LuckyCSModel) => model.spins.filter(({ landed }) => landed.length);

test('each collector takes what lies there, and is taken by those after it', () => {
  const model = new LuckyCSModel({
    f_iMapIndex_u4: 2,
    f_iValue_u4: 290,
    f_iFishRoomBet_u4: 10,
    f_iBasePoint_10_u4: [2, 0, 3],
    f_iJadeRound_10_7_u4: [[5, 0], [0], [4, 6]],
  });
  expect(spinsOf(model).map(({ landed }) => landed.map(({ worth, total }) => [worth, total]))).toEqual([
    [[5, 5]],
    [
      [4, 15],
      [6, 29],
    ],
  ]);
  // Two coins and three collectors need five different cells.
  const cells = [...model.start, ...model.spins.flatMap(({ landed }) => landed)].map(({ cell }) => cell);
  expect(new Set(cells).size).toBe(5);
  expect([model.total, model.isFull, model.spins.slice(-3).map(({ left }) => left)]).toEqual([29, false, [3, 2, 1]]);
  expect(console.log).not.toHaveBeenCalled();
});

test('a full board ends the game at once', () => {
  // Kind 0 has 3 * 5 = 15 cells, so fifteen coins leave none free.
  const model = new LuckyCSModel({ f_iMapIndex_u4: 0, f_iBasePoint_10_u4: Array(15).fill(1) });
  expect([model.isFull, model.spins]).toEqual([true, []]);
});
