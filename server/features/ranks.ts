/*
 * Answers ranking requests from `game.ranks`: boards list themselves for the player, other entries
 * are called, and unknown types return only their number.
 */
import { Board } from '../boards';
import type { Handlers } from '../connection';
import { game } from '../game';

export const handlers: Handlers = {
  GetRankDataReq(session, { rankType, lastTime }) {
    const rank = game.ranks.get(rankType);
    const answer =
      rank instanceof Board ? { ranklist: rank.listFor(session.player) } : rank?.(session, Number(lastTime));
    session.send('GetRankDataRes', { type: rankType, ...answer });
  },
};
