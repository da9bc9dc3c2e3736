/*
 * Lets the player choose an item and a number of it, then sends the choice off. setData builds a
 * cell for each id and chooses the first; selectItem reads stock, title and price and starts the
 * count anew. It leaves chosen and held behind for the methods that override the picker's: tell,
 * tooMany, tooFew and confirm.
 */
import { BagItemType } from '../../config/enums/items';
import { RequesetRoomState } from '../../config/enums/status';
import { T_Item_Table } from '../../config/general';
import { skinned } from '../../engine/skin';
import { AppMsg, MsgActionDefine } from '../../proto';
import { CONFIG } from '../CONFIG';
import { ink } from '../kit';
import { UserModel } from '../model/UserModel';
import { NotifyEnum } from '../NotifyEnum';
import { NetManager } from '../net/NetManager';
import { _Notification_ } from '../notify';
import { Director } from '../screens/Director';
import { Language } from '../text/Language';
import { CountPicker, countSkin } from './CountPicker';
import { ItemBagView } from './ItemBagView';
import { popTips } from './tips';

const MOST = 100;
const PITCH = 164;
const ALONE = 65;
const NOTHING_LEFT = '道具数量不足~';

const [USE, SELL] = ['使用道具', '出售道具'];
const SellUISkin = countSkin(USE, '确定', {
  priceTitleLab: ink({ text: '单价', x: 376, y: 82, size: 24 }),
  priceLab: ink({ x: 440, y: 80, size: 28, bold: true, color: 0xd2571a }),
});

/** How many of a stack are sold or used; in a room, how many warheads are thrown. */
export class SellView extends skinned(SellUISkin, CountPicker) {
  private cells: ItemBagView[] = [];
  private chosen = 0;
  private held = 0;

  constructor(
    ids: readonly number[],
    private readonly showPrice = true,
  ) {
    super();
    this.bind();
    this.setData(ids);
  }

  /** Fills it for other items; the first is chosen. */
  setData(ids: readonly number[]): void {
    for (const cell of this.cells.splice(0)) cell.destroy();
    const several = ids.length > 1;
    this.cells = ids.map((id, i) => {
      const cell = new ItemBagView(id, CONFIG.getPropNum(id), i === 0);
      // Several cells shrink to 0.8 and stand at x 0, 164, 328 and so on; a single one keeps its
      // full size and stands at 65.
      cell.scale.set(several ? 0.8 : 1);
      cell.x = several ? PITCH * i : ALONE;
      cell.on('pointertap', () => {
        // A tap on the item already chosen is ignored, as selecting it again would throw away the
        // count picked so far.
        if (id !== this.chosen) this.selectItem(cell);
      });
      return this.itemGroup.addChild(cell);
    });
    if (this.cells[0]) this.selectItem(this.cells[0]);
    this.popIn();
  }
  override destroy(): void {
    for (const cell of this.cells.splice(0)) cell.destroy();
    super.destroy();
  }

  private selectItem(chosen: ItemBagView): void {
    for (const cell of this.cells) cell.selected(cell === chosen);
    this.chosen = chosen.getItemId();
    // Stock is read at this moment only; a later change reaches held with the next selection.
    this.held = CONFIG.getPropNum(this.chosen);
    const record = T_Item_Table.getVoByKey(this.chosen);
    const worth = record?.recoins ?? 0;
    // Only the title differs between selling and using: confirm sends both the same way. An id
    // without a record gets the title for using and an empty name.
    this.windowTitle.text = record?.type === BagItemType.EQUIP_CHIP ? SELL : USE;
    this.itemName.text = record ? Language.getText(record.name) : '';
    this.priceLab.text = `${CONFIG.reconvertHB(worth)}金币`;
    this.priceLab.visible = this.priceTitleLab.visible = this.showPrice && worth > 0;
    // With 250 held the bound is 100, with 30 it is 30, and with none it is 0.
    this.begin(Math.min(MOST, this.held));
  }
  protected override tell(): void {
    this.numLab.text = `${this.count}`;
  }
  protected override tooMany(): string {
    return this.held > 0 ? `单次最多释放${this.limit}个~` : NOTHING_LEFT;
  }
  protected override tooFew(): string {
    return this.held > 0 ? '最少1个道具才能使用' : NOTHING_LEFT;
  }
  protected override confirm(): void {
    if (this.held <= 0) {
      popTips(NOTHING_LEFT);
      return;
    }
    // Outside the hall nothing is sent to the server from here: the notification carries item and
    // count, and this branch doesn't call leave.
    if (Director.getModelByKey(UserModel).getRoomType() !== RequesetRoomState.HALL) {
      _Notification_.send(NotifyEnum.USE_WARHEAD, { itemid: this.chosen, num: this.count });
      return;
    }
    // The count travels in itemSubId.
    const request = new AppMsg.UseItemReq({ itemId: this.chosen, itemSubId: this.count });
    NetManager.send(request, MsgActionDefine.UseItemReq);
    this.leave();
  }
}
