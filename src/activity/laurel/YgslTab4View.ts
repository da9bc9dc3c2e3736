/*
 * Shows a scrolling row of packs led by a free gift and keeps their bought counts. The constructor
 * builds the gift's cell and one for each row of the shop table. Each shop answer goes through
 * fresh, which writes the counts to the cells and clears the red point once the gift is taken.
 * takeFree shows the gift as taken before the server has answered, and the next shop answer
 * confirms or corrects that.
 */
import { T_Ft_Shop_Table } from '../../config/draws';
import { RedPointModel } from '../../core/model/RedPointModel';
import { NetManager } from '../../core/net/NetManager';
import { Director } from '../../core/screens/Director';
import { Order } from '../../core/session/orders';
import { Group } from '../../engine/display';
import { Scroller } from '../../engine/scroller';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventPage } from '../EventPage';
import { PAGE } from '../EventWindow';
import { PackCell, type PackLook } from '../PackCell';

const SHOP = 4;
/**
 * The gift isn't a row of the table here; its id is matched with itemId in the server's list.
 */
const FREE = 319;
const STEP = 219;
const RED = 35;
const LOOK: PackLook = {
  theme: 'laurel',
  // A limit of 0 means none: 2 of 5 reads 2/5, while times 0 reads as unlimited.
  limit: (bought, times) => (times ? `每日限购：${bought}/${times}` : '不限购'),
};

/** The laurel festival's packs; the first is a gift of the day. */
export class YgslTab4View extends EventPage {
  private readonly cells: PackCell[];
  /** The gift is on its way; without an answer the server is asked how things stand. */
  private readonly gift = new Order(() => this.ask());

  constructor(private readonly freshRed: () => void) {
    super();
    const list = new Group();
    this.addChild(Object.assign(new Scroller(list), PAGE));
    const free = new PackCell(FREE, 1, LOOK, () => this.takeFree());
    this.cells = [free, ...T_Ft_Shop_Table.getAllVo().map(({ shopid, times }) => new PackCell(shopid, times, LOOK))];
    this.cells.forEach((cell, i) => {
      cell.position.set(STEP * i, 12);
      list.addChild(cell);
    });
    // An arrow field keeps its this, so it can be handed over without a wrapper.
    this.hear(Id.ActYgslShopInfoRes, this.fresh);
    this.hear(Id.ActYgslAwardRes, () => {
      // Other awards arrive under the same id, so the gift's order is ended only if it is open.
      if (this.gift.isOpen) this.gift.end();
    });
  }
  override ask(): void {
    NetManager.send({ type: SHOP }, Id.ActYgslInfoReq);
  }

  private readonly fresh = ({ list }: AppMsg.ActYgslShopInfoRes): void => {
    for (const cell of this.cells) {
      // A cell that the list doesn't name goes back to 0, which also undoes a gift shown as taken
      // too early.
      cell.setBought(Number(list.find(({ itemId }) => itemId === cell.shopId)?.count ?? 0));
    }
    // Without an entry for the gift it can still be had, and the red point stays.
    if (!list.some(({ itemId }) => itemId === FREE)) return;
    Director.getModelByKey(RedPointModel).deleteRed(RED, SHOP);
    this.freshRed();
  };
  private takeFree(): void {
    // Cell 0 is the gift's, because the constructor puts it first. It changes only if ask reports
    // success.
    if (this.gift.ask([], {}, Id.ActYgslGetFreeGiftReq)) this.cells[0].setBought(1);
  }
}
