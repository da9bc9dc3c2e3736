import { ALL } from '../../core/kit';
import { type Theme, wearing } from '../../core/kitThemes';
import { itemName } from '../../core/text/itemName';
import { amountOf } from '../../core/ui/awardTile';
import { group, own, scroller, skinned } from '../../engine/skin';
import { PAGE } from './EventWindow';
import { themeTile } from './themeTile';

const STRIP = { width: 214, height: PAGE.height };
const ROW = 84;
const TILE = 70;
const AMOUNT = { size: 22, bold: true, color: 0xffdd55, outline: 0x4a2508 };

/** What one prize says of itself: how many there are, or how long it lasts. */
export interface Prize {
  itemId: number;
  count: number;
  days?: number;
  /** Instead of its amount. */
  text?: string;
  /** What a flag on it says. */
  mark?: string;
}

const rowSkin = (theme: Theme) =>
  group({ width: STRIP.width - 20, height: ROW }).with({
    tile: own(() => new (themeTile(theme, TILE, { write: () => '' }))(), { centerY: 0 }),
    nameLab: wearing(theme).words('', { x: TILE + 8, centerY: 0, width: 118, size: 22, lineSpacing: 2 }),
  });
class PrizeRow extends skinned(rowSkin('center')) {
  constructor(theme: Theme, { itemId, count, days, text, mark }: Prize) {
    super(rowSkin(theme));
    if (mark) this.addChild(wearing(theme).carved(mark, 22, { x: 0, y: 2, color: 0xffe066 })({}));
    this.tile.setData(itemId, count, days);
    // A range of points is longer than any amount.
    const size = text ? 18 : AMOUNT.size;
    const amount = text ?? amountOf(itemId, count, days);
    this.nameLab.runs = [{ text: `${itemName(itemId)}\n` }, { ...AMOUNT, text: amount, size }];
  }
}

const stripSkin = (theme: Theme) =>
  group(STRIP, wearing(theme).bar(ALL)).with({
    scroll: scroller({ x: 10, y: 10, width: STRIP.width - 14, height: STRIP.height - 20 }).with({
      awardGroup: group(),
    }),
  });
/** All that a draw can win, beside its show. */
export class PrizeStrip extends skinned(stripSkin('center')) {
  constructor(theme: Theme, prizes: readonly Prize[]) {
    super(stripSkin(theme));
    prizes.forEach((prize, i) => {
      this.awardGroup.addChild(Object.assign(new PrizeRow(theme, prize), { y: ROW * i }));
    });
  }
}
