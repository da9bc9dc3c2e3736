/*
 * Gives a player one packet on each lantern day of the run under way. openTo finds today's packet,
 * if there is one that hasn't been opened, and the red point, the info and the claim all go by its
 * answer. A claim notes the day in the player's state, and from then on openTo gives nothing for
 * it.
 */
import { EVENTS } from '../../src/config/eventList';
import { lanternDays, type T_Year_Sign, T_Year_Sign_Table } from '../../src/config/seasons';
import { dayNumber } from '../clock';
import { type Handlers, refuse } from '../connection';
import { type Due, tellDue } from '../due';
import { beginNow, type EventRow, runOf, stateOf, tellParams } from '../events';
import { game } from '../game';
import { playerOrder } from '../orders';
import { give, type PlayerData } from '../player';

const { key: KEY, red: RED } = EVENTS.lantern;
const [POP_UP, IN_HALL] = [1417, 2];

/** Five days of one new year; an order lets them begin again. */
const lantern: EventRow<number[]> = {
  name: 'lantern',
  days: 16,
  every: 1e6,
  from: dayNumber(T_Year_Sign_Table.getAllVo()[0].time * 1000),
  params: () => [{ key: KEY, value: 1 }],
};
export const events = [lantern];

/**
 * Gives the list itself, since a claim adds to it. The empty list at the end only serves readers
 * when there is no state.
 */
const signedBy = (player: PlayerData): number[] => stateOf(player, lantern, () => []) ?? [];
/** The packet that `player` may open today. */
const openTo = (player: PlayerData): T_Year_Sign | undefined => {
  const run = runOf(lantern);
  // The days are laid out from the start of the run, so they move along when an order begins a new
  // one. Their times are in seconds, while dayNumber takes milliseconds.
  const today = run && lanternDays(run.start).find(({ time }) => dayNumber(time * 1000) === dayNumber());
  return today && !signedBy(player).includes(today.checkTime) ? today : undefined;
};
export const due: Due = (player) => (openTo(player) ? [[RED, 1]] : []);

export const handlers: Handlers = {
  YearSignInfoReq(session) {
    const { player } = session;
    session.send('YearSignInfoRes', { signTimes: signedBy(player), isCanSign: !!openTo(player) });
  },
  YearSignReq(session) {
    const { player } = session;
    const day = openTo(player);
    if (!day) return refuse(session);
    // Noted under the lantern's own checkTime, the value openTo looks for, so a second request
    // today is refused.
    signedBy(player).push(day.checkTime);
    for (const [itemId, count, days] of day.award) give(player, itemId, count, days);
    game.save(player);
    session.send('YearSignRes', { items: day.award.map(([itemId, count, expried]) => ({ itemId, count, expried })) });
    tellDue(player);
  },
};

export const orders = {
  灯笼: playerOrder('灯笼 玩家ID：五福灯笼从今天开始，并在大厅里弹出来；用“过天”走到下一盏', (player) => {
    // A run under way is left alone, so an order for another player doesn't move the days for
    // everyone.
    if (!runOf(lantern)) beginNow(lantern);
    tellParams(player);
    game.tell(player, 'ShopPushMsg', { type: IN_HALL, shopIds: [POP_UP] });
    return `${player.name} 的灯笼亮了`;
  }),
};
