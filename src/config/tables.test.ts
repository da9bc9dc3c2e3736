/*
 * Checks the raw table lists against each other and against what look-ups rely on: unique and
 * ordered ids, references that lead to a record, prices, pictures, and the time that preparation
 * takes. The lists are merged into one object by table name, and small readers turn the various
 * ways of writing items and ids into plain numbers. References are resolved once, while the module
 * loads. The tests mostly collect offenders and expect an empty list, so a failure shows which
 * records are wrong.
 */
import { describe, expect, it, vi } from 'vitest';
import { FESTIVAL_BOSS } from './festivals';
import * as activities from './lists/activities';
import * as first from './lists/first';
import * as fish from './lists/fish';
import * as general from './lists/general';
import * as rooms from './lists/rooms';
import { fill } from './table';
import { loadTables, parseTables } from './tables';

type Item = Record<string, unknown>;
/**
 * Filling copies these references into the store, and preparing replaces the store's entries, so
 * this object keeps pointing to the raw lists.
 */
const tables: Record<string, unknown> = { ...first, ...general, ...fish, ...rooms, ...activities };
/**
 * Takes lists and maps by id alike; a table that isn't there has no rows.
 */
const rowsOf = (name: string): Item[] => Object.values((tables[name] ?? {}) as Record<string, Item>);
/**
 * Tables written as maps drop out here; checks that must see those too go through rowsOf.
 */
const lists = Object.entries(tables).filter((entry): entry is [string, Item[]] => Array.isArray(entry[1]));

/**
 * The order of these lists is checked by the field named here, that of the others by id.
 */
const KEYS: Record<string, string> = { VipLevel_Table: 'vipLevel', RoleLevel_Table: 'roleLevel' };
/** Maps or scans reach their records, so their lists may stand in any order. */
const ANY_ORDER = [
  'Fish_Table FishKinds_Table FishPath_Table Bullet_Table Net_Table Gun_skin_Table GunShow_Table FlyShow_Table',
  'GunLvUp_Table RoomType_Table Item_Table Language_Table Fish_Func_Boss_Table Match_Table ZZT_Table Discountshop_Table',
]
  .join(' ')
  .split(' ');

/** Items in any form that rewards and prices are written in: texts, pairs, records, and lists of these. */
const itemsIn = (value: unknown): number[] => {
  // "12_3,15_1" gives 12 and 15; a part without "_" names no item.
  if (typeof value === 'string')
    return value.split(',').flatMap((part) => (part.includes('_') ? [Number.parseInt(part, 10)] : []));
  // A leading number marks a single pair, so [12, 3] gives 12, while [[12, 3], [15, 1]] is read
  // pair by pair and gives both. A number alone in its list counts as no item.
  if (Array.isArray(value))
    return typeof value[0] === 'number' ? (value.length > 1 ? [value[0]] : []) : value.flatMap(itemsIn);
  // A record names its item itself or holds it deeper, under award. Bare numbers and null have
  // none of these fields and end as an empty list.
  const { itemId, item, award } = (value ?? {}) as Item;
  const id = itemId ?? item;
  return id === undefined ? itemsIn(award ?? []) : [id].flat().map(Number);
};
/** Costs that any of several materials pays: "first_second_count". */
const materialsIn = (value: unknown): number[] =>
  `${value ?? ''}`.split(',').flatMap((part) => part.split('_').slice(0, -1).map(Number));
/** Plain ids: a number, a list of them, or text joined by ",". */
const idsIn = (value: unknown): number[] =>
  [value].flat(9).flatMap((id) => (typeof id === 'string' ? id.split(',').map(Number) : Number(id ?? 0)));

/** Fields that mean the same in every table. */
const ALIKE: [fields: RegExp, read: typeof idsIn, target: string][] = [
  [/award|reward|^(price|cost|forgeCostGem|unlockskill)$/i, itemsIn, 'Item_Table'],
  [/^upgradeOrForgeCost$/, materialsIn, 'Item_Table'],
  [/^(itemid|chip|spid|sqid)$/i, idsIn, 'Item_Table'],
  [/^(er|e)?shopids?[cp]?[1-4]?$|^lbIds[cp]$|^upgrade_shop$/i, idsIn, 'Shop_Table'],
  [/^(bulletId|rageBulletId)$/, idsIn, 'Bullet_Table'],
  [/^net$/, idsIn, 'Net_Table'],
];

