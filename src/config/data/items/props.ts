/*
 * Drafts the warheads, room finds, event tokens, forge materials, head frames, talents and cards
 * that raise a gun. The lists above hold what differs from item to item, and props at the end adds
 * type, sort and limits for each group. Many ids, text ids and sort numbers are counted up from a
 * first value, so the groups have to stay within their own ranges. Fields left out here get their
 * defaults from toItem.
 */
import { BagItemType } from '../../enums/items';
import { repeat } from '../rewards';
import type { Draft } from './draft';

const { BASE, PROP_CARD, ZB_CARD, WARHEAN, BOSS_PROP, FORGE_PROP, HEAD_KUANG, FISH_TICKET } = BagItemType;

/**
 * A number points to a shared text. A string is the item's own wording, which toTexts files under
 * the item id times ten, plus one for a description: 60014 brings along texts 600140 and 600141.
 */
type Text = number | string;

// A warhead costs nothing where none is left: rooms never sell one.
const warheads: Draft[] = [
  { id: 50001, name: 2093, type: WARHEAN, desc: 2037, sort: 503, bgcolor: 4 },
  { id: 50002, name: 2094, type: WARHEAN, desc: 2038, sort: 504, bgcolor: 3 },
  { id: 50003, name: 2095, type: WARHEAN, desc: 2039, sort: 505, bgcolor: 2 },
  { id: 50004, name: 2096, type: WARHEAN, desc: 2040, sort: 502, bgcolor: 5 },
  { id: 50005, name: '绑定黄金弹头', type: WARHEAN, desc: '只能在房间内使用，不可赠送', sort: 506, bgcolor: 4 },
  { id: 50006, name: 167, type: WARHEAN, desc: '集齐10个可合成1个黄金弹头', sort: 507, bgcolor: 4 },
  { id: 50007, name: 168, type: WARHEAN, desc: '集齐10个可合成1个铂金弹头', sort: 508, bgcolor: 5 },
  { id: 50008, name: 248, type: WARHEAN, desc: 249, sort: 501, bgcolor: 6 },
];

/** What a material adds to a forge, as a share of success. */
const ores: [id: number, name: Text, desc: Text, rate: number, quality: number][] = [
  [70001, '紫水晶', '锻造材料，放入后提升锻造成功率', 0.03, 3],
  [70002, '蓝水晶', '锻造材料，放入后提升锻造成功率', 0.02, 2],
  [70003, '黄水晶', '锻造材料，放入后提升锻造成功率', 0.04, 4],
  [70004, '红水晶', '锻造材料，放入后提升锻造成功率', 0.05, 5],
  [70005, '水晶精华', '锻造失败时凝结的精华，放入后大幅提升锻造成功率', 0.1, 6],
  [70006, 1042, 1043, 0.05, 5],
];

/** What a second head frame turns into: about as much as one adds to the price of a pack. */
const FRAME = 3_000_000_000;
/**
 * The sort is the id less 70,200, so 71001 comes at 801 and 71005 at 805. Each frame brings its
 * own wording, hence plain strings instead of Text.
 */
const frames: [id: number, name: string, desc: string, quality: number][] = [
  [71001, '周年快乐', '【头像框】周年庆典限定头像框', 4],
  [71002, '石器时代', '【头像框】石器时代活动限定头像框', 4],
  [71003, '扶摇仙域', '【头像框】扶摇仙域活动限定头像框', 4],
  [71004, '兔年大吉', '【头像框】兔年新春限定头像框', 4],
  [71005, '金龙贺岁', '【头像框】国庆盛典限定头像框', 4],
];

/** What rooms drop for their own games; it waits in the bag's second tab. */
const roomFinds: [id: number, name: Text, desc: Text, quality: number][] = [
  [60001, 2055, 112, 3],
  [60002, 146, 153, 3],
  [60003, 2051, 2052, 4],
  [60004, 2041, 2048, 2],
  [60005, 2042, 2048, 2],
  [60006, 2043, 2048, 3],
  [60007, 2044, 2048, 3],
  [60008, 2045, 2048, 4],
  [60009, 2046, 2048, 4],
  [60010, 2049, 2050, 4],
  [60013, 2047, 2048, 5],
  [60014, '万能龙珠', '可以换成任意一颗星级龙珠', 5],
  [60015, 131, 133, 2],
  [60016, 132, 134, 2],
  [60018, 138, 141, 3],
  [60021, 146, 153, 3],
  [60029, 2006, 2008, 4],
  [60030, 2007, 2009, 2],
  [60031, 137, 139, 3],
  [60032, 189, 193, 3],
  [60060, '内丹', '击败深海首领有概率掉落，集齐3颗可炼丹一次', 4],
  [60061, '丹气值', '炼丹获得的积分，每周按丹气值排名发放奖励', 3],
  [60081, '超级召唤卡', '使用后召唤一位超级首领降临鱼塘', 5],
  [69999, 2053, 2054, 4],
];

