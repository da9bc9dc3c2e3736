/*
 * Offers the daily packs that the server lists, with an older price crossed out next to the
 * current one. `fill` listens first and then calls `bought` to send the request; `listed` keeps
 * each answer and turns it into tabs through `offer`, and `show` reads that kept list by index.
 */
import { T_Shop_Table } from '../../config/general';
import { packOf } from '../../config/packs';
import { wearing } from '../../core/kitThemes';
import { NetManager } from '../../core/net/NetManager';
import type { Queue } from '../../core/screens/queues';
import { group, rect, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { discountOf } from './OfferBoard';
import { OfferWindow } from './OfferWindow';

const THEME = 'furnace';
const FORGE = 1;

const OldPriceSkin = group().with({
  oldLab: wearing(THEME).carved('', 25, { x: 18 }),
  lineBmp: rect({ left: 14, right: -4, centerY: 0, height: 3, color: 0xd02a1a }),
});
/** What a pack would cost without its discount, crossed out. */
class OldPrice extends skinned(OldPriceSkin) {}

/** Stones and ores for the forge: each pack once a day. */
export class MaterialGiftView extends OfferWindow {
  protected override readonly queues: readonly Queue[] = ['next'];
  private packs: readonly AppMsg.GetItem[] = [];
  private readonly old = new OldPrice();

  /**
   * The shop id to open on; the default of -1 is meant to match no pack, which leads to the first
   * one.
   */
  constructor(private readonly wanted = -1) {
    super({ theme: THEME, title: '锻造礼包' });
    this.board.priceRow.addChild(this.old);
  }
  protected fill(): void {
    this.hear(Id.GetLimitRes, ({ list }) => this.listed(list));
    this.bought();
  }
  protected override bought(): void {
    NetManager.send({ type: FORGE }, Id.GetLimitReq);
  }

  private listed(packs: readonly AppMsg.GetItem[]): void {
    this.packs = packs;
    // With no packs there is nothing to offer, so the window leaves and must not go on to `offer`.
    if (!packs.length) {
      this.leave();
      return;
    }
    // `itemId` carries a shop id in this message. A pack that isn't listed gives -1, which
    // `Math.max` below turns into the first tab.
    const wanted = packs.findIndex(({ itemId }) => itemId === this.wanted);
    this.offer(
      packs.map(({ itemId }) => `${packOf(itemId)?.price[1] ?? 0}元`),
      packs.map(({ count }) => Number(count) > 0),
      Math.max(0, wanted),
    );
  }
  protected show(at: number): void {
    const { itemId: shopId, count } = this.packs[at];
    const { desc = '', name = '' } = T_Shop_Table.getVoById(shopId) ?? {};
    const isSold = Number(count) > 0;
    this.board.show({ shopId, isSold, mark: discountOf(shopId), limit: `每日限购：${isSold ? 1 : 0}/1` });
    // Without a `desc` only the currency unit would be left, so the line and the text are hidden
    // together.
    this.old.visible = !!desc;
    this.old.oldLab.text = `${desc}元`;
    this.board.nameLab.text = name;
  }
}
