import { T_Btpslv_Table, T_Btpstask_Table } from '../../config/events';
import type { Pair, Reward } from '../../config/table';
import { together } from '../../config/together';
import { isEquipment } from '../../core/ui/isEquipment';
import { AppMsg } from '../../proto';

/** What is claimed: a level's reward on either track, a task's experience, or all levels that wait. */
export const [FREE, PAID, TASK, LEVELS] = [1, 2, 3, 4];
const [CAP, PREMIUM_CAP] = [15_000, 30_000];

type Info = AppMsg.BtpsInfo;
type Claimed = Pick<AppMsg.BtpsGetAward, 'type' | 'typeId' | 'endId' | 'curExp' | 'curLv'>;

/** How much experience tasks of a week may bring. */
export const capOf = ({ isHas }: Pick<Info, 'isHas'>): number => (isHas ? PREMIUM_CAP : CAP);

/** What waits on both tracks, up to a level. */
export const waitingIn = ({ muAwardId, tsAwardId, isHas }: Info, upTo: number): Reward[] =>
  T_Btpslv_Table.getAllVo()
    .filter(({ id }) => id <= upTo)
    .flatMap(({ id, muAward, tsAward }) => [
      ...(id > muAwardId ? [muAward as Pair] : []),
      ...(isHas && id > tsAwardId ? tsAward : []),
    ])
    .flatMap(([itemId, count]) => (itemId ? { itemId, count } : []));

/** What a claim has paid: its answer only names the level. Each piece of equipment stands for itself. */
export const wonBy = (info: Info, { type, typeId, endId }: Claimed): Reward[] => {
  if (type === LEVELS) {
    const won = waitingIn(info, endId);
    return [...together(won.filter((one) => !isEquipment(one))), ...won.filter(isEquipment)];
  }
  const level = T_Btpslv_Table.getVoByKey(typeId);
  if (!level || type === TASK) return [];
  const pairs = type === FREE ? [level.muAward as Pair] : level.tsAward;
  return pairs.map(([itemId, count]) => ({ itemId, count }));
};

/** The pass after a claim. */
export const afterClaim = (info: Info, { type, typeId, endId, curExp, curLv }: Claimed): Info => {
  const next = Object.assign(new AppMsg.BtpsInfo(), info);
  if (type === FREE) next.muAwardId = typeId;
  if (type === PAID) next.tsAwardId = typeId;
  if (type === LEVELS) next.muAwardId = next.tsAwardId = endId;
  if (type !== TASK) return next;
  const task = T_Btpstask_Table.getVoByID(endId, typeId);
  const taken = new AppMsg.GetItem({ itemId: typeId, count: -1 });
  const taskInfo = [...info.taskInfo.filter(({ itemId }) => itemId !== typeId), taken];
  const weekExp = endId ? Math.min(capOf(info), info.weekExp + (task?.giveExp ?? 0)) : info.weekExp;
  return Object.assign(next, { curExp, curLv, taskInfo, weekExp });
};
