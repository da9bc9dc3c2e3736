/*
 * Counts what a player pays in a day and gives rewards for the sums reached. The state belongs to
 * an event that lasts one day and starts again daily. News of a payment raises the sum, saves it,
 * and sends the new steps and red dot to the player. A step is then taken by request, and what is
 * still due when the event closes goes out by mail.
 */
import { OTHER_DOTS } from '../../src/config/eventList';
import { pairsOf } from '../../src/config/packs';
import { T_DayTotal_Table } from '../../src/config/welfare';
import type { AppMsg } from '../../src/proto';
import type { Content, Handlers } from '../connection';
import { type Due, tellDue } from '../due';
import { type EventRow, stateOf } from '../events';
import { game } from '../game';
import { sendLeft } from '../mails';
import { Deed, hearNews } from '../news';
import { giveAll, type PlayerData } from '../player';
import { DUE, standing, TAKEN } from '../taskCounts';

interface Day {
  paid: number;
  taken: number[];
}
const RED = OTHER_DOTS.dayTotal;

/**
 * A step counts as reached when the sum equals its price or passes it; taken holds the IDs already
 * paid.
 */
const stepOf = ({ paid, taken }: Day, id: number, price: number): number => standing(taken, id, paid >= price);
const rewardsOf = (award: string) => pairsOf(award).map(([itemId, count]) => ({ itemId, count }));

/** What the money of a day earns; what nobody took comes by mail. */
export const dayTotal: EventRow<Day> = {
  name: 'dayTotal',
  days: 1,
  every: 1,
  close(player, day) {
    // Steps with a price of 0 are left out: they are reached without paying and would otherwise be
    // mailed to players who paid nothing.
    const left = T_DayTotal_Table.getAllVo().filter(
      ({ id, totalPrice }) => totalPrice && stepOf(day, id, totalPrice) === DUE,
    );
    const gifts = left.flatMap(({ award }) => rewardsOf(award));
    sendLeft(player, '每日累充', '充值', gifts);
  },
};
export const events = [dayTotal];
/**
 * The second default stands in when there is no state to be had. It is a new object on each call,
 * so what is written to it is not kept.
 */
const today = (player: PlayerData): Day =>
  stateOf(player, dayTotal, () => ({ paid: 0, taken: [] })) ?? { paid: 0, taken: [] };

/** Yuan. */
export const paidToday = (player: PlayerData): number => today(player).paid;

const stateFor = (player: PlayerData): Content<AppMsg.TotalGiftRes> => {
  const day = today(player);
  const items = T_DayTotal_Table.getAllVo().map(({ id, totalPrice }) => ({ id, status: stepOf(day, id, totalPrice) }));
  return { count: day.paid, items };
};

// The sum is raised before anything is sent, because both the step list and the dot are worked out
// from it.
hearNews((player, deed, _object, yuan) => {
  if (deed !== Deed.PAY) return;
  today(player).paid += yuan;
  game.save(player);
  game.tell(player, 'TotalGiftRes', stateFor(player));
  tellDue(player);
});

export const due: Due = (player) => {
  const day = today(player);
  // A step with a price of 0 lights the dot too, as 0 >= 0 holds before any payment.
  return T_DayTotal_Table.getAllVo().some(({ id, totalPrice }) => stepOf(day, id, totalPrice) === DUE)
    ? [[RED, 0]]
    : [];
};

const [STATE, TAKE] = [1, 2];
export const handlers: Handlers = {
  TotalGiftReq(session, { type, id }) {
    const { player } = session;
    const day = today(player);
    if (type === STATE) session.send('TotalGiftRes', stateFor(player));
    const step = T_DayTotal_Table.getVoByKey(id);
    // Unknown steps, steps not reached and steps taken already end here without an answer.
    if (type !== TAKE || !step || stepOf(day, id, step.totalPrice) !== DUE) return;
    // Marks the step as taken, so the same request sent again stops at the check above.
    day.taken.push(id);
    const items = rewardsOf(step.award);
    giveAll(player, items);
    game.save(player);
    session.send('TotalGiftGetAwardRes', { state: TAKEN, id, items });
    tellDue(player);
  },
};
