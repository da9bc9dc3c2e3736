import { beforeEach, expect, test } from 'vitest';
import { freshStage } from '../../../test/stage';
import { RequesetRoomState as Room } from '../../config/enums/status';
import { fill } from '../../config/table';
import { CONFIG } from '../CONFIG';
import { AutoFFPopUtils } from '../guide/AutoFFPopUtils';
import { HistoryModel } from '../model/HistoryModel';
import { UserModel } from '../model/UserModel';
import { Director } from '../screens/Director';
import { getGunListByRoomId } from './guns';
import { checkNewGunPopup, checkOpenPop, isFirstEnterRoomFour } from './promotions';

let player: UserModel;
let opened: string[];
const hold = (gun: number): void => player.setMaxGunID(gun);

beforeEach(() => {
  opened = [];
  const names = ['openWanGunGift', 'openJxhl', 'openZeroBuyView', 'openActivityCenter', 'openMonthGift'];
  for (const name of [...names, 'openMaterialGift']) {
    Object.assign(CONFIG, { [name]: () => opened.push(name) });
  }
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
])('a highest gun that rises from %d to %d earns %j, once', (before, now, offers) => {
  hold(now);
  checkNewGunPopup(before, now);
  checkOpenPop();
  expect([opened, AutoFFPopUtils.isHandPoBing]).toEqual([offers, offers.length > 0]);
  checkOpenPop();
  expect(opened).toEqual(offers);
});

test.each([
  ['comes too late', () => hold(20)],
  ['was bought already', () => player.addLbBought(player.getZeroGiftId(), 1)],
])('an offer that %s is dropped, and the automatic ones go on', (_why, happen) => {
  checkNewGunPopup(4, 5);
  happen();
  checkOpenPop();
  expect([opened, AutoFFPopUtils.isHandPoBing]).toEqual([[], false]);
});

test('only the first visit to a room can bring an offer', () => {
  hold(20);
  isFirstEnterRoomFour(Room.ROOM2);
  hold(4);
  isFirstEnterRoomFour(Room.ROOM2);
  expect(opened).toEqual([]);
  hold(15);
  isFirstEnterRoomFour(Room.ROOM4);
  isFirstEnterRoomFour(Room.ROOM4);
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
