/*
 * Checks the pearls left, the place of the bar's mask and a level's price text for given winnings
 * and exchanges.
 */
import { expect, test } from 'vitest';
import { openClient } from '../../test/stage/session';
import { RedPakModel } from '../core/model/lotteries';
import { Director } from '../core/screens/Director';
import { AppMsg, MsgActionDefine as Id } from '../proto';
import { RedPakEcActivityView } from './RedPakEcActivityView';

// One exchange takes 50: of 75 pearls 25 stay, half a price, so the mask of 400 stands at -200.
// After two exchanges the bar is full whatever is left.
test.each([
  [75, 1, '25', -200],
  [75, 0, '75', 0],
  [112.5, 2, '12.5', 0],
])('of %s pearls, after %s exchanges, %s are left to fill the bar', (won, getCount, left, x) => {
  openClient([], { RedPakEc_Table: [{ id: 1, maxnum: [1, 1.5, 2, 2.5, 3, 3] }] });
  Director.getModelByKey(RedPakModel).setMaxCount(won);
  const page = new RedPakEcActivityView('', '');
  page.answer(Id.RedPakEcInfoRes, new AppMsg.RedPakEcInfoRes({ getCount }));
  expect([page.rpLab.text, page.proMask.x, page.single2Lab.text]).toEqual([left, x, '1.5元']);
});
