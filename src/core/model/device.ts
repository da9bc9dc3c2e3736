import { readText, writeText } from '../../engine/storage';
import { Log } from '../Log';
import { readJson } from '../util/json';

/** What a stored value is good for: a list stays a list, and nothing takes its default. */
const sound = (value: unknown, first: unknown): unknown => {
  if (value == null || (Array.isArray(first) && !Array.isArray(value))) return structuredClone(first);
  return Array.isArray(value) ? value.filter((entry) => entry != null) : value;
};

/** A record that the device keeps under a key; what is damaged or missing takes its default, what is unknown stays. */
export const readRecord = <T extends object>(key: string, defaults: T): { record: T; isNew: boolean } => {
  const stored = readJson<Partial<T>>(readText(key));
  const record = { ...(typeof stored === 'object' && !Array.isArray(stored) ? stored : {}) } as T;
  const isNew = Object.keys(record).length === 0;
  for (const name of Object.keys(defaults) as (keyof T)[]) record[name] = sound(record[name], defaults[name]) as never;
  if (isNew) Log.debug('清除缓存');
  return { record, isNew };
};
export const writeRecord = (key: string, record: object): void => {
  writeText(key, JSON.stringify(record));
};

/** Gives a record what is the same every morning; false when its day has begun already. */
export const beginDay = <T extends { cacheTime: string }>(record: T, daily: Partial<T>): boolean => {
  const now = new Date();
  const cacheTime = `${now.getMonth() + 1}-${now.getDate()}`;
  if (record.cacheTime === cacheTime) return false;
  Object.assign(record, daily, { cacheTime });
  return true;
};
