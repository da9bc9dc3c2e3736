/*
 * Plays the bonus games on the headless stage against a fake server and checks what the client
 * tells that server, what lands in the purses and bag, and when. Each test starts with two seated
 * players and a fresh room. It sends a catch, mostly through begin, lets stage time pass, sends a
 * round's answer or a neighbour's result where one is due, and then reads coins and sent. Nothing
 * moves between those calls unless pass or step is called, so the waits are part of what is
 * tested.
 */
import { afterEach, beforeEach, describe, expect, test } from 'vitest';
import { BONUSES } from '../../server/room/bonus';
import { ROUNDS } from '../../server/room/rounds';
import { PATHS } from '../../src/config/data/paths';
import { PropEnum } from '../../src/config/enums/items';
import { AddFishType, FunctionKillType } from '../../src/config/enums/pond';
import { RequesetRoomState } from '../../src/config/enums/status';
import { T_Fish_Table } from '../../src/config/fish';
import { ADDS_UP, ROUND_IDS } from '../../src/config/rounds';
import { getPropNum } from '../../src/core/config/bag';
import { RoomModel } from '../../src/core/model/RoomModel';
import { Director } from '../../src/core/screens/Director';
import { um } from '../../src/core/session/player';
import { Group, Rectangle } from '../../src/engine/display';
import { MsgActionDefine as Id } from '../../src/proto';
import { RoomMediator } from '../../src/room/classic/RoomMediator';
import { RoomView } from '../../src/room/classic/RoomView';
import { CELLS, GAMES } from '../../src/room/games/games';
import { pass, step, tap, texts } from '.';
import { leavePond, sitDown } from './pond';
import type { FakeServer } from './socket';

/** Every bonus game, played without any art from what the server would send. */
const [ME, OTHER] = [7, 8];
const PURSE = 1_000_000;
const COINS = { itemId: 10001, count: 100 };
const STONE = { itemId: 40014, count: 1 };
const PRIZE = [COINS, STONE];

let server: FakeServer;
let room: RoomView;
/**
 * Both purses, the own one first. A seat without a roomer gives -1, which can't be taken for an
 * empty purse.
 */
const coins = (): number[] =>
  [ME, OTHER].map((id) => Director.getModelByKey(RoomModel).getRoomerById(id)?.getCoins() ?? -1);
/**
 * Gathers the messages of one kind over all connections since sitDown, so counts grow through a
 * test and are never reset within it.
 */
const sent = (id: number): object[] =>
  server.lines.flatMap((line) => line.sent.filter((packet) => packet.id === id).map(({ message }) => message));

beforeEach(async () => {
  server = await sitDown([ME, OTHER], PURSE);
  room = new RoomView();
  Director.repleaceView(new RoomMediator(room));
});
afterEach(leavePond);

/** One tells what its coins are worth, which are the same for all here, the other its highest step. */
const TELL_LESS = [FunctionKillType.LUCKY_LB, FunctionKillType.LUCKY_BAOJIAN];
/** Answers with what the game has to say that it brought. */
const begin = (type: number, userId: number, getItems = type === ADDS_UP ? [STONE] : PRIZE): number | undefined => {
  // The param comes from a bonus draw, else from the first round of a game in rounds, else it is
  // the plain number 1234. Only a bonus draw has a rate to return, so callers get undefined for
  // the other games.
  const bonus = BONUSES.find((one) => one.type === type)?.bonus;
  const rounds = ROUNDS[type];
  const drawn = bonus?.draw(2000, 10);
  const { param } = drawn ?? rounds?.begin(2000, 10) ?? { param: 1234 };
  server.last.say(Id.FunctionFishHitRes, { userId, fishFunctionType: type, param: JSON.stringify(param), getItems });
  return TELL_LESS.includes(type) ? undefined : drawn?.rate;
};
/** The server's last word on a game that is played in rounds: the whole prize once more, or what comes on top. */
const end = (type: number): void =>
  server.last.say(type === FunctionKillType.LUCKY_FENGHUANG ? Id.FHGameRoundRes : Id.FishGameRoundRes, {
    id: ROUND_IDS[type],
    param3: '{"isEnd":1,"roundBet":1}',
    addItem: type === ADDS_UP ? [COINS] : PRIZE,
  });
