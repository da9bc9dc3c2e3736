/*
 * Opens chests one at a time and shows the day's ranking beside them. A click asks the server
 * through the order; its answer is either paid out at once, if the player skips, or held in won
 * while a BoxOpening plays. Both ways end in seen, which reports the chest and asks the board anew
 * if the score may matter there. The order and won together say whether the panel is busy, and
 * that blocks a second chest, the skip switch and closing. When guided, a script points out the
 * board and the button and then opens a chest.
 */
import { type T_BG2Award, T_BG2Award_Table, T_BG2Rank_Table } from '../../../config/awards';
import { PropEnum } from '../../../config/enums/items';
import { CommonEnum, RoomGuideEnum as Section } from '../../../config/enums/status';
import { CONFIG } from '../../../core/CONFIG';
import type { Reward } from '../../../core/config/bag';
import { ActivityBtnBase } from '../../../core/entries/ActivityBtnBase';
import { Guide } from '../../../core/guide/Guide';
import { GuideForBase, placeOf } from '../../../core/guide/GuideForBase';
import { WON_WARHEAD } from '../../../core/guide/WeakGuideTips';
import { button, caption, carved, gold, plate, well, words } from '../../../core/kit';
import { after, run, type Script } from '../../../core/motion/script';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { NetManager } from '../../../core/net/NetManager';
import { _Notification_ } from '../../../core/notify';
import { Director } from '../../../core/screens/Director';
import { PanelMediator } from '../../../core/screens/PanelMediator';
import { PanelView } from '../../../core/screens/PanelView';
import { Order } from '../../../core/session/orders';
import { um } from '../../../core/session/player';
import { payOut } from '../../../core/session/prizes';
import { UIBase } from '../../../core/UIBase';
import { fitIcon } from '../../../core/ui/fitIcon';
import { fitAmount } from '../../../core/ui/fitText';
import { popTips } from '../../../core/ui/tips';
import { DARKENS } from '../../../core/ui/UIWrap';
import { readJson } from '../../../core/util/json';
import { group, own, picture, skinned } from '../../../engine/skin';
import { AppMsg, MsgActionDefine as Id } from '../../../proto';
import { type Winnings, winningsOf } from '../../base/control/winnings';
import { BracketBoard } from '../BracketBoard';
import { offerPack } from '../offerPack';
import { bring, corner, scene } from '../scene';
import { TierBubble } from '../TierBubble';
import { Boss3EcMediator, Boss3EcView } from './Boss3EcView';
import { BoxOpening } from './BoxOpening';
import { isScore, slotsOf } from './slots';

/**
 * Chests are what the button spends, pieces decide the red point on the exchange button, and
 * crystals get a bubble of their own.
 */
const { CHEST, CHEST_PIECE, CRYSTAL } = PropEnum;
const BOARD = 3;
const [DONE, SETTLING] = [0, 2];
const MOST_CRYSTALS = 3000;
/** The best chests of a day count. */
const COUNTED = 3;
/** So long a chest may take until another can be opened. */
const PATIENCE = 3000;
/** Only then its parts stand where they are pointed at. */
const POPPED_IN = 300;
/** It stands where the opening takes it from. */
const BOX = { x: 310, y: 400 };
/** So much room its well leaves for how many there are. */
const COUNT = { size: 28, width: 60 };
/** The prizes lie in an arc over it, along the round window. */
const ARC = [
  [132, 300],
  [170, 192],
  [260, 126],
  [360, 126],
  [450, 192],
  [488, 300],
].map(([x, y]) => ({ x, y }));

const Boss3AwardSkin = group({ width: 104, height: 96, middle: true }).with({
  awardBmp: picture('', { centerX: 0, y: 34, middle: true }),
  awardLab: gold('', { centerX: 0, bottom: 0, size: 21 }),
  outLab: well({ right: -10, top: -6, width: 54, height: 30 }).with({
    mustLab: words('必出', { centerX: 0, centerY: -1, size: 21 }),
  }),
});
/** A prize that a chest can hold. */
class Boss3AwardView extends skinned(Boss3AwardSkin) {
  constructor({ award, isMust, descPz, desc }: T_BG2Award) {
    super();
    fitIcon(this.awardBmp, award, 64);
    // The plain description serves where descPz is missing or empty.
    this.awardLab.text = descPz?.length ? CONFIG.reconvertDescPz(descPz) : desc;
    this.outLab.visible = isMust === 1;
  }
}

