// The life of the world's boss: bars that lie over each other, each in its own colour, in a frame of gold.
import { tones } from '../base/palette.mjs';
import { fillShape, hollow, pearl, slab, solid, vertical } from '../base/solid.mjs';

const BARS = [
  ['#FF9A8A', '#F0384A', '#A00C34'],
  ['#FFD38A', '#FF9A1E', '#B85200'],
  ['#FFF7A0', '#F2D01E', '#A87A00'],
  ['#B8FFA0', '#3CC84A', '#0C7A34'],
  ['#9CF0FF', '#20A8F0', '#0C50B0'],
  ['#E6B8FF', '#A050F0', '#5414B0'],
];
const bars = BARS.map((colours, i) => [
  `wb1_p${i + 1}`,
  {
    size: [40, 24],
    borders: [10, 0, 10, 0],
    draw(ctx) {
      fillShape(ctx, slab(0, 0, 40, 24, 7), vertical(ctx, 0, 24, ...colours));
      fillShape(ctx, slab(4, 3, 32, 6, 3), 'rgba(255,255,255,.45)');
    },
  },
]);

export const pictures = {
  ...Object.fromEntries(bars),
  wb1_frame: {
    size: [600, 52],
    draw(ctx) {
      solid(ctx, slab(5, 4, 590, 42, 20), tones.gold, { x: 300, y: 25, r: 290, rim: 2.6 });
      const well = slab(18, 11, 564, 28, 10);
      fillShape(ctx, well, '#1A0A2C');
      hollow(ctx, well, 'rgba(0,0,0,.8)', 7, 0, 3);
      for (const x of [11, 589]) pearl(ctx, x, 25, 7);
    },
  },
};
