/*
 * Takes one player through the special rooms: ponds open over midnight, a fight of two camps, the
 * world boss, a boss that he calls himself, and a points match. The client and the whole server
 * run in this process; order() changes the server and waits for its answers, live() lets game time
 * pass, and until() waits for a state. Tests run in the order written and inherit the room, purse
 * and days of those before, so they hand out their own money and find their own way to the room.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { skipDays } from '../../server/days';
import { carryOut } from '../../server/orders';
import { seatOf } from '../../server/room/rooms';
import { PropEnum } from '../../src/config/enums/items';
import { MatchStatus, RequesetRoomState } from '../../src/config/enums/status';
import { CONFIG } from '../../src/core/CONFIG';
import { HDModel } from '../../src/core/model/HDModel';
import { NetManager } from '../../src/core/net/NetManager';
import { Director } from '../../src/core/screens/Director';
import * as GlobalManager from '../../src/core/session/GlobalManager';
import { um } from '../../src/core/session/player';
import { AppMsg, MsgActionDefine as Id } from '../../src/proto';
import { BossFishManager } from '../../src/room/boss/BossFishManager';
import { NengHeChooseMediator, NengHeChooseView } from '../../src/room/variants/bossCall/NengHeChooseView';
import type { NengHeRoomUI } from '../../src/room/variants/bossCall/NengHeRoomView';
import { WorldB1ResultView } from '../../src/room/variants/worldBoss/WorldB1ResultView';
import { find, press, release, shows, tap, tapAt, texts } from '../stage';
import { arrive, hear, live, openTable, own, seated, table, until } from './table';

let close: () => Promise<void>;
let id: number;
beforeAll(async () => {
  close = await openTable();
  id = await arrive();
});
afterAll(() => close());

const order = async (text: string): Promise<void> => {
  carryOut(text);
  await hear();
};

test.each([5, 3001])(
  'a pond of kind %i that stays open over midnight shows the events of the new day',
  async (room) => {
    await order(`给 ${id} ${PropEnum.GOLD} 900000000000`);
    await order(`给 ${id} ${PropEnum.ENERGY} 900000000000`);
    await order(`等级 ${id} 33 6`);
    // The last argument is true only when the player stands in the hall. On the second run he
    // still sits in the pond of the first.
    GlobalManager.gotoRoom(1, false, um().getRoomType() === RequesetRoomState.HALL);
    await seated(1);
    await order(`去 ${id} ${room}`);
    await seated(room);
    um().setMaxGunID(33);
    await live(1000);
    const events = Director.getModelByKey(HDModel);
    // Asks the room for the button anew each time; it is undefined while the room has none.
    const sign = (): unknown => table.room.getRoomUI().eventButton('ZqhlButton')?.staged;
    // First the days go on until the event is off. Otherwise the button might be there from the
    // moment of entering, and its later presence would prove nothing about midnight.
    while (events.isOn('trackSign')) {
      skipDays(1);
      await hear();
    }
    expect(sign()).toBeFalsy();
    // Two weeks at most: if the event doesn't return in that time, the loop ends and the check
    // below fails instead of running for ever.
    for (let day = 0; day < 14 && !events.isOn('trackSign'); day++) {
      skipDays(1);
      await hear();
    }
    expect(sign()).toBe(true);
  },
);

test('two camps fight a god, and the next one comes', async () => {
  const CORES = 20;
  await order(`给 ${id} ${PropEnum.ENERGY_WARHEAD} ${CORES}`);
  const result = vi.spyOn(CONFIG, 'openBossFightResult');
  NetManager.send(new AppMsg.BossFightSelectGroupReq({ group: 1 }), Id.BossFightSelectGroupReq);
  await seated(RequesetRoomState.BossFightRoom_Normal);
  await until(() => table.room.getFishList().length, 'a god');
  // In this room the seat's coins are the energy warheads, so the 20 handed out above must show as
  // its purse.
  expect(own()?.getCoins()).toBe(CORES);
  await live(1000);
  tap(find('btnGroup'));
  await live(600);
  // One tap spends one core, which takes the purse from 20 to 19.
  await until(() => own()?.getCoins() === CORES - 1, 'a core in the laser');
  await order('众神');
  // The fight can end in two ways, with the result or with the group that holds runSureBtn. Either
  // will do, but the second has to be confirmed before the test goes on.
  await until(() => result.mock.calls.length || shows(find('runGroup')), 'the end of the fight');
  if (shows(find('runGroup'))) {
    await live(2000);
    tap(find('runSureBtn'));
  }
  await until(() => table.room.getFishList().length, 'the next god');
  // With the next god in the pond the laser's button must be back for another round.
  expect(shows(find('btnGroup'))).toBe(true);
  expect(texts(find('bossGroup'))[0]).toContain('Boss·');
});

test.each([
  [4001, PropEnum.GOLD],
  [4002, PropEnum.ENERGY],
])('the boss of the world comes to room %i, is wounded and falls, and everybody is sent home', async (room, money) => {
  // What the boss has paid is too much for the first room.
  await order(`给 ${id} ${PropEnum.GOLD} ${-1e15}`);
  await order(`给 ${id} ${PropEnum.GOLD} 100000000000`);
  // In room 4001 the money is gold too, so 200 billion gold are added in all. Room 4002 gets 100
  // billion of each; the gold is for the way through room 1.
  await order(`给 ${id} ${money} 100000000000`);
  GlobalManager.gotoRoom(1, false, um().getRoomType() === RequesetRoomState.HALL);
  await seated(1);
  await order(`等级 ${id} 33 6`);
  table.takeClock();
  // One that has come by itself goes.
  await order('世界首领 0');
  await order('世界首领');
  await order(`去 ${id} ${room}`);
  await seated(room);
  await live(1000);
  expect(texts().join()).toContain('首领即将来袭');
  // A second more than a minute, to carry the room from the announcement to the boss.
  await live(61_000);
  await until(() => table.room.getFishList().length, 'the boss');
  // Where it can be hit is in its art, which isn't loaded here.
  vi.spyOn(BossFishManager.getBoss()!, 'hitRect').mockReturnValue(true);
  await live(3000);
  // Set on the prototype, so it records the play of whatever instance of the view the room makes.
  const called = vi.spyOn(WorldB1ResultView.prototype, 'play');
  // Fires until the result view plays with the given type, 1 for a wound and 2 for the fall, then
  // lets the prize land. The purses are compared only after hear(), because the server answers
  // once it has written to disk.
  const strike = async (sort: number, name: string): Promise<void> => {
    await order(`必中 ${id}`);
    press({ x: 640, y: 300 });
    await until(() => called.mock.calls.some(([{ type }]) => type === sort), name);
    release({ x: 640, y: 300 });
    await live(10_000);
    await hear();
    expect(own()?.getCoins()).toBe(seatOf(id)?.coins);
  };
  await strike(1, 'a wound');
  // A new order between the strikes: the first one asked for a wound, the next has to bring the
  // fall.
  await order('世界首领 1');
  await strike(2, 'its fall');
  // The boss of the other room falls as well.
  await order('世界首领 0');
  await until(() => texts().join().includes('即将返回大厅'), 'the end');
  // The announced way home takes its time as well; only after that is the room type expected to be
  // the hall's.
  await live(61_000);
  await until(() => um().getRoomType() === RequesetRoomState.HALL, 'the way home');
});

/** Calls one, and fights until it falls. */
const beatBoss = async (): Promise<void> => {
  await order(`给 ${id} ${PropEnum.ENERGY} 900000000000`);
  await order(`给 ${id} 60081 15`);
  // Read after the gift, since the bag may hold cards from an earlier call. A call costs five:
  // with 15 in the bag, 10 must be left.
  const cards = CONFIG.getPropNum(60081);
  const choice = new NengHeChooseView();
  Director.pushView(new NengHeChooseMediator(choice));
  await live(1000);
  tap(find('callBtn', choice));
  // The choice leaves the stage once the call is accepted; only then is it worth waiting for the
  // seat in the boss's room.
  await until(() => !choice.staged, 'the way to the boss');
  await seated(RequesetRoomState.BossNengHeCall_Normal);
  expect(CONFIG.getPropNum(60081)).toBe(cards - 5);
  await until(() => table.room.getFishList().length, 'the boss');
  await live(3000);
  press({ x: 640, y: 300 });
  await live(5000);
  await order(`必中 ${id}`);
  // The prize's text may have come and gone between two looks, so an empty pond counts as the fall
  // too.
  await until(() => texts().includes('恭喜获得') || !table.room.getFishList().length, 'its fall');
  release({ x: 640, y: 300 });
};

