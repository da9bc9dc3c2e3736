/*
 * Shows won tickets by rolling the player's number up to what the purse holds now. playCaipan
 * works back to the old number, lets the plate spring up, waits a second, rolls, and leaves with a
 * flash. Then the plate is reset and handed to over, ready for another call.
 */
import { amount } from '../../../core/kit';
import { um } from '../../../core/session/player';
import { LabelEffect } from '../../../core/text/LabelEffect';
import { StringUtils } from '../../../core/util/StringUtils';
import { group, picture, skinned } from '../../../engine/skin';
import { PlateShow } from './WinPlate';

const PanTicketSkin = group({ width: 330, height: 182 }).with({
  root: group(
    { width: 330, height: 182, x: 165, y: 91, middle: true },
    picture('pan_ticket_png', { x: 165, y: 91, middle: true }),
  ).with({ numLab: amount({ x: 165, y: 128, middle: true }) }),
});
const MANY = 100_000;

/** The plate of the ticket fish: the player's tickets roll from the old number to the new one. */
export class TicketPanEffect extends skinned(PanTicketSkin) {
  private readonly show = new PlateShow(this, this.root, this.numLab);
  private readonly roll = new LabelEffect();

  constructor(private readonly over: (plate: TicketPanEffect) => void) {
    super();
    this.eventMode = 'none';
    this.pivot.set(165, 182);
  }

  /** They are in the purse already. */
  playCaipan(count: number): void {
    this.reset();
    const total = um().getFishTicket();
    // With 120 in the purse and 50 won it rolls from 70 to 120; if the purse holds less than was
    // won, it starts at 0.
    const held = Math.max(0, total - count);
    // Chosen by the final number, so the size doesn't jump when the roll passes 100,000.
    this.numLab.scale.set(total < MANY ? 0.6 : 0.5);
    this.numLab.text = StringUtils.toEnInLocaleString(held);
    const gone = (): void => {
      this.reset();
      this.over(this);
    };
    this.show
      .pop(165, 91)
      .wait(1000)
      .call(() => {
        const endCall = (): void => this.show.leave(gone, 12);
        this.roll.playEffect(this.numLab, { time: 2000, regulator: 30, initNum: held, num: total, isRate: 1, endCall });
      });
  }
  override destroy(): void {
    // Tweens and the roll still hold the label, so they stop before it is destroyed with the
    // children.
    this.reset();
    super.destroy({ children: true });
  }

  private reset(): void {
    this.show.stop();
    this.roll.clearEffect();
  }
}
