import { Group, stage } from '../../engine/display';
import { FishBase } from './FishBase';

/** A part of the scene as large as the stage, which nothing in it ever changes. */
export class Sheet extends Group {
  constructor() {
    super();
    this.width = stage.width;
    this.height = stage.height;
  }
}

/** The fish, in three depths. Who sits above sees them upside down. */
export class ObjectLayer extends Sheet {
  private readonly depths = [new Sheet(), new Sheet(), new Sheet()];

  constructor() {
    super();
    this.addChild(...this.depths);
    // Fish swim on in every frame, but seldom come or go: their list is built apart from all others.
    this.enableRenderGroup();
  }
  turnRound(): void {
    this.rotation = Math.PI;
    this.position.set(stage.width, stage.height);
  }

  /** 1 is the bottom, 3 the top. */
  getLayerByIndex(depth: number): Sheet | undefined {
    return this.depths[depth - 1];
  }
  addFishAt(fish: FishBase, depth: number): void {
    this.getLayerByIndex(depth)?.addChildAt(fish, depth);
  }
  /** Bosses swim below the others of their depth. */
  addBossAt(fish: FishBase, depth: number): void {
    this.getLayerByIndex(depth)?.addChildAt(fish, 0);
  }

  override destroy(): void {
    for (const depth of this.depths) {
      for (const fish of [...depth.children]) if (fish instanceof FishBase) fish.poolPushFish();
    }
    super.destroy({ children: true });
  }
}
