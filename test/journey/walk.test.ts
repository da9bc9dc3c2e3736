import { afterAll, beforeAll, expect, test } from 'vitest';
import { Player, startGame, stopGame } from './browser';

beforeAll(() => startGame(), 60_000);
afterAll(stopGame);

test('a guest logs in, goes fishing, pays for the shots and comes back', async () => {
  const player = await Player.open();
  await player.tap('tyBtn');
  await player.tap('btnLogin');
  await player.tap('btnStart');
  await player.see('btnExit', undefined, 30_000);
  const { text } = await player.see('coinsLab');
  await player.page.mouse.move(700, 300);
  await player.page.mouse.down();
  await player.see('coinsLab', new RegExp(`^(?!${text}$)`));
  await player.page.mouse.up();
  await player.tap('btnExit');
  await player.tap('okBtn');
  await player.see('btnStart');
  expect(player.errors).toEqual([]);
}, 90_000);
