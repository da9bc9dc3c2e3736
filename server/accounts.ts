import { randomBytes, randomInt, timingSafeEqual } from 'node:crypto';
import { game } from './game';
import { newPlayer, type PlayerData } from './player';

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
export const isPhone = (text: string): boolean => /^\d{5,20}$/.test(text);
/** Whom somebody may mean who logs in: the one of that name, then those who have bound that phone, the latest first. */
export const playersCalled = (account: string): PlayerData[] => {
  const bound = isPhone(account) ? game.store.byPhone(account).reverse() : [];
  const players = [playerByName(account), ...bound.map(({ id }) => game.player(id))];
  return [...new Set(players)].filter((player) => player !== undefined);
};

/** Whom a channel has brought: it vouches for him and takes his money. */
export const isFromChannel = ({ notes }: PlayerData): boolean => notes.channel !== undefined;

/** The gift for a bound phone: 0 there is no phone, 1 it waits, 2 it is taken. */
export const GIFT_WAITS = 1;
export const bindAwardOf = ({ phone, notes }: PlayerData): number => (phone ? (notes.bindGift ? 2 : GIFT_WAITS) : 0);

/** Nobody is asked who he is until the operator wants to know. */
export const isVerified = ({ notes }: PlayerData): boolean => !notes.unverified;
