/*
 * Puts the question of consent over the login scene and reports the answer through the AGREE_INFO
 * notification. Accepting takes the view off its parent without destroying it, so it can be added
 * and shown again later. Refusing hides the window but leaves a faint backdrop, and a tap on that
 * brings the question back. Reading either document leaves the answer open.
 */
import { caption, ink, panel, plate, sheet } from '../core/kit';
import { NotifyEnum } from '../core/NotifyEnum';
import { _Notification_ } from '../core/notify';
import { Director } from '../core/screens/Director';
import { UIBase } from '../core/UIBase';
import { openSmallConfirm } from '../core/ui/dialogs';
import * as UIUtil from '../core/ui/UIUtil';
import { DARKENS } from '../core/ui/UIWrap';
import { group, label, picture, skinned } from '../engine/skin';
import { removeTweens } from '../engine/tween';
import { AgreeInfoMediator } from './AgreeInfoMediator';
import { AgreeInfoView } from './AgreeInfoView';

const WORDS = '欢迎来到潮汐猎手！开始游戏之前，请您认真阅读以下协议。点击“同意”，表示您已阅读并接受其中的全部内容。';
const link = (text: string, centerX: number) =>
  group(
    { centerX, bottom: 12, width: 280, height: 64, middle: true },
    picture('cui_selbg2_png', { borders: 18, left: 0, right: 0, top: 0, bottom: 0 }),
    label({ text, size: 26, bold: true, color: 0xffffff, centerX: 0, centerY: 0 }),
  );

const AgreeUISkin = panel('温馨提示', 720, 430, {
  paper: sheet({ left: 40, right: 40, top: 68, height: 226 }).with({
    tips: ink({ text: WORDS, left: 28, right: 28, top: 20, size: 26, lineSpacing: 10, wrap: true }),
    xy1Btn: link('《用户协议》', -150),
    xy2Btn: link('《隐私保护政策》', 150),
  }),
  fqBtn: plate({ color: 'blue', width: 220, height: 76, centerX: -132, bottom: 36 }, caption('不同意', 30)),
  tyBtn: plate({ width: 220, height: 76, centerX: 132, bottom: 36 }, caption('同意', 30)),
});

/** Asks for the agreements to be accepted; until then nobody plays. */
export class AgreeView extends skinned(AgreeUISkin, UIBase) {
  constructor() {
    super();
    this.bindUIClick(this.fqBtn, this.refuse);
    this.bindUIClick(this.tyBtn, this.accept);
    this.bindUIClick(this.xy1Btn, () => this.read(1), this, ...DARKENS);
    this.bindUIClick(this.xy2Btn, () => this.read(2), this, ...DARKENS);
    // What lies below waits for an answer.
    this.bg.eventMode = 'static';
    // The first appearance goes the same way as later ones, so whoever creates the view need not
    // call `show` as well.
    this.show();
  }

  /**
   * Undoes whatever `refuse` has set. The listener must go, or each tap beside the open window
   * would make it pop up again.
   */
  show(): void {
    this.root.visible = true;
    this.bg.alpha = 1;
    this.bg.off('pointertap', this.show, this);
    UIUtil.popView(this.root);
  }
  override destroy(): void {
    super.destroy();
    // Ends whatever still animates the window, so nothing goes on moving it after it is gone.
    removeTweens(this.root);
    this.removeFromParent();
  }

  private accept(): void {
    // LoginMediator answers this by storing the consent and ticking the box, so the scene is up to
    // date when the view goes.
    _Notification_.send(NotifyEnum.AGREE_INFO, true);
    this.removeFromParent();
  }
  /** A tap anywhere asks again. */
  private refuse(): void {
    // Only the window is hidden. The backdrop stays visible at a tenth of its strength, because it
    // has to receive the tap that calls `show`.
    this.root.visible = false;
    this.bg.alpha = 0.1;
    this.bg.on('pointertap', this.show, this);
    _Notification_.send(NotifyEnum.AGREE_INFO, false);
    openSmallConfirm(null, null, '您需要同意《用户协议》和《隐私保护政策》才能继续游戏哦~');
  }
  private read(kind: 1 | 2): void {
    // `false` leaves out the button for withdrawing: at this point there may be no consent to take
    // back.
    Director.pushView(new AgreeInfoMediator(new AgreeInfoView(false, kind)));
  }
}
