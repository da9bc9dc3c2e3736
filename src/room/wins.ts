/*
 * Pays out a caught fish and chooses how the win is shown. The coins become one payout that is
 * handed to a single effect, while the other items are synced at once and fly by themselves. The
 * choice depends on the effect's number, on whose catch it is and on the fish's plate. When the
 * room closes, clearWins empties the lists of what still shows.
 */
import { PropEnum } from '../config/enums/items';
import type { T_Fish } from '../config/fish';
import { CONFIG } from '../core/CONFIG';
import type { Reward } from '../core/config/bag';
import { flyCoins } from '../core/effects/coinFlights';
import { flyItems } from '../core/effects/itemFlights';
import type { Spot } from '../core/effects/scatter';
import type { Roomer } from '../core/model/Roomer';
import { openPayout } from '../core/session/payouts';
import { syncItem } from '../core/session/rewards';
import { isMe } from '../core/ui/me';
import * as FrameUtil from './FrameUtil';
import * as GameUtil from './GameUtil';
import { placeOf, type ShowRoom } from './shows/ShowRoom';

const DEATH = 800;
/**
 * Effects 1 to 4 are banners for the player's own catch; the same numbers from others fall through
 * to flying coins.
 */
const MOST_BANNERS = 4;
const BOSS_PLATE = 2;

interface Caught {
  kind: T_Fish;
  items: Reward[];
  effect: number;
  bulletCost: number;
  /** Where the fish was. */
  from: Spot;
}

/** Larger wins count up longer. */
const stepsOf = (coins: number): number => [10_000, 100_000, 1_000_000].filter((least) => coins >= least).length + 1;

/** Pays a catch out, in the way its effect asks for. */
export const showWin = (room: ShowRoom, roomer: Roomer, { kind, items, effect, bulletCost, from }: Caught): void => {
  const userId = roomer.getUserId();
  const coins = CONFIG.getCoinsByItems(items);
  const others = items.filter(({ itemId }) => itemId !== PropEnum.GOLD);
  const pay = openPayout(userId, coins);
  syncItem(userId, others);

  const { x, y } = placeOf(room, roomer);
  const to: Spot = [x, y(50)];
  for (const { itemId, count } of others) flyItems(count, itemId, from, to, room.getEffectLayer(), userId);
  const plateKey = `f_${kind.id}`;
  const win = { room, roomer, items, pay, plateKey };
  if (isMe(userId) && effect > 0 && effect <= MOST_BANNERS) {
    // A cost of 0 gives false instead of a division by zero; 5000 coins for a cost of 100 hand
    // isBigWin a ratio of 50.
    const bigWin = bulletCost > 0 && CONFIG.isBigWin(coins / bulletCost, room.getRoomId());
    GameUtil.baoFuEffect(win, { delay: DEATH, bigWin });
  } else if (effect > MOST_BANNERS && kind.cp === BOSS_PLATE) {
    // 250,000 coins reach two of the three bounds, so stepsOf gives 3 and the key ends in _3.
    FrameUtil.playCaipan(room, roomer, coins, `boss_${kind.id}_${stepsOf(coins)}`, { pay });
  } else if (effect > MOST_BANNERS) {
    FrameUtil.playBaoji({ ...win, fishId: kind.id, bulletCost, effect }, DEATH);
  } else {
    // This plate gets no pay, unlike the boss's, because flyCoins below carries it.
    if (kind.cp) FrameUtil.playCaipan(room, roomer, coins, plateKey);
    flyCoins(pay, kind.id, from, to, room.getEffectLayer(), userId);
  }
};

/** The room closes: what still shows ends with it. */
export const clearWins = (): void => {
  GameUtil.clearBaofuList();
  GameUtil.clearBaofuDBList();
  FrameUtil.clearBaoji();
  FrameUtil.clearPanList();
  FrameUtil.clearBankruptList();
};
