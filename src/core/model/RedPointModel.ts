import { T_ACEx_Table } from '../../config/activities';
import { type EventName, rowOf } from '../../config/eventList';
import { CONFIG } from '../CONFIG';
import { Director } from '../screens/Director';
import { ModelBase } from '../screens/ModelBase';
import { HistoryModel } from './HistoryModel';

const [MAP, SHARD] = [60_010, 60_016];

/** Which features have something new, by type and sub-type. */
export class RedPointModel extends ModelBase {
  /** Which currency the activity exchange takes now; 0 while it is closed. */
  exchangeTheme = 0;
  private list: { type: number; sub: number }[] = [];

  override init(): void {
    this.list = [];
  }
  override clear(): void {
    this.init();
  }
  override destroy(): void {}

  setRed(type: number, sub: number): void {
    if (!this.getRed(type, sub)) this.list.push({ type, sub });
  }
  markRed(type: number, sub: number, isDue: boolean): void {
    if (isDue) this.setRed(type, sub);
    else this.deleteRed(type, sub);
  }
  getRed(type: number, sub: number): boolean {
    return this.list.some((one) => one.type === type && one.sub === sub);
  }
  getRedById(type: number): number[] {
    return this.list.filter((one) => one.type === type).map(({ sub }) => sub);
  }
  /** Whether something waits that the event's button tells of. */
  isDue(event: EventName): boolean {
    const { red = 0, part } = rowOf(event);
    return part ? this.getRed(red, part) : this.getRedById(red).length > 0;
  }
  deleteRed(type: number, sub: number): void {
    this.list = this.list.filter((one) => one.type !== type || one.sub !== sub);
  }

  getRedHYEx(): number[] {
    return Director.getModelByKey(HistoryModel).getHYExs();
  }
  setRedHYEx(id: number, remind: boolean): void {
    Director.getModelByKey(HistoryModel).setHYExs(id, remind);
  }
  /** For each group of the exchange: 1 when the player can afford something there. */
  checkRedHYEx(): [number, number] {
    const flags: [number, number] = [0, 0];
    const theme = this.exchangeTheme;
    if (!theme) return flags;
    const off = this.getRedHYEx();
    for (const { id, item, price, sort } of T_ACEx_Table.getAllVo()) {
      if (!off.includes(id) && CONFIG.getPropNum(item[theme - 1]) >= price) flags[sort - 1] = 1;
    }
    return flags;
  }
  isRedHYEx(): boolean {
    return this.checkRedHYEx().includes(1);
  }
  /** Whether there are treasure maps, or shards for one, while their board is open. */
  isRedTreasure(): boolean {
    return CONFIG.zsbzbtnActive && (CONFIG.getPropNum(MAP) > 0 || CONFIG.getPropNum(SHARD) >= CONFIG.boss4ECCount);
  }
}
