import { FunctionKillType as Game } from '../../src/config/enums/pond';
import { WAKING_LADDERS } from '../../src/config/ladders';
import { T_Luckywheel_Table, T_LuckyZZ_Table } from '../../src/config/rooms';
import { between, one, random, shuffled } from '../dice';
import { lazy, sumOf } from '../sums';
import type { Bonus } from './bonus';
import { fitted, nearestOf, split } from './fitted';
import { crowdOf } from './kinds';
import { isInSight } from './Pond';

/** All choices of so many, each once or, with `again`, as often as it likes. */
const choices = (all: readonly number[], most: number, again = false): number[][] =>
  most
    ? [
        [],
        ...all.flatMap((first, i) =>
          choices(all.slice(again ? i : i + 1), most - 1, again).map((rest) => [first, ...rest]),
        ),
      ]
    : [[]];

// ── The games ────────────────────────────────────────────────────────────────

const wheel = (gameId: Game): Bonus => {
  const find = lazy(() => {
    const ring = (type: number) => T_Luckywheel_Table.getDatasByGameid(gameId, type);
    const [inner, outer] = [ring(1), ring(2)];
    const worth = (of: typeof inner, ids: readonly number[]): number => sumOf(ids.map((id) => of[id - 1].num));
    const ids = inner.map(({ sid }) => sid);
    const paying = ids.slice(1);
    const some = (most: number) => choices(paying, most).filter(({ length }) => length);
    const pairs = some(2).filter(({ length }) => length > 1);
    const full = [...pairs.map((few) => [ids, few]), ...pairs.map((few) => [few, ids]), [ids, ids]];
    const paid = (both: number[][]) =>
      [Math.floor((worth(inner, both[0]) * worth(outer, both[1])) / 10), both] as const;
    return nearestOf(
      some(3).flatMap((ins) => some(2).map((outs) => paid([ins, outs]))),
      full.map(paid),
    );
  });
  return fitted((wish) => {
    const [rate, both] = find()(wish);
    return { rate, param: both.map(shuffled) };
  });
};

/** Both halves of the ring carry the same symbols. */
const HALF = 9;
/** The last one may be a special lamp, with what it brings. */
type Stops = (number | number[])[];
const lamps = (gameId: Game): Bonus => {
  const find = lazy(() => {
    const worth = T_Luckywheel_Table.getDatasByGameid(gameId)
      .slice(0, HALF)
      .map(({ num }) => num);
    const symbols = worth.map((_, i) => i + 1).slice(1);
    const plain = choices(symbols, 4, true).filter(({ length }) => length > 1);
    const all = sumOf(worth);
    const slams = [1, 2, 4].flatMap((times, i) =>
      symbols.map((first): [number, Stops] => [worth[first - 1] + times * all, [first, [0, -1 - i]]]),
    );
    const paid = (stops: number[]): [number, Stops] => [sumOf(stops.map((id) => worth[id - 1])), stops];
    return nearestOf(plain.map(paid), slams);
  });
  const lamp = (symbol: number): number => symbol + HALF * random(2);
  return fitted((wish) => {
    const [rate, found] = find()(wish);
    const slam = found.find((stop) => typeof stop !== 'number');
    const stops = shuffled(found.filter((stop) => typeof stop === 'number')).map(lamp);
    const special = lamp(1);
    if (slam) return { rate, param: [...stops, [special, slam[1]]] };
    const luck = random(10);
    if (luck === 0) return { rate, param: [...stops, [special, 0]] };
    return { rate, param: luck < 4 && stops.length > 2 ? [stops[0], [special, ...stops.slice(1)]] : stops };
  });
};

/** The compass: three stops, and tokens for the rest. */
const compass = (gameId: Game): Bonus =>
  fitted((wish) => {
    const rate = Math.round(wish);
    const values = T_LuckyZZ_Table.getDatasByGameid(gameId).map(({ value }) => value);
    const icons = T_LuckyZZ_Table.getDatasByGameid(gameId - Game.LUCKY_LZZ_1).map(({ value }) => value);
    const least = Math.min(...values.slice(1));
    // Two more stops and a token want their share.
    const most = icons.filter((value) => value + 3 * least <= rate).length;
    const count = Math.random() < 0.4 ? most : 0;
    let left = rate - (icons[count - 1] ?? 0);
    const stops = Array.from({ length: 3 }, (_, i) => {
      if (i < count) return 1;
      const open = values.flatMap((value, at) => (value && value + (3 - i) * least <= left ? at + 1 : []));
      const stop = one(open);
      left -= values[stop - 1];
      return stop;
    });
    return { rate, param: [shuffled(stops), split(left, Math.min(between(3, 9), left)), [rate]] };
  });

