import { after, type Script } from '../../core/motion/script';
import type { Win } from '../shows/Win';
import { SeatDraw } from './SeatDraw';

/** Reels over a seat that stop on the multiple: two of them, or three for greater ones. */
export class RoomSlotView extends SeatDraw {
  show(win: Win, multiple: number): void {
    const digits = win.plateKey === 's_22' || multiple > 99 ? 3 : 2;
    this.draw(Array.from(`${Math.min(999, multiple)}`.padStart(digits, '0'), Number), win);
  }
  protected *result(): Script {
    yield after(500);
  }
}
