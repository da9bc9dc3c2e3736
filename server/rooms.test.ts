/*
 * The tests play the game over real connections against a server in the same process, so they can
 * also reach into its state: they read and change a guest's player, seat, room and pond directly,
 * then compare what the screens are told with what the server holds. A guest logs in, takes a
 * seat, fires, and then reports the hit, as a hit needs a shot before it. Time in the ponds is
 * pushed on by hand with stepRooms, and luck is fixed either through `sure` or by replacing
 * Math.random. Ids collected in `guests` let each test clear its seats, since the rooms outlive a
 * single test.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { BagItemType, PropEnum } from '../src/config/enums/items';
import { BankruptStauts, FunctionKillType, UseItemFail } from '../src/config/enums/pond';
import { CommonEnum } from '../src/config/enums/status';
import { T_Fish_Table } from '../src/config/fish';
import { T_Item_Table, T_Shop_Table } from '../src/config/general';
import { T_Gun_Table } from '../src/config/guns';
import type { AppMsg } from '../src/proto';
import { Client } from './client';
import { DAY, skip } from './clock';
import { skipDays, turnDay } from './days';
import { handlers } from './features/rooms';
import { game } from './game';
import { amountOf, dailyOf, give, newPlayer, type PlayerData } from './player';
import { countPurchase } from './purchases';
import { gameOf } from './room/games';
import { owe, payOwed, settle } from './room/owed';
import { isInSight, type Swimmer } from './room/Pond';
import { begin } from './room/playing';
import { reserve, seatOf, stepRooms } from './room/rooms';
import { sure } from './room/shots';
import { atDesk, enter, load, newGuest as logIn, testServer } from './testServer';

const server = testServer();
// Each test has the tables for itself.
const guests: number[] = [];
// Leaving a seat doesn't close its room: that happens in stepRooms, which drops rooms without
// people. Without the step of 0 ms, reserve could put the next test's guest into an emptied room,
// among fish and the server's own players from the test before.
afterEach(() => {
  // Splicing from 0 hands out all ids and empties the list at once, so the next test starts with
  // none.
  for (const id of guests.splice(0)) {
    // There is no seat for a guest who stayed in the hall or whose seat has run out already.
    const seat = seatOf(id);
    seat?.room.leave(seat);
  }
  stepRooms(0);
});

/**
 * The hit names its price, and priceOf looks for a gun with exactly this bulletNum that the player
 * may use. A new guest's gun has it, so it serves as the unit for wins and losses as well.
 */
const SHOT = 100_000;

/**
 * The id and lsk are what it takes to log in again. The player is the server's live record:
 * setting its coins to 0 in a test makes him broke in the pond, too.
 */
interface Guest {
  id: number;
  lsk: string;
  player: PlayerData;
}
/**
 * Client and hall are one and the same connection under two names. Guests must come from here, or
 * have their ids pushed by hand, or their seats stay taken after the test.
 */
const newGuest = async (): Promise<Guest & { client: Client; hall: Client }> => {
  const { client, player, lsk } = await logIn(server.host);
  guests.push(player.id);
  return { id: player.id, lsk, client, hall: client, player };
};
/**
 * Logs in over a fresh connection, as one who returns from a pond, and gives back what the server
 * tells of him. That shows the balance as a screen would get it, not as it stands in memory.
 */
const back = async ({ id, lsk }: Guest): Promise<AppMsg.PlayerInfo | null> => {
  const hall = await Client.connect(server.host);
  return (await hall.ask('LoginReq', { userId: id, lsk, isFromQuit: 1 }, 'LoginRes')).playerInfo;
};

/** A fish that bullets can meet and that pays at once, without a game of its own. */
const isPlain = (fish: Swimmer): boolean => isInSight(fish) && !gameOf(fish);
/** It comes in schools. */
const COMMON = 517;
/** A fish that bullets can meet: any plain one, or one that is sent for and has come into sight. */
const fishFor = (id: number, kindId?: number): Swimmer => {
  // The guest must have a seat already; without one this throws.
  const { pond, arrivals } = seatOf(id)!.room;
  if (kindId === undefined) {
    return [...pond.fish.values()].find(isPlain)!;
  }
  // Of some there is one at a time, and it may have come by itself.
  for (const fish of [...pond.fish.values()]) if (fish.kind.id === kindId) pond.remove(fish);
  // The uid is read from lastUid right after sending, without waiting in between, so no other fish
  // can have come in the meantime.
  arrivals.send(T_Fish_Table.getVoByKey(kindId));
  const fish = pond.fish.get(pond.lastUid)!;
  // Ages this one fish instead of stepping the room, so all others stay where they are. A fish
  // whose path never comes into sight would keep this loop running.
  while (!isInSight(fish)) fish.age += 100;
  return fish;
};
/** Fires, and tells that the bullet has met a fish. */
const shoot = (room: Client, fishId: number): void => {
  // The order matters: a hit is charged against a shot that was fired before, and one without a
  // shot costs and catches nothing.
  room.send('FishingGunReq', { angle: 0, gunIndex: 0, bulletId: 1 });
  room.send('FishingHitReq', { fishId, cost: SHOT });
};

test('a player enters, catches, leaves, and finds the same balance in the hall and in the store', async () => {
  const guest = await newGuest();
  const { room, pond } = await enter(guest);
  expect(pond.fishes.length).toBeGreaterThan(5);
  // As many different paths as fish: no two start out on the same one.
  expect(new Set(pond.fishes.map(({ pathId }) => pathId)).size).toBe(pond.fishes.length);

  const before = guest.player.coins;
  const { uid, kind } = fishFor(guest.id);
  // A level gained would pay as well.
  guest.player.roleExp = -1000;
  // An empty wish fits any kind of fish and leaves the effect to effectOf. The strike that catches
  // takes the entry away, so it holds for one catch.
  sure.set(guest.id, {});
  shoot(room, uid);
  const { fishingHit } = await room.next('FishingHitRes');
  const [{ getItems, voId, userId }] = fishingHit;
  expect([userId, voId]).toEqual([guest.id, kind.id]);
  // The first item is the win itself: land puts it before things that drop and before cards.
  expect(getItems[0].count).toBeGreaterThanOrEqual(2 * SHOT);
  // The shot is paid even when it catches. A fish worth 2 shots leaves the balance at before -
  // 100,000 + 200,000.
  const after = before - SHOT + getItems[0].count;

  // The same shot again finds no fish: what the client took is given back.
  shoot(room, uid);
  const late = await room.next('FishingHitRes');
  expect([late.status, late.fishingHit[0].bulletCost]).toEqual([1, SHOT]);

  expect((await room.ask('QuitRoom', {}, 'QuitRoom')).userId).toBe(guest.id);
  expect((await back(guest))?.coins).toBe(after);
  // Catches are saved with some delay, so the store is asked only after everything that waits has
  // been written.
  await game.flush();
  expect(game.store.byId(guest.id)?.coins).toBe(after);
});

