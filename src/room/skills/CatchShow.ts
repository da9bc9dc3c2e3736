/*
 * Shows a caught boss's coins on a plate and hands the payout to the room once the plate has
 * reached the seat. A subclass calls `start` with the place to begin and supplies `flyNum`. The
 * one plate serves every show, so `isPlaying` stays true until the payout has been sent.
 */
import { PropEnum } from '../../config/enums/items';
import { CONFIG } from '../../core/CONFIG';
import type { Roomer } from '../../core/model/Roomer';
import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_ } from '../../core/notify';
import { Item } from '../../core/util/Item';
import { StringUtils } from '../../core/util/StringUtils';
import { ease } from '../../engine/tween';
import { placeOf } from '../shows/ShowRoom';
import type { Catch, Handed } from '../shows/Win';
import { AmountPlate } from './AmountPlate';

/** The show of a caught boss: what it brought stands over the pond, goes to the seat, and there the room pays it. */
export abstract class CatchShow {
  isPlaying = false;
  private readonly plate = new AmountPlate();

  destroy(): void {
    this.plate.destroy({ children: true });
    this.isPlaying = false;
  }

  protected start(
    { room, roomer, items, fishId, pay }: Catch,
    from: readonly [number, number],
    onEnd: () => void,
  ): void {
    const coins = CONFIG.getCoinsByItems(items);
    const { x, y } = placeOf(room, roomer);
    this.isPlaying = true;
    pay.renew();
    this.plate.text = StringUtils.toEnInLocaleString(CONFIG.expandCurrency(coins));
    this.plate.position.set(...from);
    room.getTipsLayer().addChild(this.plate);
    this.plate
      .pop(1.6)
      .wait(1500)
      .to({ x, y: y(220), scaleX: 0.8, scaleY: 0.8 }, 500, ease.quadOut)
      .wait(500)
      .call(() => {
        this.plate.stop();
        const won = CONFIG.filterShoujiCard([new Item(PropEnum.GOLD, coins)], items);
        // `flyNum` is asked only now, so it sees the roomer as it is when the plate arrives.
        const handed: Handed = { items: won, fvoid: fishId, roomer, pay, flyNum: this.flyNum(roomer) };
        try {
          // A listener that throws must not leave the show marked as playing or keep `onEnd` from
          // running.
          _Notification_.send(NotifyEnum.SHOW_BAO_FU, handed);
        } finally {
          // Cleared before `onEnd`, which may start the next show at once.
          this.isPlaying = false;
          onEnd();
        }
      });
  }
  /** With how many coins the room shows the payout. */
  protected abstract flyNum(roomer: Roomer): number;
}
