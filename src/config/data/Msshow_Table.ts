/*
 * Describes one item with nine levels: lv and every grows list have nine values, matched by
 * position. The zeros hold a level's place, so leaving one out would shift the rest.
 */
import type { T_Msshow } from '../equipment';
import { grows } from './stars';

export const Msshow_Table: T_Msshow[] = [
  {
    id: 171001,
    resShowUrl: 'ms_171001',
    desc: '通过部分限时活动获得',
    chip: 175001,
    lv: [100, 100, 200, 200, 300, 300, 400, 400, 400],
    icSkill: [301],
    skStar: [grows(301, 1.3, 1.6, 2, 2.3, 2.6, 3, 3.3, 3.6, 4)],
    icEffect: [28, 22, 306],
    efStar: [
      grows(21, 0.1, 0, 0.2, 0, 0.3, 0, 0.5, 0, 1),
      grows(13, 0, 0.2, 0, 0.3, 0, 0.4, 0, 0.5, 0.8),
      grows(306, 0, 0, 0.1, 0, 0.2, 0, 0.3, 0, 0.5),
    ],
    bgcolor: 4,
    quality: 4,
  },
];
