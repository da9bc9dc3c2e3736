/*
 * Runs the dragon ball window: two tabs, a picker over the ring, and one type of request that
 * recycles balls, opens an egg or calls the dragon. These deeds end in ask, which sends the cost
 * through the order; the mediator passes the answer to getAwardBack, which settles the order and
 * picks the show. Prizes of an egg or a call wait in egg and called until their show ends. While
 * they wait, no new request goes out and closeView does nothing.
 */
import { DRAGON_BALLS, PropEnum } from '../../../config/enums/items';
import { RoomGuideEnum as Step } from '../../../config/enums/status';
import { T_Item_Table } from '../../../config/general';
import { CONFIG } from '../../../core/CONFIG';
import type { Reward } from '../../../core/config/bag';
import { WON_WARHEAD } from '../../../core/guide/WeakGuideTips';
import { caption, chosen, gold, plate, well, words } from '../../../core/kit';
import { BossModel } from '../../../core/model/BossModel';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { _Notification_ } from '../../../core/notify';
import { Director } from '../../../core/screens/Director';
import { PanelMediator } from '../../../core/screens/PanelMediator';
import { PanelView } from '../../../core/screens/PanelView';
import { Order } from '../../../core/session/orders';
import { um } from '../../../core/session/player';
import { payOut } from '../../../core/session/prizes';
import { syncBagItem } from '../../../core/session/rewards';
import { UIBase } from '../../../core/UIBase';
import { HandUtils } from '../../../core/ui/HandUtils';
import * as UIUtil from '../../../core/ui/UIUtil';
import { DARKENS } from '../../../core/ui/UIWrap';
import { UseMultPropView } from '../../../core/ui/UseMultPropView';
import { group, picture, rect, skinned } from '../../../engine/skin';
import { AppMsg, MsgActionDefine as Id } from '../../../proto';
import { type Winnings, winningsOf } from '../../base/control/winnings';
import { offerPack } from '../offerPack';
import { corner, scene } from '../scene';
import { BigCall } from './BigCall';
import { Boss2CallView, EGG_PRICE, pointsShown, RING } from './Boss2CallView';
import { Boss2EcMediator, Boss2EcView } from './Boss2EcView';
import { Boss2RankView, CALLED, RECYCLED } from './Boss2RankView';
import { Boss2SelectView } from './Boss2SelectView';

/** What the request names instead of a ball. */
const [ALL_BALLS, EGG] = [0, 10];
/** What an answer brings. */
const [CALL, SMASH] = [1, 2];
/** Fewer of a ball go one by one. */
const SOME = 3;
const MOST = 5;

const tab = (x: number) => plate({ x, y: 106, width: 146, height: 70, color: 'blue' });
const Boss2UISkin = scene('boss2_ground_jpg', {
  tabGroup: group(),
  tab1Btn: tab(930).with({ tab1SelBmp: chosen, tab1Lab: caption('召唤', 28) }),
  tab2Btn: tab(1084).with({
    tab2SelBmp: chosen,
    tab2Lab: caption('排行', 28),
    redBmp: picture('alertPoint_png', { right: -6, top: -8, visible: false }),
  }),
  corner,
  select: group({ width: 1280, height: 720, visible: false }).with({
    selectShade: rect({ x: -640, y: -360, width: 2560, height: 1440, color: 0x140a2c, alpha: 0.8 }),
    selectGroup: group(RING),
    selectHint: well({ x: 390, y: 560, width: 400, height: 84 }).with({
      hintLab: words('点击龙珠进行回收', { centerX: 0, y: 12, size: 23 }),
      recoveryCountLab: gold('', { centerX: 0, y: 44, size: 25 }),
    }),
  }),
});
class Boss2UI extends skinned(Boss2UISkin, UIBase) {}

/** The seven dragon balls: handed in one by one they bring coins and open an egg, together they call the dragon. */
export class Boss2View extends PanelView<Boss2UI> {
  private readonly order = new Order();
  private callView!: Boss2CallView;
  private rankView?: Boss2RankView;
  private picker?: UseMultPropView;
  /**
   * Index i stands for the same ball here, in DRAGON_BALLS and in PLACES.
   */
  private readonly entries = DRAGON_BALLS.map((_, i) => new Boss2SelectView(i));
  /** So many points came early, with balls that are on their way to the server. */
  private early = 0;
  /** What the egg or the dragon brings, until it is seen. */
  private egg?: () => void;
  private called?: Winnings;
  private show?: BigCall;

