/*
 * Holds two fixed boss rows, each with a blood amount, a count and three awards.
 */
import type { T_Worldb_Conf } from '../activities';

/**
 * In both rows the first award is half of `bloodEach`.
 */
export const Worldb_Conf_Table: T_Worldb_Conf[] = [
  { id: 1, roomVoId: 4001, isPet: 0, bloodEach: 1.5e12, bloodCount: 90, award: [7.5e11, 1.35e13, 1.35e13] },
  { id: 2, roomVoId: 4002, isPet: 1, bloodEach: 8e11, bloodCount: 60, award: [4e11, 3e12, 7.2e12] },
];
