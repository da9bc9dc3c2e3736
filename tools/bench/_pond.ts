import { vi } from 'vitest';
import { placeOf } from '../../server/room/Pond';
import { seatOf } from '../../server/room/rooms';
import * as GlobalManager from '../../src/core/session/GlobalManager';
import { ticker } from '../../src/engine/ticker';
import { arrive, live, openTable, seated, table } from '../../test/journey/table';

const ROOM = 1;
const FARTHEST = 3000;
const STEP = 5;
const HIDDEN = 180;

/** Milliseconds between where the player sees each fish and where the server has it; the worst of all. */
const drift = (playerId: number): number => {
  const swimmers = seatOf(playerId)?.room.pond.fish;
  const apart = table.room.getFishList().map((action) => {
    const fish = action.getActor();
    const swimmer = swimmers?.get(fish.getUniqId());
    if (!swimmer) return 0;
    let [nearest, at] = [Number.POSITIVE_INFINITY, 0];
    for (let later = -FARTHEST; later <= FARTHEST; later += STEP) {
      const [x, y] = placeOf(swimmer, later);
      const distance = Math.hypot(fish.x - x, fish.y - y);
      if (distance < nearest - 0.01 || (distance < nearest + 0.01 && Math.abs(later) < Math.abs(at))) {
        [nearest, at] = [distance, later];
      }
    }
    return Math.abs(at);
  });
  return Math.max(0, ...apart);
};

/** How far the pond on the screen is from the server's, in play and after the page was hidden. */
export const measure = async (): Promise<Record<string, string | number>> => {
  const close = await openTable();
  const id = await arrive();
  GlobalManager.gotoRoom(ROOM, false, true);
  await seated(ROOM);
  table.takeClock();
  let playing = 0;
  for (let second = 0; second < 60; second++) {
    await live(1000);
    playing = Math.max(playing, drift(id));
  }
  for (let second = 0; second < HIDDEN; second++) {
    // Browsers let a hidden page draw about once a second; what the server says comes all the time.
    ticker.paused = true;
    await live(950, 50);
    ticker.paused = false;
    await live(50, 50);
  }
  const hidden = drift(id);
  await close();
  vi.restoreAllMocks();
  return { 'pond/playing': `${playing} ms`, 'pond/hidden': `${hidden} ms` };
};
