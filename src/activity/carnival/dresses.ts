import type { Theme } from '../../core/kitThemes';
import type { PackLook } from '../parts/PackCell';

/** What cards are drawn from: its armature, how it rests and opens, and how far below the middle it stands. */
export interface Vessel {
  art: string;
  idle: string;
  open: string;
  low?: number;
}
/** The show around a card that was got: how it comes and goes on, the slot of its points, and how large the card is. */
export interface CardShow {
  art: string;
  span: string;
  idle: string;
  points: string;
  size: number;
}
/** What changes with the carnival's clothes. */
export interface Dress {
  theme: Theme;
  title: string;
  tabs: readonly string[];
  /** The three albums, from the plainest to the dearest. */
  albums: readonly string[];
  /** What follows an album's name where all of its cards are asked for. */
  albumHint: string;
  /** The cards' pictures are this with the numbers of album and card. */
  cardArt: string;
  /** Run round the day that can be signed and the cards that wait, and over the keys that take. */
  dayLight: string;
  cardLight: string;
  keyLight?: string;
  machines: readonly [string, string];
  vessels: readonly [Vessel, Vessel];
  /** The plain dress shows its cards in a window. */
  show?: CardShow;
  /** The albums as the rules name them. */
  books: readonly string[];
  /** Card packs by their albums: what each is called, and what it surely holds. */
  packs: readonly string[];
  cards: readonly string[];
  /** Its packs tell their coins without the player's bonus, which stands below. */
  base?: PackLook['base'];
  /** What follows the price that a pack is called by. */
  unit: string;
  /** How errands tell how far they are. */
  progress: string;
  /** Errands lead to another room only from the hall. */
  staysInRoom?: boolean;
  /** What the rules call the machines together. */
  draws: string;
}

const PLAIN: Dress = {
  theme: 'carnival',
  title: '捕鱼嘉年华',
  tabs: ['时光步履', '收录图鉴', '时光宝库', '时光任务机', '特惠礼包', '收集排行'],
  albums: ['零食', '动画', '娱乐'],
  albumHint: '图鉴，即可领取奖励',
  cardArt: 'hd_tj',
  dayLight: 'hd_a1ef',
  cardLight: 'hd_a2ef',
  keyLight: 'every_sg',
  machines: ['时间漂流瓶', '时间胶囊'],
  vessels: [
    { art: 'sjplp', idle: 'sjplp_idle', open: 'sjplp_open' },
    { art: 'sjjn', idle: 'sjjn_idle', open: 'sjjn_open' },
  ],
  books: ['零食图鉴', '动画图鉴', '娱乐典藏'],
  packs: ['零食图鉴', '动画图鉴', '娱乐图鉴'],
  cards: ['零食图鉴', '动画图鉴', '娱乐图鉴'],
  unit: '',
  progress: '当前任务进度',
  draws: '【时光宝库】',
};
const MYTHS: Dress = {
  ...PLAIN,
  theme: 'myth',
  title: '仙缘嘉年华',
  albums: ['妖怪', '神仙', '主角'],
  cardArt: 'hdnew_tj',
  dayLight: 'hdnew_a1ef',
  cardLight: 'hdnew_a2ef',
  keyLight: undefined,
  machines: ['炉鼎', '乾坤鼎'],
  vessels: [
    { art: 'yinlu', idle: 'yinlu_idle', open: 'yinlu_open', low: 125 },
    { art: 'jinlu', idle: 'jinlu_idle', open: 'jinlu_open', low: 125 },
  ],
  show: { art: 'happy_get', span: 'happy_get', idle: 'happy_idle', points: 'number', size: 1.7 },
  books: ['妖怪图鉴', '神仙图鉴', '主角图鉴'],
  packs: ['妖怪组', '神仙组', '主角组'],
  cards: ['妖怪图鉴', '神仙图鉴', '主角图鉴'],
  base: 'alone',
  unit: '元',
  staysInRoom: true,
  draws: '【乾坤炉鼎】',
};
const NEW_YEAR: Dress = {
  theme: 'spring',
  title: '新春嘉年华',
  tabs: ['除岁迎新', '新春收录', '金银双喵', '每日任务', '新年特惠', '收集排行'],
  albums: ['春节物件', '春节活动', '春节祝福'],
  albumHint: ',即可领取奖励',
  cardArt: 'hdxn_tj',
  dayLight: 'hdxn_a1ef',
  cardLight: 'hdxn_a2ef',
  machines: ['送财银喵', '招财金喵'],
  vessels: [
    { art: 'jnh_yinmao', idle: 'idle', open: 'dian', low: 112 },
    { art: 'jnh_jinmao', idle: 'idle', open: 'dian', low: 112 },
  ],
  show: { art: 'jnh_gongxi', span: 'span', idle: 'idle', points: 'text_1', size: 1.4 },
  books: ['春节物件', '春节活动', '春节祝福'],
  packs: ['迎新物件', '春节活动', '春节祝福'],
  cards: ['迎新物件', '春节活动', '春节祝福'],
  base: 'alone',
  unit: '元',
  progress: '任务进度',
  draws: '【送财银喵】和【招财金喵】',
};
/** By what the hall's switch says. */
export const dressOf = (value: number): Dress => [PLAIN, MYTHS, NEW_YEAR][value] ?? PLAIN;

export const drawRules = ({ machines: [one, other], books: [a, b, c] }: Dress): string =>
  `1.【${one}】和【${other}】用于随机抽取收录图鉴。
2.【${one}】抽取《${a}》、《${b}》、《${c}》的概率为70%、25%、5%。
3.【${other}】抽取《${a}》、《${b}》、《${c}》的概率为40%、45%、15%。`;
export const rankRules = ({ draws }: Dress): string => `1.通过${draws}抽取任意图鉴都会获得《抽卡积分》。
2.排行榜中《抽卡积分》为累积形式，累积总分最高者得大奖。
3.排行榜为周排行，每周一03:00进行结算。
4.排行榜中奖励道具以邮件附件形式发送，请注意查收。`;
