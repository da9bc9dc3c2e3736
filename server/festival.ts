import { T_Year_Btps_Table, T_Year_Rank_Table, type T_Year_Task, T_Year_Task_Table } from '../src/config/activities';
import { PropEnum } from '../src/config/enums/items';
import { EVENTS } from '../src/config/eventList';
import { type Festival, festivals } from '../src/config/festivals';
import type { Pair, Reward } from '../src/config/table';
import { Board, rivalsBetween } from './boards';
import { toRewards } from './calendar';
import { dateOf, dayNumber } from './clock';
import { type EventRow, listed, type Run, runOf, stateOf, turnOf } from './events';
import { game } from './game';
import { sendLeft, sendMail } from './mails';
import { payPlaces } from './places';
import { amountOf, give, giveAll, holdings, type PlayerData, take } from './player';
import { lazy, sumOf } from './sums';
import { noCounts, type TaskCounts, takeReward } from './taskCounts';
import { nameOf, worded } from './words';

const KEY = EVENTS.festival.key;
/** What the first place asks for, and the last: more than free tickets bring. */
const RIVALS = { best: 4_000_000, last: 400_000 };
const COINS_A_TICKET = 1e9;
const [ENDED_MAIL, GIVEN_MAIL] = [40, 41];
const NAMES = ['欢庆新春', '驯兽营地', '扶摇仙境', '国庆盛典'];

/** Its dresses, as records number them. */
export type No = 1 | 2 | 3 | 4;
export const NOS: readonly No[] = [1, 2, 3, 4];
export type Span = 'day' | 'week' | 'run';
export interface Feast {
  exchanged: Record<number, number>;
  /** Tasks that begin anew each day, each week, or not before the festival's end. */
  tasks: Record<Span, TaskCounts>;
  day: string;
  week: number;
  /** The pass: levels, kills for the next, what was taken of both tracks. */
  level: number;
  kills: number;
  free: number;
  paid: number;
  hasPass: boolean;
  score: number;
}
const fresh = (): Feast => ({
  exchanged: {},
  tasks: { day: noCounts(), week: noCounts(), run: noCounts() },
  day: '',
  week: 0,
  level: 0,
  kills: 0,
  free: 0,
  paid: 0,
  hasPass: false,
  score: 0,
});

// ── Tasks ────────────────────────────────────────────────────────────────────

/** When the tasks of a tab begin anew. */
const SPANS: readonly Span[] = ['day', 'run', 'week', 'week', 'run'];
export type Task = T_Year_Task & { span: Span };
export const tasks = lazy((): readonly Task[] =>
  SPANS.flatMap((span, i) => (T_Year_Task_Table.getVoByTab(i + 1) ?? []).map((task) => ({ ...task, span }))),
);
export const hasTasks = (no = noNow()): boolean => [2, 3].includes(no);
export const awardOf = (task: Task, no = noNow()): Pair => task[no === 3 ? 'award3' : 'award2'][0];
/** What tasks have earned and nobody claimed. Those of a day are over with it. */
const takeTasks = (state: Feast, no: No, span: 'week' | 'run'): Pair[] =>
  tasks()
    .filter((task) => hasTasks(no) && task.span === span && takeReward(state.tasks[span], task))
    .map((task) => awardOf(task, no));

// ── Its runs ─────────────────────────────────────────────────────────────────

/** Up to this run the dresses simply took turns: who comes back late still has something of them. */
const LAST_IN_TURN = 1486;
/** Those that have months of their own; a run wears one when it lies in them from its first day to its last. */
const OF_MONTH: Readonly<Record<number, No>> = { 1: 1, 2: 1, 9: 4, 10: 4 };
const noOf = (run: Run): No => {
  if (run.no <= LAST_IN_TURN) return (turnOf(run, festivals.length) + 1) as No;
  const [first, last] = [run.start, run.end - 1].map((time) => OF_MONTH[new Date(time * 1000).getMonth() + 1]);
  if (first && first === last) return first;
  return turnOf(run, 2) ? 2 : 3;
};
export const bandsOf = (no: No) =>
  T_Year_Rank_Table.getAllVo().map((row) => ({ rank: row.rank, award: row[`award${no}`] }));
