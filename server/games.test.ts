/*
 * Plays fishing games against a test server through its clients and compares the answers with the
 * player's data. The server runs in the same process, so a pinned `Math.random`, direct writes to
 * a player and console orders reach the running game at once. The first two tests share one
 * player, his room and a neighbour who hears what others are told; the beam test ends with that
 * player quitting, so the order of these two matters. The later tests bring in guests of their
 * own. Most of them set up a purse, provoke one payout and then check the balance to the coin.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { PropEnum } from '../src/config/enums/items';
import { FunctionKillType } from '../src/config/enums/pond';
import { T_Fish_Table } from '../src/config/fish';
import { T_Gun_Table } from '../src/config/guns';
import type { AppMsg } from '../src/proto';
import type { Client } from './client';
import { game } from './game';
import { amountOf, dailyOf, type PlayerData } from './player';
import { watch } from './room/news';
import { payOwed } from './room/owed';
import { isInSight, type Swimmer } from './room/Pond';
import { checkPurse } from './room/relief';
import { seatOf } from './room/rooms';
import { sure } from './room/shots';
import { enter, load, newGuest, testServer } from './testServer';

/**
 * What the shared player stakes on one shot. Prizes are multiples of it, so the sums below can be
 * exact.
 */
const SHOT = 100_000;
const KUN = 132;
const LASER_FISH = 123;
const { LASER, LUCKY_ROLL_2 } = FunctionKillType;

const server = testServer();
let player: PlayerData;
let room: Client;
let other: Client;
beforeAll(async () => {
  const [one, two] = [await newGuest(server.host), await newGuest(server.host)];
  player = one.player;
  ({ room } = await enter(one));
  ({ room: other } = await enter(two));
});

/** Brings a fish into sight. */
const bring = (kindId: number): Swimmer => {
  // The newest uid is that of the fish just sent, as nothing else can arrive between these
  // synchronous lines. Ageing goes in steps of 100 until the fish is in sight, so a kind that
  // never comes into sight would hang here.
  const { pond, arrivals } = seatOf(player.id)!.room;
  arrivals.send(T_Fish_Table.getVoByKey(kindId));
  const fish = pond.fish.get(pond.lastUid)!;
  while (!isInSight(fish)) fish.age += 100;
  return fish;
};
const shoot = ({ uid }: Swimmer): void => {
  // A level gained would pay as well.
  player.roleExp = -1e6;
  // Has to stand before the hit is sent: the tests count on this single shot to kill. It is set
  // anew for each shot.
  sure.set(player.id, {});
  room.send('FishingGunReq', { angle: 0, gunIndex: 0, bulletId: 1 });
  room.send('FishingHitReq', { fishId: uid, cost: SHOT });
};

test('a bonus game pays once, and the others hear its end once, in the words of the server', async () => {
  const before = player.coins;
  const fish = bring(KUN);
  shoot(fish);
  const { fishingHit } = await room.next('FishingHitRes', (answer) => answer.fishingHit[0].fishId === fish.uid);
  // The kill itself brings nothing. The prize follows in `FunctionFishHitRes`, so it can't be
  // counted twice.
  expect(fishingHit[0].getItems).toEqual([]);
  const { fishFunctionType, getItems, param } = await room.next('FunctionFishHitRes');
  // The prize arrives as JSON text holding a pair. With [3, 2] it would be 3 * 2 * 100,000 =
  // 600,000 coins, which leaves the player 500,000 richer after his stake.
  const [value, rate] = JSON.parse(param);
  expect([fishFunctionType, getItems[0].count]).toEqual([LUCKY_ROLL_2, value * rate * SHOT]);
  expect(player.coins).toBe(before - SHOT + value * rate * SHOT);

  const seatId = seatOf(player.id)!.position;
  // Seat and game are true, only the winnings are made up. The message is thus one that the server
  // has to pass on, but with its own numbers.
  const lie = { seatId, roomState: fishFunctionType, endRate: 99_999, items: [{ itemId: 10_001, count: 1e12 }] };
  // The end of a neighbour's game isn't that of the own one.
  room.send('UserRoomStateRes', { ...lie, seatId: seatId ^ 1 } as object);
  // Flipping the lowest bit turns seat 2 into 3 and 3 into 2, so the number sent was surely not
  // his own.
  expect(await other.hears('UserRoomStateRes')).toBe(false);
  // The second one must go unheard, since the game has ended with the first.
  for (let i = 0; i < 2; i++) room.send('UserRoomStateRes', lie as object);
  const told = await other.next('UserRoomStateRes');
  expect([told.seatId, told.endRate, told.items[0].count]).toEqual([seatId, value * rate, getItems[0].count]);
  expect(await other.hears('UserRoomStateRes')).toBe(false);
});

