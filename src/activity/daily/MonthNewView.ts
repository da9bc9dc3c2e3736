/*
 * Shows the month card and the super card side by side, each with a button that sells the card or
 * claims today's reward. The view reads end times and taken flags from the session and hands each
 * `CardView` its state, price and two handlers. A claim goes out through the view's `Order`; the
 * mediator hears the answer, ends that order, marks the reward as taken, redraws and pays out.
 * Purchases and a new day lead to the same redraw, so `setData` is the one place where the
 * session's state becomes what is seen.
 */
import { Goods } from '../../config/enums/goods';
import { CoinChangeType, ShopIndex } from '../../config/enums/items';
import { T_Shop_Table } from '../../config/general';
import { pairsOf } from '../../config/packs';
import { CenterEvent } from '../../core/CenterEvent';
import { CONFIG } from '../../core/CONFIG';
import { TweenTools } from '../../core/effects/TweenTools';
import { ALL, gold } from '../../core/kit';
import { cross, panel, wearing } from '../../core/kitThemes';
import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_, EventCenter } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { PanelMediator } from '../../core/screens/PanelMediator';
import { PanelView } from '../../core/screens/PanelView';
import type { Queue } from '../../core/screens/queues';
import { Order } from '../../core/session/orders';
import { monthCardEnd, superCardEnd, um } from '../../core/session/player';
import { payOut } from '../../core/session/prizes';
import { getShop } from '../../core/session/purchases';
import { UIBase } from '../../core/UIBase';
import { AddBtn } from '../../core/ui/AddBtn';
import { AwardRow } from '../../core/ui/AwardRow';
import { countdown } from '../../core/ui/countdown';
import { LongPressTipsView } from '../../core/ui/LongPressTipsView';
import { RedTipsUitls } from '../../core/ui/RedTipsUitls';
import { DARKENS, UIWrap } from '../../core/ui/UIWrap';
import { setUsable } from '../../core/ui/usable';
import { TimeUtil } from '../../core/util/TimeUtil';
import { type Container, stage, toStage } from '../../engine/display';
import { group, own, picture, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { Figure } from '../parts/Figure';
import { themeTile } from '../parts/themeTile';

const THEME = 'month';
const [MONTH, SUPER] = [1, 2];
/** Shop entries: the month card, the same for newcomers, and the super card. */
const { MONTH_CARD: CARD, CHEAP_CARD: CHEAP, SUPER_CARD: BEST } = Goods;
/**
 * Days counted into the total that a card promises, on top of what it gives at once.
 */
const DAYS = 30;
const CARD_SIZE = { width: 424, height: 360 };
const TILE = 78;
/** How long a card still pays. */
const LEFT = 0xfffa00;

const { carved, caption, words, bar, well, button } = wearing(THEME);
const AwardCell = themeTile(THEME, TILE);

const CardSkin = group(CARD_SIZE, bar(ALL)).with({
  titleBmp: carved('', 34, { x: 26, y: 18 }),
  lastDayLab: words('', { right: 26, y: 26, size: 22, bold: true }),
  coinsBmp: picture('common_coins_png', { x: 26, y: 74, width: 64, height: 64 }),
  numLab: gold('', { x: 104, y: 76, size: 34 }),
  nowLab: words('购买立得', { x: 104, y: 114, size: 21 }),
  totalLab: words('', { right: 22, y: 111, size: 21 }),
  dailyLab: words('每日领取', { x: 26, y: 156, size: 22, bold: true }),
  addGroup: group({ x: 206, y: 135, scale: 0.95 }),
  awardRow: own(() => new AwardRow(TILE + 8, () => new AwardCell()), { x: 26, y: 192 }),
  buyBtn: button('', { x: 212, y: 316, width: 260, height: 70 }).with({
    btnLab: caption('', 28),
  }),
  getBmp: picture('cui_checkOn_png', { x: 350, y: 294, width: 44, height: 44, visible: false }),
});

/** One card: what it brings, and its reward of today. */
class CardView extends skinned(CardSkin) {
  /**
   * One wrapper for the card's whole life; `setData` only swaps its `onClick`, so a tap runs just
   * the latest handler.
   */
  private readonly press = new UIWrap(this.buyBtn);

  constructor(name: string, shopId: number) {
    super();
    const good = T_Shop_Table.getVoById(shopId);
    if (!good) return;
    this.addGroup.addChild(new AddBtn(CoinChangeType.COIN, 0, false));
    // Only the count of the first pair matters here, and an empty list counts as 0 coins.
    const [[, coins] = [0, 0]] = pairsOf(good.firstAward);
    const daily = pairsOf(good.award);
    // Only item 10001 adds to the daily coins; other items appear in the row but not in the total.
    // With 1000 coins at once and 200 a day, the total is 1000 + 30 × 200 = 7000.
    const dailyCoins = daily.reduce((sum, [itemId, count]) => sum + (itemId === 10001 ? count : 0), 0);
    this.titleBmp.text = name;
    this.numLab.text = `${CONFIG.reconvertHB(coins)}金币`;
    this.totalLab.text = `共得${CONFIG.reconvertHB(coins + DAYS * dailyCoins)}金币`;
    this.awardRow.show(daily.map(([itemId, count]) => ({ itemId, count })));
  }
  /** `end` is 0 without the card, and below 0 when it lasts for ever. */
  setData(end: number, isTaken: boolean, price: string, buy: () => void, take: () => void): void {
    // Whole days, rounded down: 216,000 seconds ahead is 2.5 days and shows as 2, and the last day
    // shows as 0. The floor at 0 keeps an end that has passed from giving a negative count.
    const days = Math.max(0, Math.floor((end - TimeUtil.getCurrTime()) / 86_400));
    const left = { text: end < 0 ? '永久' : `${days}天`, color: LEFT };
    this.lastDayLab.runs = end ? [{ text: '剩余:' }, left] : [];
    // Three states: without the card the price, with it the claim, and after the claim a word to
    // come back tomorrow.
    this.btnLab.text = end ? (isTaken ? '明日再领' : '领取奖励') : price;
    this.getBmp.visible = !!end && isTaken;
    // Only a held card whose reward is taken is blocked; a card not held must stay usable, or it
    // could not be bought.
    setUsable(this.buyBtn, !end || !isTaken);
    this.press.onClick = end ? take : buy;
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.press.destroy();
    super.destroy({ children: true });
  }
}

/**
 * Daily limit quoted in the full text of the third perk. That text is a function, so the amount is
 * formatted when the tip is opened.
 */
const MOST_BACK = 50_000_000_000;
/** What the cards unlock: in short, and in full under a finger. */
const PERKS: readonly [name: string, text: string, full: () => string][] = [
  ['自动开炮', '月卡：渔场内自动开炮', () => '购买超值月卡礼包后解锁，可在渔场内自动开炮'],
  ['智能挂机', '至尊月卡：渔场内智能挂机', () => '购买至尊月卡礼包后解锁，可在渔场内使用智能挂机功能'],
  [
    '金币返还',
    '至尊月卡：未打中鱼的金币\n次日返还0.5%',
    () =>
      `购买至尊月卡礼包后解锁，每日捕鱼未打中鱼的金币，将会在次日返还0.5%，每日返还上限${CONFIG.reconvertHB(MOST_BACK)}`,
  ],
];
/**
 * Columns start 364 apart and are 352 wide, which leaves 12 between them: x is 32, 396 and 760.
 */
const perk = ([name, text]: (typeof PERKS)[number], i: number) =>
  group(
    { x: 32 + 364 * i, y: 462, width: 352, height: 90 },
    well(ALL),
    gold(name, { centerX: 0, y: 6, size: 23 }),
    words(text, { left: 6, right: 6, y: 32, size: 21, align: 'center', lineSpacing: 1 }),
  );

const MonthCardNewUISkin = panel(
  '月卡',
  1150,
  590,
  {
    perk1: perk(PERKS[0], 0),
    perk2: perk(PERKS[1], 1),
    perk3: perk(PERKS[2], 2),
    dbGroup: group({ x: 142, y: 286 }),
    mCard: own(() => new CardView('超值月卡', CARD), { x: 252, y: 88 }),
    sCard: own(() => new CardView('至尊月卡', BEST), { x: 686, y: 88 }),
    bubble: group({ x: 704, y: 467, width: 84, height: 34, middle: true }, picture('shop_ribbon_png', ALL)).with({
      bubbleLab: carved('推荐', 20, { centerX: 0, centerY: -2 }),
    }),
    infoLab: gold('', { x: 272, y: 60, size: 22 }),
    closeBtn: cross,
  },
  THEME,
);
class MonthNewUI extends skinned(MonthCardNewUISkin, UIBase) {}

/**
 * The price is text with parts joined by `_`, and the second part is the amount: `a_98` reads as
 * 98.
 */
const priceOf = (shopId: number): string => `${T_Shop_Table.getVoById(shopId)?.price.split('_')[1]}点券购买`;

/** Two cards that pay every day for a month. */
export class MonthNewView extends PanelView<MonthNewUI> {
  protected override readonly queues: readonly Queue[] = ['next'];
  private readonly order = new Order();
  private readonly figure = new Figure({ art: 'yk', scale: 0.72 });

  initView(): void {
    const ui = this.open(new MonthNewUI());
    ui.dbGroup.addChild(this.figure);
    // The parts stand in the order of `PERKS`, because the index alone ties a part to its text.
    for (const [i, part] of [ui.perk1, ui.perk2, ui.perk3].entries()) {
      const [name, , full] = PERKS[i];
      ui.bindUIClick(part, () => this.explain(part, name, full()), this, ...DARKENS);
    }
    TweenTools.shakeBubble(ui.bubble);
    this.setData();
  }
  /**
   * Rereads everything from the session, so it may run at any time: on opening, after an answer, a
   * purchase or a new day, and when the offer runs out.
   */
  setData(): void {
    const { ui } = this;
    const user = um();
    const take = (type: number) => (): void => this.claim(type);
    const [month, best] = [monthCardEnd(), superCardEnd()];
    // The cheap entry is offered only to who has no month card, and only until `getMonthLeftSce`,
    // which is compared with the clock and so is a moment, not a length of time.
    const isCheap = !month && user.getMonthLeftSce() > TimeUtil.getCurrTime();
    // Price and purchase both use this one entry, so what the button shows is what it buys.
    const card = isCheap ? CHEAP : CARD;
    ui.mCard.setData(month, user.getIsMonthCardRwd(), priceOf(card), () => getShop(card), take(MONTH));
    ui.sCard.setData(best, user.getIsSuperMonthCardRwd(), priceOf(BEST), () => getShop(BEST), take(SUPER));
    ui.infoLab.visible = isCheap;
    if (!isCheap) return;
    const write = (seconds: number): string => `${TimeUtil.minSecondStr(seconds)}内特惠`;
    // When the time is up the card is drawn again, and with the moment passed it falls back to the
    // usual entry and hides this label.
    countdown(ui.infoLab, user.getMonthLeftSce(), write, () => this.setData());
  }
  /** Until the next touch. */
  private explain(part: Container, name: string, text: string): void {
    // The tip is one shared instance, placed at the middle of the part's upper edge in stage
    // coordinates.
    const tips = LongPressTipsView.instance;
    const { x, y } = toStage(part, { x: part.width / 2, y: 0 });
    tips.setNormalData(x, y, name, text);
    Director.getTopLayer().addChild(tips);
    // Listening in the capture phase lets the stage hear the press before the part under the
    // finger does, so a press anywhere closes the tip.
    stage.once('pointerdowncapture', this.hush);
  }
  /**
   * An arrow field keeps one reference, which `off` needs to find the listener again. `destroy`
   * calls it too, so neither tip nor listener outlives the window.
   */
  private readonly hush = (): void => {
    stage.off('pointerdowncapture', this.hush);
    LongPressTipsView.instance.removeFromParent();
  };
  private claim(type: number): void {
    // The end is read again at the tap, not taken from the last drawing. Any value but 0 passes,
    // so a card that lasts for ever can claim as well.
    if (type === SUPER ? superCardEnd() : monthCardEnd()) this.order.ask([], { type }, Id.GetMonthCardRwd);
    // It has ended while the window was open: the next one pays today.
    else this.setData();
  }
  answered(): void {
    this.order.end();
  }
  /** At once: a pond's shop may be waiting behind it. */
  override closeView(then?: () => void): void {
    this.leave();
    // Sent after leaving and before `then`, so listeners hear of it before the caller goes on.
    _Notification_.send(NotifyEnum.CHECK_DELAY_SHOP, ShopIndex.Gold);
    then?.();
  }
  override destroy(): void {
    // The window can go while a claim is still unanswered, and its order must not stay open.
    if (this.order.isOpen) this.order.leave();
    this.figure.destroy();
    TweenTools.clearTween(this.ui.bubble);
    this.hush();
    super.destroy();
  }
}

export class MohthNewCtr extends PanelMediator<MonthNewView> {
  constructor(view: MonthNewView) {
    super(view, 'MohthNewCtr');
    // The flag has to be set before `setData`, which reads it to block the button. The type in the
    // answer decides which card is marked, and `payOut` returns a function that is called at once.
    this.hear(Id.GetMonthCardRwd, ({ type, addItems }: AppMsg.GetMonthCardRwd) => {
      view.answered();
      if (type === SUPER) um().setIsSuperMonthCardRwd(1);
      else um().setIsMonthCardRwd(1);
      view.setData();
      payOut(addItems)();
      RedTipsUitls.refresh(RedTipsUitls.MONTHCARD);
    });
  }
  override onAdded(): void {
    super.onAdded();
    // Added with this method and this owner; `destroy` must name the same pair to take it off
    // again.
    EventCenter.addMsg(CenterEvent.BOUGHT, this.renew, this);
    this.onNewDay(() => this.renew());
  }
  /** A new card pays at once, wherever it was bought, and each pays again after midnight. */
  private renew(): void {
    // The red dot depends on the same state as the cards, so both are refreshed together.
    this.getView().setData();
    RedTipsUitls.refresh(RedTipsUitls.MONTHCARD);
  }
  override destroy(): void {
    EventCenter.removeMsg(CenterEvent.BOUGHT, this.renew, this);
    super.destroy();
  }
}
