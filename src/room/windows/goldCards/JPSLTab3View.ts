/*
 * Draws the shop page of the gold cards: one card for each pack id in BLESSINGS, with its price,
 * blessing, contents and how often it was bought today. The list starts hidden because those
 * counts come from the server. While it is hidden, playAni sends the request instead of moving
 * anything; setData fills in the answer, shows the list and calls playAni again, which then slides
 * the packs in. Later answers just refresh the counts. A tap on a pack's button hands its id to
 * getShop.
 */
import { T_Shop_Table } from '../../../config/general';
import { BLESSINGS, packOf } from '../../../config/packs';
import { CONFIG } from '../../../core/CONFIG';
import { button, caption, carved, gold, well, words } from '../../../core/kit';
import { NetManager } from '../../../core/net/NetManager';
import { getShop } from '../../../core/session/purchases';
import { fitIcon } from '../../../core/ui/fitIcon';
import { ItemUtils } from '../../../core/ui/ItemUtils';
import { UIWrap } from '../../../core/ui/UIWrap';
import type { Container } from '../../../engine/display';
import { group, picture, skinned } from '../../../engine/skin';
import { ease, removeTweens, tween } from '../../../engine/tween';
import { AppMsg, MsgActionDefine as Id } from '../../../proto';
import { GOLD_CARD } from './parts';

/**
 * Object keys are strings; as numbers the ids can be compared with === in setData.
 */
const PACKS = Object.keys(BLESSINGS).map(Number);
/**
 * A pack is 310 wide, so 15 stay free between two. Three packs end at 2 * 325 + 310 = 960, within
 * the 1005 of the page.
 */
const PITCH = 325;
const CELL = 65;

const PackSkin = group({ width: 310, height: 500 }, well({ left: 0, right: 0, top: 0, bottom: 0 })).with({
  nameLab: carved('', 30, { centerX: 0, y: 18 }),
  bg: picture('', { centerX: 0, y: 50 }),
  cardIcon: picture('', { x: 112, y: 314, middle: true }),
  totalLab: gold('', { x: 142, y: 290, size: 40 }),
  awardGroup: group({ x: 80, y: 308 }),
  blessLab: words('', { centerX: 0, y: 342, size: 22 }),
  limitLab: words('', { centerX: 0, y: 374, size: 22 }),
  getBtn: button('', { x: 155, y: 444, width: 220, height: 76 }).with({
    btnLab: caption('', 30),
  }),
  noneBmp: carved('已售罄', 34, { x: 155, y: 444, middle: true }),
});
/** A pack with gold cards, and how often it can be bought today. */
class JPSLTab3ItemView extends skinned(PackSkin) {
  private readonly wrap = new UIWrap(this.getBtn);

  constructor(
    readonly shopId: number,
    index: number,
  ) {
    super();
    const { price, rest = [] } = packOf(shopId) ?? {};
    this.nameLab.text = T_Shop_Table.getVoById(shopId)?.name ?? '';
    // The index counts from 0 and the pictures from 1: index 0 takes jpsl_gift1_png.
    this.bg.key = `jpsl_gift${index + 1}_png`;
    this.btnLab.text = `${price?.[1] ?? 0}点券`;
    // There is no fallback here, unlike for the pack and the shop row above: the id must be a key
    // of BLESSINGS, as those in PACKS are.
    const { least, draws } = BLESSINGS[shopId];
    this.blessLab.text = `金牌祝福：保底${least}分${draws}次`;
    this.wrap.onClick = () => getShop(shopId);
    fitIcon(this.cardIcon, GOLD_CARD, 52);
    for (const { itemId, count } of rest) {
      if (itemId === GOLD_CARD) this.totalLab.text = `x${CONFIG.reconvertItemHB(itemId, count)}`;
    }
    // Filtered before it is numbered, so the gold cards leave no gap: the cells stand at 0, 75,
    // 150 and so on.
    for (const [i, { itemId, count, time }] of rest.filter(({ itemId }) => itemId !== GOLD_CARD).entries()) {
      const cell = this.awardGroup.addChild(ItemUtils.getItemUI(itemId, count, time));
      cell.setSize(CELL);
      cell.x = (CELL + 10) * i;
    }
  }
  setStatus(bought: number): void {
    // A pack without a shop row has a limit of 0 and so counts as sold out. With a limit of 3 and
    // 5 bought, the label stops at 3/3.
    const limit = T_Shop_Table.getVoById(this.shopId)?.dayLimit ?? 0;
    const isOut = bought >= limit;
    this.getBtn.visible = !isOut;
    this.noneBmp.visible = isOut;
    this.limitLab.text = `每日限购(${Math.min(bought, limit)}/${limit})`;
  }
  override destroy(): void {
    if (this.destroyed) return;
    removeTweens(this);
    this.wrap.destroy();
    super.destroy({ children: true });
  }
}

const Tab3Skin = group({ width: 1005, height: 720 }).with({ listGroup: group({ y: 148 }) });

/** Three packs of gold cards. */
export class JPSLTab3View extends skinned(Tab3Skin) {
  private readonly packs = PACKS.map((id, i) => this.listGroup.addChild(new JPSLTab3ItemView(id, i)));

  constructor() {
    super();
    this.listGroup.visible = false;
  }
  /** How often each was bought today. */
  ask(): void {
    NetManager.send(new AppMsg.JPSLGiftReq(), Id.JPSLGiftReq);
  }
  setData(bought: readonly AppMsg.IdState[]): void {
    // A pack that the answer leaves out was bought 0 times.
    for (const pack of this.packs) pack.setStatus(Number(bought.find(({ id }) => id === pack.shopId)?.state ?? 0));
    if (this.listGroup.visible) return;
    // Must come before playAni, which would otherwise ask again, and each answer would lead to the
    // next request.
    this.listGroup.visible = true;
    this.playAni();
  }
  playAni(): void {
    if (!this.listGroup.visible) {
      this.ask();
      return;
    }
    this.packs.forEach((pack, i) => {
      const x = PITCH * i;
      // A page that is opened again may still have packs on the move, so the old tweens go before
      // the start is set.
      removeTweens(pack);
      pack.x = x + 30;
      // Each pack starts 50 ms after the one before: the third waits 100 ms and lands at 300 ms.
      tween<Container>(pack)
        .wait(50 * i)
        .to({ x }, 200, ease.backOut);
    });
  }
  override destroy(): void {
    if (this.destroyed) return;
    for (const pack of this.packs) pack.destroy();
    super.destroy({ children: true });
  }
}