test('a beam takes what lies in it and pays its own worth, also to who leaves before', async () => {
  const worth = T_Fish_Table.getVoByKey(LASER_FISH)!.score * SHOT;
  const caught: number[] = [];
  // Gathers the catches of both rounds, so a fish that is caught twice shows up as a duplicate at
  // the end.
  watch({ caught: (_seat, { uid }) => caught.push(uid) });
  // The first round finishes the beam with step 2, the second quits the room in its place. Both
  // must end with the same pay.
  for (const isPatient of [true, false]) {
    const before = player.coins;
    shoot(bring(LASER_FISH));
    await room.next('FunctionFishHitRes');
    // Taken while he still sits there: the second round looks into this pond after he has quit.
    const { pond } = seatOf(player.id)!.room;
    // Names each fish twice, as in [7, 7, 9, 9]. A repeated uid must not be caught or paid again.
    const ids = [...pond.fish.keys()].flatMap((uid) => [uid, uid]);
    room.send('SpecialSkillReq', { type: LASER, ids, step: 1, angle: 30 });
    expect(await other.next('SpecialSkillRes')).toMatchObject({ angle: 30, coins: 0 });
    expect(player.coins).toBe(before - SHOT);
    // Were the server to end here, the next login would pay it, once.
    await game.flush();
    // A copy apart from the running player. Paying the debt on it changes nothing for `player`,
    // who is still to get his worth below.
    const kept = game.store.byId(player.id)!;
    expect([payOwed(kept), payOwed(kept), kept.coins]).toEqual([true, false, player.coins + worth]);
    if (isPatient) room.send('SpecialSkillReq', { type: LASER, ids, step: 2, angle: 30 });
    else room.send('QuitRoom');
    expect((await other.next('SpecialSkillRes')).coins).toBe(worth);
    expect(player.coins).toBe(before - SHOT + worth);
    expect(ids.some((uid) => !pond.fish.has(uid))).toBe(true);
    expect(new Set(caught).size).toBe(caught.length);
  }
});

test("energy: warheads convert within the day's limit, and the furnace pays what it holds", async () => {
  const { client, player: rich } = await newGuest(server.host);
  Object.assign(rich, { energys: 1e12, maxGunId: 30, gunId: 30, vipLevel: 3, roleExp: -1e9 });
  rich.items[PropEnum.NUCLEAR_WARHEAD] = { count: 2, expried: 0, lv: 0 };
  const convert = async () => (await client.ask('ExchangePetScoreReq', { type: 1 }, 'ExchangePetScoreRes')).state;
  expect([await convert(), rich.energys]).toEqual([1, 1e12 + 2e10]);
  // Puts the day's tally far beyond the limit. The next request is answered with 3, and the energy
  // stays where the first conversion left it.
  dailyOf(rich).converted = 1e15;
  expect([await convert(), rich.energys]).toEqual([3, 1e12 + 2e10]);

  const { room: pond } = await enter({ client }, 3001);
  rich.notes.furnace = { pool: 1e9, kills: 10, smelts: 0, items: [] };
  const before = rich.energys;
  vi.spyOn(Math, 'random').mockReturnValue(0);
  // Gear 1 doubles the pool while the draw is 0: 1e9 becomes 2e9, then 4e9. Gear 0 leaves it at
  // 4e9. The state in each answer repeats the gear.
  for (const [gear, pool] of [
    [1, 2e9],
    [1, 4e9],
    [0, 4e9],
  ]) {
    const { state } = await pond.ask('DrawLotteryReq', { gear }, 'PetLotteryRes');
    expect([state, rich.notes.furnace]).toEqual([gear, expect.objectContaining({ pool })]);
    // Who has missed the answer before learns what he would stake.
    await pond.next('LotteryConditonAccumulate', (told) => Number(told.integral) === pool && !told.iscontinue);
  }
  vi.restoreAllMocks();
  // Gear 3 pays out the pool. Asking twice shows that the second time adds nothing: the purse
  // grows by 4e9 in all.
  for (let i = 0; i < 2; i++) await pond.ask('DrawLotteryReq', { gear: 3 }, 'PetLotteryRes');
  // Nothing is left to stake, and he hears of it.
  expect((await pond.ask('DrawLotteryReq', { gear: 1 }, 'PetLotteryRes')).state).toBe(4);
  expect(rich.energys).toBe(before + 4e9);
});

