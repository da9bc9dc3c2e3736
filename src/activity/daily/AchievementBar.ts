/*
 * Draws achievement milestones along a points bar, five at a time, and reports taps on them. The
 * bar holds the points and the taken ids; show, earn and mark change these and end in draw, which
 * works out the segment, the fill and the state of each cell. It also tells AchieveModel whether
 * something on show can be taken. A tap on a due cell only calls the callback given to the
 * constructor: the cell turns to taken once the owner calls mark or show.
 */
import { type T_Achieveaward, T_Achieveaward_Table } from '../../config/events';
import { CONFIG } from '../../core/CONFIG';
import { gold } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { AchieveModel } from '../../core/model/tasks';
import { ScreenFit } from '../../core/motion/ScreenFit';
import { Director } from '../../core/screens/Director';
import { ItemUI } from '../../core/ui/ItemUI';
import { Copies } from '../../core/ui/Rows';
import { popTips } from '../../core/ui/tips';
import { UIWrap } from '../../core/ui/UIWrap';
import { group, own, skinned } from '../../engine/skin';
import { ease, removeTweens, tween } from '../../engine/tween';
import { Figure } from '../parts/Figure';
import { OfferPiece } from '../parts/OfferPiece';

const THEME = 'bounty';
const BAR = 640;
const FIRST = 150;
/**
 * A fill is not drawn narrower than this: one percent of the bar would be 6.4 wide and is widened
 * to 36.
 */
const LEAST = 36;
/** The bar goes on behind what the last milestone asks for. */
const END = 34;
const TILE = 62;
const SEGMENT = 5;
const BEAT = 400;

const { words, progress, fill } = wearing(THEME);

/** Five milestones at a time, from the first that isn't taken, and how full their bar is: after the last it stands empty. */
const segmentOf = (rows: readonly T_Achieveaward[], taken: readonly number[], points: number) => {
  const next = rows.findIndex(({ id }) => !taken.includes(id));
  if (next < 0) return { shown: [], from: 0, full: 0 };
  // Segments start at multiples of five. With rows 0 to 6 taken, next is 7 and first is 5, so rows
  // 5 to 9 are on show, two of them as taken.
  const first = next - (next % SEGMENT);
  const shown = rows.slice(first, first + SEGMENT);
  // The bar starts at the target before the segment, or at 0 for the first segment, where the
  // index is -1.
  const from = rows[first - 1]?.target ?? 0;
  const span = (shown.at(-1)?.target ?? 0) - from;
  // From 100 to a last target of 300, 150 points fill a quarter. Points outside the segment are
  // clamped to 0 or 1, and a span of 0 counts as full instead of being divided by.
  return { shown, from, full: span > 0 ? Math.min(1, Math.max(0, (points - from) / span)) : 1 };
};

const CellSkin = group({ width: TILE, height: TILE + 6 }).with({
  tile: own(() => new ItemUI(0)),
  getedBmp: words('已领取', { centerX: 0, centerY: -4, size: 22, bold: true }),
  // Large amounts are wider than their tile.
  countLab: words('', {
    centerX: 0,
    y: TILE - 26,
    size: ScreenFit.legible(20, ScreenFit.window),
    bold: true,
    outline: 0x16305e,
  }),
  proLab: gold('', { centerX: 0, y: TILE + 10, size: ScreenFit.legible(21, ScreenFit.window) }),
});
class MilestoneCell extends skinned(CellSkin) {
  private readonly press = new UIWrap(this);
  /** The great prize of a segment is alive. */
  private readonly great = this.addChildAt(new OfferPiece({ x: TILE / 2, y: TILE / 2 - 6 }, 0.24), 0);
  /** The stage of a great prize, and the light on what can be taken. */
  private light?: Figure;
  /**
   * The animation the light was last asked for. It also tells whether the prize is great, as idle2
   * and idle3 are used for great ones alone, so enlight can compare just this.
   */
  private shown = '';