test('a hit takes a shot that was fired, at the pace of a gun, and a fish in sight', async () => {
  const guest = await newGuest();
  const { room } = await enter(guest);
  const { player } = guest;
  // Others may catch a fish between two tries: each has its own.
  const paidFor = async (shots: number, hits: number, { uid } = fishFor(guest.id)): Promise<number> => {
    const before = player.coins;
    player.roleExp = -1000;
    for (let i = 0; i < shots; i++) room.send('FishingGunReq', { angle: 0, gunIndex: 0, bulletId: i });
    // No luck: only the price counts.
    vi.spyOn(Math, 'random').mockReturnValue(0.999);
    for (let i = 0; i < hits; i++) room.send('FishingHitReq', { fishId: uid, cost: SHOT });
    // Messages of one connection are handled in order, so the answer to this harmless question
    // means that all hits before it are done. Real dice may come back only then.
    await room.ask('GetRoomTaskReq', { roomVoId: 1 }, 'GetRoomTaskRes');
    vi.restoreAllMocks();
    return (before - player.coins) / SHOT;
  };
  // Five hits without a shot cost nothing, and five hits on two shots cost two. Of fifty at once
  // fewer than 30 pass, and after one more second fewer than 7 further ones: the pace is a reserve
  // that fills up with time.
  expect(await paidFor(0, 5)).toBe(0);
  expect(await paidFor(2, 5)).toBe(2);
  expect(await paidFor(50, 50)).toBeLessThan(30);
  stepRooms(1000);
  expect(await paidFor(50, 50)).toBeLessThan(7);
  // Another second restores some of the pace, so that the zero below comes from the fish being out
  // of sight and not from a gun that has to rest.
  stepRooms(1000);
  const far = fishFor(guest.id);
  far.from = [-5000, 0];
  expect(await paidFor(1, 1, far)).toBe(0);
});

test('whoever has too much for the first rooms is sent to higher ones, if his gun opens them', async () => {
  const { hall, player } = await newGuest();
  // Columns are room type, coins, highest gun and expected flag: 1 lets him in, 3 sends him away.
  // In the first room exactly 1e13 coins are still fine and one more is too much, but only from
  // gun 8 on: with gun 7 he stays welcome.
  for (const [type, coins, maxGunId, flag] of [
    [1, 1e13 + 1, 8, 3],
    [1, 1e13 + 1, 7, 1],
    [1, 1e13, 8, 1],
    [8001, 1e13 + 1, 8, 3],
  ]) {
    Object.assign(player, { coins, maxGunId });
    expect((await hall.ask('RoomInfoReq', { type }, 'RoomInfoRes')).flag).toBe(flag);
  }
  // The refusal also comes with a message for the player, which says that he holds too many coins
  // at present.
  expect((await hall.next('CommonStatus')).msg).toContain('当前持有金币过多');
});

test('lies cost nobody but the liar', async () => {
  const guest = await newGuest();
  expect((await guest.hall.ask('RoomInfoReq', { type: 5 }, 'RoomInfoRes')).flag).toBe(3);
  // The seat is found by the ticket in the path. Naming a guest's id in the message doesn't open
  // his seat to a stranger.
  const stranger = await Client.connect(`${server.host}/r/no-such-ticket`);
  expect((await stranger.ask('IntoRoomReq', { userId: guest.id }, 'IntoRoomRes')).flag).toBe(2);

  const { room, pond } = await enter(guest);
  const fishId = pond.fishes[0].uniId[0].id;
  const before = guest.player.coins;
  const dearest = T_Gun_Table.getAllVo().at(-1)?.bulletNum;
  // One price is far below a shot, the other is that of the last gun in the table. Both are
  // refused, and the refund is 0, so a made-up price can't bring in coins.
  for (const cost of [1, dearest]) {
    const { status, fishingHit } = await room.ask('FishingHitReq', { fishId, cost }, 'FishingHitRes');
    expect([status, fishingHit[0].bulletCost]).toEqual([1, 0]);
  }
  room.send('FishingHitReq', { fishId, cost: SHOT, robotId: 1001 });
  // The answer names the gun he really holds: asking for gun 8 leaves him at gun 1.
  expect((await room.ask('ChangeGunReq', { type: 1, changeValue: 8 }, 'ChangeGunRes')).gunId).toBe(1);
  expect((await room.ask('ChangeGunReq', { type: 3, changeValue: 20_005 }, 'ChangeGunRes')).state).toBe(0);
  expect(guest.player.coins).toBe(before);

  // Whoever logs in over a room's connection has nothing to do with the seat any more.
  await room.ask('LoginReq', {}, 'LoginRes');
  room.send('FishingHitReq', { fishId, cost: SHOT });
  room.send('QuitRoom');
  await room.next('QuitRoom');
  // The seat has lost its connection with the new login, so the hit sent afterwards charges
  // nobody.
  expect([seatOf(guest.id)?.connection, guest.player.coins]).toEqual([undefined, before]);
});

