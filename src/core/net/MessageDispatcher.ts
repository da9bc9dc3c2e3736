import { setTimer } from '../../engine/ticker';
import type { MessageUnder } from '../../proto';
import { Log } from '../Log';
import { NotifyEnum } from '../NotifyEnum';
import { _Notification_ } from '../notify';
import { Director } from '../screens/Director';

type Handler = (message: never) => void;
/** A server may answer the question for the totals with what nobody hears, too. */
const PAUSE = 5000;

/** Hands each message to the one who asked for its id, then to the topmost screen that hears it. */
export class MessageDispatcher {
  private static readonly responseList = new Map<number, Handler>();
  /** The totals were asked for a moment ago. */
  private static rests = false;
  /** More has come since. */
  private static isBehind = false;

  /** One handler for an id: the first stays until it leaves. */
  static register<I extends number>(id: I, handler: (message: MessageUnder<I>) => void): void {
    if (MessageDispatcher.responseList.has(id)) {
      Log.warn(`【${id}】该消息已经注册!`);
      return;
    }
    MessageDispatcher.responseList.set(id, handler);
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
    if (Director.answer(id, message) || handler) return;
    Log.warn(`消息[${id}]未被注册过!`);
    MessageDispatcher.askTotals();
  }
  /** The window that had asked has closed: what the answer brings stands in the totals. */
  private static askTotals(): void {
    MessageDispatcher.isBehind = MessageDispatcher.rests;
    if (MessageDispatcher.rests) return;
    MessageDispatcher.rests = true;
    _Notification_.send(NotifyEnum.SYNC_MAJOR);
    setTimer(() => {
      MessageDispatcher.rests = false;
      if (MessageDispatcher.isBehind) MessageDispatcher.askTotals();
    }, PAUSE);
  }
}
