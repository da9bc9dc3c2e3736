/*
 * Confirms an exchange of fish tickets for a good and handles the server's answer. The view shows
 * the price and, if needsCode is set, a field for the code sent to the bound phone. confirm checks
 * the input and sends the request through order; the mediator hears the reply and passes it to
 * answered, which closes the order and either explains the refusal or records the exchange and
 * shows the prize.
 */
import type { T_Ex } from '../../config/general';
import { caption, cross, field, ink, panel, plate, sheet } from '../../core/kit';
import { HistoryModel } from '../../core/model/HistoryModel';
import { UserModel } from '../../core/model/UserModel';
import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_ } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { PanelMediator } from '../../core/screens/PanelMediator';
import { PanelView } from '../../core/screens/PanelView';
import { verifyCode } from '../../core/session/login';
import { Order } from '../../core/session/orders';
import { showWon } from '../../core/session/prizes';
import { emptied } from '../../core/text/EditText';
import { Language } from '../../core/text/Language';
import { UIBase } from '../../core/UIBase';
import { countdown } from '../../core/ui/countdown';
import { tellPlayer } from '../../core/ui/dialogs';
import { ItemUI } from '../../core/ui/ItemUI';
import { popTips } from '../../core/ui/tips';
import { Item } from '../../core/util/Item';
import { TimeUtil } from '../../core/util/TimeUtil';
import { group, own, skinned } from '../../engine/skin';
import { AppMsg, MsgActionDefine as Id } from '../../proto';

/**
 * Exactly four digits, with nothing before or after them.
 */
const CODE = /^\d{4}$/;
const DONE = 1;
/**
 * Keyed by the state in the answer. States without an entry, such as 4, get the general failure
 * text in answered.
 */
const REFUSALS: Readonly<Record<number, string>> = {
  2: '渔票不足',
  3: '请先绑定手机',
  5: '验证码错误',
  6: '该物品已被抢光！ 补充库存后再来尝试～',
  7: '本月已经兑换过，无法再次兑换～',
};

const ExConfirm = panel('兑换确认', 720, 460, {
  paper: sheet({ left: 40, right: 40, top: 66, height: 250 }).with({
    iconGroup: group({ x: 30, y: 30 }).with({ cell: own(() => new ItemUI(10001)) }),
    showTips: ink({ x: 184, y: 34, width: 430, size: 25, lineSpacing: 8 }),
    codeGroup: group({ x: 184, y: 124, width: 430, height: 110 }).with({
      phoneLab: ink({ x: 0, y: 0, size: 23, bold: true }),
      codeEdit: field({ x: 0, y: 40, width: 230, height: 56, prompt: '验证码' }),
      btnSendCode: plate({ color: 'blue', x: 331, y: 68, width: 170, height: 56 }).with({
        sendLab: caption('获取验证码', 22),
      }),
    }),
  }),
  btnCancel: plate({ color: 'blue', width: 220, height: 76, centerX: -130, bottom: 34 }, caption('取消', 32)),
  btnSure: plate({ width: 220, height: 76, centerX: 130, bottom: 34 }, caption('确定', 32)),
  closeBtn: cross,
});
class ExConfirmUI extends skinned(ExConfirm, UIBase) {}

/** Asks before fish tickets are spent; dear goods need a code that goes to the bound phone. */
export class ExConfirmView extends PanelView<ExConfirmUI> {
  private readonly order = new Order();
  private readonly phone = Director.getModelByKey(UserModel).getPhone();
  /**
   * The time in seconds from which another code may be requested. Starting at 0 lets the first
   * request through at once.
   */
  private mayAsk = 0;

  constructor(
    private readonly good: T_Ex,
    private readonly needsCode: boolean,
  ) {
    super();
  }
  initView(): void {
    const { good, needsCode } = this;
    const ui = this.open(new ExConfirmUI());
    ui.cell.setData(good.itemId);
    ui.showTips.text = `确认花费${good.price}渔票兑换${Language.getText(good.name)}吗？`;
    ui.codeGroup.visible = needsCode;
    // Keeps the first three and last four digits, so 12345678901 becomes 123****8901. Numbers with
    // fewer than eight digits don't match and are shown unchanged.
    ui.phoneLab.text = this.phone.replace(/^(\d{3})\d+(\d{4})$/, '$1****$2');
    emptied(ui.codeEdit);
    ui.bindUIClick(ui.btnCancel, () => this.closeView());
    ui.bindUIClick(ui.btnSure, this.confirm, this);
    ui.bindUIClick(ui.btnSendCode, this.sendCode, this);
  }
  private sendCode(): void {
    const now = TimeUtil.getCurrTime();
    if (now < this.mayAsk) {
      popTips('验证码已发送，请稍后再试');
      return;
    }
    // Set before the countdown starts, as it is both the end of the countdown and the lock tested
    // above. The lock belongs to this view, so a newly opened one starts without it.
    this.mayAsk = now + 60;
    countdown(this.ui.sendLab, this.mayAsk, (left) => (left ? `${left}s` : '获取验证码'));
    verifyCode(this.phone);
  }
  private confirm(): void {
    const code = this.ui.codeEdit.text;
    if (this.needsCode && !CODE.test(code)) {
      popTips('请输入4位数字验证码');
      return;
    }
    // Spreading false adds nothing, so the code field is absent from the request when no code is
    // needed.
    const request = { exId: this.good.id, ...(this.needsCode && { code: Number(code) }) };
    this.order.ask([], new AppMsg.ExchangeHFReq(request), Id.ExchangeHFReq);
  }
  answered({ state, exid, phone, getItem }: AppMsg.ExchangeHFRes): void {
    // Comes before the state is looked at, so a refused request is closed too. After a refusal the
    // view doesn't leave, and the player can correct the code and confirm again.
    this.order.end();
    if (state !== DONE) {
      tellPlayer(REFUSALS[state] ?? '兑换失败');
      return;
    }
    Director.getModelByKey(HistoryModel).setExHistory([`${exid}`, phone, `${TimeUtil.getCurrTime()}`]);
    // Tells the exchange view which good to refresh, after the history already holds the new
    // entry.
    _Notification_.send(NotifyEnum.FRESH_EXVIEW, exid);
    this.leave();
    // The totals bring it.
    if (getItem) showWon([new Item(getItem.itemId, Number(getItem.count))]);
    else tellPlayer('兑换成功');
  }
  override destroy(): void {
    // Also ends a request that is still open when the view goes away before its answer.
    this.order.end();
    this.ui.cell.destroy();
    super.destroy();
  }
}
export class ExConfirmMediator extends PanelMediator<ExConfirmView> {
  constructor(view: ExConfirmView) {
    super(view, 'ExConfirmMediator');
  }
  override onAdded(): void {
    // Listens before the base class goes on with its own work. All decisions about the answer are
    // left to the view.
    this.hear(Id.ExchangeHFRes, (answer: AppMsg.ExchangeHFRes) => this.getView().answered(answer));
    super.onAdded();
  }
}
