/*
 * Trades points for goods: a grid of cells stands on the left, the chosen good and the player's
 * points on the right. A tap on the upper part of a cell runs `view`, which changes only the
 * display. A tap on its button runs `wish`, which may ask the player first, and then `exchange`,
 * which hands price and request to the page's one `Order`. The `PetBossExRes` answer ends that
 * order before the items are paid out, and `count` writes the points anew after each of these
 * changes.
 */
import { type T_TotalWinShop, T_TotalWinShop_Table } from '../../config/events';
import { T_Item_Table } from '../../config/general';
import { CONFIG } from '../../core/CONFIG';
import { ALL } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { Order } from '../../core/session/orders';
import { payOut } from '../../core/session/prizes';
import { amountOf } from '../../core/ui/awardTile';
import { askPlayer, tellPlayer } from '../../core/ui/dialogs';
import { fitIcon } from '../../core/ui/fitIcon';
import { isEquipment } from '../../core/ui/isEquipment';
import { DARKENS, UIWrap } from '../../core/ui/UIWrap';
import { group, own, picture, scroller, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventPage } from '../parts/EventPage';
import { PAGE } from '../parts/EventWindow';
import { Showpiece } from '../parts/Showpiece';
import { themeTile } from '../parts/themeTile';
import { POINTS, THEME } from './wins';

const COLUMNS = 3;
const CELL = { width: 184, height: 218 };
const GAP = 10;
/**
 * Counts a gap after the last column too: 3 * (184 + 10) = 582.
 */
const GOODS = COLUMNS * (CELL.width + GAP);
const STRONG = 0xfb8f20;
/** What a day of a piece is worth, as part of the whole piece. */
const A_DAY = 1 / 1000;
/** Another one for good. */
const FRAGMENTS = 10;

const { words, bar, button, well, worth } = wearing(THEME);

/**
 * An award is written as item and count with an underscore between: "50008_1" is one piece of item
 * 50008.
 */
const itemOf = ({ award }: T_TotalWinShop): number => Number(award.split('_')[0]);
/**
 * An award without a second part counts as one piece.
 */
const countOf = ({ award }: T_TotalWinShop): number => Number(award.split('_')[1] ?? 1);

/**
 * Equipment lent for some days shows the days in place of the count, so 7 days give 限时7天. With
 * `days` at 0, or for other items, the amount is written.
 */
const write = (itemId: number, count: number, days: number): string =>
  days > 0 && isEquipment({ itemId }) ? `限时${days}天` : amountOf(itemId, count);

const GoodSkin = group(CELL, bar(ALL)).with({
  infoGroup: group({ width: CELL.width, height: 150 }).with({
    tile: own(() => new (themeTile(THEME, 96, { write }))(), { centerX: 0, y: 14 }),
    desc: words('', { centerX: 0, y: 118, size: 20, bold: true }),
  }),
  sureGroup: button('', { x: CELL.width / 2, y: 182, width: 160, height: 54 }).with({
    price: group({ centerX: 0, centerY: -2 }, picture(`goodsicon_${POINTS}_png`, { width: 32, height: 32 })).with({
      scoreLab: worth('', { x: 36, y: 4, size: 22 }),
    }),
  }),
});
class GoodCell extends skinned(GoodSkin) {
  /**
   * The order matters: the constructor gives `exchange` to the first, the button, and `show` to
   * the second, the picture with its name.
   */
  private readonly taps = [new UIWrap(this.sureGroup, ...DARKENS), new UIWrap(this.infoGroup, ...DARKENS)];

  constructor(good: T_TotalWinShop, exchange: () => void, show: () => void) {
    super();
    this.tile.setData(itemOf(good), countOf(good), good.day);
    this.desc.text = good.name;
    this.scoreLab.text = `x${good.price}`;
    [this.taps[0].onClick, this.taps[1].onClick] = [exchange, show];
  }
  override destroy(): void {
    if (this.destroyed) return;
    // The taps were made by the cell and are no children of it, so destroying the children would
    // not reach them.
    for (const tap of this.taps) tap.destroy();
    super.destroy({ children: true });
  }
}

const PageSkin = group(PAGE).with({
  scroll: scroller({ width: GOODS, height: PAGE.height }).with({ listGroup: group() }),
  sight: well({ x: GOODS + 4, width: PAGE.width - GOODS - 4, height: PAGE.height }).with({
    pointsBmp: picture(`goodsicon_${POINTS}_png`, { x: 20, y: 14, width: 44, height: 44 }),
    scoreLab: worth('', { x: 70, y: 22, size: 26 }),
    showGroup: group({ centerX: 0, centerY: 30, width: 0, height: 0 }),
    showBmp: picture('', { centerX: 0, centerY: 20, middle: true }),
    showLab: words('', { centerX: 0, bottom: 20, size: 24, bold: true }),
  }),
});

