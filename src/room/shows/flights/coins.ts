import { PropEnum } from '../../../config/enums/items';
import { CONFIG } from '../../../core/CONFIG';
import type { Reward } from '../../../core/config/bag';

/** What flies to the seats of a room: its currency. */
export const getFlyRes = (roomType: number): string => {
  if (CONFIG.playsForEnergy(roomType) || CONFIG.isNengheRoom(roomType)) return 'energyEffect';
  return CONFIG.isMatch(roomType) ? 'ef_score' : 'iconEffect';
};

/** The gold among some items. */
export const goldOf = (items: readonly Reward[]): number =>
  items.reduce((sum, { itemId, count }) => (itemId === PropEnum.GOLD ? sum + count : sum), 0);
