/*
 * Checks the perks, names and order that the kinds of equipment draw from the loaded tables.
 * CONFIG is one shared object, so its answers about the player are replaced before each test, and
 * a test that needs owned pieces overrides them again through `own`.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest';
import { loadTables } from '../config/tables';
import { CONFIG } from '../core/CONFIG';
import { aboutArtifact } from '../core/text/aboutArtifact';
import { outlookOf } from './PerkOverview';
import { ARTIFACTS, GUNS, inOrder, type Kind, SECRETARIES, WEAPONS } from './pieces';

beforeAll(loadTables);
beforeEach(() => {
  Object.assign(CONFIG, {
    getPropItem: () => undefined,
    getAllGBLv: () => 0,
    getZSAllGBLv: () => 0,
    getAllBaoLv: () => 0,
  });
});

test.each([
  ['shares in percent', 81001, '最高30%', '加成30%【5阶】'],
  ['coins with their unit', 81002, '最高20000亿', '增加20000亿【5阶】'],
])('an artifact tells %s', (_what, id, about, last) => {
  expect(aboutArtifact(id, '最高')).toContain(about);
  expect(ARTIFACTS.perks(id, 0)[0].lines.at(-1)?.text).toContain(last);
});

// 300 stars are enough to reach the rage gift, which makes `gainOf` write 共鸣加成; an unreached one
// would read 共鸣可得.
test('a gun shows all that it does, and what resonance adds to its rage', () => {
  const perks = GUNS.perks(20_052, 300);
  expect(perks.filter(({ isBeside }) => isBeside)).toHaveLength(2);
  expect(perks).toHaveLength(7);
  expect(perks.find(({ name }) => name.includes('狂暴'))?.resonance).toContain('共鸣加成');
});

// 91_005 opens the second set and 91_009 is the first id past it, so these are the edges of the
// range. The bond is the last perk in the list.
test.each([
  [91_004, '封神・套装羁绊'],
  [91_005, '倍率突破・雅典娜'],
  [91_009, '封神・套装羁绊'],
])('the bond of %i is called %s', (id, name) => {
  expect(WEAPONS.perks(id, 0).at(-1)?.name).toBe(name);
});

/** The bag holds these, each at its level. */
const own = (levels: Readonly<Record<number, number>>): void => {
  // A level of 0 counts as not held. Fragments given as 999 cover the cost of the next star.
  const getPropItem = (id: number) => (levels[id] ? { lv: levels[id], isAct: () => true } : undefined);
  Object.assign(CONFIG, { getPropItem, getPropNum: (id: number) => levels[id] ?? 0 });
};
test.each<[string, Kind, owned: number[], fragments: number[], number[]]>([
  [
    'guns that can rise by number, the rest by place',
    GUNS,
    [20_001, 20_003],
    [25_004, 25_003],
    [20_003, 20_001, 20_004],
  ],
  ['weapons: the own ones first', WEAPONS, [91_003], [95_002], [91_003, 91_001, 91_002, 91_004]],
  ['artifacts always as they are', ARTIFACTS, [81_002], [82_003], [81_001, 81_002, 81_003]],
])('a page lists %s', (_what, kind, owned, fragments, first) => {
  own(Object.fromEntries([...owned.map((id) => [id, 1]), ...fragments.map((id) => [id, 999])]));
  const ids = inOrder(kind).map(({ id }) => id);
  expect(ids.slice(0, first.length)).toEqual(first);
});

// A level between two stars keeps the lower gift: 4 is past 3 but short of 5, hence 10% now and
// 20% ahead.
test.each([
  [0, false, '收集金币加成', '收集金币+10%(Lv.3解锁)'],
  [4, true, '收集金币+10%', '收集金币+20%(Lv.5解锁)'],
  [9, true, '收集金币+50%', '(满级)'],
])('a secretary of level %i tells what she brings, and what comes next', (level, isOpen, now, ahead) => {
  const perks = SECRETARIES.perks(171_001, 0);
  expect(perks).toHaveLength(4);
  expect(outlookOf(perks[3], level)).toEqual({ isOpen, now, ahead });
});
