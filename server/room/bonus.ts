import { FunctionKillType as Game } from '../../src/config/enums/pond';
import { SWORD_LADDERS } from '../../src/config/ladders';
import { T_Luckywheel1_Table } from '../../src/config/rooms';
import { between, one, random } from '../dice';
import { lazy, sumOf } from '../sums';
import { fitted, nearest, rising, split } from './fitted';
import { drawn } from './odds';
import type { Pond } from './Pond';
import { reefShells } from './reefShells';
import { REELS } from './reelGames';
import { seaCards } from './seaCards';

/** How a bonus game goes: how many shots its win is worth, and what the screens play it from. */
export interface Outcome {
  rate: number;
  /** Written as JSON. */
  param: unknown;
}
export interface Bonus {
  /** What it is worth over many games, for a fish of this worth: the dice allow for it. */
  mean(score: number): number;
  /** Some take fish out of the pond. */
  draw(score: number, price: number, pond?: Pond): Outcome;
}

// ── Games that can pay nearly any rate ───────────────────────────────────────

/** What can be had with several factors. */
const TWELVE = 12;
const inTwelves = (wish: number): number => TWELVE * Math.round(wish / TWELVE);

/** A number of so many digits at most, times a digit. */
const product = (most: number): Bonus =>
  fitted((wish) => {
    const rate = inTwelves(wish);
    const factors = [2, 3, 4, 6].filter((factor) => rate / factor <= most);
    const factor = factors.length ? one(factors) : 9;
    const value = factors.length ? rate / factor : Math.min(most, Math.round(wish / factor));
    return { rate: value * factor, param: [value, factor] };
  });
/** Blows that bring coins; a roar among them, or after them, multiplies all. */
const blows = fitted((wish, price) => {
  const rate = inTwelves(wish);
  const factor = between(1, 3);
  const entries = rising(rate / factor, between(4, 5)).map((part) => part * price);
  if (factor > 1) entries.splice(between(2, entries.length), 0, -factor);
  return { rate, param: entries };
});
/** What lies beyond the last step is shown as a whole. */
const findLadder = nearest(
  SWORD_LADDERS.flatMap((steps, i) => [...steps, 1.6 * steps[5]].map((rate): [number, number] => [rate, i])),
);
const ladder = fitted((wish) => {
  const [rate, i] = findLadder(wish);
  return { rate, param: [rate, i] };
});
/** A hunt in three rounds at most, and an awakening that may fail. */
const awakening = fitted((wish) => {
  const rate = Math.round(wish);
  const awakes = random(2);
  const parts = rising(rate, between(1, 3) + awakes);
  const awake = awakes ? parts.pop() : 0;
  const base = [0, 1, 2].map((i) => parts[i] ?? 0);
  return { rate, param: { f_iBasePoint_10_4: base, f_iAwakePoint_u4: awake, getRate: rate } };
});
/** From so many shots on the coins fill their board, the smallest one. */
const [FULL, CELLS] = [10_000, 15];
/** Each coin that collects takes all that lie on the board; the last one's own worth is only seen. */
const bowl = fitted((wish, price) => {
  const rate = Math.round(wish);
  const isFull = rate >= FULL;
  const count = isFull ? 5 : between(2, 6);
  const collectors = Array.from({ length: count }, () => between(1, Math.ceil(rate / (4 * count * count))));
  const taken = sumOf(collectors.map((worth, i) => worth * (count - 1 - i)));
  // What the coins at the start can't make up for, the last but one collector does.
  collectors[count - 2] += (rate - taken) % count;
  const start = Math.floor((rate - taken) / count);
  const spins: number[][] = [];
  for (const worth of collectors) {
    if (spins.length && random(3) === 0) spins.at(-1)!.push(worth);
    else spins.push([worth]);
  }
  return {
    rate,
    param: {
      f_iMapIndex_u4: isFull ? 0 : between(0, 2),
      f_iFishRoomBet_u4: price,
      f_iValue_u4: rate * price,
      f_iBasePoint_10_u4: split(start, isFull ? CELLS - count : between(3, 6)),
      f_iJadeRound_10_7_u4: spins,
      getRate: rate,
    },
  };
});

