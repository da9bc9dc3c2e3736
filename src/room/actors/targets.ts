/*
 * Finds fish in the pond's list of actions and chooses targets for guns, automatic play and
 * robots. The choices sort the fish by lock priority, highest first, in a new array, so the pond's
 * own list keeps its order. Visibility is judged by the lock point alone. For robots the choice is
 * sent to the server as a request, and nothing is changed here.
 */
import { LockChange, OnHookModel } from '../../core/model/OnHookModel';
import { NetManager } from '../../core/net/NetManager';
import { Director } from '../../core/screens/Director';
import { Point, stage } from '../../engine/display';
import { AppMsg, MsgActionDefine } from '../../proto';
import type { FishBase } from './FishBase';
import type { PointsAction } from './PointsAction';

type Actions = readonly PointsAction[];

// ── Who is there ─────────────────────────────────────────────────────────────

export const getActionByUid = (fish: Actions, uid: number): PointsAction | null => {
  for (const action of fish) if (action.getActor().getUniqId() === uid) return action;
  return null;
};
export const getFishById = (fish: Actions, uid: number): FishBase | null =>
  getActionByUid(fish, uid)?.getActor() ?? null;
export const checkIsEqualFish = (fish: Actions, uid: number): boolean => getActionByUid(fish, uid) !== null;
export const getActionByFKT = (fish: Actions, functionType: number): PointsAction | null =>
  fish.find((action) => action.getActor().tFish?.functionType === functionType) ?? null;

/**
 * Lent to lockPoint at each check and read at once; its values mean nothing afterwards.
 */
const spot = new Point();
/** Whether a fish's lock point can be seen. */
export const fishIsScreen = (fish: FishBase | null | undefined): boolean => {
  // A missing fish, or one still awaited, counts as unseen, so callers need no check of their own.
  if (!fish || fish.isAwaited) return false;
  const { x, y } = fish.lockPoint(spot);
  return x >= 0 && y >= 0 && x <= stage.width && y <= stage.height;
};
export const screenIsHasFish = (fish: Actions): boolean => fish.some((action) => fishIsScreen(action.getActor()));

// ── Which one to take ────────────────────────────────────────────────────────

const dearest = (fish: Actions): FishBase[] =>
  fish.map((action) => action.getActor()).sort((a, b) => b.getLockPriority() - a.getLockPriority());

/**
 * Function types above this count as special; a fish without table data counts as 0.
 */
const PLAIN = 3;
/** One fish, as the player's automatic play wants it. */
export const getMaxLockPriority = (fish: Actions): FishBase | null => {
  const all = fish.map((action) => action.getActor());
  const wanted = Director.getModelByKey(OnHookModel)._lockType;
  const first =
    wanted === LockChange.Boss
      ? all.find((one) => one.isBoss())
      : wanted === LockChange.Special
        ? all.find((one) => (one.tFish?.functionType ?? 0) > PLAIN && !one.isBoss())
        : undefined;
  // When the wanted sort isn't there, or none is set, the dearest fish is taken, and null only
  // when the pond is empty.
  return first ?? dearest(fish)[0] ?? null;
};

/** A fish for each gun: what is wanted stays, free guns (-1) get the dearest others. */
export const getMaxLockPriorityByNum = (fish: Actions, guns: number, wanted: readonly number[]): FishBase[] => {
  const sorted = dearest(fish);
  const taken: FishBase[] = [];
  for (let gun = 0; gun < guns && taken.length < guns; gun++) {
    // A gun without an entry counts as free. With 3 guns, wanted [7, -1, -1] and fish 5, 7, 9 from
    // the dearest down, the first gun takes 7 and the second pass adds 5 and 9, which fills the
    // list and ends the loop.
    const id = wanted[gun] ?? -1;
    const fits = sorted.filter((one) => (id === -1 ? !wanted.includes(one.getUniqId()) : one.getUniqId() === id));
    taken.push(...fits.slice(0, guns - taken.length));
  }
  // The places in this list don't stand for guns: a wanted fish that has gone leaves no gap.
  return taken;
};
export const getInScreenMaxLockPriorityByNum = (fish: Actions, count: number): FishBase[] =>
  dearest(fish).filter(fishIsScreen).slice(0, count);

/** Bosses that robots leave alone. */
const LEFT_ALONE: ReadonlySet<number> = new Set([24, 25]);
/**
 * Filters before it cuts, so hidden or skipped fish don't use up the count.
 */
export const getInScreenMaxLockPriorityUnidByNum = (fish: Actions, count: number, skipBosses = false): number[] =>
  dearest(fish)
    .filter((one) => fishIsScreen(one) && !(skipBosses && LEFT_ALONE.has(one.tFish?.cp ?? 0)))
    .slice(0, count)
    .map((one) => one.getUniqId());

/** Asks the server to move a robot's aim to a fish that can be seen. */
export const sendRobotLockFish = (robotId: number, fish: Actions, gunIndex: number): void => {
  // With no fish in sight the request still goes out, with -1 as its target.
  const [target = -1] = getInScreenMaxLockPriorityUnidByNum(fish, 1, true);
  const request = new AppMsg.ChangeRobotTargetMessage({ robotId, fishUid: [target], gunIndex });
  NetManager.send(request, MsgActionDefine.ChangeRobotTargetMessage);
};
export const checkRobotLockFishIsScreen = (
  target: FishBase,
  robotId: number,
  gunIndex: number,
  fish: Actions,
): boolean => {
  // False means that the old target can still be seen and nothing was sent; true means that a new
  // aim was requested.
  if (fishIsScreen(target)) return false;
  sendRobotLockFish(robotId, fish, gunIndex);
  return true;
};
