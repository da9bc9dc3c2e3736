/*
 * Runs one holiday after another, with tasks that pay a token and goods that are exchanged for it.
 * The run under way gives the dress, and the dress picks the token as well as the column of awards
 * and prices in the tables. countTasks adds to a player's counts as things happen, the handlers
 * pay them out, and closing a run takes back the tokens that are left.
 */
import { HOLIDAY_TOKEN, holidayToken, T_ACEx_Table, T_ACTask_Table } from '../../src/config/draws';
import { EVENTS } from '../../src/config/eventList';
import { toRewards } from '../calendar';
import { type Handlers, refuse, type Session } from '../connection';
import { type Due, tellDue } from '../due';
import { type EventRow, listed, type Run, runOf, stateOf, turnOf } from '../events';
import { game } from '../game';
import { standIns } from '../handOver';
import { exchange } from '../packs';
import { amountOf, giveAll, type PlayerData, take } from '../player';
import { countTasks, dueOf, noCounts, type TaskCounts, takeReward, taskInfoOf } from '../taskCounts';

const KEY = EVENTS.holiday.key;
const DRESSES = 26;
const RED = EVENTS.holiday.red;

interface Holiday extends TaskCounts {
  exchanged: Record<number, number>;
}
/** The national holiday's comes before its turn, the one before it after that. */
const [BEFORE, NATIONAL] = [21, 22];
const SWAPPED: Readonly<Record<number, number>> = { [BEFORE]: NATIONAL, [NATIONAL]: BEFORE };
/**
 * Dresses count from 0 here. Turn 21 gives 22 and turn 22 gives 21; any other turn is its own
 * dress.
 */
const dressOf = (run: Run): number => {
  const turn = turnOf(run, DRESSES);
  return SWAPPED[turn] ?? turn;
};
/** One holiday after another, each in its own dress and with its own token. */
export const holiday: EventRow<Holiday> = {
  ...listed('holiday'),
  // The client counts dresses from 1, while the tables here are indexed from 0.
  params: (run) => [{ key: KEY, value: dressOf(run) + 1 }],
  close(player, _state, run) {
    // Reckoned from the run that is closing. dressNow would go by whatever run is under way at the
    // moment of the call.
    const token = holidayToken(dressOf(run));
    take(player, token, amountOf(player, token));
  },
};
export const events = [holiday];
/**
 * Between runs this is 0, so that it can always serve as an index. Who must know whether there is
 * a holiday has to ask runOf.
 */
const dressNow = (): number => {
  const run = runOf(holiday);
  return run ? dressOf(run) : 0;
};
// A function, because the token changes with each run. It asks runOf first, or the token of dress
// 0 would be handed out between holidays.
standIns.set(HOLIDAY_TOKEN, () => (runOf(holiday) ? holidayToken(dressNow()) : undefined));
const stateFor = (player: PlayerData): Holiday =>
  stateOf(player, holiday, () => ({ ...noCounts(), exchanged: {} })) ?? { ...noCounts(), exchanged: {} };

countTasks(T_ACTask_Table.getAllVo, stateFor, (player) => tellDue(player));

export const due: Due = (player) => (dueOf(stateFor(player), T_ACTask_Table.getAllVo()) ? [[RED, 0]] : []);

const tellGoods = (session: Session): void => {
  const { exchanged } = stateFor(session.player);
  // Goods that were never exchanged have no entry and are told as 0.
  const kucun = T_ACEx_Table.getAllVo().map(({ id }) => ({ itemId: id, count: exchanged[id] ?? 0 }));
  session.send('ACHYExRes', { kucun });
};

const [LIST, ACT] = [1, 2];
export const handlers: Handlers = {
  ACHYTaskReq(session, { type, taskid }) {
    const { player } = session;
    const state = stateFor(player);
    if (type === LIST) {
      const giftTaskInfo = T_ACTask_Table.getAllVo().map((row) => taskInfoOf(state, row));
      session.send('ACHYTaskRes', { type, giftTaskInfo });
    }
    if (type !== ACT) return;
    const row = T_ACTask_Table.getVoByKey(taskid);
    // takeReward both checks the task and marks it as paid, so it must come before the award; a
    // second request then ends here.
    if (!row || !takeReward(state, row)) return refuse(session);
    giveAll(player, toRewards([row.award[dressNow()]]));
    game.save(player);
    session.send('ACHYTaskRes', { type, giftTaskInfo: [taskInfoOf(state, row)] });
    tellDue(player);
  },
  ACHYExReq(session, { type, exid }) {
    const { player } = session;
    if (type === LIST) tellGoods(session);
    if (type !== ACT) return;
    const good = T_ACEx_Table.getVoByKey(exid);
    // An unknown good is refused before exchange touches anything. Only after exchange has agreed
    // to the price and the limit is the award given.
    if (!good || !exchange(player, stateFor(player).exchanged, good, good.item[dressNow()])) return refuse(session);
    const [award] = toRewards([good.award[dressNow()]]);
    giveAll(player, [award]);
    game.save(player);
    session.send('ACHYExAwardRes', { exid, award });
    tellGoods(session);
  },
};
