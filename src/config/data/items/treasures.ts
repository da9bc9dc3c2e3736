/*
 * Turns compact rows into item drafts, two for each row: the treasure, of which the bag holds one,
 * and its fragment, which stacks to 9999. `family` spreads a list into such pairs and gives the
 * fragment the treasure's id as its `everyTimeLimit`. Ids are written out in the rows, while sort
 * places come from the order within a list.
 */
import { BagItemType } from '../../enums/items';
import type { Draft } from './draft';

const { GB, SUPER_WEAPON, BAO, WUFU, MISHU, EQUIP_CHIP, SUPER_WEAPON_CHIP, BAO_CHIP } = BagItemType;

/** What a divine weapon that one owns for ever is worth as a second copy. */
const COPY = 98_880_000_000;

type Text = number | string;
/**
 * A row without `use` gets the common hint of `family` on its fragment.
 */
type Treasure = [id: number, name: Text, desc: Text, fragment: Text, use?: Text];

/**
 * Moving a row changes only its sort place: 91001 stands first, so it sorts at 900 and its
 * fragment, 95001, at 950.
 */
const weapons: Treasure[] = [
  [91001, '雷公', '【神兵】手持雷锤的天神，神兵技：【雷锤击】【雷公之怒】', '雷公碎片'],
  [91002, '哪吒', '【神兵】脚踏风火轮的少年战神，神兵技：【炎枪击】【炎枪穿刺】', '哪吒碎片'],
  [91003, '妲己', '【神兵】一笑倾城的九尾妖狐，神兵技：【狐心击】【魅惑之心】', '妲己碎片'],
  [91004, '纣王', '【神兵】真龙护体的帝王，神兵技：【真龙击】【帝王龙魂】', '纣王碎片'],
  [91005, '雅典娜', '【神兵】智慧与战争的女神，神兵技：【长矛击】【审判之力】', '雅典娜碎片'],
  [91006, '波塞冬', '【神兵】执掌四海的海皇，神兵技：【三叉戟】【神戟重击】', '波塞冬碎片'],
  [91007, '宙斯', '【神兵】雷霆万钧的众神之王，神兵技：【雷神击】【雷霆之怒】', '宙斯碎片'],
  [91008, '艳后', '【神兵】尼罗河畔的女王，神兵技：【女王击】【女王权杖】', '艳后碎片'],
  [91009, 3556, 3557, 3558, 3559],
];

/** Their long-press tip puts the highest bonus at {0}. */
const guardians: Treasure[] = [
  [81001, '玄武印', '【神器】购买商品时金币加成{0}%', '玄武印碎片'],
  [81002, '青龙珠', '【神器】每日首次登录，金币补齐额度增加{0}', '青龙珠碎片'],
  [81003, 1046, '【神器】领取救济金时额外获得加成', 1047],
  [81004, 3084, '【神器】每日首次登录，金币补齐额度增加{0}', 3085],
];

const relics: Treasure[] = [
  [91101, '伏羲琴', '【宝物】琴声一响，万鱼来朝', '伏羲琴碎片'],
  [91102, '玲珑塔', '【宝物】七层宝塔，镇压深海妖魔', '玲珑塔碎片'],
  [91103, '神农鼎', '【宝物】炼尽百草，生生不息', '神农鼎碎片'],
  [91104, '昆仑镜', '【宝物】一照便知宝藏所在', '昆仑镜碎片'],
  [91105, '轩辕剑', '【宝物】人皇佩剑，斩断惊涛', '轩辕剑碎片'],
  [91106, '紫金葫芦', '【宝物】装得下整片大海的葫芦', '紫金葫芦碎片'],
];

const blessings: Treasure[] = [
  [181001, 3560, 9019, 3561, 9020],
  [181002, 9013, 9023, 9014, 9024],
  [181003, 9015, 9025, 9016, 9026],
  [181004, 9017, 9027, 9018, 9028],
  [181005, 3562, 9021, 3563, 9022],
];

/**
 * The fragment becomes 175001, an id that packs in the shop award, so the step of 4000 must hold.
 */
const secretaries: Treasure[] = [[171001, 4045, 4046, 4047, 4048]];

/** A family with its fragments, which stand so many ids further on. */
const family = (list: Treasure[], type: number, chip: number, step: number, sort: number, recoins = 0): Draft[] =>
  list.flatMap(([id, name, desc, fragment, use = '集齐后可合成或升级'], place) => [
    { id, name, type, functions: 4, desc, backpackMax: 1, recoins, sort: sort + place, bgcolor: 5 },
    {
      id: id + step,
      name: fragment,
      type: chip,
      functions: 4,
      everyTimeLimit: id,
      desc: use,
      backpackMax: 9999,
      recoins: recoins / 10,
      sort: sort + 50 + place,
      bgcolor: 5,
    },
  ]);

/**
 * Sort bases lie 100 apart and fragments start 50 in, so a family has room for 50 rows before its
 * places run into others. Only weapons pass a worth; a fragment of theirs gets a tenth,
 * 9,888,000,000.
 */
export const treasures = [
  ...family(weapons, GB, EQUIP_CHIP, 4000, 900, COPY),
  ...family(guardians, SUPER_WEAPON, SUPER_WEAPON_CHIP, 1000, 1000),
  ...family(relics, BAO, BAO_CHIP, 4000, 1100),
  ...family(blessings, WUFU, BAO_CHIP, 4000, 1200),
  ...family(secretaries, MISHU, SUPER_WEAPON_CHIP, 4000, 1300),
];
