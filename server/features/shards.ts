/*
 * Trades shards for whole items: the handler answers only for kinds listed in MADE, which combine
 * relies on when it reads the price.
 */
import { PropEnum } from '../../src/config/enums/items';
import type { Handlers } from '../connection';
import { game } from '../game';
import { amountOf, give, type PlayerData, take } from '../player';

/** What so many shards of a kind become. */
const MADE: Readonly<Record<number, { itemId: number; price: number }>> = {
  [PropEnum.CHEST_PIECE]: { itemId: PropEnum.CHEST, price: 4 },
  [PropEnum.MAP_PIECE]: { itemId: 60_010, price: 8 },
};

/** Puts all shards together that make something whole. */
const combine = (player: PlayerData, shardId: number): number => {
  const made = MADE[shardId];
  // Eleven chest pieces at 4 each give 2 chests and leave 3.
  const count = Math.floor(amountOf(player, shardId) / made.price);
  // With too few shards nothing changes and the client hears 0.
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
