import { PropEnum } from '../../src/config/enums/items';
import { type T_Fish, T_FishKinds_Table } from '../../src/config/fish';
import { T_Ex_Table } from '../../src/config/general';
import type { Reward } from '../../src/config/table';
import { between, one } from '../dice';
import { giveAll } from '../player';
import { Power } from '../powers';
import { lazy } from '../sums';
import { shotsIn } from './growth';
import type { Swimmer } from './Pond';
import type { Seat } from './Seat';
import { WARHEADS } from './warheads';

/** What a fish may carry besides its coins, how surely, and what makes it more. */
export interface Drop {
  itemId(fish: Swimmer): number;
  /** `coins` is what the catch pays. */
  chance(seat: Seat, fish: Swimmer, price: number, coins: number): number;
  /** A chance above 1 brings several. */
  isMany?: boolean;
  /** More than one of it may come. */
  most?: number;
  /** Raises the chance by a share; raises the most; adds so many; adds one now and then. */
  likelier?: Power;
  higher?: Power;
  more?: Power;
  oneMore?: Power[];
  /** About how many coins one is worth, if it is as good as money: the dice allow for that. */
  worth?(fish: Swimmer): number;
  /** Hears how many came. */
  told?(seat: Seat, count: number): void;
}

/** Every so many shots' worth of fish, one carries a forge stone or a crystal. */
const STONE = 900;
const CRYSTAL = 1200;
const CRYSTALS = [70001, 70002, 70003, 70004];
/** Crystals are for guns that are forged. */
const FORGED = 15;
/** The fish that carries fish tickets, by its function type. */
const TICKET_FISH = 8;
/** About how many coins a fish ticket is worth: what the exchange gives for it at its best. */
export const ticketWorth = lazy(() =>
  Math.max(
    ...T_Ex_Table.getAllVo().map(({ itemId, count, price, isItem }) => {
      const one = itemId === PropEnum.GOLD ? 1 : (WARHEADS[itemId]?.coins ?? 0);
      return isItem && price ? (one * count) / price : 0;
    }),
  ),
);
/** So much of what a boss pays may come as energy cores or warheads, each worth so much. */
const CORES = 0.02;
export const CORE = 2e10;
const WARHEAD_PART = 0.002;

/** So many coins bring a card for the hall's games of skill; the bag pays far more for it than a steady hand wins. */
const GAME_CARD = 1.5e10;
export const GAME = 1.5e8;

const DROPS: Drop[] = [
  {
    itemId: () => PropEnum.GAME_CARD,
    chance: ({ purse }, fish, price) => (purse === 'coins' ? (shotsIn(fish, price) * price) / GAME_CARD : 0),
    worth: () => GAME,
  },
  {
    itemId: () => PropEnum.ENERGY_WARHEAD,
    chance: ({ purse }, { kind }, price) =>
      purse === 'energys' && kind.isBoss ? (CORES * kind.score * price) / CORE : 0,
    oneMore: [Power.MoreCores, Power.OneMoreCore],
    worth: () => CORE,
  },
  {
    itemId: ({ kind }) => warheadOf(kind),
    chance: ({ purse }, { kind }, price) =>
      purse === 'coins' && kind.isBoss ? (WARHEAD_PART * kind.score * price) / WARHEADS[warheadOf(kind)].coins : 0,
    likelier: Power.LikelyWarheads,
    higher: Power.MoreWarheads,
    oneMore: [Power.OneMoreWarhead],
    worth: ({ kind }) => WARHEADS[warheadOf(kind)].coins,
  },
  {
    itemId: () => PropEnum.FISH_TICKIT,
    chance: (_, { kind }) => Number(kind.functionType === TICKET_FISH),
    most: 3,
    worth: ticketWorth,
  },
  {
    itemId: () => PropEnum.FORGE_STONE,
    chance: (_, fish, price) => shotsIn(fish, price) / STONE,
    likelier: Power.LikelyStones,
    more: Power.MoreStones,
    oneMore: [Power.OneMoreStone],
  },
  {
    itemId: () => one(CRYSTALS),
    chance: ({ player }, fish, price) => (player.maxGunId < FORGED ? 0 : shotsIn(fish, price) / CRYSTAL),
    likelier: Power.LikelyCrystals,
    more: Power.MoreCrystals,
  },
];

/** The warhead that a boss is known for; others have the smallest. */
const warheadOf = ({ id }: T_Fish): number =>
  T_FishKinds_Table.getVoByKey(id)?.drop.find((itemId) => itemId in WARHEADS) ?? PropEnum.BRONZE_WARHEAD;

/** While an event runs, its boss carries something too. */
export const carry = (drop: Drop): void => void DROPS.push(drop);

/** How many coins all that a fish may carry is worth, over many catches that pay so many. */
export const worthCarried = (seat: Seat, fish: Swimmer, price: number, coins: number): number => {
  if (seat.isBot) return 0;
  let sum = 0;
  for (const drop of DROPS) {
    const plain = drop.worth ? drop.chance(seat, fish, price, coins) : 0;
    if (!drop.worth || !plain) continue;
    const { isMany, most = 1, likelier, higher, more, oneMore = [] } = drop;
    const odds = plain * (1 + seat.power(likelier));
    const some = Math.min(1, odds);
    const each = (1 + most + seat.power(higher)) / 2;
    const extra = oneMore.reduce((all, effect) => all + Math.min(1, seat.power(effect)), seat.power(more));
    sum += drop.worth(fish) * ((isMany ? odds : some) * each + some * extra);
  }
  return sum;
};

/** Gives what a caught fish has carried. */
export const drops = (seat: Seat, fish: Swimmer, price: number, coins: number): Reward[] => {
  if (seat.isBot) return [];
  const items = DROPS.flatMap(({ itemId, chance, isMany, most = 1, likelier, higher, more, oneMore = [], told }) => {
    const odds = chance(seat, fish, price, coins) * (1 + seat.power(likelier));
    const sure = isMany ? Math.floor(odds) : 0;
    const times = sure + Number(Math.random() < odds - sure);
    if (!times) return [];
    const extra = oneMore.filter((effect) => Math.random() < seat.power(effect)).length;
    const count = times * between(1, most + seat.power(higher)) + seat.power(more) + extra;
    told?.(seat, count);
    return { itemId: itemId(fish), count };
  });
  giveAll(seat.player, items);
  return items;
};
