/*
 * Shows beside the forge what the guns from 15 to 60 bring: privileges, a free gift and a pack for
 * sale. The card owns two pages and swaps them on a turn, so one slides in as the other leaves. It
 * decides which gun is shown, whether it is reached and whether its gift is taken, and the page
 * draws that. Taking a gift goes through claim to the server and comes back through gifted, which
 * updates the set of taken gifts.
 */
import { T_Gun_Table } from '../../config/guns';
import { packOf, paid, pairsOf } from '../../config/packs';
import { CenterEvent } from '../../core/CenterEvent';
import { CONFIG } from '../../core/CONFIG';
import { ALL, caption, carved, gold, plate, sheet } from '../../core/kit';
import { UserModel } from '../../core/model/UserModel';
import { NetManager } from '../../core/net/NetManager';
import { EventCenter } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { buyer } from '../../core/session/bonus';
import { getShop } from '../../core/session/GlobalManager';
import { Order } from '../../core/session/orders';
import { payOut } from '../../core/session/prizes';
import { UIBase } from '../../core/UIBase';
import { AwardRow } from '../../core/ui/AwardRow';
import { setUsable } from '../../core/ui/usable';
import { type Container, stage } from '../../engine/display';
import { type Content, group, label, late, own, picture, rect, skinned } from '../../engine/skin';
import { removeTweens, tween } from '../../engine/tween';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { TOP } from '../Page';

const [FIRST, LAST] = [15, 60];
/**
 * The answers carry the type too, and gifted tells a taken gift from a list by it.
 */
const [ASK, TAKE] = [0, 1];

const WIDTH = 446;
const [HEAD, TITLE, CELL] = [102, 60, 78];
/** How a page gives way to the next. */
const [SLIDE, APART] = [150, 20];

/** A gift or a pack: its name and button above, what is in it below. */
const box = <const C extends Content>(y: number, height: number, content: C) =>
  group({ left: 12, right: 12, y, height }, picture('cui_row_png', { borders: 16, ...ALL })).with(content);
/**
 * Centres the row in the space below the title: a box 200 high puts it at 60 + (200 - 60 - 78) / 2
 * = 91.
 */
const awards = (height: number) =>
  own(() => new AwardRow(CELL + 4), { centerX: 0, y: TITLE + (height - TITLE - CELL) / 2, height: CELL });
const BUTTON = { width: 176, height: 60, right: 8, y: 34 };
const locked = carved('', 22, { right: 18, y: 18, color: 0xcfe8ff });

const EquipForgePageItemSkin = late(() => {
  // The two boxes share what is left below the head. With 632 available each gets 250: they start
  // at 102 and 360, and the second ends at 610.
  const height = (stage.height - TOP - HEAD - 30) / 2;
  return group({ width: WIDTH }).with({
    titleTips: carved('', 28, { centerX: 0, y: 10, color: 0xffe27a }),
    teQuanTipsLab: label({ centerX: 0, y: 46, size: 21, color: 0x2f5d9a, align: 'center', lineSpacing: 2 }),
    free: box(HEAD, height, {
      freeTitle: carved('等级礼包', 26, { x: 14, y: 16 }),
      freeAwardGroup: awards(height),
      freeBtn: plate({ color: 'green', ...BUTTON }).with({ freeLab: caption('', 26) }),
      hideTips1: locked,
    }),
    pack: box(HEAD + height + 8, height, {
      packTitle: carved('炮倍礼包', 22, { x: 14, y: 6 }),
      coinsLab: gold('', { x: 14, y: 32, size: 25 }),
      awardGroup: awards(height),
      priceBtn: plate(BUTTON).with({
        costBmp: picture('cui_pt_png', { x: 30, centerY: -3, width: 40, height: 40 }),
        priceLab: carved('', 28, { x: 76, centerY: -3 }),
      }),
      hideTips2: locked,
    }),
  });
});

/** What a gun brings: its privileges, a gift to take and a pack to buy. */
class GunLevelPage extends skinned(EquipForgePageItemSkin, UIBase) {
  gunId = FIRST;

  constructor(take: (gunId: number) => void) {
    super();
    this.width = WIDTH;
    // The gun is read at the tap, since a page serves different guns in turn.
    this.bindUIClick(this.freeBtn, () => take(this.gunId));
    this.bindUIClick(this.priceBtn, () => getShop(this.gun?.upgrade_shop ?? 0));
  }
  private get gun() {
    return T_Gun_Table.getVoByKey(this.gunId);
  }
  show(gunId: number): void {
    this.gunId = gunId;
    const { gun } = this;
    if (!gun) return;
    this.titleTips.text = `${CONFIG.expandGunRate(gun.bulletNum)}倍特权`;
    // Shares are fractions; 0.29 * 100 is 28.999999999999996 and would be cut to 28 without the
    // 1e-6.
    const [own, total] = [gun.base_add, gun.gm_coin].map((share) => Math.floor(share * 100 + 1e-6));
    // A share of 0 is falsy and drops out; if both do, the fallback text stands.
    const privileges = [own && `购买礼包时，基础金币${own}%`, total && `金币特权加成${total}%`];
    this.teQuanTipsLab.text = privileges.filter(Boolean).join('\n') || '暂无特权~';
    this.freeAwardGroup.show(pairsOf(gun.upgradeOrForgeAward).map(([itemId, count]) => ({ itemId, count })));
    // The first entry is shown as the coins, the others go to the row of awards.
    const [coins, ...rest] = paid(gun.upgrade_shop, buyer());
    this.coinsLab.text = `${CONFIG.reconvertHB(coins?.count ?? 0)}金币`;
    this.awardGroup.show(rest);
    this.priceLab.text = `${packOf(gun.upgrade_shop)?.price[1] ?? 0}`;
  }
  freshState(isOpen: boolean, isTaken: boolean): void {
    const { gun } = this;
    const isBought = Director.getModelByKey(UserModel).getXgLbBoughtByIds([gun?.upgrade_shop ?? 0]);
    // Button and lock text exclude each other; a gift already taken keeps its button, only
    // unusable.
    for (const button of [this.freeBtn, this.priceBtn]) button.visible = isOpen;
    for (const tips of [this.hideTips1, this.hideTips2]) {
      tips.visible = !isOpen;
      tips.text = `${CONFIG.expandGunRate(gun?.bulletNum ?? 0)}倍解锁`;
    }
    this.freeLab.text = isTaken ? '已领取' : '点击领取';
    setUsable(this.freeBtn, !isTaken);
    setUsable(this.priceBtn, !isBought);
  }
}

