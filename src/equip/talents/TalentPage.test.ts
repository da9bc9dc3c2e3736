/*
 * Drives a real TalentPage on a fresh stage, with the sending of messages silenced. Nothing
 * answers by itself: each test plays the server by handing talents and talentRaised their
 * messages, then reads locks, shown texts and the stones in the bag.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { freshStage, pass, stage, step, tap, texts } from '../../../test/stage';
import { PropEnum } from '../../config/enums/items';
import { loadTables } from '../../config/tables';
import { CONFIG } from '../../core/CONFIG';
import { registerModels } from '../../core/model';
import { NetManager } from '../../core/net/NetManager';
import { Director } from '../../core/screens/Director';
import { um } from '../../core/session/player';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { TalentPage } from './TalentPage';

/**
 * FIRST is the first talent of the first page; the page takes a status other than RAISED as a
 * refusal.
 */
const [FIRST, RAISED, REFUSED] = [90_100, 1, 0];
const info = (lv: number): AppMsg.TFInfoRes => new AppMsg.TFInfoRes({ tf: 9, list: [{ id: FIRST, lv }] });
let page: TalentPage;
const isLocked = (index: number): boolean =>
  (page.itemGroup.children[index] as unknown as { lockBmp: { visible: boolean } }).lockBmp.visible;

beforeAll(async () => {
  await loadTables();
  // The page asks CONFIG for all it holds but points, so here the answer must come from the bag.
  Object.assign(CONFIG, { getPropNum: (id: number) => um().getItemById(id)?.count ?? 0 });
});
beforeEach(async () => {
  vi.spyOn(NetManager, 'send').mockImplementation(() => {});
  Director.initFramework(freshStage());
  registerModels();
  page = stage.addChild(new TalentPage());
  // The light runs only once the compass is there; without it the next talent would open at once.
  await pass(1);
});

test('the fifth level sends a light to the next talent, which opens as it arrives', () => {
  page.talents(info(4));
  expect([isLocked(0), isLocked(1)]).toEqual([false, true]);
  page.talentRaised(new AppMsg.TFLvUpRes({ vo: FIRST, status: RAISED }));
  // The server's totals come while the light is still on its way.
  page.talents(info(5));
  // Level 5 alone would open it; only the light on its way still holds it shut.
  expect(isLocked(1)).toBe(true);
  step(1000);
  expect(isLocked(1)).toBe(false);
});

test('a closed page tells what opens it', () => {
  page.talents(info(5));
  // The preview button is child 0, so child 2 is the tab of the second page.
  page.selectGroup.children[2].emit('pointerdown', {} as never);
  page.selectGroup.children[2].emit('pointerup', {} as never);
  expect(texts().join()).toContain('达到5级解锁');
});

test.each([
  ['a refusal', [REFUSED], 50],
  ['a new level, also told twice', [RAISED, RAISED], 30],
])('the price of a level leaves the bag as it is asked for; after %s the rest is right', (_what, answers, left) => {
  um().updateItem(PropEnum.FORGE_STONE, 50);
  page.talents(info(0));
  tap(page.upBtn);
  expect(um().getStone()).toBe(30);
  for (const status of answers) page.talentRaised(new AppMsg.TFLvUpRes({ vo: FIRST, status }));
  // 50 less the price of 20 leaves 30; a refusal gives the 20 back, and a second answer takes
  // nothing more.
  expect(um().getStone()).toBe(left);
});

test('a page that hears no answer asks which level there is now', () => {
  um().updateItem(PropEnum.FORGE_STONE, 50);
  page.talents(info(0));
  tap(page.upBtn);
  step(5100);
  expect(NetManager.send).toHaveBeenLastCalledWith({}, Id.TFInfoReq);
});
