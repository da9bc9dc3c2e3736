import { after, type Script } from '../../core/motion/script';
import type { Tween } from '../../engine/tween';
import type { Win } from '../shows/Win';
import type { Reel } from './Reel';
import { SeatDraw } from './SeatDraw';

/** The last digit stands first. */
const [FIRST_RUN, NEXT_RUN] = [1700, 700];

/** Reels over a seat that stop on the multiple: two of them, or three for greater ones. */
export class RoomSlotView extends SeatDraw {
  show(win: Win, multiple: number): void {
    const digits = win.plateKey === 's_22' || multiple > 99 ? 3 : 2;
    this.draw(Array.from(`${Math.min(999, multiple)}`.padStart(digits, '0'), Number), win);
  }
  protected spin(reel: Reel, digit: number, i: number, count: number): Tween<Reel> {
    return reel.runTo(digit, FIRST_RUN + NEXT_RUN * (count - 1 - i));
  }
  protected *result(): Script {
    yield after(500);
  }
}
