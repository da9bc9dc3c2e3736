const isName = (key: unknown): boolean => typeof key === 'number' || typeof key === 'string';
/** The number 5 and the text "5" are the same key: ids come in both forms. */
const same = (a: unknown, b: unknown): boolean => a === b || (isName(a) && isName(b) && String(a) === String(b));

export interface Entry<K, V> {
  key: K;
  value: V;
}

/** A list of keys with their values; whatever is put moves to its end. */
export class MapUtil<K, V> {
  private _elements: Entry<K, V>[] = [];

  put(key: K, value: V): void {
    this.remove(key);
    this._elements.push({ key, value });
  }
  get(key: K): V | undefined {
    return this._elements.find((one) => same(one.key, key))?.value;
  }
  remove(key: K): boolean {
    const at = this._elements.findIndex((one) => same(one.key, key));
    if (at >= 0) this._elements.splice(at, 1);
    return at >= 0;
  }
  contains(key: K): boolean {
    return this._elements.some((one) => same(one.key, key));
  }
  /** The live list. */
  getList(): Entry<K, V>[] {
    return this._elements;
  }
  size(): number {
    return this._elements.length;
  }
  isEmpty(): boolean {
    return !this._elements.length;
  }
  clear(): void {
    this._elements = [];
  }
}
