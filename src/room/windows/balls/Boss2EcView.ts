/*
 * Trades one all-purpose ball for a chosen dragon ball. A tap on a card asks the player first; a
 * yes goes out through the order with its cost. The mediator hands the server's answer to
 * answered, which settles the order, books the new ball and redraws. The counts are read from
 * CONFIG and don't follow it by themselves, so fresh must run after the bag has changed.
 */
import { DRAGON_BALLS, PropEnum } from '../../../config/enums/items';
import { CONFIG } from '../../../core/CONFIG';
import { cross, gold, ink, panel, sheet, words } from '../../../core/kit';
import { PanelMediator } from '../../../core/screens/PanelMediator';
import { PanelView } from '../../../core/screens/PanelView';
import { Order } from '../../../core/session/orders';
import { syncBagItem } from '../../../core/session/rewards';
import { UIBase } from '../../../core/UIBase';
import { askPlayer } from '../../../core/ui/dialogs';
import { popTips } from '../../../core/ui/tips';
import { DARKENS } from '../../../core/ui/UIWrap';
import { StringUtils } from '../../../core/util/StringUtils';
import { group, picture, skinned } from '../../../engine/skin';
import { AppMsg, MsgActionDefine as Id } from '../../../proto';

const { ANY_BALL } = PropEnum;
const DONE = 1;
const LINE = 4;
/**
 * Cards of 180 by 166 leave gaps of 24 and 12. A full line ends at 54 + 3 * 204 + 180 = 846, which
 * leaves the same 54 on the right of the 900 wide panel.
 */
const [PITCH, HIGH] = [204, 178];

const Boss2EcItemSkin = group({ width: 180, height: 166 }).with({
  paper: sheet({ width: 180, height: 166 }),
  iconBmp: picture('', { centerX: 0, y: 12, width: 104, height: 104 }),
  propLab: ink({ centerX: 0, bottom: 12, size: 26, bold: true }),
});
/** A ball to choose. */
class Boss2EcItem extends skinned(Boss2EcItemSkin) {
  constructor(private readonly itemId: number) {
    super();
    this.iconBmp.key = `goodsicon_${itemId}_png`;
    this.freshPropCount();
  }
  freshPropCount(): void {
    this.propLab.text = `x${CONFIG.getPropNum(this.itemId)}`;
  }
}

const Boss2EcSkin = panel('龙珠兑换', 900, 560, {
  held: group({ centerX: 0, y: 66, width: 260, height: 52 }).with({
    anyBmp: picture(`goodsicon_${ANY_BALL}_png`, { x: 40, width: 52, height: 52 }),
    propLab: gold('', { x: 104, centerY: 0, size: 30 }),
  }),
  listGroup: group({ x: 54, y: 122 }),
  tipsLab: words('', { centerX: 0, bottom: 52, size: 24 }),
  closeBtn: cross,
});
class Boss2EcUI extends skinned(Boss2EcSkin, UIBase) {}

/** An all-purpose ball becomes the one that is missing. */
export class Boss2EcView extends PanelView<Boss2EcUI> {
  private readonly order = new Order();
  private readonly items = DRAGON_BALLS.map((ball) => new Boss2EcItem(ball));

  initView(): void {
    const ui = this.open(new Boss2EcUI());
    for (const [i, item] of this.items.entries()) {
      // The sixth ball, i = 5, goes to (204, 178), second in the lower line.
      ui.listGroup.addChild(Object.assign(item, { x: (i % LINE) * PITCH, y: Math.floor(i / LINE) * HIGH }));
      ui.bindUIClick(item, () => this.choose(i), this, ...DARKENS);
    }
    const bought = { color: 0xfadf50, outline: 0x9b6217 };
    ui.tipsLab.runs = [
      { text: '兑换龙珠需要' },
      { text: ' 大圣补给包 ', ...bought },
      { text: '中购买的' },
      { text: ' 万能龙珠 ', ...bought },
      { text: '呦~' },
    ];
    this.fresh();
  }
  private fresh(): void {
    this.ui.propLab.text = `x${CONFIG.getPropNum(ANY_BALL)}`;
    for (const item of this.items) item.freshPropCount();
  }
  private choose(index: number): void {
    if (!CONFIG.getPropNum(ANY_BALL)) {
      popTips('万能龙珠数量不足~');
      return;
    }
    // Runs when the player agrees; until then no ball is spent and no request is sent.
    const change = (): void => {
      const request = new AppMsg.ChooseLongZhuReq({ longzhuId: DRAGON_BALLS[index] });
      this.order.ask([{ itemId: ANY_BALL, count: 1 }], request, Id.ChooseLongZhuReq);
    };
    const name = StringUtils.numberToChinese(index + 1);
    // Tied to the panel, so the question can't stay on screen and be answered after the panel has
    // gone.
    askPlayer(`花费1颗万能龙珠兑换${name}星龙珠?`, change).closeWith(this.ui);
  }
  answered({ longzhuId, state }: AppMsg.ChooseLongZhuRes): void {
    // True tells the order that its cost was not used. On success the new ball is booked here, and
    // fresh comes last so that it shows both changes.
    this.order.end(state !== DONE);
    if (state === DONE) syncBagItem([{ itemId: longzhuId, count: 1 }]);
    popTips(state === DONE ? '兑换成功' : '兑换失败');
    this.fresh();
  }
  override destroy(): void {
    // An answer may still be out when the panel goes, so the order is told before the rest is torn
    // down.
    this.order.leave();
    super.destroy();
  }
}
export class Boss2EcMediator extends PanelMediator<Boss2EcView> {
  constructor(view: Boss2EcView) {
    super(view, 'Boss2EcMediator');
    this.hear(Id.ChooseLongZhuRes, (answer) => view.answered(answer));
  }
}
