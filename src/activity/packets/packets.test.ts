/*
 * Plays the red packet game against a fake server and checks what the player then sees. The helper
 * opens a client with small hand-made tables and sets the model to its first room, so both tests
 * start from the same state. The first test then alternates taps, server answers and steps of
 * time; the second changes the model and reads the pictures of the activity key.
 */
import { expect, test, vi } from 'vitest';
import { find, step, tap, texts } from '../../../test/stage';
import { openClient } from '../../../test/stage/session';
import type { FakeServer } from '../../../test/stage/socket';
import { ActivityBtnBase } from '../../core/entries/ActivityBtnBase';
import { RedPakModel } from '../../core/model/lotteries';
import { Director } from '../../core/screens/Director';
import { Picture } from '../../engine/display';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { launchers } from '../launchers';

const open = (packets: number): FakeServer => {
  // Ids start at 1 and the cost follows them, so two packets cost 1000 and 2000.
  const ids = Array.from({ length: packets }, (_, i) => i + 1);
  const server = openClient([], {
    RedPak_Table: ids.map((id) => ({ id, roomId: 1, num: 1, cost: 1000 * id, giveArr: '0.5_0.6_0.7_0.8_1' })),
    Gun_Table: [{ id: 1, bulletNum: 100 }],
  });
  Director.repleaceView(Director.curView!);
  const model = Director.getModelByKey(RedPakModel);
  model.setCurrentLevel(1);
  model.setMaxLevel(1);
  model.setRedPakLastTime(1000);
  model.initRoom();
  return server;
};

// The second value is how long the server keeps its last answer back, so the outcome must be the
// same whether the animation or the grant comes first.
test.each([
  ['at once', 0],
  ['late', 6000],
])('a full packet is picked and paid once, granted %s, and the next one begins', async (_, delay) => {
  const server = open(2);
  const model = Director.getModelByKey(RedPakModel);
  // Exactly the cost of the first packet, which makes it full.
  model.setHbCost(1000);
  launchers.openRedPak();
  await vi.waitFor(() => find('btnSure'));
  step(400);
  tap(find('btnSure'));
  server.last.say(Id.RedPakGetRes, new AppMsg.RedPakGetRes({ state: 1 }));
  step(4000);
  // Without its picture a packet has no size to be touched.
  find('itemGroup').children[2].children[0].emit('pointertap', {} as never);
  step(2000);
  // The third item was tapped, which is index 2, and index 2 of giveArr is the 0.7 expected below.
  const request = server.last.sent.findLast(({ id }) => id === Id.RedPakGetReq);
  expect(request?.message).toMatchObject({ hbCount: 2 });
  step(delay);
  server.last.say(Id.RedPakGetRes, new AppMsg.RedPakGetRes({ state: 2 }));
  step(5000);
  // The paid packet has used up its 1000, so the count is back at 0 and the next one still lacks
  // its whole cost of 2000.
  expect([model.getMaxCount(), model.getHbCost(), model.lastTime()]).toEqual([0.7, 0, 1]);
  expect(texts()).toEqual(expect.arrayContaining(['0.7', '还需 2000 发']));
});

test('its key has a dot while a packet waits, and looks done after the last', () => {
  open(1);
  const model = Director.getModelByKey(RedPakModel);
  const key = Director.getUILayer().addChild(new ActivityBtnBase('RedPakButton', 1));
  const shown = (): unknown[] => {
    // The key gets time to follow the model before its pictures are read.
    step(1000);
    const pictures = key.children.filter((part) => part instanceof Picture && part.visible) as Picture[];
    return ['redpak_50btn_png', 'redpak_50btns_png', 'alertPoint_png'].map((name) =>
      pictures.some((picture) => picture.key === name),
    );
  };
  expect(shown()).toEqual([true, false, false]);
  model.setHbCost(1000);
  expect(shown()).toEqual([true, false, true]);
  model.addPakNum(1);
  expect(shown()).toEqual([false, true, false]);
});
