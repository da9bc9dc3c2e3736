/*
 * Checks the board game over a whole small board, then the conditions under which its map pieces
 * turn up. A new run begins before each test, so days can be skipped without disturbing the next
 * one.
 */
import { beforeEach, expect, test } from 'vitest';
import { PATHS } from '../../src/config/data/paths';
import { PropEnum } from '../../src/config/enums/items';
import { T_Fish_Table } from '../../src/config/fish';
import { skipDays } from '../days';
import { beginNow } from '../events';
import { amountOf, give } from '../player';
import { drops } from '../room/drops';
import { wayOf } from '../room/Pond';
import { Room } from '../room/Room';
import { newGuest, testServer } from '../testServer';
import { treasureHunt } from './treasureHunt';

const server = testServer();
beforeEach(() => beginNow(treasureHunt));

const MAP = 60010;
const newHunter = async (maxGunId: number) => {
  const guest = await newGuest(server.host);
  Object.assign(guest.player, { maxGunId });
  return guest;
};

test('each map lights one number, each line pays once, and a full board makes room for a larger one', async () => {
  const { client, player } = await newHunter(23);
  give(player, MAP, 9);
  const use = (num: number) => client.ask('BingoUseReq', { num }, 'BingoUseRes');
  const first = await use(1);
  // Three numbers are dark after the first use, so asking for five costs three: 9 - 1 - 3 leaves 5
  // maps.
  const rest = await use(5);
  const lit = [...first.indexs, ...rest.indexs].map(({ id }) => id).sort();
  expect([lit, amountOf(player, MAP)]).toEqual([[0, 1, 2, 3], 5]);
  // A board of side 2 has two rows, two columns and two diagonals. All six are told across both
  // answers, none twice.
  expect([...first.lineRwd, ...rest.lineRwd].map(({ id }) => id).sort()).toEqual([1, 2, 3, 4, 5, 6]);
  // The prizes of two lines and of the board.
  expect([40008, 60016, 50008].map((id) => amountOf(player, id))).toEqual([4, 8, 1]);
  const { used, info, totalLines } = await client.ask('BingoInfoReq', {}, 'BingoInfoRes');
  // The full board has already given way to one of side 3, with nine dark numbers and no lines.
  expect([used, info.length, info.some(({ isLight }) => isLight), totalLines]).toEqual([3, 9, false, []]);
});

const KNOWN_FOR_MAPS = 122;

// A run has five days, so four days on is its last and five days on is past it. Gun 22 is one
// short of what is needed.
test.each([
  { gun: 23, days: 4, isOpen: true },
  { gun: 22, days: 4, isOpen: false },
  { gun: 23, days: 5, isOpen: false },
])('with gun $gun after $days days, fragments come just as their board does', async ({ gun, days, isOpen }) => {
  const { client, player } = await newHunter(gun);
  skipDays(days);
  const { info } = await client.ask('ActivityCenter', {}, 'ActivityCenter');
  const seat = new Room(1, 4, true).sit(player)!;
  const fish = seat.room.pond.put(T_Fish_Table.getVoByKey(KNOWN_FOR_MAPS)!, wayOf(PATHS[0].id)!);
  const found = drops(seat, fish, 1e9, 1e12).some(({ itemId }) => itemId === PropEnum.MAP_PIECE);
  // The tab and the drop are compared together, since pieces without an open board, or the
  // reverse, would be wrong.
  expect([info.some(({ id }) => id === 4), found]).toEqual([isOpen, isOpen]);
});
