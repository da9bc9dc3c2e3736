// Stand-ins for what is not drawn yet: plain plates with the key on them, so that nothing is invisible.
import { label } from '../../resource/art/base/lettering.mjs';
import { pictureOf } from './pieces.mjs';

const [WIDTH, HEIGHT] = [120, 90];
const ACROSS = 16;

export const plateOf = (key) =>
  pictureOf(key, {
    size: [WIDTH, HEIGHT],
    draw(ctx) {
      ctx.fillStyle = '#8A2BE2AA';
      ctx.fillRect(0, 0, WIDTH, HEIGHT);
      for (let at = 0; at < key.length; at += ACROSS) {
        label(ctx, key.slice(at, at + ACROSS), 6, 14 + at, { size: 12 });
      }
    },
  });
