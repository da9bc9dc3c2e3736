/*
 * Checks what players find in the rooms and what they make of it: claws, dragon balls, chests,
 * boss points and laurel wine. Some tests play through a real connection and compare the player's
 * goods before and after. The others call handlers or drop functions thousands of times on a
 * made-up player and hold the average against the worth in `FINDS`. These averages come from dice,
 * so their bounds leave room for chance, and fewer rounds would make them fail now and then.
 */
import { beforeEach, expect, test } from 'vitest';
import { T_BG1Award_Table } from '../../src/config/awards';
import { PATHS } from '../../src/config/data/paths';
import { T_Ft_Exshop_Table } from '../../src/config/draws';
import { DRAGON_BALLS, PropEnum } from '../../src/config/enums/items';
import { CommonEnum } from '../../src/config/enums/status';
import { T_Fish_Table, T_FishKinds_Table } from '../../src/config/fish';
import type { AppMsg } from '../../src/proto';
import type { Client } from '../client';
import type { Session } from '../connection';
import { beginNow, type EventRow } from '../events';
import { amountOf, give, newPlayer, type PlayerData } from '../player';
import { drops, GAME, worthCarried } from '../room/drops';
import { FINDS, vainDrops } from '../room/finds';
import { gunsOf, shotCost } from '../room/guns';
import { wayOf } from '../room/Pond';
import { Room } from '../room/Room';
import { seatOf } from '../room/rooms';
import { win, worthOf } from '../room/shots';
import { WARHEADS } from '../room/warheads';
import { atDesk, enter, newGuest, testServer } from '../testServer';
import { coinsIn, moneyIn } from '../worth';
import { handlers as claws } from './claws';
import { handlers as balls, offers } from './dragonBalls';
import { handlers as laurel, events as laurels } from './laurel';

/**
 * The goods besides coins that are counted when a play is valued in coins.
 */
const PRIZES = [PropEnum.SILVER_WARHEAD, PropEnum.BRONZE_WARHEAD, PropEnum.FISH_TICKIT];

const server = testServer();
let client: Client;
let player: PlayerData;
// A new guest for each test, so that no goods or counts are left over from the one before.
// `player` is the server's own object, which lets a test give items and read amounts without
// asking.
beforeEach(async () => {
  const guest = await newGuest(server.host);
  player = guest.player;
  client = (await enter(guest)).room;
});

/** What changed of these, and of coins. */
const changes = async (ids: readonly number[], run: () => Promise<unknown>): Promise<number[]> => {
  // Coins always come first in the result, followed by the ids in the order given.
  const all = [PropEnum.GOLD, ...ids];
  const before = all.map((id) => amountOf(player, id));
  // `run` has to wait for the server's answer, or the amounts would be read before anything has
  // changed.
  await run();
  return all.map((id, i) => amountOf(player, id) - before[i]);
};

test('claws are taken and pay the grade that is told; nobody pays with claws that he has not', async () => {
  // Seven claws, of which five are spent at first, leave two for the refusals below.
  give(player, PropEnum.CLAW, 7);
  const open = (propNum: number) => client.ask('OpenEggReq', { propNum }, 'OpenEggRes');
  let grade = 0;
  const changed = await changes([PropEnum.CLAW], async () => {
    grade = (await open(5)).resultId;
  });
  expect(changed).toEqual([T_BG1Award_Table.getVoByKey(5)!.count[grade], -5]);
  // 3 and 6 are more than the two claws left, 0 and -1 are no number to pay with. All are told as
  // -1 and change nothing.
  for (const propNum of [3, 0, -1, 6]) {
    const refused = await changes([PropEnum.CLAW], async () => expect((await open(propNum)).resultId).toBe(-1));
    expect(refused).toEqual([0, 0]);
  }
});

