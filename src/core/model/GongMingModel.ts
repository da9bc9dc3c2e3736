import type { AppMsg } from '../../proto';
import { Director } from '../screens/Director';
import { ModelBase } from '../screens/ModelBase';
import { HistoryModel } from './HistoryModel';

/** Resonance of the player's equipment: it opens levels of the room's skills. */
export class GongMingModel extends ModelBase {
  GunGmLevel = 0;
  WingGmLevel = 0;
  GbGmLevel = 0;
  GunLevelIdx = 0;

  override destroy(): void {}

  setLevel({ gunLevel, wingLevel, gbLevel, gunLevelIdx }: AppMsg.GetGmInfoRes): void {
    this.GunGmLevel = gunLevel;
    this.WingGmLevel = wingLevel;
    this.GbGmLevel = gbLevel;
    this.GunLevelIdx = gunLevelIdx;
  }
  /** The server may choose the rage level. */
  checkForceIdx({ forceSet, gunLevelIdx }: AppMsg.GetGmInfoRes): void {
    if (forceSet === 1) Director.getModelByKey(HistoryModel).setRageLevel(gunLevelIdx);
  }
}
