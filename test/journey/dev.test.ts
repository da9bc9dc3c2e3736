import { afterAll, beforeAll, expect, test } from 'vitest';
import { Player, serverSays, startGame, stopGame } from './browser';

beforeAll(async () => {
  await startGame(['tools/dev.mjs']);
  await serverSays(/Local:/, 60_000);
}, 120_000);
afterAll(stopGame);

test('whoever works on the game gets to its login', async () => {
  const player = await Player.open();
  await player.see('tyBtn', undefined, 120_000);
  expect(player.errors).toEqual([]);
}, 180_000);
