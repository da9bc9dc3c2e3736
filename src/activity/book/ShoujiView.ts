/*
 * Shows the book as a full screen: tabs for two kinds of boss, a grid of cards, the bar of rewards
 * for all stars and a button that claims for many fish at once. The mediator sends that claim,
 * writes the answers into `ShoujiData` and lets the view redraw from there. After a claim,
 * `celebrate` keeps the payment in `due` while the cards shine. The end of the script, a change of
 * tab, another celebration or `destroy` runs it, whichever comes first, and it runs once.
 */
import { CONFIG } from '../../core/CONFIG';
import { ALL, carved, cross } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { type BoardItem, ShoujiData } from '../../core/model/ShoujiData';
import { ScreenFit } from '../../core/motion/ScreenFit';
import { after, all, first, moved, run, type Script } from '../../core/motion/script';
import { NotifyEnum } from '../../core/NotifyEnum';
import { NetManager } from '../../core/net/NetManager';
import { FullView } from '../../core/screens/FullView';
import { SimpleMediator } from '../../core/screens/SimpleMediator';
import { Order } from '../../core/session/orders';
import { payOut } from '../../core/session/prizes';
import { UIBase } from '../../core/UIBase';
import { LongList } from '../../core/ui/LongList';
import { ShoujiListItem } from '../../core/ui/ShoujiListItem';
import { themeTabs } from '../../core/ui/themeTabs';
import { DARKENS, UIWrap } from '../../core/ui/UIWrap';
import { group, own, picture, scroller, skinned } from '../../engine/skin';
import { removeTweens, tween } from '../../engine/tween';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { PageAwards } from './PageAwards';
import { SortDropdown } from './SortDropdown';

const THEME = 'catalogue';
const KINDS = ['首领', '精英首领'];
/** The letters of a tab: gold, and dark without a rim on the one that is chosen. */
const [RESTS, CHOSEN, BARE] = [0xf6cd53, 0x841103, -1];
const LEFT = 212;
const TOP = 118;
const [ACROSS, DOWN] = [ShoujiListItem.WIDTH + 20, ShoujiListItem.HEIGHT + 10];
const COLUMNS = 4;
/** The light of a new star reaches out of its card. */
const EDGE = 20;
/**
 * Time for each row the list moves down to the first new star: row 3 takes 300, row 0 none.
 */
const SCROLLS = 100;
/** A card that gets another fish meanwhile shines no longer. */
const PATIENCE = 3000;

const { button, outline } = wearing(THEME);
const ShoujiSkin = group().with({
  bg: picture('hall_bg_png'),
  shade: picture('cui_shade_png', { ...ALL, alpha: 0.7 }),
  content: group({ left: LEFT, right: 0, top: 0, bottom: 0 }).with({
    scroller: scroller({ left: 0, right: 20, top: TOP, bottom: 0 }).with({
      listGroup: group({ width: ACROSS * COLUMNS }),
    }),
    scrollerGp: own(() => new PageAwards(), { x: EDGE, y: 12 }),
  }),
  leftGp: group({ x: 16, top: 0, bottom: 0, width: LEFT - 20 }).with({
    titleBmp: carved('图鉴', 46, { centerX: 0, y: 22 }),
    getAllBtn: button('一键领取', { x: 92, bottom: 18, width: 184, height: 72, size: 27 }),
    toggleGroup: group({ x: 4, y: 174 }),
    sortDropdown: group({ x: 0, y: 104 }),
  }),
  btnClose: cross,
});
class ShoujiUI extends skinned(ShoujiSkin, UIBase) {}

/** A card of the grid: it leads to its fish. */
class GridCard extends ShoujiListItem {
  /**
   * The press handler is no child of the card, so `destroy` has to end it separately.
   */
  private readonly press = new UIWrap(this, ...DARKENS);
  constructor() {
    super();
    // The fish is read at the tap, not when the card is made, because the list gives its cards to
    // other fish as it scrolls.
    this.press.onClick = () => CONFIG.openSHoujiPopup(this.fishId);
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.press.destroy();
    super.destroy();
  }
}

