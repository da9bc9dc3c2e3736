import { afterEach, beforeEach, expect, test, vi } from 'vitest';

/** The page's stores, as far as secrets use them. */
let device: Map<string, string>;
let keys: Map<string, unknown>;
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
  vi.resetModules();
  const secrets = await import('./secrets');
  await secrets.openSecrets(['login']);
  return secrets;
};
const written = (name = 'secret.login') => vi.waitFor(() => expect(device.get(name)).toBeTruthy());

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

test('a secret is there on the next visit, and nobody reads it on the device', async () => {
  (await visit()).writeSecret('login', '海螺-7');
  await written();
  expect([...device.values()].join()).not.toContain('海螺');
  expect((keys.get('secrets') as CryptoKey).extractable).toBe(false);
  expect((await visit()).readSecret('login')).toBe('海螺-7');
});

test('what another key has written reads as empty', async () => {
  (await visit()).writeSecret('login', 'a');
  await written();
  keys.clear();
  expect((await visit()).readSecret('login')).toBe('');
});

test('without a key store secrets last for the visit, and none comes back after it was put away', async () => {
  (await visit()).writeSecret('login', 'a');
  await written();
  vi.stubGlobal('indexedDB', undefined);
  const secrets = await visit();
  secrets.writeSecret('login', 'b');
  expect(secrets.readSecret('login')).toBe('b');
  expect(device.size).toBe(0);
});

test('a key store that answers late still keeps what was written meanwhile', async () => {
  vi.useFakeTimers();
  const request: { result: unknown; onsuccess?: () => void } = { result: database };
  vi.stubGlobal('indexedDB', { open: () => request });
  const visiting = visit();
  await vi.waitFor(() => expect(request.onsuccess).toBeDefined());
  await vi.advanceTimersByTimeAsync(10_000);
  vi.useRealTimers();
  (await visiting).writeSecret('login', 'late');
  request.onsuccess?.();
  await written();
  vi.stubGlobal('indexedDB', { open: () => answer(database) });
  expect((await visit()).readSecret('login')).toBe('late');
});
