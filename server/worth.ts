import { PropEnum } from '../src/config/enums/items';
import { T_Item_Table } from '../src/config/general';
import type { Reward } from '../src/config/table';
import { isEquipment } from './player';
import { CORE, ticketWorth } from './room/drops';
import { FINDS } from './room/finds';
import { WARHEADS } from './room/warheads';
import { sumOf } from './sums';

/** Cards and stones only help to play. */
const CARD = 5e7;

/** What the bag pays for one, or for what lies in it on average; equipment is there to be worn. */
const soldFor = (itemId: number): number | undefined => {
  const { recoins = 0, props = [] } = T_Item_Table.getVoByKey(itemId) ?? {};
  const inside = sumOf(props.map(([id, count]) => (moneyOf(id) ?? 0) * count)) / Math.max(1, props.length);
  return isEquipment(itemId) ? undefined : recoins || inside || undefined;
};
/** What one is worth where it is as good as coins; nothing for what only helps to play. */
const moneyOf = (itemId: number): number | undefined => {
  if (itemId === PropEnum.GOLD || itemId === PropEnum.ENERGY) return 1;
  if (itemId === PropEnum.FISH_TICKIT) return ticketWorth();
  if (itemId === PropEnum.ENERGY_WARHEAD) return CORE;
  return WARHEADS[itemId]?.coins ?? FINDS[itemId] ?? soldFor(itemId);
};
/** About how many coins rewards stand for. */
export const coinsIn = (rewards: readonly Reward[]): number =>
  sumOf(rewards.map(({ itemId, count }) => (moneyOf(itemId) ?? CARD) * count));
/** The same without cards, stones and equipment. */
export const moneyIn = (rewards: readonly Reward[]): number =>
  sumOf(rewards.map(({ itemId, count }) => (moneyOf(itemId) ?? 0) * count));

const DEAR = 2e10;
/** Whether everybody hears of it. */
export const isDear = (reward: Reward): boolean => isEquipment(reward.itemId) || coinsIn([reward]) >= DEAR;
