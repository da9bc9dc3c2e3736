/*
 * Sells cards that run for 30 days or without end, pays their daily reward on request, and returns
 * a share of the coins lost on missed shots to holders of the super card. A purchase writes the
 * card's end, which the login data, the pop-up, the rewards and the rebate all read through endOf.
 * Room news feeds the rebate: paid shots add to the day's missed sum and catches take their cost
 * off again. On a later day a share of that sum falls due, to be collected while the card runs or
 * mailed once it is over.
 */
import { Goods } from '../../src/config/enums/goods';
import { PropEnum } from '../../src/config/enums/items';
import { T_Shop_Table } from '../../src/config/general';
import { pairsOf } from '../../src/config/packs';
import type { Reward, TimedReward } from '../../src/config/table';
import { buyerOf } from '../bonuses';
import { toRewards } from '../calendar';
import { dateOf, nowSeconds } from '../clock';
import type { Handlers } from '../connection';
import { game } from '../game';
import { sendLeft } from '../mails';
import { Deed, hearNews } from '../news';
import type { Offer } from '../offers';
import { cheapCardEnd, dailyOf, give, giveAll, noted, type PlayerData } from '../player';
import type { PopUps } from '../popUps';
import { Power, raised } from '../powers';
import { watch } from '../room/news';

const DAYS = 30;
/** As the wire writes it. */
const FOR_EVER = 0xffffffff;
/** What asks for the reward of the super card. */
const SECOND = 2;
const { MONTH_CARD: MONTH, SUPER_CARD: SUPER, CHEAP_CARD: CHEAP, LASTING_CARD: LASTING } = Goods;

// ── Cards ────────────────────────────────────────────────────────────────────

/** When each card ends. */
const endsOf = noted<Record<number, number>>('monthCards', () => ({}));
/**
 * An end that has passed reads as 0, as does a card never bought, so callers can use the result
 * both as a condition and as the time to send.
 */
const endOf = (player: PlayerData, card: number): number => {
  const end = endsOf(player)[card] ?? 0;
  return end > nowSeconds() ? end : 0;
};
const awardOf = (shopId: number, field: 'award' | 'firstAward'): Reward[] =>
  toRewards(pairsOf(T_Shop_Table.getVoById(shopId)?.[field] ?? ''));

/**
 * The purchase brings its coins at once, raised by the bonus that its window tells of, and begins the card: what it lists
 * is for each of its days.
 */
const sale = (shopId: number, card: number, days: number): Offer => ({
  times: Number.POSITIVE_INFINITY,
  // A purchase sets the end anew instead of extending it, so none is allowed while the card still
  // runs.
  may: (player) => !endOf(player, card),
  gives(player) {
    endsOf(player)[card] = days ? nowSeconds() + days * 86_400 : FOR_EVER;
    // A bonus total of 20 makes the share 120, which turns 1,000 coins into 1,200; fractions are
    // dropped.
    const share = 100 + buyerOf(player).total;
    const coins: TimedReward[] = awardOf(shopId, 'firstAward').map(({ itemId, count }) => {
      return { itemId, count: Math.floor((count * share) / 100), time: 0 };
    });
    // This tests the slot, not the goods sold, so the cheap and the lasting card bring the autogun
    // card too; for the lasting one its time is 0.
    return card === MONTH ? [...coins, { itemId: PropEnum.AUTOGUN_CARD, count: 1, time: days }] : coins;
  },
});
/**
 * Month, cheap and lasting card share the MONTH slot: while one of them runs, none of the three
 * can be bought. The super card has a slot of its own and can run beside them.
 */
export const offers: Record<number, Offer> = {
  [MONTH]: sale(MONTH, MONTH, DAYS),
  [CHEAP]: {
    ...sale(CHEAP, MONTH, DAYS),
    // Replaces the check that came with the spread, so the slot has to be tested here again beside
    // the cheap card's own deadline.
    may: (player) => !endOf(player, MONTH) && nowSeconds() < cheapCardEnd(player),
  },
  [LASTING]: sale(LASTING, MONTH, 0),
  [SUPER]: sale(SUPER, SUPER, DAYS),
};

/** Opens the cards' window. */
const POP_UP = 26;
export const popUps: PopUps = (player) => (endOf(player, MONTH) ? [] : [POP_UP]);

