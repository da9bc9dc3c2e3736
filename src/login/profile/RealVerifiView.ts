/*
 * Asks for real name and identity number and shows what the verification pays. Submitting checks
 * the input on the spot and turns away minors without asking the server; a valid form is sent once
 * while its order is open. The mediator takes the answer, marks the player as verified, closes the
 * panel and pays the rewards. Order and verified mark together keep a repeated answer from paying
 * twice.
 */
import { PropEnum } from '../../config/enums/items';
import { T_RealActivity_Table } from '../../config/general';
import { ADULT } from '../../config/identity';
import { CONFIG } from '../../core/CONFIG';
import { AutoFFPopUtils } from '../../core/guide/AutoFFPopUtils';
import { ALL, button, cross, field, gold, ink, panel, sheet, words } from '../../core/kit';
import { UserModel } from '../../core/model/UserModel';
import { NotifyEnum } from '../../core/NotifyEnum';
import { MessageDispatcher } from '../../core/net/MessageDispatcher';
import { NetManager } from '../../core/net/NetManager';
import { _Notification_ } from '../../core/notify';
import { IconUtil } from '../../core/res/IconUtil';
import { Director } from '../../core/screens/Director';
import { PanelMediator } from '../../core/screens/PanelMediator';
import { PanelView } from '../../core/screens/PanelView';
import type { Queue } from '../../core/screens/queues';
import { Order } from '../../core/session/orders';
import { payOut } from '../../core/session/prizes';
import { emptied } from '../../core/text/EditText';
import { UIBase } from '../../core/UIBase';
import { tellPlayer } from '../../core/ui/dialogs';
import { IconLongPress } from '../../core/ui/LongPress';
import { popTips } from '../../core/ui/tips';
import { VerifyUtils } from '../../core/util/VerifyUtils';
import { group, label, picture, skinned } from '../../engine/skin';
import { AppMsg, MsgActionDefine } from '../../proto';

/**
 * Cells are 110 wide, so 15 stays free between two.
 */
const STEP = 125;

const RealVerifiSkin = panel('实名认证', 760, 530, {
  paper: sheet({ left: 40, right: 40, top: 68, height: 180 }).with({
    nameTitle: ink({ text: '真实姓名', x: 30, y: 28, size: 26 }),
    realName: field({ x: 170, y: 16, width: 470, prompt: '请输入真实姓名', maxLength: 12 }),
    codeTitle: ink({ text: '身份证号', x: 30, y: 110, size: 26 }),
    realCode: field({ x: 170, y: 98, width: 470, prompt: '请输入身份证号', maxLength: 18 }),
  }),
  gift: words('认证奖励', { x: 50, y: 264, size: 24 }),
  totalLab: gold('', { x: 160, y: 262, size: 28 }),
  awardGroup: group({ x: 60, y: 300, height: 96 }),
  btnStart: button('提交认证', { centerX: 0, bottom: 36, width: 240 }),
  closeBtn: cross,
});
class RealVerifiUI extends skinned(RealVerifiSkin, UIBase) {}

const CellSkin = group({ width: 110, height: 96 }).with({
  frame: picture('cui_row_png', { borders: 16, ...ALL }),
  icon: picture('', { centerX: 0, top: 6, width: 60, height: 60 }),
  countLab: label({ centerX: 0, bottom: 4, size: 21, bold: true, color: 0xffffff, outline: 0x17407d }),
});
/** One reward of the verification. */
class RealVerifiItemView extends skinned(CellSkin) {
  private readonly press: IconLongPress;

  /**
   * The count is there at once, while the icon follows when its texture has loaded. Pixi gives
   * pointer events to the cell because of the static event mode, and the long press depends on
   * them.
   */
  constructor(itemId: number, count: number) {
    super();
    this.eventMode = 'static';
    this.press = new IconLongPress(this, itemId);
    IconUtil.getPropIconAsync(itemId, (texture) => {
      if (texture) this.icon.texture = texture;
    });
    this.countLab.text = `x${CONFIG.reconvertCount(itemId, count)}`;
  }
  override destroy(): void {
    this.press.destroy();
    this.removeFromParent();
  }
}

