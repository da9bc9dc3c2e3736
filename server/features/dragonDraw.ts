import { type T_ACLottery, T_ACLottery_Table } from '../../src/config/draws';
import { PropEnum } from '../../src/config/enums/items';
import { pick, toRewards } from '../calendar';
import type { Handlers } from '../connection';
import { type EventRow, runOf } from '../events';
import { game } from '../game';
import { Deed, happened } from '../news';
import { FROM_ARTIFACT } from '../offers';
import { giveAll, take } from '../player';
import { Power, powerOf } from '../powers';

const PRICE = 100;
const NOT_ENOUGH = 11;
const RARE = 1;

/** A week in two. */
export const dragonDraw: EventRow = { name: 'dragonDraw', days: 7, every: 14 };
export const events = [dragonDraw];

/** The first prize, the other rare ones, and the rest. */
const chanceOf = ({ id, color }: T_ACLottery): number => (id === 1 ? 1 : color === RARE ? 2 : 10);

export const handlers: Handlers = {
  DragonTicketLottery(session, { time }) {
    const { player } = session;
    const may = runOf(dragonDraw) && [1, 10].includes(time);
    if (!may || !take(player, PropEnum.DRAGON_CARD, PRICE * time)) {
      session.send('CommonErr', { errId: NOT_ENOUGH });
      return;
    }
    const won = Array.from({ length: time }, () => pick(T_ACLottery_Table.getAllVo(), chanceOf));
    giveAll(player, toRewards(won.map(({ award }) => award[0])));
    const isLucky = Math.random() < powerOf(player, Power.DrawReturns);
    const sqAdd = isLucky ? [{ itemId: PropEnum.DRAGON_CARD, count: (PRICE * time) / 2, fromSq: FROM_ARTIFACT }] : [];
    giveAll(player, sqAdd);
    happened(player, Deed.JOIN_ACTIVITY, 1, time);
    game.save(player);
    session.send('DragonTicketLottery', { ids: won.map(({ id }) => id), sqAdd });
  },
};
