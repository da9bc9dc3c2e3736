/*
 * Runs a chain of seasons, each built around one boss. Catching it may drop crystals, which turn
 * the cards of a board, and raises the refunds of the privileges a player has bought; tasks, a
 * calendar and a shop run beside this. All windows share one `Season` per player, which `stateFor`
 * supplies while a season runs. A claim first marks its reward as taken, then goes through `pay`,
 * and then shows its window again. When the season closes, earned rewards still untaken are mailed
 * and spare crystals become coins.
 */
import {
  T_Bs_Bingo_Table,
  T_Bs_Bingoa_Table,
  T_Bs_BossSeason_Table,
  T_Bs_Shop_Table,
  T_Bs_Sign_Table,
  T_Bs_Task_Table,
} from '../../src/config/activities';
import { PropEnum } from '../../src/config/enums/items';
import { EVENTS } from '../../src/config/eventList';
import { type T_OneShop, T_OneShop_Table } from '../../src/config/offers';
import type { Reward } from '../../src/config/table';
import { signDay, stateOfDays, toRewards } from '../calendar';
import { dismiss, type Handlers, refuse, type Session } from '../connection';
import { type Due, dotsOf, tellDue } from '../due';
import { type EventRow, listed, type Run, runOf, stateOf, turnOf } from '../events';
import { game } from '../game';
import { handOverFree } from '../handOver';
import { sendLeft, sendMail } from '../mails';
import type { Offer } from '../offers';
import { playerOrder } from '../orders';
import { boughtOf, idsOf } from '../packs';
import { amountOf, giveAll, type PlayerData, take } from '../player';
import type { PopUps } from '../popUps';
import { carry } from '../room/drops';
import { watch } from '../room/news';
import { lazy, sumOf } from '../sums';
import { countOf, countTasks, dueOf, noCounts, type TaskCounts, takeReward } from '../taskCounts';
import { isNamedAlike, worded } from '../words';
import { coinsIn } from '../worth';

const { key: KEY, red: RED } = EVENTS.season;
const CRYSTAL = 60066;
const COINS_A_CRYSTAL = 1e9;
const LUCK = 0.5;
const CRYSTALS_MAIL = 40;
const POP_UP = 1027;
const NAME = '首领赛季';
/** Seasons whose boss swims in classic ponds, in the dress that takes its look from the season. */
const SEASONS = [17, 19, 23, 24, 25];
/**
 * The last digit of the value told in `params`: season 17 is sent as 174.
 */
const DRESS = 4;
const SIGNS = 7;
const SIDE = 5;
/** What `ActHSInfoReq` asks for; rewards tell with it to which window they belong. */
const [PRIVILEGE, BOARD, TASKS, CALENDAR, SHOP, DROPS] = [1, 2, 3, 4, 5, 6];

interface Season {
  /** Cards that are turned, line by line, and the rewards of lines that were taken. */
  cards: boolean[];
  prizes: boolean[];
  tasks: TaskCounts;
  days: number[];
  /**
   * Counts crystals as they drop; spending them on cards does not lower it.
   */
  dropped: number;
  /** What each privilege gives back, by the number it was bought under; below 0 it was taken. */
  refunds: Record<number, number>;
}
/**
 * Eleven prizes: five rows, five columns and the whole board. Each call builds new arrays, so no
 * two players share a board.
 */
const noCards = () => ({ cards: Array<boolean>(SIDE * SIDE).fill(false), prizes: Array<boolean>(11).fill(false) });
const fresh = (): Season => ({ ...noCards(), tasks: noCounts(), days: [], dropped: 0, refunds: {} });

// ── What runs ────────────────────────────────────────────────────────────────

const seasonOf = (run: Run): number => SEASONS[turnOf(run, SEASONS.length)];
/**
 * Gives 0 if no season runs or the table has no row for it.
 */