const Boss3UISkin = scene('boss3_ground_jpg', {
  boxGroup: group(BOX),
  awardGroup: group(),
  myNum: well({ x: 62, y: 569, width: 132, height: 70 }).with({
    boxBmp: picture(`goodsicon_${CHEST}_png`, { x: 8, centerY: 0, width: 50, height: 50 }),
    myNumLab: gold('', { x: 66, centerY: 0, size: COUNT.size }),
  }),
  startBtn: button('开启宝盒', { x: 318, y: 604, width: 236, height: 86, size: 36 }),
  skipBtn: well({ x: 448, y: 569, width: 134, height: 70 }).with({
    skipBox: picture('cui_check_png', { x: 14, centerY: 0 }),
    selectBmp: picture('cui_checkOn_png', { x: 14, centerY: 0, visible: false }),
    skipLab: words('跳过', { x: 66, centerY: 0, size: 26, bold: true }),
  }),
  boardTitle: carved('龙晶排行榜', 34, { x: 740, y: 78 }),
  myPropNumLab: gold('', { x: 934, y: 86, size: 24 }),
  board: own(
    () => new BracketBoard({ type: BOARD, bands: T_BG2Rank_Table.getAllVo(), places: 1000, page: 5, hint: true }),
    { x: 644, y: 128, width: 560, height: 432 },
  ),
  spECBtn: plate({ x: 790, y: 608, width: 230, height: 70, color: 'violet' }).with({
    ecLab: caption('碎片兑换', 28),
    redBmp: picture('alertPoint_png', { right: -6, top: -8 }),
  }),
  shopBtnGroup: group({ x: 990, y: 604 }),
  corner,
  bubble: own(() => new TierBubble()),
});
class Boss3UI extends skinned(Boss3UISkin, UIBase) {}

/** The dragon's chests: one after the other bursts open, and the best crystals of the day make a board. */
export class Boss3View extends PanelView<Boss3UI> {
  private readonly order = new Order(undefined, undefined, PATIENCE);
  private readonly shop = new ActivityBtnBase('RoomGiftButton', 1);
  private skips = false;
  /** The best chests that the board counts of the player. */
  private counted: readonly number[] = [];
  /** What the chest that opens holds. */
  private won?: Winnings;
  private opening?: BoxOpening;
  private guide?: GuideForBase;
  private stopGuide?: () => void;

  /**
   * With guided set, the lesson starts at the end of initView.
   */
  constructor(private guided: boolean) {
    super();
  }
  initView(): void {
    const ui = this.open(new Boss3UI());
    ui.coverByBg();
    bring('boss2_box', ui.boxGroup).play('boss2_box_idle', 0);
    ui.bindUIClick(ui.startBtn, () => this.start(), this, false, 1, [236, 86]);
    ui.bindUIClick(ui.skipBtn, () => this.skip(), this, ...DARKENS);
    ui.bindUIClick(ui.spECBtn, () => Director.pushView(new Boss3EcMediator(new Boss3EcView())), this, ...DARKENS);
    ui.shopBtnGroup.addChild(this.shop);
    this.createBoxAward();
    this.freshProp();
    // The board may have an entry of the player at hand already; if not, count waits for
    // showRankData.
    this.count(ui.board.ask());
    if (this.guided) this.stopGuide = run(this.lead());
  }
  private createBoxAward(): void {
    const { ui } = this;
    // The order of the table picks the place on the arc, which has room for six prizes.
    for (const [i, row] of this.prizes.entries()) {
      const tile = ui.awardGroup.addChild(Object.assign(new Boss3AwardView(row), ARC[i]));
      // For crystals the bubble names just the highest amount, 3000, and not the tiers of the row.
      const amounts = row.award === CRYSTAL ? [MOST_CRYSTALS] : row.count;
      const tiers = amounts.map((count) => ({ itemId: row.award, count }));
      ui.bubble.explain(tile, tiers);
    }
  }
  private get prizes(): T_BG2Award[] {
    // Rows without an item are left out. The tiles and the slots of an opened chest draw on this
    // same list.
    return T_BG2Award_Table.getAllVo().filter(({ award }) => award > 0);
  }
  freshProp(): void {
    fitAmount(this.ui.myNumLab, `x${CONFIG.getPropNum(CHEST)}`, COUNT.size, COUNT.width);
    // The red point shows as soon as the pieces pay for one chest.
    this.ui.redBmp.visible = CONFIG.getPropNum(CHEST_PIECE) >= CONFIG.boss3ECCount;
  }
  showRankData(answer: AppMsg.GetRankDataRes): void {
    this.count(this.ui.board.show(answer));
  }
  private count(mine?: AppMsg.RankDataMessage): void {
    // Without an entry the scores known so far stay as they are.
    if (!mine) return;
    // The scores come as JSON text in the entry; text that yields no list counts as no scores.
    this.counted = readJson<number[]>(mine.otherParam) ?? [];
    // The sum is spelled out from two scores on: 2500 and 1800 show as 2500+1800, while a single
    // one leaves the label empty.
    this.ui.myPropNumLab.text = this.counted.length > 1 ? this.counted.join('+') : '';
  }

  // ── A chest ────────────────────────────────────────────────────────────────

