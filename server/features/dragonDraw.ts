/*
 * Sells draws from a weighted prize table for dragon cards while a run is on. A request pays
 * first, then draws, gets its prizes and perhaps some cards back, and is saved before the answer
 * goes out.
 */
import { type T_ACLottery, T_ACLottery_Table } from '../../src/config/draws';
import { PropEnum } from '../../src/config/enums/items';
import { EVENTS } from '../../src/config/eventList';
import { pick, toRewards } from '../calendar';
import { type Handlers, refuse } from '../connection';
import { type EventRow, runOf, turnOf } from '../events';
import { game } from '../game';
import { Deed, happened } from '../news';
import { FROM_ARTIFACT } from '../offers';
import { giveAll, take } from '../player';
import { Power, powerOf } from '../powers';

const PRICE = 100;
const RARE = 1;
/** Its first prize is another in each run. */
const VARIANTS = 4;

/** A week in two. */
export const dragonDraw: EventRow = {
  name: 'dragonDraw',
  days: 7,
  every: 14,
  // The client gets the same turn number that picks the awards below, so the prize shown and the
  // prize given agree.
  params: (run) => [{ key: EVENTS.lottery.key, value: turnOf(run, VARIANTS) }],
};
export const events = [dragonDraw];

/** The first prize, the other rare ones, and the rest. */
const chanceOf = ({ id, color }: T_ACLottery): number => (id === 1 ? 1 : color === RARE ? 2 : 10);

export const handlers: Handlers = {
  DragonTicketLottery(session, { time }) {
    const { player } = session;
    const run = runOf(dragonDraw);
    // take is the last check, as it spends the cards: one draw costs 100, ten cost 1000.
    if (!run || ![1, 10].includes(time) || !take(player, PropEnum.DRAGON_CARD, PRICE * time)) return refuse(session);
    const won = Array.from({ length: time }, () => pick(T_ACLottery_Table.getAllVo(), chanceOf));
    // A row holds one award for each variant, and the turn of the run picks among them.
    giveAll(player, toRewards(won.map(({ award }) => award[turnOf(run, VARIANTS)])));
    const isLucky = Math.random() < powerOf(player, Power.DrawReturns);
    // A lucky request gets half its price back: 500 cards for ten draws. The roll is made once per
    // request, not per draw.
    const sqAdd = isLucky ? [{ itemId: PropEnum.DRAGON_CARD, count: (PRICE * time) / 2, fromSq: FROM_ARTIFACT }] : [];
    giveAll(player, sqAdd);
    happened(player, Deed.JOIN_ACTIVITY, 1, time);
    game.save(player);
    session.send('DragonTicketLottery', { ids: won.map(({ id }) => id), sqAdd });
  },
};
