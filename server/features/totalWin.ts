import { T_BigWinRank_Table } from '../../src/config/awards';
import { PropEnum } from '../../src/config/enums/items';
import { RequesetRoomState as Room } from '../../src/config/enums/status';
import { T_TotalWin_Table, type T_TotalWinShop, T_TotalWinShop_Table } from '../../src/config/events';
import { T_Fish_Table } from '../../src/config/fish';
import { T_Gun_Table } from '../../src/config/guns';
import type { AppMsg } from '../../src/proto';
import { Board, type Entry, momentOf, rivalsUpTo } from '../boards';
import { nowSeconds } from '../clock';
import type { Content, Handlers, Session } from '../connection';
import { type EventRow, runOf } from '../events';
import { game } from '../game';
import { playerOrder } from '../orders';
import { leadersOf, payPlaces } from '../places';
import { amountOf, copyWorth, give, isEquipment, type PlayerData, take, totals } from '../player';
import { Power, powerOf } from '../powers';
import { hand } from '../prizes';
import { shotCost } from '../room/guns';
import { watch } from '../room/news';
import { PLAIN_LUCK, suitsIn } from '../room/odds';
import { seatOf } from '../room/rooms';
import type { Seat } from '../room/Seat';

/** Wins are counted in so much energy. */
const UNIT = 10_000;
/** From here on a win stands on the board, and everybody hears of it. */
const LEAST = 100_000;
/** One win is enough for a place, so it has to be worth far more than the prize. */
const BEST_RIVAL = 8e9;
const POINTS = 60033;
const RANK = 10;
const MOST = 24;
const RECORDS = 'great wins';
const NOT_ENOUGH = 1;

/** Each day has its winners. */
const day: EventRow = {
  name: 'totalWin',
  days: 1,
  every: 1,
  settle({ no }) {
    payPlaces(board, no, T_BigWinRank_Table.getAllVo(), '全服捕获榜');
    // Whoever plays on begins anew like all others.
    for (const { seat } of game.everybody()) if (seat && isBattlefield(seat)) tellPlace(seat);
  },
};
export const events = [day];
const board = new Board('total win', day, rivalsUpTo('great winners', BEST_RIVAL, momentOf), LEAST);

type Win = Content<AppMsg.RankRecode> & { bossId: number; win: number; time: number };
interface Feed {
  /** The newest last. */
  wins: Win[];
}
const feed = (): Feed => game.shared(RECORDS, () => ({ wins: [] }));
const isToday = (time: number): boolean =>
  new Date(time * 1000).toDateString() === new Date(nowSeconds() * 1000).toDateString();
/** What one of the server's own players has on the board, as the catch that it was. */
const winOf = (id: number, { name, vip, value, from = 0 }: Entry): Win => {
  const [, ...bosses] = T_TotalWin_Table.getAllVo();
  const bossId = bosses[id % bosses.length].fvoid;
  const dearest = T_Gun_Table.getAllVo().at(-1)!.bulletNum;
  const rate = Math.max(T_Fish_Table.getVoByKey(bossId)?.score ?? 0, Math.ceil((value * UNIT) / dearest));
  const { start, end } = runOf(day)!;
  return { name, gunid: vip, rate, win: value, bossId, time: Math.floor(start + from * (end - start)) };
};
const winsOf = (boss: number): Win[] => {
  const rivals = board.places().flatMap(([id, entry]) => (entry.from === undefined ? [] : winOf(id, entry)));
  return [...feed().wins, ...rivals]
    .filter(({ bossId, time }) => (!boss || bossId === boss) && isToday(time))
    .sort((one, other) => one.time - other.time);
};
const bestOf = (wins: readonly Win[]): Win[] => [...wins].sort((one, other) => other.win - one.win).slice(0, 1);

/** Keeps the best of the day and the newest of each boss. */
const remember = (win: Win): void => {
  const shared = feed();
  shared.wins = shared.wins.filter(({ time }) => isToday(time));
  const sameBoss = shared.wins.filter(({ bossId }) => bossId === win.bossId);
  const [best] = bestOf(sameBoss);
  const old = sameBoss.length > MOST ? sameBoss.find((one) => one !== best) : undefined;
  shared.wins = [...shared.wins.filter((one) => one !== old), win];
  game.keepShared(RECORDS);
};