/** Dragon tokens: they come, rise together, and pay by the height they have reached. */
const tokens = fitted((wish, price) => {
  const rate = Math.round(wish);
  const codes: number[] = [];
  let levels: number[] = [];
  for (let step = between(3, 5); step > 0 && levels.length < 12; step--) {
    const come = between(1, 4);
    codes.push(come);
    levels = [...levels, ...Array(come).fill(1)];
    const luck = random(3);
    if (luck) codes.push(luck === 1 ? 11 : 10);
    if (luck === 2) levels = levels.map((level) => Math.min(3, level + 1));
  }
  const parts = split(rate, levels.length);
  const paid = (wanted: number) => levels.flatMap((level, i) => (level === wanted ? parts[i] * price : []));
  return { rate, param: [codes, paid(1), paid(2), paid(3), [rate]] };
});

/** So many stars stand over the doors: each door takes one, and a star behind one of them brings all back. */
const STARS = 3;
const doors = fitted((wish) => {
  const rate = Math.round(wish);
  const isSuper = Math.random() < 0.4;
  const starAt = Math.random() < 0.6 ? random(STARS) : undefined;
  const count = (starAt ?? 0) + STARS - Number(isSuper);
  const parts = split(rate, count + (isSuper ? 4 : 0));
  const picks: object[] = parts.slice(0, count).map((value) => ({ type: 1, value }));
  if (starAt !== undefined) picks.splice(starAt, 0, { type: 2 });
  if (isSuper) picks.push({ type: 3, beis: parts.slice(count) });
  return { rate, param: [0, ...picks] };
});

const tower = fitted((wish) => {
  const rate = Math.round(wish);
  const floors = between(2, 6);
  const sizes = Array.from({ length: floors }, (_, i) => (i === 5 ? 1 : between(1, 2)));
  const parts = split(rate, sumOf(sizes));
  const steps = sizes.map((size, i) => {
    const values = parts.splice(0, size);
    if (i < floors - 1) values.splice(random(size + 1), 0, -1);
    return values;
  });
  return { rate, param: [0, ...steps] };
});

/** The first 5 or 9 from the left is the one that gets found: behind the first digit each hides anywhere as often. */
const ICONS = /[59]/;
const HIDDEN = [1, 2, 3].flatMap((place) => [5, 9].map((icon) => ({ place, icon })));
const hide = (rate: number): number => {
  const { place, icon } = HIDDEN[rate % HIDDEN.length];
  const before = [...`${rate}`].slice(0, place).map((digit) => (ICONS.test(digit) ? Number(digit) - 1 : digit));
  return Number([...before, icon, ...`${rate}`.slice(place + 1)].join(''));
};
/** From so many shots on it stands in front, from then on it is the 9; then a pillar puts it before four more digits. */
const [IN_FRONT, NINE, PILLAR, NINTH_PILLAR] = [3000, 7000, 25_000, 60_000];
const icons = fitted((wish, price) => {
  const wished = Math.round(wish);
  const whole = wished < 1000 ? wished + 1000 : wished;
  const unit = whole < PILLAR ? 1000 : 10_000;
  const isNine = whole >= (whole < PILLAR ? NINE : NINTH_PILLAR);
  const rate = whole < IN_FRONT ? hide(whole) : (isNine ? 9 : 5) * unit + (whole % unit);
  return { rate, param: { getRate: rate, shotBet: price } };
});

/** The coloured grid: every full column earns a factor for one of the full ones. */
const [COLUMNS, ROWS, NONE] = [5, 3, 6];
const grid = fitted((wish) => {
  const rate = Math.round(wish);
  const full = shuffled([0, 1, 2, 3, 4]).slice(0, wish > 15_000 ? 5 : between(1, 3));
  // One column stays as it is: it takes what is left.
  const rest = full.length === COLUMNS ? full[0] : shuffled([0, 1, 2, 3, 4]).find((column) => !full.includes(column))!;
  const chosen = full.filter((column) => column !== rest);
  const rounds = full.map(() => ({ column: one(chosen), factor: between(2, 4) }));
  const times = Array(COLUMNS).fill(1);
  for (const { column, factor } of rounds) times[column] *= factor;
  const cells = Array.from({ length: COLUMNS }, () => Array(ROWS).fill(0));
  const share = rate / (sumOf(chosen.map((column) => times[column])) + 1) / ROWS;
  for (const column of chosen)
    for (let row = 0; row < ROWS; row++)
      cells[column][row] = Math.max(1, Math.floor(share * (0.5 + Math.random() / 2)));
  const left = rate - sumOf(cells.flatMap((values, column) => values.map((value) => value * times[column])));
  const filled = split(left, full.length === COLUMNS ? ROWS : between(1, 2));
  for (const [row, value] of filled.entries()) cells[rest][row] = value;
  const padded = (list: number[], fill: number) => [...list, ...Array(COLUMNS - list.length).fill(fill)];
  return {
    rate,
    param: {
      f_iArrColValue_5_3_u4: cells,
      f_iColMul_5_u4: padded(
        rounds.map(({ factor }) => factor),
        0,
      ),
      f_iArrColMulIndex_5_u4: padded(
        rounds.map(({ column }) => column),
        NONE,
      ),
      f_iValue_u4: rate,
      f_iFishRoomBet_u4: 1,
    },
  };
});

