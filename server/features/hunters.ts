/*
 * Holds a daily contest with a board for each boss, ranked by the coins of a single catch, and a
 * board of luck, ranked by how many times its gun's cost a catch was worth. The watcher of room
 * news enters catches, the handlers and ranks show the boards together with the server's own
 * rivals, and settle pays the places. The order of the bosses comes from the sums on their boards
 * and also decides which prize table goes with which boss.
 */
import {
  T_SLBBoss1Rank_Table,
  T_SLBBoss2Rank_Table,
  T_SLBBoss3Rank_Table,
  T_SLBLuckyRank_Table,
} from '../../src/config/activities';
import { Board, momentOf, rivalsUpTo } from '../boards';
import { nowSeconds } from '../clock';
import type { Handlers, Session } from '../connection';
import type { EventRow } from '../events';
import { payPlaces } from '../places';
import { watch } from '../room/news';
import { isNamedAlike } from '../words';

/** The bosses of the contest, each in all rooms where it swims, with what the best hunter of the server's own wins from each in a day. */
const BOSSES = [
  [1240, 6e11],
  [1250, 5e11],
  [1248, 4.2e11],
  [1259, 3.6e11],
  [1265, 3e11],
] as const;
const LUCK = 122;
const LUCKIEST = 9000;
/**
 * Limits both the lists that are shown and the places that add to a boss's total.
 */
const PLACES = 100;
/** From here on a catch stands on a board. */
const LEAST = { coins: 1e10, multiple: 2000, gun: 5e7 };
/** So many shots' worth make a moment to remember. */
const STARRY = 1000;
/**
 * Goes by a boss's standing and not by its number: the first table belongs to whichever boss
 * leads. Bosses behind the third pay nothing.
 */
const PRIZES = [T_SLBBoss1Rank_Table, T_SLBBoss2Rank_Table, T_SLBBoss3Rank_Table];
const bandsOf = (table: (typeof PRIZES)[number]) => table.getAllVo().map(({ id, award }) => ({ rank: id, award }));

/** Each day has its hunters. */
const day: EventRow = {
  name: 'hunters',
  days: 1,
  every: 1,
  settle({ no }) {
    // The number of the run is passed on, so that bosses are ranked by the day being settled and
    // not by the one that has begun.
    for (const [at, { board }] of standing(no).slice(0, PRIZES.length).entries()) {
      payPlaces(board, no, bandsOf(PRIZES[at]), '猎人对决');
    }
    payPlaces(luck, no, bandsOf(T_SLBLuckyRank_Table), '幸运捕猎');
  },
};
export const events = [day];
/**
 * Made after day, which each board needs. settle above reads them in turn, so it can only run once
 * this module has loaded.
 */
const boards = BOSSES.map(([boss, best]) => ({
  boss,
  board: new Board(`hunters ${boss}`, day, rivalsUpTo(`hunters ${boss} rivals`, best), LEAST.coins),
}));
const luck = new Board('lucky hunters', day, rivalsUpTo('lucky rivals', LUCKIEST, momentOf), LEAST.multiple);

const totalOf = (board: Board, run?: number): number =>
  board
    .places(run)
    .slice(0, PLACES)
    .reduce((sum, [, { value }]) => sum + value, 0);
/** The bosses by what their best hunters have won from them. */
const standing = (run?: number) =>
  boards.map((one) => ({ ...one, total: totalOf(one.board, run) })).sort((a, b) => b.total - a.total);

/** Gun, score and boss, as the screen reads them. */
const told = (gun: number, score: number, boss: number): string => JSON.stringify([0, gun, score, boss]);
/**
 * Entries that bring no otherParam get one made up from their value and place, so that the screen
 * can show a gun and a boss for them too.
 */
const listOf = ({ player }: Session, board: Board, fallback: (value: number, place: number) => string) => ({
  ranklist: board
    .listFor(player, PLACES)
    .map((entry, i) => ({ ...entry, otherParam: entry.otherParam ?? fallback(Number(entry.rankValue), i) })),
});
/** Guns of the server's own hunters. */
const GUNS = [1e9, 5e8, 2e8, 1e8, 5e7];
/**
 * Guns repeat after five places: place 7, counted from 0, gets the third gun, 2e8.
 */
const gunAt = (place: number): number => GUNS[place % GUNS.length];

watch({
  caught({ player, room, purse, connection }, { kind }, coins, gun) {
    // A gun without cost must be turned away before the division below.
    if (!kind.isBoss || purse !== 'coins' || !gun || !coins) return;
    const multiple = Math.floor(coins / gun);
    // A boss may have another number in other rooms: a catch of 1238 counts for 1240. The entry
    // still keeps the number that was caught.
    const own = boards.find(({ boss }) => isNamedAlike(kind.id, boss))?.board;
    // Only a better catch replaces a hunter's own; an equal one leaves the earlier entry in place.
    if (own && coins >= LEAST.coins && coins > own.valueOf(player.id))
      own.enter(player, coins, { other: told(gun, coins, kind.id) });
    // Open to bosses without a board of their own too. With both limits, the smallest catch that
    // counts is 2000 × 5e7 = 1e11 coins.
    if (multiple >= LEAST.multiple && gun >= LEAST.gun && multiple > luck.valueOf(player.id)) {
      luck.enter(player, multiple, { other: told(gun, multiple, kind.id) });
    }
    // Apart from the boards: a multiple of 1500 is shown to its hunter as a record, though it is
    // too small for the board of luck.
    if (multiple < STARRY || room.type > 8001) return;
    const record = { name: player.name, bossId: kind.id, cost: gun, rate: multiple, win: coins, time: nowSeconds() };
    connection?.send('SLBBossRecordPush', { record });
  },
});

export const ranks = {
  [LUCK]: (session: Session) =>
    listOf(session, luck, (value, i) => told(gunAt(i), value, BOSSES[i % BOSSES.length][0])),
};
export const handlers: Handlers = {
  SLBFirstInfoReq: (session) => session.send('SLBFirstInfoRes', { bossVoids: standing().map(({ boss }) => boss) }),
  SLBInfoReq(session) {
    const leaders = standing().slice(0, PRIZES.length);
    session.send('SLBInfoRes', {
      bossVoids: leaders.map(({ boss }) => boss),
      scores: leaders.map(({ total }) => total),
    });
  },
  SLBBossRankReq(session, { bossvoid }) {
    // Compared exactly, unlike a catch: only the numbers in BOSSES are answered here.
    const board = boards.find(({ boss }) => boss === bossvoid)?.board;
    if (!board) return;
    const list = listOf(session, board, (value, i) => told(gunAt(i), value, bossvoid));
    session.send('SLBBossRankRes', { ...list, bossvoid });
  },
};
