// Texts that come in series: a name, and right after it what the thing is for.
type Named = [id: number, text: string];

/**
 * The place in the list sets the ids, two for each row from 1010 on: the fourth row gets 1016 for
 * its name and 1017 for its use.
 */
const HOLIDAYS: [item: string, event: string][] = [
  ['小雪花', '冬日暖阳'],
  ['姜饼人', '圣诞快乐'],
  ['元旦礼炮', '欢度元旦'],
  ['封神卷轴', '封神传奇'],
  ['迎春炮仗', '欢喜迎春'],
  ['小汤圆', '元宵佳节'],
  ['小树苗', '春暖花开'],
  ['旅行车', '旅行日记'],
  ['众神殿', '众神之战'],
  ['工具铲', '耕耘不辍'],
  ['金箍棒', '西游降魔'],
  ['端午粽', '端午安康'],
  ['小荷花', '夏末蝉鸣'],
  ['枫叶', '金秋时节'],
  ['小月饼', '中秋团圆'],
  ['国庆礼包', '喜迎国庆'],
];

/**
 * Ids follow the order here, too. These 34 names fill 3000 to 3067, and 3068 is already a gun in
 * HOUSES. The space at the end of each piece matters: without it two names would merge and later
 * ids would move.
 */
const GUNS =
  '威武夜翼 钢铁先锋 闪金神威 傲世龙王 耀世华光 金狮纳财 幻影甜心 烈焰刀锋 战神白虎 铂光圣龙 炙焰朱雀 庆年抓宝 金运招财 剑齿巨弩 ' +
  '阿努比斯 幽冥玄武 唤世青龙 伏龙七星 精粹兔韵 白羊座 狮子座 摩羯座 辰龙炮 处女座 天秤座 天蝎座 射手座 水瓶座 招财小主 紫电幼龙 ' +
  '暴富兔宝 赤炎武士 福满乾坤 极夜南瓜';
const WINGS =
  '传说之翼 烈焰之羽 白虎之翼 圣龙骨翅 朱雀之翼 开年展翅 金运之羽 符文骨翅 幻灵之翼 玄武之翼 凤羽金翼 青龙幻羽 幽兰仙羽 祥运靠旗 ' +
  '白羊之翼 火焰之翼 冰龙之翼 狮子羽翼 摩羯之羽 辰龙翅 处女之翼 天秤之羽 天蝎之翼 射手之翼 水瓶飞羽 碧落青霞 姹紫嫣红';

/** The guns of the zodiac, by their house. */
const HOUSES: [id: number, sign: string, house: string][] = [
  [2510, '白羊座', '一'],
  [3068, '金牛座', '二'],
  [3070, '双子座', '三'],
  [3072, '巨蟹座', '四'],
  [2519, '狮子座', '五'],
  [2540, '处女座', '六'],
  [2542, '天秤座', '七'],
  [2633, '天蝎座', '八'],
  [2641, '射手座', '九'],
  [2524, '摩羯座', '十'],
  [2647, '水瓶座', '十一'],
  [3074, '双鱼座', '十二'],
];

/**
 * The 31 names take the ids 262 to 292, one each, with no text for their use.
 */
const TALENTS =
  '救济专家 符石密纹 补齐专家 水晶矿工 救济大师 符石秘宝 补齐大师 水晶熔炉 传奇铁匠 狂暴精通 龙晶爱好者 聚变精通 召唤精通 屠龙勇士 ' +
  '核弹专家 炼丹大师 凛冬之力 猎金者 分身精通 神石收集家 聚合达人 号角精通 秘术精通 神石守卫 能核专家 奥数大师 屠神者 ' +
  '秘技Ⅰ 神技Ⅰ 秘技Ⅱ 神技Ⅱ';

/**
 * Gives each thing two neighbouring ids, and passes the first of them to words, since the fragment
 * texts depend on it.
 */
const pairs = <T>(from: number, things: T[], words: (thing: T, id: number) => [name: string, use: string]): Named[] =>
  things.flatMap((thing, place): Named[] => {
    const id = from + 2 * place;
    const [name, use] = words(thing, id);
    return [
      [id, name],
      [id + 1, use],
    ];
  });

/**
 * The id is that of the name, not of the use. 狮子座 at place 20 has 3040 and still gets the shorter
 * wording, while 摩羯座 with 3042 gets the longer.
 */
const gunFragment = (gun: string, id: number): [string, string] => {
  if (gun === '辰龙炮') return [`${gun}碎片`, `用于合成${gun}`];
  return [`${gun}碎片`, `${id >= 3032 && id <= 3040 ? '用于合' : '用于合成'}${gun}炮台`];
};
/**
 * The wording changes at place 15, where the id reaches 3530.
 */
const wingFragment = (wing: string, id: number): [string, string] => [
  `${wing}碎片`,
  `${id < 3530 ? '用于合' : '用于合成'}${wing}`,
];

const list = (words: string): string[] => words.split(' ');
const inRow = (from: number, texts: string[]): Named[] => texts.map((text, place) => [from + place, text]);

/**
 * The ranges are packed closely: the fragments from 3076 on follow the last house's 3075, and the
 * six coupon texts end at 101037, right before 101038 in amounts.ts.
 */
export const series: Named[] = [
  ...inRow(262, list(TALENTS)),
  ...pairs(1010, HOLIDAYS, ([item, event]) => [item, `${event}活动专属道具，用于活动期限内兑换道具`]),
  ...inRow(
    2041,
    [1, 2, 3, 4, 5, 6, 7].map((stars) => `${stars}星龙珠`),
  ),
  ...pairs(3000, list(GUNS), gunFragment),
  ...pairs(3076, ['金牛座', '双子座', '巨蟹座', '双鱼座'], gunFragment),
  ...pairs(3500, list(WINGS), wingFragment),
  ...pairs(3576, ['金牛之翼', '双子之翼', '巨蟹之翼', '双鱼之翼'], wingFragment),
  ...HOUSES.flatMap(([id, sign, house]): Named[] => [
    [id, sign],
    [
      id + 1,
      `【炮台】黄道十二星座之第${house}宫-${sign}专属炮台！炮台技:【狂暴时停】【狂暴激光】【超级分身】【军火达人】`,
    ],
    // The four last signs have wings with shared texts, 500 further on.
    ...(id > 3000 ? [[id + 501, `黄道十二星座之第${house}宫-${sign}专属翅膀`] satisfies Named] : []),
  ]),
  ...pairs(9019, ['福星', '财神', '禄星', '寿星', '喜神'], (god) => [`五福之一${god}`, `用户合成${god}`]),
  ...inRow(
    101032,
    [6, 68, 98, 198, 328, 648].map((least) => `满${least}可用（仅限游戏内使用）`),
  ),
];
