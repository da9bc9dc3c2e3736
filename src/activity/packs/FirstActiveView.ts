/*
 * Shows three one-time packs as columns that slide in side by side. The view builds the columns,
 * blocks buying and closing until the slide is over, and then listens for purchases to refresh
 * them. A column reads its pack from the config once, when it is made, and later asks the player's
 * record only whether it was bought. Closing also announces that the delayed shop may be checked,
 * before the caller's own callback runs.
 */
import { CoinChangeType, ShopIndex } from '../../config/enums/items';
import { T_Shop_Table } from '../../config/general';
import { packOf } from '../../config/packs';
import { CenterEvent } from '../../core/CenterEvent';
import { TweenTools } from '../../core/effects/TweenTools';
import { ALL, gold } from '../../core/kit';
import { cross, panel, wearing } from '../../core/kitThemes';
import { after } from '../../core/motion/script';
import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_, EventCenter } from '../../core/notify';
import { PanelMediator } from '../../core/screens/PanelMediator';
import { PanelView } from '../../core/screens/PanelView';
import type { Queue } from '../../core/screens/queues';
import { um } from '../../core/session/player';
import { getShop } from '../../core/session/purchases';
import { UIBase } from '../../core/UIBase';
import { AddBtn } from '../../core/ui/AddBtn';
import { AwardRow } from '../../core/ui/AwardRow';
import { isEquipment } from '../../core/ui/isEquipment';
import { UIWrap } from '../../core/ui/UIWrap';
import { setUsable } from '../../core/ui/usable';
import { group, own, picture, skinned } from '../../engine/skin';
import { ease, removeTweens, tween } from '../../engine/tween';
import { Entrance } from '../parts/Entrance';
import { lightUp } from '../parts/lights';
import { OfferPiece } from '../parts/OfferPiece';
import { themeTile } from '../parts/themeTile';
import { inTickets, inWords, priceTag } from './priceTag';

const PACKS = [104, 105, 106];
const COLUMN = { width: 358, height: 466 };
/**
 * A column is 358 wide, so this step leaves a gap of 10 between neighbours.
 */
const STEP = 368;
const TOP = 84;
const SLIDE = 300;
const CELL = 78;

const { carved, bar, button, hero } = wearing('first');

const FirstItemView = themeTile('first', CELL);

const ColumnSkin = group(COLUMN, bar(ALL)).with({
  titleBmp: carved('', 38, { x: 22, y: 6 }),
  addGroup: group({ x: COLUMN.width / 2, y: 84, scale: 0.94 }),
  heroBmp: hero({ centerX: 0, y: 114, width: 172, height: 172, visible: false }),
  equipGroup: group({ y: 108 }),
  awardRow: own(() => new AwardRow(CELL + 5, () => new FirstItemView()), { centerX: 0, y: 302 }),
  buyBtn: button('', { x: COLUMN.width / 2, y: 430, width: 220, height: 70 }).with({
    priceRow: priceTag(carved('', 30)),
  }),
  popTips: group(
    { x: COLUMN.width - 76, y: 32, width: 136, height: 40, middle: true },
    picture('shop_ribbon_png', ALL),
  ).with({ worthLab: carved('', 22, { centerX: 2, centerY: -3 }) }),
});

/** A pack with the equipment in it, alive. */
class FirstColumn extends skinned(ColumnSkin) {
  /**
   * Kept apart from the display tree because destroy has to end them one by one.
   */
  private pieces: readonly OfferPiece[] = [];
  private readonly press = new UIWrap(this.buyBtn, false, 1, [220, 70]);
  private readonly entrance = new Entrance(this.buyBtn);
  private readonly light = lightUp(this.buyBtn, 'every_sg');

