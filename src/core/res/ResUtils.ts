import { Clip } from '../../engine/clip';
import { type Container, Picture, type Texture } from '../../engine/display';
import { fetchRes, getTexture } from '../../engine/resources';
import { Label, type Letters } from '../../engine/text';

type Done = () => void;
const run = (done: Done | undefined, owner: unknown): void => done?.call(owner);

/** The files of a sheet of frame clips. */
export const clipFiles = (sheet: string): string[] => [`${sheet}_json`, `${sheet}_png`];
/** The files of a skeletal animation. */
export const dbFiles = (name: string): string[] => ['_ske_dbbin', '_tex_json', '_tex_png'].map((end) => name + end);

/** Loads keys together; what is missing doesn't stop the others. */
const bring = (keys: readonly string[], done: Done): void => {
  let left = keys.length;
  for (const key of keys) fetchRes(key, () => --left || done());
};

/** Display objects from resource keys. */
export class ResUtils {
  static createTextureByName(key: string): Texture | undefined {
    return getTexture(key);
  }
  static createBitmapByName(key: string): Picture {
    return new Picture(key);
  }
  static createText(
    size: number,
    color = 0,
    align: Letters['align'] = 'center',
    verticalAlign: Letters['verticalAlign'] = 'middle',
  ): Label {
    return new Label({ size, color, align, verticalAlign });
  }

  /** A new frame clip from a loaded sheet. */
  static getMC(key: string, clip = key): Clip {
    return new Clip(key, clip);
  }
  static resetMC(key: string, movieClip: Clip): void {
    movieClip.fill(key);
  }
  /** A new frame clip; its sheet is loaded first when need be. */
  static getFly(key: string, clip: string, onReady?: (clip: Clip) => void, owner?: unknown): void {
    ResUtils.loadRes(key, () => onReady?.call(owner, new Clip(key, clip)));
  }

  static loadRes(key: string, onReady?: Done, owner?: unknown): void {
    bring(clipFiles(key), () => run(onReady, owner));
  }
  static loadDBRes(key: string, onReady?: Done, owner?: unknown): void {
    bring(dbFiles(key), () => run(onReady, owner));
  }
  /** At least one. */
  static loadKeys(keys: readonly string[], onReady: Done): void {
    bring(keys, onReady);
  }
  /** Hands over the picture of a key, or nothing; one that is there already at once, so that nothing blinks. */
  static loadResSingle(key: string, onReady: (texture?: Texture) => void, owner?: unknown): void {
    const ready = getTexture(key);
    if (ready) onReady.call(owner, ready);
    else fetchRes(key, () => onReady.call(owner, getTexture(key)));
  }

  static removeSelf(node?: Container | null): void {
    node?.removeFromParent();
  }
}
