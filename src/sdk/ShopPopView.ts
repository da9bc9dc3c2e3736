/*
 * Shows what an order costs, lets the player choose a way to pay, and sends the matching request.
 * setData takes an order and finds the pack whose price covers the missing amount; select changes
 * the way, and both end in freshPrice, which works out reduction and labels from the two. confirm
 * sends the order itself, not the price on display. The view is kept and given further orders
 * through setData, so the last choice stays selected.
 */
import { ShopType } from '../config/enums/items';
import { shelfOf, type T_Shop, T_Shop_Table } from '../config/general';
import { reduced } from '../config/packs';
import { CONFIG } from '../core/CONFIG';
import { ALL, button, carved, cross, gold, ink, panel, sheet, words } from '../core/kit';
import { NetManager } from '../core/net/NetManager';
import type { BaseSdk, Order } from '../core/session/BaseSdk';
import { um } from '../core/session/GlobalManager';
import { UIBase } from '../core/UIBase';
import * as UIUtil from '../core/ui/UIUtil';
import { DARKENS } from '../core/ui/UIWrap';
import { amountOf } from '../core/ui/vouchers';
import { readJson } from '../core/util/json';
import type { Place } from '../engine/display';
import { group, picture, row, skinned } from '../engine/skin';
import { AppMsg, MsgActionDefine } from '../proto';

/** What is asked for when no pack has the price. */
const LEAST = 0.02;
/** So much may be paid the second way, in fen: what was paid by two counts, and their limits. */
const NO_LIMITS = [0, 0, 1000, 1000];

const method = (icon: string, name: string) =>
  group(
    { width: 260, height: 108 },
    picture('cui_sheet_png', { borders: 16, ...ALL }),
    picture(icon, { x: 22, centerY: 0 }),
    ink({ text: name, x: 126, centerY: 0, size: 28, bold: true }),
  );
const chosen = picture('cui_pick_png', { borders: 40, left: -11, right: -11, top: -11, bottom: -11 });
/**
 * The button picture is laid out at 152 by 72 and scaled by 0.5, which fills the 76 by 36 of the
 * group.
 */
const mark = (place: Place) =>
  group(
    { width: 76, height: 36, ...place },
    picture('cui_btn_red_png', { borders: 30, width: 152, height: 72, scale: 0.5 }),
    carved('98折', 20, { centerX: 0, centerY: -2 }),
  );

const ShopPop = panel('支付方式', 680, 500, {
  goods: sheet({ left: 44, right: 44, top: 70, height: 76 }).with({
    nameLab: ink({ x: 24, centerY: 0, size: 30, bold: true }),
    numLab: ink({ right: 24, centerY: 0, size: 28 }),
  }),
  methods: row({ gap: 28, centerX: 0, top: 176 }).with({
    item1Group: method('pay_purse_png', '在线支付').with({
      item1sel: chosen,
      flag1Bmp: mark({ right: -14, top: -14 }),
    }),
    item2Group: method('pay_card_png', '银行卡').with({ item2sel: chosen }),
  }),
  total: row({ gap: 16, across: 'middle', centerX: 0, top: 310 }, words('需支付', { size: 28 })).with({
    num1Lab: gold('', { size: 44 }),
    flag2Bmp: mark({}),
    num2Lab: words('', { size: 24, color: 0x9ff08a }),
  }),
  confirmBtn: button('确认支付', { color: 'green', width: 260, height: 80, centerX: 0, bottom: 36 }),
  closeBtn: cross,
});

/** The official site's choice between ways to pay; one serves all orders. */
export class ShopPopView extends skinned(ShopPop, UIBase) {
  /**
   * The pack whose price is shown, or undefined when none fits. It serves the labels only and
   * isn't part of the request.
   */
  private paying?: T_Shop;
  private selected = 0;
  /**
   * True from setData until the opening animation has ended; closeUI does nothing in that time.
   */
  private popping = false;
  /** The second way isn't offered in this build. */
  private readonly hidesSecond = true;

