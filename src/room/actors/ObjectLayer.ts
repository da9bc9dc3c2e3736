import { type Container, Group } from '../../engine/display';
import type { FishBase } from './FishBase';

/** The fish, in three depths. */
export class ObjectLayer extends Group {
  getLayerByIndex(_depth: number): Container | undefined {
    return undefined;
  }
  addFishAt(_fish: FishBase, _depth: number): void {}
  addBossAt(_fish: FishBase, _depth: number): void {}
}
