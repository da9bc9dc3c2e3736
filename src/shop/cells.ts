/*
 * Holds the skins and classes of the three kinds of cells on the shop's shelves. The stand
 * function builds the common parts, which GoodCell relies on for the picture, the price, the
 * button and the movement. A cell is made once and then filled through initData as often as its
 * pool needs it; initData stores the good and calls freshFirstStatus, which each kind overrides to
 * show what being bought means for it. That method can also run alone, when a purchase is reported
 * while the cell is on show.
 */
import { HOLIDAY_TOKEN } from '../config/draws';
import { CoinChangeType, PropEnum, ShopType } from '../config/enums/items';
import type { T_Shop } from '../config/general';
import { isForMoney, packOf, paid, pairsOf } from '../config/packs';
import { CONFIG } from '../core/CONFIG';
import { TweenTools } from '../core/effects/TweenTools';
import { ALL, carved, gold, plate, words } from '../core/kit';
import { HDModel } from '../core/model/HDModel';
import { ResUtils } from '../core/res/ResUtils';
import { Director } from '../core/screens/Director';
import { buyer } from '../core/session/bonus';
import { UIBase } from '../core/UIBase';
import { AddBtn } from '../core/ui/AddBtn';
import { AwardRow } from '../core/ui/AwardRow';
import { DARKENS } from '../core/ui/UIWrap';
import type { Group, Picture } from '../engine/display';
import { type Content, group, own, picture, row, skinned } from '../engine/skin';
import type { Label } from '../engine/text';
import { sized } from '../engine/tween';

/**
 * Shared with ShopView, which centres a row by this height and places a cell every 285, leaving
 * gaps of 17.
 */
export const SHELF = { width: 268, height: 396 };
/**
 * ShopView's grid steps by 264 and 300, which leaves gaps of 14 and 12 between these cells.
 */
const BOX = { width: 250, height: 288 };
const LIGHT = 250;
const COIN = 40;
/**
 * Values of a good's text fields that mean there is no bonus to show.
 */
const NO_BONUS: ReadonlySet<string> = new Set(['', '0']);
const LIMITS: Readonly<Record<number, string>> = {
  [ShopType.DAY]: '每日限购',
  [ShopType.WEEK]: '每周限购',
  [ShopType.MONTH]: '每月限购',
};
/**
 * Pictures for the currencies on the price button. A currency without an entry has no flag, and
 * its amount is written with the ¥ sign.
 */
const COINS: Readonly<Record<number, string>> = {
  [PropEnum.TICKET]: 'cui_pt_png',
  [PropEnum.GEM]: 'common_diamond_png',
  [PropEnum.FORGE_STONE]: 'goodsicon_40014_png',
};
const iconOf = ({ type, res }: T_Shop): string => `${type === ShopType.Prop ? 'goodsicon' : 'charge'}_${res}_png`;
/** The first amount of a text like "10002_60". */
const amountIn = (text: string): number => pairsOf(text)[0]?.[1] ?? 0;

/** What every good stands on: light behind its picture, and the price on the button below. */
const stand = <const C extends Content>(size: { width: number; height: number }, at: number, content: C) =>
  group(size).with({
    ground: picture('shop_card_png', { ...ALL, borders: { left: 26, right: 26, top: 120, bottom: 120 } }),
    guangBmp: picture('shop_beams_png', { centerX: 0, y: at, width: LIGHT, height: LIGHT, middle: true, alpha: 0.75 }),
    iconPlace: group({ x: size.width / 2, y: at }).with({ iconBmp: picture('', { middle: true }) }),
    srarGroup: group({ x: size.width / 2 - 118, y: at - 99 }),
    ...content,
    sureGroup: plate({ color: 'green', width: 208, height: 66, centerX: 0, bottom: 18 }).with({
      priceRow: row({ centerX: 0, centerY: -3, height: COIN, gap: 4, across: 'middle' }).with({
        flagBmp: picture('', { width: COIN, height: COIN }),
        valueLab: carved('', 30, { outline: 0x0b6330 }),
      }),
    }),
  });
