/*
 * Runs a draw event in rounds over a board of cells with limited stock, some of them grand prizes
 * whose reward the player picks beforehand. A round ends when the last grand prize is drawn; the
 * other cells are then handed out and board, luck and choices begin anew. The number of all draws
 * outlives the rounds and drives the tasks, whose unclaimed rewards are mailed at the close.
 * Stock, choices and task status are worked out from the stored state whenever they are needed.
 */
import { type T_GunWingDraw, T_GunWingDraw_Table, T_GunWingDrawTask_Table } from '../../src/config/draws';
import { EVENTS } from '../../src/config/eventList';
import { shelfOf } from '../../src/config/general';
import { together } from '../../src/config/together';
import { pick, toRewards } from '../calendar';
import { dayNumber } from '../clock';
import type { Handlers, Session } from '../connection';
import { type Due, dotsOf, tellDue } from '../due';
import { type EventRow, listed, runOf, stateOf, turnOf } from '../events';
import { game } from '../game';
import { sendLeft } from '../mails';
import type { Given, Offer } from '../offers';
import { boughtOf } from '../packs';
import { amountOf, give, type PlayerData, take } from '../player';
import { hand } from '../prizes';
import { DUE, standing } from '../taskCounts';

const RED = EVENTS.wishes.red;
const COIN = 62001;
const PRICE = 10;
const SEASONS = 3;
const SHELF = 1701;
const [REFUSED, DONE] = [0, 1];
/** With so much luck a draw brings a grand prize for sure. */
const SURE = [30, 60, 120];
/** What is lent comes first, most of the boxes in the later draws of a round; the grand prizes by their tier. */
const LENT = 30;
/**
 * Weights by item for plain cells; an item not listed here weighs `LENT`.
 */
const BOXES: Readonly<Record<number, number>> = { 40030: 20, 40022: 12, 40033: 20 };
/**
 * Weights by the cell's `type`. Type 0 is a plain cell and never looks here, so the first entry
 * only fills the place.
 */
const GRAND = [0, 5, 2, 1];

interface Wishes {
  /** Draws of this round, and of all. */
  luck: number;
  /**
   * Never set back by a new round, since the tasks measure their goals by it.
   */
  draws: number;
  /** By cell: how often it was drawn in this round, and which grand prize the player wants there. */
  drawn: Record<number, number>;
  /**
   * Holds a position in the cell's reward list, not an item id.
   */
  chosen: Record<number, number>;
  /** The day of the last free draw. */
  freeOn: number;
  /**
   * Ids of the tasks whose reward was claimed.
   */
  taken: number[];
}
const fresh = (): Wishes => ({ luck: 0, draws: 0, drawn: {}, chosen: {}, freeOn: 0, taken: [] });

const wishes: EventRow<Wishes> = {
  ...listed('wishes'),
  close(player, state) {
    const left = tasks().filter((task) => statusOf(state, task) === DUE);
    sendLeft(player, '至臻祈愿', '任务', toRewards(left.map(({ reward }) => reward)));
  },
};
export const events = [wishes];
const runs = (): boolean => !!runOf(wishes);
const stateFor = (player: PlayerData): Wishes | undefined => stateOf(player, wishes, fresh);

/**
 * Counted from 1 to `SEASONS`; outside a run it is 1.
 */
const seasonNow = (): number => {
  const run = runOf(wishes);
  return run ? turnOf(run, SEASONS) + 1 : 1;
};
const board = (): T_GunWingDraw[] => T_GunWingDraw_Table.getSeason(seasonNow());
/**
 * A cell has no entry until it is first drawn, which counts as 0.
 */
const stockOf = ({ drawn }: Wishes, { id, times }: T_GunWingDraw): number => times - (drawn[id] ?? 0);
/**
 * Plain cells always use their first reward. Grand cells give -1 until chosen, because 0 is a
 * valid choice.
 */
const choiceOf = ({ chosen }: Wishes, { id, type }: T_GunWingDraw): number => (type ? (chosen[id] ?? -1) : 0);
/**
 * Either 1 or 0: the free draw returns when the day number changes and doesn't add up over days.
 */
const freeOf = ({ freeOn }: Wishes): number => Number(freeOn !== dayNumber());

const tasks = () => T_GunWingDrawTask_Table.getAllVo();
const statusOf = ({ draws, taken }: Wishes, { id, condNum }: { id: number; condNum: number }): number =>
  standing(taken, id, draws >= condNum);
const tasksOf = (state: Wishes) =>
  tasks().map((task) => ({ taskId: task.id, taskStatus: statusOf(state, task), curParameterValue: state.draws }));

// ── Draws ────────────────────────────────────────────────────────────────────

const chanceOf = ({ type, reward: [[itemId]] }: T_GunWingDraw): number =>
  type ? GRAND[type] : (BOXES[itemId] ?? LENT);
/**
 * Callers make sure that a grand prize is still open, or the pick on a sure draw would have
 * nothing to choose from.
 */
const drawOne = (state: Wishes): T_GunWingDraw => {
  // Raised before the pick, so the 30th draw of a round is the one that meets the 30 in `SURE`.
  state.luck++;
  state.draws++;
  const open = board().filter((cell) => stockOf(state, cell) > 0);
  // On a sure draw plain cells are left out, and the grand prizes compete by their own weights.
  const cell = pick(SURE.includes(state.luck) ? open.filter(({ type }) => type) : open, chanceOf);
  state.drawn[cell.id] = (state.drawn[cell.id] ?? 0) + 1;
  return cell;
};
/** Hands over what a cell holds, so many times. */
const win = (player: PlayerData, state: Wishes, cell: T_GunWingDraw, times = 1): Given => {
  // A reward without a third entry has no time limit. With one, repeats lengthen the time instead
  // of the count: twice a 7-day item is one item for 14 days.
  const [itemId, count, days = 0] = cell.reward[choiceOf(state, cell)];
  return hand(player, itemId, days ? count : count * times, days * times);
};

