/*
 * Plays the room's shows on a test stage and checks what players would notice: the order of the
 * shows, what is paid, and where things stand. A small room and hud stand in for the real ones,
 * and real payouts are opened, whose coins are caught from the ADD_COINS notice and added up in
 * `paid`. Time moves only as far as a test steps it, so the numbers given to step and pass decide
 * which shows have ended. The shows keep their state in modules, which is why everything is
 * cleared before each test.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { freshStage, pass, stage, step, texts } from '../../../test/stage';
import { PropEnum } from '../../config/enums/items';
import { RequesetRoomState as Room } from '../../config/enums/status';
import { fill } from '../../config/table';
import { CONFIG } from '../../core/CONFIG';
import * as bag from '../../core/config/bag';
import { Roomer } from '../../core/model/Roomer';
import { RoomModel } from '../../core/model/RoomModel';
import { UserModel } from '../../core/model/UserModel';
import { NotifyEnum } from '../../core/NotifyEnum';
import { NetManager } from '../../core/net/NetManager';
import { _Notification_ } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { forgetPayouts, openPayout } from '../../core/session/payouts';
import { Dictionary } from '../../core/util/Dictionary';
import type { Armature } from '../../engine/armature/Armature';
import { type Container, Group } from '../../engine/display';
import { AppMsg } from '../../proto';
import { getFishPathById, getPointsAndPos } from '../actors/paths';
import { getGunPointByPos } from '../actors/seats';
import * as FrameUtil from '../FrameUtil';
import * as GameUtil from '../GameUtil';
import * as RoomUtil from '../RoomUtil';
import type { ShowHud, ShowRoom } from './ShowRoom';
import type { Handed, Win } from './Win';

/**
 * The user in seat 0. The other seats follow on, so seat 3 belongs to user 10.
 */
const ME = 7;
const { GOLD } = PropEnum;

class Hud extends Group implements ShowHud {
  readonly purse = this.addChild(new Group());
  getGunPointByPos = (seat: number, flipped: boolean) => getGunPointByPos(seat, flipped)!;
  getSuperEffectPointByPos = this.getGunPointByPos;
  /**
   * Guns, super effects and seat states share one point here, so places in these tests all come
   * from the gun's.
   */
  getUserRoomStateByPos = this.getGunPointByPos;
  getUserRoomHuoBiByPos = (): Container => this.purse;
}
class TestRoom extends Group implements ShowRoom {
  private readonly hud = this.addChild(new Hud());
  /**
   * The getters below pick the layers by index, so the order of these names matters.
   */
  private readonly layers = ['bg', 'bullets', 'tips', 'effects', 'pond', 'acts'].map((label) =>
    this.addChild(Object.assign(new Group(), { label })),
  );
  getRoomId = () => Room.ROOM1;
  getIsFlip = () => false;
  getRoomUI = () => this.hud;
  getBgLayer = () => this.layers[0];
  getBulletLayer = () => this.layers[1];
  getTipsLayer = () => this.layers[2];
  getEffectLayer = () => this.layers[3];
  getObjectLayer = () => this.layers[4];
  getActLayer = () => this.layers[5];
}

let room: TestRoom;
/** What reached a seat's counter. */
let paid: Record<number, number>;
const seats = [0, 1, 2, 3].map((pos) => new Roomer(ME + pos, pos, '', 1, 0, 0, [], [], 0, 0, 0, 1, 0, '', 0, 1));
const gold = (count: number) => [{ itemId: GOLD, count }];
/**
 * Each call opens a new payout for the seat's user. Calling it twice means two sums to be paid,
 * not the same one again.
 */
const won = (seat: number, coins: number, plateKey: string | null = 'f_5'): Win => ({
  room,
  roomer: seats[seat],
  items: gold(coins),
  pay: openPayout(ME + seat, coins),
  plateKey,
});
/**
 * Fish 5 is the one entry that the Fish_Table filled below contains.
 */
const caught = (seat: number, coins: number, effect = 9) => ({ ...won(seat, coins), fishId: 5, bulletCost: 1, effect });
/** Files that are asked for, and missing, have come back. */
const answered = () => new Promise((done) => setImmediate(done));

