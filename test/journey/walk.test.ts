import { afterAll, beforeAll, expect, test } from 'vitest';
import { killGame, Player, startGame, stopGame, tellServer } from './browser';

beforeAll(() => startGame(), 120_000);
afterAll(stopGame);

/** Only the own purse shows stones. */
const purseOf = async (player: Player): Promise<string> =>
  (await player.find('gemLab_num_0')) ? 'goldLab_num_0' : 'goldLab_num_1';
const shoot = async (player: Player): Promise<string> => {
  await player.see('shrinkBtn', undefined, 30_000);
  const purse = await purseOf(player);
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

test('a player goes to a pond where energy is played for, and has what the server counts', async () => {
  const player = await Player.open();
  await player.tap('tyBtn');
  await player.tap('btnLogin');
  await player.see('shrinkBtn');
  const id = await player.ownId();
  tellServer(`等级 ${id} 33 6`);
  tellServer(`给 ${id} 10005 900000000000`);
  tellServer(`去 ${id} 3001`);
  await player.see('energyBtn');
  const shown = await shoot(player);
  const purse = await purseOf(player);
  // The server tells the whole balance with every gift, this one of nothing.
  tellServer(`给 ${id} 10005 0`);
  await player.page.waitForTimeout(1000);
  expect((await player.see(purse)).text).toBe(shown);
  expect(player.errors).toEqual([]);
}, 120_000);