/** A ribbon over the card's left edge. */
const ribbon = (text: string, y: number) =>
  group(
    { x: -8, y, width: 138, height: 40, visible: false },
    picture('shop_ribbon_png', { ...ALL, borders: { left: 14, right: 30, top: 0, bottom: 0 } }),
    carved(text, 22, { x: 12, centerY: -2, outline: 0x7d1039 }),
  );

/**
 * The ribbon and the flag start hidden; freshFirstStatus shows them for a first purchase with a
 * bonus.
 */
const ShopCoinItem = stand(SHELF, 128, {
  desc: words('', { left: 0, right: 0, y: 16, size: 26, bold: true, align: 'center', outline: 0x17569c }),
  countLab: gold('', { left: 0, right: 0, y: 196, size: 38, align: 'center' }),
  addGroup: group({ x: 24, y: 246 }),
  firstAwardGroup: ribbon('首充双倍', 54),
  flagGroup: group({ x: 222, y: 62, visible: false }, picture('cui_txtbg_png', { middle: true, scale: 0.46 })).with({
    flagLab: gold('+100%', { x: -40, y: -13, width: 80, size: 21, align: 'center' }),
  }),
});
const ShopOtherItem = stand(SHELF, 104, {
  desc: words('', { left: 0, right: 0, y: 16, size: 25, bold: true, align: 'center', outline: 0x17569c }),
  countLab: gold('', { left: 0, right: 0, y: 150, size: 34, align: 'center' }),
  awards: own(() => new AwardRow(84), { centerX: 0, y: 198, height: 74 }),
  limitDesc: words('', { x: 46, y: 281, size: 22, outline: 0x17569c }),
  limitTime: gold('', { x: 188, y: 281, size: 22 }),
  flagGroup: group({ x: 222, y: 62 }, picture('cui_txtbg_png', { middle: true, scale: 0.46 })).with({
    flagLab: gold('', { x: -40, y: -13, width: 80, size: 21, align: 'center' }),
  }),
  disBmp: picture('shop_sold_png', { x: 28, y: 90, visible: false }),
  red: picture('alertPoint_png', { right: 14, y: 306, visible: false }),
});
const ShopItem = stand(BOX, 104, {
  desc: words('', { left: 0, right: 0, y: 172, size: 25, bold: true, align: 'center', outline: 0x17569c }),
  sendLab: gold('', { left: 0, right: 0, y: 12, size: 22, align: 'center', visible: false }),
  addGroup: group({ x: 184, y: 64, visible: false }, picture('cui_txtbg_png', { middle: true, scale: 0.58 })).with({
    addLab: gold('', { x: -60, y: -13, width: 120, size: 22, align: 'center' }),
  }),
  addTotalLab: gold('', { left: 0, right: 0, y: 144, size: 23, align: 'center', visible: false }),
  firstAwardGroup: ribbon('首充加送', 14),
});

type Buy = (good: T_Shop) => void;

/** A good on its shelf. */
class GoodCell extends UIBase {
  /**
   * These declarations give types only and create no fields. The parts come from the skin, so a
   * skin used with this class has to be built with stand.
   */
  declare readonly ground: Picture;
  declare readonly guangBmp: Picture;
  declare readonly iconBmp: Picture;
  declare readonly flagBmp: Picture;
  declare readonly srarGroup: Group;
  declare readonly sureGroup: Group;
  declare readonly valueLab: Label;
  onBuy?: Buy;
  protected good!: T_Shop;
  /** What sways while the shelf is in sight: endless movements would keep the whole shop. */
  private flag?: Group;

