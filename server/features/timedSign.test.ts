/*
 * Signs on the first and the third day of the event and checks both the gold gained and the list
 * of states. There 1 is a day signed, 0 the one open now, -1 one missed and 2 one still to come.
 */
import { expect, test } from 'vitest';
import { PropEnum } from '../../src/config/enums/items';
import { skipDays } from '../days';
import { beginNow } from '../events';
import { amountOf } from '../player';
import { newGuest, testServer } from '../testServer';
import { events } from './timedSign';

const server = testServer();

test('each day pays once, on its day only', async () => {
  beginNow(events[0]);
  const { client, player } = await newGuest(server.host);
  const sign = async (id: number) => {
    const before = amountOf(player, PropEnum.GOLD);
    const { list } = await client.ask('ActYxSignReq', { id }, 'ActYxSignInfoRes');
    return [amountOf(player, PropEnum.GOLD) - before, list];
  };
  // A day that isn't open pays nothing, yet the list is sent all the same.
  expect(await sign(2)).toEqual([0, [0, 2, 2]]);
  expect(await sign(1)).toEqual([2e9, [1, 2, 2]]);
  expect(await sign(1)).toEqual([0, [1, 2, 2]]);
  skipDays(2);
  expect(await sign(2)).toEqual([0, [1, -1, 0]]);
  expect(await sign(3)).toEqual([5e9, [1, -1, 1]]);
});
