/*
 * Asks the player to confirm or cancel something and lays out the items concerned under the
 * message. Texts, callbacks and items come in through the setters, either from the `setup`
 * function or later. `setItem` fills one of two rows: a centred one for up to five items, a
 * scrolling one for more.
 */
import type { Group } from '../../engine/display';
import { group, scroller, skinned } from '../../engine/skin';
import type { TextRun } from '../../engine/text';
import { CONFIG } from '../CONFIG';
import { caption, ink, panel, plate, sheet, well } from '../kit';
import { Dialog } from './Dialog';
import type { Shown } from './ItemUI';
import { ItemUtils } from './ItemUtils';

const ROW_WIDTH = 679;
const CELL = 120;
const GAP = 10;
const MOST_IN_ROW = 5;
const AWARDS = { centerX: 0, top: 178, width: ROW_WIDTH, height: 132 };

const ItemConfirm = panel('提示', 780, 470, {
  message: sheet({ left: 40, right: 40, top: 62, height: 96 }).with({
    showTips: ink({ left: 20, right: 20, top: 8, bottom: 8, size: 26, align: 'center', verticalAlign: 'middle' }),
  }),
  ground: well({ left: 40, right: 40, top: 170, height: 152 }),
  awardPlace: group(AWARDS).with({ awardGroup: group({ y: 8 }) }),
  scroller: scroller(AWARDS).with({ awardGroup1: group({ y: 8 }) }),
  cancleBtn: plate({ color: 'blue', width: 220, height: 76, centerX: -140, bottom: 44 }).with({
    cancleLabel: caption('取消', 32),
  }),
  okBtn: plate({ width: 220, height: 76, centerX: 140, bottom: 44 }).with({ okLabel: caption('确定', 32) }),
});

/** A question about items: they stand below it. */
export class ItemConfirmView extends skinned(ItemConfirm, Dialog) {
  private _callFun?: (() => void) | null;
  private _callCannelFun?: (() => void) | null;

  constructor(setup?: ((view: ItemConfirmView) => void) | null) {
    super();
    this.cancleBtn.label = CONFIG.CANNEL_STR;
    // The callback is looked up at the tap, so one set after the constructor has run still counts.
    this.answer(this.okBtn, () => this._callFun?.());
    this.answer(this.cancleBtn, () => this._callCannelFun?.());
    this.scroller.visible = false;
    this.awardGroup.visible = false;
    // Runs last, when both rows have been hidden, so that a `setItem` inside it can reveal its
    // row.
    setup?.(this);
  }

  /** Without a context nothing is called. */
  setOkCallFun<C>(okFn?: ((context: C) => void) | null, context?: C | null): void {
    // Just null and undefined count as no context; 0, false or an empty string are passed on. A
    // later call without a context drops the earlier callback.
    this._callFun = okFn && context !== null && context !== undefined ? () => okFn(context) : undefined;
  }
  setCannelCallFun(cancelFn?: (() => void) | null): void {
    this._callCannelFun = cancelFn;
  }
  setTips(text: string): void {
    this.showTips.text = text;
  }
  setTipsByTextFlow(runs: readonly TextRun[]): void {
    this.showTips.runs = runs;
  }
  setOkBtnText(text: string): void {
    this.okLabel.text = text;
  }
  setCancleBtnText(text: string): void {
    this.cancleLabel.text = text;
  }

  setItem(items: readonly Shown[]): void {
    this.clearItems();
    // Five cells take 5 × 120 + 4 × 10 = 640 of the 679; six would need 770.
    const few = items.length <= MOST_IN_ROW;
    this.awardGroup.visible = few;
    this.scroller.visible = !few;
    const row: Group = few ? this.awardGroup : this.awardGroup1;
    items.forEach(({ itemId, count, expried, fromSq }, i) => {
      const cell = ItemUtils.getItemUI(itemId, Number(count), expried ?? 0, fromSq ?? 0);
      cell.setSize(CELL);
      cell.x = (CELL + GAP) * i;
      row.addChild(cell);
    });
    // Two cells with their gap are 250 wide, so the row starts at (679 − 250) / 2 = 214.5.
    row.x = few ? (ROW_WIDTH - (CELL * items.length + GAP * (items.length - 1))) / 2 : 0;
  }
  override destroy(): void {
    super.destroy();
    this.clearItems();
  }
  private clearItems(): void {
    // Both rows, because an earlier list may have filled the one that the next doesn't use.
    for (const row of [this.awardGroup, this.awardGroup1]) ItemUtils.destoryByParent(row);
  }
}
