/*
 * Starts the game through the dev script instead of the default start and checks that a browser
 * reaches the login without errors.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { Player, serverSays, startGame, stopGame } from './browser';

beforeAll(async () => {
  await startGame(['tools/dev.mjs']);
  await serverSays(/Local:/);
});
afterAll(stopGame);

test('whoever works on the game gets to its login', async () => {
  const player = await Player.open();
  await player.see('tyBtn');
  expect(player.errors).toEqual([]);
});
