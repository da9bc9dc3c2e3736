/*
 * Checks the wheel's motion step by step, and then the whole way from a claim to its prize against
 * a fake server. The second part runs on a stage whose time is moved on by hand with `step`, so
 * the waits of the show can be crossed in a moment.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { find, step, tap } from '../../../test/stage';
import { openClient } from '../../../test/stage/session';
import type { FakeServer } from '../../../test/stage/socket';
import { Director } from '../../core/screens/Director';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { launchers } from '../launchers';
import { HyflSubWheel } from './HyflSubWheel';

// The first row: 280 × 86/30 is the first speed above 800, 800 × 21/30 the first angle past 540,
// and braking over 740 degrees takes 1.85 seconds, so 56 steps.
test.each([
  [20, 86 + 21 + 56, 740],
  [180, 86 + 21 + 68, 900],
  [200, 86 + 21 + 42, 560],
  [360, undefined, 720],
])('a wheel that shall stop at %i° takes %i steps and rests at %i°', (endAngle, steps, rest) => {
  const angles: number[] = [];
  const wheel = new HyflSubWheel({ endAngle, cirAcc: 280, onUpdate: (angle) => angles.push(angle) });
  while (!wheel.update());
  expect(angles.at(-1)).toBe(rest);
  // One more update than the phases take: it sets the exact end angle after braking.
  if (steps) expect(angles).toHaveLength(steps + 1);
});

let server: FakeServer;
const COINS = 10001;
beforeEach(async () => {
  server = openClient([], { Item_Table: [{ id: COINS, type: 1 }] });
  Director.repleaceView(Director.curView!);
  launchers.openHYFLView();
  await vi.waitFor(() => find('itemGroup'));
  step(400);
});
const state = { baseGold: 100, dayLimit: 5, wheelMax: 7, wheelPro: 7, diceMax: 10, dicePro: 3 };

/**
 * The answer names type 0, the wheel, and 40 × 100 gives the 4000 coins.
 */
const spin = (): void => {
  server.last.say(Id.HyflInfoRes, new AppMsg.HyflInfoRes(state));
  tap(find('getBtn'));
  const addItem = [{ itemId: COINS, count: 4000 }];
  server.last.say(Id.HyflGetAwardRes, new AppMsg.HyflGetAwardRes({ type: 0, bet: 40, addItem, info: state } as never));
};
const seesPrize = async (): Promise<void> => {
  const tips = await vi.waitFor(() => find('tipsLab'));
  step(400);
  expect(tips.visible).toBe(true);
};

test('the wheel starts by itself, and its prize comes up once it stands', async () => {
  spin();
  // The wheel starts after 10 seconds and spins for about 5, so after 12 there can be no prize
  // yet.
  step(12_000);
  expect(() => find('tipsLab')).toThrow();
  step(12_000);
  await seesPrize();
});

test('a tap starts the wheel at once', async () => {
  spin();
  step(1000);
  tap(await vi.waitFor(() => find('realBtn')));
  // Too short for a wheel that had waited its 10 seconds, so the prize shows that the tap counted.
  step(11_000);
  await seesPrize();
});
