import { T_Collect_Table, T_Collectmain_Table, type T_Collecttask, T_Collecttask_Table } from '../../config/general';
import type { Pair } from '../../config/table';
import type { AppMsg } from '../../proto';
import { Log } from '../Log';
import { ShoujiData } from '../model/ShoujiData';
import { readJson } from '../util/json';

/** A condition of a task: its kind's own numbers, and how it is shown when that differs. */
type Condition = number[] & { _displayType?: number };
interface FishTasks {
  toHpId: number;
  taskConfigList: Record<number, Record<number, Condition>>;
}
interface Award {
  normalAwdId: number;
  normalAwdNum: number;
}
/** The book's rules; the server may bring some of them itself. */
export interface BookRules {
  bossTypes?: Record<string, { fishIds: number[] }>;
  totalPbAward?: { pbIdx: number; totalStar: number; propId: number; propNum: number; goldAddPercent: number }[];
  taskInfo?: Record<number, FishTasks>;
  taskAwdCfg?: Record<number, Record<number, Award>>;
}

const GOLD_OF_A_KIND = 15;
const firstOf = (award: readonly Pair[]): Pair => award[0] ?? [0, 0];

const conditionOf = (kind: number, voId: number, typeId: number, num: number): Condition => {
  if (kind === 1 || (kind === 3 && typeId === 0)) return [voId, num];
  if (kind === 2) return [typeId, voId, num];
  if (kind === 3) return Object.assign([voId, typeId, num], { _displayType: GOLD_OF_A_KIND });
  return [num];
};
const conditionsOf = ({ taskType, typeId, num }: T_Collecttask, voId: number): Record<number, Condition> =>
  Object.fromEntries(taskType.map((kind, at) => [kind, conditionOf(kind, voId, typeId[at], num[at])]));

/** Completes the server's rules with those of the tables. */
export const bookRules = (given: BookRules): BookRules => {
  const fishes = T_Collect_Table.getAllVo();
  const bossTypes: NonNullable<BookRules['bossTypes']> = {};
  for (const { type, voId } of fishes) (bossTypes[type] ??= { fishIds: [] }).fishIds.push(voId);

  const totalPbAward = T_Collectmain_Table.getAllVo().map(({ id, starts, award, coinAddPercent }) => {
    const [propId, propNum] = firstOf(award);
    return { pbIdx: id, totalStar: starts, propId, propNum, goldAddPercent: coinAddPercent || 0 };
  });

  const groups = new Map<number, T_Collecttask[]>();
  for (const task of T_Collecttask_Table.getAllVo()) groups.set(task.type, [...(groups.get(task.type) ?? []), task]);
  for (const group of groups.values()) group.sort((a, b) => a.id - b.id);

  const taskInfo = { ...given.taskInfo };
  for (const { voId, taskCondType, maxProgress } of fishes) {
    if (taskInfo[voId]) continue;
    const group = groups.get(taskCondType) ?? [];
    const steps = group.length ? Array.from({ length: maxProgress }, (_, k) => group[k % group.length]) : [];
    taskInfo[voId] = {
      toHpId: taskCondType,
      taskConfigList: Object.fromEntries(steps.map((task, k) => [k, conditionsOf(task, voId)])),
    };
  }
  const taskAwdCfg = { ...given.taskAwdCfg };
  for (const [type, group] of groups) {
    taskAwdCfg[type] ??= Object.fromEntries(
      group.map(({ award }, k) => {
        const [normalAwdId, normalAwdNum] = firstOf(award);
        return [k, { normalAwdId, normalAwdNum }];
      }),
    );
  }
  return { ...given, bossTypes, totalPbAward, taskInfo, taskAwdCfg };
};

export const onCollectInitPush = ({ cfgJson, fishInfo, pbIdx, errCode }: AppMsg.CollectInitPush): void => {
  if (errCode) {
    // What the book held so far is better than nothing.
    Log.warn(`The collection can't be read: ${errCode}`);
    return;
  }
  const info = Object.fromEntries(fishInfo.map((fish) => [fish.fishId, ShoujiData.ins._parseFishInfo(fish)]));
  ShoujiData.ins.reqAllData({ cfg: bookRules(readJson<BookRules>(cfgJson) ?? {}), info, pbIdx });
};
