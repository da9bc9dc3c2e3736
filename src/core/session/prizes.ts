import { PropEnum } from '../../config/enums/items';
import { CONFIG } from '../CONFIG';
import type { Reward } from '../config/bag';
import * as ProtobufUtil from '../net/ProtobufUtil';
import { worthShowing } from '../ui/CommonGainView';
import { openCommonGainByPos, openMultGainByPos } from '../ui/gains';
import { Item } from '../util/Item';
import { DAY, TimeUtil } from '../util/TimeUtil';
import { coinsHere, openPayout, type Payout } from './payouts';
import { um } from './player';
import { syncBagItem } from './rewards';

const PAGE = 12;

/** How won items come on the screen. */
export interface Pages {
  /** From so many rewards on they fill the large pop-up, page by page. */
  large?: number;
  /** Rewards on such a page. */
  page?: number;
  /** Runs once when all is seen, also when there was nothing to see. */
  after?: () => void;
}
/** A reward as the server or a table tells of it. */
export type Won = Reward & {
  fromSq?: number;
  /** A picture that shows in the item's place: what is no item is won as well. */
  ext?: string;
};

/** Shows what was won, page after page; what is double or ended turns into something else after the last one. */
export const showWon = (
  items: readonly Item[],
  { large = Number.POSITIVE_INFINITY, page = PAGE, after }: Pages = {},
): void => {
  const shown = worthShowing(items);
  const end = (): void => {
    ProtobufUtil.sendAutoCProp(items);
    after?.();
  };
  const showFrom = (at: number): void => {
    if (at >= shown.length) end();
    else openMultGainByPos(shown.slice(at, at + page), () => showFrom(at + page));
  };
  if (shown.length >= large) showFrom(0);
  else if (shown.length) openCommonGainByPos(null, shown, end);
  else end();
};

/** How it stands in the bag: equipment that is owned already lasts longer, or for ever. */
const bagged = (won: Won, inDays: boolean): Reward => {
  const { itemId, count, expried = 0, expriedSec = 0 } = won;
  const seconds = inDays ? expried * DAY : expriedSec;
  if (!inDays && !seconds) return { itemId, count: Number(count), expried };
  const held = um().getItemById(itemId)?.expried;
  const isForEver = held === 0 || seconds <= 0;
  const end = Math.max(held ?? 0, TimeUtil.getCurrTime()) + seconds;
  return { itemId, count: Number(count), expried: isForEver ? 0 : end };
};
const asShown = ({ itemId, count, expried = 0, expriedSec = 0, fromSq = 0, ext }: Won, inDays: boolean): Item => {
  const item = new Item(itemId, Number(count), inDays ? expried : CONFIG.getDayByExpried(expried), fromSq);
  item.expriedSec = expriedSec;
  item.ext = ext;
  return item;
};

/** Shows what was won. A long game says on the way that it goes on. */
type Shown = (() => void) & { renew(): void };

/**
 * Takes over what the server has just paid out: all but coins is in the bag at once, coins wait until they are seen.
 * What it returns shows them, after what comes along and is booked already; call it when the wheel stands, and from
 * `destroy` when the window closes before.
 */
export const payOut = (
  won: readonly Won[],
  { days = false, along = [], ...pages }: Pages & { days?: boolean; along?: readonly Won[] } = {},
): Shown => {
  const coins = coinsHere();
  const amount = won.reduce((sum, { itemId, count }) => (itemId === coins ? sum + Number(count) : sum), 0);
  const payout: Payout | undefined = amount > 0 ? openPayout(um().getUserId(), amount) : undefined;
  const items = [...along, ...won].map((one) => asShown(one, days));
  syncBagItem(
    won.filter(({ itemId }) => itemId !== coins && itemId !== PropEnum.GOLD).map((one) => bagged(one, days)),
    false,
  );
  let isShown = false;
  const show = (): void => {
    if (isShown) return;
    isShown = true;
    payout?.renew();
    const after = (): void => {
      payout?.book();
      pages.after?.();
    };
    showWon(items, { ...pages, after });
  };
  return Object.assign(show, { renew: () => payout?.renew() });
};
