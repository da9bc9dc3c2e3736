import { CommonEnum } from '../src/config/enums/status';
import { tellBonuses } from './bonuses';
import { DAY, now, skip } from './clock';
import type { Session } from './connection';
import { closeRuns, paramsOf, settleRuns } from './events';
import { game } from './game';
import { Deed, happened, PLAYING } from './news';
import { dailyOf, holdings, type PlayerData, takenOf } from './player';
import { renewPurchases } from './purchases';
import { watch } from './room/news';

/** What the night took of players who may not have heard of it: their line was dead, or they were on their way to a pond. */
const unheard = new WeakMap<PlayerData, number[]>();

/** The first login of a day counts, and so does a midnight played through. */
export const beHere = (player: PlayerData): void => {
  unheard.delete(player);
  const daily = dailyOf(player);
  if (daily.seen) return;
  daily.seen = 1;
  closeRuns(player);
  happened(player, Deed.LOG_IN);
  happened(player, Deed.LOG_IN_DAYS);
};

/** What the night takes of a player. Goods that are renewed go with the items: no good has the number of one. */
const turnFor = (player: PlayerData): number[] => {
  const taken = [...takenOf(player), ...renewPurchases(player)];
  beHere(player);
  game.save(player);
  return taken;
};
/** The hall logs in again by itself to see what is new, a pond hears it. */
const tellDay = (connection: Session, clearItemIds: number[]): void => {
  const { player, seat } = connection;
  // Before the day itself: windows that renew with it write their amounts by these.
  tellBonuses(connection);
  connection.send('DayResetMsg', { clearItemIds });
  unheard.set(player, clearItemIds);
  if (!seat) {
    connection.send('CommonStatus', { code: CommonEnum.C_LOG_STATUS });
    return;
  }
  // Whoever fires on may have found new ones since midnight.
  const found = clearItemIds.filter((itemId) => player.items[itemId]);
  if (found.length) connection.send('MajorParameterChange', holdings(player, found));
  connection.send('ClientParamRes', { type: 0, params: paramsOf(player) });
  // While his pond still loads nobody listens there: he is told again once it stands.
  if (seat.ready) connection.whenGot(() => unheard.delete(player));
};
/** A new day: what the night takes is gone. */
export const turnDay = (): void => {
  settleRuns();
  const taken = new Map<number, number[]>();
  for (const connection of game.everybody()) {
    const { player } = connection;
    const clearItemIds = taken.get(player.id) ?? turnFor(player);
    taken.set(player.id, clearItemIds);
    tellDay(connection, clearItemIds);
  }
};
/** Who couldn't hear of it at midnight does once his pond stands. */
watch({
  arrived({ player, connection }) {
    const taken = dailyOf(player).seen ? unheard.get(player) : turnFor(player);
    if (connection && taken) tellDay(connection, taken);
  },
});
/** Moves the game's time on, day by day. */
export const skipDays = (days: number): void => {
  for (let day = 0; day < days; day++) {
    skip(DAY);
    turnDay();
  }
};

/** Turns each day soon after midnight. */
export const runDays = (): void => {
  const midnight = new Date(now());
  midnight.setHours(24, 0, 1, 0);
  setTimeout(() => {
    turnDay();
    runDays();
  }, midnight.getTime() - now()).unref();
};

const MINUTE = 60_000;
/** Who has fired in this minute. */
const firing = new Set<PlayerData>();
watch({ fired: ({ player }) => void firing.add(player) });
/** Counts the time that players are here, and ends what is over before midnight, or was while the machine slept. */
export const passMinute = (): void => {
  settleRuns();
  const players = new Set([...game.everybody()].map(({ player }) => player));
  for (const player of players) happened(player, Deed.BE_HERE, firing.has(player) ? PLAYING : 0);
  firing.clear();
};
export const runMinutes = (): void => {
  setInterval(passMinute, MINUTE).unref();
};
