/*
 * Shows a shop with two tabs: energy packs bought through `getShop`, and goods exchanged for gold
 * cards. Both kinds of goods are turned into an `Offer`, so one cell class draws them and a tap
 * just runs the offer's `buy`. An exchange is checked against the cards held, confirmed by the
 * player and sent through `order`; the mediator brings the server's answer back to `exchanged`,
 * which closes the order and pays out.
 */
import { PropEnum } from '../config/enums/items';
import { shelfOf, type T_Energyex, T_Energyex_Table, T_Item_Table, type T_Shop } from '../config/general';
import { packOf, paid } from '../config/packs';
import { CONFIG } from '../core/CONFIG';
import { ALL, carved, gold, plate, words } from '../core/kit';
import { FullView } from '../core/screens/FullView';
import { SimpleMediator } from '../core/screens/SimpleMediator';
import { buyer } from '../core/session/bonus';
import { getShop } from '../core/session/GlobalManager';
import { Order } from '../core/session/orders';
import { payOut } from '../core/session/prizes';
import { Language } from '../core/text/Language';
import { UIBase } from '../core/UIBase';
import { askPlayer } from '../core/ui/dialogs';
import { fitIcon } from '../core/ui/fitIcon';
import { HButtonBar } from '../core/ui/HButtonBar';
import { Copies } from '../core/ui/Rows';
import { TitleNewUI } from '../core/ui/TitleNewUI';
import { popTips } from '../core/ui/tips';
import { DARKENS } from '../core/ui/UIWrap';
import { group, picture, row, scroller, skinned } from '../engine/skin';
import { AppMsg, MsgActionDefine as Id } from '../proto';

/**
 * Item id of the gold card. It also marks the currency of an offer and is part of the icon's key,
 * `goodsicon_10013_png`.
 */
const CARD = 10_013;
const PACKS = 1601;
/** The limit of pieces that nobody needs twice. */
const ONE_IS_ENOUGH = 1;
const ACCENT = 0xfb8f20;
const STEP = 92;

const EneryShopItemSkin = group({ width: 248, height: 286 }).with({
  ground: picture('shop_card_png', { ...ALL, borders: { left: 26, right: 26, top: 120, bottom: 120 } }),
  propBmp: picture('', { x: 124, y: 92, middle: true }),
  nameLab: words('', { left: 0, right: 0, y: 158, size: 23, bold: true, align: 'center', outline: 0x17569c }),
  propLab: gold('', { left: 0, right: 0, y: 186, size: 22, align: 'center' }),
  buyBtn: plate({ color: 'green', width: 200, height: 60, centerX: 0, bottom: 16 }).with({
    price: row({ centerX: 0, centerY: -3, height: 38, gap: 4, across: 'middle' }).with({
      coinBmp: picture('', { width: 38, height: 38 }),
      valueLab: carved('', 27, { outline: 0x0b6330 }),
    }),
  }),
});
/**
 * What a cell needs to draw and sell a good, whichever tab it comes from.
 */
interface Offer {
  /** A picture of its own, else the item's. */
  art?: string;
  itemId: number;
  name: string;
  amount: string;
  currency: number;
  price: number;
  buy(): void;
}
class EnergyShopItem extends skinned(EneryShopItemSkin, UIBase) {
  private offer?: Offer;

  constructor() {
    super();
    this.width = 248;
    this.height = 286;
    // Bound once per cell. The offer is looked up at the tap, so a cell that gets new data sells
    // the new good; before `setData` a tap does nothing.
    this.bindUIClick(this, () => this.offer?.buy(), this, ...DARKENS);
  }
  setData(offer: Offer): void {
    this.offer = offer;
    this.nameLab.text = offer.name;
    this.propLab.text = offer.amount;
    this.valueLab.text = `${offer.price}`;
    // Any currency but the gold card gets the same `cui_pt_png` picture.
    this.coinBmp.key = offer.currency === CARD ? `goodsicon_${CARD}_png` : 'cui_pt_png';
    fitIcon(this.propBmp, offer.art ? 0 : offer.itemId, 116);
    this.propBmp.scale.set(1);
    // Comes after `fitIcon`, which is given item 0 in this case, so that the offer's own picture
    // is set last.
    if (offer.art) this.propBmp.key = offer.art;
  }
}

const EneryShopSkin = group().with({
  bg: picture('hall_bg_png'),
  shade: picture('cui_shade_png', { ...ALL, alpha: 0.72 }),
  tabGroup: group({ x: 0, top: 84, bottom: 0, width: 186 }, picture('cui_buttonBarbg_png', ALL)),
  root: scroller({ left: 200, right: 6, top: 90, bottom: 4 }).with({ listGroup: group() }),
});
class EnergyShopUI extends skinned(EneryShopSkin, UIBase) {}

/** Energy by the pack, and what gold cards are good for. */
export class EnergyShopView extends FullView {
  private readonly ui = this.addChild(new EnergyShopUI());
  private readonly title = this.addChild(new TitleNewUI());
  private readonly tabs = this.ui.tabGroup.addChild(new HButtonBar());
  private readonly cells = new Copies(
    this.ui.listGroup,
    (i) => ({ x: 262 * (i % 4) + 6, y: 298 * Math.floor(i / 4) + 6 }),
    () => new EnergyShopItem(),
  );
  /**
   * Follows an exchange from `ask` in `exchange` to `end` in `exchanged`; `destroy` leaves it.
   */
  private readonly order = new Order();

