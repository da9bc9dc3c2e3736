/*
 * Runs the reward track of the festival: kills of the current boss raise a player's level, and a
 * level holds one prize for everybody and one for owners of the pass. Kills arrive as news, claims
 * as requests. A claim moves the marks `free` and `paid` up to what was taken, and what lies
 * between mark and level is still waiting. A change is saved first, and then the player is told,
 * so that his panel and his red dot follow the state.
 */
import { T_Year_Btps_Table } from '../../src/config/activities';
import { EVENTS } from '../../src/config/eventList';
import type { Pair } from '../../src/config/table';
import { toRewards } from '../calendar';
import { dismiss, type Handlers, type Session } from '../connection';
import { type Due, tellDue } from '../due';
import { type Feast, feast, festivalNow, noNow, opensFor, openTo, runNow, stateFor, waitingIn } from '../festival';
import { game } from '../game';
import { Deed, hearNews } from '../news';
import type { Offer } from '../offers';
import { giveAll } from '../player';

const HUNT_PASS = 356;

/** Killing the festival's boss fills the pass. */
hearNews((player, deed, object) => {
  // The boss is looked up at each catch, since it changes with the festival.
  if (deed !== Deed.CATCH_KIND || object !== festivalNow().boss) return;
  const state = stateFor(player);
  if (!state) return;
  state.kills++;
  // Past the last level there is no row, so the level stays and the kills just go on counting.
  const next = T_Year_Btps_Table.getVoByKey(state.level + 1);
  if (next && state.kills >= next.target) {
    state.level++;
    state.kills = 0;
  }
  game.saveSoon(player);
  tellDue(player);
});

const tellPass = (session: Session): void => {
  const state = openTo(session.player);
  if (!state) return;
  const { level, kills, free, paid, hasPass } = state;
  session.send('YearZlInfoRes', {
    curLv: level,
    curExp: kills,
    muAwardId: free,
    tsAwardId: paid,
    isHas: Number(hasPass),
  });
};
export const offers: Record<number, Offer> = {
  [HUNT_PASS]: {
    times: 1,
    per: feast,
    may: (player) => !!runNow() && opensFor(player),
    bought(session) {
      const state = stateFor(session.player);
      if (state) state.hasPass = true;
      game.save(session.player);
      tellPass(session);
      tellDue(session.player);
    },
  },
};
export const due: Due = (player) => {
  const state = openTo(player);
  return state && waitingIn(state, noNow()).length ? [[EVENTS.festival.red, 3]] : [];
};

const [ONE_FREE, ONE_PAID] = [1, 2];
const [DONE, REFUSED, EARLIER_FIRST] = [0, 1, 2];

/** Levels are taken in their order, so that one number tells what was. */
const takeLevels = (state: Feast, type: number, id: number): { code: number; won: Pair[] } => {
  const no = noNow();
  if (type !== ONE_FREE && type !== ONE_PAID) {
    // The list has to be made before the marks move up to the level, as it holds what lies above
    // them.
    const won = waitingIn(state, no);
    state.free = state.level;
    if (state.hasPass) state.paid = state.level;
    return { code: won.length ? DONE : REFUSED, won };
  }
  const mark = type === ONE_FREE ? 'free' : 'paid';
  const row = T_Year_Btps_Table.getVoByKey(id);
  // With `free` at 2 and the level at 5, a claim of 2 or 6 is refused here, 5 has to wait for the
  // earlier ones, and 3 is paid.
  if (!row || id <= state[mark] || id > state.level || (type === ONE_PAID && !state.hasPass)) {
    return { code: REFUSED, won: [] };
  }
  if (id !== state[mark] + 1) return { code: EARLIER_FIRST, won: [] };
  state[mark] = id;
  return { code: DONE, won: (type === ONE_FREE ? row[`muAward${no}`] : row[`tsAward${no}`]).slice(0, 1) };
};

export const handlers: Handlers = {
  YearZlInfoReq: tellPass,
  YearZlAwardReq(session, { type, id }) {
    const { player } = session;
    const state = openTo(player);
    if (!state) return dismiss(session);
    // A refused claim goes the same way with an empty list, so the client still gets its code and
    // the true marks.
    const { code, won } = takeLevels(state, type, id);
    giveAll(player, toRewards(won));
    game.save(player);
    session.send('YearZlAwardRes', {
      type,
      typeId: id,
      state: code,
      // Whoever has both tracks takes it for both.
      endId: state.hasPass ? Math.min(state.free, state.paid) : state.free,
      addItem: toRewards(won),
    });
    tellPass(session);
    tellDue(player);
  },
};
