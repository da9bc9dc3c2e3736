/*
 * Shows the recommended goods on stands under a set of lamps. Recommended.open starts a script
 * that waits for the lamps to be lit and then lets the cards rise one after another, while fresh
 * changes their contents without any entrance. The current offers are held in one field, which lay
 * and close read, so it has to be set before cards are laid out. Besides this, stockText and
 * showGood serve the plain list of the exchange too.
 */
import { type T_Ex, T_Item_Table } from '../../config/general';
import { DBFactory } from '../../core/armature/DBFactory';
import { TweenTools } from '../../core/effects/TweenTools';
import { ALL, carved, plate, words } from '../../core/kit';
import { ScreenFit } from '../../core/motion/ScreenFit';
import { Act, after, first, run, type Script } from '../../core/motion/script';
import { ResUtils } from '../../core/res/ResUtils';
import { Language } from '../../core/text/Language';
import { UIBase } from '../../core/UIBase';
import { fitIcon } from '../../core/ui/fitIcon';
import { IconLongPress } from '../../core/ui/LongPress';
import { Copies } from '../../core/ui/Rows';
import { DARKENS } from '../../core/ui/UIWrap';
import type { Armature } from '../../engine/armature/Armature';
import { Group, type Picture } from '../../engine/display';
import { group, picture, row, skinned } from '../../engine/skin';
import { ease, removeTweens, tween } from '../../engine/tween';

/** A good and how many are left. */
export interface Offer {
  good: T_Ex;
  stock: number;
}
/**
 * From 5 on the stock counts as plentiful; 1 to 4 is little and 0 is none. Goods whose isItem is 1
 * read as plentiful whatever their count.
 */
const PLENTY = 5;
export const stockText = ({ good, stock }: Offer): string =>
  good.isItem === 1 || stock >= PLENTY ? '库存充足' : stock > 0 ? '库存少量' : '库存不足';

/** Pictures of goods in their best pose are drawn so high. */
const POSED = 168;
/** Shows a good: some have a picture of their own. */
export const showGood = (icon: Picture, { res, itemId }: T_Ex, size: number): void => {
  // Has to come first: for a good with its own picture, the key and scale set below must have the
  // last word.
  fitIcon(icon, res ? 0 : itemId, size);
  if (!res) return;
  icon.key = `exchange_${res}_png`;
  // Scaled by the drawn height and not by the size of the file: 116 on a stand gives 116 / 168,
  // about 0.69.
  icon.scale.set(size / POSED);
};

/**
 * The steps from card to card are 250 across and 264 down, which leaves gaps of 10 and 2.
 */
const [WIDTH, HEIGHT, APART, LINE] = [240, 262, 250, 264];
/** The stand rises so far, and the good floats between two heights over it. */
const [LOW, HIGH, TOP, FLOAT] = [170, 140, 52, 78];
const [LAMPS, LAMPS_Y, GOODS_Y] = ['ex_deng', 62, 84];
const COLUMNS = 3;
/** So small a phone shows all of it. */
const LOWEST = 0.84;
/**
 * Room for two lines: 750 wide and 84 + 2 * 264 = 612 high. ExView scales by this, so a third line
 * would run out of the space it reckons with.
 */
export const SIZE = { width: APART * COLUMNS, height: GOODS_Y + 2 * LINE };

const Extuijian = group({ width: WIDTH, height: HEIGHT }).with({
  guangBmp: picture('ex_guang_png', { x: WIDTH / 2, y: 70, middle: true }),
  zuoBmp: picture('ex_zuo_png', { x: WIDTH / 2, y: HIGH, scale: 0.82, middle: true }),
  effectGroup: group({ x: WIDTH / 2, y: 66 }),
  iconBmp: picture('', { x: WIDTH / 2, y: FLOAT, middle: true }),
  infoGroup: group({ width: WIDTH, height: HEIGHT }).with({
    stock: group(
      { centerX: 0, y: 142, width: 116, height: 32 },
      picture('cui_glass_png', { borders: 15, ...ALL }),
    ).with({
      preLab: words('', { centerX: 0, centerY: -1, size: ScreenFit.legible(21, LOWEST) }),
    }),
    nameLab: carved('', 26, { centerX: 0, y: 177 }),
    price: plate({ color: 'green', width: 196, height: 50, centerX: 0, y: 232 }).with({
      priceRow: row({ centerX: 0, centerY: -2, height: 38, gap: 4, across: 'middle' }).with({
        ticketBmp: picture('common_ticket_png', { width: 38, height: 38 }),
        priceLab: carved('', 26, { outline: 0x0b6330 }),
      }),
    }),
  }),
});
/** A good in the light of a lamp: its stand rises, and it floats over it. */
class ItemExTuiJianView extends skinned(Extuijian, UIBase) {
  /**
   * Missing until the first setData, which must come before the card can be tapped.
   */
  private offer!: Offer;
  private readonly press = new IconLongPress(this.iconBmp);

