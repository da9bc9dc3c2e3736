import { PropEnum } from '../src/config/enums/items';
import type { Reward } from '../src/config/table';
import { isEquipment } from './player';
import { CORE, ticketWorth } from './room/drops';
import { FINDS } from './room/finds';
import { WARHEADS } from './room/warheads';

/** Cards and stones only help to play. */
const CARD = 5e7;

const oneOf = (itemId: number): number => {
  if (itemId === PropEnum.FISH_TICKIT) return ticketWorth();
  if (itemId === PropEnum.ENERGY_WARHEAD) return CORE;
  return WARHEADS[itemId]?.coins ?? FINDS[itemId] ?? CARD;
};
/** About how many coins a reward stands for. */
export const coinsIn = (rewards: readonly Reward[]): number =>
  rewards.reduce((sum, { itemId, count }) => {
    if (itemId === PropEnum.GOLD || itemId === PropEnum.ENERGY) return sum + count;
    return sum + oneOf(itemId) * count;
  }, 0);

const DEAR = 2e10;
/** Whether everybody hears of it. */
export const isDear = (reward: Reward): boolean => isEquipment(reward.itemId) || coinsIn([reward]) >= DEAR;
