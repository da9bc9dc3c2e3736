/*
 * Rewards paying on seven days of a two-week event. Payment news reaches the listener, which
 * counts a day at most once and tells the client; the daily gift and the final prize are claimed
 * through handlers that mark the progress and leave the rest to pay. currentOf stands before these
 * paths: it finds the kind that is running and its state, or nothing. A prize earned but not
 * claimed is mailed when the run closes.
 */
import { PropEnum } from '../../src/config/enums/items';
import { OTHER_DOTS } from '../../src/config/eventList';
import type { Pair } from '../../src/config/table';
import { T_Sevencharge_Table } from '../../src/config/welfare';
import type { AppMsg } from '../../src/proto';
import { toRewards } from '../calendar';
import { dayNumber } from '../clock';
import { type Content, dismiss, type Handlers, type Session } from '../connection';
import { type Due, dotsOf, tellDue } from '../due';
import { type EventRow, type Run, runOf, stateOf, turnOf } from '../events';
import { game } from '../game';
import { sendLeft } from '../mails';
import { Deed, hearNews } from '../news';
import { giveAll, type PlayerData } from '../player';
import { paidToday } from './dayTotal';

const GOAL = 7;
const GIFT: Pair = [PropEnum.GOLD, 1e8];
const WEAPON: Pair = [91002, 1];

interface Progress {
  days: number;
  /** The last day that counted, and the last whose packet was taken. */
  paid: number;
  gift: number;
  isTaken: boolean;
}
/**
 * -1 matches no day, so a fresh state can count a day and take its gift at once.
 */
const fresh = (): Progress => ({ days: 0, paid: -1, gift: -1, isTaken: false });

interface Prize {
  season: number;
  award: Pair;
  /** What has to be paid on a day for it to count. */
  yuan: number;
}
/** The runs go through the seasons of their type; the first type has but one prize. */
const prizeOf = (type: number, run: Run): Prize => {
  const seasons = T_Sevencharge_Table.getAllVo().filter((season) => season.type === type);
  if (!seasons.length) return { season: 1, award: WEAPON, yuan: 1 };
  const { seaon, award, tk_money } = seasons[turnOf(run, seasons.length)];
  // At least 1, so that a row with 0 still demands a payment.
  return { season: seaon, award, yuan: Math.max(1, tk_money) };
};

/**
 * The position is the type: it sets the event's name, its start and what clients send, so the
 * order must stay. Starts at 0, 14 and 28 within 42 days never overlap.
 */
const NAMES = ['充值送神兵', '充值送炮翅', '充值送神兵'];
/** Seven days with a payment earn a great prize: three kinds take turns, two weeks each. */
export const sevenDays: readonly EventRow<Progress>[] = NAMES.map((name, type) => ({
  name: `sevenDays${type}`,
  days: 14,
  every: 42,
  from: 14 * type,
  close(player, { days, isTaken }, run) {
    if (days >= GOAL && !isTaken) sendLeft(player, name, '七日', toRewards([prizeOf(type, run).award]));
  },
}));
export const events = sevenDays;

interface Current {
  type: number;
  prize: Prize;
  state: Progress;
}
/** The kind that runs now; requests of another are late. */
const currentOf = (player: PlayerData, asked?: number): Current | undefined => {
  // findIndex gives -1 when none runs, and type 0 is valid, hence the comparison with 0.
  const type = sevenDays.findIndex((row) => runOf(row));
  const run = type >= 0 && runOf(sevenDays[type]);
  const state = run && (asked === undefined || asked === type) && stateOf(player, sevenDays[type], fresh);
  return run && state ? { type, prize: prizeOf(type, run), state } : undefined;
};
/**
 * The gift needs no payment, just a new day.
 */
const isGiftDue = ({ gift }: Progress): boolean => gift !== dayNumber();
const isPrizeDue = ({ days, isTaken }: Progress): boolean => days >= GOAL && !isTaken;

const told = (player: PlayerData, { prize, state }: Current): Content<AppMsg.ChargeSevenRes> => ({
  times: state.days,
  isGetReward: Number(state.isTaken),
  everyDay: !isGiftDue(state),
  sesson: prize.season,
  dayCharge: paidToday(player),
});

hearNews((player, deed) => {
  const current = deed === Deed.PAY ? currentOf(player) : undefined;
  if (!current) return;
  const { state, prize } = current;
  // With 6 required, payments of 4 and 3 on one day count at the second, when the total is 7; a
  // further one finds paid set to today. The days need not be consecutive.
  if (state.paid !== dayNumber() && paidToday(player) >= prize.yuan) {
    state.paid = dayNumber();
    state.days++;
    game.save(player);
  }
  // Sent even if the day didn't count, because the day's total is part of the message.
  game.tell(player, 'ChargeSevenRes', told(player, current));
  tellDue(player);
});

export const due: Due = (player) => {
  const current = currentOf(player);
  if (!current) return [];
  const { type, state } = current;
  const [gift, prize] = [isGiftDue(state), isPrizeDue(state)];
  // Type 0 has separate dots for gift and prize; the other two show one dot for both.
  if (type) return gift || prize ? [[type === 1 ? OTHER_DOTS.sevenDaysGun : OTHER_DOTS.sevenDaysWeapon, 1]] : [];
  return dotsOf(OTHER_DOTS.sevenDays, { 1: gift, 2: prize });
};

/**
 * Callers check and mark the claim first: the save and the state sent here must already include
 * it.
 */
const pay = (session: Session, answer: 'ChargeSevenAwardRes' | 'ChargeSevenEveryDayRes', current: Current): void => {
  const { player } = session;
  const addItem = toRewards([answer === 'ChargeSevenAwardRes' ? current.prize.award : GIFT]);
  giveAll(player, addItem);
  game.save(player);
  session.send(answer, { addItem });
  session.send('ChargeSevenRes', told(player, current));
  tellDue(player);
};
export const handlers: Handlers = {
  ChargeSevenReq(session, { type }) {
    const current = currentOf(session.player, type);
    if (current) session.send('ChargeSevenRes', told(session.player, current));
  },
  ChargeSevenEveryDayReq(session, { type }) {
    const current = currentOf(session.player, type);
    if (!current || !isGiftDue(current.state)) return dismiss(session);
    current.state.gift = dayNumber();
    pay(session, 'ChargeSevenEveryDayRes', current);
  },
  ChargeSevenAwardReq(session, { type }) {
    const current = currentOf(session.player, type);
    if (!current || !isPrizeDue(current.state)) return dismiss(session);
    current.state.isTaken = true;
    pay(session, 'ChargeSevenAwardRes', current);
  },
};
