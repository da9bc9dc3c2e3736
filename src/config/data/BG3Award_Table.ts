import type { T_BG3Award } from '../awards';

/** The summon's recovery value, its grand prizes with their ladders, the small prize, and an empty place. */
export const BG3Award_Table: T_BG3Award[] = [
  { id: 1, award: [{ itemId: 10001, count: 1e8 }], info: [] },
  {
    id: 2,
    award: [
      { itemId: 10001, count: 1e10 },
      { itemId: 50002, count: 1 },
      { itemId: 40014, count: 10 },
      { itemId: 30002, count: 50_000 },
    ],
    info: [
      { itemId: [10001], count: [1e10, 5e9, 2e9, 1e9, 5e8, 3e8] },
      { itemId: [50002, 50003, 50003, 50003, 50003, 50003], count: [1, 5, 4, 3, 2, 1] },
      { itemId: [40014], count: [10, 5, 4, 3, 2, 1] },
      { itemId: [30002], count: [50_000, 30_000, 10_000, 5000, 2500, 1000] },
    ],
  },
  {
    id: 3,
    award: [{ itemId: 10001, count: 3e9 }],
    info: [{ itemId: [10001], count: [3e9, 1.5e9, 9e8, 6e8, 3e8, 1e8] }],
  },
  { id: 4, award: [], info: [] },
];
