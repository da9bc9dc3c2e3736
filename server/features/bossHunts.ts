/*
 * Turns bosses caught in four of the rooms into points on three seven-day boards. Two boards sum
 * points: catches in ROOM4 feed one, those in ROOM5 to ROOM7 the other, both through drops that
 * carry hands out. The third holds a player's best single catch in ROOM5 to ROOM7, taken from the
 * catch report itself. The same report fills a shared list of recent ROOM4 bosses, which goes out
 * with that room's rank.
 */
import { T_BG5Rank_Table, T_BGMLRank_Table } from '../../src/config/awards';
import { CommonEnum, RequesetRoomState as Type } from '../../src/config/enums/status';
import type { AppMsg } from '../../src/proto';
import { bracketBoard } from '../brackets';
import { nowSeconds } from '../clock';
import type { Content, Handlers, Session } from '../connection';
import { game } from '../game';
import { carry } from '../room/drops';
import { shotCost } from '../room/guns';
import { kindsOf } from '../room/kinds';
import { watch } from '../room/news';
import type { Seat } from '../room/Seat';

/** Points that bosses bring: in the fourth room, and from the fifth on. */
const [BOUNTY, HUNT] = [60032, 60018];
const COINS_A_POINT = 1e9;
const HUNTED = [Type.ROOM5, Type.ROOM6, Type.ROOM7];
const scored = (play: number): number => play / COINS_A_POINT;

const bounties = bracketBoard({
  name: 'bounties',
  title: '首领悬赏榜',
  days: 7,
  rows: () => T_BGMLRank_Table.getAllVo(),
  scored,
});
const hunters = bracketBoard({
  name: 'bossHunters',
  title: '海王争霸榜',
  days: 7,
  rows: () => T_BG5Rank_Table.getVoByType(1) ?? [],
  scored,
});
const greatest = bracketBoard({
  name: 'greatestBosses',
  title: '最强捕获榜',
  days: 7,
  rows: () => T_BG5Rank_Table.getVoByType(2) ?? [],
  scored,
});
export const events = [bounties.event, hunters.event, greatest.event];

/** The latest bounties, the newest last. */
type Caught = Content<AppMsg.RankRecode>;
const RECORDS = 'bounties caught';
const MOST_RECORDS = 20;
const records = (): { list: Caught[] } => game.shared(RECORDS, () => ({ list: [] }));
export const ranks = {
  6: hunters.rank,
  7: greatest.rank,
  9: (session: Session) => ({ ...bounties.rank(session), recodes: records().list }),
};

const tellPlace = ({ connection, player }: Seat): void => {
  const { value: count } = bounties.scoreOf(player);
  connection?.send('ChangeTotalRank', { rank: bounties.placeOf(player), count });
};
const bringPoints = (rooms: readonly Type[], itemId: number, told: (seat: Seat, points: number) => void): void =>
  carry({
    itemId: () => itemId,
    // A catch worth 2.5e9 coins gives 2.5 here; an ordinary fish, or a boss in a room outside the
    // list, gives 0.
    chance: ({ room }, { kind }, _price, coins) => (kind.isBoss && rooms.includes(room.type) ? scored(coins) : 0),
    isMany: true,
    told,
  });
bringPoints([Type.ROOM4], BOUNTY, (seat, points) => {
  // enter gets the new total, not the gain, so the old score is read first. The place is told
  // afterwards, or it would be the old one.
  bounties.enter(seat.player, bounties.scoreOf(seat.player).value + points);
  tellPlace(seat);
});
bringPoints(HUNTED, HUNT, ({ player }, points) => hunters.enter(player, hunters.scoreOf(player).value + points));

watch({
  arrived(seat) {
    if (seat.room.type !== Type.ROOM4) return;
    const wanted = kindsOf(Type.ROOM4).filter(({ isBoss }) => isBoss);
    seat.connection?.send('CommonStatus', {
      code: CommonEnum.ML_TASK_IDS,
      msg: JSON.stringify(wanted.map(({ id }) => id)),
    });
    tellPlace(seat);
  },
  caught({ player, room, gunId }, { kind }, coins, price) {
    if (!kind.isBoss) return;
    if (room.type === Type.ROOM4) {
      const rate = Math.floor(coins / price);
      const caught = { name: player.name, gunid: shotCost(gunId), rate, bossId: kind.id, time: nowSeconds() };
      // A new array takes the old one's place; with 20 held, the 21st pushes out the oldest.
      // keepShared has to follow the change.
      records().list = [...records().list, caught].slice(-MOST_RECORDS);
      game.keepShared(RECORDS);
    }
    const points = Math.floor(scored(coins));
    // A best, not a sum: 3.7e9 coins make 3 points, which replace a 2 but leave a 3 or more alone.
    if (HUNTED.includes(room.type) && points > greatest.scoreOf(player).value) greatest.enter(player, points);
  },
});

export const handlers: Handlers = { SimpleRoomMessage: bounties.tellIn(Type.ROOM4) };
