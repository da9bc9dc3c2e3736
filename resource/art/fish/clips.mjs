// A creature's swimming as a clip of even frames.
import { drawFigure, roomOf } from '../creatures/creatures.mjs';

/**
 * The looping swim of a figure. It fills the area `hits` around the middle of the frame, where shots strike;
 * `zoom` is how much larger the room shows the picture than it is.
 */
export function swim(parts, { hits: [x, y, w, h], size, zoom = 1, rate = 9, frames = 10, glow }) {
  let place;
  return {
    parts,
    glow,
    rate,
    frames,
    size,
    origin: [0, 0],
    labels: { run: 1 },
    draw(ctx, phase) {
      if (!place) {
        const room = roomOf(parts);
        const scale = Math.max((w * 1.06) / (room[2] - room[0]), (h * 1.02) / (room[3] - room[1])) / zoom;
        place = { room, scale };
      }
      ctx.translate(size[0] / 2 + (x + w / 2) / zoom, size[1] / 2 + (y + h / 2) / zoom);
      drawFigure(ctx, parts, place.room, { scale: place.scale, phase, glow });
    },
  };
}

/** A sheet with one clip of its own name. */
export const alone = (table) =>
  Object.fromEntries(Object.entries(table).map(([key, clip]) => [key, { clips: { [key]: clip } }]));
