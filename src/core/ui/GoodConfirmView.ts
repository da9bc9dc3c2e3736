/*
 * Asks the player to confirm a purchase paid in tickets, with a voucher if one fits. `setData`
 * fills the window and picks the best voucher; each choice runs through `choose` into
 * `freshPrice`, which works out the pack of tickets needed to cover what is missing. `confirm`
 * checks the voucher once more and hands the order to the callback. The good, the voucher and the
 * top-up are shared state, and `closePanel` leaves the view ready for another `setData`.
 */
import { BagItemType } from '../../config/enums/items';
import { type T_Item, T_Item_Table, type T_Shop } from '../../config/general';
import { paid, pairsOf } from '../../config/packs';
import type { Container } from '../../engine/display';
import { group, label, picture, rect, scroller, skinned } from '../../engine/skin';
import { setTimer } from '../../engine/ticker';
import { touch } from '../../engine/touch';
import { removeTweens, tween } from '../../engine/tween';
import { CONFIG } from '../CONFIG';
import { ALL, caption, cross, gold, ink, panel, plate, sheet, words } from '../kit';
import { UserModel } from '../model/UserModel';
import { IconUtil } from '../res/IconUtil';
import { Director } from '../screens/Director';
import { buyer } from '../session/bonus';
import { um } from '../session/player';
import { QDModel } from '../session/QDModel';
import { Language } from '../text/Language';
import { UIBase } from '../UIBase';
import type { Item } from '../util/Item';
import { tellPlayer } from './dialogs';
import * as UIUtil from './UIUtil';
import { DARKENS, UIWrap } from './UIWrap';
import { amountOf, offersFor, topUpFor } from './vouchers';

/**
 * Both the height of a cell and the step between cells in the list.
 */
const ROW = 50;
const LIST = 287;
/** No finger has come or gone for so long: the second tap of a double one, or a shot at a fish, buys and chooses nothing. */
const CALM = 500;
const NO_VOUCHER = '不使用优惠券';
const HELP =
  '优惠券：商品价格达到门槛时可用。\n抵购卡：任何商品都可用，超出的部分不退还。\n点券不足时，会自动补足差额的点券包，剩余点券存入背包。';

/** What a voucher is called in the list. */
const nameOf = ({ type, huishou, worth, name }: T_Item): string =>
  type === BagItemType.YH_TICKET ? `满${huishou}减${worth}` : Language.getText(name);

/**
 * The bright background lies over the plain one, so choosing a cell only has to show or hide the
 * upper one.
 */
const GoodconfirmItemSkin = group({ width: LIST, height: ROW }).with({
  rest: picture('cui_selbg2_png', { borders: 18, ...ALL }),
  chosen: picture('cui_selbg1_png', { borders: 18, ...ALL, visible: false }),
  icon: group({ x: 36, y: ROW / 2, scale: 0.42 }).with({ iconBmp: picture('', { middle: true }) }),
  nameLab: label({ x: 65, width: 208, height: ROW, size: 24, bold: true, color: 0xbddbef, verticalAlign: 'middle' }),
});

/** A voucher to choose. */
export class GoodconfirmItem extends skinned(GoodconfirmItemSkin) {
  /**
   * Stays undefined when the table has no such item; the getters then fall back to neutral values.
   */
  private item?: T_Item;

  setData(itemId: number, _price: number): void {
    this.item = T_Item_Table.getVoByKey(itemId);
    this.iconBmp.key = IconUtil.getPropRes(itemId);
    this.nameLab.text = this.getDesc();
  }
  setSelect(selected: boolean): void {
    this.chosen.visible = selected;
    this.nameLab.color = selected ? 0xb3762a : 0xbddbef;
  }
  /**
   * -1 stands for a cell without an item.
   */
  getID(): number {
    return this.item?.id ?? -1;
  }
  getWorth(): number {
    return this.item?.worth ?? 0;
  }
  getDesc(): string {
    return this.item ? nameOf(this.item) : '';
  }
}

/** A line for an amount of tickets. */
const tickets = (name: string, top: number) =>
  group(
    { left: 0, right: 0, top, height: 56 },
    label({ text: name, x: 120, centerY: 0, size: 26, color: 0x17407d }),
    picture('cui_pt_png', { x: 236, centerY: 0, width: 48, height: 48 }),
  );

