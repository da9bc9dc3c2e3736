/*
 * Checks that the tasks page refuses a second lock request between the server's confirmation and
 * the fresh state that shows the lock. The server is played by page.answer, and the dialogs are
 * recognised by their texts.
 */
import { expect, test } from 'vitest';
import { find, stage, step, tap, texts } from '../../../test/stage';
import { openClient } from '../../../test/stage/session';
import { PropEnum } from '../../config/enums/items';
import { um } from '../../core/session/player';
import { Item } from '../../core/util/Item';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { TasksPage } from './TasksPage';

const CARD = 3;

test('a card that was just locked is asked about again only once it shows its lock', () => {
  const card = { id: CARD, bg: 1, level: 1, type: 1, typeId: 0, target: 5, award: [] };
  openClient([], { RewardTask_Table: [card], RewardActive_Table: [] });
  // More than one lock costs, so a second attempt is not refused for lack of stones.
  um().addItem(new Item(PropEnum.FORGE_STONE, 20));
  const page = stage.addChild(new TasksPage('bounty'));
  const tell = (isLock: number): void => {
    const tasks = [new AppMsg.RewardTask({ id: CARD, isLock })];
    page.answer(Id.RewardInfoRes, new AppMsg.RewardInfoRes({ tasks }));
  };
  const asks = (): boolean => texts().some((text) => text.startsWith('锁定任务'));
  tell(0);
  tap(find('lockBtn'));
  step(300);
  expect(asks()).toBe(true);
  tap(find('okBtn'));
  step(300);
  // Confirms the lock but brings no new state: the card still offers its lock button, and tapping
  // it must only give the hint to wait.
  page.answer(Id.RewardFreshTaskRes, new AppMsg.RewardFreshTaskRes({ type: 2 }));
  tap(find('lockBtn'));
  expect([asks(), texts()]).toEqual([false, expect.arrayContaining(['正在刷新，请稍后~'])]);
  tell(1);
  tap(find('unlockBtn'));
  expect(texts()).toContain('解锁后任务可被刷新');
});
