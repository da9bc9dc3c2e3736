/*
 * Runs the furnace event: coins fired in the rooms raise a level with prizes on two tracks, and
 * elixirs are burnt for random prizes and points, which buy goods. All of it hangs on one state
 * per player, which exists only while the event runs, so each entry asks `stateFor` first.
 * Requests change the state, save it and answer, and most then send the whole panel through
 * `tell`. At the end `close` mails what was not claimed and turns leftover elixirs and points into
 * energy.
 */
import { T_ZSBK_Award_Table, T_ZSBK_Btp_Table, T_ZSBK_Ex_Table, T_ZSBK_Shop_Table } from '../../src/config/activities';
import { Goods } from '../../src/config/enums/goods';
import { PropEnum } from '../../src/config/enums/items';
import { EVENTS } from '../../src/config/eventList';
import type { Pair, Reward } from '../../src/config/table';
import { pick, toRewards } from '../calendar';
import { dismiss, type Handlers, refuse, type Session } from '../connection';
import { type Due, tellDue } from '../due';
import { type EventRow, listed, runOf, stateOf } from '../events';
import { game } from '../game';
import { handOverFree } from '../handOver';
import { sendLeft, sendMail } from '../mails';
import type { Offer } from '../offers';
import { exchange } from '../packs';
import { amountOf, giveAll, type PlayerData, take } from '../player';
import type { PopUps } from '../popUps';
import { countBought } from '../purchases';
import { shotCost } from '../room/guns';
import { watch } from '../room/news';

const RED = EVENTS.furnace.red;
const { FURNACE_PASS: PASS, FURNACE_FREE: FREE } = Goods;
const POINTS = 60059;
const REST_MAIL = 44;
const POP_UP = 1016;
/** What each elixir is worth in points, by cauldron. */
const BREATH = [10, 30, 100];
/** Energy for what is left at the end. */
const [ENERGY_AN_ELIXIR, ENERGY_A_POINT] = [1e9, 3e7];

interface Furnace {
  /**
   * The highest level reached. It only rises, and prizes wait between it and the two marks below.
   */
  level: number;
  /** Fired since the last level. */
  fired: number;
  /**
   * The last level whose prize was taken on the free track.
   */
  free: number;
  /**
   * The same for the pass. It stays at 0 until there is a pass, so one bought late still opens all
   * the levels before.
   */
  paid: number;
  hasPass: boolean;
  /**
   * How often each good was had for points, by its id.
   */
  exchanged: Record<number, number>;
}
/**
 * A function and not a constant, so that players don't share one `exchanged`.
 */
const fresh = (): Furnace => ({ level: 0, fired: 0, free: 0, paid: 0, hasPass: false, exchanged: {} });
/**
 * At level 5 with `free` at 3 and `paid` at 0, an owner of the pass gets levels 4 and 5 of the
 * free track and 1 to 5 of the other. It changes nothing, so the caller has to move the marks.
 */
const waitingIn = ({ level, free, paid, hasPass }: Furnace): Reward[] =>
  toRewards(
    T_ZSBK_Btp_Table.getAllVo()
      .filter(({ id }) => id <= level)
      .flatMap(({ id, muAward, tsAward }) => [
        ...(id > free ? [muAward] : []),
        ...(hasPass && id > paid ? [tsAward] : []),
      ]),
  );

/** The furnace burns two weeks in four. */
const furnace: EventRow<Furnace> = {
  ...listed('furnace'),
  close(player, state) {
    // Read from the state handed in, which is this run's.
    const left = waitingIn(state);
    sendLeft(player, '神兵熔炉', '众神补给', left);
    const worth = (itemId: number, each: number): number => {
      const count = amountOf(player, itemId);
      // Energy is paid only for what could really be taken away.
      return take(player, itemId, count) ? count * each : 0;
    };
    // The items are taken as they are counted, so an elixir that two cauldrons shared would be
    // paid once.
    const elixirs = T_ZSBK_Award_Table.getAllVo().map(({ cost }) => worth(cost, ENERGY_AN_ELIXIR));
    // The sum starts with the points: 2 elixirs and 100 points make 2e9 + 3e9 = 5e9.
    const count = elixirs.reduce((sum, one) => sum + one, worth(POINTS, ENERGY_A_POINT));
    if (count) sendMail(player, REST_MAIL, [], [{ itemId: PropEnum.ENERGY, count }]);
  },
};
export const events = [furnace];
export const popUps: PopUps = () => (runOf(furnace) ? [POP_UP] : []);
/**
 * Outside a run there is no state, and the callers take that as a closed event.
 */
const stateFor = (player: PlayerData): Furnace | undefined => stateOf(player, furnace, fresh);

watch({
  paid({ player }, coins) {
    const state = stateFor(player);
    if (!state) return;
    state.fired += coins;
    const before = state.level;
    // One payment may be enough for several levels. With costs of 100 and 150, firing 300 gives
    // two levels and leaves 50 for the third. After the last level the loop stops and the coins
    // just add up.
    for (;;) {
      const next = T_ZSBK_Btp_Table.getVoByKey(state.level + 1);
      if (!next || state.fired < next.cost) break;
      state.fired -= next.cost;
      state.level++;
    }
    // Shots come thick and fast, so saving is put off, and the dot is told only when a level was
    // gained.
    game.saveSoon(player);
    if (state.level > before) tellDue(player);
  },
});

