import { randomBytes, scrypt, timingSafeEqual } from 'node:crypto';
import { promisify } from 'node:util';
import type { Connection } from './connection';
import { mayHave, passwordTries } from './limits';
import type { Caller } from './local';
import type { PlayerData } from './player';
import { Desk } from './turns';

const scryptAsync = promisify(scrypt) as (password: string, salt: string, length: number) => Promise<Buffer>;
const HASH_BYTES = 32;

// ── A few at a time ──────────────────────────────────────────────────────────

/** Hashing shares its threads with the store: some always stay free for saves. */
const hashing = new Desk(2);
const MOST_WAITING = 1000;
const derive = (address: string, password: string, salt: string): Promise<Buffer> =>
  hashing.do(address, () => scryptAsync(password, salt, HASH_BYTES));

/** Whether a client may have a password hashed now. */
export const mayHash = (connection: Connection): boolean =>
  hashing.waiting < MOST_WAITING && mayHave(passwordTries, connection);

// ── Passwords ────────────────────────────────────────────────────────────────

export const hashed = async ({ address }: Caller, password: string): Promise<{ salt: string; hash: string }> => {
  const salt = randomBytes(16).toString('hex');
  return { salt, hash: (await derive(address, password, salt)).toString('hex') };
};
/** An unknown account takes as long as a wrong password, and one that was replaced meanwhile is wrong. */
export const isPassword = async (
  { address }: Caller,
  player: PlayerData | undefined,
  password: string,
): Promise<boolean> => {
  const known = player?.password;
  const { salt, hash } = known ?? { salt: 'none', hash: '00'.repeat(HASH_BYTES) };
  const same = timingSafeEqual(await derive(address, password, salt), Buffer.from(hash, 'hex'));
  return same && known !== undefined && player?.password === known;
};