test('what nobody can do at a table reaches no other screen', async () => {
  const [liar, other] = [await newGuest(), await newGuest()];
  const { room } = await enter(liar);
  const { room: calm } = await enter(other);
  const { position } = seatOf(liar.id)!;
  room.send('FishingGunReq', { angle: 0, gunIndex: 9, bulletId: 1 });
  // A mark that would rest his gun, and with it everybody's horns.
  room.send('UserRoomStateReq', { roomState: 4, isStart: 1 });
  // A chest is no card that strengthens shots.
  const CHEST = 40_017;
  // The chest is put straight into his bag, so the refusal below can't come from not having one.
  // It must still be there afterwards.
  liar.player.items[CHEST] = { count: 1, expried: 0, lv: 0 };
  expect((await room.ask('ChangeGunReq', { type: 8, changeValue: CHEST }, 'ChangeGunRes')).skinId).toBe(0);
  expect(amountOf(liar.player, CHEST)).toBe(1);
  for (const name of ['FishingGunRes', 'UserRoomStateRes'] as const) expect(await calm.hears(name)).toBe(false);

  const before = liar.player.coins;
  // Five are sent with a wrong position. The neighbour sees one, with the true position, and
  // 2,000,000 coins are taken once: the four that came too soon cost nothing.
  for (let i = 0; i < 5; i++) room.send('SendEmojiMessage', { type: 1, sendPos: 1 + position, emojiId: 1 });
  expect((await calm.next('SendEmojiMessage')).sendPos).toBe(position);
  expect(await calm.hears('SendEmojiMessage')).toBe(false);
  expect(liar.player.coins).toBe(before - 2_000_000);
});

test('a broken line keeps the seat, and what runs there', async () => {
  const guest = await newGuest();
  const { room, address } = await enter(guest);
  const { state } = await room.ask('UseItemReq', { itemId: PropEnum.LOCK }, 'UseItemRes');
  expect(state).toBe(1);
  const seat = seatOf(guest.id);
  room.close();
  // The server learns of a closed line a little later. Going on before that would test a seat that
  // still counts as connected.
  await vi.waitFor(() => expect(seat?.connection).toBeUndefined());
  // Time runs on for the seat while nobody is connected. The lock still holds after these 15
  // seconds, so it is told again on return, and it ends within the 6 seconds that follow.
  stepRooms(15_000);

  const again = await load(address, 1);
  // It is the same seat object and not a new one at the same table, and the pond is sent as one
  // that is taken up again.
  expect([seatOf(guest.id), again.pond.isReconnect]).toEqual([seat, 1]);
  expect((await again.room.next('UseItemRes')).itemId).toBe(PropEnum.LOCK);
  stepRooms(6000);
  expect((await again.room.next('LockItemEnd')).itemId).toBe(PropEnum.LOCK);

  again.room.close();
  await vi.waitFor(() => expect(seat?.connection).toBeUndefined());
  // Beyond 200 seconds without a line the seat is given up, and its ticket leads nowhere: the late
  // return gets flag 2.
  stepRooms(200_001);
  expect(seatOf(guest.id)).toBeUndefined();
  const late = await Client.connect(address);
  expect((await late.ask('IntoRoomReq', { reConnect: 1 }, 'IntoRoomRes')).flag).toBe(2);
});

test('who comes back finds the card that strengthens his shots, until it ends', async () => {
  const guest = await newGuest();
  const { room, address } = await enter(guest);
  const [CARD, GUN] = [2_040_026, 15];
  const seat = seatOf(guest.id)!;
  // The gun is set on the seat directly, past the checks that a request to change guns goes
  // through; a new guest couldn't choose it.
  seat.gunId = GUN;
  give(guest.player, CARD, 1);
  expect((await room.ask('ChangeGunReq', { type: 8, changeValue: CARD }, 'ChangeGunRes')).skinId).toBe(CARD);
  room.close();
  await vi.waitFor(() => expect(seat.connection).toBeUndefined());
  const { room: again } = await load(address, 1);
  expect((await again.next('ChangeGunRes')).skinId).toBe(CARD);
  stepRooms(31_001);
  // The price of a shot is made from gunAdd as well, so it has to fall back to 0 together with the
  // card. Otherwise shots would stay dearer without the card being shown.
  expect([(await again.next('ChangeGunRes')).skinId, seat.gunAdd]).toEqual([0, 0]);
});

test('players at one table see each other come, shoot, change tables and go', async () => {
  const [one, other] = [await newGuest(), await newGuest()];
  const first = await enter(one);
  const second = await enter(other);
  // Reserve looks for a table of this type with room before it opens a fresh one, so the second
  // guest joins the first.
  expect(seatOf(one.id)?.room).toBe(seatOf(other.id)?.room);
  const isOther = ({ userId }: { userId: number }) => userId === other.id;
  const { playerInfo } = await first.room.next('IntoRoomRes', (joined) => isOther(joined.playerInfo[0]));
  expect(playerInfo[0].position).toBe(seatOf(other.id)?.position);

  second.room.send('FishingGunReq', { angle: 45, gunIndex: 0, bulletId: 1 });
  const { userId, gun } = await first.room.next('FishingGunRes');
  expect([userId, gun?.angle]).toEqual([other.id, 45]);

  // The old connection leads to the new table.
  expect((await second.room.ask('ChangeRoom', { roomId: 1 }, 'ChangeRoom')).status).toBe(0);
  await first.room.next('QuitRoom', isOther);
  const { ip } = await second.room.ask('RoomInfoReq', { type: 1 }, 'RoomInfoRes');
  await load(ip);
  // The table that he leaves is ruled out when the new seat is found, though it has a free place
  // again.
  expect(seatOf(other.id)?.room).not.toBe(seatOf(one.id)?.room);
  expect((await second.room.ask('ChangeRoom', { roomId: 7 }, 'ChangeRoom')).status).toBe(1);
});

test("the server's own players rest their guns while they play for a prize", () => {
  // This player has no connection and didn't come through newGuest, so his id is noted by hand for
  // the clearing up.
  guests.push(1);
  const { room } = reserve(newPlayer(1, '', ''), 1);
  const bot = room.seats.find((seat) => seat?.isBot)!;
  const tell = vi.spyOn(room, 'tell');
  // Moves the rooms in steps of 100 ms, as their own clock does, and tells whether the bot fired
  // in that time. Earlier calls are forgotten first, so that each stretch is judged by itself.
  const fires = (ms: number): boolean => {
    tell.mockClear();
    for (let left = ms; left > 0; left -= 100) stepRooms(100);
    return tell.mock.calls.some(
      ([name, message]) => name === 'FishingGunRes' && (message as AppMsg.FishingGunRes).userId === bot.player.id,
    );
  };
  expect(fires(20_000)).toBe(true);
  // Puts the bot into a game as if he had just caught its fish. He is silent for the next 19
  // seconds, and fires again at some point in the 80 after that, once the game is over.
  begin(bot, { gameId: FunctionKillType.BOX_START, bossVoId: 0, endRate: 0, items: [] });
  expect(fires(19_000)).toBe(false);
  expect(fires(80_000)).toBe(true);
});

