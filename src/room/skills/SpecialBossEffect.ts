/*
 * Shows the gold of a boss catch on one plate that appears large in the middle of the stage, stays
 * for 1.8 seconds, then shrinks on its way to the seat of the catcher. `play` builds the whole
 * show as one tween chain, whose last step clears the state and then tells the owner.
 */
import { CONFIG } from '../../core/CONFIG';
import type { Reward } from '../../core/config/bag';
import type { Roomer } from '../../core/model/Roomer';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { StringUtils } from '../../core/util/StringUtils';
import { stage } from '../../engine/display';
import { ease } from '../../engine/tween';
import { goldOf } from '../shows/coins';
import { placeOf, type ShowRoom } from '../shows/ShowRoom';
import { AmountPlate } from './AmountPlate';

/** The plate of a boss in a special room: great in the middle, then small at its seat. */
export class SpecialBossEffect {
  isPlaying = false;
  private readonly plate = new AmountPlate();

  constructor(private readonly over: () => void) {}

  play(_kind: number, items: readonly Reward[], roomer: Roomer, room: ShowRoom, _plateKey: string): void {
    const { x, y } = placeOf(room, roomer);
    this.isPlaying = true;
    this.plate.text = StringUtils.toEnInLocaleString(CONFIG.expandCurrency(goldOf(items)));
    this.plate.position.set(stage.width / 2, stage.height / 2);
    room.getEffectLayer().addChild(this.plate);
    SoundMgr.playSound('sEffect_baofu');
    this.plate
      .pop(2)
      .wait(1800)
      .to({ x, y: y(275, 235), scaleX: 0.9, scaleY: 0.9 }, 500, ease.quadOut)
      .wait(600)
      .call(() => {
        // First `isPlaying` turns false, then `over` is called, so an owner that asks from inside
        // its callback finds the show ended.
        this.destroy();
        this.over();
      });
  }
  /**
   * Calling this from outside does not call `over`; only the end of the chain does.
   */
  destroy(): void {
    this.plate.stop();
    this.isPlaying = false;
  }
}
