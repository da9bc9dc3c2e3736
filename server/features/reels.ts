/*
 * Runs an event with two reels, one showing the price of a pack and the other a bonus on it. A
 * spin fills both, a lock can hold one of them for the next spin, and buying the pack pays its
 * contents with the bonus. All steps share one state in the player's notes, which lasts for a day.
 * The offers read that state at the moment of purchase, so only the pack that stands there is for
 * sale.
 */
import { T_ZZT_Table } from '../../src/config/draws';
import { PropEnum } from '../../src/config/enums/items';
import { EVENTS } from '../../src/config/eventList';
import { packOf } from '../../src/config/packs';
import type { AppMsg } from '../../src/proto';
import { pick } from '../calendar';
import { dayNumber } from '../clock';
import { type Content, type Handlers, refuse, type Session } from '../connection';
import { type EventRow, type Run, runOf, turnOf } from '../events';
import { game } from '../game';
import type { Offer } from '../offers';
import { holdings, type PlayerData, take } from '../player';
import { beginBowlAnew, isBowlFull } from './bowl';

const [STATE, SPIN, LOCK] = [1, 2, 3];
/**
 * Purchases with the reels' bonus that a player has each day.
 */
const A_DAY = 3;
const [SPIN_PRICE, LOCK_PRICE] = [20, 50];
/** One spin in so many shows the great bonuses. */
const SUPER = 10;
const [PRICES, BONUSES, SUPER_BONUSES] = [1, 2, 3];

/** The packs hold coins, and energy in every second run. */
const editionOf = (run: Run | undefined): number => (run ? turnOf(run, 2) : 0);
/** Reels of prices and bonuses: a week in two. */
export const reels: EventRow = {
  name: 'reels',
  days: 7,
  every: 14,
  from: 7,
  params: (run) => [{ key: EVENTS.reels.key, value: editionOf(run) }],
};
export const events = [reels];
const runs = (): boolean => !!runOf(reels);

/** What stands on the reels; each day begins anew. */
interface Reels {
  day: number;
  /** Price and bonus by their places, 0 while there is none, and which of them stays. */
  at: [price: number, bonus: number];
  /**
   * At most one is true, as `lock` refuses a second.
   */
  locks: [boolean, boolean];
  /**
   * Tells which table the bonus place belongs to; the same place means another bonus in the other
   * table.
   */
  isSuper: boolean;
  isFree: boolean;
  bought: number;
}
/**
 * Returns the object held in the notes, so changes to it count at once but still need a save. A
 * state from another day is replaced whole: place, lock and purchases are gone, and the first spin
 * is free again.
 */
const reelsOf = ({ notes }: PlayerData): Reels => {
  const held = notes.reels as Reels | undefined;
  if (held?.day === dayNumber()) return held;
  const fresh: Reels = { day: dayNumber(), at: [0, 0], locks: [false, false], isSuper: false, isFree: true, bought: 0 };
  notes.reels = fresh;
  return fresh;
};
/**
 * Place 0 has no record while nothing has been spun, which makes the bonus 0.
 */
const bonusOf = ({ at, isSuper }: Reels): number =>
  T_ZZT_Table.getVoBySID(T_ZZT_Table.getVoByType(isSuper ? SUPER_BONUSES : BONUSES), at[1])?.add ?? 0;

const told = (player: PlayerData): Content<AppMsg.ZZTRes> => {
  const { at, locks, isSuper, isFree, bought } = reelsOf(player);
  return {
    limit: bought,
    lid: at[0],
    rid: at[1],
    lLockId: Number(locks[0]),
    rLockId: Number(locks[1]),
    rType: Number(isSuper),
    isFree: Number(isFree),
  };
};
const tell = (session: Session, type: number): void => session.send('ZZTRes', { ...told(session.player), type });

/** This one also empties a full treasure bowl, whichever window sells it. */
const BOWL = 188;
const renews = (player: PlayerData, shopId: number): boolean => shopId === BOWL && isBowlFull(player);

