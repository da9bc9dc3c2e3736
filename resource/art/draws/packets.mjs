// A red packet that shows its amount, hides it, and opens for whoever has picked it.
import { glow } from '../base/light.mjs';
import { clamp, easeOut } from '../base/numbers.mjs';
import { tones } from '../base/palette.mjs';
import { disc, pearl, pen, placed, solid, sparkle, star } from '../base/solid.mjs';

const [WIDTH, HEIGHT] = [200, 206];
/**
 * Length of one movement; the clip holds two, closing and then opening.
 */
const FRAMES = 10;
const card = { light: '#FFFFFF', body: '#FFF6DE', shade: '#F0D6A0', rim: '#7A3B12' };

/** `open` from 0, shut, to 1: the flap stands up and the card with the amount has risen. */
export function packet(ctx, open) {
  const { red, gold } = tones;
  // The card waits until open passes 0.35 and then rises; at 0.675 it is halfway before easing.
  const risen = easeOut(clamp((open - 0.35) / 0.65, 0, 1));
  if (open > 0.3) glow(ctx, 100, 96, 98 * open, '#FFE27A', open * 0.7, 'source-over');
  // The flap stands behind the card, or hangs over the front.
  if (open > 0.5)
    solid(ctx, pen(`M34 66Q100 ${66 - (open - 0.5) * 116} 166 66Z`), red, { x: 100, y: 50, r: 90, rim: 4 });
  // Back, card and front are painted in this order, so the card seems to slide out of a pocket.
  // Its lower edge at 160 stays hidden behind the front, whose upper edge is at 140 in the middle.
  solid(ctx, pen('M32 70Q32 60 42 60L158 60Q168 60 168 70L168 150L32 150Z'), red, { x: 100, y: 140, r: 120, rim: 4 });
  if (risen) {
    const top = 74 - risen * 30;
    solid(ctx, pen(`M44 ${top + 10}Q44 ${top} 54 ${top}L146 ${top}Q156 ${top} 156 ${top + 10}L156 160L44 160Z`), card, {
      x: 100,
      y: 100,
      r: 110,
      rim: 3,
    });
  }
  solid(ctx, pen('M32 128Q100 152 168 128L168 186Q168 198 156 198L44 198Q32 198 32 186Z'), red, {
    x: 100,
    y: 140,
    r: 120,
    rim: 4,
  });
  // Lowest point of the hanging flap: 134 when shut, 60 at half open, where the standing flap
  // takes over from almost flat.
  const low = 60 + 74 * (1 - open * 2);
  if (open <= 0.5)
    solid(ctx, pen(`M32 66Q32 60 42 60L158 60Q168 60 168 66Q140 ${low} 100 ${low}Q60 ${low} 32 66Z`), red, {
      r: 80,
      rim: 4,
    });
  // The seal rides on the flap's lowest point, and sits on the front at 164 once the flap stands.
  placed(ctx, 100, open <= 0.5 ? low : 164, 0, 1, () => {
    solid(ctx, disc(0, 0, 20), gold, { r: 20, rim: 3.5 });
    solid(ctx, star(0, 0, 11, 5), red, { r: 11, rim: 2 });
  });
  // Sparkles shrink as open grows and would have size 0 at 1, where they are skipped.
  for (let i = 0; i < 7 && open > 0.4 && open < 1; i++) {
    sparkle(ctx, 34 + i * 22, 62 - Math.sin(open * 3 + i * 2) * 34, 10 * (1 - open), '#FFF3B0');
  }
}

export const pictures = {
  redpak_pearl: { size: [64, 64], draw: (ctx) => pearl(ctx, 32, 32, 24) },
};
export const sheets = {
  redpak_bk: {
    clips: {
      redpak_bk: {
        rate: 24,
        frames: FRAMES * 2,
        size: [WIDTH, HEIGHT],
        origin: [0, 0],
        labels: { close: 1, open: FRAMES + 1 },
        // Frames 0 to 9 run from open to shut, 10 to 19 from shut to open. Dividing by FRAMES - 1
        // makes both ends exact: frames 9 and 10 both give 0. The labels count from 1, so open is
        // 11.
        draw: (ctx, _phase, frame) =>
          packet(ctx, frame < FRAMES ? 1 - frame / (FRAMES - 1) : (frame - FRAMES) / (FRAMES - 1)),
      },
    },
  },
};
