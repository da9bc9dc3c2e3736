/*
 * Plays the special games of three rooms against a fake server and checks what they cost and pay.
 * `openPlay` puts the player into a room with chosen items and opens the game's window; the tests
 * then tap its controls, answer through `server.last.say` and compare coins, item counts and sent
 * requests. `server` is replaced before each test and leavePond runs after it. Time moves by
 * `step` or by the awaited `pass`, and late results are checked after enough of it has gone by.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { find, pass, step, tap, tapAt, texts } from '../../../test/stage';
import { leavePond, sitDown } from '../../../test/stage/pond';
import type { FakeServer } from '../../../test/stage/socket';
import { DRAGON_BALLS, PropEnum } from '../../config/enums/items';
import { RequesetRoomState as Room } from '../../config/enums/status';
import { CONFIG } from '../../core/CONFIG';
import * as bag from '../../core/config/bag';
import { RoomModel } from '../../core/model/RoomModel';
import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_ } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { um } from '../../core/session/player';
import { MsgActionDefine as Id } from '../../proto';
import { RoomMediator } from './RoomMediator';
import { RoomView } from './RoomView';

const ME = 7;
const PURSE = 1_000_000;
const { GOLD, CLAW, CHEST, CRYSTAL, FORGE_STONE } = PropEnum;
let server: FakeServer;
/**
 * -1 means that the player is not in the room, which a plain 0 would hide.
 */
const coins = (): number => Director.getModelByKey(RoomModel).getRoomerById(ME)?.getCoins() ?? -1;
/**
 * Looks through the packets of all the server's connections, not just those of the last one.
 */
const sent = (id: number): object[] =>
  server.lines.flatMap((line) => line.sent.filter((packet) => packet.id === id).map(({ message }) => message));

beforeAll(async () => {
  // They come with the first tap; here nobody waits for files.
  await Promise.all([
    import('../windows/claws/Boss1View'),
    import('../windows/balls/Boss2View'),
    import('../windows/chests/Boss3View'),
  ]);
});
beforeEach(async () => {
  server = await sitDown([ME], PURSE);
  Object.assign(CONFIG, bag, { openWanGunGift: () => {} });
});
afterEach(leavePond);
const enter = (room: Room, held: Readonly<Record<number, number>>): RoomView => {
  const player = um();
  // Room type and items are set before the view is built, so that it finds them from the start.
  player.setRoomType(room);
  for (const [itemId, count] of Object.entries(held)) player.updateItem(Number(itemId), count, 0);
  const view = new RoomView();
  Director.repleaceView(new RoomMediator(view));
  step(1000);
  return view;
};
/** Enters a room and opens its own play; in the first one nothing in the pond leads there. */
const openPlay = async (room: Room, held: Readonly<Record<number, number>>): Promise<void> => {
  const view = enter(room, held);
  if (room === Room.ROOM1) _Notification_.send(NotifyEnum.OPEN_BOSS_VIEW);
  else tap(view.getRoomUI().bossTipsGroup.children[0]);
  // The window's code comes by dynamic import, which has to settle before time moves on and the
  // controls can be found.
  await vi.dynamicImportSettled();
  await pass(2);
};

/**
 * Gives the same count of each dragon ball, so the table below can check the cost on one of them.
 */
const balls = (count: number) => Object.fromEntries(DRAGON_BALLS.map((ball) => [ball, count]));
interface Play {
  room: Room;
  held: Readonly<Record<number, number>>;
  start: string;
  asks: number;
  answers: number;
  won: object;
  refused: object;
  coins: number;
  /** What it costs, and what is left of it. */
  cost: number;
}
/**
 * Each play starts with three of what it costs: one start leaves 2, and a refusal brings the count
 * back to 3. A refusal looks different in each: a resultId of -1, a win without items, or a status
 * of 1.
 */
const PLAYS: Readonly<Record<string, Play>> = {
  capsule: {
    room: Room.ROOM1,
    held: { [CLAW]: 3 },
    start: 'startBtn',
    asks: Id.OpenEggReq,
    answers: Id.OpenEggRes,
    won: { resultId: 1 },
    refused: { resultId: -1 },
    coins: 1.2e8,
    cost: CLAW,
  },
  dragon: {
    room: Room.ROOM2,
    held: balls(3),
    start: 'bigBtn',
    asks: Id.WuKongGetAwardReq,
    answers: Id.WuKongGetAwardRes,
    won: {
      isBig: 1,
      getItems: [
        { itemId: GOLD, count: 5e9 },
        { itemId: FORGE_STONE, count: 2 },
      ],
    },
    refused: { isBig: 1, getItems: [] },
    coins: 5e9,
    cost: DRAGON_BALLS[6],
  },
  chest: {
    room: Room.ROOM3,
    held: { [CHEST]: 3 },
    start: 'startBtn',
    asks: Id.OpenDragonBoxReq,
    answers: Id.OpenDragonBoxRes,
    won: {
      status: 0,
      getItems: [
        { itemId: CRYSTAL, count: 900 },
        { itemId: GOLD, count: 3e9 },
      ],
    },
    refused: { status: 1 },
    coins: 3e9,
    cost: CHEST,
  },
};
const NAMES = ['Boss1Mediator', 'Boss2Mediator', 'Boss3Mediator'];

