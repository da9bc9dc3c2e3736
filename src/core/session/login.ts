/*
 * Takes the player from his account details to the hall, over a connection that may have to be
 * opened first. login2hall registers loginSuccess, sends the request and starts a timer. When the
 * timer runs out, the request goes again over a fresh socket; when an answer comes, it either
 * fills the player and shows the hall or ends in a refusal. Success, refusal and giving up all end
 * in loginOver. The timer and the actions still to be sent are kept in the session, the count of
 * tries here.
 */
import { areSecretsLate } from '../../engine/secrets';
import { clearTimer, setTimer } from '../../engine/ticker';
import { AppMsg, MsgActionDefine } from '../../proto';
import { App } from '../App';
import { CONFIG } from '../CONFIG';
import { BtnShowModel } from '../model/BtnShowModel';
import { HDModel } from '../model/HDModel';
import { KFModel } from '../model/KFModel';
import { RoomModel } from '../model/RoomModel';
import { NotifyEnum } from '../NotifyEnum';
import { MessageDispatcher } from '../net/MessageDispatcher';
import { NetManager } from '../net/NetManager';
import { SocketManager } from '../net/SocketManager';
import { _Notification_ } from '../notify';
import { Director } from '../screens/Director';
import { popTips } from '../ui/tips';
import * as UIUtil from '../ui/UIUtil';
import { tellNoAnswer } from '../ui/waiting';
import { enterFishMain } from './hall';
import { keepAccount } from './lastAccount';
import { initItemInfo, refreshLevels, refreshPlayer, setCache, setServerTime, startHeartbeat, um } from './player';
import { QDModel } from './QDModel';
import { EXPIRED, tellRefusal } from './recovery';
import { loginOver, session } from './session';

const LOGGED_IN = 1;
const NEW_ROLE = 10;
/** An answer that doesn't come in this time is asked for again. */
const PATIENCE = 8000;
const MOST_TRIES = 3;

/** Runs an action over the hall's connection, which is opened first when need be. */
export const sendMsg = (action: () => void, owner?: unknown): void => {
  // Bound to its owner here, because it may run much later, out of the queue.
  const run = (): void => action.call(owner);
  if (NetManager.getConneStaus()) {
    run();
    return;
  }
  session.unsent.push(run);
  // The first action in the queue opens the connection, and later ones just wait for it. If no
  // opening is under way any more, the next action starts one for all of them.
  if (session.unsent.length > 1 && SocketManager.isOpening()) return;
  NetManager.initNet(App.SERVER_IP, App.SERVER_PORT, () => {
    // splice empties the queue before anything runs, so an action that queues another isn't run
    // twice.
    for (const send of session.unsent.splice(0)) send();
  });
};

let tries = 0;
const expectLogin = (): void => {
  clearTimer(session.loginTimer);
  session.loginTimer = setTimer(askAgain, PATIENCE);
};
/** Over a new line: a late answer on the old one would log in somebody else. */
const askAgain = (): void => {
  // Counted from 0, the timer sends again at 1 and 2 and gives up at 3: three requests and 24
  // seconds in all.
  if (++tries >= MOST_TRIES) {
    // From here on a late answer finds no listener and can't bring up the hall after all.
    MessageDispatcher.unregister(MsgActionDefine.LoginRes);
    UIUtil.closeLoading();
    tellNoAnswer();
    loginOver(false);
    return;
  }
  UIUtil.resetLoading();
  SocketManager.resetSocket();
  sendMsg(QDModel.toLogin);
  expectLogin();
};

const refuse = (tell: () => void): void => {
  UIUtil.closeLoading();
  // Must come before the fields are emptied: refuseFor reads the account only when this runs.
  tell();
  CONFIG.ACCOUNT = '';
  CONFIG.PASSWORD = '';
  CONFIG.LSK = '';
  loginOver(false);
};
const refuseFor = (state: number): void => refuse(() => tellRefusal(state, CONFIG.ACCOUNT));

/** Logs the player in; the callback hears whether the hall stands. */
export const login2hall = (callback?: (ok: boolean) => void): void => {
  session.successBack = callback;
  // Without his key nobody comes back, but the device may still hand it out.
  if (CONFIG.USER_ID && !CONFIG.LSK) {
    if (areSecretsLate()) refuse(() => popTips('暂时读不到登录信息，请刷新页面再试'));
    else refuseFor(EXPIRED);
    return;
  }
  // The listener stays registered through all the tries, so a login begun meanwhile must not add a
  // second one.
  if (!MessageDispatcher.hasByType(MsgActionDefine.LoginRes)) {
    MessageDispatcher.register(MsgActionDefine.LoginRes, loginSuccess);
  }
  tries = 0;
  sendMsg(QDModel.toLogin);
  expectLogin();
};

export const loginSuccess = (answer: AppMsg.LoginRes): void => {
  clearTimer(session.loginTimer);
  MessageDispatcher.unregister(MsgActionDefine.LoginRes);
  const { playerInfo, state } = answer;
  // An answer without player data counts as a refusal, even when its state says otherwise.
  if ((state !== LOGGED_IN && state !== NEW_ROLE) || !playerInfo) {
    refuseFor(state);
    return;
  }
  NetManager.reconnNum = 0;
  // Comes before the guide is looked at below, since it sets the guide id for this login.
  initUserData(answer, playerInfo);
  UIUtil.closeLoading();
  keepAccount(answer.lsk);
  QDModel.qd.asyncData(state === NEW_ROLE ? '1' : '2');
  CONFIG.openGuide = um().getGuideID() >= 0;
  enterFishMain();
};

/** Fills the player from the first answer and begins everything that belongs to a session. */
export const initUserData = (answer: AppMsg.LoginRes, info: AppMsg.PlayerInfo): void => {
  const player = um();
  player.init();
  refreshPlayer(answer, info);
  player.setGuideID(answer.newbieGuideId);
  player.setTatolChargeRMB(info.totalChargeRMB);
  player.setTodayFirstLogin(answer.isTodayFirstLogin);
  player.setRegisterTime(answer.registerTime);
  player.setGD(answer.gd);
  player.setSQAutoMoney(Number(answer.sqAutoMoney));
  player.setIsLogin(true);
  // Name and id are read back from the player, so refreshPlayer has to come first.
  const record = setCache(player.getUserName(), player.getUserId(), answer.lsk, answer.phone, true);
  if (!player.getIsReal()) _Notification_.send(NotifyEnum.SELECT_ACCOUNT_ITEM, record);
  setServerTime(Number(answer.systemTime));
  startHeartbeat();
  refreshLevels(info);
  initItemInfo(answer.itemInfo, player);
  Director.getModelByKey(RoomModel).init();
  Director.getModelByKey(BtnShowModel).init();
  Director.getModelByKey(KFModel).clear();
  Director.getModelByKey(HDModel).clear();
};

// ── Small requests ───────────────────────────────────────────────────────────

export const verifyCode = (phone: string): void =>
  sendMsg(() => NetManager.send(new AppMsg.GetVerifyCodeReq({ phone }), MsgActionDefine.GetVerifyCodeReq));

/**
 * Unlike verifyCode, these two don't go through sendMsg, so nothing here opens a connection for
 * them.
 */
export const checkChargeLog = (): void => NetManager.send(new AppMsg.ChargeLogReq(), MsgActionDefine.ChargeLogReq);
export const checkShouji = (): void => NetManager.send(new AppMsg.CollectInitPush(), MsgActionDefine.CollectInitPush);
