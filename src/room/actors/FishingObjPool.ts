import { T_Fish_Table } from '../../config/fish';
import { listAt } from '../../core/armature/pooled';
import type { Container } from '../../engine/display';
import { BulletBase } from './BulletBase';
import { FishBase } from './FishBase';
import { NetObj } from './NetObj';
import { Splash, SplashKind } from './Splash';

const MOST = 80;
/** The water whirls about fish that are worth so much. */
const DEAR = 20;

/** Idle things by kind; the last one in is the first one out. */
class Shelf<T extends Container> {
  private readonly idle = new Map<number, T[]>();

  take(kind: number): T | undefined {
    return this.idle.get(kind)?.pop();
  }
  /** False when there are enough of the kind. */
  put(kind: number, one: T, most = MOST): boolean {
    const list = listAt(this.idle, kind);
    if (list.length >= most) return false;
    list.push(one);
    return true;
  }
  clear(): void {
    for (const list of this.idle.values()) for (const one of list) one.destroy();
    this.idle.clear();
  }
}

/** What comes and goes all the time waits here for its next use, until the room closes and its art leaves the memory. */
export class FishingObjPool {
  private static made?: FishingObjPool;
  static getInstance(): FishingObjPool {
    FishingObjPool.made ??= new FishingObjPool();
    return FishingObjPool.made;
  }

  private readonly bullets = new Shelf<BulletBase>();
  private readonly nets = new Shelf<NetObj>();
  private readonly fish = new Shelf<FishBase>();
  private readonly splashes = new Shelf<Splash>();

  getBulletObj(kind: number): BulletBase {
    return this.bullets.take(kind) ?? new BulletBase(kind);
  }
  insertBulletPool(bullet: BulletBase): void {
    bullet.removeFromParent();
    if (!this.bullets.put(bullet.kind, bullet)) bullet.destroy();
  }

  getFishingNetById(kind: number): NetObj {
    const net = this.nets.take(kind) ?? new NetObj(kind);
    net.home = this.insertNetPool;
    return net;
  }
  readonly insertNetPool = (net: NetObj): void => {
    net.stop();
    net.removeFromParent();
    if (!this.nets.put(net.kind, net)) net.destroy();
  };

  splashAt(kind: SplashKind, layer: Container, x: number, y: number, size: number): void {
    const splash = this.splashes.take(kind) ?? new Splash(kind);
    splash.home = this.insertSplash;
    splash.burst(layer, x, y, size);
  }
  private readonly splash = (fish: FishBase, size: number): void => {
    if (!fish.parent) return;
    this.splashAt(SplashKind.BURST, fish.parent, fish.x, fish.y, size);
    if (fish.getFishScore() >= DEAR) this.splashAt(SplashKind.WHIRL, fish.parent, fish.x, fish.y, size);
  };
  private readonly insertSplash = (splash: Splash): void => {
    splash.removeFromParent();
    if (!this.splashes.put(splash.kind, splash)) splash.destroy();
  };

  /** An idle fish of the kind as it was when it was new, or a new one. */
  getFishById(kind: number): FishBase {
    const idle = this.fish.take(kind);
    idle?.resetData();
    const fish = idle ?? new FishBase(kind);
    fish.home = this.insertFishPool;
    fish.splash = this.splash;
    return fish;
  }
  readonly insertFishPool = (fish: FishBase): void => {
    fish.destory();
    const kind = fish.getFishId();
    const most = Math.max(1, T_Fish_Table.getVoByKey(kind)?.cacheNum ?? 0);
    if (!this.fish.put(kind, fish, most)) fish.destroy();
  };

  clear(): void {
    this.bullets.clear();
    this.nets.clear();
    this.fish.clear();
    this.splashes.clear();
  }
}
