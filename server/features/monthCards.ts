import type { AppMsg } from '../../src/proto';
import { nowSeconds } from '../clock';
import type { Content, Session } from '../connection';
import { game } from '../game';
import type { Offer } from '../offers';
import type { PlayerData } from '../player';

const MONTH = 30 * 24 * 3600;
const FOR_EVER = 0xffffffff;
type Card = 'usual' | 'supreme';

/** When each card of a player ends. */
const endsOf = (player: PlayerData): Partial<Record<Card, number>> =>
  (player.notes.monthCards ??= {}) as Partial<Record<Card, number>>;
/** A card that still runs is prolonged. */
const starts = (card: Card, seconds = MONTH): Offer => ({
  bought({ player }: Session) {
    const ends = endsOf(player);
    ends[card] = Math.min(FOR_EVER, Math.max(nowSeconds(), ends[card] ?? 0) + seconds);
    game.save(player);
  },
});
export const offers: Record<number, Offer> = {
  26: starts('usual'),
  801: starts('usual'),
  284: starts('usual', FOR_EVER),
  802: starts('supreme'),
};

const running = (end = 0): number => (end > nowSeconds() ? end : 0);
/** The cards' daily gifts have no window yet: they count as taken. */
export const login = (player: PlayerData): Content<AppMsg.LoginRes> => {
  const { usual, supreme } = endsOf(player);
  return {
    monthEndTime: running(usual),
    superMonthEndTime: running(supreme),
    isMonthCardRwd: 1,
    isSuperMonthCardRwd: 1,
  };
};
