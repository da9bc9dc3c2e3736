import { Board } from '../boards';
import type { Handlers } from '../connection';
import { game } from '../game';

export const handlers: Handlers = {
  GetRankDataReq(session, { rankType }) {
    const rank = game.ranks.get(rankType);
    const answer = rank instanceof Board ? { ranklist: rank.listFor(session.player) } : rank?.(session);
    session.send('GetRankDataRes', { type: rankType, ...answer });
  },
};
