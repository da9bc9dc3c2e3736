/*
 * Counts a prize up through its suits, one round for each: the suit's animation enters, its factor
 * is shown, and the amount rolls from the old total to the new one. play() runs this as a script
 * that waits for the art, the entry, the count and a short pause. The normal end and destroy()
 * share clear(), which takes away script, roll and armature together; only the normal end calls
 * `done` and `over`.
 */
import { DBFactory } from '../../../core/armature/DBFactory';
import { loadedArt } from '../../../core/motion/art';
import { Act, after, run, type Script, type Wait } from '../../../core/motion/script';
import { LabelEffect } from '../../../core/text/LabelEffect';
import { written } from '../../../core/text/written';
import { fitNumber } from '../../../core/ui/fitText';
import type { Dictionary } from '../../../core/util/Dictionary';
import type { Armature } from '../../../engine/armature/Armature';
import { Group } from '../../../engine/display';
import { BitmapLabel } from '../../../engine/text';
import { timesOf } from './suits';

const SUITS: Readonly<Record<number, string>> = {
  1: 'zhongshen',
  2: 'fengshen',
  3: 'tushen',
  4: 'baoqi',
  5: 'liejin',
};
/** How wide the amount may be: the outer seats are near the edge. */
const MOST = 420;

/** Suits of equipment multiply a prize, the last one first. */
export class DoubleSuitEffect extends Group {
  isPlaying = false;
  private readonly factor = Object.assign(new BitmapLabel('font23_fnt'), { middle: true });
  private readonly amount = Object.assign(new BitmapLabel('font19_fnt'), { middle: true });
  private readonly roll = new LabelEffect();
  private db?: Armature;
  private giveUp?: () => void;

  constructor(private readonly over: (seat: number) => void) {
    super();
    this.eventMode = 'none';
  }

  /** `result` is the prize before the suits. */
  play(result: number, killList: Dictionary<number, number>, seat: number, done: () => void): void {
    this.isPlaying = true;
    const suits = killList.keys.map((kind, i) => [kind, killList.values[i]] as const);
    // The last entry of the list comes first: for 1000 coins with kinds 4 and 5 (power 2.5), 5
    // makes 2500 of them and then 4 makes 5000.
    this.giveUp = run(this.script(suits.reverse(), result), () => {
      this.clear();
      try {
        done();
      } finally {
        // Reached even if done() throws, so the seat is not blocked. The flag falls before `over`,
        // which may start the next show on this object.
        this.isPlaying = false;
        this.over(seat);
      }
    });
  }
  override destroy(): void {
    this.clear();
    this.isPlaying = false;
    super.destroy({ children: true });
  }

  private *script(suits: readonly (readonly [kind: number, power: number])[], result: number): Script {
    let total = result;
    for (const [kind, power] of suits) {
      const times = timesOf(kind, power);
      const art = SUITS[kind];
      yield loadedArt(art);
      const db = this.dress(art);
      this.factor.text = `x${times}`;
      // Fitted for the amount at the end of the count, the larger one, before the starting amount
      // is written.
      fitNumber(this.amount, written(Math.round(total * times)), MOST);
      this.amount.text = written(Math.round(total));
      yield new Act(db, 'enter', 'idle').at('enter');
      yield this.count(total, total * times);
      yield after(300);
      // Kept unrounded, only the display rounds: 5 coins at 1.5 show as 8, but doubling them goes
      // on from 7.5 to 15, not to 16.
      total *= times;
    }
  }
  private count(from: number, to: number): Wait {
    return (go) => {
      const range = { initNum: Math.round(from), num: Math.round(to) };
      this.roll.playEffect(this.amount, { ...range, time: 1500, regulator: 50, isEN: true, endCall: () => go() });
      return () => this.roll.clearEffect();
    };
  }
  private dress(art: string): Armature {
    this.db?.destroy();
    const db = this.addChild(DBFactory.instance.creatArmature(art, art, art));
    db.put('number1', this.factor);
    db.put('number2', this.amount);
    this.db = db;
    return db;
  }
  private clear(): void {
    this.giveUp?.();
    this.roll.clearEffect();
    this.db?.destroy();
    this.db = undefined;
    this.removeFromParent();
  }
}
