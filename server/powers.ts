import { PropEnum } from '../src/config/enums/items';
import {
  type Effect,
  T_FlyShow_Table,
  T_GBShow_Table,
  T_Gmlevel_Table,
  T_GunShow_Table,
  T_GunWing_Table,
  T_Msshow_Table,
  T_SQShow_Table,
  T_TFLevel_Table,
} from '../src/config/equipment';
import type { Reward } from '../src/config/table';
import { isOver, noted, type PlayerData } from './player';
import { type BossLuck, Suit } from './room/odds';
import { starsOf } from './stars';

/** What equipment and talents do, by the numbers in the tables. */
export enum Power {
  RageReturns = 2,
  CloneReturns = 3,
  MoreCores = 8,
  MoreWarheads = 9,
  MoreCrystals = 10,
  MoreBalls = 11,
  /** And their pieces. */
  MoreChests = 12,
  LikelyStones = 15,
  /** More money from signing in, the VIP wheel, month cards, achievements, the daily top-up. */
  Signs = 16,
  Wheel = 18,
  Cards = 19,
  Achievements = 20,
  TopUp = 21,
  Relief = 22,
  CallReturns = 23,
  /** Of what the shop for catches costs. */
  PointsReturn = 24,
  /** Of what the ruins pay. */
  RuinsCoins = 25,
  /** Keys that stones may make in a day. */
  MoreKeys = 26,
  Pass = 27,
  DoubleCoins = 32,
  /** Coins. */
  HigherTopUp = 34,
  DrawReturns = 37,
  LikelyPills = 41,
  ForgeReturns = 42,
  ForgeReturnsMore = 43,
  Liveness = 44,
  FreeGifts = 45,
  LikelyDragonCrystals = 46,
  LikelyGodStones = 47,
  MoreStones = 48,
  HornReturns = 49,
  MoreFestivalTickets = 50,
  OneMoreDragonCrystal = 51,
  OneMoreGodStone = 52,
  OneMorePill = 53,
  OneMoreWarhead = 54,
  OneMoreCore = 55,
  /** Seconds. */
  LongerIce = 56,
  LongerCards = 57,
  /** A skill rests no longer than a blink. */
  FreshSkills = 58,
  LikelyWarheads = 59,
  LikelyCrystals = 62,
  OneMoreStone = 63,
  /** More of the coins that gather while the player is away. */
  Gathering = 306,
}

/** A piece gives the best that one of its stars has brought. */
export const best = (stars: readonly Effect[], effect: number, level: number): number =>
  stars.slice(0, Math.max(1, level)).reduce((most, [id, value]) => (id === effect ? Math.max(most, value) : most), 0);

/** The level of each talent that has one. */
export const talentsOf = noted<Record<number, number>>('talents', () => ({}));
/** What a talent's present level brings. */
const talent = (id: string, level: number): Effect | undefined => T_TFLevel_Table.getVoByKey(id)?.efStar[level - 1];

/** How strong an effect is: of all that a player wears, of his artifacts and of his talents together. */
export const powerOf = (player: PlayerData, effect: Power): number => {
  const { items, skinId, wingId, secretaryId } = player;
  const worn = [
    { id: skinId, piece: T_GunShow_Table.getVoByKey(skinId) },
    { id: wingId, piece: T_FlyShow_Table.getVoByKey(wingId) },
    { id: secretaryId, piece: T_Msshow_Table.getVoByKey(secretaryId) },
  ].flatMap(({ id, piece }) =>
    piece ? [...piece.skStar, ...piece.efStar].map((stars) => best(stars, effect, items[id]?.lv ?? 0)) : [],
  );
  const artifacts = T_SQShow_Table.getAllVo().flatMap(({ id, efStar }) =>
    items[id] && !isOver(items[id]) ? best(efStar, effect, items[id].lv) : [],
  );
  const learnt = Object.entries(talentsOf(player)).flatMap(([talentId, level]) => {
    const [id, value] = talent(talentId, level) ?? [];
    return id === effect && value ? value : [];
  });
  return [...worn, ...artifacts, ...learnt].reduce((sum, value) => sum + value, 0);
};

