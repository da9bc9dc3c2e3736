/*
 * Plays the energy games many times over to compare their average pay with the expected one, then
 * follows a bought guess and the games of skill through purchase, lost lines and repeated
 * requests. Most of these tests use a real client. The last two call the handlers at a desk
 * instead, because they must decide themselves when the player confirms an answer.
 */
import { expect, test, vi } from 'vitest';
import { PropEnum } from '../../src/config/enums/items';
import { ahead, bestStop, MENU, type Served, STRIPS, served } from '../../src/config/feast';
import type { AppMsg } from '../../src/proto';
import { Client } from '../client';
import { skip } from '../clock';
import { drawBoard, feastRate, nextCap, throwDice } from '../energyGames';
import { amountOf, give } from '../player';
import { atDesk, newGuest, testServer } from '../testServer';
import { greet, handlers as skillGames } from './skillGames';

const server = testServer();

/**
 * Each cap is drawn with a view to those before it, so they have to be drawn one after the other.
 */
const threeCaps = (): number[] => {
  const caps: number[] = [];
  while (caps.length < 3) caps.push(nextCap(caps));
  return caps;
};
/** A whole feast of somebody who stops the wheels whenever he likes. */
const feast = (): number => {
  const caps = threeCaps();
  const tables = caps.map((cap) => {
    const stopped: number[] = [];
    for (const strip of STRIPS) {
      // Looks at the strip at a random moment, from 15 to 2010 in steps of 5; bestStop() then
      // picks among the dishes ahead, knowing what has been stopped already and the cap of this
      // turn.
      const dishes = ahead(strip, 15 + 5 * Math.floor(Math.random() * 400));
      stopped.push(dishes[bestStop(dishes, stopped, cap)]);
    }
    return served(stopped);
  });
  // The best of the three tables counts. The search starts from code 0, which stays if no table
  // has a higher rate.
  const best = tables.reduce<Served>((most, code) => (MENU[code].rate > MENU[most].rate ? code : most), 0);
  return feastRate(best, caps);
};
// Each row holds a name, the number of rounds, one play that returns its rate, and the mean to
// expect. The last row skips the wheels and hands the code 555 straight to feastRate().
test.each([
  ['the high bet on the dice', 100_000, () => throwDice(101).rate, 1.625],
  ['the low one', 100_000, () => throwDice(100).rate, 1.219],
  ['a single sum', 100_000, () => throwDice(7).rate, 2.306],
  ['the board', 8_000, () => drawBoard().rate, 1.42],
  ['the feast', 100_000, feast, 1.39],
  ['a feast that is only told of', 100_000, () => feastRate(555, threeCaps()), 1.96],
])('%s pays what its rules say', (_game, rounds, play, mean) => {
  let sum = 0;
  for (let i = 0; i < rounds; i++) sum += play();
  // The error is relative: for a mean of 1.625 an average between about 1.53 and 1.72 passes.
  expect(Math.abs(sum / rounds / mean - 1)).toBeLessThan(0.06);
});

test('a bought guess waits until it is played, and is paid once', async () => {
  const { client, player } = await newGuest(server.host);
  give(player, PropEnum.TICKET, 1000);
  client.send('QuickPay', { shopId: 511 });
  expect((await client.next('ChargeLogReq')).rndItems).toMatchObject([{ itemId: 10013, count: 68 }]);
  // Cut off before the bet, the player gets it in his next hall.
  expect((await client.ask('ChargeLogReq', {}, 'ChargeLogReq')).shopId).toBe(511);
  const bet = { typeid: 2, shopId: 511, param1: '101' };
  const { items, param1 } = await client.ask('EnegryGamePlayStart', bet, 'EnegryGamePlayStart');
  const [{ count }] = items;
  const { results, resultId } = JSON.parse(param1) as { results: [number, number]; resultId: number };
  // 101 is the bet on a high sum: 3 and 4 make 7 and win it, 2 and 4 make 6 and lose.
  expect(resultId === 101).toBe(results[0] + results[1] > 6);
  // A lost answer comes again; another bet has no guess any more.
  expect((await client.ask('EnegryGamePlayStart', bet, 'EnegryGamePlayStart')).param1).toBe(param1);
  await client.ask('EnegryGamePlayStart', { ...bet, param1: '100' }, 'CommonErr');
  // One payout in all, although the bet was sent twice more after it.
  expect(amountOf(player, PropEnum.ENERGY)).toBe(Number(count));
  const { info } = await client.ask('EnergyGameInfo', {}, 'EnergyGameInfo');
  // The play is gone, but the pack still counts as bought.
  expect(info[1].lbBought).toEqual([511]);
});

