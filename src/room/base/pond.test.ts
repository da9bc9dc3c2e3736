/*
 * Plays whole scenes in a real room, with touches and time driven by hand, and checks what the
 * room reports, pays and shows. Each test opens a pond, presses and steps the clock, then reads
 * the list of GUN_SEND and HIT_FISH notices or the room itself. That list, the stage, CONFIG and
 * the notification centre are shared by the tests, so every test destroys its pond and the list is
 * emptied before the next.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest';
import { freshStage, move, press, release, stage, step } from '../../../test/stage';
import { PATHS } from '../../config/data/paths';
import { PropEnum } from '../../config/enums/items';
import { AddFishType, OneKillManyType as Chain } from '../../config/enums/pond';
import { T_FishPath_Table } from '../../config/fish';
import { T_Gun_Table } from '../../config/guns';
import { type Place, placeAt } from '../../config/swimming';
import { loadTables, parseTables } from '../../config/tables';
import { CONFIG } from '../../core/CONFIG';
import * as bag from '../../core/config/bag';
import * as guns from '../../core/config/guns';
import { registerModels } from '../../core/model';
import { Roomer } from '../../core/model/Roomer';
import { RoomModel } from '../../core/model/RoomModel';
import { NotifyEnum } from '../../core/NotifyEnum';
import { NetManager } from '../../core/net/NetManager';
import { _Notification_ } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { um } from '../../core/session/player';
import { spend } from '../../core/session/rewards';
import { AppMsg } from '../../proto';
import { OneKillMany } from '../actors/OneKillMany';
import { BaseRoomUI } from '../hud/BaseRoomUI';
import type { BaseRoomMediator } from './BaseRoomMediator';
import { Purses } from './control/Purses';
import { RoomBase } from './RoomBase';
import { costOf } from './view/Hits';

/**
 * The least that RoomBase needs to run: a HUD that is made with the room and added to it when the
 * room asks.
 */
class Pond extends RoomBase {
  private readonly hud = new BaseRoomUI();
  override initRoomUI(): void {
    this.addChild(this.hud);
    this.hud.gunTemp();
  }
  override getRoomUI(): BaseRoomUI {
    return this.hud;
  }
}

const OWN = 7;
const PURSE = 1e9;
const WAY = PATHS[0].id;
const SMALL = 30;
/**
 * Every shot and hit that was announced, in order, as pairs of notice name and data.
 */
let told: [string, Record<string, unknown>][];

const open = (seat = 0): Pond => {
  Director.initFramework(freshStage());
  // The models have to be registered before RoomModel is fetched below, and the players must sit
  // in it before the view is built.
  registerModels();
  um().setUserId(OWN);
  um().setRoomType(1);
  um().setCurSkinId(20000);
  um().setCoins(PURSE);
  // The own player takes the given seat and a second one the next, counted round the four seats:
  // for seat 2 the neighbour gets 3.
  const roomers = [OWN, OWN + 1].map(
    (id, i) => new Roomer(id, (seat + i) % 4, '', 1, PURSE, 0, [], [], 0, 20000, 0, 1, 0, '', 0, 1),
  );
  for (const roomer of roomers) Director.getModelByKey(RoomModel).addRoomer(roomer);
  const pond = new Pond();
  stage.addChild(pond);
  pond.initView();
  // Seats 2 and 3 see the pond flipped.
  pond.resetView(seat > 1, roomers, seat);
  pond.startRoom();
  return pond;
};

beforeAll(async () => {
  await loadTables();
  parseTables();
  Object.assign(CONFIG, bag, guns, { ratioW: 1, ratioH: 1 });
});
beforeEach(() => {
  // Without this the listeners of the test before would go on writing, and each shot would be
  // noted more than once.
  _Notification_.removeAll();
  told = [];
  for (const name of ['GUN_SEND', 'HIT_FISH'] as const) {
    // The data is copied, so a sender that changes its object later can't alter what was noted.
    _Notification_.subscrib(NotifyEnum[name], (data) => told.push([name, { ...data }]));
  }
});

const add = (pond: Pond, uid: number, x: number, y: number, kind = SMALL): void =>
  pond.arrivals.addUnitFish(AddFishType.FISH, [uid], kind, WAY, x, y);

