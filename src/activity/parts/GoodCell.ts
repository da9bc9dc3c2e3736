import type { Pair } from '../../config/table';
import { CONFIG } from '../../core/CONFIG';
import { ALL, gold } from '../../core/kit';
import { type Theme, wearing } from '../../core/kitThemes';
import { popTips } from '../../core/ui/tips';
import { DARKENS, UIWrap } from '../../core/ui/UIWrap';
import { setUsable } from '../../core/ui/usable';
import type { Clip } from '../../engine/clip';
import { group, own, picture, skinned } from '../../engine/skin';
import type { AppMsg } from '../../proto';
import { lit } from './lights';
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
    skipBtn: group(
      { x: 6, y: 4, width: 126, height: 36 },
      picture('cui_check_png', { width: 30, height: 30 }),
      words('提醒', { x: 36, y: 3, size: 22 }),
    ).with({
      dui: picture('cui_checkOn_png', { width: 30, height: 30 }),
    }),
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
  token: number;
  price: number;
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
/** Whether the player wants to be reminded of a good that he can afford. */
export interface Reminder {
  isOn(id: number): boolean;
  turn(id: number, on: boolean): void;
}

export class GoodCell extends GoodUI {
  isLeft = true;
  private readonly taps = [new UIWrap(this.duiBtn), new UIWrap(this.skipBtn, ...DARKENS)];
  private readonly glow?: Clip;

  constructor(
    theme: Theme,
    private readonly good: Good,
    private readonly reminder: Reminder,
    exchange: () => void,
    /** How often it can be had, and was. */
    private readonly limit = bought,
  ) {
    super(goodSkin(theme));
    const { id, token, award, price, isDear, light } = good;
    if (light) this.glow = this.addChild(lit(light, { x: CELL.width / 2, y: CELL.height / 2 }, true));
    this.plainBg.visible = !isDear;
    this.dearBg.visible = isDear;
    this.tile.setData(...award);
    this.tokenBmp.key = `goodsicon_${token}_png`;
    this.countLab.text = price;
    const [buy, mark] = this.taps;
    buy.onClick = exchange;
    mark.onClick = () => (this.isLeft ? this.mark(!reminder.isOn(id)) : popTips('兑换次数已达上限~'));
    this.dui.visible = reminder.isOn(id);
    this.fresh([]);
  }
  /** `list` holds how often each good was exchanged. */
  fresh(list: readonly AppMsg.GetItem[]): void {
    const { id, times } = this.good;
    const count = Number(list.find(({ itemId }) => itemId === id)?.count ?? 0);
    this.limitLab.text = this.limit(count, times);
    this.isLeft = count < times;
    setUsable(this.duiBtn, this.isLeft);
    if (!this.isLeft && this.reminder.isOn(id)) this.mark(false);
    this.beckon();
  }
  private mark(on: boolean): void {
    this.dui.visible = on;
    this.reminder.turn(this.good.id, on);
    this.beckon();
  }
  private beckon(): void {
    const { token, price } = this.good;
    if (this.glow) this.glow.visible = this.isLeft && this.dui.visible && CONFIG.getPropNum(token) >= price;
  }
  override destroy(): void {
    if (this.destroyed) return;
    for (const tap of this.taps) tap.destroy();
    super.destroy({ children: true });
  }
}
