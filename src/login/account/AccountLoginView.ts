/*
 * Runs one panel that logs in, creates an account, resets a password or looks up the accounts of a
 * phone. The mode decides which of three groups is visible; creating and resetting share one. A
 * form is checked locally first and a fault is shown as a tip; then begin must accept the request
 * before it goes out. Answers come back through the mediator, which calls the public methods here.
 * A request has to finish through endRequest, or the loading screen stays up and later taps are
 * dropped.
 */
import { CONFIG } from '../../core/CONFIG';
import { NetManager } from '../../core/net/NetManager';
import { SocketManager } from '../../core/net/SocketManager';
import { PanelView } from '../../core/screens/PanelView';
import * as GlobalManager from '../../core/session/GlobalManager';
import { Order } from '../../core/session/orders';
import { QDModel } from '../../core/session/QDModel';
import { emptied } from '../../core/text/EditText';
import { popTips } from '../../core/ui/tips';
import * as UIUtil from '../../core/ui/UIUtil';
import { DARKENS } from '../../core/ui/UIWrap';
import { VerifyUtils } from '../../core/util/VerifyUtils';
import { AppMsg, MsgActionDefine } from '../../proto';
import { AccountLoginUI } from './AccountLoginUI';
import { ForgetAccountLoginItemView } from './ForgetAccountLoginItemView';

const TITLES = { login: '账号登录', forget: '重置密码', create: '创建账号', forgetAccount: '找回账号' };
export type Mode = keyof typeof TITLES;

/**
 * Step between rows of the found list; a row is 64 high, so 6 stays free.
 */
const ROW = 70;
/**
 * Request types as the server gets them; the mediator keys its refusals by the same numbers.
 */
const RESET = 1;
const CREATE = 2;

/** The first thing that is wrong with a form, in words. */
const wrong = (checks: readonly (readonly [wrong: boolean, text: string])[]): string | undefined =>
  checks.find(([isWrong]) => isWrong)?.[1];
/**
 * Taken off its object, so checkStr has to work without `this`.
 */
const is = VerifyUtils.checkStr;

/**
 * The password pattern is looser than in passwordFault: abcdefg, with seven letters, passes here
 * and fails there.
 */
const loginFault = (account: string, password: string): string | undefined =>
  wrong([
    [!account, '账号不能为空'],
    [!is(account, 'name'), '账号格式错误'],
    [!is(password, 'pwd2'), '密码格式错误'],
  ]);
/**
 * Lengths are measured by getStrLength, not in characters: 小丑 has two characters and already
 * reaches the minimum of 4. `form` lets a caller word the last fault differently.
 */
export const nameFault = (name: string, form = '昵称长度在8~16之间，只能包含字母、数字、中文'): string | undefined =>
  wrong([
    [VerifyUtils.getStrLength(name) < 4, '昵称最少需要2位汉字'],
    [VerifyUtils.getStrLength(name) > 16, '昵称不能超过8位汉字'],
    [!is(name, 'name'), form],
  ]);
/**
 * The pattern is judged before the repeat, so a password that is too short is reported as such
 * even if the two differ as well.
 */
export const passwordFault = (password: string, again: string, differ = '两次输入的密码不同'): string | undefined =>
  wrong([
    [!/^[A-Za-z\d]{8,16}$/.test(password), '请输入8-16位数字或字母的密码'],
    [password !== again, differ],
  ]);

/** Enters, creates or finds again one of the game's own accounts. */
export class AccountLoginView extends PanelView<AccountLoginUI> {
  private readonly pending = new Order(() => UIUtil.closeLoading());
  private found: ForgetAccountLoginItemView[] = [];

  constructor(
    private type: Mode,
    private readonly account = '',
  ) {
    super();
  }

  initView(): void {
    const ui = this.open(new AccountLoginUI());
    // Passing `this` along is what allows methods such as gameInLogin to be handed over unbound.
    const tap = (button: typeof ui.btnStart, run: () => void): void => ui.bindUIClick(button, run, this, ...DARKENS);
    tap(ui.btnStart, this.gameInLogin);
    tap(ui.btnForget, () => this.showByType('forget'));
    tap(ui.btnForgetAccount, () => this.showByType('forgetAccount'));
    tap(ui.btnSure, this.onSureButtonClick);
    tap(ui.btnQuery, this.query);
    for (const button of [ui.closeBtn1, ui.closeBtn2]) tap(button, this.goBack);
    tap(ui.accountClose, () => this.showPart(ui.phoneView));
    tap(ui.accountViewCloseBtn, () => this.showByType('login'));
    ui.btnSendCode.onAsk = () => this.sendCode(ui.btnSendCode, ui.phoneEdit);
    ui.btnSendAccCode.onAsk = () => this.sendCode(ui.btnSendAccCode, ui.phoneAccEdit);
    // The two login fields are left out: login_user is filled with the given account instead.
    emptied(ui.nameEdit, ui.phoneEdit, ui.codeEdit, ui.passWordEdit, ui.passwordEdit1, ui.phoneAccEdit, ui.codeAccEdit);
    ui.login_user.text = this.account;
    ui.login_pwd.on('enter', this.gameInLogin, this);
    this.showByType(this.type);
  }