const types = [...GAMES].flatMap(([type, { gid }]) =>
  type === gid && type !== FunctionKillType.PAK_START ? type : [],
);

test.each(types)('game %i is told once and pays once, the own one and that of another seat', async (type) => {
  const { view, forAll } = GAMES.get(type)!;
  await view();
  const rate = begin(type, ME);
  let asked = false;
  // Waits up to 120 seconds for the end to be told and answers only the first round request on the
  // way. The game that tells no end, CELLS, runs through the whole time.
  for (let seconds = 0; !sent(Id.UserRoomStateRes).length && seconds < 120; seconds++) {
    await pass(1);
    if (asked || !sent(Id.FishGameRoundReq).length) continue;
    asked = true;
    end(type);
  }
  // Who has asked for no round is paid without one.
  if (type === ADDS_UP && !asked) end(type);
  const ends = (seatId: number): object[] => (type === CELLS.gid ? [] : [{ seatId, roomState: type }]);
  // Only later games tell what they have won.
  const won = type < FunctionKillType.LUCKY_LB ? { endRate: 0, items: [] } : rate && { endRate: rate, items: PRIZE };
  // Without a known rate only the seat and the state are compared, because spreading undefined
  // adds nothing.
  expect(sent(Id.UserRoomStateRes)).toMatchObject(ends(0).map((told) => ({ ...told, ...won })));
  await pass(10);
  // The catch and the last answer may both have named the same 100 coins, yet the purse has grown
  // by 100 once, the neighbour's not at all, and the own gun may fire again.
  expect([coins(), room.getMyRoomer()?.getPauseFire()]).toEqual([[PURSE + 100, PURSE], false]);
  expect(getPropNum(STONE.itemId)).toBe(1);

  begin(type, OTHER);
  await pass(5);
  if (!forAll) server.last.say(Id.UserRoomStateRes, { seatId: 1, roomState: type, endRate: 10, items: PRIZE });
  await pass(60);
  // The own purse still stands at one prize: the neighbour's game must not pay into it.
  expect(coins()).toEqual([PURSE + 100, PURSE + 100]);
  // Who has seen a show for everybody tells the end as well.
  expect(sent(Id.UserRoomStateRes)).toMatchObject([...ends(0), ...(forAll ? ends(1) : [])]);
});

/** Until the server hears of an end. In small steps: more might happen within the same second. */
const untilTold = async (): Promise<void> => {
  // Returns at once when an end was told before, and gives up quietly after 90 seconds, so the
  // caller's expectation has to notice a missing end. pass(0) only waits for imports; the time
  // comes from step.
  for (let ms = 0; !sent(Id.UserRoomStateRes).length && ms < 90_000; ms += 50) {
    await pass(0);
    step(50);
  }
};

describe("what hangs in the pond's middle", () => {
  /** Whether it can be tapped. */
  const isThere = (): boolean => {
    // tap throws when the hit test meets something else at the card's middle, and that error is
    // the answer here.
    try {
      tap(card);
      return true;
    } catch {
      return false;
    }
  };
  let card: Group;
  beforeEach(async () => {
    // A group without pictures needs a hit area to be met by a finger, and the static event mode
    // to take part in the hit test.
    card = Object.assign(new Group(), { eventMode: 'static', hitArea: new Rectangle(0, 0, 300, 76) });
    room.getRoomUI().bossTipsGroup.addChild(card);
    await pass(1);
  });

  test("takes no taps while an own game counts there, and stays for another seat's", async () => {
    begin(FunctionKillType.LUCKY_BAOJIAN, OTHER);
    await pass(5);
    expect(isThere()).toBe(true);
    await pass(60);
    begin(FunctionKillType.LUCKY_BAOJIAN, ME);
    // No time has passed since begin: the card must be closed to taps at once, not when the show
    // starts.
    expect(isThere()).toBe(false);
    await pass(60);
    expect(isThere()).toBe(true);
  });

  test('is back once both a great boss and a game that began meanwhile have been counted', async () => {
    const [{ id }] = Object.values(T_Fish_Table.getAllVo()).filter(({ resRunUrl }) => resRunUrl === 'nezha');
    room.arrivals.addUnitFish(AddFishType.FISH, [57], id, PATHS[0].id, 640, 300);
    const param = JSON.stringify([...Array(8).fill([10, 20, 30]), [7]]);
    server.last.say(Id.FunctionFishHitRes, { userId: ME, fishFunctionType: 51, param, getItems: PRIZE });
    await pass(1);
    const told = (): number => sent(Id.UserRoomStateRes).length;
    expect([isThere(), told()]).toEqual([false, 0]);
    begin(FunctionKillType.LUCKY_BAOJIAN, ME);
    await untilTold();
    // One of the two counts has ended and the other still runs. If the first end alone freed the
    // middle, the card could be tapped here.
    expect([isThere(), told()]).toEqual([false, 1]);
    await pass(60);
    expect([isThere(), told()]).toEqual([true, 2]);
  });
});

