import { beforeEach, expect, test } from 'vitest';
import { freshStage, step } from '../../../test/stage';
import { RequesetRoomState as Room } from '../../config/enums/status';
import { fill } from '../../config/table';
import { useResourceList } from '../../engine/resources';
import { CONFIG } from '../CONFIG';
import { AutoFFPopUtils } from '../guide/AutoFFPopUtils';
import { HistoryModel } from '../model/HistoryModel';
import { UserModel } from '../model/UserModel';
import { loadGroup } from '../res/loading';
import { Director } from '../screens/Director';
import { holdGains } from '../ui/gains';
import { getGunListByRoomId } from './guns';
import { checkNewGunPopup, checkOpenPop, isFirstEnterRoomFour } from './promotions';

let player: UserModel;
let opened: string[];
const hold = (gun: number): void => player.setMaxGunID(gun);
/** Everything has loaded, and nobody touches the stage. */
const rest = async (): Promise<void> => {
  await new Promise((done) => setTimeout(done));
  step(400);
};

beforeEach(() => {
  opened = [];
  const names = ['openWanGunGift', 'openJxhl', 'openZeroBuyView', 'openActivityCenter', 'openMonthGift'];
  for (const name of [...names, 'openMaterialGift']) {
    Object.assign(CONFIG, { [name]: () => loadGroup('pack', undefined, () => opened.push(name)) });
  }
  useResourceList({ resources: {}, groups: { pack: [] } }, '');
  Object.assign(CONFIG, { checkNewGunPopup: () => {} });
  Director.initFramework(freshStage());
  player = new UserModel();
  Director.registerModel(UserModel, player);
  Director.registerModel(HistoryModel, new HistoryModel());
  Director.getModelByKey(HistoryModel).getCache(`promotions${Math.random()}`);
  AutoFFPopUtils.isHandPoBing = false;
});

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
  checkOpenPop();
  await rest();
  expect(opened).toEqual(offers);
});

test.each([
  ['comes too late', () => hold(20)],
  ['was bought already', () => player.addLbBought(player.getZeroGiftId(), 1)],
])('an offer that %s is dropped, and the automatic ones go on', async (_why, happen) => {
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
  const release = holdGains();
  checkNewGunPopup(11, 12);
  checkOpenPop();
  await rest();
  expect([opened, AutoFFPopUtils.isHandPoBing]).toEqual([[], false]);
  release();
  await rest();
  expect(opened).toEqual(['openZeroBuyView']);
});

test('only the first visit to a room can bring an offer', async () => {
  hold(20);
  isFirstEnterRoomFour(Room.ROOM2);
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