beforeEach(() => {
  // Payouts and shows left over from the test before would otherwise take turns or pay into this
  // one.
  forgetPayouts();
  GameUtil.clearBaofuList();
  GameUtil.clearBaofuDBList();
  GameUtil.clearBobmHexEffect();
  GameUtil.clearSpecialPanList();
  FrameUtil.clearComList();
  FrameUtil.clearSlotList();
  FrameUtil.clearDoubleSuitList();
  FrameUtil.clearActEffect();
  FrameUtil.clearSmallActEffect();
  FrameUtil.clearBaoji();
  FrameUtil.clearPanList();
  FrameUtil.clearHuoBiFly();
  Object.assign(CONFIG, bag);
  NetManager.settled = true;
  fill({
    Fish_Table: { 5: { id: 5, score: 100, resRunUrl: 'shark' } },
    FishPath_Table: {},
    Gun_Table: [],
  });
  Director.initFramework(freshStage());
  const player = new UserModel();
  Director.registerModel(UserModel, player);
  Director.registerModel(RoomModel, new RoomModel());
  player.setUserId(ME);
  player.setRoomType(Room.ROOM1);
  // Has to come after freshStage, because the room is hung on the stage made there.
  room = stage.addChild(new TestRoom());
  paid = {};
  // Drops the listener of the previous test, so that coins are not counted twice.
  _Notification_.removebByType(NotifyEnum.ADD_COINS);
  _Notification_.subscrib(NotifyEnum.ADD_COINS, ({ userId, count }: { userId: number; count: number }) => {
    paid[userId] = (paid[userId] ?? 0) + count;
  });
});

// ── One at a time, newest first ──────────────────────────────────────────────

test('great wins wait their turn, the newest first, and each is paid', async () => {
  const ended: number[] = [];
  for (const count of [1, 2, 3]) {
    GameUtil.baoFuEffect(won(0, count), { onEnd: () => ended.push(count) });
  }
  await pass(20);
  // The first win starts at once, while 2 and 3 wait; then the newest goes first, which gives 1,
  // 3, 2. All three are paid: 1 + 2 + 3 = 6.
  expect([ended, paid]).toEqual([[1, 3, 2], { [ME]: 6 }]);
});

test('a win that begins later keeps its place; a room that closes shows nothing more', async () => {
  const ended: number[] = [];
  const ask = (count: number, delay: number): void =>
    GameUtil.baoFuEffect(won(0, count, null), { onEnd: () => ended.push(count), delay });
  // The first win asks for a delay of 1000 and the second, 200 ms later, for none. Still the
  // second must not overtake it.
  ask(1, 1000);
  step(200);
  ask(2, 0);
  step(500);
  expect(ended).toEqual([]);
  await pass(5);
  expect(ended).toEqual([1, 2]);
  ask(3, 1000);
  ask(4, 0);
  // One win is still delayed and another was asked for after it; clearing has to drop both, so
  // neither calls onEnd.
  GameUtil.clearBaofuList();
  await pass(5);
  expect(ended).toEqual([1, 2]);
});

test('seats never wait for each other, and a seat that was left shows nothing more', async () => {
  const ended: string[] = [];
  const play = (seat: number, name: string): void => FrameUtil.playComSkill(room, seats[seat], () => ended.push(name));
  for (const name of ['a', 'b', 'c']) play(2, name);
  play(0, 'other');
  await pass(0);
  step(1100);
  // Seat 0 has finished along with the first show of seat 2, although two more are waiting there.
  expect(ended).toEqual(['a', 'other']);
  await pass(6);
  expect(ended).toEqual(['a', 'other', 'c', 'b']);
  play(1, 'plays');
  play(1, 'waits');
  // Forgetting the seat lets the show that is playing end normally and drops only the one that
  // waits.
  FrameUtil.clearComByPos(1);
  await pass(6);
  expect(ended.slice(4)).toEqual(['plays']);
});

