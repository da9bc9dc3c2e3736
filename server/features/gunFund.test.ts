/*
 * Moves guests to a gun level by setting maxGunId, then claims over the connection and checks what
 * is paid and when the dot shows.
 */
import { expect, test } from 'vitest';
import { T_UpGunTY_Table } from '../../src/config/draws';
import { Deed, happened } from '../news';
import { newGuest, testServer } from '../testServer';

const PREMIUM = 238;
const TICKETS = 10_012;
const server = testServer();

test('each level pays once, and who buys the second track later gets all of it', async () => {
  const { client, player } = await newGuest(server.host);
  const [, , third] = T_UpGunTY_Table.getAllVo();
  // The third row's gun makes three levels claimable at once: endId 3 and three rewards.
  player.maxGunId = third.gunId;
  const claim = async () => {
    const { state, endId, addItem } = await client.ask('UpGunGetAward', { type: 3 }, 'UpGunGetAward');
    return [state, endId, addItem.length];
  };
  expect(await claim()).toEqual([0, 3, 3]);
  expect((await claim())[0]).toBe(1);
  player.items[TICKETS] = { count: 98, expried: 0, lv: 0 };
  client.send('QuickPay', { shopId: PREMIUM });
  const { isHas, muAwardId, tsAwardId } = await client.next('UpGunInfo');
  // Buying leaves the free mark at 3 while the paid one is still 0, so the next claim pays levels
  // 1 to 3 of the second track.
  expect([isHas, muAwardId, tsAwardId]).toEqual([1, 3, 0]);
  expect(await claim()).toEqual([0, 3, 3]);
  expect((await claim())[0]).toBe(1);
});

test('the dot lights up again with the next gun after a claim', async () => {
  const { client, player } = await newGuest(server.host);
  const [first, second] = T_UpGunTY_Table.getAllVo();
  const reach = async ({ gunId }: typeof first) => {
    // The gun has to be set before the news, because the dot is worked out from maxGunId when the
    // news arrives.
    player.maxGunId = gunId;
    happened(player, Deed.REACH_GUN);
    await client.next('RedPointPush', ({ redPoint }) => redPoint.some(({ id }) => id === 19));
  };
  await reach(first);
  await client.ask('UpGunGetAward', { type: 3 }, 'UpGunGetAward');
  await reach(second);
});
