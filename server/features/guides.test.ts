import { afterAll, beforeAll, expect, test } from 'vitest';
import { PropEnum } from '../../src/config/enums/items';
import { Client } from '../client';
import { Deed, happened } from '../news';
import { give } from '../player';
import { enter, newGuest, startServer } from '../testServer';

let server: Awaited<ReturnType<typeof startServer>>;
beforeAll(async () => {
  server = await startServer();
});
afterAll(() => server.stop());

test('a pond teaches what a player has just come to hold, each thing once', async () => {
  const guest = await newGuest(server.host);
  const { player, lsk } = guest;
  const { room } = await enter(guest);
  const shoots = (): void => happened(player, Deed.FIRE, 1, 1);
  give(player, PropEnum.BRONZE_WARHEAD, 1);
  shoots();
  expect(await room.hears('GuideSecRes')).toBe(false);
  player.notes.tasks = { at: 2, count: 0 };
  shoots();
  shoots();
  expect((await room.next('GuideSecRes')).guideSecIndex).toBe(1);
  expect((await room.ask('GuideSecReq', { guideSecIndex: 1 }, 'GuideSecRes')).guideSecIndex).toBe(2);
  give(player, PropEnum.FISH_TICKIT, 5);
  shoots();
  expect((await room.next('GuideSecRes')).guideSecIndex).toBe(4);
  expect(await room.hears('GuideSecRes')).toBe(false);
  room.close();
  // The hall points at the exchange until somebody has been there.
  const hall = await Client.connect(server.host);
  const login = () => hall.ask('LoginReq', { userId: player.id, account: player.name, lsk }, 'LoginRes');
  expect((await login()).playerInfo?.matchGuide).toBe(2);
  hall.send('GuideSecReq', { guideSecIndex: 11 });
  expect((await login()).playerInfo?.matchGuide).toBe(1);
});
