import { ShopType } from '../src/config/enums/items';
import type { T_Shop } from '../src/config/general';
import type { Reward, TimedReward } from '../src/config/table';
import { dateOf, now } from './clock';
import type { Session } from './connection';
import { type EventRow, runOf } from './events';
import { game } from './game';
import type { PlayerData } from './player';

/** Within what a limit counts: then it begins anew. */
export type Period = 'day' | 'week' | 'month' | 'ever' | EventRow;

/** The mark of what an artifact has added. */
export const FROM_ARTIFACT = 2;
/** What was handed over, when it ends, and the mark of where it came from. */
export type Given = Reward & { expried: number; expriedSec?: number; fromSq?: number };

/** How a good is sold where its record doesn't say it. A feature exports its own as `offers`, by shop id. */
export interface Offer {
  times?: number;
  per?: Period;
  /** The same good for another currency: bought under either number, it counts for both. */
  twins?: readonly number[];
  /** Whether it is its turn, so many at once: its event runs, the step before is done. */
  may?(player: PlayerData, count: number): boolean;
  /** What the buyer gets, where that isn't its award. */
  gives?(player: PlayerData): TimedReward[];
  /** Hands over by itself what is no item or comes later, and answers how it is told; nothing where it is sold as it stands. */
  hands?(player: PlayerData): Given[] | undefined;
  /** Tells the windows that list it; `tickets` is what it has cost. */
  bought?(session: Session, tickets: number): void;
}
export const offerOf = (shopId: number): Offer | undefined => game.offers.get(shopId);

/** A good's shelf and daily limit tell how it renews, unless its offer does. */
const periodOf = ({ id, type, dayLimit }: T_Shop): Period => {
  const { per } = offerOf(id) ?? {};
  if (per) return per;
  if (type === ShopType.WEEK) return 'week';
  if (type === ShopType.MONTH) return 'month';
  return dayLimit ? 'day' : 'ever';
};
/** Names the period that runs now: what was bought in another doesn't count any more. */
export const periodNow = (good: T_Shop): string => {
  const period = periodOf(good);
  if (period === 'ever') return '';
  if (typeof period === 'object') return `run ${runOf(period)?.no}`;
  const date = new Date(now());
  if (period === 'week') date.setDate(date.getDate() - ((date.getDay() + 6) % 7));
  if (period === 'month') date.setDate(1);
  return dateOf(date.getTime());
};
const isFree = ({ price }: T_Shop): boolean => !Number(price.split('_')[1]);
/** What costs nothing and has no limit is given once. */
export const limitOf = (good: T_Shop): number =>
  offerOf(good.id)?.times || good.dayLimit || (isFree(good) ? 1 : Number.POSITIVE_INFINITY);
