/*
 * Checks which offer a new gun or a first visit earns, and when it may open. The launchers on
 * CONFIG are replaced by stubs that note their names in `opened`, except where a test needs real
 * panels. An offer is first remembered by checkNewGunPopup, then asked for by checkOpenPop, and
 * opens only after loading and a quiet stage; that is why the tests call rest() before they look.
 * The last test covers the list of guns for a room.
 */
import { beforeEach, expect, test } from 'vitest';
import { freshStage, step } from '../../../test/stage';
import { RequesetRoomState as Room } from '../../config/enums/status';
import { fill } from '../../config/table';
import { Group } from '../../engine/display';
import { useResourceList } from '../../engine/resources';
import { CONFIG } from '../CONFIG';
import { AutoFFPopUtils } from '../guide/AutoFFPopUtils';
import { HistoryModel } from '../model/HistoryModel';
import { UserModel } from '../model/UserModel';
import { loadGroup } from '../res/loading';
import { Director } from '../screens/Director';
import { panel } from '../screens/panel';
import { SimpleMediator } from '../screens/SimpleMediator';
import { holdGains } from '../ui/gains';
import { getGunListByRoomId } from './guns';
import { checkNewGunPopup, checkOpenPop, isFirstEnterRoomFour } from './promotions';

let player: UserModel;
let opened: string[];
const hold = (gun: number): void => player.setMaxGunID(gun);
/** Everything has loaded, and nobody touches the stage. */
const rest = async (): Promise<void> => {
  // Pending promises must settle first, since the stage's time that passes next counts only for an
  // offer that has loaded.
  await new Promise((done) => setTimeout(done));
  step(400);
};

beforeEach(() => {
  opened = [];
  const names = ['openWanGunGift', 'openJxhl', 'openZeroBuyView', 'openActivityCenter', 'openMonthGift'];
  for (const name of [...names, 'openMaterialGift']) {
    // The stub notes its name only after its group has loaded, so an offer has a stretch of
    // loading in which it can still be dropped. The empty group `pack` has to be in the resource
    // list for that.
    Object.assign(CONFIG, { [name]: () => loadGroup('pack', undefined, () => opened.push(name)) });
  }
  useResourceList({ resources: {}, groups: { pack: [] } }, '');
  Object.assign(CONFIG, { checkNewGunPopup: () => {} });
  Director.initFramework(freshStage());
  player = new UserModel();
  Director.registerModel(UserModel, player);
  Director.registerModel(HistoryModel, new HistoryModel());
  // A random key gives each test a history of its own, in which no room has been visited yet.
  Director.getModelByKey(HistoryModel).getCache(`promotions${Math.random()}`);
  // The flag is static and would otherwise carry over from a test in which an offer has opened.
  AutoFFPopUtils.isHandPoBing = false;
});

// The order of the table in promotions.ts decides. From 4 to 11 passes levels 5 and 10, and 5
// stands first; from 15 to 17 passes both 16 and 17, but 17 is listed before 16. An old highest
// gun of 0 earns nothing, however far the new one jumps.
test.each([
  [4, 11, ['openWanGunGift']],
  [15, 17, ['openMonthGift']],
  [15, 16, ['openMaterialGift']],
  [11, 12, ['openZeroBuyView']],
  [0, 20, []],
])('a highest gun that rises from %d to %d earns %j, once', async (before, now, offers) => {
  hold(now);
  checkNewGunPopup(before, now);
  checkOpenPop();
  await rest();
  expect([opened, AutoFFPopUtils.isHandPoBing]).toEqual([offers, offers.length > 0]);
  // The first call has taken the earned offer away, so this one finds none.
  checkOpenPop();
  await rest();
  expect(opened).toEqual(offers);
});

test.each([
  ['comes too late', () => hold(20)],
  ['was bought already', () => player.addLbBought(player.getZeroGiftId(), 1)],
])('an offer that %s is dropped, and the automatic ones go on', async (_why, happen) => {
  // In the first round the change comes before checkOpenPop, in the second after it, while the
  // offer may already be loading. The flag must stay false both times, or the automatic pop-ups
  // would stop for an offer that nobody saw.
  for (const isAskedFor of [false, true]) {
    hold(5);
    checkNewGunPopup(4, 5);
    if (isAskedFor) checkOpenPop();
    happen();
    if (!isAskedFor) checkOpenPop();
    await rest();
    expect([opened, AutoFFPopUtils.isHandPoBing]).toEqual([[], false]);
  }
});

