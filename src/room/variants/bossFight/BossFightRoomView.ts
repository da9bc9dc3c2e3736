import { BossFightModel } from '../../../core/model/BossFightModel';
import { Director } from '../../../core/screens/Director';
import { offFrame, onFrame } from '../../../engine/ticker';
import { MarqueeRoom } from '../../base/MarqueeRoom';
import { BossFightRoomUI } from './BossFightRoomUI';
import { CoreLasers } from './CoreLasers';

/** Whatever god it is, it swims under this id. */
export const GOD = 99_887_766;
const GROUNDS: Readonly<Record<number, number>> = { 1: 18, 2: 17 };

/** The field of the two camps: nobody fires at the water, the cores feed lasers that find the god by themselves. */
export class BossFightRoomView extends MarqueeRoom<BossFightRoomUI> {
  readonly lasers = new CoreLasers(this, GOD);

  constructor() {
    super(new BossFightRoomUI());
  }
  override startRoom(): void {
    super.startRoom();
    this.getBgLayer().eventMode = 'none';
    this.getBgLayer().changeBossFightBg(GROUNDS[Director.getModelByKey(BossFightModel).Group] ?? 0);
    onFrame(this.burn, this);
  }
  private burn(): void {
    this.lasers.step();
  }
  override destroy(): void {
    offFrame(this.burn, this);
    this.lasers.destroy();
    super.destroy();
  }
}