/** What else names records of another table: one line a table. */
const REFERENCES: Record<string, Record<string, string>> = {
  Item_Table: { Language_Table: 'name desc', Item_Table: 'everyTimeLimit resUrl' },
  VipLevel_Table: { Language_Table: 'gunName' },
  Ex_Table: { Language_Table: 'name' },
  RewardExshop_Table: { Language_Table: 'name' },
  Lottery_Table: { Language_Table: 'name' },
  TjhfKinds_Table: { Language_Table: 'name' },
  BG1Award_Table: { Item_Table: 'award' },
  BG2Award_Table: { Item_Table: 'award' },
  ZSBK_Award_Table: { Item_Table: 'cost' },
  Acex_Table: { Item_Table: 'item' },
  Ft_Base_Table: { Item_Table: 'item' },
  Every1_Table: { Shop_Table: 'id' },
  KingTask_Table: { RoomType_Table: 'roomid' },
  Collect_Table: { Fish_Table: 'id', FishKinds_Table: 'id' },
  Gun_skin_Table: { Item_Table: 'id', GunShow_Table: 'id' },
  GunShow_Table: { Gun_skin_Table: 'id', EquipEffect_Table: 'icSkill icEffect' },
  GunLvUp_Table: { Gun_Table: 'gunId', RoomType_Table: 'roomid gotoRoom' },
  UpGunPS_Table: { Gun_Table: 'gunId' },
  FlyShow_Table: { Item_Table: 'id', EquipEffect_Table: 'icSkill icEffect' },
  GBShow_Table: { Item_Table: 'id', EquipEffect_Table: 'icSkill' },
  SqShow_Table: { Item_Table: 'id' },
  Msshow_Table: { Item_Table: 'id', EquipEffect_Table: 'icSkill icEffect' },
  TFLevel_Table: { Item_Table: 'id', EquipEffect_Table: 'icEffect' },
  Fish_Table: { Language_Table: 'name', FishGroup_Table: 'groupId' },
  FishKinds_Table: { Language_Table: 'name', Item_Table: 'drop' },
  FishGroup_Table: { Fish_Table: 'fishId', FishPath_Table: 'move' },
  Fish_Func_Boss_Table: { Fish_Table: 'fid' },
  Bs_BossSeason_Table: { FishKinds_Table: 'bossFishId', Bs_SkinBase_Table: 'skinId' },
  TotalWin_Table: { FishKinds_Table: 'fvoid' },
  Call_Table: { RoomType_Table: 'id' },
  Call_Super_Table: { Fish_Table: 'bossid' },
  RoomType_Table: { Gun_Table: 'gunInterval' },
  Match_Table: { RoomType_Table: 'roomid' },
  Task_Table: { RoomType_Table: 'roomid' },
  Roomtask_Table: { RoomType_Table: 'room' },
  Roomtaskwheel_Table: { RoomType_Table: 'room' },
  MaxAward_Table: { RoomType_Table: 'roomid' },
  HdjnhTask_Table: { RoomType_Table: 'roomid' },
  Worldb_Conf_Table: { RoomType_Table: 'roomVoId' },
  YearBtps_Table: { FishKinds_Table: 'typeId1 typeId2 typeId3 typeId4' },
  Gb_Wzxl_Table: { Item_Table: 'bigaward' },
  Fsbk_Jaward_Table: { Item_Table: 'bigaward' },
  Jszx_Shop_Table: { Item_Table: 'exaward' },
  QlzlLottery_Table: { Item_Table: 'award select' },
  ACDuanwu_Table: { Item_Table: 'awardid' },
};

/** Numbers that stand for no record: nothing, no limit, prizes of a draw's own, and the running event's token. */
const NONE = [0, -1, 1, 2, 3, 6666];
/** Amounts, codes and goods where a field of that name has items elsewhere. */
const NOT_ITEMS = ['Worldb_Conf_Table.award', 'LuckyXhbz_Table.award', 'Gb_Wzxl_Table.jf_award'];
/** What a task asks for: so many fish of one kind, or so many of one item. */
const GOALS: Record<number, string> = { 3: 'FishKinds_Table', 5: 'Item_Table' };
/** This one goes by the fish's picture. */
const BY_PICTURE = 'HdjnhTask_Table';

