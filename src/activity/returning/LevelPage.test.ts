/*
 * Checks how LevelPage pays out claims, by feeding it answers directly and reading the item counts
 * after each.
 */
import { expect, test } from 'vitest';
import { stage } from '../../../test/stage';
import { openClient } from '../../../test/stage/session';
import { CONFIG } from '../../core/CONFIG';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { LevelPage } from './LevelPage';

const [GIFT, DEAR] = [40001, 40002];
const [FREE, PAID, ALL] = [1, 2, 4];

test('a level is paid by its own number, all of them up to the last, and none twice', () => {
  const levels = [1, 2, 3].map((id) => ({
    id,
    levelUpExp: 1,
    muAward: { itemId: GIFT, count: 1 },
    tsAward: { itemId: DEAR, count: 1 },
  }));
  openClient([], { HGlv_Table: levels, Item_Table: [GIFT, DEAR].map((id) => ({ id, type: 4, bgcolor: 1 })) });
  const page = stage.addChild(new LevelPage(() => {}));
  // Level 3 is reached and the pass is owned, so all three levels are open on both tracks with
  // nothing taken yet.
  page.answer(Id.HGPassInfo, new AppMsg.HGPassInfo({ curLv: 3, isHas: 1 }));
  const after = (claim: Partial<AppMsg.HGPassGetAward>): number[] => {
    page.answer(Id.HGPassGetAward, new AppMsg.HGPassGetAward(claim));
    return [GIFT, DEAR].map((itemId) => CONFIG.getPropNum(itemId));
  };
  // The counts are running totals. Level 1 is claimed on each track in turn; the last claim then
  // adds levels 2 and 3 on both, 1 + 2 = 3, without paying level 1 again.
  expect(after({ type: FREE, typeId: 1 })).toEqual([1, 0]);
  expect(after({ type: PAID, typeId: 1 })).toEqual([1, 1]);
  expect(after({ type: ALL, typeId: 2, endId: 3 })).toEqual([3, 3]);
});
