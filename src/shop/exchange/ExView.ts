/*
 * Runs the exchange screen, where fish tickets are traded for goods. ExMediator asks the server
 * for the stock, and the answer reaches ExView.initData, which keeps it and draws the current tab.
 * Every list is derived anew from the goods table, the stock map and canEx1, so a change to these
 * shows after the next changePage, fill or fresh. A tap on a good ends in choose, which either
 * refuses with a reason or opens the confirmation. When a good was had, the FRESH_EXVIEW
 * notification brings its id back to exchanged, which corrects the stock without asking the server
 * again.
 */
import { ShopIndex } from '../../config/enums/items';
import { type T_Ex, T_Ex_Table, T_Item_Table } from '../../config/general';
import { CONFIG } from '../../core/CONFIG';
import { ALL, carved, gold, plate, words } from '../../core/kit';
import { HistoryModel } from '../../core/model/HistoryModel';
import { UserModel } from '../../core/model/UserModel';
import { NotifyEnum } from '../../core/NotifyEnum';
import { NetManager } from '../../core/net/NetManager';
import { _Notification_ } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { FullView } from '../../core/screens/FullView';
import { SimpleMediator } from '../../core/screens/SimpleMediator';
import { Language } from '../../core/text/Language';
import { UIBase } from '../../core/UIBase';
import { ButtonBar } from '../../core/ui/ButtonBar';
import { askPlayer, tellPlayer } from '../../core/ui/dialogs';
import { IconLongPress } from '../../core/ui/LongPress';
import { nothing } from '../../core/ui/nothing';
import { Copies, Rows } from '../../core/ui/Rows';
import { TitleUI } from '../../core/ui/TitleUI';
import { popTips } from '../../core/ui/tips';
import * as UIUtil from '../../core/ui/UIUtil';
import { DARKENS } from '../../core/ui/UIWrap';
import { DateUtils } from '../../core/util/DateUtils';
import { group, picture, row, scroller, skinned } from '../../engine/skin';
import { ease, removeTweens, tween } from '../../engine/tween';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { type Offer, Recommended, SIZE, showGood, stockText } from './Recommended';

/** This good is given once to each player. */
const ONCE = 29;
/**
 * Marks a good as not to be listed, both as its sort in the table and as its stock from the
 * server.
 */
const HIDDEN = -1;
/**
 * Two full rows of three, which is the height that SIZE in Recommended allows for.
 */
const RECOMMENDED = 6;
const ACCENT = 0xfb8f20;

const ExItem = group({ width: 250, height: 280 }).with({
  ground: picture('shop_card_png', { ...ALL, borders: { left: 26, right: 26, top: 120, bottom: 120 } }),
  colorBg: picture('', { centerX: 0, y: 18, width: 132, height: 132 }),
  iconBmp: picture('', { x: 125, y: 84, middle: true }),
  lastNumLab: words('', { centerX: 0, y: 151, size: 21 }),
  nameLab: words('', { left: 0, right: 0, y: 176, size: 23, bold: true, align: 'center', outline: 0x17569c }),
  vipGroup: group({ x: 6, y: 8, width: 84, height: 34 }, picture('cui_glass_png', { borders: 15, ...ALL })).with({
    vipLab: gold('', { centerX: 0, centerY: -1, size: 22 }),
  }),
  buttomBg: plate({ color: 'green', width: 204, height: 60, centerX: 0, bottom: 16 }).with({
    price: row({ centerX: 0, centerY: -3, height: 38, gap: 4, across: 'middle' }).with({
      ticketBmp: picture('common_ticket_png', { width: 38, height: 38 }),
      priceLab: carved('', 26, { outline: 0x0b6330 }),
    }),
  }),
});
/** A good for fish tickets. */
export class ItemExView extends skinned(ExItem, UIBase) {
  /**
   * Set after construction by whoever makes the cell, hence the optional call in the constructor.
   */
  onTap?: (good: T_Ex) => void;
  private good!: T_Ex;
  private readonly press = new IconLongPress(this.iconBmp);

