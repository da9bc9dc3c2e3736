/*
 * Draws a bar of points with prizes above it, evenly spaced however far apart their goals are.
 * `Milestones.show` is the one way in for new state: it turns the points into a share of the bar
 * through `wayAlong`, sizes the filling, and tells each prize whether it is due or taken. A prize
 * keeps only whether it is due, which decides its beat, its glow and whether a tap reaches the
 * `take` callback with the goal's index.
 */
import { TweenTools } from '../../core/effects/TweenTools';
import { gold } from '../../core/kit';
import { type Theme, wearing } from '../../core/kitThemes';
import { fitText } from '../../core/ui/fitText';
import { UIWrap } from '../../core/ui/UIWrap';
import type { Clip } from '../../engine/clip';
import { Component, type Container } from '../../engine/display';
import { group, own, picture, skinned } from '../../engine/skin';
import { Figure, type FigureLook } from './Figure';
import { lit } from './lights';
import { themeTile } from './themeTile';

const TILE = 62;
/** Amounts and goals may be wider than their prize. */
const ROOM = 80;
const BAR_Y = 93;
const LEAST = 36;
const TITLE = 22;
const HEIGHT = BAR_Y + 28;

/** What enough points bring. */
export interface Milestone {
  /**
   * Goals must rise along the list, as `wayAlong` uses the number of reached ones as an index.
   */
  at: number;
  itemId: number;
  count: number;
  days?: number;
  /** Lives in the place of its icon. */
  figure?: FigureLook;
  /** Shines behind it while it can be taken. */
  light?(): Container;
}

const prizeSkin = (theme: Theme) => {
  const Tile = themeTile(theme, TILE, { room: ROOM });
  return group({ width: TILE, height: BAR_Y, middle: true }).with({
    tile: own(() => new Tile(), { x: TILE / 2, y: TILE / 2, middle: true }),
    takenBmp: picture('cui_checkOn_png', { x: TILE - 30, y: -4, width: 34, height: 34, visible: false }),
    titleLab: wearing(theme).worth('', { centerX: 0, y: TILE + 4, size: TITLE }),
  });
};
class PrizeUI extends skinned(prizeSkin('road')) {}
/** It beats when it can be taken. */
class Prize extends PrizeUI {
  private readonly press = new UIWrap(this);
  private isDue = false;

  private glow?: Container;

  constructor(
    theme: Theme,
    private readonly goal: Milestone,
    take: () => void,
  ) {
    super(prizeSkin(theme));
    const { itemId, count, days, figure } = goal;
    this.tile.setData(itemId, count, days);
    if (figure) {
      this.tile.iconBmp.visible = false;
      const place = this.tile.getChildIndex(this.tile.iconBmp);
      // Takes the icon's place in the order, so whatever the tile draws over its icon stays over
      // the figure. The middle of the tile is only a default: an `x` or `y` in the look wins.
      this.tile.addChildAt(new Figure({ x: TILE / 2, y: TILE / 2, ...figure }), place);
    }
    this.press.onClick = () => this.isDue && take();
  }
  show(title: string, isDue: boolean, isTaken: boolean): void {
    fitText(this.titleLab, title, TITLE, ROOM);
    this.tile.alpha = isTaken ? 0.45 : 1;
    this.takenBmp.visible = isTaken;
    // A refresh that changes nothing here leaves the running beat and glow alone instead of
    // starting them over.
    if (isDue === this.isDue) return;
    this.isDue = isDue;
    this.shine();
    TweenTools.clearTween(this.tile);
    // The beat may have been stopped halfway, at a scale between 1 and 1.14.
    this.tile.scale.set(1);
    if (isDue) TweenTools.scale(this.tile, 1.14, 450);
  }
  private shine(): void {
    const { light } = this.goal;
    this.glow?.destroy();
    this.glow = this.isDue ? light?.() : undefined;
    if (!this.glow) return;
    this.glow.position.set(TILE / 2, TILE / 2);
    // Index 0 puts it behind the tile.
    this.addChildAt(this.glow, 0);
  }
  override destroy(): void {
    if (this.destroyed) return;
    TweenTools.clearTween(this.tile);
    this.press.destroy();
    super.destroy({ children: true });
  }
}

/** How far a bar is filled, 0 to 1, on which every goal is as far from the last as the others. */
export const wayAlong = (value: number, goals: readonly number[]): number => {
  // With goals 50, 100, 200 and 300, 150 points have reached two; the next step runs from 100 to
  // 200 and is half done, so the bar stands at 2.5 / 4 = 0.625. Below the first goal the step
  // starts at 0. The next goal is larger than the value, so the divisor cannot be 0, and an empty
  // list returns 1 before any division.
  const reached = goals.filter((goal) => goal <= value).length;
  if (reached === goals.length) return 1;
  const from = goals[reached - 1] ?? 0;
  return (reached + (value - from) / (goals[reached] - from)) / goals.length;
};

const barSkin = (theme: Theme, width: number) => {
  const { progress, fill } = wearing(theme);
  // Half a tile is added because the last prize is centred on the bar's end.
  return group({ width: width + TILE / 2, height: HEIGHT }).with({
    bar: progress({ y: BAR_Y, width, height: 28 }).with({
      fill: fill(width),
      valueLab: gold('', { centerX: 0, centerY: 0, size: 22 }),
    }),
  });
};
class BarUI extends skinned(barSkin('road', 0), Component) {}

/** Prizes over a bar of points: each stands where the bar reaches it. */
export class Milestones extends BarUI {
  private readonly prizes: Prize[];
  private readonly tip?: Clip;

  constructor(
    theme: Theme,
    private readonly length: number,
    private readonly goals: readonly Milestone[],
    take: (index: number) => void,
    /** Rides on the end of what fills the bar. */
    tip = '',
  ) {
    super(barSkin(theme, length));
    // Until it is told how far the player is.
    this.fill.visible = false;
    if (tip) this.tip = this.bar.addChild(lit(tip, { y: 14, visible: false }, true));
    this.prizes = goals.map((goal, i) => {
      const prize = this.addChild(new Prize(theme, goal, () => take(i)));
      // Matches the equal steps of `wayAlong`: four goals on a length of 600 stand at 150, 300,
      // 450 and 600.
      prize.position.set((length / goals.length) * (i + 1), BAR_Y / 2);
      return prize;
    });
  }
  /** `write` says what a goal asks for. */
  show(value: number, text: string, isTaken: (index: number) => boolean, write = (at: number) => `${at}`): void {
    this.valueLab.text = text;
    const way = wayAlong(
      value,
      this.goals.map(({ at }) => at),
    );
    this.fill.visible = way > 0;
    // A short way is drawn wider than it is: 0.025 of 600 would be 15, but shows as 36. The tip
    // follows the drawn width, not the true one.
    this.fill.width = Math.max(LEAST, way * this.length);
    if (this.tip) Object.assign(this.tip, { x: this.fill.width - 8, visible: way > 0 });
    this.prizes.forEach((prize, i) => {
      const { at } = this.goals[i];
      const isDue = !isTaken(i) && value >= at;
      prize.show(write(at), isDue, isTaken(i));
    });
  }
}
