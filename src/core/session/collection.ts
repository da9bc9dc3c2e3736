import { type BookRules, bookRules } from '../../config/collection';
import type { AppMsg } from '../../proto';
import { Log } from '../Log';
import { ShoujiData } from '../model/ShoujiData';
import { readJson } from '../util/json';

export const onCollectInitPush = ({ cfgJson, fishInfo, pbIdx, errCode }: AppMsg.CollectInitPush): void => {
  if (errCode) {
    // What the book held so far is better than nothing.
    Log.warn(`The collection can't be read: ${errCode}`);
    return;
  }
  const cfg = bookRules(readJson<BookRules>(cfgJson) ?? {});
  const info = Object.fromEntries(fishInfo.map((fish) => [fish.fishId, ShoujiData._parseFishInfo(fish, cfg)]));
  ShoujiData.ins.reqAllData({ cfg, info, pbIdx });
};