const bossOf = (run?: Run): number => (run ? (T_Bs_BossSeason_Table.getVoBySeason(seasonOf(run))?.bossFishId ?? 0) : 0);
/**
 * A privilege has two numbers, one for each currency, and either of them finds it.
 */
const tierOf = (shopId: number): T_OneShop | undefined =>
  T_OneShop_Table.getAllVo().find(({ shopidc, shopidp }) => shopId === shopidc || shopId === shopidp);
/**
 * The number a privilege was bought under decides the currency: `shopidp` is paid back in energy,
 * the other in coins.
 */
const refundOf = (shopId: number, count: number): Reward => ({
  itemId: tierOf(shopId)?.shopidp === shopId ? PropEnum.ENERGY : PropEnum.GOLD,
  count,
});

/** Two weeks for each boss. */
const season: EventRow<Season> = {
  ...listed('season'),
  // Once all refunds are taken, their button goes.
  params: (run, player) => [{ key: KEY, value: seasonOf(run) * 10 + DRESS, subState: Number(!isRefunded(player)) }],
  close(player, state, run) {
    // The filter does more than choose: it calls `takeReward` on each row and keeps those whose
    // reward was still to be had.
    const tasks = T_Bs_Task_Table.getAllVoBySession(seasonOf(run)).filter((row) => takeReward(state.tasks, row));
    // Lines that were full but not claimed are paid with their coin reward, since nobody is there
    // to choose.
    const lines = T_Bs_Bingoa_Table.getAllVo().flatMap(({ awardc }, i) => (isLineDue(state, i) ? [awardc] : []));
    // Here a refund counts even if it never reached its most, unlike on request. 0 means that no
    // catch counted, and below 0 it was already paid.
    const refunds = Object.entries(state.refunds).flatMap(([id, sum]) => (sum > 0 ? refundOf(Number(id), sum) : []));
    const left = [...toRewards([...tasks.map(({ award }) => award), ...lines]), ...refunds];
    sendLeft(player, NAME, '活动', left);
    const crystals = amountOf(player, CRYSTAL);
    // The mail goes out only once the crystals are really taken, so they can't be both kept and
    // paid. 12 crystals bring 1.2e10 coins.
    if (!crystals || !take(player, CRYSTAL, crystals)) return;
    const count = crystals * COINS_A_CRYSTAL;
    const gifts = [{ itemId: PropEnum.GOLD, count }];
    sendMail(player, CRYSTALS_MAIL, [NAME, `${crystals}个海洋结晶`, '金币', worded(count)], gifts);
  },
};
export const events = [season];
const runNow = (): Run | undefined => runOf(season);
const stateFor = (player: PlayerData): Season | undefined => stateOf(player, season, fresh);

/**
 * True only when each privilege was bought under one of its numbers and its refund taken. Without
 * a state, or for one not bought, the comparison with undefined is false.
 */
const isRefunded = (player: PlayerData): boolean => {
  const { refunds = {} } = stateFor(player) ?? {};
  return T_OneShop_Table.getAllVo().every(({ shopidc, shopidp }) => refunds[shopidc] < 0 || refunds[shopidp] < 0);
};
/** Its privileges are praised as long as one can be bought. */
export const popUps: PopUps = (player) => {
  const bought = stateFor(player)?.refunds;
  // Asks for the key and not for the sum: a refund of 0 or -1 also means bought. Without a season
  // nothing is for sale.
  const isForSale = ({ shopidc, shopidp }: T_OneShop): boolean => !!bought && !(shopidc in bought || shopidp in bought);
  return T_OneShop_Table.getAllVo().some(isForSale) ? [POP_UP] : [];
};

// ── The board ────────────────────────────────────────────────────────────────

const isTurned = ({ cards }: Season, x: number, y: number): boolean => cards[SIDE * y + x];
/** Rows, then columns, then the whole. */
const isFull = (state: Season, line: number): boolean => {
  const all = [0, 1, 2, 3, 4];
  if (line < SIDE) return all.every((x) => isTurned(state, x, line));
  return line < 2 * SIDE ? all.every((y) => isTurned(state, line - SIDE, y)) : !state.cards.includes(false);
};
/**
 * The one test for a payable line, shared by the claim, the red dot and the close, so that they
 * can't disagree.
 */