  constructor(choose: (good: T_Ex) => void) {
    super();
    Object.assign(this, { width: WIDTH, height: HEIGHT });
    const rays = this.effectGroup.addChild(ResUtils.getMC('ex_tjGuang'));
    rays.pivot.set(100, 100);
    rays.blendMode = 'add';
    rays.play();
    // The whole card is the button, not just its price plate.
    this.bindUIClick(this, () => choose(this.offer.good), this, ...DARKENS);
  }
  /**
   * Leaves the tweens alone, so a card can get new stock while it floats.
   */
  setData(offer: Offer): void {
    const { good } = offer;
    this.offer = offer;
    this.preLab.text = stockText(offer);
    this.nameLab.text = Language.getText(good.name);
    this.priceLab.text = `${good.price}`;
    this.press.setTips(T_Item_Table.getVoByKey(good.itemId) ? good.itemId : 0);
    showGood(this.iconBmp, good, 116);
  }
  rise(): void {
    const { zuoBmp, iconBmp, guangBmp, infoGroup } = this;
    // A card may rise again while its old endless tween still runs, so that one has to go first.
    this.rest();
    infoGroup.visible = false;
    tween(zuoBmp)
      .set({ y: LOW })
      .to({ y: HIGH }, 300, ease.backOut)
      .call(() => {
        // Name, price and stock appear once the stand has reached its height.
        infoGroup.visible = true;
      });
    // The loop begins and ends at FLOAT, so it repeats without a jump: 78 up to 52 and back in
    // four seconds.
    iconBmp.y = FLOAT;
    tween(iconBmp, { loop: true }).to({ y: TOP }, 2000, ease.sineInOut).to({ y: FLOAT }, 2000, ease.sineInOut);
    TweenTools.alpha(guangBmp, 1000, 0.5, 1);
  }
  rest(): void {
    for (const part of [this.zuoBmp, this.iconBmp, this.guangBmp]) removeTweens(part);
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.rest();
    this.press.destroy();
    super.destroy();
  }
}

/** A last row that isn't full stands in the middle. */
const placeOf = (index: number, count: number): { x: number; y: number } => {
  const line = Math.floor(index / COLUMNS);
  const missing = Math.max(0, COLUMNS * (line + 1) - count);
  return { x: APART * ((index % COLUMNS) + missing / 2) + 5, y: LINE * line + GOODS_Y };
};

/** What the exchange recommends, three in a row under the lamps. */
export class Recommended extends Group {
  private readonly lamps: Armature;
  private readonly goods: Copies<ItemExTuiJianView>;
  private offers: readonly Offer[] = [];
  /**
   * Ends the entrance while it runs; set by open and cleared by close.
   */
  private giveUp?: () => void;

  constructor(choose: (good: T_Ex) => void) {
    super();
    this.lamps = this.addChild(DBFactory.instance.creatArmature(LAMPS, LAMPS, LAMPS));
    this.lamps.position.set(SIZE.width / 2, LAMPS_Y);
    // Lets taps pass through the lamps to what lies under them.
    this.lamps.eventMode = 'none';
    // The step is 0 because lay gives each card its place, which depends on the number of offers.
    this.goods = new Copies(this, 0, () => new ItemExTuiJianView(choose));
  }
  /** The lamps come down; as each is lit, the goods below it rise. */
  open(offers: readonly Offer[]): void {
    // Must run before the new offers are stored, as close goes by the old ones to find the cards
    // it stops.
    this.close();
    this.offers = offers;
    // Before the stock is known there is nothing to light.
    this.visible = offers.length > 0;
    // Puts away the cards of the last time, so that the entrance begins with an empty stage.
    this.goods.take(0);
    if (offers.length) this.giveUp = run(this.enter());
  }
  private *enter(): Script {
    const span = new Act(this.lamps, 'span', LAMPS);
    // Goes on when the lamps report their light or after 1.5 seconds, whichever is first, so the
    // goods don't depend on the animation alone.
    yield first(span.at('light'), after(1500));
    for (let i = 0; i < this.offers.length; i++) {
      // Adds one card each round. Six goods rise 140 ms apart, so the last one starts 700 ms after
      // the first.
      const cell = this.goods.take(i + 1)[i];
      this.lay(cell, i);
      cell.rise();
      yield after(140);
    }
  }
  /** The stock has changed. */
  fresh(offers: readonly Offer[]): void {
    this.offers = offers;
    // All cards are laid again, since one good fewer can shift the whole last line. They aren't
    // told to rise, so those that float go on floating.
    for (const [i, cell] of this.goods.take(offers.length).entries()) this.lay(cell, i);
  }
  private lay(cell: ItemExTuiJianView, index: number): void {
    Object.assign(cell, placeOf(index, this.offers.length));
    cell.setData(this.offers[index]);
  }
  close(): void {
    // Without this the script would go on raising cards after the group was hidden.
    this.giveUp?.();
    this.giveUp = undefined;
    this.visible = false;
    this.lamps.stop();
    // Floating is an endless loop and would otherwise run on unseen.
    for (const cell of this.goods.take(this.offers.length)) cell.rest();
  }
  override destroy(): void {
    if (this.destroyed) return;
    // The script and the tweens have to stop while the cards they work on still exist.
    this.close();
    this.goods.destroy();
    DBFactory.instance.simpleDestory(this.lamps);
    super.destroy();
  }
}