/** The pack of the price that stands there, with the bonus beside it. */
const offerOf = (shopId: number, place: number, edition: number): Offer => {
  // The edition is compared because the packs of both editions share a place. Without a run the
  // edition would be 0 as well, so `runs` has to be asked too.
  const stands = (player: PlayerData): boolean => {
    const { at, bought } = reelsOf(player);
    return runs() && editionOf(runOf(reels)) === edition && at[0] === place && at[1] > 0 && bought < A_DAY;
  };
  return {
    times: Number.POSITIVE_INFINITY,
    // One at a time, since each purchase changes the count and the locks on which the next one
    // depends. The daily limit sits in `stands`, and the bowl's pack may be sold even when the
    // reels don't show it.
    may: (player, count) => count === 1 && (stands(player) || renews(player, shopId)),
    gives(player) {
      const [itemId, count] = packOf(shopId)?.money ?? [PropEnum.GOLD, 0];
      const bonus = stands(player) ? bonusOf(reelsOf(player)) : 0;
      // The bonus is a percentage: 50 on a pack of 200 gives 200 + 100 = 300.
      return [{ itemId, count: count + Math.floor((bonus / 100) * count), time: 0 }];
    },
    bought(session) {
      const { player } = session;
      // Asked before the count goes up, because the third purchase makes `stands` false.
      if (stands(player)) {
        const state = reelsOf(player);
        state.bought++;
        state.locks = [false, false];
        game.save(player);
        tell(session, STATE);
      }
      // Independent of the reels: a purchase can count there and renew the bowl as well.
      if (renews(player, shopId)) beginBowlAnew(session);
    },
  };
};
/**
 * The position in the pair of shop ids serves as the edition, 0 or 1, which `stands` compares with
 * the current run.
 */
export const offers: Record<number, Offer> = Object.fromEntries(
  T_ZZT_Table.getVoByType(PRICES).flatMap(({ shopId, ershopId, sid }) =>
    [shopId, ershopId].map((id, edition) => [id, offerOf(id, sid, edition)]),
  ),
);

const spin = (session: Session): void => {
  const { player } = session;
  const state = reelsOf(player);
  // A free spin never reaches `take`; without enough stones the spin ends here and the reels stay
  // as they are.
  if (!state.isFree && !take(player, PropEnum.FORGE_STONE, SPIN_PRICE)) {
    refuse(session);
    return;
  }
  state.isFree = false;
  // A held bonus keeps its table, otherwise its place would suddenly stand for a different bonus.
  // One draw in ten is a great one.
  if (!state.locks[1]) state.isSuper = Math.random() * SUPER < 1;
  const kinds = [PRICES, state.isSuper ? SUPER_BONUSES : BONUSES];
  // Both reels draw, but a held one drops its result. Prices are equally likely, while a bonus
  // weighs 1 / add, so 100 comes half as often as 50.
  kinds.forEach((kind, reel) => {
    // The better a bonus, the rarer it is.
    const drawn = pick(T_ZZT_Table.getVoByType(kind), ({ add }) => (reel ? 1 / add : 1));
    if (!state.locks[reel]) state.at[reel] = drawn.sid;
  });
  game.save(player);
  tell(session, SPIN);
};
const lock = (session: Session, reel: number): void => {
  const { player } = session;
  const { at, locks } = reelsOf(player);
  const isOn = !locks[reel];
  // Releasing is free. Holding needs something on the reel and the other reel loose; the stones
  // are taken last, so a refusal for either reason costs nothing.
  const may = at[reel] > 0 && (!isOn || (!locks[1 - reel] && take(player, PropEnum.FORGE_STONE, LOCK_PRICE)));
  if (!may) {
    refuse(session);
    return;
  }
  locks[reel] = isOn;
  game.save(player);
  session.send('ZZTLockRes', { direction: reel, lock: Number(isOn) });
};

/**
 * Outside a run everything is refused. Whatever isn't a plain question for the state ends with the
 * player's true count of stones, even after a refusal, so the client can correct its own
 * reckoning.
 */
export const handlers: Handlers = {
  ZZTReq(session, { type, direction }) {
    if (!runs()) refuse(session);
    else if (type === STATE) tell(session, STATE);
    else if (type === SPIN) spin(session);
    else if (type === LOCK && (direction === 0 || direction === 1)) lock(session, direction);
    // Whoever missed an answer has reckoned with another price.
    if (type !== STATE) session.send('MajorParameterChange', holdings(session.player, [PropEnum.FORGE_STONE]));
  },
};