test('balls are recycled, smashed and called, each for its price and for nothing else', async () => {
  const ask = (id: number, num = 0) => client.ask('WuKongGetAwardReq', { id, num }, 'WuKongGetAwardRes');
  const [first, ...others] = DRAGON_BALLS;
  // Eleven balls allow for two recyclings of five and leave the one that the set needs later.
  give(player, first, 11);
  expect(
    await changes([first, PropEnum.LZ_COUNT], async () => {
      expect((await ask(first, 5)).isBig).toBe(0);
      await ask(first, 5);
    }),
  ).toEqual([1e9, -10, 10]);
  // Too few, too many at once, no ball at all, not one of each kind.
  for (const [id, num] of [
    [first, 2],
    [first, -1],
    [first, 6],
    [PropEnum.GOLD, 5],
    [0, 0],
  ]) {
    // A refusal shows in an empty list of prizes and in amounts that stay as they were, the
    // counter of recycled balls included.
    expect(
      await changes([first, PropEnum.LZ_COUNT], async () => expect((await ask(id, num)).getItems).toEqual([])),
    ).toEqual([0, 0, 0]);
  }
  // Id 10 smashes the egg, which uses up the ten that the two recyclings have counted.
  const egg = await ask(10);
  expect([egg.isBig, egg.getItems.length, amountOf(player, PropEnum.LZ_COUNT)]).toEqual([2, 1, 0]);

  // As many wild balls as kinds are missing: each choice turns one into the named kind. After the
  // loop none is left, so one more choice fails.
  give(player, PropEnum.ANY_BALL, others.length);
  for (const longzhuId of others) {
    expect((await client.ask('ChooseLongZhuReq', { longzhuId }, 'ChooseLongZhuRes')).state).toBe(1);
  }
  expect((await client.ask('ChooseLongZhuReq', { longzhuId: first }, 'ChooseLongZhuRes')).state).toBe(0);
  // Who loses his line finds it all the same.
  const before = player.coins;
  // Sent without `ask`, for only the arrival of the answer counts here. The connection closes
  // right after it, and the balls must be gone and the coins there all the same.
  client.send('WuKongGetAwardReq', { id: 0 });
  await client.next('WuKongGetAwardRes');
  client.close();
  expect(DRAGON_BALLS.map((ball) => amountOf(player, ball))).toEqual(DRAGON_BALLS.map(() => 0));
  expect(player.coins).toBeGreaterThan(before);
});

test('fragments make chests, and chests bring crystals to the board', async () => {
  // Nine pieces make two chests of four each, and one piece stays.
  give(player, PropEnum.CHEST_PIECE, 9);
  const made = await client.ask('PixCombineReq', { itemId: PropEnum.CHEST_PIECE }, 'PixCombineRes');
  expect([made.succNum, amountOf(player, PropEnum.CHEST_PIECE)]).toEqual([2, 1]);
  const open = () => client.ask('OpenDragonBoxReq', { propNum: 1 }, 'OpenDragonBoxRes');
  const crystals: number[] = [];
  // Both chests are opened one by one and their crystals noted. A third try has no chest and gets
  // status 1.
  for (const _ of [1, 2]) {
    const { status, getItems } = await open();
    expect(status).toBe(0);
    crystals.push(Number(getItems[0].count));
  }
  expect((await open()).status).toBe(1);
  const { ranklist } = await client.ask('GetRankDataReq', { rankType: 3 }, 'GetRankDataRes');
  // The last row is the asker's own. Its value is the sum of both chests, and its extra text lists
  // them with the larger one first.
  const own = ranklist.at(-1)!;
  expect([own.userId, Number(own.rankValue)]).toEqual([player.id, crystals[0] + crystals[1]]);
  expect(JSON.parse(own.otherParam)).toEqual(crystals.sort((a, b) => b - a));
  // A bracket is told with what it takes to get in, so that more always leads to a better one.
  const values = ranklist.slice(0, -1).map(({ rankValue }) => Number(rankValue));
  // The own row is left out, since it stands at the end whatever its value.
  expect(values).toEqual([...values].sort((a, b) => b - a));
});

