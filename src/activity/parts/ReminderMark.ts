import { CONFIG } from '../../core/CONFIG';
import { popTips } from '../../core/ui/tips';
import { DARKENS, UIWrap } from '../../core/ui/UIWrap';
import type { Clip } from '../../engine/clip';
import type { Component, Group, Picture, Place } from '../../engine/display';
import { group, type label, picture } from '../../engine/skin';
import type { Good } from './GoodCell';
import { lit } from './lights';

/** Whether the player wants to be reminded of a good that he can afford. */
export interface Reminder {
  isOn(id: number): boolean;
  turn(id: number, on: boolean): void;
}

type Words = (text: string, place: Place & { size: number }) => ReturnType<typeof label>;
/** Where it is set, in the words of the cell. */
export const reminderBtn = (words: Words, place: Place) =>
  group(
    { width: 126, height: 36, ...place },
    picture('cui_check_png', { width: 30, height: 30 }),
    words('提醒', { x: 36, y: 3, size: 22 }),
  ).with({ dui: picture('cui_checkOn_png', { width: 30, height: 30 }) });

/** On a good that the player wants: a light calls him as soon as he can afford it, until there is none left. */
export class ReminderMark {
  private readonly tap: UIWrap;
  private readonly glow?: Clip;
  private isLeft = true;

  constructor(
    private readonly cell: Component & { readonly skipBtn: Group; readonly dui: Picture },
    private readonly good: Good,
    private readonly reminder?: Reminder,
  ) {
    const { width, height, skipBtn } = cell;
    if (good.light) this.glow = cell.addChild(lit(good.light, { x: width / 2, y: height / 2 }, true));
    this.tap = new UIWrap(skipBtn, ...DARKENS);
    this.tap.onClick = () => (this.isLeft ? this.turn(!this.isOn) : popTips('兑换次数已达上限~'));
    skipBtn.visible = !!reminder;
  }
  private get isOn(): boolean {
    return !!this.reminder?.isOn(this.good.id);
  }
  fresh(isLeft: boolean): void {
    this.isLeft = isLeft;
    if (!isLeft && this.isOn) this.turn(false);
    else this.show();
  }
  private turn(on: boolean): void {
    this.reminder?.turn(this.good.id, on);
    this.show();
  }
  private show(): void {
    const { token, price } = this.good;
    this.cell.dui.visible = this.isOn;
    if (this.glow) this.glow.visible = this.isLeft && this.isOn && CONFIG.getPropNum(token) >= price;
  }
  destroy(): void {
    this.tap.destroy();
  }
}
