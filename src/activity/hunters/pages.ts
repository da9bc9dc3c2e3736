import {
  T_SLBBoss1Rank_Table,
  T_SLBBoss2Rank_Table,
  T_SLBBoss3Rank_Table,
  T_SLBLuckyRank_Table,
} from '../../config/activities';
import { PropEnum } from '../../config/enums/items';
import { RequesetRoomState as Room } from '../../config/enums/status';
import { CONFIG } from '../../core/CONFIG';
import { ALL, gold } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { HistoryModel } from '../../core/model/HistoryModel';
import { SLBRankModel } from '../../core/model/SLBRankModel';
import { IconUtil } from '../../core/res/IconUtil';
import { Director } from '../../core/screens/Director';
import { gotoRoom } from '../../core/session/GlobalManager';
import { um } from '../../core/session/player';
import { nothing } from '../../core/ui/nothing';
import { Copies, Rows } from '../../core/ui/Rows';
import { popTips } from '../../core/ui/tips';
import { DARKENS, UIWrap } from '../../core/ui/UIWrap';
import { TimeUtil } from '../../core/util/TimeUtil';
import { getTimer as now } from '../../engine/clock';
import { Group } from '../../engine/display';
import { Scroller } from '../../engine/scroller';
import { group, picture, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventPage } from '../parts/EventPage';
import { PAGE } from '../parts/EventWindow';
import { Figure } from '../parts/Figure';
import { stillSize } from '../parts/stillSize';
import { GunHelp } from './GunHelp';
import { HEAD, HunterBoard } from './HunterBoard';
import { HUNTER_ROW, iconOf, nameOf } from './HunterRow';

const THEME = 'boss';
const { bar, barOn, words, ink, button } = wearing(THEME);
const fresh = (asked: number, model: SLBRankModel): boolean => asked >= 0 && now() - asked <= model.rFTimeConst;

// ── Which boss is worth most ─────────────────────────────────────────────────

/** How large each boss stands, and what the boards of the first three are for. */
const PODIUM = [
  { size: 0.68, award: 50004 },
  { size: 0.58, award: 50001 },
  { size: 0.58, award: 50002 },
  { size: 0.54, award: 0 },
  { size: 0.54, award: 0 },
];
const pictureOf = (boss: number, size: number): { key: string; scale: number } => {
  const key = boss ? IconUtil.getFishResById(boss).icon : '';
  return { key, scale: stillSize(key, size) };
};
const CellSkin = group({ width: 0, height: 0 }).with({
  icon: picture('', { middle: true }),
  nullLab: words('虚位以待', { centerX: 0, centerY: 0, size: 26 }),
});
class BossCell extends skinned(CellSkin) {
  fresh(boss: number, size: number): void {
    const { key, scale } = pictureOf(boss, size);
    this.icon.key = key;
    this.icon.scale.set(scale);
    this.nullLab.visible = !boss;
  }
}
export class ContestPage extends EventPage {
  private readonly db = this.addChild(new Figure({ art: 'slb_ani1', x: PAGE.width / 2, y: PAGE.height / 2 }));

  constructor() {
    super();
    const cells = PODIUM.map(({ award }, i) => {
      const cell = new BossCell();
      const name = words('', { middle: true, size: 25, bold: true })({});
      this.db.put(`r${i + 1}`, cell);
      if (!award) return { cell };
      this.db.put(`head${i + 1}`, picture(`goodsicon_${award}_png`, { middle: true, width: 54, height: 54 })({}));
      this.db.put(`mz${i + 1}`, name);
      return { cell, name };
    });
    this.hear(Id.SLBFirstInfoRes, ({ bossVoids }: AppMsg.SLBFirstInfoRes) => {
      this.isKept = true;
      for (const [place, { cell, name }] of cells.entries()) {
        const boss = bossVoids[place] ?? 0;
        cell.fresh(boss, PODIUM[place].size);
        if (name) name.text = boss ? nameOf(boss) : '';
      }
    });
  }
  override ask(): void {
    this.inquire({}, Id.SLBFirstInfoReq);
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.db.destroy();
    super.destroy();
  }
}

// ── Who won most from one catch ──────────────────────────────────────────────

const PRIZES = [T_SLBBoss1Rank_Table, T_SLBBoss2Rank_Table, T_SLBBoss3Rank_Table];
const TAB = { width: 146, height: HEAD - 8 };
const TabSkin = group(TAB, bar(ALL)).with({
  selBmp: barOn(ALL),
  iconBmp: picture('', { x: 30, centerY: 0, middle: true, scale: 0.42 }),
  nameLab: words('', { x: 55, width: 90, centerY: 0, size: 21, bold: true }),
  selLab: ink('', { x: 55, width: 90, centerY: 0, size: 21, bold: true }),
});
class BossTab extends skinned(TabSkin) {
  private readonly press = new UIWrap(this, ...DARKENS);

