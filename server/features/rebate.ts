/*
 * Counts what a player pays during a run of 28 days and gives out the daily rewards of the price
 * tiers he reaches. News of a payment raises the sum and notes the day of each new tier. `stepOf`
 * derives from these whether a reward is due, and the panel, the dot in the hall and the claim all
 * rely on it.
 */
import { CommonEnum } from '../../src/config/enums/status';
import { type T_ReBate, T_ReBate_Table } from '../../src/config/offers';
import { pairsOf } from '../../src/config/packs';
import type { AppMsg } from '../../src/proto';
import { toRewards } from '../calendar';
import { dayNumber } from '../clock';
import type { Content, Handlers, Session } from '../connection';
import { type EventRow, stateOf } from '../events';
import { game } from '../game';
import { seesHidden } from '../hiddenPanels';
import { Deed, hearNews } from '../news';
import { giveAll, type PlayerData } from '../player';
import { DUE, standing, TAKEN } from '../taskCounts';

interface Rebate {
  paid: number;
  /** The day on which each tier was reached. */
  since: Record<number, number>;
  /**
   * Ids of the rewards already fetched.
   */
  taken: number[];
}
const [STATE, TAKE] = [1, 2];

/** Four weeks in which all that is paid counts together. */
export const rebate: EventRow<Rebate> = { name: 'rebate', days: 28, every: 28 };
export const events = [rebate];
/**
 * If `stateOf` yields nothing, this is a passing object: it reads as nothing paid, and changes to
 * it are not kept.
 */
const rebateOf = (player: PlayerData): Rebate =>
  stateOf(player, rebate, () => ({ paid: 0, since: {}, taken: [] })) ?? { paid: 0, since: {}, taken: [] };

/** Each day of a tier gives one reward; who has paid for the next tier takes them all at once. */
const stepOf = ({ paid, since, taken }: Rebate, { id, type, price, nextprice }: T_ReBate): number => {
  // Counted from 0 within the tier: with the tier reached on day 100, the third record has 2 and
  // is due from day 102.
  const day = T_ReBate_Table.getVosByType()[type].findIndex((one) => one.id === id);
  // A tier without a next price has 0 there, which any sum would reach, so it must be excluded.
  const isAll = nextprice > 0 && paid >= nextprice;
  const isDay = day <= dayNumber() - (since[type] ?? dayNumber());
  return standing(taken, id, paid >= price && (isAll || isDay));
};
const stateFor = (player: PlayerData): Content<AppMsg.ReBateGiftRes> => {
  const state = rebateOf(player);
  const items = T_ReBate_Table.getAllVo().map((record) => ({ id: record.id, status: stepOf(state, record) }));
  return { count: state.paid, items };
};

hearNews((player, deed, _object, yuan) => {
  if (deed !== Deed.PAY) return;
  const state = rebateOf(player);
  state.paid += yuan;
  // Several records share a tier, and later payments pass it again; `??=` keeps the first day.
  for (const { type, price } of T_ReBate_Table.getAllVo()) if (state.paid >= price) state.since[type] ??= dayNumber();
  game.save(player);
  // The payment is counted even while the panel is hidden from him.
  if (!seesHidden(player)) return;
  game.tell(player, 'ReBateGiftRes', stateFor(player));
});

/** The hall shows a dot while something waits. */
export const greet = (session: Session): void => {
  const { player } = session;
  if (seesHidden(player) && stateFor(player).items?.some(({ status }) => status === DUE))
    session.send('CommonStatus', { code: CommonEnum.REBATE_RED });
};

export const handlers: Handlers = {
  ReBateGiftReq(session, { type, id }) {
    const { player } = session;
    if (!seesHidden(player)) return;
    if (type === STATE) session.send('ReBateGiftRes', stateFor(player));
    const record = T_ReBate_Table.getVoByKey(id);
    const state = rebateOf(player);
    if (type !== TAKE || !record || stepOf(state, record) !== DUE) return;
    // Noted as taken before anything is given, so a repeated request no longer finds it due.
    state.taken.push(id);
    const items = toRewards(pairsOf(record.award));
    giveAll(player, items);
    game.save(player);
    session.send('ReBateGetAwardRes', { state: TAKEN, id, items });
  },
};
