/*
 * Checks how the first two great prizes word their limits under two dresses.
 */
import { expect, test } from 'vitest';
import { stage, texts } from '../../../test/stage';
import { openClient } from '../../../test/stage/session';
import { YearExshop_Table } from '../../config/data/YearExshop_Table';
import { HDModel } from '../../core/model/HDModel';
import { Director } from '../../core/screens/Director';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { dressNow } from './dresses';
import { TreasuryPage } from './TreasuryPage';

test.each([
  ['spring', 1, ['限兑0次']],
  ['national day', 4, ['不限制', '已兑换']],
])('the great prizes of the %s tell what is left of them', (_name, skin, told) => {
  openClient([], { YearExshop_Table: YearExshop_Table.slice(0, 2) });
  // The skin must be set before the page is made, because dressNow is read for its constructor.
  Director.getModelByKey(HDModel).setZNSkin(skin);
  const page = stage.addChild(new TreasuryPage(dressNow(), () => {}));
  // One piece of product 2 is already bought, which uses up its limit; product 1 has none. Spring
  // leaves the unlimited one blank and counts 0 left for the other, while the national day has
  // words for both.
  page.answer(Id.YearExchangeRes, new AppMsg.YearExchangeRes({ items: [{ itemId: 2, count: 1 }] as never }));
  expect(texts(page).filter((text) => /限|已/.test(text))).toEqual(told);
});
