/*
 * Takes one guest through two days of summons: a counted payment opens the day's one try, a prize
 * taken shuts it, and the list of won ids grows from day to day. The steps build on each other's
 * state, so their order matters.
 */
import { expect, test } from 'vitest';
import { skipDays } from '../days';
import { newGuest, testServer } from '../testServer';
import { countMoney } from '../vip';

const server = testServer();

test('who has paid 30 summons once a day, and nothing comes twice', async () => {
  const { client, player } = await newGuest(server.host);
  const ask = async (type: number) => {
    const { state, num, aids } = await client.ask('SWLotteryReq', { type }, 'SWLotteryRes');
    return type ? [state, aids.length] : [num, aids.length];
  };
  /** The board hears of the money at once. */
  const pay = async () => {
    countMoney(player, 30);
    expect((await client.next('SWLotteryRes')).num).toBe(1);
  };
  expect([await ask(0), await ask(1)]).toEqual([
    [0, 0],
    [1, 0],
  ]);
  await pay();
  // Once the summon is used, the board's num turns to 999, and a further try is refused with state
  // 1 and no ids.
  expect([await ask(0), await ask(1), await ask(0), await ask(1)]).toEqual([
    [1, 0],
    [0, 1],
    [999, 1],
    [1, 0],
  ]);
  skipDays(1);
  await pay();
  expect([await ask(1), await ask(0)]).toEqual([
    [0, 1],
    [999, 2],
  ]);
});