// ── The shop ─────────────────────────────────────────────────────────────────

const PACKS = shelfOf(SHELF).map(({ id }) => id);
/**
 * The first pack on the shelf is the free one that lights dot 1.
 */
const [FREE] = PACKS;
const tellPacks = (session: Session): void =>
  session.send('GunWingDrawGiftRes', {
    idState: boughtOf(session.player, PACKS).map(({ itemId, count }) => ({ id: itemId, state: count })),
  });
export const offers: Record<number, Offer> = Object.fromEntries(
  PACKS.map((id) => [id, { per: 'day', may: runs, bought: tellPacks }]),
);

export const due: Due = (player) => {
  const state = stateFor(player);
  if (!state) return [];
  return dotsOf(RED, {
    0: freeOf(state) > 0 || amountOf(player, COIN) > PRICE,
    1: !boughtOf(player, [FREE]).length,
    2: tasks().some((task) => statusOf(state, task) === DUE),
  });
};

// ── Answers ──────────────────────────────────────────────────────────────────

export const handlers: Handlers = {
  GunWingDrawInfoReq(session) {
    const state = stateFor(session.player);
    if (!state) {
      session.send('GunWingDrawInfoRes', { code: REFUSED });
      return;
    }
    session.send('GunWingDrawInfoRes', {
      code: DONE,
      season: seasonNow(),
      totalCount: state.luck,
      items: board().map((cell) => ({
        itemId: cell.id,
        count: stockOf(state, cell),
        expried: choiceOf(state, cell),
      })),
      freeCount: freeOf(state),
      tasks: tasksOf(state),
    });
  },
  GunWingDrawSelectReq(session, { confId, index }) {
    const state = stateFor(session.player);
    const cell = board().find(({ id }) => id === confId);
    // The option has to exist for that cell, and a prize already won in this round can't be chosen
    // again.
    const may = state && cell?.type && cell.reward[index] && stockOf(state, cell) > 0;
    if (may) {
      state.chosen[confId] = index;
      game.save(session.player);
    }
    session.send('GunWingDrawSelectRes', { code: may ? DONE : REFUSED, selectId: confId, index });
  },
  GunWingDrawReq(session, { isFree, drawType }) {
    const { player } = session;
    const state = stateFor(player);
    // Type 2 asks for ten draws and anything else for one.
    const most = drawType === 2 ? 10 : 1;
    // The free draw applies to single draws only; a request for ten is paid even if it is marked
    // free.
    const isGift = isFree === 1 && most === 1;
    // Each grand cell needs a choice before the first draw, as any of them may come up.
    const isReady = state && board().every((cell) => choiceOf(state, cell) >= 0);
    // Coins are taken in the last step of the check, so a refused draw costs nothing.
    if (!isReady || (isGift ? !freeOf(state) : !take(player, COIN, PRICE * most))) {
      session.send('GunWingDrawRes', { code: REFUSED });
      return;
    }
    if (isGift) state.freeOn = dayNumber();
    // Plain cells may still have stock when this turns true. It is a function because the answer
    // changes with each draw and again after the reset.
    const isOver = (): boolean => board().every((cell) => !cell.type || !stockOf(state, cell));
    const drawn: T_GunWingDraw[] = [];
    while (drawn.length < most && !isOver()) drawn.push(drawOne(state));
    const items = together(drawn.map((cell) => win(player, state, cell)));
    // The round may end before all that was paid for is drawn.
    const rest = PRICE * (most - drawn.length);
    if (rest) {
      give(player, COIN, rest);
      items.push({ itemId: COIN, count: rest, expried: 0 });
    }
    // Kept before the reset, so the client sees the luck that the round ended with.
    const totalCount = state.luck;
    // Leftovers have to be handed out before the reset, which clears the stock counts they are
    // worked out from.
    const itemsLeft = isOver()
      ? board().flatMap((cell) => {
          const stock = stockOf(state, cell);
          return stock > 0 ? win(player, state, cell, stock) : [];
        })
      : [];
    // Changes the stored object in place. `draws`, `freeOn` and `taken` stay, so a new round
    // brings neither a second free draw nor the task rewards again.
    if (isOver()) Object.assign(state, { luck: 0, drawn: {}, chosen: {} });
    game.save(player);
    session.send('GunWingDrawRes', {
      code: DONE,
      confId: drawn.map(({ id }) => id),
      items,
      leftFreeCount: freeOf(state),
      itemsLeft,
      totalCount,
      tasks: tasksOf(state),
    });
    tellDue(player);
  },
  GunWingDrawTaskAwardReq(session, { id }) {
    const { player } = session;
    const state = stateFor(player);
    const task = T_GunWingDrawTask_Table.getVoByKey(id);
    // A task that isn't reached and one already claimed both fail here.
    if (!state || !task || statusOf(state, task) !== DUE) {
      session.send('GunWingDrawTaskAwardRes', { code: REFUSED, id });
      return;
    }
    // Marked before the save, so that reward and mark are stored together and a repeated request
    // is refused.
    state.taken.push(id);
    const items = toRewards([task.reward]);
    for (const { itemId, count } of items) give(player, itemId, count);
    game.save(player);
    session.send('GunWingDrawTaskAwardRes', { code: DONE, id, items });
  },
  GunWingDrawGiftReq: tellPacks,
};
