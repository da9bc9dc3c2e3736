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
export { getFlyRes } from './shows/flights/coins';
export { fishDeadHandler, fishDeadHandlerByQms, superFishDeadHandler } from './shows/flights/flyOut';
export {
  clearDoubleByPos,
  clearDoubleList,
  clearTupoByPos,
  clearTupoList,
  playDoublekill,
  playEndDoubleSkill,
  playEndTuPoSkill,
  playTuPokill,
} from './shows/seats/atSeats';
export { backPropItem, caipanPopup } from './shows/wins/payout';
