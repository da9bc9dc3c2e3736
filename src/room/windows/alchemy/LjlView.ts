/*
 * Builds the furnace window, switches between its two pages and passes server answers on to them.
 * The tower page exists from the start and shares the furnace armature with the window; the board
 * page is made when its tab is first chosen. The mediator hears three messages and forwards each
 * through the view to the page concerned. While the tower plays, leaving its tab and closing the
 * window are both refused.
 */
import { PropEnum } from '../../../config/enums/items';
import { caption, chosen, plate } from '../../../core/kit';
import { PanelMediator } from '../../../core/screens/PanelMediator';
import { PanelView } from '../../../core/screens/PanelView';
import { UIBase } from '../../../core/UIBase';
import { fitIcon } from '../../../core/ui/fitIcon';
import { openRules } from '../../../core/ui/RuleView';
import { popTips } from '../../../core/ui/tips';
import { DARKENS } from '../../../core/ui/UIWrap';
import { type Container, Picture } from '../../../engine/display';
import { group, skinned } from '../../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../../proto';
import { bring, corner, help, scene } from '../scene';
import { LjlTab1View } from './LjlTab1View';
import { LjlTab2View } from './LjlTab2View';

/** What circles the furnace, and may come out of it. */
const GIFTS = [PropEnum.LOCK, PropEnum.FROZEN, PropEnum.GOLD_WARHEAD, PropEnum.BCALL, PropEnum.RAGE];
const GIFT = 76;
const RULES = [
  '1.在【魔龙禁区】【赛博秘境】【星河幻境】击杀BOSS有概率获得道具【内丹】，炮倍越高，掉落概率越大。',
  '2.使用【内丹】可开启五行聚炼炉，每次消耗三个内丹，开启后固定获得丹气值与道具奖励。',
  '3.丹气值用于进行炼丹阁排名，每日可领奖3次，丹气值越高层数越高，奖励越丰厚，重复楼层可重复领奖。',
  '4.每周获得总丹气值可进行总丹气值排名，排行榜每周一0点结算重置，排行奖励通过邮件发放。',
  '5.活动结算重置后【内丹】道具将会回收，请及时使用。',
].join('\n');

const tab = (y: number) => plate({ x: 104, y, width: 172, height: 70, color: 'blue' });
const LjlSkin = scene('ljl_ground_jpg', {
  dbGroup: group({ x: 330, y: 430 }),
  contentGroup: group({ width: 1280, height: 720 }),
  btn0: tab(112).with({ sel0: chosen, lab0: caption('炼丹阁', 28) }),
  btn1: tab(190).with({ sel1: chosen, lab1: caption('丹气榜', 28) }),
  helpBtn: help,
  corner,
});
class LjlUI extends skinned(LjlSkin, UIBase) {}

/** The alchemist's grotto: his furnace, his pagoda, and the week's board. */
export class LjlView extends PanelView<LjlUI> {
  private tower!: LjlTab1View;
  /**
   * Missing until the second tab is first opened, so its uses have to allow for undefined.
   */
  private board?: LjlTab2View;

  initView(): void {
    const ui = this.open(new LjlUI());
    ui.coverByBg();
    const furnace = bring('ljl', ui.dbGroup);
    for (const [i, itemId] of GIFTS.entries()) {
      const icon = Object.assign(new Picture(), { middle: true });
      fitIcon(icon, itemId, GIFT);
      // The furnace names its slots from 1, so the five gifts go into "1" to "5".
      furnace.put(`${i + 1}`, icon);
    }
    furnace.play('idle', 0);
    // Has to exist before `select(0)` below, which reads its `isPlaying` and puts it on show.
    this.tower = new LjlTab1View(furnace);
    ui.bindUIClick(ui.helpBtn, () => openRules(RULES));
    ui.bindUIClick(ui.btn0, () => this.select(0), this, ...DARKENS);
    ui.bindUIClick(ui.btn1, () => this.select(1), this, ...DARKENS);
    this.select(0);
  }
  private select(index: number): void {
    // The test of `parent` limits the refusal to a tower on show; one that is off the stage can
    // still be brought back while it plays.
    if (this.tower.isPlaying && this.tower.parent) {
      popTips('抽奖中稍后切换页签~');
      return;
    }
    const { sel0, sel1, contentGroup } = this.ui;
    sel0.visible = index === 0;
    sel1.visible = index === 1;
    // Takes the old page off without destroying it, so its state survives until the tab is chosen
    // again.
    contentGroup.removeChildren();
    const page: Container = index === 0 ? this.tower : (this.board ??= new LjlTab2View());
    contentGroup.addChild(page);
  }

  freshInfoData(info: AppMsg.LjlInfoRes): void {
    this.tower.setData(info);
  }
  startLottery(answer: AppMsg.LjlLottery): void {
    this.tower.lotteryBack(answer);
  }
  freshRankData(answer: AppMsg.GetRankDataRes): void {
    // A ranking answer that comes before the board page exists is dropped; the page asks for its
    // own when it is built.
    this.board?.showRankData(answer);
  }
  override closeView(then?: () => void): void {
    // A refused close doesn't pass `then` on, so whatever should follow the closing doesn't happen
    // either.
    if (this.tower.isPlaying) popTips('抽奖中稍后关闭~');
    else super.closeView(then);
  }
  override destroy(): void {
    // Only the chosen page hangs in the window, so both are destroyed by hand. Destroying the
    // tower also pays a prize still waiting for its animation.
    this.tower.destroy();
    this.board?.destroy({ children: true });
    super.destroy();
  }
}

export class LjlMediator extends PanelMediator<LjlView> {
  constructor(view: LjlView) {
    super(view, 'LjlMediator');
    // Answers to both state requests and refused orders arrive as `LjlInfoRes`; the tower tells
    // them apart by which of its orders is open.
    this.hear(Id.GetRankDataRes, (answer) => view.freshRankData(answer));
    this.hear(Id.LjlInfoRes, (info) => view.freshInfoData(info));
    this.hear(Id.LjlLottery, (answer) => view.startLottery(answer));
  }
}
