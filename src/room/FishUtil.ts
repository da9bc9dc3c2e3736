/** Fish, the screen and the room they swim in: `import * as FishUtil`. */
export { getAngle } from './actors/aim';
export { checkFishInRoom, getMusicByRoomType } from './actors/roomRules';
export { checkRobotLockFishIsScreen, fishIsScreen, screenIsHasFish, sendRobotLockFish } from './actors/targets';
