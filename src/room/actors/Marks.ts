import { type Container, Group, Picture } from '../../engine/display';
import { removeTweens } from '../../engine/tween';

const ICE = { width: 658, height: 522 };
/** Marks lie above the lines of chain kills, and below the ice. */
const ABOVE_LINES = 7;

/** What lies over a fish for a while: rings of locks, lines of chain kills, ice. */
export class Marks extends Group {
  private ice?: Picture;

  /** One of each name. */
  add(mark: Container, name: string): boolean {
    if (this.named(name)) return false;
    mark.label = name;
    this.addChildAt(mark, ABOVE_LINES);
    return true;
  }
  remove(name: string): void {
    this.drop(this.named(name));
  }
  mirror(): void {
    for (const mark of this.children) mark.y = -mark.y;
  }
  clear(): void {
    for (const mark of [...this.children]) this.drop(mark);
  }
  private drop(mark?: Container): void {
    if (!mark) return;
    removeTweens(mark);
    mark.removeFromParent();
    if (mark !== this.ice) mark.destroy({ children: true });
  }

  freeze(width: number, height: number): void {
    this.ice ??= Object.assign(new Picture('frozen_bing_png'), { middle: true });
    this.ice.scale.set(width / ICE.width, height / ICE.height);
    this.addChild(this.ice);
  }
  thaw(): void {
    this.ice?.removeFromParent();
  }
}
