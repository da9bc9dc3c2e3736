/*
 * Offers three rewards for the pearls won from packets, each at the same price. A click on a card
 * passes the balance check and a question to the player before the order goes out. The mediator
 * hears the answer, ends the order, counts the exchange in RedPakModel, pays out and closes the
 * view. While an order is open closeView does nothing, so the view is still there when the answer
 * comes.
 */
import { ALL, gold } from '../../core/kit';
import { cross, panel, wearing } from '../../core/kitThemes';
import { RedPakModel } from '../../core/model/lotteries';
import { Director } from '../../core/screens/Director';
import { PanelMediator } from '../../core/screens/PanelMediator';
import { PanelView } from '../../core/screens/PanelView';
import { Order } from '../../core/session/orders';
import { payOut } from '../../core/session/prizes';
import { itemName } from '../../core/text/itemName';
import { UIBase } from '../../core/UIBase';
import { askPlayer, tellPlayer } from '../../core/ui/dialogs';
import { fitIcon } from '../../core/ui/fitIcon';
import { IconLongPress } from '../../core/ui/LongPress';
import { Rows } from '../../core/ui/Rows';
import { popTips } from '../../core/ui/tips';
import { UIWrap } from '../../core/ui/UIWrap';
import { group, picture, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { Showpiece } from '../parts/Showpiece';
import { PRICE, pearls, THEME } from './RedPakActivityView';

const CARD = { width: 250, height: 350 };
const STEP = 270;
/**
 * Here the server's id for the offer and the item's id are the same. The cards also test for it,
 * because this item is shown by a Showpiece and not by an icon.
 */
const WING = 80019;
/** What the server calls an offer, what it is, and how it reads. */
const OFFERS = [
  { ecId: 40021, itemId: 10012, name: () => '点券×50(绑定)' },
  { ecId: 40020, itemId: 40020, name: () => itemName(40020) },
  { ecId: WING, itemId: WING, name: () => `${itemName(WING)}(永久)` },
];
/**
 * An offer's two ids can differ: 40021 brings item 10012, so the card shows itemId and the request
 * sends ecId. The name is a function, so that item names are looked up when needed and not when
 * the module loads.
 */
type Offer = (typeof OFFERS)[number];

const { words, bar, button } = wearing(THEME);
const CardSkin = group(CARD, bar(ALL)).with({
  iconBmp: picture('', { centerX: 0, y: 124, middle: true }),
  flyGroup: group({ x: 18, y: 6 }),
  nameLab: gold('', { centerX: 0, y: 222, size: 22 }),
  sureBtn: button('', { x: CARD.width / 2, y: 298, width: 200, height: 66 }).with({
    priceLab: gold(`${PRICE}珍珠`, { centerX: 0, centerY: -2, size: 25 }),
  }),
});
class OfferCard extends skinned(CardSkin) {
  /**
   * The press and the tip are helpers and not children of the card, so destroy has to end them by
   * hand.
   */
  private readonly press = new UIWrap(this.sureBtn);
  private readonly tip = new IconLongPress(this);

  constructor(private readonly choose: (offer: Offer) => void) {
    super();
  }
  setData(offer: Offer): void {
    const { itemId, name } = offer;
    this.nameLab.text = name();
    this.tip.setTips(itemId);
    // The click is bound to the offer given here, so a card filled again answers for its new
    // offer.
    this.press.onClick = () => this.choose(offer);
    if (itemId === WING) this.flyGroup.addChild(new Showpiece(0.5)).hold(WING);
    else fitIcon(this.iconBmp, itemId, 130);
  }
  override destroy(): void {
    // A second call stops here. The helpers go before the button and the card they were made for,
    // and then the children go with the card.
    if (this.destroyed) return;
    this.press.destroy();
    this.tip.destroy();
    super.destroy({ children: true });
  }
}

const EcSkin = panel(
  '珍珠兑换',
  880,
  500,
  { rpLab: words('', { centerX: 0, y: 72, size: 24 }), listGroup: group({ x: 45, y: 116 }), closeBtn: cross },
  THEME,
);
class EcUI extends skinned(EcSkin, UIBase) {}

/** Three rewards for the pearls of red packets. */
export class RedPakEcSelectView extends PanelView<EcUI> {
  /**
   * Open to the mediator, which ends it when the answer arrives.
   */
  readonly order = new Order();

  initView(): void {
    const ui = this.open(new EcUI());
    // Written only once: a successful exchange closes the view, and a failed one leaves the
    // balance as it was.
    ui.rpLab.text = `珍珠余额：${pearls()}`;
    const cards = new Rows(
      ui.listGroup,
      (i) => ({ x: STEP * i }),
      () => new OfferCard((offer) => this.choose(offer)),
    );
    cards.show(OFFERS);
  }
  private choose({ ecId, name }: Offer): void {
    // Only whole pearls count: 49.9 becomes 49 and is refused, while 50.3 is enough.
    if (Math.floor(pearls()) < PRICE) {
      tellPlayer('珍珠余额不足！\n继续去开贝壳赢珍珠吧～');
      return;
    }
    // Handed to the dialog, so nothing is sent before the player has agreed.
    const send = (): void => {
      this.order.ask([], { ecId }, Id.RedPakEcReq);
    };
    askPlayer(`您正在兑换${name()}\n确认兑换吗！`, send);
  }
  /** Stays until it has heard what the pearls have brought. */
  override closeView(then?: () => void): void {
    // With an order open the whole call is dropped, and then is not kept for later.
    if (!this.order.isOpen) super.closeView(then);
  }
  /**
   * Isn't held back by an open order as closeView is; it leaves the order and goes.
   */
  override destroy(): void {
    if (this.order.isOpen) this.order.leave();
    super.destroy();
  }
}

export class RedPakEcSelectMediator extends PanelMediator<RedPakEcSelectView> {
  constructor(view: RedPakEcSelectView) {
    super(view, 'RedPakEcSelectMediator');
    this.hear(Id.RedPakEcRes, ({ getItems }: AppMsg.RedPakEcRes) => {
      // Has to come before closeView below, which refuses as long as the order is open.
      view.order.end();
      // Entries with item id 0 are dropped. If nothing remains the exchange has failed: no count
      // is raised, and the view stays open for another try.
      const items = getItems.filter(({ itemId }) => itemId);
      if (!items.length) {
        popTips('兑换失败');
        return;
      }
      // This is how the pearls are paid: one more exchange lowers the balance by PRICE, from 130
      // to 80 for example.
      Director.getModelByKey(RedPakModel).getCount++;
      payOut(items)();
      view.closeView();
    });
  }
}
