/*
 * Runs a recurring event in which stars pay for weighted draws, with draw goals, sign-in days,
 * payment levels, packs and a ranking around them. Handlers fetch the player's state with
 * stateFor, check the claim, record it, and then call pay, which gives the rewards, saves, answers
 * and refreshes the dots. Payments come in separately through hearNews. After a run, close mails
 * what was reached but not taken and exchanges the stars left over, and settle pays the places on
 * the board.
 */
import {
  T_Gb_Charge_Table,
  T_Gb_Rank_Table,
  T_Gb_Rate_Table,
  T_Gb_Shop_Table,
  T_Gb_Sign_Table,
} from '../../src/config/draws';
import { PropEnum } from '../../src/config/enums/items';
import { EVENTS } from '../../src/config/eventList';
import type { Pair, Reward } from '../../src/config/table';
import { Board, rivalsBetween } from '../boards';
import { pick, signDay, stateOfDays, toRewards } from '../calendar';
import { dismiss, type Handlers, refuse, type Session } from '../connection';
import { type Due, dotsOf, tellDue } from '../due';
import { type EventRow, listed, type Run, runOf, stateOf, turnOf } from '../events';
import { game } from '../game';
import { handOverFree } from '../handOver';
import { sendLeft, sendMail } from '../mails';
import { Deed, hearNews } from '../news';
import { boughtOf, idsOf, packOffers, rowOf } from '../packs';
import { leadersOf, payPlaces } from '../places';
import { amountOf, giveAll, type PlayerData, take } from '../player';
import type { PopUps } from '../popUps';
import { DUE, standing } from '../taskCounts';
import { worded } from '../words';

const KEY = EVENTS.descent.key;
const [STAR, SCORE] = [60063, 60064];
const COINS_A_STAR = 1e9;
const RED = EVENTS.descent.red;
const RANK = 20;
const [DRAWN, CLAIMED] = [1, 2];
/** The weapon comes with the last of so many draws, if luck hasn't brought it before. */
const SURE = 600;
/**
 * Season numbers start at FIRST: a turn of 0 is season 13, a turn of 11 is season 24.
 */
const [SEASONS, FIRST] = [12, 13];
/** The dress of the event by the weapon that comes down. */
const GODS = [91005, 91006, 91007, 91008];
const TODAY = 0;
const STARS_MAIL = 46;
const POP_UP = 1293;
const NAME = '神降';

/**
 * What one player has done in a run. marks holds positions in the list of draw goals, whereas
 * levels holds IDs from the charge table. draws only grows, while dry goes back to 0 with each
 * weapon.
 */
interface Descent {
  draws: number;
  /** Since the weapon came last. */
  dry: number;
  score: number;
  paid: number;
  marks: number[];
  levels: number[];
  days: number[];
}
/**
 * Makes new arrays on each call, because claims are pushed into them in place and shared ones
 * would mix up the players.
 */
const fresh = (): Descent => ({ draws: 0, dry: 0, score: 0, paid: 0, marks: [], levels: [], days: [] });

const seasonOf = (run: Run): number => FIRST + turnOf(run, SEASONS);
/**
 * Falls back to the first season between runs, so that callers can look up a table before they
 * know whether a run is on.
 */
const seasonNow = (): number => {
  const run = runOf(descent);
  return run ? seasonOf(run) : FIRST;
};

