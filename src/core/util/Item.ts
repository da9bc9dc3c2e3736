import { TimeUtil } from './TimeUtil';

/** One stack of an item: what rewards, bags and pop-ups pass about. */
export class Item {
  /** A duration in seconds, where a record carries one. */
  expriedSec = 0;
  /** A picture to show in the item's place. */
  ext?: string;
  /** Server seconds at which it expires; 0 is never. */
  expried: number;

  constructor(
    public itemId: number,
    public count: number,
    expried = 0,
    /** Where it comes from; some origins show a badge. */
    public fromSq = 0,
    public lv = 0,
  ) {
    this.expried = expried || 0;
  }

  getItemId(): number {
    return this.itemId;
  }
  setItemId(itemId: number): void {
    this.itemId = itemId;
  }
  getCount(): number {
    return this.count;
  }
  setCount(count: number): void {
    this.count = count;
  }
  getLv(): number {
    return this.lv;
  }
  setLv(lv: number): void {
    this.lv = lv;
  }
  getExpried(): number {
    return this.expried;
  }
  setExpried(expried: number): void {
    this.expried = expried;
  }
  getTime(): number {
    return this.expried;
  }
  setTime(expried: number): void {
    this.expried = expried;
  }

  /** Whether it can still be used. */
  isAct(): boolean {
    return this.expried <= 0 || this.expried > TimeUtil.getCurrTime();
  }
}