test('who still loads hears later what lasts, and at once which fish are gone', async () => {
  const [one, other] = [await newGuest(), await newGuest()];
  const { room } = await enter(one);
  const { ip } = await other.hall.ask('RoomInfoReq', { type: 1 }, 'RoomInfoRes');
  const late = await Client.connect(ip);
  await late.ask('IntoRoomReq', {}, 'IntoRoomRes');
  await late.ask('PondFishes', {}, 'PondFishes');
  // These are the fish that the late screen has been told of; what it doesn't know needn't be
  // taken from it.
  const { shown } = seatOf(other.id)!;

  const { pond, arrivals } = seatOf(one.id)!.room;
  const caught = [...shown].find((uid) => isPlain(pond.fish.get(uid)!))!;
  const gone = [...shown].find((uid) => uid !== caught)!;
  sure.set(one.id, {});
  shoot(room, caught);
  expect((await late.next('FishingHitRes')).fishingHit[0].fishId).toBe(caught);
  // This fish goes without a catch, unlike the one above. Its removal, the new treasure, the lock
  // and the changed balance all have to reach the late screen once it is ready.
  pond.remove(pond.fish.get(gone)!);
  arrivals.sendTreasure();
  await room.ask('UseItemReq', { itemId: PropEnum.LOCK }, 'UseItemRes');
  expect(await late.hears('UseItemRes')).toBe(false);
  seatOf(other.id)!.coins += SHOT;

  // With this message the client shows that its pond stands. Until then only the catch got
  // through, and now the rest follows.
  late.send('ChargeLogReq');
  await late.next('FishRemoveMsg', ({ fishUid }) => fishUid === gone);
  expect((await late.next('UseItemRes')).userId).toBe(one.id);
  await late.next('AddFish', ({ uniId }) => uniId[0].id === pond.lastUid);
  expect((await late.next('UserBalanceRes', ({ userId }) => userId === other.id)).coins).toBe(other.player.coins);
});

test('who comes sees whose shots a card strengthens, and who has nothing left', async () => {
  const [guest, other] = [await newGuest(), await newGuest()];
  await enter(guest);
  const seat = seatOf(guest.id)!;
  // Both are set on the seat itself, which spares the test the card's use and the losses that lead
  // there.
  Object.assign(seat, { card: 2_040_026, broke: true });
  const { room } = await enter(other);
  expect(seatOf(other.id)?.room).toBe(seat.room);
  const isHis = ({ userId }: { userId: number }): boolean => userId === guest.id;
  expect([await room.hears('ChangeGunRes', isHis), await room.hears('Bankrupt', isHis)]).toEqual([true, true]);
  for (const one of seat.room.people) one.room.leave(one);
});

test('ice that melts while a screen loads is gone from it as well', async () => {
  const guest = await newGuest();
  const { ip } = await guest.hall.ask('RoomInfoReq', { type: 1 }, 'RoomInfoRes');
  const late = await Client.connect(ip);
  await late.ask('IntoRoomReq', {}, 'IntoRoomRes');
  const { pond } = seatOf(guest.id)!.room;
  pond.frozen = 100;
  expect((await late.ask('PondFishes', {}, 'PondFishes')).isForzen).toBe(1);
  stepRooms(200);
  late.send('ChargeLogReq');
  // The screen loaded a frozen pond, and the ice melted before it was ready. So the whole pond is
  // sent once more, marked as a return, with no frozen fish in it.
  const { isReconnect, fishes } = await late.next('PondFishes');
  expect([isReconnect, fishes.length]).toEqual([1, pond.fish.size]);
  expect(fishes.some(({ isForzen }) => isForzen)).toBe(false);
});

test('cards are used up, then stones pay, and clashing skills are refused', async () => {
  const guest = await newGuest();
  const { room } = await enter(guest);
  const { player } = guest;
  player.items[PropEnum.RAGE] = { count: 1, expried: 0, lv: 0 };
  const stones = amountOf(player, PropEnum.FORGE_STONE);
  // Uses an item and gives back the state with the count left. Refusals send the count as well, so
  // the screen can correct what it has already taken off.
  const use = async (itemId: number) => {
    const { state } = await room.ask('UseItemReq', { itemId }, 'UseItemRes');
    const { coins, item } = await room.next('MajorParameterChange');
    expect(coins).toBe(-1);
    return [state, item.find((one) => one.itemId === itemId)?.totalCount];
  };
  expect(await use(PropEnum.RAGE)).toEqual([1, 0]);
  // Rage still runs, so the lock is refused and its count stays as it was. After 20 seconds rage
  // can be used again.
  expect(await use(PropEnum.LOCK)).toEqual([UseItemFail.USE_ITEM_LOCK_CONFLICT, amountOf(player, PropEnum.LOCK)]);
  expect(await use(PropEnum.CLONE)).toEqual([UseItemFail.USE_ITEM_NO_VIP_LEVEL, 0]);
  stepRooms(20_000);
  expect(await use(PropEnum.RAGE)).toEqual([1, 0]);
  // No card was left, so five stones paid for the second rage. The third finds neither a card nor
  // enough stones.
  expect(amountOf(player, PropEnum.FORGE_STONE)).toBe(stones - 5);
  stepRooms(20_000);
  expect(await use(PropEnum.RAGE)).toEqual([UseItemFail.USE_ITEM_NO_ITEM_NO_MONEY, 0]);
});

