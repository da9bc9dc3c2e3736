/*
 * Connects the shop view with the server and the event centre. It listens first, then builds the
 * view and asks for the purchase record, whose answer fills the shelves. Purchases and free gifts
 * reported later mark single goods as bought. What is registered with the event centre on arrival
 * is taken off again in destroy.
 */
import { CenterEvent } from '../core/CenterEvent';
import { NetManager } from '../core/net/NetManager';
import { type CenterMessage, EventCenter } from '../core/notify';
import { SimpleMediator } from '../core/screens/SimpleMediator';
import { Order } from '../core/session/orders';
import { payOut } from '../core/session/prizes';
import type { Bought } from '../core/session/purchases';
import { RedTipsUitls } from '../core/ui/RedTipsUitls';
import { AppMsg, MsgActionDefine as Id } from '../proto';
import type { ShopView } from './ShopView';

/** Keeps the shelves true: what was bought, what it changed, what is free. */
export class ShopMediator extends SimpleMediator<ShopView> {
  private readonly gift = new Order();

  constructor(view: ShopView) {
    super(view, 'ShopMediator');
  }

  override onAdded(): void {
    const view = this.getView();
    this.hear(Id.ShopRecordRes, ({ chargedShopIds }) => {
      // The record is the answer that checkTimeout in onAdded waits for.
      this.clearTimeout();
      view.setRecord(chargedShopIds.map(({ id }) => id));
    });
    this.hear(Id.FreeShop, ({ id, addItem }) => {
      // Closes the request opened in onFree, before the view and the red points are brought up to
      // date.
      this.gift.end();
      view.setFreeStatus(id);
      RedTipsUitls.refresh(RedTipsUitls.SHOP);
      payOut(addItem)();
    });
    EventCenter.addMsg(CenterEvent.UPDATE_ALLHB, view.vipInfo, view);
    EventCenter.addMsg(CenterEvent.BOUGHT, this.bought, this);
    view.onFree = (id) => {
      this.gift.ask([], new AppMsg.FreeShop({ id }), Id.FreeShop);
    };
    view.initView();
    const askRecord = (): void => NetManager.send(new AppMsg.ShopRecordReq(), Id.ShopRecordReq);
    askRecord();
    // setRecord empties the old set before filling it, so asking again on a new day also clears
    // goods whose limit has started afresh.
    this.onNewDay(askRecord);
    this.checkTimeout();
  }
  private bought({ data }: CenterMessage<Bought>): void {
    this.getView().syncBuyed(data.shopId);
  }

  override destroy(): void {
    const view = this.getView();
    // Removal names the same function and owner as the registration in onAdded; keep the two in
    // step.
    EventCenter.removeMsg(CenterEvent.UPDATE_ALLHB, view.vipInfo, view);
    EventCenter.removeMsg(CenterEvent.BOUGHT, this.bought, this);
    this.gift.leave();
    view.destroy();
  }
}
