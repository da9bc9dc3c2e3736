/** What every screen can say and show: `import * as GameUtil`. */

export { isForgeGun } from './config/guns';
export { clearForgeTipsAnimaion, playForgeTipsAnimation } from './effects/Announcement';
export {
  clearCoinAnimation,
  flyBmpTOTOTO,
  flyCoins,
  flyCoinsByPos,
  flyCoinsTOTOTO,
  flyScoresToInfo,
  getCoinNumByScore,
} from './effects/coinFlights';
export { revertFlyItem } from './effects/FlyItem';
export { flyCard, flyItems, flyProp, flyPropByItemID, flyPropToUI, getFlyPropNum } from './effects/itemFlights';
export { getPosByCount, getPosByCountOld } from './effects/scatter';
export {
  checkUserGunId,
  getGunListByRoomId,
  getMaxGunByRoomType,
  getMaxGunRate,
  getMinGunByRoomType,
  verifyRoomGunRate,
} from './session/guns';
export { checkNewGunPopup, checkOpenPop, isFirstEnterRoomFour, isPop } from './session/promotions';
export {
  oopenCheckBoxConfirm,
  openConfirm,
  openConfirmByTwoButton,
  openItemConfirm,
  openSmallConfirm,
  openSmallConfirmByTwoButton,
  openTextFlowConfirm,
  openTextFlowConfirmByTwoButton,
  openUnlockRoomConfirm,
} from './ui/dialogs';
export {
  gains,
  multGainView,
  openCommonGainByPos,
  openCommonGameGain,
  openMultGainByPos,
  openUserLvup,
  queueGain,
} from './ui/gains';
export { playItemAction, playWarAction } from './ui/popIn';
export { isEnough } from './ui/purse';
export { popTips } from './ui/tips';
