/*
 * Builds an entry button from its line in the entries table: picture, optional clip, countdown and
 * progress bar, with a click that opens the entry. The constructor places all the parts at once,
 * while their pictures and clips load later, so the load callbacks first check that their target
 * still exists. Countdown and bar refresh themselves each second through repeaters owned by the
 * button. destroy ends these together with the tween and the clip.
 */
import type { Clip } from '../../engine/clip';
import { Component, Picture } from '../../engine/display';
import { Label } from '../../engine/text';
import { clearOwner, setRepeater } from '../../engine/ticker';
import { TweenTools } from '../effects/TweenTools';
import { ResUtils } from '../res/ResUtils';
import { fitText } from '../ui/fitText';
import { UIWrap } from '../ui/UIWrap';
import { DONE, type Entry, type EntryName, entryOf } from './entries';

const SIZE = [92, 69] as const;
const ROUND_SCALE = 0.9;
const SECOND = 1000;
const TIME = 21;
const BAR = 80;
/**
 * The uncut ends of the bar pictures; twice this is also the least width of the filling.
 */
const BAR_ENDS = 6;
/** Runs round what can be taken. */
const LIGHT = 'main_btnef';

/**
 * A function is asked anew each time, which is how dress can find another picture later.
 */
const iconOf = ({ icon }: Entry): string | undefined => (typeof icon === 'function' ? icon() : icon);

/** An icon button that opens an event, a gift pack or a draw: which one is a line of the table. */
export class ActivityBtnBase extends Component {
  private readonly wrap = new UIWrap(this);
  private readonly icon?: Picture;
  private readonly movie?: Clip;
  private guang?: Picture;

  /** Style 0 stands on a round ground, any other on none. */
  constructor(
    readonly entry: EntryName,
    style = 0,
  ) {
    super();
    const look = entryOf(entry);
    const [width, height] = look.size ?? SIZE;
    this.label = entry;
    this.width = width;
    this.height = height;
    // Position and scale refer to the middle, so whoever places the button gives its centre.
    this.pivot.set(width / 2, height / 2);
    this.scale.set(look.scale ?? 1);
    const icon = iconOf(look);
    if (icon) {
      // Added before the icon, so that it lies beneath it.
      if (style === 0) this.addGround();
      this.icon = this.addChild(Object.assign(new Picture(icon), { width, height }));
      this.waitFor(icon);
    }
    if (look.clip) {
      const [sheet, name] = look.clip;
      // Takes its place among the children now, so a late load doesn't change what lies over what.
      const movie = this.addChild(ResUtils.getMC(sheet, name));
      this.movie = movie;
      ResUtils.loadRes(sheet, () => {
        if (this.destroyed) return;
        movie.fill(sheet, name);
        movie.play(1, -1);
      });
    }
    if (look.countdown) this.addCountdown(look, look.countdown);
    if (look.filled) this.addBar(look, look.filled);
    this.wrap.onClick = () => look.open();
  }

  /** An event that came back may wear another dress than the one before. */
  dress(): void {
    const { icon } = this;
    // Asks the table again and compares with the shown key; an unchanged picture is left alone, so
    // the button doesn't vanish for a reload.
    const now = iconOf(entryOf(this.entry));
    // A button with a bar changes its picture by itself.
    if (!icon || !now || now === icon.key || entryOf(this.entry).filled) return;
    icon.key = now;
    this.waitFor(now);
  }