  constructor() {
    super();
    this.width = 250;
    this.height = 280;
    // The good is read at the moment of the tap, so a cell that setData has filled again reports
    // its new good.
    this.bindUIClick(this.buttomBg, () => this.onTap?.(this.good), this, ...DARKENS);
  }
  setData(offer: Offer): void {
    const { good } = offer;
    this.good = good;
    const { itemId, bgColor, vip } = good;
    this.nameLab.text = Language.getText(good.name);
    this.priceLab.text = `${good.price}`;
    // A colour outside 1 to CONFIG.maxItemBg falls back to the first ground: 0 gives
    // cui_bigItembg1_png.
    this.colorBg.key = `cui_bigItembg${bgColor >= 1 && bgColor <= CONFIG.maxItemBg ? bgColor : 1}_png`;
    this.vipGroup.visible = vip > 0;
    this.vipLab.text = `VIP ${vip}`;
    this.lastNumLab.text = stockText(offer);
    // An id that the item table doesn't know is replaced by 0, so no unknown id gets to the tips.
    this.press.setTips(T_Item_Table.getVoByKey(itemId) ? itemId : 0);
    showGood(this.iconBmp, good, 100);
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.press.destroy();
    super.destroy();
  }
}
const Recode = group({ width: 1040, height: 92 }, picture('cui_row_png', { borders: 16, ...ALL })).with({
  timeLab: words('', { x: 30, centerY: 0, size: 24 }),
  nameLab: gold('', { x: 300, centerY: 0, size: 26 }),
  phone: words('', { right: 30, centerY: 0, size: 24 }),
});
class ItemExRecodeView extends skinned(Recode) {
  /**
   * A record is a triple of strings: the id of the good, the phone and the time. An empty time
   * leaves the label blank, and an unknown good takes the name of text 0.
   */
  setData([exId, phone, time]: readonly string[]): void {
    this.timeLab.text = time ? DateUtils.format7(Number(time)) : '';
    this.nameLab.text = Language.getText(T_Ex_Table.getVoByKey(Number(exId))?.name ?? 0);
    this.phone.text = phone;
  }
}

const HEAD = 76;
/**
 * Also the y at which the list comes to rest in changePage, so the layout and the tween must share
 * it.
 */
const TOP = 90;
const ExUI = group().with({
  bg: picture('hall_bg_png'),
  shade: picture('cui_shade_png', { ...ALL, alpha: 0.72 }),
  tuijianGroup: group({ left: 186, right: 0, top: HEAD, bottom: 0 }),
  scroller: scroller({ left: 206, right: 6, top: TOP, bottom: 4 }).with({ listGroup: group() }),
  tipsLab: nothing(words('暂无兑换记录', { size: 30 }), { centerX: 90, centerY: 20, visible: false }),
});
class ExViewUI extends skinned(ExUI, UIBase) {}

/** Things to be had for fish tickets, and what was had. */
export class ExView extends FullView {
  private readonly ui = this.addChild(new ExViewUI());
  private readonly title = this.addChild(new TitleUI());
  private readonly tabs = this.addChild(new ButtonBar());
  private readonly player = Director.getModelByKey(UserModel);
  /**
   * Four cells in a row: the sixth (i = 5) stands at x 262 * 1 + 6 = 268 and y 292 * 1 + 6 = 298.
   * The cells share listGroup with the records, so changePage has to empty one when it shows the
   * other.
   */
  private readonly goods = new Copies(
    this.ui.listGroup,
    (i) => ({ x: 262 * (i % 4) + 6, y: 292 * Math.floor(i / 4) + 6 }),
    () => Object.assign(new ItemExView(), { onTap: (good: T_Ex) => this.choose(good) }),
  );
  private readonly recommended = this.ui.tuijianGroup.addChild(new Recommended((good) => this.choose(good)));
  private readonly records = new Rows(this.ui.listGroup, 100, () => new ItemExRecodeView());
  /**
   * How many are left, by the id of the good in T_Ex_Table. The itemId in the server's answer
   * serves as this key; it isn't matched with the itemId of a good.
   */
  private readonly stock = new Map<number, number>();
  /** Unknown until the server tells what there is: nothing is listed before. */
  private canEx1?: boolean;
  /**
   * 0 shows what is recommended, 1 all listed goods, 2 the history.
   */
  private tab = 0;