test('a held touch fires five shots a second, a short tap exactly one', () => {
  const pond = open();
  step(400);
  press({ x: 640, y: 300 });
  step(50);
  expect(told.length).toBe(1);
  // Together with the 50 before, the finger is held for one second. The 500 after the release must
  // add no sixth shot.
  step(950);
  release({ x: 640, y: 300 });
  step(500);
  expect(told.map(([, { bulletId }]) => bulletId)).toEqual([1, 2, 3, 4, 5]);
  press({ x: 640, y: 300 });
  release({ x: 640, y: 300 });
  step(600);
  expect(told.length).toBe(6);
  // Nothing leaves while the line is looked for.
  NetManager.settled = false;
  press({ x: 640, y: 300 });
  step(600);
  expect(told.length).toBe(6);
  // This is a static switch, so it has to be set back or the tests that follow could not fire.
  NetManager.settled = true;
  pond.destroy();
});

test('a finger that stays on the water fires on when another leaves it', () => {
  const pond = open();
  step(400);
  press({ x: 300, y: 300 }, 1);
  press({ x: 900, y: 300 }, 2);
  release({ x: 900, y: 300 }, 2);
  step(1000);
  release({ x: 300, y: 300 }, 1);
  step(500);
  // Only the tap's own shot goes to the right.
  const isRight = told.map(([, { angle }]) => Math.abs(Number(angle) - 60) < 10);
  // No time passes between the second press and its release, yet that tap still gets a shot. The
  // other four aim at the finger on the left.
  expect(isRight).toEqual([true, false, false, false, false]);
  pond.destroy();
});

test('a held finger aims again once the fish that another has chosen is let go', () => {
  const pond = open();
  step(400);
  press({ x: 300, y: 300 }, 1);
  step(50);
  // While the lock is on, a touch chooses a fish and doesn't aim, so the second finger comes and
  // goes without steering the gun.
  pond.locks.setLocked(true);
  press({ x: 900, y: 300 }, 2);
  release({ x: 900, y: 300 }, 2);
  pond.locks.setLocked(false);
  step(600);
  // An angle above 10 would point to the right, where the second finger was.
  expect(told.filter(([, { angle }]) => Number(angle) > 10)).toEqual([]);
  pond.destroy();
});

test.each([0, 2])('seat %i hits what it aims at, pays for it once, and tells the server', (seat) => {
  const pond = open(seat);
  const [x, y] = [640, 400];
  add(pond, 57, x, y);
  // One frame is let pass so that the fish stands in its place before it is aimed at.
  step(17);
  const fish = pond.getFishList()[0].getActor();
  const at = fish.lockPoint();
  // Makes sure that the point really lies on fish 57; otherwise a miss would look like a fault of
  // the shot.
  expect(fish.hitRect(at.x, at.y)).toBe(57);
  press(at);
  step(60);
  release(at);
  step(1500);
  const hits = told.filter(([name]) => name === 'HIT_FISH');
  const cost = T_Gun_Table.getVoByKey(1)?.bulletNum ?? 0;
  // The whole list is compared, so a second hit by the same bullet would fail here. The cost told
  // to the server is the one taken from the purse below.
  expect(hits).toEqual([['HIT_FISH', { fId: 57, isRage: 0, nettingFishs: [57], cost, msAdd: -1 }]]);
  expect(um().getCoins()).toBe(PURSE - cost);
  pond.destroy();
});

test('rage and help cost what the server takes, to the coin', () => {
  // 2.05 has no exact binary form, so a product that is merely cut off could end a coin short of
  // 205000. In the second case a share of 115 percent makes 115000 of 100000; -1 means no share.
  expect([costOf(100_000, 0, 2.05, -1), costOf(100_000, 0, 1, 115)]).toEqual([205_000, 115_000]);
});

test('what a window over the pond spends leaves the counter at once', () => {
  const pond = open();
  // Stands in for the mediator with just the view and the way to subscribe, hence the cast.
  const desk = { getView: () => pond, subscrib: _Notification_.subscrib } as unknown as BaseRoomMediator;
  new Purses(desk).listen();
  spend([{ itemId: PropEnum.GOLD, count: PURSE / 2 }]);
  expect(pond.getRoomUI().guns.at(0)?.coinLabel.text).toBe(CONFIG.reconvertHB(PURSE / 2));
  pond.destroy();
});

