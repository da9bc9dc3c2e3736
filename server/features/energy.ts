import { PropEnum } from '../../src/config/enums/items';
import { RequesetRoomState as Type } from '../../src/config/enums/status';
import { T_VipLevel_Table } from '../../src/config/general';
import type { Reward } from '../../src/config/table';
import { ENERGY_EXCHANGE } from '../../src/config/welfare';
import { energyBonusOf } from '../bonuses';
import type { Handlers } from '../connection';
import { game } from '../game';
import { seesHidden } from '../hiddenPanels';
import { playerOrder } from '../orders';
import { dailyOf, give, giveAll, noted, type PlayerData, take } from '../player';
import { games } from '../room/games';
import { shotCost } from '../room/guns';
import { watch } from '../room/news';
import { pots } from '../room/pots';
import { seatOf } from '../room/rooms';
import type { Seat } from '../room/Seat';
import { worded } from '../words';

const ROOMS: ReadonlySet<number> = new Set([Type.EnergyRoom_Normal, Type.EnergyRoom_Middle, Type.EnergyRoom_High]);

// ── Warheads become energy ───────────────────────────────────────────────────

const WARHEAD = 2e10;
const [FAILED, SPENT] = [0, 3];
/** What one of each is worth, by the number of the request. */
const MERGE = 11;
const MOST_MERGED = 10;
const CONVERTED: Readonly<Record<number, { itemId: number; worth(player: PlayerData): number }>> = {
  1: { itemId: PropEnum.NUCLEAR_WARHEAD, worth: () => WARHEAD },
  2: { itemId: PropEnum.ENERGY_WARHEAD, worth: (player) => Math.round(WARHEAD * (1 + energyBonusOf(player) / 100)) },
};

/** The other way round: so many warheads a day. */
const merge = (player: PlayerData, daily: Record<string, number>): number => {
  if ((daily.merged ?? 0) >= MOST_MERGED) return SPENT;
  if (!seesHidden(player) || !take(player, PropEnum.ENERGY, WARHEAD)) return FAILED;
  daily.merged = (daily.merged ?? 0) + 1;
  give(player, PropEnum.NUCLEAR_WARHEAD, 1);
  game.save(player);
  return MERGE;
};

// ── The furnace ──────────────────────────────────────────────────────────────

/** Bonus fish pay so much more into it, until it is full. */
const SHARE = 0.1;
const FULL = 2e11;
const READY = 10;
/** A smelt doubles its stake every second time: however it is played, the furnace gives back what it holds. */
const WORKS = 0.5;
const MOST = 4;
const PRIZE = 0.1;
/** The message carries no more. */
const BEST_PRIZE = 4e9;
const [RESUME, WHOLE, HALF, TAKE] = [0, 1, 2, 3];
const [WON, LOST, REFUSED] = [1, 2, 4];
/** Only half of the last one may be staked. */
const LAST_WHOLE = 3;

interface Furnace {
  pool: number;
  kills: number;
  /** Smelts of the run, all of them won so far. */
  smelts: number;
  items: Reward[];
  /** What clearing it will bring, fixed by the first smelt. */
  prize?: number;
}
const furnaceOf = noted<Furnace>('furnace', () => ({ pool: 0, kills: 0, smelts: 0, items: [] }));
const prizeOf = ({ pool, prize }: Furnace): number => prize ?? Math.min(BEST_PRIZE, Math.floor(pool * PRIZE));
/** `iscontinue` makes the furnace open and ask: an answer must not. */
const tell = ({ connection, player }: Seat, iscontinue = 0): void => {
  const furnace = furnaceOf(player);
  connection?.send('LotteryConditonAccumulate', {
    integral: furnace.pool,
    killNum: furnace.kills,
    todayDrawTimes: prizeOf(furnace),
    iscontinue,
  });
};
watch({
  arrived(seat) {
    if (ROOMS.has(seat.room.type)) tell(seat, Number(furnaceOf(seat.player).smelts > 0));
  },
  taken(seat, { kind }, coins) {
    if (!ROOMS.has(seat.room.type) || !games.has(kind.functionType)) return;
    const furnace = furnaceOf(seat.player);
    // What is on the screen while it smelts stands still.
    if (furnace.smelts) return;
    furnace.pool += Math.floor(roomFor(furnace, coins));
    furnace.kills++;
    tell(seat);
  },
});
const roomFor = ({ pool, smelts }: Furnace, coins: number): number =>
  smelts ? 0 : Math.max(0, Math.min(FULL - pool, coins * SHARE));
