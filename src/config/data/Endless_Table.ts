/*
 * Builds a chain of 38 links for two kinds of room. A link is a function of the currency, so one
 * definition serves both: the table calls it once with coins and once with energy. Gifts and boxes
 * are free, while packs stand between them and have to be bought.
 */
import type { T_Endless } from '../activities';
import type { Pair } from '../table';
import { numbered } from './rewards';

const COINS = 10001;
const ENERGY = 10005;

/** A link pays coins in coin rooms, and as much energy in energy rooms. */
type Link = (currency: number) => Pick<T_Endless, 'awardc' | 'award1' | 'isfree'>;
/**
 * With 1e8 of item 40014 times 5 it gives [10001, 1e8] and [40014, 5] in a coin room; for energy
 * just the 10001 changes to 10005.
 */
const gift =
  (amount: number, item: number, count: number): Link =>
  (currency) => ({
    awardc: [
      [currency, amount],
      [item, count],
    ],
    award1: 2,
    isfree: 1,
  });
/** One of three amounts, by chance. */
const box =
  (...amounts: number[]): Link =>
  (currency) => ({ awardc: amounts.map((amount): Pair => [currency, amount]), award1: 2, isfree: 1 });
/** To be bought before the chain goes on. */
const pack =
  (coinPack: number, energyPack: number, points: number): Link =>
  (currency) => ({ awardc: [[currency === COINS ? coinPack : energyPack]], award1: points, isfree: 0 });

const GREAT = box(2.8e10, 3.9e10, 1e11);

/**
 * The award1 values add up to 100: 32 free links at 2 each and 36 from the six packs. That equals
 * the highest target in Endlessaward_Table, so a link added or removed upsets the match.
 */
const links: Link[] = [
  gift(1e8, 40014, 5),
  gift(2e8, 40004, 2),
  pack(278, 478, 3),
  gift(3e8, 40005, 2),
  gift(4e8, 40014, 10),
  box(5e9, 6e9, 8e8),
  gift(5e8, 40011, 2),
  gift(6e8, 40004, 3),
  pack(279, 479, 4),
  gift(8e8, 40005, 3),
  gift(1e9, 40014, 15),
  gift(1.2e9, 50003, 1),
  GREAT,
  gift(1.5e9, 40011, 3),
  pack(280, 480, 5),
  gift(1.8e9, 40004, 5),
  GREAT,
  gift(2e9, 40005, 5),
  gift(2.5e9, 40014, 20),
  gift(3e9, 40008, 1),
  pack(281, 481, 6),
  gift(3.5e9, 50002, 1),
  gift(4e9, 40011, 5),
  GREAT,
  gift(4.5e9, 40004, 8),
  gift(5e9, 40005, 8),
  pack(282, 482, 8),
  gift(5.5e9, 40014, 30),
  GREAT,
  gift(6e9, 40008, 2),
  gift(6.5e9, 50001, 1),
  gift(7e9, 70005, 20),
  pack(289, 483, 10),
  gift(8e9, 40011, 10),
  gift(8.5e9, 40008, 3),
  gift(9e9, 70005, 50),
  GREAT,
  gift(1e10, 40024, 1),
];

/**
 * The energy call supplies awardp alone; award1 and isfree come from the coin call and are the
 * same for both.
 */
export const Endless_Table: T_Endless[] = numbered(
  links.map((link) => ({ ...link(COINS), awardp: link(ENERGY).awardc })),
);