  /** Makes what moves and what is pressed, once its parts exist. */
  protected wake(): void {
    const lights = ResUtils.getMC('newshop_mc', 'guang');
    lights.eventMode = 'none';
    this.srarGroup.addChild(lights).play('play');
    // Movement runs only between these two events. A cell that leaves the stage stops its tweens
    // and starts them again when it returns.
    this.on('onStage', this.move, this);
    this.on('offStage', this.rest, this);
    // Reads the good and the handler at the time of the press, as both are set after the cell is
    // made and the good changes with reuse.
    this.bindUIClick(this.sureGroup, () => this.onBuy?.(this.good), this, ...DARKENS);
  }
  initData(good: T_Shop, bought: boolean): void {
    // Has to come first, because the overrides of freshFirstStatus read this.good.
    this.good = good;
    this.iconBmp.key = iconOf(good);
    const [currency, amount] = packOf(good.id)?.price ?? [0, 0];
    const coin = isForMoney(good) ? undefined : COINS[currency];
    this.flagBmp.key = amount ? (coin ?? '') : '';
    this.flagBmp.visible = amount > 0 && coin !== undefined;
    // A price of 60 gems shows the gem picture and "60", a price of 6 in money shows "¥ 6" without
    // a picture, and a price of 0 reads as free.
    this.valueLab.text = amount ? `${coin ? '' : '¥ '}${amount}` : '免 费';
    // Runs the subclass's version before the rest of the subclass's own initData.
    this.freshFirstStatus(bought);
  }
  /** A good that was bought has no welcome any more. */
  freshFirstStatus(_bought: boolean): void {}
  getData(): T_Shop {
    return this.good;
  }
  protected sway(part: Group, on: boolean): void {
    // Stops and straightens the old part before flag is replaced; afterwards rest could no longer
    // reach it.
    this.rest();
    part.visible = on;
    this.flag = on ? part : undefined;
    // Off the stage nothing is started here, since the onStage event will do it.
    if (this.staged) this.move();
  }
  private move(): void {
    TweenTools.rotation(this.guangBmp, 5000);
    if (this.flag) TweenTools.shakeBubble(this.flag);
  }
  private rest(): void {
    TweenTools.clearTween(this.guangBmp);
    TweenTools.clearTween(this.flag);
    // A tween cut off halfway would leave the part tilted or at the wrong size.
    if (this.flag) Object.assign(this.flag, { angle: 0, ...sized(1) });
  }
}

/**
 * The gold this buyer would get for the good, first-purchase bonus included if isFirst is set.
 * Without gold in the result it is 0.
 */
const coinsOf = (good: T_Shop, isFirst: boolean): number =>
  paid(good.id, buyer(isFirst)).find(({ itemId }) => itemId === PropEnum.GOLD)?.count ?? 0;

/** Coins: what the player's bonuses make of them stands below the heap. */
export class ItemCoinShopView extends skinned(ShopCoinItem, GoodCell) {
  constructor() {
    super();
    // Called here and not in GoodCell's constructor, because the skin's parts must exist before
    // they are used.
    this.wake();
    this.addGroup.addChild(new AddBtn(CoinChangeType.COIN, 0, false)).onChange = () => this.writeCoins();
  }
  override initData(good: T_Shop, bought: boolean): void {
    super.initData(good, bought);
    // The title gives the plain award, while countLab gives what is really paid out with the
    // player's bonuses.
    this.desc.text = `${CONFIG.reconvertCount(PropEnum.GOLD, amountIn(good.award))}金币`;
    // An amount of exactly 300 still gets the ordinary card.
    this.ground.key = amountIn(good.price) > 300 ? 'shop_cardDear_png' : 'shop_card_png';
  }
  override freshFirstStatus(bought: boolean): void {
    const isFirst = !bought && !NO_BONUS.has(this.good.firstAward);
    // Must be set before writeCoins, which reads this visibility to decide whether the first
    // purchase counts.
    this.firstAwardGroup.visible = isFirst;
    this.sway(this.flagGroup, isFirst);
    this.writeCoins();
  }
  private writeCoins(): void {
    // The ribbon's visibility serves as the stored state, so a change on the add button
    // recalculates with the same first-purchase bonus.
    this.countLab.text = CONFIG.reconvertCount(PropEnum.GOLD, coinsOf(this.good, this.firstAwardGroup.visible));
  }
}

