/*
 * Leads the player from consent and choice of account into the hall. `initView` either starts the
 * login by itself behind a picture or shows the controls; both ways go on through `startGame`,
 * `qdLogin` and `loginHall`. `agreeXY` mirrors the stored consent and guards the start button.
 * `search` holds the lookup of a forgotten account, which `qdLogin` waits for before it logs in.
 * When the hall cannot be entered, the player ends up at the controls.
 */
import { RequesetRoomState } from '../config/enums/status';
import { App } from '../core/App';
import { DBFactory } from '../core/armature/DBFactory';
import { CONFIG } from '../core/CONFIG';
import { Log } from '../core/Log';
import { type AccountRecord, CacheModel } from '../core/model/CacheModel';
import { HttpManager } from '../core/net/HttpManager';
import { SocketManager } from '../core/net/SocketManager';
import { ResUtils } from '../core/res/ResUtils';
import { Director } from '../core/screens/Director';
import { FullView } from '../core/screens/FullView';
import * as GlobalManager from '../core/session/GlobalManager';
import { findAccount } from '../core/session/lastAccount';
import { QDModel } from '../core/session/QDModel';
import { askPlayer } from '../core/ui/dialogs';
import { fitText } from '../core/ui/fitText';
import { openRules } from '../core/ui/RuleView';
import { popTips } from '../core/ui/tips';
import * as UIUtil from '../core/ui/UIUtil';
import { DARKENS } from '../core/ui/UIWrap';
import { Picture, stage } from '../engine/display';
import { AgreeView } from './AgreeView';
import { AccountListView } from './account/AccountListView';
import { AccountLoginMediator } from './account/AccountLoginMediator';
import { AccountLoginView } from './account/AccountLoginView';
import { FishLoginUI } from './FishLoginUI';

const START = 'ksyx';

/** The scene between the start of the client and the hall: who plays, and whether the rules are accepted. */
export class LoginView extends FullView {
  private readonly cache = Director.getModelByKey(CacheModel);
  private agreeXY = false;
  private ui?: FishLoginUI;
  private listView?: AccountListView;
  private agree?: AgreeView;
  /** For the account of a page that has forgotten it. */
  private search?: Promise<void>;

  constructor(private readonly isFirst = false) {
    super();
  }

  initView(): void {
    GlobalManager.closeLoadHallUI();
    this.agreeXY = this.cache.getAgreeXY() === 1;
    // All three must hold: the consent is stored, this is the first opening and `pLogin` is set.
    // Otherwise the player gets the controls and starts by hand.
    if (this.agreeXY && this.isFirst && QDModel.qd.pLogin) {
      this.showPicture();
      this.startGame();
      return;
    }
    this.showControls();
  }

  /** Without controls: the login runs by itself. */
  private showPicture(): void {
    const picture = this.addChild(new Picture('loading_bg_jpg'));
    picture.pivot.set(640, 288);
    picture.position.set(stage.width / 2, stage.height / 2);
    // Covers the stage without ever shrinking the picture. On a stage of 1600 by 720 both ratios
    // are 1.25, so that is the scale; on a smaller stage it remains 1.
    picture.scale.set(Math.max(1, stage.width / 1280, stage.height / 576));
  }
  private showControls(): void {
    // Takes away the picture of an automatic login, since this also runs after such a login has
    // failed.
    this.removeChildren();
    GlobalManager.um().setRoomType(RequesetRoomState.HALL);
    const ui = this.addChild(new FishLoginUI());
    this.ui = ui;
    ui.coverByBg();
    const start = ui.btnLogin.addChild(DBFactory.instance.creatArmature(START, START, START));
    // The animation lies on top of the button's area and must not catch the taps meant for it. Its
    // place, 160 and 66, is the middle of the 320 by 132 button.
    start.eventMode = 'none';
    start.position.set(160, 66);
    start.play('idle', 0);
    ui.bindUIClick(ui.btnLogin, this.onStart, this);
    ui.bindUIClick(ui.btnChange, this.showAccounts, this);
    ui.bindUIClick(ui.btnNickLogin, () => this.openAccountPanel('login'));
    ui.bindUIClick(ui.btnNotice, () => CONFIG.openNotice());
    ui.bindUIClick(ui.btnKF, () => CONFIG.openKFView());
    ui.bindUIClick(ui.tipsBtn, this.showAdvice, this, ...DARKENS);
    ui.agreeBtn.eventMode = 'static';
    ui.agreeBtn.on('pointertap', this.onClickBtnAgree, this);
    ui.versionLab.text = `v:${QDModel.qd.getCannelID()}.${App.VERSION}`;
    // Called without a callback, so this does not lead on to `loginHall`; the start button does
    // that.
    if (this.agreeXY && QDModel.qd.autoLogin) QDModel.qd.login();
    // Shows what the device knows right away; the search may add a name later and calls this
    // again.
    this.setAccountInfo();
    // Later its answer would stand behind the art of ponds.
    this.search = findAccount();
    this.search?.then(
      () => this.setAccountInfo(),
      () => {
        // Forgetting the failed search lets `qdLogin` begin a new one instead of waiting on a
        // promise that has already been rejected.
        this.search = undefined;
      },
    );
    // Comes last, so the question lies above the controls added before it.
    if (!this.agreeXY) this.onClickBtnAgree();
  }

