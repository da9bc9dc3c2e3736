/*
 * Lets the player choose the rate of a deal. The main key shows the current rate from
 * CONFIG.jpslPoolRate and folds the other three in or out. A choice writes the new rate to CONFIG,
 * relabels the keys, folds them in and then calls chosen.
 */
import { CONFIG } from '../../../core/CONFIG';
import { caption, carved, plate } from '../../../core/kit';
import { Buttons } from '../../../core/ui/Buttons';
import { DARKENS } from '../../../core/ui/UIWrap';
import type { Group } from '../../../engine/display';
import { group, picture, skinned } from '../../../engine/skin';

const RATES = [1, 3, 5, 10];

const keySkin = (y: number) => plate({ x: 75, y, width: 150, height: 70, color: 'blue' });
const ChoiceSkin = group().with({
  changeBtn: plate({ x: 112, y: 576, width: 164, height: 70, color: 'blue' }).with({
    cLab: carved('', 28, { centerX: -10, centerY: -3 }),
    arrowBmp: picture('jpsl_up_png', { right: 20, centerY: -3, scale: 0.7 }),
  }),
  changeGroup: group({ x: 37, y: 318, width: 150, height: 220, visible: false }),
});

/** How much a deal is played for: its key unfolds the other rates. */
export class RateChoice extends skinned(ChoiceSkin) {
  private readonly buttons = new Buttons();
  /**
   * One key fewer than there are rates. A key stands for a position, not a rate: fresh writes the
   * labels anew after each choice.
   */
  private readonly keys = RATES.slice(1).map((_, i) => this.changeGroup.addChild(keySkin(35 + 75 * i)({}) as Group));
  private readonly labels = this.keys.map((key) => key.addChild(caption('', 28)({})));

  constructor(private readonly chosen: () => void) {
    super();
    this.buttons.bind(this.changeBtn, () => this.unfold(!this.changeGroup.visible), this, [...DARKENS]);
    this.keys.forEach((key, i) => {
      // Looked up at the tap: at rate 3 the others are 1, 5 and 10, so the second key chooses 5.
      this.buttons.bind(key, () => this.choose(this.others[i]), this, []);
    });
    this.fresh();
  }
  private get others(): number[] {
    // The current rate must be one of RATES, so that three others are left for the three keys.
    return RATES.filter((rate) => rate !== CONFIG.jpslPoolRate);
  }
  private unfold(on: boolean): void {
    this.changeGroup.visible = on;
    this.arrowBmp.alpha = on ? 0.5 : 1;
  }
  private choose(rate: number): void {
    // Set first, because fresh and the listener of chosen read the rate from CONFIG.
    CONFIG.jpslPoolRate = rate;
    this.fresh();
    this.chosen();
  }
  private fresh(): void {
    this.cLab.text = `${CONFIG.jpslPoolRate}倍`;
    this.others.forEach((other, i) => {
      this.labels[i].text = `${other}倍`;
    });
    this.unfold(false);
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.buttons.release();
    super.destroy({ children: true });
  }
}