  /**
   * Destroys the rows of an earlier lookup and puts the lookup back to its phone form, so a change
   * of mode never shows old results. Text typed into the fields stays.
   */
  showByType(mode: Mode): void {
    const { ui } = this;
    this.type = mode;
    this.clearFound();
    ui.windowTitle.text = TITLES[mode];
    ui.loginView.visible = mode === 'login';
    ui.forgetView.visible = mode === 'forget' || mode === 'create';
    ui.forgetAccountView.visible = mode === 'forgetAccount';
    this.showPart(ui.phoneView);
  }
  private showPart(shown: AccountLoginUI['phoneView']): void {
    const { phoneView, accountKongView, accountView } = this.ui;
    for (const part of [phoneView, accountKongView, accountView]) part.visible = part === shown;
  }
  private goBack(): void {
    if (this.type === 'create') this.closeView();
    else this.showByType('login');
  }

  // ── Requests ───────────────────────────────────────────────────────────────

  private begin(): boolean {
    if (!this.pending.begin()) return false;
    UIUtil.startLoading();
    return true;
  }
  endRequest(): void {
    this.pending.end();
  }

  private gameInLogin(): void {
    // A field that nobody has touched counts with what stands in it.
    const { login_user, login_pwd } = this.ui;
    const [account, password] = [login_user.text || login_user.prompt, login_pwd.text];
    const fault = loginFault(account, password);
    if (fault) popTips(fault);
    // begin must come second: it starts the loading screen, which a faulty form must not do.
    if (fault || !this.begin()) return;
    // The id and key of an earlier account are cleared so that they don't go along with the name
    // just typed.
    CONFIG.USER_ID = 0;
    CONFIG.ACCOUNT = account;
    CONFIG.PASSWORD = password;
    CONFIG.LSK = '';
    if (!QDModel.qd.isLogin) QDModel.qd.login();
    this.enterMainView();
  }
  private onSureButtonClick(): void {
    const { ui } = this;
    const [username, phone, code, psw] = [ui.nameEdit.text, ui.phoneEdit.text, ui.codeEdit.text, ui.passWordEdit.text];
    // `??` stops at the first fault, so the order of these lines is the order in which the player
    // hears of them. An empty phone field answers with its own prompt.
    const fault =
      nameFault(username) ??
      (phone ? undefined : ui.phoneEdit.prompt) ??
      (is(code, 'code') ? undefined : '请输入正确的验证码') ??
      passwordFault(psw, ui.passwordEdit1.text);
    if (fault) popTips(fault);
    if (fault || !this.begin()) return;
    const type = this.type === 'create' ? CREATE : RESET;
    // Built before the callback runs, so it holds the form as it stood at the tap. The code stays
    // text, and 0123 keeps its leading zero.
    const request = new AppMsg.AccountReq({ type, phone, code, psw, username, platformid: QDModel.qd.getCannelID() });
    GlobalManager.sendMsg(() => NetManager.send(request, MsgActionDefine.AccountReq));
  }
  private query(): void {
    const { phoneAccEdit, codeAccEdit } = this.ui;
    const fault = phoneAccEdit.text ? undefined : phoneAccEdit.prompt;
    if (fault || !is(codeAccEdit.text, 'code')) {
      popTips(fault ?? '请输入正确的验证码');
      return;
    }
    if (!this.begin()) return;
    // Here the code travels as a number: 0123 becomes 123.
    const request = new AppMsg.VerifyBackAccountReq({ phone: phoneAccEdit.text, code: Number(codeAccEdit.text) });
    GlobalManager.sendMsg(() => NetManager.send(request, MsgActionDefine.VerifyBackAccountReq));
  }
  private sendCode(button: AccountLoginUI['btnSendCode'], phone: AccountLoginUI['phoneEdit']): void {
    // While the button is counting, even an empty phone field goes to send, which leaves the reply
    // to the button.
    if (phone.text || button.counts) button.send(phone.text);
    else popTips(phone.prompt);
  }

  /** Hands the account over to the login. */
  enterMainView(): void {
    // The request ends whether or not the login worked. After an account was created this runs
    // without a begin, so an end with nothing pending is a normal case.
    GlobalManager.login2hall((ok) => {
      this.endRequest();
      // The next try connects anew.
      if (!ok) SocketManager.resetSocket();
    });
  }

  // ── Accounts that a phone has ──────────────────────────────────────────────

  verifyBackAccount({ list }: AppMsg.VerifyBackAccountRes): void {
    const { ui } = this;
    this.endRequest();
    // The phone and code stay in their fields here, so the player can go back and correct them.
    if (!list.length) {
      this.showPart(ui.accountKongView);
      return;
    }
    this.clearFound();
    ui.phoneAccEdit.text = ui.codeAccEdit.text = '';
    this.showPart(ui.accountView);
    // Rows stand at 0, 70, 140 and so on. They are kept in `found` because clearFound is what
    // destroys them.
    this.found = list.map((info, i) => {
      const item = new ForgetAccountLoginItemView(info);
      item.y = ROW * i;
      return ui.scrollGroup.addChild(item);
    });
  }
  forgetAccountToLogin(name: string): void {
    // This destroys the found rows, among them the one whose tap led here, so that row must do
    // nothing more after it has sent its name.
    this.showByType('login');
    this.ui.login_user.text = name;
    // What was typed before belongs to another account, and can't be seen.
    this.ui.login_pwd.text = '';
  }
  private clearFound(): void {
    for (const item of this.found) item.destroy();
    this.found = [];
  }

  override destroy(): void {
    this.endRequest();
    this.clearFound();
    // The `?.` covers a panel that is destroyed before initView has opened its ui.
    for (const button of [this.ui?.btnSendCode, this.ui?.btnSendAccCode]) button?.stop();
    super.destroy();
  }
}
