/*
 * Holds four fixed rows with hand-written ids; the first alone carries `maxnum`, and the last two
 * go without `btnres`.
 */
import type { T_RedPakEc } from '../offers';

export const RedPakEc_Table: T_RedPakEc[] = [
  { id: 1, btnres: 'redpak_50btn', ecresId: 1007, value: 50, ecId: 1000, maxnum: [1, 1.5, 2, 2.5, 3, 3] },
  { id: 2, btnres: 'redpak_50btn', ecresId: 1007, value: 50, ecId: 1001 },
  { id: 3, ecresId: 40014, value: 500, ecId: 1000 },
  { id: 4, ecresId: 10001, value: 3_000_000, ecId: 7000 },
];
