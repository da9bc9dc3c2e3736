/*
 * Gives a picture press feedback: a touch enlarges it by a fixed step, and the end of the touch
 * restores the scale and plays the click sound. One picture is held at a time.
 */
import { SoundMgr } from '../core/sound/SoundMgr';
import type { Picture } from '../engine/display';
import { ENDS } from '../engine/touch';

const GROWTH = 0.1;

/** A picture that grows and clicks under the finger; whoever shows it listens for taps itself. */
export class UIBitWrap {
  private _img?: Picture;
  private _orginScale = 1;
  private pressed = false;

  constructor(bitmap?: Picture) {
    this.reset(bitmap);
  }
  reset(bitmap?: Picture): void {
    // The former picture must lose its listeners first, or it would go on answering through this
    // wrapper.
    this.destroy();
    if (!bitmap) return;
    this._img = bitmap;
    this._orginScale = bitmap.scale.x;
    bitmap.eventMode = 'static';
    bitmap.middle = true;
    bitmap.position.set(bitmap.width / 2, bitmap.height / 2);
    bitmap.on('pointerdown', this.press, this);
    for (const end of ENDS) bitmap.on(end, this.release, this);
  }
  destroy(): void {
    this._img?.off('pointerdown', this.press, this);
    for (const end of ENDS) this._img?.off(end, this.release, this);
    this._img = undefined;
    this.pressed = false;
  }

  private press(): void {
    const bitmap = this._img;
    if (!bitmap) return;
    // A second press before a release must not store the grown scale as the resting one: 1 gives
    // 1.1, not 1.2.
    if (!this.pressed) this._orginScale = bitmap.scale.x;
    this.pressed = true;
    bitmap.scale.set(this._orginScale + GROWTH);
  }
  private release(): void {
    this.pressed = false;
    this._img?.scale.set(this._orginScale);
    SoundMgr.playSound('clickBtn');
  }
}
