import { touch } from '../../engine/touch';
import { MarqueeRoom } from '../base/MarqueeRoom';
import { RoomUI } from '../hud/RoomUI';
import { middle } from '../shows/Spotlight';
import { GuideForFirstEnter } from './guides/FirstEnter';

/** Somebody new takes his time between two shots. */
const CALM = 3000;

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
    if (!this.firstEnter) return;
    this.firstEnter.destroy();
    this.firstEnter = undefined;
    // Whoever fires on in the same place still means the water.
    touch.whenFree(CALM, () => this.getRoomUI().gunUnlock.gift?.freshData());
  }
}
