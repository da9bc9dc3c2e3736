/** What the device remembers, as text by key. A full or forbidden store never stops the game: it then lasts for the visit. */
const visit = new Map<string, string>();

const store = (): Storage | undefined => {
  try {
    return globalThis.localStorage;
  } catch {
    return undefined;
  }
};

export const readText = (key: string): string => {
  const here = visit.get(key);
  if (here !== undefined) return here;
  try {
    return store()?.getItem(key) ?? '';
  } catch {
    return '';
  }
};
/** Whether it will be there on the next visit. */
export const writeText = (key: string, text: string): boolean => {
  try {
    const device = store();
    if (device) {
      device.setItem(key, text);
      visit.delete(key);
      return true;
    }
  } catch (error) {
    console.warn(`"${key}" could not be stored`, error);
  }
  visit.set(key, text);
  return false;
};
export const forgetText = (key: string): void => {
  visit.delete(key);
  try {
    store()?.removeItem(key);
  } catch {
    // Nothing was kept then.
  }
};

const watched = new Map<string, () => void>();
globalThis.addEventListener?.('storage', ({ key }) => watched.get(key ?? '')?.());
/** Tells when another tab has written a text. */
export const onOtherTab = (key: string, changed: () => void): void => {
  watched.set(key, changed);
};