// ── The shop ─────────────────────────────────────────────────────────────────

const tell = (session: Session): void => {
  const { player } = session;
  const state = stateFor(player);
  if (!state) return;
  // `fired` goes out turned round, as what is still missing: 200 fired of 500 is told as 300.
  // After the last level it is 0.
  const { level, fired, free, paid, hasPass, exchanged } = state;
  session.send('ZSBKInfo', {
    curLv: level,
    curExp: Math.max(0, (T_ZSBK_Btp_Table.getVoByKey(level + 1)?.cost ?? 0) - fired),
    muAwardId: free,
    tsAwardId: paid,
    isHas: Number(hasPass),
    gunBullet: Math.max(1, shotCost(player.gunId)),
    shopIds: T_ZSBK_Shop_Table.getAllVo().map(({ shopid }) => ({ id: shopid, state: countBought(player, shopid) })),
    exIds: Object.entries(exchanged).map(([id, count]) => ({ id: Number(id), state: count })),
    isFree: countBought(player, FREE),
  });
};
/**
 * Asked at each purchase, so nothing can be bought between two runs.
 */
const may = (): boolean => !!runOf(furnace);
export const offers: Record<number, Offer> = {
  [PASS]: {
    times: 1,
    per: furnace,
    may,
    // The pass itself is all there is.
    gives: () => [],
    bought(session) {
      const state = stateFor(session.player);
      // Nothing else has to be given: with this set, the prizes of the levels already reached are
      // waiting at once.
      if (state) state.hasPass = true;
      game.save(session.player);
      tell(session);
      tellDue(session.player);
    },
  },
  [FREE]: { times: 1, per: 'day', may },
  ...Object.fromEntries(
    T_ZSBK_Shop_Table.getAllVo().map(({ shopid, times }) => [shopid, { times, per: furnace, may, bought: tell }]),
  ),
};
export const due: Due = (player) => {
  const state = stateFor(player);
  // Two reasons light the dot, prizes that wait and the day's free pack. It goes out only when
  // both are taken.
  return state && (waitingIn(state).length || !countBought(player, FREE)) ? [[RED, 0]] : [];
};

// ── Answers ──────────────────────────────────────────────────────────────────

const [DONE, NOTHING] = [0, 1];

export const handlers: Handlers = {
  ZSBKInfo: tell,
  ZSBKLottery(session, { id, cost }) {
    const { player } = session;
    const cauldron = T_ZSBK_Award_Table.getVoByKey(id);
    // The number of elixirs comes from the client and has to be one that this cauldron allows.
    // `take` stands last, so a refusal for another reason costs nothing.
    if (!stateFor(player) || !cauldron?.costNum.includes(cost) || !take(player, cauldron.cost, cost))
      return refuse(session);
    // One draw for each elixir, so the same prize can come more than once.
    const prizes = Array.from({ length: cost }, () => pick(cauldron.award, ([, , chance]) => chance));
    // The points come on top of the prizes. Five elixirs in the first cauldron give 50, in the
    // third 500. Cauldron ids count from 1, the list from 0.
    const won = toRewards([...prizes.map(([item, count]): Pair => [item, count]), [POINTS, cost * BREATH[id - 1]]]);
    giveAll(player, won);
    game.save(player);
    session.send('ZSBKLottery', { id, cost, addItem: won });
  },
  ZSBKGetAward(session) {
    const { player } = session;
    const state = stateFor(player);
    if (!state) return dismiss(session);
    // Has to be read before the marks move, or the list would be empty.
    const addItem = waitingIn(state);
    giveAll(player, addItem);
    state.free = state.level;
    // Without a pass this mark stays behind, so its prizes are kept for a later purchase.
    if (state.hasPass) state.paid = state.level;
    game.save(player);
    session.send('ZSBKGetAward', { state: addItem.length ? DONE : NOTHING, endId: state.level, addItem });
    tell(session);
    tellDue(player);
  },
  ZSBKEx(session, { id }) {
    const { player } = session;
    const state = stateFor(player);
    const good = T_ZSBK_Ex_Table.getVoByKey(id);
    // The price is the table's, and the one that the client sends is not read. `exchange` gets the
    // player's counts along with the good, and only if both exist.
    if (!state || !good || !exchange(player, state.exchanged, good, POINTS)) return refuse(session);
    const addItem = toRewards([good.award]);
    giveAll(player, addItem);
    game.save(player);
    session.send('ZSBKEx', { id, cost: good.price, addItem });
    tell(session);
  },
  ZSBKFreeShop(session) {
    // Nothing handed over means an empty list and state 1, and the panel is sent either way.
    const addItem = handOverFree(session.player, FREE);
    session.send('ZSBKFreeShop', { state: Number(!addItem.length), addItem });
    tell(session);
    tellDue(session.player);
  },
};
