/*
 * Builds the guide steps through `step`, which fills in the fields they have in common. A desc is
 * either a plain string or a list of coloured pieces made by `said`.
 */
import type { T_Guide } from '../welfare';

const INK = 0xffffff;
const GOLD = 0xf4d006;
const SIZE = 24;

/**
 * Places count from 0, so pieces 1 and 3 are GOLD and the rest INK. Splitting or joining a piece
 * swaps the colours of all that follow it.
 */
const said = (...texts: string[]): T_Guide['desc'] =>
  // Every second piece is what matters.
  texts.map((text, place): [string, number, number] => [text, place % 2 ? GOLD : INK, SIZE]);

const step = (id: number, name: string, desc: T_Guide['desc'], containW_H = '0'): T_Guide => ({
  id,
  name,
  desc,
  info: '',
  icon: '',
  tipsW_H: [],
  containW_H,
});

export const Guide_Table: T_Guide[] = [
  step(1, '第1步', '点住屏幕连续开炮'),
  step(2, '第2步', said('任务完成了哦,\n快来领取', '奖励', '吧~')),
  step(3, '第3步', said('哎呀,炮弹都被挡住了！\n使用', '锁定技能', '追踪它吧~')),
  step(4, '第4步', said('你可真厉害！我们', '换个房间\n', '一起探索捕鱼世界吧！')),
  step(
    999,
    '大厅引导',
    said('欢迎来到', ' [ 潮汐猎手 ] ', '~', '\n让我们来一起体验全新的捕鱼吧!'),
    '257,92,startGaneMask_png,1,123,53',
  ),
];