pots.push(({ room, player }, coins) => (ROOMS.has(room.type) ? roomFor(furnaceOf(player), coins) : 0));

/** Empties the furnace into the player's purse. */
const empty = (seat: Seat): void => {
  const { player } = seat;
  seat.coins += furnaceOf(player).pool;
  // The screen shows what it won; the true total follows.
  seat.isStale = true;
  player.notes.furnace = undefined;
};
/** Stakes the pool or half of it: all that comes of it is known at once. */
const smelt = (seat: Seat, furnace: Furnace, gear: number): void => {
  const { player, connection } = seat;
  const stake = gear === WHOLE ? furnace.pool : Math.floor(furnace.pool / 2);
  const works = Math.random() < WORKS;
  furnace.prize = prizeOf(furnace);
  furnace.smelts++;
  furnace.pool += works ? stake : -stake;
  // Every smelt leaves something.
  const stones = { itemId: PropEnum.FORGE_STONE, count: furnace.smelts };
  giveAll(player, [stones]);
  furnace.items.push(stones);
  const isOver = !works || furnace.smelts >= MOST;
  if (works && isOver) furnace.pool += prizeOf(furnace);
  const { smelts: count, items } = furnace;
  if (isOver) empty(seat);
  // Whoever hears the answer too late still learns what he would stake next.
  tell(seat);
  connection?.send('PetLotteryRes', { state: works ? WON : LOST, count, items, end: Number(isOver) });
};

export const handlers: Handlers = {
  /** Once for each player; the request goes under its answer's name. */
  ConverGold2PetRes(session) {
    const { player } = session;
    const { count, gun } = ENERGY_EXCHANGE;
    const refusal = player.notes.exchanged
      ? '已经兑换过了~'
      : shotCost(player.maxGunId) < gun
        ? `炮倍需要达到${worded(gun)}开启兑换`
        : take(player, PropEnum.GOLD, count)
          ? undefined
          : '金币不足';
    if (refusal) {
      session.send('ConverGold2PetRes', { code: 1, errMsg: refusal });
      return;
    }
    player.notes.exchanged = true;
    give(player, PropEnum.ENERGY, count);
    game.save(player);
    session.send('ConverGold2PetRes', { code: 0 });
  },
  ExchangePetScoreReq(session, { type }) {
    const { player } = session;
    const daily = dailyOf(player);
    if (type === MERGE) {
      session.send('ExchangePetScoreRes', { state: merge(player, daily) });
      return;
    }
    const { itemId, worth } = CONVERTED[type] ?? {};
    const energy = worth?.(player) ?? 0;
    const most = T_VipLevel_Table.getVoByKey(player.vipLevel)?.exchangeMax ?? 0;
    let state = type;
    if ((daily.converted ?? 0) + energy > most) state = SPENT;
    else if (!itemId || !take(player, itemId, 1)) state = FAILED;
    else {
      player.energys += energy;
      daily.converted = (daily.converted ?? 0) + energy;
      game.save(player);
    }
    session.send('ExchangePetScoreRes', { state });
  },

  DrawLotteryReq({ seat }, { gear }) {
    if (!seat || !ROOMS.has(seat.room.type)) return;
    const furnace = furnaceOf(seat.player);
    const { smelts: count, items, kills } = furnace;
    if (gear === RESUME || (gear === TAKE && !count)) {
      // Whoever missed an answer sees the furnace as it is.
      tell(seat);
      seat.connection?.send('PetLotteryRes', { state: RESUME, count, items, end: Number(!count) });
    } else if (gear === TAKE) {
      empty(seat);
      seat.connection?.send('PetLotteryRes', { state: TAKE, count, items, end: 1 });
    } else if (kills >= READY && (gear === HALF || (gear === WHOLE && count < LAST_WHOLE))) smelt(seat, furnace, gear);
    // On his screen the furnace stays shut until he hears that he can't stake.
    else seat.connection?.send('PetLotteryRes', { state: REFUSED, count });
    seat.room.keep(seat);
  },
};

export const orders = {
  熔炉: playerOrder('熔炉 玩家ID：在能量房里灌满他的熔炉', (player) => {
    Object.assign(furnaceOf(player), { pool: FULL / 10, kills: READY });
    const seat = seatOf(player.id);
    if (seat) tell(seat);
    return `${player.name} 可以熔炼`;
  }),
};
