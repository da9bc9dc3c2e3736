/*
 * Builds one reward line of an event page: its words and awards, and at the right end a key, what
 * is still missing, or a note that it is taken. The skin places all three there, and filling the
 * row picks by the claim's state which one shows.
 */
import { ALL } from '../../core/kit';
import { type Theme, wearing } from '../../core/kitThemes';
import { AwardRow } from '../../core/ui/AwardRow';
import type { Shown } from '../../core/ui/ItemUI';
import { popTips } from '../../core/ui/tips';
import { UIWrap } from '../../core/ui/UIWrap';
import { group, own, skinned } from '../../engine/skin';
import { PAGE } from './EventWindow';
import type { Step } from './TaskList';

export const CLAIM_ROW = 105;

/**
 * The key's x is 876 - 99 = 777, which is also the middle of infoGroup: 876 - 24 - 150 / 2.
 */
const rowSkin = (theme: Theme) => {
  const { words, bar, button, worth } = wearing(theme);
  return group({ width: PAGE.width, height: CLAIM_ROW - 8 }, bar(ALL)).with({
    desLab: words('', { x: 26, centerY: 0, size: 25, bold: true }),
    awardRow: own(() => new AwardRow(82), { x: 330, centerY: 0 }),
    getBtn: button('领取', { x: PAGE.width - 99, centerY: 0, width: 150, height: 64, size: 28 }),
    infoGroup: group({ right: 24, centerY: 0, width: 150, height: 60 }).with({
      headLab: words('', { centerX: 0, top: 0, size: 23 }),
      numLab: worth('', { centerX: 0, top: 27, size: 29 }),
    }),
    getedBmp: words('已领取', { right: 58, centerY: 0, size: 26 }),
  });
};
/**
 * rowSkin runs here while the module loads, so PAGE must have its value by then.
 */
class RowUI extends skinned(rowSkin('center')) {}

export interface Claim {
  text: string;
  award: readonly Shown[];
  state: Step;
  /** What is still missing, while it is open; or what `head` says. */
  missing: string;
  head?: string;
  take(): void;
}

/** A reward with what it asks for: it can be taken, or says what is missing. */
export class ClaimRow extends RowUI {
  /**
   * Field initialisers run once super() has returned, so the parts wrapped here come from the skin
   * given there.
   */
  private readonly press = new UIWrap(this.getBtn);
  private readonly early = new UIWrap(this.infoGroup);

  constructor(theme: Theme) {
    super(rowSkin(theme));
    this.early.onClick = () => popTips('领取条件还未达成哦~');
  }
  /**
   * Writes all parts anew, so a row can be filled again: with state 'open', missing '3' and no
   * head, the key and the note are hidden and 还差 stands over 3.
   */
  fill({ text, award, state, missing, head = '还差', take }: Claim): void {
    this.desLab.text = text;
    this.awardRow.show(award);
    this.getBtn.visible = state === 'due';
    this.infoGroup.visible = state === 'open';
    this.getedBmp.visible = state === 'taken';
    this.headLab.text = head;
    this.numLab.text = missing;
    this.press.onClick = take;
  }
  /**
   * The wrappers go before the parts they hold; a second call does nothing.
   */
  override destroy(): void {
    if (this.destroyed) return;
    this.press.destroy();
    this.early.destroy();
    super.destroy({ children: true });
  }
}
