/*
 * Asks the server for one of two daily boards and shows the answer as a list, with the player's
 * own line below it. Opening the panel and picking a tab both lead to selectItem, which sets the
 * column title and sends the request. The answer comes back separately through the mediator, which
 * hands it to refreshUI.
 */
import { ALL, cross, gold, ink, panel, sheet, words } from '../../../core/kit';
import { NetManager } from '../../../core/net/NetManager';
import { PanelMediator } from '../../../core/screens/PanelMediator';
import { PanelView } from '../../../core/screens/PanelView';
import { UIBase } from '../../../core/UIBase';
import { HButtonBar } from '../../../core/ui/HButtonBar';
import { nothing } from '../../../core/ui/nothing';
import { RankList } from '../../../core/ui/RankList';
import { StringUtils } from '../../../core/util/StringUtils';
import { group, own, picture, scroller, skinned } from '../../../engine/skin';
import { AppMsg, MsgActionDefine } from '../../../proto';

const MOST = 100;
const PITCH = 70;
/**
 * The order matters: the bar gets the names in this order, and selectItem finds the board by its
 * index here.
 */
const TABS = [
  { name: '名人堂', rankType: 22, column: '今日击杀次数' },
  { name: '能核榜', rankType: 23, column: '能核' },
];

const place = { x: 20, centerY: 0 };
const BossFightRankItemSkin = group({ width: 640, height: 62 }).with({
  bg: picture('', ALL),
  medal: picture('', { x: 18, y: 4, height: 54, width: 54 }),
  placeLab: ink({ x: 34, centerY: 0, size: 26, bold: true }),
  vipBmp: picture('', { x: 110, y: 9, width: 44, height: 44 }),
  nameLab: ink({ x: 170, centerY: 0, size: 24 }),
  valueLab: ink({ x: 480, centerY: 0, size: 24, bold: true }),
});
/** A place on the board; it counts by where it stands, whatever its record says. */
class BossFightRankItemView extends skinned(BossFightRankItemSkin) {
  /**
   * The first three places have a ground and a medal of their own and show no number; the others
   * share the fourth ground. Rank 2 takes bossFight_rankItemBg2_png and bossFightRank_pai2_png,
   * while rank 7 is cut to 4 for the ground, has an empty medal key and shows 7 in white.
   */
  setData({ name, vipLevel, rankValue }: AppMsg.RankDataMessage, rank: number): void {
    const isGreat = rank <= 3;
    this.bg.key = `bossFight_rankItemBg${Math.min(rank, 4)}_png`;
    this.medal.key = isGreat ? `bossFightRank_pai${rank}_png` : '';
    // From the fourth on the ground is dark.
    for (const label of [this.placeLab, this.nameLab, this.valueLab]) label.color = isGreat ? 0x17407d : 0xffffff;
    this.placeLab.text = isGreat ? '' : rank;
    this.vipBmp.key = `cui_vipLv${vipLevel}_png`;
    this.nameLab.text = StringUtils.replaceStr(name);
    this.valueLab.text = `${rankValue}`;
  }
}

const BossFightRankSkin = panel('众神排行', 780, 600, {
  selectGroup: own(() => new HButtonBar(), { x: 70, y: 72 }),
  head: group(
    { x: 70, y: 136, width: 640, height: 32 },
    words('排名', place),
    words('玩家', { x: 170, centerY: 0 }),
  ).with({
    titleTips: words('', { x: 480, centerY: 0 }),
  }),
  list: scroller({ x: 70, y: 172, width: 640, height: 300 }),
  nullLab: nothing(words('暂无排名', { size: 28 }), { centerX: 0, y: 230, visible: false }),
  selfGroup: sheet({ x: 60, width: 660, height: 70, bottom: 32 }).with({
    selfPai: ink({ x: 24, centerY: 0, size: 24, bold: true }),
    vipBmp: picture('', { x: 120, y: 13, width: 44, height: 44 }),
    nameLab: ink({ x: 180, centerY: 0, size: 24 }),
    killLab: gold('', { x: 490, centerY: 0, size: 24 }),
  }),
  closeBtn: cross,
});
class BossFightRankUI extends skinned(BossFightRankSkin, UIBase) {}

/** The day's hunters of gods: who felled most, and who won most cores. */
export class BossFightRankView extends PanelView<BossFightRankUI> {
  private rows!: RankList<number>;

  initView(): void {
    const ui = this.open(new BossFightRankUI());
    // Has to exist before the first request leaves, since refreshUI puts the answers into it. The
    // bands are the places 1 to 100 themselves, the same numbers by which a row picks its ground
    // and medal.
    this.rows = new RankList(ui.list, {
      pitch: PITCH,
      page: 20,
      grows: true,
      bands: Array.from({ length: MOST }, (_, i) => i + 1),
      row: () => new BossFightRankItemView(),
    });
    const names = TABS.map(({ name }) => name);
    ui.selectGroup.setDefColor(0xcdebff, 0x6a2c00);
    ui.selectGroup.setData(names, this.selectItem, 0, 5);
    this.selectItem(0);
  }
  /**
   * An arrow function, because the button bar gets it as a bare callback and it still needs this
   * view.
   */
  private readonly selectItem = (tab: number): void => {
    const { rankType, column } = TABS[tab];
    this.ui.titleTips.text = column;
    NetManager.send(new AppMsg.GetRankDataReq({ rankType }), MsgActionDefine.GetRankDataReq);
  };
  /**
   * The list takes the whole answer and gives back the player's own record. Without one the lower
   * line stays as it was, while the hint for an empty board is still brought up to date.
   */
  refreshUI(answer: AppMsg.GetRankDataRes): void {
    const { ui, rows } = this;
    const own = rows.show(answer);
    ui.nullLab.visible = rows.isEmpty;
    if (!own) return;
    // A rank of 0 counts as not placed and shows the words instead, though the value is still
    // written.
    ui.selfPai.text = own.rank || '未上榜';
    ui.vipBmp.key = `cui_vipLv${own.vipLevel}_png`;
    ui.nameLab.text = own.name;
    ui.killLab.text = `${own.rankValue}`;
  }
}
export class BossFightRankMediator extends PanelMediator<BossFightRankView> {
  constructor(view: BossFightRankView) {
    super(view, 'BossFightRankMediator');
  }
  override onAdded(): void {
    this.hear(MsgActionDefine.GetRankDataRes, (answer: AppMsg.GetRankDataRes) => this.getView().refreshUI(answer));
    super.onAdded();
  }
}
