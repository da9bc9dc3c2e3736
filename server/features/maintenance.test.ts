/*
 * Follows a planned stop from its announcement to the last message, then checks removal by order
 * and the news about opened boxes. The tests call `carryOut` and `sayGoodbye` directly, in the
 * same process as the server, so both work on the one planned stop that the module holds.
 */
import { expect, test } from 'vitest';
import { CommonEnum } from '../../src/config/enums/status';
import { Client } from '../client';
import { carryOut } from '../orders';
import { give } from '../player';
import { enter, newGuest, testServer } from '../testServer';
import { sayGoodbye } from './maintenance';

const server = testServer();

const notice = async (): Promise<string> =>
  (await fetch(`http://${server.host}/getserinfo`, { method: 'POST', body: '' })).text();

test('a planned stop is announced everywhere, and at the end all are told when the game opens again', async () => {
  const { client: hall, player, lsk } = await newGuest(server.host);
  const { room } = await enter(await newGuest(server.host));
  // His network broke, and the old line doesn't know it yet.
  const again = await Client.connect(server.host);
  // A login with `isFromQuit` doesn't send the older line away, so the same player now has two
  // open ones, and both must be told.
  await again.ask('LoginReq', { userId: player.id, lsk, isFromQuit: 1 }, 'LoginRes');
  // An unplanned end says nothing of a maintenance.
  await sayGoodbye();
  expect(await room.hears('CommonStatus')).toBe(false);

  carryOut('维护 23:00 次日1:00');
  for (const line of [hall, again, room]) {
    // Other broadcasts may arrive in between, so the line waits for this kind. The leading '0' is
    // the number passed to `spread` ahead of the two times.
    const { params } = await line.next('BroadcastMessage', ({ broadType }) => broadType === 27);
    expect(params).toEqual(['0', '23:00', '次日1:00']);
  }
  expect(await notice()).toMatch(/23:00.*次日1:00/);
  await sayGoodbye();
  for (const line of [hall, again, room]) {
    expect(await line.next('CommonStatus')).toMatchObject({ code: CommonEnum.SERVER_CLOSED, msg: '次日1:00' });
    // The farewell closes the lines as well, including both of the player who has two.
    expect(line.closed).toBe(true);
  }
  // The stop outlives the test, so it is taken back here; the tests that follow would otherwise
  // run under it.
  carryOut('维护 取消');
  expect(await notice()).not.toContain('23:00');
});

test('who is asked to leave reads why', async () => {
  const { client, player } = await newGuest(server.host);
  // The reason contains a space, to show that everything after the id is kept as one text.
  carryOut(`请出 ${player.id} 请勿 刷屏`);
  expect(await client.next('CommonStatus')).toMatchObject({ code: CommonEnum.SYSTEM_KICK_OUT, msg: '请勿 刷屏' });
});

test('everybody reads what dear things lay in a box, and of no others', async () => {
  const { client: reader } = await newGuest(server.host);
  const { client, player } = await newGuest(server.host);
  const [stones, warheads] = [40018, 40021];
  // The box that mustn't be announced is opened first: if it were, its message would arrive first
  // and fail the check on the name.
  for (const itemId of [stones, warheads]) {
    give(player, itemId, 1);
    await client.ask('UseItemReq', { itemId, itemSubId: 1 }, 'UseGiftBoxRes');
  }
  const { params } = await reader.next('BroadcastMessage', ({ broadType }) => broadType === 11);
  expect(params.slice(1, 3)).toEqual([player.name, '弹头宝箱']);
});