test('a room pack keeps what it promises of the next calls', () => {
  // `bought` is called directly, so only the effect of the purchase is tested, not the payment.
  const { session } = atDesk(player);
  offers[44].bought!(session, 0);
  offers[45].bought!(session, 0);
  // The two promises stay apart, each with its own least value and its own number of calls left.
  expect(player.notes.promised).toEqual({
    calls: [
      { least: 3000, left: 100 },
      { least: 2000, left: 50 },
    ],
  });
});

test("a boss of the fourth room brings the week's points, and everybody can ask who leads", async () => {
  const guest = await newGuest(server.host);
  // The gun and the coins have to be set before he enters the fourth room.
  Object.assign(guest.player, { maxGunId: 37, gunId: 37, coins: 1e12 });
  const { room } = await enter(guest, 4);
  const wanted = await room.next('CommonStatus', ({ code }) => code === CommonEnum.ML_TASK_IDS);
  expect(JSON.parse(wanted.msg)).toContain(203);
  const seat = seatOf(guest.player.id)!;
  const price = shotCost(37);
  // The boss is put into the pond and won outright, so the test needs no lucky shot.
  win(seat, seat.room.pond.put(T_Fish_Table.getVoByKey(135)!, wayOf(PATHS[0].id)!), price);
  // Eight hundred shots of a thousand million coins.
  const { count } = await room.next('ChangeTotalRank', (told) => Number(told.count) > 0);
  // The points are also kept as an item, so both numbers have to agree. Messages that still tell 0
  // were passed over above.
  expect([Number(count), amountOf(guest.player, 60032)]).toEqual([800, 800]);
  const { ranklist, recodes } = await room.ask('GetRankDataReq', { rankType: 9 }, 'GetRankDataRes');
  expect([Number(ranklist.at(-1)!.rankValue), recodes[0]]).toMatchObject([800, { bossId: 135, rate: 800 }]);
  // The same points are told once more in the answer for room 4.
  const leaving = await room.ask('SimpleRoomMessage', { roomid: 4 }, 'SimpleRoomMessage');
  expect(leaving).toMatchObject({ roomid: 4, value: 800, score: 800 });
});

test('claws and balls bring what the dice allow for, and a call of balls more than recycling them', () => {
  // Enough plays to bring the average within the bounds below.
  const PLAYS = 50_000;
  /** What a play brings on average in coins, and with the rest of its prizes. */
  const brought = (ids: readonly number[], play: (session: Session) => void): { coins: number; all: number } => {
    // He starts without coins, so that all he has at the end was won.
    const player = Object.assign(newPlayer(1, '', ''), { coins: 0 });
    // Five for each play covers the dearest one, five claws or five balls at once, so no play is
    // refused for want of goods.
    for (const id of ids) player.items[id] = { count: 5 * PLAYS, expried: 0, lv: 0 };
    const { session } = atDesk(player);
    for (let i = 0; i < PLAYS; i++) play(session);
    // The other prizes are turned into coins, so that a play has one single value.
    const others = PRIZES.reduce((sum, itemId) => sum + coinsIn([{ itemId, count: amountOf(player, itemId) }]), 0);
    return { coins: player.coins / PLAYS, all: (player.coins + others) / PLAYS };
  };
  for (const propNum of [1, 5]) {
    const { coins } = brought([PropEnum.CLAW], (session) =>
      claws.OpenEggReq!(session, { propNum } as AppMsg.OpenEggReq),
    );
    // Divided by the number of claws and by the worth of one, the average has to lie within 0.05
    // of 1.
    expect(coins / propNum / FINDS[PropEnum.CLAW]).toBeCloseTo(1, 1);
  }
  const ask = (session: Session, id: number, num = 0) => balls.WuKongGetAwardReq!(session, { id, num });
  // A call takes one ball of each kind, so its value is divided by their number before it is
  // compared with the worth of a single ball.
  const called = brought(DRAGON_BALLS, (session) => ask(session, 0));
  expect(called.all / DRAGON_BALLS.length / FINDS[PropEnum.ANY_BALL]).toBeCloseTo(1, 1);
  // Each play recycles five balls and tries the egg. The egg needs ten, so it opens at every
  // second play and its prize is spread over both.
  const recycled = brought([DRAGON_BALLS[0]], (session) => {
    ask(session, DRAGON_BALLS[0], 5);
    ask(session, 10);
  });
  // A recycling uses five balls. A fifth of its coins times the number of kinds is what the same
  // balls would bring that way, and a call has to bring over a tenth more.
  expect(called.coins).toBeGreaterThan((1.1 * DRAGON_BALLS.length * recycled.coins) / 5);
});

