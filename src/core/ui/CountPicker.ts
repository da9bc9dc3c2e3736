/*
 * A base for windows that ask for a number from one up to a limit. A subclass brings the parts,
 * calls `bind` once and then `begin` with the limit. Taps on plus and minus are checked in
 * `change`, while the slider reports straight to `take`; both ways store the count and then call
 * `tell`. One flag keeps the opening and closing animations apart.
 */
import type { Group } from '../../engine/display';
import { type Content, group } from '../../engine/skin';
import type { Label } from '../../engine/text';
import { CONFIG } from '../CONFIG';
import { button, caption, cross, ink, panel, plate, sheet } from '../kit';
import { UIBase } from '../UIBase';
import { countSlider } from './countSlider';
import type { SliderBar } from './SliderBar';
import { popTips } from './tips';
import * as UIUtil from './UIUtil';
import { DARKENS } from './UIWrap';

/**
 * Used both for the group in the skin and for the slider built into it, so that the two widths
 * agree.
 */
const SLIDER = 250;
const STEP = { width: 64, height: 64 };

/** The skin of a window that asks how many: `extra` stands on the sheet beside the item. */
export const countSkin = <const C extends Content>(title: string, sure: string, extra: C) =>
  panel(title, 880, 500, {
    paper: sheet({ left: 40, right: 40, top: 66, height: 266 }).with({
      itemGroup: group({ x: 20, y: 20, width: 330, height: 228 }),
      itemName: ink({ x: 376, y: 26, size: 30, bold: true }),
      numLab: ink({ x: 450, y: 156, width: 250, height: 30, size: 26, bold: true, align: 'center' }),
      resouceBtn: plate({ color: 'blue', x: 372, y: 184, ...STEP }, caption('－', 38)),
      sliderGroup: group({ x: 450, y: 206, width: SLIDER, height: 20 }),
      addBtn: plate({ color: 'blue', x: 714, y: 184, ...STEP }, caption('＋', 38)),
      extra: group().with(extra),
    }),
    cencelBtn: button('取消', { color: 'blue', width: 220, height: 76, centerX: -130, bottom: 40, size: 32 }),
    sendBtn: plate({ width: 220, height: 76, centerX: 130, bottom: 40 }).with({ btnLab: caption(sure, 32) }),
    closeBtn: cross,
  });

/** Asks for a number between one and a limit. */
export class CountPicker extends UIBase {
  /**
   * These declarations create nothing; the subclass's skin has to supply parts with exactly these
   * names.
   */
  declare readonly root: Group;
  declare readonly closeBtn: Group;
  declare readonly cencelBtn: Group;
  declare readonly sendBtn: Group;
  declare readonly addBtn: Group;
  declare readonly resouceBtn: Group;
  declare readonly sliderGroup: Group;
  declare readonly itemGroup: Group;
  declare readonly numLab: Label;
  declare readonly itemName: Label;
  protected count = 1;
  protected limit = 1;
  /**
   * Exists only after `bind`; `begin` and `destroy` rely on it.
   */
  private slider!: SliderBar;
  private isMoving = false;

  /** The number has changed. */
  protected tell(): void {}
  /**
   * Runs on a tap on the send button; a subclass overrides it to use `count`.
   */
  protected confirm(): void {}
  /** What the buttons say at the ends; nothing where a tap counts. */
  protected tooMany(): string {
    return '';
  }
  protected tooFew(): string {
    return '';
  }

  /** Makes its buttons; the subclass calls it once its parts exist. */
  protected bind(): void {
    this.closeBtn.label = CONFIG.CLOSE_STR;
    this.bindUIClick(this.closeBtn, this.onClosttButtonClick);
    this.bindUIClick(this.cencelBtn, this.onClosttButtonClick);
    this.bindUIClick(this.sendBtn, this.confirm);
    this.bindUIClick(this.addBtn, () => this.change(this.count + 1), this, ...DARKENS);
    this.bindUIClick(this.resouceBtn, () => this.change(this.count - 1), this, ...DARKENS);
    this.slider = countSlider(this.sliderGroup, SLIDER, (value) => this.take(value));
  }
  /** Begins at one again, with another limit. */
  protected begin(limit: number): void {
    // A limit of zero or less becomes one, so the range is never empty.
    this.limit = Math.max(1, limit);
    this.slider.setMaxValue = this.limit;
    this.set(1);
  }
  protected popIn(): void {
    this.isMoving = true;
    UIUtil.popView(this.root, () => {
      this.isMoving = false;
    });
  }
  /** Shrinks away as after a tap on the cross. */
  onClosttButtonClick(): void {
    // Ignores the tap while the window still opens or already closes.
    if (this.isMoving) return;
    this.isMoving = true;
    UIUtil.closeView(this.root, () => this.leave());
  }
  /**
   * Only takes the window off the display, so it can be shown again.
   */
  protected leave(): void {
    this.isMoving = false;
    this.removeFromParent();
  }
  override destroy(): void {
    if (this.destroyed) return;
    super.destroy();
    this.slider.destroy();
    this.removeFromParent();
  }

  /**
   * With a limit of 5, plus at 5 asks for 6: the hint comes and the count stays 5. Minus at 1 asks
   * for 0 and is turned down likewise.
   */
  private change(count: number): void {
    if (count > this.limit) popTips(this.tooMany());
    else if (count < 1) popTips(this.tooFew());
    else this.set(count);
  }
  /**
   * For changes that did not come from the slider, which has to be moved along.
   */
  private set(count: number): void {
    this.slider.value = count;
    this.take(count);
  }
  private take(count: number): void {
    // Stored before `tell`, so that an override reads the new number.
    this.count = count;
    this.tell();
  }
}
