import type { AppMsg, MsgActionDefine } from '../../proto';
import { Log } from '../Log';
import { Director } from '../screens/Director';

type Ids = typeof MsgActionDefine;
type Types = typeof AppMsg;
/** The message that travels under a constant's id; where several uses share a type, the handler names it itself. */
export type MessageOf<I extends number> = {
  [N in keyof Ids]: Ids[N] extends I ? (N extends keyof Types ? InstanceType<Types[N]> : never) : never;
}[keyof Ids];
type Handler = (message: never) => void;

/** Hands each message to the one who asked for its id, then to the topmost screen that hears it. */
export class MessageDispatcher {
  private static readonly responseList = new Map<number, Handler>();

  /** One handler for an id: the first stays until it leaves. */
  static register<I extends number, M = MessageOf<I>>(id: I, handler: (message: M) => void): void {
    if (MessageDispatcher.responseList.has(id)) {
      Log.warn(`【${id}】该消息已经注册!`);
      return;
    }
    MessageDispatcher.responseList.set(id, handler as Handler);
  }
  static unregister(id: number): void {
    MessageDispatcher.responseList.delete(id);
  }
  static unregisterByType(id: number): void {
    MessageDispatcher.unregister(id);
  }
  static hasByType(id: number): boolean {
    return MessageDispatcher.responseList.has(id);
  }
  static removeAll(): void {
    MessageDispatcher.responseList.clear();
  }
  static dispatch(id: number, message: object): void {
    const handler = MessageDispatcher.responseList.get(id);
    handler?.(message as never);
    if (!Director.answer(id, message) && !handler) Log.warn(`消息[${id}]未被注册过!`);
  }
}
