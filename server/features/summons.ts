/*
 * Lets a player who has paid enough in a day draw one prize, leaving out those already won until
 * the table is used up. Requests and news of payments work on the same noted list and day. The
 * board, the red dot and the draw itself all ask the same check whether a try is left, so they
 * agree with each other.
 */
import { T_SQLottery_Table } from '../../src/config/draws';
import { OTHER_DOTS } from '../../src/config/eventList';
import type { AppMsg } from '../../src/proto';
import { pick } from '../calendar';
import { dayNumber } from '../clock';
import type { Content, Handlers } from '../connection';
import { type Due, tellDue } from '../due';
import type { EventRow } from '../events';
import { game } from '../game';
import { Deed, happened, hearNews } from '../news';
import { noted, type PlayerData } from '../player';
import { hand } from '../prizes';
import { paidToday } from './dayTotal';

const [STATE, SUMMON] = [0, 1];
const [DONE, REFUSED] = [0, 1];
const USED_TODAY = 999;
const PRICE = 30;
const RED: [number, number] = [OTHER_DOTS.summons, 1];

/** As long as a holiday, whose tasks ask for ten. */
export const summons: EventRow = { name: 'summons', days: 14, every: 14 };
export const events = [summons];

interface Summons {
  won: number[];
  /** The day of the last one. */
  day: number;
}
const summonsOf = noted<Summons>('summons', () => ({ won: [], day: -1 }));
/**
 * Reading may change the state: a full list is emptied here once its day is over. On the day of
 * the last prize it stays full, so the board still shows everything as won.
 */
const stateOf = (player: PlayerData): Summons => {
  const state = summonsOf(player);
  // The day after the last prize all are there again.
  if (state.won.length >= T_SQLottery_Table.getAllVo().length && state.day !== dayNumber()) state.won = [];
  return state;
};
/**
 * Never more than one a day: 30 paid gives 1, and so does 90, while 29 gives 0.
 */
const leftFor = (player: PlayerData): number =>
  stateOf(player).day !== dayNumber() && paidToday(player) >= PRICE ? 1 : 0;

export const due: Due = (player) => (leftFor(player) ? [RED] : []);
const boardOf = (player: PlayerData): Content<AppMsg.SWLotteryRes> => {
  const { won, day } = stateOf(player);
  return { type: STATE, aids: won, num: day === dayNumber() ? USED_TODAY : leftFor(player) };
};
hearNews((player, deed) => {
  if (deed !== Deed.PAY) return;
  game.tell(player, 'SWLotteryRes', boardOf(player));
  tellDue(player);
});

export const handlers: Handlers = {
  SWLotteryReq(session, { type }) {
    const { player } = session;
    if (type !== SUMMON) {
      session.send('SWLotteryRes', boardOf(player));
      return;
    }
    if (!leftFor(player)) {
      session.send('SWLotteryRes', { type, state: REFUSED });
      return;
    }
    const state = stateOf(player);
    // A full list can't get this far: leftFor has just ruled out a draw made today, so stateOf has
    // emptied it.
    const left = T_SQLottery_Table.getAllVo().filter(({ id }) => !state.won.includes(id));
    const { id, itemid, count } = pick(left, () => 1);
    state.won.push(id);
    // leftFor goes by this day, so it has to be set before the red dot is told anew below.
    state.day = dayNumber();
    // The screen itself tells what a second one becomes.
    hand(player, itemid, count);
    happened(player, Deed.JOIN_ACTIVITY, 10);
    game.save(player);
    session.send('SWLotteryRes', { type, state: DONE, aids: [id] });
    tellDue(player);
  },
};
