import { DBFactory } from '../../core/armature/DBFactory';
import { AddCoinEffect } from '../../core/effects/AddCoinEffect';
import { clearCoinAnimation } from '../../core/effects/coinFlights';
import { ShakeUtils } from '../../core/effects/ShakeUtils';
import { HandUtils } from '../../core/ui/HandUtils';
import { clearSkillBanners } from '../skills/banners';
import { clearStrikes } from '../skills/strikes';
import * as atSeats from './atSeats';
import { clearBaofuDBList, clearBaofuList } from './bigWins';
import { clearBobmHexEffect } from './blasts';
import { clearActEffect, clearBaoji, clearSmallActEffect } from './bossShows';
import { clearBursts } from './bursts';
import { clearHuoBiFly } from './currencyFlights';
import { clearDrillEF } from './fishMarks';
import { clearBankruptList, clearHuLuList, clearRoomChatList } from './marks';
import { clearPanList } from './plates';
import { hints, middle } from './Spotlight';
import { clearSpecialCaipanList, clearSpecialPanList } from './specialPlates';
import { clearTaskAnimaion } from './taskBanner';

const ANYBODY = -1;

/** The room closes: no show goes on, and none that waits begins. */
export const clearRoomShows = (): void => {
  const atAnySeat = [
    atSeats.clearComList,
    atSeats.clearDoubleSuitList,
    atSeats.clearDoubleList,
    atSeats.clearTupoList,
    atSeats.clearSeList,
    atSeats.clearSlotList,
    atSeats.cleaGBSuperSkillEFFList,
    atSeats.cleaGBRainTitleEffectList,
    atSeats.clearItemList,
  ];
  const bosses = [clearActEffect, clearSmallActEffect, clearBaoji, clearSpecialPanList, clearSpecialCaipanList];
  const wins = [clearBaofuList, clearBaofuDBList, clearPanList, clearBobmHexEffect, clearBursts, clearHuoBiFly];
  const marks = [
    clearBankruptList,
    clearRoomChatList,
    clearHuLuList,
    clearDrillEF,
    clearTaskAnimaion,
    clearSkillBanners,
  ];
  clearStrikes();
  for (const place of [middle, hints]) place.clear();
  for (const clear of [...atAnySeat, ...bosses, ...wins, ...marks]) clear();
  AddCoinEffect.clearAddCoinLabs();
  clearCoinAnimation();
  ShakeUtils.Instance.stop();
  HandUtils.clearHand(ANYBODY);
  DBFactory.instance.clearAll();
};
