import { FunctionKillType as Game } from '../../src/config/enums/pond';
import { T_Luckywheel1_Table } from '../../src/config/rooms';
import { drawn } from './odds';

/** How a bonus game goes: how many shots its win is worth, and what the screens play it from. */
export interface Outcome {
  rate: number;
  /** Written as JSON. */
  param: unknown;
}
export interface Bonus {
  /** What it is worth over many games, for a fish of this worth: the dice allow for it. */
  mean(score: number): number;
  draw(score: number, price: number): Outcome;
}

// ── Games that can pay any rate ──────────────────────────────────────────────

/** Around 1, each as likely. */
const SPREAD = [0.4, 0.6, 0.8, 0.9, 1.1, 1.2, 1.4, 1.6];
const between = (least: number, most: number): number => least + Math.floor(Math.random() * (most - least + 1));

/** A game whose numbers follow from what it pays. */
const free = (write: (rate: number, price: number) => Outcome): Bonus => ({
  mean: (score) => score,
  draw: (score, price) => write(Math.max(10, Math.round(score * drawn(SPREAD)!)), price),
});
/** A number with so many digits at most, times a digit. */
const product = (most: number): Bonus =>
  free((rate) => {
    const factor = between(Math.ceil(rate / most), 9);
    const value = Math.min(most, Math.round(rate / factor));
    return { rate: value * factor, param: [value, factor] };
  });
/** Splits a whole into parts, none empty; the last is the largest. */
const split = (whole: number, parts: number): number[] => {
  const pieces = Array.from({ length: parts - 1 }, () =>
    Math.max(1, Math.floor((whole / parts) * (0.5 + Math.random() / 2))),
  );
  return [...pieces, whole - pieces.reduce((sum, one) => sum + one, 0)];
};
/** Cards that add, then one that multiplies. */
const cards = free((rate) => {
  const factor = between(2, 5);
  const sum = Math.max(2, Math.round(rate / factor));
  const [one, other] = split(sum, 2);
  return {
    rate: sum * factor,
    param: [
      [1],
      [
        [0, one],
        [0, other],
        [1, factor],
      ],
    ],
  };
});
/** Blows that bring coins, then what multiplies them. */
const blows = free((rate, price) => {
  const factor = between(1, 3);
  const sum = Math.max(3, Math.round(rate / factor));
  return { rate: sum * factor, param: [...split(sum, 3).map((part) => part * price), -factor] };
});
const ladder = free((rate) => ({ rate, param: [rate, between(0, 4)] }));
const awakening = free((rate) => {
  const [first, second, third, awake] = split(rate, 4);
  return { rate, param: { f_iBasePoint_10_4: [first, second, third], f_iAwakePoint_u4: awake, getRate: rate } };
});
/** A coin of the board is collected by one that lands beside it. */
const bowl = free((rate, price) => ({
  rate,
  param: {
    f_iMapIndex_u4: 0,
    f_iFishRoomBet_u4: price,
    f_iValue_u4: rate * price,
    f_iBasePoint_10_u4: split(rate, 2),
    f_iJadeRound_10_7_u4: [[between(2, 9)]],
    getRate: rate,
  },
}));
const total = free((rate) => ({ rate, param: { getRate: rate } }));

/** Fires that add up. */
const fires = free((rate) => ({ rate, param: split(rate, between(3, 5)) }));
/** Numbers in groups, then awakenings that double them; the last entry ends the show. */
const spears = free((rate) => {
  const awakenings = between(0, 3);
  const sum = Math.max(6, Math.round(rate / 2 ** awakenings));
  const [first, second] = split(sum, 2);
  const groups = [split(first, 3), split(second, 3)];
  return { rate: sum * 2 ** awakenings, param: [...groups, [...Array(awakenings).fill(-1), 7]] };
});
/** Steps that pay, and one that ends it. */
const trials = free((rate, price) => {
  const steps = split(rate, between(2, 4));
  return { rate, param: [[...steps], steps.map((_, i) => (i === steps.length - 1 ? 2 : i % 2)), [price]] };
});

// ── Games with fixed prizes ──────────────────────────────────────────────────

const fixed = (outcomes: () => (Outcome & { weight: number })[]): Bonus => {
  const weigh = (all: ReturnType<typeof outcomes>, of: (one: Outcome) => number): number =>
    all.reduce((sum, one) => sum + one.weight * of(one), 0);
  return {
    mean: () => weigh(outcomes(), ({ rate }) => rate) / weigh(outcomes(), () => 1),
    draw: () => drawn(outcomes(), ({ weight }) => weight)!,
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
const FLAGS: Readonly<Record<number, number>> = {
  2: 366,
  3: 266,
  4: 166,
  5: 66,
  10: 8888,
  11: 2888,
  12: 1888,
  13: 888,
};
const boxes = fixed(() =>
  [
    { param: [4, 5, 3], weight: 30 },
    { param: [2, 1, 5, 4], weight: 30 },
    { param: [3, 2, 0, 4, 5], weight: 25 },
    { param: [4, 13, 3, 2], weight: 10 },
    { param: [5, 2, 12], weight: 3 },
    { param: [3, 4, 11, 2], weight: 1.5 },
    { param: [2, 3, 4, 5, 10], weight: 0.5 },
  ].map((one) => ({ ...one, rate: one.param.reduce((sum, code) => sum + (FLAGS[code] ?? 0), 0) })),
);

// ── Which is which ───────────────────────────────────────────────────────────

/** Games of one kind: the first number is the one that the screens go by. */
const KINDS: [bonus: Bonus, ...types: number[]][] = [
  [dice, Game.SE],
  [total, Game.LUCKY_WHEEL_1],
  [total, Game.LUCKY_WHEEL_2, Game.LUCKY_WHEEL_2_2, Game.LUCKY_WHEEL_2_3],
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
  [total, Game.LUCKY_TURN_1],
  [total, Game.LUCKY_TURN_2, Game.LUCKY_TURN_2_2],
  [boxes, Game.LUCKY_FFBX],
  [rings, Game.LUCKY_L3Z],
  [total, Game.LUCKY_LZZ_1],
  [total, Game.LUCKY_LZZ_2],
  [fires, 48],
  [spears, 51],
  [total, Game.LUCKY_ZW],
  [trials, Game.LUCKY_YDN],
  [cards, Game.LUCKY_HS],
  [total, Game.LUCKY_ZS],
  [total, Game.LUCKY_YH],
  [blows, Game.LUCKY_LB],
  [total, Game.LUCKY_SPIDER],
  [total, Game.LUCKY_FENGHUANG],
  [ladder, Game.LUCKY_BAOJIAN],
  [total, Game.LUCKY_WZT],
  [total, Game.LUCKY_TSLJ],
  [total, Game.LUCKY_SHOUXING],
  [total, Game.LUCKY_LX],
  [awakening, Game.LUCKY_YJ],
  [total, Game.LUCKY_TGT],
  [bowl, Game.Lucky_CHAISHEN],
  [total, Game.Lucky_YUELAO],
  [total, Game.Lucky_TSTX],
];

/** All bonus games by function type, each with the number under which its end is told. */
export const BONUSES: readonly { type: number; gameId: number; bonus: Bonus }[] = KINDS.flatMap(([bonus, ...types]) =>
  types.map((type) => ({ type, gameId: types[0], bonus })),
);
