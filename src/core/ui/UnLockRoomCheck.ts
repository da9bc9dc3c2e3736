import { Singleton } from '../util/Singleton';
import { popTips } from './tips';

/** Answers who may not enter a room yet. */
export class UnLockRoomCheck extends Singleton {
  check(_roomType: number, text: string, _status = -1): void {
    popTips(text);
  }
}
