/** An id as code holds it: a number, or the same as decimal text cut from a longer one. */
export type Id = number | string;
/** Records by id; a walk meets them by ascending id. */
export type ById<T> = Readonly<Record<Id, T>>;
/** Records in groups; each group keeps its stored order. */
export type Groups<T> = Readonly<Record<Id, T[]>>;

const store: Record<string, unknown> = {};

/** Puts records in place under the names of their tables. */
export const fill = (tables: Readonly<Record<string, unknown>>): void => {
  Object.assign(store, tables);
};
/** What stands under a table's name now: its list, or the map that took its place. */
export const stored = <T>(name: string): T => (store[name] ?? []) as T;
/** Puts a prepared form in a list's place. */
export const replace = (name: string, form: unknown): void => {
  store[name] = form;
};

/** Halving search: the list must be in strictly ascending order of the key. */
export const search = <T>(list: readonly T[], field: keyof T, key: Id | null | undefined): T | undefined => {
  const wanted = Number(key);
  let low = 0;
  let high = list.length - 1;
  while (low <= high) {
    const middle = (low + high) >> 1;
    const found = Number(list[middle][field]);
    if (found === wanted) return list[middle];
    if (found > wanted) high = middle - 1;
    else if (found < wanted) low = middle + 1;
    else return undefined;
  }
  return undefined;
};

/** The records of a list in groups of one value. */
export const groupBy = <T>(list: readonly T[], field: keyof T): Record<Id, T[]> => {
  const groups: Record<Id, T[]> = {};
  for (const record of list) (groups[record[field] as Id] ??= []).push(record);
  return groups;
};

/** A table that stays a list in the order of its ids. */
export const plain = <T>(name: string, key = 'id' as keyof T) => ({
  getVoByKey: (id: Id | null | undefined): T | undefined => search(stored<T[]>(name), key, id),
  getAllVo: (): readonly T[] => stored<T[]>(name),
});

/** A table that becomes a map from id to record at start. */
export const rekeyed = <T extends { id: Id }>(name: string) => ({
  parse(): void {
    replace(name, Object.fromEntries(stored<T[]>(name).map((record) => [record.id, record])));
  },
  getVoByKey: (id: Id | null | undefined): T | undefined => stored<Record<Id, T>>(name)[id as Id],
  getAllVo: (): ById<T> => stored<ById<T>>(name),
});

/** A table that becomes groups of one field's values at start. */
export const grouped = <T>(name: string, field: keyof T) => ({
  parse(): void {
    replace(name, groupBy(stored<T[]>(name), field));
  },
  group: (value: Id | null | undefined): T[] | undefined => stored<Record<Id, T[]>>(name)[value as Id],
  getAllVo: (): Groups<T> => stored<Groups<T>>(name),
});
