import { CommonEnum } from '../src/config/enums/status';
import { game } from './game';
import { dailyOf, nightly } from './player';

/** A new day: what the night takes is gone, and the hall logs in again by itself to see what is new. */
export const turnDay = (): void => {
  const taken = new Map<number, number[]>();
  for (const connection of game.everybody()) {
    const { player, seat } = connection;
    if (!player) continue;
    if (!taken.has(player.id)) {
      taken.set(player.id, nightly(player));
      dailyOf(player);
      game.save(player);
    }
    connection.send('DayResetMsg', { clearItemIds: taken.get(player.id) });
    if (!seat) connection.send('CommonStatus', { code: CommonEnum.C_LOG_STATUS });
  }
};

/** Turns each day soon after midnight. */
export const runDays = (): void => {
  const midnight = new Date();
  midnight.setHours(24, 0, 1, 0);
  setTimeout(() => {
    turnDay();
    runDays();
  }, midnight.getTime() - Date.now()).unref();
};
