import { beforeEach, expect, test, vi } from 'vitest';
import { find, step, tap, texts } from '../../../test/stage';
import { openClient } from '../../../test/stage/session';
import type { FakeServer } from '../../../test/stage/socket';
import { ShopType } from '../../config/enums/items';
import { TomorrowModel } from '../../core/model/tasks';
import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_ } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { launchers } from '../launchers';

const [COINS, CARD, STONE] = [10001, 40001, 40014];
let server: FakeServer;
const sent = (): [number, object][] => server.last.sent.splice(0).map(({ id, message }) => [id, message]);
const shown = async (part: string): Promise<void> => {
  await vi.waitFor(() => find(part), 10_000);
  step(600);
};
const pack = (id: number) => ({
  id,
  type: ShopType.TEST,
  price: '10012_6',
  award: `${COINS}_1000000,${CARD}_5`,
  name: '',
});

beforeEach(() => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const award = [
    [COINS, 2e9],
    [CARD, 10],
  ];
  server = openClient([], {
    Item_Table: [COINS, CARD, STONE].map((id) => ({ id, type: 4, bgcolor: 1 })),
    Shop_Table: [pack(291), pack(292)],
    Yxsign_Table: [...[1, 2, 3].map((id) => ({ id, type: 1, award })), { id: 4, type: 2, award: [[291]] }],
    Zqhl_Table: [1, 2, 3].map((id) => ({ id, award1: award, award2: award })),
  });
  Director.repleaceView(Director.curView!);
});

test('a box deals cards; the chosen one is waited for and claimed', async () => {
  const model = Director.getModelByKey(TomorrowModel);
  const tell = (kind: number, states: number[], cd = 0): void => {
    model.items = states.map((showType) => new AppMsg.TommoItem({ itemId: COINS, count: 5, getCd: 3, showType }));
    model.setCD(cd);
    _Notification_.send(NotifyEnum.FRESH_TOMORROW, kind);
    step(900);
  };
  launchers.openTomorrowGift();
  await shown('closeBtn');
  tell(0, []);
  sent();
  tap(find('cqBtn'));
  expect(sent()).toEqual([[Id.GetTomorrowReq, expect.objectContaining({ type: 1 })]]);
  tell(1, [0, 0, 0]);
  tap(find('itemGroup').children[1].getChildByLabel('btn')!);
  expect(sent()).toEqual([[Id.GetTomorrowReq, expect.objectContaining({ type: 2, index: 1 })]]);
  tell(2, [4, 3, 4], 1);
  tap(find('itemGroup').children[0].getChildByLabel('btn')!);
  expect(sent()).toEqual([]);
  tap(find('itemGroup').children[1].getChildByLabel('btn')!);
  expect(sent()).toEqual([[Id.GetTomorrowReq, expect.objectContaining({ type: 3, index: 1 })]]);
});

test('only today can be signed beside the pack', async () => {
  launchers.openYxzl();
  await shown('contentGroup');
  server.last.say(Id.ActYxSignInfoRes, new AppMsg.ActYxSignInfoRes({ list: [-1, 0], isBuy: true }));
  expect(texts()).toEqual(expect.arrayContaining(['已过期', '签到', '未开始', '限购：1/1']));
});

test('the bought track offers every day that was reached', async () => {
  launchers.openZqhl();
  await shown('zlGroup');
  server.last.say(Id.ActZqhlInfoRes, new AppMsg.ActZqhlInfoRes({ list: [1, -1], zlId: 1, isBuy: true }));
  const labels = texts();
  expect(['已签到', '补签', '已领取', '领取'].map((text) => labels.filter((one) => one === text).length)).toEqual([
    1, 1, 1, 1,
  ]);
});