/** The book of bosses: who was caught how often, and what that brings. */
export class ShoujiView extends FullView {
  private readonly ui = this.addChild(new ShoujiUI());
  private readonly tabs = themeTabs(THEME);
  /**
   * The cards the list has asked for so far, also those not on the stage now; `shine` looks
   * through them for the ones to light.
   */
  private readonly cards: GridCard[] = [];
  private readonly list: LongList<GridCard>;
  private kind = 1;
  /** Shows what new stars have paid. */
  private due?: () => void;
  private stop?: () => void;

  constructor() {
    super();
    const { scroller, listGroup } = this.ui;
    this.list = new LongList(scroller, listGroup, { step: DOWN, columns: COLUMNS, across: ACROSS }, () => {
      const card = new GridCard();
      this.cards.push(card);
      return card;
    });
  }
  /**
   * Sending the claim is left to `getAll`, so the view needs no order of its own. The tabs must be
   * filled before the first kind is selected, since `fresh` sets their red dots.
   */
  initView(getAll: (kind: number, fishIds: readonly number[]) => void): void {
    const { ui } = this;
    ui.coverByBg();
    ui.leftGp.x += ScreenFit.isLongScreen ? ScreenFit.longScreenOffetX : 0;
    ui.btnClose.right = 14;
    ui.btnClose.top = 10;
    ui.bindUIClick(ui.btnClose, () => this.closeView());
    ui.bindUIClick(ui.scrollerGp, () => this.takePage(), this, ...DARKENS);
    ui.bindUIClick(ui.getAllBtn, () => getAll(this.kind, ShoujiData.ins.claimable));
    this.tabs.setSkin(`look_${THEME}_tab_png`, `look_${THEME}_tabOn_png`, outline, BARE);
    this.tabs.setDefColor(RESTS, CHOSEN);
    // Tabs count from 0 and kinds from 1, hence the added 1 here and in `fresh`.
    this.tabs.setData(KINDS, (at) => this.setSelectByIndex(at + 1), 0, 90, 'v', true);
    ui.toggleGroup.addChild(this.tabs);
    ui.sortDropdown.addChild(
      new SortDropdown(ShoujiData.currentSort, (sort) => {
        // The sort is kept on `ShoujiData` itself, so it outlives this window and is still set
        // when the book opens again.
        ShoujiData.currentSort = sort;
        this.fresh();
      }),
    );
    this.setSelectByIndex(1);
  }
  private setSelectByIndex(kind: number): void {
    // A celebration still running is finished and paid first. Otherwise its script would go on
    // over the other kind's cards, with the list locked.
    this.due?.();
    this.kind = kind;
    this.ui.scroller.scrollV = 0;
    this.fresh(false);
  }
  private takePage(): void {
    // With no award due, a tap on the bar sends nothing.
    const { due } = this.ui.scrollerGp;
    if (due) NetManager.send({ pbIdx: due.pbIdx }, Id.GetBCTotalPbAwardReq);
  }

