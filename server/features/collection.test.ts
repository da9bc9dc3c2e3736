import { expect, test } from 'vitest';
import { countLog, freshRecord, type Logged, limitsOf } from '../../src/config/collection';
import { bookOf, enter, recordOf, rules } from '../collection';
import { carryOut } from '../orders';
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

test('a long log is kept and told in few words, and still counts the same', async () => {
  const { client, player } = await newGuest(server.host);
  const log = Array.from({ length: 500 }, (_, i): Logged => [OCTOPUS, 1000 * 4 ** (i % 12), 200 + ((i * 37) % 400)]);
  for (const [fishId, bet, multiple] of log) enter(player, fishId, bet, bet * multiple);
  expect(bookOf(player).fish[OCTOPUS].log.length).toBeLessThan(30);
  const { fishInfo } = await client.ask('CollectInitPush', {}, 'CollectInitPush');
  expect(JSON.parse(fishInfo[0].killLog).length).toBeLessThan(30);
  const all = countLog(freshRecord(0), log, limitsOf(rules(), OCTOPUS));
  const kept = recordOf(player, OCTOPUS);
  expect(kept.killGetGold / all.killGetGold).toBeCloseTo(1, 9);
  expect({ ...kept, killGetGold: 0 }).toEqual({ ...all, killGetGold: 0 });
});

test('the book still opens after an order that named no fish', async () => {
  const { client, player } = await newGuest(server.host);
  carryOut(`图鉴 ${player.id}`);
  // As such orders were once kept.
  Object.assign(bookOf(player).fish, { undefined: { steps: 0, log: [] }, 1: { steps: 0, log: [] } });
  expect((await client.ask('CollectInitPush', {}, 'CollectInitPush')).fishInfo).toEqual([]);
});
