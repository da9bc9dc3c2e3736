import type { T_Shop } from '../../general';
import type { Pair } from '../../table';

/** A good with what sets it apart. */
export type Good = Partial<T_Shop> & Pick<T_Shop, 'id' | 'name' | 'type' | 'price'>;

export const toShop = (good: Good): T_Shop => ({
  s: 0,
  award: '',
  firstAward: '0',
  desc: '',
  res: '',
  productId: '',
  platform: 0,
  viplimit: 0,
  gunAwardTime: 0,
  bgcolor: 0,
  dayLimit: 0,
  wingAwardTime: 0,
  ...good,
});

/** The type and place of goods that no list shows: single panels ask for them by id. */
export const HIDDEN = -1;

/** One ticket is one yuan. */
export const tickets = (amount: number): string => `10012_${amount}`;
export const gems = (amount: number): string => `10002_${amount}`;
export const stones = (amount: number): string => `40014_${amount}`;
export const coins = (amount: number): string => `10001_${amount}`;
export const energy = (amount: number): string => `10005_${amount}`;
export const items = (...pairs: Pair[]): string => pairs.map((pair) => pair.join('_')).join(',');

/** What a pack's headline is worth: two thousand million coins a ticket. */
export const COINS_A_TICKET = 2_000_000_000;

/** What a month card pays at once, and every day. */
export const MONTH_CARD = {
  award: '10001_100000000,40004_5,40005_5,40002_5',
  firstAward: '10001_2800000000',
};
