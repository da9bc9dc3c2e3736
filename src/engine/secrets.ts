import { onOtherTab, readText, writeText } from './storage';

/**
 * Texts that must not lie open on the device: login keys. They are sealed with what another store keeps: a key that no
 * script can read out. Reading is synchronous, from what `openSecrets` has brought in before.
 */
const SEALED = 'secret.lsk';
const DATABASE = 'keys';
const TABLE = 'keys';
const [KEY, MASK] = ['secrets', 'mask'];
const IV_BYTES = 12;
const MASK_BYTES = 4096;
/** Some browsers never answer when their key store is asked first thing; a busy one may take seconds. */
const PATIENCE = 10_000;

type Bytes = Uint8Array<ArrayBuffer>;
interface Cipher {
  seal(plain: Bytes): Promise<Bytes>;
  open(sealed: Bytes): Promise<Bytes>;
}

/** By name; those put away are empty. */
const known = new Map<string, string>();
let cipher: Cipher | undefined;
let isAnswered = false;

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
/** The device's own, made on the first visit. */
const ownOf = async <T>(name: string, made: T): Promise<T> => {
  const keys = (await openKeys()).transaction(TABLE, 'readwrite').objectStore(TABLE);
  // One transaction: of two tabs that open at once, the second finds the key of the first.
  const kept = (await answerOf(keys.get(name))) as T | undefined;
  if (!kept) await answerOf(keys.put(made, name));
  return kept ?? made;
};

const encryption = async (): Promise<Cipher> => {
  const { subtle } = crypto;
  const key = await ownOf(
    KEY,
    await subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt']),
  );
  return {
    async seal(plain) {
      const iv = crypto.getRandomValues(new Uint8Array(IV_BYTES));
      return Uint8Array.from([...iv, ...new Uint8Array(await subtle.encrypt({ name: 'AES-GCM', iv }, key, plain))]);
    },
    async open(sealed) {
      const iv = sealed.subarray(0, IV_BYTES);
      return new Uint8Array(await subtle.decrypt({ name: 'AES-GCM', iv }, key, sealed.subarray(IV_BYTES)));
    },
  };
};
/** Browsers encrypt nothing for a page that came by plain http from another machine. */
const masking = async (): Promise<Cipher> => {
  const mask = await ownOf(MASK, crypto.getRandomValues(new Uint8Array(MASK_BYTES)));
  const turn = async (bytes: Bytes): Promise<Bytes> => bytes.map((byte, at) => byte ^ mask[at % mask.length]);
  return { seal: turn, open: turn };
};

const toText = (bytes: Bytes): string => btoa(Array.from(bytes, (byte) => String.fromCharCode(byte)).join(''));
const toBytes = (text: string): Bytes => Uint8Array.from(atob(text), (letter) => letter.charCodeAt(0));

/** What an earlier visit has kept; nothing when another key has sealed it. */
const keptBy = async ({ open }: Cipher): Promise<Record<string, string>> => {
  try {
    return JSON.parse(new TextDecoder().decode(await open(toBytes(readText(SEALED))))) as Record<string, string>;
  } catch {
    return {};
  }
};
let last = Promise.resolve();
const keep = ({ seal }: Cipher): void => {
  last = last
    .then(async () => {
      const texts = Object.fromEntries([...known].filter(([, text]) => text));
      writeText(SEALED, toText(await seal(new TextEncoder().encode(JSON.stringify(texts)))));
    })
    .catch(() => console.warn('A secret could not be kept'));
};

/** Brings the secrets in. Never fails: without a key store new ones last for the visit, and old ones stay as they are. */
export const openSecrets = async (): Promise<void> => {
  const opened = (crypto.subtle ? encryption() : masking()).then(async (own) => {
    const isChanged = known.size > 0;
    for (const [name, text] of Object.entries(await keptBy(own))) if (!known.has(name)) known.set(name, text);
    cipher = own;
    if (isChanged) keep(own);
    onOtherTab(SEALED, async () => {
      for (const [name, text] of Object.entries(await keptBy(own))) known.set(name, text);
    });
  });
  const answered = opened
    .catch(() => {})
    .then(() => {
      isAnswered = true;
    });
  await Promise.race([answered, new Promise((done) => setTimeout(done, PATIENCE))]);
};
/** The device holds secrets that it hasn't handed out yet. */
export const areSecretsLate = (): boolean => !isAnswered && readText(SEALED) !== '';

export const readSecret = (name: string): string => known.get(name) ?? '';
/** Keeps a secret: at once, or when the key store answers at last. An empty one is put away. */
export const writeSecret = (name: string, text: string): void => {
  if (known.get(name) === text) return;
  known.set(name, text);
  if (cipher) keep(cipher);
};
