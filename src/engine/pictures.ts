import {
  ExtensionType,
  extensions,
  type GLTextureUploader,
  type GlRenderingContext,
  type GlTexture,
  Texture,
  TextureSource,
} from 'pixi.js';

/** So many pixels may lie ready for pictures that nobody has drawn yet: 120 MB. */
const MOST_READY = 30e6;
/** What has been missing on the screen for so long won't be back the next moment. */
const LINGER = 500;
/** What found no memory is tried again after this time. */
const PAUSE = 1000;

const decode = (file: Blob): Promise<ImageBitmap> => createImageBitmap(file, { premultiplyAlpha: 'premultiply' });

/** Pictures whose pixels wait to be drawn, the oldest first. */
const ready = new Set<PictureSource>();
let pixels = 0;

/**
 * A picture that keeps its file, but its pixels only until they are on the graphics card. When the card has lost them, or
 * they had to make room before anybody drew them, the file is decoded anew; until then nothing shows.
 */
class PictureSource extends TextureSource {
  private bitmap?: ImageBitmap;
  private coming?: Promise<void>;
  /** Whether a card has shown it, and whether anybody waits for pixels on their way. */
  private shown = false;
  private wanted = false;
  /** Nobody keeps it any more: whoever shows it once more is the last. */
  loose = false;

  constructor(
    private readonly file: Blob,
    bitmap: ImageBitmap,
  ) {
    super({ width: bitmap.width, height: bitmap.height, alphaMode: 'premultiplied-alpha' });
    this.uploadMethodId = UPLOADER;
    this.take(bitmap);
  }

  upload({ target, internalFormat, format, type }: GlTexture, gl: GlRenderingContext): void {
    if (this.bitmap) {
      gl.texImage2D(target, 0, internalFormat, format, type, this.bitmap);
      this.shown = true;
      if (this.loose) setTimeout(rest, LINGER, this);
      // Not at once: another renderer that shows it is told in the same breath.
      queueMicrotask(this.drop);
      return;
    }
    gl.texImage2D(target, 0, internalFormat, 1, 1, 0, format, type, null);
    void this.wake();
  }
  /** What to wait for before it is shown, if anything. */
  prepare(): Promise<void> | undefined {
    return this.bitmap || this.shown ? undefined : this.wake();
  }
  override unload(): void {
    super.unload();
    this.shown = this.wanted = false;
    this.drop();
  }

  private wake(): Promise<void> {
    this.wanted = true;
    this.coming ??= this.decodeAgain();
    return this.coming;
  }
  private async decodeAgain(): Promise<void> {
    try {
      const bitmap = await decode(this.file);
      if (this.wanted) this.take(bitmap);
      else bitmap.close();
      this.update();
    } catch (error) {
      console.warn('A picture could not be decoded again', error);
      setTimeout(() => this.update(), PAUSE);
    }
    this.coming = undefined;
  }
  private take(bitmap: ImageBitmap): void {
    this.bitmap = bitmap;
    ready.add(this);
    pixels += bitmap.width * bitmap.height;
    for (const oldest of ready) {
      if (pixels <= MOST_READY || oldest === this) return;
      oldest.drop();
    }
  }
  private readonly drop = (): void => {
    if (!ready.delete(this)) return;
    pixels -= this.pixelWidth * this.pixelHeight;
    this.bitmap?.close();
    this.bitmap = undefined;
  };
}

const UPLOADER = 'picture';
const ref: GLTextureUploader = {
  id: UPLOADER,
  upload: (source, texture, gl) => (source as PictureSource).upload(texture, gl),
};
extensions.add({ type: ExtensionType.TextureUploaderWebGL, name: UPLOADER, ref });

/** Makes a picture of its file. */
export const openPicture = async (file: Blob): Promise<Texture> =>
  new Texture({ source: new PictureSource(file, await decode(file)) });

/** What to wait for before content of the pack can be shown as a whole: pictures that nobody has drawn may sleep. */
export const prepared = (content: unknown): Promise<void> | undefined =>
  content instanceof Texture && content.source instanceof PictureSource ? content.source.prepare() : undefined;

let lastFrame = 0;
/** The page says when it has drawn: until it does so again, the player sees that frame, however long it stalls. */
export const frameDrawn = (at: number): void => {
  lastFrame = at;
};

/** What nobody has drawn yet takes no room on the graphics card. */
export const wasDrawn = (source: TextureSource): boolean => source._gcLastUsed >= 0;
/** Takes a picture off the graphics card, as soon as no closing animation shows it any more. */
export const rest = (source: TextureSource): void => {
  if (wasDrawn(source) && lastFrame - source._gcLastUsed < LINGER) setTimeout(rest, LINGER, source);
  else source.unload();
};
/** The same for good: a prize that still flies over the next scene doesn't bring it back for ever. */
export const letGo = (source: TextureSource): void => {
  if (source instanceof PictureSource) source.loose = true;
  rest(source);
};
