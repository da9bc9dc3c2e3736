/** So many addresses are remembered before those that have rested are forgotten. */
const MOST_KNOWN = 10_000;

/** Hands out something dear: each address may have some at once, and more as time goes by. */
export class Ration {
  private readonly left = new Map<string, { count: number; at: number }>();

  constructor(
    private readonly most: number,
    private readonly perSecond: number,
  ) {}

  /** Whether an address could take one now. */
  has(address: string): boolean {
    return this.countOf(address, Date.now()) >= 1;
  }
  take(address: string): boolean {
    const now = Date.now();
    const count = this.countOf(address, now);
    if (count < 1) return false;
    if (this.left.size >= MOST_KNOWN) this.forget(now);
    this.left.set(address, { count: count - 1, at: now });
    return true;
  }
  private countOf(address: string, now: number): number {
    const known = this.left.get(address);
    return known ? Math.min(this.most, known.count + ((now - known.at) * this.perSecond) / 1000) : this.most;
  }
  private forget(now: number): void {
    for (const address of this.left.keys()) if (this.countOf(address, now) >= this.most) this.left.delete(address);
  }
}
