import type { Container } from '../../engine/display';
import { removeTweens } from '../../engine/tween';
import { ItemUI } from './ItemUI';

/** Idle item cells: lists that are rebuilt often use them again. */
export class ItemUtils {
  private static readonly _maxCount = 20;
  private static readonly pool: ItemUI[] = [];

  /** A cell to place; `destoryByParent` or `pushPool` take it back. */
  static getItemUI(itemId: number, count: number | null = null, time = 0, fromSq = 0, expiredSec = 0): ItemUI {
    const idle = ItemUtils.pool.pop();
    if (!idle) return new ItemUI(itemId, count, time, fromSq, expiredSec);
    idle.resetUI();
    idle.setData(itemId, count, time, fromSq, expiredSec);
    return idle;
  }
  /** Empties a container; its cells are kept for later. */
  static destoryByParent(container?: Container | null): void {
    for (const child of container?.removeChildren() ?? []) {
      if (!(child instanceof ItemUI)) continue;
      removeTweens(child);
      ItemUtils.pushPool(child);
    }
  }
  static pushPool(cell: ItemUI): void {
    cell.removeFromParent();
    if (cell.destroyed || ItemUtils.pool.includes(cell)) return;
    if (ItemUtils.pool.length < ItemUtils._maxCount) {
      cell.stopAni();
      ItemUtils.pool.push(cell);
    } else cell.destroy();
  }
  static clearAll(): void {
    while (ItemUtils.pool.length) ItemUtils.pool.pop()?.destroy();
  }
}
