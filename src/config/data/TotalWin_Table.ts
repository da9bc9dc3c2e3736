/*
 * Turns the list of boards into numbered rows, the combined board first. Each title gets the same
 * ending, and the picture number is derived from the board's place.
 */
import type { T_TotalWin } from '../activities';
import { numbered } from './rewards';

/**
 * There are more boards than pictures, so `res` wraps around: place 7 gets 8 and place 8 gets 1
 * again.
 */
const TITLES = 8;

/** All bosses together, then one by one, with the title of the day's best hunter. */
const boards: [fvoid: number, name: string, champion: string][] = [
  [0, '总览', '白金'],
  [131, '白金真龙', '真龙'],
  [129, '金晶巨鳄', '金晶'],
  [130, '赤焰龙王', '赤焰'],
  [202, '深渊霸主', '深渊'],
  [128, '雷霆巨鳄', '雷霆'],
  [137, '乾坤罗盘', '乾坤'],
  [142, '寄居蟹', '寻宝'],
  [217, '福运古槐', '福运'],
  [218, '招财古槐', '招财'],
  [225, '妲己', '魅惑'],
  [231, '纣王', '帝王'],
  [232, '雅典娜', '智慧'],
  [233, '波塞冬', '海皇'],
  [234, '宙斯', '雷神'],
  [235, '埃及女王', '女王'],
  [1259, '齐天小圣', '齐天'],
  [1234, '盘丝大仙', '盘丝'],
  [1265, '喜神', '喜乐'],
  [1253, '禄星', '福禄'],
  [1262, '财神', '财运'],
  [1248, '太上老君', '无量'],
];

export const TotalWin_Table: T_TotalWin[] = numbered(
  boards.map(([fvoid, name, champion], place) => ({
    fvoid,
    name,
    res: (place % TITLES) + 1,
    desc: `${champion}至尊`,
  })),
);
