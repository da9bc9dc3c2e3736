import { Director } from '../../core/screens/Director';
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
    this.firstEnter ??= Director.getUILayer().addChild(new GuideForFirstEnter());
  }
  override hideFirstEnter(): void {
    this.firstEnter?.destroy();
    this.firstEnter = undefined;
  }
}
