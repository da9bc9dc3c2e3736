/*
 * Follows great wins over bosses through the day's records, the ranking, the prize mailed at night
 * and the shop where its points are spent, then the place that a player in a room is told. Both
 * tests share one server and its clock, so the days skipped in the first are past for the second.
 */
import { beforeAll, expect, test } from 'vitest';
import { T_TotalWinShop_Table } from '../../src/config/events';
import { T_Item_Table } from '../../src/config/general';
import { skipDays } from '../days';
import { mailsOf } from '../mails';
import { carryOut } from '../orders';
import { isEquipment } from '../player';
import { report } from '../room/news';
import type { Swimmer } from '../room/Pond';
import type { Seat } from '../room/Seat';
import { enter, newGuest, testServer } from '../testServer';

const POINTS = 60033;
const server = testServer();
beforeAll(() => {
  // A new server has nothing to settle of the days before.
  skipDays(1);
});

test('great wins of energy are told to all, ranked and paid at night; points buy once what they pay for', async () => {
  const { client, player } = await newGuest(server.host);
  // Only these fields exist at run time. The cast silences the type check, so code that reads
  // another one gets undefined here.
  const seat = {
    player,
    purse: 'energys',
    gunId: 60,
    isBot: false,
    room: { type: 3001, tell() {} },
  } as unknown as Seat;
  const fish = (id: number) => ({ kind: { id, isBoss: 1 } }) as Swimmer;
  // Records show a ten-thousandth of the energy: 2e9 becomes 2e5 and 9.9e13 becomes 9.9e9. The 5e8
  // on boss 129 would be 5e4, too little to be listed.
  for (const [boss, energy] of [
    [131, 2e9],
    [131, 9.9e13],
    [131, 3e9],
    [129, 5e8],
  ]) {
    report(seat, (watcher) => watcher.caught?.(seat, fish(boss), energy, 1e7));
  }
  const recordsOf = async (bossVoId: number) =>
    (await client.ask('GetBossPetRecords', { bossVoId, time: 0 }, 'GetBossPetRecords')).records;
  // Others may stand in the records too, so only the guest's own wins are kept.
  const told = async (bossVoId: number) =>
    (await recordsOf(bossVoId)).flatMap(({ name, win }) => (name === player.name ? Number(win) : []));
  // The best comes first, the others as they fell; small wins are nobody's business.
  expect([await told(131), await told(129)]).toEqual([[9.9e9, 2e5, 3e5], []]);
  const { ranklist } = await client.ask('GetRankDataReq', { rankType: 10 }, 'GetRankDataRes');
  // The asking player's own row is expected at the end of the list.
  expect([ranklist.at(-1)!.rank, Number(ranklist.at(-1)!.rankValue)]).toEqual([1, 9.9e9]);
  skipDays(1);
  const [prize] = mailsOf(player).filter(({ params }) => params[1] === '全服捕获榜');
  expect(prize.getItems[0]).toMatchObject({ itemId: POINTS });
  expect(await told(131)).toEqual([]);
  // The new day's best is the same on both pages.
  const [leader] = (await client.ask('GetRankDataReq', { rankType: 10 }, 'GetRankDataRes')).ranklist;
  // Boss 0 asks for no single boss; its first record has to be the leader of the ranking.
  expect((await recordsOf(0))[0]).toMatchObject({ name: leader.name, win: leader.rankValue });

  // Row 4 costs 2000, so 3000 points leave 1000.
  player.items[POINTS] = { count: 3000, expried: 0, lv: 0 };
  const { addItems } = await client.ask('PetBossExReq', { shopId: 4 } as object, 'PetBossExRes');
  expect([addItems[0].itemId, player.items[POINTS].count]).toEqual([40008, 1000]);
  // The refusal must come before any points are taken, so the count stays at 1000.
  await client.ask('PetBossExReq', { shopId: 4 } as object, 'CommonErr');
  expect(player.items[POINTS].count).toBe(1000);

  // A piece that one has for good comes as its fragments.
  const piece = T_TotalWinShop_Table.getAllVo().find(({ award, day }) => !day && isEquipment(parseInt(award, 10)))!;
  const itemId = parseInt(piece.award, 10);
  // Exactly the price, so a lack of points can't be what decides the outcome.
  player.items[POINTS].count = piece.price;
  player.items[itemId] = { count: 1, expried: 0, lv: 1 };
  const again = await client.ask('PetBossExReq', { shopId: piece.id } as object, 'PetBossExRes');
  // The fragment's everyTimeLimit names the piece it belongs to, which proves that these are
  // fragments of the right one.
  expect([T_Item_Table.getVoByKey(again.addItems[0].itemId)?.everyTimeLimit, Number(again.addItems[0].count)]).toEqual([
    itemId,
    10,
  ]);
});

test('who plays past midnight has no place until his next great win', async () => {
  const { client, player } = await newGuest(server.host);
  Object.assign(player, { gunId: 30, maxGunId: 30, energys: 1e12 });
  const { room } = await enter({ client }, 3001);
  // Waits for the next message instead of asking, so each check also proves that the room was
  // told. A rank of 0 means no place.
  const place = async () => {
    const { rank, count } = await room.next('ChangeTotalRank');
    return [rank, Number(count)];
  };
  expect(await place()).toEqual([0, 0]);
  // The order takes the win as the ranking shows it, not the energy: 9.9e9 comes back unchanged.
  carryOut(`捕获 ${player.id} 131 9900000000`);
  expect(await place()).toEqual([1, 9.9e9]);
  // The player stays in the room here, so the new day itself has to take his place away.
  skipDays(1);
  expect(await place()).toEqual([0, 0]);
});
