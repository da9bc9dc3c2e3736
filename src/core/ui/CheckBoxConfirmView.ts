/*
 * Asks a yes-or-no question with a tick box under the text. The constructor hands both buttons to
 * the inherited `answer`, so the first tap on either runs its callback and then destroys the
 * dialog. One flag holds the tick, drives the picture of it and goes to the yes callback.
 */
import { group, picture, skinned } from '../../engine/skin';
import type { TextRun } from '../../engine/text';
import { CONFIG } from '../CONFIG';
import { button, panel, sheet, words } from '../kit';
import { Dialog, notice } from './Dialog';
import { DARKENS } from './UIWrap';

const CheckBoxConfirm = panel('提示', 680, 450, {
  message: sheet({ left: 40, right: 40, top: 66, bottom: 192 }).with({
    showTips: notice(27),
  }),
  agreeBtn: group(
    { centerX: 0, bottom: 126, width: 210, height: 56 },
    picture('cui_check_png', { x: 8, centerY: 0, width: 44, height: 44 }),
    words('不再提示', { x: 66, centerY: 0, size: 26 }),
  ).with({ selectBmp: picture('cui_checkOn_png', { x: 8, centerY: 0, width: 44, height: 44 }) }),
  cancleBtn: button('取消', { color: 'blue', size: 32, width: 220, height: 76, centerX: -130, bottom: 42 }),
  okBtn: button('确定', { size: 32, width: 220, height: 76, centerX: 130, bottom: 42 }),
});

/** A question with a box to tick: the yes tells whether it was ticked. */
export class CheckBoxConfirmView extends skinned(CheckBoxConfirm, Dialog) {
  /**
   * The tick as it stands now, not only at the start; `setAgree` keeps it in step with the
   * picture.
   */
  private _defalutSel = false;
  private _callFun?: ((ticked: boolean) => void) | null;
  private _callCannelFun?: (() => void) | null;

  constructor(message: string | readonly TextRun[], lineSpace = -1, ticked = false) {
    super();
    this.cancleBtn.label = CONFIG.CANNEL_STR;
    // Both callbacks are looked up at the tap, so they may be set after construction.
    this.answer(this.okBtn, () => this._callFun?.(this._defalutSel));
    this.answer(this.cancleBtn, () => this._callCannelFun?.());
    // Not passed to `answer`: a tap on the box must leave the dialog open.
    this.pushUIClickTarget(this.agreeBtn, ...DARKENS);
    this.agreeBtn.on('pointertap', () => this.setAgree(!this._defalutSel));
    // Zero or less keeps the spacing from `notice`. It is set before the text because fitting
    // measures the text.
    if (lineSpace > 0) this.showTips.lineSpacing = lineSpace;
    if (typeof message === 'string') this.setTips(message);
    else this.setTipsByTextFlow(message);
    this.setAgree(ticked);
  }

  setOkCallFun(okFn?: ((ticked: boolean) => void) | null): void {
    this._callFun = okFn;
  }
  setCannelCallFun(cancelFn?: (() => void) | null): void {
    this._callCannelFun = cancelFn;
  }
  setTips(text: string): void {
    this.setTipsByTextFlow([{ text }]);
  }
  setTipsByTextFlow(runs: readonly TextRun[]): void {
    this.showTips.runs = runs;
    this.fitTo(this.showTips);
  }
  setAgree(ticked: boolean): void {
    this._defalutSel = ticked;
    this.selectBmp.visible = ticked;
  }
}