  setData(boss: number, isChosen: boolean, choose: () => void): void {
    this.iconBmp.key = iconOf(boss);
    this.nameLab.text = this.selLab.text = boss ? nameOf(boss) : '';
    this.selBmp.visible = this.selLab.visible = isChosen;
    this.nameLab.visible = !isChosen;
    this.press.onClick = () => !isChosen && choose();
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.press.destroy();
    super.destroy({ children: true });
  }
}
const DuelHead = group().with({
  tabGroup: group(),
  bossBmp: picture('', { x: 512, y: 34, middle: true }),
  totalLab: gold('', { x: 574, y: 6, size: 23, lineSpacing: 2 }),
  helpGroup: group({ x: 716, y: 8 }),
  gotoBtn: button('前往', { x: PAGE.width - 52, y: 34, width: 104, height: 62, size: 24 }),
});
class DuelHeadUI extends skinned(DuelHead) {}

const written = (score: number): string => CONFIG.reconvertCount(PropEnum.GOLD, score);

export class DuelPage extends HunterBoard {
  private readonly head = this.headGroup.addChild(new DuelHeadUI());
  private readonly tabs = new Copies(
    this.head.tabGroup,
    (i) => ({ x: (TAB.width + 6) * i }),
    () => new BossTab(),
  ).take(PRIZES.length);
  private readonly model = Director.getModelByKey(SLBRankModel);
  private bosses: readonly number[] = [];
  private totals: readonly number[] = [];
  private at = 0;

  constructor(close: () => void) {
    super(5, written, '', true);
    this.head.helpGroup.addChild(new GunHelp());
    this.bindClick(this.head.gotoBtn, () => {
      if (um().getRoomType() !== Room.HALL) popTips('已经在房间中');
      else if (gotoRoom(Room.ROOM4, false, true)) close();
    });
    this.hear(Id.SLBInfoRes, ({ bossVoids, scores }: AppMsg.SLBInfoRes) => {
      this.bosses = bossVoids;
      this.totals = scores.map(Number);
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
    this.inquire({}, Id.SLBInfoReq);
  }
  /** A board is kept for some minutes, for its boss only: the order may change. */
  private choose(at: number): void {
    this.at = at;
    const bossvoid = this.bosses[at] ?? 0;
    for (const [i, tab] of this.tabs.entries()) tab.setData(this.bosses[i] ?? 0, i === at, () => this.choose(i));
    const { key, scale } = pictureOf(bossvoid, 0.32);
    this.head.bossBmp.key = key;
    this.head.bossBmp.scale.set(scale);
    this.head.totalLab.text = `累计\n${written(this.totals[at] ?? 0)}`;
    if (!bossvoid) {
      this.showBoard([], []);
      return;
    }
    const known = this.model.getRankByIndex(at);
    if (known?.bossvoid === bossvoid && fresh(this.model.getRankTimeByIndex(at), this.model)) {
      this.showBoard(known.ranklist, PRIZES[at].getAllVo());
      return;
    }
    this.model.setRankTimeByIndex(at, now());
    // Who finds another's board there may come back for this one.
    this.isKept = false;
    this.inquire({ bossvoid }, Id.SLBBossRankReq);
  }
}

// ── Who was luckiest ─────────────────────────────────────────────────────────

const LUCK = 122;
const LEAST_GUN = 50_000_000;
export class LuckPage extends HunterBoard {
  private readonly model = Director.getModelByKey(SLBRankModel);

  constructor() {
    super(7, String, '倍');
    const text = `门槛2000倍，使用至少${CONFIG.reconvertHB(LEAST_GUN)}炮倍才可上榜~`;
    this.headGroup.addChild(words(text, { x: 10, y: 22, size: 23 })({}));
    this.headGroup.addChild(Object.assign(new GunHelp(), { x: PAGE.width - 60, y: 8 }));
    this.hear(Id.GetRankDataRes, (board: AppMsg.GetRankDataRes) => {
      this.model.setLuckRankData(board);
      this.tell(board);
    });
  }
  /** Where nobody has a place, the player's own line tells nothing. */
  private tell({ ranklist }: AppMsg.GetRankDataRes): void {
    this.showBoard(ranklist.length > 1 ? ranklist : [], T_SLBLuckyRank_Table.getAllVo());
  }
  override ask(): void {
    const known = this.model.getLuckRankData();
    if (known && fresh(this.model.getLuckRankTime(), this.model)) {
      this.tell(known);
      return;
    }
    this.model.setLuckRankTime(now());
    this.inquire({ rankType: LUCK }, Id.GetRankDataReq);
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
    if (!moments.length)
      this.addChild(
        nothing(words('本周还没有明星时刻', { size: 28 }), { x: PAGE.width / 2, y: PAGE.height / 2, middle: true })({}),
      );
  }
}
