import { afterAll, beforeAll, expect, test } from 'vitest';
import { bookOf, enter, recordOf } from '../collection';
import { amountOf } from '../player';
import { newGuest, startServer } from '../testServer';

const OCTOPUS = 127;
const BET = 1000;
let server: Awaited<ReturnType<typeof startServer>>;
beforeAll(async () => {
  server = await startServer();
});
afterAll(() => server.stop());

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

test('a long log is folded, also an old one, and still counts the same', async () => {
  const { player } = await newGuest(server.host);
  const catches = Array.from({ length: 500 }, (_, i) => [1000 * 4 ** (i % 12), 200 + ((i * 37) % 400)]);
  const long = catches.map(([bet, multiple]): [number, number, number] => [OCTOPUS, bet, multiple]);
  bookOf(player).fish[OCTOPUS] = { steps: 0, log: [...long] };
  const before = recordOf(player, OCTOPUS);
  bookOf(player).fish[OCTOPUS].log = long.slice(0, 450);
  for (const [bet, multiple] of catches.slice(450)) enter(player, OCTOPUS, bet, bet * multiple);
  const after = recordOf(player, OCTOPUS);
  expect(bookOf(player).fish[OCTOPUS].log.length).toBeLessThan(120);
  expect(after.killGetGold / before.killGetGold).toBeCloseTo(1, 9);
  expect({ ...after, killGetGold: 0 }).toEqual({ ...before, killGetGold: 0 });
});
