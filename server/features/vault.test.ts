/*
 * Tests the vault's draws, its daily bounties and its free pack against a test server. All tests
 * share one server and one clock, which first goes to the start of a run and is moved on by the
 * bounty test.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { RequesetRoomState } from '../../src/config/enums/status';
import { skipDays } from '../days';
import { runOf } from '../events';
import { game } from '../game';
import { mailsOf } from '../mails';
import { Deed, happened } from '../news';
import { amountOf, give } from '../player';
import { enter, newGuest, testServer } from '../testServer';

const [STONE, CRYSTAL] = [60074, 60073];
const server = testServer();
/**
 * Leaves the current run, if there is one, and stops on the first day of the next, so that the
 * tests have as much of it ahead as possible.
 */
const next = (): void => {
  const vault = game.events.find(({ name }) => name === 'vault')!;
  while (runOf(vault)) skipDays(1);
  while (!runOf(vault)) skipDays(1);
};
beforeAll(next);

test('lit lamps lead to the chosen prize, and nothing that they hold is lost on the way', async () => {
  const { client, player } = await newGuest(server.host);
  give(player, STONE, 30);
  // No prize is chosen yet, so the draw brings nothing. The 20 stones left later show that it cost
  // nothing either.
  client.send('ActFsbkDrawReq', { type: 1, num: 10 });
  expect(await client.hears('ActFsbkAwardRes')).toBe(false);
  // Each season has one of these; the first choice holds.
  for (const id of [91101, 91103, 91105])
    await client.ask('ActFsbkSelectAwardReq', { type: 1, id }, 'ActFsbkDrawInfoRes');
  // Chance is held still so that ten draws light exactly the ten lamps expected below.
  vi.spyOn(Math, 'random').mockReturnValue(0.1);
  await client.ask('ActFsbkDrawReq', { type: 1, num: 10 }, 'ActFsbkAwardRes');
  vi.restoreAllMocks();
  const lit = await client.next('ActFsbkDrawInfoRes');
  expect([lit.light, lit.itemNum, amountOf(player, STONE)]).toEqual([10, 20, 20]);
  const { addItem } = await client.ask('ActFsbkDrawAwardReq', { type: 1, id: 9 }, 'ActFsbkAwardRes');
  // The other three lamps' rewards come along.
  expect([addItem[0].itemId, addItem.length]).toEqual([lit.bigAward, 4]);
  // Taking the prize clears the lamps, the choice and the held rewards together.
  expect(await client.next('ActFsbkDrawInfoRes')).toMatchObject({ light: 0, bigAward: 0, awardList: [] });
});

test('a bounty is paid once, and by mail when its day is over', async () => {
  const { client, player } = await newGuest(server.host);
  // The deed is reported directly, so the bounty moves on without any stones or draws.
  happened(player, Deed.DRAW_VAULT, 0, 10);
  const { dayTask } = await client.ask('ActFsbkInfoReq', { type: 3 }, 'ActFsbkTaskInfoRes');
  // Picks the bounty whose progress stands at the ten draws just reported.
  const { id } = dayTask.find(({ state }) => Number(state) === 10)!;
  await client.ask('ActFsbkTaskGetRewardReq', { type: 1, id }, 'ActFsbkAwardRes');
  client.send('ActFsbkTaskGetRewardReq', { type: 1, id });
  expect([await client.hears('ActFsbkAwardRes'), amountOf(player, CRYSTAL)]).toEqual([false, 2]);
  skipDays(1);
  // The second day's bounty is earned but not claimed. Only this one may come by mail; the first
  // was paid on request, so a single 2 is expected.
  happened(player, Deed.DRAW_VAULT, 0, 10);
  skipDays(1);
  const left = mailsOf(player).filter(({ params }) => params[0] === '封神悬赏');
  expect(left.flatMap(({ getItems }) => getItems.map(({ count }) => Number(count)))).toEqual([2]);
});

test('the free pack is told under the same number wherever it was taken', async () => {
  const guest = await newGuest(server.host);
  Object.assign(guest.player, { energys: 1e12, maxGunId: 40 });
  const { room } = await enter(guest, RequesetRoomState.EnergyRoom_Normal);
  // Asked over the room's connection instead of the hall's, where the same pack number has to come
  // back.
  expect(await room.ask('ActFsbkGetFreeGiftReq', { type: 1 }, 'ActFsbkShopInfoRes')).toMatchObject({
    list: [{ itemId: 326, count: 1 }],
  });
});
