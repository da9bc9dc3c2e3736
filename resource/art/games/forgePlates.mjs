// What the forge's prize stands on: each grade has the metal of its furnace, and a star more.
import { mix } from '../base/colour.mjs';
import { tones } from '../base/palette.mjs';
import { placed, solid, star } from '../base/solid.mjs';
import { GRADES } from './forge.mjs';
import { plateOf } from './plate.mjs';

const [WIDE, HIGH, SIZE] = [470, 150, 0.66];
const STAR = star(0, 0, 19, 9);

/**
 * The plate's frame takes the furnace's trim and its body the furnace's metal, so `metal` means
 * another part here than in GRADES.
 */
const lookOf = ({ metal, trim, jewel, fire }) => ({
  metal: trim,
  body: [metal.light, metal.body, metal.shade],
  field: [metal.rim, mix(metal.rim, metal.shade, 0.5), metal.rim],
  light: fire,
  jewel,
});
const plate = (grade, stars) => ({
  size: [WIDE, HIGH],
  draw(ctx) {
    placed(ctx, WIDE / 2, HIGH / 2 + 6, 0, SIZE, (c) => {
      plateOf(lookOf(grade))(c);
      // Stars are centred as a row, 46 apart: three lie at -46, 0 and 46. With none, as for the
      // first grade, the loop does nothing.
      for (let i = 0; i < stars; i++)
        placed(c, (i - (stars - 1) / 2) * 46, -74, 0, 1.15, () => solid(c, STAR, tones.gold, { r: 19, rim: 3 }));
    });
  },
});

export const pictures = Object.fromEntries(GRADES.map((grade, i) => [`murvarttslj_blt${i + 1}`, plate(grade, i)]));
