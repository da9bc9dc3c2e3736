import { PropEnum } from '../../src/config/enums/items';
import { T_VipLevel_Table } from '../../src/config/general';
import type { Reward } from '../../src/config/table';
import { T_GiftMonthSign_Table, T_GiftSign_Table, T_GiftSignCon_Table } from '../../src/config/welfare';
import { pick, toRewards } from '../calendar';
import { dateOf, now } from '../clock';
import { dismiss, type Handlers, refuse } from '../connection';
import { game } from '../game';
import { dailyOf, giveAll, type PlayerData, take } from '../player';
import { Power, raised } from '../powers';

// ── Three days, again and again ──────────────────────────────────────────────

const CYCLE = 3;
/** The third day opens a chest. */
const CHEST = 2;
const CHANCES: readonly [prize: number, chance: number][] = [
  [1, 90],
  [2, 8],
  [3, 2],
];
/** How many days of the three are signed. */
const cycleOf = (player: PlayerData): number => Number(player.notes.signed ?? 0) % CYCLE;
/** A chest that was opened today leaves the whole row marked until tomorrow. */
const signOf = (player: PlayerData) => {
  const signed = cycleOf(player);
  // The chest is all that its day pays: it is ready from the morning on.
  if (!dailyOf(player).signed) {
    return { signTimes: signed, isTodaySign: 0, continueDay: signed === CHEST ? CYCLE : signed };
  }
  if (signed) return { signTimes: signed, isTodaySign: 1, continueDay: signed };
  return { signTimes: CYCLE + 1, isTodaySign: 2, continueDay: CYCLE, isConSing: 1 };
};
const multiplierOf = ({ vipLevel }: PlayerData): number =>
  Math.max(1, T_VipLevel_Table.getVoByKey(vipLevel)?.sevenSignMulti ?? 1);

// ── A month of thirty rewards ────────────────────────────────────────────────

const MAKE_UP = 2;
const PRICE = 30;
const MAKE_UPS = 5;
interface Month {
  month: string;
  times: number;
  makeUps: number;
}
const monthOf = (player: PlayerData): Month => {
  const month = new Date(now()).toLocaleDateString('sv').slice(0, 7);
  const held = player.notes.monthSign as Month | undefined;
  if (held?.month === month) return held;
  const fresh = { month, times: 0, makeUps: 0 };
  player.notes.monthSign = fresh;
  return fresh;
};
const isFull = ({ times }: Month): boolean => times >= T_GiftMonthSign_Table.getAllVo().length;
/** Days that February lacks: without them nobody would have its last rewards. */
const lackingIn = (date: Date): number => {
  const days = new Date(date.getFullYear(), date.getMonth() + 1, 0).getDate();
  return Math.max(0, T_GiftMonthSign_Table.getAllVo().length - days);
};
/** Only those and days that went by unsigned can be made up for. */
const makeUpsOf = (player: PlayerData): number => {
  const month = monthOf(player);
  const today = new Date(now());
  const missed = today.getDate() + lackingIn(today) - month.times - (dailyOf(player).monthSigned ? 0 : 1);
  return isFull(month) ? 0 : Math.max(0, Math.min(MAKE_UPS - month.makeUps, missed));
};
const monthSignOf = (player: PlayerData) => {
  const month = monthOf(player);
  const daily = dailyOf(player);
  return {
    cumulativeSignTimes: month.times,
    remainMakeUpTimes: makeUpsOf(player),
    isTodaySign: daily.monthSigned || isFull(month) ? 1 : 0,
    isTodayMakeUp: daily.madeUp ?? 0,
    curMonth: new Date(now()).getMonth() + 1,
  };
};
/** Pays the next of the thirty, twice from its VIP level on. */
const payNext = (player: PlayerData): Reward[] => {
  const month = monthOf(player);
  const { itemId, count, vip } = T_GiftMonthSign_Table.getAllVo()[month.times];
  month.times++;
  return [{ itemId, count: vip && player.vipLevel >= vip ? count * 2 : count }];
};

const [THREE_DAYS, MONTH] = [10001, 1007];
/** What the hall opens by itself while today's reward waits; on his first day a player is left to look around. */
export const signInsDue = (player: PlayerData): number[] => {
  if (dateOf(player.registered * 1000) === dateOf()) return [];
  return [...(signOf(player).isTodaySign ? [] : [THREE_DAYS]), ...(monthSignOf(player).isTodaySign ? [] : [MONTH])];
};

export const login = (player: PlayerData) => ({
  everyWeekActive: signOf(player),
  monthSignActiveInfo: monthSignOf(player),
});

export const handlers: Handlers = {
  GiftSignReq(session) {
    const { player } = session;
    const daily = dailyOf(player);
    const day = cycleOf(player);
    if (daily.signed) {
      const { signTimes, isTodaySign } = signOf(player);
      session.send('GiftSignRes', { times: signTimes - 1, isTodaySign });
      return;
    }
    daily.signed = 1;
    player.notes.signed = (day + 1) % CYCLE;
    if (day === CHEST) {
      const [prize] = pick(CHANCES, ([, chance]) => chance);
      giveAll(player, [{ itemId: PropEnum.GOLD, count: T_GiftSignCon_Table.getVoByKey(prize)?.coins ?? 0 }]);
      game.save(player);
      session.send('GiftSignRes', { isAd: 2, times: prize, isTodaySign: 2 });
      return;
    }
    const times = multiplierOf(player);
    const award = toRewards(T_GiftSign_Table.getAllVo()[day].award).map(({ itemId, count }) => ({
      itemId,
      count: itemId === PropEnum.GOLD ? count * times : count,
    }));
    const addItems = raised(player, Power.Signs, award);
    giveAll(player, addItems);
    game.save(player);
    session.send('GiftSignRes', { times: day, isTodaySign: 1, addItems });
  },
  GiftMonthSignReq(session, { type }) {
    const { player } = session;
    const daily = dailyOf(player);
    const isLate = type === MAKE_UP;
    const { isTodaySign, isTodayMakeUp, remainMakeUpTimes } = monthSignOf(player);
    // Screens count a day with each answer: one that pays nothing must be a refusal.
    if (isLate ? isTodayMakeUp || !remainMakeUpTimes : isTodaySign) return dismiss(session);
    if (isLate && !take(player, PropEnum.GEM, PRICE)) return refuse(session);
    const addItems = payNext(player);
    daily[isLate ? 'madeUp' : 'monthSigned'] = 1;
    if (isLate) monthOf(player).makeUps++;
    giveAll(player, addItems);
    game.save(player);
    const state = monthSignOf(player);
    session.send('GiftMonthSignRes', {
      ...addItems[0],
      reSignTimes: state.remainMakeUpTimes,
      isSign: state.isTodaySign,
      isReSign: state.isTodayMakeUp,
      addItems,
    });
  },
};
