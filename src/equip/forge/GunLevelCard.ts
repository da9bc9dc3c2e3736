import { T_Gun_Table } from '../../config/guns';
import { packOf, paid, pairsOf } from '../../config/packs';
import { CenterEvent } from '../../core/CenterEvent';
import { CONFIG } from '../../core/CONFIG';
import { ALL, caption, carved, gold, plate, sheet } from '../../core/kit';
import { UserModel } from '../../core/model/UserModel';
import { EventCenter } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { buyer } from '../../core/session/bonus';
import { getShop } from '../../core/session/GlobalManager';
import { Order } from '../../core/session/orders';
import { payOut } from '../../core/session/payOut';
import { UIBase } from '../../core/UIBase';
import { AwardRow } from '../../core/ui/AwardRow';
import { group, label, own, picture, skinned } from '../../engine/skin';
import { AppMsg, MsgActionDefine as Id } from '../../proto';

const [FIRST, LAST] = [15, 60];
const TAKE = 1;

const EquipForgePageItemSkin = sheet({ width: 400 }).with({
  leftBtn: plate({ color: 'blue', x: 40, y: 40, width: 56, height: 56 }).with({ leftLab: caption('<', 30) }),
  rightBtn: plate({ color: 'blue', x: 360, y: 40, width: 56, height: 56 }).with({ rightLab: caption('>', 30) }),
  titleTips: carved('', 27, { centerX: 0, y: 22, color: 0xffe27a }),
  teQuanTipsLab: label({ centerX: 0, y: 74, size: 20, color: 0x2f5d9a }),
  free: group({ left: 14, right: 14, y: 108, height: 192 }, picture('cui_row_png', { borders: 16, ...ALL })).with({
    freeTitle: carved('等级礼包', 26, { x: 14, y: 7 }),
    freeAwardGroup: own(() => new AwardRow(84), { centerX: 0, y: 42, height: 74 }),
    freeBtn: plate({ color: 'green', width: 200, height: 62, centerX: 0, bottom: 6 }).with({
      freeLab: caption('', 27),
    }),
  }),
  pack: group({ left: 14, right: 14, y: 312, height: 200 }, picture('cui_row_png', { borders: 16, ...ALL })).with({
    packTitle: carved('炮倍礼包', 26, { x: 14, y: 7 }),
    coinsLab: gold('', { right: 16, y: 6, size: 24 }),
    awardGroup: own(() => new AwardRow(68), { centerX: 0, y: 48, height: 58 }),
    priceBtn: plate({ width: 200, height: 64, centerX: 0, bottom: 8 }).with({
      costBmp: picture('cui_pt_png', { x: 42, centerY: -3, width: 40, height: 40 }),
      priceLab: carved('', 28, { x: 90, centerY: -3 }),
    }),
  }),
});

/** What a gun level brings: its privileges, a gift to take and a pack to buy, once each. */
export class GunLevelCard extends skinned(EquipForgePageItemSkin, UIBase) {
  private readonly player = Director.getModelByKey(UserModel);
  private readonly order = new Order();
  private asked = 0;
  private taken = new Set<number>();
  private reached = FIRST;
  /** How far from the player's own gun the card stands. */
  private offset = 0;

  constructor() {
    super();
    this.width = 400;
    this.bindUIClick(this.leftBtn, () => this.turn(-1));
    this.bindUIClick(this.rightBtn, () => this.turn(1));
    this.bindUIClick(this.freeBtn, this.take);
    this.bindUIClick(this.priceBtn, () => getShop(this.gun?.upgrade_shop ?? 0));
    EventCenter.addMsg(CenterEvent.BOUGHT, this.freshState, this);
  }
  private get gunId(): number {
    return Math.min(LAST, Math.max(FIRST, this.reached + this.offset));
  }
  private get gun() {
    return T_Gun_Table.getVoByKey(this.gunId);
  }
  show(reached: number): void {
    this.reached = reached;
    this.fresh();
  }
  private turn(by: number): void {
    const to = this.gunId + by;
    if (to < FIRST || to > LAST) return;
    this.offset = to - this.reached;
    this.fresh();
  }
  private fresh(): void {
    const { gun } = this;
    if (!gun) return;
    this.titleTips.text = `${CONFIG.expandGunRate(gun.bulletNum)}倍特权`;
    const [own, total] = [gun.base_add, gun.gm_coin].map((share) => Math.round(share * 100));
    this.teQuanTipsLab.text = own || total ? `购买金币 +${own}%　特权加成 +${total}%` : '提升炮倍，收获更多金币';
    this.freeAwardGroup.show(pairsOf(gun.upgradeOrForgeAward).map(([itemId, count]) => ({ itemId, count })));
    const [coins, ...rest] = paid(gun.upgrade_shop, buyer());
    this.coinsLab.text = `${CONFIG.reconvertHB(coins?.count ?? 0)}金币`;
    this.awardGroup.show(rest);
    this.priceLab.text = `${packOf(gun.upgrade_shop)?.price[1] ?? 0}`;
    this.freshState();
  }
  private freshState(): void {
    const { gun, gunId } = this;
    const isOpen = gunId <= this.reached;
    const isTaken = this.taken.has(gunId);
    const isBought = this.player.getXgLbBoughtByIds([gun?.upgrade_shop ?? 0]);
    this.freeLab.text = isTaken ? '已领取' : isOpen ? '免费领取' : '未达成';
    this.dim(this.freeBtn, isOpen && !isTaken);
    this.costBmp.visible = !isBought;
    if (isBought) this.priceLab.text = '已购买';
    this.dim(this.priceBtn, isOpen && !isBought);
  }
  private dim(button: typeof this.freeBtn, isOn: boolean): void {
    button.eventMode = isOn ? 'static' : 'none';
    button.alpha = isOn ? 1 : 0.55;
  }
  private take(): void {
    this.claim(this.gunId);
  }
  /** Takes the gift of a gun. */
  claim(gunId: number): void {
    if (this.order.ask([], new AppMsg.FreeGiftReq({ type: TAKE, value: gunId }), Id.FreeGiftReq)) this.asked = gunId;
  }
  gifted({ type, addItem }: AppMsg.FreeGiftRes): void {
    if (type === TAKE) {
      this.order.end();
      this.taken.add(this.asked);
      payOut(addItem)();
    } else this.taken = new Set(addItem.map(({ itemId }) => itemId));
    this.freshState();
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.order.leave();
    EventCenter.removeMsg(CenterEvent.BOUGHT, this.freshState, this);
    super.destroy();
  }
}
