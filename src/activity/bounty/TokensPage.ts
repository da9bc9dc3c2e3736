/*
 * Runs the shop in which bounty tokens are exchanged for goods. The cells are built once from the
 * shop table; answers then only update how much of each limit is used and how many tokens are
 * left. A purchase goes from choose, which checks the purse and asks the player, to buy, which
 * hands cost and request to the Order. RewardExRes ends that order, and the order's callback asks
 * for the state anew.
 */
import { T_RewardExShop_Table } from '../../config/events';
import { T_Item_Table } from '../../config/general';
import { CONFIG } from '../../core/CONFIG';
import { ALL } from '../../core/kit';
import { type Theme, wearing } from '../../core/kitThemes';
import { Order } from '../../core/session/orders';
import { Language } from '../../core/text/Language';
import { tellPlayer } from '../../core/ui/dialogs';
import { popTips } from '../../core/ui/tips';
import { group, picture, scroller, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventPage } from '../parts/EventPage';
import { PAGE } from '../parts/EventWindow';
import { ProductCell, productPlace } from '../parts/ProductCell';
import { EXCHANGE, TOKEN } from './bounty';

const TOP = 50;
const pageSkin = (theme: Theme) =>
  group(PAGE, wearing(theme).words('当前持有', { x: 8, y: 10, size: 22 })).with({
    purse: group({ x: 112 }, picture(`goodsicon_${TOKEN}_png`, { width: 42, height: 42 })).with({
      propLab: wearing(theme).worth('', { x: 48, y: 8, size: 24 }),
    }),
    scroll: scroller({ y: TOP, width: PAGE.width, height: PAGE.height - TOP }).with({ listGroup: group() }),
  });
class PageUI extends skinned(pageSkin('bounty'), EventPage) {}

/**
 * The count is capped at the limit, so 7 of 5 still reads 5/5.
 */
const usedUp = (count: number, times: number): string => `限兑${Math.min(count, times)}/${times}`;

/** What the tokens of bounties buy. */
export class TokensPage extends PageUI {
  private readonly order = new Order(() => this.ask());

  constructor(theme: Theme) {
    super(pageSkin(theme));
    // toSorted makes a new array, so the table's own list keeps its order.
    const goods = T_RewardExShop_Table.getAllVo().toSorted((a, b) => a.sort - b.sort);
    const cells = goods.map(({ id, price, itemId, count, kucun, name: nameId }, i) => {
      const name = Language.getText(nameId);
      const award: [number, number] = [itemId, count];
      const asked = { token: TOKEN, price, priceText: `x${price}` };
      const good = { id, name, ...asked, award, times: kucun, isDear: false, soldOut: '已达上限~' };
      const buy = (): void => {
        // The request names the shop's record, not the item it sells; the tokens are listed as the
        // cost.
        this.order.ask([{ itemId: TOKEN, count: price }], { id }, Id.RewardExReq);
      };
      const choose = (): void => {
        // Checked before the dialog, so a player without enough tokens is not asked to confirm.
        if (CONFIG.getPropNum(TOKEN) < price) popTips('道具数量不足~');
        else tellPlayer(`您正在兑换${name}\n确认兑换吗！`, buy);
      };
      const cell = new ProductCell(theme, good, choose, false, usedUp);
      const quality = T_Item_Table.getVoByKey(itemId)?.bgcolor ?? 0;
      // Only qualities from 1 to maxItemBg pick their own background. Anything else, including 0
      // for an item without a record, falls back to 1.
      const ground = quality >= 1 && quality <= CONFIG.maxItemBg ? quality : 1;
      // Index 1 places the background above the tile's lowest child and beneath the rest.
      cell.tile.addChildAt(picture(`cui_bigItembg${ground}_png`, ALL)({}), 1);
      return this.listGroup.addChild(Object.assign(cell, productPlace(i)));
    });
    this.guard(this.order);
    this.hear(Id.RewardExRes, () => this.order.end());
    this.hear(Id.RewardExInfoRes, ({ liveStatus }: AppMsg.RewardExInfoRes) => {
      // Every cell receives the whole list of used amounts, converted to the field names that the
      // cells take.
      const used = liveStatus.map(({ key, value }) => ({ itemId: key, count: value }));
      for (const cell of cells) cell.fresh(used);
      // The number of tokens is read when the state arrives, so the label stays empty until the
      // first answer.
      this.propLab.text = `${CONFIG.getPropNum(TOKEN)}`;
    });
  }
  override ask(): void {
    // The same message as on the other tabs; the type decides that the answer is RewardExInfoRes.
    if (!this.destroyed) this.inquire({ type: EXCHANGE }, Id.RewardInfoReq);
  }
}
