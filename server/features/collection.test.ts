import { expect, test } from 'vitest';
import { enter, recordOf } from '../collection';
import { amountOf } from '../player';
import { newGuest, testServer } from '../testServer';

const OCTOPUS = 127;
const BET = 1000;
const server = testServer();

test('catches earn stars one by one, and stars earn pages, each paid once', async () => {
  const { client, player } = await newGuest(server.host);
  const claim = () => client.ask('GetBCOneTaskReq', { fishId: OCTOPUS }, 'GetBCOneTaskRes');
  expect((await claim()).errCode).not.toBe(0);
  for (let i = 0; i < 5; i++) enter(player, OCTOPUS, BET, 250 * BET);
  const before = amountOf(player, 10001);
  expect([(await claim()).errCode, amountOf(player, 10001) - before]).toEqual([0, 1e7]);
  const all = { bossType: 1, fishIds: [OCTOPUS, OCTOPUS, 6] };
  for (let i = 0; i < 6; i++) {
    const { awardList } = await client.ask('GetManyFishTaskReq', all, 'GetManyFishTaskRes');
    expect(awardList.map(({ success }) => success)).toEqual([true, false]);
  }
  const page = () => client.ask('GetBCTotalPbAwardReq', { pbIdx: 1 }, 'GetBCTotalPbAwardRes');
  // Seven stars; the first page takes eight.
  expect((await page()).pbIdx).toBe(0);
  for (let i = 0; i < 10; i++) enter(player, OCTOPUS, 1e9, 250e9);
  expect((await claim()).errCode).toBe(0);
  expect([(await page()).propNums.map(Number), (await page()).propNums]).toEqual([[4e8], []]);
  const { fishInfo, pbIdx } = await client.ask('CollectInitPush', {}, 'CollectInitPush');
  expect([fishInfo[0].gotAwdId, pbIdx]).toEqual([8, 1]);
});

test('a long log is told in few words, and still counts the same', async () => {
  const { client, player } = await newGuest(server.host);
  for (let i = 0; i < 500; i++) {
    const bet = 1000 * 4 ** (i % 12);
    enter(player, OCTOPUS, bet, bet * (200 + ((i * 37) % 400)));
  }
  const before = recordOf(player, OCTOPUS);
  const { fishInfo } = await client.ask('CollectInitPush', {}, 'CollectInitPush');
  expect(JSON.parse(fishInfo[0].killLog).length).toBeLessThan(100);
  const after = recordOf(player, OCTOPUS);
  expect(after.killGetGold / before.killGetGold).toBeCloseTo(1, 9);
  expect({ ...after, killGetGold: 0 }).toEqual({ ...before, killGetGold: 0 });
});
