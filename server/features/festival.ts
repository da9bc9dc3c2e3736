/*
 * Runs the festival's draws and lets its boss carry tickets. A ticket's worth is the mean worth of
 * a draw, worked out from prizes, odds and shop prices, and it sets how often the boss drops one.
 * A draw takes tickets, gives prizes and points, and passes the new total of points on to the
 * board.
 */
import { T_Year_Base_Table, T_Year_ExShop_Table } from '../../src/config/activities';
import { DRAW_ODDS, festivals } from '../../src/config/festivals';
import type { Lasting } from '../../src/config/seasons';
import type { Pair } from '../../src/config/table';
import { pick, toRewards } from '../calendar';
import { type Handlers, refuse, type Session } from '../connection';
import { tellDue } from '../due';
import { bandsOf, board, feast, festivalNow, noNow, opensFor, openTo, runNow } from '../festival';
import { game } from '../game';
import { Deed, happened } from '../news';
import { leadersOf } from '../places';
import { giveAll, take } from '../player';
import { Power } from '../powers';
import { carry } from '../room/drops';
import { invite } from '../room/visits';
import { lazy, sumOf } from '../sums';
import { coinsIn } from '../worth';

const RANK = 15;
/** Tickets are so much of what the boss pays; with big guns every second catch has one. */
const PART = 0.25;
/**
 * The highest chance of a ticket. It is reached when the catch pays twice the worth of a draw, as
 * 0.25 * 2 is 0.5.
 */
const LUCK = 0.5;
const ROOMS: ReadonlySet<number> = new Set([3, 4, 6, 7, 3001]);

export const events = [feast];
export const ranks = { [RANK]: ({ player }: Session) => leadersOf(board, player, bandsOf(noNow())) };

const bossNow = (): number => (runNow() ? festivalNow().boss : 0);
invite({ rooms: ROOMS, kindId: bossNow });

const worthOf = (itemId: number, count: number): number => coinsIn([{ itemId, count }]);
/** What a draw brings by its odds. All dresses are alike in that, and a treasure counts as the best it is exchanged for. */
const drawWorth = lazy(() => {
  const treasure = Math.max(
    ...T_Year_ExShop_Table.getAllVo().map(({ award1, price }) => {
      // An award is written as id and count, so `5_2` means two of item 5.
      const [itemId, count] = award1.split('_').map(Number);
      return worthOf(itemId, count) / price;
    }),
  );
  const prizes = T_Year_Base_Table.getVoByKey(1)!.yhAward1.map(([itemId, count]) =>
    itemId === festivals[0].treasure ? treasure * count : worthOf(itemId, count),
  );
  // The mean weighted by the odds: worths of 10 and 100 with odds of 3 and 1 give 130 / 4, or
  // 32.5.
  return sumOf(prizes.map((worth, i) => worth * DRAW_ODDS[i])) / sumOf(DRAW_ODDS);
});
carry({
  // A function, because the ticket changes with the dress while the server runs.
  itemId: () => festivalNow().ticket,
  // Who can't open the window has no use for them.
  chance: ({ room, player }, { kind }, _price, coins) =>
    ROOMS.has(room.type) && opensFor(player) && kind.id === bossNow()
      ? Math.min(LUCK, (PART * coins) / drawWorth())
      : 0,
  more: Power.MoreFestivalTickets,
  worth: drawWorth,
});

// ── Answers ──────────────────────────────────────────────────────────────────

const range = (low: number, high: number): number => Math.round(low + Math.random() * (high - low));

export const handlers: Handlers = {
  YearFireReq(session, { num }) {
    const { player } = session;
    const state = openTo(player);
    const { ticket, score } = festivalNow();
    // `take` comes last, since it changes the bag: a wrong number or a closed window costs no
    // tickets.
    if (!state || ![1, 10].includes(num) || !take(player, ticket, num)) return refuse(session);
    const base = T_Year_Base_Table.getVoByKey(1)!;
    const pool: readonly Lasting[] = base[`yhAward${noNow()}`];
    const [low, high] = base.yhScore;
    const prizes = Array.from({ length: num }, () => pick(pool, (_, i) => DRAW_ODDS[i]));
    const scores = prizes.map(() => range(low, high));
    giveAll(
      player,
      toRewards([...prizes.map(([id, count]): Pair => [id, count]), ...scores.map((n): Pair => [score, n])]),
    );
    // The board is given the sum of all points in this run, not those of this draw.
    state.score += scores.reduce((sum, n) => sum + n, 0);
    board.enter(player, state.score);
    happened(player, Deed.DRAW_FESTIVAL, 0, num);
    game.save(player);
    // `indexOf` finds a prize by identity, so the drawn entries have to be those of the pool
    // itself and not copies.
    session.send('YearFireRes', { awards: prizes.map((prize) => pool.indexOf(prize)), scores });
    tellDue(player);
  },
};
