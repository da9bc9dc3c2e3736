/*
 * Draws results from the server's bonus games and adds them up with the functions from the
 * client's game folders, so that the sum on screen equals the rate that is paid. SHOWN pairs a
 * game type with its sum, and the one test runs 2000 draws through each pair.
 */
import { beforeAll, expect, test } from 'vitest';
import { BONUSES } from '../../server/room/bonus';
import { FunctionKillType as Game } from '../../src/config/enums/pond';
import { T_Luckywheel_Table } from '../../src/config/rooms';
import { loadTables, parseTables } from '../../src/config/tables';
import { spellsOf } from '../../src/room/games/digits/spells';
import { hitsOf, type Stops, turnsOf } from '../../src/room/games/lamps/turns';
import { floorsOf, sumOf } from '../../src/room/games/tower/floors';
import { type Stops as Cells, worthOf } from '../../src/room/games/wheel/ring';

beforeAll(async () => {
  await loadTables();
  parseTables();
});

const lamps = (gid: Game) => (param: Stops) => {
  // Read at each call: SHOWN is built while the file loads, before beforeAll has parsed the
  // tables.
  const worth = T_Luckywheel_Table.getDatasByGameid(gid);
  return hitsOf(turnsOf(param)).reduce((sum, times, i) => sum + times * worth[i].num, 0);
};
/** What a game's screen adds up from what the server tells it. */
const SHOWN: [type: Game, shown: (param: never) => number][] = [
  [
    Game.LUCKY_TGT,
    (param: { f_iBasePoint_20_4: number[] }) =>
      spellsOf(param.f_iBasePoint_20_4).reduce((sum, { score }) => sum + score, 0),
  ],
  [Game.LUCKY_TURN_1, lamps(Game.LUCKY_TURN_1)],
  [Game.LUCKY_TURN_2, lamps(Game.LUCKY_TURN_2)],
  [Game.LUCKY_WHEEL_1, (param: Cells) => worthOf(Game.LUCKY_WHEEL_1, param).total],
  [Game.LUCKY_WHEEL_2, (param: Cells) => worthOf(Game.LUCKY_WHEEL_2, param).total],
  [Game.LUCKY_YH, (param: number[][]) => floorsOf(param).reduce((sum, floor) => sum + sumOf(floor), 0)],
];

test.each(SHOWN)('game %i shows what it pays', (type, shown) => {
  const { bonus } = BONUSES.find((one) => one.type === type)!;
  for (let game = 0; game < 2000; game++) {
    const { rate, param } = bonus.draw(300 + 10 * (game % 400), 100);
    // The param stands on both sides so that a failing draw prints its input.
    expect([shown(param as never), param]).toEqual([rate, param]);
  }
});
