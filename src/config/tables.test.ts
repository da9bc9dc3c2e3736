import { describe, expect, it } from 'vitest';
import * as activities from './lists/activities';
import * as first from './lists/first';
import * as fish from './lists/fish';
import * as general from './lists/general';
import * as rooms from './lists/rooms';
import { fill } from './table';
import { loadTables, parseTables } from './tables';

type Item = Record<string, unknown>;
const tables: Record<string, unknown> = { ...first, ...general, ...fish, ...rooms, ...activities };
const rowsOf = (name: string): Item[] => Object.values((tables[name] ?? {}) as Record<string, Item>);
const lists = Object.entries(tables).filter((entry): entry is [string, Item[]] => Array.isArray(entry[1]));

const KEYS: Record<string, string> = { VipLevel_Table: 'vipLevel', RoleLevel_Table: 'roleLevel' };
/** Maps or scans reach their records, so their lists may stand in any order. */
const ANY_ORDER = [
  'Fish_Table FishKinds_Table FishPath_Table Bullet_Table Net_Table Gun_skin_Table GunShow_Table FlyShow_Table',
  'GunLvUp_Table RoomType_Table Item_Table Language_Table Fish_Func_Boss_Table Match_Table ZZT_Table Discountshop_Table',
]
  .join(' ')
  .split(' ');

/** Items in any form that rewards are written in: texts, pairs, records, and lists of these. */
const itemsIn = (value: unknown): number[] => {
  if (typeof value === 'string')
    return value.split(',').flatMap((part) => (part.includes('_') ? part.split('_').slice(0, -1).map(Number) : []));
  if (!Array.isArray(value)) {
    const { itemId, item, award } = (value ?? {}) as Item;
    return [itemId ?? item].flatMap((id) => (id === undefined ? itemsIn(award ?? []) : Number(id)));
  }
  return typeof value[0] === 'number' ? (value.length > 1 ? [value[0]] : []) : value.flatMap(itemsIn);
};
/** Plain ids: a number, a list of them, or text joined by ",". */
const idsIn = (value: unknown): number[] =>
  [value].flat(9).flatMap((id) => (typeof id === 'string' ? id.split(',').map(Number) : Number(id ?? 0)));

/**
 * Which fields of a table name records of another. A reward is marked by "+": its items count, not its amounts.
 * What a family adds, it names here in one line a table.
 */
const REFERENCES: Record<string, Record<string, string>> = {
  Item_Table: { Language_Table: 'name desc', Item_Table: 'everyTimeLimit resUrl' },
  Shop_Table: { Item_Table: '+price +award +firstAward' },
  VipLevel_Table: { Item_Table: '+levelUpAward +unlockskill', Language_Table: 'gunName' },
  RoleLevel_Table: { Item_Table: '+levelUpAward' },
  Ex_Table: { Item_Table: 'itemId', Language_Table: 'name' },
  Energyex_Table: { Item_Table: 'itemId +price' },
  Enegrygame_Table: { Shop_Table: 'shopIds' },
  Achieve_Table: { Item_Table: '+award' },
  Collect_Table: { Fish_Table: 'id', FishKinds_Table: 'id' },
  Collectmain_Table: { Item_Table: '+award' },
  Collecttask_Table: { Item_Table: '+award' },
  BG1Award_Table: { Item_Table: 'award' },
  BG2Award_Table: { Item_Table: 'award' },
  BG3Award_Table: { Item_Table: '+award' },
  BG2Rank_Table: { Item_Table: '+award' },
  BG3Rank_Table: { Item_Table: '+award' },
  BG5Rank_Table: { Item_Table: '+award' },
  BGML_Rank_Table: { Item_Table: '+award' },
  BigwinRank_table: { Item_Table: '+award' },
  BindActivity_Table: { Item_Table: 'itemId' },
  Bingo_Table: { Item_Table: 'itemId' },
  Bttaward_Table: { Item_Table: '+muAward' },
  KingTask_Table: { Item_Table: '+award', RoomType_Table: 'roomid' },
  KingTaskAward_Table: { Item_Table: '+award' },
  GiftActiveTask_Table: { Item_Table: '+award' },
  GiftActiveLiveness_Table: { Item_Table: '+award' },
  GiftMonthSign_Table: { Item_Table: 'itemId' },
  GiftSign_Table: { Item_Table: '+award' },
  Firstcharge_Table: { Item_Table: '+award', Shop_Table: 'shopid' },
  Sevencharge_Table: { Item_Table: '+award' },
  DayTotal_Table: { Item_Table: '+award' },
  Every1_Table: { Item_Table: '+award', Shop_Table: 'id' },
  Every2_Table: { Shop_Table: 'shopid' },
  OneShop_Table: { Shop_Table: 'shopidc shopidp' },
  ReBate_Table: { Item_Table: '+award' },
  RealActivity_Table: { Item_Table: 'itemId' },
  ZSBK_Award_Table: { Item_Table: 'cost +award' },
  ZSBK_Btp_Table: { Item_Table: '+muAward +tsAward' },
  ZSBK_EX_Table: { Item_Table: '+award' },
  ZSBK_Shop_Table: { Shop_Table: 'shopid' },
  ZZT_Table: { Shop_Table: 'shopId ershopId' },
  Zqhl_Table: { Item_Table: '+award1 +award2' },
  Gun_Table: { Item_Table: '+forgeCostGem +upgradeOrForgeCost +upgradeOrForgeAward', Shop_Table: 'upgrade_shop' },
  Gun_skin_Table: { Item_Table: 'id', Bullet_Table: 'bulletId rageBulletId', Net_Table: 'net' },
  GunShow_Table: { Item_Table: 'id chip', Gun_skin_Table: 'id', EquipEffect_Table: 'icSkill icEffect' },
  GunLvUp_Table: { Item_Table: '+award', Gun_Table: 'gunId', RoomType_Table: 'roomid gotoRoom' },
  FlyShow_Table: { Item_Table: 'id chip', EquipEffect_Table: 'icSkill icEffect' },
  GBShow_Table: { Item_Table: 'id chip', Bullet_Table: 'bulletId rageBulletId', Net_Table: 'net' },
  SqShow_Table: { Item_Table: 'id chip' },
  Msshow_Table: { Item_Table: 'id chip', EquipEffect_Table: 'icSkill icEffect' },
  TFLevel_Table: { Item_Table: 'id +cost', EquipEffect_Table: 'icEffect' },
  Fish_Table: { Language_Table: 'name', FishGroup_Table: 'groupId' },
  FishKinds_Table: { Language_Table: 'name', Item_Table: 'drop' },
  Fish_Func_Boss_Table: { BossComing_Table: 'fid' },
  Call_Table: { RoomType_Table: 'id' },
  Call_Super_Table: { Shop_Table: 'shopid', Fish_Table: 'bossid' },
  RoomType_Table: { Gun_Table: 'gunInterval' },
  Match_Table: { RoomType_Table: 'roomid', Item_Table: '+cost +award +highAward' },
  Task_Table: { RoomType_Table: 'roomid', Item_Table: '+award' },
  Roomtask_Table: { RoomType_Table: 'room', Item_Table: '+award' },
  Roomtaskwheel_Table: { RoomType_Table: 'room', Item_Table: '+award' },
  MaxAward_Table: { RoomType_Table: 'roomid', Item_Table: '+award' },
  Lottery_Table: { Language_Table: 'name' },
  Ljl_Level_Table: { Item_Table: '+award' },
  Ljl_Rank_Table: { Item_Table: '+award' },
  Pog_Table: { Item_Table: 'itemId' },
};