  /** It comes whole: an empty ground says nothing. */
  private waitFor(icon: string): void {
    this.alpha = 0;
    ResUtils.loadResSingle(icon, () => {
      if (!this.destroyed) this.alpha = 1;
    });
  }
  private addGround(): void {
    const ground = this.addChild(new Picture('main_btn_bg_circle_png'));
    Object.assign(ground, { middle: true, x: this.width / 2, y: this.height / 2 });
    ground.scale.set(ROUND_SCALE);
  }
  private addCountdown({ time }: Entry, text: () => string): void {
    // The entry may set size and place; whatever else it gives goes on to the label and overrides
    // the defaults there.
    const { size = TIME, y = this.height - 22, ...inks } = time ?? {};
    const look = { color: 0xffffff, outline: 0x852812, bold: true, align: 'center', wrap: false, ...inks } as const;
    const label = new Label(look);
    // Reaches 9 pixels past the button on both sides: at a width of 92 the text gets 110.
    this.addChild(Object.assign(label, { x: -9, y, width: this.width + 18 }));
    // Cuts the minutes only where they end the text: 3天5时20分 becomes 3天5时, while a text without
    // hours, such as 20分10秒, stays whole.
    const write = (): void => {
      // Days before the end, minutes don't matter.
      fitText(label, text().replace(/时\d+分?$/, '时'), size, label.width);
    };
    // Written once now, so the label isn't empty until the repeater's first turn.
    write();
    setRepeater(write, SECOND, this);
  }

  private addBar({ done }: Entry, filled: () => number): void {
    const place = { x: 6, y: this.height - 4, height: 12 };
    this.addChild(Object.assign(new Picture('cui_sprobg_png', BAR_ENDS), { ...place, width: BAR }));
    const fill = this.addChild(Object.assign(new Picture('cui_sprotop_png', BAR_ENDS), place));
    const light = this.addChild(ResUtils.getMC(LIGHT));
    Object.assign(light, { middle: true, blendMode: 'add', x: this.width / 2, y: this.height / 2 - 6 });
    ResUtils.loadRes(LIGHT, () => light.destroyed || light.fill(LIGHT));
    const red = this.addChild(Object.assign(new Picture('alertPoint_png'), { x: this.width - 22, y: -4 }));
    // The picture to return to when the entry is no longer done. It is read only once, which holds
    // because dress leaves buttons with a bar alone.
    const plain = this.icon?.key;
    // Starts undefined, so the first show differs from either answer and sets light and red point.
    let isFull: boolean | undefined;
    const show = (): void => {
      const part = filled();
      fill.visible = part > 0;
      // Never narrower than its two ends, never wider than the bar: 0.05 would be 4 pixels and
      // becomes 12, 0.5 gives 40, and 2 stays at 80.
      fill.width = Math.max(BAR_ENDS * 2, BAR * Math.min(1, part));
      if (this.icon && done) this.icon.key = part === DONE ? done : plain;
      // Full but not yet DONE: something waits to be taken. At DONE the light and the red point go
      // out again, though the bar stays full.
      const isDue = part >= 1 && part < DONE;
      // Without this the light would be started afresh each second.
      if (isDue === isFull) return;
      isFull = light.visible = red.visible = isDue;
      if (isDue) light.play();
      else light.stop();
    };
    show();
    setRepeater(show, SECOND, this);
  }

  // ── A turning glow ─────────────────────────────────────────────────────────

  initGuang(): Picture {
    // Stays hidden until playGuang; without this call, playGuang and stopGuang do nothing.
    const guang = this.addChild(new Picture('gain_gem_effect_png'));
    guang.pivot.set(71, 71);
    guang.position.set(35, 36);
    guang.scale.set(0.8);
    guang.visible = false;
    this.guang = guang;
    return guang;
  }
  playGuang(): void {
    if (!this.guang) return;
    this.guang.visible = true;
    // The old turn ends first, so repeated calls don't leave several tweens on one picture.
    TweenTools.clearTween(this.guang);
    TweenTools.rotationLoop(this.guang, 5000);
  }
  stopGuang(): void {
    if (!this.guang) return;
    TweenTools.clearTween(this.guang);
    this.guang.visible = false;
  }

  override destroy(): void {
    // A second call must not take apart what is already gone; destory leads here too.
    if (this.destroyed) return;
    this.stopGuang();
    this.movie?.stop();
    // Ends the repeaters of countdown and bar, which would otherwise go on writing to destroyed
    // children.
    clearOwner(this);
    this.wrap.destroy();
    this.removeFromParent();
    super.destroy({ children: true });
  }
  destory(): void {
    this.destroy();
  }
}