const GoodConfirmSkin = panel('购买确认', 760, 500, {
  goods: sheet({ left: 44, right: 44, top: 70, height: 208 }).with({
    giftName: ink({ left: 20, right: 20, top: 18, size: 32, bold: true, align: 'center' }),
    price: tickets('价格', 74).with({
      priceLab: label({ x: 296, centerY: 0, size: 30, bold: true, color: 0xd2571a }),
    }),
    balance: tickets('持有', 134).with({
      countLab: label({ x: 296, centerY: 0, size: 30, bold: true, color: 0x17407d }),
    }),
  }),
  voucher: group({ left: 44, right: 44, top: 294, height: 58 }, words('优惠券', { x: 28, centerY: 0, size: 26 })).with({
    kqGroup: group(
      { x: 130, width: LIST, height: 54, centerY: 0 },
      picture('cui_selbg2_png', { borders: 18, ...ALL }),
    ).with({
      kqIcon: group({ x: 36, y: 27, scale: 0.42 }).with({ kqNameBmp: picture('', { middle: true }) }),
      kqNameLab: label({ x: 65, centerY: 0, size: 24, bold: true, color: 0xbddbef }),
    }),
    changeBtn: plate({ color: 'blue', x: 492, width: 120, height: 54, centerY: 0 }, caption('更换', 24)),
    helpBtn: plate({ color: 'grey', x: 596, width: 54, height: 54, centerY: 0 }, caption('?', 28)),
  }),
  infoLab: gold('', { size: 28, centerX: 0, bottom: 112 }),
  getBtn: plate({ color: 'green', width: 240, height: 76, centerX: 0, bottom: 34 }).with({ btnLab: caption('', 30) }),
  trialLab: words('测试购买\n不会真的扣款', { x: 518, bottom: 44, size: 22, lineSpacing: 4 }),
  changeGroup: sheet({ x: 174, top: 96, width: LIST + 24, height: 196, visible: false }).with({
    scroller: scroller({ x: 12, y: 12, width: LIST, height: 118 }).with({ listGroup: group() }),
    noBtn: group(
      { left: 12, top: 138, width: LIST, height: 46, middle: true },
      picture('cui_selbg2_png', { borders: 18, ...ALL }),
      label({ text: NO_VOUCHER, centerX: 0, centerY: 0, size: 22, color: 0xbddbef }),
    ),
  }),
  helpBmp: group(
    { right: 60, top: 110, width: 470, height: 178, middle: true, visible: false },
    rect({ ...ALL, color: 0x0b2f66 }),
    words(HELP, { left: 20, right: 20, top: 16, size: 22, lineSpacing: 8 }),
  ),
  closeBtn: cross,
});

/** Lets a node grow from its middle. */
class Growth {
  /**
   * Gives the tween a single number to move, which sets both axes of the scale. The view keeps one
   * instance, because `removeTweens` is given this object and not the node.
   */
  constructor(private readonly node: Container) {}
  get size(): number {
    return this.node.scale.x;
  }
  set size(size: number) {
    this.node.scale.set(size);
  }
}

/** An order as the channel's payment takes it. */
interface Order {
  shopid: number;
  /**
   * The price of the ticket pack bought along with the good; 0 when none is needed.
   */
  buyDqNum: number;
  /**
   * The id of the chosen voucher, or 0 for none.
   */
  yhItem: number;
}

/** The name, and of one thing how much of it the player gets. */
const titleOf = ({ id, name, award }: T_Shop): string => {
  // An empty award falls back to a count of 0. That, a single piece and an award of several things
  // all keep the plain name.
  const [[itemId, count] = [0, 0], ...more] = pairsOf(award);
  if (count <= 1 || more.length) return name;
  // Looks up what this player would really get, which may depend on whether the good was bought
  // before.
  const given = paid(id, buyer(!um().getXgLbBoughtCount(id))).find((reward) => reward.itemId === itemId);
  // If the award says 100 and 200 are given, a name beginning with "100" begins with "200"
  // instead. One beginning with "1000" stays as it is, since no further digit may follow.
  const all = given?.count ?? count;
  // Some names begin with the amount that is there without any bonus.
  if (/\d/.test(name)) return name.replace(RegExp(`^${count}(?!\\d)`), `${all}`);
  return `${name} x${CONFIG.reconvertCount(itemId, all)}`;
};

