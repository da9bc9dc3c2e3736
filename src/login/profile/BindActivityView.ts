/*
 * Shows a panel that binds a phone number and pays a reward for it. The player's award state
 * decides what it offers: normally a form for phone, code and perhaps a password, but only a line
 * of text once the reward waits to be collected. Both cases send the same request, which is held
 * back while an earlier one is open. The mediator takes the answer, ends that order, closes the
 * panel, shows the reward and stores the new login key where one came.
 */
import { T_BindActivity_Table } from '../../config/general';
import { CONFIG } from '../../core/CONFIG';
import { ALL, button, cross, field, panel, well, words } from '../../core/kit';
import { CacheModel } from '../../core/model/CacheModel';
import { UserModel } from '../../core/model/UserModel';
import { NotifyEnum } from '../../core/NotifyEnum';
import { MessageDispatcher } from '../../core/net/MessageDispatcher';
import { NetManager } from '../../core/net/NetManager';
import { _Notification_ } from '../../core/notify';
import { IconUtil } from '../../core/res/IconUtil';
import { Director } from '../../core/screens/Director';
import { PanelMediator } from '../../core/screens/PanelMediator';
import { PanelView } from '../../core/screens/PanelView';
import { Order } from '../../core/session/orders';
import { QDModel } from '../../core/session/QDModel';
import { emptied } from '../../core/text/EditText';
import { UIBase } from '../../core/UIBase';
import { openCommonGainByPos } from '../../core/ui/gains';
import { RedTipsUitls } from '../../core/ui/RedTipsUitls';
import { popTips } from '../../core/ui/tips';
import { Item } from '../../core/util/Item';
import { VerifyUtils } from '../../core/util/VerifyUtils';
import { group, label, own, picture, skinned } from '../../engine/skin';
import { AppMsg, MsgActionDefine } from '../../proto';
import { passwordFault } from '../account/AccountLoginView';
import { CodeButton } from '../CodeButton';

const LINE = 70;
const WAITING = 1;
const TAKEN = 2;
const SLOT = 158;
const named = (text: string, line: number) => words(text, { x: 10, y: 17 + line * LINE, size: 26 });
const at = (line: number, width = 500) => ({ x: 140, y: line * LINE, width });
const inks = { color: 0xfff0ac, promptColor: 0xff8e50 } as const;
const secret = { ...inks, password: true } as const;
/**
 * Slots start at 24 and repeat every 158, so the fourth lies from 498 to 636. In the well of 760 -
 * 100 = 660 this leaves 24 on the right as well.
 */
const slot = (i: number) =>
  group({ x: 24 + SLOT * i, y: 8, width: 138, height: 90 }, picture('cui_row_png', { borders: 16, ...ALL }));
/**
 * One description of icon and count serves the four slots. The names given to them must differ,
 * because the view reads them straight from the ui.
 */
const bmp = picture('', { centerX: 0, top: 4, width: 56, height: 56 });
const lab = label({ centerX: 0, bottom: 4, size: 21, bold: true, color: 0xffffff, outline: 0x17407d });

const BindActivity = panel('绑定手机', 760, 590, {
  awards: well({ left: 50, right: 50, top: 66, height: 106 }).with({
    slot1: slot(0).with({ award1Bmp: bmp, award1Lab: lab }),
    slot2: slot(1).with({ award2Bmp: bmp, award2Lab: lab }),
    slot3: slot(2).with({ award3Bmp: bmp, award3Lab: lab }),
    slot4: slot(3).with({ award4Bmp: bmp, award4Lab: lab }),
  }),
  infoGroup: group({ x: 60, y: 186, width: 640, height: 290 }, named('手机号', 0), named('验证码', 1)).with({
    phoneEdit: field({ ...at(0), ...inks, prompt: '请输入你要绑定的手机号', maxLength: 11, keys: 'tel' }),
    codeEdit: field({ ...at(1, 316), ...inks, prompt: '请输入验证码', maxLength: 4, keys: 'numeric' }),
    btnSendCode: own(() => new CodeButton(), { x: 470, y: LINE }),
    passwrodGroup: group(ALL, named('密码', 2), named('确认密码', 3)).with({
      passWordEdit: field({ ...at(2), prompt: '请输入8-16位数字或字母', ...secret }),
      passwordEdit1: field({ ...at(3), prompt: '请再次输入密码', ...secret }),
    }),
  }),
  tipsLab: words('您的手机号已绑定，点击下方按钮领取奖励~', { centerX: 0, y: 300, size: 28 }),
  btnSure: button('确定', { centerX: 0, bottom: 34, width: 240 }),
  closeBtn: cross,
});
class BindAcvitityUI extends skinned(BindActivity, UIBase) {}

/** Binds a phone to the account, and with it a password: then no device is needed to find it again. */
export class BindActivityView extends PanelView<BindAcvitityUI> {
  private readonly player = Director.getModelByKey(UserModel);
  /**
   * A request goes out only when begin agrees. The mediator ends the order with the answer, and
   * destroy ends it if the panel goes first.
   */
  readonly pending = new Order();
  private get waits(): boolean {
    return this.player.getGetBindAward() === WAITING;
  }