test('a player calls a boss of his own, and its prize is what the server has paid', async () => {
  // Only records the calls. Being asked to open the choice again is the sign that the prize has
  // been shown to its end.
  const again = vi.spyOn(CONFIG, 'openNengHeChooseView');
  await beatBoss();
  await live(10_000);
  // One tap and one second at a time, 20 at most, and no more taps once the choice has been asked
  // for.
  for (let tries = 0; tries < 20 && !again.mock.calls.length; tries++) {
    tapAt(640, 600);
    await live(1000);
  }
  expect(again).toHaveBeenCalled();
  await hear();
  expect(own()?.getCoins()).toBe(seatOf(id)?.coins);
});

test('who is about to leave is offered no other boss, but has the key for it', async () => {
  await beatBoss();
  // Spying on a function that is already watched gives back the same spy, with the calls of the
  // test before. Without mockClear() the count below couldn't be 0.
  const again = vi.spyOn(CONFIG, 'openNengHeChooseView').mockClear();
  const hud = table.room.getRoomUI() as NengHeRoomUI;
  CONFIG.openGuide = false;
  // He asks to leave while the prize is still being shown, so the end of the show finds him with
  // that question open.
  hud.panels.exitRoom();
  for (let tries = 0; tries < 40 && !shows(hud.summon); tries++) {
    tapAt(640, 20);
    await live(1000);
  }
  // Compared as one array, so a failure shows at once which of the three went wrong: the key, the
  // offer or the question about leaving.
  expect([shows(hud.summon), again.mock.calls.length, texts().includes('再玩一会')]).toEqual([true, 0, true]);
});

