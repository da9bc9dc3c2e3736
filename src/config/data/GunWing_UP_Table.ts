/*
 * Builds the texts of the effects that the star, bond and resonance lists of other tables refer to
 * by id. The builders all end in `effect`, which fills the fields a row does not set: `star` and
 * `bond` add wording, while `resonance`, `turns` and `levels` serve runs of consecutive ids.
 * Placeholders such as {0} and {1} stay in the text as they are. Ids are partly written by hand
 * and partly counted up from a first id, so a run that grows must not reach the next id in use.
 */
import type { T_GunWing } from '../equipment';
import type { Run } from '../table';
import { repeat } from './rewards';

const COLOR = 0xf54f23;
/**
 * The capture group is needed: `split` keeps captured separators, and without it the amounts would
 * vanish from the text. There is no g flag, because `test` would then remember its position from
 * one piece to the next and miss matches. It finds {0} with or without a percent sign and plain
 * percentages such as 3%, but not {1} or a bare +1. For '能量聚合概率增加{0}%' the split yields the words,
 * the amount and an empty piece, which the filter drops.
 */
const AMOUNT = /(\{0\}%?|\d+%)/;

/** Text whose amount stands out. */
const colored = (text: string): Run[] =>
  text
    .split(AMOUNT)
    .filter((piece) => piece)
    .map((piece) => (AMOUNT.test(piece) ? { text: piece, style: { textColor: COLOR } } : { text: piece }));

/**
 * type is read from the first non-empty text among desc, GBDesc and MSDesc. Row 1 contains {0}%
 * and gets 1, while row 4 with {0}倍 gets 0. Row 253 has no desc, so its GBDesc decides and gives
 * 1. A row with none of the three, as `resonance` and `levels` make, reaches the optional call
 * with undefined and ends up as 0. A fixed percentage like the 60% in row 110 does not count.
 * `more` comes last so that it replaces the empty defaults.
 */
const effect = (id: number, name: string, desc: string, more: Partial<T_GunWing> = {}): T_GunWing => ({
  id,
  name,
  desc,
  // An amount before a percent sign is stored as a share.
  type: (desc || more.GBDesc || more.MSDesc)?.includes('{0}%') ? 1 : 0,
  GBDesc: '',
  TFDesc: [],
  GMDesc: [],
  GMskllIds: [],
  GMskillValue: [],
  MSDesc: '',
  ...more,
});
/** What a star adds. */
const star = (id: number, name: string, desc = '{0}%', more?: Partial<T_GunWing>): T_GunWing =>
  effect(id, name, `${desc}【{1}星解锁】`, more);
/** What a whole set or the last step brings: one wording everywhere. */
const bond = (id: number, name: string, text: string): T_GunWing => effect(id, name, text, { GBDesc: text });

/**
 * Shared by row 33 and the fourteen set rows from 86 on, so a change of wording shows in all of
 * them.
 */
const CRITICAL = '全{1}阶:击杀boss{0}%概率暴击,奖励翻倍';
/**
 * The amount here is a number of steps, not a percentage, which leaves type at 0 for rows 78 to
 * 81.
 */
const RAISED = '全{1}阶:当前炮倍升{0}阶';

/** Artifacts total coins, energy, and a third effect of their own. */
const DOUBLE = ['概率双倍总', '购买金币{0}%概率获得双倍金币【9阶】'];
const DRAW = ['概率双倍总', '神龙夺宝{0}%概率返还50%道具【9阶】'];
/**
 * The position decides the ids: entry n takes 201 + 3n to 203 + 3n, so the first has 201 to 203
 * and the tenth 228 to 230. An eleventh entry would collide with row 231, which is written by
 * hand, and reordering entries would give existing ids another text.
 */
const TOTALS = [
  ['点券返还总', '消耗点券{0}%概率返还50%【9阶】'],
  DOUBLE,
  ['概率双倍总', '购买能量{0}%概率获得双倍能量【9阶】'],
  DRAW,
  DOUBLE,
  DRAW,
  DRAW,
  DRAW,
  DRAW,
  DOUBLE,
];

