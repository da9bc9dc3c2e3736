/*
 * Draws one exchangeable good of an event as a cell with a tile, a name, a limit and a button that
 * carries the price. The constructor builds the skin for the theme and width, fills in what stays
 * the same, and ends with `fresh([])`, so the cell counts as never exchanged until its owner
 * passes real counts. `fresh` works out `isLeft` from those counts, and the tap handler reads it
 * to choose between the exchange and a tip.
 */
import { ALL, gold } from '../../core/kit';
import { type Theme, wearing } from '../../core/kitThemes';
import { itemName } from '../../core/text/itemName';
import { fitAmount, fitText } from '../../core/ui/fitText';
import { popTips } from '../../core/ui/tips';
import { UIWrap } from '../../core/ui/UIWrap';
import { setUsable } from '../../core/ui/usable';
import type { Clip } from '../../engine/clip';
import type { Place } from '../../engine/display';
import { group, own, picture, skinned } from '../../engine/skin';
import type { Good } from './GoodCell';
import { lightUp } from './lights';
import { themeTile } from './themeTile';

/**
 * With the gap, columns are 221 apart and rows 194: index 5 stands in the second column of the
 * second row, at x 221, y 194.
 */
const CELL = { width: 213, height: 186 };
const GAP = 8;
const COLUMNS = 4;
/** Where each stands, four in a line. */
export const productPlace = (i: number): { x: number; y: number } => ({
  x: (CELL.width + GAP) * (i % COLUMNS),
  y: (CELL.height + GAP) * Math.floor(i / COLUMNS),
});

/** Beside great goods there is room for narrow ones, three in a line. */
const NARROW = 139;
/**
 * Rows keep the pitch of the wide cells, 194, and only the columns close up, to 147: index 4 comes
 * to x 147, y 194.
 */
export const narrowPlace = (i: number): { x: number; y: number } => ({
  x: (NARROW + GAP) * (i % 3),
  y: (CELL.height + GAP) * Math.floor(i / 3),
});
interface CellLook {
  width: number;
  tile: number;
  tileAt: Place;
  name: Place;
  limit: Place & { size: number };
  button: Place;
}
const WIDE: CellLook = {
  width: CELL.width,
  tile: 100,
  tileAt: { x: 10, y: 58 },
  name: { x: 14, y: 12 },
  limit: { x: 112, y: 64, size: 20 },
  button: { x: 159, y: 128, width: 100, height: 58 },
};
const SLIM: CellLook = {
  width: NARROW,
  tile: 74,
  tileAt: { x: (NARROW - 74) / 2, y: 34 },
  name: { centerX: 0, y: 7 },
  limit: { centerX: 0, y: 107, size: 22 },
  button: { x: NARROW / 2, y: 157, width: 122, height: 54 },
};

/** So much of a key belongs to its rim. */
const RIM = 10;

/**
 * With `tells` false the tile writes nothing of its own; the constructor asks for that when the
 * product brings its own name.
 */
const cellSkin = (theme: Theme, at: CellLook, tells = true) => {
  const { bar, barOn, words, ink, button, caption } = wearing(theme);
  return group({ ...CELL, width: at.width }).with({
    plainBg: bar(ALL),
    dearBg: barOn(ALL),
    tile: own(() => new (themeTile(theme, at.tile, tells ? {} : { write: () => '' }))(), at.tileAt),
    nameLab: words('', { ...at.name, bold: true }),
    dearLab: ink('', { ...at.name, bold: true }),
    limitLab: words('', at.limit),
    dearLimit: ink('', at.limit),
    getBtn: button('', at.button).with({
      price: group({ centerX: 0, centerY: -2 }).with({
        iconBmp: picture('', { width: 24, height: 24 }),
        countLab: gold('', { x: 25, y: 1, size: 22 }),
      }),
      soldLab: caption('已兑完', 24),
    }),
  });
};
class CellUI extends skinned(cellSkin('spring', WIDE)) {}

/**
 * A `times` of 0 means no limit. Of 3 times, a count of 1 leaves 2, and a count of 5 reads 0
 * rather than -2.
 */
export const timesLeft = (count: number, times: number): string =>
  times ? `限兑${Math.max(0, times - count)}次` : '不限制';

/** What an event's token buys, with its name: for events that sell few and dear things. */
export class ProductCell extends CellUI {
  private readonly press = new UIWrap(this.getBtn);
  private readonly glow?: Clip;
  private isLeft = true;

  constructor(
    theme: Theme,
    private readonly product: Good,
    exchange: () => void,
    isNarrow = false,
    /** How often it can be had, and was. */
    private readonly limit = timesLeft,
  ) {
    const look = isNarrow ? SLIM : WIDE;
    super(cellSkin(theme, look, !product.name));
    const { award, name = itemName(award[0]), token, price, priceText = price, isDear, light } = product;
    if (light) this.glow = lightUp(this.getBtn, light);
    // Plain and dear parts share their places and both get their texts, so visibility alone picks
    // the set that is seen.
    this.plainBg.visible = this.nameLab.visible = this.limitLab.visible = !isDear;
    this.dearBg.visible = this.dearLab.visible = this.dearLimit.visible = isDear;
    for (const label of [this.nameLab, this.dearLab]) fitText(label, name, 24, look.width - 16);
    this.tile.setData(...award);
    this.iconBmp.key = `goodsicon_${token}_png`;
    // The amount starts at 25, right of the icon, and must end before the rim: a button 100 wide
    // leaves it 100 - 20 - 25 = 55.
    fitAmount(this.countLab, `${priceText}`, 22, this.getBtn.width - 2 * RIM - this.countLab.x);
    // `isLeft` is read at the tap, so this one handler follows each later `fresh`.
    this.press.onClick = () => (this.isLeft ? exchange() : popTips(product.soldOut ?? ''));
    this.fresh([]);
  }
  /** `used` holds how often each product was exchanged. */
  fresh(used: readonly { itemId: number; count: number }[]): void {
    const { id, times, soldOut } = this.product;
    const count = Number(used.find(({ itemId }) => itemId === id)?.count ?? 0);
    this.limitLab.text = this.dearLimit.text = this.limit(count, times);
    this.isLeft = !times || count < times;
    setUsable(this.getBtn, this.isLeft, !!soldOut);
    // Without a `soldOut` text the price stays on the button even when none is left.
    this.soldLab.visible = !this.isLeft && !!soldOut;
    this.price.visible = !this.soldLab.visible;
    if (this.glow) this.glow.visible = this.isLeft;
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.press.destroy();
    super.destroy({ children: true });
  }
}
