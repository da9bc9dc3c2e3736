import { T_Collect_Table, T_Collectmain_Table, type T_Collecttask, T_Collecttask_Table } from './general';
import type { Pair } from './table';

// ── What the book asks for ───────────────────────────────────────────────────

/** A condition of a step: its kind's own numbers, and how it is shown when that differs. */
export type Condition = number[] & { _displayType?: number };
export type Step = Record<number, Condition>;
interface FishTasks {
  toHpId: number;
  taskConfigList: Record<number, Step>;
}
interface Award {
  normalAwdId: number;
  normalAwdNum: number;
}
export interface PageAward {
  pbIdx: number;
  totalStar: number;
  propId: number;
  propNum: number;
  goldAddPercent: number;
}
interface SpecialAward {
  fishIds: number[];
  stepId: number;
  specialAwdId: number;
  specialAwdNum: number;
}
/** The book's rules; the server may bring some of them itself. */
export interface BookRules {
  bossTypes?: Record<string, { fishIds: number[] }>;
  totalPbAward?: PageAward[];
  taskInfo?: Record<number, FishTasks>;
  taskAwdCfg?: Record<number, Record<number, Award>>;
  specialAwd?: SpecialAward[];
}

const [CATCHES, WITH_GUN, COINS] = [1, 2, 3];
const GREAT_CATCHES = 15;
const MOST_STEPS = 48;
const firstOf = (award: readonly Pair[]): Pair => award[0] ?? [0, 0];

const conditionOf = (kind: number, voId: number, typeId: number, num: number): Condition => {
  if (kind === CATCHES || (kind === COINS && typeId === 0)) return [voId, num];
  if (kind === WITH_GUN) return [typeId, voId, num];
  if (kind === COINS) return Object.assign([voId, typeId, num], { _displayType: GREAT_CATCHES });
  return [num];
};
const conditionsOf = ({ taskType, typeId, num }: T_Collecttask, voId: number): Step =>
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

/** How many steps a fish has, which is the most stars it can get. */
export const stepsOf = (fishId: number): number =>
  T_Collect_Table.getAllVo().find(({ voId }) => voId === fishId)?.maxProgress || MOST_STEPS;

// ── What a player has caught ─────────────────────────────────────────────────

export interface FishRecord {
  /** Steps whose reward was taken: the fish's stars. */
  curTaskId: number;
  totalKillTimes: number;
  killGetGold: number;
  maxGetGold: number;
  maxGetBet: number;
  /** Catches with a gun of so much at least, and such that won more than so much. */
  betKillTimesList: Record<number, number>;
  goldOverThresholdCount: Record<number, number>;
  speTaskNum: number;
}
export const freshRecord = (curTaskId = 0): FishRecord => ({
  curTaskId,
  totalKillTimes: 0,
  killGetGold: 0,
  maxGetGold: 0,
  maxGetBet: 0,
  betKillTimesList: {},
  goldOverThresholdCount: {},
  speTaskNum: 0,
});

/** The limits that a fish's steps count by. */
export interface Limits {
  bets: readonly number[];
  wins: readonly number[];
}
export const limitsOf = ({ taskInfo }: BookRules, fishId: number): Limits => {
  const steps = Object.values(taskInfo?.[fishId]?.taskConfigList ?? {});
  const all = (pick: (step: Step) => number | undefined): number[] =>
    [...new Set(steps.map(pick))].filter((limit) => limit !== undefined);
  return {
    bets: all((step) => step[WITH_GUN]?.[0]),
    wins: all((step) => (step[COINS]?.[2] > 0 ? step[COINS][1] : undefined)),
  };
};

export interface Kill {
  gold: number;
  bet: number;
  topBet?: number;
  /** Catches like this one. */
  times?: number;
}
export const countKill = (
  record: FishRecord,
  { gold, bet, topBet = bet, times = 1 }: Kill,
  { bets, wins }: Limits,
): void => {
  record.totalKillTimes += times;
  record.killGetGold += gold * times;
  record.maxGetGold = Math.max(record.maxGetGold, gold);
  record.maxGetBet = Math.max(record.maxGetBet, topBet);
  const add = (counts: Record<number, number>, limit: number): void => {
    counts[limit] = (counts[limit] ?? 0) + times;
  };
  for (const limit of bets) if (limit <= bet) add(record.betKillTimesList, limit);
  for (const limit of wins) if (gold > limit) add(record.goldOverThresholdCount, limit);
};

/** Catches as they are told and kept: the fish, the bet, how many bets each paid, and how many there were when not one. */
export type Logged = readonly [fishId: number, bet: number, multiple: number, times?: number];
const killOf = ([, bet = 0, multiple = 0, times = 1]: Logged): Required<Omit<Kill, 'topBet'>> => ({
  gold: Math.round(bet * multiple),
  bet,
  times,
});
export const countLog = (record: FishRecord, log: readonly Logged[], limits: Limits): FishRecord => {
  for (const logged of log) countKill(record, killOf(logged), limits);
  return record;
};
/** The same in few words: catches that pass the same limits become one entry, and the best stays by itself. */
export const foldLog = (log: readonly Logged[], { bets, wins }: Limits): Logged[] => {
  const best = log.reduce((one, other) => (killOf(other).gold > killOf(one).gold ? other : one));
  const alike = new Map<string, Required<Logged>>();
  for (const logged of log) {
    if (logged === best) continue;
    const { gold, bet, times } = killOf(logged);
    const key = `${bets.filter((limit) => limit <= bet).length} ${wins.filter((limit) => gold > limit).length}`;
    const [id, topBet, multiple, before] = alike.get(key) ?? [logged[0], bet, 0, 0];
    const top = Math.max(topBet, bet);
    const mean = (topBet * multiple * before + gold * times) / (before + times);
    alike.set(key, [id, top, mean / top, before + times]);
  }
  return [best, ...alike.values()];
};

/** How far a condition is, and how far it has to come. */
export const progressOf = (
  kind: number,
  params: readonly number[],
  record: FishRecord,
): [done: number, asked: number] => {
  if (kind === CATCHES) return [record.totalKillTimes, params[1]];
  if (kind === WITH_GUN) return [record.betKillTimesList[params[0]] ?? 0, params[2]];
  if (kind !== COINS) return [record.speTaskNum, params[0]];
  return params[2] > 0 ? [record.goldOverThresholdCount[params[1]] ?? 0, params[2]] : [record.killGetGold, params[1]];
};
/** The next step is done, and its reward can be taken. */
export const isStepDone = ({ taskInfo }: BookRules, fishId: number, record: FishRecord): boolean => {
  const step = taskInfo?.[fishId]?.taskConfigList[record.curTaskId];
  if (!step || record.curTaskId >= stepsOf(fishId)) return false;
  return Object.entries(step).every(([kind, params]) => {
    const [done, asked] = progressOf(Number(kind), params, record);
    return done >= asked;
  });
};
/** What a step pays. */
export const stepAward = ({ taskInfo, taskAwdCfg, specialAwd }: BookRules, fishId: number, step: number): Pair => {
  const special = specialAwd?.find(({ fishIds, stepId }) => stepId === step && fishIds.includes(fishId));
  if (special) return [special.specialAwdId, special.specialAwdNum];
  const award = taskAwdCfg?.[taskInfo?.[fishId]?.toHpId ?? 0]?.[step];
  return [award?.normalAwdId ?? 0, award?.normalAwdNum ?? 0];
};