test('an offer waits until its player has finished his game', async () => {
  // While gains are held the screen doesn't count as free, so the offer keeps waiting. After the
  // release it opens without being asked for again.
  const release = holdGains();
  checkNewGunPopup(11, 12);
  checkOpenPop();
  await rest();
  expect([opened, AutoFFPopUtils.isHandPoBing]).toEqual([[], false]);
  release();
  await rest();
  expect(opened).toEqual(['openZeroBuyView']);
});

class Screen extends SimpleMediator<Group> {
  constructor(name = '') {
    super(new Group(), name);
  }
  override destroy(): void {
    this.getView().destroy();
  }
}

test('an offer covers the window that has earned it, and nothing that its player opens later', async () => {
  Director.repleaceView(new Screen('room'));
  // The forge is the current view when checkOpenPop runs, so it is the one window that the offer
  // may cover.
  Director.pushView(new Screen('forge'));
  for (const layer of [undefined, Director.getUILayer(), Director.getTopLayer()]) {
    checkNewGunPopup(11, 12);
    checkOpenPop();
    // Added after the offer was asked for, so it counts as the player's own window and holds the
    // offer back until it is destroyed. The first round has no layer and no such window.
    const chat = layer?.addChild(new Group());
    await rest();
    expect(opened).toEqual(chat ? [] : ['openZeroBuyView']);
    chat?.destroy();
    step(400);
    // Still exactly one entry, so waiting on doesn't open the offer twice; splice empties the list
    // for the next round.
    expect(opened.splice(0)).toEqual(['openZeroBuyView']);
  }
});

test('offers of the same moment open one after the other', async () => {
  const names = ['openZeroBuyView', 'openMaterialGift'];
  // Real panels are needed here, because the second offer has to see the first one as an open
  // window.
  for (const name of names) Object.assign(CONFIG, { [name]: panel(async () => () => new Screen(name), name) });
  useResourceList({ resources: {}, groups: Object.fromEntries(names.map((name) => [name, []])) }, '');
  Director.repleaceView(new Screen('room'));
  hold(20);
  checkNewGunPopup(11, 12);
  checkOpenPop();
  // With gun 20 the first visit to this room brings the material offer, right after the one that
  // gun 12 has earned.
  isFirstEnterRoomFour(Room.ROOM4);
  await rest();
  await rest();
  expect(names.map(Director.isOpenView)).toEqual([true, false]);
  Director.popView();
  await rest();
  await rest();
  expect(names.map(Director.isOpenView)).toEqual([false, true]);
});

test('only the first visit to a room can bring an offer', async () => {
  hold(20);
  isFirstEnterRoomFour(Room.ROOM2);
  // The first visit had nothing to offer to gun 20 but was remembered all the same. Gun 4 would
  // qualify, yet comes too late.
  hold(4);
  isFirstEnterRoomFour(Room.ROOM2);
  await rest();
  expect(opened).toEqual([]);
  hold(15);
  isFirstEnterRoomFour(Room.ROOM4);
  isFirstEnterRoomFour(Room.ROOM4);
  await rest();
  expect(opened).toEqual(['openMaterialGift']);
});

// Room 2 has the interval 5 to 7, both ends included, so guns 1 and 8 fall out. DjsRoom has no row
// in the table below and gives an empty list. The boss room shows the part of energy: its interval
// of 33 to 35 loses gun 35 at 160,000,000,000 and keeps it at 0.
test.each([
  [2, 0, [5, 6, 7]],
  [Room.DjsRoom, 0, []],
  [Room.BossNengHeCall_Normal, 160_000_000_000, [33, 34]],
  [Room.BossNengHeCall_Normal, 0, [33, 34, 35]],
])('room %d offers to a player with %d energy the guns %j', (room, energy, guns) => {
  fill({
    Gun_Table: [1, 5, 6, 7, 8, 33, 34, 35].map((id) => ({ id, bulletNum: id < 33 ? id * 1e7 : (id - 27) * 1e8 })),
    RoomType_Table: {
      2: { id: 2, gunInterval: [5, 7] },
      [Room.BossNengHeCall_Normal]: { id: Room.BossNengHeCall_Normal, gunInterval: [33, 35] },
    },
  });
  player.setEnergys(energy);
  expect(getGunListByRoomId(room).map(({ id }) => id)).toEqual(guns);
});