test('a points match is entered, played to its last bullet and entered again', async () => {
  // Before midnight the match would ask whether an entry is still worth its fee.
  vi.spyOn(Date.prototype, 'getHours').mockReturnValue(12);
  await order(`给 ${id} ${PropEnum.GOLD} 10000000000`);
  GlobalManager.gotoRoom(RequesetRoomState.DjsRoom, false, um().getRoomType() === RequesetRoomState.HALL);
  await seated(RequesetRoomState.DjsRoom);
  // The first entry costs nothing. The second one below does, which is why the purse is read
  // between the two.
  await until(() => texts().includes('免费'), 'the way into the match');
  await live(1000);
  tap(find('signBtn'));
  await until(() => own()?.getDjsObj()?.bulletCount === 1200, 'the bullets');
  await live(5000);
  // Leaves 5 of the 1200 bullets, so the match ends by its own rule after a few shots.
  await order(`比赛子弹 ${id} 5`);
  expect(own()?.getDjsObj()?.bulletCount).toBe(5);
  press({ x: 640, y: 300 });
  await until(() => texts().includes('再来一次'), 'the result');
  release({ x: 640, y: 300 });
  await live(1000);
  // The finished run must have been closed on the client before the same button can start another.
  expect(CONFIG.matchStatus).toBe(MatchStatus.NO_MATCH);
  const purse = um().getCoins();
  tap(find('signBtn'));
  await until(() => own()?.getDjsObj()?.bulletCount === 1200, 'the next run');
  await hear();
  // The fee comes out of the player's own purse, so um() is compared with player.coins here and
  // not with the coins of the seat, as in the other rooms.
  expect([um().getCoins() < purse, seatOf(id)?.player.coins]).toEqual([true, um().getCoins()]);
});