/** Digit reels: no digit is 0. A round whose outer ones are alike turns red: then all hold their breath. */
const isClear = (score: number): boolean => score > 110 && score < 1000 && !`${score}`.includes('0');
const isRed = (score: number): boolean => Math.floor(score / 100) === score % 10;
/** What a round pays on average at most, so that there is a choice of digits. */
const ROUND = 900;
const roundsOf = (total: number, endsRed: boolean): number[] => {
  const count = Math.max(endsRed ? 3 : 2, Math.ceil(total / ROUND));
  for (;;) {
    let left = total;
    const rounds = Array.from({ length: count }, (_, i) => {
      const rest = count - 1 - i;
      const round = between(Math.max(111, left - 999 * rest), Math.min(999, left - 111 * rest));
      left -= round;
      return round;
    });
    if (rounds.every((round, i) => isClear(round) && isRed(round) === (endsRed && i === count - 1))) return rounds;
  }
};
/** From here on every total can be had, also when the last round is red. */
const LEAST = 600;
/** What wakes up stands on the ladders; it wakes where four rounds aren't enough, and after three at most. */
const WOKEN = WAKING_LADDERS.flat().sort((a, b) => a - b);
const [WAKES, MOST] = [4 * ROUND, 3 * ROUND];
const reels = fitted((wish) => {
  const whole = Math.max(LEAST, Math.round(wish));
  const isGreat = whole > WAKES;
  const best = (isGreat && WOKEN.findLast((times) => times * 1000 + LEAST <= whole)) || 0;
  const rate = best ? best * 1000 + Math.min(MOST, whole - best * 1000) : whole;
  const isRedStage = isGreat || random(10) === 0;
  const canWake = rate >= WOKEN[0] * 1000 + LEAST;
  // Half of them try to wake something, be it in vain.
  const woken = best || (isRedStage && random(2) ? (canWake ? WOKEN[0] : 1) : 0);
  const rounds = roundsOf(rate - (woken > 1 ? woken * 1000 : 0), isRedStage);
  return { rate, param: { f_iBasePoint_20_4: [...rounds.slice(0, -1), woken * 1000 + rounds.at(-1)!, 0] } };
});

/** The win is the same however it is multiplied. */
const meal = fitted((wish, price) => {
  const rate = 30 * Math.round(wish / 30);
  return {
    rate,
    param: { f_iValue_u4: rate, f_iFishRoomBet_u4: 1, f_iShotBet_u4: price, f_iBets_u4: one([1, 2, 3, 5]) },
  };
});

/** More don't fit into its mouth. */
const MOUTHFUL = 20;
/** Small fish go with it; the win doesn't depend on them. */
const devour: Bonus = {
  ...meal,
  draw(score, price, pond) {
    const { rate, param } = meal.draw(score, price);
    const shoal = [...(pond?.fish.values() ?? [])]
      .filter((fish) => crowdOf(fish.kind) === 'small' && isInSight(fish))
      .slice(0, MOUTHFUL);
    for (const fish of shoal) pond?.remove(fish);
    return { rate, param: { ...(param as object), f_iFishID_20_u4: shoal.map(({ uid }) => uid) } };
  },
};

export const REELS: [bonus: Bonus, ...types: number[]][] = [
  [wheel(Game.LUCKY_WHEEL_1), Game.LUCKY_WHEEL_1],
  [wheel(Game.LUCKY_WHEEL_2), Game.LUCKY_WHEEL_2, Game.LUCKY_WHEEL_2_2, Game.LUCKY_WHEEL_2_3],
  [lamps(Game.LUCKY_TURN_1), Game.LUCKY_TURN_1],
  [lamps(Game.LUCKY_TURN_2), Game.LUCKY_TURN_2, Game.LUCKY_TURN_2_2],
  [compass(Game.LUCKY_LZZ_1), Game.LUCKY_LZZ_1],
  [compass(Game.LUCKY_LZZ_2), Game.LUCKY_LZZ_2],
  [tokens, Game.LUCKY_ZW],
  [doors, Game.LUCKY_ZS],
  [tower, Game.LUCKY_YH],
  [icons, Game.LUCKY_WZT],
  [reels, Game.LUCKY_TGT],
  [grid, Game.Lucky_YUELAO],
  [devour, Game.Lucky_TSTX],
];
