import { popTips } from './tips';

/** Answers who may not enter a room yet. */
export class UnLockRoomCheck {
  private static made?: UnLockRoomCheck;
  static Inst(): UnLockRoomCheck {
    UnLockRoomCheck.made ??= new UnLockRoomCheck();
    return UnLockRoomCheck.made;
  }
  check(_roomType: number, text: string, _status = -1): void {
    popTips(text);
  }
}
