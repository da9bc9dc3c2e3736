import { afterAll, beforeAll, expect, test } from 'vitest';
import { killGame, Player, startGame, stopGame } from './browser';

beforeAll(() => startGame(), 120_000);
afterAll(stopGame);

const shoot = async (player: Player): Promise<string> => {
  await player.see('shrinkBtn', undefined, 30_000);
  // Only the own purse shows stones.
  const purse = (await player.find('gemLab_num_0')) ? 'goldLab_num_0' : 'goldLab_num_1';
  const { text } = await player.see(purse);
  await player.page.mouse.move(700, 300);
  await player.page.mouse.down();
  await player.see(purse, new RegExp(`^(?!${text}$)`));
  await player.page.mouse.up();
  // Bullets still fly, and their answers are on the way.
  await player.page.waitForTimeout(3000);
  return (await player.see(purse)).text;
};

test('a guest goes fishing, comes back, and keeps his purse when the server dies', async () => {
  const player = await Player.open();
  await player.tap('tyBtn');
  await player.tap('btnLogin');
  // A newcomer is led into a pond at once.
  await shoot(player);
  await player.toHall();
  await player.tap('start_btn');
  const purse = await shoot(player);
  expect(player.errors).toEqual([]);
  await killGame();
  await player.see('start_btn', undefined, 30_000);
  await player.see('labelGoldNum', purse);
  await player.page.reload();
  await player.tap('btnLogin');
  await player.see('labelGoldNum', purse);
}, 240_000);
