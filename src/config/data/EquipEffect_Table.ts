/*
 * Lists the effects of equipment, from skills and bonuses to talents, by way of small builders
 * that end in record. Each builder fixes the type and derives the picture names and texts, so a
 * row holds just what sets it apart. Skills are type 1, bonuses, divine skills and secretary
 * skills type 2, labels type 3, talents and room skills type 4.
 */
import type { T_EquipEffect } from '../equipment';

/**
 * Fills every field with an empty default, so callers pass only what differs. More is spread last
 * and can therefore replace anything before it.
 */
const record = (id: number, type: number, name: string, more: Partial<T_EquipEffect> = {}): T_EquipEffect => ({
  id,
  type,
  name,
  bcolor: 0,
  res: '',
  lv1Desc: '',
  isupshow: 0,
  updesc: '',
  upres: '',
  msres: '',
  ...more,
});
/** What a new piece of equipment says of the skill, with an icon. */
const announced = (updesc: string, upres: string) => ({ isupshow: 1, updesc, upres });
/**
 * Zero means no icon and gives an empty name: 13 with 'flygun_xg' gives flygun_xg13, 0 gives ''.
 * This is a local helper for picture names, unrelated to the numbered that other tables import
 * from rewards.
 */
const numbered = (key: string, number: number): string => (number ? `${key}${number}` : '');

/** A skill of guns and wings. */
const skill = (id: number, name: string, bcolor: number, icon: number, lv1Desc: string, news?: [string, string]) =>
  record(id, 1, name, { bcolor, res: numbered('flygun_xg', icon), lv1Desc, ...(news && announced(...news)) });
/**
 * The colour stays 0 unless more sets it. The compiler doesn't check the keys in more, so they
 * must match the field names of record exactly.
 */
const bonus = (id: number, name: string, icon: number, lv1Desc: string, more = {}): T_EquipEffect =>
  record(id, 2, name, { res: numbered('flygun_icon', icon), lv1Desc, ...more });

/** A skill of a divine weapon; the announcement shows the same icon. */
const divine = (id: number, name: string, icon: number, lv1Desc: string, news: string, bcolor = 4): T_EquipEffect => {
  // Kept in one place because the skill and its announcement must show the same picture.
  const res = `flygun_skill${icon}`;
  return record(id, 2, name, { bcolor, res, lv1Desc, ...announced(news, res) });
};
/**
 * Fixes the colour at 3, where divine would default to 4. Effect 77 has the same wording but
 * colour 4, which is why it calls divine directly.
 */
const strike = (id: number, name: string, icon: number, shot: string): T_EquipEffect => {
  // Used in both the description and the announcement, so the two can't name different limits.
  const power = '最多可提高300倍威力';
  return divine(id, name, icon, `暗雷阵升级为${name}，发射${shot}。${power}技能使用次数+1`, name + power, 3);
};
/**
 * Like strike in its wording, but it names a figure and leaves the colour at divine's default of
 * 4.
 */
const summon = (id: number, name: string, icon: number, figure: string): T_EquipEffect => {
  const power = '最高可达600倍威力';
  return divine(id, name, icon, `召唤${figure}释放${name}。${power}技能使用次数+1`, name + power);
};
/**
 * The prefix 终极- goes into both texts but not into the name field, and the description ends
 * without the extra use that strike and summon promise.
 */
const ultimate = (id: number, name: string, icon: number, figure: string): T_EquipEffect => {
  const power = '最高可达5倍充能效果';
  return divine(id, name, icon, `召唤${figure}释放终极-${name}获得充能奖励。${power}`, `终极-${name}${power}`);
};

/** A heading over bonds, or a divine weapon itself: then `bcolor` is its item. */
const label = (id: number, name: string, bcolor: number, lv1Desc = ''): T_EquipEffect =>
  record(id, 3, name, { bcolor, lv1Desc });

/** Talents of a page, in order; the last one is the page's best. */
const talents = (firstId: number, bcolor: number, names: string): T_EquipEffect[] =>
  names.split(' ').map((name, index) => record(firstId + index, 4, name, { bcolor: index < 8 ? bcolor : 4 }));
/**
 * Shares type 4 with the talents but has a picture of its own; icon 90128 gives
 * Talent_skill_90128.
 */
const roomSkill = (id: number, name: string, bcolor: number, icon: number): T_EquipEffect =>
  record(id, 4, name, { bcolor, res: `Talent_skill_${icon}` });

/**
 * The icon goes to msres, not res, and 0 is a real number here: it gives cui_ms_skill_0. Effect
 * 306 uses more to set the colour back to 0 and to add a res.
 */
const secretary = (id: number, name: string, icon: number, more = {}): T_EquipEffect =>
  record(id, 2, name, { bcolor: 4, msres: `cui_ms_skill_${icon}`, ...more });

