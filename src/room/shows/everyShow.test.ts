/*
 * Plays the paying shows in a bare room and checks the coins that reach each seat. Payments aren't
 * read from the shows but from ADD_COINS notices, which beforeEach sums into `balance` by user.
 * The first test lets shows run to their end, alone and then in a crowd; the second clears the
 * room halfway and checks that nothing is added afterwards. Shows keep state in their modules, so
 * beforeEach clears it ahead of each case.
 */
import { beforeEach, expect, test } from 'vitest';
import { freshStage, pass, stage, texts } from '../../../test/stage';
import { GREAT_BOSSES, SMALL_BOSSES } from '../../config/bossShows';
import { PropEnum } from '../../config/enums/items';
import { RequesetRoomState as Room } from '../../config/enums/status';
import { fill } from '../../config/table';
import { CONFIG } from '../../core/CONFIG';
import * as bag from '../../core/config/bag';
import * as guns from '../../core/config/guns';
import { Roomer } from '../../core/model/Roomer';
import { RoomModel } from '../../core/model/RoomModel';
import { UserModel } from '../../core/model/UserModel';
import { NotifyEnum } from '../../core/NotifyEnum';
import { NetManager } from '../../core/net/NetManager';
import type { Carried } from '../../core/notified';
import { _Notification_ } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { forgetPayouts, openPayout, shownOf } from '../../core/session/payouts';
import { type Container, Group } from '../../engine/display';
import { getGunPointByPos } from '../actors/seats';
import * as FrameUtil from '../FrameUtil';
import * as GameUtil from '../GameUtil';
import { playSuperKill } from '../skills/strikes';
import { clearRoomShows } from './clearRoomShows';
import type { ShowHud, ShowRoom } from './ShowRoom';
import type { Catch, Handed, Win } from './Win';
import { caipanPopup } from './wins/payout';

/** Every show that pays, in a room without any art. */
const ME = 7;

class Hud extends Group implements ShowHud {
  getGunPointByPos = (seat: number, flipped: boolean) => getGunPointByPos(seat, flipped)!;
  /**
   * Fields are set in the order they are written, so the two aliases have to stay below
   * getGunPointByPos.
   */
  getSuperEffectPointByPos = this.getGunPointByPos;
  getUserRoomStateByPos = this.getGunPointByPos;
  getUserRoomHuoBiByPos = (): Container => this;
}
/**
 * One group serves as every layer, so whatever a show adds to a layer lies under the room, where
 * texts(room) can find what it left.
 */
class TestRoom extends Group implements ShowRoom {
  private readonly hud = this.addChild(new Hud());
  private readonly layer = this.addChild(new Group());
  getRoomId = () => Room.ROOM1;
  getIsFlip = () => false;
  getRoomUI = () => this.hud;
  getBgLayer = () => this.layer;
  getObjectLayer = () => this.layer;
  getBulletLayer = () => this.layer;
  getActLayer = () => this.layer;
  getTipsLayer = () => this.layer;
  getEffectLayer = () => this.layer;
}

let room: TestRoom;
let balance: Record<number, number>;
let seats: Roomer[];
const greats = Object.keys(GREAT_BOSSES).map((cp, i) => ({ id: i + 1, cp: Number(cp), resRunUrl: `great${cp}` }));
/**
 * Ids start at 101 so that they don't meet those of the great bosses, since both go into one
 * Fish_Table.
 */
const smalls = Object.keys(SMALL_BOSSES).map((resRunUrl, i) => ({ id: i + 101, cp: 7, resRunUrl }));

/**
 * Calling this opens a payout for the seat's user, 7 for seat 0 and 8 for seat 1, so each call is
 * meant for just one show.
 */
const caught = (seat: number, coins: number, fishId = 1): Catch & Win => ({
  room,
  roomer: seats[seat],
  items: [{ itemId: PropEnum.GOLD, count: coins }],
  pay: openPayout(ME + seat, coins),
  plateKey: `f_${fishId}`,
  fishId,
  bulletCost: 10,
  effect: 12,
});
type Play = (seat: number, coins: number) => void;
/**
 * The plays read `room` and `seats` only when a test runs, as beforeEach fills them after this
 * table is built. The weapon follows from the coins: 500 gives 91005, 30 and 2 give 91007, and 7
 * gives 91008.
 */
