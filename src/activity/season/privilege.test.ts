/*
 * Opens the privilege panel in the hall, feeds it a purchase by notification and reads the request
 * that its button sends.
 */
import { expect, test, vi } from 'vitest';
import { find, step, tap } from '../../../test/stage';
import { openClient } from '../../../test/stage/session';
import { OneShop_Table } from '../../config/data/OneShop_Table';
import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_ } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { launchers } from '../launchers';

test('the hall asks for a refund by the number for coins, whatever its privilege was bought for', async () => {
  const server = openClient([], { OneShop_Table });
  Director.repleaceView(Director.curView!);
  launchers.openHsbsd();
  await vi.waitFor(() => find('getBtn'));
  step(400);
  // The first row gives the article two numbers. The purchase is reported under `shopidp` with its
  // full count, while the request must carry `shopidc`.
  const [{ shopidc: shopId, shopidp: itemId, coin_max: count }] = OneShop_Table;
  _Notification_.send(NotifyEnum.FRESH_HSBSD_VIEW, new AppMsg.ActHSBossGiftRes({ list: [{ itemId, count }] as never }));
  tap(find('getBtn'));
  expect(server.last.sent.findLast(({ id }) => id === Id.ActHSBossGiftAwardReq)?.message).toMatchObject({ shopId });
});