/** A pack of the day, the week or the month. */
export class ItemOtherShopView extends skinned(ShopOtherItem, GoodCell) {
  constructor() {
    super();
    this.wake();
  }
  override initData(good: T_Shop, bought: boolean): void {
    super.initData(good, bought);
    const isFree = !amountIn(good.price);
    this.desc.text = good.name;
    // A free pack is labelled with the daily limit whatever its type, so the one on the monthly
    // tab says daily too.
    this.limitDesc.text = isFree ? LIMITS[ShopType.DAY] : LIMITS[good.type];
    this.flagLab.text = `${good.desc}%`;
    // For packs desc holds the percentage on the flag: "50" shows 50%, while an empty text or "0"
    // hides the flag.
    this.sway(this.flagGroup, !NO_BONUS.has(good.desc));
    this.countLab.text = CONFIG.reconvertCount(PropEnum.GOLD, coinsOf(good, false));
    const events = Director.getModelByKey(HDModel);
    this.awards.show(
      (packOf(good.id)?.rest ?? []).flatMap(({ itemId, count, time }) => {
        // The holiday token stands for the prop of the running event. It is swapped for that prop,
        // with the same count and no expiry, if there is an event skin; otherwise the empty list
        // makes flatMap drop it.
        if (itemId !== HOLIDAY_TOKEN) return { itemId, count, expried: time };
        return events.getHYSkin() ? { itemId: events.getHYProp(), count } : [];
      }),
    );
  }
  override freshFirstStatus(bought: boolean): void {
    this.limitTime.text = bought ? '1/1' : '0/1';
    this.disBmp.visible = bought;
    // Being bought locks the button only on this kind of cell. A reused cell has to be unlocked
    // again, so both cases are written out.
    this.sureGroup.eventMode = bought ? 'none' : 'static';
    this.sureGroup.alpha = bought ? 0.55 : 1;
    // The red point marks a free pack that has not been taken yet.
    this.red.visible = !bought && !amountIn(this.good.price);
  }
}

/** Gems, tickets and props: their picture is a button as well. */
export class ItemShopView extends skinned(ShopItem, GoodCell) {
  constructor() {
    super();
    this.wake();
    this.bindUIClick(this.iconBmp, () => this.onBuy?.(this.good), this, ...DARKENS);
  }
  override initData(good: T_Shop, bought: boolean): void {
    super.initData(good, bought);
    this.iconBmp.scale.set(good.type === ShopType.Prop ? 1.3 : 0.9);
    const amount = amountIn(good.award);
    const unit = UNITS[good.type];
    // Gems and tickets are named by amount, such as "60钻石"; props have no unit and use their own
    // name.
    this.desc.text = unit ? `${amount}${unit}` : good.name;
  }
  override freshFirstStatus(bought: boolean): void {
    const { viplimit, type, firstAward, award } = this.good;
    const unit = UNITS[type];
    const extra = amountIn(firstAward);
    // The welcome bonus needs a good without a VIP limit, not bought yet, with an extra amount and
    // a known unit.
    const welcomes = !viplimit && !bought && extra > 0 && unit !== undefined;
    this.sendLab.visible = viplimit > 0;
    this.sendLab.text = `VIP${viplimit}以上可以购买`;
    this.firstAwardGroup.visible = this.addTotalLab.visible = welcomes;
    this.sway(this.addGroup, welcomes);
    this.addLab.text = `${extra}${unit}`;
    this.addTotalLab.text = `到手${amountIn(award) + extra}${unit}`;
  }
}
/**
 * Stands below the class that reads it. That works because the methods run after the whole module
 * has been evaluated.
 */
const UNITS: Readonly<Record<number, string>> = { [ShopType.Gem]: '钻石', [ShopType.Ticket]: '点券' };

export type ShopCell = ItemCoinShopView | ItemOtherShopView | ItemShopView;
