/*
 * Draws a panel with the aiming hint and one cell for each entry of KINDS, so that looks, hits and
 * worth come from the same table that the falling targets use.
 */
import { CONFIG } from '../../core/CONFIG';
import { ALL, gold, words } from '../../core/kit';
import { Clip } from '../../engine/clip';
import { Component } from '../../engine/display';
import { group, picture, row, skinned } from '../../engine/skin';
import { KINDS } from './Target';

const CELL = { width: 190, height: 190 };
const [FLAT, LOSS] = [0.9, 0xff8a7a];

/**
 * Four kinds give 4 × 190 + 40 = 800, which leaves 20 on either side of the row.
 */
const HelpSkin = group(
  { width: CELL.width * KINDS.length + 40, height: 250 },
  picture('cui_well_png', { borders: 16, ...ALL, alpha: FLAT }),
  words('手指移动瞄准，炮台自动开火', { centerX: 0, y: 18, size: 28, bold: true }),
).with({ cells: row({ x: 20, y: 54 }) });

const CellSkin = group(CELL).with({
  spot: group({ x: CELL.width / 2, y: 66 }),
  hitsLab: words('', { centerX: 0, y: 122, size: 26 }),
  worthLab: gold('', { centerX: 0, y: 152, size: 30 }),
});
class Cell extends skinned(CellSkin) {
  constructor({ art, half, scale, hits, worth }: (typeof KINDS)[number], coins: number) {
    super();
    const clip = this.spot.addChild(new Clip(art));
    clip.pivot.set(half, half);
    clip.scale.set(scale);
    clip.play('chixu', -1);
    // A negative worth marks what must not be hit. Its sign is written apart from the amount: with
    // 100 coins, a worth of -10 shows '-' before the text for 1000.
    const isLoss = worth < 0;
    this.hitsLab.text = isLoss ? '别打中' : `${hits}发击碎`;
    this.worthLab.text = `${isLoss ? '-' : '+'}${CONFIG.reconvertHB(Math.abs(worth) * coins)}`;
    if (isLoss) this.worthLab.color = LOSS;
  }
}

/** What will fall: how many shots each takes, and what it brings. */
export class TargetHelp extends skinned(HelpSkin, Component) {
  constructor(coins: number) {
    super();
    this.eventMode = 'none';
    for (const kind of KINDS) this.cells.addChild(new Cell(kind, coins));
  }
}
