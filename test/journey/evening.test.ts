/*
 * Plays random sessions in one pond and checks that the client's purse and fish agree with the
 * server's afterwards. Client and server run in this one process: carryOut() gives orders to the
 * server, presses and notifications drive the client, and live() advances both. A round is ten
 * seconds of firing with chance events, then a long rest, then the comparison; odd rounds also
 * leave the room and come back before the rest. ROUNDS and ROOM come from the environment as text
 * and are converted where a number is needed.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { game } from '../../server/game';
import { carryOut } from '../../server/orders';
import { kindsOf } from '../../server/room/kinds';
import { seatOf } from '../../server/room/rooms';
import { sure } from '../../server/room/shots';
import { PropEnum } from '../../src/config/enums/items';
import { T_RoomType_Table } from '../../src/config/rooms';
import { NotifyEnum } from '../../src/core/NotifyEnum';
import { _Notification_ } from '../../src/core/notify';
import * as GlobalManager from '../../src/core/session/GlobalManager';
import { um } from '../../src/core/session/player';
import type { PointData } from '../../src/engine/display';
import { fishIsScreen } from '../../src/room/actors/targets';
import { move, press, release } from '../stage';
import { arrive, hear, live, openTable, own, seated, table, until } from './table';

/**
 * An hour takes half a minute: `ROUNDS=60 ROOM=4 npx vitest run test/journey/evening.test.ts` plays that long in the fourth
 * pond.
 */
const { ROUNDS = '4', ROOM = '1' } = process.env;

let close: () => Promise<void>;
beforeAll(async () => {
  close = await openTable();
});
afterAll(() => close());

// ── What a hand can do ───────────────────────────────────────────────────────

const roll = (sides: number): number => Math.floor(Math.random() * sides);
/**
 * roll(n) gives 0 to n - 1, so oneIn(3) is true for 0 and false for 1 and 2.
 */
const oneIn = (chances: number): boolean => roll(chances) === 0;
/**
 * x runs from 300 to 979 and y from 150 to 449, as roll() leaves out its upper bound.
 */
const somewhere = (): PointData => ({ x: 300 + roll(680), y: 150 + roll(300) });
const CARDS = [PropEnum.LOCK, PropEnum.RAGE, PropEnum.CLONE, PropEnum.FROZEN];
const SHOWS = [0, 1, 2, 6, 12, 14];
const WARHEADS = [PropEnum.BRONZE_WARHEAD, PropEnum.GOLD_WARHEAD];
const [WINGS, WEAPON] = [80_004, 91_008];
/** What costs or pays beside the shots. */
const DEEDS: (() => void)[] = [
  () => _Notification_.send(NotifyEnum.USE_PROP_ITEM, CARDS[roll(CARDS.length)]),
  () => _Notification_.send(NotifyEnum.KILL_SOON, { skillType: [1, 2, 4, 5][roll(4)], isAuto: true }),
  () => _Notification_.send(NotifyEnum.USE_WARHEAD, { itemid: WARHEADS[roll(2)], num: 1 }),
  () => _Notification_.send(NotifyEnum.USE_EMOJI, { type: 1 + roll(2), tPos: roll(4), id: 1 }),
  () => _Notification_.send(NotifyEnum.RESET_RATE, -1),
];
const VIP = 12;
/** For the deeper ponds. */
const PURSE = 9e12;
/** Until the last mode and the longest show have ended. */
const REST = 70_000;

/** Fish in sight that the server doesn't know. */
const strangers = (): number[] =>
  table.room
    .getFishList()
    .map((action) => action.getActor())
    .filter((fish) => fishIsScreen(fish) && !seatOf(um().getUserId())?.room.pond.fish.has(fish.getUniqId()))
    .map((fish) => fish.getUniqId());

test("purse and pond are the server's after every round, whatever happens in it", async () => {
  const id = await arrive();
  const [gun] = T_RoomType_Table.getVoByKey(ROOM)!.gunInterval;
  carryOut(`等级 ${id} ${gun} ${VIP}`);
  for (const item of [...CARDS, ...WARHEADS]) carryOut(`给 ${id} ${item} 500`);
  for (const gear of [WINGS, WEAPON]) carryOut(`穿戴 ${id} ${gear} 5`);
  for (const purse of [PropEnum.GOLD, PropEnum.ENERGY]) carryOut(`给 ${id} ${purse} ${PURSE}`);
  await hear();
  um().setVipLevel(VIP);
  um().setMaxGunID(gun);
  const enter = async (): Promise<void> => {
    // seated() waits for roomType, which the room factory sets. A value left from the last stay
    // would already match before the new room is built.
    table.roomType = 0;
    GlobalManager.gotoRoom(Number(ROOM), false, true);
    await seated(Number(ROOM));
  };
  await enter();
  // live() passes game seconds in far less real time; by the real clock, the shots of many seconds
  // would seem to come in one.
  table.takeClock();
  const kinds = kindsOf(Number(ROOM));
  const before = own()?.getCoins();
  for (let round = 0; round < Number(ROUNDS); round++) {
    press(somewhere());
    for (let turn = 0; turn < 20; turn++) {
      move(somewhere());
      if (oneIn(3)) sure.set(id, { effect: SHOWS[roll(SHOWS.length)] });
      if (oneIn(3)) seatOf(id)?.room.arrivals.send(kinds[roll(kinds.length)]);
      if (oneIn(3)) DEEDS[roll(DEEDS.length)]();
      // With 20 turns a round, this breaks the line about once in two rounds.
      if (oneIn(40)) carryOut(`断线 ${id}`);
      await live(500);
    }
    release(somewhere());
    sure.delete(id);
    if (round % 2) {
      // Leaves in the middle of it all.
      _Notification_.send(NotifyEnum.CLICK_EXIT_ROOM);
      await until(() => !own() && !seatOf(id) && um().getIsLogin(), 'the way out');
      await hear();
      // The round stands in both arrays so that a failure names it.
      expect([round, um().getCoins()]).toEqual([round, game.player(id)?.coins]);
      await enter();
    }
    await live(REST);
    await hear();
    const gone = strangers();
    // A moment later, all that had reached the end of their way have left here as well.
    await live(2000);
    await hear();
    expect([round, own()?.getCoins()]).toEqual([round, seatOf(id)?.coins]);
    // A fish that is unknown to the server once may just be finishing its way. Only an id that
    // turns up in both looks counts as left over.
    expect(strangers().filter((uid) => gone.includes(uid))).toEqual([]);
  }
  // Two purses that never moved would agree as well, so the session must have changed the coins.
  expect(own()?.getCoins()).not.toBe(before);
});
