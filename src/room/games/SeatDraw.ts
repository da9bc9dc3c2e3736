import { caipanPopup } from '../shows/payout';
import type { Win } from '../shows/Win';
import { AmountPlate } from '../skills/AmountPlate';

const STAYS = 2000;

/** A seat draws the multiple of its catch; then the prize is paid. */
export abstract class SeatDraw extends AmountPlate {
  isPlaying = false;

  constructor(private readonly over: (seat: number) => void) {
    super();
  }

  protected draw(multiple: number, win: Win): void {
    this.isPlaying = true;
    win.pay.renew();
    this.text = `${multiple}倍`;
    this.pop(1.2)
      .wait(STAYS)
      .call(() => {
        this.stop();
        caipanPopup(win, false);
        this.isPlaying = false;
        this.over(win.roomer.getRoomPos());
      });
  }
  override destroy(): void {
    this.stop();
    this.isPlaying = false;
    super.destroy({ children: true });
  }
}
