/** Which fish each gun of a seat is locked on. */
export class LockedObj {
  constructor(
    private ids: number[],
    private readonly seat: number,
    private userId: number,
  ) {}

  getLockedID(): readonly number[] {
    return this.ids;
  }
  setLockedId(fishUid: number, gun: number): void {
    this.ids[gun] = fishUid;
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
