/*
 * These tests drive several small features through a client on one shared server: a rebate, a
 * hoard opened by cards, gift codes, an exchange of energy and a daily gift. Each test makes its
 * own players, but the server, its codes and the days moved on by skipDays are common to the file,
 * so no test may count on a fixed date. Outcomes are read from the status numbers in the answers,
 * and amounts from the player object itself.
 */
import { expect, test } from 'vitest';
import { PropEnum } from '../../src/config/enums/items';
import { Client } from '../client';
import { skipDays } from '../days';
import { game } from '../game';
import { carryOut } from '../orders';
import { amountOf, give } from '../player';
import { newGuest, testServer } from '../testServer';
import { countMoney } from '../vip';

const server = testServer();

const newTester = async () => {
  const guest = await newGuest(server.host);
  carryOut(`试玩 ${guest.player.id}`);
  return guest;
};

test('a rebate opens day by day, and all at once for who has paid for the next one', async () => {
  const { client, player } = await newTester();
  // Only the first four steps matter here: 0 is still closed, 1 can be taken and 2 has been taken.
  const steps = async () => {
    const { items } = await client.ask('ReBateGiftReq', { type: 1 }, 'ReBateGiftRes');
    return items.slice(0, 4).map(({ status }) => status);
  };
  // A payment makes the server send this message unasked; it is taken here so that it isn't left
  // lying for a later question.
  const pay = async (yuan: number): Promise<void> => {
    countMoney(player, yuan);
    await client.next('ReBateGiftRes');
  };
  await pay(6);
  expect(await steps()).toEqual([1, 0, 0, 0]);
  skipDays(1);
  expect(await steps()).toEqual([1, 1, 0, 0]);
  // 6 and 94 make 100 paid, which opens steps 3 and 4 although it is only the second day. Step 4
  // is then taken and shows 2.
  await pay(94);
  await client.ask('ReBateGiftReq', { type: 2, id: 4 }, 'ReBateGetAwardRes');
  expect(await steps()).toEqual([1, 1, 1, 2]);
});

test('two cards open the hoard, and no turn finds more than one', async () => {
  const { client, player } = await newTester();
  give(player, PropEnum.GOLD, 1e15);
  // The test's own count of kept cards, 0 or 1, to compare with what the server says before each
  // turn.
  let held = 0;
  for (let i = 0; i < 12; i++) {
    const before = await client.ask('ACGoodsReq', { type: 1 }, 'ACGoodsRes');
    const drawn = await client.ask('ACGoodsReq', { type: 3, rateValue: 100 }, 'ACGoodsStartRes');
    const cards = drawn.awardList.filter((id) => id === 1 || id === 7).length;
    expect([before.cards > 0, drawn.awardList.length, cards <= 1]).toEqual([held > 0, 100, true]);
    // The hoard pays only in the turn that completes the pair: one card kept from before and one
    // just drawn.
    expect(Number(drawn.getAward) > 0).toBe(held + cards === 2);
    // A pair is used up (1 + 1 becomes 0), while a single card stays for the next turns (1 + 0
    // stays 1).
    held = (held + cards) % 2;
  }
});

test('a code brings its gift once, however it is written, and five a day are enough', async () => {
  const { client, player } = await newGuest(server.host);
  const isShown = async () =>
    (await client.ask('ActivityCenter', {}, 'ActivityCenter')).info.some(({ id }) => id === 6);
  // This needs a server on which no code has been made yet, so the tests that make other codes
  // stand below.
  expect(await isShown()).toBe(false);
  const codes = ['A', 'B', 'C', 'D', 'E', 'F'];
  for (const code of codes) carryOut(`礼包码 ${code} ${PropEnum.RAGE} 3`);
  const use = async (code: string) => (await client.ask('CodeGiftReq', { code }, 'CodeGiftRes')).status;
  const before = amountOf(player, PropEnum.RAGE);
  // Every plain object inherits a property called "constructor", so a careless lookup would find a
  // gift there. It must count as unknown.
  const answers = [await use('constructor'), await use('a'), await use('A')];
  for (const code of codes.slice(1)) answers.push(await use(code));
  // Unknown gives 1, "a" is taken as A and gives 0, and A again gives 3. B to E make it five for
  // the day, so F gets 4. Five gifts of 3 are 15.
  expect([answers, amountOf(player, PropEnum.RAGE) - before]).toEqual([[1, 0, 3, 0, 0, 0, 0, 4], 15]);
  skipDays(1);
  // F was refused but not used up, so it works a day later. With no code left to use, the entry
  // goes away.
  expect([await isShown(), await use('F'), await isShown()]).toEqual([true, 0, false]);
});

