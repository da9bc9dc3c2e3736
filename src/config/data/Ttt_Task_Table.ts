/*
 * Generates the common goals for levels 1 to 5, then one task per boss at level 6. Both groups are
 * joined before they are numbered, so new common goals come ahead of the boss tasks.
 */
import type { T_Ttt_Task } from '../activities';
import { numbered } from './rewards';

const KEY = 60080;

/** Every star asks for as much again. */
const common: [type: number, typeId: number, target: number, fish: string][] = [
  [1, 0, 200, '任意普通鱼'],
  [7, 2, 20, '任意黄金鱼'],
  [27, 0, 2, '任意BOSS鱼'],
];
const bosses: [kind: number, name: string][] = [
  [131, '白金真龙'],
  [129, '金晶巨鳄'],
  [130, '赤炎龙王'],
  [233, '波塞冬'],
  [232, '雅典娜'],
  [231, '纣王'],
  [228, '哪吒'],
  [225, '妲己'],
  [202, '深渊霸主'],
  [128, '雷霆巨鳄'],
  [218, '招财古槐'],
  [217, '福运古槐'],
  [132, '冰霜鲲'],
  [213, '乾坤罗盘'],
  [215, '翻翻宝蟹'],
  [272, '宙斯'],
];

export const Ttt_Task_Table: T_Ttt_Task[] = numbered([
  ...[1, 2, 3, 4, 5].flatMap((level) =>
    common.map(([type, typeId, step, fish]): Omit<T_Ttt_Task, 'id'> => {
      // The step grows with the level: 200 fish at level 3 become 600, paid with 3 keys.
      const target = step * level;
      return { level, type, typeId, target, award: [KEY, level], desc: `${fish}${target}条` };
    }),
  ),
  ...bosses.map(([typeId, name]): Omit<T_Ttt_Task, 'id'> => {
    // Boss tasks do not scale; each asks for 10 of its kind and pays 10 keys.
    return { level: 6, type: 3, typeId, target: 10, award: [KEY, 10], desc: `${name}10条` };
  }),
]);
