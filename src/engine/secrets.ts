import { forgetText, readText, writeText } from './storage';

/**
 * Texts that must not lie open on the device: login keys. They are encrypted with a key that no script can read out.
 * Reading is synchronous, from what `openSecrets` has brought in before.
 */
const DATABASE = 'keys';
const TABLE = 'keys';
const NAME = 'secrets';
const PREFIX = 'secret.';
const IV_BYTES = 12;
/** Some browsers never answer when their key store is asked first thing; a busy one may take seconds. */
const PATIENCE = 10_000;

const known = new Map<string, string>();
/** Written before there was a key. */
const unkept = new Set<string>();
let cipher: CryptoKey | undefined;

const answerOf = <T>(request: IDBRequest<T>): Promise<T> =>
  new Promise((done, fail) => {
    request.onsuccess = () => done(request.result);
    request.onerror = () => fail(request.error);
  });

const openKeys = (): Promise<IDBDatabase> => {
  const request = indexedDB.open(DATABASE, 1);
  request.onupgradeneeded = () => request.result.createObjectStore(TABLE);
  return answerOf(request);
};
/** The device's own key, made on the first visit. */
const keyOfDevice = async (): Promise<CryptoKey> => {
  const made = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt']);
  const keys = (await openKeys()).transaction(TABLE, 'readwrite').objectStore(TABLE);
  // One transaction: of two tabs that open at once, the second finds the key of the first.
  const kept = (await answerOf(keys.get(NAME))) as CryptoKey | undefined;
  if (!kept) await answerOf(keys.put(made, NAME));
  return kept ?? made;
};
const toText = (bytes: Uint8Array): string => btoa(Array.from(bytes, (byte) => String.fromCharCode(byte)).join(''));
const toBytes = (text: string): Uint8Array<ArrayBuffer> =>
  Uint8Array.from(atob(text), (letter) => letter.charCodeAt(0));

const decrypted = async (key: CryptoKey, text: string): Promise<string> => {
  const bytes = toBytes(text);
  const plain = await crypto.subtle.decrypt(
    { name: 'AES-GCM', iv: bytes.subarray(0, IV_BYTES) },
    key,
    bytes.subarray(IV_BYTES),
  );
  return new TextDecoder().decode(plain);
};

/** Brings the secrets of these names in; what can't be read is empty. Never fails: without a key store they last for the visit. */
export const openSecrets = async (names: readonly string[]): Promise<void> => {
  const opened = keyOfDevice().then(async (key) => {
    for (const name of names) {
      const text = readText(PREFIX + name);
      const plain = text && (await decrypted(key, text).catch(() => ''));
      if (plain && !known.has(name)) known.set(name, plain);
    }
    cipher = key;
    for (const name of unkept) seal(name, key);
    unkept.clear();
  });
  await Promise.race([opened, new Promise((done) => setTimeout(done, PATIENCE))]).catch(() => {});
};

export const readSecret = (name: string): string => known.get(name) ?? '';

let last = Promise.resolve();
/** Writes follow each other in their order. */
const seal = (name: string, key: CryptoKey): void => {
  const text = known.get(name);
  last = last
    .then(async () => {
      if (known.get(name) !== text || !text) return;
      const iv = crypto.getRandomValues(new Uint8Array(IV_BYTES));
      const sealed = await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, key, new TextEncoder().encode(text));
      writeText(PREFIX + name, toText(Uint8Array.from([...iv, ...new Uint8Array(sealed)])));
    })
    .catch(() => console.warn('A secret could not be kept'));
};
/** Keeps a secret: at once, or when the key store answers at last. */
export const writeSecret = (name: string, text: string): void => {
  known.set(name, text);
  // What was kept on an earlier visit is old now, whether or not this one can keep anything.
  if (!cipher || !text) forgetText(PREFIX + name);
  if (cipher) seal(name, cipher);
  else unkept.add(name);
};
