/*
 * Runs the gold card window: three tabs on the left, a page beside them, and a layer above for
 * shows. Pages are made when first chosen and kept until the window goes, so showContent just
 * swaps which one is on display. JPSLCtr hears the server's answers and passes them to the view,
 * which hands each to the page it concerns; a page that was never opened gets nothing. While a
 * page is playing, neither the tabs nor closeView respond. Purchases and a new day refresh the
 * dots, the card count and the packs.
 */
import { OTHER_DOTS } from '../../../config/eventList';
import { CenterEvent } from '../../../core/CenterEvent';
import { CONFIG } from '../../../core/CONFIG';
import { flyItems } from '../../../core/effects/itemFlights';
import { caption, chosen, plate } from '../../../core/kit';
import { RedPointModel } from '../../../core/model/RedPointModel';
import { EventCenter } from '../../../core/notify';
import { Director } from '../../../core/screens/Director';
import { PanelMediator } from '../../../core/screens/PanelMediator';
import { PanelView } from '../../../core/screens/PanelView';
import { um } from '../../../core/session/player';
import { UIBase } from '../../../core/UIBase';
import { openRules } from '../../../core/ui/RuleView';
import { type Container, Group, stage, toStage } from '../../../engine/display';
import { group, picture, skinned } from '../../../engine/skin';
import { removeTweens, tween } from '../../../engine/tween';
import { type AppMsg, MsgActionDefine as Id } from '../../../proto';
import { corner, help, scene } from '../scene';
import { JPSLInfoView } from './JPSLInfoView';
import { JPSLTab1View } from './JPSLTab1View';
import { JPSLTab2View } from './JPSLTab2View';
import { JPSLTab3View } from './JPSLTab3View';
import { GOLD_CARD, LUCKY_COIN } from './parts';

/**
 * The order is fixed: pageAt and checkRed take the tabs by these positions.
 */
const TABS = ['开牌赢奖', '积分夺榜', '金牌钜惠'];
/** From so many on a page has a dot: cards for the first, lucky coins for the second. */
const ENOUGH = { cards: 3, luck: 5 };
/**
 * A tuple through as const, so that checkRed can spread it into the arguments of getRed.
 */
const PACKS_RED = [OTHER_DOTS.goldCards, 1] as const;
const RULES = [
  '1.【金牌】道具可通过击杀【任意BOSS】获得，炮倍越高掉落概率与数量越高。',
  '2.【幸运币】可用于积分夺榜，通过开牌赢奖获得。',
  '3.【金牌祝福】道具可通过金牌钜惠礼包获得。',
  '4.开放期间，每日0点5分结算。',
].join('\n');

const TabSkin = plate({ width: 216, height: 82, color: 'blue' }).with({
  bgBmp: chosen,
  nameLab: caption('', 32),
  redBmp: picture('alertPoint_png', { right: 2, top: 2, visible: false }),
});
class JPSLTabItemView extends skinned(TabSkin) {
  select(on: boolean): void {
    this.bgBmp.visible = on;
  }
}

const JPSLSkin = scene('jpsl_ground_jpg', {
  tabGroup: group({ x: 130, y: 210 }),
  page: group({ x: 262, width: 1005, height: 720 }),
  helpBtn: help,
  corner,
});
class JPSLUI extends skinned(JPSLSkin, UIBase) {}

/**
 * What showContent and the playing check need of a page. The page of packs has no isPlaying, hence
 * the question mark.
 */
interface Page extends Container {
  playAni(): void;
  readonly isPlaying?: boolean;
}

/** Gold cards from the bosses: a hand that the jackpot pays, a board for the lucky coins that come along, and packs. */
export class JPSLView extends PanelView<JPSLUI> {
  private readonly tabs = TABS.map((_, i) => Object.assign(new JPSLTabItemView(), { x: -330, y: 110 * i }));
  /** Shows over the page, as large as the stage. */
  readonly shows = new Group();
  private cards?: JPSLTab1View;
  private board?: JPSLTab2View;
  private packs?: JPSLTab3View;
  private info?: JPSLInfoView;

