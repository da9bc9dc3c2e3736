/*
 * Tests the fish book through a real client, while catches are entered directly on the server. The
 * first test follows catches to stars and stars to a page. The second checks that a shortened log
 * gives the same record as the full one. The last checks that entries under unusable fish keys do
 * not stop the book from opening.
 */
import { expect, test } from 'vitest';
import { countLog, freshRecord, type Logged, limitsOf } from '../../src/config/collection';
import { bookOf, enter, recordOf, rules } from '../collection';
import { carryOut } from '../orders';
import { amountOf } from '../player';
import { newGuest, testServer } from '../testServer';

const OCTOPUS = 127;
/** Its steps ask for catches with certain guns, and for great ones. */
const ELITE = 1266;
const BET = 1000;
const server = testServer();

test('catches earn stars one by one, and stars earn pages, each paid once', async () => {
  const { client, player } = await newGuest(server.host);
  const claim = () => client.ask('GetBCOneTaskReq', { fishId: OCTOPUS }, 'GetBCOneTaskRes');
  expect((await claim()).errCode).not.toBe(0);
  // Catches alone change nothing in the purse; the claim below pays 1e7 of item 10001 for one
  // step.
  for (let i = 0; i < 5; i++) enter(player, OCTOPUS, BET, 250 * BET);
  const before = amountOf(player, 10001);
  expect([(await claim()).errCode, amountOf(player, 10001) - before]).toEqual([0, 1e7]);
  // The octopus is named twice but answered once, and fish 6 has no finished step, hence one true
  // and one false per request.
  const all = { bossType: 1, fishIds: [OCTOPUS, OCTOPUS, 6] };
  // Six requests pay one star each; with the single claim above that makes seven.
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
  const later = Array.from(
    { length: 500 },
    (_, i): Logged => [ELITE, 1e5 * 4 ** Math.floor(i / 60), 2000 + ((i * 37) % 4000)],
  );
  // The first catch has a dearer bet than all later ones, which reach 1e5 * 4 ** 8, about 6.6e9,
  // and a higher multiple than their 5999 at most.
  const log: Logged[] = [[ELITE, 2e10, 9000], ...later];
  for (const [fishId, bet, multiple] of log) enter(player, fishId, bet, bet * multiple);
  expect(bookOf(player).fish[ELITE].log.length).toBeLessThan(30);
  const { fishInfo } = await client.ask('CollectInitPush', {}, 'CollectInitPush');
  const told: Logged[] = JSON.parse(fishInfo[0].killLog);
  expect(told.length).toBeLessThan(80);

  const limits = limitsOf(rules(), ELITE);
  const all = countLog(freshRecord(), log, limits);
  // Both the record the server keeps and the one a screen would count from the told log must match
  // the full log. The gold is compared as a ratio, since sums of floats may differ in the last
  // digits, and is then zeroed so that the rest can be compared exactly.
  for (const record of [recordOf(player, ELITE), countLog(freshRecord(), told, limits)]) {
    expect(record.killGetGold / all.killGetGold).toBeCloseTo(1, 9);
    expect({ ...record, killGetGold: 0 }).toEqual({ ...all, killGetGold: 0 });
  }
  // Whose screen takes each entry for one catch sees no step undone for that.
  const entries = (least: number): number => told.filter(([, bet]) => bet >= least).length;
  // At each bet limit, at least 50 entries must be told, or as many as there were catches if
  // fewer.
  for (const least of [0, ...limits.bets]) {
    const caught = log.filter(([, bet]) => bet >= least).length;
    expect(entries(least)).toBeGreaterThanOrEqual(Math.min(50, caught));
  }
});

test('the book still opens after an order that named no fish', async () => {
  const { client, player } = await newGuest(server.host);
  // The order carries a player ID but no fish ID.
  carryOut(`图鉴 ${player.id}`);
  // As such orders were once kept.
  Object.assign(bookOf(player).fish, { undefined: { steps: 0, log: [] }, 1: { steps: 0, log: [] } });
  expect((await client.ask('CollectInitPush', {}, 'CollectInitPush')).fishInfo).toEqual([]);
});
