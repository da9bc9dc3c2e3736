/*
 * Shows the coins returned to a holder of the super card, or offers the card to who lacks it.
 * `fresh` picks one of the two groups and, for a holder, asks for the figures; the mediator passes
 * the answer to `setInfo`, which keeps them in fields and draws them. `take` checks those fields
 * before it sends a claim, and `taken` ends the order, clears the figures and pays. A purchase or
 * a new day runs `fresh` again.
 */
import { Goods } from '../../config/enums/goods';
import { PropEnum, ShopIndex } from '../../config/enums/items';
import { T_Shop_Table } from '../../config/general';
import { pairsOf } from '../../config/packs';
import { CenterEvent } from '../../core/CenterEvent';
import { CONFIG } from '../../core/CONFIG';
import { FilterEnmu } from '../../core/effects/FilterEnmu';
import { TweenTools } from '../../core/effects/TweenTools';
import { ALL, gold } from '../../core/kit';
import { cross, panel, wearing } from '../../core/kitThemes';
import { NotifyEnum } from '../../core/NotifyEnum';
import { NetManager } from '../../core/net/NetManager';
import { _Notification_, EventCenter } from '../../core/notify';
import { PanelMediator } from '../../core/screens/PanelMediator';
import { PanelView } from '../../core/screens/PanelView';
import type { Queue } from '../../core/screens/queues';
import { Order } from '../../core/session/orders';
import { superCardEnd } from '../../core/session/player';
import { payOut } from '../../core/session/prizes';
import { getShop } from '../../core/session/purchases';
import { UIBase } from '../../core/UIBase';
import { AwardRow } from '../../core/ui/AwardRow';
import { popTips } from '../../core/ui/tips';
import { DAY, TimeUtil } from '../../core/util/TimeUtil';
import { group, own, picture, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { themeTile } from '../parts/themeTile';

const THEME = 'month';
const CARD = Goods.SUPER_CARD;
/**
 * Stands in the text at the top, and serves as the limit whenever an answer brings none.
 */
const MOST = 50_000_000_000;
const BAR = 425;
/**
 * Least width of the fill, so that a small amount can still be seen on the bar.
 */
const LEAST = 36;
const TILE = 80;

const { caption, words, well, button, progress, fill } = wearing(THEME);
const AwardCell = themeTile(THEME, TILE);

const MonthZhaoCai = panel(
  '金币返还',
  820,
  500,
  {
    tipContentLab: words('', { centerX: 0, y: 78, size: 22 }),
    getGroup: group({ x: 40, y: 120, width: 740, height: 330 }, well(ALL)).with({
      iconBmp: picture('common_coins_png', { x: 120, y: 110, width: 120, height: 120, middle: true }),
      daysLab: words('', { right: 24, y: 20, size: 22 }),
      totalLab: gold('0', { x: 220, y: 46, size: 44 }),
      bar: progress({ x: 220, y: 112, width: BAR, height: 30 }).with({ fill: fill(BAR) }),
      progressLab: gold('', { x: 220, y: 150, size: 22 }),
      getBtn: button('', { x: 370, y: 256, width: 250, height: 74 }).with({
        tipLab: caption('明日可领', 28),
      }),
    }),
    lockGroup: group({ x: 40, y: 120, width: 740, height: 330 }, well(ALL)).with({
      lockLab: words('激活至尊月卡，享30天返还', { centerX: 0, y: 22, size: 24, bold: true }),
      awardLab: gold('', { centerX: 0, y: 64, size: 30 }),
      awardRow: own(() => new AwardRow(TILE + 8, () => new AwardCell()), { centerX: 0, y: 120 }),
      changeBtn: button('', { x: 370, y: 264, width: 250, height: 74 }).with({
        valueLab: caption('', 28),
      }),
    }),
    closeBtn: cross,
  },
  THEME,
);
class MonthZhaoCaiUI extends skinned(MonthZhaoCai, UIBase) {}

/** Part of what missed its fish comes back the next day, to who has the super month card. */
export class MonthZhaoCaiView extends PanelView<MonthZhaoCaiUI> {
  protected override readonly queues: readonly Queue[] = ['next'];
  /**
   * These three fields hold the last figures drawn; `take` and `taken` work from them.
   */
  private canTake = false;
  private coins = 0;
  private most = MOST;
  private readonly order = new Order();

  initView(): void {
    const ui = this.open(new MonthZhaoCaiUI());
    ui.tipContentLab.text = `未打中鱼的金币，次日按0.5%返还，单日最高可返金币${CONFIG.reconvertHB(MOST)}`;
    ui.bindUIClick(ui.getBtn, () => this.take());
    ui.bindUIClick(ui.changeBtn, () => getShop(CARD));
    // Draws an empty state first, so the labels and the bar have values before any answer arrives.
    this.setInfo({ code: 0, coin: 0, maxCoin: MOST });
    this.fresh();
    const good = T_Shop_Table.getVoById(CARD);
    // What follows fills only the offer, which stays without amounts if the shop has no such
    // entry.
    if (!good) return;
    const [[, coins] = [0, 0]] = pairsOf(good.firstAward);
    ui.awardLab.text = `立得${CONFIG.reconvertHB(coins)}金币，每日再得`;
    ui.awardRow.show(pairsOf(good.award).map(([itemId, count]) => ({ itemId, count })));
    ui.valueLab.text = `${good.price.split('_')[1]}点券购买`;
  }
  /** Offers the card, or tells what it has saved. */
  fresh(): void {
    // Both groups lie on the same spot, so exactly one of them may be visible.
    const { ui } = this;
    const end = superCardEnd();
    const isHeld = end > 0;
    ui.getGroup.visible = isHeld;
    ui.lockGroup.visible = !isHeld;
    // This label sits in the holder's group, so the negative number that comes out without a card
    // is not seen.
    ui.daysLab.text = `(${Math.floor((end - TimeUtil.getCurrTime()) / DAY)}天)`;
    // Only a holder has figures to ask for; the answer comes back through `setInfo`.
    if (isHeld) NetManager.send({}, Id.MonthZhaoCai);
  }
  setInfo({ code, coin, maxCoin }: Pick<AppMsg.MonthZhaoCai, 'code' | 'coin' | 'maxCoin'>): void {
    const { ui } = this;
    this.canTake = code === 1;
    this.coins = Number(coin);
    // A limit of 0, or one that is not a number, falls back to `MOST`, which also keeps the
    // division below from having 0 under it.
    this.most = Number(maxCoin) || MOST;
    const { most } = this;
    const [own, all] = [this.coins, most].map((amount) => CONFIG.reconvertCount(PropEnum.GOLD, amount));
    ui.totalLab.text = own;
    ui.progressLab.text = `${own}/${all}`;
    // Hidden at 0, because the least width would otherwise show a piece of bar for nothing.
    ui.fill.visible = this.coins > 0;
    // 10 of 50 billion gives 425 × 0.2 = 85. One billion would give 8.5 and is raised to 36, and
    // an amount above the limit stops at 425.
    ui.fill.width = Math.max(LEAST, BAR * Math.min(1, this.coins / most));
    ui.tipLab.text = this.canTake ? '点击领取' : '明日可领';
    // It still takes a tap, and says when to come again.
    ui.getBtn.filters = ui.iconBmp.filters = this.canTake ? null : FilterEnmu.getFilter(FilterEnmu.GRAY);
    // This runs with each new set of figures, so the old shake is stopped and the tilt it left is
    // undone before another may start.
    TweenTools.clearTween(ui.iconBmp);
    ui.iconBmp.angle = 0;
    if (this.canTake) TweenTools.shakeBubble(ui.iconBmp);
  }
  /**
   * The tests run from the widest reason to the narrowest: card ended, not yet due, nothing saved.
   * Only what passes all three is sent.
   */
  private take(): void {
    // Its card has ended meanwhile: the next one pays what is due.
    if (superCardEnd() <= 0) this.fresh();
    else if (!this.canTake) popTips('明日领取~');
    else if (this.coins <= 0) popTips('暂无累计金币可领~');
    else this.order.ask([], {}, Id.GetMonthZhaoCai);
  }
  taken({ code, coin }: AppMsg.GetMonthZhaoCai): void {
    // Ended before the code is looked at, so a refused claim does not leave the order open.
    this.order.end();
    if (code !== 1) {
      popTips('领取失败~');
      return;
    }
    // Empties the display without asking again, and keeps the limit that was last told. The code 0
    // also turns the button grey until new figures come.
    this.setInfo({ code: 0, coin: 0, maxCoin: this.most });
    // Pays the amount in the answer, not the one on display.
    payOut([{ itemId: PropEnum.GOLD, count: Number(coin) }])();
  }
  override closeView(then?: () => void): void {
    // The notice waits until the window has closed, and `then` follows it.
    super.closeView(() => {
      _Notification_.send(NotifyEnum.CHECK_DELAY_SHOP, ShopIndex.Gold);
      then?.();
    });
  }
  override destroy(): void {
    if (this.order.isOpen) this.order.leave();
    // The icon may still be shaking; the `?.` lets this pass if no window was opened.
    TweenTools.clearTween(this.ui?.iconBmp);
    super.destroy();
  }
}

export class MonthZhaoCaiCtr extends PanelMediator<MonthZhaoCaiView> {
  constructor(view: MonthZhaoCaiView) {
    super(view, 'MonthZhaoCaiCtr');
    this.hear(Id.MonthZhaoCai, (answer: AppMsg.MonthZhaoCai) => view.setInfo(answer));
    this.hear(Id.GetMonthZhaoCai, (answer: AppMsg.GetMonthZhaoCai) => view.taken(answer));
  }
  override onAdded(): void {
    super.onAdded();
    EventCenter.addMsg(CenterEvent.BOUGHT, this.renew, this);
    this.onNewDay(() => this.renew());
  }
  /**
   * After a purchase this swaps the offer for the figures; after midnight it asks for the new
   * day's.
   */
  private renew(): void {
    this.getView().fresh();
  }
  override destroy(): void {
    EventCenter.removeMsg(CenterEvent.BOUGHT, this.renew, this);
    super.destroy();
  }
}