  initView(): void {
    this.ui.coverByBg();
    const { recommended } = this;
    const { width, height } = this.ui.tuijianGroup;
    // The recommended goods shrink to fit the height but never grow. In a group 550 high the scale
    // is 550 / 612, about 0.9, and they start at y 0; with height to spare they are centred, at
    // most 24 down.
    const scale = Math.min(1, height / SIZE.height);
    recommended.scale.set(scale);
    recommended.position.set((width - SIZE.width * scale) / 2, Math.min(24, (height - SIZE.height * scale) / 2));
    this.title.initData('exui_title_png', () => this.closeView(), false);
    this.tabs.y = 82;
    this.tabs.setData(['tab_font15_png', 'tab_font13_png', 'tab_font10_png'], (tab) => this.changePage(tab));
  }
  initData({ kucun, canEx1 }: AppMsg.ExInfoRes): void {
    // Both the stock and canEx1 must be in place before changePage, as the lists are built from
    // them. It is called with the current tab, so a tab chosen during the wait stays.
    this.canEx1 = canEx1 === 1;
    for (const { itemId, count } of kucun) this.stock.set(itemId, Number(count));
    this.changePage(this.tab);
  }

  private changePage(tab: number): void {
    this.tab = tab;
    // toReversed makes a copy, so the history in the model keeps its own order. On the other tabs
    // the empty array clears the rows.
    const records = tab === 2 ? Director.getModelByKey(HistoryModel).getExHistory().toReversed() : [];
    // Records of goods that are gone from the table are dropped, and the hint about an empty
    // history goes by what remains.
    const known = records.filter(([exId]) => T_Ex_Table.getVoByKey(Number(exId)));
    this.records.show(known as string[][]);
    this.ui.tipsLab.visible = tab === 2 && !known.length;
    if (tab === 0) this.recommended.open(this.offers(true));
    else this.recommended.close();
    // Runs on every tab: away from tab 1 it takes no cells and so clears the goods out of the
    // shared group.
    this.fill();
    const { scroller } = this.ui;
    // Without a list it would only lie over what is recommended, and take its taps.
    scroller.visible = tab !== 0;
    scroller.scrollV = 0;
    // Tabs can be switched faster than the slide ends, and two tweens would then pull at the same
    // y.
    removeTweens(scroller);
    // The goods slide up by 30; on the other tabs start and end are the same, so nothing moves.
    tween(scroller)
      .set({ y: tab === 1 ? TOP + 30 : TOP })
      .to({ y: TOP }, 250, ease.backOut);
  }
  private fill(): void {
    const offers = this.tab === 1 ? this.offers(false) : [];
    for (const [i, cell] of this.goods.take(offers.length).entries()) cell.setData(offers[i]);
  }
  private offers(recommended: boolean): Offer[] {
    return this.listed(recommended).map((good) => ({ good, stock: this.stockOf(good.id) }));
  }
  /**
   * A good that the answer didn't name counts as 0. It is still listed, as sold out, because
   * HIDDEN alone takes it off.
   */
  private stockOf(exId: number): number {
    return this.stock.get(exId) ?? 0;
  }
  private listed(recommended: boolean): T_Ex[] {
    if (this.canEx1 === undefined) return [];
    // The filters return new arrays, so the sort doesn't disturb the one that getAllVo gives.
    const goods = T_Ex_Table.getAllVo()
      .filter(({ id, isItem, sort }) => isItem && sort !== HIDDEN && this.stockOf(id) !== HIDDEN)
      .filter(({ id }) => id !== ONCE || this.canEx1)
      .sort((a, b) => a.sort - b.sort);
    // Cut after sorting, so the six with the lowest sort among the goods of type 1 are the ones
    // recommended.
    return recommended ? goods.filter(({ type }) => type === 1).slice(0, RECOMMENDED) : goods;
  }
  /** A good was had: what was there once goes, of the others one less is left. */
  exchanged(exId: number): void {
    if (exId === ONCE) this.canEx1 = false;
    // The count must stop at 0: one less would be -1, which is HIDDEN, and the good would vanish
    // from the list instead of showing as sold out.
    if (this.stockOf(exId) > 0) this.stock.set(exId, this.stockOf(exId) - 1);
    // Calls fresh and not open, which would play the entrance of the lamps again.
    if (this.tab === 0) this.recommended.fresh(this.offers(true));
    else this.fill();
  }

