import { afterAll, beforeAll, expect, test } from 'vitest';
import { Player, startGame, stopGame } from './browser';

beforeAll(() => startGame());
afterAll(stopGame);

test('the pond lives, the gun fires, and a window reads what is typed', async () => {
  const player = await Player.open('/stage.html');
  const { page } = player;
  await player.see('openBtn');
  const finger = await page.context().newCDPSession(page);
  await finger.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x: 500, y: 300 }] });
  await player.see('net');
  await player.shot('stage');
  // The phone takes the finger away: no handler may break at that.
  await finger.send('Input.dispatchTouchEvent', { type: 'touchCancel', touchPoints: [] });
  await player.tap('openBtn');
  await player.see('verses', '春眠不觉晓');
  await player.shot('stage-window');
  await player.tap('writeBtn');
  await player.type('nameInput', '小海螺');
  await player.see('echoLab', '你好，小海螺！');
  await player.shot('stage-input');
  // Who turns his phone to write sees all of the stage, and has it back in full as soon as the keyboard goes.
  for (const [height, width] of [
    [180, 320],
    [720, 640],
  ]) {
    await page.setViewportSize({ width: 640, height });
    await page.waitForFunction((w) => document.querySelector('canvas')?.getBoundingClientRect().width === w, width);
  }
  await player.tap('closeBtn');
  await player.gone('echoLab');
  expect(player.errors).toEqual([]);
});
