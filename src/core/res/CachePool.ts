/** Named pools of things that come and go often: tips, notices. The last one in is the first one out. */
export class CachePool {
  private static readonly pool = new Map<string, object[]>();

  static addObj(name: string, object: object): void {
    const list = CachePool.pool.get(name);
    if (list) list.push(object);
    else CachePool.pool.set(name, [object]);
  }
  static getObj<T extends object>(name: string): T | undefined {
    return CachePool.pool.get(name)?.pop() as T | undefined;
  }
  static isHasObj(name: string): boolean {
    return Boolean(CachePool.pool.get(name)?.length);
  }
  static getObjListByName(name: string): object[] | undefined {
    return CachePool.pool.get(name);
  }
  /** Forgets a pool; what was in it lives on. */
  static clear(name: string): void {
    CachePool.pool.delete(name);
  }
  static destoryListByName(name: string): void {
    for (const object of CachePool.pool.get(name) ?? []) (object as { destory(): void }).destory();
    CachePool.pool.delete(name);
  }
  static clearAll(): void {
    CachePool.pool.clear();
  }
}