export const descent: EventRow<Descent> = {
  ...listed('descent'),
  params(run) {
    const season = seasonOf(run);
    // The first award of the draw row is the weapon. In season 13 with 91006, the second of GODS,
    // the value becomes 130 + 1 + 1 = 132.
    const weapon = T_Gb_Rate_Table.getWithSession(season)[0].award[0][0];
    // The god has a shop of his own.
    return [{ key: KEY, value: season * 10 + GODS.indexOf(weapon) + 1, subState: 1 }];
  },
  close(player, state, run) {
    // The season comes from the run being closed and not from seasonNow, which goes by the present
    // day. Row 1 of a season holds the draw goals, row 0 the draws themselves.
    const { rate, award } = T_Gb_Rate_Table.getWithSession(seasonOf(run))[1];
    const left = [
      ...award.filter((_, i) => markOf(state, rate[i], i) === DUE),
      ...T_Gb_Charge_Table.getAllVo().flatMap((level) => (levelOf(state, level) === DUE ? [level.award] : [])),
    ];
    // Stars sent by this mail aren't in the bag, so the exchange below leaves them alone and they
    // serve the next run.
    sendLeft(player, NAME, '活动', toRewards(left));
    const stars = amountOf(player, STAR);
    // The coins are sent only once the stars are gone, so nobody keeps both.
    if (!stars || !take(player, STAR, stars)) return;
    // Three stars make 3,000,000,000 coins.
    const count = stars * COINS_A_STAR;
    sendMail(player, STARS_MAIL, [`${stars}`, '神之星', '金币', worded(count)], [{ itemId: PropEnum.GOLD, count }]);
  },
  settledAt: 2,
  settle(run) {
    payPlaces(board, run.no, T_Gb_Rank_Table.getWithSession(seasonOf(run)), NAME);
  },
};
export const events = [descent];
export const popUps: PopUps = () => (runOf(descent) ? [POP_UP] : []);
/**
 * settle names this board before it is declared, which works because the method body runs only
 * after the module has loaded. The rivals are drawn up from the first season's places in every
 * run.
 */
const board = new Board(
  'descent',
  descent,
  rivalsBetween('descent rivals', { best: 600, last: 300 }, () => T_Gb_Rank_Table.getWithSession(FIRST)),
);
const stateFor = (player: PlayerData): Descent | undefined => stateOf(player, descent, fresh);

/**
 * A goal counts as soon as it is met: ten draws reach a goal of 10. The position i is what marks
 * remembers.
 */
const markOf = ({ draws, marks }: Descent, goal: number, i: number): number => standing(marks, i, draws >= goal);
const levelOf = ({ paid, levels }: Descent, { id, charge }: { id: number; charge: number }): number =>
  standing(levels, id, paid >= charge);
const daysOf = ({ days }: Descent): number[] => stateOfDays(descent, T_Gb_Sign_Table.getAllVo(), days);

// ── Draws ────────────────────────────────────────────────────────────────────

const drawOne = (state: Descent): Pair => {
  const { award, rate } = T_Gb_Rate_Table.getWithSession(seasonNow())[0];
  state.draws++;
  state.dry++;
  // dry was raised just before, so the 600th draw without the weapon brings it whatever the luck.
  // award and rate are parallel lists.
  const prize = state.dry >= SURE ? award[0] : pick(award, (_, i) => rate[i]);
  // Compares by identity, and starts the count again whether the weapon came by luck or by the
  // limit.
  if (prize === award[0]) state.dry = 0;
  return prize;
};

// ── Answers ──────────────────────────────────────────────────────────────────

const FREE = [293, 443];
const packs = [...FREE, ...idsOf(T_Gb_Shop_Table.getAllVo())];
const tellPacks = (session: Session): void =>
  session.send('ActYDNBKInfoRes', { list: boughtOf(session.player, packs) });
const runs = (): boolean => !!runOf(descent);

/**
 * The free packs are limited to one each, the others by their own rows; the limits count per day,
 * and nothing is on offer between runs.
 */
export const offers = packOffers([{ ids: FREE, times: 1 }, ...T_Gb_Shop_Table.getAllVo().map(rowOf)], {
  per: 'day',
  may: runs,
  bought: tellPacks,
});

const tellDraws = (session: Session, { marks, draws }: Descent): void =>
  session.send('ActYDNZlInfoRes', { list: marks, value: draws });
const tellDays = (session: Session, state: Descent): void => session.send('ActYDNSignInfoRes', { list: daysOf(state) });
const tellLevels = (session: Session, state: Descent): void =>
  session.send('ActYDNChargeInfoRes', {
    count: state.paid,
    items: T_Gb_Charge_Table.getAllVo().map((level) => ({ id: level.id, status: levelOf(state, level) })),
  });
/** Pays and tells; the totals are the client's own until it asks. */
const pay = (session: Session, rewards: readonly Reward[], type: number): void => {
  const { player } = session;
  giveAll(
    player,
    rewards.filter(({ itemId }) => itemId !== SCORE),
  );
  game.save(player);
  // Points stay in this list so that the player sees them, though they were kept out of giveAll
  // and are counted in state.score. Callers change the state before calling pay, as the save above
  // is what keeps it.
  session.send('ActYDNAwardRes', { type, addItem: [...rewards] });
  tellDue(player);
};