test.each(
  Object.entries(PLAYS).flatMap(([name, play]) =>
    (['seen to its end', 'left in the middle', 'refused', 'never answered'] as const).map(
      (how) => [name, how, play] as const,
    ),
  ),
)("a room's own play, %s %s, costs and pays what is right", async (_name, how, play) => {
  await openPlay(play.room, play.held);
  tap(find(play.start));
  expect(sent(play.asks).length).toBe(1);
  // The price goes with the request, before the server has answered: 3 - 1 = 2.
  expect(CONFIG.getPropNum(play.cost)).toBe(2);
  if (how === 'never answered') {
    await pass(6);
    // Without an answer the start button has to work again after a while, which the second request
    // proves.
    tap(find(play.start));
    expect(sent(play.asks).length).toBe(2);
    return;
  }
  server.last.say(play.answers, how === 'refused' ? play.refused : play.won);
  await pass(1);
  // The win is known by now but has not been seen to its end, so the purse must not have grown
  // yet.
  expect(coins()).toBe(PURSE);
  if (how === 'refused') {
    expect(CONFIG.getPropNum(play.cost)).toBe(3);
    return;
  }
  // Closing under all three names spares the test from knowing which window is open. The win must
  // still arrive below.
  if (how === 'left in the middle') for (const name of NAMES) Director.popViewByName(name);
  // Results wait for a tap.
  for (let i = 0; i < 8; i++) {
    await pass(1);
    tapAt(640, 700);
  }
  await pass(3);
  // For the dragon play this is 1,000,000 + 5,000,000,000 = 5,001,000,000, more than a 32-bit
  // integer holds.
  expect(coins()).toBe(PURSE + play.coins);
  expect(CONFIG.getPropNum(play.cost)).toBe(2);
});

test('the third room tells of chests, of pieces that make one, and of a new place', async () => {
  const view = enter(Room.ROOM3, { [CHEST]: 2, [PropEnum.CHEST_PIECE]: 4 });
  const card = view.getRoomUI().bossTipsGroup.children[0];
  expect(texts(card)).toEqual(expect.arrayContaining(['x2', '可兑换']));
  // The first rank gives the second something to differ from: 5 and then 4 is the change that the
  // card tells for a while before it goes back to its former text.
  server.last.say(Id.DragonRankChange, { rank: 5 });
  step(2000);
  server.last.say(Id.DragonRankChange, { rank: 4 });
  step(2000);
  expect(texts(card)).toContain('排名变化');
  step(1500);
  expect(texts(card)).toContain('可兑换');
});

test('balls that are handed in are points at once, and none when the server refuses', async () => {
  await openPlay(Room.ROOM2, { [DRAGON_BALLS[0]]: 2 });
  tap(find('smallBtn'));
  const held = (): number[] => [DRAGON_BALLS[0], PropEnum.LZ_COUNT].map((itemId) => CONFIG.getPropNum(itemId));
  tap(find('selectGroup').children[0]);
  // One ball of two has become one point before the server has spoken. The answer without items
  // undoes both, back to 2 and 0.
  expect(held()).toEqual([1, 1]);
  server.last.say(Id.WuKongGetAwardRes, { isBig: 0, getItems: [] });
  await pass(1);
  expect(held()).toEqual([2, 0]);
});

test('a further chest of the day moves the player on the board until three are counted', async () => {
  await openPlay(Room.ROOM3, { [CHEST]: 3 });
  tap(find('skipBtn'));
  // The total of rank requests is 2 after both rounds: with two chests counted a further one asks
  // anew, with three it does not.
  for (const [counted, asks] of [
    ['[800,700]', 2],
    ['[800,700,600]', 2],
  ] as const) {
    server.last.say(Id.GetRankDataRes, { type: 3, ranklist: [{ rank: 9, rankValue: 1500, otherParam: counted }] });
    tap(find('startBtn'));
    server.last.say(Id.OpenDragonBoxRes, { status: 0, getItems: [{ itemId: CRYSTAL, count: 500 }] });
    for (let i = 0; i < 4; i++) {
      await pass(1);
      tapAt(640, 700);
    }
    expect(sent(Id.GetRankDataReq).length).toBe(asks);
  }
  Director.popView();
  _Notification_.send(NotifyEnum.OPEN_BOSS_VIEW);
  await vi.dynamicImportSettled();
  await pass(2);
  // The reopened window still knows the three counted values, and the request total below shows
  // that it did not ask for them again.
  expect(texts(find('myPropNumLab'))).toEqual(['800+700+600']);
  expect(sent(Id.GetRankDataReq).length).toBe(2);
});

test('chests whose answers come late pay both, though the second was opened meanwhile', async () => {
  await openPlay(Room.ROOM3, { [CHEST]: 3 });
  tap(find('startBtn'));
  // Long enough without an answer for the start button to work again, so that two requests are
  // waiting at once.
  await pass(4);
  tap(find('startBtn'));
  expect(sent(Id.OpenDragonBoxReq).length).toBe(2);
  for (const count of [3e9, 5e9]) {
    server.last.say(Id.OpenDragonBoxRes, { status: 0, getItems: [{ itemId: GOLD, count }] });
    await pass(1);
  }
  for (let i = 0; i < 8; i++) {
    await pass(1);
    tapAt(640, 700);
  }
  // 3e9 + 5e9 = 8e9: the second answer must not replace the first one's win.
  expect(coins()).toBe(PURSE + 8e9);
  // Each of them tells the server that it was seen.
  expect(sent(Id.CommonStatus)).toHaveLength(2);
});
