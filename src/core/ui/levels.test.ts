/*
 * Runs the level-up celebration from request to end and counts what it pays. Items go into the bag
 * when `openUserLvup` is called, while coins are announced through ADD_COINS, which the test
 * records. Each `rise` lets the pictures load and then plays the animation out, so a doubled or
 * lost payout shows up in the totals.
 */
import { expect, test } from 'vitest';
import { freshStage, step, texts } from '../../../test/stage';
import { fill } from '../../config/table';
import { useResourceList } from '../../engine/resources';
import { RoomModel } from '../model/RoomModel';
import { UserModel } from '../model/UserModel';
import { NotifyEnum } from '../NotifyEnum';
import { NetManager } from '../net/NetManager';
import { _Notification_ } from '../notify';
import { Director } from '../screens/Director';
import { openUserLvup } from './gains';

/**
 * Reaching level 2 pays what row 1 holds: 500 coins and two of 40001. The 900 of row 2 are not
 * paid here, as level 3 has no row.
 */
const levels = [
  { roleLevel: 1, levelUpAward: '10001_500,40001_2' },
  { roleLevel: 2, levelUpAward: '10001_900' },
];

test('a new level pays its rewards once, with or without its animation, and lets the next one show', async () => {
  fill({ RoleLevel_Table: levels, Item_Table: { 40001: { id: 40001, type: 4 }, 10001: { id: 10001, type: 1 } } });
  useResourceList({ resources: {}, groups: { lvUp: [] } }, '');
  Director.initFramework(freshStage());
  const player = new UserModel();
  Director.registerModel(UserModel, player);
  Director.registerModel(RoomModel, new RoomModel());
  player.setUserId(7);
  NetManager.settled = true;
  const coins: unknown[] = [];
  _Notification_.subscrib(NotifyEnum.ADD_COINS, (data) => coins.push(data));
  const rise = async (level: number): Promise<void> => {
    openUserLvup(level, [300, 700]);
    // Loading ends in promises, which the stage clock does not move; the animation needs the clock
    // afterwards.
    for (let i = 0; i < 4; i++) await new Promise((done) => setImmediate(done));
    step(3000);
  };
  await rise(2);
  expect([coins, player.getItemById(40001)?.count]).toEqual([[{ userId: 7, count: 500 }], 2]);
  // There is no record of this level.
  await rise(3);
  // Without awards the call returns before it touches bag or stage: still one payout, and no text.
  expect([coins.length, texts()]).toEqual([1, []]);
  await rise(2);
  expect([coins.length, player.getItemById(40001)?.count]).toEqual([2, 4]);
  // Its pictures never come.
  useResourceList({ resources: {}, groups: { lvUp: ['lost_png'] } }, '');
  await rise(2);
  step(3000);
  // Three paid rises make three payouts and 3 × 2 = 6 items, the last without pictures.
  expect([coins.length, player.getItemById(40001)?.count]).toEqual([3, 6]);
});
