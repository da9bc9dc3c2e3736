/*
 * Checks that one catch can lift a player over several levels, with a message and a gift for each.
 * The catch is reported straight to the room's watchers, so no shot has to hit.
 */
import { expect, test } from 'vitest';
import type { T_Fish } from '../../src/config/fish';
import { report } from '../room/news';
import { seatOf } from '../room/rooms';
import { enter, newGuest, testServer } from '../testServer';

const server = testServer();

test('a great catch brings every level that it is good for, each with its gifts', async () => {
  const guest = await newGuest(server.host);
  const { room } = await enter(guest);
  const { player } = guest;
  const before = player.coins;
  const seat = seatOf(player.id)!;
  // The levels read only `score` of the fish, so the rest is cast away.
  report(seat, (watcher) => watcher.caught?.(seat, { kind: { score: 1500 } as T_Fish } as never, 0, 0));
  const reached = [await room.next('LevelUp'), await room.next('LevelUp'), await room.next('LevelUp')];
  expect(reached.map(({ oldLevel, newLevel }) => [oldLevel, newLevel])).toEqual([
    [1, 2],
    [2, 3],
    [3, 4],
  ]);
  // One gift for each of the three levels left behind, 1.65e8 coins together.
  expect([player.roleLevel, player.coins - before]).toEqual([4, 5e7 + 5.5e7 + 6e7]);
});
