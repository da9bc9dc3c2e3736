import type { Container } from '../../engine/display';
import { Waiting } from '../ui/waiting';
import { Director } from './Director';
import { MediatorBase } from './MediatorBase';

/** The controller of a panel that may wait for data before it shows anything. */
export class SimpleMediator<V extends Container = Container> extends MediatorBase<V> {
  private readonly waiting = new Waiting();

  /** Covers the panel until its data is there; without an answer it closes. */
  checkTimeout(): void {
    this.waiting.begin(() => Director.popViewOf(this.getView()));
  }
  clearTimeout(): void {
    this.waiting.end();
  }

  /** Most have no closing animation that could be left out. */
  override noEffectDestory(): void {
    this.destroy();
  }
  override unsubscrib(): void {
    // A panel that closes first takes its wait along.
    if (this.waiting.isOn) this.clearTimeout();
    super.unsubscrib();
  }
}
