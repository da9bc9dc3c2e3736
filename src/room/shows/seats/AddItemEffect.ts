/*
 * Shows the items a seat has just gained as one column, holds them for a second, fades them over
 * half a second and then reports through `over` that the seat is free again.
 */
import type { Reward } from '../../../core/config/bag';
import { ItemUtils } from '../../../core/ui/ItemUtils';
import { Group, inColumn } from '../../../engine/display';
import { removeTweens, tween } from '../../../engine/tween';

/** What a seat has just been given, one under the other. */
export class AddItemEffect extends Group {
  isPlaying = false;

  constructor(private readonly over: (seat: number) => void) {
    super();
    this.eventMode = 'none';
    this.flow = inColumn(4, 'middle');
  }

  setData(items: readonly Reward[], seat: number): void {
    if (this.isPlaying) return;
    this.isPlaying = true;
    for (const { itemId, count } of items) this.addChild(ItemUtils.getItemUI(itemId, count));
    this.pivot.set(this.width / 2, this.height / 2);
    this.alpha = 1;
    tween<Group>(this)
      .wait(1000)
      .to({ alpha: 0.2 }, 500)
      .call(() => {
        // Stopped first: `over` may start the next gain on this same object, and setData turns
        // everything away while isPlaying is true.
        this.stop();
        this.over(seat);
      });
  }
  override destroy(): void {
    this.stop();
    super.destroy({ children: true });
  }

  private stop(): void {
    removeTweens(this);
    ItemUtils.destoryByParent(this);
    this.removeFromParent();
    this.isPlaying = false;
  }
}
