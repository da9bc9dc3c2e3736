/*
 * Checks the activity tables against each other after loading: what the pass, the returning
 * player's levels, the endless chain and the wing draws add up to.
 */
import { beforeAll, expect, it } from 'vitest';
import {
  T_Btpslv_Table,
  T_Endless_Table,
  T_GunWingDraw_Table,
  T_HGBtpsaward_Table,
  T_HGlv_Table,
  T_HGsign_Table,
  T_HGtask_Table,
} from './activities';
import { T_Btpsaward_Table } from './awards';
import type { Pair } from './table';
import { loadTables } from './tables';

beforeAll(loadTables);

/**
 * Adds up repeated items, since one item may come on several levels: [[5, 2], [5, 3]] gives { 5: 5
 * }.
 */
const totals = (pairs: Pair[]): Record<number, number> => {
  const sums: Record<number, number> = {};
  for (const [item, count] of pairs) sums[item] = (sums[item] ?? 0) + count;
  return sums;
};
const sum = (counts: number[]): number => counts.reduce((all, count) => all + count, 0);

it('pays buyers of a pass all that its offer promises', () => {
  const season = T_Btpsaward_Table.getVoByKey(1)!.muAward.map(({ itemId, count }): Pair => [itemId, count]);
  // The levels may give other items besides, but an item of the offer has to come to exactly the
  // offered total.
  expect(totals(T_Btpslv_Table.getAllVo().flatMap(({ tsAward }) => tsAward))).toMatchObject(totals(season));
  expect(T_HGBtpsaward_Table.getAllVo().filter(({ award }) => !award[1])).toEqual([]);
});

it('lets a returning player reach the last level, but no further', () => {
  const EXPERIENCE = 60046;
  const tasks = [1, 2, 3, 4].flatMap((tab) => T_HGtask_Table.getVoByTab(tab)!.map(({ giveExp }) => giveExp));
  const days = T_HGsign_Table.getAllVo().flatMap(({ Award }) => Award.filter(([item]) => item === EXPERIENCE));
  const needed = sum(T_HGlv_Table.getAllVo().map(({ levelUpExp }) => levelUpExp));
  // An exact match is asked: one point less leaves the last level out of reach, one more is left
  // over.
  expect(sum(tasks) + sum(days.map(([, count]) => count))).toBe(needed);
});

it('fills the bar with the whole chain, and a cycle of draws with the whole stock', () => {
  expect(sum(T_Endless_Table.getAllVo().map(({ award1 }) => award1))).toBe(100);
  // Seasons are summed apart, so a surplus in one can't hide a shortfall in another.
  for (const season of [1, 2, 3])
    expect(sum(T_GunWingDraw_Table.getSeason(season).map(({ times }) => times))).toBe(120);
});