const SHOWS: [name: string, play: Play][] = [
  ['a great win', (seat, coins) => GameUtil.baoFuEffect(caught(seat, coins))],
  ['a win that is great for the room', (seat, coins) => GameUtil.baoFuEffect(caught(seat, coins), { bigWin: true })],
  ['a critical hit', (seat, coins) => FrameUtil.playBaoji(caught(seat, coins), 800)],
  [
    'a boss plate',
    (seat, coins) => FrameUtil.playCaipan(room, seats[seat], coins, 'boss_1_2', { pay: openPayout(ME + seat, coins) }),
  ],
  [
    'a divine weapon',
    (seat, coins) => playSuperKill({ ...caught(seat, coins), weaponId: 91005 + (coins % 4), coins, cost: 10 }),
  ],
  ['a slot', (seat, coins) => FrameUtil.playSlot(caught(seat, coins), 25)],
  ['dice', (seat, coins) => FrameUtil.playSe(caught(seat, coins), '[2,3,5]')],
  ...greats.map(({ id, cp }): [string, Play] => [
    `great boss ${cp}`,
    (seat, coins) => FrameUtil.playAct(caught(seat, coins, id), 800),
  ]),
  ...smalls.map(({ id, resRunUrl }): [string, Play] => [
    `small boss ${resRunUrl}`,
    (seat, coins) => FrameUtil.playSmallAct(caught(seat, coins, id), [600, 300], 800),
  ]),
];

beforeEach(() => {
  Object.assign(CONFIG, bag, guns);
  NetManager.settled = true;
  fill({
    Fish_Table: Object.fromEntries([...greats, ...smalls].map((fish) => [fish.id, { ...fish, score: 600 }])),
    Gun_Table: [],
    RoomType_Table: [],
  });
  Director.initFramework(freshStage());
  const player = new UserModel();
  Director.registerModel(UserModel, player);
  Director.registerModel(RoomModel, new RoomModel());
  player.setUserId(ME);
  player.setRoomType(Room.ROOM1);
  seats = [0, 1].map((pos) => new Roomer(ME + pos, pos, '', 1, 0, 0, [], [], 0, 0, 0, 1, 0, '', 0, 1));
  clearRoomShows();
  forgetPayouts();
  room = stage.addChild(new TestRoom());
  balance = { [ME]: 0, [ME + 1]: 0 };
  const hear = <K extends NotifyEnum>(id: K, heard: (data: Carried<K>) => void): void => {
    // Without the removal, the listener of the case before would still add to the same `balance`
    // and count each payment twice.
    _Notification_.removebByType(id);
    _Notification_.subscrib(id, heard);
  };
  hear(NotifyEnum.ADD_COINS, ({ userId, count }: { userId: number; count: number }) => {
    // A user without an entry turns to NaN here, which fails the comparison of the balances.
    balance[userId] += count;
  });
  hear(NotifyEnum.SHOW_BAO_FU, ({ fvoid, ...handed }: Handed) =>
    caipanPopup({ ...handed, room, plateKey: `f_${fvoid}` }, false),
  );
});

test.each(SHOWS)('%s pays once, by itself and beside others, and leaves the stage', async (_, play) => {
  play(0, 500);
  // Less than the watchdog would wait.
  await pass(18);
  expect(balance).toEqual({ [ME]: 500, [ME + 1]: 0 });
  // Three shows at once, two of them at one seat: 500 + 30 + 2 makes 532, and the other seat gets
  // its 7.
  play(0, 30);
  play(1, 7);
  play(0, 2);
  await pass(60);
  expect(balance).toEqual({ [ME]: 532, [ME + 1]: 7 });
  expect(texts(room)).toEqual([]);
});

test.each(SHOWS)('%s that is left behind pays nothing: the new total holds it', async (_, play) => {
  play(0, 500);
  await pass(2);
  play(0, 20);
  clearRoomShows();
  forgetPayouts();
  // Overwrites what was counted so far, so it doesn't matter whether the 500 had been paid; only a
  // payment that comes after this can move the balance.
  balance[ME] = shownOf(ME, 520);
  await pass(30);
  expect(balance[ME]).toBe(520);
});
