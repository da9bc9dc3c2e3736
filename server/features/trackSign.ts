/*
 * Runs a sign-in calendar with a free reward for each signed day and a second, bought track. The
 * day states are worked out anew from the signed days, while the bought track needs only a mark of
 * how many days it has paid. Both requests for rewards end in `pay`, which gives, saves and then
 * tells the new state. Whatever a buyer has not collected is sent when the event closes.
 */
import { Goods } from '../../src/config/enums/goods';
import type { PropEnum } from '../../src/config/enums/items';
import { EVENTS } from '../../src/config/eventList';
import { T_Zqhl_Table } from '../../src/config/events';
import { signDay, stateOfDays, toRewards } from '../calendar';
import { dateOf } from '../clock';
import { dismiss, type Handlers, type Session } from '../connection';
import { type Due, tellDue } from '../due';
import { dressIn, type EventRow, listed, runOf, stateOf } from '../events';
import { game } from '../game';
import { sendLeft } from '../mails';
import type { Offer } from '../offers';
import { giveAll, type PlayerData } from '../player';
import type { PopUps } from '../popUps';

const { key: KEY, red: RED } = EVENTS.trackSign;
const POP_UP = 1010;
const TRACK = Goods.SIGN_TRACK;
/**
 * Below this gun there is neither a red dot nor a pop-up.
 */
const GUN = 15;
/** Forge stones for a missed day. */
const PRICE = 20;
const [TODAY, LATER] = [0, 2];

/** The bought track pays the days that were reached, one after the other. */
interface Signs {
  signed: number[];
  isBought: boolean;
  /**
   * A count of days that serves as an index too: with 2 paid, the next to pay is row 2 of the
   * table, the third day.
   */
  paid: number;
}
/**
 * `to` is not included, so 0 and 2 give the first two rows, and equal bounds give nothing.
 */
const premium = (from: number, to: number) =>
  T_Zqhl_Table.getAllVo()
    .slice(from, to)
    .flatMap(({ award2 }) => toRewards(award2));
const event: EventRow<Signs> = {
  ...listed('trackSign'),
  params: (run) => [{ key: KEY, value: dressIn(run, [1, 2, 3], 'newYear') }],
  close(player, { isBought, paid }) {
    // Runs to the end of the table, so a buyer gets even the days that he never reached.
    const left = isBought ? premium(paid, T_Zqhl_Table.getAllVo().length) : [];
    sendLeft(player, '签到豪礼', '进阶', left);
  },
};
export const events = [event];

const signsOf = (player: PlayerData): Signs | undefined =>
  stateOf(player, event, (): Signs => ({ signed: [], isBought: false, paid: 0 }));
const days = () => T_Zqhl_Table.getAllVo().map(({ id, award1 }) => ({ id, award: award1, signFs: PRICE }));
/** The days that were reached. */
const statesOf = ({ signed }: Signs): number[] => stateOfDays(event, days(), signed).filter((state) => state !== LATER);
/**
 * Something waits if today is unsigned or if the bought track lags behind: with 1 paid and 3 days
 * reached, two are still owed.
 */
const isDue = (player: PlayerData): boolean => {
  const signs = player.maxGunId >= GUN ? signsOf(player) : undefined;
  if (!signs) return false;
  const states = statesOf(signs);
  return states.includes(TODAY) || (signs.isBought && signs.paid < states.length);
};

export const due: Due = (player) => (isDue(player) ? [[RED, 1]] : []);
/**
 * The day of registration is left out, so that a new player does not meet this pop-up at once.
 */
export const trackSignDue: PopUps = (player) =>
  isDue(player) && dateOf(player.registered * 1000) !== dateOf() ? [POP_UP] : [];

const tell = (session: Session): void => {
  const signs = signsOf(session.player);
  if (signs) session.send('ActZqhlInfoRes', { list: statesOf(signs), zlId: signs.paid, isBuy: signs.isBought });
  else dismiss(session);
};
export const offers: Record<number, Offer> = {
  [TRACK]: {
    times: 1,
    per: event,
    may: () => !!runOf(event),
    hands(player) {
      signsOf(player)!.isBought = true;
      // The purchase itself brings no items; they come with `ActZqhlAwardReq`, which looks at
      // `isBought`.
      return [];
    },
    bought: tell,
  },
};

export const handlers: Handlers = {
  ActZqhlInfoReq: tell,
  ActZqhlSignReq(session, { id }) {
    const { player } = session;
    const signs = signsOf(player);
    pay(session, signs && signDay(player, days(), signs.signed, statesOf(signs), id));
  },
  /** Everything that the bought track owes. */
  ActZqhlAwardReq(session) {
    const signs = signsOf(session.player);
    if (!signs?.isBought) return tell(session);
    const reached = statesOf(signs).length;
    const won = premium(signs.paid, reached);
    // Moved on before `pay` saves the player, so that the rewards and the mark are stored
    // together. Asking again then takes an empty slice.
    signs.paid = reached;
    pay(session, won);
  },
};
const pay = (session: Session, addItem: { itemId: PropEnum; count: number }[] | undefined): void => {
  const { player } = session;
  // With nothing won, be it undefined or an empty list, the player is only told how things stand.
  if (addItem?.length) {
    giveAll(player, addItem);
    game.save(player);
    session.send('ActZqhlAwardRes', { addItem });
    tellDue(player);
  }
  tell(session);
};
