/*
 * Pays achievements step by step, and milestones for the points that those steps bring. stateOf
 * sets a player's progress against the steps already paid, and the dots, the list and the claim go
 * by its answer. Points are held as an item and only compared with a milestone's target, never
 * spent here. Both claims note what is paid, give the items, save, answer and then refresh the
 * dots.
 */
import { OTHER_DOTS } from '../../src/config/eventList';
import { T_Achieveaward_Table } from '../../src/config/events';
import { type T_Achieve, T_Achieve_Table } from '../../src/config/general';
import { all, progressOf } from '../achievements';
import { toRewards } from '../calendar';
import { type Handlers, refuse, type Session } from '../connection';
import { type Dot, type Due, dotsOf, tellDue } from '../due';
import { game } from '../game';
import { Deed, happened } from '../news';
import { amountOf, giveAll, noted, type PlayerData } from '../player';
import { Power, raised } from '../powers';
import { DUE, OPEN, TAKEN } from '../taskCounts';

const RED = OTHER_DOTS.achievements;
/** Marks the milestones. */
const OVERALL = 99999;
const POINT = 60083;
const [TOTAL, TAKE] = [1, 2];
const ACHIEVEMENT = 2;

/** How many steps of each achievement are paid, and which milestones. */
interface Paid {
  /**
   * The number of steps paid is also the index of the next one in target, award and cjd.
   */
  steps: Record<number, number>;
  milestones: number[];
}
const paidTo = noted<Paid>('achieved', () => ({ steps: {}, milestones: [] }));

/** An achievement as the client is told it: its step counts from 1. */
const stateOf = (player: PlayerData, row: T_Achieve) => {
  const paid = paidTo(player).steps[row.id] ?? 0;
  const count = progressOf(player, row);
  // With targets 10 and 50, one step paid and a count of 30, step 2 is open; at 50 it is due. Once
  // both are paid the step stays at 2, as there is no third to show.
  const isOver = paid >= row.target.length;
  const fromSq = isOver ? TAKEN : count >= row.target[paid] ? DUE : OPEN;
  return { itemId: row.id, expried: isOver ? paid : paid + 1, count, fromSq };
};
const isReached = (player: PlayerData, { id, target }: { id: number; target: number }): boolean =>
  !paidTo(player).milestones.includes(id) && amountOf(player, POINT) >= target;

export const due: Due = (player) => {
  const steps = all().filter((row) => stateOf(player, row).fromSq === DUE);
  const isOverall = T_Achieveaward_Table.getAllVo().some((row) => isReached(player, row));
  // Each achievement with a step due has a dot of its own, while all milestones share one.
  return [...steps.map(({ id }): Dot => [RED, id]), ...dotsOf(RED, { [OVERALL]: isOverall })];
};

const tellPoints = (session: Session): void =>
  session.send('AchieveRes', { type: TOTAL, cjd: amountOf(session.player, POINT) });

export const handlers: Handlers = {
  AchieveInfoReq(session, { cjid, cjtype }) {
    const { player } = session;
    // Both numbers count from 1; a pair the table lacks gives an empty list.
    const rows = T_Achieve_Table.getAll()[cjid - 1]?.[cjtype - 1] ?? [];
    const taskInfo = rows.map((row) => stateOf(player, row));
    session.send('AchieveInfoRes', { cjid, cjtype, taskInfo, award: paidTo(player).milestones });
  },
  AchieveReq(session, { type, param }) {
    const { player } = session;
    const row = T_Achieve_Table.getItemById(param);
    if (type !== TAKE || !row) {
      tellPoints(session);
      return;
    }
    const { steps } = paidTo(player);
    const items = [];
    // One claim pays one step, even if the count has passed several. When nothing is due, the
    // answer goes out with no items.
    if (stateOf(player, row).fromSq === DUE) {
      const at = steps[row.id] ?? 0;
      steps[row.id] = at + 1;
      // Only the award is raised by the player's power; the points are added as the table has
      // them.
      items.push(...raised(player, Power.Achievements, toRewards([row.award[at]])), {
        itemId: POINT,
        count: row.cjd[at],
      });
      giveAll(player, items);
      happened(player, Deed.TAKE_REWARD, ACHIEVEMENT);
      game.save(player);
    }
    session.send('AchieveRes', { type, taskInfo: [stateOf(player, row)], items });
    tellDue(player);
  },
  AchieveTopAwardReq(session, { id }) {
    const { player } = session;
    const row = T_Achieveaward_Table.getVoByKey(id);
    if (!row || !isReached(player, row)) return refuse(session);
    const awards = toRewards(row.award);
    paidTo(player).milestones.push(id);
    giveAll(player, awards);
    game.save(player);
    session.send('AchieveTopAwardRes', { id, awards });
    tellDue(player);
  },
};