  // ── Choosing ───────────────────────────────────────────────────────────────

  private choose(good: T_Ex): void {
    const { player } = this;
    // What is lacking, as shown in the question: a price of 500 with 320 tickets leaves 180. Zero
    // or less means the player can pay.
    const missing = good.price - player.getFishTicket();
    const item = T_Item_Table.getVoByKey(good.itemId);
    // The first check that fails decides what the player reads: stock, then tickets, then VIP
    // level. Stock is checked for goods whose isItem isn't 1, in line with stockText, which calls
    // the others plentiful at any count.
    if (good.isItem !== 1 && this.stockOf(good.id) <= 0) popTips('库存数量不足，请稍后在试');
    else if (missing > 0) {
      const text = [
        { text: '您还差' },
        { text: `${missing}`, color: ACCENT },
        { text: '渔票才可以兑换哦~\n赶快去多赢些渔票吧！' },
      ];
      this.ask(text, '去赢渔票~', () => _Notification_.send(NotifyEnum.QUICK_START));
    } else if (player.getVipLevel() < good.vip) {
      const text = [
        { text: 'VIP等级达到' },
        { text: `${good.vip}级`, color: ACCENT },
        { text: '可兑换，去提升VIP等级吧！' },
      ];
      this.ask(text, '去升级VIP', () => CONFIG.openShop(ShopIndex.Gold));
    } else if (item && !CONFIG.isTicket(item.type) && good.isItem === 1) CONFIG.openExConfirm(good, true);
    else if (player.getPhone()) CONFIG.openExConfirm(good);
    else {
      // Reached by goods that need a phone number when the player has none. Items other than
      // tickets were let through before, with the plain confirmation.
      const text = '为了您的账号安全，请进行账号升级~\n\n升级后再进行兑换';
      tellPlayer(text, () => CONFIG.openBindActivity());
    }
  }
  /**
   * The next step is handed to closeView rather than called here, so saying yes always leaves this
   * view as well.
   */
  private ask(text: { text: string; color?: number }[], ok: string, go: () => void): void {
    askPlayer(text, () => this.closeView(go)).setOkBtnLabel(ok);
  }

  /**
   * The cells and the recommended goods sit inside ui, so they are destroyed before it.
   */
  override destroy(): void {
    if (this.destroyed) return;
    super.destroy();
    removeTweens(this.ui.scroller);
    this.title.destory();
    this.tabs.destroy();
    this.goods.destroy();
    this.recommended.destroy();
    this.ui.destroy();
    this.removeFromParent();
  }
}
export class ExMediator extends SimpleMediator<ExView> {
  constructor(view: ExView) {
    super(view, 'ExMediator');
  }
  override onAdded(): void {
    const view = this.getView();
    // Listens before the request goes out, so the answer can't slip by. It also ends the loading
    // sign that is started below.
    this.hear(Id.ExInfoRes, (answer: AppMsg.ExInfoRes) => {
      UIUtil.closeLoading();
      view.initData(answer);
    });
    this.subscrib(NotifyEnum.FRESH_EXVIEW, (exId: number) => view.exchanged(exId));
    // The title, the tabs and the scale are set up first, as the answer goes on to draw a tab.
    view.initView();
    UIUtil.startLoading();
    NetManager.send(new AppMsg.ExInfoReq(), Id.ExInfoReq);
  }
  override destroy(): void {
    this.getView().destroy();
  }
}
