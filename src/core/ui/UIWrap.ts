import type { Clip } from '../../engine/clip';
import type { Container, FederatedPointerEvent } from '../../engine/display';
import { ENDS, touch } from '../../engine/touch';
import { CONFIG } from '../CONFIG';
import { FilterEnmu } from '../effects/FilterEnmu';
import { MCFactory } from '../motion/MCFactory';
import { ResUtils } from '../res/ResUtils';
import { SoundMgr } from '../sound/SoundMgr';

export type Press = (event: FederatedPointerEvent) => void;

/** Pressed buttons of this kind grow; all others darken. */
const GROWS = 1;
/** For what darkens under the finger instead of growing: `bindUIClick(row, open, this, ...DARKENS)`. */
export const DARKENS = [false, 2] as const;
const GROWTH = 0.1;
const SHINE = 'asyncui_SGButton';
/** The shine is drawn for a button of this size. */
const SHINE_SIZE = [180, 70];

/** Gives a button its look while pressed, its sound and its action. */
export class UIWrap {
  private _btn?: Container;
  private _effectType = GROWS;
  private _orginScale = 1;
  private _isAutoAnchor = false;
  private _clickBack?: Press;
  private _clickStart = false;
  private _effectMovie?: Clip | null;

  constructor(node?: Container, autoAnchor = false, effectType = GROWS, shineSize: readonly number[] = []) {
    this.reset(node, autoAnchor, effectType, shineSize);
  }

  /** The action: it runs when a touch that began on the button ends, wherever the finger lifts. */
  set onClick(press: Press | undefined) {
    this._clickBack = press;
  }

  /** Lets the old button go, its action included, and takes another. */
  reset(node?: Container, autoAnchor = false, effectType = GROWS, shineSize: readonly number[] = []): void {
    this.destroy();
    if (!node) {
      console.debug('按钮为空');
      return;
    }
    this._btn = node;
    touch.setButton(node, true);
    this._effectType = effectType;
    this._orginScale = node.scale.x;
    this._isAutoAnchor = autoAnchor;
    if (autoAnchor) node.pivot.set(node.width / 2, node.height / 2);
    if (node.eventMode !== 'static') node.eventMode = 'static';
    node.on('pointerdown', this.press, this);
    for (const end of ENDS) node.on(end, this.release, this);
    if (shineSize.length) this.setEffect(shineSize);
  }

  /** Lays a looping shine over the button. */
  setEffect(shineSize: readonly number[] = []): void {
    const button = this._btn;
    if (!button) return;
    if (this._effectMovie) {
      this.placeShine(this._effectMovie, shineSize);
      return;
    }
    ResUtils.loadRes(SHINE, () => {
      if (this._btn !== button || this._effectMovie) return;
      const clip = MCFactory.instance.getMovieClip(SHINE, SHINE, this._isAutoAnchor);
      if (!clip) return;
      this._effectMovie = clip;
      clip.eventMode = 'none';
      this.placeShine(clip, shineSize);
    });
  }
  playEffect(): void {
    if (!this._effectMovie) return;
    this._effectMovie.blendMode = 'add';
    this._effectMovie.play(1, -1);
  }
  stopEffect(): void {
    this._effectMovie?.stop();
  }

  destroy(): void {
    const button = this._btn;
    if (!button) return;
    if (this._effectMovie) MCFactory.instance.revertMovieClip(this._effectMovie);
    this._effectMovie = undefined;
    if (this._clickStart) this.rest(button);
    button.off('pointerdown', this.press, this);
    for (const end of ENDS) button.off(end, this.release, this);
    touch.setButton(button, false);
    this._btn = undefined;
    this._clickBack = undefined;
    this._clickStart = false;
  }

  private press(): void {
    const button = this._btn;
    if (!button) return;
    if (this._effectType === GROWS) {
      // A second finger finds the button grown already: that is not its resting size.
      if (!this._clickStart) this._orginScale = button.scale.x;
      button.scale.set(this._orginScale + GROWTH);
    } else button.filters = FilterEnmu.getFilter(FilterEnmu.DARK);
    this._clickStart = true;
  }
  private release(event: FederatedPointerEvent): void {
    const button = this._btn;
    if (!button) return;
    this.rest(button);
    // The phone has taken the finger away, or the list that the button lies in is being dragged: nobody has pressed it.
    if (event.type === 'pointercancel' || touch.isTaken(event)) {
      this._clickStart = false;
      return;
    }
    const closes = button.label === CONFIG.CLOSE_STR || button.label === CONFIG.CANNEL_STR;
    SoundMgr.playSound(closes ? 'clickBtn1' : 'clickBtn');
    if (!this._clickStart) return;
    this._clickStart = false;
    this._clickBack?.(event);
  }

  private rest(button: Container): void {
    if (this._effectType === GROWS) button.scale.set(this._orginScale);
    // Whatever else it wore goes as well: a button that was grey has just been pressed.
    else button.filters = null;
  }

  private placeShine(clip: Clip, [width = SHINE_SIZE[0], height = SHINE_SIZE[1]]: readonly number[]): void {
    if (this._isAutoAnchor) clip.position.set(width / 2, height / 2);
    clip.scale.set((width * this._orginScale) / SHINE_SIZE[0], (height * this._orginScale) / SHINE_SIZE[1]);
    this._btn?.addChildAt(clip, 1);
    this.playEffect();
  }
}
