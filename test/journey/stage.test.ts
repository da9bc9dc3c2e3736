import { afterAll, beforeAll, expect, test } from 'vitest';
import { Player, startGame, stopGame } from './browser';

beforeAll(() => startGame());
afterAll(stopGame);

test('the pond lives, the gun fires, and a window reads what is typed', async () => {
  const player = await Player.open('/stage.html');
  await player.see('openBtn');
  await player.page.mouse.move(500, 300);
  await player.page.mouse.down();
  await player.see('net');
  await player.shot('stage');
  await player.page.mouse.up();
  await player.tap('openBtn');
  await player.see('verses', '春眠不觉晓');
  await player.shot('stage-window');
  await player.tap('writeBtn');
  await player.type('nameInput', '小海螺');
  await player.see('echoLab', '你好，小海螺！');
  await player.shot('stage-input');
  // Who turns his phone to write still sees all of it.
  await player.page.setViewportSize({ width: 640, height: 720 });
  await player.page.waitForFunction(() => document.querySelector('canvas')?.getBoundingClientRect().width === 640);
  await player.tap('closeBtn');
  await player.gone('echoLab');
  expect(player.errors).toEqual([]);
});
