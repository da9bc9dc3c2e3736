import { MarqueeRoom } from '../base/MarqueeRoom';
import { RoomUI } from '../hud/RoomUI';
import { middle } from '../shows/Spotlight';
import { GuideForFirstEnter } from './guides/FirstEnter';

/** A classic pond. */
export class RoomView extends MarqueeRoom<RoomUI> {
  private firstEnter?: GuideForFirstEnter;

  constructor() {
    super(new RoomUI());
  }
  override showFirstEnter(): void {
    // Under the warnings of bosses: one may come before the first shot.
    this.firstEnter ??= middle.stand(this.getDeepTipsLayer().addChild(new GuideForFirstEnter()));
  }
  override hideFirstEnter(): void {
    this.firstEnter?.destroy();
    this.firstEnter = undefined;
  }
}
