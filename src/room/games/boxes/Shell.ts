/*
 * A shell that can rattle and then open. It comes closed, with a lid on top; opening swaps the lid
 * for the open shell and the find, and cannot be undone. Its owner reads the flag to offer only
 * closed shells.
 */
import { gold } from '../../../core/kit';
import { moved, type Script } from '../../../core/motion/script';
import { type Container, Group, Picture } from '../../../engine/display';
import { ease, tween } from '../../../engine/tween';

/** It rattles as if something wanted to get out, faster and faster. */
const RATTLE = [100, 100, 100, 80, 70, 60, 50, 40];
const SWING = 10;
const MIDDLE = { centerX: 0, centerY: 0 };

/** A closed shell on the reef, and what lies in it. */
export class Shell extends Group {
  isOpen = false;
  private readonly lid = new Picture('luckyBox_lid_png');

  constructor(x: number, y: number) {
    super();
    Object.assign(this, { width: 112, height: 102, middle: true, x, y });
    this.addChild(this.lid);
  }
  *rattle(): Script {
    // All swings are chained onto one tween, right and left in turn; they take 600 ms, and 30 more
    // bring the shell upright.
    const swings = RATTLE.reduce(
      (move, ms, i) => move.to({ angle: i % 2 ? -SWING : SWING }, ms, ease.quadOut),
      tween<Container>(this),
    );
    yield moved(swings.to({ angle: 0 }, 30, ease.quadOut));
  }
  open(art: string, rate: number): void {
    this.isOpen = true;
    this.lid.destroy();
    this.addChild(
      new Picture('luckyBox_open_png'),
      Object.assign(new Picture(art), { ...MIDDLE, scale: 0.8, middle: true }),
    );
    // A find with rate 0 shows no number.
    if (rate) this.addChild(gold(`${rate}`, { size: 34, centerX: 0, bottom: -6 })({}));
  }
}
