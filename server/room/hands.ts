import { random } from '../dice';
import type { PlayerData } from '../player';

/** Hands of three cards, as the records number them. */
export enum Hand {
  Triple = 1,
  StraightFlush = 2,
  Flush = 3,
  Straight = 4,
  Pair = 5,
  HighCard = 6,
}

const SUITS = 4;
const [EIGHT, ACE] = [8, 14];
/** A suit's hundred, then the rank. */
const DECK = Array.from({ length: SUITS }, (_, suit) =>
  Array.from({ length: ACE - EIGHT + 1 }, (_card, rank) => 100 * (suit + 1) + EIGHT + rank),
).flat();
const DEALT = 3;

/** The hand that some cards make, and the card that it is rated by. */
export const handOf = (cards: readonly number[]): { hand: Hand; rank: number } => {
  const [low, middle, high] = cards.map((card) => card % 100).sort((one, other) => one - other);
  const isFlush = new Set(cards.map((card) => Math.floor(card / 100))).size === 1;
  const isStraight = middle === low + 1 && high === low + 2;
  if (low === high) return { hand: Hand.Triple, rank: high };
  if (low === middle || middle === high) return { hand: Hand.Pair, rank: middle };
  if (isFlush) return { hand: isStraight ? Hand.StraightFlush : Hand.Flush, rank: high };
  return { hand: isStraight ? Hand.Straight : Hand.HighCard, rank: high };
};

export const deal = (): number[] => {
  const left = [...DECK];
  return Array.from({ length: DEALT }, () => left.splice(random(left.length), 1)[0]);
};

/** What an order has asked for: the next cards of a player make this hand. */
export const wished = new WeakMap<PlayerData, Hand>();
export const dealFor = (player: PlayerData): number[] => {
  const wish = wished.get(player);
  wished.delete(player);
  let cards = deal();
  while (wish && handOf(cards).hand !== wish) cards = deal();
  return cards;
};
