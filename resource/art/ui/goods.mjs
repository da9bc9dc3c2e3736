// Gems and tickets as the shop sells them: the dearer the pack, the higher the heap.
import { placed } from '../base/solid.mjs';
import { icons } from '../icons/icons.mjs';

/** Rows from the back to the front, by pack. */
const HEAPS = [[1], [2], [1, 2], [2, 3], [1, 2, 3], [2, 3, 4], [1, 2, 3, 4], [2, 3, 4, 5]];

const heap = (name, rows) => ({
  size: [180, 140],
  draw(ctx) {
    const scale = Math.min(1.7, 172 / (26 + 40 * rows.at(-1)), 132 / (40 + 26 * rows.length));
    rows.forEach((count, row) => {
      const y = 70 + (row - (rows.length - 1) / 2) * 26 * scale;
      for (let place = 0; place < count; place++) {
        const side = place - (count - 1) / 2;
        placed(ctx, 90 + side * 40 * scale, y + Math.abs(side) * 3, side * 0.12, scale, icons[name]);
      }
    });
  },
});

export const pictures = Object.fromEntries([
  ...HEAPS.slice(0, 6).map((rows, pack) => [`charge_${201 + pack}`, heap('钻石', rows)]),
  ...HEAPS.map((rows, pack) => [`charge_${301 + pack}`, heap('点券', rows)]),
]);
