/*
 * Shows a message with either one confirming key or a pair for yes and no, and a cross if wanted.
 * The constructor wires all the keys through the inherited `answer`, then lets `setup` fill in the
 * view. Changes to the message go through `write`, which fits the window's height again.
 */
import { group, skinned } from '../../engine/skin';
import type { Letters, TextRun } from '../../engine/text';
import { CONFIG } from '../CONFIG';
import { caption, cross, panel, plate, sheet } from '../kit';
import { Dialog, notice } from './Dialog';
import { fitText } from './fitText';

const ROW = { left: 0, right: 0, bottom: 42, height: 76 };
const KEY = { width: 220, height: 76, centerY: 0 };
/** What a key says, and how wide that may be. */
const [LETTERS, ROOM] = [32, 172];

/**
 * Both key groups share the bottom row, so only one may be visible; it starts with the pair.
 */
const question = (width: number, height: number, size: number) =>
  panel('提示', width, height, {
    message: sheet({ left: 40, right: 40, top: 66, bottom: 134 }).with({
      showTips: notice(size),
    }),
    oneGroup: group({ ...ROW, visible: false }).with({
      okOneBtn: plate({ ...KEY, centerX: 0 }).with({ oneOKLab: caption('确定', LETTERS) }),
    }),
    twoGroup: group(ROW).with({
      cancleBtn: plate({ ...KEY, color: 'blue', centerX: -130 }).with({
        cancelLab: caption('取消', LETTERS),
      }),
      okBtn: plate({ ...KEY, centerX: 130 }).with({ okLab: caption('确定', LETTERS) }),
    }),
    cfmCloseBtn: cross,
  });
/**
 * The two skins differ in size only and have the same parts, so the view works with either.
 */
export const ConfirmSkin = question(680, 400, 27);
export const SmallConfirmSkin = question(580, 340, 26);

/** A message, or a question to be answered with yes or no. */
export class ConfirmView extends skinned(ConfirmSkin, Dialog) {
  private _callOKFun?: (() => void) | null;
  private _callNOFun?: (() => void) | null;

  constructor(setup?: ((view: ConfirmView) => void) | null, showClose = true, skin = ConfirmSkin) {
    super(skin);
    this.cfmCloseBtn.label = CONFIG.CLOSE_STR;
    this.cancleBtn.label = CONFIG.CANNEL_STR;
    this.cfmCloseBtn.visible = showClose;
    // Both confirming keys run the same callback, whichever group is shown.
    for (const button of [this.okOneBtn, this.okBtn]) this.answer(button, () => this._callOKFun?.());
    this.answer(this.cancleBtn, () => this._callNOFun?.());
    // The cross closes without a callback: it counts as neither yes nor no.
    this.answer(this.cfmCloseBtn, undefined, true);
    // Runs last, when the keys are wired and the defaults are set, so it can override them.
    setup?.(this);
  }

  setGroupOne(): void {
    this.oneGroup.visible = true;
    this.twoGroup.visible = false;
  }
  setGroupTwo(): void {
    this.oneGroup.visible = false;
    this.twoGroup.visible = true;
  }
  setTips(text: string, align: Letters['align'] = 'center'): void {
    this.write({ text, align });
  }
  setTipsByTextFlow(runs: readonly TextRun[]): void {
    this.write({ runs });
  }
  setTipsSize(size: number): void {
    this.write({ size });
  }
  setLineSpace(lineSpacing: number): void {
    this.write({ lineSpacing });
  }
  /**
   * Of the key's 220 px the words may take 172, which leaves 24 on either side.
   */
  setOkBtnLabel(text: string): void {
    fitText(this.okLab, text, LETTERS, ROOM);
  }
  setCancelBtnLabel(text: string): void {
    fitText(this.cancelLab, text, LETTERS, ROOM);
  }
  setOneOkBtnLabel(text: string): void {
    fitText(this.oneOKLab, text, LETTERS, ROOM);
  }
  /** The callback hears the context, if there is one. */
  setOkCallFun<C>(okFn?: ((context: C) => void) | null, context?: C | null): void {
    // A null context reaches the callback as undefined. Without a callback the key still closes
    // the dialog.
    this._callOKFun = okFn && (() => okFn((context ?? undefined) as C));
  }
  setNOCallFun(noFn?: (() => void) | null): void {
    this._callNOFun = noFn;
  }
  /**
   * Ends the dialog from outside without running either callback.
   */
  closePanel(): void {
    this.destroy();
  }

  /**
   * Only the given properties are overwritten, so text, size and spacing may be set in any order.
   */
  private write(look: Letters & { runs?: readonly TextRun[] }): void {
    Object.assign(this.showTips, look);
    this.fitTo(this.showTips);
  }
}
