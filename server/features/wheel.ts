/*
 * Runs a wheel of nine cells with limited stock, on which a player turns up to three pointers for
 * one plate each. The wing and the gun have to be chosen before the first draw. A draw takes the
 * plates, reduces the stock cell by cell and hands over the prizes. Once the artifact is drawn,
 * everything left on the wheel is given too, and no further draw is possible in that run.
 */
import { type T_QlzlLottery, T_QlzlLottery_Table } from '../../src/config/draws';
import { together } from '../../src/config/together';
import { pick } from '../calendar';
import type { Handlers, Session } from '../connection';
import { type EventRow, runOf, stateOf } from '../events';
import { game } from '../game';
import { Deed, happened } from '../news';
import type { Given, Offer } from '../offers';
import { playerOrder } from '../orders';
import { give, type PlayerData, take } from '../player';
import { hand } from '../prizes';
import { countBought } from '../purchases';

/** Its number in the activity center. */
const TAB = 13;
const PLATE = 60055;
const [REFUSED, DONE] = [0, 1];
const [STATE, DRAW, CHOOSE] = [1, 2, 3];
/**
 * Cells are numbered from 1 while `drawn` and `CHANCES` start at 0, hence `id - 1` wherever they
 * are read.
 */
const [WING, GUN, ARTIFACT] = [3, 6, 9];
const GRAND = [WING, GUN, ARTIFACT];
const POINTERS = 3;
const STOCK = 5;
const WEEKLY = 194;
const PLATES = [195, 196, 197, 198, 199];
/** In percent, by cell. */
const CHANCES = [16, 16, 3, 16, 16, 3, 12, 16, 3];

interface Wheel {
  drawn: number[];
  /** The chosen wing and gun, by their cells. */
  chosen: Record<number, number>;
}
const fresh = (): Wheel => ({ drawn: CHANCES.map(() => 0), chosen: { [WING]: 0, [GUN]: 0 } });
/**
 * Open for one week out of two.
 */
export const wheel: EventRow<Wheel> = { name: 'wheel', days: 7, every: 14, from: 7 };
export const events = [wheel];
const stateFor = (player: PlayerData): Wheel | undefined => stateOf(player, wheel, fresh);

const cells = (): readonly T_QlzlLottery[] => T_QlzlLottery_Table.getAllVo();
/**
 * A grand cell holds one prize and the others five, so a fresh wheel has 3 + 6 × 5 = 33; a plain
 * cell drawn twice has 3 left.
 */
const stockOf = ({ drawn }: Wheel, id: number): number => (GRAND.includes(id) ? 1 : STOCK) - drawn[id - 1];
const hasBought = (player: PlayerData): boolean => countBought(player, WEEKLY) > 0;
/** With the artifact comes all that is left. */
const isWon = (state: Wheel): boolean => stockOf(state, ARTIFACT) <= 0;

const tell = (session: Session): void => {
  const state = stateFor(session.player);
  if (!state) {
    session.send('QlzlRes', { code: REFUSED });
    return;
  }
  session.send('QlzlRes', {
    code: DONE,
    lastCounts: cells().map(({ id }) => stockOf(state, id)),
    gunID: state.chosen[GUN],
    wingID: state.chosen[WING],
    isBuyWeek: Number(hasBought(session.player)),
  });
};
const may = (): boolean => !!runOf(wheel);
export const offers: Record<number, Offer> = {
  [WEEKLY]: { times: 1, per: 'week', may, bought: tell },
  ...Object.fromEntries(PLATES.map((id) => [id, { may, bought: tell }])),
};

/** Where somebody's next pointers stop, by order. */
const wished = new Map<number, number[]>();
const drawOne = (state: Wheel, wish = 0): number => {
  // Sold-out cells drop out, and the weights of the rest count only against each other. Callers
  // stop once the artifact is gone, so at least its cell is open here.
  const open = cells().filter(({ id }) => stockOf(state, id) > 0);
  // A wish of 0 matches no cell, and one for a sold-out cell isn't met either; both fall back to
  // the weighted pick.
  const { id } = open.find((cell) => cell.id === wish) ?? pick(open, (cell) => CHANCES[cell.id - 1]);
  state.drawn[id - 1]++;
  return id;
};
const win = (player: PlayerData, { chosen }: Wheel, id: number, times = 1): Given => {
  const { award, count, select } = cells()[id - 1];
  // Wing and gun give the player's choice, the artifact the first entry of its list, other cells
  // their fixed award. Three left of a cell that holds 2 make 6.
  return hand(player, chosen[id] || (id === ARTIFACT ? select[0] : award), count * times);
};

export const orders = {
  青龙: playerOrder(
    '青龙 玩家ID 格 …：他下一次青龙之轮的指针停在这些格上；3 翅膀，6 炮台，9 神器',
    (player, ...cells) => {
      // Held in memory only, and a later order for the same player replaces the earlier one.
      wished.set(player.id, cells);
      return `${player.name} 的指针已定`;
    },
  ),
};

export const handlers: Handlers = {
  QlzlReq(session, { type, param }) {
    const { player } = session;
    const state = stateFor(player);
    if (type === STATE) tell(session);
    if (type === CHOOSE) {
      // The client sends only the item, and the cell is found by it; the artifact is left out
      // because it can't be chosen.
      const cell = cells().find(({ id, select }) => id !== ARTIFACT && select.includes(param));
      const may = state && cell && stockOf(state, cell.id) > 0;
      // The choice may change for as long as that cell still has its prize.
      if (may) state.chosen[cell.id] = param;
      game.save(player);
      session.send('QlzlSelectRes', { code: may ? DONE : REFUSED, propID: param });
    }
    if (type !== DRAW) return;
    const isReady = state?.chosen[WING] && state.chosen[GUN] && !isWon(state);
    // The plates are taken in the last condition, so a missing choice or a wrong number of
    // pointers costs nothing.
    if (!isReady || !(param >= 1 && param <= POINTERS) || !take(player, PLATE, param)) {
      session.send('QlzlLotteryRes', { code: REFUSED });
      return;
    }
    const results: number[] = [];
    const wishes = wished.get(player.id) ?? [];
    // The order is good for one draw: wishes beyond its pointers are dropped.
    wished.delete(player.id);
    // If the second of three pointers hits the artifact, the loop ends with two results and one
    // plate goes back.
    while (results.length < param && !isWon(state)) results.push(drawOne(state, wishes.shift()));
    const items = results.map((id) => win(player, state, id));
    // What was paid for and not turned any more comes back.
    const unused = param - results.length;
    if (unused) {
      give(player, PLATE, unused);
      items.push({ itemId: PLATE, count: unused, expried: 0 });
    }
    if (isWon(state)) {
      for (const { id } of cells()) {
        // Read before `drawn` is raised: the same number is handed out and then booked as drawn,
        // which leaves each cell at 0.
        const stock = stockOf(state, id);
        if (stock > 0) items.push(win(player, state, id, stock));
        state.drawn[id - 1] += Math.max(0, stock);
      }
    }
    game.save(player);
    happened(player, Deed.JOIN_ACTIVITY, TAB, results.length);
    // `results` keeps one cell for each pointer in order, while `items` is merged and also holds
    // returned plates and leftovers.
    session.send('QlzlLotteryRes', { code: DONE, results, items: together(items) });
  },
};
