/*
 * Decides which offer opens in a room: a pack of energy, the gold page of the shop, or a gift
 * pushed by the server. A push hands its lists to AutoFFPopUtils, and a later POP_SHOP lets that
 * go on while delayed gifts wait, before it falls back to a direct offer. The state lies in CONFIG
 * and in static fields of AutoFFPopUtils, so it outlives an instance of the class.
 */
import { ShopIndex } from '../../../config/enums/items';
import { CONFIG } from '../../../core/CONFIG';
import { AutoFFPopUtils } from '../../../core/guide/AutoFFPopUtils';
import { RoomFirstGiftMoedl } from '../../../core/model/RoomFirstGiftMoedl';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { Director } from '../../../core/screens/Director';
import { um } from '../../../core/session/player';
import { countPacks } from '../../../core/session/purchases';
import { checkRoomCoins } from '../../../core/session/rooms';
import { type AppMsg, MsgActionDefine as Id } from '../../../proto';
import { Duty } from './Duty';

const VIP_PACK = { from: 3, id: 31 };
/** A list of what was bought; the others are pages of the gift centre. */
const BOUGHT = 2;

/** The pack of energy that fits what the player has spent so far. */
const energyPackOf = (vipLevel: number, spent: number): number => {
  // The level goes first: from 3 on the pack is 31, whatever was spent. Below that both bounds are
  // inclusive, so 117 gives 113, 118 and 201 give 112, and 202 gives 111.
  if (vipLevel >= VIP_PACK.from) return VIP_PACK.id;
  if (spent <= 117) return 113;
  return spent <= 201 ? 112 : 111;
};

/** What the room offers to buy, and when. */
export class ShopPrompts extends Duty {
  override listen(): void {
    this.on(NotifyEnum.CHECK_DELAY_SHOP, () => this.checkDelayOpenShop());
    this.on(NotifyEnum.POP_SHOP, () => this.popGift());
    this.on(NotifyEnum.VIP_UP, (level: number) => this.hud.skills.getFrozenAndLockUI()?.checkSkillStatus(level));
  }
  override start(): void {
    this.hear(Id.ShopPushMsg, (push) => this.shopPushBack(push));
    this.hear(Id.GetLibaoListRes, (packs) => {
      if (packs.isLimit === BOUGHT) countPacks(packs);
    });
  }

  private openPack(): void {
    CONFIG.openZSGift(energyPackOf(um().getVipLevel(), um().getTatolChargeRMB()));
  }
  private checkDelayOpenShop(): void {
    if (!CONFIG.delayPopShop) return;
    // The wish is cleared before anything opens, so a repeated notice doesn't open the shop twice.
    CONFIG.delayPopShop = false;
    if (CONFIG.playsForEnergy(this.room.getRoomId())) this.openPack();
    else CONFIG.openShop(ShopIndex.Gold);
  }
  private popGift(): void {
    if (AutoFFPopUtils.delayShopid.length) {
      AutoFFPopUtils.isRoomNext = true;
      AutoFFPopUtils.roomNext();
    } else if (CONFIG.isEnergy(this.room.getRoomId())) this.openPack();
    else CONFIG.openShop(ShopIndex.Gold);
  }

  private shopPushBack({ type, shopIds, expireTime, delayShopids, bankruptShopids }: AppMsg.ShopPushMsg): void {
    if (type !== 1) return;
    AutoFFPopUtils.isBankupNext = false;
    const firstGift = Director.getModelByKey(RoomFirstGiftMoedl);
    if (firstGift.getHaveFirstGiftIds(shopIds, expireTime.map(Number)) === -1) firstGift.clear();
    else this.desk.checkNewFunction();
    // An empty list and a leading 0 both mean that no gift is to pop now. With [5, 6, 7], gift 5
    // pops unless the gift centre is open, and [6, 7] goes to resetPop.
    const [first = 0, ...rest] = shopIds;
    if (!first) {
      checkRoomCoins();
      AutoFFPopUtils.isFirstPop = false;
    } else if (!Director.isOpenView('EGCenterMediator')) {
      AutoFFPopUtils.isFirstPop = true;
      AutoFFPopUtils.popGift(first);
    }
    AutoFFPopUtils.resetRoomPop(delayShopids);
    AutoFFPopUtils.resetBankupPop(bankruptShopids);
    AutoFFPopUtils.isStart = true;
    AutoFFPopUtils.resetPop(rest);
  }
}
