/*
 * Runs pictures through decoding, upload and unloading without a browser or graphics card. Stubbed
 * bitmaps enter a shared set when made and leave it when closed, so its size shows how many lie
 * decoded. A fake card calls the registered uploader at once and again on every update of the
 * source, as a renderer would. After each test the set must be empty, so a test has to draw or
 * unload whatever it opened.
 */
import { type GlRenderingContext, GlTexture, GlTextureSystem, type Texture } from 'pixi.js';
import { afterEach, expect, test, vi } from 'vitest';
import { frameDrawn, letGo, openPicture, prepared, rest } from './pictures';

class Bitmap {
  constructor(
    readonly width: number,
    readonly height: number,
  ) {
    open.add(this);
  }
  close(): void {
    open.delete(this);
  }
}
const open = new Set<Bitmap>();
/**
 * A timer fires only after the pending microtasks, so by then the queued drop and the stub's
 * immediate decoding are through.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve));
const ask = async (side: number): Promise<Texture> => {
  vi.stubGlobal('createImageBitmap', async () => new Bitmap(side, side));
  return openPicture(new Blob());
};
/** A graphics card: what it shows of a picture is a closed one's number of pixels, or nothing yet. */
const card = () => {
  const shown: number[] = [];
  const texture = new GlTexture({} as WebGLTexture);
  const gl = {
    texImage2D: (...all: unknown[]) => {
      // The upload passes the bitmap last, or null for the empty 1 by 1 texture, which is noted as
      // 0.
      const bitmap = all.at(-1) as Bitmap | null;
      if (bitmap && !open.has(bitmap)) throw new Error('The bitmap is closed');
      shown.push(bitmap?.width ?? 0);
    },
  } as unknown as GlRenderingContext;
  const draw = ({ source }: Texture): void => {
    const upload = () => GlTextureSystem.uploadExtensions[source.uploadMethodId].upload(source, texture, gl, 2);
    source.on('update', upload);
    upload();
  };
  return { shown, draw };
};
afterEach(() => {
  expect(open.size).toBe(0);
  vi.unstubAllGlobals();
});

test('a picture lies decoded only until it is drawn, and any other card gets it as well', async () => {
  const picture = await ask(64);
  expect(open.size).toBe(1);
  const [first, second] = [card(), card()];
  first.draw(picture);
  await settled();
  expect([first.shown, open.size]).toEqual([[64], 0]);
  second.draw(picture);
  await settled();
  expect([first.shown.at(-1), second.shown]).toEqual([64, [0, 64]]);
});

test('what nobody draws makes room for what comes later, and shows all the same', async () => {
  const pictures: Texture[] = [];
  for (let i = 0; i < 40; i++) pictures.push(await ask(1000));
  // Each picture has a million pixels and 30 million may lie ready, so the first ten were closed.
  expect(open.size).toBe(30);
  const { shown, draw } = card();
  expect(prepared(pictures[39])).toBeUndefined();
  await prepared(pictures[0]);
  draw(pictures[0]);
  expect(shown).toEqual([1000]);
  for (const picture of pictures.slice(1)) draw(picture);
  await settled();
  // Pictures 1 to 10 upload empty first and follow once decoded: 10 was closed when picture 0 came
  // back.
  expect(shown.filter((width) => width === 1000)).toHaveLength(40);
});

test('a picture that is given back takes its pixels along, also those on their way', async () => {
  const [drawn, undrawn] = [await ask(64), await ask(64)];
  undrawn.source.unload();
  const { draw } = card();
  draw(drawn);
  await settled();
  card().draw(drawn);
  drawn.source.removeAllListeners();
  // The second card has just asked for the pixels again; unloading now means they are closed on
  // arrival.
  drawn.source.unload();
  await settled();
});

test('a picture that is shown once more after it was let go leaves the card again', async () => {
  const picture = await ask(64);
  letGo(picture.source);
  const { shown, draw } = card();
  draw(picture);
  await settled();
  expect(shown).toEqual([0, 64]);
  const gone = vi.fn();
  // Listens only now, since letGo has already unloaded the undrawn picture once.
  picture.source.on('unload', gone);
  await vi.waitFor(() => expect(gone).toHaveBeenCalled());
});

test('what the last frame shows stays on the card, however long the page stalls', async () => {
  const { source } = await ask(64);
  const gone = vi.fn();
  source.on('unload', gone);
  vi.useFakeTimers();
  source._gcLastUsed = 1000;
  frameDrawn(1000);
  rest(source);
  // The timer comes round every 500 ms, but the last frame stays at 1000, when the picture was
  // last used.
  vi.advanceTimersByTime(5000);
  expect(gone).not.toHaveBeenCalled();
  frameDrawn(6000);
  vi.advanceTimersByTime(1000);
  expect(gone).toHaveBeenCalledOnce();
  vi.useRealTimers();
});
