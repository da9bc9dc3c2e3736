import { T_ACEx_Table } from '../../config/draws';
import { CONFIG } from '../../core/CONFIG';
import { TweenTools } from '../../core/effects/TweenTools';
import { gold } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { HDModel } from '../../core/model/HDModel';
import { Director } from '../../core/screens/Director';
import { fitIcon } from '../../core/ui/fitIcon';
import { IconLongPress } from '../../core/ui/LongPress';
import { themeTabs } from '../../core/ui/themeTabs';
import { group, own, picture, scroller, skinned } from '../../engine/skin';
import { EventPage } from '../parts/EventPage';
import { PAGE } from '../parts/EventWindow';

/** So far apart that five tabs find room. */
const APART = 26;
const TOP = 122;
export const LIST_HEIGHT = PAGE.height - TOP;

/** The ground of each holiday, by its number; several share one. */
const GROUNDS = [1, 2, 3, 4, 5, 6, 1, 7, 8, 9, 7, 10, 4, 12, 13, 8, 9, 11, 13, 4, 14, 11, 16, 14, 9, 11];

const HolidaySkin = group(PAGE).with({
  bgBmp: picture('', { left: -4, right: -4, top: -6, bottom: -4 }),
  // It lies on the holiday's own picture, whatever that is.
  timeLab: wearing('center').words('', { x: 12, y: 3, size: 23, bold: true, outline: 0x0a2c66, outlineWidth: 5 }),
  /** What the tokens buy at best. It floats, at its lowest just over the tabs. */
  iconBmp: picture('', { x: 770, y: 0, middle: true }),
  propGroup: group({ x: 570, y: -6 }).with({
    propBmp: picture('', { x: 20, y: 20, middle: true }),
    propLab: gold('', { x: 46, y: 6, size: 26 }),
  }),
  hBarGroup: own(() => themeTabs('center'), { y: 40 }),
  scoller: scroller({ y: TOP, width: PAGE.width, height: LIST_HEIGHT }).with({ listGroup: group() }),
});

/** What the holiday's tasks and its exchange have in common: its token, and tabs over a list. */
export abstract class HolidayPage extends skinned(HolidaySkin, EventPage) {
  /** The place of the holiday's dress in the tables. */
  protected readonly dress = Math.max(0, Director.getModelByKey(HDModel).getHYSkin() - 1);
  private readonly best = T_ACEx_Table.getVoByKey(1);
  protected readonly token = this.best?.item[this.dress] ?? 0;
  private readonly tip: IconLongPress;

  constructor(from: string, to: string, art: 'hytasl' | 'hyex') {
    super();
    this.bgBmp.key = `${art}_bg${GROUNDS[this.dress]}_png`;
    this.timeLab.text = `活动时间:${from}-${to}`;
    fitIcon(this.propBmp, this.token, 40);
    const [prize] = this.best?.award[this.dress] ?? [0];
    fitIcon(this.iconBmp, prize, 58);
    this.iconBmp.eventMode = 'static';
    this.tip = new IconLongPress(this.iconBmp, prize);
    TweenTools.upAndDown(this.iconBmp, 5, 1500);
    this.count();
  }
  protected count(): void {
    if (!this.destroyed) this.propLab.text = `x${CONFIG.getPropNum(this.token)}`;
  }
  protected setTabs(names: readonly string[], choose: (tab: number) => void): void {
    this.hBarGroup.setData(names, choose, 0, APART, 'h', true);
  }
  protected markTabs(isDue: readonly boolean[]): void {
    isDue.forEach((on, tab) => {
      if (on) this.hBarGroup.setRedByIndex(tab);
      else this.hBarGroup.cancelRedByIndex(tab);
    });
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.tip.destroy();
    TweenTools.clearTween(this.iconBmp);
    this.hBarGroup.destroy();
    super.destroy();
  }
}
