import { readJson } from '../../core/util/json';
import type { Win } from '../shows/Win';
import { SeatDraw } from './SeatDraw';

/** Three dice, whose product is the multiple. */
export class SeGameView extends SeatDraw {
  show(win: Win, results: string): void {
    const dice = readJson<unknown>(results);
    const multiple = [0, 1, 2].reduce((product, i) => product * (Number(Array.isArray(dice) && dice[i]) || 1), 1);
    this.draw(multiple, win);
  }
}
