/*
 * Lets players spend maps to light random numbers on a square board and pays for the lines they
 * fill. A use first checks the run, the gun and the maps, then lights numbers one by one on the
 * player's stored hunt. Rewards are gathered from the filled lines and, if nothing is dark any
 * more, from the board itself. A full board is replaced within the same request, so there is a
 * dark number whenever a use begins.
 */
import { PropEnum } from '../../src/config/enums/items';
import { T_BinGo_Table } from '../../src/config/rooms';
import type { Reward } from '../../src/config/table';
import type { AppMsg } from '../../src/proto';
import { pick } from '../calendar';
import { type Content, type Handlers, refuse } from '../connection';
import { type EventRow, runOf } from '../events';
import { game } from '../game';
import { Deed, happened } from '../news';
import { amountOf, giveAll, noted, type PlayerData, take } from '../player';
import { carryFor } from '../room/finds';

const MAP = 60_010;
const USES: readonly number[] = [1, 5];
/** Sides of the boards, one after the other. */
const SIDES = [2, 3, 4];

/** From Wednesday to Sunday. Its tab waits for a good gun. */
export const treasureHunt: EventRow = { name: 'treasureHunt', days: 5, every: 7, from: 2 };
const FROM_GUN = 23;
export const events = [treasureHunt];
export const canHunt = ({ maxGunId }: PlayerData): boolean => maxGunId >= FROM_GUN && !!runOf(treasureHunt);
// Map pieces are tied to the same condition as the board, so that they are found only by those who
// can play.
carryFor(PropEnum.MAP_PIECE, canHunt);

interface Hunt {
  /**
   * Counts on without end and picks the side by remainder: boards 0, 1, 2 have sides 2, 3, 4, and
   * board 3 has side 2 again.
   */
  board: number;
  lit: number[];
  lines: number[];
}
const huntOf = noted<Hunt>('hunt', () => ({ board: 0, lit: [], lines: [] }));
const sideOf = ({ board }: Hunt): number => SIDES[board % SIDES.length];

/** The lines through a number: its row, its column, and a diagonal it may lie on. */
const linesOf = (side: number, at: number): number[] => {
  // Lines are numbered from 1: rows first, then columns, then the two diagonals. With side 3,
  // number 4 is the centre and lies on 2, 5, 7 and 8. The reward table is asked by these numbers.
  const [row, column] = [Math.floor(at / side), at % side];
  const diagonals = [...(row === column ? [side * 2 + 1] : []), ...(row + column === side - 1 ? [side * 2 + 2] : [])];
  return [row + 1, side + column + 1, ...diagonals];
};
const rewardOf = (found?: { itemId: number; num: number }): Reward[] =>
  found ? [{ itemId: found.itemId, count: found.num }] : [];

const boardOf = (hunt: Hunt): Content<AppMsg.BingoInfoRes> => {
  const side = sideOf(hunt);
  const info = Array.from({ length: side * side }, (_, i) => ({ number: i, isLight: Number(hunt.lit.includes(i)) }));
  return { info, totalLines: hunt.lines.map((id) => ({ id })), used: side };
};
/** Lights a dark number by chance, and answers the lines that it fills. */
const light = (hunt: Hunt): { at: number; lines: number[] } => {
  const side = sideOf(hunt);
  const all = Array.from({ length: side * side }, (_, i) => i);
  // All dark numbers weigh the same. At least one has to be left, which the caller sees to by
  // limiting its count.
  const at = pick(
    all.filter((one) => !hunt.lit.includes(one)),
    () => 1,
  );
  // Has to come before `isFull`, which counts the new number as lit. As a number is lit once per
  // board, a line can fill only once.
  hunt.lit.push(at);
  const isFull = (line: number): boolean =>
    all.every((one) => hunt.lit.includes(one) || !linesOf(side, one).includes(line));
  const lines = linesOf(side, at).filter(isFull);
  hunt.lines.push(...lines);
  return { at, lines };
};

export const handlers: Handlers = {
  BingoInfoReq(session) {
    if (canHunt(session.player)) session.send('BingoInfoRes', boardOf(huntOf(session.player)));
  },
  BingoUseReq(session, { num }) {
    const { player } = session;
    const hunt = huntOf(player);
    const side = sideOf(hunt);
    // With side 3 and 8 numbers lit, a use of five lights and costs just one.
    const count = Math.min(num, side * side - hunt.lit.length);
    // Who asks for five has to hold five, though the last numbers may need fewer.
    const may = canHunt(player) && USES.includes(num) && amountOf(player, MAP) >= num;
    // `take` comes last, so a request that fails the other checks costs no maps.
    if (!may || !take(player, MAP, count)) return refuse(session);
    const found = Array.from({ length: count }, () => light(hunt));
    const lines = found.flatMap((one) => one.lines);
    const won = lines.flatMap((line) => rewardOf(T_BinGo_Table.getVO(side, line)));
    if (hunt.lit.length === side * side) {
      won.push(...rewardOf(T_BinGo_Table.getSuperByType(side)));
      // Done only after the line and board prizes are looked up, and before saving, so a full
      // board is never stored.
      Object.assign(hunt, { board: hunt.board + 1, lit: [], lines: [] });
    }
    giveAll(player, won);
    happened(player, Deed.JOIN_ACTIVITY, 4, count);
    game.save(player);
    // These numbers belong to the board just played, even if the hunt has moved on to the next.
    session.send('BingoUseRes', { indexs: found.map(({ at }) => ({ id: at })), lineRwd: lines.map((id) => ({ id })) });
  },
};
