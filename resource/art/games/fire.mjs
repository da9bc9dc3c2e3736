// Flames that take any colour by a tint, and the hot heart that all of them share.
import { drawn } from '../base/figure.mjs';
import { lock } from '../creatures/details.mjs';

/** White and grey, so that each game can colour them. */
const ASH = [['#FFFFFF', '#E8E8E8', '#A4A4A4'], '#686868'];

/** Flames side by side on 0, 0 in four frames. */
const row = (frame, size, colours, ink) =>
  [-3, 3, -2, 2, -1, 1, 0].map((place, i) => {
    const side = (i + frame) % 2 ? 1 : -1;
    const high = 27 + ((i * 5 + frame * 3) % 7) * 1.6 - Math.abs(place) * 2.6;
    return lock([place * 10, 2], -Math.PI / 2 + place * 0.05 + side * 0.12, high * size, 8.4 * size, colours, ink, {
      bend: side * 0.5,
      curl: -side,
    });
  });
const tongues = [0, 1, 2, 3].map((frame) => row(frame, 1, ...ASH));
export const flames = (ctx, frame) => drawn(tongues[frame], 3.4)(ctx);
/** Their hot heart, which is the same in all of them. */
const cores = [0, 1, 2, 3].map((frame) => row(frame, 0.6, ['#FFFFFF', '#FFF8D8', '#FFF3B000'], '#FFF8D800'));
export const heart = (ctx, frame) => drawn(cores[frame], 3.4)(ctx);

/** Fire that spreads behind something great like wings. */
export const mane = drawn(
  [-1.5, 1.5, -1.2, 1.2, -0.9, 0.9, -0.6, 0.6, -0.3, 0.3, 0].map((way, i) =>
    lock([way * 22, -Math.cos(way) * 20], -Math.PI / 2 + way, 62 - Math.abs(way) * 5 + (i % 3) * 6, 17, ...ASH, {
      bend: way < 0 ? 0.5 : -0.5,
      curl: way < 0 ? -1.3 : 1.3,
    }),
  ),
  3.6,
);
