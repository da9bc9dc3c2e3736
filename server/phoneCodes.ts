import { randomInt } from 'node:crypto';
import type { Connection } from './connection';
import { codePauses, codesForPhone, wrongCodes, wrongCodesAnywhere } from './limits';

/**
 * Who asks for a code: a player, by his number, for what is his own; or whoever sits at an address, for making an account and
 * finding one again. Nobody else can enter a code, replace it or use it up.
 */
export type Asker = number | string;
export const askerOf = ({ player, address }: Connection): Asker => player?.id ?? address;

const LASTS = 5 * 60_000;
/** What was sent, by phone and asker. */
const codes = new Map<string, { code: number; sent: number; isUsed: boolean }>();
const keyOf = (phone: string, asker: Asker): string => `${phone} ${asker}`;

/** Makes a code for a phone. No message leaves this machine: the console shows it. */
export const sendCode = (phone: string, asker: Asker): void => {
  const now = Date.now();
  for (const [other, { sent }] of codes) if (now > sent + LASTS) codes.delete(other);
  const key = keyOf(phone, asker);
  if (!codePauses.take(key) || !codesForPhone.take(key)) return;
  const code = randomInt(1000, 10_000);
  codes.set(key, { code, sent: now, isUsed: false });
  console.log(`验证码 ${phone}: ${code}`);
};
/** What the asker was sent for a phone, when this is its code: it may have been used. Wrong ones are counted. */
export const sentCode = (asker: Asker, phone: string, code: string | number): { isUsed: boolean } | undefined => {
  const key = keyOf(phone, asker);
  const known = codes.get(key);
  if (!known || Date.now() > known.sent + LASTS) return undefined;
  // What a player's code opens is his already.
  const guessers = typeof asker === 'string' ? [phone, asker] : [];
  if (!wrongCodes.has(key) || !guessers.every((one) => wrongCodesAnywhere.has(one))) return undefined;
  if (known.code === Number(code)) return known;
  wrongCodes.take(key);
  for (const one of guessers) wrongCodesAnywhere.take(one);
  return undefined;
};
export const isCode = (asker: Asker, phone: string, code: string | number): boolean =>
  sentCode(asker, phone, code)?.isUsed === false;
/** A code works once, for its own phone, and only what succeeds uses it; of several, all work or none is spent. */
export const useCode = (asker: Asker, ...proofs: [phone: string, code: string | number][]): boolean => {
  const proven = proofs.every(([phone, code]) => isCode(asker, phone, code));
  for (const key of proven ? proofs.map(([phone]) => keyOf(phone, asker)) : []) {
    codes.get(key)!.isUsed = true;
    codePauses.giveBack(key);
  }
  return proven;
};
