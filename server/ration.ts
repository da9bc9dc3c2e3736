/** So many are remembered before those that have rested are forgotten. */
const MOST_KNOWN = 10_000;

/** Hands out something dear: each address, player or phone may have some at once, and more as time goes by. */
export class Ration {
  private readonly left = new Map<string, { count: number; at: number }>();

  constructor(
    private readonly most: number,
    private readonly perSecond: number,
  ) {}

  /** Whether one could be taken now. */
  has(who: string): boolean {
    return this.countOf(who, Date.now()) >= 1;
  }
  take(who: string): boolean {
    const now = Date.now();
    const count = this.countOf(who, now);
    if (count < 1) return false;
    if (this.left.size >= MOST_KNOWN) this.forget(now);
    this.left.set(who, { count: count - 1, at: now });
    return true;
  }
  /** What was taken wasn't needed. */
  giveBack(who: string): void {
    const now = Date.now();
    if (this.left.has(who)) this.left.set(who, { count: this.countOf(who, now) + 1, at: now });
  }
  private countOf(who: string, now: number): number {
    const known = this.left.get(who);
    if (!known) return this.most;
    // The clock was set back.
    known.at = Math.min(known.at, now);
    return Math.min(this.most, known.count + ((now - known.at) * this.perSecond) / 1000);
  }
  private forget(now: number): void {
    for (const who of this.left.keys()) if (this.countOf(who, now) >= this.most) this.left.delete(who);
  }
}
