/*
 * Plays whole climbs against a fake server with a table of three floors. Each test starts on floor
 * 1 with 12 keys and 90 power, taps for ten climbs and feeds in the answer, then looks at the bag
 * and the labels.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { find, step, tap, texts } from '../../../test/stage';
import { openClient } from '../../../test/stage/session';
import type { FakeServer } from '../../../test/stage/socket';
import { Director } from '../../core/screens/Director';
import { um } from '../../core/session/player';
import { Item } from '../../core/util/Item';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { launchers } from '../launchers';

const [KEY, CARD] = [60044, 40001];
let server: FakeServer;
beforeEach(async () => {
  server = openClient([], {
    Item_Table: [KEY, CARD].map((id) => ({ id, type: 4, bgcolor: 1 })),
    ClimbTower_Table: [1, 2, 3].map((id) => ({
      id,
      count: [
        [CARD, id, 0, 0],
        [CARD, 10 * id, 0, 1],
      ],
      change: [1, 1],
    })),
    ClimbTowerEx_Table: [{ id: 1, times: 2, desc: '' }],
    ClimbTowerRank_Table: [],
  });
  Director.repleaceView(Director.curView!);
  um().addItem(new Item(KEY, 12));
  launchers.openYijiView();
  await vi.waitFor(() => find('start10Btn'));
  step(400);
  // 90 is one floor short of a full bar, so a single step up is enough for the sweep. The free
  // climb is a minute away, and the board now has the state it needs before it lets a climb start.
  server.last.say(Id.ClimbTowerInfoRes, new AppMsg.ClimbTowerInfoRes({ curFloor: 1, sdEnergy: 90, freeTimes: 60 }));
});
/**
 * The keys are offered by the tap, the answer follows at once. Without climbs there are no awards
 * either, which the board takes as a refusal.
 */
const climb = (...climbs: [number, number][]): void => {
  tap(find('start10Btn'));
  server.last.say(
    Id.ClimbTowerRes,
    new AppMsg.ClimbTowerRes({
      userNum: 10,
      climbs: climbs.map(([key, value]) => ({ key, value })) as never,
      awards: climbs.length ? ([{ itemId: CARD, count: 5 }] as never) : [],
    }),
  );
};

test('a climb follows its prizes upwards, sweeps with full power and pays all once', () => {
  // Place 1 of floor 1 pays 10 cards and leads one floor up; place 0 of floor 2 pays 2 and stays.
  climb([1, 1], [2, 0]);
  // Long enough for the show to run to its end, where the power is taken off.
  step(30_000);
  // 12 − 10 = 2 keys, and 10 + 2 + 5 = 17 cards with those of the sweep.
  expect([um().getItemById(KEY)?.count, um().getItemById(CARD)?.count]).toEqual([2, 17]);
  // 90 + 10 fills the bar, and the sweep takes 100 off again.
  expect(texts()).toContain('0%');
});

test('a refused climb gives its keys back', () => {
  climb();
  expect(um().getItemById(KEY)?.count).toBe(12);
});