  initView(): void {
    const ui = this.open(new Boss2UI());
    ui.coverByBg();
    ui.bindUIClick(ui.tab1Btn, () => this.changePage(0), this, ...DARKENS);
    ui.bindUIClick(ui.tab2Btn, () => this.changePage(1), this, ...DARKENS);
    // The page gets its deeds as callbacks, so costs and requests stay in this class. An egg is
    // paid for with 10 points, not with balls.
    this.callView = new Boss2CallView({
      touch: (index) => this.touch(index),
      choose: () => this.openSelect(true),
      call: () => this.call(),
      smash: () => this.ask([{ itemId: PropEnum.LZ_COUNT, count: EGG_PRICE }], EGG),
      exchange: () => Director.pushView(new Boss2EcMediator(new Boss2EcView())),
    });
    for (const [i, entry] of this.entries.entries()) {
      ui.selectGroup.addChild(entry);
      ui.bindUIClick(entry, () => this.touch(i, true), this, ...DARKENS);
    }
    // The shade has to take touches itself: a tap beside the balls closes the picker and doesn't
    // reach the keys beneath.
    ui.selectShade.eventMode = 'static';
    ui.selectShade.on('pointertap', () => this.openSelect(false));
    this.changePage(0);
  }
  private changePage(at: number): void {
    const { ui } = this;
    ui.tab1SelBmp.visible = at === 0;
    ui.tab2SelBmp.visible = at === 1;
    // The old page is taken off but not destroyed, so it can come back as it was; destroy has to
    // see to both pages.
    ui.tabGroup.removeChildren();
    if (at === 0) {
      ui.tabGroup.addChild(this.callView);
      return;
    }
    // Made at the first visit and then kept; its boards are asked anew whenever the tab is chosen.
    this.rankView ??= new Boss2RankView();
    ui.tabGroup.addChild(this.rankView);
    this.rankView.checkRank();
    ui.redBmp.visible = false;
  }
  freshAward(): void {
    // The call page is kept up to date even while the rankings hide it. A hidden picker can be
    // skipped, since openSelect refreshes it.
    this.callView.setProp();
    if (this.ui.select.visible) this.freshSelect();
  }
  showLZGuide(): void {
    this.callView.showLZGuide();
  }
  showRankData(answer: AppMsg.GetRankDataRes): void {
    // Before the rankings have been opened there is no board to fill, and the answer is dropped.
    this.rankView?.showRankData(answer);
  }

  // ── What the player does ───────────────────────────────────────────────────

  private openSelect(on: boolean): void {
    this.ui.select.visible = on;
    if (on) this.freshSelect();
  }
  private freshSelect(): void {
    for (const entry of this.entries) entry.freshStatus();
    const [points, eggs] = pointsShown();
    this.ui.recoveryCountLab.text = `回收积分 ${points}  可砸金蛋${eggs}次`;
  }
  /** Few balls of a kind go at once from the picker; for more the player says how many. */
  private touch(index: number, isPicked = false): void {
    const itemId = DRAGON_BALLS[index];
    const count = CONFIG.getPropNum(itemId);
    const record = T_Item_Table.getVoByKey(itemId);
    // A touch on the ring opens the number box even for a single ball; in the picker that takes 3
    // or more, while 1 or 2 send one off at once.
    if (!count) this.missing(`${index + 1}星龙珠数量不足`);
    else if (isPicked && count < SOME) this.recycle(itemId, 1);
    else if (record) {
      // One box is kept and refilled, and adding it again brings it to the top. The chosen number
      // comes back through the USE_MULT_PROP notification, which the mediator turns into recycle.
      if (this.picker) this.picker.setData(record, MOST);
      else this.picker = new UseMultPropView(record, MOST, '提炼');
      this.addChild(this.picker);
    }
  }
  private missing(text: string): void {
    offerPack(text, this.ui, () => this.leave());
  }
  recycle(itemId: number, num: number): void {
    // early must be set after ask, which resets it. Three balls add 3 points at once; if the
    // answer comes back empty, getAwardBack takes the same 3 off.
    if (!this.ask([{ itemId, count: num }], itemId, num)) return;
    this.early = num;
    syncBagItem([{ itemId: PropEnum.LZ_COUNT, count: num }]);
  }
  private call(): void {
    const cost = DRAGON_BALLS.map((itemId) => ({ itemId, count: 1 }));
    // A single kind at 0 stops the call, for the cost is one of each.
    if (cost.some(({ itemId }) => !CONFIG.getPropNum(itemId))) this.missing('龙珠数量不足，是否前往购买?');
    else this.ask(cost, ALL_BALLS);
  }
  private ask(cost: readonly Reward[], id: number, num?: number): boolean {
    const request = new AppMsg.WuKongGetAwardReq({ id, num });
    // The order comes last in the chain, so nothing is spent while a prize still waits to be seen.
    const isFree = !this.egg && !this.called && this.order.ask(cost, request, Id.WuKongGetAwardReq);
    // Clears the mark of an earlier recycling; otherwise an egg that is refused would take those
    // points away too.
    if (isFree) this.early = 0;
    else if (!this.order.isOpen) UIUtil.closeLoading();
    return isFree;
  }

