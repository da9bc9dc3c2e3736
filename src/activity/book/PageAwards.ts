import type { PageAward } from '../../config/collection';
import { CONFIG } from '../../core/CONFIG';
import { gold } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { ShoujiData } from '../../core/model/ShoujiData';
import { Copies } from '../../core/ui/Rows';
import { group, own, picture, skinned } from '../../engine/skin';
import { removeTweens, tween } from '../../engine/tween';
import { themeTile } from '../parts/themeTile';

const THEME = 'catalogue';
/** So many awards show at once; the window moves on by one less. */
const SHOWN = 5;
const TILE = 66;
const BAR = 92;
const STEP = TILE + BAR + 6;
const FILLING = 300;

const { progress, fill } = wearing(THEME);
const Tile = themeTile(THEME, TILE, { write: (id, count) => writeAward(id, count) });
const PERCENT = 63_001;
const writeAward = (id: number, count: number): string =>
  id === PERCENT ? `+${count}%` : CONFIG.reconvertCount(id, count);

const NodeSkin = group({ width: STEP, height: 92 }).with({
  bar: progress({ y: 24, width: BAR + 8, height: 22 }).with({ fillImg: fill(BAR + 8) }),
  cell: group({ x: BAR, width: TILE, height: TILE }).with({
    tile: own(() => new Tile()),
    getImg: picture('cui_checkOn_png', { centerX: 0, centerY: 0, width: 40, height: 40 }),
    redDot: picture('alertPoint_png', { right: -10, top: -10 }),
  }),
  targetNum: gold('', { x: BAR + 6, y: TILE + 2, size: 22 }),
});

/** A reward for the book's stars, and the way to it. */
class Node extends skinned(NodeSkin) {
  private readonly full = this.fillImg.width;

  dataChange({ pbIdx, totalStar, propId, propNum }: PageAward, taken: number, stars: number): void {
    const isTaken = pbIdx <= taken;
    this.tile.setData(propId, propNum);
    this.tile.alpha = isTaken ? 0.5 : 1;
    this.getImg.visible = isTaken;
    this.redDot.visible = !isTaken && stars >= totalStar;
    this.targetNum.text = `★${totalStar}`;
  }
  go(part: number, animate: boolean): void {
    removeTweens(this.fillImg);
    const width = this.full * part;
    if (animate) tween(this.fillImg).to({ width }, FILLING);
    else this.fillImg.width = width;
    this.fillImg.visible = part > 0;
  }
  override destroy(): void {
    if (this.destroyed) return;
    removeTweens(this.fillImg);
    super.destroy({ children: true });
  }
}

/** The first of the awards that show, when so many are taken. */
export const windowOf = (taken: number, count: number): number =>
  Math.max(0, Math.min(taken > 0 ? 4 * Math.floor((taken - 1) / 4) : 0, count - SHOWN));
/** How much of the way from one need to the next is done. */
export const partOf = (stars: number, from: number, to: number): number =>
  Math.max(0, Math.min(1, (stars - from) / (to - from)));

const BarSkin = group({ width: 74 + STEP * SHOWN, height: 96 }).with({
  starIcon: picture('shouji_star_png', { y: 2, width: 70, height: 70 }),
  starNum: gold('', { x: 0, y: 66, width: 70, align: 'center', size: 26 }),
  nodeGp: group({ x: 74 }),
});

/** Rewards for all stars of the book together; a tap takes what is due. */
export class PageAwards extends skinned(BarSkin) {
  private readonly nodes = new Copies(
    this.nodeGp,
    (i) => ({ x: STEP * i }),
    () => new Node(),
  );

  renderBar(animate: boolean): void {
    const { stars, pbIdx, totalPbAward } = ShoujiData.ins;
    this.starNum.text = `${stars}`;
    const first = windowOf(pbIdx, totalPbAward.length);
    const shown = totalPbAward.slice(first, first + SHOWN);
    for (const [i, node] of this.nodes.take(shown.length).entries()) {
      node.dataChange(shown[i], pbIdx, stars);
      node.go(partOf(stars, totalPbAward[first + i - 1]?.totalStar ?? 0, shown[i].totalStar), animate);
    }
  }
  /** The dearest award that the stars reach, unless it is taken. */
  get due(): PageAward | undefined {
    const { stars, pbIdx, totalPbAward } = ShoujiData.ins;
    const reached = totalPbAward.findLast(({ totalStar }) => stars >= totalStar);
    return reached && reached.pbIdx > pbIdx ? reached : undefined;
  }
}
