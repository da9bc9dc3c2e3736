/*
 * Flies a collection card from a starting point to a target. A user takes an object from the pool,
 * gives it the origin and the parent, then calls `play`, which builds a new card each time. When
 * the flight ends, `destroy` frees the card and returns the object to the pool, where it keeps its
 * old origin and parent until they are set again.
 */
import type { Container } from '../../engine/display';
import { ease, type Goals, removeTweens, sized, tween } from '../../engine/tween';
import { ShoujiData } from '../model/ShoujiData';
import { ShoujiListItem } from '../ui/ShoujiListItem';
import { flightTime, type Spot } from './scatter';

const ABOVE_ALL = 100;

/** A collection card that a catch has earned: it pops up, bobs, waits to be read and flies to the seat. */
export class ShoujiGame {
  private static readonly pool: ShoujiGame[] = [];
  static take(): ShoujiGame {
    return ShoujiGame.pool.pop() ?? new ShoujiGame();
  }
  static revertCardItem(flight: ShoujiGame): void {
    // A second `destroy` finds the object already here and does not add it twice.
    if (!ShoujiGame.pool.includes(flight)) ShoujiGame.pool.push(flight);
  }

  private from: Spot = [0, 0];
  private parent?: Container;
  private card?: Container;

  setOrignPos(x: number, y: number): void {
    this.from = [x, y];
  }
  setParent(parent: Container): void {
    this.parent = parent;
  }
  play(fishId: number, target: Spot, index: number): void {
    this.clear();
    const [x, y] = this.from;
    const card = new ShoujiListItem();
    card.setData({ ...ShoujiData.ins.boardOf(fishId), originColor: true });
    card.middle = true;
    this.card = card;
    card.eventMode = 'none';
    card.position.set(x, y);
    card.scale.set(0);
    // The index is capped at the number of children: among 30 the card goes on top, among 150 it
    // goes in at 100, below the later ones.
    this.parent?.addChildAt(card, Math.min(ABOVE_ALL, this.parent.children.length));
    // Heights are counted from the origin, so the bobs do not add up.
    const bob = (down: number, scaleX: number, scaleY: number): Goals<Container> => ({ y: y + down, scaleX, scaleY });
    tween(card)
      .wait(50 * index)
      .to(sized(0.3), 220)
      .to(bob(-20, 0.5, 0.4), 210)
      .to(bob(20, 0.4, 0.5), 200)
      .to(bob(-20, 0.5, 0.4), 210)
      .to(bob(20, 0.4, 0.5), 210)
      .to(bob(20, 0.4, 0.4), 210)
      .wait(1500)
      .to({ x: target[0], y: target[1], ...sized(0.1) }, flightTime(this.from, target), ease.backIn)
      .call(this.destroy, this);
  }
  destroy(): void {
    this.clear();
    ShoujiGame.revertCardItem(this);
  }
  private clear(): void {
    if (!this.card) return;
    removeTweens(this.card);
    this.card.destroy();
    this.card = undefined;
  }
}