test('a laurel tree brings what the dice allow for, with tokens as good as the best that they buy', () => {
  // The shakes have to be a multiple of ten, because the loop below spends ten at a time until
  // none is left.
  const [WINE, TOKEN, SHAKES] = [60_067, 60_068, 20_000];
  // The event has to run before the handlers are called.
  beginNow(laurels[0] as EventRow);
  const player = Object.assign(newPlayer(1, '', ''), {
    coins: 0,
    items: { [WINE]: { count: SHAKES, expried: 0, lv: 0 } },
  });
  const { session } = atDesk(player);
  while (amountOf(player, WINE)) laurel.ActYgslDrawReq!(session, { num: 10 } as AppMsg.ActYgslDrawReq);
  // Claims what the shakes have earned on top, which belongs to the average as well.
  laurel.ActYgslDrawAwardReq!(session, {} as AppMsg.ActYgslDrawAwardReq);
  // A token counts as much as the good that gives most money for its price: one worth 600 for 3
  // tokens makes it 200.
  const token = Math.max(
    ...T_Ft_Exshop_Table.getAllVo().map(({ award: [itemId, count], price }) => moneyIn([{ itemId, count }]) / price),
  );
  // Coins and tokens together, for each shake, against the worth of one wine.
  expect((player.coins + token * amountOf(player, TOKEN)) / SHAKES / FINDS[WINE]).toBeCloseTo(1, 1);
});

/** What each is worth to who uses it. */
const worthOfItem = (id: number): number =>
  FINDS[id] ?? WARHEADS[id]?.coins ?? { [PropEnum.ENERGY_WARHEAD]: 2e10, [PropEnum.GAME_CARD]: GAME }[id] ?? 0;

// Each row names a room, a fish, a gun and an item that has to turn up. The first two differ only
// in the wing, so its effect is held to the same rule.
test.each([
  { type: 2, kindId: 115, gun: 8, itemId: 60004, wingId: 0 },
  { type: 2, kindId: 115, gun: 8, itemId: 60004, wingId: 80_019 },
  { type: 3, kindId: 2, gun: 28, itemId: 60003, wingId: 0 },
  { type: 4, kindId: 135, gun: 37, itemId: 161_008, wingId: 0 },
  { type: 3003, kindId: 604, gun: 30, itemId: PropEnum.ENERGY_WARHEAD, wingId: 0 },
])('a catch of $kindId brings $itemId, and the dice allow for it', ({ type, kindId, gun, itemId, wingId }) => {
  const CATCHES = 8000;
  const price = shotCost(gun);
  const player = Object.assign(newPlayer(1, '', ''), { maxGunId: gun, wingId });
  if (wingId) player.items[wingId] = { count: 1, expried: 0, lv: 5 };
  const seat = new Room(1, type, true).sit(player)!;
  const kind = T_Fish_Table.getVoByKey(kindId)!;
  // One fish serves all the catches, as `drops` is called on it directly and it never has to be
  // shot.
  const fish = seat.room.pond.put(kind, wayOf(PATHS[0].id)!);
  const coins = kind.score * price;
  let allowed = 0;
  for (let i = 0; i < CATCHES; i++) {
    // The worth is asked anew before each drop, since it can change with what the player has found
    // so far.
    allowed += worthCarried(seat, fish, price, coins);
    drops(seat, fish, price, coins);
  }
  // What has no known worth counts as 0, as the player's other items do.
  const found = Object.entries(player.items).reduce((sum, [id, { count }]) => sum + worthOfItem(Number(id)) * count, 0);
  expect(amountOf(player, itemId)).toBeGreaterThan(0);
  // Found and allowed may differ by less than a tenth: 95 found for 100 allowed passes, 89 does
  // not.
  expect(Math.abs(found / allowed - 1)).toBeLessThan(0.1);
  // The worth that sets the odds has to cover the fish's own coins and at least nine tenths of
  // what it carries on average.
  expect(worthOf(seat, fish, price) * price).toBeGreaterThan(coins + (0.9 * allowed) / CATCHES);
});

