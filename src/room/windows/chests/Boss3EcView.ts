/*
 * Trades pieces for whole chests at the price set in CONFIG. Opening the panel works out what the
 * player can afford and fills the labels; the button then sends one request through the order. The
 * answer comes back by way of the mediator, ends the order, and on success brings the bag up to
 * date and closes the panel.
 */
import { PropEnum } from '../../../config/enums/items';
import { CONFIG } from '../../../core/CONFIG';
import { button, carved, cross, gold, panel, well, words } from '../../../core/kit';
import { PanelMediator } from '../../../core/screens/PanelMediator';
import { PanelView } from '../../../core/screens/PanelView';
import { Order } from '../../../core/session/orders';
import { syncBagItem } from '../../../core/session/rewards';
import { UIBase } from '../../../core/UIBase';
import { popTips } from '../../../core/ui/tips';
import { picture, skinned } from '../../../engine/skin';
import { AppMsg, MsgActionDefine as Id } from '../../../proto';

const { CHEST, CHEST_PIECE } = PropEnum;
const CELL = { y: 84, width: 190, height: 190 };
const item = (id: number) => picture(`goodsicon_${id}_png`, { centerX: 0, y: 14, width: 120, height: 120 });

const Boss3EcSkin = panel('碎片兑换', 620, 470, {
  pieces: well({ x: 70, ...CELL }).with({
    pieceBmp: item(CHEST_PIECE),
    tipsLab: gold('', { right: 14, top: 10, size: 26 }),
    prop1NumLab: gold('', { centerX: 0, bottom: 12, size: 30 }),
  }),
  arrow: carved('→', 64, { centerX: 0, y: 140 }),
  chests: well({ x: 360, ...CELL }).with({
    chestBmp: item(CHEST),
    prop2NumLab: gold('', { centerX: 0, bottom: 12, size: 30 }),
  }),
  tipsFontLab: words('', { centerX: 0, y: 292, size: 25 }),
  getBtn: button('兑换', { centerX: 0, bottom: 34, width: 220, height: 78 }),
  closeBtn: cross,
});
class Boss3EcUI extends skinned(Boss3EcSkin, UIBase) {}

/** Pieces become whole chests. */
export class Boss3EcView extends PanelView<Boss3EcUI> {
  private readonly order = new Order();

  initView(): void {
    const ui = this.open(new Boss3EcUI());
    const price = CONFIG.boss3ECCount;
    // Read once on opening: the labels and the check in exchange share this number.
    const pieces = CONFIG.getPropNum(CHEST_PIECE);
    ui.tipsLab.text = `x${price}`;
    ui.prop1NumLab.text = `${pieces}`;
    // Pieces left over do not count: at a price of 10, 25 pieces would show 2 chests.
    ui.prop2NumLab.text = `${Math.floor(pieces / price)}`;
    ui.tipsFontLab.text = `${price}碎片 可兑换 1宝盒`;
    const exchange = (): void => {
      // The order is given no cost. The pieces leave the bag in pixCombineBack, when it is known
      // how many chests were made.
      if (pieces < price) popTips('碎片数量不足~');
      else this.order.ask([], new AppMsg.PixCombineReq({ itemId: CHEST_PIECE }), Id.PixCombineReq);
    };
    ui.bindUIClick(ui.getBtn, exchange, this, false, 1, [220, 78]);
  }
  pixCombineBack({ succNum }: AppMsg.PixCombineRes): void {
    this.order.end();
    // Zero chests, or no number at all, counts as a failure and leaves the bag untouched.
    if (!succNum) {
      popTips('兑换失败');
      return;
    }
    // Both changes follow from the number of chests made: 2 chests at a price of 10 would add 2
    // and take 20 pieces.
    syncBagItem([
      { itemId: CHEST, count: succNum },
      { itemId: CHEST_PIECE, count: -succNum * CONFIG.boss3ECCount },
    ]);
    popTips('兑换成功');
    this.closeView();
  }
  override destroy(): void {
    // The panel can go while an answer is still awaited, so it takes leave of its order.
    this.order.leave();
    super.destroy();
  }
}
export class Boss3EcMediator extends PanelMediator<Boss3EcView> {
  constructor(view: Boss3EcView) {
    super(view, 'Boss3EcMediator');
    this.hear(Id.PixCombineRes, (answer) => view.pixCombineBack(answer));
  }
}
