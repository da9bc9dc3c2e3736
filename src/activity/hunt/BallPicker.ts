/*
 * Lets the player pick one of five shop packs that hold tech balls, and buys it. The number chosen
 * in the count picker is not a quantity but selects the pack. `tell` shows that pack's contents
 * and price, and `confirm` buys it; both go through `shopId`, so what is shown is what is bought.
 */
import { T_Shop_Table } from '../../config/general';
import { packOf } from '../../config/packs';
import { ink } from '../../core/kit';
import { Director } from '../../core/screens/Director';
import { getShop } from '../../core/session/purchases';
import { itemName } from '../../core/text/itemName';
import { AwardRow } from '../../core/ui/AwardRow';
import { CountPicker, countSkin } from '../../core/ui/CountPicker';
import { own, skinned } from '../../engine/skin';
import { BALL } from './theme';

/** Five packs of balls, each with a gun for some days. */
const [FIRST, SIZES] = [205, 5];

const BallSkin = countSkin('获取科技球', '购买', {
  descLab: ink({ x: 376, y: 74, width: 400, size: 23, color: 0x5a7fa8, lineSpacing: 6 }),
  costLab: ink({ x: 710, y: 26, size: 28, bold: true, color: 0xd2571a }),
  awardRow: own(() => new AwardRow(134), { x: 34, y: 84 }),
});

/** Asks how many tech balls are bought. */
export class BallPicker extends skinned(BallSkin, CountPicker) {
  constructor() {
    super();
    this.bind();
    this.itemName.text = itemName(BALL);
    this.begin(SIZES);
  }
  show(): void {
    Director.getUILayer().addChild(this);
    this.popIn();
  }
  private get shopId(): number {
    // A count of 1 gives 205 and 5 gives 209, so the packs' ids must follow each other without a
    // gap.
    return FIRST + this.count - 1;
  }
  protected override tell(): void {
    // A shop id without a pack falls back to a price of 0 and no contents, which keeps the labels
    // writable.
    const { price, rest } = packOf(this.shopId) ?? { price: [0, 0], rest: [] };
    const days = T_Shop_Table.getVoById(this.shopId)?.gunAwardTime ?? 0;
    const balls = rest.find(({ itemId }) => itemId === BALL)?.count ?? 0;
    this.awardRow.show(rest.map(({ itemId, count, time }) => ({ itemId, count, expried: time })));
    this.numLab.text = `兑换数量:${balls}`;
    this.costLab.text = `${price[1]}元`;
    this.descLab.text = `在此购买时限炮台（${days}天），可获得科技球x${balls}`;
  }
  protected override tooMany(): string {
    return '单次最多购买80个~';
  }
  protected override tooFew(): string {
    return '最少购买一个';
  }
  protected override confirm(): void {
    getShop(this.shopId);
  }
}
