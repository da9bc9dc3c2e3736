/*
 * Plays the tower through its launcher, with a fake server and a clock moved by hand. The tests
 * watch stones and coins, because the prize must arrive once whether the show is seen to its end
 * or broken off, and the stones must come back when a game is refused.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { find, step, tap, texts } from '../../../test/stage';
import { openClient } from '../../../test/stage/session';
import type { FakeServer } from '../../../test/stage/socket';
import { Gs_Table } from '../../config/data/Gs_Table';
import { PropEnum } from '../../config/enums/items';
import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_ } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { um } from '../../core/session/player';
import { Item } from '../../core/util/Item';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { launchers } from '../launchers';

const STONE = PropEnum.FORGE_STONE;
let server: FakeServer;
beforeEach(async () => {
  server = openClient([], { Gs_Table, Item_Table: [STONE, PropEnum.GOLD].map((id) => ({ id, type: 4, bgcolor: 1 })) });
  Director.repleaceView(Director.curView!);
  // Enough for two games at the first stake, which costs 100.
  um().addItem(new Item(STONE, 200));
  launchers.openGSView('今天', '明天');
  await vi.waitFor(() => find('startBtn'));
  step(600);
});

/** Three turns of two coins, all for the first pool: 3 + 5 + 8, twice. */
const answer = (): void =>
  server.last.say(
    Id.GaoshengRes,
    new AppMsg.GaoshengRes({ wheels: [1, 1, 1].map((state) => ({ id: 2, state })) as never }),
  );
/**
 * The coins make 6,000,000 * 32 = 192,000,000 and the pool won by three marks adds 150,000,000, so
 * 342,000,000 in all.
 */
const WON = 6_000_000 * 2 * (3 + 5 + 8) + 150_000_000;

test('who never chooses is played for, and gets what his coins have climbed to', () => {
  const coins = um().getCoins();
  tap(find('startBtn'));
  expect(um().getItemById(STONE)?.count).toBe(100);
  answer();
  // The answer alone doesn't change the coins seen; they follow when the show is over.
  expect(um().getCoins()).toBe(coins);
  // Three choices left to run out take 30 seconds, and the rest leaves room for tosses, boards and
  // counting.
  for (let seconds = 0; seconds < 80; seconds++) step(1000);
  // The label shows a hundred times the number of coins booked.
  expect(texts()).toContain((WON * 100).toLocaleString('en'));
  expect(um().getCoins()).toBe(coins + WON);
});

test('a game that is left in the middle has paid, a refused one gives its stones back', () => {
  const coins = um().getCoins();
  tap(find('startBtn'));
  server.last.say(Id.CommonErr, new AppMsg.CommonErr({ errId: 11 }));
  expect(um().getItemById(STONE)?.count).toBe(200);
  tap(find('startBtn'));
  answer();
  // Still within the ten seconds of the first choice, so no turn has been played yet.
  step(3000);
  // Replacing the view destroys the panel, and that has to trigger the payout.
  Director.repleaceView(Director.curView!);
  for (let seconds = 0; seconds < 30; seconds++) step(1000);
  expect(um().getCoins()).toBe(coins + WON);
});

test('a game whose answer comes too late is booked with the totals', () => {
  tap(find('startBtn'));
  // Longer than the order waits, so the answer below finds it closed and starts no show.
  step(6000);
  const sync = vi.fn();
  _Notification_.subscrib(NotifyEnum.SYNC_MAJOR, sync);
  answer();
  expect(sync).toHaveBeenCalledOnce();
});