test('who loses all gets relief, once, when it is due', async () => {
  // Only the date is faked. Timers stay real, since the connections and the waiting for messages
  // depend on them.
  vi.useFakeTimers({ toFake: ['Date'] });
  try {
    const guest = await newGuest();
    const { room } = await enter(guest);
    guest.player.coins = 0;
    // What flies or is played for may still come back.
    const seat = seatOf(guest.id)!;
    // A price still owed for a strike, and then a stake still played for, each hold off bankruptcy
    // at 0 coins. Only when both are gone does the next step declare it.
    const debt = owe(seat, SHOT);
    stepRooms(100);
    settle(seat, debt);
    guest.player.notes.stakes = [{ purse: 'coins' }];
    stepRooms(100);
    expect(await room.hears('Bankrupt')).toBe(false);
    guest.player.notes.stakes = [];
    stepRooms(100);
    const { state, userId, canReliefTime } = await room.next('Bankrupt');
    expect([state, userId]).toEqual([0, guest.id]);
    // Asked for before it is due, relief gets no answer and pays nothing.
    room.send('Bankrupt', { state: 7 });
    expect(await room.hears('Bankrupt')).toBe(false);
    expect(guest.player.coins).toBe(0);

    // The time is told in seconds, while the clock wants milliseconds. Of the three taps that
    // follow, one is paid.
    vi.setSystemTime(canReliefTime * 1000);
    for (let tap = 0; tap < 3; tap++) room.send('Bankrupt', { state: 7 });
    const relief = await room.next('Bankrupt');
    expect(relief.state).toBe(1);
    expect(await room.hears('Bankrupt')).toBe(false);
    expect(guest.player.coins).toBe(relief.coins);
  } finally {
    // This runs when an expectation fails, too; otherwise the false date would carry over into the
    // tests after this one.
    vi.useRealTimers();
  }
});

test('where nobody goes bankrupt, help that a broken line has lost comes again', async () => {
  const guest = await newGuest();
  Object.assign(guest.player, { coins: 1e12, maxGunId: 30 });
  const { address, room } = await enter(guest, 8001);
  give(guest.player, PropEnum.SILVER_WARHEAD, 1);
  room.close();
  await vi.waitFor(() => expect(seatOf(guest.id)?.connection).toBe(undefined));
  // He loses everything while his line is down, so the help sent to him reaches no screen. Asking
  // after his return brings the same warhead again.
  guest.player.coins = 0;
  stepRooms(100);
  const { room: again } = await load(address, 1);
  const { items } = await again.ask('Bankrupt', { state: -1 }, 'UnbankruptRes');
  expect(items.map(({ itemId }) => itemId)).toEqual([PropEnum.SILVER_WARHEAD]);
  // Who has used it asks in vain for more.
  const used = await again.ask('UnbankruptReq', { type: 3 }, 'UnbankruptRes');
  again.send('Bankrupt', { state: -1 });
  expect(await again.hears('UnbankruptRes')).toBe(false);
  expect(guest.player.coins).toBe(used.items[0].count);
});

test('where nobody goes bankrupt, who is helped on another day is broke for nobody any more', async () => {
  const [guest, other] = [await newGuest(), await newGuest()];
  for (const { player } of [guest, other]) player.maxGunId = 30;
  const [{ room }, { room: neighbour }] = [await enter(guest, 8001), await enter(other, 8001)];
  const isHis = ({ userId }: { userId: number }): boolean => userId === guest.id;
  const daily = dailyOf(guest.player);
  // The day's help is used up, so the neighbour is told that he is broke. Setting it back to 0
  // stands for another day, on which the help can come.
  daily.relief = 9;
  guest.player.coins = 0;
  stepRooms(100);
  expect((await neighbour.next('Bankrupt', isHis)).state).toBe(BankruptStauts.BANKRUPT);
  daily.relief = 0;
  await room.ask('Bankrupt', { state: -1 }, 'UnbankruptRes');
  stepRooms(100);
  expect((await neighbour.next('Bankrupt', isHis)).state).toBe(BankruptStauts.STATE_RESUME);
});

test('where nobody goes bankrupt, who loses his help as soon as it has come is helped again', async () => {
  const guest = await newGuest();
  guest.player.maxGunId = 30;
  const { room } = await enter(guest, 8001);
  give(guest.player, PropEnum.BRONZE_WARHEAD, 1);
  // As when a slow line brings many shots at once.
  const loseAll = async (): Promise<number> => {
    guest.player.coins = 0;
    stepRooms(100);
    return (await room.next('UnbankruptRes')).type;
  };
  expect(await loseAll()).toBe(1);
  await room.ask('UnbankruptReq', { type: 3 }, 'UnbankruptRes');
  expect([await loseAll(), await loseAll()]).toEqual([2, 2]);
});

test('a task pays when it is done, and stones unlock the next gun, or gems for those that are missing', async () => {
  const guest = await newGuest();
  const { room } = await enter(guest);
  const { player } = guest;
  const task = await room.ask('RoomTaskStart', { type: 1 }, 'RoomTaskStartRes');
  // A claim before the task is done pays nothing and sends the same task again.
  const early = await room.ask('GetRoomTaskAwardReq', { taskId: task.taskId }, 'RoomTaskStartRes');
  expect(early.taskId).toBe(task.taskId);
  // Shots that meet nothing cost nothing, and don't count.
  for (let shot = 0; shot < 10; shot++) room.send('FishingGunReq', { angle: 0, gunIndex: 0, bulletId: shot });
  expect(await room.hears('RoomTaskStartRes')).toBe(false);
  vi.spyOn(Math, 'random').mockReturnValue(0.999);
  const { uid } = fishFor(guest.id);
  // These hits use up the ten shots fired above. With luck held at 0.999 none of them catches, so
  // the fish is there for all ten and each counts for the task.
  for (let shot = 0; shot < 10; shot++) room.send('FishingHitReq', { fishId: uid, cost: SHOT });
  expect((await room.next('RoomTaskStartRes')).taskStatus).toBe(10);
  vi.restoreAllMocks();
  const { getItems } = await room.ask('GetRoomTaskAwardReq', { taskId: task.taskId }, 'GetRoomTaskAwardRes');
  expect(getItems[0].count).toBeGreaterThan(0);
  expect((await room.next('RoomTaskStartRes')).taskId).not.toBe(task.taskId);

  const unlock = () => room.ask('UpgradeOrForgeReq', { type: 1, itemId: [40_014] }, 'UpgradeOrForgeRes');
  const before = player.coins;
  const { afterGunId, itemProto } = await unlock();
  expect([afterGunId, player.maxGunId, player.coins]).toEqual([2, 2, before + (itemProto?.count ?? 0)]);

  // The cost is written as an item and a count with an underscore between them; the second part is
  // the number of stones.
  const cost = Number(T_Gun_Table.getVoByKey(2)!.upgradeOrForgeCost.split('_')[1]);
  // One stone is there, so cost - 1 are missing, at one gem each. With cost - 2 gems he is one
  // short and stays at gun 2; with cost gems he gets gun 3, keeps 1 gem and has used the stone.
  player.items[40_014] = { count: 1, expried: 0, lv: 0 };
  player.gems = cost - 2;
  expect((await unlock()).afterGunId).toBe(2);
  player.gems = cost;
  expect((await unlock()).afterGunId).toBe(3);
  expect([player.gems, player.items[40_014]]).toEqual([1, undefined]);
});

