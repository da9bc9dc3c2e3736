/*
 * Runs the table helpers over small hand-made lists: one form that stays a sorted list, and two
 * that parse turns into a map or groups. The forms read one shared store by table name, so each
 * block fills it anew before every test.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { every, fill, first, grouped, plain, rekeyed } from './table';

type Thing = { id: number | string; kind: number };
const things: Thing[] = [
  { id: 30, kind: 2 },
  { id: '7', kind: 1 },
  { id: 12, kind: 2 },
];

describe('a table that stays a list', () => {
  const table = plain<Thing>('Things');
  const ids = [3, 5, 8, 13, 21].map((id) => ({ id, kind: 0 }));
  beforeEach(() => fill({ Things: ids }));

  // The search for 6 meets 8, 3 and 5 before its range is empty; a key that becomes NaN ends at
  // the first comparison.
  it.each([
    [3, 3],
    [21, 21],
    ['13', 13],
    [2, undefined],
    [22, undefined],
    [6, undefined],
    ['', undefined],
    [null, undefined],
    [undefined, undefined],
    ['constructor', undefined],
  ])('finds by %j the record %j', (key, id) => expect(table.getVoByKey(key)?.id).toBe(id));

  // Number(null) is 0, so without the special case in asNumber a missing key would find the record
  // 0.
  it('takes nothing for nothing, also where a record has the id 0', () => {
    fill({ Things: [{ id: 0, kind: 0 }, ...ids] });
    expect([table.getVoByKey(0)?.id, table.getVoByKey(null), table.getVoByKey('')]).toEqual([0, undefined, undefined]);
  });

  it('answers with nothing when it is empty or missing', () => {
    fill({ Things: [] });
    expect(table.getVoByKey(3)).toBeUndefined();
    expect(plain<Thing>('Nowhere').getVoByKey(3)).toBeUndefined();
  });
});

describe('a table that is prepared at start', () => {
  beforeEach(() => fill({ Things: [...things] }));

  it('becomes a map in the order of its ids, however often it is prepared', () => {
    const table = rekeyed<Thing>('Things');
    table.parse();
    // The store now holds the map, and parse prepares only arrays, so this call must change
    // nothing.
    table.parse();
    // Objects list whole-number keys in ascending order, which turns 30, 7, 12 into 7, 12, 30.
    expect(Object.values(table.getAllVo()).map(({ id }) => Number(id))).toEqual([7, 12, 30]);
    expect([table.getVoByKey(7), table.getVoByKey('30')]).toEqual([things[1], things[0]]);
    expect(table.getVoByKey('constructor')).toBeUndefined();
  });

  it('becomes groups that keep their stored order', () => {
    const table = grouped<Thing>('Things', 'kind');
    table.parse();
    table.parse();
    expect(table.group('2')).toEqual([things[0], things[2]]);
    expect([table.group(3), table.group('toString')]).toEqual([undefined, undefined]);
    expect(table.getVoById('12')).toBe(things[2]);
  });
});

it('finds records by a number or its text', () => {
  expect(first(things, 'kind', '2')).toBe(things[0]);
  expect(every(things, 'id', 7)).toEqual([things[1]]);
  expect(every(things, 'kind', null)).toEqual([]);
});
