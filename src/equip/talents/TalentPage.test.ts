import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { freshStage, pass, stage, step, texts } from '../../../test/stage';
import { loadTables } from '../../config/tables';
import { CONFIG } from '../../core/CONFIG';
import { UserModel } from '../../core/model/UserModel';
import { NetManager } from '../../core/net/NetManager';
import { Director } from '../../core/screens/Director';
import { AppMsg } from '../../proto';
import { TalentPage } from './TalentPage';

const [FIRST, RAISED] = [90_100, 1];
const info = (lv: number): AppMsg.TFInfoRes => new AppMsg.TFInfoRes({ tf: 9, list: [{ id: FIRST, lv }] });
let page: TalentPage;
const isLocked = (index: number): boolean =>
  (page.itemGroup.children[index] as unknown as { lockBmp: { visible: boolean } }).lockBmp.visible;

beforeAll(async () => {
  await loadTables();
  Object.assign(CONFIG, { getPropNum: () => 0 });
});
beforeEach(async () => {
  vi.spyOn(NetManager, 'send').mockImplementation(() => {});
  Director.initFramework(freshStage());
  Director.registerModel(UserModel, new UserModel());
  page = stage.addChild(new TalentPage());
  await pass(1);
});

test('the fifth level sends a light to the next talent, which opens as it arrives', () => {
  page.talents(info(4));
  expect([isLocked(0), isLocked(1)]).toEqual([false, true]);
  page.talentRaised(new AppMsg.TFLvUpRes({ vo: FIRST, status: RAISED }));
  // The server's totals come while the light is still on its way.
  page.talents(info(5));
  expect(isLocked(1)).toBe(true);
  step(1000);
  expect(isLocked(1)).toBe(false);
});

test('a closed page tells what opens it', () => {
  page.talents(info(5));
  page.selectGroup.children[2].emit('pointerdown', {} as never);
  page.selectGroup.children[2].emit('pointerup', {} as never);
  expect(texts().join()).toContain('达到5级解锁');
});
