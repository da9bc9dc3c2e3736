import type { Container } from '../../engine/display';
import type { FishBase } from './FishBase';

interface Burst extends Container {
  play(data: { x: number; y: number; score?: number; zIndex?: number }, room: Container): void;
}

/** What shows many times a second waits here for its next use, also from one room to the next. */
export class FishingObjPool {
  private static made?: FishingObjPool;
  static getInstance(): FishingObjPool {
    FishingObjPool.made ??= new FishingObjPool();
    return FishingObjPool.made;
  }

  insertFishPool(_fish: FishBase): void {}
  getBaoEffect(): Burst | undefined {
    return undefined;
  }
  getBaoBossEffect(): Burst | undefined {
    return undefined;
  }
  getKillBossDbAniPool(): Burst | undefined {
    return undefined;
  }
}
