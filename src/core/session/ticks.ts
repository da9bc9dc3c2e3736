import { ticker } from '../../engine/ticker';
import { CenterEvent } from '../CenterEvent';
import { ConvertModel } from '../model/ConvertModel';
import { GBGfitModel, LimitModel, NswzModel, TttaModel, ZeroBuyModel } from '../model/countdowns';
import { HDModel } from '../model/HDModel';
import { RedPakModel } from '../model/lotteries';
import { RoomFirstGiftMoedl } from '../model/RoomFirstGiftMoedl';
import { KingTaskModel } from '../model/tasks';
import { _NotificationMulit_ } from '../notify';
import { Director } from '../screens/Director';

const SECOND = 1000;

/** Takes a second from everything that runs out. */
export const countDown = (): void => {
  const activities = Director.getModelByKey(HDModel);
  const king = Director.getModelByKey(KingTaskModel);
  const packets = Director.getModelByKey(RedPakModel);
  const weapons = Director.getModelByKey(GBGfitModel);
  const firstGift = Director.getModelByKey(RoomFirstGiftMoedl);
  if (king.isKingTask()) king.reduceKingTaskLastTime(1);
  if (packets.isRedPak()) packets.reduceRedPakLastTime(1);
  if (activities.getXSLBSkin()) Director.getModelByKey(LimitModel).reduceLastTime(1);
  if (activities.getGBGiftSkin()) weapons.reduceLastTime(1);
  if (activities.getGBGift1Skin()) weapons.reduceLastGB1Time(1);
  if (activities.getZSBKSkin()) activities.reduceLastZSBKTime(1);
  if (firstGift.IsHaveXG()) firstGift.reduceFirstGiftLastTime(1);
  Director.getModelByKey(ConvertModel).update();
  if (activities.getNSWZSkin()) Director.getModelByKey(NswzModel).reduceLastTime(1);
  if (activities.getTTTASkin()) Director.getModelByKey(TttaModel).reduceLastTime(1);
  if (activities.getZeroBuySkin()) Director.getModelByKey(ZeroBuyModel).reduceLastTime(1);
};

/** Tells every frame to who moves something of his own, and every second to what runs out. */
export const startTicks = (): (() => void) => {
  let since = 0;
  return ticker.add('frames', (ms) => {
    _NotificationMulit_.send(CenterEvent.GAME_ENTER_FRAME, Math.round(ms));
    since += ms;
    if (since < SECOND) return;
    since = 0;
    countDown();
  });
};
