import { type Festival, festivals, SHARES } from '../../config/festivals';
import { CONFIG } from '../../core/CONFIG';
import type { Theme } from '../../core/kitThemes';
import { HDModel } from '../../core/model/HDModel';
import { Director } from '../../core/screens/Director';
import type { EventLook } from '../parts/EventWindow';
import type { FigureLook } from '../parts/Figure';

/** How a dress of the festival looks, and what it calls its things. */
export interface Dress extends Festival {
  /** Its number, from 1: fields of records end with it. */
  no: 1 | 2 | 3 | 4;
  theme: Theme;
  title: string;
  tabs: readonly [draw: string, second: string, pass: string, fourth: string, rank: string];
  /** It has tasks in the place of a shop; what is exchanged stands there. */
  hasTasks?: boolean;
  /** The machine that is turned, and whether a show of its own greets the prizes. */
  machine: string;
  greets?: boolean;
  /** What the machine plays at rest, for one prize and for ten, where it isn't the usual. */
  plays?: readonly [rest: string, one: string, ten: string];
  /** It draws in the middle of the stage, before everything. */
  isLarge?: boolean;
  sound?: string;
  chest: string;
  /** Who sells the share in the jackpot. */
  keeper?: FigureLook;
  /** Lives behind the window, and beside its packs and places. */
  land?: EventLook['land'];
  guest?: FigureLook;
  /** Runs round the chosen tab, and over the keys that draw. */
  light?: string;
  keyLight?: string;
  /** Over the keys of the small goods. */
  goodLight?: string;
  /** What the badge of the player's bonus stands on beside its packs. */
  badge?: number;
  draw: string;
  /** What the draw's own rules call it, where they have another name for it. */
  drawAs?: string;
  act: string;
  ticketName: string;
  ticketFrom: string;
  bossName: string;
  treasureName: string;
  exchange: string;
  jackpotName: string;
  scoreName: string;
  rank: string;
}

const looks: readonly Omit<Dress, keyof Festival | 'no'>[] = [
  {
    theme: 'spring',
    title: '欢庆新春',
    tabs: ['欢庆新春', '新春宝库', '新春悬赏', '新春商铺', '新春排行'],
    machine: 'zhounian_guai',
    greets: true,
    sound: 'znlottery',
    chest: 'zhounian_baoxiang',
    badge: 1,
    draw: '欢庆新春',
    drawAs: '欢度新春',
    act: '恭贺',
    ticketName: '新春烟花',
    ticketFrom: '新春商铺购买',
    bossName: '庆典神兽',
    treasureName: '新春秘宝',
    exchange: '新春宝库',
    jackpotName: '新春巨奖',
    scoreName: '庆典积分',
    rank: '新春排行',
  },
  {
    theme: 'camp',
    title: '驯兽营地',
    tabs: ['驯兽营地', '天降福利', '太古宝库', '石器商店', '驯兽排行'],
    hasTasks: true,
    machine: 'shiqi_laohu',
    chest: 'shiqi_baoxiang',
    keeper: { art: 'shiqi_show', scale: 0.5, y: 16 },
    land: { art: 'shiqi_BG', height: 720 },
    draw: '驯兽营地',
    act: '投喂',
    ticketName: '精品鸡腿',
    ticketFrom: '天降福利任务',
    bossName: '太古猛虎',
    treasureName: '太古秘宝',
    exchange: '石器商店',
    jackpotName: '太古巨奖',
    scoreName: '太古积分',
    rank: '驯兽排行',
  },
  {
    theme: 'fairy',
    title: '扶摇仙境',
    tabs: ['星宿至宝', '天降福利', '扶摇悬赏', '扶摇商铺', '扶摇榜单'],
    hasTasks: true,
    machine: 'xianxia_lottery',
    chest: 'tiangong_baoxiang',
    isLarge: true,
    keeper: { art: 'xianxia_show', scale: 0.44, y: 18 },
    draw: '星宿至宝',
    act: '注入',
    ticketName: '七星石',
    ticketFrom: '天降福利任务',
    bossName: '伏龙七星',
    treasureName: '天工秘宝',
    exchange: '扶摇商铺',
    jackpotName: '天工巨奖',
    scoreName: '天工积分',
    rank: '扶摇榜单',
  },
  {
    theme: 'national',
    title: '国庆盛典',
    tabs: ['欢度国庆', '国庆宝库', '国庆悬赏', '国庆商铺', '国庆排行'],
    machine: 'hdgq',
    plays: ['idle_02', 'start_01', 'start_02'],
    greets: true,
    chest: 'gq_jujiang',
    keeper: { art: 'hdgq', rests: 'idle_01', scale: 0.48 },
    guest: { art: 'hdgq', rests: 'idle_03' },
    light: 'zn4Effect_seGuang',
    keyLight: 'zn4Effect_gxGuang',
    goodLight: 'zn4Effect_duiGuang',
    badge: 18,
    draw: '欢度国庆',
    act: '恭贺',
    ticketName: '国庆烟花',
    ticketFrom: '国庆商铺购买',
    bossName: '庆典神兽',
    treasureName: '国庆秘宝',
    exchange: '国庆宝库',
    jackpotName: '国庆巨奖',
    scoreName: '国庆积分',
    rank: '国庆排行',
  },
];

