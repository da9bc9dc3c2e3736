import { T_Gun_Table } from '../../config/guns';
import { getFlyPropNum } from '../../core/effects/itemFlights';
import type { Roomer } from '../../core/model/Roomer';
import { stage } from '../../engine/display';
import type { Catch } from '../shows/Win';
import { CatchShow } from './CatchShow';

/** The show of a great boss, in the middle of the pond. */
export class ActEffect extends CatchShow {
  show(caught: Catch, onEnd: () => void): void {
    this.start(caught, [stage.width / 2, stage.height / 2], onEnd);
  }
  protected flyNum(roomer: Roomer): number {
    return getFlyPropNum(T_Gun_Table.getVoByKey(roomer.getGunRate())?.bulletNum ?? 0);
  }
}
