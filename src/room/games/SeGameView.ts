import type { Reward } from '../../core/config/bag';
import type { Roomer } from '../../core/model/Roomer';
import { readJson } from '../../core/util/json';
import type { ShowRoom } from '../shows/ShowRoom';
import { SeatDraw } from './SeatDraw';

/** Three dice, whose product is the multiple. */
export class SeGameView extends SeatDraw {
  show(room: ShowRoom, roomer: Roomer, items: readonly Reward[], results: string, plateKey: string): void {
    const dice = readJson<unknown>(results);
    const multiple = [0, 1, 2].reduce((product, i) => product * (Number(Array.isArray(dice) && dice[i]) || 1), 1);
    this.draw(multiple, items, plateKey, roomer, room);
  }
}
