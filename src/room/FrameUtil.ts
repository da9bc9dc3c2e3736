/** What happens at the seats of a room: `import * as FrameUtil`. */

export { clearHuoBiFly, clearHuoBiFlyItem, HuoBiFly, playHuoBiFly } from './shows/flights/currencyFlights';
export { clearPanList, playCaipan, playEndCaipan } from './shows/plates/plates';
export {
  cleaGBRainTitleEffectList,
  cleaGBSuperSkillEFFList,
  clearComByPos,
  clearComList,
  clearDoubleSuitByPos,
  clearDoubleSuitList,
  clearGBRainTitleEffectByPos,
  clearGBSuperSkillEFFByPos,
  clearItemByPos,
  clearItemList,
  clearSeByPos,
  clearSeList,
  clearSlotByPos,
  clearSlotList,
  playAddItem,
  playComSkill,
  playDoubleSuitEffect,
  playEndComSkill,
  playEndDoubleSuitEffect,
  playEndGBRainTitleEffect,
  playEndGBSuperSkillEffect,
  playEndItem,
  playEndSe,
  playEndSlot,
  playGBRainTitleEffect,
  playGBSuperSkillEffect,
  playSe,
  playSlot,
} from './shows/seats/atSeats';
export {
  clearBankruptByPos,
  clearBankruptList,
  clearHuLuList,
  clearRoomChatList,
  playAddCoinsEff,
  playBankrupt,
  playChatMsg,
  playHuluEffect,
} from './shows/seats/marks';
export {
  clearActEffect,
  clearBaoji,
  clearSmallActEffect,
  playAct,
  playBaoji,
  playEndAct,
  playSmallAct,
  playSmallEndAct,
} from './shows/wins/bossShows';