/**
 * Lists are known by the id of their records, maps by their keys. Both become numbers, so ids
 * written as text match too. A missing table knows nothing, so references to it are reported.
 */
const known = (target: string): Set<number> =>
  new Set(
    Array.isArray(tables[target])
      ? rowsOf(target).map(({ id }) => Number(id))
      : Object.keys(tables[target] ?? {}).map(Number),
  );
/**
 * Gives at most one line for a field, with each lost id once, however many records name it.
 */
const lost = (from: string, field: string, read: typeof idsIn, target: string) => {
  const there = known(target);
  const ids = new Set(rowsOf(from).flatMap((record) => read(record[field])));
  // Text that is no number arrives as NaN, which NONE doesn't hold, so it is reported as well.
  const gone = [...ids].filter((id) => !NONE.includes(id) && !there.has(id));
  return gone.length ? [`${from}.${field} → ${target}: ${gone.join(' ')}`] : [];
};

/**
 * The first pass goes by field names and gathers them from all records of a list, as a field may
 * be absent from some. The second follows REFERENCES, where the fields hold plain ids, and reaches
 * maps too.
 */
const missing = [
  ...lists.flatMap(([from, list]) =>
    [...new Set(list.flatMap(Object.keys))].flatMap((field) =>
      ALIKE.filter(([fields]) => fields.test(field) && !NOT_ITEMS.includes(`${from}.${field}`)).flatMap(
        ([, read, target]) => lost(from, field, read, target),
      ),
    ),
  ),
  ...Object.entries(REFERENCES).flatMap(([from, targets]) =>
    Object.entries(targets).flatMap(([target, fields]) =>
      fields.split(' ').flatMap((field) => lost(from, field, idsIn, target)),
    ),
  ),
];

