/*
 * Draws one place of the bingo board in one of three forms: number, prize or blank. Each setter
 * goes through show(), which makes at most one of the two groups visible, so a cell can be used
 * again for another form without leftovers. The board waits for blink() through the Wait it
 * returns.
 */
import type { T_Bingo } from '../../config/rooms';
import { ALL } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { moved, type Wait } from '../../core/motion/script';
import { Component, type Group } from '../../engine/display';
import { group, own, picture, skinned } from '../../engine/skin';
import { removeTweens, tween } from '../../engine/tween';
import { themeTile } from '../parts/themeTile';

const CELL = { width: 68, height: 64 };
const MARK = 30;

const { words, ink, bar, barOn } = wearing('center');
const PrizeTile = themeTile('center', 64);
const CellSkin = group(CELL).with({
  infoGroup: group(ALL).with({
    restBmp: bar(ALL),
    lightBmp: barOn(ALL),
    numLab: words('', { centerX: 0, centerY: 0, size: 26, bold: true }),
    litLab: ink('', { centerX: 0, centerY: 0, size: 26, bold: true }),
  }),
  awardGroup: group(ALL).with({
    tile: own(() => new PrizeTile(), { x: 2 }),
    isGetBmp: picture('cui_checkOn_png', { right: 0, bottom: 0, width: MARK, height: MARK }),
  }),
});

/** A place of the board: a number that is lit or not, the prize of a line, or nothing. */
export class ACTreasureBItemView extends skinned(CellSkin, Component) {
  setNumber(at: number, isLight: boolean): void {
    this.show(this.infoGroup);
    // Both labels get the number, although only one is seen. Plain and lit differ in label and
    // background, so these are switched as pairs.
    this.numLab.text = this.litLab.text = `${at}`;
    this.restBmp.visible = this.numLab.visible = !isLight;
    this.lightBmp.visible = this.litLab.visible = isLight;
  }
  setAward({ itemId, num }: T_Bingo, isTaken: boolean): void {
    this.show(this.awardGroup);
    this.tile.setData(itemId, num);
    // Sets the mark and the fading in either case, so a cell that showed a taken prize before does
    // not keep them.
    this.setTaken(isTaken);
  }
  setTaken(isTaken: boolean): void {
    this.isGetBmp.visible = isTaken;
    this.tile.alpha = isTaken ? 0.5 : 1;
  }
  setBlank(): void {
    this.show();
  }
  private show(part?: Group): void {
    // Empty places of small boards lie under the center's tabs.
    this.visible = !!part;
    // Without a part both comparisons are false, so a blank place hides its groups as well as
    // itself.
    this.infoGroup.visible = part === this.infoGroup;
    this.awardGroup.visible = part === this.awardGroup;
  }
  /** Goes out and comes again, twice. */
  blink(ms: number): Wait {
    // Four steps of the given length: blink(100) takes 400 ms. The last one ends at alpha 1, so
    // the cell stays visible afterwards.
    return moved(
      tween<Component>(this).to({ alpha: 0 }, ms).to({ alpha: 1 }, ms).to({ alpha: 0 }, ms).to({ alpha: 1 }, ms),
    );
  }
  override destroy(): void {
    if (this.destroyed) return;
    // The tweens go first, or a blink still running would go on changing a destroyed cell.
    removeTweens(this);
    super.destroy({ children: true });
  }
}