export const login = (player: PlayerData) => {
  const daily = dailyOf(player);
  return {
    monthEndTime: endOf(player, MONTH),
    superMonthEndTime: endOf(player, SUPER),
    isMonthCardRwd: daily[`card${MONTH}`] ?? 0,
    isSuperMonthCardRwd: daily[`card${SUPER}`] ?? 0,
  };
};

// ── What missed shots bring back the next day ────────────────────────────────

const SHARE = 0.005;
const MOST = 50_000_000_000;
/**
 * Kept in the player's notes; missed belongs to the given day, while due gathers over days until
 * it is paid out.
 */
interface Rebate {
  day: string;
  missed: number;
  due: number;
}
/**
 * Turns the day over on the first call of a new date: the share of the old missed sum joins what
 * was still due, and missed starts at 0. With 1,000,000 missed and 2,000 due, 7,000 is due
 * afterwards. Callers get the stored object itself, so their changes to it stay.
 */
const rebateOf = (player: PlayerData): Rebate => {
  const day = dateOf();
  const held = player.notes.rebate as Rebate | undefined;
  if (held?.day === day) return held;
  const fresh = { day, missed: 0, due: Math.min(MOST, (held?.due ?? 0) + shareOf(held?.missed ?? 0)) };
  player.notes.rebate = fresh;
  return fresh;
};
/**
 * Missed can fall below 0 when a shot is paid for before the day turns over and its catch is
 * counted after; such a sum yields 0 and doesn't eat into what is due.
 */
const shareOf = (missed: number): number => Math.min(MOST, Math.max(0, Math.floor(missed * SHARE)));
/** What is still due once the card is over comes by mail. */
hearNews((player, deed) => {
  // The note is tested before rebateOf is called, since that call would create one for players who
  // never had a rebate.
  if (deed !== Deed.LOG_IN_DAYS || !player.notes.rebate || endOf(player, SUPER)) return;
  const rebate = rebateOf(player);
  const count = rebate.due;
  rebate.due = 0;
  if (count) sendLeft(player, '至尊月卡', '金币返还', [{ itemId: PropEnum.GOLD, count }]);
});
/** What a catch has cost wasn't missed. */
const lastCost = new WeakMap<PlayerData, number>();
watch({
  paid({ player, purse }, coins) {
    if (purse !== 'coins' || !endOf(player, SUPER)) return;
    // Each shot counts as missed when it is paid for; only a catch takes it off again.
    rebateOf(player).missed += coins;
    lastCost.set(player, coins);
  },
  taken({ player }) {
    const rebate = player.notes.rebate as Rebate | undefined;
    if (rebate) rebate.missed -= lastCost.get(player) ?? 0;
    // Forgotten once used, so that another catch with no paid shot in between takes nothing more
    // off.
    lastCost.delete(player);
  },
});

export const handlers: Handlers = {
  GetMonthCardRwd(session, { type }) {
    const { player } = session;
    const daily = dailyOf(player);
    const card = type === SECOND ? SUPER : MONTH;
    let addItems: Reward[] = [];
    if (endOf(player, card) && !daily[`card${card}`]) {
      // The daily mark is kept per card, so holders of both can claim twice a day, once for each.
      daily[`card${card}`] = 1;
      addItems = raised(player, Power.Cards, awardOf(card, 'award'));
      giveAll(player, addItems);
      game.save(player);
    }
    // Also sent when nothing was given; the list is then empty.
    session.send('GetMonthCardRwd', { type, addItems });
  },
  MonthZhaoCai(session) {
    const { due, missed } = rebateOf(session.player);
    // With nothing due, the coin shown is what today's misses would bring so far, and code 0 tells
    // the two cases apart.
    session.send('MonthZhaoCai', { code: due > 0 ? 1 : 0, coin: due || shareOf(missed), maxCoin: MOST });
  },
  GetMonthZhaoCai(session) {
    const { player } = session;
    const rebate = rebateOf(player);
    const { due: coin } = rebate;
    if (!coin || !endOf(player, SUPER)) {
      session.send('GetMonthZhaoCai', { code: 0, coin: 0 });
      return;
    }
    rebate.due = 0;
    give(player, PropEnum.GOLD, coin);
    game.save(player);
    session.send('GetMonthZhaoCai', { code: 1, coin });
  },
};
