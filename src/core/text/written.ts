import { CONFIG } from '../CONFIG';
import { StringUtils } from '../util/StringUtils';

/** Coins as `rolledCoins` leaves them: all of them, in threes. */
export const written = (coins: number): string => StringUtils.toEnInLocaleString(CONFIG.expandCurrency(coins), 1);
