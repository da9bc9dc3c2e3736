// Two ways to pay, and the ribbon of a price that is a little lower.
import { lettering } from '../base/lettering.mjs';
import { fonts, tones } from '../base/palette.mjs';
import {
  centred,
  contour,
  disc,
  fillShape,
  glint,
  pen,
  placed,
  radial,
  slab,
  solid,
  sparkle,
  vertical,
  within,
} from '../base/solid.mjs';

const { gold, navy, sky, leaf, red } = tones;

/** A phone that hands out a coin. */
const phone = centred(84, (c) => {
  // The phone leans as a whole; what is drawn inside this call uses upright coordinates about the
  // phone's own middle.
  placed(c, -7, 0, -0.14, 1, () => {
    solid(c, slab(-19, -33, 38, 66, 8), navy, { r: 36, rim: 3, edge: 1.2 });
    const screen = slab(-14.5, -26, 29, 48, 4);
    fillShape(c, screen, vertical(c, -26, 22, '#BFF4FF', '#4FC8FF', '#2A86F0'));
    // The sheen starts above the screen and left of it, so it must be clipped to the same shape
    // that was just filled.
    within(c, screen, () => {
      fillShape(c, pen('M-20 -30L4 -30L-14 26L-34 26Z'), 'rgba(255,255,255,.4)');
      for (const r of [9, 15, 21])
        contour(c, (k) => k.arc(12, 10, r, Math.PI * 0.95, Math.PI * 1.6), 'rgba(255,255,255,.85)', 3);
    });
    fillShape(c, slab(-5, 25, 10, 3.4, 1.7), '#9CD0FF');
  });
  // The coin comes after the tilted group, so it stands upright and covers the phone's lower right
  // corner.
  solid(c, disc(19, 17, 18), gold, { x: 19, y: 17, r: 18, rim: 3, edge: 1.1 });
  fillShape(c, disc(19, 17, 12.6), radial(c, 16, 12, 16, '#FFF8D0', '#FFD24A', '#F0A010'));
  lettering(c, '¥', 19, 17, {
    size: 21,
    font: fonts.number,
    rim: 3.4,
    ink: { fill: ['#FFFFFF', '#FFF6C8'], rim: '#9A4A00' },
  });
  glint(c, 10, 7, 4.4, 2, -0.7);
});

/** A bank card before another. */
const card = centred(84, (c) => {
  // The green card goes first and leans the other way, so that its corners show behind the blue
  // one.
  placed(c, 5, -9, 0.16, 1, () => solid(c, slab(-33, -21, 66, 42, 7), leaf, { r: 36, rim: 3, edge: 1 }));
  placed(c, -2, 8, -0.12, 1, () => {
    const face = slab(-35, -22, 70, 44, 7);
    solid(c, face, sky, { r: 38, rim: 3, edge: 1.2 });
    // The dark stripe is 72 wide on a face of 70; clipping cuts it flush with both edges.
    within(c, face, () => {
      fillShape(c, pen('M-40 -24L0 -24L-22 24L-40 24Z'), 'rgba(255,255,255,.2)');
      fillShape(c, slab(-36, -13, 72, 8.4, 0), '#123A86');
    });
    solid(c, slab(-28, 0, 15, 12, 3), gold, { x: -20, y: 6, r: 9, rim: 1.8, edge: 0.7 });
    // The lines cross at -20.5, 6, the middle of the chip.
    contour(c, pen('M-28 6L-13 6M-20.5 0L-20.5 12'), '#9A5A00', 1.2);
    for (const x of [-4, 6, 16, 26]) fillShape(c, disc(x, 12, 3), '#FFFFFF');
  });
  sparkle(c, 28, -28, 8);
});

const ribbon = centred([110, 44], (c) => {
  // Tails begin at 34 while the band reaches 43, so the band, drawn later, hides their inner ends.
  for (const side of [-1, 1])
    placed(c, 0, 0, 0, [side, 1], () =>
      solid(
        c,
        pen('M34 -9L53 -9L46 3.5L53 16L34 16Z'),
        { ...red, body: '#C81F35', shade: '#8E1030' },
        { x: 44, y: 4, r: 14, rim: 2.2, edge: 0.8 },
      ),
    );
  solid(c, slab(-43, -17, 86, 29, 6), red, { y: -2, r: 44, rim: 2.6, edge: 1.1 });
  // The thin line is the band inset by 3.6 on every side: 86 - 7.2 = 78.8 wide, 29 - 7.2 = 21.8
  // high.
  contour(c, slab(-39.4, -13.4, 78.8, 21.8, 3.4), 'rgba(255,226,140,.8)', 1.4);
  lettering(c, '9.8折', 0, -2.4, {
    size: 22,
    rim: 4,
    ink: { fill: ['#FFFFFF', '#FFF3B0', '#FFD24A'], rim: '#7A0A24' },
  });
});

export const pictures = { pay_way1: phone, pay_way2: card, pay_off: ribbon };
