/*
 * Checks the lookups of the general tables on known records: goods, achievements, levels, boards
 * and texts. The tables are loaded once for all tests, and nothing here may reorder them, since
 * later tests read the same lists. Expected ids and names are tied to the stored data, so a change
 * to that data can need a change here.
 */
import { beforeAll, describe, expect, it } from 'vitest';
import {
  shelfOf,
  T_Achieve_Table,
  T_BG5Rank_Table,
  T_BigWinRank_Table,
  T_DiscountShop_Table,
  T_Energyex_Table,
  T_Item_Table,
  T_KingTask_Table,
  T_Language_Table,
  T_ReBate_Table,
  T_RedPak_Table,
  T_Shop_Table,
  T_VipLevel_Table,
} from './general';
import { loadTables } from './tables';

beforeAll(loadTables);

describe('goods', () => {
  it('are found by a number or its text, whatever their shelf', () => {
    expect(T_Shop_Table.getVoById('26')).toBe(T_Shop_Table.getVoById(26));
    expect(T_Shop_Table.getVoById(26)?.name).toBe('月卡');
    expect(T_Shop_Table.getVoById(68)?.price).toBe('');
    expect(T_Shop_Table.getVoById(99_999)).toBeUndefined();
  });

  it('stand on their shelf by place, the earlier id first among equals', () => {
    // `sortItem` sorts in place, so it gets a copy and the shelf keeps its order.
    const shelf = [...shelfOf(1)];
    T_Shop_Table.sortItem(shelf);
    expect(shelf.map(({ id }) => id)).toEqual([7, 8, 11, 12, 9, 10]);
    expect(shelfOf(1)[0].id).toBe(7);
  });

  it('top up any price: the cheapest tickets first', () => {
    // The amount follows the "_", so "10012_28" gives 28.
    const prices = T_Shop_Table.getVoByTypeSort(6).map(({ price }) => Number(price.split('_')[1]));
    expect(prices).toEqual(prices.toSorted((a, b) => a - b));
    // Two empty lists would be equal above, so the shelf must also hold something.
    expect(prices.length).toBeGreaterThan(0);
    expect(T_Shop_Table.getVoByCoinToGem(328)?.id).toBe(10);
  });

  it('of a kind without any are none, and its shelf is empty', () => {
    // `getVoByType` tells a missing kind by undefined, while the other two give lists that can be
    // walked without a check.
    expect([T_Shop_Table.getVoByType(7777), shelfOf(7777), T_Shop_Table.getVoByTypeSort(7777)]).toEqual([
      undefined,
      [],
      [],
    ]);
  });
});

it('nests achievements by group and kind, and drops the flat list', () => {
  const groups = T_Achieve_Table.getAll();
  expect(groups.map((kinds) => kinds.length)).toEqual([3, 8, 4]);
  // `cjid` and `cjtype` count from 1 and positions from 0, so this is group 2, kind 8.
  expect(groups[1][7].map(({ id }) => id)).toContain(20808);
  expect(T_Achieve_Table.getItemById('30402')?.des).toBe('青龙珠');
  expect(T_Achieve_Table.getItemById(99999)).toBeUndefined();
});

it('answers for the first and the last level only as far as they go', () => {
  expect(T_VipLevel_Table.getVoByKey(0)?.desc).toBeUndefined();
  // Levels start at 0, so position and level agree.
  expect(T_VipLevel_Table.getAllVo()[12]).toBe(T_VipLevel_Table.getVoByKey(12));
  expect(T_VipLevel_Table.getVoByKey(13)).toBeUndefined();
});

it('finds boards, tasks and packets by what groups them', () => {
  expect(T_BG5Rank_Table.getVoById(1)).toBe(T_BG5Rank_Table.getVoByType(1)?.[0]);
  expect([T_BigWinRank_Table.getVoByRank(4), T_BigWinRank_Table.getVoByRank(5)?.id]).toEqual([undefined, 4]);
  expect(T_KingTask_Table.getVoByType(7)?.map(({ id }) => id)).toEqual([42, 43, 44, 45, 46]);
  expect(T_ReBate_Table.getVosByType().map((page) => page.length)).toEqual([2, 2, 3, 3, 5, 5]);
  expect([T_RedPak_Table.getNumByLevel(6), T_RedPak_Table.getNumByLevel(7)]).toEqual([10, 0]);
  // A type without a record needs 0 rather than undefined.
  expect([502, 9].map(T_DiscountShop_Table.getNeedValByType)).toEqual([300, 0]);
  expect([T_Energyex_Table.priceCount(T_Energyex_Table.getVoByKey(8)), T_Energyex_Table.priceCount(null)]).toEqual([
    328, 0,
  ]);
});

it('words every item, also where a text comes in pieces', () => {
  // An item holds only the id of its name, so the words take a second lookup; a missing item gives
  // undefined and fails the comparison.
  const nameOf = (id: number) => T_Language_Table.getVoByKey(T_Item_Table.getVoByKey(id)?.name)?.value;
  expect([10001, 20068, 25005, 80003, 91009, 2040026].map(nameOf)).toEqual([
    '金币',
    '金运招财',
    '威武夜翼碎片',
    '姹紫嫣红',
    '杨戬',
    '5千万炮倍加成卡',
  ]);
  expect(T_Language_Table.getVoByKey(240)?.valuePz?.filter(([, mark]) => mark)).toHaveLength(4);
});
