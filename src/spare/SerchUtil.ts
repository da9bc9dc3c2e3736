import { type Key, search } from '../config/table';

export class SerchUtil {
  /** The record whose field has the value, in records that ascend by it; `high` may lie beyond the end. */
  static binary_search<T>(records: readonly T[], field: keyof T, low: number, high: number, value: Key): T | undefined {
    return search(records.slice(low, high + 1), field, value);
  }
}