hearNews((player, deed, _object, yuan) => {
  // For any other deed the state isn't even looked up. With Deed.PAY the last argument is the sum
  // paid.
  const state = deed === Deed.PAY ? stateFor(player) : undefined;
  if (!state) return;
  state.paid += yuan;
  game.save(player);
  tellDue(player);
});

export const due: Due = (player) => {
  const state = stateFor(player);
  if (!state) return [];
  const { rate } = T_Gb_Rate_Table.getWithSession(seasonNow())[1];
  // Each dot tells of something to do: stars to spend or a draw goal to claim, today's signature,
  // a payment level to claim, and the free packs. The last goes out as soon as one of the two is
  // taken.
  return dotsOf(RED, {
    1: amountOf(player, STAR) > 0 || rate.some((goal, i) => markOf(state, goal, i) === DUE),
    2: daysOf(state).includes(TODAY),
    3: T_Gb_Charge_Table.getAllVo().some((level) => levelOf(state, level) === DUE),
    4: !boughtOf(player, FREE).length,
  });
};

export const ranks = {
  [RANK]: ({ player }: Session) => leadersOf(board, player, T_Gb_Rank_Table.getWithSession(seasonNow())),
};

export const handlers: Handlers = {
  ActYDNZlInfoReq(session) {
    const state = stateFor(session.player);
    if (state) tellDraws(session, state);
  },
  ActYDNZlReq(session, { count }) {
    const { player } = session;
    const state = stateFor(player);
    // take stands last because it removes the stars: a wrong count or a missing state is refused
    // before anything is spent.
    if (!state || ![1, 10].includes(count) || !take(player, STAR, count)) return refuse(session);
    const won = toRewards(Array.from({ length: count }, () => drawOne(state)));
    const score = won.reduce((sum, reward) => sum + (reward.itemId === SCORE ? reward.count : 0), 0);
    if (score) {
      state.score += score;
      // The board gets the whole score of the run, not just what this request added.
      board.enter(player, state.score);
    }
    pay(session, won, DRAWN);
    tellDraws(session, state);
  },
  ActYDNZlBarAwardReq(session, { id }) {
    const state = stateFor(session.player);
    const { rate, award } = T_Gb_Rate_Table.getWithSession(seasonNow())[1];
    // An id outside the list has no award and is dropped here, as is a goal that is unreached or
    // already claimed.
    if (!state || !award[id] || markOf(state, rate[id], id) !== DUE) return;
    state.marks.push(id);
    pay(session, toRewards([award[id]]), CLAIMED);
    tellDraws(session, state);
  },
  ActYDNSignInfoReq(session) {
    const state = stateFor(session.player);
    if (state) tellDays(session, state);
  },
  ActYDNSignReq(session, { id }) {
    const state = stateFor(session.player);
    if (!state) return dismiss(session);
    // signDay gets the list of signed days itself along with the standings worked out from it.
    // Without an award the request is refused, but the days are sent either way.
    const award = signDay(session.player, T_Gb_Sign_Table.getAllVo(), state.days, daysOf(state), id);
    if (award) pay(session, award, CLAIMED);
    else refuse(session);
    tellDays(session, state);
  },
  ActYDNChargeInfoReq(session) {
    const state = stateFor(session.player);
    if (state) tellLevels(session, state);
  },
  ActYDNChargeAwardReq(session, { id }) {
    const state = stateFor(session.player);
    const level = T_Gb_Charge_Table.getVoByKey(id);
    if (!state || !level || levelOf(state, level) !== DUE) return;
    // Recorded before pay, so that the claim and its reward are saved together.
    state.levels.push(id);
    pay(session, toRewards([level.award]), CLAIMED);
    tellLevels(session, state);
  },
  ActYDNBKInfoReq: tellPacks,
  ActYDNBKFreeReq(session, { type }) {
    // type is a position in FREE: 0 gives 293, 1 gives 443, and anything else falls back to 293.
    const addItem = handOverFree(session.player, FREE[type] ?? FREE[0]);
    session.send('ActYDNAwardRes', { type: CLAIMED, addItem });
    tellPacks(session);
    tellDue(session.player);
  },
};
