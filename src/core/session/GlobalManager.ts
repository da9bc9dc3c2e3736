/*
 * Ties the session's modules together and passes their functions on, so that other code can import
 * them from one place. `openSession` hands the network, the sound, the app and the director the
 * callbacks through which they reach the session, and then starts to listen for pushes. Losing the
 * line stops what was under way; the way back then leads to the hall or to the room, or ends in a
 * new login.
 */
import { App } from '../App';
import { CONFIG } from '../CONFIG';
import { Guide } from '../guide/Guide';
import { HistoryModel } from '../model/HistoryModel';
import { NetManager } from '../net/NetManager';
import { Director } from '../screens/Director';
import { SoundMgr } from '../sound/SoundMgr';
import { Language } from '../text/Language';
import type { ConfirmView } from '../ui/ConfirmView';
import { openConfirm } from '../ui/dialogs';
import { popTips } from '../ui/tips';
import * as UIUtil from '../ui/UIUtil';
import { Waiting } from '../ui/waiting';
import { stopBossRoom } from './bossRoom';
import { entryBroken, reConnect2Room } from './entry';
import { versionInfo } from './notice';
import { answered } from './orders';
import { um } from './player';
import { listPushes } from './pushes';
import { reConnect2Server, reLogin, reloginBroken } from './recovery';
import { gotoRoom } from './rooms';
import { hearPushes, session } from './session';

export { openAddView } from '../ui/AddView';
export { startBossRoom } from './bossRoom';
export { onCollectInitPush } from './collection';
export {
  addListenerIntoRoom,
  backToHall,
  connectRoom,
  intoRoom,
  loadRoomGroup,
  reConnect2Room,
  removeListenerIntoRoom,
  resLoadedFun,
  sendIntoRoom,
} from './entry';
export { destoryRoomRes, enterFishMain, reconnect, showScene } from './hall';
export {
  addLoadHallUI,
  addLoadRoomUI,
  bringLoadPicture,
  closeLoadHallUI,
  closeLoadRoomUI,
  updateLoadHall,
  updateLoadRoom,
} from './loadViews';
export { checkChargeLog, checkShouji, login2hall, sendMsg, verifyCode } from './login';
export { checkError, popVersionInfo, putErrorToServer, versionInfo } from './notice';
export { getUserId, setCache, setServerTime, startHeartbeat, synProp, timerFunc, um } from './player';
export { checkAward, getLbCount, getShop, sendFakeReq } from './purchases';
export { closeGoodConfirm } from './purchaseView';
export { checkUnEquipment, getEquipUnQueue } from './pushes';
export {
  addReconnectListener,
  clearAllGameData,
  getRoomid,
  reConnect2Server,
  reLogin,
  resetGame,
  setOutTime,
} from './recovery';
export { checkRoom, checkRoomCoins, getCanGoRoomId, gotoBossRoom, gotoRoom, quickStart } from './rooms';
export { rcvFishingHit, rcvPlayerInfos, rcvPondFishes, removeFish, setSkillBuff } from './seats';
export { type Scenes, scenes } from './session';

/**
 * The language id of the text that asks to reconnect.
 */
const CONNECTION_LOST = 64;
/**
 * The reconnect question opened last; undefined until there has been one.
 */
let question: ConfirmView | undefined;
/** Whoever has found another way back must not be asked any more. */
const closeQuestion = (): void => question?.closePanel();

/** Opens the session hub: from now on the server is heard, and what breaks finds its way back. */
export const openSession = (): void => {
  NetManager.hooks = {
    isLogin: () => um().getIsLogin(),
    // The player's room type is set as soon as a seat is asked for, while he still stands in the
    // hall. Only `atRoom` tells that the connection is a room's, so 0 stands for the hall until
    // then.
    roomType: () => (session.atRoom ? um().getRoomType() : 0),
    giveUp: () => {
      reLogin();
      versionInfo();
    },
    askToReconnect: (reconnect) => {
      // An earlier question goes first, or two would lie over each other and the older could no
      // longer be closed from here.
      closeQuestion();
      // Nothing that was asked before is answered any more.
      UIUtil.closeLoading();
      question = openConfirm(null, reconnect, null, Language.getText(CONNECTION_LOST), 'center', false);
      question.setOneOkBtnLabel('点击重新连接');
    },
    backInHall: reConnect2Server,
    backInRoom: reConnect2Room,
    // Whatever counts on the old line ends here. The countdown to a boss, for one, would otherwise
    // run on and send its ChangeRoom. An entry from the hall is dropped, while one that has
    // reached a room's server only loses its timer.
    lost: () => {
      Guide.clear();
      stopBossRoom();
      entryBroken();
      reloginBroken();
    },
  };
  // Looks the model up at each saving, not once when the session opens.
  const history = (): HistoryModel => Director.getModelByKey(HistoryModel);
  SoundMgr.hooks = {
    tip: (languageId) => {
      popTips(Language.getText(languageId));
    },
    saveMusic: (on) => history().setBackSound(on),
    saveEffects: (on) => history().setEffectSound(on),
  };
  // One wait serves the whole app: `clearTimeout` ends what `checkTimeout` began, whoever called
  // it.
  const waiting = new Waiting();
  App.checkTimeout = (onTimeout) => waiting.begin(onTimeout);
  App.clearTimeout = () => waiting.end();
  // A new scene means that a way was found, so the question has no more use.
  Director.beforeScene(closeQuestion);
  Director.beforeScene(answered);
  // Lets code that knows only CONFIG send the player to a room.
  CONFIG.gotoRoom = gotoRoom;
  listPushes();
  hearPushes();
};
