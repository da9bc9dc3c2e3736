/*
 * Checks which secrets last from one visit of a device to the next, with two maps in place of the
 * page's stores: `device` for localStorage and `keys` for IndexedDB. The maps outlive a visit
 * while the module is loaded anew, so what a later visit reads must have come through them. A
 * write reaches `device` only after the call has returned, so tests wait for it before they go on.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

/** The page's stores, as far as secrets use them. */
let device: Map<string, string>;
let keys: Map<string, unknown>;
/**
 * Acts as an IndexedDB request that succeeds: the microtask leaves the caller time to set
 * `onsuccess` on what is returned.
 */
const answer = (result?: unknown) => {
  const request: { result: unknown; onsuccess?: () => void } = { result };
  queueMicrotask(() => request.onsuccess?.());
  return request;
};
const table = {
  get: (name: string) => answer(keys.get(name)),
  put: (key: unknown, name: string) => answer(keys.set(name, key)),
};
const database = { transaction: () => ({ objectStore: () => table }) };

/** A new visit of the same device. */
const visit = async (): Promise<typeof import('./secrets')> => {
  // Without this the import would hand back the module already loaded, with what it holds in
  // memory.
  vi.resetModules();
  const secrets = await import('./secrets');
  await secrets.openSecrets();
  return secrets;
};
/**
 * Tells only of a first write: later ones replace the text under the same key, and the size stays
 * 1.
 */
const written = () => vi.waitFor(() => expect(device.size).toBe(1));

beforeEach(() => {
  device = new Map();
  keys = new Map();
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => device.get(key) ?? null,
    setItem: (key: string, text: string) => device.set(key, text),
    removeItem: (key: string) => device.delete(key),
  });
  vi.stubGlobal('indexedDB', { open: () => answer(database) });
});
afterEach(() => vi.unstubAllGlobals());

// The second row lacks `subtle`, which browsers offer only in secure contexts. `getRandomValues`
// is bound because it throws when called on another object.
test.each([
  ['', crypto],
  [' by plain http', { getRandomValues: crypto.getRandomValues.bind(crypto) }],
])('a secret is there on the next visit%s, and nobody reads it on the device', async (_way, browser) => {
  vi.stubGlobal('crypto', browser);
  (await visit()).writeSecret('login', '海螺-7');
  await written();
  expect([...device.values()].join()).not.toMatch(/海螺|login|bG9naW/);
  expect((await visit()).readSecret('login')).toBe('海螺-7');
  // What another key has sealed is empty.
  keys.clear();
  expect((await visit()).readSecret('login')).toBe('');
});

test('no script can read the key out', async () => {
  await visit();
  expect((keys.get('secrets') as CryptoKey).extractable).toBe(false);
});

test('without a key store secrets last for the visit, and those kept before stay', async () => {
  (await visit()).writeSecret('login', 'a');
  await written();
  vi.stubGlobal('indexedDB', undefined);
  const secrets = await visit();
  expect([secrets.readSecret('login'), secrets.areSecretsLate()]).toEqual(['', false]);
  secrets.writeSecret('other', 'b');
  expect(secrets.readSecret('other')).toBe('b');
  vi.stubGlobal('indexedDB', { open: () => answer(database) });
  // Finding `a` shows that writing `other` without a key has left the stored text alone.
  expect((await visit()).readSecret('login')).toBe('a');
});

test('a key store that answers late brings what it holds, and keeps what was written meanwhile', async () => {
  const first = await visit();
  const write = vi.spyOn(device, 'set');
  for (const name of ['old', 'changed', 'ended']) first.writeSecret(name, 'before');
  await vi.waitFor(() => expect(write).toHaveBeenCalledTimes(3));
  const kept = device.get('secret.lsk');
  vi.useFakeTimers();
  const request: { result: unknown; onsuccess?: () => void } = { result: database };
  vi.stubGlobal('indexedDB', { open: () => request });
  const visiting = visit();
  await vi.waitFor(() => expect(request.onsuccess).toBeDefined());
  await vi.advanceTimersByTimeAsync(10_000);
  vi.useRealTimers();
  const late = await visiting;
  late.writeSecret('changed', 'after');
  late.writeSecret('ended', '');
  expect([late.readSecret('old'), late.areSecretsLate(), device.get('secret.lsk')]).toEqual(['', true, kept]);
  request.onsuccess?.();
  await vi.waitFor(() => expect(device.get('secret.lsk')).not.toBe(kept));
  vi.stubGlobal('indexedDB', { open: () => answer(database) });
  for (const { readSecret } of [late, await visit()]) {
    // `changed` is `before` on the device and `after` in memory: what was written meanwhile wins,
    // in this visit and in the next.
    expect(['old', 'changed', 'ended'].map(readSecret)).toEqual(['before', 'after', '']);
  }
});

test('two tabs keep the secrets of each other', async () => {
  const tabs: ((event: { key: string }) => void)[] = [];
  vi.stubGlobal('addEventListener', (_type: string, heard: (typeof tabs)[number]) => tabs.push(heard));
  const [one, two] = [await visit(), await visit()];
  one.writeSecret('first', 'a');
  await written();
  // Browsers send a storage event to the other tabs only; here the test itself calls the listener
  // that the second visit added.
  tabs[1]({ key: 'secret.lsk' });
  await vi.waitFor(() => expect(two.readSecret('first')).toBe('a'));
  const before = device.get('secret.lsk');
  two.writeSecret('second', 'b');
  await vi.waitFor(() => expect(device.get('secret.lsk')).not.toBe(before));
  const later = await visit();
  // `first` is still there because the second tab had taken it in before it wrote the shared text
  // anew.
  expect(['first', 'second'].map(later.readSecret)).toEqual(['a', 'b']);
});