/** What a resonance level brings to one skill; {0} counts uses, {1} multiplies, {2} is in percent. */
const resonance = (id: number, text: string, skill: number, value: number): T_GunWing =>
  effect(id, '共鸣', '', {
    GMDesc: text
      .split(/(\{\d\})/)
      .filter((piece) => piece)
      .map((piece) => ({ text: piece })),
    GMskllIds: [skill],
    GMskillValue: [value],
  });
/** Twenty levels that take turns: a use more of the first skill and of the second, then more power for each. */
const turns = (firstId: number, skills: [string, string]): T_GunWing[] =>
  repeat(20, (level) => {
    // Even levels belong to the first skill and odd ones to the second. The same 0 or 1 picks the
    // name and is stored as the skill in GMskllIds.
    const skill = level % 2;
    // Four levels make a round, so twenty levels give rounds 1 to 5. Only the power levels use it:
    // levels 2 and 3 get 1 + 1/5 = 1.2, and levels 18 and 19 get 1 + 5/5 = 2.
    const round = Math.floor(level / 4) + 1;
    // The first two levels of each round add one use and the last two add power. Starting from
    // 10215, ids 10215 and 10216 are uses, 10217 and 10218 are power.
    return level % 4 < 2
      ? resonance(firstId + level, `${skills[skill]}使用次数 {0}`, skill, 1)
      : resonance(firstId + level, `${skills[skill]}连击伤害 {1}倍`, skill, 1 + round / 5);
  });
/** The ten levels of a page's last talent. */
const levels = (firstId: number, name: string, where: string): T_GunWing[] =>
  repeat(10, (level) =>
    effect(firstId + level, name, '', { TFDesc: colored(`${where}击杀BOSS${level + 1}%概率暴击，奖励翻倍`) }),
  );

/**
 * Several runs must agree with other tables: 253 to 257 are the ids in icEffect of GBShow_Table,
 * and 10111, 10215 and 10319 are the first ids in Gmlevel_Table. The set names from 5D4 to 4D1
 * fill ids 86 to 99 by position, right up to row 100, so none can be added or moved without
 * changing what an id means. A star row without a text, such as 16, gets '{0}%【{1}星解锁】' by
 * default. The rage resonance from 10111 rises by 5 a level, from 5 to 100.
 */