/**
 * Ids are written by hand and have jumps, as from 303 to 306, so an effect's place in the list is
 * not its id. The lists split at spaces do count upwards: nine weapon names take ids 101 to 109
 * and items 91001 to 91009, and nine talents each start at 201, 210 and 219. A name added to a
 * talent list would run into the next block's ids, and a space inside a name would make two of it.
 */
export const EquipEffect_Table: T_EquipEffect[] = [
  skill(1, '专属外观', 1, 13, '专属外观'),
  skill(2, '狂暴时停', 1, 7, '狂暴技能生效期间，再次点击狂暴技能触发暂停开炮'),
  skill(3, '符文达人', 1, 20, '增加符石掉落数量'),
  skill(4, '锻造达人I', 2, 6, '增加锻造石掉落数量'),
  skill(5, '军火达人I', 2, 11, '金币场弹头掉落数量上限增加'),
  skill(6, '超级狂暴', 2, 5, '增强狂暴技能威力并有概率返还使用道具数量', ['狂暴技能威力最高150%', 'rageBtn_0']),
  skill(7, '狂暴电击', 2, 19, '狂暴效果升级为电光发射', ['狂暴技能威力最高200%', 'rageBtn_1']),
  skill(8, '超级分身', 2, 15, '增强分身技能威力，增加一个炮口，有概率返还使用道具数量', ['分身炮台+1', 'cloneBtn']),
  skill(9, '暗雷阵', 2, 3, '集七七四十九炮于一炮，释放超高威力的暗雷阵技能，增加捕获概率', [
    '暗雷阵技能最高100倍威力',
    'btn_firerain',
  ]),
  skill(10, '锻造达人II', 3, 16, '增加锻造石掉落数量'),
  skill(11, '军火达人II', 3, 10, '金币场弹头掉落数量上限增加'),
  skill(12, '能量聚合', 3, 2, '捕获能量boss获得能核时有概率聚合额外能核,获得能核数量增加'),
  skill(13, '金雷阵', 3, 18, '集七七四十九炮于一炮，释放超高威力的金雷阵技能，增加捕获概率', [
    '金雷阵技能最高200倍威力',
    'btn_firerain_1',
  ]),
  skill(14, '超级电击', 3, 14, '狂暴效果升级为超级电光发射', ['狂暴技能威力最高300%', 'rageBtn_2']),
  skill(15, '锻造达人III', 4, 17, '增加锻造石掉落数量'),
  skill(16, '军火达人III', 4, 9, '金币场弹头掉落数量上限增加'),
  skill(17, '炮倍先知', 4, 8, '提前额外使用炮倍能力，当前炮倍升阶'),
  skill(18, '天雷斩', 4, 1, '消耗大量金币或能量，释放威力超强的雷斩技能，大幅增加捕获概率', [
    '天雷斩技能最高500倍威力',
    'btn_kill_1',
  ]),
  skill(19, '狂暴激光', 4, 12, '狂暴效果升级为激光发射', ['狂暴技能威力最高400%', 'rageBtn_2']),
  skill(20, '专注分身', 4, 4, '增强分身技能威力，化身炮口增加并集火于一点，有概率返还使用道具数量', [
    '分身炮台+2',
    'cloneBtn',
  ]),
  bonus(21, '能量加成', 14, '购买能量商品获得加成'),
  bonus(22, '金币加成', 41, '购买金币商品获得加成', { msres: 'cui_ms_skill_1' }),
  bonus(23, '日签加成', 21, '每日签到获得金币加成'),
  bonus(24, '月签加成', 0, '月签到获得金币加成'),
  bonus(25, 'VIP抽奖加成', 22, 'VIP抽奖获得能量加成'),
  bonus(26, '月卡加成', 23, '月卡获得金币加成'),
  bonus(27, '成就加成', 24, '成就奖励金币加成'),
  bonus(28, '补齐金加成', 25, '每日补齐获得金币加成', { msres: 'cui_ms_skill_2' }),
  bonus(29, '救济金加成', 26, '救济金获得金币加成'),
  bonus(30, '召唤加成', 40, '使用召唤卡时，概率返还部分道具'),
  bonus(31, '商店加成', 16, '捕获商店兑换道具按比例进行返还积分'),
  bonus(32, '探宝加成', 17, '遗迹探宝获得金币加成'),
  bonus(33, '钥匙加成', 19, '遗迹探宝每周晶石合成钥匙数量增加'),
  bonus(34, '战令加成', 18, '天元突破获得金币加成'),
  bonus(35, '龙珠加成', 28, '大圣领域内龙珠掉落数量加成，炮倍越高掉落概率越高'),
  bonus(36, '龙族加成', 29, '深海龙宫龙族宝箱和碎片掉落数量加成，高炮倍触发概率高'),
  bonus(37, '传说之御', 31, '每日补齐获得金币加成'),
  bonus(38, '号角加成', 27, '使用召唤号角时，概率返还部分道具'),
  bonus(39, '四圣守护', 39, '救济金获得金币加成'),
  bonus(40, '四圣之力', 38, '每日活跃任务获取金币加成'),
  bonus(41, '炼丹道童', 32, '经典场获取内丹+1概率增加'),
  bonus(42, '强化之心', 35, '强化失败后概率返还锻造材料'),
  bonus(43, '水晶亲和者', 33, '强化失败后返还锻造材料数量增加'),
  bonus(44, '庆典狂欢', 34, '庆典活动期间，抽奖材料增加'),
  bonus(45, '财神降临', 30, '每日免费领取货币加成'),
  bonus(46, '龙晶加成', 36, '龙晶掉落概率加成'),
  bonus(47, '神石加成', 37, '神石掉落概率加成'),
  bonus(48, '暴击加成', 0, '捕获boss时，有概率暴击，奖励翻倍'),
  bonus(49, '双暴加成', 0, '捕获boss暴击时，有概率继续暴击，奖励再次翻倍'),
  strike(50, '雷锤击', 1, '超强雷击'),
  summon(51, '雷公之怒', 2, '雷公'),
  strike(52, '炎枪击', 3, '火焰枪'),
  summon(53, '炎枪穿刺', 4, '哪吒'),
  label(54, '羁绊加成', 4, '封神-羁绊，击杀boss百分比概率暴击，奖励翻倍'),
  bonus(
    55,
    '锻造返还',
    30,
    '锻造失败时，100%概率获得一定数量水晶精华',
    announced('锻造失败时获得少量水晶精华', 'flygun_icon30'),
  ),
  strike(56, '狐心击', 5, '魅惑之心'),
  summon(57, '魅惑之心', 6, '妲己'),
  strike(58, '真龙击', 7, '龙魂'),
  summon(59, '帝王龙魂', 8, '纣王'),
  label(60, '羁绊加成', 4, '暂无'),
  strike(61, '长矛击', 9, '长矛'),
  summon(62, '审判之力', 10, '雅典娜'),
  ultimate(63, '光辉圣域', 11, '雅典娜'),
  skill(64, '充能释放', 4, 0, ''),
  label(65, '羁绊加成', 4, '众神-羁绊，击杀boss百分比概率暴击，奖励翻倍'),
  strike(66, '三叉戟', 12, '长戟'),
  summon(67, '神戟重击', 13, '波塞冬'),
  ultimate(68, '海神之怒', 14, '波塞冬'),
  strike(69, '雷神击', 15, '雷电'),
  summon(70, '雷霆之怒', 16, '宙斯'),
  ultimate(71, '宙斯降临', 17, '宙斯'),
  skill(72, '神兵-暗雷阵', 2, 3, '集七七四十九炮于一炮，释放超高威力的暗雷阵技能，增加捕获概率'),
  skill(73, '神兵-天雷斩', 4, 1, '消耗大量金币或能量，释放威力超强的雷斩技能，大幅增加捕获概率'),
  strike(74, '女王击', 18, '射线'),
  summon(75, '女王权杖', 19, '埃及女王'),
  ultimate(76, '女王降临', 20, '埃及女王'),
  divine(
    77,
    '两刃击',
    21,
    '暗雷阵升级为两刃击，发射三尖两刃刀。最多可提高300倍威力技能使用次数+1',
    '两刃击最多可提高300倍威力',
  ),
  summon(78, '啸天狂猎', 22, '哮天犬'),
  ...'雷公 哪吒 妲己 纣王 雅典娜 波塞冬 宙斯 艳后 杨戬'
    .split(' ')
    .map((name, index) => label(101 + index, name, 91001 + index)),
  ...talents(201, 1, '救济专家 符石密纹 补齐专家 水晶矿工 救济大师 符石秘宝 补齐大师 水晶熔炉 传奇铁匠'),
  ...talents(210, 2, '狂暴精通 龙晶爱好者 聚变精通 召唤精通 屠龙勇士 核弹专家 炼丹大师 凛冬之力 猎金者'),
  ...talents(219, 3, '分身精通 神石收集家 聚合达人 号角精通 秘术精通 神石守卫 能核专家 奥数大师 屠神者'),
  roomSkill(228, '秘技Ⅰ', 3, 90128),
  roomSkill(229, '神技Ⅰ', 3, 90129),
  roomSkill(230, '秘技Ⅱ', 4, 90128),
  roomSkill(231, '神技Ⅱ', 4, 90129),
  secretary(301, '燃力时刻', 0, announced('燃力时刻技能射速暴增', 'ms_skill_btn')),
  secretary(302, '燃力时刻持续时间', 0),
  secretary(303, '燃力时刻CD', 0),
  secretary(306, '收集金币加成', 3, { bcolor: 0, res: 'flygun_icon20' }),
  bonus(1001, '四圣加成', 20, '【四圣合一】', { bcolor: 2 }),
  bonus(1002, '暴击加成', 0, '捕获boss时，有概率暴击，奖励翻倍'),
  bonus(1003, '双暴加成', 0, '捕获boss暴击时，有概率继续暴击，奖励再次翻倍'),
];
