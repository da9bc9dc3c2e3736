/*
 * Takes a caught fish off the stage in one of three ways: with a reward, with match points, or as
 * a boss that is told what it brought. The handlers share die, which removes the fish from the
 * caller's list in place and answers the spot where coins and items start. The reward path passes
 * its payout on once: to the coin flight if there is gold, otherwise it books it directly.
 */
import { PropEnum } from '../../../config/enums/items';
import { T_Fish_Table } from '../../../config/fish';
import { T_Item_Table } from '../../../config/general';
import type { Reward } from '../../../core/config/bag';
import { flyCoins, soundCoins } from '../../../core/effects/coinFlights';
import { flyItems } from '../../../core/effects/itemFlights';
import type { Spot } from '../../../core/effects/scatter';
import type { Roomer } from '../../../core/model/Roomer';
import { Director } from '../../../core/screens/Director';
import type { Payout } from '../../../core/session/payouts';
import { Language } from '../../../core/text/Language';
import { isMe } from '../../../core/ui/me';
import { popTips } from '../../../core/ui/tips';
import { toStage } from '../../../engine/display';
import { setTimer } from '../../../engine/ticker';
import type { PointsAction } from '../../actors/PointsAction';
import type { SuperKill } from '../../boss/BossBody';
import { placeOf, type ShowRoom } from '../ShowRoom';
import { playAddCoinsEff, playAddPoints } from '../seats/marks';
import { getFlyRes, goldOf } from './coins';

const TELLS_EVERY = 500;

/** A caught fish dies and leaves the list; answers where it was. */
const die = (list: PointsAction[], action: PointsAction, userId: number): Spot => {
  const fish = action.getActor();
  // Read before playDead, so that nothing the death does to the fish can shift where the flights
  // and tips begin.
  const { x, y } = toStage(fish, { x: 0, y: 0 });
  fish.playDead(isMe(userId));
  const at = list.indexOf(action);
  // An action that has already left gives -1, and splice(-1, 1) would take the last entry instead.
  if (at >= 0) list.splice(at, 1);
  return [x, y];
};

/**
 * A caught fish dies, and what it leaves flies from there to the winner. The first coin brings the payout; without one, a show
 * that is still to come pays.
 */
export const fishDeadHandler = (
  list: PointsAction[],
  action: PointsAction | null | undefined,
  userId: number,
  to: Spot,
  items: readonly Reward[] | null,
  room: ShowRoom,
  pay: Payout | null = null,
): void => {
  // Without a fish there is no flight to carry the payout, so it is booked here.
  if (!action) {
    pay?.book();
    return;
  }
  const kind = action.getActor().getFishId();
  const from = die(list, action, userId);
  const layer = room.getEffectLayer();
  const coins = goldOf(items ?? []);
  if (coins > 0) {
    playAddCoinsEff(coins, from, room.getRoomUI(), userId);
    flyCoins(pay, kind, from, to, layer, userId, getFlyRes(room.getRoomId()));
    soundCoins(kind, userId);
  } else pay?.book();
  items?.forEach(({ itemId, count }, i) => {
    if (itemId === PropEnum.GOLD) return;
    flyItems(count, itemId, from, to, layer, userId);
    const name = T_Item_Table.getVoByKey(itemId)?.name;
    const tell = (): void => {
      popTips(`${Language.getText(name ?? 0)}X${count}`, from, true, Director.getGameLayer());
    };
    // The index counts gold too: with gold first and two named items after it, the tips come at
    // 500 and 1000. An item that the table doesn't know flies without a tip.
    if (name !== undefined) setTimer(tell, TELLS_EVERY * i);
  });
};

/** In a match a fish brings its points. */
export const fishDeadHandlerByQms = (
  list: PointsAction[],
  action: PointsAction | null | undefined,
  userId: number,
  to: Spot,
  room: ShowRoom,
): void => {
  if (!action) return;
  const kind = action.getActor().getFishId();
  const from = die(list, action, userId);
  // The fish has left the list by now; without a positive id it brings no coins, points or sound.
  if (!(kind > 0)) return;
  flyCoins(null, kind, from, to, room.getEffectLayer(), userId, getFlyRes(room.getRoomId()));
  playAddPoints(T_Fish_Table.getVoByKey(kind)?.score ?? 0, from, room, userId);
  soundCoins(kind, userId);
};

/** A great boss pays with its own death; it hears what it brought and where that goes. */
export const superFishDeadHandler = (
  list: PointsAction[],
  action: PointsAction | null | undefined,
  roomer: Roomer,
  kill: SuperKill,
  room: ShowRoom,
): void => {
  if (!action) return;
  const { x, y } = placeOf(room, roomer);
  // Must come before die, which starts the death through playDead.
  action.getActor().superActParams({ ...kill, roomer, offsetX: x, offsetY: y(220) }, roomer);
  die(list, action, roomer.getUserId());
};
