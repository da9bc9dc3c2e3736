import { type T_Achieve, T_Achieve_Table } from '../src/config/general';
import { Deed, isFor } from './news';
import { amountOf, isOwned, noted, type PlayerData } from './player';
import { shotCost } from './room/guns';
import { lazy } from './sums';
import { countTasks, noCounts, type TaskCounts } from './taskCounts';

const countsOf = noted<TaskCounts>('achievements', noCounts);
export const all = (): T_Achieve[] => T_Achieve_Table.getAll().flat(2);
countTasks(
  // A ladder counts on up to its last step.
  lazy(() => all().map(({ id, type, typeId, target }) => ({ id, type, typeId, target: target.at(-1) ?? 0 }))),
  countsOf,
);

/** What a player owned once counts for ever; what he could only try doesn't. */
const OWN = 23;
/** How far a player has come with an achievement. */
export const progressOf = (player: PlayerData, { id, type, typeId }: T_Achieve): number => {
  const { done } = countsOf(player);
  if (type === OWN && isOwned(player, typeId)) done[id] = Math.max(done[id] ?? 0, amountOf(player, typeId));
  if (type === Deed.REACH_GUN) done[id] = Math.max(done[id] ?? 0, shotCost(player.maxGunId));
  return done[id] ?? 0;
};

export interface Step {
  row: T_Achieve;
  /** Which of its steps comes next. */
  lv: number;
  count: number;
}
const stepOf = (player: PlayerData, row: T_Achieve): Step | undefined => {
  const count = countsOf(player).done[row.id] ?? 0;
  const lv = row.target.findIndex((target) => count < target);
  return lv < 0 ? undefined : { row, lv, count };
};

/** What playing at a table advances. */
const PLAYED: ReadonlySet<number> = new Set([
  Deed.CATCH,
  Deed.CATCH_KIND,
  Deed.CATCH_GOLDEN,
  Deed.CATCH_ANY_BOSS,
  Deed.WIN_COINS,
  Deed.FIRE,
  Deed.CATCH_BOSS,
]);
/** The lowest step that play can take among these fish, with the smallest gun that fires at them. */
export const nextStep = (player: PlayerData, kinds: ReadonlySet<number>, shot: number): Step | undefined =>
  all()
    .filter(({ type, typeId }) => PLAYED.has(type) && (type !== Deed.CATCH_KIND || kinds.has(typeId)))
    .filter(({ type, typeId }) => type !== Deed.FIRE || isFor(type, typeId, type, shot))
    .flatMap((row) => stepOf(player, row) ?? [])
    .reduce<Step | undefined>((best, step) => (best && best.lv <= step.lv ? best : step), undefined);