const isLineDue = (state: Season, line: number): boolean => !state.prizes[line] && isFull(state, line);

// ── What the boss brings ─────────────────────────────────────────────────────

const isHunted = (kindId: number): boolean => isNamedAlike(kindId, bossOf(runNow()));
/** What the whole board pays for each crystal that it takes. */
const crystalWorth = lazy(
  () =>
    coinsIn(toRewards(T_Bs_Bingoa_Table.getAllVo().map(({ awardc }) => awardc))) /
    sumOf(T_Bs_Bingo_Table.getAllVo().map(({ target }) => target)),
);
carry({
  itemId: () => CRYSTAL,
  // A boss that shares the name of the season's boss carries crystals too, as `isHunted` goes by
  // name and not by id.
  chance: (_, { kind }) => (kind.isBoss && isHunted(kind.id) ? LUCK : 0),
  worth: crystalWorth,
  told({ player }, count) {
    const state = stateFor(player);
    if (state) state.dropped += count;
  },
});
watch({
  caught({ player, purse }, { kind }, coins) {
    const state = isHunted(kind.id) ? stateFor(player) : undefined;
    if (!state) return;
    let isBetter = false;
    for (const id of Object.keys(state.refunds).map(Number)) {
      const tier = tierOf(id);
      // A catch counts only for privileges of its own currency: coins for those under `shopidc`,
      // any other purse for those under `shopidp`.
      if (!tier || (purse === 'coins') !== (id === tier.shopidc)) continue;
      const best = Math.min(tier.coin_max, coins);
      // A refund that was taken stays below 0 and must not fill again. With 5e9 held, a catch of
      // 2e9 or another of 5e9 changes nothing.
      if (state.refunds[id] < 0 || best <= state.refunds[id]) continue;
      state.refunds[id] = best;
      isBetter = true;
    }
    // Most catches improve nothing, and then neither a save nor a message is needed.
    if (!isBetter) return;
    game.save(player);
    for (const connection of game.connectionsOf(player.id)) tellRefunds(connection, state);
  },
});
countTasks(
  () => {
    const run = runNow();
    return run ? T_Bs_Task_Table.getAllVoBySession(seasonOf(run)) : [];
  },
  (player) => stateFor(player)?.tasks,
  (player) => tellDue(player),
);

// ── Goods ────────────────────────────────────────────────────────────────────

const FREE = [313, 469];
/**
 * The free pack stands among the goods with a number for each currency, so it gets the same
 * treatment as a pair.
 */
const goods = [{ shopidc: FREE[0], shopidp: FREE[1], times: 1 }, ...T_Bs_Shop_Table.getAllVo()];
const packs = idsOf(goods);
const may = (): boolean => !!runNow();
/** A good and its twin for the other currency count together. */
const twins = ({ shopidc, shopidp }: { shopidc: number; shopidp: number }, offer: (id: number) => Offer) =>
  [shopidc, shopidp].map((id) => [id, { ...offer(id), may, twins: [id === shopidc ? shopidp : shopidc] }] as const);
export const offers: Record<number, Offer> = Object.fromEntries([
  ...goods.flatMap((good) =>
    twins(good, (id) => ({
      times: good.times || Number.POSITIVE_INFINITY,
      per: FREE.includes(id) ? 'day' : season,
      // Relies on `may`, which keeps the goods to a running season, so that there is a state to
      // show.
      bought: (session) => TELL[SHOP](session, stateFor(session.player)!),
    })),
  ),
  ...T_OneShop_Table.getAllVo().flatMap((tier) =>
    twins(tier, (id) => ({
      times: 1,
      per: season,
      bought(session) {
        const state = stateFor(session.player);
        if (!state) return;
        // The entry itself marks the privilege as bought. From now on catches can raise it;
        // earlier ones found no entry and don't count.
        state.refunds[id] = 0;
        game.save(session.player);
        tellRefunds(session, state);
      },
    })),
  ),
]);