  constructor(
    private order: Order,
    private readonly qd: BaseSdk,
  ) {
    super();
    this.item1Group.label = 'item1';
    this.item2Group.label = 'item2';
    this.closeBtn.label = CONFIG.CLOSE_STR;
    this.bindUIClick(this.closeBtn, this.closeUI, this, ...DARKENS);
    this.bindUIClick(this.item1Group, () => this.select(0), this, ...DARKENS);
    this.bindUIClick(this.item2Group, () => this.select(1), this, ...DARKENS);
    this.bindUIClick(this.confirmBtn, this.confirm, this, ...DARKENS);
  }
  /**
   * The labels exist only after the parent has built the children, so the constructor just keeps
   * the order and it is shown here. changeItem then marks the selected way.
   */
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setData(this.order);
    this.changeItem();
  }

  /**
   * Name and list price belong to the good that was asked for, while the sum to pay follows
   * buyDqNum. For good 1 at '10012_98' with 30 missing, the top line says ¥ 98 and the sum starts
   * from 30. An unknown good leaves the name empty.
   */
  setData(order: Order): void {
    this.order = order;
    const good = T_Shop_Table.getVoById(order.shopid);
    this.nameLab.text = good?.name ?? '';
    this.numLab.text = `¥ ${good?.price.split('_')[1] ?? ''}`;
    this.item2Group.visible = !this.hidesSecond;
    this.popping = true;
    UIUtil.popView(this.root, () => {
      this.popping = false;
    });
    // Takes the first good of a shelf whose price, cut to a whole number, equals buyDqNum: for 30,
    // a price of '10012_30' fits.
    const costing = (type: ShopType): T_Shop | undefined =>
      shelfOf(type).find(({ price }) => Math.trunc(amountOf(price)) === order.buyDqNum);
    // The TEST shelf goes first, so a pack there hides a Ticket pack of the same price.
    this.paying = costing(ShopType.TEST) ?? costing(ShopType.Ticket);
    this.freshPrice();
  }
  /** Not while it pops in: an answer that comes then leaves it to the player. */
  closeUI(): void {
    if (!this.popping) this.removeFromParent();
  }

  private select(item: number): void {
    this.selected = item;
    this.changeItem();
  }
  private changeItem(): void {
    this.item1sel.visible = this.selected === 0;
    this.item2sel.visible = this.selected === 1;
    // The reduction belongs to the first way only, so the sum has to be worked out again with each
    // choice.
    this.freshPrice();
  }
  /**
   * With the reduction, a price of 30 becomes 29.4 for the first way and stays 30 for the second.
   * The flags follow the reduction alone, whereas the line with the saving shows only when the sum
   * really differs.
   */
  private freshPrice(): void {
    const isReduced = um().getGD() === 1;
    const price = this.paying ? amountOf(this.paying.price) : LEAST;
    const toPay = isReduced && this.selected === 0 ? reduced(price) : price;
    this.flag1Bmp.visible = this.flag2Bmp.visible = isReduced;
    this.num2Lab.visible = toPay !== price;
    this.num1Lab.text = `¥ ${toPay}`;
    // Rounded to a tenth, because 30 - 29.4 gives 0.6000000000000014 in floating point and the
    // label should say 0.6.
    this.num2Lab.text = `已优惠:¥${Math.round((price - toPay) * 10) / 10}`;
    if (!this.hidesSecond) this.item2Group.visible = this.isWithinLimits(toPay * 100);
  }
  /**
   * Expects four numbers as JSON: two sums already counted, then their limits. Both totals must
   * stay below their limits: with NO_LIMITS, 999 fen pass and 1000 don't.
   */
  private isWithinLimits(fen: number): boolean {
    const [first, second, most, mostSecond] = readJson<number[]>(um().getRTotal()) ?? NO_LIMITS;
    return fen + first < most && fen + second < mostSecond;
  }

  /**
   * The loading cover goes up before anything is sent. With zfType -1 both ways share one message
   * and params tells them apart, '2' being the first way and '1' the second; otherwise each way
   * has its own message. The view isn't closed here.
   */
  private confirm(): void {
    UIUtil.startLoading();
    const { shopid: shopId, buyDqNum, yhItem } = this.order;
    const request = new AppMsg.GWMessage({ shopId, buyDqNum, yhItem });
    const isFirst = this.selected === 0;
    if (this.qd.zfType === -1) {
      request.params = isFirst ? '2' : '1';
      NetManager.send(request, MsgActionDefine.YINLIANPAY);
    } else NetManager.send(request, isFirst ? MsgActionDefine.GWMessage1 : MsgActionDefine.GWMessage);
  }
}
