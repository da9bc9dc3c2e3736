/*
 * Runs the wish window on a test stage against a fake server and checks draws, the choice of grand
 * prizes and the task marks. Each test starts with a fresh client and small tables, opens the
 * window, plays the server's replies by hand and steps the clock past the animations. Results are
 * read from the visible texts, the player's items and the messages sent.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { find, step, tap, texts } from '../../../test/stage';
import { openClient } from '../../../test/stage/session';
import type { FakeServer } from '../../../test/stage/socket';
import { EVENTS } from '../../config/eventList';
import { fill } from '../../config/table';
import { HDModel } from '../../core/model/HDModel';
import { RedPointModel } from '../../core/model/RedPointModel';
import { Director } from '../../core/screens/Director';
import { um } from '../../core/session/player';
import { Item } from '../../core/util/Item';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { launchers } from '../launchers';

const COIN = 62001;
let server: FakeServer;
beforeEach(() => {
  server = openClient([], {
    Item_Table: [COIN, 40030].map((id) => ({ id, type: 4, bgcolor: 1 })),
    Shop_Table: [{ id: 701, type: 1701, price: '10012_0', award: `${COIN}_20`, dayLimit: 1, name: '' }],
    Gunwingdraw_Table: [1, 2].map((id) => ({
      id,
      season: 1,
      subId: id,
      type: 0,
      pos: id,
      reward: [[40030, 1]],
      times: 9,
    })),
    Gunwingdrawtask_Table: [{ id: 1, condNum: 1, reward: [COIN, 10] }],
  });
  Director.repleaceView(Director.curView!);
});

// The coins follow the draw: 25 held, 10 paid on the tap leaves 15, and the refusal with code 0
// brings them back to 25.
test('a refused draw gives its coins back; one that comes lights its cell and is paid', async () => {
  um().addItem(new Item(COIN, 25));
  launchers.openZZGift();
  // The window's module is imported on opening, so its button appears only after some promises
  // have settled.
  await vi.waitFor(() => find('oneBtn'));
  step(300);
  const tell = (): void =>
    server.last.say(Id.GunWingDrawInfoRes, new AppMsg.GunWingDrawInfoRes({ code: 1, season: 1, totalCount: 29 }));
  tell();
  expect(texts()).toContain('29/30');
  tap(find('oneBtn'));
  expect(um().getItemById(COIN)?.count).toBe(15);
  server.last.say(Id.GunWingDrawRes, new AppMsg.GunWingDrawRes({ code: 0 }));
  expect(um().getItemById(COIN)?.count).toBe(25);
  tell();
  tap(find('oneBtn'));
  server.last.say(
    Id.GunWingDrawRes,
    new AppMsg.GunWingDrawRes({ code: 1, confId: [2], items: [{ itemId: 40030, count: 1 }] as never, totalCount: 30 }),
  );
  // The win is shown at the end of the draw's animation, so the clock has to run past it before
  // the texts are read.
  step(6000);
  // The 30th draw reaches the first mark, so the bar now counts towards 60. Cell 2 allowed 9 wins
  // and has 8 left.
  expect(texts()).toEqual(expect.arrayContaining(['30/60', '剩余8次']));
  expect(um().getItemById(40030)?.count).toBe(1);
});

test('a draw asks for a grand prize that is still open, and two taps choose it once', async () => {
  // Types 1 and 2 make the draw ask for a choice first, unlike the type 0 cells of the shared
  // tables, which the first test draws at once.
  const grand = [1, 2].map((id) => ({ id, season: 1, subId: id, type: id, pos: id, reward: [[40030, 1]], times: 1 }));
  fill({ Gunwingdraw_Table: grand });
  launchers.openZZGift();
  await vi.waitFor(() => find('oneBtn'));
  step(300);
  server.last.say(Id.GunWingDrawInfoRes, new AppMsg.GunWingDrawInfoRes({ code: 1, season: 1, totalCount: 29 }));
  // Gathers the cell ids of the select requests sent so far, in order, and skips every other
  // message.
  const chosen = (): number[] =>
    server.last.sent.flatMap(({ message }) => (message instanceof AppMsg.GunWingDrawSelectReq ? message.confId : []));
  // Each round answers the question for one cell; the next round must then ask for the other cell,
  // as the first is settled.
  for (const { id } of grand) {
    tap(find('oneBtn'));
    tap(find('okBtn'));
    step(500);
    tap(find('selectBtn'));
    server.last.say(Id.GunWingDrawSelectRes, new AppMsg.GunWingDrawSelectRes({ code: 1, selectId: id, index: 0 }));
    // It goes already.
    tap(find('selectBtn'));
    step(500);
  }
  // Were the second tap sent as well, the list would read [1, 1, 2, 2]. The missing 选择 shows that
  // the popup has gone.
  expect([chosen(), texts().includes('选择')]).toEqual([[1, 2], false]);
});

test('tasks are marked before they are seen, and new ones come when the server has said', async () => {
  const events = Director.getModelByKey(HDModel);
  // 3661 seconds are one hour, one minute and one second, which the label checked below must show.
  const param = new AppMsg.KeyIntValueInt({ key: EVENTS.wishes.key, value: 1, et: 9e9, countDown: 3661 });
  events.parse({ type: 0, params: [param] });
  launchers.openZZGift();
  await vi.waitFor(() => find('oneBtn'));
  step(300);
  const tasks = [new AppMsg.GiftTaskInfo({ taskId: 1, taskStatus: 1 })];
  server.last.say(Id.GunWingDrawInfoRes, new AppMsg.GunWingDrawInfoRes({ code: 1, season: 1, tasks }));
  // Status 1 is a due reward, and 2 is the red number given to the task tab. The mark is checked
  // before that tab is tapped, so it cannot come from the page.
  expect(Director.getModelByKey(RedPointModel).getRed(EVENTS.wishes.red, 2)).toBe(true);
  tap(find('tabGroup').children[0].children[1]);
  // A second may pass between the parse and the reading, hence 01:01:00 or 01:01:01.
  expect(texts().find((text) => text.endsWith('后刷新'))).toMatch(/^01:01:0[01]后刷新$/);
});
