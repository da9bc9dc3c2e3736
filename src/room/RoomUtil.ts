/** Seats, ways of fish, payouts and who may enter: `import * as RoomUtil`. */

export {
  syncBagItem,
  syncItem,
  syncItemByEnergy,
  syncItemByNeng,
  syncItemByRoomid,
  syncOtherBagItem,
  syncSingleBagItem,
} from '../core/session/rewards';
export { checkRoom, getCanGoRoomId } from '../core/session/rooms';
export { getFishPathById, getPointsAndPos } from './actors/paths';
export { getAngleByFlip, getGunPointByPos, getMyPosByFlip, getPosByFlip } from './actors/seats';
export { shakeWindow, shakeWindowByFish } from './actors/shakes';
export {
  checkIsEqualFish,
  getActionByFKT,
  getActionByUid,
  getFishById,
  getInScreenMaxLockPriorityByNum,
  getInScreenMaxLockPriorityUnidByNum,
  getMaxLockPriority,
  getMaxLockPriorityByNum,
} from './actors/targets';
export {
  clearDoubleByPos,
  clearDoubleList,
  clearTupoByPos,
  clearTupoList,
  playDoublekill,
  playEndDoubleSkill,
  playEndTuPoSkill,
  playTuPokill,
} from './shows/atSeats';
export { getFlyRes } from './shows/coins';
export { fishDeadHandler, fishDeadHandlerByQms, superFishDeadHandler } from './shows/flyOut';
export { backPropItem, caipanPopup } from './shows/payout';
