import { CARD_COUNTS, CARD_RATES, ladderOf } from '../../src/config/cardMatrix';
import { EGG_CHANCES, EGG_WORTHS } from '../../src/config/eggs';
import { FunctionKillType as Game } from '../../src/config/enums/pond';
import { between, one, random } from '../dice';
import type { PlayerData } from '../player';
import { sumOf } from '../sums';
import { meanOf, split, wishFor } from './fitted';
import { drawn } from './odds';

/** A win that its player still plays for: it is paid once the game is over. */
export interface Stake {
  /** What the game is called. */
  type: number;
  /** What the shot cost that caught its fish, and from which purse. */
  price: number;
  purse: 'coins' | 'energys';
  /** How many shots it is worth, were it over now, and what it falls back to. */
  rate: number;
  base: number;
  /** What suits of equipment make of it in the end. */
  times?: number;
  /** Decisions so far. */
  step: number;
  isOver?: boolean;
}
/** Films play these rules in the browser, where nothing of the server's own can come along: it does without `noted`. */
export const stakesOf = ({ notes }: PlayerData): Stake[] => {
  notes.stakes ??= [];
  return notes.stakes as Stake[];
};
/** What the screen is told of a round: each game reads its own part. */
interface Answer {
  f_cType_u1?: number;
  f_iBet_u4?: number;
  param3?: string;
}
export interface Beginning extends Pick<Stake, 'rate' | 'isOver'> {
  base?: number;
  /** What the screens play it from. */
  param: unknown;
}
/** Where the player may go on or stop, going on is worth what stopping pays: no way to play is better than another. */
export interface Rounds {
  /** What it is worth over many games, played well. */
  mean(score: number): number;
  begin(score: number, price: number): Beginning;
  /** Plays a round as the player wants it. */
  play(stake: Stake, choice: number): Answer;
  /** What time chooses for who doesn't. */
  late(stake: Stake): number;
}

// ── Cards that add up over five levels ───────────────────────────────────────

/** The screens count in hundreds of shots. */
const HUNDRED = 100;
const LEVELS = 5;
const [STOP, GO_ON] = [0, 1];
/** What a level may make of a total; the last one leaps. */
const GROWS = [1.2, 1.4, 1.6, 2.1, 2.6, 3.2];
const LEAPS = [1.5, 2.2, 3.3, 5];
const inHundreds = (wish: number): number => HUNDRED * Math.round(wish / HUNDRED);
const web: Rounds = {
  mean: meanOf(inHundreds),
  begin(score, price) {
    const rate = inHundreds(wishFor(score));
    return { rate, param: { roundResult: [rate / HUNDRED], gunBet: price } };
  },
  play(stake, choice) {
    if (choice === GO_ON) {
      const times = one(stake.step === LEVELS - 2 ? LEAPS : GROWS);
      const next = HUNDRED * Math.ceil((stake.rate * times) / HUNDRED);
      const grows = Math.random() < 0.5 / (next / stake.rate - 0.5);
      stake.rate = grows ? next : stake.rate / 2;
      stake.isOver = !grows || ++stake.step === LEVELS - 1;
    } else stake.isOver = true;
    return { f_cType_u1: Number(!stake.isOver), f_iBet_u4: stake.rate / HUNDRED };
  },
  late: () => STOP,
};

// ── Two eggs a round ─────────────────────────────────────────────────────────

const [LEFT, RIGHT] = [2, 4];
/** How often each table of worths is played. */
const TABLES = EGG_WORTHS.map((worths, i) => ({ worths, weight: [50, 30, 16, 3, 1][i] }));
/** A hit that adds twice. */
const AWAKE = 0.1;
const bestOf = ({ worths }: (typeof TABLES)[number]): number =>
  worths.reduceRight((rest, adds, round) => {
    const worth = (side: number): number => (EGG_CHANCES[round][side] / 100) * (adds[side] * (1 + AWAKE) + rest);
    return Math.max(worth(0), worth(1));
  }, 0);
const eggs: Rounds = {
  mean: () => sumOf(TABLES.map((table) => table.weight * bestOf(table))) / sumOf(TABLES.map(({ weight }) => weight)),
  begin() {
    const base = TABLES.indexOf(drawn(TABLES, ({ weight }) => weight)!);
    return { rate: 0, base, param: base };
  },
  play(stake, choice) {
    const side = Number(choice === RIGHT);
    const hits = random(100) < EGG_CHANCES[stake.step][side];
    if (hits) stake.rate += EGG_WORTHS[stake.base][stake.step][side] * (Math.random() < AWAKE ? 2 : 1);
    stake.isOver = !hits || ++stake.step === EGG_CHANCES.length;
    return { f_cType_u1: Number(!stake.isOver), f_iBet_u4: stake.rate };
  },
  late: () => LEFT,
};

// ── Double, or back to the base ──────────────────────────────────────────────

/** How surely a stake that was doubled so often doubles again, if trying is to be worth what stopping pays. */
const fairChance = (doubled: number): number => (2 ** doubled - 1) / (2 ** (doubled + 1) - 1);

