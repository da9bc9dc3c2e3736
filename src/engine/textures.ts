import { Rectangle, Texture } from 'pixi.js';

const cuts = new WeakMap<Texture, Map<string, Texture>>();

/** A piece of a picture, wherever that lies itself; the same piece is made once. */
export const cut = (picture: Texture, x: number, y: number, width: number, height: number): Texture => {
  let pieces = cuts.get(picture);
  if (!pieces) {
    pieces = new Map();
    cuts.set(picture, pieces);
  }
  const key = `${x},${y},${width},${height}`;
  let piece = pieces.get(key);
  if (!piece) {
    const { frame, trim } = picture;
    piece = new Texture({
      source: picture.source,
      frame: new Rectangle(frame.x + x - (trim?.x ?? 0), frame.y + y - (trim?.y ?? 0), width, height),
    });
    pieces.set(key, piece);
  }
  return piece;
};
