/*
 * Draws one prize cell of a ring and animates the light that hits it. The constructor settles the
 * picture and the text for good; afterwards glow adds hits and reset clears them for the next
 * round. The Wait that glow returns lets a script hold until the light has finished.
 */
import type { T_ACDuanwu } from '../../config/draws';
import { gold } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { moved, type Wait } from '../../core/motion/script';
import { fitIcon } from '../../core/ui/fitIcon';
import { Component, type Container } from '../../engine/display';
import { group, picture, skinned } from '../../engine/skin';
import { ease, removeTweens, sized, tween } from '../../engine/tween';
import { passingLight } from '../parts/PassingLight';
import { SILVER_CARD } from './LuckSide';

const CELL = { width: 120, height: 106 };
const ICON = 66;

const { look } = wearing('center');
/**
 * Reaches 6 beyond the cell on all sides, so the glow shows as a rim around it.
 */
const edge = { left: -6, right: -6, top: -6, bottom: -6 };
const CellSkin = group(CELL, look('cell', { borders: 36 })).with({
  iconBmp: picture('', { centerX: 0, centerY: -15, middle: true }),
  descBg: picture('cui_glass_png', { borders: 12, left: 9, right: 9, bottom: 9, height: 27 }),
  descLab: gold('', { centerX: 0, bottom: 9, size: 22 }),
  selectBmp: passingLight('center', 6),
  guangBmp: look('rowOn', { borders: 24, ...edge, visible: false }),
  timeLab: gold('', { centerX: 0, centerY: 0, middle: true, size: 44, visible: false }),
});

/** What lies on a cell: a card, luck, or an item. */
export interface Face {
  /**
   * If empty, the icon is taken from the award's id instead.
   */
  res: string;
  text: string;
}

/** A prize on the ring: the light passes it, or stays and counts its hits. */
export class ACDuanWuItemView extends skinned(CellSkin, Component) {
  /**
   * Hits since the last reset. It adds up over several calls of glow, so a new round must begin
   * with reset.
   */
  private count = 0;

  constructor({ awardid }: T_ACDuanwu, { res, text }: Face) {
    super();
    this.descLab.text = text;
    if (awardid === SILVER_CARD) Object.assign(this.descLab, { color: 0xf6feff, outline: 0x192a43 });
    if (res) Object.assign(this.iconBmp, { key: res, width: ICON, height: ICON });
    else fitIcon(this.iconBmp, awardid, ICON);
    // The picture lies below its lights.
    this.addChildAt(this.guangBmp, 0);
    // The second insert at 0 pushes guangBmp up to 1, so selectBmp ends as the lowest child.
    this.addChildAt(this.selectBmp, 0);
  }
  /** Glows and counts how often it was hit; a quick one is over at once, and stays lit. */
  glow(isQuick = false, hits = 1): Wait {
    const { guangBmp, timeLab } = this;
    // One call may stand for several hits: with hits = 3 a fresh cell shows x3 at once.
    this.count += hits;
    removeTweens(guangBmp);
    Object.assign(guangBmp, { visible: true, alpha: 1 });
    // A single hit needs no number, so the label appears from the second on.
    timeLab.visible = this.count > 1;
    timeLab.text = `x${this.count}`;
    // Starts from nothing on every hit, so the number pops up again even if it was already there.
    timeLab.scale.set(0);
    tween<Container>(timeLab)
      .to({ scaleX: 1.2, scaleY: 1.4 }, 180, ease.quadOut)
      .to({ scaleX: 0.7, scaleY: 0.8 }, 140, ease.quadOut)
      .to(sized(1), 90, ease.quadOut);
    // Four fades and the hold take 4 × 200 + 500 = 1300, or 4 × 50 + 10 = 210 for a quick hit.
    const [step, hold] = isQuick ? [50, 10] : [200, 500];
    const move = tween<Container>(guangBmp);
    // The last value is 1, which leaves the cell fully lit until reset.
    for (const alpha of [0.5, 1, 0.5, 1]) move.to({ alpha }, step);
    // Waits for the light alone. The label's pop takes 410, so after a quick hit it is still
    // moving when the script goes on.
    return moved(move.wait(hold));
  }
  reset(): void {
    this.count = 0;
    this.selectBmp.shine(false);
    for (const part of [this.guangBmp, this.timeLab]) {
      // Stops the tweens before hiding, so that no animation goes on running on a hidden part.
      removeTweens(part);
      part.visible = false;
    }
  }
  override destroy(): void {
    if (this.destroyed) return;
    // Needs the children, so it has to run before super destroys them.
    this.reset();
    super.destroy({ children: true });
  }
}
