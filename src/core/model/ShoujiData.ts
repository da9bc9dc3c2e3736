import {
  type BookRules,
  countKill,
  countLog,
  type FishRecord,
  freshRecord,
  isStepDone,
  type Kill,
  type Logged,
  limitsOf,
  type PageAward,
  progressOf,
  stepAward,
} from '../../config/collection';
import { T_Fish_Table } from '../../config/fish';
import type { AppMsg } from '../../proto';
import { CONFIG } from '../CONFIG';
import { Log } from '../Log';
import { Language } from '../text/Language';
import { readJson } from '../util/json';

/** What the book is made of: its rules, each fish's progress, and the page reward taken last. */
export interface BookData {
  cfg: BookRules;
  info: Record<number, FishRecord>;
  pbIdx: number;
}
export enum EDevSysSort {
  DEFAULT = 0,
  WIN_GOLD = 1,
  BET = 2,
  COMPLETE = 3,
  KILL_TIMES = 4,
}
/** The frame of a card and the stars on it. */
export interface Border {
  borderStyle: number;
  starNum: number;
}
export interface BoardItem extends Border {
  fishId: number;
  fishType: number;
  curTaskId: number;
  /** The next step can be claimed. */
  redDot: boolean;
  /** Shown in colour even before its first star. */
  originColor?: boolean;
}

const MOST_STARS = 6;
const BORDERS = 8;
/** Six stars to a frame; steps beyond the last frame keep it full. */
export const borderOf = (level: number): Border => {
  const shown = Math.min(level, MOST_STARS * BORDERS);
  if (!shown) return { borderStyle: 1, starNum: 0 };
  return { borderStyle: Math.ceil(shown / MOST_STARS), starNum: ((shown - 1) % MOST_STARS) + 1 };
};
/** A full frame stands as the next one, still empty. */
export const getDisplayBorderData = ({ borderStyle, starNum }: Border): Border =>
  borderStyle < BORDERS && starNum === MOST_STARS
    ? { borderStyle: borderStyle + 1, starNum: 0 }
    : { borderStyle, starNum };

const amount = (value: number): string => CONFIG.reconvertHB(value);
/** What a condition asks for, by its kind; {0} is its limit, {1} how far it is. */
const MISSIONS: Readonly<Record<number, string>> = {
  1: '累计捕获{1}次',
  2: '{0}及以上炮倍累计捕获{1}次',
  3: '捕获累计获得{1}金币',
  4: '向美味鸡公煲中添加六轮调料{1}次',
  5: '特攻兔觉醒成功{1}次',
  6: '牛郎织女相会成功{1}次',
  7: '钱多多10倍开门大吉{1}次',
  8: '圣诞老人转出10倍翻倍{1}次',
  9: '大沉香达到灯人合一境界{1}次',
  10: '沉香击败杨戬{1}次',
  11: '小沉香劈出巨斧{1}次',
  12: '三圣母触发莲灯觉醒{1}次',
  13: '鲨鱼敲出前行，获得十倍动力{1}次',
  14: '捕获小丑皇且小丑皇觉醒{1}次',
  15: '单次捕获超过{0}金币{1}次',
};
const [WITH_GUN, COINS, GREAT_CATCHES] = [2, 3, 15];

const SORTS: Readonly<Partial<Record<EDevSysSort, (record: FishRecord) => number>>> = {
  [EDevSysSort.WIN_GOLD]: ({ maxGetGold }) => maxGetGold,
  [EDevSysSort.BET]: ({ maxGetBet }) => maxGetBet,
  [EDevSysSort.COMPLETE]: ({ curTaskId }) => curTaskId,
  [EDevSysSort.KILL_TIMES]: ({ totalKillTimes }) => totalKillTimes,
};

/** The player's collection of bosses: what the server last told, and what has been caught since. */
export class ShoujiData {
  static readonly ins = new ShoujiData();
  /** How the book is sorted, for as long as the game is open. */
  static currentSort = EDevSysSort.DEFAULT;
  private data?: BookData;

  /** Reads one fish's log of catches. */
  static _parseFishInfo({ fishId, gotAwdId, killLog }: AppMsg.CollectFishInfo, cfg: BookRules): FishRecord {
    return countLog(freshRecord(gotAwdId), readJson<Logged[]>(killLog) ?? [], limitsOf(cfg, fishId));
  }
  reqAllData({ cfg, info, pbIdx }: BookData): void {
    const known = Object.values(cfg.bossTypes ?? {}).flatMap(({ fishIds }) => fishIds);
    const strangers = Object.keys(info).filter((fishId) => !known.includes(Number(fishId)));
    if (strangers.length) Log.error(`收集系统 fishId 不一致！${strangers}`);
    this.data = { cfg, info: Object.fromEntries(known.map((id) => [id, info[id] ?? freshRecord()])), pbIdx };
  }