  // ── What it brings ─────────────────────────────────────────────────────────

  getAwardBack({ isBig, getItems }: AppMsg.WuKongGetAwardRes): void {
    // Without prizes nothing was taken.
    this.order.end(!getItems.length);
    if (!getItems.length) {
      if (this.early) syncBagItem([{ itemId: PropEnum.LZ_COUNT, count: -this.early }]);
      return;
    }
    const items = getItems.map(({ itemId, count }) => ({ itemId, count: Number(count) }));
    if (isBig === SMASH) this.openEgg(items);
    else {
      // Recycling and calling change the rankings, an egg doesn't. The model's boards of both
      // types are dropped, and the red dot stays until the tab is opened.
      this.ui.redBmp.visible = true;
      Director.getModelByKey(BossModel).dropBoards(RECYCLED, CALLED);
      if (isBig === CALL) this.showCall(items);
      else {
        this.hideGuide(Step.LZ_STEP1);
        // payOut returns a function: here it runs at once, while openEgg keeps it until the egg
        // has opened.
        payOut(items)();
      }
    }
  }
  private openEgg(items: readonly Reward[]): void {
    this.hideGuide(Step.LZ_STEP2);
    // Stored before the act starts, so that ask and closeView are barred while the hammer falls.
    this.egg = payOut(items);
    this.callView.openEgg(() => this.showEgg());
  }
  private showEgg(): void {
    const { egg } = this;
    // Emptied before the call, so the end of the act and destroy can't both pay out the same egg.
    this.egg = undefined;
    egg?.();
  }
  private showCall(items: readonly Reward[]): void {
    this.hideGuide(CONFIG.lzGuide);
    this.called = winningsOf(um().getUserId(), items);
    this.show = this.addChild(new BigCall(items, () => this.endCall()));
  }
  private endCall(): void {
    const { called, show } = this;
    // Reached from the end of the show and from destroy. The fields are cleared first, so a second
    // run books nothing.
    this.called = this.show = undefined;
    called?.pay.book();
    show?.destroy();
    if (called?.items.some(({ itemId }) => CONFIG.isWarHead(itemId))) {
      _Notification_.send(NotifyEnum.WEAKGUIDE_TIPS, WON_WARHEAD);
    }
  }
  private hideGuide(step: number): void {
    // The hand of another step stays where it is; 0 means that no lesson is running.
    if (!CONFIG.lzGuide || CONFIG.lzGuide !== step) return;
    CONFIG.lzGuide = 0;
    HandUtils.clearHand(-1);
  }

  override closeView(then?: () => void): void {
    // Closing waits for the answer and for the shows. destroy doesn't wait, and so it settles what
    // is left.
    if (!this.order.isOpen && !this.egg && !this.called) super.closeView(then);
  }
  override destroy(): void {
    // The dragon's winnings are booked first. Then the call page goes, which stops the hammer's
    // act, and showEgg pays out an egg whose act was cut off. The page hangs in no parent while
    // the rankings are on, so it is destroyed by hand.
    this.endCall();
    this.callView.destroy();
    this.showEgg();
    this.order.leave();
    this.rankView?.destroy({ children: true });
    this.picker?.destroy();
    super.destroy();
    // The lesson isn't over: the finger goes back to the room's card.
    if (CONFIG.lzGuide) _Notification_.send(NotifyEnum.POP_GUIDE, CONFIG.lzGuide);
  }
}
export class Boss2Mediator extends PanelMediator<Boss2View> {
  constructor(view: Boss2View) {
    super(view, 'Boss2Mediator');
    // The number box and the room's guide speak through notifications, the server through hear.
    this.subscrib(NotifyEnum.USE_MULT_PROP, ({ id, num }: { id: number; num: number }) => view.recycle(id, num));
    this.subscrib(NotifyEnum.LZ_GUIDE, () => view.showLZGuide());
    this.hear(Id.WuKongGetAwardRes, (answer) => view.getAwardBack(answer));
    this.hear(Id.GetRankDataRes, (answer) => view.showRankData(answer));
  }
  freshAward(): void {
    this.getView().freshAward();
  }
}
