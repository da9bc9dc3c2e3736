/** An id as code holds it: a number, or the same as decimal text cut from a longer one. */
export type Id = number | string;
/** What code may ask with: an id, or nothing where a record named none. */
export type Key = Id | null | undefined;
/** Records by id; a walk meets them by ascending id. */
export type ById<T> = Readonly<Record<Id, T>>;
/** Records in groups; each group keeps its stored order. */
export type Groups<T> = Readonly<Record<Id, T[]>>;

/** An item and how many of it. */
export type Pair = [item: number, count: number];
/** The same with names, as rank boards and tasks write it. */
export type Reward = { itemId: number; count: number };
/** A reward that lasts: days, or minutes where the table says so; 0 lasts for ever. */
export type TimedReward = Reward & { time: number };
/** A piece of a line of text with its own colour. */
export type Run = { text: string; style?: { textColor: number }; isPz?: 1 };
/** Text in pieces: literal text, or a coin amount marked with "1", which readers write with its unit. */
export type Pieces = ([text: string] | [amount: string, mark: '1'])[];

const store: Record<string, unknown> = Object.create(null);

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
/** A table's list, or nothing once a prepared form has taken its place. */
export const unprepared = <T>(name: string): T[] | undefined => {
  const form = stored<T[]>(name);
  return Array.isArray(form) ? form : undefined;
};

const asNumber = (key: unknown): number => (key === null || key === '' ? Number.NaN : Number(key));

/** Whether a field holds the wanted value: "5" is 5, nothing is not 0. */
export const same = (value: unknown, wanted: Key): boolean => asNumber(value) === asNumber(wanted);

/** The first record with a value, in stored order. */
export const first = <T>(list: readonly T[] | undefined, field: keyof T, wanted: Key): T | undefined =>
  list?.find((record) => same(record[field], wanted));

/** All records with a value, in stored order. */
export const every = <T>(list: readonly T[] | undefined, field: keyof T, wanted: Key): T[] =>
  list?.filter((record) => same(record[field], wanted)) ?? [];

/** Halving search: the list must be in strictly ascending order of the key. */
export const search = <T>(list: readonly T[], field: keyof T, key: Key): T | undefined => {
  const wanted = asNumber(key);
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
  const groups: Record<Id, T[]> = Object.create(null);
  for (const record of list) (groups[record[field] as Id] ??= []).push(record);
  return groups;
};

/** A table that stays a list in the order of its ids. */
export const plain = <T>(name: string, key = 'id' as keyof T) => ({
  getVoByKey: (id: Key): T | undefined => search(stored<T[]>(name), key, id),
  getAllVo: (): readonly T[] => stored<T[]>(name),
});

/** The same, for readers that want to know how long it is. */
export const counted = <T>(name: string) => {
  const table = plain<T>(name);
  return { ...table, getLen: (): number => table.getAllVo().length };
};
/** The same, for events whose records change with the season. */
export const seasonal = <T extends { id: number; season: number }>(name: string) => {
  const table = plain<T>(name);
  return {
    ...table,
    /** A season's records by ascending id. */
    getWithSession: (season: Key): T[] => every(table.getAllVo(), 'season', season).sort((a, b) => a.id - b.id),
  };
};

/** A list that another form takes the place of: at start, or when somebody looks into it first. */
const prepared = <T, F>(name: string, prepare: (list: readonly T[]) => F) => {
  const parse = (): void => {
    const list = unprepared<T>(name);
    if (list) replace(name, prepare(list));
  };
  const form = (): F => {
    parse();
    return stored<F>(name);
  };
  return { parse, form };
};

/** A table that becomes a map from id to record. */
export const rekeyed = <T extends { id: Id }>(name: string) => {
  const { parse, form } = prepared(name, (list: readonly T[]): ById<T> => {
    // Without a prototype: a key like "constructor" must find nothing.
    const map: Record<Id, T> = Object.create(null);
    for (const record of list) map[record.id] = record;
    return map;
  });
  return { parse, getVoByKey: (id: Key): T | undefined => form()[id as Id], getAllVo: form };
};

/** A table that becomes groups of one field's values. */
export const grouped = <T extends { id: Id }>(name: string, field: keyof T) => {
  const { parse, form } = prepared(name, (list: readonly T[]): Groups<T> => groupBy(list, field));
  let indexed: Groups<T> | undefined;
  const byId = new Map<number, T>();
  const index = (groups: Groups<T>): void => {
    indexed = groups;
    byId.clear();
    for (const record of Object.values(groups).flat().reverse()) byId.set(asNumber(record.id), record);
  };
  return {
    parse,
    /** The live group of one value, or nothing when no record holds it. */
    group: (value: Key): T[] | undefined => form()[value as Id],
    /** The first record with an id, group by group. */
    getVoById: (id: Key): T | undefined => {
      if (indexed !== form()) index(form());
      return byId.get(asNumber(id));
    },
    getAllVo: form,
  };
};