export const GunWing_UP_Table: T_GunWing[] = [
  star(1, 'KB_POW', '威力增加{0}%'),
  star(2, 'KB_RTN', '{0}%返还道具', { TFDesc: colored('狂暴卡使用后{0}%返还道具') }),
  star(3, 'FS_RTN', '{0}%返还道具', { TFDesc: colored('分身卡使用后{0}%返还道具') }),
  star(4, 'ALZ_POW', '{0}倍威力'),
  star(5, 'ALZ_CD', '冷却减少{0}%'),
  star(6, 'TLZ_POW', '{0}倍技能威力'),
  star(7, 'TLZ_CD', '冷却减少{0}%'),
  star(8, 'JH_PB', '{0}%', { TFDesc: colored('能量聚合概率增加{0}%') }),
  star(9, 'DT_DROP', '+{0}'),
  star(10, 'DZ_DROP', '{0}个'),
  star(11, 'LZ_DROP', '概率掉落+{0}'),
  star(12, 'BX_DROP', '概率掉落+{0}'),
  star(13, 'GM_COIN', '{0}%', { GBDesc: '购买商品时金币加成{0}%【{1}阶】', MSDesc: '购买金币+{0}%' }),
  star(14, 'GM_PET', '{0}%', { GBDesc: '购买商品时能量加成{0}%【{1}阶】' }),
  star(15, 'FS_DROP', '{0}%', { TFDesc: colored('符石掉落概率增加{0}%') }),
  star(16, 'RQD_ADD'),
  star(17, 'YQD_ADD'),
  star(18, 'VCJ_ADD'),
  star(19, 'YK_ADD'),
  star(20, 'CJ_ADD'),
  star(21, 'MRBQ_ADD', '{0}%', { TFDesc: colored('每日补齐金币加成{0}%'), MSDesc: '每日补齐金+{0}%' }),
  star(22, 'JJJ_ADD', '{0}%', { GBDesc: '救济金领取金币加成{0}%【{1}阶】', TFDesc: colored('救济金加成{0}%') }),
  star(23, 'ZH_RTN', '{0}%', { TFDesc: colored('使用召唤卡{0}%概率返还道具') }),
  star(24, 'BH_ZK'),
  star(25, 'TBYJ_ADD'),
  star(26, 'TBYJ_HC', '+{0}'),
  star(27, 'TYTP_ADD'),
  star(28, 'BOSS_D'),
  star(29, 'BOSS_DD'),
  star(30, 'DJ_RTN', '{0}%', { GBDesc: '消耗点券{0}%概率返还50%【{1}阶】' }),
  star(31, 'PT_UPG', '升{0}阶'),
  star(32, 'GB_RTN', '{0}%', { GBDesc: '购买金币{0}%概率获得双倍金币【{1}阶】' }),
  bond(33, 'GB_JBSX', CRITICAL),
  star(34, 'MRBQ_NUM', '+{0}', { GBDesc: '每日补齐金币增加{0}【{1}阶】' }),
  star(35, 'DZ_RTN', '{0}个'),
  star(36, 'PET_RTN', '{0}%', { GBDesc: '购买能量{0}%概率获得双倍能量【{1}阶】' }),
  star(37, 'CJ_RTN', '{0}%', { GBDesc: '神龙夺宝{0}%概率返还50%道具【{1}阶】' }),
  star(38, 'BOSS_DP'),
  star(39, 'GF_D'),
  star(40, 'CN_POW', '{0}%威力充能效果'),
  star(41, 'ND_DROP'),
  star(42, 'CLR_RTN', '{0}%', { TFDesc: colored('锻造失败后{0}%概率返还材料'), MSDesc: '材料返还+{0}%' }),
  star(43, 'CLN_RTN'),
  star(44, 'HY_ADD'),
  star(45, 'MF_ADD'),
  star(46, 'LJ_DROP', '{0}%', { TFDesc: colored('龙晶掉落概率增加{0}%') }),
  star(47, 'SS_DROP', '{0}%', { TFDesc: colored('神石掉落概率增加{0}%') }),
  star(48, 'FW_DROP', '+{0}', { TFDesc: colored('符石掉落数量增加{0}个') }),
  star(49, 'HJ_RTN', '{0}%', { TFDesc: colored('使用号角{0}%概率返还道具') }),
  star(50, 'YH_ADD', '+{0}'),
  star(51, 'LJ1_DROP', '{0}%', { TFDesc: colored('龙晶{0}%概率额外掉落+1') }),
  star(52, 'SS1_DROP', '{0}%', { TFDesc: colored('神石{0}%概率额外掉落+1') }),
  star(53, 'ND1_DROP', '{0}%', { TFDesc: colored('内丹{0}%概率额外掉落+1') }),
  star(54, 'DD1_DROP', '{0}%', { TFDesc: colored('弹头{0}%概率额外掉落+1') }),
  star(55, 'JH1_DROP', '{0}%', { TFDesc: colored('能量聚合{0}%概率额外聚合+1') }),
  star(56, 'FZ_ADD', '{0}秒', { TFDesc: colored('冰冻冻结BOSS时间{0}秒') }),
  star(57, 'DJ_CD', '{0}%', { TFDesc: colored('全部道具卡使用时间延长{0}%') }),
  star(58, 'ZDJ_CD', '{0}%', { TFDesc: colored('使用主动技能后{0}%概率刷新技能') }),
  star(59, 'DD_DROP', '{0}%', { TFDesc: colored('弹头掉落概率增加{0}%') }),
  star(60, 'FLYC_ADD', '+{0}', { TFDesc: colored('羽翼技能天雷斩/金雷阵/暗雷阵使用次数+{0}') }),
  star(61, 'GBC_ADD', '+{0}', { TFDesc: colored('神兵1技能（雷锤击/长矛击等）使用次数+{0}') }),
  star(62, 'DZ_ADD', '{0}%', { TFDesc: colored('锻造晶石掉落概率增加{0}%') }),
  star(63, 'FW1_DROP', '{0}%', { TFDesc: colored('符石{0}%概率额外掉落+1') }),
  star(64, 'ALZ_POW1', '{0}倍威力'),
  star(65, 'ALZ_CD1', '冷却减少{0}%'),
  star(66, 'TLZ_POW1', '{0}倍技能威力'),
  star(67, 'TLZ_CD1', '冷却减少{0}%'),
  bond(78, 'BOSS_JD4', RAISED),
  bond(79, 'BOSS_JD3', RAISED),
  bond(80, 'BOSS_JD2', RAISED),
  bond(81, 'BOSS_JD1', RAISED),
  effect(82, 'BOSS_LJD', '猎金者:击杀boss{0}%概率暴击,奖励翻倍'),
  effect(83, 'BOSS_LJB', '猎金者:击杀boss暴击时奖励{0}倍'),
  effect(84, 'BOSS_TSD', '屠神者:击杀boss{0}%概率暴击,奖励翻倍'),
  effect(85, 'BOSS_TSB', '屠神者:击杀boss暴击时奖励{0}倍'),
  ...['5D4', '5D3', '5D2', '5D1', '6D1', '6D2', '6D3', '6D4', '6D5', '6D6', '4D4', '4D3', '4D2', '4D1'].map(
    (set, index) => bond(86 + index, `BOSS_${set}`, CRITICAL),
  ),
  effect(100, '专属外观', '专属外观【1星解锁】'),
  effect(101, '分身', '三束激光专注【1星解锁】'),
  effect(102, '狂暴时停', '使用狂暴时可暂停【1星解锁】'),
  effect(106, '雷斩消耗', '解锁技能【1星解锁】'),
  effect(107, '雷斩消耗', '技能威力翻倍【3星解锁】'),
  effect(108, '雷斩消耗', '三倍技能威力【3星解锁】'),
  effect(109, '雷斩消耗', '五倍技能威力【9星解锁】'),
  effect(110, '天雷技能', '80倍威力,冷却减60%【5星解锁】'),
  effect(111, '雷斩技能', '三倍技能威力,冷却减60%【5星解锁】'),
  effect(112, '充能释放', '解锁技能【1星解锁】'),
  effect(113, '充能加大', '二倍充能效果【3星解锁】'),
  effect(114, '充能加大', '三倍充能效果【6星解锁】'),
  effect(115, '充能加大', '五倍充能效果【9星解锁】'),
  effect(116, '分身', '分身炮台+1【1星解锁】'),
  ...TOTALS.flatMap(([name, third], piece) => [
    bond(201 + 3 * piece, '金币加成总', '购买商品时金币加成{0}%【9阶】'),
    bond(202 + 3 * piece, '能量加成总', '购买商品时能量加成{0}%【9阶】'),
    bond(203 + 3 * piece, name, third),
  ]),
  bond(231, '金币加成总', '购买商品时金币加成{0}%【5阶】'),
  bond(232, '补齐金币总', '每日补齐金币数量增加{0}【5阶】'),
  bond(233, '金币加成总', '购买商品时金币加成{0}%【9阶】'),
  bond(234, '能量加成总', '购买商品时能量加成{0}%【9阶】'),
  ...repeat(5, (line) => effect(253 + line, '金币加成', '', { GBDesc: '购买商品时金币加成{0}%【第{1}档】' })),
  bond(258, '救济金加成总', '救济金领取金币加成{0}%【5阶】'),
  effect(301, '燃力时刻', '', { MSDesc: '射速提升至{0}倍' }),
  effect(306, '收集金币', '', { MSDesc: '收集金币+{0}%' }),
  star(1064, '神兵1技能', '最多提高{0}倍威力'),
  star(1065, '神兵1技能', '技能使用次数+{0}'),
  star(1066, '神兵2技能', '最高可达{0}倍威力'),
  star(1067, '神兵2技能', '技能使用次数+{0}'),
  ...[1101, 1102, 1103, 1104, 1109].map((id) => effect(id, '倍率突破', '全{1}阶:击杀boss奖励提升至{0}%')),
  ...levels(10001, '猎金者', '金币场'),
  ...repeat(20, (level) => resonance(10111 + level, '狂暴威力加成 {2}', 0, 5 * (level + 1))),
  ...turns(10215, ['暗雷阵', '雷斩']),
  ...turns(10319, ['神兵1技能', '神兵2技能']),
  ...levels(11001, '屠神者', '能量场'),
];