test('a game of skill pays its score once, and no more than can be reached', async () => {
  const { client, player } = await newGuest(server.host);
  expect((await client.ask('SGameReq', { type: 3, cost: 3 }, 'SGameRes')).state).toBe(0);
  give(player, PropEnum.GAME_CARD, 4);
  // Who asks again before he has the answer pays once.
  client.send('SGameReq', { type: 3, cost: 3 });
  // Both requests are answered with the same taps, and three of the four cards are gone, not six.
  const { state, dds } = await client.ask('SGameReq', { type: 3, cost: 3 }, 'SGameRes');
  expect([state, dds.length > 70, amountOf(player, PropEnum.GAME_CARD)]).toEqual([1, true, 1]);
  expect((await client.next('SGameRes')).dds).toEqual(dds);
  expect((await client.next('MajorParameterChange')).item).toContainEqual(
    expect.objectContaining({ itemId: PropEnum.GAME_CARD, totalCount: 1 }),
  );
  const before = player.coins;
  // Gives the game a minute, so that all its taps can count.
  skip(60_000);
  client.send('SGameReq', { type: 2, cost: 9000 });
  // Claims far more than the game can bring; what is paid is 220,000 and the sum of the taps. The
  // second claim below must add nothing.
  await client.ask('SGameReq', { type: 4, cost: 4e9 }, 'MajorParameterChange');
  client.send('SGameReq', { type: 4, cost: 500 });
  // Any answered request will do here: once it is answered, the claim sent before it has been
  // handled as well.
  await client.ask('EnergyGameInfo', {}, 'EnergyGameInfo');
  const whole = 220_000 + dds.reduce((sum, each) => sum + each, 0);
  expect(player.coins - before).toBe(whole);

  // Who says that he is done at once has had no tap yet.
  give(player, PropEnum.GAME_CARD, 3);
  await client.ask('SGameReq', { type: 3, cost: 3 }, 'SGameRes');
  await client.ask('SGameReq', { type: 4, cost: 4e9 }, 'MajorParameterChange');
  expect(player.coins - before).toBe(whole + 220_000);
});

test('who loses his line before a game of skill has begun has his cards back, and no better game', async () => {
  const { client, player, lsk } = await newGuest(server.host);
  const begin = { type: 3, cost: 3 };
  give(player, PropEnum.GAME_CARD, 3);
  client.send('SGameReq', begin);
  client.close();
  // The cards are taken on the server some time after the send. Without this wait the taps might
  // be read before they exist.
  await vi.waitFor(() => expect(amountOf(player, PropEnum.GAME_CARD)).toBe(0));
  const taps = player.notes.skillTaps;
  const later = await Client.connect(server.host);
  await later.ask('LoginReq', { userId: player.id, lsk }, 'LoginRes');
  await later.next('MajorParameterChange', ({ item }) => item.some(({ itemId }) => itemId === PropEnum.GAME_CARD));
  expect(amountOf(player, PropEnum.GAME_CARD)).toBe(3);
  // The cards come back but the taps stay, so cutting the line is no way to draw a better game.
  expect((await later.ask('SGameReq', begin, 'SGameRes')).dds).toEqual(taps);

  // Once it has begun it is a game like any other.
  await later.hears('SGameRes');
  expect((await later.ask('SGameReq', begin, 'SGameRes')).state).toBe(0);
});

test('who answers late that he has heard of his game finds the same taps in the next one', async () => {
  const { player } = await newGuest(server.host);
  const { session, heard } = atDesk(player);
  const answers: (() => void)[] = [];
  // Collects the confirmations instead of waiting for a client; the test runs them when it likes.
  Object.assign(session, { whenGot: (answer: () => void) => answers.push(answer) });
  give(player, PropEnum.GAME_CARD, 6);
  const begin = (): readonly number[] => {
    skillGames.SGameReq!(session, { type: 3, cost: 3 });
    return heard<AppMsg.SGameRes>('SGameRes').dds;
  };
  const first = begin();
  greet(session);
  // The confirmation comes after greet(), too late to count for the first game.
  answers.shift()!();
  expect(begin()).toEqual(first);

  skillGames.SGameReq!(session, { type: 4, cost: 0 });
  const second = begin();
  answers.shift()!();
  greet(session);
  expect(begin()).toEqual(second);
  // begin() ran four times at three cards each, yet the six cards were enough: a game that is
  // given back and begun again costs nothing more.
  expect(amountOf(player, PropEnum.GAME_CARD)).toBe(0);
});

test('who goes on to the other game of skill before he has heard of the first one pays for one', async () => {
  const { player } = await newGuest(server.host);
  const { session } = atDesk(player);
  // The player never confirms that he has heard of his game.
  Object.assign(session, { whenGot: () => {} });
  give(player, PropEnum.GAME_CARD, 3);
  skillGames.SGameReq!(session, { type: 3, cost: 3 });
  skillGames.SGameReq!(session, { type: 1, cost: 1 });
  // Of three cards one is gone: the three for the first game came back when the second one took
  // its own.
  expect(amountOf(player, PropEnum.GAME_CARD)).toBe(2);
});