test('a match: a run of bullets, a place on the list, and a mail in the evening', async () => {
  const { client, player: shooter } = await newGuest(server.host);
  const { ip } = await client.ask('RoomInfoReq', { type: 2201, roomId: 2202 }, 'RoomInfoRes');
  const { room: pond } = await load(ip);
  const run = async () => (await pond.ask('MatchSignUpReq', { type: 2201, id: 2202 }, 'MatchSignUpRes')).state;
  const before = shooter.coins;
  // The first entry is free. A second one during the run is refused with 1 and costs nothing
  // either.
  expect([await run(), await run(), shooter.coins]).toEqual([0, 1, before]);

  const held = shooter.notes.match as { matches: Record<number, { run: { bullets: number; score: number } }> };
  // One bullet is left, so the next shot ends the run. A fish worth 50 would bring the score to
  // 4050.
  held.matches[2202].run = { bullets: 1, score: 4000 };
  const fish = [...seatOf(shooter.id)!.room.pond.fish.values()].find((one) => isInSight(one))!;
  vi.spyOn(Math, 'random').mockReturnValue(0);
  pond.send('FishingGunReq', { angle: 0, gunIndex: 0, bulletId: 1 });
  pond.send('FishingHitReq', { fishId: fish.uid, cost: 1 });
  const { curScore, rank, bullet } = await pond.ask('MatchResultReq', {}, 'MatchResultRes');
  vi.restoreAllMocks();
  expect([curScore, rank, bullet]).toEqual([4000 + fish.kind.score, 1, 0]);
  // The first good score of the day has paid; the second entry costs what the first was given.
  expect(shooter.coins).toBe(before + 3e8);
  expect([await run(), shooter.coins]).toEqual([0, before]);

  // This one costs 15 stones: gems stand for those that are missing.
  shooter.notes.matchId = 2203;
  shooter.items[PropEnum.FORGE_STONE] = { count: 5, expried: 0, lv: 0 };
  shooter.gems = 12;
  // Of 15 stones 5 are there. Each of the 10 missing costs one gem, so 12 gems become 2.
  expect([await run(), amountOf(shooter, PropEnum.FORGE_STONE), shooter.gems]).toEqual([0, 0, 2]);

  // Settles the day at once. Asked again, the order only replies that today is settled already,
  // and the balance at the end shows a single prize.
  game.orders.get('结算比赛')?.('');
  expect(game.orders.get('结算比赛')?.('')).toBe('今天已经结算过');
  const [first, , , , ...won] = (await pond.next('MailRes')).mails[0].params;
  expect([first, won]).toEqual(['1', ['1', '金币', '10万亿']]);
  expect(shooter.coins).toBe(before + 1e11);
});

test('a called boss costs cards, and its hunt pays what it has gathered, also to who goes', async () => {
  const { client, player: hunter } = await newGuest(server.host);
  Object.assign(hunter, { energys: 1e12, maxGunId: 40 });
  hunter.items[60_081] = { count: 12, expried: 0, lv: 0 };
  const call = async (cards: number) => {
    client.send('CheckNdjUseReq', { itemId: 60_081, itemSubId: cards } as object);
    return ((await client.next('CheckNdjUseRes')) as AppMsg.UseItemRes).state;
  };
  // Another boss takes the place of one that wasn't hunted: its cards come back.
  expect([await call(7), await call(10), await call(5)]).toEqual([0, 1, 1]);
  // From 12 cards the first call leaves 5. The second gets 7 back and takes 10, which leaves 2;
  // the third gets 10 back and takes 5, which leaves 7.
  expect(hunter.items[60_081].count).toBe(7);

  const { room: pond } = await enter({ client }, 7001);
  const cost = T_Gun_Table.getVoByKey(33)!.bulletNum;
  vi.spyOn(Math, 'random').mockReturnValue(0.999);
  for (let i = 0; i < 3; i++) pond.send('FishingHitReq', { fishId: 66_778_899, cost });
  // Sending doesn't wait for the server. He may quit only when all three shots are paid for, or
  // the balance below would not add up.
  await vi.waitFor(() => expect(hunter.energys).toBe(1e12 - 3 * cost));
  vi.restoreAllMocks();
  pond.send('QuitRoom');
  const [{ count }] = (await pond.next('BossNhCallRewardRes')).getItems;
  expect(count).toBeGreaterThan(2 * cost);
  expect(hunter.energys).toBe(1e12 - 3 * cost + count);
});

