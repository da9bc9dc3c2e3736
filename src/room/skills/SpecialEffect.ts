/*
 * Shows the gold of a catch on a plate near the seat and hands the plate back to its owner after a
 * fixed stay.
 */
import { CONFIG } from '../../core/CONFIG';
import type { Reward } from '../../core/config/bag';
import type { Roomer } from '../../core/model/Roomer';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { StringUtils } from '../../core/util/StringUtils';
import { goldOf } from '../shows/coins';
import { placeOf, type ShowRoom } from '../shows/ShowRoom';
import { AmountPlate } from './AmountPlate';

const STAYS = 1800;

/** The plate of a catch in a special room. */
export class SpecialEffect extends AmountPlate {
  constructor(private readonly over: (plate: SpecialEffect) => void) {
    super();
  }

  play(kind: number, items: readonly Reward[], roomer: Roomer, room: ShowRoom, _plateKey: string): void {
    const { x, y } = placeOf(room, roomer);
    // Kind 3 adds 20 to both offsets, so `y` gets 240 and 220 in place of 220 and 200.
    const further = kind === 3 ? 20 : 0;
    this.text = StringUtils.toEnInLocaleString(CONFIG.expandCurrency(goldOf(items)));
    this.position.set(x, y(220 + further, 200 + further));
    room.getTipsLayer().addChild(this);
    SoundMgr.playSound('CoinLightMove');
    // The plate passes itself to `over`, which tells the owner which of its plates has ended.
    this.pop()
      .wait(STAYS)
      .call(() => this.over(this));
  }
}
