/*
 * Runs a timed festival: players shake a tree for drops, sign a calendar, trade tokens and get
 * packs from a shop. What a player has found, signed and traded lives in one state per player,
 * fetched by `stateFor`; handlers that need it stop when there is none. Rewards from the tree, the
 * calendar and the exchange pass through `pay`, which gives them, saves, answers and renews the
 * red dots. The handler then sends the page it has changed through `TELL`, so the client needn't
 * work out the new state itself.
 */
import { T_Ft_Base_Table, T_Ft_Exshop_Table, T_Ft_Shop_Table, T_Ft_Sign_Table } from '../../src/config/draws';
import { PropEnum } from '../../src/config/enums/items';
import { EVENTS } from '../../src/config/eventList';
import type { Pair, Reward } from '../../src/config/table';
import { pick, signDay, stateOfDays, toRewards } from '../calendar';
import { dismiss, type Handlers, refuse, type Session } from '../connection';
import { type Due, dotsOf, tellDue } from '../due';
import { type EventRow, listed, runOf, stateOf } from '../events';
import { game } from '../game';
import { handOverFree } from '../handOver';
import { sendLeft } from '../mails';
import type { Offer } from '../offers';
import { boughtOf, exchange } from '../packs';
import { amountOf, giveAll, type PlayerData, take } from '../player';
import { carryFromBosses } from '../room/finds';

const RED = EVENTS.laurel.red;
/**
 * These numbers are both the `type` by which a client asks for a page and the keys of the red dots
 * in `due`.
 */
const [TREE, CALENDAR, EXCHANGE, SHOP] = [1, 2, 3, 4];
const FREE = 319;
/**
 * The `type` of an award answer: the first for a shaken tree, the second for everything else.
 */
const [DRAWN, CLAIMED] = [1, 2];
const [WINE, TOKEN] = [60067, 60068];
/** What a shaken tree drops. */
const DROPS: readonly [...Pair, chance: number][] = [
  [60069, 1, 0.04],
  [60070, 1, 0.1],
  [60071, 1, 0.16],
  [60072, 1, 0.25],
  [TOKEN, 10, 0.25],
  [PropEnum.GOLD, 2e9, 0.2],
];

interface Festival {
  /**
   * Pieces by item id that aren't yet used up by a full line; they are counted here and not in the
   * bag.
   */
  found: Record<number, number>;
  days: number[];
  exchanged: Record<number, number>;
}
const fresh = (): Festival => ({ found: {}, days: [], exchanged: {} });

/** The laurel festival: two weeks in four. */
const laurel: EventRow<Festival> = {
  ...listed('laurel'),
  close(player, state) {
    // Lines that are full but unclaimed go out by mail. Wine and tokens are then taken down to
    // nothing, so none of them can be spent in a later run.
    const left = takeLines(state);
    sendLeft(player, '月桂传说', '集齐', left);
    for (const itemId of [WINE, TOKEN]) take(player, itemId, amountOf(player, itemId));
  },
};
export const events = [laurel];
const runs = (): boolean => !!runOf(laurel);
const stateFor = (player: PlayerData): Festival | undefined => stateOf(player, laurel, fresh);
/** What a shaken tree brings on average: coins, full lines, and tokens that are as good as warheads. */
const SHAKE = 1.6e10;
carryFromBosses(WINE, SHAKE, runs);
/** Every full line at once, as often as it is full. */
const takeLines = ({ found }: Festival): Reward[] =>
  T_Ft_Base_Table.getAllVo().flatMap(({ item, num, award }) => {
    // If a line needs 5 pieces and 12 are found, `times` is 2: 10 pieces go, 2 stay, and each
    // award counts double. The pieces are gone once this returns, so a caller must hand over the
    // result; a second call finds nothing full.
    const times = Math.floor((found[item] ?? 0) / num);
    found[item] = (found[item] ?? 0) - times * num;
    return times ? award.map(([itemId, count]) => ({ itemId, count: count * times })) : [];
  });
/**
 * One status for each day of the calendar; a 0 among them lights the calendar's dot in `due`.
 */
const daysOf = ({ days }: Festival): number[] => stateOfDays(laurel, T_Ft_Sign_Table.getAllVo(), days);

// ── The shop ─────────────────────────────────────────────────────────────────

const packs = [FREE, ...T_Ft_Shop_Table.getAllVo().map(({ shopid }) => shopid)];
/**
 * Serves twice: as the shop's page in `TELL` and as the `bought` callback of every offer below.
 */
const tellPacks = (session: Session): void =>
  session.send('ActYgslShopInfoRes', { list: boughtOf(session.player, packs) });

/**
 * A pack whose `times` is 0 in the table gets no daily limit, since 0 falls through to infinity.
 * The free pack isn't in that mapping's table and is added by hand, once a day.
 */
