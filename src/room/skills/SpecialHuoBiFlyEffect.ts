/*
 * Hangs a plate with the gold of a catch beside the purse of a seat, in a row with those already
 * there. The owner counts the row: it passes the number of earlier plates to `play`, and calls
 * `removeItem` to close a gap. `over` gets the seat, not the plate.
 */
import { CONFIG } from '../../core/CONFIG';
import type { Reward } from '../../core/config/bag';
import type { Roomer } from '../../core/model/Roomer';
import { StringUtils } from '../../core/util/StringUtils';
import { removeTweens, tween } from '../../engine/tween';
import { goldOf } from '../shows/coins';
import type { ShowRoom } from '../shows/ShowRoom';
import { AmountPlate } from './AmountPlate';

const STEP = 35;
const STAYS = 2200;

/** What a catch brought, beside the purse of its seat. */
export class SpecialHuoBiFlyEffect {
  private readonly plate = new AmountPlate();
  private isLeft = false;

  constructor(private readonly over: (seat: number) => void) {}

  /** `before` counts those that stand there already: this one stands further out. */
  play(
    _fishId: number,
    items: readonly Reward[],
    roomer: Roomer,
    room: ShowRoom,
    isOwn: boolean,
    before: number,
  ): void {
    const seat = roomer.getRoomPos();
    const flipped = room.getIsFlip();
    // Unflipped, seats 2 and 3 count as above; flipped, seats 0 and 1 do.
    const above = seat > 1 !== flipped;
    this.isLeft = (seat % 2 === 0) !== flipped;
    this.plate.text = StringUtils.toEnInLocaleString(CONFIG.expandCurrency(goldOf(items)));
    // The row grows away from the purse by 35 a plate: with two there already, a left one stands
    // at 190 - 70 = 120, a right one at 265 + 70 = 335.
    this.plate.position.set(this.isLeft ? 190 - STEP * before : 265 + STEP * before, isOwn ? 10 : 48);
    room.getRoomUI().getUserRoomHuoBiByPos(seat, flipped).addChild(this.plate);
    const move = this.plate.pop(0.6);
    if (above && !isOwn) this.plate.angle = 180;
    else this.plate.angle = 0;
    move.wait(STAYS).call(() => this.over(seat));
  }
  /** Moves up as the one before it has gone. */
  removeItem(): void {
    tween(this.plate).to({ x: this.plate.x + (this.isLeft ? STEP : -STEP) }, 50);
  }
  stopAll(): void {
    this.plate.stop();
  }
  destroy(): void {
    // A move begun by `removeItem` may still be running, so it is ended before its target is
    // destroyed.
    removeTweens(this.plate);
    this.plate.destroy({ children: true });
  }
}
