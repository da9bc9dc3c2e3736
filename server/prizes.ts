import { T_SQShow_Table } from '../src/config/equipment';
import { T_Item_Table } from '../src/config/general';
import { DAY_SECONDS } from './clock';
import type { Given } from './offers';
import { give, isEquipment, isOwned, type PlayerData } from './player';

const FRAGMENTS = 10;

const isPiece = (itemId: number): boolean => isEquipment(itemId) || T_SQShow_Table.getVoByKey(itemId) !== undefined;
const fragmentOf = (itemId: number): number | undefined =>
  Object.values(T_Item_Table.getAllVo()).find(({ everyTimeLimit }) => everyTimeLimit === itemId)?.id;

/** Hands over what a draw has won: a gun, wing, artifact or treasure that is owned for ever already comes as its fragments. */
export const hand = (player: PlayerData, itemId: number, count: number, days = 0): Given => {
  const hasIt = !days && isOwned(player, itemId) && isPiece(itemId);
  const fragment = hasIt ? fragmentOf(itemId) : undefined;
  if (fragment) return hand(player, fragment, FRAGMENTS * count);
  give(player, itemId, count, days);
  return { itemId, count, expried: 0, expriedSec: Math.round(days * DAY_SECONDS) };
};
