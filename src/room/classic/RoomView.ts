import { MarqueeRoom } from '../base/MarqueeRoom';
import { RoomUI } from '../hud/RoomUI';
import { GuideForFirstEnter } from './guides/FirstEnter';

/** A classic pond. */
export class RoomView extends MarqueeRoom<RoomUI> {
  private firstEnter?: GuideForFirstEnter;

  constructor() {
    super(new RoomUI());
  }
  override showFirstEnter(): void {
    // Under the warnings of bosses: one may come before the first shot.
    this.firstEnter ??= this.getTipsLayer().addChildAt(new GuideForFirstEnter(), 0);
  }
  override hideFirstEnter(): void {
    this.firstEnter?.destroy();
    this.firstEnter = undefined;
  }
}