export const offers: Record<number, Offer> = Object.fromEntries(
  [{ shopid: FREE, times: 1 }, ...T_Ft_Shop_Table.getAllVo()].map(({ shopid, times }) => [
    shopid,
    { times: times || Number.POSITIVE_INFINITY, per: 'day', may: runs, bought: tellPacks },
  ]),
);

/**
 * The tree's dot stays lit as long as any wine is left, the shop's until the free pack is taken.
 * The exchange has no dot.
 */
export const due: Due = (player) => {
  const state = stateFor(player);
  if (!state) return [];
  return dotsOf(RED, {
    [TREE]: amountOf(player, WINE) > 0,
    [CALENDAR]: daysOf(state).includes(0),
    [SHOP]: !boughtOf(player, [FREE]).length,
  });
};

// ── Answers ──────────────────────────────────────────────────────────────────

const toList = (counts: Record<number, number>) =>
  Object.entries(counts).map(([itemId, count]) => ({ itemId: Number(itemId), count }));
const TELL: Readonly<Record<number, (session: Session, state: Festival) => void>> = {
  [TREE]: (session, { found }) =>
    session.send('ActYgslDrawInfoRes', { ghj: amountOf(session.player, WINE), list: toList(found) }),
  [CALENDAR]: (session, state) => session.send('ActYgslSignInfoRes', { list: daysOf(state) }),
  [EXCHANGE]: (session, { exchanged }) => session.send('ActYgslExchangeInfoRes', { list: toList(exchanged) }),
  [SHOP]: tellPacks,
};
/**
 * Rewards that are pieces of a line are kept out of the bag, because the draw has already counted
 * them in `found`; giving them here too would count them twice. The answer still lists every
 * reward, so that the client can show the whole haul.
 */
const pay = (session: Session, rewards: readonly Reward[], type: number): void => {
  const { player } = session;
  // Finds lie with the tree.
  giveAll(
    player,
    rewards.filter(({ itemId }) => !T_Ft_Base_Table.getAllVo().some(({ item }) => item === itemId)),
  );
  game.save(player);
  session.send('ActYgslAwardRes', { type, addItem: [...rewards] });
  tellDue(player);
};

export const handlers: Handlers = {
  ActYgslInfoReq(session, { type }) {
    const state = stateFor(session.player);
    if (state) TELL[type]?.(session, state);
  },
  ActYgslDrawReq(session, { num }) {
    const { player } = session;
    const state = stateFor(player);
    // `take` stands last because it spends the wine: without a festival, or with a number other
    // than 1 or 10, nothing is deducted.
    if (!state || ![1, 10].includes(num) || !take(player, WINE, num)) return refuse(session);
    // The chances add up to 1, and each shake draws on its own, so ten shakes can bring the same
    // item several times.
    const drops = Array.from({ length: num }, () => pick(DROPS, ([, , chance]) => chance));
    for (const [itemId, count] of drops) {
      if (T_Ft_Base_Table.getAllVo().some(({ item }) => item === itemId)) {
        state.found[itemId] = (state.found[itemId] ?? 0) + count;
      }
    }
    pay(session, toRewards(drops.map(([itemId, count]): Pair => [itemId, count])), DRAWN);
  },
  ActYgslDrawAwardReq(session) {
    const state = stateFor(session.player);
    if (!state) return;
    const won = takeLines(state);
    // Without a full line there is no award message, but the tree's page is sent either way.
    if (won.length) pay(session, won, CLAIMED);
    TELL[TREE](session, state);
  },
  ActYgslSignReq(session, { id }) {
    const state = stateFor(session.player);
    if (!state) return dismiss(session);
    // The statuses are worked out before `signDay` runs, and the page below is built afresh
    // afterwards, so it shows the day as signed.
    const award = signDay(session.player, T_Ft_Sign_Table.getAllVo(), state.days, daysOf(state), id);
    if (award) pay(session, award, CLAIMED);
    else refuse(session);
    TELL[CALENDAR](session, state);
  },
  ActYgslExchangeReq(session, { id }) {
    const { player } = session;
    const state = stateFor(player);
    const good = T_Ft_Exshop_Table.getVoByKey(id);
    // `exchange` comes last since it needs both the state and a known good; an unknown id is
    // refused before any token is touched.
    if (!state || !good || !exchange(player, state.exchanged, good, TOKEN)) return refuse(session);
    pay(session, toRewards([good.award]), CLAIMED);
    TELL[EXCHANGE](session, state);
  },
  // This doesn't go through `pay`: the handing over is left to `handOverFree`, and only the
  // answer, the shop's page and the dots follow here.
  ActYgslGetFreeGiftReq(session) {
    const addItem = handOverFree(session.player, FREE);
    session.send('ActYgslAwardRes', { type: CLAIMED, addItem });
    tellPacks(session);
    tellDue(session.player);
  },
};
