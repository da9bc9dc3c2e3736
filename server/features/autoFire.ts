/*
 * Lets a seat fire by itself, either on a valid card or on a free allowance that shrinks with each
 * shot. Starting is answered with whether it may; stopping only ends the counting.
 */
import { PropEnum } from '../../src/config/enums/items';
import { nowSeconds } from '../clock';
import type { Handlers } from '../connection';
import { freeFireLeft, useFreeFire } from '../room/freeFire';
import { watch } from '../room/news';
import type { Seat } from '../room/Seat';

/** Seats that fire by themselves for free: what they shoot is counted until they stop. */
const trials = new WeakSet<Seat>();
watch({
  fired(seat) {
    if (trials.has(seat)) useFreeFire(seat.player);
  },
});

export const handlers: Handlers = {
  FreeAutoShootReq(session, { isStart }) {
    const { seat, player } = session;
    if (!seat) return;
    if (!isStart) {
      trials.delete(seat);
      return;
    }
    const hasCard = (player.items[PropEnum.AUTOGUN_CARD]?.expried ?? 0) > nowSeconds();
    const may = hasCard || freeFireLeft(player) > 0;
    // A card holder isn't listed, so his shots leave the free allowance untouched.
    if (may && !hasCard) trials.add(seat);
    session.send('FreeAutoShootRes', { state: Number(may) });
  },
};
