/*
 * Books coin movements on the client and compares the resulting theoretical balance with the
 * balance the server reports. A room starts with initEnterRoom; spending and finished kills then
 * move the theory, and recordSync measures the gap. The bookkeeping runs whether or not output is
 * enabled, and both record lists grow until reset. For example, entering with 1000, spending 10
 * and earning 50 gives a theory of 1040; a server total of 1030 is then logged as a difference of
 * -10.
 */
import { PropEnum } from '../../config/enums/items';
import { CONFIG } from '../CONFIG';
import { ModelBase } from '../screens/ModelBase';

interface Kill {
  fishId: number;
  fishName: string;
  expectedCoins: number;
  bulletCost: number;
  startTime: number;
  endTime: number;
  actualCoins: number;
  isFinished: boolean;
}
interface Sync {
  coins: number;
  source: string;
  time: number;
  theoryCoins: number;
  diff: number;
}
const amount = (coins: number): string => CONFIG.reconvertCount(PropEnum.GOLD, coins);
/**
 * Adds the plus for zero and above; a negative number goes to the formatter as it is.
 */
const signed = (coins: number): string => `${coins >= 0 ? '+' : ''}${amount(coins)}`;

/** A ledger for developers: what the coins should be, beside what the server says. */
export class GoldDebugModel extends ModelBase {
  _enterRoomCoins = 0;
  _theoryCoins = 0;
  _actualCoins = 0;
  _totalConsume = 0;
  _totalAdd = 0;
  _killRecords: Kill[] = [];
  _syncRecords: Sync[] = [];
  _enableDebug = false;

  override destroy(): void {}

  initEnterRoom(coins: number): void {
    // Must come before the new balance is set, because reset zeroes these same fields and drops
    // the last room's records.
    this.reset();
    this._enterRoomCoins = this._theoryCoins = this._actualCoins = coins;
    this.write('===== 进入房间 =====', `入房金币: ${amount(coins)}`);
  }
  recordConsume(coins: number, cause = '开炮'): void {
    this._totalConsume += coins;
    this._theoryCoins -= coins;
    this.write(`[消耗] ${cause}: -${amount(coins)}`, this.expected());
  }
  recordKillStart(fishId: number, fishName: string, expectedCoins: number, bulletCost = 0): void {
    // The cost leaves the theory here, so a shot already booked through recordConsume must come
    // with 0 or it is deducted twice. The expected coins aren't added yet; recordKillEnd books
    // what really came.
    if (bulletCost > 0) this._theoryCoins -= bulletCost;
    const open = { startTime: Date.now(), endTime: 0, actualCoins: 0, isFinished: false };
    this._killRecords.push({ fishId, fishName, expectedCoins, bulletCost, ...open });
    this.write(
      `[击杀开始] ${fishName}(ID:${fishId}): 预计 +${amount(expectedCoins)}, 子弹消耗 ${amount(bulletCost)}`,
      this.expected(),
    );
  }
  recordKillEnd(fishId: number, actualCoins: number): void {
    // Searches from the newest record back, so if one fish id has two open kills, the later one is
    // closed first. Without a match nothing is booked, just a warning written.
    const kill = this._killRecords.findLast((one) => one.fishId === fishId && !one.isFinished);
    if (!kill) {
      this.write(`[警告] 击杀结束未找到对应记录 fishId:${fishId}, actualCoins:${amount(actualCoins)}`);
      return;
    }
    // Changes the record inside the list, which keeps a second end for the same kill from finding
    // it open.
    Object.assign(kill, { endTime: Date.now(), actualCoins, isFinished: true });
    this._totalAdd += actualCoins;
    this._theoryCoins += actualCoins;
    const { fishName, expectedCoins } = kill;
    this.write(
      `[击杀结束] ${fishName}(ID:${fishId}): 实际 +${amount(actualCoins)}, 预计 +${amount(expectedCoins)}, 差异 ${signed(actualCoins - expectedCoins)}`,
      this.expected(),
    );
  }
  recordSync(coins: number, source = ''): void {
    const before = this._actualCoins;
    // Measured against the theory, not the previous server total. The theory isn't corrected
    // afterwards, so a gap of -10 shows up again at the next sync unless setCurrentCoins or a new
    // room resets it.
    const diff = coins - this._theoryCoins;
    this._actualCoins = coins;
    this._syncRecords.push({ coins, source, time: Date.now(), theoryCoins: this._theoryCoins, diff });
    const theory = amount(this._theoryCoins);
    if (diff === 0) this.write(`[同步] 服务器: ${amount(coins)}, 理论: ${theory}, 来源: ${source}`);
    else {
      this.write(
        `[!!! 金币不同步 !!!] 服务器: ${amount(coins)}, 理论: ${theory}, 差异: ${signed(diff)}, 来源: ${source}`,
        `  上次同步金币: ${amount(before)}`,
      );
    }
  }
  setCurrentCoins(coins: number): void {
    // Moves the theory alone; the totals and the last server balance stay.
    this._theoryCoins = coins;
  }
  getTheoryCoins(): number {
    return this._theoryCoins;
  }
  getActualCoins(): number {
    return this._actualCoins;
  }
  getDiff(): number {
    return this._actualCoins - this._theoryCoins;
  }

  printStatus(): void {
    this.write(
      '===== 金币状态 =====',
      `入房金币: ${amount(this._enterRoomCoins)}`,
      `理论金币: ${amount(this._theoryCoins)}`,
      `实际金币: ${amount(this._actualCoins)}`,
      `差异: ${signed(this.getDiff())}`,
      `总消耗: ${amount(this._totalConsume)}`,
      `总增加: ${amount(this._totalAdd)}`,
      `击杀记录数: ${this._killRecords.length}`,
      `同步记录数: ${this._syncRecords.length}`,
    );
  }
  printKillRecords(): void {
    const lines = this._killRecords.map(
      ({ fishName, expectedCoins, actualCoins, startTime, endTime, isFinished }, i) => {
        const took = isFinished ? `${endTime - startTime}ms` : '未结束';
        return `${i + 1}. ${fishName}: 预计+${amount(expectedCoins)}, 实际+${amount(actualCoins)}, 耗时:${took}`;
      },
    );
    this.write('===== 击杀记录 =====', ...lines);
  }
  printSyncRecords(): void {
    const lines = this._syncRecords.map(({ source, coins, theoryCoins, diff }, i) => {
      const mark = diff === 0 ? '' : '[!!!差异!!!]';
      return `${i + 1}. ${source}: 服务器${amount(coins)}, 理论${amount(theoryCoins)}, 差异${mark}${amount(diff)}`;
    });
    this.write('===== 同步记录 =====', ...lines);
  }
  setEnable(flag: boolean): void {
    this._enableDebug = flag;
  }
  activateDisplayExpand(currencyRatio = 1, gunRateRatio = 1): void {
    // Goes straight to the shared CONFIG, so it reaches beyond this ledger, and reset doesn't undo
    // it.
    CONFIG.setDisplayExpandRatios(currencyRatio, gunRateRatio);
  }
  reset(): void {
    this._enterRoomCoins = this._theoryCoins = this._actualCoins = this._totalConsume = this._totalAdd = 0;
    this._killRecords = [];
    this._syncRecords = [];
  }

  private expected(): string {
    // Reads the theory at the moment of the call, so the recording methods update the balance
    // before they ask for this line.
    return `  理论金币: ${amount(this._theoryCoins)}`;
  }
  private write(...lines: string[]): void {
    if (this._enableDebug) for (const line of lines) console.log(`[GoldDebug] ${line}`);
  }
}