  constructor(
    private readonly shopId: number,
    buy: () => void,
  ) {
    super();
    const pack = packOf(shopId);
    // Without a pack in the config the column stays blank: its button gets no handler and no
    // entrance is played. The fields above already exist by then, so destroy still works.
    if (!pack) return;
    const { price, money, rest } = pack;
    this.addGroup.addChild(Object.assign(new AddBtn(CoinChangeType.COIN), { middle: true }));
    this.titleBmp.text = `${price[1]}元`;
    inTickets(this, price[1]);
    this.worthLab.text = `价值${T_Shop_Table.getVoById(shopId)?.desc}元`;
    TweenTools.scale(this.popTips, 1.05, 1000);
    // Money is not part of the rest list, so it is put in front of the row as an item of its own.
    const coins = money ? [{ itemId: money[0], count: money[1] }] : [];
    // Equipment is left out here since it gets larger pieces of its own.
    this.awardRow.show([...coins, ...rest.filter((one) => !isEquipment(one))]);
    // A gun and a wing; one wing more comes as a surprise.
    const equipment = rest.filter(isEquipment).slice(0, 2);
    // The width is shared evenly: two pieces get 179 each and stand at 89.5 and 268.5, a single
    // one stands at 179. With no equipment the division gives Infinity, but then the map below has
    // nothing to place.
    const room = COLUMN.width / equipment.length;
    this.pieces = equipment.map(({ itemId, time }, i) => {
      const x = room * (i + 0.5);
      // A time of zero or none means the item is kept for good, otherwise it is the number of
      // days.
      const term = gold(time ? `${time}(天)` : '永久', { x, y: 172, size: 30, middle: true })({});
      const piece = new OfferPiece({ x, y: 78 }, equipment.length > 1 ? 0.5 : 0.6);
      piece.present(itemId);
      this.equipGroup.addChild(piece, term);
      return piece;
    });
    // The hero fills the place that the equipment would have taken.
    this.heroBmp.visible = !equipment.length;
    this.press.onClick = buy;
    this.fresh();
    // The parts wait as long as the column slides, so they don't appear while it is still moving.
    this.entrance.play([...this.awardRow.children, this.popTips], after(SLIDE));
  }
  /** Each is sold once: another tap would buy tickets for nothing. */
  fresh(): void {
    const isBought = um().getLbBoughtById(this.shopId);
    // This runs at creation and after a purchase in any column, so it must give the same result
    // when nothing has changed.
    setUsable(this.buyBtn, !isBought);
    this.light.visible = this.popTips.visible = !isBought;
    if (isBought) inWords(this, '已购买');
  }
  override destroy(): void {
    // A second call ends here, so the tweens, the entrance and the pieces are released once.
    if (this.destroyed) return;
    TweenTools.clearTween(this.popTips);
    this.entrance.destroy();
    this.press.destroy();
    for (const piece of this.pieces) piece.destroy();
    super.destroy({ children: true });
  }
}

const FirstActivity = panel('首充豪礼', 1150, 590, { columns: group({ x: 28, y: TOP }), closeBtn: cross }, 'first');
class FirstActiveUI extends skinned(FirstActivity, UIBase) {}

/** Three packs that everybody can buy once, side by side. */
export class FirstActiveView extends PanelView<FirstActiveUI> {
  protected override readonly queues: readonly Queue[] = ['next'];
  private columns: FirstColumn[] = [];
  /** They slide in: nothing is for sale yet. */
  private sliding = true;

  initView(): void {
    const { columns, closeBtn } = this.open(new FirstActiveUI());
    closeBtn.visible = false;
    this.columns = PACKS.map((shopId, i) => {
      // A tap during the slide does nothing. The flag is read at the time of the tap, so the same
      // handler sells as soon as the slide is over.
      const column = new FirstColumn(shopId, () => !this.sliding && getShop(shopId));
      // The columns stand at x 0, 368 and 736. The middle one comes down from above and the outer
      // two come up from below.
      column.position.set(STEP * i, i === 1 ? -400 : 400);
      columns.addChild(column);
      tween(column).to({ y: 0 }, SLIDE, ease.backOut);
      return column;
    });
    EventCenter.addMsg(CenterEvent.BOUGHT, this.fresh, this);
    // This tween moves nothing and serves as a timer. It lasts as long as the slide of a column
    // and then opens both buying and closing.
    tween(columns)
      .wait(SLIDE)
      .call(() => {
        this.sliding = false;
        closeBtn.visible = true;
      });
  }
  private fresh(): void {
    for (const column of this.columns) column.fresh();
  }
  override closeView(then?: () => void): void {
    // A refused close also drops the callback it was given, so a caller can't count on it during
    // the slide.
    if (this.sliding) return;
    super.closeView(() => {
      _Notification_.send(NotifyEnum.CHECK_DELAY_SHOP, ShopIndex.Gold);
      then?.();
    });
  }
  override destroy(): void {
    EventCenter.removeMsg(CenterEvent.BOUGHT, this.fresh, this);
    // The timer would otherwise still fire and touch the close button of a destroyed window.
    removeTweens(this.ui.columns);
    for (const column of this.columns) {
      // A column may be closed from outside in the middle of its slide, so its tween goes before
      // the column does.
      removeTweens(column);
      column.destroy();
    }
    super.destroy();
  }
}

export class FirstMediator extends PanelMediator<FirstActiveView> {
  constructor(view: FirstActiveView) {
    super(view, 'FirstMediator');
  }
}
