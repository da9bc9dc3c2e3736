import type { Pair } from '../../config/table';
import { ALL, gold } from '../../core/kit';
import { type Theme, wearing } from '../../core/kitThemes';
import { fitText } from '../../core/ui/fitText';
import { UIWrap } from '../../core/ui/UIWrap';
import { setUsable } from '../../core/ui/usable';
import { group, own, picture, skinned } from '../../engine/skin';
import type { AppMsg } from '../../proto';
import { type Reminder, ReminderMark, reminderBtn } from './ReminderMark';
import { themeTile } from './themeTile';

const CELL = { width: 138, height: 221 };
const GAP = 9;
const COLUMNS = 6;
/** Where each good of a grid stands. */
export const goodPlace = (i: number, columns = COLUMNS): { x: number; y: number } => ({
  x: (CELL.width + GAP) * (i % columns),
  y: (CELL.height + GAP) * Math.floor(i / columns),
});

const goodSkin = (theme: Theme) => {
  const { bar, barOn, words, button } = wearing(theme);
  return group(CELL).with({
    plainBg: bar(ALL),
    dearBg: barOn(ALL),
    tile: own(() => new (themeTile(theme, 88))(), { centerX: 0, y: 40 }),
    limitLab: words('', { centerX: 0, y: 129, size: 22 }),
    skipBtn: reminderBtn(words, { x: 6, y: 4 }),
    duiBtn: button('', { x: CELL.width / 2, y: 186, width: 124, height: 52 }).with({
      price: group({ centerX: 0, centerY: -2 }).with({
        tokenBmp: picture('', { width: 32, height: 32 }),
        countLab: gold('', { x: 35, y: 3, size: 24 }),
      }),
    }),
  });
};
class GoodUI extends skinned(goodSkin('center')) {}

/** What an event's token buys. */
export interface Good {
  id: number;
  /** If not the item's; it tells the amount as well. */
  name?: string;
  token: number;
  price: number;
  /** How the price reads beside the token, if not barely. */
  priceText?: string;
  award: Pair;
  times: number;
  /** It is what the event is about. */
  isDear: boolean;
  /** Shines while it can be had, and calls those who want to be reminded. */
  light?: string;
  /** Told when a tap wants more than there is; without it the grey key takes none. */
  soldOut?: string;
}
const bought = (count: number, times: number): string => `限购${Math.min(count, times)}/${times}`;

export class GoodCell extends GoodUI {
  isLeft = true;
  private readonly buy = new UIWrap(this.duiBtn);
  private readonly mark: ReminderMark;

  constructor(
    theme: Theme,
    private readonly good: Good,
    reminder: Reminder,
    exchange: () => void,
    /** How often it can be had, and was. */
    private readonly limit = bought,
  ) {
    super(goodSkin(theme));
    const { token, award, price, isDear } = good;
    this.mark = new ReminderMark(this, good, reminder);
    this.plainBg.visible = !isDear;
    this.dearBg.visible = isDear;
    this.tile.setData(...award);
    this.tokenBmp.key = `goodsicon_${token}_png`;
    this.countLab.text = price;
    this.buy.onClick = exchange;
    this.fresh([]);
  }
  /** `list` holds how often each good was exchanged. */
  fresh(list: readonly AppMsg.GetItem[]): void {
    const { id, times } = this.good;
    const count = Number(list.find(({ itemId }) => itemId === id)?.count ?? 0);
    fitText(this.limitLab, this.limit(count, times), 22, CELL.width - 12);
    this.isLeft = count < times;
    setUsable(this.duiBtn, this.isLeft);
    this.mark.fresh(this.isLeft);
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.buy.destroy();
    this.mark.destroy();
    super.destroy({ children: true });
  }
}