/** Fires that add up. */
const fires = fitted((wish) => {
  const rate = Math.round(wish);
  return { rate, param: rising(rate, between(3, 5)) };
});
/** Numbers in groups, then awakenings that double them; the last entry ends the show. */
const spears = fitted((wish) => {
  const awakenings = between(0, 3);
  const rate = 8 * Math.round(wish / 8);
  const parts = rising(rate / 2 ** awakenings, 6);
  return { rate, param: [parts.slice(0, 3), parts.slice(3), [...Array(awakenings).fill(-1), 7]] };
});
/** Steps that pay, and one that ends it. */
const trials = fitted((wish, price) => {
  const rate = Math.round(wish);
  const steps = rising(rate, between(2, 4));
  return { rate, param: [steps, steps.map((_, i) => (i === steps.length - 1 ? 2 : i % 2)), [price]] };
});

// ── Games with fixed prizes ──────────────────────────────────────────────────

const fixed = (outcomes: () => (Outcome & { weight: number })[]): Bonus => {
  const weigh = (all: ReturnType<typeof outcomes>, of: (one: Outcome) => number): number =>
    all.reduce((sum, one) => sum + one.weight * of(one), 0);
  const all = lazy(outcomes);
  return {
    mean: lazy(() => weigh(all(), ({ rate }) => rate) / weigh(all(), () => 1)),
    draw: () => drawn(all(), ({ weight }) => weight)!,
  };
};
/** Three dice: 0 counts as 1. */
const dice = fixed(() =>
  [
    [2, 5, 5, 30],
    [4, 5, 5, 30],
    [5, 5, 5, 15],
    [5, 6, 6, 15],
    [6, 6, 6, 8],
    [9, 9, 9, 2],
  ].map(([a, b, c, weight]) => ({ rate: a * b * c, param: [a, b, c], weight })),
);
/** How often each ring of the wheel is the last. */
const RINGS = [45, 40, 14.8, 0.2];
const rings = fixed(() =>
  RINGS.flatMap((weight, ring) => {
    const prizes = T_Luckywheel1_Table.getDatasByGameid(Game.LUCKY_L3Z, ring + 1)?.num ?? [];
    const paying = prizes.flatMap((rate, stop) => (rate ? [{ rate, stop }] : []));
    // Stops without a prize lead on to the next ring.
    const way = Array(ring).fill(1);
    return paying.map(({ rate, stop }) => ({ rate, param: [...way, stop], weight: weight / paying.length }));
  }),
);

// ── Which is which ───────────────────────────────────────────────────────────

/** Games of one kind: the first number is the one that the screens go by. */
const KINDS: [bonus: Bonus, ...types: number[]][] = [
  ...REELS,
  [dice, Game.SE],
  [
    product(9999),
    Game.LUCKY_ROLL_1,
    Game.LUCKY_ROLL_1_2,
    Game.LUCKY_ROLL_1_3,
    Game.LUCKY_ROLL_1_4,
    Game.LUCKY_ROLL_1_5,
  ],
  [
    product(999),
    Game.LUCKY_ROLL_2,
    Game.LUCKY_ROLL_2_2,
    Game.LUCKY_ROLL_2_3,
    Game.LUCKY_ROLL_2_4,
    Game.LUCKY_ROLL_2_5,
    Game.LUCKY_ROLL_2_6,
    Game.LUCKY_ROLL_2_7,
  ],
  [reefShells, Game.LUCKY_FFBX],
  [rings, Game.LUCKY_L3Z],
  [fires, 48],
  [spears, 51],
  [trials, Game.LUCKY_YDN],
  [seaCards, Game.LUCKY_HS],
  [blows, Game.LUCKY_LB],
  [ladder, Game.LUCKY_BAOJIAN],
  [awakening, Game.LUCKY_YJ],
  [bowl, Game.Lucky_CHAISHEN],
];

/** All bonus games by function type, each with the number under which its end is told. */
export const BONUSES: readonly { type: number; gameId: number; bonus: Bonus }[] = KINDS.flatMap(([bonus, ...types]) =>
  types.map((type) => ({ type, gameId: types[0], bonus })),
);
