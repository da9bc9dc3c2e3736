/*
 * Remembers gift ids and a request flag for two tabs, plus a default id that is -1 until set. Tab
 * 0 has its own slot; other numbers share the second. Storing ids leaves the flag alone, so
 * callers change it through setRequest; clear raises both.
 */
import { ModelBase } from '../screens/ModelBase';

/** The gifts of the gift centre's two tabs, as long as they needn't be asked for again. */
export class GiftCenterModel extends ModelBase {
  private ids: [number[], number[]] = [[], []];
  private request: [boolean, boolean] = [true, true];
  private defaultId = -1;

  override clear(): void {
    this.ids = [[], []];
    this.request = [true, true];
    this.defaultId = -1;
  }
  override destroy(): void {}

  setGiftTabIds(tab: number, ids: number[]): void {
    this.ids[tab === 0 ? 0 : 1] = ids;
  }
  getGiftTabIds(tab: number): number[] {
    return this.ids[tab === 0 ? 0 : 1];
  }
  setRequest(tab: number, flag: boolean): void {
    this.request[tab === 0 ? 0 : 1] = flag;
  }
  getRequest(tab: number): boolean {
    return this.request[tab === 0 ? 0 : 1];
  }
  setDefaultTab1ID(id: number): void {
    this.defaultId = id;
  }
  getDefaultTab1ID(): number {
    return this.defaultId;
  }
}
