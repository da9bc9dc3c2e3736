import { type T_Item, T_Item_Table } from '../../config/general';
import type { Clip } from '../../engine/clip';
import { Component, Picture, type Texture } from '../../engine/display';
import { Label } from '../../engine/text';
import { CONFIG } from '../CONFIG';
import { ScreenFit } from '../motion/ScreenFit';
import { IconUtil } from '../res/IconUtil';
import { LoaderUtil } from '../res/LoaderUtil';
import { ResUtils } from '../res/ResUtils';
import { TimeUtil } from '../util/TimeUtil';
import { IconLongPress } from './LongPress';

const SIZE = 125;
const ICON_HEIGHT = 100;
/** Where an amount ends. */
const RIGHT = 120;
const LETTERS = 22;
/** An amount in a small cell is enlarged to so many pixels or what phones need. */
const LEGIBLE = 20;
/** A long one may fill the cell's width, and stands out of a small cell a little. */
const ROOM = 126;
const ROOM_OF_SMALL = 134;
const SMALL = 0.7;
/** So many decimals lose nothing of what five digits say. */
const EXACT = 4;
const PERCENT_ITEM = 63001;
/** Entries that no table knows stand on this. */
const PLAIN_GROUND = 'cui_itemBg4_png';
const BADGES: Readonly<Record<number, string>> = {
  81001: 'cui_itemtopBg_png',
  1: 'cui_itemtopBg1_png',
  2: 'cui_itemtopBg2_png',
  3: 'cui_itemtopBg3_png',
  4: 'cui_itemtopBg4_png',
};
const GLOWS_FROM = 3;
const GLOWS_MORE_FROM = 5;
const GLOW = { scale: 0.98, x: (SIZE - 151.9) / 2, y: (SIZE - 152.88) / 2 };

/** An entry of any reward list, as cells and pop-ups read it. */
export interface Shown {
  itemId: number;
  count?: number | string | null;
  /** Days that equipment lasts. */
  expried?: number | null;
  fromSq?: number | null;
  /** Seconds that equipment has left. */
  expriedSec?: number | null;
  /** A picture to show in the item's place. */
  ext?: string | null;
}

/** The one picture of an item that all lists show: quality, icon, amount, and its description under the finger. */
export class ItemUI extends Component {
  private _itemId?: number;
  private _count: number | null = null;
  private readonly ground = new Picture();
  private readonly icon = new Picture();
  private readonly amount = new Label({
    size: LETTERS,
    bold: true,
    outlineWidth: 3,
    verticalAlign: 'middle',
    wrap: false,
    text: 'x0',
  });
  /** The amount in ever fewer letters: a cell that is too small for one takes the next. */
  private forms: readonly string[] = [''];
  private form = 0;
  private badge?: Picture;
  private glow?: Clip;
  private press?: IconLongPress;
  /** Grows with each icon asked for: one that comes late belongs to an earlier item. */
  private asked = 0;

  constructor(itemId?: number, count: number | null = null, time = 0, fromSq = 0, expiredSec = 0) {
    super();
    this.width = this.height = SIZE;
    this.ground.width = this.ground.height = SIZE;
    this.addChild(this.ground, this.icon, this.amount);
    this._itemId = itemId;
    this.resetUI();
    if (itemId !== undefined) this.setData(itemId, count, time, fromSq, expiredSec);
  }

  /** Shows another item. `time` counts in days, and no count shows no amount. */
  setData(itemId: number, count: number | null = null, time = 0, fromSq = 0, expiredSec = 0): void {
    if (this._itemId === undefined) return;
    if (this.press) this.press.reset(this, 0);
    else this.press = new IconLongPress(this, 0);
    this._itemId = itemId;
    this._count = count;
    const record = T_Item_Table.getVoByKey(itemId);
    this.setBadge(record ? fromSq : 0);
    this.drawIcon();
    this.write('');
    if (!record) {
      this.ground.key = PLAIN_GROUND;
      this.stopAni();
      this.styleCount(this.amount.size + 2);
      return;
    }
    const quality = record.bgcolor >= 1 && record.bgcolor <= CONFIG.maxItemBg ? record.bgcolor : 1;
    this.ground.key = `cui_itemBg${quality}_png`;
    const asked = this.asked;
    IconUtil.getPropIconAsync(record.resUrl || itemId, (texture) => this.arrive(asked, texture));
    if (count !== null) this.tellCount(record, count, time, expiredSec);
    if (quality >= GLOWS_FROM) this.setEffect(quality);
    else this.stopAni();
    this.press.setTips(record.id);
    this.styleCount(this.amount.size + 2);
  }
  override setSize(px: number): void {
    const scale = px / SIZE;
    this.scale.set(scale);
    this.amount.size = scale >= 1 ? LETTERS : scale > 0.6 ? 24 : 28;
    this.styleCount(this.amount.size + 2);
  }
  /** Held by its middle, or by its corner. */
  setCenter(on: boolean): void {
    this.pivot.set(on ? SIZE / 2 : 0);
  }
  setCount(count: number): void {
    const itemId = this._itemId ?? 0;
    const full = itemId === PERCENT_ITEM ? `+${count}%` : `x${CONFIG.reconvertItemHB(itemId, count)}`;
    const exact = `x${CONFIG.reconvertCount(itemId, count, EXACT)}`;
    const brief = exact.length < full.length ? exact : full;
    this._count = count;
    this.write(full, brief, brief.replace(/^x/, ''));
    this.scaleCount();
  }
  private write(...forms: readonly string[]): void {
    this.forms = forms;
    this.form = 0;
    this.amount.text = forms[0];
  }
  private shorten(form: number): void {
    this.form = Math.max(this.form, Math.min(form, this.forms.length - 1));
    this.amount.text = this.forms[this.form];
  }
  /** Cells of one row write alike: where one has no room for a sign or all digits, or needs fewer, none shows them. */
  static align(cells: readonly ItemUI[]): void {
    const isBrief = cells.length > 1 && cells.some(({ forms: [full, brief = full] }) => brief !== full);
    const form = Math.max(isBrief ? 1 : 0, ...cells.map((cell) => cell.form));
    for (const cell of cells) {
      cell.shorten(form);
      cell.scaleCount();
    }
  }
  /** An icon by its key, for entries that no table knows. */
  setIcon(key: string): void {
    this.drawIcon();
    const asked = this.asked;
    ResUtils.loadResSingle(key, (texture) => this.arrive(asked, texture));
  }
  changeBg(key: string): void {
    this.ground.key = key;
  }
  hideCountText(): void {
    this.amount.visible = false;
  }

