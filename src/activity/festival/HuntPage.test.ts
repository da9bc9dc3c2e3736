/*
 * Checks on a staged page how the answer to a claim moves the ticks of both tracks.
 */
import { expect, test } from 'vitest';
import { shows, stage } from '../../../test/stage';
import { openClient } from '../../../test/stage/session';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { dressNow } from './dresses';
import { HuntPage } from './HuntPage';

const AWARD = [[40001, 1]];

test('a claim marks all levels up to the one that its answer names', () => {
  const levels = [1, 2, 3].map((id) => ({ id, target: 1, muAward1: AWARD, tsAward1: AWARD }));
  openClient([], { YearBtps_Table: levels });
  const page = stage.addChild(new HuntPage(dressNow()));
  const taken = (): number => page.getChildrenByLabel('tick', true).filter(shows).length;
  page.answer(Id.YearZlInfoRes, new AppMsg.YearZlInfoRes({ curLv: 3, isHas: 1 }));
  page.answer(Id.YearZlAwardRes, new AppMsg.YearZlAwardRes({ endId: 2 }));
  // Level 3 is reached and the paid track is owned, so endId 2 ticks levels 1 and 2 on each track:
  // 2 × 2 = 4.
  expect(taken()).toBe(4);
  // A state other than 0 is a refusal, so the ticks must stay at 4.
  page.answer(Id.YearZlAwardRes, new AppMsg.YearZlAwardRes({ state: 1 }));
  expect(taken()).toBe(4);
});
