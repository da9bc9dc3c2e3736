import { PropEnum } from '../../src/config/enums/items';
import { RequesetRoomState } from '../../src/config/enums/status';
import type { AppMsg } from '../../src/proto';
import { Board, rivalsUpTo } from '../boards';
import { nowSeconds } from '../clock';
import type { Content, Handlers, MessageName, MessageOf } from '../connection';
import { between } from '../dice';
import type { EventRow } from '../events';
import { game } from '../game';
import { News, spread } from '../marquee';
import { Deed, hearNews } from '../news';
import { order } from '../orders';
import { dailyOf, give, type PlayerData, take } from '../player';
import { botName } from '../room/Bots';
import { CORE as WORTH } from '../room/drops';
import { watch } from '../room/news';
import { drawn, PAYBACK } from '../room/odds';
import { seatsIn } from '../room/rooms';
import { rules } from '../room/rules';
import type { Seat } from '../room/Seat';

const { BossFightRoom_Normal: ROOM } = RequesetRoomState;
const { ENERGY_WARHEAD: CORE } = PropEnum;
const BOSSES = [231, 233, 234, 235];
/** So many cores bring one down, the server's own players' among them. */
const TOUGH = [40, 90] as const;
const REST = 60;
/** Seconds between two shots from elsewhere. */
const HELP = [2, 6] as const;
const LEVELS = 8;
/** A laser falls back to nothing so long after the last core. */
const BURNS = 3000;
const MOST_HISTORY = 10;
const MOST_SHOWN = 10;

/** One fight for all tables: two camps feed their lasers, and luck gives one of them the boss. */
interface Fight {
  bossId: number;
  toughness: number;
  cores: number;
  born: number;
  /** Who has spent how many, and for which camp. */
  by: Record<number, { camp: number; cores: number }>;
}
const freshFight = (): Fight => ({
  bossId: drawn(BOSSES)!,
  toughness: between(...TOUGH),
  cores: 0,
  born: nowSeconds(),
  by: {},
});
/** Outlives the server: what was fired at this boss isn't lost. */
const field = (): { fight?: Fight } => game.shared('godFight', () => ({}));
const setFight = (fight?: Fight): void => {
  field().fight = fight;
  game.keepShared('godFight');
};
let restsUntil = 0;
let untilHelp = 0;
const history: Content<AppMsg.BossFightHistoryInfo>[] = [];

const tellAll = <N extends MessageName>(name: N, message: Content<MessageOf<N>>): void => {
  for (const { connection, ready } of seatsIn(ROOM)) if (ready) connection?.send(name, message);
};
const campOf = ({ notes }: PlayerData): number => Number(notes.camp ?? 0);

// ── The day's hunters ────────────────────────────────────────────────────────

const daily: EventRow = { name: 'bossFight', days: 1, every: 1 };
const felled = new Board('felled gods', daily, rivalsUpTo('god hunters', 24));
const cores = new Board('won cores', daily, rivalsUpTo('core hunters', 480));
export const events = [daily];
export const ranks = { 22: felled, 23: cores };

const count = (player: PlayerData, award: number): void => {
  const today = dailyOf(player);
  today.gods = (today.gods ?? 0) + 1;
  today.cores = (today.cores ?? 0) + award;
  felled.enter(player, today.gods);
  cores.enter(player, today.cores);
};

// ── The fight ────────────────────────────────────────────────────────────────

