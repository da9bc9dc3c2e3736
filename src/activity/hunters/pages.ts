import {
  T_SLBBoss1Rank_Table,
  T_SLBBoss2Rank_Table,
  T_SLBBoss3Rank_Table,
  T_SLBLuckyRank_Table,
} from '../../config/activities';
import { RequesetRoomState as Room } from '../../config/enums/status';
import { T_FishKinds_Table } from '../../config/fish';
import { CONFIG } from '../../core/CONFIG';
import { ALL, gold } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { HistoryModel } from '../../core/model/HistoryModel';
import { SLBRankModel } from '../../core/model/SLBRankModel';
import { NetManager } from '../../core/net/NetManager';
import { IconUtil } from '../../core/res/IconUtil';
import { Director } from '../../core/screens/Director';
import { gotoRoom } from '../../core/session/GlobalManager';
import { um } from '../../core/session/player';
import { Language } from '../../core/text/Language';
import { Rows } from '../../core/ui/Rows';
import { themeTabs } from '../../core/ui/themeTabs';
import { popTips } from '../../core/ui/tips';
import { TimeUtil } from '../../core/util/TimeUtil';
import { getTimer as now } from '../../engine/clock';
import { Group } from '../../engine/display';
import { Scroller } from '../../engine/scroller';
import { group, picture, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventPage } from '../parts/EventPage';
import { PAGE } from '../parts/EventWindow';
import { HunterBoard } from './HunterBoard';
import { HUNTER_ROW, iconOf } from './HunterRow';

const THEME = 'boss';
const { bar, barOn, words, ink, button } = wearing(THEME);
export const nameOf = (boss: number): string => Language.getText(T_FishKinds_Table.getVoByKey(boss)?.name ?? 0);
const fresh = (asked: number, model: SLBRankModel): boolean => asked >= 0 && now() - asked <= model.rFTimeConst;

// ── Which boss is worth most ─────────────────────────────────────────────────

/** The first three stand larger, with what their board is for. */
const PODIUM = [
  { x: 296, y: 0, width: 284, height: 262, award: 50004 },
  { x: 0, y: 24, width: 284, height: 238, award: 50001 },
  { x: 592, y: 24, width: 284, height: 238, award: 50002 },
  { x: 148, y: 276, width: 284, height: 178, award: 0 },
  { x: 444, y: 276, width: 284, height: 178, award: 0 },
];
const bossSkin = ({ width, height, award }: (typeof PODIUM)[number]) =>
  group({ width, height }, award === PODIUM[0].award ? barOn(ALL) : bar(ALL)).with({
    bossBmp: picture('', { centerX: 0, centerY: -8, middle: true }),
    medalBmp: picture('', { x: 8, y: 6 }),
    nameLab: (award === PODIUM[0].award ? ink : words)('', { centerX: 0, bottom: 10, size: 24, bold: true }),
    awardBmp: picture(award ? `goodsicon_${award}_png` : '', { right: 12, top: 12, width: 58, height: 58 }),
    nullLab: words('虚位以待', { centerX: 0, centerY: 0, size: 26 }),
  });
class BossUI extends skinned(bossSkin(PODIUM[0])) {}
class BossCell extends BossUI {
  constructor(private readonly place: number) {
    super(bossSkin(PODIUM[place]));
    this.fresh(0);
  }
  fresh(boss: number): void {
    this.nullLab.visible = !boss;
    this.nameLab.text = boss ? nameOf(boss) : '';
    this.bossBmp.key = boss ? IconUtil.getFishResById(boss).icon : '';
    this.bossBmp.scale.set(PODIUM[this.place].award ? 0.62 : 0.42);
    this.medalBmp.key = this.place < 3 ? `bossFightRank_pai${this.place + 1}_png` : '';
  }
}
export class ContestPage extends EventPage {
  constructor() {
    super();
    const cells = PODIUM.map(({ x, y }, place) => this.addChild(Object.assign(new BossCell(place), { x, y })));
    this.hear(Id.SLBFirstInfoRes, ({ bossVoids }: AppMsg.SLBFirstInfoRes) => {
      for (const [place, cell] of cells.entries()) cell.fresh(bossVoids[place] ?? 0);
    });
  }
  override ask(): void {
    NetManager.send({}, Id.SLBFirstInfoReq);
  }
}

// ── Who won most from one catch ──────────────────────────────────────────────

const PRIZES = [T_SLBBoss1Rank_Table, T_SLBBoss2Rank_Table, T_SLBBoss3Rank_Table];
const DuelHead = group().with({
  tabGroup: group({ scale: 0.8 }),
  totalLab: gold('', { x: 500, y: 16, size: 24 }),
  gotoBtn: button('前往', { x: PAGE.width - 62, y: 30, width: 120, height: 54, size: 24 }),
});
class DuelHeadUI extends skinned(DuelHead) {}

export class DuelPage extends HunterBoard {
  private readonly head = this.headGroup.addChild(new DuelHeadUI());
  private bar = themeTabs(THEME);
  private readonly model = Director.getModelByKey(SLBRankModel);
  private bosses: readonly number[] = [];
  private totals: readonly number[] = [];
  private at = 0;

