/*
 * Plays guests against a test server and checks which hints reach them. The tests write tasks,
 * items and notes straight into the player's record and then raise news or send a request, because
 * a hint is worked out only when something happens. What the connection hears next, or that it
 * hears nothing, is the result. Each test takes a new guest, since a hint shown once stays silent
 * afterwards.
 */
import { expect, test } from 'vitest';
import { DRAGON_BALLS, PropEnum } from '../../src/config/enums/items';
import { CommonEnum } from '../../src/config/enums/status';
import { T_Fish_Table } from '../../src/config/fish';
import { Client } from '../client';
import { Deed, happened } from '../news';
import { give } from '../player';
import { seatOf } from '../room/rooms';
import { enter, newGuest, testServer } from '../testServer';

const server = testServer();

test('a pond teaches what a player has just come to hold, each thing once', async () => {
  const guest = await newGuest(server.host);
  const { player, lsk } = guest;
  const { room } = await enter(guest);
  const shoots = (): void => happened(player, Deed.FIRE, 1, 1);
  give(player, PropEnum.BRONZE_WARHEAD, 1);
  shoots();
  expect(await room.hears('GuideSecRes')).toBe(false);
  // The warhead alone was not enough above: its lesson also wants two finished tasks.
  player.notes.tasks = { at: 2, count: 0 };
  shoots();
  shoots();
  expect((await room.next('GuideSecRes')).guideSecIndex).toBe(1);
  // Reporting section 1 as over brings section 2 as the answer.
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
  // Section 11 gets no answer, so this is a send and not an ask; the next login shows that it was
  // booked, as matchGuide goes from 2 to 1.
  hall.send('GuideSecReq', { guideSecIndex: 11 });
  expect((await login()).playerInfo?.matchGuide).toBe(1);
});

test('who has fired a warhead by himself only learns where others come from', async () => {
  const guest = await newGuest(server.host);
  const { player } = guest;
  const { room } = await enter(guest);
  player.notes.tasks = { at: 2, count: 0 };
  give(player, PropEnum.BRONZE_WARHEAD, 2);
  const use = { itemId: PropEnum.BRONZE_WARHEAD, num: 1 };
  expect((await room.ask('UseWarheadReq', use, 'GuideSecRes')).guideSecIndex).toBe(2);
  // One of the two warheads is left and two tasks are done, so section 1 would be due here;
  // silence shows that using a warhead has booked it as taught.
  happened(player, Deed.FIRE, 1, 1);
  expect(await room.hears('GuideSecRes')).toBe(false);
});

test('fingers and bosses tell what to do next, each finger once', async () => {
  const guest = await newGuest(server.host);
  const { player } = guest;
  const { room } = await enter(guest);
  const shoots = (): void => happened(player, Deed.FIRE, 1, 1);
  // Waits for a status with this code; for a finger, msg carries its number as text.
  const told = async (code: CommonEnum): Promise<string> =>
    (await room.next('CommonStatus', (one) => one.code === code)).msg;
  // The first task is done, the second asks for a better gun.
  player.notes.tasks = { at: 0, count: 10 };
  shoots();
  expect(await told(CommonEnum.FINGER)).toBe('1');
  player.notes.tasks = { at: 1, count: 0 };
  // Two shots, one finger: the second shot finds 2 among those already pointed.
  for (const _ of [1, 2]) shoots();
  expect(await told(CommonEnum.FINGER)).toBe('2');
  expect(await room.hears('CommonStatus')).toBe(false);

  const { room: pond } = seatOf(player.id)!;
  const boss = T_Fish_Table.getVoByKey(3)!;
  pond.arrivals.send(boss);
  expect(await room.hears('CommonStatus')).toBe(false);
  give(player, PropEnum.SILVER_WARHEAD, 1);
  pond.arrivals.send(boss);
  await told(CommonEnum.KILL_BOSS_TIPS);
});

test("the dragons' room shows its three steps as they can be done", async () => {
  const guest = await newGuest(server.host);
  const { player } = guest;
  // Finger 41 counts as shown from the start, so its CommonStatus can't mix with the steps awaited
  // below.
  Object.assign(player, { maxGunId: 10, gunId: 10, notes: { ...player.notes, pointed: [41] } });
  const { room } = await enter(guest, 2);
  for (const [itemId, count, code] of [
    [DRAGON_BALLS[0], 1, CommonEnum.LZ_GUIDE_1],
    [PropEnum.LZ_COUNT, 10, CommonEnum.LZ_GUIDE_2],
  ]) {
    give(player, itemId, count);
    happened(player, Deed.FIRE, 1, 1);
    expect((await room.next('CommonStatus')).code).toBe(code);
  }
  // Steps 1 and 2 are booked by now, so the full set of balls brings the third.
  for (const ball of DRAGON_BALLS) give(player, ball, 1);
  happened(player, Deed.FIRE, 1, 1);
  expect((await room.next('CommonStatus')).code).toBe(CommonEnum.LZ_GUIDE_3);
});
