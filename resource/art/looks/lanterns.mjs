// Five lanterns of the new year, each with a blessing: dark until its day is chosen.

import { lettering } from '../base/lettering.mjs';
import { glow } from '../base/light.mjs';
import { inks, tones } from '../base/palette.mjs';
import { contour, disc, placed, slab, solid, tube } from '../base/solid.mjs';

/**
 * The position in this list goes into the picture names, so `dl_0_1` is the lit 福; reordering it
 * gives the existing names other blessings.
 */
export const BLESSINGS = ['福', '禄', '寿', '喜', '财'];
const { gold, red } = tones;
const ASLEEP = { light: '#B8606A', body: '#7E2A38', shade: '#4E1424', rim: '#2E0A16' };

/**
 * The origin moves to the middle of the body, so the cord's top at -84 touches the picture's upper
 * edge. The glow has to come first: drawn with `source-over`, it would veil a lantern painted
 * before it.
 */
const lantern = (blessing, isLit) => ({
  size: [128, 190],
  draw(c) {
    c.translate(64, 84);
    if (isLit) glow(c, 0, 0, 64, '#FFC04A', 0.9, 'source-over');
    tube(c, (k) => [k.moveTo(0, -84), k.lineTo(0, -50)], 4, gold, 1.6);
    for (const x of [-9, 0, 9]) tube(c, (k) => [k.moveTo(x, 52), k.lineTo(x * 1.3, 92)], 4, isLit ? gold : ASLEEP, 1.4);
    solid(c, disc(0, 0, 56, 46), isLit ? red : ASLEEP, { r: 54, rim: 3.4 });
    // Both ellipses keep one height but differ in width, which makes them read as ribs on a round
    // body.
    for (const r of [20, 42]) contour(c, disc(0, 0, r, 44), isLit ? '#FFC25A90' : '#E0909040', 2.6);
    for (const y of [-54, 40]) solid(c, slab(-25, y, 50, 14, 5), gold, { y, r: 24, rim: 2.4 });
    placed(c, 0, 2, 0, 1, () => lettering(c, blessing, 0, 0, { size: 50, ink: isLit ? inks.amount : inks.white }));
  },
});

export const pictures = Object.fromEntries(
  BLESSINGS.flatMap((blessing, i) => [
    [`dl_${i}_0`, lantern(blessing, false)],
    [`dl_${i}_1`, lantern(blessing, true)],
  ]),
);
