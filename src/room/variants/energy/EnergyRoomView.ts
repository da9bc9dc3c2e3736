import { MarqueeRoom } from '../../base/MarqueeRoom';
import { EnergyRoomUI } from './EnergyRoomUI';

/** A pond where energy is played for. */
export class EnergyRoomView extends MarqueeRoom<EnergyRoomUI> {
  /** Set by the controller: makes energy of a bankrupt player's warheads. */
  convert = (): boolean => false;

  constructor() {
    super(new EnergyRoomUI());
  }
  override checkAutoConvert(): boolean {
    return this.convert();
  }
}