/** What money a reward holds, raised by an effect. */
export const raised = <R extends Reward>(player: PlayerData, effect: Power, rewards: readonly R[]): R[] => {
  const factor = 1 + powerOf(player, effect);
  return rewards.map((reward) => {
    const isMoney = reward.itemId === PropEnum.GOLD || reward.itemId === PropEnum.ENERGY;
    return isMoney ? { ...reward, count: Math.round(reward.count * factor) } : reward;
  });
};

// ── Resonance ────────────────────────────────────────────────────────────────

export enum Resonance {
  Guns = 1,
  Wings = 2,
  Weapons = 3,
}
const STARS = { [Resonance.Guns]: 'guns', [Resonance.Wings]: 'wings', [Resonance.Weapons]: 'weapons' } as const;

/** How many levels a kind has reached. */
export const resonanceLevel = (player: PlayerData, kind: Resonance): number => {
  const stars = starsOf(player)[STARS[kind]];
  return T_Gmlevel_Table.getDataByType(kind)?.unlock.filter((needed) => stars >= needed).length ?? 0;
};
/** What the reached levels bring to a kind's skill, or the first of them: its uses add up, of its power the highest counts. */
export const resonanceOf = (
  player: PlayerData,
  kind: Resonance,
  skill: number,
  most = Number.POSITIVE_INFINITY,
): { uses: number; power: number } => {
  const level = Math.min(most, resonanceLevel(player, kind));
  const sum = { uses: 0, power: 0 };
  for (const [id] of T_Gmlevel_Table.getDataByType(kind)?.skStar.slice(0, level) ?? []) {
    const { GMDesc = [], GMskllIds = [], GMskillValue = [] } = T_GunWing_Table.getVoByKey(id) ?? {};
    const value = GMskillValue[GMskllIds.indexOf(skill)] ?? 0;
    if (GMDesc.some(({ text }) => text === '{0}')) sum.uses += value;
    else sum.power = Math.max(sum.power, value);
  }
  return sum;
};

// ── Bosses ───────────────────────────────────────────────────────────────────

/** Pieces that are bound to each other: the lowest star among them counts for all. */
const SETS = [
  [91001, 91002, 91003, 91004],
  [91005, 91006, 91007, 91008],
];
const TREASURES = [91101, 91102, 91103, 91104, 91105, 91106];
const RAISES: ReadonlySet<number> = new Set([1101, 1102, 1103, 1104, 1109]);
/** The last talents of their pages, where coins and where energy is played for: a percent each level. */
const HUNTERS = { coins: 90117, energys: 90126 };

const lowestOf = ({ items }: PlayerData, set: readonly number[]): number =>
  Math.min(...set.map((id) => (items[id] && !isOver(items[id]) ? Math.max(1, items[id].lv) : 0)));
const reachedBy = (bonds: readonly Effect[], level: number): Effect =>
  bonds.slice(0, level).findLast(([id]) => id > 0) ?? [0, 0];

export const bossLuckOf = (player: PlayerData, purse: keyof typeof HUNTERS): BossLuck => {
  const weapons = SETS.map((set) =>
    reachedBy(T_GBShow_Table.getVoByKey(set[0])?.jbStar[0] ?? [], lowestOf(player, set)),
  );
  const treasures = TREASURES.map((id) =>
    reachedBy(T_SQShow_Table.getVoByKey(id)?.jbStar[0] ?? [], lowestOf(player, TREASURES)),
  );
  const raises = [...weapons, ...treasures].flatMap(([id, value]) => (RAISES.has(id) ? value : []));
  const chanceOf = (bonds: readonly Effect[]): number =>
    bonds.reduce((sum, [id, value]) => (RAISES.has(id) ? sum : sum + value), 0);
  const doubles: BossLuck['doubles'] = [
    [Suit.Weapons, chanceOf(weapons)],
    [Suit.Treasures, chanceOf(treasures)],
    [Suit.Talent, (talentsOf(player)[HUNTERS[purse]] ?? 0) / 100],
  ];
  return { doubles: doubles.filter(([, chance]) => chance > 0), raise: Math.max(1, ...raises) };
};