/** Tokens, keys and points of events: their own panels count them. */
const tokens: [id: number, name: Text, desc: Text, quality: number][] = [
  [60028, 73, 2035, 4],
  [60033, '兑换积分', '登上全服捕获榜获得，可在积分商城兑换奖励', 3],
  [60034, '新春秘宝', '新春活动抽奖获得，可在新春宝库兑换大奖', 5],
  [60035, '庆典积分', '新春活动积分，积分越高排名奖励越丰厚', 3],
  [60036, '新春烟花', '新春活动抽奖道具', 4],
  [60037, '新春印记', '新春活动纪念印记', 3],
  [60038, '新春巨奖', '兑换后瓜分新春奖池', 6],
  [60039, '太古秘宝', '石器时代抽奖获得，可在石器商店兑换大奖', 5],
  [60040, '太古积分', '石器时代活动积分，积分越高排名奖励越丰厚', 3],
  [60041, '精品鸡腿', '石器时代抽奖道具', 4],
  [60042, '太古印记', '石器时代纪念印记', 3],
  [60043, '太古巨奖', '兑换后瓜分太古奖池', 6],
  [60044, 227, 228, 4],
  [60045, '悬赏令', '完成悬赏任务获得，可在悬赏商城兑换奖励', 3],
  [60046, '回归经验', '提升回归战令等级', 3],
  [60047, '精石', '集齐6个可兑换1把遗迹钥匙', 2],
  [60048, '天工秘宝', '扶摇仙域抽奖获得，可在扶摇商铺兑换大奖', 5],
  [60049, '天工积分', '扶摇仙域活动积分，积分越高排名奖励越丰厚', 3],
  [60050, '七星石', '扶摇仙域抽奖道具', 4],
  [60051, '扶摇印记', '扶摇仙域纪念印记', 3],
  [60052, '天工巨奖', '兑换后瓜分天工奖池', 6],
  [60053, '科技球', '开启每日寻宝中的宝藏', 4],
  [60055, '青龙盘', '转动青龙之轮', 4],
  [60056, '青铜丹药', '投入神兵熔炉的青铜丹炉', 3],
  [60057, '白银丹药', '投入神兵熔炉的白银丹炉', 4],
  [60058, '黄金丹药', '投入神兵熔炉的黄金丹炉', 5],
  [60059, '丹气积分', '可在神兵熔炉兑换奖励', 3],
  [60062, '奖励加成', '提升活动奖励', 3],
  [60063, '神之星', '众神降临抽奖道具', 4],
  [60064, '神降积分', '众神降临活动积分，积分越高排名奖励越丰厚', 3],
  [60066, '海洋结晶', '赏金猎人翻牌道具', 4],
  [60067, '桂花酒', '摇动月桂树，摇落中秋好礼', 4],
  [60068, '赏月令', '可在中秋兑换处兑换奖励', 3],
  [60069, '桂枝', '集齐5个可获得一份中秋好礼', 2],
  [60070, '桂叶', '集齐5个可获得一份中秋好礼', 3],
  [60071, '桂花', '集齐5个可获得一份中秋好礼', 4],
  [60072, '孔明灯', '集齐5个可获得一份中秋好礼', 5],
  [60073, '龙晶', '开启至臻宝库', 4],
  [60074, '神石', '开启神器宝库', 4],
  [60075, '国庆秘宝', '国庆活动抽奖获得，可在国庆宝库兑换大奖', 5],
  [60076, '国庆积分', '国庆活动积分，积分越高排名奖励越丰厚', 3],
  [60077, '国庆烟花', '国庆活动抽奖道具', 4],
  [60078, '国庆印记', '国庆活动纪念印记', 3],
  [60079, '国庆巨奖', '兑换后瓜分国庆奖池', 6],
  [60080, '通天秘钥', '挑战通天塔的钥匙', 4],
  [60082, '聚宝加成', '提升聚宝盆的金币加成', 3],
  [60083, 3554, 3555, 3],
  [62001, 1044, 1045, 3],
  [63001, 101057, 101058, 5],
  [161008, 4035, 4036, 5],
  [161010, 4039, 4040, 4],
];

