/*
 * Plays the forge against a fake server, from the player's taps to the gun that comes out. Before
 * each test a player with gun 25 and a stock of stones and crystals fills the slots and sends a
 * request, so a test starts with one order in flight and then feeds the page an answer or closes
 * it. Time moves by hand through step and pass, and results are read from the stock, the current
 * gun and the texts on the stage.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { find, pass, stage, step, tap, texts } from '../../../test/stage';
import { openClient, Scene } from '../../../test/stage/session';
import type { FakeServer } from '../../../test/stage/socket';
import { PropEnum, UpdateOrForgeType as Result } from '../../config/enums/items';
import { RequesetRoomState } from '../../config/enums/status';
import { CONFIG } from '../../core/CONFIG';
import { placeOf } from '../../core/guide/GuideForBase';
import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_ } from '../../core/notify';
import { showScene } from '../../core/session/GlobalManager';
import { um } from '../../core/session/player';
import { Group } from '../../engine/display';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { ForgePage } from './ForgePage';

const { FORGE_STONE } = PropEnum;
const [POOR, FAIR, BEST] = [70_001, 70_002, 70_003];
/**
 * Material ids first, amount last: a slot takes 20 of one of the three crystals.
 */
const SLOT = `${POOR}_${FAIR}_${BEST}_20`;
/**
 * Four slots at 20 use BEST twice (45 to 5), FAIR once (20 to 0) and POOR once (25 to 5); 130
 * stones less 120 leave 10. A change here moves the numbers expected below.
 */
const HELD = { [FORGE_STONE]: 130, [POOR]: 25, [FAIR]: 20, [BEST]: 45 };
const COST = { forgeCostGem: `${FORGE_STONE}_120`, upgradeOrForgeCost: Array(4).fill(SLOT).join() };
const GUNS = [25, 26].map((id) => ({ id, bulletNum: id, chance: 0.5, upgradeOrForgeAward: '', ...COST }));
let server: FakeServer;
let page: ForgePage;
const held = (): number[] => Object.keys(HELD).map((id) => CONFIG.getPropNum(Number(id)));
const orders = (): AppMsg.UpgradeOrForgeReq[] =>
  server.last.sent.flatMap(({ id, message }) =>
    id === Id.UpgradeOrForgeReq ? (message as AppMsg.UpgradeOrForgeReq) : [],
  );

beforeEach(() => {
  // The rates rise with the index, from 0.01 for POOR to 0.03 for BEST, which makes BEST the first
  // choice of putAll.
  server = openClient([], {
    Gun_Table: GUNS,
    GunShow_Table: {},
    Item_Table: Object.keys(HELD).map((id, i) => ({ id: Number(id), type: 3, name: 1, upGunRate: i / 100 })),
  });
  showScene(new Scene());
  um().setCurGunID(25);
  for (const [id, count] of Object.entries(HELD)) um().updateItem(Number(id), count);
  page = stage.addChild(new ForgePage());
  step(500);
  // Slots first: upBtn sends nothing while one of them is empty.
  tap(page.putBtn);
  tap(page.upBtn);
});

test('the best materials that suffice go in first', () => {
  expect(orders().map(({ itemId }) => itemId)).toEqual([[FORGE_STONE, BEST, BEST, FAIR, POOR]]);
  expect(held()).toEqual(Object.values(HELD));
});
test('a forge costs once, and its gun is there after the last blow', async () => {
  page.forged(new AppMsg.UpgradeOrForgeRes({ state: Result.TYPE_SUC, afterGunId: 26 }));
  // The stock is charged with the answer, while the gun changes only when the hammer is done.
  expect(held()).toEqual([10, 5, 0, 5]);
  expect([page.isBusy, um().getCurGunID()]).toEqual([true, 25]);
  await pass(6);
  expect([page.isBusy, um().getCurGunID()]).toEqual([false, 26]);
  expect(held()).toEqual([10, 5, 0, 5]);
});
test('what a failure gives back comes a second after it is told, and until then the forge is busy', async () => {
  page.forged(new AppMsg.UpgradeOrForgeRes({ state: Result.TYPE_FAIL, upGunSucRate: 1 }));
  // The rate is set when the hammer has finished, so the loop stops where the second of waiting
  // begins: 900 ms is still inside it, 1050 ms is past it.
  while (!um().getUpGunRate()) step(50);
  step(900);
  expect([page.isBusy, texts().join().includes('下次锻造成功率')]).toEqual([true, false]);
  step(150);
  expect([page.isBusy, texts().join().includes('下次锻造成功率')]).toEqual([false, true]);
});
test('whoever leaves under the hammer has the gun all the same', () => {
  page.forged(new AppMsg.UpgradeOrForgeRes({ state: Result.TYPE_SUC, afterGunId: 26 }));
  page.destroy();
  expect(um().getCurGunID()).toBe(26);
});
test('whoever leaves before the answer has the totals: nobody else tells what the gun has brought', () => {
  const totals = vi.fn();
  _Notification_.subscrib(NotifyEnum.SYNC_MAJOR, totals);
  // The order from beforeEach is still open here.
  page.destroy();
  expect(totals).toHaveBeenCalledOnce();
});
test('a refusal costs nothing', () => {
  page.forged(new AppMsg.UpgradeOrForgeRes({ state: Result.TYPE_CUR_ROOM_MAX }));
  expect([page.isBusy, ...held()]).toEqual([false, ...Object.values(HELD)]);
  expect(texts().join()).toContain('房间内炮倍已达最大');
});
test('the lesson tells how to go on beside the keys of the forge', async () => {
  um().setRoomType(RequesetRoomState.ROOM3);
  page.opened(stage.addChild(new Group()));
  await pass(10);
  const tip = find('tipsTxt');
  const [said, keys] = [placeOf(tip), placeOf(page.btns)];
  expect(texts(tip)).toEqual(['点击任意处继续']);
  expect(said.x).toBeGreaterThan(keys.x + keys.width);
  page.destroy();
});