test('a fish that grows carries as much as it pays just now, also for who reaps it with the dearest gun', () => {
  const CATCHES = 4000;
  const [cheapest, dearest] = gunsOf(3).map(shotCost);
  const seat = new Room(1, 3, true).sit(newPlayer(1, '', ''))!;
  const fish = seat.room.pond.put(T_Fish_Table.getVoByKey(226)!, wayOf(PATHS[0].id)!);
  // The coins are those of the cheapest gun, while the drops below are reaped with the dearest.
  const coins = fish.kind.score * cheapest;
  for (let i = 0; i < CATCHES; i++) drops(seat, fish, dearest, coins);
  const found = (itemId: number): number => amountOf(seat.player, itemId) / CATCHES;
  // Cards follow the coins paid, one for each 1.5e10, whatever the gun.
  expect(found(PropEnum.GAME_CARD)).toBeCloseTo(coins / 1.5e10, 1);
  // Stones follow the shots that the coins are worth at the reaping gun's price, one for each 900.
  // Reckoned at the cheapest price there would be too many.
  expect(found(PropEnum.FORGE_STONE)).toBeCloseTo(coins / dearest / 900, 1);
});

test("until a day's first claw has come, claws are likelier and their fish rarer", () => {
  const seat = new Room(1, 1, true).sit(newPlayer(1, '', ''))!;
  const fish = seat.room.pond.put(T_Fish_Table.getVoByKey(11)!, wayOf(PATHS[0].id)!);
  // What the fish is worth beyond its own score, as a share of it: 1 means twice the score, 0.1 a
  // tenth more.
  const found = (): number => worthOf(seat, fish, 1e5) / fish.kind.score - 1;
  expect(found()).toBeCloseTo(1, 1);
  // Wins until the first claw comes, which is the moment the worth has to fall.
  while (!amountOf(seat.player, PropEnum.CLAW)) win(seat, fish, 1e5);
  expect(found()).toBeCloseTo(0.1, 1);
});

test.each([
  [1, PropEnum.CLAW, 1],
  [3, PropEnum.CHEST, 1],
  [4, PropEnum.GOLD_CARD, 3],
  [5, PropEnum.PILL, 3],
  [6, PropEnum.PILL, 3],
  [7, PropEnum.PILL, 3],
])('an hour in room %i brings enough to use its own play once, also with the smallest gun', (type, itemId, enough) => {
  // Taken as an hour of shooting, a little under four shots a second.
  const SHOTS = 14_000;
  const seat = new Room(1, type, true).sit(newPlayer(1, '', ''))!;
  const fish = seat.room.pond.put(T_Fish_Table.getVoByKey(518)!, wayOf(PATHS[0].id)!);
  const price = shotCost(gunsOf(type)[0]);
  const coins = fish.kind.score * price;
  // The share of the winnings that comes as goods, times the coins shot in the hour. A tenth of
  // 14,000 shots at 1000 coins makes 1.4 million.
  const found = (worthCarried(seat, fish, price, coins) / coins) * SHOTS * price;
  // All goods together have to be worth twice what one play needs, as only a part of them is the
  // item in question.
  expect(found).toBeGreaterThan(2 * enough * FINDS[itemId]);
});

test("a kind that names what no fish brings is told, an event's guest is not", () => {
  expect(vainDrops()).toEqual([]);
  const { drop } = T_FishKinds_Table.getVoByKey(30)!;
  // This is the table's own list and not a copy, which is why the item is taken out again at the
  // end.
  drop.push(PropEnum.FORGE_STONE);
  expect(vainDrops()).toEqual([expect.stringMatching(`Fish 30 .*${PropEnum.FORGE_STONE}`)]);
  drop.pop();
});
