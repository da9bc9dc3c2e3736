import { PropEnum } from '../../config/enums/items';
import type { Roomer } from '../../core/model/Roomer';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { stage } from '../../engine/display';
import { caipanPopup } from '../shows/payout';
import { placeOf, type ShowRoom } from '../shows/ShowRoom';
import { AmountPlate } from './AmountPlate';

/** Effects of a catch from here on are its critical rate. */
const NO_RATE = 4;

/** What a critical hit of a fish brings. The coins are credited when the show has reached the seat, and by nothing else. */
export const payBaoji = (coins: number, fishId: number, roomer: Roomer, room: ShowRoom): void =>
  caipanPopup([{ itemId: PropEnum.GOLD, count: coins }], roomer, room, `f_${fishId}`);

/** A critical hit: its rate stands over the pond, then moves to the seat. */
export class BaoJiEffect {
  isPlaying = false;
  private readonly plate = new AmountPlate();

  play(coins: number, effect: number, fishId: number, roomer: Roomer, room: ShowRoom): void {
    const { x, y } = placeOf(room, roomer);
    this.isPlaying = true;
    this.plate.text = `x${effect - NO_RATE}`;
    this.plate.position.set(stage.width / 2, stage.height / 2);
    room.getTipsLayer().addChild(this.plate);
    SoundMgr.playSound('boss_bonus');
    this.plate
      .pop(2)
      .wait(1000)
      .to({ x, y: y(250), scaleX: 0.4, scaleY: 0.4 }, 1000)
      .call(() => {
        this.plate.stop();
        this.isPlaying = false;
        payBaoji(coins, fishId, roomer, room);
      });
  }
  destroy(): void {
    this.plate.destroy({ children: true });
    this.isPlaying = false;
  }
}
