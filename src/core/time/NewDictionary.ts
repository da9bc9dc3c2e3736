/** Keys with their values in the order in which they came, whose live list can be walked. */
export class NewDictionary<K, V> {
  private readonly keys: K[] = [];
  private readonly values: V[] = [];

  containsKey(key: K): boolean {
    return this.keys.includes(key);
  }
  getValue(key: K): V | null {
    const at = this.keys.indexOf(key);
    return at >= 0 ? this.values[at] : null;
  }
  /** A key that is there keeps its place. */
  add(key: K, value: V): void {
    const at = this.keys.indexOf(key);
    if (at >= 0) this.values[at] = value;
    else {
      this.keys.push(key);
      this.values.push(value);
    }
  }
  remove(key: K): boolean {
    const at = this.keys.indexOf(key);
    if (at < 0) return false;
    this.keys.splice(at, 1);
    this.values.splice(at, 1);
    return true;
  }
  /** The live list, not a copy. */
  getValues(): readonly V[] {
    return this.values;
  }
}