  constructor(private readonly first = 0) {
    super();
  }
  initView(): void {
    // The first page asks for the pool with it.
    CONFIG.pogPlayIsOpen = true;
    const ui = this.open(new JPSLUI());
    ui.coverByBg();
    ui.bindUIClick(ui.helpBtn, () => openRules(RULES));
    // Grows with a tall stage and never shrinks below 1: a height of 900 gives 1.25, a height of
    // 600 gives 1.
    const scale = Math.max(1, stage.height / 720);
    // Added after the interface, so the shows lie above it; their origin is the middle of the
    // stage.
    this.addChild(Object.assign(this.shows, { x: stage.width / 2, y: stage.height / 2, scale }));
    this.tabs.forEach((tab, i) => {
      tab.nameLab.text = TABS[i];
      ui.tabGroup.addChild(tab);
      ui.bindUIClick(tab, () => this.isPlaying || this.showContent(i));
      // The tabs come in from the left one after another: the third waits 160 ms and arrives at
      // 310 ms.
      tween<Container>(tab)
        .wait(80 * i)
        .to({ x: 0 }, 150);
    });
    this.showContent(this.first);
    this.checkRed();
    // The method itself is registered with its owner, not a new arrow function, so that destroy
    // can name the same pair to remove it.
    EventCenter.addMsg(CenterEvent.BOUGHT, this.bought, this);
    EventCenter.addMsg(CenterEvent.NEW_DAY, this.bought, this);
  }
  /**
   * Serves a new day as well as a purchase, since both change the daily counts and perhaps the
   * items held. Pages not made yet are skipped.
   */
  private bought(): void {
    this.checkRed();
    this.cards?.freshProp();
    this.packs?.ask();
  }
  private get isPlaying(): boolean {
    return !!(this.cards?.isPlaying || this.board?.isPlaying);
  }

  private showContent(index: number): void {
    this.tabs.forEach((tab, i) => {
      tab.select(i === index);
    });
    const { page } = this.ui;
    // The old page leaves the display but stays in its field, so it comes back with its state.
    page.removeChildren();
    page.addChild(this.pageAt(index)).playAni();
  }
  private pageAt(index: number): Page {
    if (index === 1) return (this.board ??= new JPSLTab2View(() => this.checkRed()));
    if (index === 2) return (this.packs ??= new JPSLTab3View());
    return (this.cards ??= new JPSLTab1View(this));
  }
  checkRed(): void {
    const [cards, board, packs] = this.tabs;
    cards.redBmp.visible = CONFIG.getPropNum(GOLD_CARD) >= ENOUGH.cards;
    board.redBmp.visible = CONFIG.getPropNum(LUCKY_COIN) >= ENOUGH.luck;
    packs.redBmp.visible = Director.getModelByKey(RedPointModel).getRed(...PACKS_RED);
  }

  // ── What the cards ask for ─────────────────────────────────────────────────

  explain(): void {
    this.info ??= new JPSLInfoView();
    this.info.open();
  }
  /** Lucky coins fly to the page that they are for. */
  fresh(luck: number): void {
    this.checkRed();
    // Without new coins there is nothing to fly, but the dots above are still brought up to date,
    // as cards may have been spent.
    if (!luck) return;
    // The middle of the second tab, which is 216 by 82.
    const { x, y } = toStage(this.tabs[1], { x: 108, y: 41 });
    flyItems(luck, LUCKY_COIN, [stage.width / 2, stage.height / 2], [x, y], Director.getTopLayer(), um().getUserId());
  }

  // ── What the server answers ────────────────────────────────────────────────

  lotteryBack(answer: AppMsg.JPSLLotteryRes): void {
    this.cards?.startLottery(answer);
  }
  setRecode(news: AppMsg.PogLogRes): void {
    this.cards?.news.setRecode(news);
  }
  rankBack(answer: AppMsg.GetRankDataRes): void {
    this.board?.showRankData(answer);
  }
  scoreBack(answer: AppMsg.JPSLScoreLotteryRes): void {
    this.board?.setData(answer);
  }
  giftBack({ idState }: AppMsg.JPSLGiftRes): void {
    this.packs?.setData(idState);
  }

  override closeView(then?: () => void): void {
    // While a page plays, the call is dropped, and then is not called either.
    if (!this.isPlaying) super.closeView(then);
  }
  override destroy(): void {
    // Jackpot.ask reads this flag; once it is off, the pool is asked for without the log.
    CONFIG.pogPlayIsOpen = false;
    EventCenter.removeMsg(CenterEvent.BOUGHT, this.bought, this);
    EventCenter.removeMsg(CenterEvent.NEW_DAY, this.bought, this);
    for (const tab of this.tabs) removeTweens(tab);
    this.info?.destroy();
    // At most one page is on display, so the others would not go with the window's children and
    // are destroyed by hand.
    for (const page of [this.cards, this.board, this.packs]) page?.destroy();
    this.shows.destroy({ children: true });
    super.destroy();
  }
}

/**
 * Ties server messages to the view; the handlers live as long as the mediator keeps them, and the
 * view itself never listens to the network.
 */
export class JPSLCtr extends PanelMediator<JPSLView> {
  constructor(view: JPSLView) {
    super(view, 'JPSLCtr');
    this.hear(Id.JPSLLotteryRes, (answer) => view.lotteryBack(answer));
    this.hear(Id.PogPlayLogRes, (news: AppMsg.PogLogRes) => view.setRecode(news));
    this.hear(Id.GetRankDataRes, (answer) => view.rankBack(answer));
    this.hear(Id.JPSLScoreLotteryRes, (answer) => view.scoreBack(answer));
    this.hear(Id.JPSLGiftRes, (answer) => view.giftBack(answer));
  }
}
