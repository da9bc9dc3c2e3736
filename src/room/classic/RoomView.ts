import { MarqueeRoom } from '../base/MarqueeRoom';
import { RoomUI } from '../hud/RoomUI';

/** A classic pond. */
export class RoomView extends MarqueeRoom<RoomUI> {
  constructor() {
    super(new RoomUI());
  }
}
