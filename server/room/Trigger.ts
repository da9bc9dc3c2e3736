/** Milliseconds between two shots of a gun; a little short, as no two clocks agree. */
const PAUSE = 190;
/** So many shots may a slow line bring at once, and so many bullets of a seat fly. */
const BACKLOG = 30;
const MOST_FLYING = 20;

/** What a seat's guns can have fired: a client can't be faster, whatever it says. */
export class Trigger {
  private loaded = BACKLOG;
  private flying = 0;

  step(ms: number, guns: number): void {
    this.loaded = Math.min(BACKLOG, this.loaded + (ms * guns) / PAUSE);
  }
  private shoot(): boolean {
    if (this.loaded < 1) return false;
    this.loaded--;
    return true;
  }
  /** A shot that the client tells of. */
  fire(): boolean {
    if (!this.shoot()) return false;
    this.flying = Math.min(MOST_FLYING, this.flying + 1);
    return true;
  }
  /** Whether a bullet can have arrived. Guns that are locked on a fish tell of no shots: theirs are new. */
  arrive(isLocked: boolean): boolean {
    if (this.flying <= 0) return isLocked && this.shoot();
    this.flying--;
    return true;
  }
}
