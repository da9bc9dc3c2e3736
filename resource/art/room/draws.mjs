// What a seat draws its multiple on: a small machine with a window for each digit.
import { lettering } from '../base/lettering.mjs';
import { inks, tones } from '../base/palette.mjs';
import { disc, fillShape, slab, solid, vertical } from '../base/solid.mjs';

const DIGIT = { width: 56, height: 72 };
const RIM = 18;
const { gold, red } = tones;

const machine = (count) => {
  const size = [count * (DIGIT.width + 6) + 2 * RIM, DIGIT.height + 2 * RIM + 12];
  const [w, h] = size;
  return {
    size,
    draw(ctx) {
      solid(ctx, slab(4, 10, w - 8, h - 16, 22), red, { x: w / 2, y: h / 2, r: h * 0.7, rim: 3 });
      solid(ctx, slab(11, 17, w - 22, h - 30, 16), gold, { x: w / 2, y: h / 2, r: h * 0.6, rim: 2 });
      for (let i = 0; i < count; i++) {
        const x = RIM + 3 + i * (DIGIT.width + 6);
        const window = slab(x, RIM + 6, DIGIT.width, DIGIT.height, 9);
        fillShape(
          ctx,
          window,
          vertical(ctx, RIM + 6, RIM + 6 + DIGIT.height, '#C9AE62', '#FFFDF0', '#FFFDF0', '#C9AE62'),
        );
      }
      // Lamps along the upper edge.
      for (let i = 0; i <= count * 3; i++) {
        const at = 26 + (i / (count * 3)) * (w - 52);
        fillShape(ctx, disc(at, 12, 5), i % 2 ? '#FFF3B0' : '#FF9A3C');
      }
    },
  };
};

export const pictures = {
  slot_frame2: machine(2),
  slot_frame3: machine(3),
  luckySlot_font: {
    size: [DIGIT.width, DIGIT.height * 10],
    draw(ctx) {
      for (let digit = 0; digit < 10; digit++) {
        lettering(ctx, `${digit}`, DIGIT.width / 2, DIGIT.height * (digit + 0.5), {
          size: 56,
          ink: inks.title,
          rim: 9,
        });
      }
    },
  },
};
