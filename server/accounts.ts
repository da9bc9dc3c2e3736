import { randomBytes, randomInt, timingSafeEqual } from 'node:crypto';
import { game } from './game';
import type { Caller } from './local';
import { newPlayer, type PlayerData } from './player';
import { Ration } from './ration';

export const newKey = (): string => randomBytes(24).toString('base64url');

export const same = (a: string, b: string): boolean => {
  const [left, right] = [Buffer.from(a), Buffer.from(b)];
  return left.length === right.length && timingSafeEqual(left, right);
};

// ── Login keys ───────────────────────────────────────────────────────────────

/**
 * Gives a player another key. The old one opens his account until the new one is used: the answer that brings it may get
 * lost.
 */
export const renewKey = (player: PlayerData): void => {
  player.oldKey ??= player.key;
  player.key = newKey();
};
/** What a device keeps: who it is, his key, and which of the fresh logins it was. Older ones don't say who. */
export const lskOf = ({ id, key, logins }: PlayerData): string => `${id}.${key}.${logins}`;
const keyIn = (lsk: string): string => lsk.split('.').at(-2) ?? '';
export const isKey = ({ key, oldKey }: PlayerData, lsk: string): boolean =>
  same(keyIn(lsk), key) || (oldKey !== undefined && same(keyIn(lsk), oldKey));
/** The player whom a login key names and opens. */
export const playerByLsk = (lsk: string): PlayerData | undefined => {
  const player = game.player(Number(lsk.split('.').at(-3)) || 0);
  return player && isKey(player, lsk) ? player : undefined;
};
/** From its first use on, only the new key opens. */
export const endOldKey = (player: PlayerData, lsk: string): void => {
  if (same(keyIn(lsk), player.key)) player.oldKey = undefined;
};
/** Whether another device has logged in since. */
export const isOutdated = ({ logins }: PlayerData, lsk: string): boolean =>
  Number(lsk.slice(lsk.lastIndexOf('.') + 1)) !== logins;

// ── New players ──────────────────────────────────────────────────────────────

const arrivals = new Ration(60, 1);
/**
 * Whether somebody at this address may be made a player now, or a platform be asked who he is: both are dear. Whoever tries
 * the game out on his own machine makes as many as he likes.
 */
export const mayArrive = ({ local, address }: Caller): boolean => local || arrivals.take(address);

const returns = new Ration(30, 1);
/** Whether a player may come in again now, to the hall or to his seat: both are dear, and he can open any number of lines. */
export const mayReturn = ({ id }: PlayerData): boolean => returns.take(`${id}`);

const FIRST_ID = 100_000;
const LAST_ID = 99_999_999;

const freeId = (): number => {
  for (;;) {
    const id = randomInt(FIRST_ID, LAST_ID);
    if (!game.player(id)) return id;
  }
};
/** Nobody when the name is taken, or when he couldn't be kept. */
export const createPlayer = (name?: string): PlayerData | undefined => {
  if (game.isFull) return undefined;
  const id = freeId();
  const player = newPlayer(id, '', newKey());
  if (!game.store.rename(player, name ?? `游客${id}`)) return undefined;
  return player;
};

const NAME = /^[\u4e00-\u9fa5A-Za-z0-9*-]{2,16}$/;
const PASSWORD = /^[A-Za-z0-9]{8,16}$/;
/** Chinese characters count twice. */
const weight = (text: string): number =>
  Array.from(text).reduce((sum, letter) => sum + (/[\u4e00-\u9fa5]/.test(letter) ? 2 : 1), 0);
/** The accounts for trying things out. */
export const RICH = 'rich';
export const FRESH = 'fresh';
export const isGoodName = (name: string): boolean =>
  NAME.test(name) && weight(name) >= 4 && weight(name) <= 16 && name !== RICH && name !== FRESH;
export const isGoodPassword = (password: string): boolean => PASSWORD.test(password);
/** Whom a name logs in. */
export const playerByName = (name: string): PlayerData | undefined => {
  // The store throws at longer ones.
  const known = isGoodName(name) ? game.store.byName(name) : undefined;
  return known && game.player(known.id);
};

/** Whom a channel has brought: it vouches for him and takes his money. */
export const isFromChannel = ({ notes }: PlayerData): boolean => notes.channel !== undefined;

/** The gift for a bound phone: 0 there is no phone, 1 it waits, 2 it is taken. */
export const GIFT_WAITS = 1;
export const bindAwardOf = ({ phone, notes }: PlayerData): number => (phone ? (notes.bindGift ? 2 : GIFT_WAITS) : 0);

/** Nobody is asked who he is until the operator wants to know. */
export const isVerified = ({ notes }: PlayerData): boolean => !notes.unverified;

// ── Phone codes ──────────────────────────────────────────────────────────────

const CODE_LASTS = 5 * 60_000;
/** Wrong ones, for the address that asked for the code, and for all others together: nobody uses up those of a phone's owner. */
const TRIES = 5;
/** A code that wasn't used holds back the next for about as long as the client does: else tries would be endless. */
const PAUSE = 55_000;
/** And in the long run one is enough in half an hour: whoever guessed for a day would find a code. */
const allowed = new Ration(10, 1 / 1800);
interface Code {
  code: number;
  sent: number;
  asker: string;
  tries: { own: number; others: number };
}
const codes = new Map<string, Code>();
const askers = new Ration(20, 1 / 60);
/** Whether somebody at this address may have codes sent now: to many phones that is as dear as to one. */
export const mayAskCode = ({ local, address }: Caller): boolean => local || askers.take(address);

/** Makes a code for a phone. No message leaves this machine: the console shows it. */
export const sendCode = (phone: string, asker: string): void => {
  if (!/^\d{5,20}$/.test(phone)) return;
  const now = Date.now();
  for (const [other, { sent }] of codes) if (now > sent + CODE_LASTS) codes.delete(other);
  const last = codes.get(phone);
  if ((last && now < last.sent + PAUSE) || !allowed.take(phone)) return;
  const code = randomInt(1000, 10_000);
  codes.set(phone, { code, sent: now, asker, tries: { own: TRIES, others: TRIES } });
  console.log(`验证码 ${phone}: ${code}`);
};
/** Whether this is the phone's code; wrong tries make it die. */
export const isCode = ({ address }: Caller, phone: string, code: string | number): boolean => {
  const known = codes.get(phone);
  if (!known || Date.now() > known.sent + CODE_LASTS) return false;
  const whose = known.asker === address ? 'own' : 'others';
  if (known.tries[whose] <= 0) return false;
  const isRight = known.code === Number(code);
  if (!isRight) known.tries[whose]--;
  return isRight;
};
/** A code works once, for its own phone, and only what succeeds uses it; of several, all work or none is spent. */
export const useCode = (caller: Caller, ...proofs: [phone: string, code: string | number][]): boolean => {
  const proven = proofs.every(([phone, code]) => isCode(caller, phone, code));
  if (proven) for (const [phone] of proofs) codes.delete(phone);
  return proven;
};