test("the season's gifts are asked for once the server knows how the game went", async () => {
  const doors = FunctionKillType.LUCKY_ZS;
  await GAMES.get(doors)!.view();
  begin(doors, ME);
  await pass(60);
  const ids = server.lines.flatMap((line) => line.sent.map(({ id }) => id));
  const told: number[] = [Id.UserRoomStateRes, Id.ActHSInfoReq];
  // Comparing the filtered list with told checks the order and also that each of the two was sent
  // just once.
  expect(ids.filter((id) => told.includes(id))).toEqual(told);
});

const HUNT = FunctionKillType.LUCKY_YJ;
const BOWL = FunctionKillType.Lucky_CHAISHEN;
test('the next game covers the screen only once the last win has landed', async () => {
  await GAMES.get(HUNT)!.view();
  for (let i = 0; i < 2; i++) begin(HUNT, ME);
  await untilTold();
  const covers = () => Director.getUILayer().children.length;
  // The end is told before the coins have landed, and the second catch already waits. Its cover
  // must not be there yet.
  expect(covers()).toBe(0);
  for (let seconds = 0; !covers() && seconds < 15; seconds++) await pass(1);
  // As soon as the second game covers the screen, the first 100 coins are in the purse and the
  // second 100 are not.
  expect([covers(), coins()[0]]).toEqual([1, PURSE + 100]);
  await pass(60);
  expect([sent(Id.UserRoomStateRes).length, coins()[0]]).toEqual([2, PURSE + 200]);
});

test('where energy is played for, the server hears that energy was won', async () => {
  um().setRoomType(RequesetRoomState.EnergyRoom_Normal);
  await GAMES.get(HUNT)!.view();
  const items = [{ itemId: PropEnum.ENERGY, count: 100 }];
  begin(HUNT, ME, items);
  await untilTold();
  expect(sent(Id.UserRoomStateRes)).toMatchObject([{ items }]);
});

test('what waits behind a game that has no prize yet stays out of the purse', async () => {
  await GAMES.get(ADDS_UP)!.view();
  for (const type of [ADDS_UP, HUNT]) begin(type, ME);
  await pass(22);
  // No round is answered here, so the first game stays open. The second catch did bring coins, but
  // they have to wait with it.
  expect([sent(Id.UserRoomStateRes).length, coins()[0]]).toEqual([0, PURSE]);
});

test("a prize whose show waits for a neighbour's lands with its own show", async () => {
  const { LUCKY_WZT, LUCKY_BAOJIAN } = FunctionKillType;
  for (const type of [LUCKY_WZT, LUCKY_BAOJIAN]) await GAMES.get(type)!.view();
  for (let i = 0; i < 2; i++) begin(LUCKY_WZT, OTHER);
  begin(LUCKY_BAOJIAN, ME);
  await pass(25);
  // At most one of the neighbour's two shows is over after 25 seconds, so the own one hasn't had
  // its turn and its coins are held back.
  expect([sent(Id.UserRoomStateRes).length < 2, coins()[0]]).toEqual([true, PURSE]);
  await pass(60);
  // Three ends are told: two for the neighbour's shows, which everybody sees, and the own one.
  expect([sent(Id.UserRoomStateRes).length, coins()[0]]).toEqual([3, PURSE + 100]);
});