/** Asks before something is bought for tickets: with which voucher, and how the missing tickets are paid. */
export class GoodConfirmView extends skinned(GoodConfirmSkin, UIBase) {
  private wanted!: T_Shop;
  private chosen?: T_Item;
  /**
   * Derived by `freshPrice`; undefined when no ticket pack is needed.
   */
  private topUp?: T_Shop;
  /**
   * True while the window pops up; `close` does nothing during that time.
   */
  private opening = false;
  /**
   * Kept between purchases and reused by position, so there may be more cells here than the list
   * shows.
   */
  private readonly cells: GoodconfirmItem[] = [];
  private readonly shine: UIWrap;
  private readonly growth = new Growth(this.helpBmp);

  constructor(
    good: T_Shop,
    count: number,
    private readonly buy: (order: Order) => void,
  ) {
    super();
    this.closeBtn.label = CONFIG.CLOSE_STR;
    this.bindUIClick(this.closeBtn, this.close);
    // Called without an item, which means buying without a voucher.
    this.bindUIClick(this.noBtn, () => this.choose());
    this.bindUIClick(this.changeBtn, this.toggleList, this, ...DARKENS);
    this.bindUIClick(this.helpBtn, this.toggleHelp, this, ...DARKENS);
    this.shine = new UIWrap(this.getBtn, false, 1, [174, 64]);
    this.shine.onClick = () => this.confirm();
    // Comes last, because it uses the buttons and the shine set up above.
    this.setData(good, count);
  }

  setData(good: T_Shop, _count: number): void {
    this.wanted = good;
    // The same view serves several purchases, so a list or help text left open has to be closed.
    this.changeGroup.visible = false;
    this.helpBmp.visible = false;
    const price = amountOf(good.price);
    this.giftName.text = titleOf(good);
    this.priceLab.text = `x${price}`;
    this.countLab.text = `${this.player().getTicket()}`;
    const { list, best } = offersFor(price, this.vouchers());
    // The cells must be filled before `choose`, which looks for the best voucher's cell by its id.
    this.fill(list, price);
    this.voucher.visible = list.length > 0;
    this.kqGroup.visible = best !== undefined;
    // Needed even when there is no best voucher, since this call also works out the price shown on
    // the button.
    this.choose(best);
    // Until the touches have calmed down there is no buy button, and the voucher row takes no
    // taps.
    this.getBtn.visible = this.voucher.interactiveChildren = false;
    // Waits for a calm spell of its own, so the buttons come back only after two such waits with a
    // timer between them.
    const free = (): void =>
      touch.whenCalm(CALM, () => {
        this.getBtn.visible = this.voucher.interactiveChildren = true;
      });
    // A slow phone hears what was tapped during a long frame only after it.
    touch.whenCalm(CALM, () => setTimer(free, 0));
    this.opening = true;
    UIUtil.popView(this.root, () => {
      this.opening = false;
    });
    this.shine.playEffect();
  }
  /** Takes it off at once; it serves the next purchase. */
  closePanel(): void {
    // Ends the loading display that `confirm` started.
    UIUtil.closeLoading();
    this.shine.stopEffect();
    removeTweens(this.growth);
    this.removeFromParent();
  }

