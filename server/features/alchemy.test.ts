/*
 * Plays the alchemy game as one guest over a real connection, with the refined score set
 * beforehand instead of drawn. An order sets what the next refine brings, then the request goes
 * out and the answer is compared with the player's items, the tower and the board. Both tests
 * share the guest, so each begins by emptying the event notes.
 */
import { beforeAll, expect, test } from 'vitest';
import { T_LJL_Level_Table } from '../../src/config/awards';
import { PropEnum } from '../../src/config/enums/items';
import type { AppMsg } from '../../src/proto';
import type { Client } from '../client';
import { carryOut } from '../orders';
import { amountOf, give, type PlayerData } from '../player';
import { newGuest, testServer } from '../testServer';

const [STATE, REFINE, CLAIM] = [1, 2, 3];
const server = testServer();
let client: Client;
let player: PlayerData;
beforeAll(async () => {
  ({ client, player } = await newGuest(server.host));
});

const state = (): Promise<AppMsg.LjlInfoRes> => client.ask('LjlInfoReq', { type: STATE }, 'LjlInfoRes');
const refine = (points: number): Promise<AppMsg.LjlLottery> => {
  // The order must come before the request, since a refine takes the waiting score the moment it
  // runs.
  carryOut(`丹气 ${player.id} ${points}`);
  return client.ask('LjlInfoReq', { type: REFINE }, 'LjlLottery');
};
const claim = (): Promise<AppMsg.LjlLottery> => client.ask('LjlInfoReq', { type: CLAIM }, 'LjlLottery');
/** The answer to what can't be. */
const refused = async (type: number): Promise<number> => {
  const { errId } = await client.ask('LjlInfoReq', { type }, 'CommonErr');
  // A refusal sends the error first and the state after it, so both are awaited before the next
  // step.
  await client.next('LjlInfoRes');
  return errId;
};

test.each([
  [999, 0],
  [1000, 10],
  [8999, 3],
  [9899, 2],
  [9900, 1],
])('%i points reach the floor of record %i', async (points, record) => {
  // Three pills are the price of exactly one refine.
  give(player, PropEnum.PILL, 3);
  player.notes.events = {};
  await refine(points);
  const { curid, curScore, isGet, ranklist } = await state();
  expect([curid, Number(curScore), isGet]).toEqual([record, points, Number(record > 0)]);
  // Tenants fill records 10 to 5 at the start of a week, while 4 to 1 stand empty until a player
  // gets there.
  const own = ranklist.filter(({ userId }) => userId === player.id).map(({ rank }) => rank);
  // Down there somebody may have more.
  if (record && record < 5) expect(own).toContain(record);
});

test('a floor is claimed once, three times a day, and pills and the last floor end with the week', async () => {
  player.notes.events = {};
  player.items = {};
  // Four refines cost 12 of these, and the one left over is too few for a fifth.
  give(player, PropEnum.PILL, 13);
  for (const points of [1500, 9950, 3200]) {
    const { addItem } = await refine(points);
    expect(addItem[0]).toMatchObject({ itemId: PropEnum.PILL_POINTS, count: points });
    const won = await claim();
    expect(won.addItem[0]).toMatchObject(
      T_LJL_Level_Table.getVoByKey(points > 9900 ? 1 : 11 - Math.floor(points / 1000))!.award,
    );
    expect(await refused(CLAIM)).toBe(11);
  }
  // 2000 points reach record 9, but the day's three claims are spent, so there is nothing to
  // claim.
  await refine(2000);
  expect((await state()).isGet).toBe(0);
  // Three different reasons give the same error: no claims left, one pill where three are needed,
  // and a type that doesn't exist.
  expect([await refused(CLAIM), await refused(REFINE), await refused(9)]).toEqual([11, 11, 11]);
  expect([amountOf(player, PropEnum.PILL), amountOf(player, PropEnum.PILL_POINTS)]).toEqual([
    1,
    1500 + 9950 + 3200 + 2000,
  ]);
  const { ranklist } = await client.ask('GetRankDataReq', { rankType: 18 }, 'GetRankDataRes');
  expect(Number(ranklist.at(-1)!.rankValue)).toBe(amountOf(player, PropEnum.PILL_POINTS));

  carryOut('过天 7');
  expect([amountOf(player, PropEnum.PILL), amountOf(player, PropEnum.PILL_POINTS)]).toEqual([0, 0]);
  // The 2000 points were never claimed, so the end of the week mails their award.
  const { mails } = player.notes.mails as { mails: { gifts: { itemId: number; count: number }[] }[] };
  expect(mails.map(({ gifts }) => gifts)).toContainEqual([{ itemId: PropEnum.GOLD_WARHEAD, count: 5 }]);
  // Who has played on through that midnight finds pills of the new week.
  give(player, PropEnum.PILL, 2);
  carryOut('过天 7');
  expect(amountOf(player, PropEnum.PILL)).toBe(0);
});
