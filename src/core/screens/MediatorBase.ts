import type { Container } from '../../engine/display';
import type { MessageUnder } from '../../proto';
import type { NotifyEnum } from '../NotifyEnum';
import type { Carried } from '../notified';
import { _Notification_ } from '../notify';
import { Answers } from './Answers';
import { Director } from './Director';
import type { ModelBase } from './ModelBase';
import { mustOverride } from './SimpleError';

/** The controller of a screen: `Director` stacks it, it owns the view. */
export class MediatorBase<V extends Container = Container> {
  protected _view: V;
  protected _name: string;
  /** The notifications it subscribed, in order. */
  private _callback: NotifyEnum[] = [];
  private readonly _answers = new Answers();
  private readonly _newDays: (() => void)[] = [];
  private readonly _endings: (() => void)[] = [];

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
  subscrib<K extends NotifyEnum>(id: K, handler: (data: Carried<K>, mediator: this) => void): void {
    _Notification_.subscrib<K, this>(id, handler, this);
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

  /**
   * Hears a message of the server for as long as the screen is open. Of several open screens only the topmost that hears an
   * id gets it, with all its handlers.
   */
  hear<I extends number>(id: I, handler: (message: MessageUnder<I>) => void): void {
    this._answers.hear(id, handler);
  }
  /** Hands a message to those who hear it here; false when nobody does. */
  hears(id: number, message: object): boolean {
    return this._answers.pass(id, message);
  }
  /** Runs whenever midnight passes while the screen is open, also behind others. */
  onNewDay(run: () => void): void {
    this._newDays.push(run);
  }
  beginDay(): void {
    for (const run of this._newDays) run();
  }
  /** Runs once the screen has left the stack. */
  whenClosed(run: () => void): void {
    this._endings.push(run);
  }
  runEndings(): void {
    for (const run of this._endings.splice(0)) run();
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
