import type { Reward } from '../../core/config/bag';
import type { Roomer } from '../../core/model/Roomer';
import type { ShowRoom } from '../shows/ShowRoom';
import { SeatDraw } from './SeatDraw';

/** Reels over a seat that stop on the multiple. */
export class RoomSlotView extends SeatDraw {
  show(room: ShowRoom, roomer: Roomer, multiple: number, items: readonly Reward[], kind: number): void {
    this.draw(multiple, items, `s_${kind}`, roomer, room);
  }
}
