/*
 * Sets seven rising thresholds in starts, from 8 to 192. Each has a list of item pairs and a coin
 * percentage that climbs from 0 to 15 without ever falling.
 */
import type { T_Collectmain } from '../general';

export const Collectmain_Table: T_Collectmain[] = [
  { id: 1, starts: 8, award: [[10001, 4e8]], coinAddPercent: 0 },
  { id: 2, starts: 16, award: [[10001, 3e9]], coinAddPercent: 0 },
  { id: 3, starts: 24, award: [[63001, 5]], coinAddPercent: 5 },
  { id: 4, starts: 48, award: [[10001, 1e10]], coinAddPercent: 5 },
  { id: 5, starts: 96, award: [[63001, 10]], coinAddPercent: 10 },
  { id: 6, starts: 144, award: [[10001, 3e10]], coinAddPercent: 15 },
  { id: 7, starts: 192, award: [[63001, 15]], coinAddPercent: 15 },
];