// ── Answers ──────────────────────────────────────────────────────────────────

const daysOf = ({ days }: Season): number[] => stateOfDays(season, T_Bs_Sign_Table.getAllVo().slice(0, SIGNS), days);
/**
 * Without a season a blank run stands in, because the task request looks for its task before it
 * checks the state.
 */
const tasksNow = () => T_Bs_Task_Table.getAllVoBySession(seasonOf(runNow() ?? { no: 0, start: 0, end: 0 }));
/**
 * Sums are sent as they are stored, so a refund already taken goes out as -1.
 */
const tellRefunds = (session: Session, { refunds }: Season): void =>
  session.send('ActHSBossGiftRes', {
    list: Object.entries(refunds).map(([id, count]) => ({ itemId: Number(id), count })),
  });
const tellBoard = (session: Session, state: Season, reset = false): void =>
  session.send('ActHSFanInfoRes', {
    cardList: [0, 1, 2, 3, 4].map((y) => ({ list: [0, 1, 2, 3, 4].map((x) => Number(isTurned(state, x, y))) })),
    rewardList: state.prizes.map(Number),
    reset,
  });
/**
 * One teller for each window, used for plain requests and again after a claim, so both show the
 * same.
 */
const TELL: Readonly<Record<number, (session: Session, state: Season) => void>> = {
  [PRIVILEGE]: tellRefunds,
  [BOARD]: (session, state) => tellBoard(session, state),
  [TASKS]: (session, { tasks }) =>
    session.send('ActHSTaskInfoRes', { idState: tasksNow().map(({ id }) => ({ id, state: countOf(tasks, id) })) }),
  [CALENDAR]: (session, state) => session.send('ActHSSignInfoRes', { list: daysOf(state) }),
  [SHOP]: (session) => session.send('ActHSGiftInfoRes', { list: boughtOf(session.player, packs) }),
  [DROPS]: (session, { dropped }) => session.send('ActHSScoreInfoRes', { getItemNum: dropped }),
};
/**
 * The fifth dot lights at `coin_max`, the same bound from which a refund can be claimed; a smaller
 * one stays dark until the close mails it. The fourth goes out when the free pack was taken under
 * either number.
 */
export const due: Due = (player) => {
  const state = stateFor(player);
  if (!state) return [];
  return dotsOf(RED, {
    1: state.prizes.some((_, line) => isLineDue(state, line)),
    2: !!dueOf(state.tasks, tasksNow()),
    3: daysOf(state).includes(0),
    4: !boughtOf(player, FREE).length,
    5: Object.entries(state.refunds).some(
      ([id, sum]) => sum >= (tierOf(Number(id))?.coin_max ?? Number.POSITIVE_INFINITY),
    ),
  });
};

/**
 * The common end of claims. The caller must mark the reward as taken before calling, so that the
 * save here holds the mark and the goods together.
 */
const pay = (session: Session, addItem: Reward[], type: number): void => {
  giveAll(session.player, addItem);
  game.save(session.player);
  session.send('ActHsAwardRes', { type, addItem });
  tellDue(session.player);
};
const [TURN, CLAIM] = [1, 2];
const turn = (session: Session, state: Season, x: number, y: number): void => {
  const at = SIDE * y + x;
  // x has to be checked by itself: x = 5 in row 0 would give index 5, which is the first card of
  // row 1. A y beyond the rows simply finds no card.
  const card = x >= 0 && x < SIDE ? T_Bs_Bingo_Table.getAllVo()[at] : undefined;
  // The crystals are taken last, so a card that is unknown or already turned costs nothing.
  if (!card || state.cards[at] || !take(session.player, CRYSTAL, card.target)) {
    refuse(session);
    return;
  }
  state.cards[at] = true;
  game.save(session.player);
  tellBoard(session, state);
};
const claim = (session: Session, state: Season, line: number, forEnergy: boolean): void => {
  const row = T_Bs_Bingoa_Table.getAllVo()[line];
  // A line that isn't due gets no answer, not even a refusal.
  if (!row || !isLineDue(state, line)) return;
  state.prizes[line] = true;
  const isOver = !state.prizes.includes(false);
  // With the eleventh prize the board is laid out anew and can be filled again. This comes before
  // `pay`, whose save must already hold the new board.
  if (isOver) Object.assign(state, noCards());
  pay(session, toRewards([forEnergy ? row.awardp : row.awardc]), BOARD);
  tellBoard(session, state, isOver);
};

