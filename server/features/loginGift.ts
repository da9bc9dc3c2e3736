import { PropEnum } from '../../src/config/enums/items';
import type { Reward } from '../../src/config/table';
import { LOGIN_GIFTS } from '../../src/config/welfare';
import { dayNumber } from '../clock';
import { noted, type PlayerData } from '../player';

/** The first of the pop-ups that show the gifts. */
const FIRST_DAY = 1003;

interface Taken {
  count: number;
  day: number;
}
const takenOf = noted<Taken>('loginGifts', () => ({ count: 0, day: 0 }));
/** One a day: whoever stays away for a while goes on where he was. */
const isDue = ({ count, day }: Taken): boolean => count < LOGIN_GIFTS.length && day !== dayNumber();

export const loginGiftDue = (player: PlayerData): number[] => {
  const taken = takenOf(player);
  return isDue(taken) ? [FIRST_DAY + taken.count] : [];
};
/** What a code of these gifts brings today; nothing for any other. */
export const takeLoginGift = (player: PlayerData, code: string): Reward | undefined => {
  const taken = takenOf(player);
  if (!isDue(taken) || LOGIN_GIFTS[taken.count].code !== code) return undefined;
  const { coins } = LOGIN_GIFTS[taken.count];
  taken.count++;
  taken.day = dayNumber();
  return { itemId: PropEnum.GOLD, count: coins };
};
