import type { Win } from '../shows/Win';
import { SeatDraw } from './SeatDraw';

/** Reels over a seat that stop on the multiple. */
export class RoomSlotView extends SeatDraw {
  show(win: Win, multiple: number): void {
    this.draw(multiple, win);
  }
}