  private get isBusy(): boolean {
    // The order covers the time from the request to the answer, won the time from the answer to
    // the end of the opening. Either alone would leave a gap in which a second chest could be
    // asked for.
    return this.order.isOpen || this.won !== undefined;
  }
  private skip(): void {
    // The switch is read when the answer arrives, so it must not turn while a chest is under way.
    if (this.isBusy) {
      popTips('抽奖进行中,请稍后再试~');
      return;
    }
    this.skips = !this.skips;
    this.ui.selectBmp.visible = this.skips;
  }
  private start(): void {
    // Being busy is checked first, so that a click during the opening of the last chest brings no
    // offer to buy more.
    if (this.isBusy) popTips('不要疯狂点击哦');
    else if (!CONFIG.getPropNum(CHEST)) offerPack('龙族宝盒数量不足，是否前往购买?', this.ui, () => this.leave());
    else {
      const request = new AppMsg.OpenDragonBoxReq({ propNum: 1 });
      // The chest is named to the order as its cost, and openDragonBoxBack tells the order whether
      // the opening failed.
      this.order.ask([{ itemId: CHEST, count: 1 }], request, Id.OpenDragonBoxReq);
    }
  }
  openDragonBoxBack({ status, getItems }: AppMsg.OpenDragonBoxRes): void {
    // Ended before the status is looked at further, because isBusy would otherwise hold the panel
    // after a failure too.
    this.order.end(status !== DONE);
    if (status !== DONE) {
      popTips(status === SETTLING ? '零点服务器结算中,请稍后再试~' : '开启失败,请检查网络~');
      return;
    }
    // The amounts are turned into plain numbers here, since seen adds them up starting from 0.
    const items = getItems.map(({ itemId, count }) => ({ itemId, count: Number(count) }));
    // With skipping on, won is not set and no BoxOpening is made: payOut gives back a function
    // that is called on the spot, and seen follows when it is through.
    if (this.skips) {
      payOut(items, { after: () => this.seen(items) })();
      return;
    }
    // An answer that came late may still be on show: what it brought is his before the next one.
    this.endOpening();
    // From here on the panel is busy again. The winnings are held back and booked in endOpening,
    // whether the player closes the opening or the panel goes first.
    this.won = winningsOf(um().getUserId(), items);
    this.opening = this.addChild(new BoxOpening(slotsOf(items, this.prizes), () => this.endOpening()));
    this.ui.boxGroup.visible = false;
  }
  private endOpening(): void {
    const { won, opening } = this;
    // Both fields are emptied before anything else happens. A second call, such as the one from
    // destroy, then finds no winnings and books nothing twice.
    this.won = this.opening = undefined;
    opening?.destroy();
    this.ui.boxGroup.visible = true;
    if (!won) return;
    won.pay.book();
    this.seen(won.items);
  }
  private seen(items: readonly Reward[]): void {
    // Sent for a watched chest and a skipped one alike.
    NetManager.send({ code: CommonEnum.AUTO_POP_GIFT }, Id.CommonStatus);
    // All crystals of the chest make one score, 0 if there are none. With 3000, 2000 and 1000
    // counted, a score of 1500 beats the last and the board is asked again; a score of 1000 beats
    // none and the board is left alone.
    const score = items.filter(isScore).reduce((sum, { count }) => sum + count, 0);
    // A better chest moves the player on the board; until enough are counted, any does.
    const isCounted = this.counted.length < COUNTED || this.counted.some((one) => score > one);
    // When the opening is skipped this runs as a callback of payOut, and a panel that is gone by
    // then must not ask its board.
    if (isCounted && !this.destroyed) this.ui.board.ask(true);
    if (items.some(({ itemId }) => CONFIG.isWarHead(itemId)))
      _Notification_.send(NotifyEnum.WEAKGUIDE_TIPS, WON_WARHEAD);
  }

  // ── The lesson goes on here ────────────────────────────────────────────────

  private *lead(): Script {
    const { ui } = this;
    // Kept in a field so that destroy can take the guide away if the lesson is cut short.
    const guide = (this.guide = Director.getTopLayer().addChild(new GuideForBase()));
    yield after(POPPED_IN);
    const prizes = '龙晶排行榜,每天开奖最高\n可赢金弹头与宝盒';
    yield guide.step({ words: prizes, side: 'right', below: true }, placeOf(ui.board.scroll));
    yield guide.step({ words: '点击开宝箱,获得丰厚奖励', side: 'left' }, placeOf(ui.startBtn));
    // The guide goes first, then the section is reported as ended, and only then is a chest
    // opened. That goes through start, so a player without chests gets the offer here as well.
    guide.destroy();
    Guide.sendEndById(Section.BOSS2);
    this.start();
  }

  override closeView(then?: () => void): void {
    // While a chest is under way the call does nothing, and the callback is not run either.
    if (!this.isBusy) super.closeView(then);
  }
  override destroy(): void {
    // The script stops first, so that it cannot go on to open a chest in a closing panel. Then
    // endOpening books what is still held; it may ask the board through seen, which is why the
    // board is destroyed after it.
    this.stopGuide?.();
    this.guide?.destroy();
    this.endOpening();
    this.order.leave();
    this.shop.destroy();
    this.ui.board.destroy();
    super.destroy();
  }
}
export class Boss3Mediator extends PanelMediator<Boss3View> {
  constructor(view: Boss3View) {
    super(view, 'Boss3Mediator');
    this.hear(Id.OpenDragonBoxRes, (answer) => view.openDragonBoxBack(answer));
    this.hear(Id.GetRankDataRes, (answer) => view.showRankData(answer));
  }
  freshAward(): void {
    // The counts of chests and pieces are read afresh from the bag.
    this.getView().freshProp();
  }
}
