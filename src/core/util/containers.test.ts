/*
 * Pins down how two keyed containers differ, what a binary search answers for odd input, and that
 * a singleton belongs to its subclass. Both containers get the same three calls, so a difference
 * in the results is their own.
 */
import { expect, test } from 'vitest';
import { MapUtil } from '../../spare/MapUtil';
import { SerchUtil } from '../../spare/SerchUtil';
import { Dictionary } from './Dictionary';
import { Singleton } from './Singleton';

test('a map moves what is put to its end and takes 3 and "3" for one key; a dictionary does neither', () => {
  const map = new MapUtil<number | string, string>();
  const dictionary = new Dictionary<number | string, string>();
  for (const one of [map.put.bind(map), dictionary.add.bind(dictionary)]) {
    one(3, 'three');
    one(4, 'four');
    one(3, 'drei');
  }
  expect(map.getList().map(({ value }) => value)).toEqual(['four', 'drei']);
  expect([map.get('3'), map.get(5), map.size()]).toEqual(['drei', undefined, 2]);
  expect(dictionary.values).toEqual(['drei', 'four']);
  // The entries run from left to right: the first removal answers with the value, the second finds
  // nothing, and the length is read after both.
  expect([dictionary.get('3'), dictionary.remove(3), dictionary.remove(3), dictionary.length]).toEqual([
    null,
    'drei',
    null,
    1,
  ]);
});

test.each([
  [5, 5],
  ['2', 2],
  [4, undefined],
  [6, undefined],
  ['x', undefined],
  [undefined, undefined],
])('searching %s finds %s', (value, found) => {
  const records = [1, 2, 3, 5].map((id) => ({ id }));
  // 4 falls in the gap between 3 and 5, and 6 lies past the last id, so misses are tried inside
  // and at the end.
  expect(SerchUtil.binary_search(records, 'id', 0, records.length, value)?.id).toBe(found);
  expect(SerchUtil.binary_search([] as typeof records, 'id', 0, 0, value)).toBeUndefined();
});

test('every subclass of Singleton has one instance of its own', () => {
  class One extends Singleton {
    one = 1;
  }
  class Two extends Singleton {
    two = 2;
  }
  expect(One.Inst()).toBe(One.Inst());
  expect([One.Inst().one, Two.Inst().two]).toEqual([1, 2]);
});
