/*
 * Plays a three-pointer spin of the wheel against a fake server. Before a test begins, beforeEach
 * stocks nine plates, opens the window, sends the stocks and starts the spin, so both tests begin
 * with a request that awaits its answer. They then reply through answer and check where the
 * pointers rest or what the player holds.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { find, step, tap } from '../../../test/stage';
import { openClient } from '../../../test/stage/session';
import type { FakeServer } from '../../../test/stage/socket';
import { Director } from '../../core/screens/Director';
import { um } from '../../core/session/player';
import { Item } from '../../core/util/Item';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { launchers } from '../launchers';

const [PLATE, HORN] = [60055, 40008];
let server: FakeServer;
beforeEach(async () => {
  server = openClient([], {
    Item_Table: [PLATE, HORN].map((id) => ({ id, type: 4, bgcolor: 1 })),
    QlzlLottery_Table: Array.from({ length: 9 }, (_, i) => ({ id: i + 1, award: HORN, count: 1, select: [1, 2] })),
  });
  Director.repleaceView(Director.curView!);
  um().addItem(new Item(PLATE, 9));
  launchers.openQLZLView('', '');
  await vi.waitFor(() => find('startBtn'));
  step(400);
  tell();
  tap(find('maxBtn'));
  tap(find('maxBtn'));
  tap(find('startBtn'));
});
const tell = (): void => {
  const stocks = [5, 5, 1, 5, 5, 1, 5, 5, 1];
  server.last.say(Id.QlzlRes, new AppMsg.QlzlRes({ code: 1, lastCounts: stocks, gunID: 20063, wingID: 80005 }));
};
const answer = (results: number[]): void =>
  server.last.say(
    Id.QlzlLotteryRes,
    new AppMsg.QlzlLotteryRes({ code: 1, results, items: [{ itemId: HORN, count: 3 }] as never }),
  );
/**
 * A remainder keeps the sign of its dividend, so a turn is added before the second one: -40 and
 * 680 both give 320.
 */
const turn = (angle: number): number => ((Math.round(angle) % 360) + 360) % 360;

test('each pointer stops on the field that was booked for it', () => {
  expect(um().getItemById(PLATE)?.count).toBe(6);
  const results = [4, 9, 4];
  answer(results);
  step(6200);
  const { angle } = find('wheel');
  results.forEach((cell, i) => {
    // Fields lie 40 degrees apart, so field 4 is 120 past the wheel's own angle and field 9 is
    // 320, wherever the wheel came to rest.
    expect(turn(find(`point${i + 1}Bmp`).angle)).toBe(turn(angle + 40 * (cell - 1)));
  });
});

test('a refusal gives the plates back, and a window that closes in mid-spin has paid', () => {
  server.last.say(Id.QlzlLotteryRes, new AppMsg.QlzlLotteryRes({ code: 0 }));
  expect(um().getItemById(PLATE)?.count).toBe(9);
  tell();
  tap(find('startBtn'));
  answer([1, 2, 5]);
  // Far short of the 6200 that the full spin is given above.
  step(1000);
  Director.popView(false);
  expect(um().getItemById(HORN)?.count).toBe(3);
});
