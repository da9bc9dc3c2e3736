/*
 * Lists the dragon box's prizes, with eight amounts for those that have tiers.
 */
import type { T_BG2Award } from '../awards';

/**
 * The text repeats the first amount by hand: 10 goes with 最高x10. Row 2 gives its 3e10 in `descPz`
 * as well, so the three have to change together.
 */
export const BG2Award_Table: T_BG2Award[] = [
  { id: 1, award: 60002, isMust: 1, count: [], desc: '最高x3000' },
  {
    id: 2,
    award: 10001,
    isMust: 0,
    count: [3e10, 2e10, 1e10, 8e9, 6e9, 5e9, 4e9, 3e9],
    descPz: [['最高x'], ['30000000000', '1']],
    desc: '最高x300亿',
  },
  { id: 3, award: 50002, isMust: 0, count: [10, 6, 5, 4, 3, 2, 1, 0], desc: '最高x10' },
  { id: 4, award: 40004, isMust: 0, count: [25, 20, 15, 10, 8, 5, 2, 0], desc: '最高x25' },
  { id: 5, award: 40005, isMust: 0, count: [25, 20, 15, 10, 8, 5, 2, 0], desc: '最高x25' },
  { id: 6, award: 50003, isMust: 0, count: [10, 6, 5, 4, 3, 2, 1, 0], desc: '最高x10' },
  // An empty place on the board.
  { id: 7, award: 0, isMust: 0, count: [], desc: '' },
];
