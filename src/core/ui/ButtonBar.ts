/*
 * Builds a column of tabs that slide in, with a shine on the chosen one. `setData` adds the tabs
 * and then picks one; a pick loads the shine's resource and, once that is there, puts the bar's
 * single clip on the tab chosen by then. Whether the screen is long is read once, when the bar is
 * made, and widens the column and its tabs alike.
 */
import type { Clip } from '../../engine/clip';
import { Picture, stage } from '../../engine/display';
import { removeTweens, tween } from '../../engine/tween';
import { MCFactory } from '../motion/MCFactory';
import { ScreenFit } from '../motion/ScreenFit';
import { ResUtils } from '../res/ResUtils';
import { TabBar, WordTab } from './TabBar';

const STEP = 94;
const SEAM = 90;
/** Long screens have room for wider tabs. */
const WIDER = 30;
const COLORS = { chosen: 0xffffff, resting: 0x7dc1fb };

class ButtonBarItem extends WordTab {
  constructor(label: string, index: number, isLong: boolean) {
    const more = isLong ? WIDER : 0;
    super(index, label, 93 + more, 46.5, COLORS);
    this.bg.key = 'cui_barbg_png';
    this.bg.width += more;
    this.over.key = isLong ? 'cui_bar2_png' : 'cui_bar1_png';
  }
}

/** The tall column of tabs on the left of whole screens. */
export class ButtonBar extends TabBar<ButtonBarItem> {
  private readonly isLong = ScreenFit.isLongScreen;
  private readonly bg = new Picture('cui_buttonBarbg_png');
  private effectMovie?: Clip | null;

  constructor() {
    super();
    if (this.isLong) this.bg.width += WIDER;
    this.bg.height = stage.height - SEAM;
    this.addChild(this.bg);
  }

  setData(labels: readonly string[], onSelect?: ((index: number) => void) | null, selected = 0, withRed = false): void {
    this.selectBack = onSelect;
    for (const label of labels) this.addItem(label, withRed);
    this.setSelect(selected);
  }
  /** Another tab slides in from the left, after those before it. */
  addItem(label: string, withRed = false): void {
    const index = this.btns.length;
    const tab = new ButtonBarItem(label, index, this.isLong);
    // The tab starts a full column width to the left. The one with index 2 stands at y = 188,
    // waits 240 ms and then slides in within 100.
    this.put(tab, -this.bg.width, STEP * index, withRed);
    const seam = tab.addChild(new Picture('cui_line_png'));
    seam.width = this.bg.width;
    seam.y = SEAM;
    tween(tab)
      .wait(80 * (index + 1))
      .to({ x: 0 }, 100);
  }
  override setSelect(index: number): void {
    super.setSelect(index);
    const key = this.isLong ? 'asyncui_tabSGLongTab' : 'asyncui_tabSGShortTab';
    ResUtils.loadRes(key, () => this.setEffect(key));
  }
  override destroy(): void {
    // Tabs may still be waiting or sliding in, and their tweens must not go on moving them after
    // the end.
    for (const tab of this.btns) removeTweens(tab);
    MCFactory.instance.revertMovieClip(this.effectMovie);
    this.effectMovie = undefined;
    super.destroy();
  }

  /** A shine runs over the chosen tab, and goes on more calmly. */
  private setEffect(key: string): void {
    // The resource can arrive late, when the bar has been destroyed meanwhile or no tab is chosen.
    if (this.destroyed || !this.curSelect) return;
    this.effectMovie ??= MCFactory.instance.getMovieClip(key, key, false);
    const shine = this.effectMovie;
    if (!shine) return;
    shine.eventMode = 'none';
    shine.blendMode = 'add';
    // Look and rate are set anew for each pick, since an earlier run may have left the clip at
    // alpha 0.2 and rate 5.
    shine.alpha = 0.5;
    shine.rate = 30;
    this.curSelect.addChildAt(shine, 2);
    shine.play(1, 1, () => {
      shine.rate = 5;
      shine.alpha = 0.2;
      shine.play(1);
    });
  }
}
