import { afterAll, beforeAll, expect, test } from 'vitest';
import { packOf } from '../../src/config/packs';
import { skipDays } from '../days';
import { beginNow } from '../events';
import { game } from '../game';
import { amountOf } from '../player';
import { newGuest, startServer } from '../testServer';

let server: Awaited<ReturnType<typeof startServer>>;
beforeAll(async () => {
  server = await startServer();
}, 60_000);
afterAll(() => server.stop());
const MONEY = 10_012;

test('luck decides how many shards come, four times a week', async () => {
  const { client, player } = await newGuest(server.host);
  player.items[MONEY] = { count: 5000, expried: 0, lv: 0 };
  for (let bought = 1; bought <= 4; bought++) {
    const had = amountOf(player, 95_009);
    client.send('QuickPay', { shopId: 807 });
    const { rndItems } = await client.next('ChargeLogReq');
    const { idState } = await client.next('SBGiftInfoRes');
    expect(Number(idState.find(({ id }) => id === 807)?.state)).toBe(bought);
    const got = amountOf(player, 95_009) - had;
    expect([50, 100, 200]).toContain(got);
    expect(rndItems.find(({ itemId }) => itemId === 95_009)?.count).toBe(got);
  }
  const left = amountOf(player, MONEY);
  client.send('QuickPay', { shopId: 807 });
  expect(await client.hears('SBGiftInfoRes')).toBe(false);
  expect([left, amountOf(player, MONEY)]).toEqual([5000 - 4 * 328, 5000 - 4 * 328]);
});
test('a pack in five sizes is sold once for either currency, and only while its event runs', async () => {
  const event = game.events.find(({ name }) => name === 'tierPacks')!;
  beginNow(event);
  const { client, player } = await newGuest(server.host);
  player.items[MONEY] = { count: 5000, expried: 0, lv: 0 };
  const price = packOf(332)?.price[1] ?? 0;
  client.send('QuickPay', { shopId: 332 });
  await client.next('ChargeLogReq');
  for (const shopId of [332, 438]) {
    client.send('QuickPay', { shopId });
    expect(await client.hears('ChargeLogReq')).toBe(false);
  }
  skipDays(7);
  client.send('QuickPay', { shopId: 333 });
  expect(await client.hears('ChargeLogReq')).toBe(false);
  expect(amountOf(player, MONEY)).toBe(5000 - price);
});
test.each([290, 803, 44, 111, 215])('pack %i is sold and paid once, however often it is asked for', async (shopId) => {
  const { client, player } = await newGuest(server.host);
  player.items[MONEY] = { count: 5000, expried: 0, lv: 0 };
  client.send('QuickPay', { shopId });
  await client.next('ChargeLogReq');
  const left = amountOf(player, MONEY);
  client.send('QuickPay', { shopId });
  await client.hears('ChargeLogReq');
  expect(amountOf(player, MONEY)).toBe(left);
  expect(left).toBeLessThan(5000);
});
test.each([
  ['limited', 1, 211, [211, 213]],
  ['limited', 1, 213, [210, 211, 212, 213]],
  ['limited', 0, 202, [202, 204]],
  ['showpieces', 0, 285, [285, 453]],
])('of %s %i, pack %i shuts out %j', async (name, no, first, others) => {
  beginNow(game.events.find((event) => event.name === name)!, no);
  const { client, player } = await newGuest(server.host);
  player.items[MONEY] = { count: 5000, expried: 0, lv: 0 };
  client.send('QuickPay', { shopId: first });
  await client.next('ChargeLogReq');
  const left = amountOf(player, MONEY);
  for (const shopId of others) {
    client.send('QuickPay', { shopId });
    expect(await client.hears('ChargeLogReq')).toBe(false);
  }
  expect([left < 5000, amountOf(player, MONEY)]).toEqual([true, left]);
});
