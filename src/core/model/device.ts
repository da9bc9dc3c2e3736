import { readText, writeText } from '../../engine/storage';

/** A record that the device keeps under a key; what is damaged or missing takes its default, what is unknown stays. */
export const readRecord = <T extends object>(key: string, defaults: T): { record: T; isNew: boolean } => {
  const text = readText(key);
  let stored: unknown;
  try {
    stored = text ? JSON.parse(text) : undefined;
  } catch {
    console.warn(`"${key}" is damaged: it begins anew`);
  }
  const known = stored && typeof stored === 'object' && !Array.isArray(stored) ? (stored as Partial<T>) : {};
  const record = { ...structuredClone(defaults), ...known };
  for (const name of Object.keys(defaults) as (keyof T)[]) {
    const wanted = defaults[name];
    if (record[name] == null || (Array.isArray(wanted) && !Array.isArray(record[name]))) {
      record[name] = structuredClone(wanted);
    }
  }
  return { record, isNew: Object.keys(known).length === 0 };
};
export const writeRecord = (key: string, record: object): void => {
  writeText(key, JSON.stringify(record));
};
