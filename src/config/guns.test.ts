/*
 * Checks the gun and equipment tables against the real data, which is loaded once before the first
 * test and only read afterwards. The ids and prices expected here are literal, so a change in the
 * data can fail a test without any change in code. The last test follows references from one table
 * to another, where a missing record would otherwise pass unnoticed.
 */
import { beforeAll, expect, it, test } from 'vitest';
import {
  T_EquipEffect_Table,
  T_FlyShow_Table,
  T_GBShow_Table,
  T_Gmlevel_Table,
  T_Gun_Table,
  T_GunLvUp_Table,
  T_GunShow_Table,
  T_GunWing_Table,
  T_Msshow_Table,
  T_SQShow_Table,
  T_TFLevel_Table,
} from './guns';
import { loadTables } from './tables';

beforeAll(loadTables);

it('guns end at 63, and each costs more than the one before', () => {
  const costs = T_Gun_Table.getAllVo().map(({ bulletNum }) => bulletNum);
  // The set drops repeats and the copy is sorted, so this holds only if costs rise strictly in
  // table order.
  expect(costs).toEqual([...new Set(costs)].toSorted((one, other) => one - other));
  expect([T_Gun_Table.getVoByKey('63')?.bulletNum, T_Gun_Table.getVoByKey(64)]).toEqual([20_000_000_000, undefined]);
});

test.each([
  [1, [1, 2, 3]],
  [3001, [10, 11, 12, 13, 14, 15, 16, 17, 18]],
  [4, []],
])('room %i announces the milestones %j', (room, ids) =>
  expect(T_GunLvUp_Table.getVoListByRoomid(room).map(({ id }) => id)).toEqual(ids),
);

it('milestones come as a new list each time', () => {
  expect(T_GunLvUp_Table.getAllVo()).toEqual(T_GunLvUp_Table.getAllVo());
  // Equal content in separate arrays: a caller may sort or cut its list without disturbing the
  // next one.
  expect(T_GunLvUp_Table.getAllVo()).not.toBe(T_GunLvUp_Table.getAllVo());
  expect([T_GunLvUp_Table.getVoByGunId('8')?.id, T_GunLvUp_Table.getVoByGunId(5)]).toEqual([3, undefined]);
});

it('every star of every piece has a wording, and every icon a record', () => {
  const pieces = [
    ...Object.values(T_GunShow_Table.getAllVo()),
    ...Object.values(T_FlyShow_Table.getAllVo()),
    ...T_Msshow_Table.getAllVo(),
  ];
  const weapons = T_GBShow_Table.getAllVo();
  const relics = [T_SQShow_Table.getVoByNewBaos(), T_SQShow_Table.getVoByBaos(), T_SQShow_Table.getVoByWuFu()].flat();
  const talents = T_TFLevel_Table.getAllVo();
  const levels = [1, 2, 3].flatMap((type) => T_Gmlevel_Table.getDataByType(type)!);
  // Pieces keep a list of effects for each star, weapons and relics also single lists; both
  // flatten to tuples that start with the effect's id.
  const effects = [
    ...pieces.flatMap(({ skStar, efStar }) => [...skStar, ...efStar].flat()),
    ...weapons.flatMap(({ skStar, efStar, icEffect, jbStar }) => [...skStar, efStar, icEffect, ...jbStar].flat()),
    ...relics.flatMap(({ efStar, icEffect, jbStar }) => [efStar, icEffect, ...jbStar].flat()),
    ...[...talents.map(({ efStar }) => efStar), ...levels.map(({ skStar }) => skStar)].flat(),
  ].map(([effect]) => effect);
  const icons = [...pieces, ...weapons].flatMap(({ icSkill }) => icSkill);
  // An effect id of 0 is passed over here, but icons get no such exemption.
  expect([...new Set(effects)].filter((id) => id && !T_GunWing_Table.getVoByKey(id))).toEqual([]);
  expect([...new Set(icons)].filter((id) => !T_EquipEffect_Table.getVoByKey(id))).toEqual([]);
  expect(T_Gmlevel_Table.getDataByType(4)).toBeUndefined();
});