test('nobody finds a code by trying them all', async () => {
  const { client } = await newGuest(server.host);
  carryOut(`礼包码 1234 ${PropEnum.RAGE} 3`);
  const use = async (code: string) => (await client.ask('CodeGiftReq', { code }, 'CodeGiftRes')).status;
  for (let wrong = 0; wrong < 10; wrong++) expect(await use(`000${wrong}`)).toBe(1);
  // After ten wrong guesses even the right code gets 5, so the answer gives nothing away until the
  // next day.
  expect(await use('1234')).toBe(5);
  skipDays(1);
  expect(await use('1234')).toBe(0);
});

test('nor by making new players for more tries', async () => {
  carryOut(`礼包码 5678 ${PropEnum.RAGE} 3`);
  const arrive = async (address: string, phone = '') => {
    const client = await Client.connect(server.host, { 'x-forwarded-for': address });
    const { playerInfo } = await client.ask('LoginReq', {}, 'LoginRes');
    // The phone is written straight into the player, without the steps of binding one; an empty
    // string means none.
    game.player(playerInfo?.userId ?? 0)!.phone = phone;
    return async (code: string) => (await client.ask('CodeGiftReq', { code }, 'CodeGiftRes')).status;
  };
  let wrong = 0;
  const guess = async (address: string, phone?: string) => {
    const use = await arrive(address, phone);
    // Ten guesses for each player, so that no player's own limit cuts them short. Only answers of
    // 1 are counted, since a guess turned away with 5 has told nothing.
    const answers = await Promise.all(Array.from({ length: 10 }, (_, tries) => use(`000${tries}`)));
    wrong += answers.filter((status) => status === 1).length;
  };
  for (let player = 0; player < 32; player++) await guess('10.0.0.6');
  const [late, bound, elsewhere] = [
    await arrive('10.0.0.6'),
    await arrive('10.0.0.6', '13800000001'),
    await arrive('10.0.0.7'),
  ];
  // 32 players make 320 guesses, but the address gets only 300 answers. After that a player
  // without a phone is turned away, while one with a phone, or from another address, still gets
  // the gift.
  expect([wrong, await late('5678'), await bound('5678'), await elsewhere('5678')]).toEqual([300, 5, 0, 0]);
  // One phone can be bound by any number of players.
  for (let player = 0; player < 32; player++) await guess('10.0.0.8', '13800000001');
  // Players who share a phone share one limit too: 300 of their 320 guesses are answered, on top
  // of the 300 before.
  expect(wrong).toBe(600);
});

test('energy becomes a warhead as long as there is enough', async () => {
  const { client, player } = await newTester();
  // Tops up to exactly the price of one warhead, whatever a new player starts with, so the second
  // merge must fail.
  give(player, PropEnum.ENERGY, 2e10 - amountOf(player, PropEnum.ENERGY));
  const merge = async () => (await client.ask('ExchangePetScoreReq', { type: 11 }, 'ExchangePetScoreRes')).state;
  expect([await merge(), await merge()]).toEqual([11, 0]);
  expect([PropEnum.ENERGY, PropEnum.NUCLEAR_WARHEAD].map((id) => amountOf(player, id))).toEqual([0, 1]);
});

test('both gifts of a day come once', async () => {
  const { client, player } = await newTester();
  const before = amountOf(player, PropEnum.RAGE);
  const take = () => client.ask('GetGQLimitReq', { type: 1 }, 'GetGQLimitRes');
  await take();
  client.send('GetGQLimitReq', { type: 1 });
  // A second request on the same day is met with silence, not with an error.
  expect(await client.hears('GetGQLimitRes')).toBe(false);
  skipDays(1);
  await take();
  expect(amountOf(player, PropEnum.RAGE) - before).toBe(10);
});
