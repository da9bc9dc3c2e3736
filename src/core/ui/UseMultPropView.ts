/*
 * Lets the player pick how many of one item to use and sends that choice as a notification.
 * `setData` fills the window and hands the highest allowed count to the inherited picker, which
 * keeps `count` and `limit`; `confirm` reads the count back.
 */
import type { T_Item } from '../../config/general';
import { skinned } from '../../engine/skin';
import { CONFIG } from '../CONFIG';
import { ink } from '../kit';
import { NotifyEnum } from '../NotifyEnum';
import { _Notification_ } from '../notify';
import { Language } from '../text/Language';
import { CountPicker, countSkin } from './CountPicker';
import { ItemBagView } from './ItemBagView';
import * as UIUtil from './UIUtil';

const UseMultPropSkin = countSkin('使用道具', '使用', {
  descLab: ink({ x: 376, y: 66, width: 370, height: 52, size: 20, lineSpacing: 4 }),
  tipsLab: ink({ x: 376, y: 122, size: 20, color: 0x5a7fa8 }),
});

/** How many of an item are used at once; whoever opened it sends the request. */
export class UseMultPropView extends skinned(UseMultPropSkin, CountPicker) {
  private record!: T_Item;
  private cell?: ItemBagView;

  constructor(record: T_Item, limit = -1, label = '') {
    super();
    this.bind();
    this.setData(record, limit, label);
  }

  /** A limit of -1 leaves it to what the player holds. */
  setData(record: T_Item, limit = -1, label = ''): void {
    this.record = record;
    const held = CONFIG.getPropNum(record.id);
    this.tipsLab.text = `一次最多能可使用的道具数:${limit}个`;
    // With -1 the sentence above would make no sense, so it stays hidden.
    this.tipsLab.visible = limit !== -1;
    if (label) this.btnLab.text = label;
    if (this.cell) this.cell.setData(record.id, held, true);
    else this.cell = this.itemGroup.addChild(new ItemBagView(record.id, held, true));
    this.cell.x = 65;
    this.itemName.text = Language.getText(record.name);
    this.descLab.text = Language.getText(record.desc);
    // The lower of the two counts: a limit of 50 with 12 held gives 12, and no limit gives all 12.
    this.begin(limit === -1 ? held : Math.min(limit, held));
    this.popIn();
  }
  override destroy(): void {
    this.cell?.destroy();
    super.destroy();
  }

  protected override tell(): void {
    this.numLab.text = `数量:${this.count}`;
  }
  protected override tooMany(): string {
    return `最多可使用道具数量${this.limit}个~`;
  }
  protected override tooFew(): string {
    return '至少使用道具数量1个~';
  }
  /**
   * The overlay goes up before the request is sent, so that no second touch gets in while the
   * answer is awaited. The window leaves without waiting for that answer.
   */
  protected override confirm(): void {
    UIUtil.startLoading();
    _Notification_.send(NotifyEnum.USE_MULT_PROP, { id: this.record.id, num: this.count });
    this.leave();
  }
}
