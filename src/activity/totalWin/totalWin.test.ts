/*
 * Drives the real window against a fake server and reads the texts on the stage. Two tests open it
 * through `launchers`, wait for its parts, step the clock and let the server speak; the third
 * calls the helpers of `wins` directly. Each test starts with a client of its own, so points and
 * boards don't carry over.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { find, step, tap, texts } from '../../../test/stage';
import { openClient } from '../../../test/stage/session';
import type { FakeServer } from '../../../test/stage/socket';
import { BigwinRank_table } from '../../config/data/BigwinRank_table';
import { um } from '../../core/session/player';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { launchers } from '../launchers';
import { bestToday, boostText } from './wins';

const [POINTS, CORE] = [60033, 50008];
let server: FakeServer;
beforeEach(() => {
  // One good for 5000 points is enough, and with a single cell `sureGroup` can only mean its
  // button.
  server = openClient([], {
    BigwinRank_table,
    Item_Table: [POINTS, CORE].map((id) => ({ id, type: 4, bgcolor: 1 })),
    Totalwinshop_Table: [{ id: 3, name: '能核x1', price: 5000, award: `${CORE}_1`, day: 0 }],
  });
});

test('a good takes its points with the order, and a refusal gives them back', async () => {
  um().updateItem(POINTS, 6000);
  launchers.openTotalWin();
  await vi.waitFor(() => find('tabGroup'));
  step(500);
  server.last.say(Id.GetRankDataRes, new AppMsg.GetRankDataRes({ type: 10 }));
  // The fourth tab is the one with the goods.
  tap(find('tabGroup').children[0].children[3]);
  step(100);
  // Searched within `sight`, because the cells of the goods have a `scoreLab` too.
  const points = () => (find('scoreLab', find('sight')) as unknown as { text: string }).text;
  expect(points()).toBe('6000');
  tap(find('sureGroup'));
  expect(server.last.sent.at(-1)).toMatchObject({ id: Id.PetBossExReq, message: { shopId: 3 } });
  // 6000 - 5000 = 1000 stands there before the server has answered; the error below brings back
  // 6000.
  expect(points()).toBe('1000');
  server.last.say(Id.CommonErr, new AppMsg.CommonErr({ errId: 1 }));
  step(100);
  expect(points()).toBe('6000');
});

test('the best of today ignores yesterday, and rolled powers are told as they are', () => {
  // Months count from 0, so this is noon on a day in June. Thirteen hours earlier is 23:00 of the
  // day before, which rules out the 900.
  const noon = new Date(2026, 5, 2, 12).getTime() / 1000;
  const win = (hours: number, amount: number) => ({
    rate: 1,
    bossId: 1,
    boosts: [],
    time: noon - hours * 3600,
    win: amount,
  });
  // Two wins of 7 tie, and the earlier one is expected.
  expect(bestToday([win(13, 900), win(3, 5), win(2, 7), win(1, 7)], noon)).toEqual(win(2, 7));
  expect([boostText([3, 1.456]), boostText([2, 1])]).toEqual(['屠神1.46', '封神x2']);
});

test('the podium names the best three, and the own line the place that the board has found', async () => {
  // The value follows from the rank: rank 8 has 92, which the own line writes as 9200万.
  const entry = (rank: number, name: string) => new AppMsg.RankDataMessage({ rank, name, rankValue: 100 - rank });
  launchers.openTotalWin();
  await vi.waitFor(() => find('podium'));
  step(500);
  // The last entry is the player's own, so 丁 on place 5 is the only one for the list, in the band
  // 4-5.
  const ranklist = [entry(1, '甲'), entry(2, '乙'), entry(3, '丙'), entry(5, '丁'), entry(8, '我')];
  server.last.say(Id.GetRankDataRes, new AppMsg.GetRankDataRes({ ranklist, type: 10 }));
  step(100);
  expect(texts(find('podium'))).toEqual(expect.arrayContaining(['甲', '乙', '丙', '18000']));
  expect(texts(find('scroll'))).toEqual(expect.arrayContaining(['4-5', '丁', '12000']));
  expect(texts(find('mine'))).toEqual(['8', '我', '9200万', '9000']);
  // Rank 0 means the board has no place for the player, and the 8 known from before must give way
  // to 50+.
  ranklist.splice(-1, 1, entry(0, '我'));
  server.last.say(Id.GetRankDataRes, new AppMsg.GetRankDataRes({ ranklist, type: 10 }));
  expect(texts(find('mine'))[0]).toBe('50+');
});
