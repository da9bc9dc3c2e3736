/*
 * Sets seven steps of totalPrice, from 0 to 648, each with its award in one string: item and count
 * joined by an underscore, several awards by commas. '10001_1000000000,40001_5' means two awards.
 */
import type { T_DayTotal } from '../welfare';

export const DayTotal_Table: T_DayTotal[] = [
  { id: 1, totalPrice: 0, award: '10001_100000000' },
  { id: 2, totalPrice: 6, award: '10001_1000000000,40001_5' },
  { id: 3, totalPrice: 30, award: '10005_1000000000,40001_5,40002_5' },
  { id: 4, totalPrice: 68, award: '10001_5000000000,40004_5,40005_5' },
  { id: 5, totalPrice: 128, award: '10005_3000000000,40013_100,40011_5' },
  { id: 6, totalPrice: 328, award: '10001_10000000000,40008_6,40022_1' },
  { id: 7, totalPrice: 648, award: '10005_5000000000,95002_1,40023_1 ' },
];