  // ── What the book shows ────────────────────────────────────────────────────

  get isThere(): boolean {
    return !!this.data;
  }
  get totalPbAward(): readonly PageAward[] {
    return this.data?.cfg.totalPbAward ?? [];
  }
  get pbIdx(): number {
    return this.data?.pbIdx ?? 0;
  }
  set pbIdx(taken: number) {
    if (this.data) this.data.pbIdx = taken;
  }
  /** All stars of the book. */
  get stars(): number {
    return Object.values(this.data?.info ?? {}).reduce((sum, { curTaskId }) => sum + curTaskId, 0);
  }
  recordOf(fishId: number): FishRecord {
    return this.data?.info[fishId] ?? freshRecord();
  }
  boardOf(fishId: number): BoardItem {
    const { curTaskId } = this.recordOf(fishId);
    const types = Object.entries(this.data?.cfg.bossTypes ?? {});
    const fishType = Number(types.find(([, { fishIds }]) => fishIds.includes(fishId))?.[0] ?? 0);
    return { fishId, fishType, curTaskId, ...borderOf(curTaskId), redDot: this.checkFishRedDotById(fishId) };
  }
  /** The fish of a kind as they are to be shown: largest first, or in the book's own order. */
  boardOfKind(kind: number, sort = ShoujiData.currentSort): BoardItem[] {
    const fishes = [...(this.data?.cfg.bossTypes?.[kind]?.fishIds ?? [])];
    const by = SORTS[sort];
    if (by) fishes.sort((a, b) => by(this.recordOf(b)) - by(this.recordOf(a)));
    return fishes.map((fishId) => this.boardOf(fishId));
  }
  get claimable(): number[] {
    return Object.keys(this.data?.info ?? {})
      .map(Number)
      .filter((fishId) => this.checkFishRedDotById(fishId));
  }

  checkFishRedDotById(fishId: number): boolean {
    const { data } = this;
    return !!data?.info[fishId] && isStepDone(data.cfg, fishId, data.info[fishId]);
  }
  /** What the next step of a fish asks for. */
  missionsOf(fishId: number): { text: string; finished: boolean }[] {
    const record = this.recordOf(fishId);
    const step = this.data?.cfg.taskInfo?.[fishId]?.taskConfigList[record.curTaskId] ?? {};
    return Object.entries(step).map(([key, params]) => {
      const kind = Number(key);
      const shown = params._displayType || kind;
      const [done, asked] = progressOf(kind, params, record);
      const progress = shown === COINS ? `${amount(done)}/${amount(asked)}` : `${done}/${asked}`;
      const limit =
        shown === WITH_GUN ? CONFIG.expandGunRate(params[0]) : shown === GREAT_CATCHES ? amount(params[1]) : '';
      return { text: Language.getDynamicTextByStr(MISSIONS[shown] ?? '', [limit, progress]), finished: done >= asked };
    });
  }
  /** What each step of a fish pays. */
  buildFishAwardList(fishId: number): { propId: number; propNum: number; targetNum: number; gotten: boolean }[] {
    const cfg = this.data?.cfg;
    const { curTaskId } = this.recordOf(fishId);
    const steps = Object.keys(cfg?.taskInfo?.[fishId]?.taskConfigList ?? {}).length;
    return Array.from({ length: steps }, (_, step) => {
      const [propId, propNum] = stepAward(cfg ?? {}, fishId, step);
      return { propId, propNum, targetNum: step + 1, gotten: curTaskId > step };
    });
  }

  // ── What changes it ────────────────────────────────────────────────────────

  upgradeLevelById(fishId: number): void {
    const record = this.data?.info[fishId];
    if (record) record.curTaskId++;
  }
  /** The player has caught a fish. Tells whether that made its next step claimable. */
  fishDeadHandler(fishId: number, kill: Kill): boolean {
    const { data } = this;
    const record = data?.info[fishId];
    if (!data || !record) return false;
    const before = this.checkFishRedDotById(fishId);
    countKill(record, kill, limitsOf(data.cfg, fishId));
    return !before && this.checkFishRedDotById(fishId);
  }
}

export const fishNameOf = (fishId: number): string => {
  const name = T_Fish_Table.getVoByKey(fishId)?.name;
  return name ? Language.getText(name) : '';
};