test('suits multiply a win one after the other, then the payout goes on', async () => {
  const suits = new Dictionary<number, number>();
  suits.add(1, 2);
  suits.add(3, 1.5);
  const done = vi.fn();
  // The suit added last comes first: 10 coins become 15 by kind 3, then 30 by kind 1. The two
  // counts run one after the other, so `done` may come only after the second.
  FrameUtil.playDoubleSuitEffect(room, seats[0], suits, 10, done);
  await pass(3);
  expect(done).not.toHaveBeenCalled();
  await pass(2);
  expect(done).toHaveBeenCalledTimes(1);
});

// ── Money ────────────────────────────────────────────────────────────────────

test('every critical hit is paid once, though only one is shown', async () => {
  // The three hits overlap, and their sums 1, 10 and 100 make a lost or doubled payment visible in
  // the digits of the total.
  FrameUtil.playBaoji(caught(1, 1), 1000);
  step(300);
  FrameUtil.playBaoji(caught(1, 10), 1000);
  step(1100);
  FrameUtil.playBaoji(caught(1, 100));
  await answered();
  step(8000);
  expect(paid).toEqual({ [ME + 1]: 111 });
});

test.each([
  ['a slot', () => FrameUtil.playSlot(won(3, 500, 's_21'), 25)],
  ['dice', () => FrameUtil.playSe(won(3, 500, 's_23'), '[2,"x",5]')],
  ['a boss plate', () => FrameUtil.playCaipan(room, seats[3], 500, 'boss_5_3', { pay: openPayout(ME + 3, 500) })],
  ['a reward that flies', () => RoomUtil.caipanPopup(won(3, 500))],
  ['a reward that only shows', () => RoomUtil.caipanPopup(won(3, 500), false)],
])('%s pays its seat once', (_, play) => {
  // Called here and not in the table, because `room` and the payouts need beforeEach to have run,
  // and the table is built before that.
  play();
  step(25_000);
  expect(paid).toEqual({ [ME + 3]: 500 });
  // Nothing written may be left in the room once a show is over.
  expect(texts(room)).toEqual([]);
});

test('a caught boss is handed to the room once, with its energy', () => {
  const handed: Handed[] = [];
  _Notification_.removebByType(NotifyEnum.SHOW_BAO_FU);
  _Notification_.subscrib(NotifyEnum.SHOW_BAO_FU, (payout) => handed.push(payout));
  const items = [...gold(5), { itemId: PropEnum.ENERGY, count: 2 }];
  FrameUtil.playAct({ ...caught(0, 7), items }, 800);
  // The second catch comes only 100 ms after the first. Both must be handed on, each once and in
  // the order of the calls.
  step(100);
  FrameUtil.playAct(caught(1, 9));
  step(8000);
  expect(handed.map(({ items }) => items.map(({ itemId, count }) => [itemId, count]))).toEqual([
    [[GOLD, 7]],
    [[GOLD, 9]],
  ]);
});

test('plates that show together cover none of the others', () => {
  const layer = room.getTipsLayer();
  for (const seat of [0, 0, 0, 0, 0, 1]) FrameUtil.playCaipan(room, seats[seat], 500, 'f_5');
  // Five plates belong to seat 0 and one to seat 1; they are the last six children of the layer.
  const plates = layer.children.slice(-6);
  // Compares each pair once. Two plates cover each other if their places are less than 200 apart
  // across and less than 120 apart in height.
  const covered = plates.flatMap((one, i) =>
    plates.slice(i + 1).filter(({ x, y }) => Math.abs(x - one.x) < 200 && Math.abs(y - one.y) < 120),
  );
  expect(covered.map(({ x, y }) => [x, y])).toEqual([]);
});

test('a warhead pays after its blast, unless the room has closed', async () => {
  const blasts: number[] = [];
  const throwOne = (addCoins: number): void =>
    GameUtil.bobmHexEffect(
      ({ addCoins: coins }) => blasts.push(coins),
      null,
      new AppMsg.UseWarheadRes({ userId: ME, itemId: 50001, addCoins }),
      room,
    );
  throwOne(1);
  throwOne(2);
  await pass(1);
  // Neither coins nor blast are reported early: both throws answer only after the second wait.
  expect(blasts).toEqual([]);
  await pass(1);
  expect(blasts).toEqual([1, 2]);
  throwOne(3);
  await pass(1);
  // The third warhead is cleared while it is still on its way, so its callback must never come.
  GameUtil.clearBobmHexEffect();
  await pass(3);
  expect(blasts).toEqual([1, 2]);
});

