import { PropEnum } from '../../src/config/enums/items';
import { floors, resultOf, stakes, type Turn } from '../../src/config/stepTower';
import { pick } from '../calendar';
import { type Handlers, refuse } from '../connection';
import { type EventRow, runOf } from '../events';
import { game } from '../game';
import { seesHidden } from '../hiddenPanels';
import { give, take } from '../player';

const COINS = 7;
/** One coin in so many leaves in a turn. */
const LEAVES = 3;
const POOLS = [1, 2, 3, 4];

/** Coins that climb a tower, for forge stones. */
export const stepTower: EventRow = { name: 'stepTower', days: 7, every: 7 };
export const events = [stepTower];

/** A whole game: it ends on the highest floor, or with the last coin. */
const play = (): Turn[] => {
  const turns: Turn[] = [];
  for (let left = COINS; left > 0 && turns.length < floors().length; ) {
    const coins = Array.from({ length: left }, () => Math.random() * LEAVES < 1).filter(Boolean).length;
    // The greater a pool, the rarer its marks.
    turns.push({ coins, pool: pick(POOLS, (pool) => POOLS.length + 1 - pool) });
    left -= coins;
  }
  return turns;
};

export const handlers: Handlers = {
  GaoshengReq(session, { id }) {
    const { player } = session;
    const stake = seesHidden(player) ? stakes().findIndex((one) => one.id === id) : -1;
    if (stake < 0 || !runOf(stepTower) || !take(player, PropEnum.FORGE_STONE, stakes()[stake].cost))
      return refuse(session);
    const turns = play();
    give(player, PropEnum.GOLD, resultOf(stake, turns).total);
    game.save(player);
    session.send('GaoshengRes', { wheels: turns.map(({ coins, pool }) => ({ id: coins, state: pool })) });
  },
};
