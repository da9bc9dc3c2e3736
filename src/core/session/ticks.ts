import { ticker } from '../../engine/ticker';
import { CenterEvent } from '../CenterEvent';
import { ConvertModel } from '../model/ConvertModel';
import { GBGfitModel, LimitModel, NswzModel, TttaModel, ZeroBuyModel } from '../model/countdowns';
import { HDModel } from '../model/HDModel';
import { RedPakModel } from '../model/lotteries';
import { RoomFirstGiftMoedl } from '../model/RoomFirstGiftMoedl';
import { KingTaskModel } from '../model/tasks';
import { UserModel } from '../model/UserModel';
import { _NotificationMulit_ } from '../notify';
import { Director } from '../screens/Director';

const SECOND = 1000;

/** Takes whole seconds from everything that runs out. */
export const countDown = (seconds = 1): void => {
  const activities = Director.getModelByKey(HDModel);
  const player = Director.getModelByKey(UserModel);
  const king = Director.getModelByKey(KingTaskModel);
  const packets = Director.getModelByKey(RedPakModel);
  const weapons = Director.getModelByKey(GBGfitModel);
  const firstGift = Director.getModelByKey(RoomFirstGiftMoedl);
  if (king.isKingTask()) king.reduceKingTaskLastTime(seconds);
  // The bars take the king's time from here whenever they are built anew.
  player.setKingTaskTime(Math.max(0, player.getKingTaskTime() - seconds));
  if (packets.isRedPak()) packets.reduceRedPakLastTime(seconds);
  if (activities.getXSLBSkin()) Director.getModelByKey(LimitModel).reduceLastTime(seconds);
  if (activities.getGBGiftSkin()) weapons.reduceLastTime(seconds);
  if (activities.getGBGift1Skin()) weapons.reduceLastGB1Time(seconds);
  if (activities.getZSBKSkin()) activities.reduceLastZSBKTime(seconds);
  if (firstGift.IsHaveXG()) firstGift.reduceFirstGiftLastTime(seconds);
  Director.getModelByKey(ConvertModel).update();
  if (activities.getNSWZSkin()) Director.getModelByKey(NswzModel).reduceLastTime(seconds);
  if (activities.getTTTASkin()) Director.getModelByKey(TttaModel).reduceLastTime(seconds);
  if (activities.getZeroBuySkin()) Director.getModelByKey(ZeroBuyModel).reduceLastTime(seconds);
};

/** Tells every frame to who moves something of his own, and every second to what runs out. */
export const startTicks = (): (() => void) => {
  let since = 0;
  return ticker.add('frames', (ms) => {
    _NotificationMulit_.send(CenterEvent.GAME_ENTER_FRAME, Math.round(ms));
    since += ms;
    if (since < SECOND) return;
    // The steps of a hidden tab last longer than a second.
    countDown(Math.floor(since / SECOND));
    since %= SECOND;
  });
};
