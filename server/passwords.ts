import { randomBytes, scrypt, timingSafeEqual } from 'node:crypto';
import { promisify } from 'node:util';
import type { PlayerData } from './player';
import { Ration } from './ration';

const scryptAsync = promisify(scrypt) as (password: string, salt: string, length: number) => Promise<Buffer>;
const HASH_BYTES = 32;

// ── A few at a time ──────────────────────────────────────────────────────────

/** Hashing shares its threads with the store: some always stay free for saves. */
const AT_ONCE = 2;
let running = 0;
const waiting: (() => void)[] = [];

const derive = async (password: string, salt: string): Promise<Buffer> => {
  if (running < AT_ONCE) running++;
  else await new Promise<void>((turn) => waiting.push(turn));
  try {
    return await scryptAsync(password, salt, HASH_BYTES);
  } finally {
    const next = waiting.shift();
    if (next) next();
    else running--;
  }
};

const tries = new Ration(20, 0.5);
const MOST_WAITING = 60;
/** Whether somebody at this address may have a password hashed now. */
export const mayHash = (address: string): boolean => waiting.length < MOST_WAITING && tries.take(address);

// ── Passwords ────────────────────────────────────────────────────────────────

export const hashed = async (password: string): Promise<{ salt: string; hash: string }> => {
  const salt = randomBytes(16).toString('hex');
  return { salt, hash: (await derive(password, salt)).toString('hex') };
};
/** An unknown account takes as long as a wrong password, and one that was replaced meanwhile is wrong. */
export const isPassword = async (player: PlayerData | undefined, password: string): Promise<boolean> => {
  const known = player?.password;
  const { salt, hash } = known ?? { salt: 'none', hash: '00'.repeat(HASH_BYTES) };
  const same = timingSafeEqual(await derive(password, salt), Buffer.from(hash, 'hex'));
  return same && known !== undefined && player?.password === known;
};
