import { PropEnum } from '../src/config/enums/items';
import type { SignDay } from '../src/config/seasons';
import type { Pair, Reward } from '../src/config/table';
import { dayNumber } from './clock';
import { type EventRow, runOf } from './events';
import { type PlayerData, take } from './player';

export const toRewards = (pairs: readonly Pair[]): Reward[] => pairs.map(([itemId, count]) => ({ itemId, count }));

/** One of a list, by its chance among all. */
export const pick = <T>(list: readonly T[], chanceOf: (one: T, i: number) => number): T => {
  let luck = Math.random() * list.reduce((sum, one, i) => sum + chanceOf(one, i), 0);
  return list.find((one, i) => (luck -= chanceOf(one, i)) < 0) ?? list[0];
};

/** The place of one of these weights. */
export const pickAt = (weights: readonly number[]): number => pick([...weights.keys()], (at) => weights[at]);

// ── The calendar of an event ─────────────────────────────────────────────────

const [MISSED, TODAY, SIGNED, LATER] = [-1, 0, 1, 2];
/** How each day stands in this run, as screens are told it; `signed` holds the ids of days. */
export const stateOfDays = (event: EventRow, days: readonly SignDay[], signed: readonly number[]): number[] => {
  const today = dayNumber() - dayNumber((runOf(event)?.start ?? 0) * 1000);
  return days.map(({ id }, i) => {
    if (signed.includes(id)) return SIGNED;
    return i === today ? TODAY : i < today ? MISSED : LATER;
  });
};
/** Signs a day, a missed one for its price in forge stones, and answers what it brings. */
export const signDay = (
  player: PlayerData,
  days: readonly SignDay[],
  signed: number[],
  states: readonly number[],
  id: number,
): Reward[] | undefined => {
  const at = days.findIndex((day) => day.id === id);
  const state = states[at];
  const may = state === TODAY || (state === MISSED && take(player, PropEnum.FORGE_STONE, days[at].signFs));
  if (!may) return undefined;
  signed.push(id);
  return toRewards(days[at].award);
};
