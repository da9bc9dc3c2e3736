/*
 * Swaps the phone bound to the current account. The view collects a code sent to the old number,
 * the new number and a code sent to that one, checks them locally and sends one request. The
 * mediator takes the server's answer, writes the new number to the account record and the user
 * model, tells the profile to redraw and closes the view. Both share the view's `pending` order:
 * the view begins it before sending, and the mediator ends it when the answer comes.
 */
import { button, cross, field, panel, words } from '../../core/kit';
import { type AccountRecord, CacheModel } from '../../core/model/CacheModel';
import { UserModel } from '../../core/model/UserModel';
import { NotifyEnum } from '../../core/NotifyEnum';
import { MessageDispatcher } from '../../core/net/MessageDispatcher';
import { NetManager } from '../../core/net/NetManager';
import { _Notification_ } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { PanelMediator } from '../../core/screens/PanelMediator';
import { PanelView } from '../../core/screens/PanelView';
import * as GlobalManager from '../../core/session/GlobalManager';
import { Order } from '../../core/session/orders';
import { emptied } from '../../core/text/EditText';
import { UIBase } from '../../core/UIBase';
import { popTips } from '../../core/ui/tips';
import { VerifyUtils } from '../../core/util/VerifyUtils';
import { own, skinned } from '../../engine/skin';
import { AppMsg, MsgActionDefine } from '../../proto';
import { CodeButton } from '../CodeButton';

const LINE = 74;
const TOP = 84;
const named = (text: string, line: number) => words(text, { x: 60, y: TOP + 17 + line * LINE, size: 26 });
const at = (line: number, width = 490) => ({ x: 190, y: TOP + line * LINE, width });
const codeAt = (line: number) => own(() => new CodeButton(), { x: 510, y: TOP + line * LINE });
const code = { prompt: '请输入验证码', maxLength: 4, keys: 'numeric' } as const;

const UNBindAcountSkin = panel('更换手机', 740, 520, {
  oldTitle: named('原手机号', 0),
  phoneLab: words('', { x: 190, y: TOP + 16, size: 28, bold: true, color: 0xffe27a }),
  oldCode: named('验证码', 1),
  codeEdit: field({ ...at(1, 306), ...code }),
  btnSendCode: codeAt(1),
  newTitle: named('新手机号', 2),
  phoneEdit: field({ ...at(2), prompt: '请输入你要绑定的手机号', maxLength: 11, keys: 'tel' }),
  newCode: named('验证码', 3),
  codeNewEdit: field({ ...at(3, 306), ...code }),
  btnSendNewCode: codeAt(3),
  btnSure: button('确定', { centerX: 0, bottom: 36, width: 240 }),
  closeBtn: cross,
});
class UNBindUI extends skinned(UNBindAcountSkin, UIBase) {}

/** Moves the account from one phone to another; codes prove both. */
export class UNBindView extends PanelView<UNBindUI> {
  /**
   * Read once, when the view is made, and used to refuse the number already bound. Without a
   * record that comparison never matches.
   */
  private readonly record: AccountRecord | undefined = Director.getModelByKey(CacheModel).getCurRecord();
  readonly pending = new Order();

  constructor(private readonly phone: string) {
    super();
  }

  initView(): void {
    const ui = this.open(new UNBindUI());
    emptied(ui.phoneEdit, ui.codeEdit, ui.codeNewEdit);
    ui.phoneLab.text = this.phone;
    ui.btnSendCode.onAsk = () => ui.btnSendCode.send(this.phone);
    ui.btnSendNewCode.onAsk = () => {
      const fault = this.phoneFault();
      if (fault) popTips(fault);
      else ui.btnSendNewCode.send(ui.phoneEdit.text);
    };
    ui.bindUIClick(ui.btnSure, this.confirm, this);
  }
  /**
   * Returns the message to show, or undefined if the number may be used. Asking for the new
   * phone's code and confirming both go through it, so the two steps refuse the same numbers.
   */
  private phoneFault(): string | undefined {
    const phone = this.ui.phoneEdit.text;
    if (!phone) return '请输入你要绑定的手机号';
    return phone === this.record?.phoneid ? '新的手机号已绑定' : undefined;
  }
  private confirm(): void {
    const { phoneEdit, codeEdit, codeNewEdit } = this.ui;
    const codes = [codeEdit.text, codeNewEdit.text].every((text) => VerifyUtils.checkStr(text, 'code'));
    // A fault in the number wins over one in the codes, so the player sees one message at a time.
    const fault = this.phoneFault() ?? (codes ? undefined : '请输入正确的验证码');
    if (fault) popTips(fault);
    // The order is begun only after the checks pass, so a refused input doesn't occupy it. If
    // `begin()` returns false, nothing is sent.
    if (fault || !this.pending.begin()) return;
    GlobalManager.sendMsg(() => {
      // The name is looked up when this callback runs, not at the tap, so it comes from the record
      // current at that moment.
      const username = Director.getModelByKey(CacheModel).getCurRecord()?.userName;
      if (!username) {
        // No request goes out on this path, so no answer will end the order; it has to be ended
        // here for the player to try again.
        this.pending.end();
        popTips('游戏账号数据不存在');
        return;
      }
      const request = new AppMsg.UnBindPhoneReq({
        phone: this.phone,
        code: codeEdit.text,
        newphone: phoneEdit.text,
        newcode: codeNewEdit.text,
        username,
      });
      NetManager.send(request, MsgActionDefine.UnBindPhoneReq);
    });
  }
  done(): void {
    this.leave();
  }

  /**
   * May run before `initView` has opened the interface, hence the optional calls on `ui`.
   */
  override destroy(): void {
    this.pending.end();
    this.ui?.btnSendCode.stop();
    this.ui?.btnSendNewCode.stop();
    super.destroy();
  }
}

export class UNBindMediator extends PanelMediator<UNBindView> {
  constructor(view: UNBindView) {
    super(view, 'UNBindMediator');
  }
  override init(): void {
    MessageDispatcher.register(MsgActionDefine.UnBindPhoneRes, this.answer);
  }
  override destroy(): void {
    MessageDispatcher.unregister(MsgActionDefine.UnBindPhoneRes);
    super.destroy();
  }
  /**
   * An arrow field keeps `this` when handed to the dispatcher. The order ends before the result is
   * looked at, so after a failure the panel stays open and can be sent again; 1 is the success
   * code.
   */
  private readonly answer = ({ code: result, phone }: AppMsg.UnBindPhoneRes): void => {
    const view = this.getView();
    view.pending.end();
    if (result !== 1) {
      popTips('改绑手机失败');
      return;
    }
    const cache = this.getModel(CacheModel);
    const record = cache.getCurRecord();
    if (record) cache.fixRecord({ ...record, phoneid: phone });
    this.getModel(UserModel).setPhone(phone);
    popTips('改绑手机成功');
    // Must follow `setPhone`: the profile redraws its phone row from the user model on this
    // notice.
    _Notification_.send(NotifyEnum.FRESH_USERINFO);
    view.done();
  };
}
