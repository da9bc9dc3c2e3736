import type { Container } from '../../engine/display';
import type { NotifyEnum } from '../NotifyEnum';
import { _Notification_ } from '../notify';
import { Director } from './Director';
import type { ModelBase } from './ModelBase';
import { mustOverride } from './SimpleError';

/** The controller of a screen: `Director` stacks it, it owns the view. */
export class MediatorBase<V extends Container = Container> {
  protected _view: V;
  protected _name: string;
  /** The notifications it subscribed, in order. */
  private _callback: NotifyEnum[] = [];

  constructor(view: V, name = '') {
    this._view = view;
    this._name = name;
  }

  /** A panel gets `onAdded` first, a scene `init`. */
  onAdded(): void {}
  init(): void {}
  /** Runs when this screen is on top again because the one above has closed. */
  update(): void {}

  getView(): V {
    return this._view;
  }
  getName(): string {
    return this._name;
  }
  getModel<M extends ModelBase>(key: new (...args: never[]) => M): M {
    return Director.getModelByKey(key);
  }

  /** The handler gets the data, then this mediator. */
  subscrib<T>(id: NotifyEnum, handler: (data: T, mediator: this) => void): void {
    _Notification_.subscrib(id, handler as (data: unknown, owner: unknown) => void, this);
    this._callback.push(id);
  }
  /** Ends the subscriptions of all its notifications, whoever made them. */
  unsubscrib(): void {
    for (const id of this._callback) _Notification_.removebByType(id);
    this._callback = [];
  }
  unsubscribByType(id: NotifyEnum): void {
    _Notification_.removebByType(id);
  }

  /** Tears the screen down; a closing animation may play first. */
  destroy(): void {
    mustOverride();
  }
  /** Tears it down at once. */
  noEffectDestory(): void {
    mustOverride();
  }
  clear(): void {
    this._callback = [];
  }
}
