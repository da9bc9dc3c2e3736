/*
 * Draws an item as a large cell with icon, quality colour, count, name and, for vouchers, their
 * terms. `setData` does the whole filling and can be called again to show another item in the same
 * cell; `setCount` and `selected` change one part. The order inside `setData` counts, since later
 * steps use the stored item id and can write over what earlier ones wrote. One glow clip is
 * fetched when first needed and kept until `destroy`.
 */
import { BagItemType, PropEnum } from '../../config/enums/items';
import { type T_Item, T_Item_Table } from '../../config/general';
import type { Clip } from '../../engine/clip';
import { group, picture, skinned } from '../../engine/skin';
import { CONFIG } from '../CONFIG';
import { ALL, gold, words } from '../kit';
import { UserModel } from '../model/UserModel';
import { LoaderUtil } from '../res/LoaderUtil';
import { Director } from '../screens/Director';
import { Language } from '../text/Language';
import { MathUtils } from '../util/MathUtils';
import { DAY, TimeUtil } from '../util/TimeUtil';
import { fitIcon } from './fitIcon';

const [WIDTH, HEIGHT] = [200, 228];
const PICTURE = { centerX: 0, y: 8, width: 184, height: 184 };
const ICON = 132;
const GLOWS_FROM = 3;
/** How long a glow takes to pass over its cell. */
const SHINE = 1000;
const HOUR = 3600;
/** Stands for more than any counter shows. */
const COUNTLESS = -9999;
const DISCOUNT = 0xffe87c;
const isPower = (itemId: number): boolean => itemId === PropEnum.ENERGY || itemId === PropEnum.BP_ENERGY;

const BagItemUI = group({ width: WIDTH, height: HEIGHT }).with({
  colorBg: picture('cui_bigItembg1_png', PICTURE),
  selectedBg: picture('cui_pick_png', { borders: 40, centerX: 0, y: 0, width: 200, height: 200, visible: false }),
  iconPlace: group({ centerX: 0, y: 34, width: ICON, height: ICON }).with({
    iconBmp: picture('', { x: ICON / 2, y: ICON / 2, middle: true }),
  }),
  numBg: picture('cui_glass_png', { borders: 15, x: 20, y: 152, width: 160, height: 30 }),
  countTxt: gold('', { x: 20, y: 152, width: 152, height: 30, size: 24, align: 'right', verticalAlign: 'middle' }),
  lastGroup: group({ x: 16, y: 16, width: 92, height: 30 }, picture('cui_glass_png', { borders: 15, ...ALL })).with({
    lastLab: words('', { centerX: 0, centerY: 0, size: 20 }),
  }),
  infoGroup: group({ x: 20, y: 118, width: 160, height: 32 }).with({
    infoLab: words('', { centerX: 0, centerY: 0, size: 22, bold: true, outline: 0x123a7a }),
  }),
  nameLab: words('', {
    left: -8,
    right: -8,
    y: 196,
    height: 30,
    size: 22,
    align: 'center',
    bold: true,
    outline: 0x123a7a,
  }),
});

/** The large cell of an item: bag, pickers and the count dialog show it. */
export class ItemBagView extends skinned(BagItemUI) {
  private itemId = 0;
  private glow?: Clip;

  constructor(itemId: number, count: number, selected = false, expried = 0) {
    super();
    this.eventMode = 'static';
    this.setData(itemId, count, selected, expried);
  }

  /** `expried` in server seconds, 0 for never. */
  setData(itemId: number, count: number, selected = false, expried = 0): void {
    this.itemId = itemId;
    const record = T_Item_Table.getVoByKey(itemId);
    // Outside 1 to `maxItemBg`, or without a record, quality falls back to 1: a `bgcolor` of 0
    // gives 'cui_bigItembg1_png' and no glow.
    const quality = record && record.bgcolor >= 1 && record.bgcolor <= CONFIG.maxItemBg ? record.bgcolor : 1;
    fitIcon(this.iconBmp, record?.resUrl || itemId, ICON);
    this.colorBg.key = `cui_bigItembg${quality}_png`;
    this.setCount(count);
    this.nameLab.text = record ? Language.getText(record.name) : '';
    // Has to follow `setCount`, whose text it replaces for worn equipment.
    this.markWorn(record);
    this.selected(selected);
    if (quality >= GLOWS_FROM) this.playAni();
    else this.stopAni();
    this.tellTerms(record, expried);
  }
  setCount(count: number): void {
    const shown = isPower(this.itemId)
      ? CONFIG.reconvertCount(this.itemId, count)
      : CONFIG.reconvertItemHB(this.itemId, count);
    // The raw count is compared, not the converted one.
    this.countTxt.text = count === COUNTLESS ? '9.999亿+' : `x${shown}`;
  }
  selected(on: boolean): void {
    this.selectedBg.visible = on;
  }
  getItemId(): number {
    return this.itemId;
  }
  stopAni(): void {
    this.glow?.stop();
    // The clip itself is kept, so `playAni` can put it back later.
    this.glow?.removeFromParent();
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.stopAni();
    // `stopAni` has taken the glow out of the cell, so destroying the children wouldn't reach it.
    this.glow?.destroy();
    super.destroy({ children: true });
  }

  /** Equipment has no count; what the player wears says so. */
  private markWorn(record?: T_Item): void {
    const player = Director.getModelByKey(UserModel);
    const isWorn = this.itemId === player.getCurSkinId() || this.itemId === player.getWingId();
    if (isWorn) this.countTxt.text = '已装备';
    // The line is hidden just for equipment that isn't worn. A missing record counts as type 0.
    this.numBg.visible = this.countTxt.visible = isWorn || !CONFIG.isEquip(record?.type ?? 0);
  }
  private playAni(): void {
    // A glow that is already in the cell goes on running, so repeated `setData` calls don't
    // restart it.
    if (this.glow?.parent) return;
    this.glow ??= LoaderUtil.getItemMC();
    this.glow.blendMode = 'add';
    this.glow.scale.set(1.43);
    this.glow.position.set(-8, -10);
    this.glow.play('sg');
    // Beside each other they don't all flash at once.
    this.glow.advance(MathUtils.randomInt(0, SHINE));
    // Index 1 sets it just above the bottom child and behind those that follow.
    this.addChildAt(this.glow, 1);
  }

  private tellTerms(record: T_Item | undefined, expried: number): void {
    const { lastGroup, infoGroup, infoLab } = this;
    const isVoucher = record?.type === BagItemType.YH_TICKET;
    infoGroup.visible = isVoucher || record?.type === BagItemType.DK_TICKET;
    // Without an expiry the time plate stays hidden; the text below is then still worked out but
    // not seen.
    lastGroup.visible = infoGroup.visible && expried > 0;
    if (!infoGroup.visible || !record) return;
    // With `huishou` 100 and `worth` 20 this reads 满100减20, the second part in the discount
    // colour.
    if (isVoucher) infoLab.runs = [{ text: `满${record.huishou}` }, { text: `减${record.worth}`, color: DISCOUNT }];
    else infoLab.text = '全场通用';
    const left = expried - TimeUtil.getCurrTime();
    const days = Math.floor(left / DAY);
    // 30 hours left make one day and show 剩1天; five and a half hours show 剩5时, less than one shows
    // 剩0时. Past the expiry `left` is negative, the days fall below 1 and the hours are held at 0.
    const hours = Math.max(0, Math.floor((left % DAY) / HOUR));
    this.lastLab.text = days >= 1 ? `剩${days}天` : `剩${hours}时`;
  }
}
