import { type Container, stage } from '../../engine/display';
import { group, late, picture, scroller, skinned } from '../../engine/skin';
import { ALL, words } from '../kit';
import { Celebration, withAmount } from './Celebration';
import { ItemUI, type Shown } from './ItemUI';
import { ItemUtils } from './ItemUtils';

const CELL = 125;
const GAP = 10;
const STRIP = 1280;
/** More stand from the strip's left edge on, and can be pulled. */
const MOST_CENTRED = 8;
/** Each comes with the item one below it, which shows for both. */
const HIDDEN: ReadonlySet<number> = new Set([60037, 60042, 60051, 60078]);

/** The shell over the ribbon reaches so far above the items. */
const SHELL = 320;

const GainUI = late(() => {
  // On a low stage all of it stands lower, so that the shell stays whole.
  const centerY = Math.max(0, SHELL - stage.height / 2);
  return group().with({
    bg: picture('cui_shade_png', ALL),
    dbGroup: group({ centerX: 0, centerY, width: 0, height: 0 }),
    strip: scroller({ centerX: 0, centerY, width: STRIP, height: 165 }).with({
      scrolGroup: group({ y: 20, height: CELL }),
    }),
    tipsLab: words('点击屏幕继续', { centerX: 0, centerY: centerY + 138, size: 26, outline: 0x0b2a66 }),
  });
});

/** What of a list a player gets to see. */
export const worthShowing = <T extends Shown>(entries: readonly T[]): T[] =>
  withAmount(entries).filter(({ itemId }) => !HIDDEN.has(Number(itemId)));

/** What was won, in one line. */
export class CommonGainView extends skinned(GainUI, Celebration) {
  /** Shows what is worth showing; false when there is nothing. */
  setData(parent: Container | null | undefined, entries: readonly Shown[], callback?: (() => void) | null): boolean {
    const shown = worthShowing(entries);
    if (!parent || !shown.length) return false;
    parent.addChild(this);
    this.start('zq_gxhd', callback);
    this.setList(shown);
    return true;
  }
  setList(entries: readonly Shown[]): void {
    ItemUtils.destoryByParent(this.scrolGroup);
    const length = entries.length * (CELL + GAP) - GAP;
    const from = entries.length <= MOST_CENTRED ? (STRIP - length) / 2 : 0;
    const cells = entries.map(({ itemId, count, expried, fromSq, expriedSec }, i) => {
      const cell = ItemUtils.getItemUI(itemId, Number(count), expried ?? 0, fromSq ?? 0, expriedSec ?? 0);
      cell.setSize(CELL);
      cell.setCenter(true);
      cell.position.set(from + (CELL + GAP) * i + CELL / 2, CELL / 2);
      return this.scrolGroup.addChild(cell);
    });
    ItemUI.align(cells);
    this.strip.scrollH = 0;
  }
  protected override settle(): void {
    this.tipsLab.visible = true;
  }
}
