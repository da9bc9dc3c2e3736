/** What every screen can say and show, and what a room shows besides: `import * as GameUtil`. */
export * from '../core/GameUtil';
export { clearTaskAnimaion, playTaskAnimaion, taskGuide } from './shows/banners/taskBanner';
export { bobmHexEffect, clearBobmHexEffect, removeBobmHexEffect } from './shows/blasts';
export {
  matchingAction,
  playCountDown,
  removeCountDownAction,
  removeMatchingAction,
  removeMatchStart,
  showMatchStart,
} from './shows/countdown';
export {
  addHitToFish,
  clearDrillEF,
  realLockPosY,
  removeHitToFish,
  setLockedEffect,
  showDrillEF,
} from './shows/fishMarks';
export {
  clearSpecialCaipanList,
  clearSpecialPanList,
  playEndSpecialCaipan,
  playEndSpecialPan,
  specialPan,
} from './shows/plates/specialPlates';
export {
  baoFuDBEffect,
  baoFuEffect,
  clearBaofuDBList,
  clearBaofuList,
  playEndBaofu,
  playEndBaofuDB,
} from './shows/wins/bigWins';
export { splitIntegerIntoRandomParts } from './shows/wins/parts';