/** The winners get what both camps have spent on average, less the house's share. */
const end = (won: Fight): void => {
  const winGroup = Math.random() < 0.5 ? 1 : 2;
  setFight();
  restsUntil = nowSeconds() + REST;
  // Oldest first: the list of the camps turns it round.
  history.push({ group: winGroup, bossId: won.bossId, costTime: nowSeconds() - won.born });
  if (history.length > MOST_HISTORY) history.shift();
  const winners = Object.entries(won.by).flatMap(([id, { camp, cores }]) => {
    const player = camp === winGroup ? game.player(Number(id)) : undefined;
    const exact = cores * 2 * PAYBACK;
    const award = Math.floor(exact) + Number(Math.random() < exact % 1);
    return player ? { player, award } : [];
  });
  for (const { player, award } of winners) {
    give(player, CORE, award);
    count(player, award);
    game.save(player);
  }
  const info = winners
    .map(({ player, award }) => ({ pid: player.id, vip: player.vipLevel, name: player.name, award }))
    .concat(Array.from({ length: 5 }, (_, i) => ({ pid: i + 1, vip: i % 4, name: botName(), award: 9 - i })))
    .sort((one, other) => other.award - one.award)
    .slice(0, MOST_SHOWN);
  tellAll('BossFightEndRes', { winGroup, info });
  const [{ vip, name, award }] = info;
  spread(News.CORES, vip, name, award, award * WORTH);
  for (const { player, award } of winners) {
    game.tell(player, 'BossFightRewardRes', { list: [{ itemId: CORE, count: award }] });
  }
};
const feed = (cores: number): void => {
  const { fight } = field();
  if (!fight) return;
  fight.cores += cores;
  setFight(fight);
  tellAll('BossFightDamageChangeRes', { damage: fight.cores });
  if (fight.cores >= fight.toughness) end(fight);
};
const comeAgain = (): void => {
  if (!field().fight && nowSeconds() >= restsUntil) setFight(freshFight());
};
/** A second of the fight; it waits while nobody watches. */
const step = (): void => {
  if (!seatsIn(ROOM).length) return;
  comeAgain();
  if (--untilHelp > 0) return;
  untilHelp = between(...HELP);
  feed(1);
};
setInterval(step, 1000).unref();

/** How strong each laser burns, and which core fed it last. */
const lasers = new WeakMap<Seat, { level: number }>();
/** One that goes out leaves the own counter alone: cores that were just won are still to be shown. */
const tellLaser = (seat: Seat, bulletNum: number): void => {
  const laser = { pid: seat.player.id, bulletNum, coin: seat.coins, syncSelf: bulletNum > 0 };
  seat.room.tell('BossFightBulletChangeRes', laser);
};

rules.set(ROOM, { isStill: true, purse: CORE, mayEnter: (player) => campOf(player) > 0, hit: () => {} });
watch({
  left: (seat) => void lasers.delete(seat),
});

const base = (player: PlayerData, state: number): Content<AppMsg.BossFightBaseInfoRes> => ({
  startTime: 0,
  endTime: 24,
  group: campOf(player),
  history,
  state,
  isOpen: true,
  // Milliseconds that the event goes on: until the next day's fight is told.
  liveTime: new Date().setHours(24, 0, 10, 0) - Date.now(),
});
const [INFO, CHOSEN] = [1, 2];
/** Who plays through midnight hears that the fight goes on; the hall asks by itself. */
hearNews((player, deed) => {
  if (deed !== Deed.LOG_IN) return;
  for (const connection of game.connectionsOf(player.id)) {
    if (connection.seat) connection.send('BossFightBaseInfoRes', base(player, INFO));
  }
});
const [LIVES, RESTS] = [1, 2];

export const handlers: Handlers = {
  BossFightBaseInfoReq: (session) => session.send('BossFightBaseInfoRes', base(session.player, INFO)),
  /** Who has fired at this boss keeps his camp until it is over. */
  BossFightSelectGroupReq(session, { group }) {
    const { player } = session;
    if (!field().fight?.by[player.id] && (group === 1 || group === 2)) player.notes.camp = group;
    game.save(player);
    session.send('BossFightBaseInfoRes', base(player, CHOSEN));
  },
  BossFightRoomInfoReq(session) {
    comeAgain();
    const { fight } = field();
    session.send(
      'BossFightRoomInfoRes',
      fight
        ? // An age of 0 would switch its music off.
          { type: LIVES, bossId: fight.bossId, damage: fight.cores, borthTime: Math.max(1, nowSeconds() - fight.born) }
        : { type: RESTS, cd: restsUntil - nowSeconds() },
    );
  },
  BossFightFireReq({ seat, player }) {
    const { fight } = field();
    if (seat?.room.type !== ROOM || !fight || !seat.trigger.arrive(true) || !take(player, CORE, 1)) return;
    fight.by[player.id] ??= { camp: campOf(player), cores: 0 };
    fight.by[player.id].cores++;
    const laser = { level: Math.min(LEVELS, (lasers.get(seat)?.level ?? 0) + 1) };
    lasers.set(seat, laser);
    seat.room.keep(seat);
    tellLaser(seat, laser.level);
    seat.room.after(BURNS, () => {
      if (lasers.get(seat) !== laser) return;
      lasers.delete(seat);
      tellLaser(seat, 0);
    });
    feed(1);
  },
};

export const orders = {
  众神: order('众神：结束众神领域的这一场，下一位首领马上到来', () => {
    const { fight } = field();
    if (fight) end(fight);
    restsUntil = 0;
    return '已结束';
  }),
};
