/*
 * Lets the player choose how many lots of a prop to buy, then sends the purchase. setData takes
 * the item, the lot size and the price from the good's pack and starts the picker with an upper
 * limit. From then on the inherited count drives the view: tell turns it into pieces and a total,
 * and confirm compares that total with the balance before it calls getShop. The dialog can be
 * filled again with another good.
 */
import { PropEnum } from '../config/enums/items';
import { T_Item_Table, type T_Shop } from '../config/general';
import { packOf } from '../config/packs';
import { CONFIG } from '../core/CONFIG';
import { ink } from '../core/kit';
import { UserModel } from '../core/model/UserModel';
import { IconUtil } from '../core/res/IconUtil';
import { Director } from '../core/screens/Director';
import { getShop } from '../core/session/GlobalManager';
import { Language } from '../core/text/Language';
import { CountPicker, countSkin } from '../core/ui/CountPicker';
import { ItemBagView } from '../core/ui/ItemBagView';
import { popTips } from '../core/ui/tips';
import { picture, row, skinned } from '../engine/skin';

const MOST = 20;
/** Of this one is enough. */
const HORN = 13;

const ShopBuyUI = countSkin('购买道具', '购买', {
  tipsLab: ink({ x: 376, y: 72, size: 21, color: 0x5a7fa8 }),
  costRow: row({ x: 376, y: 108, height: 40, gap: 10, across: 'middle' }).with({
    unitTitle: ink({ size: 24 }),
    priceLab: ink({ size: 26, bold: true }),
    costTitle: ink({ text: '　总价', size: 24 }),
    costBmp: picture('', { width: 40, height: 40 }),
    costLab: ink({ size: 30, bold: true, color: 0xd2571a }),
  }),
});

/** Asks how many of a prop are bought. */
export class ShopBuyView extends skinned(ShopBuyUI, CountPicker) {
  private good!: T_Shop;
  /**
   * Pieces in one lot. The picker counts lots, so with a step of 5 and a price of 30, a count of 3
   * shows 15 pieces and costs 90.
   */
  private step = 1;
  /**
   * The currency's item id, then the amount for one lot.
   */
  private price: readonly [number, number] = [0, 0];
  private readonly cell: ItemBagView;

  constructor(good: T_Shop) {
    super();
    this.bind();
    this.cell = this.itemGroup.addChild(new ItemBagView(0, 1, true));
    this.cell.x = 65;
    this.setData(good);
  }

  setData(good: T_Shop): void {
    const pack = packOf(good.id);
    const itemId = pack?.rest[0]?.itemId ?? 0;
    this.good = good;
    this.step = pack?.rest[0]?.count ?? 1;
    this.price = pack?.price ?? [0, 0];
    this.cell.setData(itemId, this.step, true);
    this.itemName.text = Language.getText(T_Item_Table.getVoByKey(itemId)?.name ?? 0);
    const [currency] = this.price;
    IconUtil.getPropIconAsync(currency, (texture) => {
      // The picture may arrive after setData has run for another good, so one whose currency is no
      // longer the current one is dropped.
      if (texture && currency === this.price[0]) this.costBmp.texture = texture;
    });
    this.unitTitle.text = this.step > 1 ? `每${this.step}个` : '单价';
    this.priceLab.text = `${this.price[1]}`;
    const limit = good.id === HORN ? 1 : MOST;
    this.tipsLab.text = `本次最多购买道具数量:${limit * this.step}个`;
    // step and price must be set by now, because tell and the two limit messages work from them.
    this.begin(limit);
    this.popIn();
  }

  protected override tell(): void {
    this.numLab.text = `数量:${this.count * this.step}`;
    this.cell.setCount(this.count * this.step);
    this.costLab.text = `x${this.count * this.price[1]}`;
  }
  protected override tooMany(): string {
    return `最多购买道具数量${this.limit * this.step}个~`;
  }
  protected override tooFew(): string {
    return `最少购买道具数量${this.step}个~`;
  }
  protected override confirm(): void {
    const [currency, price] = this.price;
    const cost = price * this.count;
    // A cost equal to the balance passes. A currency other than these two is not compared here and
    // goes straight on to getShop.
    if (currency === PropEnum.GEM && cost > Director.getModelByKey(UserModel).getMoney()) popTips('钻石不足~');
    else if (currency === PropEnum.FORGE_STONE && cost > CONFIG.getPropNum(currency)) popTips('符石不足~');
    else {
      this.leave();
      // Sends the number of lots, not of pieces.
      getShop(this.good.id, this.count);
    }
  }
  override destroy(): void {
    this.cell.destroy();
    super.destroy();
  }
}
