import { EVENTS, type EventName, rowOf } from '../src/config/eventList';
import type { AppMsg } from '../src/proto';
import { dayNumber, nowSeconds, startOf } from './clock';
import type { Content } from './connection';
import { game } from './game';
import { holdings, noted, type PlayerData } from './player';

const HOUR = 3600;

/** One run of an event, in seconds. */
export interface Run {
  no: number;
  start: number;
  end: number;
}
/** What the hall hears of a running event: its times come by themselves. */
export type Param = Content<AppMsg.KeyIntValueInt> & { key: number };

/** An event that comes again and again. A feature exports its own as `events`. */
export interface EventRow<State = unknown> {
  name: string;
  /** How many days a run lasts, how many lie between two starts, and how many after a Monday the first begins. */
  days: number;
  every: number;
  from?: number;
  params?(run: Run, player: PlayerData): Param[];
  /** Pays by mail what a player has earned in a run and not taken, once, when he is next here. */
  close?(player: PlayerData, state: State, run: Run): void;
  /** Pays the places of a board, once, as soon as a run is over. */
  settle?(run: Run): void;
  /** How many hours after a run's end that is. */
  settledAt?: number;
  /** Whether the run of today is over before midnight. */
  isClosed?(): boolean;
}

type Running = { [E in EventName]: (typeof EVENTS)[E] extends { key: number; runs: object } ? E : never }[EventName];
/** An event of the list with its days; what it does is added to it, and what else the hall hears of it. */
export const listed = (name: Running) => {
  const { key } = EVENTS[name];
  const [days, every, from] = rowOf(name).runs!;
  return { name, days, every, from, params: (): Param[] => [{ key, value: 1 }] };
};

// ── Runs ─────────────────────────────────────────────────────────────────────

const runNo = ({ days, every, from = 0 }: EventRow, no: number): Run => {
  const first = from + no * every;
  return { no, start: startOf(first), end: startOf(first + days) };
};
/** The run that began last. */
const latest = (row: EventRow): Run => runNo(row, Math.floor((dayNumber() - (row.from ?? 0)) / row.every));
const isOver = ({ end }: Run): boolean => end <= nowSeconds();
/** The run of today; nothing between two. */
export const runOf = (row: EventRow): Run | undefined => {
  const run = latest(row);
  return isOver(run) ? undefined : run;
};

/** When players read that it begins and ends: on its last day, not at the midnight after it. In seconds, or smaller units. */
export const timesOf = ({ start, end }: Omit<Run, 'no'>, inSecond = 1): { st: number; et: number } => ({
  st: start * inSecond,
  et: (end - 1) * inSecond,
});

/** Which of so many dresses or seasons a run has: they take turns. */
export const turnOf = ({ no }: Run, of: number): number => ((no % of) + of) % of;

/** The months of looks that belong to a time of the year. */
const SEASONS = { snow: [12, 1, 2], newYear: [1, 2] };
export type Season = keyof typeof SEASONS;
/** Whether a run belongs there, from its first day to its last: its middle tells. */
export const isIn = (season: Season, { start, end }: Run): boolean =>
  SEASONS[season].includes(new Date(((start + end) / 2) * 1000).getMonth() + 1);
/** Runs are counted from 1970 on: only an order begins one with so small a number, to try its look out. */
const TRIED = 100;
/** What a run wears: the last dress in its season, the others in turn for the rest of the year. */
export const dressIn = (run: Run, dresses: readonly number[], season: Season): number => {
  if (run.no < TRIED) return dresses[turnOf(run, dresses.length)];
  const [last, ...others] = dresses.toReversed();
  return isIn(season, run) ? last : others[turnOf(run, others.length)];
};

/** Lets a run begin today, for trying out: this one, or the one that would come next. */
export const beginNow = (row: EventRow, no = latest(row).no + 1): void => {
  row.from = dayNumber() - no * row.every;
};

// ── What a player has in a run ───────────────────────────────────────────────

