import { BagItemType, GunUpdateType, PropEnum, UpdateOrForgeType } from '../../config/enums/items';
import { T_Item_Table } from '../../config/general';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { UserModel } from '../model/UserModel';
import { NotifyEnum } from '../NotifyEnum';
import { _Notification_ } from '../notify';
import { Director } from '../screens/Director';
import { syncBagItem } from '../session/rewards';
import { isMe } from '../ui/me';
import * as UIUtil from '../ui/UIUtil';
import { NetManager } from './NetManager';

// ── One message for all sends of its kind ────────────────────────────────────
// A send encodes at once, so the next may change it. Fields that the next sender doesn't set stay as they were.

const gun = new AppMsg.FishingGunReq();
const hit = new AppMsg.FishingHitReq();
const bulletEnd = new AppMsg.BulletDisappearReq();
const freeAuto = new AppMsg.FreeAutoShootReq();
const quickReconnect = new AppMsg.QuickReconnectReq();

export const getGunSend = (): AppMsg.FishingGunReq => gun;
export const getHitSend = (): AppMsg.FishingHitReq => hit;
export const getBulletDisappear = (): AppMsg.BulletDisappearReq => bulletEnd;
export const getFreeAutoShoot = (): AppMsg.FreeAutoShootReq => freeAuto;
export const getQuickReconnect = (): AppMsg.QuickReconnectReq => quickReconnect;

// ── Small requests ───────────────────────────────────────────────────────────

const CONVERTED: ReadonlySet<number | undefined> = new Set([
  BagItemType.WING,
  BagItemType.BATTERY,
  BagItemType.GB,
  BagItemType.HEAD_KUANG,
  BagItemType.SUPER_WEAPON,
  BagItemType.BAO,
]);
/** After new equipment the server turns doubles into something else. */
export const sendAutoCProp = (items?: readonly { itemId: number }[] | null): void => {
  if (items && !items.some(({ itemId }) => CONVERTED.has(T_Item_Table.getVoByKey(itemId)?.type))) return;
  NetManager.send(new AppMsg.AutoConvertProp(), Id.AutoConvertProp);
};
export const sendWB1Record = (): void => NetManager.send(new AppMsg.WorldBoss1Record(), Id.WorldBoss1Record);
export const syncExpriedEquip = (itemIds: number[]): void =>
  NetManager.send(new AppMsg.ExpriedItemReq({ itemIds }), Id.ExpriedItemReq);

/** What the last unlock has cost, until its answer is there. */
let price: { itemId: number; count: number }[] = [];
/** Unlocks the next gun; the price leaves the purses at once. */
export const sendUpForge = (stones: number, gems: number): void => {
  UIUtil.startLoading();
  const request = new AppMsg.UpgradeOrForgeReq({ type: GunUpdateType.UNLOCK, itemId: [PropEnum.FORGE_STONE] });
  NetManager.send(request, Id.UpgradeOrForgeReq);
  const player = Director.getModelByKey(UserModel);
  price = [];
  if (stones > 0) {
    if (player.removeItem(PropEnum.FORGE_STONE, stones)) price.push({ itemId: PropEnum.FORGE_STONE, count: stones });
    _Notification_.send(NotifyEnum.UPDATE_ROOM_UI_STONE, { userId: player.getUserId() });
  }
  if (gems > 0) {
    player.reduceGems(gems);
    price.push({ itemId: PropEnum.GEM, count: gems });
  }
};
/** Whoever hears the answer passes it on: a refusal gives the price back. */
export const upForgeBack = ({ type, state, userId }: AppMsg.UpgradeOrForgeRes): void => {
  if (type !== GunUpdateType.UNLOCK || !isMe(userId)) return;
  if (state !== UpdateOrForgeType.TYPE_SUC) syncBagItem(price);
  price = [];
};
