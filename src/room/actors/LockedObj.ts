import { RoomModel } from '../../core/model/RoomModel';
import { Director } from '../../core/screens/Director';

/** Which fish each gun of a seat is locked on. */
export class LockedObj {
  private ids: number[];
  private readonly seatRecord;

  constructor(
    ids: readonly number[],
    private readonly seat: number,
    private userId: number,
  ) {
    this.ids = [...ids];
    this.seatRecord = Director.getModelByKey(RoomModel).getRoomerById(userId);
  }

  /** By gun; a gun that never had a fish has no entry. */
  getLockedID(): readonly number[] {
    return this.ids;
  }
  /** The guns of a super clone all aim at the same fish. */
  setLockedId(fishUid: number, gun: number): void {
    if (this.seatRecord?.getSuperCloneSkill()) this.ids = [fishUid, fishUid, fishUid];
    else this.ids[gun] = fishUid;
  }
  getLockedPos(): number {
    return this.seat;
  }
  getUserId(): number {
    return this.userId;
  }
  setUserId(userId: number): void {
    this.userId = userId;
  }
}