/** The exchange tokens of the holidays, from 61001 on; their wordings stand in pairs from 1010 on. */
const HOLIDAYS = 16;

/** Cards that raise a gun for half a minute, from 2040026 on: by how much each shot costs more. */
const RAISES = [50_000_000, 1e8, 3e8, 5e8, 1e9, 2e9, 5e9, 1e10];
/** The lowest gun that may use one. */
const LOWEST_GUN = 10_000_000;

/**
 * The sort follows the position in the list, so a row put in the middle moves those behind it. The
 * 24 room finds take 601 to 624 and the 51 tokens 640 to 690; the forge materials begin at 701,
 * which leaves ten free numbers between.
 */
const rows = (list: [number, Text, Text, number][], type: BagItemType, first: number, inbag: number): Draft[] =>
  list.map(([id, name, desc, bgcolor], place) => ({ id, name, type, desc, sort: first + place, bgcolor, inbag }));

/**
 * Warheads get functions and backpackMax ahead of the spread, so a row could still set its own.
 * Materials sort by their id less 69,300, which puts 70001 at 701. A frame has a backpackMax of 1
 * and carries FRAME as its recoins. The 31 talents use one text for both name and description,
 * from 262 for 90100 up to 292 for 90130; text 293 already names box 40029, so the list cannot
 * grow without moving its texts.
 */
export const props: Draft[] = [
  ...warheads.map((draft) => ({ functions: 1, backpackMax: 9999, ...draft })),
  ...rows(roomFinds, BOSS_PROP, 601, 1),
  ...rows(tokens, FISH_TICKET, 640, 0),
  ...repeat(HOLIDAYS, (place): Draft => {
    // Each token takes two texts: 61001 has 1010 and 1011, and the sixteenth, 61016, has 1040 and
    // 1041. A seventeenth would run into 1042, which is the name of material 70006.
    const name = 1010 + 2 * place;
    // The holidays' round names tokens from 61001 to 61016, so these ids must cover that range.
    // Their sort runs from 720 to 735, behind the materials and ahead of the frames.
    return { id: 61001 + place, name, type: BOSS_PROP, desc: name + 1, sort: 720 + place, bgcolor: 4 };
  }),
  ...ores.map(
    ([id, name, desc, upGunRate, bgcolor]): Draft => ({
      id,
      name,
      type: FORGE_PROP,
      desc,
      sort: id - 69_300,
      bgcolor,
      upGunRate,
    }),
  ),
  ...frames.map(
    ([id, name, desc, bgcolor]): Draft => ({
      id,
      name,
      type: HEAD_KUANG,
      functions: 4,
      desc,
      backpackMax: 1,
      recoins: FRAME,
      sort: id - 70_200,
      bgcolor,
    }),
  ),
  { id: 90001, name: 116, type: ZB_CARD, functions: 1, desc: 123, backpackMax: 1, sort: 418, bgcolor: 4 },
  { id: 90003, name: '天赋点', type: BASE, desc: '用于提升天赋等级，获得新装备时发放', bgcolor: 4, inbag: 0 },
  // Talents: their names stand in order from 262 on.
  ...repeat(31, (place): Draft => ({ id: 90100 + place, name: 262 + place, type: BASE, desc: 262 + place, inbag: 0 })),
  ...RAISES.map((added, place): Draft => {
    // Again two texts for each card: the first has 101041 and 101042, the eighth 101055 and
    // 101056. The next one, 101057, is the name of token 63001, so a ninth card would clash with
    // it.
    const name = 101041 + 2 * place;
    // The eight cards get ids 2040026 to 2040033 in the order of RAISES, so a new amount belongs
    // at the end, or the ids that hunters hands out would mean other cards. The first four have
    // bgcolor 4 and the last four 5. Here props holds one pair of added cost and lowest gun, not
    // items and counts as in a box: the first card has [50000000, 10000000].
    return {
      id: 2_040_026 + place,
      name,
      type: PROP_CARD,
      functions: 1,
      desc: name + 1,
      backpackMax: 999,
      sort: 420 + place,
      bgcolor: 4 + Math.floor(place / 4),
      props: [[added, LOWEST_GUN]],
    };
  }),
  { id: 10_000_001, name: '捕鱼图鉴卡', type: FISH_TICKET, desc: '捕获时掉落的图鉴卡片', bgcolor: 4, inbag: 0 },
];
