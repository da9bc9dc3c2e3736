/*
 * Defines four points matches and three duels for the match list. Two builders hold what the
 * matches of a kind share, and each entry adds its own prices, prizes and texts. Small text
 * helpers number the rules, so that shared sentences are written once. Several figures stand both
 * in a field and in a sentence shown to players, and nothing ties the two together.
 */
import type { T_Match } from '../rooms';

/** What the places up to `rank` win. */
type Place = [rank: number, item: number, count: number];

/**
 * Ranks must rise, because a row starts where the one before it ends: after 3, a row with rank 10
 * covers places 4 to 10.
 */
const places = (...list: Place[]): T_Match['award'] =>
  list.map(([rank, item, count]) => ({ rank, award: { item, count } }));
/**
 * Numbers start at 1 and line breaks go only between the texts, so callers pass sentences without
 * a number.
 */
const lines = (...texts: string[]): string => texts.map((text, place) => `${place + 1}.${text}`).join('\n');

const OPEN = '每日9:00开启，21:00结束。比赛开启后，才可报名；';
/**
 * The price is only wording here; the amount in cost, such as '40014_15' for 15符石, has to be
 * changed along with it.
 */
const again = (price: string, item: string): string =>
  lines(OPEN, `每次比赛消耗【${price}】；`, `【重新挑战】每次消耗${item}翻2倍。`);
const rewarded = (first: string): string =>
  lines(first, '比赛结算的信息会发送至您的邮箱中；', '比赛的奖励会直接添加至账号中。');
const NO_FIRST_PRIZE = rewarded('本比赛没有积分首次突破奖励；');

/** No reward for a first good score. */
const NO_BASICS = { basicsScore: 0, basicsReward: 0, basicCount: 0, numMax: 0, show: 0 };

/**
 * A points match that leaves one of these out fails to compile, while Partial lets it override any
 * other field.
 */
type Own = 'id' | 'sort' | 'title' | 'cost' | 'highAward';

/** Points matches: everybody shoots alone, the day's best score counts. */
const points = (
  free: string,
  match: Pick<T_Match, Own | 'free' | 'award' | 'entryRules' | 'rewardRules'> & Partial<T_Match>,
): T_Match => ({
  roomid: 2201,
  detailed: [free, '9:00~21:00开启，结束5分钟内颁奖', '根据积分排名，用时短、重赛少且分高靠前'],
  playRules: lines(
    '每名玩家1200发子弹，耗尽后挑战结束；',
    '排行榜结算前5秒，强制终止比赛以当前成绩打榜并记录；',
    '比赛中所有玩家使用1倍炮进行，不可切换炮倍；',
    '每场免费使用2次狂暴和分身，用光后不可购买。',
  ),
  rankingRules: lines(
    '比赛根据每日玩家最高分进行排名；',
    '如积分相同，完成比赛用时最短玩家排名靠前；',
    '若使用时间相同，重赛次数少排名靠前。',
  ),
  ...NO_BASICS,
  ...match,
});

/** Duels for warheads: the winner takes everything. */
const duel = (sort: number, metal: string, warhead: number): T_Match => ({
  id: 2300 + sort,
  roomid: 2301,
  sort,
  // The blank keeps the title clear of the button behind it.
  title: `【${metal}弹头】PK赛 `,
  free: 0,
  cost: `${warhead}_1`,
  highAward: { item: warhead, count: 40 },
  award: [],
  detailed: ['比赛匹配最少2人,最多4人', '比赛奖励最高可翻10倍', '冠军玩家获得全部奖励'],
  entryRules: '1',
  playRules: '1',
  rankingRules: '1',
  rewardRules: '1',
  ...NO_BASICS,
});

/**
 * In the points matches highAward repeats the first row of award, so change them together. The
 * spread of match comes last in points, which is why the basics given here replace the zeros of
 * NO_BASICS; a match that sets only numMax keeps the other zeros.
 */
export const Match_Table: T_Match[] = [
  points('每日首赛门票【免费】', {
    id: 2202,
    sort: 2,
    title: '金币积分赛',
    free: 1,
    cost: '10001_300000000',
    highAward: { item: 10001, count: 1e11 },
    award: places(
      [1, 10001, 1e11],
      [2, 10001, 5e10],
      [3, 10001, 3e10],
      [10, 10001, 1.5e10],
      [50, 10001, 1e10],
      [200, 10001, 8e9],
      [400, 10001, 6e9],
      [800, 10001, 3e9],
    ),
    basicsScore: 1600,
    basicsReward: 10001,
    basicCount: 3e8,
    numMax: 1e9,
    entryRules: lines(OPEN, '每日首次比赛免费；', '【重新挑战】每次消耗金币翻2倍。'),
    rewardRules: rewarded('每日首次比赛积分超过1600，即可获得基础金币奖励；'),
  }),
  points('每日首赛门票【15符石】', {
    id: 2203,
    sort: 3,
    title: '【黄金弹头】超级积分赛',
    free: 0,
    cost: '40014_15',
    highAward: { item: 50001, count: 3 },
    award: places(
      [1, 50001, 3],
      [2, 50001, 2],
      [3, 50001, 1],
      [5, 50002, 3],
      [10, 50002, 1],
      [50, 50003, 9],
      [200, 50003, 6],
      [400, 50003, 5],
      [800, 50003, 3],
    ),
    basicsScore: 1600,
    basicsReward: 50003,
    basicCount: 1,
    numMax: 300,
    entryRules: again('15符石', '符石'),
    rewardRules: rewarded('每日首次比赛积分超过1600，即可获得1铜弹头；'),
  }),
  points('每日首赛门票【30符石】', {
    id: 2204,
    sort: 4,
    title: '【铂金弹头】超级积分赛',
    free: 0,
    cost: '40014_30',
    highAward: { item: 50004, count: 5 },
    award: places(
      [1, 50004, 5],
      [2, 50004, 3],
      [3, 50001, 3],
      [5, 50001, 1],
      [10, 50002, 3],
      [20, 50002, 2],
      [150, 50002, 1],
      [400, 50003, 9],
      [800, 50003, 6],
    ),
    numMax: 500,
    entryRules: again('30符石', '符石'),
    rewardRules: NO_FIRST_PRIZE,
  }),
  points('比赛为完全免费的娱乐赛', {
    id: 2205,
    sort: 5,
    title: '欢乐大奖赛',
    free: 1,
    cost: '10001_0',
    highAward: { item: 60003, count: 3 },
    award: places(
      [1, 60003, 3],
      [2, 60014, 5],
      [3, 60001, 10],
      [10, 40001, 50],
      [50, 40001, 40],
      [200, 40001, 30],
      [400, 40001, 20],
      [800, 40001, 10],
    ),
    show: 1,
    entryRules: lines(OPEN, '每次比赛都是免费的'),
    rewardRules: NO_FIRST_PRIZE,
  }),
  duel(1, '白银', 50002),
  duel(2, '黄金', 50001),
  duel(3, '铂金', 50004),
];
