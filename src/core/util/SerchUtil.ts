export class SerchUtil {
  /**
   * The record whose field has the value, in records that ascend by it, from `low` to `high`; `high` may lie beyond
   * the end. What can't be compared is not found.
   */
  static binary_search<T>(
    records: readonly T[],
    field: keyof T,
    low: number,
    high: number,
    value: unknown,
  ): T | undefined {
    const wanted = Number(value);
    let [from, to] = [low, Math.min(high, records.length - 1)];
    while (from <= to) {
      const middle = Math.floor((from + to) / 2);
      const found = Number(records[middle][field]);
      if (found === wanted) return records[middle];
      if (found > wanted) to = middle - 1;
      else if (found < wanted) from = middle + 1;
      else return undefined;
    }
    return undefined;
  }
}
