import type { ShopIndex } from '../config/enums/items';
import type { T_Guide } from '../config/welfare';
import type { AppMsg } from '../proto';
import type { AccountRecord } from './model/CacheModel';
import type { EmailItemModel } from './model/EmailModel';
import type { NotifyEnum } from './NotifyEnum';

/** A room that is about to be entered. */
interface Way {
  roomType: number;
  isSingle: boolean;
}

/**
 * What notifications carry, by their ids; a feature adds its own beside it, like `room/notified.ts`. `null` comes when nothing
 * is sent along. What has no entry is `unknown` to its listener: whoever wants to read it writes down here what it is.
 */
export interface Notified {
  [NotifyEnum.ACCOUNT_EXPIRED]: string;
  [NotifyEnum.AGREE_INFO]: boolean;
  [NotifyEnum.ASYNC_UPDATE_GUN]: AppMsg.UpgradeOrForgeRes;
  [NotifyEnum.BAG_USE_ITEM]: AppMsg.UseItemRes;
  [NotifyEnum.CHANGE_EQUIP_BG]: number;
  [NotifyEnum.CHANGE_GUN_UI_LOADED]: {
    t: number;
    m: Pick<AppMsg.ChangeGunRes, 'userId' | 'type' | 'state' | 'skinId'>;
  };
  [NotifyEnum.CHANGE_SETTING]: { type: 'music' | 'sound' } | null;
  [NotifyEnum.CHANGE_SQ_BG]: string;
  [NotifyEnum.CLICK_MAIN_BTN]: string;
  [NotifyEnum.CLOSE_PANEL]: boolean;
  [NotifyEnum.FORGETACCOUNT_LOGIN]: string;
  [NotifyEnum.FRESH_EXVIEW]: number;
  [NotifyEnum.FRESH_HSBSD_VIEW]: AppMsg.ActHSBossGiftRes;
  [NotifyEnum.FRESH_REDALERT]: string;
  [NotifyEnum.FRESH_REDALERT_AC]: number;
  [NotifyEnum.FRESH_TOMORROW]: number;
  [NotifyEnum.GET_TF_INFO]: AppMsg.TFInfoRes;
  [NotifyEnum.GET_TF_INFO_ROOM]: AppMsg.TFInfoRes;
  [NotifyEnum.GUIDE_OPEN]: T_Guide;
  [NotifyEnum.KF]: string;
  [NotifyEnum.KINGTASK_REDALERT]: number[];
  [NotifyEnum.MAIN_UI_INIT]: { step: number };
  [NotifyEnum.OPEN_MAINVIEW_LOADING_AND_INTO_ROOM]: Way;
  [NotifyEnum.OPEN_MORE_GAME]: string;
  [NotifyEnum.POP_SHOP]: { type: ShopIndex } | null;
  [NotifyEnum.READ_EMAIL]: EmailItemModel;
  [NotifyEnum.SELECT_ACCOUNT_ITEM]: AccountRecord;
  [NotifyEnum.SELECT_MATCH]: Way;
  [NotifyEnum.UPDATE_MAIN_DATA]: string | null;
  [NotifyEnum.UPDATE_NAME]: string;
  [NotifyEnum.UPDATE_ROOM_UI_COINS]: { userId: number; isTween?: boolean; count?: number };
  [NotifyEnum.VIP_UP]: number;
  [NotifyEnum.WELFACE_SIGN_TIP]: number;
}

/** What a listener of this notification gets. */
export type Carried<K extends NotifyEnum> = K extends keyof Notified ? Notified[K] : unknown;
/** What goes with it when it is sent. */
export type Carrying<K extends NotifyEnum> = null extends Carried<K> ? [data?: Carried<K>] : [data: Carried<K>];
