import { expect, test, vi } from 'vitest';
import { step } from '../../../test/stage';
import { openClient } from '../../../test/stage/session';
import { loadTables, parseTables } from '../../config/tables';
import { CONFIG } from '../../core/CONFIG';
import { Director } from '../../core/screens/Director';
import { refreshPlayer } from '../../core/session/player';
import * as gains from '../../core/ui/gains';
import { AppMsg, MsgActionDefine as Id } from '../../proto';

const [RAGE, TICKETS] = [40004, 40013];

test('what comes back of the tickets is shown after the prize, and counted once', async () => {
  openClient();
  await loadTables();
  parseTables();
  refreshPlayer(new AppMsg.LoginRes(), new AppMsg.PlayerInfo({ userId: 7 }));
  const shown: (readonly [itemId: number, close: () => void])[] = [];
  vi.spyOn(gains, 'openCommonGainByPos').mockImplementation((_parent, items, close) => {
    shown.push([items[0].itemId, close as () => void]);
    return undefined;
  });
  const { ACLotteryView } = await import('./ACLotteryView');
  const page = Director.getUILayer().addChild(new ACLotteryView('a', 'b'));
  const sqAdd = [new AppMsg.GetItem({ itemId: TICKETS, count: 50, fromSq: 2 })];
  page.answer(Id.DragonTicketLottery, new AppMsg.DragonTicketLottery({ ids: [2], sqAdd }));
  step(20_000);
  expect(shown.map(([itemId]) => itemId)).toEqual([RAGE]);
  shown[0][1]();
  expect(shown.map(([itemId]) => itemId)).toEqual([RAGE, TICKETS]);
  shown[1][1]();
  page.destroy();
  expect([shown.length, CONFIG.getPropNum(TICKETS)]).toEqual([2, 50]);
});
