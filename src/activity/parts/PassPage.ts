import { packOf } from '../../config/packs';
import { gold } from '../../core/kit';
import { type Theme, wearing } from '../../core/kitThemes';
import { getShop } from '../../core/session/purchases';
import { setUsable } from '../../core/ui/usable';
import { group, skinned } from '../../engine/skin';
import { EventPage } from './EventPage';
import { PAGE } from './EventWindow';
import { type PassLevel, type PassState, PassTrack, SIDE, type Track, trackNames } from './PassTrack';

const BAR = 360;
const LEAST = 36;
const TOP = 124;

const pageSkin = (theme: Theme) => {
  const { bar, words, button, progress, fill, worth } = wearing(theme);
  return group(PAGE, bar({ left: 0, right: 0, top: 0, height: 82 }), ...trackNames(theme, TOP)).with({
    levelLab: worth('', { x: 18, y: 22, size: 34 }),
    descLab: words('', { x: 128, y: 10, size: 22 }),
    bar: progress({ x: 122, y: 43, width: BAR, height: 28 }).with({
      fill: fill(BAR),
      progressLab: gold('', { centerX: 0, centerY: 0, size: 22 }),
    }),
    confirmBtn: button('', { x: 610, y: 41, width: 190, height: 60 }).with({
      btnLab: wearing(theme).carved('', 24, { centerX: 0, centerY: -3 }),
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
  /** What the way to it says, and shows, when it isn't bought at once. */
  praise?: { text: string; open(): void };
  claim(level: number, track: Track): void;
  claimAll(): void;
}
export interface PassNews extends PassState {
  level: string;
  desc: string;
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

  constructor({ theme, levels, shopId, praise, claim, claimAll }: PassLook) {
    super(pageSkin(theme));
    this.track = this.awardGroup.addChild(new PassTrack(theme, PAGE.width - SIDE, levels, claim));
    this.btnLab.text = praise?.text ?? `${packOf(shopId)?.price[1] ?? 0}点券解锁`;
    this.bindClick(this.confirmBtn, praise?.open ?? (() => getShop(shopId)));
    this.bindClick(this.oneKeyBtn, claimAll);
    setUsable(this.oneKeyBtn, false);
    this.fill.visible = false;
  }
  /** Tells whether a reward waits. */
  protected fresh(news: PassNews): boolean {
    const { level, desc, gained, need, progress, isPaid, reached } = news;
    this.levelLab.text = level;
    this.descLab.text = desc;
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
