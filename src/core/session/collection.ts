/*
 * Takes the collection's rules and the state of the fishes from a server push to `ShoujiData`,
 * keyed by fishId.
 */
import { type BookRules, bookRules } from '../../config/collection';
import type { AppMsg } from '../../proto';
import { ShoujiData } from '../model/ShoujiData';
import { readJson } from '../util/json';

export const onCollectInitPush = ({ cfgJson, fishInfo, pbIdx }: AppMsg.CollectInitPush): void => {
  // Comes first, because each fish is parsed by these rules.
  const cfg = bookRules(readJson<BookRules>(cfgJson) ?? {});
  const info = Object.fromEntries(fishInfo.map((fish) => [fish.fishId, ShoujiData._parseFishInfo(fish, cfg)]));
  ShoujiData.ins.reqAllData({ cfg, info, pbIdx });
};