/** Numbers that stand for no record: nothing, no limit, and the running event's own token in a pack. */
const NONE = [0, -1, 6666];
/** These are complete: whoever names one of their records must find it. The others still grow. */
const COMPLETE = ['Item_Table', 'Language_Table', 'Gun_Table', 'RoomType_Table', 'Bullet_Table', 'Net_Table'];

const missing = Object.entries(REFERENCES).flatMap(([from, targets]) =>
  Object.entries(targets).flatMap(([target, fields]) => {
    const known = new Set(
      Array.isArray(tables[target])
        ? rowsOf(target).map(({ id }) => Number(id))
        : Object.keys(tables[target] ?? {}).map(Number),
    );
    return fields.split(' ').flatMap((name) => {
      const [field, read] = name.startsWith('+') ? [name.slice(1), itemsIn] : [name, idsIn];
      const ids = new Set(rowsOf(from).flatMap((record) => read(record[field])));
      const lost = [...ids].filter((id) => !NONE.includes(id) && !known.has(id));
      return lost.length ? [{ target, line: `${from}.${field} → ${target}: ${lost.join(' ')}` }] : [];
    });
  }),
);

describe('the tables', () => {
  it('hold each record once, in the order that look-ups rely on', () => {
    const wrong = lists.filter(([name, list]) => {
      const ids = list.map((record) => Number(record[KEYS[name] ?? 'id']));
      const rising = ids.every((id, place) => place === 0 || id > ids[place - 1]);
      return !(ANY_ORDER.includes(name) ? new Set(ids).size === ids.length && !ids.includes(Number.NaN) : rising);
    });
    expect(wrong.map(([name]) => name)).toEqual([]);
  });

  it('name no item, text, gun or room that does not exist', () => {
    const open = missing.filter(({ target }) => !COMPLETE.includes(target));
    if (open.length) console.info(`Records still to come:\n${open.map(({ line }) => `  ${line}`).join('\n')}`);
    expect(missing.filter(({ target }) => COMPLETE.includes(target)).map(({ line }) => line)).toEqual([]);
  });

  it('price every good and say what is in it', () => {
    const goods = rowsOf('Shop_Table');
    // One wing is never sold; of some packs only the server knows the content.
    expect(goods.filter(({ id, price }) => id !== 68 && !/^\d+_\d+$/.test(`${price}`))).toEqual([]);
    expect(goods.filter(({ type, award }) => type !== 302 && type !== 304 && !itemsIn(award).length)).toEqual([]);
  });

  it('draw every fish: with art and places to hit, as a shoal, or as a boss that brings its own', () => {
    const own = new Set([...rowsOf('Fishboss_Table'), ...rowsOf('Fishsuperboss_Table')].map((boss) => boss.resRunUrl));
    const boxes = (tables.FishRect_Table ?? {}) as Item;
    const undrawn = rowsOf('Fish_Table').filter(({ resRunUrl, groupId }) =>
      resRunUrl === 'null' ? !(Number(groupId) > 1) : !own.has(resRunUrl) && !Object.hasOwn(boxes, `${resRunUrl}`),
    );
    expect(undrawn.map(({ id, resRunUrl }) => `${id} ${resRunUrl}`)).toEqual([]);
  });

  it('are ready within a tenth of a second, and only once', async () => {
    fill(tables);
    const from = performance.now();
    parseTables();
    expect(performance.now() - from).toBeLessThan(100);
    await loadTables();
  });
});
