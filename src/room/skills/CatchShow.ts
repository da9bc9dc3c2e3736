import { PropEnum } from '../../config/enums/items';
import { CONFIG } from '../../core/CONFIG';
import type { Reward } from '../../core/config/bag';
import type { Roomer } from '../../core/model/Roomer';
import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_ } from '../../core/notify';
import { Item } from '../../core/util/Item';
import { StringUtils } from '../../core/util/StringUtils';
import { ease } from '../../engine/tween';
import { placeOf, type ShowRoom } from '../shows/ShowRoom';
import { AmountPlate } from './AmountPlate';

/** A boss that was caught. */
export interface BossCatch {
  room: ShowRoom;
  roomer: Roomer;
  items: readonly Reward[];
  plateKey: string;
  bulletCost: number;
  /** In how many steps the prize drops. */
  effect: number;
}

/** The show of a caught boss: what it brought stands over the pond, goes to the seat, and there the room pays it. */
export abstract class CatchShow {
  isPlaying = false;
  private readonly plate = new AmountPlate();

  /** Keeps its place before a start that comes later. */
  setPlaying(on: boolean): void {
    this.isPlaying = on;
  }
  destroy(): void {
    this.plate.destroy({ children: true });
    this.isPlaying = false;
  }

  protected start(
    { room, roomer, items, plateKey }: BossCatch,
    from: readonly [number, number],
    onEnd: () => void,
  ): void {
    const coins = CONFIG.getCoinsByItems(items);
    const { x, y } = placeOf(room, roomer);
    this.isPlaying = true;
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
        const payout = { items: won, fvoid: plateKey, roomer, flyNum: this.flyNum(roomer) };
        try {
          _Notification_.send(NotifyEnum.SHOW_BAO_FU, payout);
        } finally {
          this.isPlaying = false;
          onEnd();
        }
      });
  }
  /** With how many coins the room shows the payout. */
  protected abstract flyNum(roomer: Roomer): number;
}
