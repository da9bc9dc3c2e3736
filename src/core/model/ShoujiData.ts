import type { AppMsg } from '../../proto';

/** What the collection book is made of: its rules, each fish's progress, and the page reached. */
export interface BookData {
  cfg: object;
  info: Readonly<Record<number, AppMsg.CollectFishInfo>>;
  pbIdx: number;
}

/** The fish collection as the server last told it. */
export class ShoujiData {
  static readonly ins = new ShoujiData();
  data?: BookData;

  reqAllData(data: BookData): void {
    this.data = data;
  }
  _parseFishInfo(entry: AppMsg.CollectFishInfo): AppMsg.CollectFishInfo {
    return entry;
  }
}