const EquipForgePagesSkin = late(() =>
  sheet({ width: WIDTH }).with({
    window: rect({ left: 10, right: 10, top: 4, bottom: 4 }),
    strip: group(ALL),
    leftBtn: plate({ color: 'blue', x: 42, y: 36, width: 60, height: 60 }).with({ leftLab: caption('<', 30) }),
    rightBtn: plate({ color: 'blue', x: WIDTH - 42, y: 36, width: 60, height: 60 }).with({
      rightLab: caption('>', 30),
    }),
  }),
);

/** The guns from the first forge on, page by page; one slides away as the next comes. */
export class GunLevelCard extends skinned(EquipForgePagesSkin, UIBase) {
  private readonly order = new Order();
  /**
   * The gun whose gift was asked for last; gifted marks this one as taken.
   */
  private asked = 0;
  private taken = new Set<number>();
  private reached = FIRST;
  /** How far from the player's own gun the card stands. */
  private offset = 0;
  /**
   * The spare has no parent while the card rests, and turn relies on that.
   */
  private page = this.makePage();
  private spare = this.makePage();

  constructor() {
    super();
    this.width = WIDTH;
    this.strip.mask = this.window;
    this.strip.addChild(this.page);
    this.bindUIClick(this.leftBtn, () => this.turn(-1));
    this.bindUIClick(this.rightBtn, () => this.turn(1));
    EventCenter.addMsg(CenterEvent.BOUGHT, this.freshState, this);
  }
  private makePage(): GunLevelPage {
    return new GunLevelPage((gunId) => this.claim(gunId));
  }
  get freeBtn(): Container {
    // Another button after a turn, so ask for it anew.
    return this.page.freeBtn;
  }
  private get gunId(): number {
    // Reached 25 with offset 2 shows 27; reached 10 with offset 0 shows 15, the first page.
    return Math.min(LAST, Math.max(FIRST, this.reached + this.offset));
  }
  show(reached: number): void {
    // The offset stays, so a card one gun ahead is still one ahead after a forge.
    this.reached = reached;
    this.page.show(this.gunId);
    this.freshState();
  }
  private turn(by: number): void {
    const { page, spare } = this;
    const to = this.gunId + by;
    // A spare with a parent is still sliding out, so taps during those 150 ms do nothing.
    if (to < FIRST || to > LAST || spare.parent) return;
    const way = (WIDTH + APART) * by;
    // Counted from the real gun, not the clamped one: going from 15 to 16 with gun 10 reached
    // gives 6.
    this.offset = to - this.reached;
    // Swapped before freshState, which writes to this.page.
    this.page = spare;
    this.spare = page;
    spare.show(to);
    this.freshState();
    // A turn to the right starts at 466 and sends the old page to -466.
    this.strip.addChild(spare).x = way;
    tween(spare).to({ x: 0 }, SLIDE);
    tween(page)
      .to({ x: -way }, SLIDE)
      .call(() => page.removeFromParent());
  }
  /** Which gifts are taken. */
  askTaken(): void {
    // May be called after a payout when the card is already gone.
    if (!this.destroyed) NetManager.send(new AppMsg.FreeGiftReq({ type: ASK }), Id.FreeGiftReq);
  }
  private freshState(): void {
    const { page, gunId } = this;
    this.leftBtn.visible = gunId > FIRST;
    this.rightBtn.visible = gunId < LAST;
    page.freshState(gunId <= this.reached, this.taken.has(gunId));
  }
  /** Takes the gift of a gun. */
  claim(gunId: number): void {
    // asked changes only if the order went out, so a tap during another claim doesn't put that
    // gift down to the wrong gun.
    if (this.order.ask([], new AppMsg.FreeGiftReq({ type: TAKE, value: gunId }), Id.FreeGiftReq)) this.asked = gunId;
  }
  gifted({ type, addItem }: AppMsg.FreeGiftRes): void {
    // In a list of taken gifts the itemIds are gun ids.
    if (type === TAKE) {
      this.order.end();
      // Marked at once; the list asked for after the payout then replaces the whole set.
      this.taken.add(this.asked);
      payOut(addItem, { after: () => this.askTaken() })();
    } else this.taken = new Set(addItem.map(({ itemId }) => itemId));
    this.freshState();
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.order.leave();
    EventCenter.removeMsg(CenterEvent.BOUGHT, this.freshState, this);
    // At rest the spare is outside the tree, so it has to be destroyed by hand.
    for (const page of [this.page, this.spare]) {
      removeTweens(page);
      page.destroy();
    }
    super.destroy();
  }
}