  constructor(close: () => void) {
    super(CONFIG.reconvertHB);
    this.bindClick(this.head.gotoBtn, () => {
      if (um().getRoomType() !== Room.HALL) popTips('已经在房间中');
      else if (gotoRoom(Room.ROOM4, false, true)) close();
    });
    this.hear(Id.SLBInfoRes, ({ bossVoids, scores }: AppMsg.SLBInfoRes) => {
      const isSame = String(bossVoids) === String(this.bosses);
      this.bosses = bossVoids;
      this.totals = scores.map(Number);
      if (!isSame) {
        // A great catch may have changed their order.
        this.bar.destroy();
        this.bar = this.head.tabGroup.addChild(themeTabs(THEME));
        this.bar.setData(bossVoids.map(nameOf), (at) => this.choose(at), this.at, 12, 'h');
      }
      this.choose(this.at);
    });
    this.hear(Id.SLBBossRankRes, (board: AppMsg.SLBBossRankRes) => {
      const at = this.bosses.indexOf(board.bossvoid);
      if (at < 0) return;
      this.model.setRankByIndex(at, board);
      if (at === this.at) this.showBoard(board.ranklist, PRIZES[at].getAllVo());
    });
  }
  override ask(): void {
    NetManager.send({}, Id.SLBInfoReq);
  }
  /** A board is kept for some minutes, for its boss only: the order may change. */
  private choose(at: number): void {
    this.at = at;
    const bossvoid = this.bosses[at];
    if (!bossvoid) return;
    this.head.totalLab.text = `累计${CONFIG.reconvertHB(this.totals[at] ?? 0)}`;
    const known = this.model.getRankByIndex(at);
    if (known?.bossvoid === bossvoid && fresh(this.model.getRankTimeByIndex(at), this.model)) {
      this.showBoard(known.ranklist, PRIZES[at].getAllVo());
      return;
    }
    this.model.setRankTimeByIndex(at, now());
    NetManager.send({ bossvoid }, Id.SLBBossRankReq);
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.bar.destroy();
    super.destroy();
  }
}

// ── Who was luckiest ─────────────────────────────────────────────────────────

const LUCK = 122;
const LEAST_GUN = 50_000_000;
export class LuckPage extends HunterBoard {
  private readonly model = Director.getModelByKey(SLBRankModel);

  constructor() {
    super((multiple) => `${multiple}倍`);
    const text = `门槛2000倍，使用至少${CONFIG.reconvertHB(LEAST_GUN)}炮倍才可上榜~`;
    this.headGroup.addChild(words(text, { x: 10, y: 16, size: 23 })({}));
    this.hear(Id.GetRankDataRes, (board: AppMsg.GetRankDataRes) => {
      this.model.setLuckRankData(board);
      this.showBoard(board.ranklist, T_SLBLuckyRank_Table.getAllVo());
    });
  }
  override ask(): void {
    const known = this.model.getLuckRankData();
    if (known && fresh(this.model.getLuckRankTime(), this.model)) {
      this.showBoard(known.ranklist, T_SLBLuckyRank_Table.getAllVo());
      return;
    }
    this.model.setLuckRankTime(now());
    NetManager.send({ rankType: LUCK }, Id.GetRankDataReq);
  }
}

// ── The player's own great moments ───────────────────────────────────────────

const MomentSkin = group({ width: PAGE.width, height: HUNTER_ROW - 6 }, bar(ALL)).with({
  bossBmp: picture('', { x: 60, centerY: 0, middle: true }),
  nameLab: words('', { x: 120, centerY: 0, size: 24, bold: true }),
  gunLab: words('', { x: 300, centerY: 0, size: 22 }),
  rateLab: gold('', { x: 450, centerY: 0, size: 25 }),
  numLab: gold('', { x: 580, centerY: 0, size: 25 }),
  timeLab: words('', { right: 22, centerY: 0, size: 21 }),
});
class MomentRow extends skinned(MomentSkin) {
  setData([time, boss, cost, rate, win]: readonly (string | number)[]): void {
    this.bossBmp.key = iconOf(Number(boss));
    this.bossBmp.scale.set(0.55);
    this.nameLab.text = nameOf(Number(boss));
    this.gunLab.text = `${CONFIG.reconvertHB(Number(cost))}炮`;
    this.rateLab.text = `${rate}倍`;
    this.numLab.text = CONFIG.reconvertHB(Number(win));
    this.timeLab.text = TimeUtil.getTimeAgo(Math.floor(TimeUtil.getCurrTime() - Number(time)));
  }
}
const WEEK = 604_800;
/** A Monday's midnight. */
const FIRST_WEEK = 1_701_619_200;

export class MomentsPage extends EventPage {
  constructor() {
    super();
    const history = Director.getModelByKey(HistoryModel);
    const week = Math.floor((TimeUtil.getCurrTime() - FIRST_WEEK) / WEEK);
    if (history.getSLBWeekNum() !== week) history.setSLBWeekNum(week);
    const begin = FIRST_WEEK + week * WEEK;
    const moments = history.getSLBHistory().filter(([time]) => Number(time) >= begin);
    const holder = new Group();
    this.addChild(Object.assign(new Scroller(holder), PAGE));
    new Rows(holder, HUNTER_ROW, () => new MomentRow()).show(moments.toReversed());
    if (!moments.length) this.addChild(words('本周还没有明星时刻', { x: 320, y: 200, size: 28 })({}));
  }
}
