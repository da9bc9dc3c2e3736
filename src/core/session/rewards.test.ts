/*
 * Checks how won items reach the own purse, the bag and the counters of the seats. Before each
 * test a new stage, a small item table, an own player and two seats are set up, and three kinds of
 * notification are recorded in `heard`. The tests then call one of the sync functions and compare
 * purses, bag and `heard` with what they should hold.
 */
import { beforeEach, expect, test } from 'vitest';
import { freshStage } from '../../../test/stage';
import { BagItemType, PropEnum } from '../../config/enums/items';
import { RequesetRoomState as Room } from '../../config/enums/status';
import { fill } from '../../config/table';
import { Roomer } from '../model/Roomer';
import { RoomModel } from '../model/RoomModel';
import { UserModel } from '../model/UserModel';
import { NotifyEnum } from '../NotifyEnum';
import { NetManager } from '../net/NetManager';
import { _Notification_ } from '../notify';
import { Director } from '../screens/Director';
import { RedTipsUitls } from '../ui/RedTipsUitls';
import { syncBagItem, syncItem, syncItemByEnergy, syncItemByNeng, syncItemByRoomid } from './rewards';

const ME = 7;
const OTHER = 8;
const SKIN = 20001;
const { GOLD, GEM, ENERGY, FORGE_STONE, ENERGY_WARHEAD } = PropEnum;

let player: UserModel;
let heard: [NotifyEnum, unknown][];
const seat = (userId: number): Roomer =>
  new Roomer(userId, userId - ME, '', 1, 1000, 5, [], [], 0, 0, 0, 1, 0, '', 0, 1);
const seated = (userId: number) => Director.getModelByKey(RoomModel).getRoomerById(userId);
/**
 * In this order: own purse, own seat, the other's seat. All three start at 1000.
 */
const coins = () => [player.getCoins(), seated(ME)?.getCoins(), seated(OTHER)?.getCoins()];

beforeEach(() => {
  // The flag is shared by all tests and one of them turns it off, so it is set again here.
  NetManager.settled = true;
  fill({
    Item_Table: {
      [FORGE_STONE]: { id: FORGE_STONE, type: 3 },
      60010: { id: 60010, type: 3 },
      [SKIN]: { id: SKIN, type: BagItemType.BATTERY },
    },
  });
  Director.initFramework(freshStage());
  player = new UserModel();
  player.init();
  Director.registerModel(UserModel, player);
  Director.registerModel(RoomModel, new RoomModel());
  player.setUserId(ME);
  player.setCoins(1000);
  // A room type other than zero makes syncItemByRoomid take the way through syncItem.
  player.setRoomType(Room.ROOM1);
  for (const userId of [ME, OTHER]) Director.getModelByKey(RoomModel).addRoomer(seat(userId));
  heard = [];
  for (const id of [NotifyEnum.ADD_COINS, NotifyEnum.FRESH_REDALERT, NotifyEnum.UPDATE_MAIN_DATA]) {
    // A listener left from the test before would push into the same `heard`, and a notification
    // would count twice.
    _Notification_.removebByType(id);
    _Notification_.subscrib(id, (data: unknown) => heard.push([id, data]));
  }
});

test('gold that still flies is not credited, the rest is', () => {
  const won = [
    { itemId: GOLD, count: 500 },
    { itemId: 60010, count: 1 },
  ];
  // False means that no forge stones were among the items, not that nothing was credited.
  expect(syncBagItem(won, false)).toBe(false);
  expect([player.getCoins(), player.getItemById(60010)?.count]).toEqual([1000, 1]);
  expect(heard).toEqual([
    [NotifyEnum.FRESH_REDALERT, RedTipsUitls.REBATE],
    [NotifyEnum.UPDATE_MAIN_DATA, null],
  ]);
});

// Gold for the room to add leaves all three counters at 1000 here, since ADD_COINS has no listener
// but the recorder. A stranger has no seat, so his gold goes nowhere.
test.each([
  ['gold at once', ME, true, false, [1500, 1500, 1000], []],
  ['gold that the room adds', ME, false, true, [1000, 1000, 1000], [{ userId: ME, count: 500 }]],
  ["another's gold", OTHER, true, false, [1000, 1000, 1500], []],
  ['the gold of a stranger', 99, true, false, [1000, 1000, 1000], []],
] as const)('%s reaches one counter once', (_, userId, addCoins, notify, purses, told) => {
  syncItem(userId, [{ itemId: GOLD, count: 500 }], addCoins, notify);
  expect(coins()).toEqual(purses);
  expect(heard.map(([, data]) => data)).toEqual(told);
});

test('nothing is credited while totals are on their way', () => {
  NetManager.settled = false;
  const won = [GOLD, GEM, FORGE_STONE].map((itemId) => ({ itemId, count: 50 }));
  for (const userId of [ME, OTHER]) syncItem(userId, won, true, true);
  // In ROOM1 this passes through syncItem too, which stops at the same flag.
  syncItemByRoomid(ME, won);
  expect(coins()).toEqual([1000, 1000, 1000]);
  expect([player.getMoney(), player.getItemById(FORGE_STONE), heard]).toEqual([0, null, []]);
});

test('stones add to those that are held, a gun keeps its level', () => {
  player.updateItem(FORGE_STONE, 3);
  player.updateItem(SKIN, 1, 100, 4);
  const won = [
    { itemId: FORGE_STONE, count: 2 },
    { itemId: SKIN, count: 1, expried: 900 },
  ];
  // Stones become 3 + 2 = 5. The gun's new expiry of 900 replaces 100 and is not added to it,
  // while level 4 is handed on from the held one.
  expect(syncBagItem(won)).toBe(true);
  expect(player.getStone()).toBe(5);
  expect(player.getItemById(SKIN)).toMatchObject({ count: 1, expried: 900, lv: 4 });
});

test.each([
  [Room.EnergyRoom_Normal, syncItemByEnergy, 1050],
  [Room.ROOM1, syncItemByEnergy, 1100],
  [Room.BossFightRoom_Normal, syncItemByNeng, 1003],
])('in room %d the counter shows its own currency', (room, sync, total) => {
  player.setRoomType(room);
  // Built inside the test because the conversion rewrites itemId in place. In the energy room the
  // 100 gold is dropped and 50 energy counts instead, giving 1050.
  const won = [
    { itemId: GOLD, count: 100 },
    { itemId: ENERGY, count: 50 },
    { itemId: ENERGY_WARHEAD, count: 3 },
  ];
  sync(ME, won);
  expect(player.getCoins()).toBe(total);
});
