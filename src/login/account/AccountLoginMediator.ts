/*
 * Carries the server's answers, and one notification, to the account panel. init registers a
 * handler for two message ids and subscribes to a notification that brings an account name;
 * destroy unregisters the same two ids. An answer about creating or resetting first ends the
 * pending request. A refusal then drops the connection and shows a tip, while a success pops the
 * panel, passes the account to the cache and, if it was just created, goes on to log in.
 */
import { CONFIG } from '../../core/CONFIG';
import { type AccountRecord, CacheModel } from '../../core/model/CacheModel';
import { NotifyEnum } from '../../core/NotifyEnum';
import { MessageDispatcher } from '../../core/net/MessageDispatcher';
import { SocketManager } from '../../core/net/SocketManager';
import { _Notification_ } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { PanelMediator } from '../../core/screens/PanelMediator';
import { popTips } from '../../core/ui/tips';
import { type AppMsg, MsgActionDefine } from '../../proto';
import type { AccountLoginView } from './AccountLoginView';

const DONE = 1;
const CREATED = 2;
/**
 * Looked up by request type, then by answer code: type 1 with code 5 gives 验证码错误, while type 1
 * with code 3 isn't listed and gives 密码重置失败.
 */
const REFUSALS: Readonly<Record<number, { otherwise: string; [code: number]: string }>> = {
  1: { 2: '账号不存在', 4: '请输入绑定的手机号', 5: '验证码错误', otherwise: '密码重置失败' },
  2: { 3: '角色名重复或包含敏感字', 5: '验证码错误', otherwise: '创建账号失败' },
};

/** Takes the server's answers to the account panel. */
export class AccountLoginMediator extends PanelMediator<AccountLoginView> {
  constructor(view: AccountLoginView) {
    super(view, 'AccountLoginMediator');
  }

  override init(): void {
    const view = this.getView();
    MessageDispatcher.register(MsgActionDefine.AccountRes, this.accountResBack);
    MessageDispatcher.register(MsgActionDefine.VerifyBackAccountRes, (answer: AppMsg.VerifyBackAccountRes) =>
      view.verifyBackAccount(answer),
    );
    this.subscrib(NotifyEnum.FORGETACCOUNT_LOGIN, (name: string) => view.forgetAccountToLogin(name));
  }
  override destroy(): void {
    MessageDispatcher.unregister(MsgActionDefine.AccountRes);
    MessageDispatcher.unregister(MsgActionDefine.VerifyBackAccountRes);
    super.destroy();
  }

  /**
   * An arrow field, so `this` holds when the dispatcher calls it as a bare function.
   */
  private readonly accountResBack = ({ type, code, username, useid, phone, lsk }: AppMsg.AccountRes): void => {
    const view = this.getView();
    view.endRequest();
    if (code !== DONE) {
      CONFIG.ACCOUNT = CONFIG.PASSWORD = CONFIG.LSK = '';
      SocketManager.resetSocket();
      // A type without a table of its own falls back to the wording for creating.
      const refusals = REFUSALS[type] ?? REFUSALS[CREATED];
      popTips(refusals[code] ?? refusals.otherwise);
      return;
    }
    const record: AccountRecord = { userName: username, userid: useid, phoneid: phone, lsk };
    const cache = this.getModel(CacheModel);
    Director.popView();
    // A reset stops here: the player still has to log in with the new password.
    if (type !== CREATED) {
      popTips('密码重置成功');
      cache.fixRecord(record);
      return;
    }
    cache.addRecord(record);
    CONFIG.resetAccount();
    // The panel is popped by now, which is fine because enterMainView reads nothing from its ui.
    view.enterMainView();
    _Notification_.send(NotifyEnum.SELECT_ACCOUNT_ITEM, record);
  };
}