test('who never came to the boss that he has called finds its cards in the hall', async () => {
  const { client, player: hunter, lsk } = await newGuest(server.host);
  hunter.items[60_081] = { count: 5, expried: 0, lv: 0 };
  client.send('CheckNdjUseReq', { itemId: 60_081, itemSubId: 5 } as object);
  await client.next('CheckNdjUseRes');
  expect(amountOf(hunter, 60_081)).toBe(0);
  // Logging in again is what brings the cards back. The filter after it passes over changes of
  // other items.
  await client.ask('LoginReq', { userId: hunter.id, lsk }, 'LoginRes');
  await client.next('MajorParameterChange', ({ item }) =>
    item.some(({ itemId, totalCount }) => itemId === 60_081 && totalCount === 5),
  );
});

test('a hunt that has used up all energy is over, and pays', async () => {
  const { client, player: hunter } = await newGuest(server.host);
  const cost = T_Gun_Table.getVoByKey(33)!.bulletNum;
  // Enough for exactly one shot. It leaves 0, so the hunt ends without `QuitRoom`, and what he has
  // afterwards is the reward alone.
  Object.assign(hunter, { energys: cost, maxGunId: 40 });
  hunter.items[60_081] = { count: 5, expried: 0, lv: 0 };
  client.send('CheckNdjUseReq', { itemId: 60_081, itemSubId: 5 } as object);
  await client.next('CheckNdjUseRes');
  const { room: pond } = await enter({ client }, 7001);
  vi.spyOn(Math, 'random').mockReturnValue(0.999);
  pond.send('FishingHitReq', { fishId: 66_778_899, cost });
  const [{ count }] = (await pond.next('BossNhCallRewardRes')).getItems;
  vi.restoreAllMocks();
  expect(hunter.energys).toBe(Number(count));
});

test('two camps feed one fight, and the world boss pays whoever wounds it', async () => {
  const { client, player: fighter } = await newGuest(server.host);
  expect(await client.ask('BossFightSelectGroupReq', { group: 2 }, 'BossFightBaseInfoRes')).toMatchObject({
    state: 2,
    isOpen: true,
    group: 2,
  });
  fighter.items[PropEnum.ENERGY_WARHEAD] = { count: 200, expried: 0, lv: 0 };
  const { room: arena } = await enter({ client }, 6001);
  expect((await arena.ask('BossFightRoomInfoReq', {}, 'BossFightRoomInfoRes')).borthTime).toBeGreaterThan(0);
  const fired = await arena.ask('BossFightFireReq', {}, 'BossFightBulletChangeRes');
  // One warhead of the 200 has gone into the fight as a core.
  expect([fired.bulletNum, fired.coin]).toEqual([1, 199]);
  // Nothing is lost with the server.
  const kept = game.store.sharedBy('godFight');
  expect(kept).toMatchObject({ fight: { by: { [fighter.id]: { camp: 2, cores: 1 } } } });
  // The own camp wins.
  vi.spyOn(Math, 'random').mockReturnValue(0.6);
  game.orders.get('众神')?.('');
  expect((await arena.next('BossFightEndRes')).winGroup).toBe(2);
  vi.restoreAllMocks();
  const [{ count }] = (await arena.next('BossFightRewardRes')).list;
  // The one core staked comes back as two: 199 + 2 = 201.
  expect([count, fighter.items[PropEnum.ENERGY_WARHEAD].count]).toEqual([2, 201]);
  // Without cores nobody is bankrupt: he has gold.
  fighter.items[PropEnum.ENERGY_WARHEAD].count = 0;
  const seat = Object.assign(seatOf(fighter.id)!, { ready: true });
  checkPurse(seat);
  expect(seat.broke).toBe(false);

  // Gold and a big gun for the next room. The orders then start the world boss and send him to
  // 4001, given as player id and room; he enters only after the server has told him to change.
  Object.assign(fighter, { coins: 1e13, maxGunId: 40, gunId: 40 });
  game.orders.get('世界首领')?.('');
  game.orders.get('去')?.(`${fighter.id} 4001`);
  expect((await arena.next('ChangeRoom')).roomId).toBe(4001);
  const { room: field } = await enter({ client: arena }, 4001);
  expect((await field.next('WorldBoss1Message', ({ status }) => status === 2)).hpNum).toBeGreaterThan(1e14);
});