/** What the points of the day's board buy. */
export class ExchangePage extends skinned(PageSkin, EventPage) {
  /**
   * `count` is handed over as a callback because the points can change without a tap on this page,
   * as when a refused order gives them back.
   */
  private readonly order = new Order(() => this.count());
  private readonly piece = this.showGroup.addChild(new Showpiece(0.72));
  private readonly cells: readonly GoodCell[];

  constructor() {
    super();
    this.piece.pivot.set(210, 230);
    const goods = T_TotalWinShop_Table.getAllVo();
    // Fills the grid row by row. The good at index 4 falls in column 4 % 3 = 1 and row 1, so it
    // stands at x = 194 and y = 228.
    this.cells = goods.map((good, i) =>
      this.listGroup.addChild(
        Object.assign(
          new GoodCell(
            good,
            () => this.wish(good),
            () => this.view(good),
          ),
          { x: (i % COLUMNS) * (CELL.width + GAP), y: Math.floor(i / COLUMNS) * (CELL.height + GAP) },
        ),
      ),
    );
    // Shows the first good before anything is tapped; the table must hold at least one row, since
    // `view` reads its award.
    this.view(goods[0]);
    this.guard(this.order);
    this.hear(Id.PetBossExRes, ({ addItems }: AppMsg.PetBossExRes) => {
      this.order.end();
      payOut(addItems, { days: true, after: () => this.count() })();
    });
  }
  override ask(): void {
    this.count();
  }
  /**
   * Callbacks of the order and of the payout can arrive after the page has gone, hence the test
   * before the label is touched.
   */
  private count(): void {
    if (!this.destroyed) this.scoreLab.text = `${CONFIG.getPropNum(POINTS)}`;
  }

  /**
   * Equipment is shown by the showpiece, other items as a plain icon. Both visibilities are set on
   * each call, so nothing of the good viewed before stays behind.
   */
  private view(good: T_TotalWinShop): void {
    const itemId = itemOf(good);
    const isPiece = isEquipment({ itemId });
    this.showGroup.visible = isPiece;
    this.showBmp.visible = !isPiece;
    this.showLab.text = good.name;
    if (isPiece) this.piece.hold(itemId);
    else fitIcon(this.showBmp, itemId, 170);
  }
  /** Who has a piece for good gets fragments for another, and coins for some more days of it. */
  private wish(good: T_TotalWinShop): void {
    const itemId = itemOf(good);
    const { type = 0, recoins = 0 } = T_Item_Table.getVoByKey(itemId) ?? {};
    const held = CONFIG.getPropItem(itemId);
    // Three cases need no question: the item is not held, it is held with an `expried` above 0, or
    // its type is no equipment. An item missing from the table has type 0 here.
    if (!held || held.expried > 0 || !CONFIG.isEquip(type)) {
      this.exchange(good);
      return;
    }
    // With `recoins` 5000 and 7 days the sum is 5000 / 1000 * 7 = 35, which `reconvertHB` turns
    // into the text shown. A good with `day` 0 is named as 10 fragments instead.
    const [amount, unit] = good.day
      ? [CONFIG.reconvertHB(recoins * A_DAY * good.day), '金币~']
      : [`${FRAGMENTS}个`, '碎片~'];
    const dialog = askPlayer(
      [{ text: '已拥有永久道具，系统将为你转换成' }, { text: amount, color: STRONG }, { text: unit }],
      () => this.exchange(good),
    );
    dialog.setOkBtnLabel('确认兑换');
  }
  private exchange({ id, price }: T_TotalWinShop): void {
    // Points equal to the price are enough. The test stands here and not in `wish`, so it also
    // holds for a purchase confirmed in the dialog later.
    if (CONFIG.getPropNum(POINTS) < price) {
      tellPlayer('兑换积分不足，捕获榜可以获取积分哦~');
      return;
    }
    // The order takes the price at once, without waiting for the server, so the `count` that
    // follows already shows the lower number.
    this.order.ask([{ itemId: POINTS, count: price }], { shopId: id }, Id.PetBossExReq);
    this.count();
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.piece.destroy();
    // Each cell is destroyed by its own method, because that is where its taps are released.
    for (const cell of this.cells) cell.destroy();
    super.destroy();
  }
}
