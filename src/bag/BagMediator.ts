/*
 * Carries the bag view's use requests to the server and books the answers into the player's items.
 * A use goes one of three ways: sent at once for single boxes, sent for warhead chips if there are
 * enough, or passed to a sell panel where the amount is chosen. Replies end the pending order
 * first, then remove what was used, show the gain and redraw the view. Replies for gift boxes also
 * end the choice order that the weapon window starts.
 */
import { PropEnum } from '../config/enums/items';
import { T_Item_Table } from '../config/general';
import { CenterEvent } from '../core/CenterEvent';
import { CONFIG } from '../core/CONFIG';
import { UserModel } from '../core/model/UserModel';
import { NotifyEnum } from '../core/NotifyEnum';
import { _Notification_, EventCenter } from '../core/notify';
import { SimpleMediator } from '../core/screens/SimpleMediator';
import { Order } from '../core/session/orders';
import { payOut, showWon } from '../core/session/prizes';
import { SellView } from '../core/ui/SellView';
import { popTips } from '../core/ui/tips';
import { Item } from '../core/util/Item';
import { AppMsg, MsgActionDefine as Id } from '../proto';
import type { BagView } from './BagView';
import { choice } from './choice';

/** These are opened one at a time. */
const SINGLE: ReadonlySet<number> = new Set([PropEnum.GIFT_BOX1, PropEnum.GIFT_BOX2]);
/**
 * Maps each warhead chip to the warhead it turns into; being a key here is also what makes an item
 * count as a chip.
 */
const WARHEADS: Readonly<Record<number, PropEnum>> = {
  [PropEnum.CLIP_GOLD_WARHEAD]: PropEnum.GOLD_WARHEAD,
  [PropEnum.CLIP_NUCLEAR_WARHEAD]: PropEnum.NUCLEAR_WARHEAD,
};
const CHIPS_EACH = 10;
const [TOO_FEW, DONE] = [0, 1];
const LARGE = 13;

/** Uses, sells and opens what is in the bag. */
export class BagMediator extends SimpleMediator<BagView> {
  private readonly player = this.getModel(UserModel);
  private readonly order = new Order();
  private picker?: SellView;

  constructor(view: BagView) {
    super(view, 'BagMediator');
  }

  override onAdded(): void {
    const view = this.getView();
    this.subscrib(NotifyEnum.FRESH_BAG, () => view.fresh());
    this.hear(Id.UseItemRes, (reply: AppMsg.UseItemRes) => this.useItemBack(reply));
    this.hear(Id.UseGiftBoxRes, (reply: AppMsg.UseGiftBoxRes) => this.useGiftBoxBack(reply));
    // The bus is given the method and its owner separately; destroy must pass the same two for the
    // listener to be found.
    EventCenter.addMsg(CenterEvent.UPDATE_ALLHB, view.fresh, view);
    view.initView({ use: (itemId) => this.useItem(itemId) });
  }

  private useItem(itemId: number): void {
    if (SINGLE.has(itemId)) this.send({ itemId, itemSubId: 1 });
    else if (itemId in WARHEADS) {
      if (CONFIG.getPropNum(itemId) < CHIPS_EACH) popTips('要10个碎片才能兑换弹头~');
      else this.send({ itemId });
    } else {
      // The panel is made on first use and kept. Later uses only give it the new item, and adding
      // it again brings it back into the view.
      if (this.picker) this.picker.setData([itemId]);
      this.picker ??= new SellView([itemId]);
      this.getView().addChild(this.picker);
    }
  }
  private send(request: Partial<AppMsg.UseItemReq>): void {
    this.order.ask([], new AppMsg.UseItemReq(request), Id.UseItemReq);
  }

  /** For a use from the bag the first field counts what was used up. */
  private useItemBack(reply: AppMsg.UseItemRes): void {
    const { itemId, userId: used, state, tickets } = reply;
    // The order ends before the state is looked at, so a refused use does not leave it pending.
    this.order.end();
    _Notification_.send(NotifyEnum.BAG_USE_ITEM, reply);
    if (!this.isDone(state)) return;
    // Never removes more than is held: if the reply says 5 were used and the bag counts 3, then 3
    // go.
    this.player.removeItem(itemId, Math.min(used, CONFIG.getPropNum(itemId)));
    const warhead = WARHEADS[itemId];
    // Selling 3 items with recoins 500 shows 1500 gold. For warhead chips the gain is the warhead,
    // counted by tickets.
    const worth = T_Item_Table.getVoByKey(itemId)?.recoins ?? 0;
    if (warhead) payOut([{ itemId: warhead, count: tickets }])();
    // These coins are in the totals that follow.
    else if (worth > 0) showWon([new Item(PropEnum.GOLD, worth * used)]);
    this.getView().fresh();
  }
  private useGiftBoxBack({ itemId, count, state, getItems }: AppMsg.UseGiftBoxRes): void {
    this.order.end();
    // The request may have come from the bag or from the weapon window, so both orders are ended.
    choice.end();
    if (!this.isDone(state)) return;
    this.player.removeItem(itemId, Math.min(count, CONFIG.getPropNum(itemId)));
    payOut(getItems, { large: LARGE })();
    // An empty answer leaves the weapon window open; anything won closes it.
    if (getItems.length) _Notification_.send(NotifyEnum.CLOSE_GBCHOOSE_VIEW);
    this.getView().fresh();
  }
  /**
   * Only state 1 lets the caller go on. State 0 tells the player that items are lacking; other
   * values stop without a message.
   */
  private isDone(state: number): boolean {
    if (state === TOO_FEW) popTips('道具不足');
    return state === DONE;
  }

  override destroy(): void {
    const view = this.getView();
    EventCenter.removeMsg(CenterEvent.UPDATE_ALLHB, view.fresh, view);
    this.order.leave();
    this.picker?.destroy();
    view.destroy();
  }
}
