/*
 * Builds the exchange page, where goods are paid for with one token item. Each row of the goods
 * table becomes a cell once, in the constructor: the first GREAT rows sit on the page itself, the
 * rest in the scrolled group. An exchange info answer hands its list to the cells and sets the
 * page's mark anew. A click on a cell ends in exchange, which checks the balance before the order
 * goes out. Reminders are kept in HistoryModel, and isTokenDue reads them both for the mark and
 * for whoever imports it.
 */
import { type T_Ft_Exshop, T_Ft_Exshop_Table } from '../../config/draws';
import { CONFIG } from '../../core/CONFIG';
import { HistoryModel } from '../../core/model/HistoryModel';
import { NetManager } from '../../core/net/NetManager';
import { Director } from '../../core/screens/Director';
import { Order } from '../../core/session/orders';
import { popTips } from '../../core/ui/tips';
import { group, scroller, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventPage } from '../parts/EventPage';
import { PAGE } from '../parts/EventWindow';
import { GoodCell, goodPlace } from '../parts/GoodCell';
import { BESIDE, GREAT, GreatCell, greatPlace } from '../parts/GreatCell';

export const TOKEN = 60068;
/** The first goods are what the event is about. */
const DEAR = 4;
/** Round great goods and dear ones that can be had. */
const [GREAT_LIGHT, DEAR_LIGHT] = ['ef_ygsl_duiD', 'ef_ygsl_duiZ'];

const PageSkin = group().with({
  scroll: scroller({ ...BESIDE, height: PAGE.height }).with({ normalGroup: group() }),
});

const marks = (): HistoryModel => Director.getModelByKey(HistoryModel);
/**
 * Good ids count from 1 and history slots from 0, so good 1 is kept in slot 0. The reminder's turn
 * takes off the same 1 when it writes; the two must change together.
 */
const isMarked = (id: number): boolean => marks().getYgslHistory()[id - 1] === 1;
/** A good that the player wants to be reminded of can be had. */
export const isTokenDue = (): boolean =>
  T_Ft_Exshop_Table.getAllVo().some(({ id, price }) => isMarked(id) && CONFIG.getPropNum(TOKEN) > price);

/** What is plain loses its key when none is left, and its ground fades. */
class PlainCell extends GoodCell {
  override fresh(list: readonly AppMsg.GetItem[]): void {
    // The base takes in the list first; isLeft is read only after that.
    super.fresh(list);
    this.duiBtn.visible = this.isLeft;
    this.plainBg.alpha = this.isLeft ? 1 : 0.5;
  }
}

/** What the tokens of the laurel festival buy. */
export class TokenShopPage extends skinned(PageSkin, EventPage) {
  private readonly order = new Order();

  constructor() {
    super();
    const reminder = {
      isOn: isMarked,
      // Number(on) stores 1 or 0, and 1 is what isMarked looks for. The mark is set again at once,
      // because no server answer follows a change of reminder.
      turn: (id: number, on: boolean) => {
        marks().setYgslHistory(id - 1, Number(on));
        this.mark(isTokenDue());
      },
    };
    // A count above the limit is capped: 7 bought of 5 reads 5/5.
    const limit = (count: number, times: number): string => `限购${Math.min(count, times)}/${times}`;
    const look = { height: PAGE.height, limit, reminder };
    const cells = T_Ft_Exshop_Table.getAllVo().map((good, i) => {
      const isDear = good.id <= DEAR;
      // The place in the table decides on great cells, the id on dear ones. A row that is both
      // gets the great light.
      const light = i < GREAT ? GREAT_LIGHT : isDear ? DEAR_LIGHT : undefined;
      const row = { ...good, token: TOKEN, isDear, light };
      const exchange = (): void => this.exchange(good);
      if (i < GREAT) return this.addChild(Object.assign(new GreatCell('laurel', row, look, exchange), greatPlace(i)));
      const Cell = isDear ? GoodCell : PlainCell;
      const cell = this.normalGroup.addChild(new Cell('laurel', row, reminder, exchange));
      // Places in the scrolled group start again at 0, so the great cells are taken off the index.
      return Object.assign(cell, goodPlace(i - GREAT, 3));
    });
    this.guard(this.order, Id.ActYgslExchangeInfoRes, Id.ActYgslAwardRes);
    this.hear(Id.ActYgslExchangeInfoRes, ({ list }: AppMsg.ActYgslExchangeInfoRes) => {
      for (const cell of cells) cell.fresh(list);
      this.mark(isTokenDue());
    });
  }
  override ask(): void {
    NetManager.send({ type: 3 }, Id.ActYgslInfoReq);
  }
  private exchange({ id, price }: T_Ft_Exshop): void {
    // Only a balance below the price is turned away here. The order names the token and its cost,
    // and the id tells the server which good is meant.
    if (CONFIG.getPropNum(TOKEN) < price) popTips('道具不足!');
    else this.order.ask([{ itemId: TOKEN, count: price }], { id }, Id.ActYgslExchangeReq);
  }
}