/** The dress of now; the first when none is told. */
export const dressNow = (): Dress => {
  const at = Math.max(0, Director.getModelByKey(HDModel).getZNSkin() - 1) % looks.length;
  return { ...festivals[at], ...looks[at], no: (at + 1) as Dress['no'] };
};

// ── Rules ────────────────────────────────────────────────────────────────────

const percent = (chance: number): string => `${chance}%`;
const oddsOfShares = (): string =>
  SHARES.map(({ part, energy = 0, chance }) => {
    const what = part ? `奖池${Math.round(part * 100)}%的能量` : `能量${CONFIG.reconvertHB(energy)}`;
    return `${what}  ${percent(chance)}`;
  }).join('\n');

export const drawRules = (dress: Dress, odds: readonly (readonly [prize: string, chance: number])[]): string => {
  const { draw, drawAs = draw, ticketName, ticketFrom, bossName } = dress;
  const { treasureName, exchange, jackpotName, scoreName, rank } = dress;
  return `活动说明
1、${drawAs}活动可使用道具“${ticketName}”进行参与；
2、“${ticketName}”可通过${ticketFrom}、击杀活动BOSS“${bossName}”获得；
3、活动开启后，“${bossName}”会出现在深海龙宫、魔龙禁区、赛博秘境、星河幻境、众神战场，击杀有概率掉落“${ticketName}”；
4、抽奖获得的“${treasureName}”可在${exchange}兑换奖励；
5、兑换“${jackpotName}”可参与瓜分巨奖奖池，最高可得奖池30%的能量；
6、每使用1个“${ticketName}”可获得数量不等的“${scoreName}”，计入${rank}；
7、活动结束后，未使用的“${ticketName}”和“${treasureName}”将被回收，请及时使用。
概率公示：
${odds.map(([prize, chance]) => `${prize}  ${percent(chance)}`).join('\n')}`;
};
export const exchangeRules = ({ draw, treasureName, exchange, jackpotName }: Dress): string => `活动说明
1、参与【${draw}】活动有机会获得“${treasureName}”；
2、“${treasureName}”可在【${exchange}】兑换丰厚奖励；
3、兑换“${jackpotName}”可参与瓜分巨奖奖池；
4、瓜分巨奖概率公示：
${oddsOfShares()}
5、多次兑换限时道具，使用时间可叠加。`;
export const rankRules = ({
  draw,
  act,
  scoreName,
  rank,
}: Dress): string => `1.通过【${draw}】的${act}玩法，可以获得《${scoreName}》
2.${rank}榜中《${scoreName}》为累积形式，累积总分最高者得大奖
3.在活动开启期间，排行榜持续时间为活动时间，活动结束后进行结算
4.排行榜中奖励道具以邮件附件形式发放，请注意查收`;

/** From so many on they are worth a red dot; treasures by dress. */
const TICKETS = 10;
const TREASURES = { 1: 2, 2: 2, 3: 2, 4: 1 };
export const isDrawDue = ({ ticket }: Dress): boolean => CONFIG.getPropNum(ticket) >= TICKETS;
export const isTreasureDue = ({ treasure, no }: Dress): boolean => CONFIG.getPropNum(treasure) >= TREASURES[no];