test('a fish is where the server has it, whatever the frames, the pauses and the page did', () => {
  const pond = open();
  const way = T_FishPath_Table.getVoByKey(WAY)!;
  // Works out the expected place from the path alone, by the age of the fish. Both sides are
  // rounded, so fractions of a pixel don't count.
  const where = (ms: number): number[] => {
    const place = {} as Place;
    placeAt(way.path.points, ms, place);
    return [place.x, place.y].map(Math.round);
  };
  const shown = (): number[] => {
    const { x, y } = pond.getFishList()[0].getActor();
    return [x, y].map(Math.round);
  };
  // The fish enters with an age of 3000, so after 2000 more it must stand where the path is at
  // 5000.
  pond.arrivals.addUnitFish(AddFishType.FISH, [1], SMALL, WAY, 0, 0, 3000, -1, false, 0, 1);
  expect(shown()).toEqual(where(3000));
  step(2000);
  expect(shown()).toEqual(where(5000));
  // The tab was hidden: steps of a second.
  step(4000, 1000);
  expect(shown()).toEqual(where(9000));
  // Time under frost doesn't count: the fish stays at 9000 for these 3000, and one second after
  // the thaw it is at 10000, not at 13000.
  pond.arrivals.frozen([{ id: 1 }]);
  step(3000);
  expect(shown()).toEqual(where(9000));
  pond.arrivals.unfrozen();
  step(1000);
  expect(shown()).toEqual(where(10_000));
  pond.destroy();
});

test('bullets turn back at the edges until they meet a fish', () => {
  const pond = open();
  step(400);
  press({ x: 100, y: 500 });
  step(60);
  release({ x: 100, y: 500 });
  step(5000);
  const [bullet] = pond.getBulletList();
  // A bullet that had flown off instead of turning back would be outside the stage by now, or gone
  // from the list.
  expect([bullet.x, bullet.y].every((at) => at >= 0)).toBe(true);
  expect(bullet.x <= stage.width && bullet.y <= stage.height).toBe(true);
  expect(told.filter(([name]) => name === 'HIT_FISH')).toEqual([]);
  pond.destroy();
});

test('in lock mode the gun fires by itself, and a tap chooses another fish', () => {
  const pond = open();
  add(pond, 1, 300, 300);
  add(pond, 2, 900, 300);
  step(17);
  // The target is chosen before the lock is switched on, so the first shots already go to fish 1.
  pond.locks.updateLockedObj(0, OWN, 1, 0);
  pond.locks.setLocked(true);
  step(1200);
  // Reads the latest hit, since the gun goes on firing and earlier hits stay in the list.
  const hit = (): unknown => told.filter(([name]) => name === 'HIT_FISH').at(-1)?.[1].fId;
  expect(hit()).toBe(1);
  const at = pond.getFishList()[1].getActor().lockPoint();
  press(at);
  release(at);
  step(1600);
  expect(hit()).toBe(2);
  pond.destroy();
});

test.each([Chain.ELECTRIC, Chain.BOMB])('chain kill %i takes all its victims, and pays once for each', (kind) => {
  const pond = open();
  for (const [uid, x] of [300, 600, 900].entries()) add(pond, uid + 1, x, 300);
  const caught = (fishId: number, count: number) =>
    new AppMsg.FishingHit({ fishId, userId: OWN, getItems: [new AppMsg.GetItem({ itemId: PropEnum.GOLD, count })] });
  const paid: number[] = [];
  _Notification_.subscrib(NotifyEnum.ADD_COINS, ({ count }: { count: number }) => paid.push(count));
  const fish = pond.getFishList().map((action) => action.getActor());
  // Fish 1 and 2 are in the pond, 9 is not, and 3 is no victim. The catch of 9 must be paid all
  // the same.
  OneKillMany.killMany(pond, OWN, 1, [caught(1, 500), caught(2, 300), caught(9, 200)], kind);
  const { x, y } = fish[1].lockPoint();
  // A victim can't be hit any more from the moment of the kill, long before its show is over.
  expect(fish[1].hitRect(x, y)).toBe(-1);
  step(12_000);
  expect(pond.getFishList().map((action) => action.getActor().getUniqId())).toEqual([3]);
  // The plain sort compares as text, which gives the right order here because all three amounts
  // have three digits.
  expect(paid.sort()).toEqual([200, 300, 500]);
  pond.destroy();
});

test('a closed pond leaves nothing behind', () => {
  const pond = open();
  add(pond, 1, 300, 300);
  press({ x: 640, y: 300 });
  move({ x: 600, y: 200 });
  step(500);
  // The finger is still down and shots are under way. The second that follows would bring to light
  // a timer or listener that outlived the pond.
  pond.destroy();
  step(1000);
  expect([pond.getFishList().length, pond.getBulletList().length, stage.children.includes(pond)]).toEqual([
    0,
    0,
    false,
  ]);
});
