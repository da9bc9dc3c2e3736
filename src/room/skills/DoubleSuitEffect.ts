import { CONFIG } from '../../core/CONFIG';
import type { Dictionary } from '../../core/util/Dictionary';
import { StringUtils } from '../../core/util/StringUtils';
import { AmountPlate } from './AmountPlate';

/** What a suit of equipment multiplies a kill by: some have a power of their own, others double it. */
const OWN_POWER: ReadonlySet<number> = new Set([3, 5]);
const STAYS = 1500;

/** Multiplies a prize suit by suit, the last one first. */
export class DoubleSuitEffect extends AmountPlate {
  isPlaying = false;

  constructor(private readonly over: (seat: number) => void) {
    super();
  }

  /** `result` is the prize before the suits. */
  play(result: number, killList: Dictionary<number, number>, seat: number, done: () => void): void {
    this.isPlaying = true;
    let total = result;
    const suits = killList.keys.map((kind, i) => [kind, killList.values[i]] as const);
    const next = (): void => {
      const suit = suits.pop();
      if (!suit) {
        this.stop();
        try {
          done();
        } finally {
          this.isPlaying = false;
          this.over(seat);
        }
        return;
      }
      const [kind, power] = suit;
      const times = OWN_POWER.has(kind) ? Math.round(power * 100) / 100 : 2;
      total *= times;
      this.text = `x${times} ${StringUtils.toEnInLocaleString(CONFIG.expandCurrency(Math.floor(total)), 1)}`;
      this.pop().wait(STAYS).call(next);
    };
    next();
  }
  override destroy(): void {
    this.stop();
    this.isPlaying = false;
    super.destroy({ children: true });
  }
}