  /** Everything as the collection stands now. */
  fresh(animate = true): void {
    const { ui, tabs, kind } = this;
    const board = ShoujiData.ins.boardOfKind(kind);
    this.list.show(board);
    ui.scrollerGp.renderBar(animate);
    // The button looks at the kind on show, while the dots below are worked out for both kinds, so
    // a tab can point to something in the list that is hidden.
    ui.getAllBtn.visible = board.some(({ redDot }) => redDot);
    KINDS.forEach((_name, at) => {
      if (ShoujiData.ins.boardOfKind(at + 1).some(({ redDot }) => redDot)) tabs.setRedByIndex(at);
      else tabs.cancelRedByIndex(at);
    });
  }
  /** Fish have new stars; what they pay shows when their cards have shone, or when the player goes on before. */
  celebrate(fishIds: readonly number[], pay: () => void): void {
    // A second claim may be answered while the first still shines. Its payment has to be made
    // before `due` is overwritten, or it would be lost.
    this.due?.();
    const { scroller } = this.ui;
    // A finger that can't pull the list would open the fish beneath it.
    scroller.enabled = scroller.interactiveChildren = false;
    this.due = () => {
      // Cleared first, so a later call finds nothing to pay. The list is freed here and not in the
      // script, because the script may be stopped before its end.
      this.due = undefined;
      this.stop?.();
      scroller.enabled = scroller.interactiveChildren = true;
      pay();
    };
    this.stop = run(this.shine(fishIds), this.due);
  }
  /** The first of them comes into sight, and light breaks out of all. */
  private *shine(fishIds: readonly number[]): Script {
    const { scroller } = this.ui;
    const board = ShoujiData.ins.boardOfKind(this.kind);
    // The first of the fish at place 9 is in row 2. If none belongs to this kind, -1 / 4 rounds
    // down to -1 and the list doesn't move.
    const row = Math.floor(board.findIndex(({ fishId }) => fishIds.includes(fishId)) / COLUMNS);
    if (row >= 0) {
      // The row goes to the top of the view as far as the content allows; near the end of the list
      // it stops at the last full view.
      const scrollV = Math.max(0, Math.min(row * DOWN, scroller.contentHeight - scroller.height));
      removeTweens(scroller);
      yield moved(tween(scroller).to({ scrollV }, SCROLLS * row));
    }
    // Redrawn after the scrolling, so that the cards now in sight have their fish before they are
    // searched for the ones to light.
    this.fresh();
    const entries = new Map(board.map((entry): [number, BoardItem] => [entry.fishId, entry]));
    const lights = this.cards.flatMap((card) => {
      // A card without a parent isn't on the stage and gets no light; neither does a fish that has
      // no card in sight.
      const entry = card.parent && fishIds.includes(card.fishId) ? entries.get(card.fishId) : undefined;
      return entry ? card.playLvUpEff(entry) : [];
    });
    // Without lights the script ends here and the reward shows at once. Otherwise the wait ends
    // when all lights are done or after 3000, so a light that doesn't finish can't hold back the
    // payment.
    if (lights.length) yield first(all(...lights), after(PATIENCE));
  }

  override destroy(): void {
    // This pays what is waiting and unlocks the scroller, so it must run while the scroller still
    // exists.
    this.due?.();
    removeTweens(this.ui.scroller);
    this.tabs.destroy();
    this.ui.destroy();
    super.destroy();
    this.removeFromParent();
  }
}

export class ShoujiMediator extends SimpleMediator<ShoujiView> {
  private readonly order = new Order();

  constructor(view: ShoujiView) {
    super(view, 'ShoujiMediator');
  }
  override onAdded(): void {
    const view = this.getView();
    this.subscrib(NotifyEnum.FRESH_SHOUJI_MAINUI, () => view.fresh());
    this.subscrib(NotifyEnum.CLOSE_SHOUJI_MAINUI, () => view.closeView());
    this.hear(Id.GetBCTotalPbAwardRes, ({ pbIdx, propIds, propNums }: AppMsg.GetBCTotalPbAwardRes) => {
      // The bar reads this index to mark awards as taken, so it is set before the redraw. Items
      // and amounts are two lists matched by position, and they are paid at once, without a
      // celebration.
      ShoujiData.ins.pbIdx = pbIdx;
      view.fresh();
      payOut(propIds.map((itemId, i) => ({ itemId, count: Number(propNums[i]) })))();
    });
    this.hear(Id.GetManyFishTaskRes, ({ awardList }: AppMsg.GetManyFishTaskRes) => {
      this.order.end();
      // Fish that failed are left out of everything that follows: their level stays and they
      // neither shine nor pay. Levels are raised before `celebrate`, whose script redraws from
      // them.
      const paid = awardList.filter(({ success }) => success);
      for (const { fishId } of paid) ShoujiData.ins.upgradeLevelById(fishId);
      const pay = payOut(paid.flatMap(({ items }) => items));
      view.celebrate(
        paid.map(({ fishId }) => fishId),
        pay,
      );
    });
    view.initView((bossType, fishIds) => {
      // With nothing to claim, no order is opened.
      if (fishIds.length) this.order.ask([], { bossType, fishIds }, Id.GetManyFishTaskReq);
    });
  }
  override destroy(): void {
    // An order still waiting for its answer is left before the view goes.
    if (this.order.isOpen) this.order.leave();
    this.getView().destroy();
  }
}
