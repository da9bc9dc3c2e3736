import type { Handlers } from '../connection';
import { game } from '../game';
import { amountOf, give, type PlayerData, take } from '../player';
import { Find } from '../room/finds';

/** What so many shards of a kind become. */
const MADE: Readonly<Record<number, { itemId: number; price: number }>> = {
  [Find.ChestPiece]: { itemId: Find.Chest, price: 4 },
  [Find.MapPiece]: { itemId: 60_010, price: 8 },
};

/** Puts all shards together that make something whole. */
const combine = (player: PlayerData, shardId: number): number => {
  const made = MADE[shardId];
  const count = Math.floor(amountOf(player, shardId) / made.price);
  if (!count || !take(player, shardId, count * made.price)) return 0;
  give(player, made.itemId, count);
  game.save(player);
  return count;
};

export const handlers: Handlers = {
  PixCombineReq(session, { itemId }) {
    if (MADE[itemId]) session.send('PixCombineRes', { itemId, succNum: combine(session.player, itemId) });
  },
};