  initView(): void {
    this.ui.coverByBg();
    this.title.initData('', () => this.closeView(), false);
    this.title.changeBackSkin('newshop_close_png');
    this.title.hold({ 0: PropEnum.ENERGY, 3: CARD });
    this.tabs.setSkin('cui_barbg_png', 'cui_bar1_png', 0, 0);
    this.tabs.setDefColor(0xffdb4e, 0xae4c11);
    this.tabs.setTxtSzie(28);
    this.tabs.setData(['特惠礼包', '金卡商城'], (tab) => this.showContent(tab), 0, STEP, 'v');
    // Fills the first tab directly, so the view doesn't depend on a tap to show its goods.
    this.showContent(0);
  }
  private showContent(tab: number): void {
    // Needed because the tab is also changed from code: the dialog about missing cards leads here
    // with 0.
    this.tabs.setSelect(tab);
    // Tab 0 holds the packs, any other the exchange. A pack's place on the shelf picks its
    // picture, so the first one gets `heap_energy1_png`.
    const offers = tab
      ? T_Energyex_Table.getAllVo().map((good) => this.forCards(good))
      : shelfOf(PACKS).map((good, i) => this.forTickets(good, i + 1));
    for (const [i, cell] of this.cells.take(offers.length).entries()) cell.setData(offers[i]);
    // Back to the top, or the new tab would open at the scroll position of the old one.
    this.ui.root.scrollV = 0;
  }
  private forTickets(good: T_Shop, size: number): Offer {
    // The energy has to come first in what `paid` gives: its count goes into the name, and
    // whatever follows is labelled as gold cards. One further entry with count 5 reads `+金卡x5`.
    const [energy, ...rest] = paid(good.id, buyer());
    return {
      art: `heap_energy${size}_png`,
      itemId: PropEnum.ENERGY,
      name: `${CONFIG.reconvertCount(PropEnum.ENERGY, energy?.count ?? 0)}能量`,
      amount: rest.map(({ count }) => `+金卡x${count}`).join(''),
      currency: PropEnum.TICKET,
      price: packOf(good.id)?.price[1] ?? 0,
      buy: () => getShop(good.id),
    };
  }
  private forCards(good: T_Energyex): Offer {
    return {
      itemId: good.itemId,
      name: Language.getText(T_Item_Table.getVoByKey(good.itemId)?.name ?? 0),
      amount: `x${good.count}`,
      currency: CARD,
      price: T_Energyex_Table.priceCount(good),
      // `exchange` works out the price again at the tap rather than trusting the number drawn on
      // the cell.
      buy: () => this.exchange(good),
    };
  }
  private exchange(good: T_Energyex): void {
    const price = T_Energyex_Table.priceCount(good);
    // With a price of 50 and 30 cards held, 20 are missing: the dialog names that number and its
    // button leads to the packs, and no request is sent. Exactly 50 cards pass.
    const missing = price - CONFIG.getPropNum(CARD);
    if (missing > 0) {
      const text = [{ text: '您还差' }, { text: `${missing}`, color: ACCENT }, { text: '金卡才可以兑换哦~' }];
      askPlayer(text, () => this.showContent(0)).setOkBtnLabel('去获取~');
      return;
    }
    // Owned for good means a limit of one piece and an `expried` of 0. An item the player lacks
    // gives undefined, which isn't 0. The result changes the wording only; the player may still go
    // on.
    const isOwned = good.limit === ONE_IS_ENOUGH && CONFIG.getPropItem(good.itemId)?.expried === 0;
    const question = isOwned ? '您已拥有此道具，再次兑换需消耗' : '兑换此道具需消耗';
    const text = [{ text: question }, { text: `${price}`, color: ACCENT }, { text: '金卡~' }];
    // Runs on confirmation only. The cost goes to `order` beside the request, in the same count
    // that the question named.
    const send = (): void => {
      const cost = [{ itemId: CARD, count: price }];
      this.order.ask(cost, new AppMsg.EnergyShopReq({ id: good.id }), Id.EnergyShopReq);
    };
    askPlayer(text, send).setOkBtnLabel('确定');
  }
  /**
   * An empty list of items means the exchange failed. The order is ended in both cases, with true
   * for a failure, before anything is paid out or said.
   */
  exchanged({ items }: AppMsg.EnergyShopRes): void {
    this.order.end(!items.length);
    // `payOut` returns a function, and the second pair of brackets runs it.
    if (items.length) payOut(items)();
    else popTips('兑换失败');
    // Refreshes the balances in the title after a failure too.
    this.title.updateAllHB(CONFIG.getAllHB());
  }
  override destroy(): void {
    // The mediator destroys the view as well, so a second call has to end here before the parts
    // are torn down again.
    if (this.destroyed) return;
    super.destroy();
    this.order.leave();
    this.title.destory();
    this.tabs.destroy();
    this.cells.destroy();
    this.ui.destroy();
    this.removeFromParent();
  }
}
export class EnergyShopMediator extends SimpleMediator<EnergyShopView> {
  constructor(view: EnergyShopView) {
    super(view, 'EnergyShopMediator');
  }
  override onAdded(): void {
    const view = this.getView();
    // Listens before the view is built, so the answer to an exchange always finds its handler.
    this.hear(Id.EnergyShopRes, (answer: AppMsg.EnergyShopRes) => view.exchanged(answer));
    view.initView();
  }
  override destroy(): void {
    this.getView().destroy();
  }
}