const isBattlefield = ({ room }: Seat): boolean =>
  room.type >= Room.EnergyRoom_Normal && room.type <= Room.EnergyRoom_High;
const tellPlace = ({ connection, player }: Seat): void => {
  connection?.send('ChangeTotalRank', { rank: board.placeOf(player.id), count: board.valueOf(player.id) });
};
/** Special ponds have no board, only the player's records. */
const isSpecial = ({ room }: Seat): boolean =>
  room.type >= Room.SpecialNormal_Normal && room.type <= Room.SpecialNormal_High;
const enter = (seat: Seat, bossId: number, energy: number, luck = PLAIN_LUCK): void => {
  const { player, gunId, connection } = seat;
  const win = Math.floor(energy / UNIT);
  const rate = Math.floor(energy / (shotCost(gunId) || 1));
  const record = { name: player.name, gunid: player.vipLevel, rate, win, bossId, time: nowSeconds(), ...suitsIn(luck) };
  connection?.send('PetBossRecordPush', { record });
  if (win < LEAST || isSpecial(seat)) return;
  remember(record);
  if (win <= board.valueOf(player.id)) return;
  board.enter(player, win);
  tellPlace(seat);
};
watch({
  arrived(seat) {
    if (isBattlefield(seat)) tellPlace(seat);
  },
  caught(seat, { kind }, energy, _price, luck) {
    if (kind.isBoss && (isBattlefield(seat) || isSpecial(seat))) enter(seat, kind.id, energy, luck);
  },
});

export const ranks = {
  [RANK]: ({ player }: Session) => leadersOf(board, player, T_BigWinRank_Table.getAllVo()),
};

/** Some more days of what one has for good are worth coins, a second one fragments. */
const handOut = (player: PlayerData, { award, day: days }: T_TotalWinShop) => {
  const [itemId, count] = award.split('_').map(Number);
  const held = player.items[itemId];
  if (days && held && !held.expried && isEquipment(itemId)) {
    const coins = Math.floor((copyWorth(itemId) / 1000) * days);
    give(player, PropEnum.GOLD, coins);
    return { itemId: PropEnum.GOLD, count: coins };
  }
  return { ...hand(player, itemId, count, days), expried: days };
};

export const handlers: Handlers = {
  /** The day's best, then the others; who asks again hears only of the newest since then. */
  GetBossPetRecords(session, { bossVoId, time }) {
    const wins = winsOf(bossVoId);
    const best = bestOf(wins);
    const others = wins.filter((one) => !best.includes(one));
    const isNews = !time || wins.some((one) => one.time > time);
    const told = time ? others.filter((one) => one.time > time).slice(-1) : others.slice(-MOST);
    const records = isNews ? [...best, ...told] : [];
    session.send('GetBossPetRecords', { bossVoId, time, records, nexttime: nowSeconds() });
  },
  PetBossExReq(session, { shopId }) {
    const { player } = session;
    const good = T_TotalWinShop_Table.getVoByKey(shopId);
    if (!good || amountOf(player, POINTS) < good.price) {
      session.send('CommonErr', { errId: NOT_ENOUGH });
      return;
    }
    // Some of it comes back to those whose equipment sees to it.
    take(player, POINTS, Math.ceil(good.price * (1 - powerOf(player, Power.PointsReturn))));
    const addItems = [handOut(player, good)];
    game.save(player);
    session.send('PetBossExRes', { addItems });
    session.send('MajorParameterChange', totals(player));
  },
};

export const orders = {
  捕获: playerOrder('捕获 玩家ID 首领ID 能量：记入全服捕获榜，能量以万计', (player, bossId, win = LEAST) => {
    const seat = seatOf(player.id);
    if (!seat) return `${player.name} 不在房间`;
    enter(seat, bossId, win * UNIT);
    return `${player.name} 捕获 ${bossId}`;
  }),
};