type States = Record<string, { run: number; state: unknown }>;
const statesOf = noted<States>('events', () => ({}));
/** What a player has done in this run: each begins anew. Nothing while none runs. */
export const stateOf = <State>(player: PlayerData, row: EventRow<State>, fresh: () => State): State | undefined => {
  const run = runOf(row);
  if (!run) return undefined;
  const states = statesOf(player);
  if (states[row.name]?.run !== run.no) {
    closeRun(player, row);
    states[row.name] = { run: run.no, state: fresh() };
  }
  return states[row.name].state as State;
};
const closeRun = (player: PlayerData, row: EventRow): void => {
  const states = statesOf(player);
  const old = states[row.name];
  if (!old) return;
  delete states[row.name];
  const held = Object.keys(player.items).map(Number);
  row.close?.(player, old.state, runNo(row, old.run));
  // Whoever plays on past the end sees at once that its items are gone.
  const gone = held.filter((itemId) => !player.items[itemId]);
  if (!gone.length) return;
  game.tell(player, 'MajorParameterChange', holdings(player, gone));
};
/** Ends for a player what is over. */
export const closeRuns = (player: PlayerData): void => {
  for (const row of game.events) {
    const held = statesOf(player)[row.name];
    if (held && isOver(runNo(row, held.run))) closeRun(player, row);
  }
};

// ── Settling ─────────────────────────────────────────────────────────────────

/** The last run that was settled, by event. */
const settledRuns = (): Record<string, number> => game.shared('settled', () => ({}));
/** The last run that is to be settled by now. */
const lastDue = (row: EventRow): number => {
  const { no } = latest(row);
  if (row.isClosed?.()) return no;
  const isDue = (run: number): boolean => runNo(row, run).end + HOUR * (row.settledAt ?? 0) <= nowSeconds();
  return [no, no - 1].find(isDue) ?? no - 2;
};
/** Settles each run that is over, once, however long the server was down. */
export const settleRuns = (): void => {
  const settled = settledRuns();
  for (const row of game.events) {
    if (!row.settle) continue;
    const last = lastDue(row);
    const before = settled[row.name];
    // An event that is new has nothing to settle, nor has one whose clock was set back.
    const isKnown = before !== undefined && before <= last + 1;
    if (isKnown && before >= last) continue;
    // The mark is kept in one write with the mails: a crash pays neither twice nor never.
    settled[row.name] = last;
    game.keepShared('settled');
    // In the runs between these two nobody has played.
    if (isKnown) for (const no of new Set([before + 1, last])) row.settle(runNo(row, no));
  }
};

/** Settles the run that began last before its time, which then pays no more; false when that is done. */
export const settleNow = (row: EventRow): boolean => {
  const run = latest(row);
  const settled = settledRuns();
  if (settled[row.name] >= run.no) return false;
  settled[row.name] = run.no;
  game.keepShared('settled');
  row.settle?.(run);
  return true;
};

// ── What the hall hears ──────────────────────────────────────────────────────

/** Halls keep the buttons of these until they hear that they are over. */
const OVER: readonly Param[] = (['wishes', 'showpieces', 'timedSign', 'trackSign', 'descent'] as const).map((name) => ({
  key: EVENTS[name].key,
  value: 0,
}));

/** Everything that runs now, one entry a key. */
export const paramsOf = (player: PlayerData): Param[] => {
  const all = new Map(OVER.map((param) => [param.key, param]));
  for (const row of game.events) {
    const run = runOf(row);
    for (const param of (run && row.params?.(run, player)) ?? []) {
      const times = { ...timesOf(run!), countDown: run!.end - nowSeconds() };
      all.set(param.key, { ...all.get(param.key), ...times, ...param });
    }
  }
  return [...all.values()];
};
/** Tells a player's hall again, after a change that isn't the day's. */
export const tellParams = (player: PlayerData): void => {
  for (const connection of game.connectionsOf(player.id)) {
    if (!connection.seat) connection.send('ClientParamRes', { type: 0, params: paramsOf(player) });
  }
};
