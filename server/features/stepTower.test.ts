/*
 * Checks the step tower first with dice held fixed, where each payout is known to the coin, and
 * then with real dice over 10,000 games. A game is one request: the server takes the stake, plays
 * all turns and answers with one wheel a turn, whose id is the number of coins that left and whose
 * state is the pool marked. The second test rebuilds from these wheels how many coins were tossed.
 */
import { expect, test, vi } from 'vitest';
import { PropEnum } from '../../src/config/enums/items';
import { showHidden } from '../hiddenPanels';
import { Deed, happened } from '../news';
import { amountOf, give } from '../player';
import { atDesk, newGuest, testServer } from '../testServer';

const server = testServer();

test('a game costs its stake and pays its floors and every pool with three marks', async () => {
  const { client, player } = await newGuest(server.host);
  const purse = () => [amountOf(player, PropEnum.FORGE_STONE), amountOf(player, PropEnum.GOLD)];
  // Tops up to exactly 200, the cost of stake 11, so that the purse is empty after it.
  give(player, PropEnum.FORGE_STONE, 200 - purse()[0]);
  const [, coins] = purse();
  // Its window is open to few.
  client.send('GaoshengReq', { id: 10 });
  await client.next('CommonErr');
  showHidden(player, true);
  // Another tower deals its tasks now, not while the dice are held.
  happened(player, Deed.BE_HERE);
  // Nothing leaves the board: nine turns, all for the first pool.
  let calls = 0;
  // While all seven coins stay, a turn makes seven tosses and one pick. A toss of 0.9 keeps its
  // coin, as 0.9 * 3 isn't below 1, and each eighth call gives 0, which picks the first pool.
  vi.spyOn(Math, 'random').mockImplementation(() => (calls++ % 8 === 7 ? 0 : 0.9));
  const still = await client.ask('GaoshengReq', { id: 11 }, 'GaoshengRes');
  vi.restoreAllMocks();
  expect(still.wheels.map(({ id, state }) => [id | 0, Number(state)])).toEqual(Array(9).fill([0, 1]));
  expect(purse()).toEqual([0, coins + 300_000_000]);
  // Stake 11 used up the stones, so this game must be refused.
  client.send('GaoshengReq', { id: 10 });
  await client.next('CommonErr');
  give(player, PropEnum.FORGE_STONE, 100);
  // All leave at once, to the first floor.
  vi.spyOn(Math, 'random').mockReturnValue(0);
  await client.ask('GaoshengReq', { id: 10 }, 'GaoshengRes');
  vi.restoreAllMocks();
  // Seven coins bring 18,000,000 each, 126,000,000 in all; the single mark of this one turn adds
  // nothing.
  expect(purse()).toEqual([0, coins + 300_000_000 + 7 * 3 * 6_000_000]);
});

test('coins leave one in three, and marks fall as rarely as their pools are great', async () => {
  const { player } = await newGuest(server.host);
  showHidden(player, true);
  const { handlers } = await import('./stepTower');
  const { session, heard } = atDesk(player);
  const marks = [0, 0, 0, 0];
  let [tossed, gone] = [0, 0];
  for (let i = 0; i < 10_000; i++) {
    give(player, PropEnum.FORGE_STONE, 100);
    handlers.GaoshengReq?.(session, { id: 10 });
    let board = 7;
    for (const { id, state } of heard<{ wheels: { id: number; state: number }[] }>('GaoshengRes').wheels) {
      marks[state - 1]++;
      // Each coin still on the board is tossed once a turn, so the board must shrink after it has
      // been counted.
      tossed += board;
      gone += id;
      board -= id;
    }
  }
  const turns = marks.reduce((sum, count) => sum + count);
  marks.forEach((count, i) => {
    // The pools weigh 4, 3, 2 and 1 of 10, so their shares should be 0.4, 0.3, 0.2 and 0.1.
    expect(Math.abs(count / turns - (4 - i) / 10)).toBeLessThan(0.015);
  });
  expect(Math.abs(gone / tossed - 1 / 3)).toBeLessThan(0.015);
});
