import { PropEnum } from '../config/enums/items';
import type { T_Fish } from '../config/fish';
import { CONFIG } from '../core/CONFIG';
import type { Reward } from '../core/config/bag';
import { flyCoins } from '../core/effects/coinFlights';
import { flyItems } from '../core/effects/itemFlights';
import type { Spot } from '../core/effects/scatter';
import type { Roomer } from '../core/model/Roomer';
import { syncItem } from '../core/session/rewards';
import { isMe } from '../core/ui/me';
import * as FrameUtil from './FrameUtil';
import * as GameUtil from './GameUtil';
import { placeOf, type ShowRoom } from './shows/ShowRoom';

const DEATH = 800;
const MOST_BANNERS = 4;
const BOSS_PLATE = 2;

interface Win {
  kind: T_Fish;
  items: Reward[];
  effect: number;
  bulletCost: number;
  /** Where the fish was. */
  from: Spot;
}

/** Larger wins count up longer. */
const stepsOf = (coins: number): number => [10_000, 100_000, 1_000_000].filter((least) => coins >= least).length + 1;

/** What a fish leaves flies to the seat of who took it; the first coin there brings the gold to the counter. */
const fly = (room: ShowRoom, roomer: Roomer, { kind, from }: Win, items: readonly Reward[]): void => {
  const { x, y } = placeOf(room, roomer);
  const to: Spot = [x, y(50)];
  for (const { itemId, count } of items) {
    if (itemId === PropEnum.GOLD) flyCoins(count, kind.id, from, to, room.getEffectLayer(), roomer.getUserId());
    else flyItems(count, itemId, from, to, room.getEffectLayer(), roomer.getUserId());
  }
};

/** Pays a catch out, in the way its effect asks for. Every way brings the gold to the seat once. */
export const showWin = (room: ShowRoom, roomer: Roomer, win: Win): void => {
  const { kind, items, effect, bulletCost } = win;
  const userId = roomer.getUserId();
  const coins = CONFIG.getCoinsByItems(items);
  const plate = `f_${kind.id}`;
  if (isMe(userId) && effect > 0 && effect <= MOST_BANNERS) {
    const isBig = bulletCost > 0 && CONFIG.isBigWin(coins / bulletCost, room.getRoomId());
    GameUtil.baoFuEffect(effect, items, roomer, room, plate, null, true, DEATH, isBig);
    return;
  }
  const others = items.filter(({ itemId }) => itemId !== PropEnum.GOLD);
  if (effect > MOST_BANNERS && coins > 0) {
    if (kind.cp === BOSS_PLATE) FrameUtil.playCaipan(room, roomer, coins, `boss_${kind.id}_${stepsOf(coins)}`);
    else FrameUtil.playBaoji(coins, effect, kind.id, roomer, room, DEATH);
    syncItem(userId, others);
    fly(room, roomer, win, others);
    return;
  }
  if (kind.cp) FrameUtil.playCaipan(room, roomer, coins, plate);
  syncItem(userId, items, false);
  fly(room, roomer, win, items);
};

/** The room closes: what still shows ends with it. */
export const clearWins = (): void => {
  GameUtil.clearBaofuList();
  GameUtil.clearBaofuDBList();
  FrameUtil.clearBaoji();
  FrameUtil.clearPanList();
  FrameUtil.clearBankruptList();
};