test.each([
  ['alone', []],
  ['after the catch', PRIZE],
])('what answers tell %s is paid once, also when they come twice and after their game', async (_, won) => {
  const forge = FunctionKillType.LUCKY_TSLJ;
  await GAMES.get(forge)!.view();
  for (let i = 0; i < 2; i++) begin(forge, ME, won);
  await untilTold();
  await pass(5);
  // These answers come after the first game has told its end, and twice. The second game gets its
  // two once it has asked as well.
  for (let i = 0; i < 2; i++) end(forge);
  while (sent(Id.FishGameRoundReq).length < 2) await pass(1);
  for (let i = 0; i < 2; i++) end(forge);
  await pass(20);
  // Two games make 200 coins and two stones in both cases. Adding up every message would give 400
  // coins, or 600 where the catch brought the prize too.
  expect([coins()[0], getPropNum(STONE.itemId)]).toEqual([PURSE + 200, 2]);
});

test("a game that can't read what the server tells it pays at once", async () => {
  await GAMES.get(BOWL)!.view();
  // A lone brace is no valid JSON, so there is nothing to show, but the items beside it are still
  // owed.
  server.last.say(Id.FunctionFishHitRes, { userId: ME, fishFunctionType: BOWL, param: '{', getItems: PRIZE });
  await pass(12);
  expect(coins()[0]).toBe(PURSE + 100);
});

const { LUCKY_FFBX, LUCKY_ZS, LUCKY_YH } = FunctionKillType;
test.each([LUCKY_FFBX, LUCKY_ZS, LUCKY_YH])('the badge of game %i adds up by itself what was won', async (type) => {
  const rate = begin(type, OTHER);
  await pass(3);
  // No endRate is sent, so the number on the badge can only come from the param of the catch.
  server.last.say(Id.UserRoomStateRes, { seatId: 1, roomState: type });
  await pass(1);
  expect(texts()).toContain(`${rate}倍`);
});

test.each([
  [0, 0],
  [2, 0],
  [6, 6],
])('where %i picks of chests are said to win, the server hears how they went', async (wins, multiple) => {
  const { BOX_START, BOX_END } = FunctionKillType;
  await GAMES.get(BOX_START)!.view();
  server.last.say(Id.FunctionFishHitRes, { userId: ME, fishFunctionType: BOX_START, param: `${wins}` });
  await pass(5);
  // Here even the first pick may lose.
  expect(texts().join()).toContain('猜错只得基础奖励');
  // Nobody taps a chest: the game has to come to its end by itself within this time.
  await pass(100);
  // Two winning picks still report 0, while six report 6. The result is sent once, under the type
  // of the end, not of the start.
  expect(sent(Id.FunctionGameResultReq)).toMatchObject([{ fishFunctionType: BOX_END, multiple }]);
});

test("another seat's guns rest until the prize of its chests is there", async () => {
  const { BOX_START, BOX_END } = FunctionKillType;
  const rests = () => Director.getModelByKey(RoomModel).getRoomerById(OTHER)?.getPauseFire();
  server.last.say(Id.FunctionFishHitRes, { userId: OTHER, fishFunctionType: BOX_START, param: '2' });
  await pass(5);
  expect(rests()).toBe(true);
  // The prize comes as a second catch message of the end type; the first one brought no items and
  // only stopped the guns.
  server.last.say(Id.FunctionFishHitRes, { userId: OTHER, fishFunctionType: BOX_END, getItems: PRIZE });
  await pass(5);
  expect([rests(), coins()[1]]).toEqual([false, PURSE + 100]);
});

test('what another seat catches while it plays is told after its first game, each with its own result', async () => {
  for (let i = 0; i < 2; i++) begin(HUNT, OTHER);
  for (const [i, endRate] of [30, 40].entries()) {
    await pass(3);
    // The result names no items, so the coins checked below are those of the catch: 100 after the
    // first round of this loop, 200 after the second.
    server.last.say(Id.UserRoomStateRes, { seatId: 1, roomState: HUNT, endRate });
    await pass(1);
    expect(texts()).toContain(`${endRate}倍`);
    await pass(10);
    expect(coins()[1]).toBe(PURSE + 100 * (i + 1));
  }
});
