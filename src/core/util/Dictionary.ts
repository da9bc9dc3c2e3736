/** Keys with their values, in the order in which they came. Keys are compared by identity. */
export class Dictionary<K, V> {
  private readonly m_keys: K[] = [];
  private readonly m_values: V[] = [];

  get length(): number {
    return this.m_keys.length;
  }
  /** A copy. */
  get keys(): K[] {
    return [...this.m_keys];
  }
  /** A copy. */
  get values(): V[] {
    return [...this.m_values];
  }

  indexOfKey(key: K): number {
    return this.m_keys.indexOf(key);
  }
  containsKey(key: K): boolean {
    return this.m_keys.includes(key);
  }
  indexOfValue(value: V): number {
    return this.m_values.indexOf(value);
  }
  getKeyByValue(value: V): K | undefined {
    return this.m_keys[this.indexOfValue(value)];
  }
  _$keyAt(index: number): K | undefined {
    return this.m_keys[index];
  }
  _$valueAt(index: number): V | undefined {
    return this.m_values[index];
  }

  /** A key that is there keeps its place. */
  add(key: K, value: V): void {
    const at = this.indexOfKey(key);
    if (at >= 0) this.m_values[at] = value;
    else {
      this.m_keys.push(key);
      this.m_values.push(value);
    }
  }
  get(key: K): V | null {
    const at = this.indexOfKey(key);
    return at >= 0 ? this.m_values[at] : null;
  }
  /** Answers with what stood there. */
  remove(key: K): V | null {
    const at = this.indexOfKey(key);
    if (at < 0) return null;
    this.m_keys.splice(at, 1);
    return this.m_values.splice(at, 1)[0];
  }
  clear(): void {
    this.m_keys.length = 0;
    this.m_values.length = 0;
  }
  getRandomData(): V | undefined {
    return this.m_values[Math.floor(Math.random() * this.length)];
  }
}
