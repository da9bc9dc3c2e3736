/*
 * Slams a stamp down from three times its size in 166 ms and then asks for the window to shake; it
 * plays as soon as it is made and can be played again.
 */
import { NotifyEnum } from '../../../core/NotifyEnum';
import { _Notification_ } from '../../../core/notify';
import { type Container, Picture } from '../../../engine/display';
import { ease, removeTweens, sized, tween } from '../../../engine/tween';

/** The stamp on the gun of a seat that has nothing left. */
export class BankruptUI extends Picture {
  constructor() {
    super('bankrupt_fishing_png');
    this.pivot.set(80.5, 53);
    this.eventMode = 'none';
    this.play();
  }

  play(): void {
    // A replay drops the fall that is still running, so that one sends no shake.
    removeTweens(this);
    this.scale.set(3);
    tween<Container>(this)
      .to(sized(1), 166, ease.circIn)
      .call(() => _Notification_.send(NotifyEnum.SHAKE_WINDOW));
  }
  removeSelf(): void {
    removeTweens(this);
    this.removeFromParent();
  }
  override destroy(): void {
    this.removeSelf();
    super.destroy();
  }
}