/** Levels of the pass that are reached and not taken. */
export const waitingIn = (state: Feast, no: No): Pair[] =>
  T_Year_Btps_Table.getAllVo()
    .filter(({ id }) => id <= state.level)
    .flatMap((row) => [
      ...(row.id > state.free ? row[`muAward${no}`].slice(0, 1) : []),
      ...(state.hasPass && row.id > state.paid ? row[`tsAward${no}`].slice(0, 1) : []),
    ]);

/** The gun that opens its window. What is done before counts, but pays nothing yet. */
const [, FIRST_GUN] = EVENTS.festival.on.hallLeft;
export const opensFor = ({ maxGunId }: PlayerData): boolean => maxGunId >= FIRST_GUN;

/** Turns the tickets of a dress into coins: the next one has its own. */
const takeBack = (player: PlayerData, no: No): void => {
  const { ticket, treasure, score } = festivals[no - 1];
  const tickets = amountOf(player, ticket);
  if (tickets && take(player, ticket, tickets)) {
    const count = tickets * COINS_A_TICKET;
    const gifts = [{ itemId: PropEnum.GOLD, count }];
    sendMail(player, ENDED_MAIL, [NAMES[no - 1], `${tickets}个活动道具`, '金币', worded(count)], gifts);
  }
  for (const itemId of [treasure, score]) take(player, itemId, amountOf(player, itemId));
};
/** One after the other, two weeks each, in the dress of its season. */
export const feast: EventRow<Feast> = {
  ...listed('festival'),
  params: (run) => [{ key: KEY, value: noOf(run), subState: 1 }],
  close(player, state, run) {
    const no = noOf(run);
    if (opensFor(player)) {
      const { ticket } = festivals[no - 1];
      const left = toRewards([
        ...waitingIn(state, no),
        ...takeTasks(state, no, 'week'),
        ...takeTasks(state, no, 'run'),
      ]);
      const isTicket = ({ itemId }: Reward): boolean => itemId === ticket;
      giveAll(player, left.filter(isTicket));
      const others = left.filter((reward) => !isTicket(reward));
      sendLeft(player, NAMES[no - 1], '悬赏', others);
    }
    takeBack(player, no);
  },
  settle: (run) => payPlaces(board, run.no, bandsOf(noOf(run)), NAMES[noOf(run) - 1]),
};
export const board = new Board('festival', feast, rivalsBetween('festival rivals', RIVALS, T_Year_Rank_Table.getAllVo));

export const runNow = (): Run | undefined => runOf(feast);
export const noNow = (): No => noOf(runNow() ?? { no: 0, start: 0, end: 0 });
export const festivalNow = (): Festival => festivals[noNow() - 1];
/** Tickets that nobody took in their week go straight into the bag: a mail may be read when they are worth nothing. */
const giveTickets = (player: PlayerData, left: readonly Pair[]): void => {
  const { ticket } = festivalNow();
  const count = sumOf(left.map(([, tickets]) => tickets));
  if (!count || !opensFor(player)) return;
  give(player, ticket, count);
  sendMail(player, GIVEN_MAIL, [NAMES[noNow() - 1], `${nameOf(ticket)}×${count}`]);
  game.tell(player, 'MajorParameterChange', holdings(player, [ticket]));
};
export const stateFor = (player: PlayerData): Feast | undefined => {
  const state = stateOf(player, feast, fresh);
  if (!state) return undefined;
  const [day, week] = [dateOf(), Math.floor(dayNumber() / 7)];
  if (state.week !== week) {
    const left = takeTasks(state, noNow(), 'week');
    Object.assign(state, { week, tasks: { ...state.tasks, week: noCounts() } });
    giveTickets(player, left);
  }
  if (state.day !== day) {
    // What came too late, out of an old mail, isn't kept for another year.
    if (state.day) for (const no of NOS) if (no !== noNow()) takeBack(player, no);
    Object.assign(state, { day, tasks: { ...state.tasks, day: noCounts() } });
  }
  return state;
};
/** The same for what a player asks for. */
export const openTo = (player: PlayerData): Feast | undefined => (opensFor(player) ? stateFor(player) : undefined);
