import { CONFIG } from '../../core/CONFIG';
import type { Reward } from '../../core/config/bag';
import type { Roomer } from '../../core/model/Roomer';
import { syncItem } from '../../core/session/rewards';
import { playCaipan } from '../shows/plates';
import type { ShowRoom } from '../shows/ShowRoom';
import { AmountPlate } from '../skills/AmountPlate';

const STAYS = 2000;

/** A seat draws the multiple of its catch; then the prize is paid. */
export abstract class SeatDraw extends AmountPlate {
  isPlaying = false;

  constructor(private readonly over: (seat: number) => void) {
    super();
  }

  protected draw(multiple: number, items: readonly Reward[], plateKey: string, roomer: Roomer, room: ShowRoom): void {
    this.isPlaying = true;
    this.text = `${multiple}倍`;
    this.pop(1.2)
      .wait(STAYS)
      .call(() => {
        this.stop();
        syncItem(roomer.getUserId(), items, false, true);
        playCaipan(room, roomer, CONFIG.getCoinsByItems(items), plateKey);
        this.isPlaying = false;
        this.over(roomer.getRoomPos());
      });
  }
  override destroy(): void {
    this.stop();
    this.isPlaying = false;
    super.destroy({ children: true });
  }
}
