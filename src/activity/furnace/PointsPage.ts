/*
 * Trades points for goods, one cell for each table row. A tap on a cell sends its price through
 * `order`; the ZSBKEx answer ends that order and reveals what was gained. ZSBKInfo brings the
 * exchange counts, which are passed on to the cells. The balance label is written anew on `ask`,
 * after an order goes out and through the callback given to the order.
 */
import { type T_ZSBK_Ex, T_ZSBK_Ex_Table } from '../../config/activities';
import { CONFIG } from '../../core/CONFIG';
import { gold } from '../../core/kit';
import { NetManager } from '../../core/net/NetManager';
import { Order } from '../../core/session/orders';
import { amountOf } from '../../core/ui/awardTile';
import { askPlayer } from '../../core/ui/dialogs';
import { group, picture, scroller, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventPage } from '../parts/EventPage';
import { PAGE } from '../parts/EventWindow';
import { BESIDE, GREAT, GreatCell, greatPlace } from '../parts/GreatCell';
import { narrowPlace, ProductCell, timesLeft } from '../parts/ProductCell';

export const POINTS = 60059;
const LOOK = { height: PAGE.height, limit: timesLeft, write: amountOf };

const PageSkin = group().with({
  ownGroup: group({ x: 640, y: -40 }, picture(`goodsicon_${POINTS}_png`, { width: 40, height: 40 })).with({
    numLab: gold('', { x: 46, y: 6, size: 26 }),
  }),
  scroll: scroller({ ...BESIDE, height: PAGE.height }).with({ itemGroup: group() }),
});

/** What the breath of the elixirs buys. */
export class PointsPage extends skinned(PageSkin, EventPage) {
  private readonly order = new Order(() => this.count());

  constructor(private readonly toDraw: () => void) {
    super();
    const goods = T_ZSBK_Ex_Table.getAllVo().toSorted((a, b) => a.sort - b.sort);
    const cells = goods.map((good, i) => {
      const row = { ...good, token: POINTS, isDear: false };
      const exchange = (): void => this.exchange(good);
      // The first GREAT goods by `sort` get large cells on the page itself. The others go into the
      // scroller, where places count from zero again: good number GREAT takes narrowPlace(0).
      if (i < GREAT) return this.addChild(Object.assign(new GreatCell('furnace', row, LOOK, exchange), greatPlace(i)));
      const cell = new ProductCell('furnace', row, exchange, true);
      return this.itemGroup.addChild(Object.assign(cell, narrowPlace(i - GREAT)));
    });
    this.guard(this.order);
    this.hear(Id.ZSBKEx, ({ addItem }: AppMsg.ZSBKEx) => {
      this.order.end();
      this.reveal(addItem, undefined, {});
    });
    this.hear(Id.ZSBKInfo, ({ exIds }: AppMsg.ZSBKInfo) => {
      for (const cell of cells) cell.fresh(exIds.map(({ id, state }) => ({ itemId: id, count: Number(state) })));
    });
  }
  override ask(): void {
    this.count();
    NetManager.send({}, Id.ZSBKInfo);
  }
  private count(): void {
    // The order holds this method as its callback, so it may run when the page is already
    // destroyed and the label can't be written.
    if (!this.destroyed) this.numLab.text = `x${CONFIG.getPropNum(POINTS)}`;
  }
  private exchange({ id, price }: T_ZSBK_Ex): void {
    // A balance equal to the price is enough: at a price of 50, 50 points go on to the order and
    // 49 end in the dialog.
    if (CONFIG.getPropNum(POINTS) < price) {
      askPlayer('积分数量不足~', this.toDraw).setOkBtnLabel('去获取');
      return;
    }
    this.order.ask([{ itemId: POINTS, count: price }], { id, cost: price }, Id.ZSBKEx);
    this.count();
  }
}
