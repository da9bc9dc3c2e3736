/** What the session hub and the room helpers do for everybody; start-up puts them in place. */
export interface SessionCalls {
  /** Enters a room when the player may; tells otherwise, and answers false. */
  gotoRoom(roomType: number, energy?: boolean, fromHall?: boolean): boolean;
  /** Announces what a higher gun opens. */
  checkNewGunPopup(before: number, now: number): void;
}
