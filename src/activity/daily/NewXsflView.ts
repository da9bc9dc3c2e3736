/*
 * Offers a free gift to newcomers and closes once it has been paid out. The view lists the gift
 * from its table and sends the request through an `Order`; the mediator hands the answer back to
 * `answered`, which ends the order and pays.
 */
import { T_NewPlayerGift_Table } from '../../config/welfare';
import { cross, panel, wearing } from '../../core/kitThemes';
import { PanelMediator } from '../../core/screens/PanelMediator';
import { PanelView } from '../../core/screens/PanelView';
import { Order } from '../../core/session/orders';
import { payOut } from '../../core/session/prizes';
import { UIBase } from '../../core/UIBase';
import { AwardRow } from '../../core/ui/AwardRow';
import { setUsable } from '../../core/ui/usable';
import { own, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';

const THEME = 'daily';
/** The record of the gift, and how it is asked for. */
const [GIFT, TYPE] = [2, 2];
const STEP = 140;

const { words, button } = wearing(THEME);
const NewXsflSkin = panel(
  '新手福利',
  860,
  420,
  {
    tipsLab: words('欢迎来到潮汐猎手，先来试试这些宝贝', { centerX: 0, y: 76, size: 26, bold: true }),
    awardGroup: own(() => new AwardRow(STEP), { centerX: 0, y: 138 }),
    getBtn: button('免费领取', { x: 430, y: 350, width: 250, height: 76 }),
    closeBtn: cross,
  },
  THEME,
);
class NewXsflUI extends skinned(NewXsflSkin, UIBase) {}

/** Dear equipment to try for some minutes, and a start for the purse: for nothing, once. */
export class NewXsflView extends PanelView<NewXsflUI> {
  private readonly order = new Order();

  initView(): void {
    const ui = this.open(new NewXsflUI());
    // Without a record the row is simply empty.
    const gift = T_NewPlayerGift_Table.getVoByKey(GIFT)?.award ?? [];
    // The table counts in minutes and the row in seconds: 30 becomes 1800.
    ui.awardGroup.show(gift.map(({ itemId, count, time }) => ({ itemId, count, expriedSec: time * 60 })));
    ui.bindUIClick(ui.getBtn, () => this.order.ask([], { type: TYPE }, Id.FreeGiftReq));
  }
  answered({ type, addItem }: AppMsg.FreeGiftRes): void {
    // Answers for other gifts arrive here too and must not end this order.
    if (type !== TYPE) return;
    this.order.end();
    // Blocked before the prizes show, since the window stays open until they are done.
    setUsable(this.ui.getBtn, false);
    payOut(addItem, { after: () => this.leave() })();
  }
  override destroy(): void {
    // An unanswered request must not keep its order open after the window.
    if (this.order.isOpen) this.order.leave();
    super.destroy();
  }
}
export class NewXsflMediator extends PanelMediator<NewXsflView> {
  constructor(view: NewXsflView) {
    super(view, 'NewXsflMediator');
    this.hear(Id.FreeGiftRes, (answer: AppMsg.FreeGiftRes) => view.answered(answer));
  }
}