  setEffect(quality: number): void {
    if (!this.glow) {
      this.glow = LoaderUtil.getItemMC();
      this.glow.scale.set(GLOW.scale);
      this.glow.position.set(GLOW.x, GLOW.y);
      this.glow.blendMode = 'add';
    }
    this.glow.play(quality >= GLOWS_MORE_FROM ? 'lg' : 'sg');
    this.addChild(this.glow);
  }
  /** The glow goes, and is kept for later. */
  stopAni(): void {
    this.glow?.stop();
    this.glow?.removeFromParent();
  }

  /** As it was when it was new. */
  resetUI(): void {
    this.scale.set(1);
    this.pivot.set(0);
    this.position.set(0, 0);
    this.alpha = 1;
    this.visible = true;
    this.amount.size = LETTERS;
    this.amount.visible = true;
  }
  getItemId(): number | undefined {
    return this._itemId;
  }
  getCount(): number | null {
    return this._count;
  }
  cancelIlp(): void {
    this.press?.destroy();
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.asked++;
    this.cancelIlp();
    this.stopAni();
    this.glow?.destroy();
    super.destroy({ children: true });
  }

  private setBadge(fromSq: number): void {
    const key = BADGES[fromSq];
    if (!key) {
      this.badge?.removeFromParent();
      return;
    }
    this.badge ??= new Picture();
    this.badge.key = key;
    this.badge.position.set(-10, -5);
    this.addChildAt(this.badge, 2);
  }
  private tellCount({ type }: T_Item, count: number, days: number, seconds: number): void {
    this.amount.visible = true;
    if (!CONFIG.isEquip(type)) this.setCount(count);
    else if (seconds > 0) this.write(`(${TimeUtil.getOnlyDHMS(seconds)})`);
    else if (days > 0) this.write(days < 1 ? `${Math.floor(1440 * days)}分` : `${days}天`);
    else this.write('永久');
  }
  /** `size` is the height of its line. */
  private styleCount(size: number): void {
    const { amount } = this;
    const percent = this._itemId === PERCENT_ITEM;
    amount.width = 130;
    amount.height = size;
    amount.color = 0xffffff;
    amount.outline = percent ? 0x8d1b05 : 0x16305e;
    amount.align = percent ? 'center' : 'right';
    if (percent) {
      amount.pivot.set(65, size / 2);
      amount.position.set(62.5, 64.5);
    } else {
      amount.pivot.set(130, size);
      amount.position.set(RIGHT, 120);
    }
    this.scaleCount();
  }
  private scaleCount(): void {
    const { amount } = this;
    const wanted = ScreenFit.legible(LEGIBLE, ScreenFit.window) / (amount.size * this.scale.x);
    const width = this.scale.x < SMALL ? ROOM_OF_SMALL : ROOM;
    if (amount.textWidth * wanted > width) this.shorten(1);
    const least = ScreenFit.legible(0, ScreenFit.window) / (amount.size * this.scale.x);
    if (amount.textWidth * least > width) this.shorten(2);
    const room = width / Math.max(1, amount.textWidth);
    if (this._itemId === PERCENT_ITEM) {
      amount.scale.set(1.1);
      return;
    }
    amount.scale.set(Math.max(1, Math.min(wanted, room)));
    amount.x = Math.max(RIGHT, (SIZE + amount.textWidth * amount.scale.x) / 2);
  }
  /** Fits a picture into the cell, or takes it out. */
  private drawIcon(texture?: Texture): void {
    const { icon } = this;
    this.asked++;
    if (!texture) {
      icon.key = '';
      return;
    }
    icon.texture = texture;
    const byHeight = ICON_HEIGHT / icon.height;
    const scale = icon.width * byHeight > SIZE ? ICON_HEIGHT / icon.width : byHeight;
    icon.scale.set(scale);
    icon.position.set((SIZE - icon.width * scale) / 2, (SIZE - icon.height * scale) / 2);
  }
  private arrive(asked: number, texture?: Texture): void {
    if (asked === this.asked && texture) this.drawIcon(texture);
  }
}
