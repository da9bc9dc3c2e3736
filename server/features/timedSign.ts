/*
 * Pays an award for each day of a timed event, on that day alone. What a player has signed is
 * turned into one state per day, and the red dot, the pop-up and the sign request all go by these
 * states. A pack can be bought once while the event runs, and the same answer that lists the days
 * says whether it was.
 */
import { EVENTS } from '../../src/config/eventList';
import { T_Yxsign_Table } from '../../src/config/events';
import type { Pair } from '../../src/config/table';
import { signDay, stateOfDays } from '../calendar';
import { dateOf } from '../clock';
import type { Handlers, Session } from '../connection';
import { type Due, tellDue } from '../due';
import { dressIn, type EventRow, listed, runOf, stateOf } from '../events';
import { game } from '../game';
import type { Offer } from '../offers';
import { giveAll, type PlayerData } from '../player';
import type { PopUps } from '../popUps';
import { countBought } from '../purchases';

const { key: KEY, red: RED } = EVENTS.timedSign;
const POP_UP = 1009;
const PACK = 291;
const TODAY = 0;

const event: EventRow<number[]> = {
  ...listed('timedSign'),
  params: (run) => [{ key: KEY, value: dressIn(run, [1, 2], 'snow') }],
};
export const events = [event];

/**
 * States are matched to these rows by position, so whoever reads a state must use this list in
 * this order.
 */
const days = () =>
  T_Yxsign_Table.getAllVo()
    .filter(({ type }) => type === 1)
    .map(({ id, award }) => ({ id, award: award as Pair[], signFs: 0 }));
/**
 * Where this gives undefined, statesOf has no days at all, so nothing is due and nothing can be
 * signed.
 */
const signedOf = (player: PlayerData): number[] | undefined => stateOf(player, event, (): number[] => []);
const statesOf = (player: PlayerData): number[] => {
  const signed = signedOf(player);
  return signed ? stateOfDays(event, days(), signed) : [];
};
const isDue = (player: PlayerData): boolean => statesOf(player).includes(TODAY);

export const due: Due = (player) => (isDue(player) ? [[RED, 1]] : []);
/** The window has no button: the hall opens it while a day waits, but not on a player's first. */
export const timedSignDue: PopUps = (player) =>
  isDue(player) && dateOf(player.registered * 1000) !== dateOf() ? [POP_UP] : [];

const tell = (session: Session): void => {
  const { player } = session;
  const isBuy = countBought(player, PACK) > 0;
  session.send('ActYxSignInfoRes', { list: statesOf(player), isBuy });
};
export const offers: Record<number, Offer> = {
  [PACK]: { times: 1, per: event, may: () => !!runOf(event), bought: tell },
};

export const handlers: Handlers = {
  ActYxSignInfoReq: tell,
  /** A missed day is gone. */
  ActYxSignReq(session, { id }) {
    const { player } = session;
    const states = statesOf(player);
    // An unknown id has index -1, whose state is undefined and so is never taken for today.
    const isToday = states[days().findIndex((day) => day.id === id)] === TODAY;
    // The `!` holds because a state of TODAY can only come from a list that signedOf has given.
    const addItem = isToday && signDay(player, days(), signedOf(player)!, states, id);
    if (addItem) {
      giveAll(player, addItem);
      game.save(player);
      session.send('ActYxSignRes', { addItem });
      tellDue(player);
    }
    // Sent after a refusal as well, so the screen always ends up with the current states.
    tell(session);
  },
};
