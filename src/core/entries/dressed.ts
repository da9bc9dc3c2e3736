/*
 * Picks the CONFIG opener by the event's skin number at the moment of the call: pack skin 3 gives
 * openJqlb, while a number without a row falls back to openBoss11 or openHdlb.
 */
import { CONFIG } from '../CONFIG';
import { HDModel } from '../model/HDModel';
import { Director } from '../screens/Director';

const SEASON_GIFTS = { 1: 'openHsbsd', 2: 'openZs', 3: 'openYh' } as const;
const PACK_SHOPS = { 1: 'openCxlb', 2: 'openCxlb', 3: 'openJqlb' } as const;
const events = (): HDModel => Director.getModelByKey(HDModel);

/** Panels that change with their event's dress. */
export const openSeasonGift = (): void =>
  CONFIG[SEASON_GIFTS[events().getHSDSLSkin() as keyof typeof SEASON_GIFTS] ?? 'openBoss11']();
export const openPackShop = (): void =>
  CONFIG[PACK_SHOPS[events().getJQLBSkin() as keyof typeof PACK_SHOPS] ?? 'openHdlb']();