describe('the tables', () => {
  it('hold each record once, in the order that look-ups rely on', () => {
    const wrong = lists.flatMap(([name, list]) => {
      const ids = list.map((record) => Number(record[KEYS[name] ?? 'id']));
      // In lists of any order a repeated id fails, because indexOf finds its earlier place; NaN
      // fails too, as indexOf never finds it. The others must rise strictly: in 3, 5, 5 the last
      // one fails. The first record is compared with undefined, which is false and lets it pass.
      const fits = (id: number, place: number): boolean =>
        ANY_ORDER.includes(name) ? ids.indexOf(id) === place : !(id <= ids[place - 1]) && !Number.isNaN(id);
      return ids.flatMap((id, place) => (fits(id, place) ? [] : `${name}: ${id}`));
    });
    expect(wrong).toEqual([]);
  });

  it('name nothing that does not exist', () => expect(missing).toEqual([]));

  it('ask for fish and items that exist', () => {
    const vain = lists
      .filter(([name]) => /task/i.test(name) && name !== BY_PICTURE)
      .flatMap(([name, list]) =>
        list.flatMap((task) => {
          // Some tasks keep their goal under condition, others on the record itself; the field's
          // spelling differs as well, so typeId steps in where typeid is absent.
          const { type, typeId, typeid = typeId } = (task.condition ?? task) as Item;
          const target = GOALS[Number(type)];
          // Only types 3 and 5 name a record: type 3 with 12 needs a fish kind 12. Text is passed
          // over here; the picture test further down reads it for Task_Table.
          if (!target || !typeid || typeof typeid === 'string' || typeid === FESTIVAL_BOSS) return [];
          return known(target).has(Number(typeid)) ? [] : [`${name} ${task.id}: ${typeid}`];
        }),
      );
    expect(vain).toEqual([]);
  });

  it('leave no gap where a generator found nothing', () => {
    // Numbers that aren't any become null as text.
    const spoilt = Object.entries(tables).flatMap(([name, table]) =>
      Object.values(table as Item[]).flatMap((record) => {
        const text = JSON.stringify(record);
        // A bare null follows a colon, comma or bracket. The quoted text "null" passes, and must,
        // since fish without a picture of their own carry it in resRunUrl.
        return /undefined|NaN|\[object|[:,[]null/.test(text) ? [`${name} ${text}`] : [];
      }),
    );
    expect(spoilt).toEqual([]);
  });

  it('ask for no picture that their waters lack', () => {
    // With a room, the list must contain it: "3,5" fits room 5 but not 4. Without one, it is
    // enough that the first number is above 0.
    const swims = (rooms: unknown, room: unknown) =>
      room ? `${rooms}`.split(',').includes(`${room}`) : Number.parseInt(`${rooms}`, 10) > 0;
    // Room 0 makes swims accept a fish of any room for the first table; tasks of the second keep
    // their own room.
    const tasks = [
      ...rowsOf(BY_PICTURE).map((task) => ({ ...task, roomid: 0 }) as Item),
      ...rowsOf('Task_Table').filter(({ typeId }) => typeof typeId === 'string'),
    ];
    // Pictures are compared strictly and idsIn yields numbers, so fishkindIcon must be a number to
    // match.
    const vain = tasks
      .filter(({ type }) => type === 3)
      .flatMap(({ id, typeId, roomid }) =>
        idsIn(typeId)
          .filter(
            (picture) =>
              !rowsOf('FishKinds_Table').some(
                ({ fishkindIcon, containRoomId }) => fishkindIcon === picture && swims(containRoomId, roomid),
              ),
          )
          .map((picture) => `${id}: ${picture}`),
      );
    expect(vain).toEqual([]);
  });

  it('price every good and say what is in it', () => {
    // A price is exactly one item and its amount, like "5_100"; two of them joined by a comma
    // would fail.
    const goods = rowsOf('Shop_Table');
    // One wing is never sold; of some packs only the server knows the content.
    expect(goods.filter(({ id, price }) => id !== 68 && !/^\d+_\d+$/.test(`${price}`))).toEqual([]);
    // These two are expected to be empty, so the test also fails once one of them gets content or
    // disappears.
    const TRACKS = [238, 239];
    const empty = goods.filter(({ type, award }) => type !== 302 && type !== 304 && !itemsIn(award).length);
    expect(empty.map(({ id }) => id)).toEqual(TRACKS);
  });

  it('ask the same for a pack with coins as for its twin with energy', () => {
    const prices = new Map(rowsOf('Shop_Table').map(({ id, price }) => [id, price]));
    const pairs = lists.flatMap(([name, list]) =>
      list.flatMap((record) => {
        // Both sides become lists, so that single ids and packs of several pair up by place. A
        // record with neither field gives the pair 0 and 0, whose prices are equal.
        const [coins, energy] = [record.shopidc ?? record.lbIdsc, record.shopidp ?? record.lbIdsp].map(idsIn);
        return coins.map((id, place) => ({ name, id, twin: energy[place] }));
      }),
    );
    // A coin good without a twin at its place is compared with undefined, so it shows up here if
    // it has a price.
    expect(pairs.filter(({ id, twin }) => prices.get(id) !== prices.get(twin))).toEqual([]);
  });

  it('draw every fish: with art and places to hit, as a shoal, or as a boss that brings its own', () => {
    // Pictures that the two boss tables name need no entry among the hit boxes.
    const own = new Set([...rowsOf('Fishboss_Table'), ...rowsOf('Fishsuperboss_Table')].map((boss) => boss.resRunUrl));
    const boxes = (tables.FishRect_Table ?? {}) as Item;
    // The text "null" stands for a shoal, which needs a groupId above 1. Other fish need a boss's
    // picture or a key of their own in FishRect_Table; inherited names such as "constructor" don't
    // count.
    const undrawn = rowsOf('Fish_Table').filter(({ resRunUrl, groupId }) =>
      resRunUrl === 'null' ? !(Number(groupId) > 1) : !own.has(resRunUrl) && !Object.hasOwn(boxes, `${resRunUrl}`),
    );
    expect(undrawn.map(({ id, resRunUrl }) => `${id} ${resRunUrl}`)).toEqual([]);
  });

  it('are ready within a tenth of a second, and only once', async () => {
    // A busy machine may need several tries.
    await vi.waitFor(() => {
      // Each try must put the raw lists back: parse skips what is already prepared, so a second
      // try would otherwise measure next to nothing.
      fill(tables);
      const from = performance.now();
      parseTables();
      expect(performance.now() - from).toBeLessThan(100);
    });
    // Loading fills the store from the list modules again and prepares them once more; it passes
    // if nothing is thrown.
    await loadTables();
  });
});
