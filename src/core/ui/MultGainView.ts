/*
 * Shows a list of won items in the middle of the stage after a celebration. play stores the
 * entries, hides the old cells and starts the animation; settle later lays the stored list out.
 * Cells come from the shared pool of item cells and go back to it before each new layout.
 */
import { stage } from '../../engine/display';
import { group, picture, skinned } from '../../engine/skin';
import { ALL, words } from '../kit';
import { Celebration, withAmount } from './Celebration';
import { ItemUI, type Shown } from './ItemUI';
import { ItemUtils } from './ItemUtils';

const CELL = 115;
const STEP = 125;
const COLUMNS = 6;
/** The ribbon stands high over the items: a lower stage shows all of it smaller. */
const FULL_HEIGHT = 744;

const MultGainUI = group().with({
  bg: picture('cui_shade_png', ALL),
  dbGroup: group({ centerX: 0, centerY: 0, width: 0, height: 0 }),
  awardGroup: group(),
  tipsLab: words('点击屏幕继续', { centerX: 0, centerY: 226, size: 26, outline: 0x0b2a66 }),
});

/** Much that was won, in lines of six. */
export class MultGainView extends skinned(MultGainUI, Celebration) {
  private shown: Shown[] = [];

  /** Begins anew when it shows already; whoever waited for the earlier list still hears of the end. */
  play(entries: readonly Shown[], callback?: (() => void) | null): void {
    this.shown = withAmount(entries);
    this.awardGroup.visible = false;
    // Set before the start, and read again by setList so that items and ribbon shrink alike: a
    // stage 558 high gives 0.75.
    this.dbGroup.scale.set(Math.min(1, stage.height / FULL_HEIGHT));
    this.start('zq_big_gxhd', callback);
  }
  setList(entries: readonly Shown[]): void {
    const { awardGroup } = this;
    // Old cells go back first, so that the new list can take them from the pool.
    ItemUtils.destoryByParent(awardGroup);
    const cells = entries.map(({ itemId, count, expried, fromSq, expriedSec, ext }, i) => {
      // An entry with its own picture starts as item 0 without an amount. Icon and count follow
      // after that, because filling the cell clears both.
      const cell = ext
        ? ItemUtils.getItemUI(0, null, 0, fromSq ?? 0)
        : ItemUtils.getItemUI(itemId, Number(count), expried ?? 0, fromSq ?? 0, expriedSec ?? 0);
      if (ext) {
        cell.setIcon(ext);
        cell.setCount(Number(count));
      }
      cell.setSize(CELL);
      cell.position.set(STEP * (i % COLUMNS), STEP * Math.floor(i / COLUMNS));
      return awardGroup.addChild(cell);
    });
    // Needs the final size and amount of every cell, as it picks the written form by what fits.
    ItemUI.align(cells);
    const lines = Math.ceil(entries.length / COLUMNS);
    const scale = this.dbGroup.scale.x;
    // Counts one cell less than steps, as no gap follows the last. Six cells at scale 1 take 125 *
    // 5 + 115 = 740, so on a stage 1280 wide they begin at 270.
    const middle = (room: number, cells: number): number => (room - scale * (STEP * (cells - 1) + CELL)) / 2;
    awardGroup.scale.set(scale);
    awardGroup.position.set(middle(stage.width, Math.min(entries.length, COLUMNS)), middle(stage.height, lines));
  }
  protected override onStageSet(): void {
    this.isPlaying = false;
    this.settle();
  }
  protected override settle(): void {
    this.tipsLab.visible = true;
    this.awardGroup.visible = true;
    this.setList(this.shown);
  }
}