/** Asks for name and identity number; the law wants to know who plays. */
export class RealVerifiView extends PanelView<RealVerifiUI> {
  protected override readonly queues: readonly Queue[] = ['next'];
  private cells: RealVerifiItemView[] = [];
  /**
   * Open from sending until the answer or the end of the view; while it is open, further taps on
   * the button send nothing.
   */
  readonly pending = new Order();

  constructor(private readonly userId?: number) {
    super();
  }

  initView(): void {
    const ui = this.open(new RealVerifiUI());
    ui.bindUIClick(ui.btnStart, this.submit, this);
    emptied(ui.realName, ui.realCode);
    // Nobody goes on playing without.
    ui.closeBtn.visible = false;
    for (const { itemId, count } of T_RealActivity_Table.getAllVo()) {
      // Gold gets the label instead of a cell. Cells are therefore placed by their own count and
      // not by table row: with gold first, the next two rewards stand at 0 and 125 without a gap.
      if (itemId === PropEnum.GOLD) {
        ui.totalLab.text = `${CONFIG.reconvertHB(count)}金币`;
        continue;
      }
      const cell = ui.awardGroup.addChild(new RealVerifiItemView(itemId, count));
      cell.x = STEP * this.cells.length;
      this.cells.push(cell);
    }
  }

  /**
   * The checks stop at the first fault. NaN has to be caught before the comparison with ADULT,
   * since NaN is smaller than nothing and would slip through to the request. The order is begun
   * last, so refused input does not block the next try.
   */
  private submit(): void {
    const [name, code] = [this.ui.realName.text, this.ui.realCode.text];
    const age = VerifyUtils.checkAge(code);
    if (!name) popTips('请输入正确的名字');
    else if (!VerifyUtils.checkStr(code, 'card') || Number.isNaN(age)) popTips('请输入正确的身份证');
    else if (age < ADULT) {
      const text = '您为未满18周岁未成年人\n现根据相关规定,无法向您提供服务。';
      tellPlayer(text).setTipsSize(22);
    } else if (this.pending.begin()) {
      // The queue of pop-ups asks without an id.
      const uid = this.userId || Director.getModelByKey(UserModel).getUserId();
      // An identity number can end in the letter X; a small x typed by the player is sent as a
      // capital.
      const request = new AppMsg.RealVerifiReq({ name, code: code.toUpperCase(), uid });
      NetManager.send(request, MsgActionDefine.RealVerifiReq);
    }
  }
  override destroy(): void {
    for (const cell of this.cells) cell.destroy();
    this.pending.end();
    super.destroy();
  }
}

export class RealVerifiMediator extends PanelMediator<RealVerifiView> {
  constructor(view: RealVerifiView) {
    super(view, 'RealVerifiMediator');
  }
  override init(): void {
    // Registered here and taken out in destroy; the arrow field keeps its this.
    MessageDispatcher.register(MsgActionDefine.RealVerifiRes, this.answer);
  }
  override destroy(): void {
    MessageDispatcher.unregister(MsgActionDefine.RealVerifiRes);
    super.destroy();
  }
  /**
   * Ending the order also tells whether one was open. An answer nobody waited for is dropped if
   * the player is already verified, but still counts if he is not.
   */
  private readonly answer = ({ code }: AppMsg.RealVerifiRes): void => {
    const view = this.getView();
    const player = this.getModel(UserModel);
    // A reward is paid once, however often the server says so.
    if (!view.pending.end() && player.getIsReal()) return;
    if (code !== 1) {
      popTips('实名认证失败~');
      return;
    }
    popTips('实名认证成功~');
    // Set before the payment, so that a second answer finds the player verified and stops above.
    player.setIsReal(1);
    view.closeView();
    _Notification_.send(NotifyEnum.REAL_SUCCESS);
    // payOut gives back a function; the second pair of brackets runs it at once.
    payOut(T_RealActivity_Table.getAllVo())();
    AutoFFPopUtils.resetPop([]);
  };
}