test('midnight takes what was for the day, and renews what the day allows', async () => {
  vi.useFakeTimers({ toFake: ['Date'] });
  try {
    const { id, lsk, player, hall } = await newGuest();
    // Looks for any item that the day takes back. The two kinds of tickets are left out.
    const card = Object.values(T_Item_Table.getAllVo()).find(
      ({ type, huishou }) => huishou > 0 && type !== BagItemType.YH_TICKET && type !== BagItemType.DK_TICKET,
    )!;
    player.items[card.id] = { count: 3, expried: 0, lv: 0 };
    dailyOf(player).relief = 2;
    const [DAILY, ONCE] = [248, 104];
    for (const shopId of [DAILY, ONCE]) countPurchase(player, T_Shop_Table.getVoById(shopId)!, 1);
    vi.setSystemTime(Date.now() + 86_400_000);
    // Moving the date alone tells nobody: this call is what sends the new day to those who are
    // connected.
    turnDay();
    const { clearItemIds } = await hall.next('DayResetMsg');
    expect([card.id, DAILY, ONCE].map((gone) => clearItemIds.includes(gone))).toEqual([true, true, false]);
    expect((await hall.next('CommonStatus')).code).toBe(CommonEnum.C_LOG_STATUS);
    expect([amountOf(player, card.id), dailyOf(player).relief]).toEqual([0, undefined]);

    // What was lent for a day is gone as well, and nobody wears it any more.
    const [WING, skin] = [80_002, player.skinId];
    // Lent for one day, the wing has run out after the 25 hours that are added below.
    give(player, WING, 1, 1);
    player.wingId = WING;
    vi.setSystemTime(Date.now() + 90_000_000);
    const hallAgain = await Client.connect(server.host);
    const { playerInfo } = await hallAgain.ask('LoginReq', { userId: id, lsk, isFromQuit: 1 }, 'LoginRes');
    // The wing is taken off, while the skin, which wasn't lent, stays on.
    expect([playerInfo?.wingId, playerInfo?.batterySkinId]).toEqual([0, skin]);
    // The hall tells him, also when it didn't stand before the next login.
    await hallAgain.ask('LoginReq', { userId: id, lsk, isFromQuit: 1 }, 'LoginRes');
    const { expired } = await hallAgain.ask('ClientParamReq', { type: 0 }, 'ShopPushMsg');
    expect(expired.map(({ itemId }) => itemId)).toEqual([WING]);
  } finally {
    vi.useRealTimers();
  }
});

test('who fires as midnight passes loses the old cards on his screen, too, and keeps what he finds', async () => {
  const guest = await newGuest();
  const { address, room } = await enter(guest);
  give(guest.player, PropEnum.GAME_CARD, 3);
  skip(DAY);
  // A shot comes before the word of the new day.
  dailyOf(guest.player);
  // The three old cards are already gone when this one is found. The reset message makes the
  // screen drop its cards, so a count of 1 has to follow it, or the new card would be missing
  // there.
  give(guest.player, PropEnum.GAME_CARD, 1);
  turnDay();
  expect((await room.next('DayResetMsg')).clearItemIds).toContain(PropEnum.GAME_CARD);
  const { item } = await room.next('MajorParameterChange');
  expect(item.find(({ itemId }) => itemId === PropEnum.GAME_CARD)?.totalCount).toBe(1);
  // He has heard it, and isn't told again.
  expect(await room.hears('DayResetMsg')).toBe(false);
  room.close();
  const { room: back } = await load(address, 1);
  expect(await back.hears('DayResetMsg')).toBe(false);
});

test.each([
  ['broken', true],
  ['dead, though nobody knew it yet,', false],
])('whose line was %s at midnight hears of the new day when he is back in his pond', async (_how, isKnown) => {
  const guest = await newGuest();
  const { address, room } = await enter(guest);
  expect(await room.hears('DayResetMsg')).toBe(false);
  room.close();
  // In one case the server has noticed the broken line before midnight, in the other the day turns
  // right after the close. The message must not be lost with the old line either way.
  if (isKnown) await vi.waitFor(() => expect(seatOf(guest.id)?.connection).toBeUndefined());
  skipDays(1);
  const { room: back } = await load(address, 1);
  await back.next('DayResetMsg');
  await back.next('ClientParamRes');
});

test.each([
  ['on the way to a pond', false],
  ['while the pond still loads', true],
])('a new day that comes %s is told once it stands', async (_when, isSeated) => {
  const { client } = await newGuest();
  const { ip } = await client.ask('RoomInfoReq', { type: 1 }, 'RoomInfoRes');
  client.close();
  if (!isSeated) skipDays(1);
  const room = await Client.connect(ip);
  await room.ask('IntoRoomReq', { reConnect: 0 }, 'IntoRoomRes');
  // Once seated, he hears of the new day at once, but his pond isn't ready yet; so it is told
  // again when it stands. Without a seat at midnight he hears it only then.
  if (isSeated) {
    skipDays(1);
    await room.next('DayResetMsg');
  }
  await room.ask('PondFishes', {}, 'PondFishes');
  room.send('ChargeLogReq');
  await room.next('DayResetMsg');
});

