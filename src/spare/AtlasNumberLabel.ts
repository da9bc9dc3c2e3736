/*
 * Shows a text as a row of pictures, one for each letter, with textures found by name through a
 * lookup function. The two factories build that lookup from a loaded sheet, or log an error and
 * return undefined if something needed isn't loaded. A changed text or a new limit lays out the
 * whole row again, which also sets the measured width and height; pictures move between the row
 * and a pool instead of being made anew.
 */
import { Group, Picture, type Texture } from '../engine/display';
import type { ClipSheet } from '../engine/resourceList';
import { getJson, getTexture } from '../engine/resources';
import { cut } from '../engine/textures';

/**
 * Just the first four numbers are used, to cut the letter out of the image.
 */
type Frame = readonly [x: number, y: number, width: number, height: number, ...rest: number[]];
type Sheet = (name: string) => Texture | undefined;

/** Text in letters that are drawn one by one, signs and Chinese ones too: a frame of a sheet for each. */
export class AtlasNumberLabel extends Group {
  private shown = '';
  private most = 24;
  private held = false;
  private length = 0;
  private high = 0;
  private readonly slots: Picture[] = [];
  /**
   * Pictures taken off the row by a shorter text, kept for the next longer one.
   */
  private readonly pool: Picture[] = [];

  constructor(
    private readonly sheet: Sheet,
    private readonly prefix = '',
    private readonly spacing = 0,
  ) {
    super();
    this.eventMode = 'none';
  }

  /** Over a loaded sheet; its clips are named prefix, letter and "_png". */
  static create(sheetKey: string, prefix = '', spacing = 0): AtlasNumberLabel | undefined {
    const clips = getJson<ClipSheet>(sheetKey)?.clips;
    if (clips) {
      // A letter doesn't move, so the first frame of its clip is enough.
      const frames = Object.fromEntries(Object.entries(clips).map(([name, clip]) => [name, clip.frames[0]]));
      // The image's key follows from the sheet's: "digits_json" becomes "digits_png".
      return AtlasNumberLabel.createFromFrames(sheetKey.replace(/_json$/, '_png'), frames, prefix, spacing);
    }
    // Tells a key that names a plain picture from a sheet that isn't loaded.
    if (getTexture(sheetKey)) console.error(`[AtlasNumberLabel] ${sheetKey} 不是图集，请传图集的键`);
    else console.error(`[AtlasNumberLabel] 图集未加载: ${sheetKey}`);
    return undefined;
  }
  static createFromFrames(
    imageKey: string,
    frames: Readonly<Record<string, Frame>>,
    prefix = '',
    spacing = 0,
  ): AtlasNumberLabel | undefined {
    const image = getTexture(imageKey);
    if (!image) {
      console.error(`[AtlasNumberLabel] 图集大图未加载: ${imageKey}`);
      return undefined;
    }
    const frameOf = (name: string): Texture | undefined => {
      const frame = frames[name];
      return frame && cut(image, frame[0], frame[1], frame[2], frame[3]);
    };
    return new AtlasNumberLabel(frameOf, prefix, spacing);
  }

  get text(): string {
    return this.shown;
  }
  set text(value: string | number | null | undefined) {
    // Null and undefined become an empty text, while the number 0 still shows as "0".
    const text = `${value ?? ''}`;
    if (text === this.shown) return;
    this.shown = text;
    this.lay();
  }
  get textWidth(): number {
    return this.length;
  }
  get textHeight(): number {
    return this.high;
  }
  /** Held by the middle of what it says. */
  get autoCenter(): boolean {
    return this.held;
  }
  set autoCenter(on: boolean) {
    this.held = on;
    this.pivot.x = on ? this.length / 2 : 0;
  }
  /** Letters beyond so many are left out. */
  set maxSlots(most: number) {
    // Fractions are cut and at least one letter stays: 2.9 gives 2, and -3 gives 1.
    this.most = Math.max(1, Math.trunc(most));
    this.lay();
  }

  private lay(): void {
    // Spreading splits by code points, so a sign made of a surrogate pair counts as one letter.
    const letters = [...this.shown].slice(0, this.most);
    while (this.slots.length < letters.length) this.slots.push(this.addChild(this.pool.pop() ?? new Picture()));
    for (const spare of this.slots.splice(letters.length)) {
      spare.removeFromParent();
      this.pool.push(spare);
    }
    let x = 0;
    this.high = 0;
    letters.forEach((letter, i) => {
      const slot = this.slots[i];
      const frame = this.sheet(`${this.prefix}${letter}_png`);
      // A letter without a frame is hidden and takes no room; the next one moves up into its
      // place.
      slot.visible = !!frame;
      if (!frame) {
        console.warn(`缺少字体${letter}`);
        return;
      }
      slot.texture = frame;
      slot.x = x;
      x += frame.width + this.spacing;
      this.high = Math.max(this.high, frame.height);
    });
    // The gap after the last letter doesn't count: three letters of 20 with a spacing of 2 bring x
    // to 66 and the width to 64.
    this.length = x > 0 ? x - this.spacing : 0;
    if (this.held) this.pivot.x = this.length / 2;
  }
}
