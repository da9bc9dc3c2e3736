/*
 * Raises the gun twice in quick succession and checks that the client's coins match the server's
 * and have grown. The client runs against the real server code in one process.
 */
import { expect, test } from 'vitest';
import { carryOut } from '../../server/orders';
import { seatOf } from '../../server/room/rooms';
import { PropEnum } from '../../src/config/enums/items';
import { sendUpForge } from '../../src/core/net/ProtobufUtil';
import * as GlobalManager from '../../src/core/session/GlobalManager';
import { um } from '../../src/core/session/player';
import { arrive, hear, live, openTable, own, seated, until } from './table';

test('a gun that rises while the one before is still celebrated brings both rewards', async () => {
  const close = await openTable();
  const id = await arrive();
  carryOut(`等级 ${id} 4 1`);
  carryOut(`给 ${id} ${PropEnum.FORGE_STONE} 500`);
  await hear();
  GlobalManager.gotoRoom(1, false, true);
  await seated(1);
  const before = own()?.getCoins() ?? 0;
  // The wait ends as soon as the client has gun 5, so the forge for gun 6 goes out with no pause
  // for the first celebration.
  for (const gun of [5, 6]) {
    sendUpForge(0, 0);
    await until(() => um().getCurGunID() === gun, `gun ${gun}`);
  }
  await live(8000);
  await hear();
  expect(own()?.getCoins()).toBe(seatOf(id)?.coins);
  expect(own()?.getCoins()).toBeGreaterThan(before);
  await close();
});