test('a flood of messages ends its own line and holds nobody up', async () => {
  const [guest, other] = [await newGuest(), await newGuest()];
  const [{ room }, { room: calm }] = [await enter(guest), await enter(other)];
  for (let i = 0; i < 10_000; i++) room.send('FishingGunReq', { angle: i, gunIndex: 0, bulletId: i });
  sure.set(other.id, {});
  shoot(calm, fishFor(other.id).uid);
  // The neighbour's catch has to be answered although ten thousand messages of another line are
  // waiting.
  expect((await calm.next('FishingHitRes', ({ fishingHit }) => fishingHit[0].userId === other.id)).status).toBe(0);
  await vi.waitFor(() => expect(room.closed).toBe(true));
  expect(calm.closed).toBe(false);
});

test('who runs from pond to pond without an end opens no more of them, and others still do', async () => {
  const [runner, other] = [await newGuest(), await newGuest()];
  const flagAt = ({ player }: Guest, type: number): number => {
    const { session, heard } = atDesk(player);
    handlers.RoomInfoReq!(session, { type, isAlone: 1 } as AppMsg.RoomInfoReq);
    return heard<AppMsg.RoomInfoRes>('RoomInfoRes').flag;
  };
  // The types alternate because asking for the same type again would return the seat he has. Each
  // change leaves a pond behind, which stays until the next step of the rooms, and nothing steps
  // them during this loop. The other guest is still let in.
  const flags = Array.from({ length: 40 }, (_, way) => flagAt(runner, way % 2 ? 1 : 7001));
  expect([flags[0], flags[1], flags.at(-1), flagAt(other, 1)]).toEqual([1, 1, 3, 1]);
});

test('beyond many private ponds an address that has its share sits down with others, and none closes', () => {
  const sit = (count: number, aloneAt: string) =>
    Array.from({ length: count }, () => {
      const id = guests.length + 1;
      guests.push(id);
      return reserve(newPlayer(id, '', ''), 1, { aloneAt });
    });
  // The first 300 ponds are free for any address. After that reef has far more than its share, so
  // its last 3 sit together; school still gets 40 of its own, and its 41st joins those 3, which
  // makes 4 at that table.
  const seats = [...sit(303, 'reef'), ...sit(41, 'school')];
  stepRooms(0);
  const company = seats.map((seat) => seatOf(seat.player.id)?.room.people.length);
  expect(company).toEqual([...Array(300).fill(1), 4, 4, 4, ...Array(40).fill(1), 4]);
});

// The same ticket is good for a number of entries, and then answers with flag 2 as if it led
// nowhere.
test('a seat is taken up only so often', async () => {
  const { room } = await enter(await newGuest());
  const flags: number[] = [];
  for (let i = 0; i < 50; i++) flags.push((await room.ask('IntoRoomReq', {}, 'IntoRoomRes')).flag);
  expect([flags[0], flags.at(-1)]).toEqual([1, 2]);
});

test.each([101, 103])(
  'a chain that fish %i starts takes others along and pays what it is worth itself',
  async (kindId) => {
    const guest = await newGuest();
    const { room } = await enter(guest);
    const { pond } = seatOf(guest.id)!.room;
    // A level gained would pay as well.
    guest.player.roleExp = -1000;
    const { uid, kind } = fishFor(guest.id, kindId);
    const before = guest.player.coins;
    sure.set(guest.id, {});
    shoot(room, uid);
    const { fishId, fishingHitback } = await room.next('RandomFishHitRes');
    const catches = fishingHitback[0].fishingHit;
    expect(catches[0].fishId).toBe(fishId);
    expect(catches.length).toBeGreaterThan(1);
    expect(catches.some((one) => pond.fish.has(one.fishId))).toBe(false);
    // The win is spread over all fish of the chain, and the sum is what the first one is worth
    // alone: those it takes along add nothing on top.
    const won = catches.reduce((sum, { getItems }) => sum + getItems[0].count, 0);
    expect([won, guest.player.coins]).toEqual([kind.score * SHOT, before - SHOT + won]);
  },
);

test('a fish on a disk takes those of its kind along, each for what it is worth', async () => {
  const guest = await newGuest();
  const { room } = await enter(guest);
  const { pond, arrivals } = seatOf(guest.id)!.room;
  guest.player.roleExp = -1000;
  // With the arrivals resting, the school is all that swims in the pond, so the count at the end
  // can be 0.
  arrivals.rest(60_000);
  const kind = T_Fish_Table.getVoByKey(COMMON)!;
  arrivals.sendSchool(kind, 3, true);
  const school = [...pond.fish.values()];
  // All three get the same start and the same age, so they are in sight together when the first is
  // hit.
  for (const fish of school) fish.from = school[0].from;
  while (!isInSight(school[0])) for (const fish of school) fish.age += 100;
  const before = guest.player.coins;
  sure.set(guest.id, {});
  shoot(room, school[0].uid);
  const { fishFunctionType, fishingHitback } = await room.next('RandomFishHitRes');
  expect([fishFunctionType, fishingHitback[0].fishingHit.map(({ getItems }) => getItems[0].count)]).toEqual([
    0,
    Array(3).fill(kind.score * SHOT),
  ]);
  // One shot is paid, and each of the three brings its full score: unlike in a chain, the win
  // isn't shared out.
  expect([pond.fish.size, guest.player.coins]).toEqual([0, before - SHOT + 3 * kind.score * SHOT]);
});

// Each row gives the fish, its first value, what a shot adds, and how many coins one unit of the
// value pays: 1 where it counts coins, the price of a shot where it counts shots.
test.each([
  ['coins', 226, 250 * SHOT, 2.5 * SHOT, 1],
  ['shots', 146, 150, 1, SHOT],
])('a fish that grows by %s shows all the same value, and pays it', async (_, kindId, first, gain, worth) => {
  const guest = await newGuest();
  const { room } = await enter(guest);
  const fish = fishFor(guest.id, kindId);
  const { arrivals, pond } = seatOf(guest.id)!.room;
  // Of such a fish there is one at a time, so sending a second brings nothing and the last uid
  // stays the same.
  arrivals.send(fish.kind);
  expect(pond.lastUid).toBe(fish.uid);
  // No luck: the shots only feed it.
  vi.spyOn(Math, 'random').mockReturnValue(0.999);
  for (let shot = 0; shot < 3; shot++) shoot(room, fish.uid);
  await room.ask('GetRoomTaskReq', { roomVoId: 1 }, 'GetRoomTaskRes');
  vi.restoreAllMocks();
  const late = await enter(await newGuest());
  expect(late.pond.fishes.find(({ fishId }) => fishId === kindId)?.param).toBe(first + 3 * gain);
  sure.set(guest.id, {});
  shoot(room, fish.uid);
  const { fishingHit } = await room.next('FishingHitRes');
  // The fourth shot feeds the fish before the dice are thrown, so it pays for four. The second row
  // shows 150 + 3 = 153 and pays 154 * 100,000 = 15,400,000 coins.
  expect(fishingHit[0].getItems[0].count).toBe((first + 4 * gain) * worth);
});

