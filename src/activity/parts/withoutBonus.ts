import { PropEnum } from '../../config/enums/items';
import { CONFIG } from '../../core/CONFIG';

/** Tells what an offer would hold without the player's bonus, unless that reads the same. */
export const withoutBonus = (base: number, now: number, unit = ''): string => {
  const [was, is] = [base, now].map((count) => CONFIG.reconvertCount(PropEnum.GOLD, count));
  return was === is ? '' : `原有${was}${unit}`;
};
