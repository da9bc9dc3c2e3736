import { PropEnum } from '../../src/config/enums/items';
import { GetLotteryState as State } from '../../src/config/enums/pond';
import { RequesetRoomState as Type } from '../../src/config/enums/status';
import { type T_LuckyXhbz, T_LuckyXhbz_Table } from '../../src/config/rooms';
import type { AppMsg } from '../../src/proto';
import { pick, toRewards } from '../calendar';
import { now } from '../clock';
import type { Content, Handlers, Session } from '../connection';
import { random, shuffled } from '../dice';
import { game } from '../game';
import { Deed, happened } from '../news';
import { playerOrder } from '../orders';
import { dailyOf, giveAll, noted, type PlayerData } from '../player';
import { gameOf, games } from '../room/games';
import { watch } from '../room/news';
import { pots } from '../room/pots';
import { seatOf } from '../room/rooms';
import type { Seat } from '../room/Seat';
import { paidBy } from '../room/shots';
import { lazy } from '../sums';
import { coinsIn } from '../worth';

/** Records of the table by what they tell. */
const [PRIZES, TIMES, POINTS] = [1, 2, 3];
/** Catches for the first draw of a day, and for those after it. */
const CATCHES = [5, 10];
const DEAR: ReadonlySet<number> = new Set([PropEnum.GOLD, PropEnum.BRONZE_WARHEAD, PropEnum.SILVER_WARHEAD]);
const CARDS = 3;
/** Opens the treasure. */
const BOX = 10;
const BOX_CHANCE = 0.1;
/** Beside this weight all others vanish. */
const SURE = 1e6;
/** The treasure's prizes, as shares of the points that the draw costs, and how often each comes. */
const TREASURE = [
  { share: 0.02, chance: 70 },
  { share: 0.05, chance: 22 },
  { share: 0.25, chance: 6 },
  { share: 0.5, chance: 1.5 },
  { share: 1, chance: 0.5 },
];
/** So many coins of a prize end the treasure. */
const SAME = 3;
const MOST_RECORDS = 50;
const RECORDS = 'star river';
const RANK = 17;

interface River {
  points: number;
  catches: number;
  /** How many coins its catches have held back for draws. */
  held?: number;
  /** An order asked for the treasure. */
  isBox?: boolean;
}
const riverOf = noted<River>('starRiver', () => ({ points: 0, catches: 0 }));
const isClassic = ({ room }: Seat): boolean => room.type <= Type.ROOM7;
const prizeAt = ({ award }: T_LuckyXhbz, gear: number) => toRewards([award[gear] as [number, number]])[0];
const levels = (): number[] => T_LuckyXhbz_Table.getDatasByType(POINTS)[0].award[0];
/** The highest gear that the points reach; below the first there is none. */
const gearOf = ({ points }: River): number => levels().findLastIndex((least) => points >= least);
const drawsToday = (player: PlayerData): number => dailyOf(player).starDraws ?? 0;
const catchesFor = (player: PlayerData): number => CATCHES[Math.min(1, drawsToday(player))];
/** The player may draw now. */
export const isRiverFull = (player: PlayerData): boolean => {
  const river = riverOf(player);
  return river.catches >= catchesFor(player) && gearOf(river) >= 0;
};

const tell = ({ connection, player }: Seat): void => {
  const { points, catches } = riverOf(player);
  const todayDrawTimes = drawsToday(player);
  connection?.send('LotteryConditonAccumulate', { integral: points, killNum: catches, todayDrawTimes });
};
watch({
  arrived(seat) {
    if (isClassic(seat)) tell(seat);
  },
  taken(seat, fish, coins, price) {
    if (!isClassic(seat) || !games.has(fish.kind.functionType)) return;
    const river = riverOf(seat.player);
    river.held = heldBy(river) + heldFor(seat.player, gameOf(fish)?.isBare ? 0 : paidBy(seat, fish, price) * price);
    // Beyond the highest gear there is nothing to draw for.
    river.points = Math.max(river.points, Math.min(levels().at(-1)!, river.points + coins));
    river.catches++;
    tell(seat);
  },
});

/** How often each prize and each factor comes. */
const prizeChance = (itemId: number): number => (DEAR.has(itemId) ? 1 : CARDS);
const timesChance = (times: number): number => (times === BOX ? BOX_CHANCE : 1);
const meanOf = <T>(all: readonly T[], chance: (one: T) => number, worth: (one: T) => number): number =>
  all.reduce((sum, one) => sum + chance(one) * worth(one), 0) / all.reduce((sum, one) => sum + chance(one), 0);
const NOTHING = { cost: 0, worth: 0 };
/** What each gear costs, and what a draw of it brings on average without its cards. */
const drawsNow = lazy(() =>
  levels().map((cost, gear): typeof NOTHING => {
    const times = T_LuckyXhbz_Table.getDatasByType(TIMES).map(({ rate }) => rate[gear]);
    const prizes = T_LuckyXhbz_Table.getDatasByType(PRIZES).map((row) => prizeAt(row, gear));
    const large = meanOf(
      prizes,
      ({ itemId }) => prizeChance(itemId),
      (prize) => (DEAR.has(prize.itemId) ? coinsIn([prize]) : 0),
    );
    const treasure = meanOf(
      TREASURE,
      ({ chance }) => chance,
      ({ share }) => share * cost,
    );
    const boxes = meanOf(times, timesChance, (one) => Number(one === BOX));
    return { cost, worth: large * meanOf(times, timesChance, (one) => one) + treasure * boxes };
  }),
);
/** What a draw with so many points brings: between two gears in proportion. */
const worthWith = (points: number): number => {
  const all = drawsNow();
  const at = all.findIndex(({ cost }) => cost > points);
  if (at < 0) return all.at(-1)!.worth;
  const { cost, worth } = all[at - 1] ?? NOTHING;
  return worth + ((points - cost) / (all[at].cost - cost)) * (all[at].worth - worth);
};
const heldBy = ({ held, points }: River): number => held ?? worthWith(points);
/**
 * What a catch holds back: as much as its own points add to the draw, and its part of what great wins or the last draw have left
 * open. No fish is more than twice as rare for it.
 */