test('a call without a name brings a dear fish into sight, and no boss', async () => {
  const guest = await newGuest();
  const { room } = await enter(guest);
  give(guest.player, PropEnum.BCALL, 1);
  const { state, addFish } = await room.ask('UseItemReq', { itemId: PropEnum.BCALL, itemSubId: 1 }, 'UseItemRes');
  const fish = seatOf(guest.id)!.room.pond.fish.get(addFish?.uniId[0].id ?? 0)!;
  expect([state, fish.kind.isBoss, amountOf(guest.player, PropEnum.BCALL)]).toEqual([1, 0, 0]);
  expect(fish.kind.score).toBeGreaterThan(40);
  // It must be in sight with the answer already, without any step of the room, so that the caller
  // can shoot at it.
  expect(isInSight(fish)).toBe(true);
});

test('rage is as dear as the level that was chosen, if the guns have reached it', async () => {
  const guest = await newGuest();
  const { room } = await enter(guest);
  const { player } = guest;
  const ask = () => room.ask('GetGmInfoReq', {}, 'GetGmInfoRes');
  expect(await ask()).toMatchObject({ gunLevelIdx: 0, forceSet: 0 });
  const GUN = 20_051;
  player.items[GUN] = { count: 1, expried: 0, lv: 1 };
  player.items[PropEnum.RAGE] = { count: 9, expried: 0, lv: 0 };
  player.vipLevel = 9;
  // A level that is new is chosen at once, and then left to the player.
  expect([await ask(), await ask()]).toMatchObject([
    { gunLevelIdx: 2, forceSet: 1 },
    { gunLevelIdx: 2, forceSet: 0 },
  ]);
  const price = async (itemChildId: number): Promise<number> => {
    const { value } = await room.ask('UseItemReq', { itemId: PropEnum.RAGE, itemChildId }, 'UseItemRes');
    // Ends the rage at once, so that the next use doesn't meet one that is still running.
    seatOf(guest.id)!.skills.clear();
    return value;
  };
  // Level 20 is beyond what the guns have reached and costs the same as level 2, the highest he
  // has. Choosing 0 afterwards gives the plain price again.
  const [plain, first, second, beyond] = [await price(0), await price(1), await price(2), await price(20)];
  expect([first > plain, second > first, beyond, await price(0)]).toEqual([true, true, second, plain]);
});

test('equipment brings an area skill, which charges by the tables, strikes once and rests', async () => {
  const guest = await newGuest();
  const { room } = await enter(guest);
  const { player } = guest;
  player.roleExp = -1000;
  const WING = 80_004;
  player.items[WING] = { count: 1, expried: 0, lv: 5 };
  const { list, frPow } = await room.ask('ChangeGunReq', { type: 6, changeValue: WING }, 'SkillBuff');
  expect(list).toContain(13);
  // Resonance would allow for more.
  seatOf(guest.id)!.gear.skillMaxNum = [1];

  const shark = T_Fish_Table.getVoByKey(501)!;
  seatOf(guest.id)!.room.arrivals.send(shark);
  const { uniId } = await room.next('AddFish', ({ fishId }) => fishId === shark.id);
  const fids = [uniId[0].id];
  const before = player.coins;
  // A talent lets the next use rest for a blink only.
  player.notes.talents = { 90125: 10 };
  // The first roll is 0, the luckiest there is, and the rolls after it are real again.
  vi.spyOn(Math, 'random').mockReturnValueOnce(0);
  room.send('UseKillSoonReq', { type: 1, fids });
  expect((await room.next('SkillBuff')).frSkill).toBe(1);
  const { code, cost } = await room.next('UseKillSoonRes');
  // The price is frPow shots, taken when the skill is used and not when it lands.
  expect([code, cost?.count, player.coins]).toEqual([0, frPow * SHOT, before - frPow * SHOT]);
  // Were the server to end before it lands, its price would come back.
  await game.flush();
  const kept = game.store.byId(player.id)!;
  // The saved record still carries the debt, and paying it restores the full balance there. The
  // live player isn't touched: his coins stay lowered below.
  expect([payOwed(kept), kept.coins]).toEqual([true, before]);
  // A strike of another kind lands there, not this one: it still has its luck before it.
  const luck = vi.spyOn(Math, 'random').mockReturnValue(0.99);
  room.send('UseKillSoonReq', { type: 12, fids });
  // While the first strike is still on its way, another use of the same skill is refused with code
  // 1.
  expect((await room.ask('UseKillSoonReq', { type: 1, fids }, 'UseKillSoonRes')).code).toBe(1);
  luck.mockRestore();

  vi.spyOn(Math, 'random').mockReturnValueOnce(0);
  const { fishingHit } = await room.ask('UseKillSoonReq', { type: 11, fids }, 'FishingHitRes');
  const won = fishingHit[0].getItems[0].count;
  expect(won).toBeGreaterThanOrEqual(shark.score * SHOT);
  expect(player.coins).toBe(before - frPow * SHOT + won);
  // Ten seconds later nothing more has come or gone: the strike has settled its debt by landing,
  // so it neither strikes again nor gets its price back.
  stepRooms(10_000);
  expect(player.coins).toBe(before - frPow * SHOT + won);

  // This moment is long past, so the next question about expired items takes the skill away with
  // the wing.
  player.items[WING].expried = 1;
  expect((await room.ask('ExpriedItemReq', {}, 'SkillBuff')).list).not.toContain(13);
  vi.restoreAllMocks();
});