const FORGES = 5;
const [FORGE, COLLECT] = [0, 1];
/** The first forge is given. */
const chanceOf = (forge: number): number => (forge === 1 ? 0.5 : fairChance(forge - 1));
const baseOf = (wish: number): number => Math.round(wish / 1.5);
const forge: Rounds = {
  mean: meanOf((wish) => 1.5 * baseOf(wish)),
  begin(score) {
    const rate = baseOf(wishFor(score));
    return { rate, param: { msg: { f_iValue_u4: rate } } };
  },
  play(stake, choice) {
    if (choice === FORGE) {
      const succeeds = Math.random() < chanceOf(++stake.step);
      stake.rate = succeeds ? 2 * stake.rate : stake.base;
      stake.isOver = !succeeds || stake.step === FORGES;
    } else stake.isOver = true;
    return { param3: JSON.stringify({ isEnd: Number(stake.isOver), roundBet: stake.rate }) };
  },
  late: ({ step }) => (step ? COLLECT : FORGE),
};

// ── Cards in a matrix: three rounds, and more for sale ───────────────────────

const [CLOSE, BUY] = [1, 2];
const FREE = 3;
const BOUGHT = 3;
const COST = 1500;
const TABLE = CARD_RATES.flatMap((rates, kind) =>
  rates.map((rate, i) => ({ type: kind + 1, count: CARD_COUNTS[i], rate })),
);
/** Great ones are rare: less so in a round that costs something. */
const [RARE, BOUGHT_RARE] = [0.85, 0.2];
const dealt = (count: number, rarity: number) => {
  const cards = Array.from({ length: count }, () => drawn(TABLE, ({ rate }) => rate ** -rarity)!);
  const bets = cards.map(({ rate }) => one(ladderOf(rate)));
  const msg = {
    f_iTypes_3_4: cards.map(({ type }) => type),
    f_iValues_3_4: cards.map((card) => card.count),
    f_iBets_3_4: bets,
  };
  return { rate: sumOf(bets), param: { cost: COST, isEnd: 0, msg } };
};
const matrix: Rounds = {
  mean() {
    const weights = TABLE.map(({ rate }) => rate ** -RARE);
    const worth = TABLE.map(({ rate }, i) => (weights[i] * sumOf(ladderOf(rate))) / ladderOf(rate).length);
    return (FREE * sumOf(worth)) / sumOf(weights);
  },
  begin: () => dealt(FREE, RARE),
  play(stake, choice) {
    if (choice !== BUY || stake.rate < COST || stake.step === BOUGHT) {
      stake.isOver = true;
      return { f_cType_u1: CLOSE };
    }
    const { rate, param } = dealt(1, BOUGHT_RARE);
    stake.rate += rate - COST;
    stake.step++;
    return { f_cType_u1: 0, param3: JSON.stringify(param) };
  },
  late: () => CLOSE,
};

// ── A sage who may be woken ──────────────────────────────────────────────────

const [DECLINE, ACCEPT] = [1, 2];
/** What ends his rounds: nothing more, or the choice to wake him. */
const [SLEEPS, OFFERS] = [0, 10];
const TIMES = [2, 3, 4, 6, 8];
const sage: Rounds = {
  mean: meanOf((wish) => sumOf(TIMES.map((times) => times * Math.round(wish / times))) / TIMES.length),
  begin(score) {
    const times = one(TIMES);
    const base = Math.round(wishFor(score) / times);
    const isOver = random(2) === 0;
    const steps = split(times - 1, between(1, times - 1));
    const f_iBasePoint_20_4 = [base, ...steps, isOver ? SLEEPS : OFFERS];
    const rate = base * times;
    return { rate, base, isOver, param: { msg: { f_iBasePoint_20_4, f_iRound_4: Number(!isOver) }, getRate: rate } };
  },
  play(stake, choice) {
    stake.isOver = true;
    if (choice !== ACCEPT) return { f_cType_u1: DECLINE };
    const { rate, base } = stake;
    const exMulti = between(2, 5);
    const awakes = Math.random() < (rate - base) / (rate * exMulti - base);
    stake.rate = awakes ? rate * exMulti : base;
    return { f_cType_u1: 0, param3: JSON.stringify({ awaken: Number(awakes), exMulti: awakes ? exMulti : 1 }) };
  },
  late: () => DECLINE,
};

// ── Two chests ───────────────────────────────────────────────────────────────

const PRIZE = 75;
const PICKS = 6;
const PICK = 1;
/** The first pick always wins: from then on leaving is worth as much as another. */
const luckOf = (picked: number): number => (picked ? fairChance(picked) : 1);
const chests: Rounds = {
  mean: () => 2 * PRIZE,
  begin: (_score, price) => ({ rate: PRIZE, param: [PRIZE, price] }),
  play(stake, choice) {
    if (choice === PICK) {
      const wins = Math.random() < luckOf(stake.step);
      stake.rate = wins ? 2 * stake.rate : stake.base;
      stake.isOver = !wins || ++stake.step === PICKS;
    } else stake.isOver = true;
    return { f_cType_u1: Number(!stake.isOver), f_iBet_u4: stake.rate };
  },
  late: () => PICK,
};

/** By function type. */
export const ROUNDS: Readonly<Record<number, Rounds>> = {
  [Game.LUCKY_SPIDER]: web,
  [Game.LUCKY_FENGHUANG]: eggs,
  [Game.LUCKY_TSLJ]: forge,
  [Game.LUCKY_SHOUXING]: matrix,
  [Game.LUCKY_LX]: sage,
  [Game.BOX_START]: chests,
};
