import { IconType, PropEnum } from '../../config/enums/items';
import { T_BossComing_Table, T_Fish_Func_Boss_Table, T_Fish_Table } from '../../config/fish';
import { T_Item_Table } from '../../config/general';
import { Picture, type Texture } from '../../engine/display';
import { getTexture, hasRes } from '../../engine/resources';
import { LoaderUtil } from './LoaderUtil';
import { ResUtils } from './ResUtils';

type Keys = Readonly<Record<number, string>>;
const PURSES: Keys = {
  [PropEnum.GOLD]: 'common_coins_png',
  [PropEnum.GEM]: 'common_diamond_png',
  [PropEnum.ENERGY]: 'common_energy_png',
  [PropEnum.FISH_TICKIT]: 'common_ticket_png',
};
const ICONS: Keys = {
  ...PURSES,
  [PropEnum.BP_ENERGY]: 'common_energy1_png',
  [PropEnum.TICKET]: 'cui_pt_png',
  // No item of the table, and shown all the same.
  69999: 'goodsicon_69999_png',
};
const LATE_ICONS: Keys = { ...ICONS, 90003: 'TalentIcon_png' };
const ROOM_ICONS: Keys = {
  [PropEnum.GOLD]: 'cicon_401_png',
  [PropEnum.GEM]: 'cicon_402_png',
  [PropEnum.ENERGY]: 'cicon_403_png',
  [PropEnum.RAGE]: 'cicon_404_png',
  70005: 'cicon_405_png',
  [PropEnum.NUCLEAR_WARHEAD]: 'cicon_406_png',
  [PropEnum.FORGE_STONE]: 'cicon_407_png',
};
/** From so many coins on the next larger heap. */
const HEAPS = [50_000, 1e6, 1e7, 2e7, 3e7, 1e8];

/** The key of an item's picture; an item or picture that doesn't exist is logged and has none. */
const keyOf = (itemId: number, known: Keys, prefix = 'goodsicon_'): string => {
  if (!known[itemId] && !T_Item_Table.getVoByKey(itemId)) {
    console.warn(`道具[${itemId}]不存在！`);
    return '';
  }
  const key = known[itemId] ?? `${prefix}${itemId}_png`;
  if (hasRes(key)) return key;
  console.warn(`贴图资源不存在：${key}`);
  return '';
};

export interface FishPicture {
  icon: string;
  /** The fish's name, drawn. */
  font: string;
  /** 1: a boss with a big picture of its own. */
  resType: number;
}

/** Which picture shows an item, a currency, a head or a fish. */
export class IconUtil {
  /** Small, for the room's own screens. */
  static getPropResById(itemId: number): string {
    return ROOM_ICONS[itemId] ?? `goodsicon_${itemId}_png`;
  }
  static getPropRes(itemId: number): string {
    return keyOf(itemId, ICONS);
  }
  /** Coins as a heap that grows with the amount. */
  static getPropResByCount(itemId: number, count: number): string {
    if (Number(itemId) !== PropEnum.GOLD) return IconUtil.getPropRes(itemId);
    return `charge_${101 + HEAPS.filter((from) => count >= from).length}_png`;
  }

  static getHeadIcon(headId: number | string): Texture | undefined {
    return getTexture(`head_${headId === "''" ? '1' : headId}_png`);
  }
  static getKuangById(frameId: number): string {
    return IconUtil.isFrame(frameId) ? `goodsicon_${frameId}_png` : 'nhall_roleKuang_png';
  }
  static getRoomKuangById(frameId: number): string {
    return IconUtil.isFrame(frameId) ? `rgoods_${frameId}_png` : 'roomui_coinbg2_png';
  }

  /** Hands over an item's picture once it is there, or nothing. */
  static getPropIconAsync(itemId: number, onIcon: (texture?: Texture) => void): void {
    IconUtil.load(keyOf(itemId, LATE_ICONS), onIcon);
  }
  /** The same as a picture to show, small or large; other kinds have none. */
  static getIconByIdAsync(kind: IconType, itemId: number, onIcon: (picture?: Picture) => void): void {
    if (kind !== IconType.PROP && kind !== IconType.BIG_PROP) return;
    const prefix = kind === IconType.BIG_PROP ? 'goodsicon_big_' : undefined;
    IconUtil.load(keyOf(itemId, PURSES, prefix), (texture) => onIcon(texture && new Picture(texture)));
  }

  static getFishResById(fishId: number): FishPicture {
    const fish = T_Fish_Table.getVoByKey(fishId);
    if (!fish) return { icon: '', font: '', resType: 0 };
    const boss =
      T_BossComing_Table.getVoByKey(fishId) ??
      T_BossComing_Table.getVoByKey(T_Fish_Func_Boss_Table.getVoByKey(fishId)?.fid ?? 0);
    const big = `zq_bigFish_${boss?.fish.split('_')[1]}`;
    if (boss && hasRes(`${big}_png`)) return { icon: `${big}_png`, font: `${big}_fnt_png`, resType: 1 };
    const small = `c_${fish.resRunUrl}`;
    return { icon: `${small}_png`, font: `${small}_f_png`, resType: boss ? 1 : 0 };
  }

  private static isFrame(id: number): boolean {
    return id !== 0 && LoaderUtil.headKuangs.includes(Number(id));
  }
  private static load(key: string, onIcon: (texture?: Texture) => void): void {
    if (key) ResUtils.loadResSingle(key, onIcon);
    else onIcon();
  }
}
