/*
 * Checks BracketBoard with the real prize brackets and made-up answers: first what it shows for a
 * player at various ranks, then when it asks the server and when it uses the answer kept in the
 * model. The player's own entry is the last of each answer, as the board expects.
 */
import { beforeEach, expect, test } from 'vitest';
import { freshStage, shows, stage, step, texts } from '../../../test/stage';
import { openClient } from '../../../test/stage/session';
import type { FakeServer } from '../../../test/stage/socket';
import { BG2Rank_Table } from '../../config/data/BG2Rank_Table';
import { loadTables, parseTables } from '../../config/tables';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { BracketBoard } from './BracketBoard';

const TYPE = 3;
let server: FakeServer;
const newBoard = (): BracketBoard =>
  stage.addChild(new BracketBoard({ type: TYPE, bands: BG2Rank_Table, places: 1000, page: 5, hint: true }));
const asked = (): number => server.last.sent.filter(({ id }) => id === Id.GetRankDataReq).length;
/** The first has 1400 points, each further bracket 100 less. */
const answer = (rank: number, points: number, type = TYPE): AppMsg.GetRankDataRes => {
  const entry = (rankValue: number, place = 0) =>
    new AppMsg.RankDataMessage({ rank: place, rankValue, name: '渔夫小明七' });
  const others = BG2Rank_Table.map((_, i) => entry(1400 - 100 * i, i + 1));
  return new AppMsg.GetRankDataRes({ type, ranklist: [...others, entry(points, rank)] });
};

// The tables must be parsed before a test calls newBoard or answer, as both read BG2Rank_Table.
beforeEach(async () => {
  server = openClient();
  await loadTables();
  parseTables();
  freshStage();
});

// The hint is the next bracket's points less the own: the bracket down to place 15 is the fifth
// and takes 1400 - 400 = 1000, so 900 points lack 100. The last bracket takes 100, so 50 points
// lack 50.
test.each([
  ['the first', 1, 1400, '1', '', ['x10', 'x10']],
  ['in a bracket', 20, 900, '20', '差100分进前15名', ['x1', 'x1']],
  ['beyond all prizes', 1001, 50, '1000+', '差50分进前1000名', []],
  ['not on it', 0, 0, '1000+', '差100分进前1000名', []],
])('a board tells where the player stands and what is missing: %s', (_who, rank, points, place, hint, prizes) => {
  const board = newBoard();
  expect(board.show(answer(rank, points))?.rank).toBe(rank);
  step(300);
  expect(board.rankLab.text).toBe(place);
  expect(texts(board.awardRow)).toEqual(prizes);
  expect(texts(board.rankTipGroup).join('')).toBe(hint);
  expect(texts(board.scroll)).toEqual(expect.arrayContaining(['渔夫*明七', '进前6需积分']));
  // The hint closes by itself after 5 seconds.
  step(6000);
  expect(shows(board.rankTipGroup)).toBe(false);
});

test('a board is asked for once in five minutes, and again after a better score; answers for others are none of its own', () => {
  const board = newBoard();
  board.ask();
  expect(board.show(answer(20, 1000, 4))).toBeUndefined();
  expect(board.rankLab.text).toBe('');
  board.show(answer(20, 1000));
  // A second board finds the answer although it never asked, because the model keeps it and not
  // the board.
  const again = newBoard();
  again.ask();
  expect([asked(), again.rankLab.text]).toEqual([1, '20']);
  again.ask(true);
  expect(asked()).toBe(2);
  again.show(answer(20, 1000));
  // One millisecond past five minutes, so the kept answer has expired and a third request goes
  // out.
  step(300_001, 1000);
  again.ask();
  expect(asked()).toBe(3);
});