  private player(): UserModel {
    return Director.getModelByKey(UserModel);
  }
  private vouchers(): Item[] {
    // Asked anew at each call, so a voucher that has run out since the window opened is missing
    // the next time.
    return this.player()
      .getTicketList()
      .filter((ticket) => ticket.isAct());
  }
  private fill(list: readonly T_Item[], price: number): void {
    const { listGroup } = this;
    // Takes all cells off first; those beyond the length of a shorter new list then stay off.
    listGroup.removeChildren();
    for (const [k, item] of list.entries()) {
      const cell = (this.cells[k] ??= this.makeCell());
      cell.setData(item.id, price);
      cell.y = ROW * k;
      listGroup.addChild(cell);
    }
    listGroup.width = LIST;
    // Three vouchers make 150 px against the 118 in view, so the rest has to be scrolled to.
    listGroup.height = ROW * list.length;
    this.scroller.scrollV = 0;
  }
  private makeCell(): GoodconfirmItem {
    const cell = new GoodconfirmItem();
    cell.eventMode = 'static';
    // The id is read at the tap and not when the cell is made, because a reused cell may hold
    // another voucher by then. Passing the cell along marks the one that was touched, even if two
    // have the same id.
    cell.on('pointertap', () => this.choose(T_Item_Table.getVoByKey(cell.getID()), cell));
    return cell;
  }

  private choose(
    item?: T_Item,
    chosen: Container | undefined = this.cells.find((cell) => cell.getID() === item?.id),
  ): void {
    // Goes over every cell, so that the former choice loses its mark.
    for (const cell of this.cells) cell.setSelect(item !== undefined && cell === chosen);
    this.chosen = item;
    this.kqNameBmp.visible = item !== undefined;
    this.kqNameLab.text = item ? nameOf(item) : NO_VOUCHER;
    // Without a voucher there is no icon, and the text moves left into its place.
    this.kqNameLab.x = item ? 65 : 10;
    if (item) this.kqNameBmp.key = IconUtil.getPropRes(item.id);
    // A choice closes the list, whether it came from a tap or from `setData`.
    this.changeGroup.visible = false;
    this.freshPrice();
  }
  private freshPrice(): void {
    const price = amountOf(this.wanted.price);
    // A voucher's worth counts like tickets in hand. With a price of 100, 30 tickets and a voucher
    // worth 20, funds are 50.
    const funds = this.player().getTicket() + (this.chosen?.worth ?? 0);
    this.topUp = topUpFor(price, funds);
    const paid = this.topUp ? amountOf(this.topUp.price) : 0;
    // If the pack then costs 60, the rest is 60 + 50 - 100 = 10. Each unit of its price counts as
    // one ticket.
    const rest = paid + funds - price;
    this.btnLab.text = `¥${paid}补券`;
    // Says that the purchase is a test, but only where a payment would be due and the channel
    // takes no money.
    this.trialLab.visible = paid > 0 && !QDModel.qd.takesMoney;
    // Shown only with a top-up that leaves something over; what a voucher is worth beyond the
    // price is not announced as a rest.
    this.infoLab.visible = this.topUp !== undefined && rest > 0;
    this.infoLab.text = `自动购买后剩余【${rest}点券】`;
  }

  private confirm(): void {
    // Its voucher may have ended meanwhile: then the price is another.
    if (this.chosen && !this.vouchers().some(({ itemId }) => itemId === this.chosen?.id)) {
      // Chooses and prices anew at once, so that the window behind the notice no longer offers the
      // expired voucher.
      this.setData(this.wanted, 1);
      // Anew once it is read: a hasty tap on the notice buys nothing behind it.
      tellPlayer('优惠券已经过期!', () => this.setData(this.wanted, 1)).outlastTap();
      // Nothing is ordered: the player has to confirm again at the new price.
      return;
    }
    // The window stays open with the loading display until `closePanel` is called.
    UIUtil.startLoading();
    this.buy({
      shopid: Number(this.wanted.id),
      buyDqNum: this.topUp ? amountOf(this.topUp.price) : 0,
      yhItem: this.chosen?.id ?? 0,
    });
  }
  private toggleList(): void {
    this.changeGroup.visible = !this.changeGroup.visible;
  }
  private toggleHelp(): void {
    const help = this.helpBmp;
    // Stops a growth still running, so that quick taps do not leave two tweens working on the same
    // size.
    removeTweens(this.growth);
    help.visible = !help.visible;
    if (!help.visible) return;
    // Starts from nothing at every opening, whatever size an interrupted tween left behind.
    this.growth.size = 0;
    tween(this.growth).to({ size: 1 }, 200);
  }
  private close(): void {
    // Shrinks the window first and clears up only afterwards.
    if (!this.opening) UIUtil.closeView(this.root, () => this.closePanel());
  }
}