  setData({ target, award, isBig }: T_Achieveaward, state: 'open' | 'due' | 'taken', take: () => void): void {
    const [[itemId, count]] = award;
    const { tile, great } = this;
    tile.setData(itemId, count);
    tile.setSize(TILE);
    tile.hideCountText();
    // Either the piece or the tile is visible. A big prize that the piece can't present falls back
    // to the tile.
    great.visible = isBig === 1 && great.present(itemId);
    tile.visible = !great.visible;
    great.alpha = state === 'taken' ? 0.4 : 1;
    const isGreat = great.visible;
    this.enlight(isGreat ? (state === 'due' ? 'idle2' : 'idle3') : state === 'due' ? 'idle1' : '', isGreat);
    this.countLab.text = `x${CONFIG.reconvertItemHB(itemId, count)}`;
    this.countLab.visible = state !== 'taken';
    tile.alpha = state === 'taken' ? 0.4 : 1;
    this.getedBmp.visible = state === 'taken';
    this.proLab.text = `${target}`;
    // Every draw comes through here again, so the loop of an earlier due state is stopped and the
    // tile put back first; otherwise a tile just taken would go on bobbing.
    removeTweens(tile);
    tile.y = 0;
    if (state === 'due')
      tween(tile, { loop: true }).to({ y: -6 }, BEAT, ease.sineInOut).to({ y: 0 }, BEAT, ease.sineInOut);
    this.press.onClick = take;
  }
  private enlight(rests: string, isGreat: boolean): void {
    // An unchanged light is kept, so that a redraw after new points doesn't restart its animation.
    if (rests === this.shown) return;
    this.shown = rests;
    this.light?.destroy();
    this.light = undefined;
    if (!rests) return;
    this.light = new Figure({ art: 'cj', enters: '', rests, scale: isGreat ? 0.62 : 0.95 });
    this.light.position.set(TILE / 2, TILE / 2);
    // A great prize has its light beneath it, other prizes have it on top. The amount is then
    // added again, which moves it above the light.
    this.addChildAt(this.light, isGreat ? 0 : this.children.length);
    this.addChild(this.countLab);
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.light?.destroy();
    // The loop never ends by itself, so it has to go before the tile does.
    removeTweens(this.tile);
    this.great.destroy();
    this.press.destroy();
    super.destroy({ children: true });
  }
}

const BarSkin = group({ width: 876, height: 100 }).with({
  caption: words('成就点', { x: 20, y: 22, size: 22 }),
  pointLab: gold('0', { x: 20, y: 52, size: 32 }),
  bar: progress({ x: FIRST, y: 70, width: BAR + END, height: 30 }).with({ fill: fill(BAR) }),
  cells: group({ x: FIRST }),
});

/** The points of all achievements, and what they earn. */
export class AchievementBar extends skinned(BarSkin) {
  private points = 0;
  private taken: readonly number[] = [];
  private readonly copies = new Copies(this.cells, 0, () => new MilestoneCell());

  constructor(private readonly take: (id: number) => void) {
    super();
    this.fill.visible = false;
  }
  /**
   * Both values are totals and replace what is held; one that is left out stays as it was.
   */
  show({ points = this.points, taken = this.taken }: { points?: number; taken?: readonly number[] }): void {
    this.points = points;
    this.taken = taken;
    this.draw();
  }
  earn(points: number): void {
    this.show({ points: this.points + points });
  }
  mark(id: number): void {
    // The held array may be the one a caller gave to show, so it is copied rather than pushed to.
    this.show({ taken: [...this.taken, id] });
  }

  private draw(): void {
    const { points, taken } = this;
    const { shown, from, full } = segmentOf(T_Achieveaward_Table.getAllVo(), taken, points);
    this.pointLab.text = `${points}`;
    this.fill.visible = full > 0;
    // Half full is 320 wide, and full is 674, which takes in the piece behind the last milestone.
    this.fill.width = Math.max(LEAST, full < 1 ? BAR * full : BAR + END);
    const isDue = shown.some(({ id, target }) => !taken.includes(id) && points >= target);
    Director.getModelByKey(AchieveModel).updateAchieveTop(isDue);
    // The 1 stands in for a span of 0, so that the positions below are not divided by zero.
    const span = (shown.at(-1)?.target ?? 0) - from || 1;
    for (const [i, cell] of this.copies.take(shown.length).entries()) {
      const row = shown[i];
      const state = taken.includes(row.id) ? 'taken' : points >= row.target ? 'due' : 'open';
      // Centres the tile on its target: from 100 to 300, a target of 200 lies at 320, less half a
      // tile, so x is 289.
      cell.x = (BAR * (row.target - from)) / span - TILE / 2;
      // The handler keeps the state of this draw, so a change of points or taken ids reaches the
      // taps only through another draw.
      cell.setData(row, state, () => {
        if (state === 'due') this.take(row.id);
        else popTips(state === 'taken' ? '奖励已领取~' : '成就点数量不足~');
      });
    }
  }
}
