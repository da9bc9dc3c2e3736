/*
 * Keeps a bar that purchases fill with points; prizes wait along it and a weapon at its end.
 * `waiting` works out what is reached and not yet taken, and the claims, the red dot and the
 * closing mail all rely on it. Claims go through `pay`, which gives, saves and answers only if
 * something was won. The run decides which row supplies the prizes and the weapon, while the packs
 * and their points come from the first row.
 */
import { T_Gb_Wzxl_Table } from '../../src/config/draws';
import { EVENTS } from '../../src/config/eventList';
import type { Pair, Reward } from '../../src/config/table';
import { toRewards } from '../calendar';
import { type Handlers, refuse, type Session } from '../connection';
import { type Due, tellDue } from '../due';
import { type EventRow, listed, type Run, runOf, stateOf, turnOf } from '../events';
import { game } from '../game';
import { sendLeft } from '../mails';
import type { Offer } from '../offers';
import { boughtOf, packOffers } from '../packs';
import { giveAll, type PlayerData } from '../player';
import type { PopUps } from '../popUps';

const { key: KEY, red: RED } = EVENTS.weaponBar;
/**
 * The weapon needs this many points whatever the targets in `rate` are.
 */
const FULL = 90;

interface Bar {
  /**
   * Not capped at `FULL`; further packs keep adding, and targets are only compared with "at
   * least".
   */
  points: number;
  /** The places of the prizes that were taken along the way. */
  taken: number[];
  hasWeapon: boolean;
}
const rows = T_Gb_Wzxl_Table.getAllVo();
const dressOf = (run: Run): number => turnOf(run, rows.length);

/** What is reached and not taken yet; last comes the weapon. */
const waiting = ({ points, taken, hasWeapon }: Bar, run: Run): { along: number[]; weapon?: Pair } => {
  // With targets 10, 30 and 60, a bar at 35 points whose place 0 was taken leaves place 1 waiting.
  const { rate, bigaward } = rows[dressOf(run)];
  return {
    along: rate.flatMap((target, i) => (points >= target && !taken.includes(i) ? i : [])),
    weapon: points >= FULL && !hasWeapon ? [bigaward, 1] : undefined,
  };
};

/** Packs load a bar: there are prizes along it, and a divine weapon for the full one. */
const weaponBar: EventRow<Bar> = {
  ...listed('weaponBar'),
  // The client counts the rows from 1, hence the added one. A finished player gets no entry.
  params: (run, player) => (isDone(player) ? [] : [{ key: KEY, value: dressOf(run) + 1 }]),
  close(player, state, run) {
    const { along, weapon } = waiting(state, run);
    // Places are turned into prizes through the row of the closing run, and the weapon follows if
    // it was earned but not fetched.
    const left = [...along.map((i) => rows[dressOf(run)].award[i]), ...(weapon ? [weapon] : [])];
    sendLeft(player, '神兵充能', '活动', toRewards(left));
  },
};
export const events = [weaponBar];
const POP_UP = 1020;
export const popUps: PopUps = (player) => (runOf(weaponBar) && !isDone(player) ? [POP_UP] : []);
const stateFor = (player: PlayerData): Bar | undefined =>
  stateOf(player, weaponBar, () => ({ points: 0, taken: [], hasWeapon: false }));
/** Whoever has taken everything has nothing left to come for. */
const isDone = (player: PlayerData): boolean => {
  const state = stateFor(player);
  // Comparing lengths is enough because a place enters `taken` only once; it also expects each row
  // to have as many prizes as the first.
  return !!state?.hasWeapon && state.taken.length === rows[0].award.length;
};

/**
 * The three lists belong together by position: each pack has two ids and one limit.
 */
const packs = rows[0].shopidc.map((id, i) => ({ ids: [id, rows[0].shopidp[i]], times: rows[0].times[i] }));
const tell = (session: Session): void => {
  const { player } = session;
  const state = stateFor(player);
  if (!state) return;
  const list = boughtOf(
    player,
    packs.flatMap(({ ids }) => ids),
  );
  const { points, taken, hasWeapon } = state;
  session.send('ActNswzInfoRes', { list, barValue: [points], barAwardList: taken, getBigAward: hasWeapon });
  tellDue(player);
};
export const offers: Record<number, Offer> = packOffers(packs, {
  per: weaponBar,
  may: () => runOf(weaponBar) !== undefined,
  // Each pack adds the same points, whichever was bought; they are saved before the screen is
  // told.
  bought(session) {
    const state = stateFor(session.player);
    if (!state) return;
    state.points += rows[0].jf_award[0];
    game.save(session.player);
    tell(session);
  },
});

export const due: Due = (player) => {
  // Both are needed: the state says how far the player is, the run which row applies.
  const [state, run] = [stateFor(player), runOf(weaponBar)];
  if (!state || !run) return [];
  const { along, weapon } = waiting(state, run);
  return along.length || weapon ? [[RED, 1]] : [];
};

/** Hands over what a request takes out of the bar. */
const pay = (session: Session, take: (state: Bar, run: Run) => Reward[]): void => {
  const { player } = session;
  const [state, run] = [stateFor(player), runOf(weaponBar)];
  // The callback checks the claim and marks it in the state itself; an empty result means refusal
  // and has to leave the state untouched.
  const won = state && run ? take(state, run) : [];
  if (!won.length) {
    refuse(session);
    return;
  }
  // The mark is already set here, so one save stores mark and prize together.
  giveAll(player, won);
  game.save(player);
  session.send('ActNswzAwardRes', { addItem: won });
  tell(session);
};

export const handlers: Handlers = {
  ActNswzInfoReq: tell,
  ActNswzBarAwardReq(session, { index }) {
    pay(session, (state, run) => {
      // Checked against the current state, so a place that is unknown, not reached or already
      // taken is refused.
      if (!waiting(state, run).along.includes(index)) return [];
      state.taken.push(index);
      return toRewards([rows[dressOf(run)].award[index]]);
    });
  },
  ActNswzExchangeReq(session) {
    pay(session, (state, run) => {
      const { weapon } = waiting(state, run);
      if (!weapon) return [];
      // Set before the prize is handed over, so that a repeated request finds no weapon waiting.
      state.hasWeapon = true;
      return toRewards([weapon]);
    });
  },
};
