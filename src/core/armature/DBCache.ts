import type { Armature } from '../../engine/armature/Armature';
import { sharedFactory } from '../../engine/armature/ArmatureFactory';
import { dropRes, fetchRes, getTexture } from '../../engine/resources';
import { dbFiles } from '../res/ResUtils';
import { Singleton } from '../util/Singleton';
import { DBFactory } from './DBFactory';
import { dataOf, keyOf, listAt, resourceOf, takeBack, wake } from './pooled';

/** Of what is only looked at, so many resources are kept. */
const KEPT = 6;

/** Skeletal animations that are loaded when they are first wanted, and kept until another scene begins. */
export class DBCache extends Singleton {
  private readonly caches = new Map<string, Armature[]>();
  /** What was looked at, the oldest first. */
  private readonly seen = new Set<string>();

  /** Hands over an idle display at once, or a new one when its files are there; an empty one when they don't come. */
  asyncGet(resource: string, callback: (display: Armature) => void, data = '', armature = 'armatureName'): void {
    const name = data || `group${resource}`;
    const idle = this.idle(resource, name);
    if (idle) {
      callback(idle);
      return;
    }
    const files = dbFiles(resource);
    let waiting = files.length;
    const arrived = (): void => {
      if (--waiting === 0) callback(this.make(resource, name, armature));
    };
    for (const file of files) fetchRes(file, arrived);
  }
  /** Hands over what bears one name throughout. It goes back if nobody wants it any more as it comes. */
  bring(name: string, isWanted: () => boolean, take: (display: Armature) => void): void {
    this.asyncGet(name, (display) => (isWanted() ? take(display) : this.revert(display)), name, name);
  }
  get(resource: string, data = 'armatureName', armature = 'armatureName'): Armature {
    return this.idle(resource, data) ?? this.make(resource, data, armature);
  }

  revert(display?: Armature | null): void {
    if (!display || display.destroyed) return;
    const key = display.key ?? '';
    const pool = listAt(this.caches, key);
    // An empty one would keep standing in for art that may have come meanwhile.
    if (pool.includes(display) || !display.hasArt || !key) {
      this.destroy(display);
      return;
    }
    DBFactory.instance.cacheDB(display);
    takeBack(display);
    pool.push(display);
  }
  /** Takes back what was looked at in a showcase: whoever tries on a hundred pieces doesn't keep them all. */
  retire(display?: Armature | null): void {
    const { key } = display ?? {};
    this.revert(display);
    if (!key) return;
    this.seen.delete(key);
    this.seen.add(key);
    if (this.seen.size <= KEPT) return;
    const [oldest] = this.seen;
    this.seen.delete(oldest);
    for (const idle of [...(this.caches.get(oldest) ?? [])]) this.destroy(idle);
    DBFactory.instance.destoryCache(dataOf(oldest));
    dropRes(dbFiles(resourceOf(oldest)));
  }
  destroy(display?: Armature | null): void {
    if (!display) return;
    const pool = this.caches.get(display.key ?? '');
    if (pool?.includes(display)) pool.splice(pool.indexOf(display), 1);
    try {
      display.destroy();
    } catch (error) {
      console.warn('[DB] dispose fail', error);
    }
  }
  /** Another scene begins: whatever is idle goes, and all data. What still plays keeps its own. */
  clear(): void {
    const idle = [...this.caches.values()].flat();
    this.caches.clear();
    this.seen.clear();
    for (const display of idle) this.destroy(display);
    DBFactory.instance.clearAll();
    sharedFactory.clear();
  }

  /** A window that opens again has loaded its pictures anew: what still shows the old ones is made anew, too. */
  private idle(resource: string, data: string): Armature | undefined {
    const pool = this.caches.get(keyOf(resource, data)) ?? [];
    const page = getTexture(`${resource}_tex_png`);
    if (page && pool.some((display) => display.page !== page)) {
      for (const display of pool.splice(0)) this.destroy(display);
      DBFactory.instance.destoryCache(data);
    }
    const display = pool.pop();
    return display && wake(display);
  }
  private make(resource: string, data: string, armature: string): Armature {
    const display = DBFactory.instance.creatArmature(resource, data, armature);
    display.key = keyOf(resource, data);
    return display;
  }
}
