/*
 * Counts the festival's tasks and pays for them. A counter for each span (day, week, run) is
 * registered at load and writes to that span's part of the player's festival state, while requests
 * and the red dot read the same counts. Tasks that ask for owning something are not counted by
 * deeds: `countsOf` fills them in whenever a standing is needed, so reading goes through it.
 */
import { EVENTS } from '../../src/config/eventList';
import { FESTIVAL_BOSS } from '../../src/config/festivals';
import { toRewards } from '../calendar';
import { type Handlers, refuse } from '../connection';
import { type Due, tellDue } from '../due';
import { awardOf, type Feast, festivalNow, hasTasks, openTo, type Span, stateFor, type Task, tasks } from '../festival';
import { game } from '../game';
import { giveAll, isOwned, type PlayerData } from '../player';
import { countOf, countTasks, DUE, standingOf, type TaskCounts, type TaskRow, takeReward } from '../taskCounts';

/** The tasks of a span; some ask for the boss of these days. */
const tasksOf = (span: Span) => {
  // The rows are kept until the boss changes, so that asking for them again costs no new list.
  let last: { boss: number; rows: readonly TaskRow[] } | undefined;
  return () => {
    const { boss } = festivalNow();
    if (last?.boss !== boss) {
      const rows = tasks().filter((task) => task.span === span);
      // The row is copied before the boss is put in. Otherwise the shared task would lose its
      // placeholder and keep this boss in the next festival.
      last = { boss, rows: rows.map((row) => (row.typeId === FESTIVAL_BOSS ? { ...row, typeId: boss } : row)) };
    }
    return last.rows;
  };
};
for (const span of ['day', 'week', 'run'] as const) {
  countTasks(
    tasksOf(span),
    (player) => stateFor(player)?.tasks[span],
    (player) => tellDue(player),
  );
}
/** Gun, wing and frame of the festival: owning them is done at once. What ends isn't owned. */
const FIRST_OWN = 50;
const countsOf = (player: PlayerData, state: Feast, { id, span }: Task): TaskCounts => {
  const counts = state.tasks[span];
  const { gun, wing, frame } = festivalNow();
  // Ids 50, 51 and 52 stand for gun, wing and frame. Any other id finds nothing here and keeps its
  // counted number.
  const own = [gun, wing, frame][id - FIRST_OWN];
  if (own) counts.done[id] = Number(isOwned(player, own));
  return counts;
};

export const due: Due = (player) => {
  // Without a state there is no dot, and one task that can be claimed is enough to light it.
  const state = openTo(player);
  const isDue = state && hasTasks() && tasks().some((task) => standingOf(countsOf(player, state, task), task) === DUE);
  return isDue ? [[EVENTS.festival.red, 2]] : [];
};

export const handlers: Handlers = {
  YearTaskReq(session) {
    const { player } = session;
    const state = openTo(player);
    if (!state) return;
    const taskInfo = tasks().map((task) => ({
      itemId: task.id,
      count: countOf(countsOf(player, state, task), task.id),
    }));
    session.send('YearTaskRes', { taskInfo });
  },
  YearTaskAwardReq(session, { num }) {
    const { player } = session;
    const state = openTo(player);
    const task = tasks().find(({ id }) => id === num);
    // `takeReward` stands last, so a claim is marked only when all else holds.
    if (!state || !task || !hasTasks() || !takeReward(countsOf(player, state, task), task)) return refuse(session);
    giveAll(player, toRewards([awardOf(task)]));
    game.save(player);
    // A count of -1 goes out for the task that has just been paid.
    session.send('YearTaskAwardRes', { taskInfo: [{ itemId: num, count: -1 }] });
    tellDue(player);
  },
};
