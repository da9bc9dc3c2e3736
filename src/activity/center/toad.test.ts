/*
 * Plays a long series of draws on one page and checks that it comes to an end and shows its prizes
 * a single time, even when the same places are drawn repeatedly.
 */
import { expect, test, vi } from 'vitest';
import { find, step } from '../../../test/stage';
import { openClient } from '../../../test/stage/session';
import { type T_ACDuanwu, T_ACDuanwu_Table } from '../../config/draws';
import { Director } from '../../core/screens/Director';
import * as payOut from '../../core/session/prizes';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { ACDuanWuView } from './ACDuanWuView';

test('thirty draws at the hoard end with their prizes, though places come up again and again', () => {
  openClient([], {
    ACDuanwu_Table: Array.from(
      { length: 12 },
      (_, i) => ({ id: i + 1, awardid: 40001, count: 1, res: '' }) as T_ACDuanwu,
    ),
  });
  expect(T_ACDuanwu_Table.getAllVo()).toHaveLength(12);
  const shown = vi.fn();
  // `payOut` gives back a function that shows the prizes, so the mock returns one too, with the
  // `renew` it carries. Counting its calls tells how often prizes were shown.
  vi.spyOn(payOut, 'payOut').mockReturnValue(Object.assign(shown, { renew: () => {} }));
  const page = Director.getUILayer().addChild(new ACDuanWuView());
  expect(find('startBtn')).toBeDefined();
  // The places run 1, 2, 3, 4, 1 and so on: over 30 draws, places 1 and 2 come up eight times, 3
  // and 4 seven times.
  const awardList = Array.from({ length: 30 }, (_, i) => 1 + (i % 4));
  page.answer(Id.ACGoodsStartRes, new AppMsg.ACGoodsStartRes({ awardList }));
  step(30_000);
  expect(shown).toHaveBeenCalledTimes(1);
});
