/*
 * Ends the shows of a room in one call, by running clear functions from the modules where shows,
 * timers and pools are kept. A waiting show can be dropped unpaid: clearBaoji, for one, stops the
 * timer of a coming hit without calling its pay. The call needs no show to be on, so it also
 * serves to reset module state before a room is set up.
 */
import { DBFactory } from '../../core/armature/DBFactory';
import { AddCoinEffect } from '../../core/effects/AddCoinEffect';
import { clearCoinAnimation } from '../../core/effects/coinFlights';
import { ShakeUtils } from '../../core/effects/ShakeUtils';
import { HandUtils } from '../../core/ui/HandUtils';
import { clearStrikes } from '../skills/strikes';
import { clearSkillBanners } from './banners/banners';
import { clearTaskAnimaion } from './banners/taskBanner';
import { clearBobmHexEffect } from './blasts';
import { clearDrillEF } from './fishMarks';
import { clearBursts } from './flights/bursts';
import { clearHuoBiFly } from './flights/currencyFlights';
import { clearPanList } from './plates/plates';
import { clearSpecialCaipanList, clearSpecialPanList } from './plates/specialPlates';
import { hints, middle, news } from './Spotlight';
import * as atSeats from './seats/atSeats';
import { clearBankruptList, clearHuLuList, clearRoomChatList } from './seats/marks';
import { clearBaofuDBList, clearBaofuList } from './wins/bigWins';
import { clearActEffect, clearBaoji, clearSmallActEffect } from './wins/bossShows';

const ANYBODY = -1;

/** The room closes: no show goes on, and none that waits begins. */
export const clearRoomShows = (): void => {
  // These functions are called bare in the loop below, so one that needs an argument or `this`
  // can't join the lists.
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
  for (const place of [middle, hints, news]) place.clear();
  for (const clear of [...atAnySeat, ...bosses, ...wins, ...marks]) clear();
  AddCoinEffect.clearAddCoinLabs();
  clearCoinAnimation();
  ShakeUtils.Instance.stop();
  HandUtils.clearHand(ANYBODY);
  // Comes after the shows have let go of their armatures, such as the coin piles that
  // clearHuoBiFly destroys.
  DBFactory.instance.clearAll();
};