  // ── What it shows ──────────────────────────────────────────────────────────

  setAccountInfo(): void {
    const { ui } = this;
    // There is nothing to fill while the automatic login shows its picture.
    if (!ui) return;
    this.setAgreeXY(this.agreeXY);
    const own = QDModel.mySelf();
    const name = this.cache.getCurRecord()?.userName ?? '';
    ui.btnNickLogin.visible = ui.btnChange.visible = own;
    ui.accountGroup.visible = own && name !== '';
    // The strip is 330 wide, which leaves 282 for the name.
    fitText(ui.accountLab, name, 26, ui.accountGroup.width - 48);
  }
  setAgreeXY(flag: boolean): void {
    this.agreeXY = flag;
    Log.info(`是否同意:${flag}`);
    // The flag is kept even when there are no controls to show it.
    this.ui?.agreeInfoSelect(flag);
  }
  freshListView(): void {
    // A list that is not on the screen is left alone, as `showAccounts` reads the records again
    // before it opens.
    if (this.listView?.parent) this.listView.setAccountList();
  }
  closeAcountListView(): void {
    this.listView?.removeFromParent();
  }
  selectAccount(record: AccountRecord): void {
    // Has to precede the next line, which takes the name from the current record.
    this.cache.swapRecord(record);
    this.setAccountInfo();
    this.closeAcountListView();
  }

  // ── What is tapped ─────────────────────────────────────────────────────────

  private onStart(): void {
    if (this.agreeXY) this.startGame();
    else popTips('未同意用户协议和隐私保护政策不能进行游戏');
  }
  private showAccounts(): void {
    // A new list reads the records in its own constructor, so only an existing one is refreshed.
    // That is why this stands before the `??=`.
    if (this.listView) this.listView.setAccountList();
    this.listView ??= new AccountListView();
    this.addChild(this.listView);
  }
  openAccountPanel(mode: 'login' | 'create', account?: string): void {
    Director.pushView(new AccountLoginMediator(new AccountLoginView(mode, account)));
  }
  /** His key opens the account no more; he still can, and nobody else takes its place without being asked. */
  tellExpired(account: string): void {
    const text = `“${account}”的登录信息已过期，\n请用密码重新登录，没有密码请联系客服。`;
    const dialog = askPlayer(text, () => this.openAccountPanel('login', account));
    dialog.setOkBtnLabel('去登录');
    dialog.setCancelBtnLabel('新游客');
    // The cancel button is the choice of a new guest; the expired account is given up only when
    // the player asks for that.
    dialog.setNOCallFun(() => this.enterAsGuest());
  }
  private enterAsGuest(): void {
    // Empties the whole identity, so the login that follows carries nothing of the expired
    // account. It goes straight to `loginHall`, because a search would only look for an account
    // again.
    Object.assign(CONFIG, { USER_ID: 0, ACCOUNT: '', PASSWORD: '', LSK: '' });
    this.loginHall();
  }
  private onClickBtnAgree(): void {
    // Same order as for the list: a new view shows itself when it is built, an old one has to be
    // told.
    if (this.agree) this.agree.show();
    this.agree ??= new AgreeView();
    this.addChild(this.agree);
  }
  private showAdvice(): void {
    // The picture is created in the callback, once its image has been loaded.
    ResUtils.loadResSingle('login_cadpainfo_png', () => openRules(new Picture('login_cadpainfo_png')));
  }

  // ── The way into the hall ──────────────────────────────────────────────────

  startGame(): void {
    this.agree?.removeFromParent();
    this.qdLogin();
  }
  qdLogin(): void {
    UIUtil.startLoading();
    const { qd } = QDModel;
    const next = (): void => this.loginHall();
    // Both branches end in `next`; a channel that is already logged in skips its login.
    const start = (): void => (qd.isLogin ? qd.startGame(next) : qd.login(next));
    // Reuses a search begun with the controls, whether it is still running or done. In the
    // automatic login there is none yet, so it starts here. Without any promise the login goes
    // ahead at once.
    this.search ??= findAccount();
    if (!this.search) {
      start();
      return;
    }
    // A new guest must not take the place of an account that is only out of reach.
    this.search.then(start, () => {
      // The login is not started here. With the search cleared, the next tap on start tries again
      // from the beginning.
      this.search = undefined;
      GlobalManager.versionInfo();
    });
  }
  loginHall(): void {
    UIUtil.startLoading();
    GlobalManager.login2hall((ok) => {
      if (ok) return;
      SocketManager.resetSocket();
      // Only the automatic login gets here without controls; after a manual start they are still
      // in place.
      if (!this.ui) this.showControls();
    });
  }

  override destroy(): void {
    super.destroy();
    this.listView?.destroy();
    this.agree?.destroy();
    this.ui?.destroy();
    // Late notifications or answers may still call the methods above, and their checks then find
    // nothing to touch.
    this.listView = this.agree = this.ui = undefined;
    this.removeFromParent();
    HttpManager.getInstance().destroy();
  }
}
