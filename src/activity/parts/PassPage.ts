import { packOf } from '../../config/packs';
import { gold } from '../../core/kit';
import { type Theme, wearing } from '../../core/kitThemes';
import { getShop } from '../../core/session/purchases';
import { setUsable } from '../../core/ui/usable';
import { group, picture, row, skinned } from '../../engine/skin';
import type { TextRun } from '../../engine/text';
import { EventPage } from './EventPage';
import { PAGE } from './EventWindow';
import { type PassLevel, type PassState, PassTrack, SIDE, type Track, trackNames } from './PassTrack';

const BAR = 360;
const LEAST = 36;
const TOP = 124;
/** The second track's key ends here, and is as wide as a price, or as words about it. */
const KEY = 705;
const [PRICE, PRAISE] = [120, 190];
const TOKEN = 34;
/** Where the line about the next level begins; it ends before the key. */
const LINE = 128;
const GAP = 8;

const pageSkin = (theme: Theme, key = PRICE) => {
  const { bar, words, button, progress, fill, worth, carved } = wearing(theme);
  return group(PAGE, bar({ left: 0, right: 0, top: 0, height: 82 }), ...trackNames(theme, TOP)).with({
    levelLab: worth('', { x: 18, y: 22, size: 34 }),
    descLab: words('', { x: LINE, y: 10, size: 22 }),
    bar: progress({ x: 122, y: 43, width: BAR, height: 28 }).with({
      fill: fill(BAR),
      progressLab: gold('', { centerX: 0, centerY: 0, size: 22 }),
    }),
    confirmBtn: button('', { x: KEY - key / 2, y: 41, width: key, height: 60 }).with({
      priceRow: row({ centerX: 0, centerY: -3, height: TOKEN, gap: 4, across: 'middle' }).with({
        tokenBmp: picture('', { width: TOKEN, height: TOKEN }),
        btnLab: carved('', 24),
      }),
    }),
    oneKeyBtn: button('一键领取', { x: 786, y: 41, width: 150, height: 60, size: 25 }),
    awardGroup: group({ x: SIDE, y: TOP }),
  });
};
class PageUI extends skinned(pageSkin('spring'), EventPage) {}

export interface PassLook {
  theme: Theme;
  levels: readonly PassLevel[];
  /** The good that opens the second track. */
  shopId: number;
  /** What follows its price, in the place of a picture of what is paid with. */
  unit?: string;
  /** What the way to it says, and shows, when it isn't bought at once. */
  praise?: { text: string; open(): void };
  claim(level: number, track: Track): void;
  claimAll(): void;
}
export interface PassNews extends PassState {
  level: string;
  desc: string | readonly TextRun[];
  /** How far the next level is. */
  gained: number;
  need: number;
  /** What the bar says of it. */
  progress: string;
}

/** A pass of an event: what its next level asks for, and all levels with their rewards. */
export class PassPage extends PageUI {
  private readonly track: PassTrack;
  private isPlaced = false;

  constructor({ theme, levels, shopId, unit = '', praise, claim, claimAll }: PassLook) {
    super(pageSkin(theme, praise && PRAISE));
    this.track = this.awardGroup.addChild(new PassTrack(theme, PAGE.width - SIDE, levels, claim));
    const [token, price] = packOf(shopId)?.price ?? [0, 0];
    this.btnLab.text = praise?.text ?? `${price}${unit}`;
    this.tokenBmp.key = `goodsicon_${token}_png`;
    this.tokenBmp.visible = !praise && !unit;
    this.bindClick(this.confirmBtn, praise?.open ?? (() => getShop(shopId)));
    this.bindClick(this.oneKeyBtn, claimAll);
    setUsable(this.oneKeyBtn, false);
    this.fill.visible = false;
  }
  /** Tells whether a reward waits. */
  protected fresh(news: PassNews): boolean {
    const { level, desc, gained, need, progress, isPaid, reached } = news;
    this.levelLab.text = level;
    this.descLab.runs = typeof desc === 'string' ? [{ text: desc }] : desc;
    const room = this.confirmBtn.x - this.confirmBtn.width / 2 - GAP - LINE;
    this.descLab.scale.set(Math.min(1, room / this.descLab.textWidth));
    this.progressLab.text = progress;
    this.fill.visible = gained > 0;
    this.fill.width = Math.max(LEAST, (BAR * Math.min(gained, need)) / need);
    this.confirmBtn.visible = !isPaid;
    const isDue = this.track.show(news);
    setUsable(this.oneKeyBtn, isDue);
    if (!this.isPlaced) this.track.goTo(reached);
    this.isPlaced = true;
    return isDue;
  }
}