export const orders = {
  返还: playerOrder('返还 玩家ID：他的首领特权都已买下，并且返还到顶', (player) => {
    const state = stateFor(player);
    if (!state) return '首领赛季还没有开始';
    // Each refund is set under the coin number to the full sum, the least that can be claimed on
    // request. One already taken under that number becomes claimable again.
    for (const { shopidc, coin_max } of T_OneShop_Table.getAllVo()) state.refunds[shopidc] = coin_max;
    game.save(player);
    for (const connection of game.connectionsOf(player.id)) tellRefunds(connection, state);
    return `${player.name} 可以领取返还`;
  }),
};

export const handlers: Handlers = {
  ActHSInfoReq(session, { type }) {
    const state = stateFor(session.player);
    // An unknown window number finds no teller and is passed over.
    if (state) TELL[type]?.(session, state);
  },
  // For a claim `indexX` is the number of the line, not a column, and a `subType` of 1 asks for
  // energy.
  ActHSFanActionReq(session, { type, indexX, indexY, subType }) {
    const state = stateFor(session.player);
    if (!state) return;
    if (type === TURN) turn(session, state, indexX, indexY);
    else if (type === CLAIM) claim(session, state, indexX, subType === 1);
  },
  ActHSTaskGetRewardReq(session, { id }) {
    const state = stateFor(session.player);
    const task = tasksNow().find((row) => row.id === id);
    // `takeReward` stands last because it uses the reward up; an unknown task must not get that
    // far.
    if (!state || !task || !takeReward(state.tasks, task)) return;
    pay(session, toRewards([task.award]), TASKS);
    TELL[TASKS](session, state);
  },
  ActHSSignReq(session, { id }) {
    const state = stateFor(session.player);
    if (!state) return dismiss(session);
    const award = signDay(session.player, T_Bs_Sign_Table.getAllVo(), state.days, daysOf(state), id);
    if (award) pay(session, award, CALENDAR);
    else refuse(session);
    // The calendar is sent after a refusal too, so the window shows the days as they really stand.
    TELL[CALENDAR](session, state);
  },
  ActHSGetFreeGiftReq(session, { type }) {
    const state = stateFor(session.player);
    // Type 0 takes the pack under its first number and type 1 under its second; any other type
    // falls back to the first.
    const addItem = handOverFree(session.player, FREE[type] ?? FREE[0]);
    session.send('ActHsAwardRes', { type: SHOP, addItem });
    if (state) TELL[SHOP](session, state);
    tellDue(session.player);
  },
  ActHSBossGiftAwardReq(session, { shopId }) {
    const state = stateFor(session.player);
    const tier = tierOf(shopId);
    // Windows ask under the number of their room's currency, whichever it was bought for.
    const bought = tier && [tier.shopidc, tier.shopidp].find((id) => state && state.refunds[id] >= tier.coin_max);
    if (!state || !bought) return refuse(session);
    // Set to -1 and not deleted: the key still tells that the privilege was bought, while -1 fails
    // the comparison above, so a second request is refused.
    state.refunds[bought] = -1;
    pay(session, [refundOf(bought, tier.coin_max)], PRIVILEGE);
    tellRefunds(session, state);
  },
};
