/*
 * Spreads each goal into one task per target, in the order written. A task's `award` is a list
 * with one pair per token, and the count is the same whichever token is paid. The goal's text does
 * double duty: it is shown in `desc` and also decides which list of tokens applies.
 */
import type { T_ACTask } from '../activities';
import { PropEnum } from '../enums/items';
import type { Pair } from '../table';
import { round, tokens } from './holidays';
import { numbered } from './rewards';

/** What each goal counts, and its steps: how much it takes, and how many tokens it pays. */
const goals: [tab: number, goal: string, type: number, typeId: number, targets: number[], counts: number[]][] = [
  [1, '每日签到', 19, 0, [1, 3, 5, 7, 10, 14], [1, 3, 5, 10, 20, 50]],
  [1, '十亿炮以上开炮', 21, 10, [10, 1000, 10_000, 20_000, 60_000, 100_000], [1, 3, 5, 10, 20, 50]],
  [2, '使用锁定卡', 5, PropEnum.LOCK, [10, 50, 100], [5, 10, 20]],
  [2, '使用冰冻卡', 5, PropEnum.FROZEN, [10, 50, 100], [5, 10, 20]],
  [2, '使用狂暴卡', 5, PropEnum.RAGE, [10, 50, 100], [5, 10, 20]],
  [2, '使用分身卡', 5, PropEnum.CLONE, [10, 50, 100], [5, 10, 20]],
  [2, '使用召唤卡', 5, PropEnum.BCALL, [10, 100, 300], [5, 10, 20]],
  [2, '使用号角卡', 5, PropEnum.CALL, [5, 50, 100], [5, 10, 20]],
  [2, '使用铂金弹头', 5, PropEnum.NUCLEAR_WARHEAD, [5, 20, 30], [10, 30, 50]],
  [3, '累计充值', 22, 0, [30, 128, 328, 648, 1000, 2000], [2, 6, 15, 30, 50, 100]],
  [4, '参与青龙之轮活动', 102, 13, [1, 3, 7, 20, 50], [2, 6, 12, 30, 50]],
  [4, '参与神龙夺宝活动', 102, 1, [2, 10, 20, 50, 100], [3, 10, 16, 30, 50]],
  [4, '参与探宝遗迹活动', 105, 0, [5, 10, 30, 80, 180], [3, 6, 15, 30, 50]],
  [4, '参与上古宝器活动', 102, 10, [1, 3, 5, 7, 10], [3, 5, 15, 30, 50]],
  [5, '开启铂金宝藏', 8, 4, [1, 3, 7, 10, 20, 30], [3, 8, 15, 20, 30, 50]],
];
/** These pay under the first round of dresses only. */
const PASSING = ['参与神龙夺宝活动', '参与探宝遗迹活动'];
/**
 * One numeral per step, so a goal can have six steps at most; a seventh would show "undefined".
 */
const NUMERALS = 'ⅠⅡⅢⅣⅤⅥ';

/**
 * `targets` and `counts` are read by the same index and must be equally long. The third step of
 * 每日签到 asks for 5, pays 5 tokens and is numbered Ⅲ. PASSING is matched by the whole text, so a
 * goal reworded in one place only would switch to `tokens`.
 */
export const Actask_Table: T_ACTask[] = numbered(
  goals.flatMap(([bg, goal, type, typeId, targets, counts]) =>
    targets.map((target, step) => ({
      bg,
      type,
      typeId,
      target,
      desc: `${goal}（${NUMERALS[step]}）`,
      award: (PASSING.includes(goal) ? round : tokens).map((token): Pair => [token, counts[step]]),
    })),
  ),
);
