import type { Armature } from '../../engine/armature/Armature';
import { type ArmatureFactory, sharedFactory } from '../../engine/armature/ArmatureFactory';
import type { ArmatureEvent } from '../../engine/armature/read';
import { removeTweens } from '../../engine/tween';
import { dataOf, keyOf, listAt, takeBack, wake } from './pooled';

/**
 * The room's skeletal animations, built from resources that are loaded already. Its pools are emptied when a room is left.
 * What is missing is logged and stands as an empty armature, which plays and reports all the same.
 */
export class DBFactory {
  static readonly instance = new DBFactory();
  private readonly pools = new Map<string, Armature[]>();

  /** A new display outside any pool: its owner frees it with `destory` or `simpleDestory`. */
  creatArmature(resource: string, data: string, armature = 'armatureName', factory?: ArmatureFactory | null): Armature {
    const from = factory ?? sharedFactory;
    if (!from.add(data, resource)) console.log(`[Animation] 动画文件有问题 ${resource}`);
    return from.build(armature, data);
  }
  buildArmature(resource: string, data: string, armature?: string, factory?: ArmatureFactory | null): Armature {
    return this.creatArmature(resource, data, armature, factory);
  }

  getDB(resource: string, data: string, armature?: string): Armature {
    const key = keyOf(resource, data);
    const idle = listAt(this.pools, key).pop();
    if (idle) return wake(idle);
    const made = this.creatArmature(resource, data, armature);
    made.key = key;
    return made;
  }
  revertDB(display?: Armature | null): void {
    if (!display || display.destroyed) return;
    this.cacheDB(display);
    takeBack(display);
    const pool = this.pools.get(display.key ?? '');
    // An empty one would keep standing in for art that may have come meanwhile.
    if (!pool || !display.hasArt) this.destory(display, pool ? null : dataOf(display.key));
    else if (!pool.includes(display)) pool.push(display);
  }

  /** Parks a display that its owner keeps. */
  cacheDB(display?: Armature | null): void {
    if (!display || display.destroyed) return;
    removeTweens(display);
    display.stop();
    display.clocked = false;
    display.visible = false;
  }
  resetDB(display?: Armature | null): void {
    if (!display || display.destroyed) return;
    display.clocked = true;
    display.reset();
    display.visible = true;
  }

  /** Plays as often as the animation itself wants. */
  start(display: Armature | null | undefined, animation: string): void {
    display?.play(animation);
  }
  /** Calls back at the end of the first pass, unless `times` is -1; the display stays where it is. */
  playAndAutoRemove(
    display: Armature | null | undefined,
    times: number,
    animation: string,
    callback?: ((event: ArmatureEvent) => void) | null,
    progress = -1,
  ): void {
    if (!display) return;
    if (times !== -1 && callback) display.once('loopComplete', callback);
    display.play(animation, -1, Math.max(0, progress) * display.lengthOf(animation));
  }
  stop(display?: Armature | null, animation?: string | null): void {
    display?.stop(animation ?? undefined);
  }
  stopByProgress(display: Armature | null | undefined, animation: string, progress: number): void {
    display?.stopAt(animation, progress * display.lengthOf(animation));
  }
  reset(display?: Armature | null): void {
    display?.reset();
  }

  destoryCache(data?: string | null, factory?: ArmatureFactory | null): void {
    if (data) (factory ?? sharedFactory).remove(data);
  }
  /** Frees a display for good and, with a name, that data as well. */
  destory(display?: Armature | null, data?: string | null): void {
    this.simpleDestory(display);
    this.destoryCache(data);
  }
  /** Frees a display, of a private factory too; the data stays. */
  simpleDestory(display?: Armature | null, _factory?: ArmatureFactory | null): void {
    if (!display) return;
    display.key = undefined;
    display.destroy();
  }
  /** Frees what is idle, with its data; displays in use are not touched. */
  clearAll(): void {
    const pools = [...this.pools];
    this.pools.clear();
    for (const [key, pool] of pools) for (const display of pool) this.destory(display, dataOf(key));
  }
}
