/*
 * Pairs six rising numbers of times with a reward text; the rewards exist here as text, not as
 * item pairs.
 */
import type { T_ClimbTowerEx } from '../activities';
import { numbered } from './rewards';

const boxes: [times: number, desc: string][] = [
  [10, '狂暴卡30个,黄金弹头1个'],
  [20, '分身卡30个,铂金弹头1个'],
  [40, '召唤卡30个,铂金弹头3个'],
  [80, '召唤卡30个,能核5个'],
  [160, '召唤号角30个,能核10个'],
  [300, '召唤号角30个,能核30个'],
];

export const ClimbTowerEx_Table: T_ClimbTowerEx[] = numbered(boxes.map(([times, desc]) => ({ times, desc })));