const heldFor = (player: PlayerData, coins: number): number => {
  const river = riverOf(player);
  const now = worthWith(river.points);
  const open = (now - heldBy(river)) / Math.max(1, catchesFor(player) - river.catches);
  return Math.max(0, Math.min(coins, worthWith(river.points + coins) - now + open));
};
pots.push((seat, coins) => (isClassic(seat) ? heldFor(seat.player, coins) : 0));

/** What the balls show: the prize that is won comes up for the third time with the last one. */
const ballsFor = (won: number): number[] => {
  const before = TREASURE.flatMap((_, tier) => {
    const count = tier === won ? SAME - 1 : random(SAME);
    return Array<number>(count).fill(tier);
  });
  return [...shuffled(before), won];
};

interface Winner extends Content<AppMsg.RankDataMessage> {
  otherParam: string;
}
const winners = (): { list: Winner[] } => game.shared(RECORDS, () => ({ list: [] }));
const remember = ({ id, name, vipLevel, head }: PlayerData, rankValue: number, rank: number): void => {
  const records = winners();
  const entry = { userId: id, name, vipLevel, iconUrl: head, rankValue, rank, otherParam: `${now()}` };
  records.list = [...records.list, entry].slice(-MOST_RECORDS);
  game.keepShared(RECORDS);
};

/** Turns both wheels and pays all that comes of it at once. */
const draw = (seat: Seat, river: River, gear: number): string => {
  const { player } = seat;
  const cost = levels()[gear];
  const large = pick(T_LuckyXhbz_Table.getDatasByType(PRIZES), (one) => prizeChance(prizeAt(one, gear).itemId));
  const small = pick(T_LuckyXhbz_Table.getDatasByType(TIMES), ({ rate }) =>
    river.isBox && rate[gear] === BOX ? SURE : timesChance(rate[gear]),
  );
  const prizes = TREASURE.map(({ share }) => cost * share);
  const won = TREASURE.indexOf(pick(TREASURE, ({ chance }) => chance));
  const { itemId, count } = prizeAt(large, gear);
  const all = [{ itemId, count: count * small.rate[gear] }];
  const isTreasure = small.rate[gear] === BOX;
  if (isTreasure) {
    all.push({ itemId: PropEnum.GOLD, count: prizes[won] });
    remember(player, prizes[won], won + 1);
  }
  river.held = heldBy(river) - drawsNow()[gear].worth;
  river.points -= cost;
  river.catches = 0;
  river.isBox = undefined;
  dailyOf(player).starDraws = drawsToday(player) + 1;
  happened(player, Deed.STAR_RIVER, gear + 1);
  seat.coins += all.reduce((sum, one) => (one.itemId === PropEnum.GOLD ? sum + one.count : sum), 0);
  giveAll(
    player,
    all.filter((one) => one.itemId !== PropEnum.GOLD),
  );
  // The screen shows what it won; the true total follows.
  seat.isStale = true;
  seat.room.keep(seat);
  return JSON.stringify([large.id, small.id, isTreasure ? ballsFor(won) : [], isTreasure ? prizes : []]);
};

export const handlers: Handlers = {
  DrawLotteryReq({ seat }, { gear }) {
    if (!seat || !isClassic(seat)) return;
    const { player, connection } = seat;
    const river = riverOf(player);
    const reached = gearOf(river);
    let state = State.GET_SUCC;
    if (river.catches < catchesFor(player)) state = State.FISH_NOT_ENOUGH;
    else if (reached < 0) state = State.SCORE_NOT_ENOUGH;
    else if (gear !== reached) state = State.C_S_INCONFORMITY;
    const xhbzRst = state === State.GET_SUCC ? draw(seat, river, gear) : '';
    connection?.send('DrawLotteryRes', { userId: player.id, state, xhbzRst });
    tell(seat);
  },
};

export const ranks = {
  /** Those that the screen doesn't have yet. */
  [RANK]: (_session: Session, since = 0) => ({
    ranklist: winners().list.filter(({ otherParam }) => Number(otherParam) > since),
  }),
};

export const orders = {
  星河: playerOrder('星河 玩家ID 档 [1]：让他可以抽星河宝藏，档为1到5；1 则抽中宝箱', (player, gear = 1, isBox = 0) => {
    const points = levels()[gear - 1];
    if (!points) return '档为1到5';
    Object.assign(riverOf(player), { points, catches: CATCHES[1], isBox: isBox === 1 });
    game.save(player);
    const seat = seatOf(player.id);
    if (seat && isClassic(seat)) tell(seat);
    return `${player.name} 可以抽奖`;
  }),
};
