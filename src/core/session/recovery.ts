import { RequesetRoomState } from '../../config/enums/status';
import { getTimer } from '../../engine/clock';
import { clearTimer, setTimer } from '../../engine/ticker';
import { AppMsg, MsgActionDefine } from '../../proto';
import { CONFIG } from '../CONFIG';
import { Guide } from '../guide/Guide';
import { Log } from '../Log';
import { HDModel } from '../model/HDModel';
import { BingoModel } from '../model/lotteries';
import { RoomModel } from '../model/RoomModel';
import { NotifyEnum } from '../NotifyEnum';
import { MessageDispatcher } from '../net/MessageDispatcher';
import { NetManager } from '../net/NetManager';
import { SocketManager } from '../net/SocketManager';
import { _Notification_ } from '../notify';
import { Director } from '../screens/Director';
import { SoundMgr } from '../sound/SoundMgr';
import { closeDialogs, tellPlayer } from '../ui/dialogs';
import { gains } from '../ui/gains';
import { popTips } from '../ui/tips';
import * as UIUtil from '../ui/UIUtil';
import { stopBossRoom } from './bossRoom';
import { endEntry, entryBroken } from './entry';
import { reconnect, showScene } from './hall';
import { keepAccount } from './lastAccount';
import { closeLoadHallUI, closeLoadRoomUI } from './loadViews';
import { initItemInfo, refreshLevels, refreshPlayer, setCache, setServerTime, timerFunc, um } from './player';
import { endPurchase } from './purchases';
import { QDModel } from './QDModel';
import { freshSession, hearPushes, scenes, session } from './session';

const PATIENCE = 10_000;
/** Away for longer than this means a new login. */
const LONG_AWAY = 180_000;
/** The place that a login names which comes from a room. */
const FROM_ROOM = 10084;

export const isRefused = ({ state, playerInfo }: AppMsg.LoginRes): boolean =>
  state === 2 || state === 4 || state === 5 || !playerInfo;
/** What a refused login says. */
export const REFUSALS: Readonly<Record<number, string>> = {
  2: '账号不存在或密码错误',
  4: '状态异常，登陆失败',
  5: '账号信息已过期,请重新用昵称登录',
};
export const EXPIRED = 5;
/** Whoever has an account of the game's own can open it again by its name. */
export const tellRefusal = (state: number, account: string): void => {
  if (state === EXPIRED && account && QDModel.mySelf()) _Notification_.send(NotifyEnum.ACCOUNT_EXPIRED, account);
  else popTips(REFUSALS[state] ?? '登陆失败');
};

// ── Back in the hall ─────────────────────────────────────────────────────────

let answerTimer = -1;
const stopWaiting = (): void => {
  clearTimer(answerTimer);
  answerTimer = -1;
};

export const getRoomid = (): number => FROM_ROOM;
/** Logs the known player in again over a new connection; the answer builds the hall. */
export const reConnect2Server = (): void => {
  Log.info('退到了大厅');
  const player = um();
  session.atRoom = false;
  // The last player is still known on the login screen, where the app may also go away and come back.
  if (!player.getIsLogin() || !player.getUserId() || !player.getAccount()) return;
  // A room that was left on the way to another has nobody who listens any more.
  if (!MessageDispatcher.hasByType(MsgActionDefine.LoginRes)) addReconnectListener();
  const request = new AppMsg.LoginReq({
    userId: player.getUserId(),
    account: player.getAccount(),
    platformId: QDModel.qd.getCannelID(),
    password: '',
    lsk: player.getLsk(),
    roomId: getRoomid(),
    isFromQuit: 1,
  });
  NetManager.send(request, MsgActionDefine.LoginReq);
  stopWaiting();
  answerTimer = setTimer(loginAnew, PATIENCE);
};
/** The wait for an answer ends with its connection: the next one asks again. */
export const reloginBroken = stopWaiting;

/** Takes the next login answer as that of a player who comes back. */
export const addReconnectListener = (): void => MessageDispatcher.register(MsgActionDefine.LoginRes, reloginBack);
const reloginBack = (answer: AppMsg.LoginRes): void => {
  stopWaiting();
  MessageDispatcher.unregister(MsgActionDefine.LoginRes);
  const { playerInfo } = answer;
  if (isRefused(answer) || !playerInfo) {
    const account = um().getAccount();
    reLogin();
    tellRefusal(answer.state, account);
    return;
  }
  NetManager.reconnNum = 0;
  const player = um();
  refreshPlayer(answer, playerInfo);
  refreshLevels(playerInfo);
  initItemInfo(answer.itemInfo, player);
  CONFIG.openGuide = player.getGuideID() >= 0;
  setCache(player.getUserName(), player.getUserId(), player.getLsk(), player.getPhone());
  keepAccount(player.getLsk());
  setServerTime(Number(answer.systemTime));
  endEntry();
  UIUtil.closeLoading();
  reconnect();
  if (session.reason) popTips(session.reason);
  session.reason = '';
  timerFunc();
  Director.getModelByKey(RoomModel).clearRoom();
  session.roomInfoMsg = undefined;
};

// ── A new login ──────────────────────────────────────────────────────────────

/** Ends the session and shows the login screen. */
export const reLogin = (): void => {
  clearAllGameData();
  um().setIsLogin(false);
  showScene(scenes.login(false));
};

/** The same for a player who did nothing to end it, and reads why. */
const loginAnew = (): void => {
  reLogin();
  tellPlayer('网络连接断开,请重新登陆');
};

/** Leaves nothing of the old session: no connection, no timer, nobody who listens. */
export const clearAllGameData = (): void => {
  Guide.clear();
  QDModel.qd.clearEvent();
  SoundMgr.clearBGMSoung();
  SocketManager.resetSocket();
  NetManager.clearTimerFlag();
  NetManager.reconning = false;
  stopWaiting();
  endEntry();
  stopBossRoom();
  closeLoadRoomUI();
  closeLoadHallUI();
  UIUtil.closeLoading();
  endPurchase();
  closeDialogs();
  _Notification_.removeAll();
  MessageDispatcher.removeAll();
  Director.clearAllModel();
  clearTimer(session.heartTimer);
  clearTimer(session.loginTimer);
  freshSession();
  hearPushes();
  SocketManager._socket = null;
  CONFIG.delayPopShop = false;
  CONFIG.USER_ID = 0;
  CONFIG.ACCOUNT = '';
  CONFIG.PASSWORD = '';
  CONFIG.LSK = '';
  gains.isGainShowIng = false;
};

// ── The app comes back ───────────────────────────────────────────────────────

export const setOutTime = (ms: number): void => {
  session.outTime = ms;
};
/** Finds the way back after a pause, or after a purchase whose result has to be asked for. */
export const resetGame = (fromPay = false): void => {
  QDModel.resetGame(fromPay);
  if (SocketManager.isNull()) return;
  const away = getTimer() - session.outTime;
  session.outTime = 0;
  if (!fromPay && away >= LONG_AWAY) {
    loginAnew();
    return;
  }
  if (CONFIG.isQkDeactivate) {
    CONFIG.isQkDeactivate = false;
    return;
  }
  SocketManager.resetSocket();
  Director.getModelByKey(BingoModel).clear();
  if (session.atRoom && um().getRoomType() !== RequesetRoomState.HALL) {
    NetManager.reconnect(fromPay);
    return;
  }
  entryBroken();
  Director.getModelByKey(HDModel).clear();
  NetManager.reconnHall();
};
