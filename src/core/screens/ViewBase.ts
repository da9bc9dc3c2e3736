/*
 * Gives views a typed way to send notifications, and makes a subclass that brings no teardown of
 * its own fail with a SimpleError.
 */
import { Group } from '../../engine/display';
import type { NotifyEnum } from '../NotifyEnum';
import type { Carrying } from '../notified';
import { _Notification_ } from '../notify';
import { mustOverride } from './SimpleError';

/** A view without a size of its own. */
export class ViewBase extends Group {
  send<K extends NotifyEnum>(id: K, ...data: Carrying<K>): void {
    _Notification_.send(id, ...data);
  }
  override destroy(): void {
    mustOverride();
  }
}
