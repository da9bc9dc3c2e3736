/*
 * Lets the player swap a fixed count of coins for the same count of energy. A click runs exchange,
 * which checks the gun and the coins, asks for consent and then opens an order with the request.
 * The mediator passes the answer to answered, which ends the order and either shows the error or
 * records the exchange, closes the window and pays out the energy.
 */
import { PropEnum } from '../../config/enums/items';
import { T_Gun_Table } from '../../config/guns';
import { ENERGY_EXCHANGE } from '../../config/welfare';
import { CONFIG } from '../../core/CONFIG';
import { gold } from '../../core/kit';
import { cross, panel, wearing } from '../../core/kitThemes';
import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_ } from '../../core/notify';
import { PanelMediator } from '../../core/screens/PanelMediator';
import { PanelView } from '../../core/screens/PanelView';
import { Order } from '../../core/session/orders';
import { um } from '../../core/session/player';
import { payOut } from '../../core/session/prizes';
import { UIBase } from '../../core/UIBase';
import { askPlayer } from '../../core/ui/dialogs';
import { popTips } from '../../core/ui/tips';
import { picture, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';

const THEME = 'month';
const ICON = { y: 110, width: 130, height: 130 };
const DONE = 0;

const { carved, words, button } = wearing(THEME);
const amount = (x: number) => gold('', { x, y: 250, width: 240, size: 32, align: 'center' });
const NengLiangDuiHuan = panel(
  '能量兑换',
  760,
  440,
  {
    coins: picture('common_coins_png', { ...ICON, x: 135 }),
    energy: picture('common_energy_png', { ...ICON, x: 495 }),
    arrowLab: carved('换', 40, { centerX: 0, y: 150 }),
    coinsLab: amount(80),
    energyLab: amount(440),
    tipsLab: words('每位玩家仅限一次', { centerX: 0, y: 300, size: 22 }),
    duihuanbtn: button('兑换', { x: 380, y: 376, width: 230, height: 74 }),
    closeBtn: cross,
  },
  THEME,
);
class DuiHuanNlUI extends skinned(NengLiangDuiHuan, UIBase) {}

/** Turns coins into as much energy, once. */
export class DuiHuanNlView extends PanelView<DuiHuanNlUI> {
  /**
   * Open from the player's consent until the answer comes or the window is destroyed.
   */
  private readonly order = new Order();

  initView(): void {
    const ui = this.open(new DuiHuanNlUI());
    // One text serves both labels, because coins and energy change hands one for one.
    ui.coinsLab.text = ui.energyLab.text = CONFIG.reconvertHB(ENERGY_EXCHANGE.count);
    ui.bindUIClick(ui.duihuanbtn, () => this.exchange());
  }
  private exchange(): void {
    const { count, gun } = ENERGY_EXCHANGE;
    const cost = [{ itemId: PropEnum.GOLD, count }];
    // A gun without a table row counts as 0. The gun is checked before the coins, so a player who
    // lacks both is told about the gun alone.
    if ((T_Gun_Table.getVoByKey(um().getMaxGunID())?.bulletNum ?? 0) < gun)
      popTips(`炮倍需要达到${CONFIG.expandGunRate(gun)}开启兑换`);
    else if (um().getCoins() < count) popTips('金币不足');
    else {
      // The request goes out only when the player agrees; until then no order is open.
      const dialog = askPlayer('确认兑换吗?', () => this.order.ask(cost, {}, Id.ConverGold2PetRes));
      dialog.setOkBtnLabel('兑换');
    }
  }
  answered({ code, errMsg }: AppMsg.ConverGold2PetRes): void {
    // Ended on success and failure alike, with true for a failure. This comes before leave, since
    // destroy leaves an order that is still open.
    this.order.end(code !== DONE);
    if (code !== DONE) {
      popTips(errMsg);
      return;
    }
    um().setConverGold2(true);
    _Notification_.send(NotifyEnum.CHECKDUIHUAN_NENGLIANG);
    this.leave();
    // payOut returns a function, and the second pair of brackets runs it. The count comes from the
    // table, not from the answer.
    payOut([{ itemId: PropEnum.ENERGY, count: ENERGY_EXCHANGE.count }])();
  }
  override destroy(): void {
    // Covers a window that goes away while its answer is still awaited.
    if (this.order.isOpen) this.order.leave();
    super.destroy();
  }
}
export class DuiHuanNlMediator extends PanelMediator<DuiHuanNlView> {
  constructor(view: DuiHuanNlView) {
    super(view, 'DuiHuanNlMediator');
    this.hear(Id.ConverGold2PetRes, (answer: AppMsg.ConverGold2PetRes) => view.answered(answer));
  }
}
