/*
 * Counts a boss's prize up in steps on the shared plate. playCaipan opens the plate and, once it
 * has sprung up, starts rollTo, which calls itself until the last step and then closes. Closing
 * leads to end, where the plate is reset and given back before the coins fly.
 */
import { T_Fish_Table } from '../../../config/fish';
import { CONFIG } from '../../../core/CONFIG';
import { SoundMgr } from '../../../core/sound/SoundMgr';
import { LabelEffect } from '../../../core/text/LabelEffect';
import { StringUtils } from '../../../core/util/StringUtils';
import type { Container } from '../../../engine/display';
import { ease, sized, tween } from '../../../engine/tween';
import { artOf, fitAmount, WinPlate } from './WinPlate';

const ROLL = 1000;

/** The plate of a boss. Its coins are the prize: they fly when it ends. */
export class BossPanEffect extends WinPlate {
  private readonly roll = new LabelEffect();
  private pay?: () => void;
  private sound = -1;

  playCaipan(
    own: boolean,
    amount: number,
    fishId: number,
    steps: number,
    down: boolean,
    /** Lets the coins fly. */
    pay: () => void,
    playCom?: () => void,
  ): void {
    const pop = this.open(own, down, artOf(`c_${T_Fish_Table.getVoByKey(fishId)?.resRunUrl}`), playCom);
    const count = Math.max(1, steps);
    this.pay = pay;
    this.numLab.text = '0';
    pop.call(() => {
      this.pulse();
      this.sound = SoundMgr.playSound(`boss_coin_roll_${count}`);
      this.rollTo(1, count, amount);
    });
  }

  protected override end(): void {
    const { pay } = this;
    // Cleared before super.end() gives the plate back for reuse; the local copy still starts the
    // coins afterwards.
    this.pay = undefined;
    super.end();
    pay?.();
  }
  protected override reset(): void {
    super.reset();
    this.roll.clearEffect();
    // -1 means that no sound is held; a roll cut short must not go on sounding over the next
    // catch.
    if (this.sound !== -1) SoundMgr.stopEffectSoundById(this.sound);
    this.sound = -1;
  }

  private rollTo(step: number, steps: number, amount: number): void {
    // Rounded down except at the last step, which takes the exact amount: 1000 in 3 steps stops at
    // 333, 666 and 1000.
    const part = (n: number): number => (n === steps ? amount : Math.floor((amount / steps) * n));
    // Measured for the full amount at each step, so the label rests at the same size while its
    // digits grow.
    const rest = fitAmount(this.numLab, StringUtils.GoldToFormat(CONFIG.expandCurrency(amount)));
    const landed = (): void => {
      tween(this.numLab as Container)
        .to(sized(1.4 * rest), 200, ease.backIn)
        .to(sized(rest), 1000)
        .call(() => (step < steps ? this.rollTo(step + 1, steps, amount) : this.close()));
    };
    const options = {
      time: ROLL,
      regulator: 50,
      initNum: part(step - 1),
      num: part(step),
      written: StringUtils.GoldToFormat,
      endCall: landed,
    };
    this.roll.playEffect(this.numLab, options);
  }
}
