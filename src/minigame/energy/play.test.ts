import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { find, givePictures, pass, step, tap, texts } from '../../../test/stage';
import { openClient, Scene } from '../../../test/stage/session';
import type { FakeServer } from '../../../test/stage/socket';
import { PropEnum } from '../../config/enums/items';
import { loadTables, parseTables } from '../../config/tables';
import { CONFIG } from '../../core/CONFIG';
import { Director } from '../../core/screens/Director';
import { showScene } from '../../core/session/GlobalManager';
import { MsgActionDefine as Id } from '../../proto';
import { launchers } from '../launchers';

const PACK = 511;
let server: FakeServer;
const asked = (): object[] =>
  server.last.sent.filter(({ id }) => id === Id.EnegryGamePlayStart).map(({ message }) => message);
const energy = (): number => CONFIG.getPropNum(PropEnum.ENERGY);
const answer = (items: object[] = [{ itemId: PropEnum.ENERGY, count: 700 }]): void =>
  server.last.say(Id.EnegryGamePlayStart, { typeid: 2, param1: '{"results":[3,4],"resultId":101}', items });

beforeEach(async () => {
  for (const way of ['warn', 'log'] as const) vi.spyOn(console, way).mockImplementation(() => {});
  server = openClient();
  await loadTables();
  parseTables();
  Object.assign(CONFIG, launchers);
  await givePictures({ enxxsc_bet1_png: [250, 290] });
  showScene(new Scene());
  launchers.openEnergyGame(1);
  await vi.waitFor(() => find('closeBtn'), 10_000);
  const info = [1, 2, 3].map((id) => ({ id, st: 1, et: 2, lbBought: [], param: id === 2 ? '[0,0,0]' : '' }));
  server.last.say(Id.EnergyGameInfo, { info });
  await pass(1);
  // Bought while the centre is open, told twice.
  const bought = { state: 1, shopId: PACK, rndItems: [{ itemId: 10013, count: 68 }] };
  for (let i = 0; i < 2; i++) server.last.say(Id.ChargeLogReq, bought);
  await pass(1);
  tap(find('s1Btn'));
  step(1000);
});

afterEach(() => Director.repleaceView(new Scene()));

test('a guess whose answer was lost is asked for again, and pays once', async () => {
  expect(asked()).toMatchObject([{ typeid: 2, shopId: PACK, param1: '101' }]);
  step(5500);
  expect(texts()).toContain('没有收到游戏结果，是否重试？');
  tap(find('okBtn'));
  expect(asked()).toHaveLength(2);
  answer();
  answer();
  expect(energy()).toBe(700);
  await pass(12);
  expect(server.last.sent.filter(({ id }) => id === Id.EnegryGamePlayEnd)).toHaveLength(1);
  expect([Director.isOpenView('EGXXSCBigMediator'), Director.isOpenView('EGCenterMediator')]).toEqual([false, true]);
  expect(energy()).toBe(700);
});

test('a refused guess leads back to the centre', async () => {
  server.last.say(Id.CommonErr, { errId: 11 });
  await pass(1);
  expect([Director.isOpenView('EGXXSCBigMediator'), energy()]).toEqual([false, 0]);
});
