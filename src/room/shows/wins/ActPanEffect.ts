/*
 * Opens a win plate for a fish, adds the amounts of the steps to its number and lets it go again.
 * `begin`, `roll` and `leave` each return a wait for the script that drives the plate, and the
 * reset at the end also stops the sound that `begin` started.
 */
import { T_Fish_Table } from '../../../config/fish';
import type { Wait } from '../../../core/motion/script';
import { SoundMgr } from '../../../core/sound/SoundMgr';
import { StringUtils } from '../../../core/util/StringUtils';
import { artOf, WinPlate } from '../plates/WinPlate';
import { type StepPlate, StepTotal } from './StepPlate';

/** The round plate of a boss that pays in steps. */
export class ActPanEffect extends WinPlate implements StepPlate {
  private readonly total = new StepTotal(this.numLab, 1100, 330, StringUtils.GoldToFormat);
  private sound = -1;

  constructor() {
    super(() => {});
  }

  /** Springs up at the seat; comes when it stands. */
  begin(own: boolean, down: boolean, fishId: number, steps: number): Wait {
    // The plate opens on the call itself, but its sound and pulse come only once the returned wait
    // is run.
    const pop = this.open(own, down, artOf(`c_${T_Fish_Table.getVoByKey(fishId)?.resRunUrl}`));
    this.total.reset();
    return (go) => {
      pop.call(() => {
        this.sound = SoundMgr.playSound(`qpz_coin${steps}`);
        this.pulse();
        go();
      });
      return () => pop.remove();
    };
  }
  roll(amount: number): Wait {
    return this.total.add(amount);
  }
  leave(): Wait {
    return (go) => {
      let on = true;
      this.show.leave(() => {
        this.reset();
        if (on) go();
      });
      // Stopping this wait only silences `go`: the plate still leaves and is reset.
      return () => {
        on = false;
      };
    };
  }
  protected override reset(): void {
    super.reset();
    if (this.sound !== -1) SoundMgr.stopEffectSoundById(this.sound);
    this.sound = -1;
  }
}
