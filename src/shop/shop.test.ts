/*
 * Tests the shop from the outside: the server's messages are played in by hand, and the results
 * are read from the texts on the stage. Launchers load their modules asynchronously, so each test
 * waits for the close button before it sends anything.
 */
import { expect, test, vi } from 'vitest';
import { find, step, texts } from '../../test/stage';
import { openClient } from '../../test/stage/session';
import { ShopIndex } from '../config/enums/items';
import { loadTables, parseTables } from '../config/tables';
import { um } from '../core/session/player';
import type { Scroller } from '../engine/scroller';
import { MsgActionDefine as Id } from '../proto';
import { launchers } from './launchers';

test('a purchase that raises the bonus shows in every badge and amount on the shelf', async () => {
  const server = openClient();
  await loadTables();
  parseTables();
  launchers.openShop(ShopIndex.Gold);
  await vi.waitFor(() => find('closeBtn'));
  server.last.say(Id.ShopRecordRes, { chargedShopIds: [] });
  step(1000);
  // Keeps amounts in 万亿 and percentages, in the order of the stage.
  const shelf = (): string[] => texts().filter((text) => /^[\d.]+万亿$|^\d+%$/.test(text));
  expect(shelf().slice(0, 4)).toEqual(['1.8万亿', '0%', '5.4万亿', '0%']);
  server.last.say(Id.AddShopMessage, { coinAdd: [{ itemId: 20, count: 50 }] });
  server.last.say(Id.ChargeLogReq, { state: 1, shopId: 105 });
  step(500);
  // Both amounts grow by a quarter: 1.8 * 1.25 = 2.25 and 5.4 * 1.25 = 6.75.
  expect(shelf().slice(0, 4)).toEqual(['2.25万亿', '50%', '6.75万亿', '50%']);
  // Its own share of a better gun shows in the amounts alone.
  um().setMaxGunID(33);
  step(500);
  // Now 1.4 times the first amounts: 1.8 becomes 2.52 and 5.4 becomes 7.56.
  expect(shelf().slice(0, 4)).toEqual(['2.52万亿', '50%', '7.56万亿', '50%']);
});

test("the day's free pack is there again after midnight, and its player where he was", async () => {
  const server = openClient();
  await loadTables();
  parseTables();
  launchers.openShop(ShopIndex.DAY);
  await vi.waitFor(() => find('closeBtn'));
  const FREE = 248;
  const tell = (chargedShopIds: object[]): string[] => {
    server.last.say(Id.ShopRecordRes, { chargedShopIds });
    step(500);
    return texts().filter((text) => /^\d\/1$/.test(text));
  };
  expect(tell([{ id: FREE }])).toContain('1/1');
  const list = find<Scroller>('scroller');
  list.scrollH = 300;
  // Empties the log, so a ShopRecordReq found below must come from the day's reset.
  server.last.sent.splice(0);
  server.last.say(Id.DayResetMsg, {});
  expect(server.last.sent.map(({ id }) => id)).toContain(Id.ShopRecordReq);
  // The array is evaluated from left to right, so the scroll position is read after the new
  // records are shown.
  expect([tell([]).includes('1/1'), list.scrollH]).toEqual([false, 300]);
});