  /**
   * Award state and kind of login are read here once to choose the visible parts; the sure button
   * asks for both again when it is tapped.
   */
  initView(): void {
    const ui = this.open(new BindAcvitityUI());
    ui.infoGroup.visible = !this.waits;
    ui.tipsLab.visible = this.waits;
    ui.passwrodGroup.visible = QDModel.mySelf();
    // Whom a channel logs in has fewer fields: they stand in the middle.
    if (!QDModel.mySelf()) ui.infoGroup.y += LINE;
    emptied(ui.phoneEdit, ui.codeEdit, ui.passWordEdit, ui.passwordEdit1);
    ui.btnSendCode.onAsk = () => this.onSendCodeButtonClick();
    ui.bindUIClick(ui.btnSure, this.onSureButtonClick, this);
    this.createAward();
  }
  /**
   * Joins rewards to slots by their order in the table. With three rewards the fourth icon and
   * count are hidden while the slot's frame stays; a fifth reward would have no place and is not
   * shown.
   */
  createAward(): void {
    const { ui } = this;
    const slots = [
      [ui.award1Bmp, ui.award1Lab],
      [ui.award2Bmp, ui.award2Lab],
      [ui.award3Bmp, ui.award3Lab],
      [ui.award4Bmp, ui.award4Lab],
    ] as const;
    const rewards = T_BindActivity_Table.getAllVo();
    for (const [i, [icon, count]] of slots.entries()) {
      const reward = rewards[i];
      icon.visible = count.visible = reward !== undefined;
      if (!reward) continue;
      icon.key = IconUtil.getPropRes(reward.itemId);
      count.text = `x${CONFIG.reconvertCount(reward.itemId, reward.count)}`;
    }
  }

  onSendCodeButtonClick(): void {
    const { phoneEdit, btnSendCode } = this.ui;
    if (this.isPhone()) btnSendCode.send(phoneEdit.text);
    else popTips('请输入正确的手机号');
  }
  /**
   * Wants exactly eleven digits, the first a 1. The anchors refuse spaces or further characters
   * around the number.
   */
  private isPhone(): boolean {
    return /^1\d{10}$/.test(this.ui.phoneEdit.text);
  }
  /**
   * Collecting a waiting reward needs no input, so an empty request is enough. Otherwise the
   * checks run in the order phone, code, password, and ?? keeps the first fault, so the player
   * reads one message at a time.
   */
  onSureButtonClick(): void {
    const { phoneEdit, codeEdit, passWordEdit, passwordEdit1 } = this.ui;
    if (this.waits) {
      if (this.pending.begin()) NetManager.send(new AppMsg.VerifyReq(), MsgActionDefine.VerifyReq);
      return;
    }
    const own = QDModel.mySelf();
    const fault =
      (this.isPhone() ? undefined : '请输入正确的手机号') ??
      (VerifyUtils.checkStr(codeEdit.text, 'code') ? undefined : '请输入4位数字验证码') ??
      (own ? passwordFault(passWordEdit.text, passwordEdit1.text, '两次输入密码不同') : undefined);
    if (fault) popTips(fault);
    // The fault is tested before begin, so a rejected form never occupies the order and can be
    // corrected and sent at once.
    if (fault || !this.pending.begin()) return;
    const request = new AppMsg.VerifyReq({ phone: phoneEdit.text, code: Number(codeEdit.text) });
    if (own) request.password = passwordEdit1.text;
    NetManager.send(request, MsgActionDefine.VerifyReq);
  }

  /**
   * The ui may not exist yet if the view goes before initView has run, hence the question mark.
   */
  override destroy(): void {
    this.pending.end();
    this.ui?.btnSendCode.stop();
    super.destroy();
  }
}

export class BindMediator extends PanelMediator<BindActivityView> {
  constructor(view: BindActivityView) {
    super(view, 'BindMediator');
  }
  override init(): void {
    // The handler is an arrow field and keeps its this when handed over bare. It stays registered
    // until destroy takes it out.
    MessageDispatcher.register(MsgActionDefine.VerifyRes, this.verifyResBack);
  }
  override destroy(): void {
    MessageDispatcher.unregister(MsgActionDefine.VerifyRes);
    super.destroy();
  }
  /** What comes as the password is the new login key. The totals with the rewards have come before. */
  private readonly verifyResBack = ({ state, phone, password }: AppMsg.VerifyRes): void => {
    // Ended before the state is looked at, so that after a wrong code the player can send again.
    this.getView().pending.end();
    if (state !== 1) {
      popTips('验证码有误~');
      return;
    }
    const player = this.getModel(UserModel);
    this.getView().closeView();
    if (phone) player.setPhone(phone);
    // From here on waits is false. The state is set before the notification and the red mark
    // refresh, so that whoever reads it then finds the new value.
    player.setGetBindAward(TAKEN);
    openCommonGainByPos(
      null,
      T_BindActivity_Table.getAllVo().map(({ itemId, count }) => new Item(itemId, count)),
    );
    _Notification_.send(NotifyEnum.UPDATE_MAIN_DATA, 'activity');
    RedTipsUitls.refresh(RedTipsUitls.BIND);
    const cache = this.getModel(CacheModel);
    const record = cache.getCurRecord();
    // Players logged in by a channel, answers without a password and a missing record leave the
    // stored key as it was.
    if (!QDModel.mySelf() || !password || !record) return;
    // The key is held in three places, the cached record, the player and CONFIG; they have to
    // change together. The spread keeps the record's other fields.
    cache.fixRecord({ ...record, phoneid: phone, lsk: password });
    player.setLsk(password);
    CONFIG.LSK = password;
  };
}
