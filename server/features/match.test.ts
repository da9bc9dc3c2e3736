import { afterEach, expect, test } from 'vitest';
import { PropEnum } from '../../src/config/enums/items';
import { UseItemFail } from '../../src/config/enums/pond';
import { RequesetRoomState } from '../../src/config/enums/status';
import { Client } from '../client';
import { DAY, now, skip } from '../clock';
import { carryOut } from '../orders';
import { amountOf, give } from '../player';
import { seatOf } from '../room/rooms';
import { load, newGuest, testServer } from '../testServer';

const type = RequesetRoomState.DjsRoom;
const [COINS, FREE] = [2202, 2205];
const server = testServer();
afterEach(() => {
  process.env.TRYOUTS = '1';
});

test('a run gives rage and clones twice each, whatever is in the bag, and the next one again', async () => {
  const { client, player } = await newGuest(server.host);
  for (const card of [PropEnum.RAGE, PropEnum.FREE_CLONE]) give(player, card, 5);
  const { ip } = await client.ask('RoomInfoReq', { type, roomId: COINS }, 'RoomInfoRes');
  const { room } = await load(ip);
  const { skills } = seatOf(player.id)!;
  const uses = async (itemId: number, times: number): Promise<number[]> => {
    const states: number[] = [];
    for (let i = 0; i < times; i++) {
      skills.clear();
      states.push((await room.ask('UseItemReq', { itemId }, 'UseItemRes')).state);
    }
    return states;
  };
  const NONE = UseItemFail.USE_ITEM_NO_ITEM_NO_MONEY;
  const bag = () => [PropEnum.RAGE, PropEnum.FREE_RAGE, PropEnum.FREE_CLONE].map((card) => amountOf(player, card));
  const before = bag();
  expect(await uses(PropEnum.FREE_RAGE, 1)).toEqual([NONE]);
  for (let run = 0; run < 2; run++) {
    expect((await room.ask('MatchSignUpReq', {}, 'MatchSignUpRes')).state).toBe(0);
    expect([await uses(PropEnum.FREE_RAGE, 3), await uses(PropEnum.RAGE, 1)]).toEqual([[1, 1, NONE], [NONE]]);
    expect(await uses(PropEnum.FREE_CLONE, 3)).toEqual([1, 1, NONE]);
    carryOut(`比赛子弹 ${player.id} 1`);
    await room.next('MatchResultRes');
    const [fish] = seatOf(player.id)!.room.pond.fish.keys();
    room.send('FishingHitReq', { fishId: fish, cost: 1 });
    expect((await room.ask('MatchResultReq', {}, 'MatchResultRes')).bullet).toBe(0);
  }
  expect(bag()).toEqual(before);
});

test('on Sundays the free match is on, and no other', async () => {
  process.env.TRYOUTS = '';
  const noon = new Date(now());
  noon.setDate(noon.getDate() + 7 - noon.getDay());
  skip(noon.setHours(12, 0, 0, 0) - now());
  for (const isSunday of [true, false]) {
    const client = await Client.connect(server.host);
    const { matching } = await client.ask('LoginReq', {}, 'LoginRes');
    const isOn = async (roomId: number) =>
      (await client.ask('RoomInfoReq', { type, roomId }, 'RoomInfoRes')).flag === 1;
    expect([matching === 1, await isOn(FREE), await isOn(COINS)]).toEqual([isSunday, isSunday, !isSunday]);
    skip(DAY);
  }
});