// ── Places ───────────────────────────────────────────────────────────────────

test('at most five catches stand beside a purse', () => {
  const { purse } = room.getRoomUI();
  // The sixth catch pushes out the oldest, the one of 40. Those of 80 to 240 remain, and their
  // piles are 4, 6, 8, 9 and 10.
  for (let i = 1; i <= 6; i++) FrameUtil.HuoBiFly(5, gold(i * 40), seats[0], room, true);
  // The more a catch was worth the higher its pile.
  expect(purse.children.map((pile) => (pile as Armature).animation)).toEqual(
    [4, 6, 8, 9, 10].map((coins) => `idle_${`${coins}`.padStart(2, '0')}`),
  );
  step(60);
  // The newest stands nearest at 50 and each older one 35 further out, up to 190.
  expect(purse.children.map(({ x }) => x)).toEqual([190, 155, 120, 85, 50]);
  step(8000);
  expect(purse.children).toEqual([]);
});

test('a summoned fish that has left the pond gets no gourd', () => {
  const legs = [
    { x: 100, y: 0, r: 10, d: 1000, e: 2 },
    { x: 40, y: 20, r: 0, d: 1000, e: 0 },
  ];
  fill({ FishPath_Table: { 1: { id: 1, during: 2000, path: { points: legs } } } });
  // After 1500 of 2000 the first leg is complete and the second half done: 100 + 20 across and 0 +
  // 10 down, which is the [120, 10] that playHuluEffect reads.
  expect(getPointsAndPos(getFishPathById(1) ?? [], 1500)).toEqual([
    [{ x: 20, y: 10, r: 0, t: 500, e: 0 }],
    [120, 10],
    10,
    true,
  ]);
  const arrived: unknown[] = [];
  _Notification_.removebByType(NotifyEnum.USE_HULU);
  _Notification_.subscrib(NotifyEnum.USE_HULU, (call) => arrived.push(call));
  const call = (aliveTime: number): void =>
    FrameUtil.playHuluEffect(1, new AppMsg.AddFish({ pathId: 1, aliveTime }), room);
  // An aliveTime of 2000 is the whole length of the path, so the fish is gone. At 500 it is still
  // on the first leg, and the gourd arrives.
  call(2000);
  step(3000);
  expect(arrived).toEqual([]);
  call(500);
  step(3000);
  expect(arrived).toHaveLength(1);
});

test('a match counts down in seconds', () => {
  GameUtil.playCountDown(3);
  const seen = [0, 1, 2, 3].map((second) => {
    // 10 ms more than a second, so that each step is sure to pass the change of number.
    step(second ? 1010 : 0);
    return texts(Director.getGameLayer()).join();
  });
  expect(seen).toEqual(['3', '2', '1', '']);
});

test('a total splits into random parts', () => {
  // The parts are random, so only what must hold for any split is checked: three parts, a sum of
  // 10, and none below 1.
  const parts = GameUtil.splitIntegerIntoRandomParts(10, 3);
  expect([parts.length, parts.reduce((sum, part) => sum + part), Math.min(...parts) >= 1]).toEqual([3, 10, true]);
});

test('a sum that springs up in a corner of the pond never leaves it', () => {
  FrameUtil.playAddCoinsEff(123_456_789, [0, 0], room, ME);
  const label = room.children.at(-1)!;
  // A label without any width could not leave the pond, and the test would prove nothing.
  expect(label.width).toBeGreaterThan(1);
  // These start at 0 and can only sink, so a single frame beyond the left or upper edge would show
  // in the result.
  let [left, top] = [0, 0];
  for (let frame = 0; frame < 60; frame++) {
    step();
    const { x, y } = label.getBounds();
    [left, top] = [Math.min(left, x), Math.min(top, y)];
  }
  expect([left, top]).toEqual([0, 0]);
});
