import { reportStepError } from '../engine/ticker';
import type { NotifyEnum } from './NotifyEnum';
import type { Carried, Carrying } from './notified';
import { SimpleError } from './screens/SimpleError';

interface Subscription {
  run: (data: never, owner: never) => void;
  owner: unknown;
  live: boolean;
}

/** Subscriptions by key, in their order. Lists are replaced, never changed: a send goes on over the one it began with. */
class Subscriptions<K> {
  private readonly lists = new Map<K, readonly Subscription[]>();

  of(key: K): readonly Subscription[] {
    return this.lists.get(key) ?? [];
  }
  add(key: K, run: Subscription['run'], owner: unknown): void {
    this.lists.set(key, [...this.of(key), { run, owner, live: true }]);
  }
  remove(key: K, wanted: (one: Subscription) => boolean): boolean {
    const list = this.of(key);
    const found = list.find(wanted);
    if (!found) return false;
    found.live = false;
    this.lists.set(
      key,
      list.filter((one) => one !== found),
    );
    return true;
  }
  removeKey(key: K): boolean {
    for (const one of this.of(key)) one.live = false;
    return this.lists.delete(key);
  }
  clear(): void {
    for (const key of this.lists.keys()) this.removeKey(key);
  }
}

/** Notifications by number. Only the oldest subscriber of a number is called. */
export class _Notification_ {
  private static readonly subscriptions = new Subscriptions<NotifyEnum>();

  constructor() {
    throw new SimpleError("The Notification can't call constructor!");
  }

  /** Whether the handler is subscribed, for whichever owner. */
  static hasEvent<T, O>(id: NotifyEnum, handler: (data: T, owner: O) => void): boolean {
    return _Notification_.subscriptions.of(id).some(({ run }) => run === handler);
  }
  /** The handler gets the data, then its owner. */
  static subscrib<K extends NotifyEnum, O = null>(
    id: K,
    handler: (data: Carried<K>, owner: O) => void,
    owner: O | null = null,
  ): void {
    if (!_Notification_.hasEvent(id, handler)) _Notification_.subscriptions.add(id, handler, owner);
  }
  static unsubscrib<T, O>(id: NotifyEnum, handler: (data: T, owner: O) => void): boolean {
    return _Notification_.subscriptions.remove(id, ({ run }) => run === handler);
  }
  /** Ends all subscriptions of a number, whoever made them. */
  static removebByType(id: NotifyEnum): boolean {
    return _Notification_.subscriptions.removeKey(id);
  }
  static removeAll(): void {
    _Notification_.subscriptions.clear();
  }
  static isHeard(id: NotifyEnum): boolean {
    return _Notification_.subscriptions.of(id).length > 0;
  }
  static send<K extends NotifyEnum>(id: K, ...[data]: Carrying<K>): void {
    const first = _Notification_.subscriptions.of(id)[0];
    first?.run((data ?? null) as never, first.owner as never);
  }
}

/** Notifications by name that reach every subscriber, in the order in which they subscribed. */
export class _NotificationMulit_ {
  private static readonly subscriptions = new Subscriptions<string>();

  constructor() {
    throw new SimpleError("The NotificationMulit can't call constructor!");
  }

  static hasEvent<T>(name: string, run: (data: T) => void, receiver: object): boolean {
    return _NotificationMulit_.subscriptions.of(name).some((one) => one.run === run && one.owner === receiver);
  }
  static subscrib<T>(name: string, run: (data: T) => void, receiver: object): void {
    if (!_NotificationMulit_.hasEvent(name, run, receiver)) _NotificationMulit_.subscriptions.add(name, run, receiver);
  }
  static unsubscrib<T>(name: string, run: (data: T) => void, receiver: object): void {
    _NotificationMulit_.subscriptions.remove(name, (one) => one.run === run && one.owner === receiver);
  }
  static removebByType(name: string): boolean {
    return _NotificationMulit_.subscriptions.removeKey(name);
  }
  static removeAll(): void {
    _NotificationMulit_.subscriptions.clear();
  }
  /** Who subscribes during the send waits for the next one; who is removed is not called any more. */
  static send(name: string, data: unknown = null): void {
    for (const { live, run, owner } of _NotificationMulit_.subscriptions.of(name)) {
      if (!live || !run || !owner) continue;
      try {
        run.call(owner, data as never, undefined as never);
      } catch (error) {
        reportStepError(error);
      }
    }
  }
}

/** What a listener of `EventCenter` gets. */
export interface CenterMessage<T = unknown> {
  type: string;
  data: T;
}

/** Events of the whole client that any open screen may listen to. */
export class EventCenter {
  private static readonly subscriptions = new Subscriptions<string>();

  static addMsg<T>(type: string, listener: (event: CenterMessage<T>) => void, receiver?: object): void {
    const { subscriptions } = EventCenter;
    if (subscriptions.of(type).some(({ run, owner }) => run === listener && owner === receiver)) return;
    subscriptions.add(type, listener, receiver);
  }
  static removeMsg<T>(type: string, listener: (event: CenterMessage<T>) => void, receiver?: object): void {
    EventCenter.subscriptions.remove(type, ({ run, owner }) => run === listener && owner === receiver);
  }
  static sendMsg(type: string, data?: unknown): void {
    const event = { type, data };
    for (const one of EventCenter.subscriptions.of(type)) {
      if (one.live) one.run.call(one.owner, event as never, undefined as never);
    }
  }
}
