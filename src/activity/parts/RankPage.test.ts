/*
 * Feeds a ranking page with answers and reads the player's own row, which is the page's last child
 * because the constructor adds it after the skin's parts.
 */
import { expect, test } from 'vitest';
import { find, stage } from '../../../test/stage';
import { openClient } from '../../../test/stage/session';
import type { Picture } from '../../engine/display';
import type { Label } from '../../engine/text';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { POINTS, RankPage } from './RankPage';

const BANDS = [{ id: 1, type: 0, rank: 50, desc: '1-50', award: [] }];

// Place 60 lies beyond the only band, so it earns nothing but is still told as a number; place 0
// and a place after `last` read as outside.
test.each([
  [12, undefined, '12'],
  [60, undefined, '60'],
  [0, undefined, '未上榜'],
  [301, 300, '未上榜'],
])('on place %d, with %s of them, a player reads %s', (rank, last, told) => {
  openClient();
  const page = stage.addChild(new RankPage('tower', 24, BANDS, { ...POINTS, isListed: true, last }));
  const ranklist = [new AppMsg.RankDataMessage({ rank, name: '我' })];
  page.answer(Id.GetRankDataRes, new AppMsg.GetRankDataRes({ ranklist }));
  expect(find<Label>('rankLab', page.children.at(-1)).text).toBe(told);
});

// The message names no score, so the larger of the two counts is the 7 from `own`.
test("the event's own count stands for a player whom the ranking doesn't know yet", () => {
  openClient();
  const page = stage.addChild(new RankPage('ruins', 16, BANDS, { ...POINTS, isListed: true, own: () => 7 }));
  page.answer(Id.GetRankDataRes, new AppMsg.GetRankDataRes({ ranklist: [new AppMsg.RankDataMessage({ name: '我' })] }));
  const own = page.children.at(-1);
  expect([find<Label>('scoreLab', own).text, find<Picture>('vipBmp', own).key]).toEqual(['7', 'cui_vipLv0_png']);
});
