/*
 * Turns what the server says unasked into dialogs, red marks, notifications or a change of scene.
 * commonStatus looks the code up in ACTIONS and hands the message text to the function found
 * there; a code without an entry does nothing. commonErr ends the wait for an answer and shows a
 * short tip if the error has a text. The entries keep no state of their own but write to the
 * session's models, CONFIG and gains.
 */
import { CommonEnum as Code } from '../../config/enums/status';
import type { Run } from '../../config/table';
import type { AppMsg } from '../../proto';
import { CONFIG } from '../CONFIG';
import { BossModel } from '../model/BossModel';
import { GiftCenterModel } from '../model/GiftCenterModel';
import { KFModel } from '../model/KFModel';
import { ReBateModel } from '../model/lotteries';
import { NotifyEnum } from '../NotifyEnum';
import { _Notification_ } from '../notify';
import { Director } from '../screens/Director';
import { askPlayer, tellPlayer } from '../ui/dialogs';
import { gains } from '../ui/gains';
import { RedTipsUitls } from '../ui/RedTipsUitls';
import { popTips } from '../ui/tips';
import * as UIUtil from '../ui/UIUtil';
import { readJson } from '../util/json';
import { backToHall } from './entry';
import { reconnect } from './hall';
import { answered } from './orders';
import { um } from './player';
import { QDModel } from './QDModel';
import { reLogin, resetGame } from './recovery';
import { session } from './session';

const say = (text: string): void => {
  tellPlayer(text);
};
/**
 * Taken out of its object, so it is called without this and must not come to depend on it.
 */
const { refresh } = RedTipsUitls;
const logout = (text: string): void => {
  // Goes first, because the session test expects an older dialog to be gone on the login screen
  // and the reason to stand there alone. Said before it, the text could go the same way.
  reLogin();
  say(text);
};

/** Reads a text that holds data; a damaged one is no reason to stop. */
const data = <T>(text: string, use: (value: T[]) => void): void => {
  const value = readJson<T[]>(text);
  // Valid JSON that is no list, such as {"a":1}, is dropped too. An empty list does reach use, and
  // the elements themselves are not checked.
  if (Array.isArray(value)) use(value);
};
/**
 * Binds the code while the table is built. The message text of these codes is not used.
 */
const guide = (code: number) => (): void => _Notification_.send(NotifyEnum.POP_GUIDE, code);

const ACTIONS: Readonly<Partial<Record<Code, (msg: string) => void>>> = {
  // A hall over a room's connection would get no answers.
  [Code.RECONNECT]: () => (session.atRoom ? backToHall() : reconnect()),
  [Code.SERVER_CLOSED]: (msg) => logout(`服务器维护中,预计${msg}开服`),
  [Code.SYSTEM_TIPS]: (msg) => {
    // Picked out by its wording: only a text that contains these words also takes the loading
    // cover away.
    if (msg.includes('当前持有金币过多')) UIUtil.closeLoading();
    say(msg);
  },
  [Code.REPLACED]: () => logout('您的账号已在其他地方登陆'),
  // The text becomes a number here: '2' gives 2, an empty text gives 0 and other words give NaN.
  [Code.REAL_VERIFI]: (msg) => CONFIG.openRealVerifiConfirm(Number(msg)),
  [Code.LONG_TIME_NO_GUNFIRE]: () => {
    gains.isGainShowIng = false;
    say('您的账号长时间未开炮,系统出于安全考虑将您退到大厅');
  },
  [Code.SYSTEM_KICK_OUT]: logout,
  [Code.AUTO_POP_TIPS]: (msg) => {
    popTips(`引导奖励${msg}金币~`);
  },
  [Code.REBATE_RED]: () => {
    Director.getModelByKey(ReBateModel).setRed(true);
    refresh(RedTipsUitls.REBATE);
  },
  [Code.KILL_BOSS_TIPS]: () => _Notification_.send(NotifyEnum.KILL_BOSS_TIPS),
  [Code.C_LOG_STATUS]: () => {
    Director.getModelByKey(GiftCenterModel).clear();
    resetGame(true);
  },
  [Code.WELFACE_RED]: () => {
    um().setGiftTaskIsGet(0);
    refresh(RedTipsUitls.GIFT);
  },
  [Code.LZ_GUIDE_1]: guide(Code.LZ_GUIDE_1),
  [Code.LZ_GUIDE_2]: guide(Code.LZ_GUIDE_2),
  [Code.LZ_GUIDE_3]: guide(Code.LZ_GUIDE_3),
  [Code.TYPASS_RED]: () => {
    um().setTypassRed(true);
    refresh(RedTipsUitls.TYTT);
  },
  [Code.FGIFT]: () => CONFIG.openFGiftActivity(1),
  [Code.RTOTAL]: (msg) => um().setRTotal(msg),
  [Code.SYSPOP]: (msg) =>
    data<Run>(msg, (runs) => {
      // A run {"text":"A","style":{"textColor":255}} becomes { text: 'A', color: 255 }. Without a
      // style the colour is undefined.
      const text = runs.map(({ text, style }) => ({ text, color: style?.textColor }));
      const dialog = askPlayer(text, () => QDModel.qd.setComent(1));
      dialog.setOkBtnLabel('去升级');
    }),
  [Code.TJHF_RED]: () => {
    CONFIG.tjhfRed = true;
    refresh(RedTipsUitls.TJHF);
  },
  [Code.TJHF_RESET]: () => _Notification_.send(NotifyEnum.TJHF_RESET),
  [Code.TJHF_FIRST]: () => CONFIG.openTjhfGiftView(),
  [Code.FINGER]: (msg) => _Notification_.send(NotifyEnum.SHOW_FINGER, msg),
  [Code.OPEN_KINGTASK]: () => _Notification_.send(NotifyEnum.UNLOCK_NEW_FUN, { type: 'kingtask', end: false }),
  [Code.ML_TASK_IDS]: (msg) => data<number>(msg, (ids) => Director.getModelByKey(BossModel).setMlTaskIds(ids)),
  [Code.KF_MSG]: () => {
    Director.getModelByKey(KFModel).setFresh(true);
    _Notification_.send(NotifyEnum.KF, 'fresh');
  },
  [Code.INTO_ROOM]: () => _Notification_.send(NotifyEnum.OPEN_NEXT_ROOM),
};
/** What the server says outside of any answer. */
export const commonStatus = ({ code, msg }: AppMsg.CommonStatus): void => ACTIONS[code as Code]?.(msg);

const ERRORS: Readonly<Record<number, string>> = {
  11: '道具不足~',
  13: '本月额度已达上限~',
  14: '本期周年庆活动已结束~',
  111: '兑换已达上限~',
};
export const commonErr = ({ errId }: AppMsg.CommonErr): void => {
  // Runs for every error, also one without a text: 11 ends the wait and shows a tip, 12 ends it
  // silently. If it ran only for known errors, the others would leave the player waiting under the
  // loading cover.
  answered();
  UIUtil.closeLoading();
  const text = ERRORS[errId];
  if (text) popTips(text);
};
