/*
 * Paints the parts that windows are built from: frame, name plate, recess, sheet and list cards.
 * Depth comes from stacking nearly equal shapes, where each smaller one leaves a strip of the one
 * below, so the order of the fills matters. The frame and the name plate reuse the same shell as
 * decoration. Shadows are set between save and restore, so they fall from the lowest layer alone.
 */
import { tones } from '../base/palette.mjs';
import {
  castShadow,
  contour,
  fillShape,
  hollow,
  pearl,
  pen,
  placed,
  slab,
  solid,
  tube,
  vertical,
} from '../base/solid.mjs';

/** A scallop that opens upwards from its hinge at 0, 0. */
export function shell(c, tone, r = 26, ribs = 5) {
  const spread = 2.5;
  // Spreads the ribs evenly over 2.5 radians around straight up: i = 0 lies 1.25 to the left and i
  // = ribs lies 1.25 to the right.
  const angle = (i) => -Math.PI / 2 + (i / ribs - 0.5) * spread;
  const point = (i, reach) => [Math.cos(angle(i)) * reach, Math.sin(angle(i)) * reach];
  solid(
    c,
    (k) => {
      k.moveTo(-r * 0.3, r * 0.16);
      k.lineTo(...point(0, r * 0.86));
      // Each lobe bends through a control point further out than its ends, which makes the
      // scalloped rim. Half steps of i put that point in the middle of the lobe.
      for (let i = 0; i < ribs; i++) k.quadraticCurveTo(...point(i + 0.5, r * 1.2), ...point(i + 1, r * 0.88));
      k.lineTo(r * 0.3, r * 0.16);
      k.quadraticCurveTo(0, r * 0.34, -r * 0.3, r * 0.16);
    },
    tone,
    { y: -r * 0.4, r: r * 0.9, rim: 2.4 },
  );
  c.save();
  c.lineCap = 'round';
  // Starts at 1 and stops before `ribs`, because the outer two lines are already the edges of the
  // shell.
  for (let i = 1; i < ribs; i++) {
    const rib = (k) => {
      k.moveTo(...point(i, r * 0.3));
      k.lineTo(...point(i, r * 0.8));
    };
    // A wide soft line, a narrow dark one and a bright one shifted to the right make a groove. The
    // added 70 is an alpha value, so the shade must be a six-digit hex colour.
    contour(c, rib, `${tone.shade}70`, r * 0.15, -r * 0.045, 0);
    contour(c, rib, tone.shade, r * 0.07);
    contour(c, rib, '#FFFFFFB0', r * 0.035, r * 0.045, 0);
  }
  c.restore();
}

export function windowFrame(ctx, x, y, w, h) {
  // The corner radius shrinks with the inset, so the rings keep an even distance around the
  // corners: an inset of 24 leaves a radius of 16. Insets must stay below 40.
  const ringAt = (inset) => slab(x + inset, y + inset, w - inset * 2, h - inset * 2, 40 - inset);
  ctx.save();
  castShadow(ctx, 'rgba(2,8,28,.6)', 8, 0, 3);
  fillShape(ctx, ringAt(2), tones.gold.rim);
  ctx.restore();
  fillShape(ctx, ringAt(10), vertical(ctx, y, y + h, '#7FDCFF', '#3CA2F8', '#2377E6', '#3C9AF6'));
  contour(ctx, ringAt(15.4), '#ffffff90', 2);
  fillShape(ctx, ringAt(24), '#082A6B');
  const inside = ringAt(25.5);
  fillShape(ctx, inside, vertical(ctx, y, y + h, '#1F78D2', '#165CB2', '#104899', '#0E3E8A'));
  hollow(ctx, inside, 'rgba(3,18,66,.8)', 14, 0, 4);
  // At an inset of 7.5 and a width of 11 the gold reaches from about 2 to 13 and hides the step
  // between the first two rings.
  tube(ctx, ringAt(7.5), 11, tones.gold, 2.6);
  for (const [across, down, turn] of [
    [0, 0, -0.25],
    [1, 0, 0.25],
    [0, 1, -0.75],
    [1, 1, 0.75],
  ]) {
    // The turns are parts of half a circle and point each shell outwards, so -0.25 leans to the
    // upper left and 0.75 to the lower right.
    placed(ctx, x + 27 + across * (w - 54), y + 27 + down * (h - 54), turn * Math.PI, 1, () => {
      shell(ctx, tones.gold, 32);
      pearl(ctx, 0, 1, 7.5);
    });
  }
}

/** A fan of soft rays, as on a fish; it spreads to the right. */
function fin(c, tone, length, rays = 4) {
  for (let i = 0; i < rays; i++) {
    // Runs from 0 to 1 over the rays; a single ray would divide 0 by 0.
    const part = i / (rays - 1);
    // Rays near 0.4 are the longest. With a length of 74 the four reach about 58, 71, 63 and 50.
    const reach = length * (1 - Math.abs(part - 0.4) * 0.55);
    placed(c, 0, 0, 0.62 - part * 1.2, 1, () =>
      solid(
        c,
        pen(`M0 -7C${reach * 0.5} -13 ${reach * 0.94} -11 ${reach} -1C${reach * 0.9} 9 ${reach * 0.4} 10 0 7Z`),
        tone,
        { x: reach / 2, r: reach * 0.55, rim: 2.2 },
      ),
    );
  }
}

/** The plate that carries a window's name; x, y is its middle, `half` the half of its width. */
export function namePlate(ctx, x, y, half) {
  // The fins come first, so the plate covers their roots. The left one is the right one mirrored.
  for (const side of [-1, 1]) placed(ctx, x + side * (half - 12), y + 4, 0, [side, 1], () => fin(ctx, tones.coral, 74));
  // The outline reaches 6 units beyond `half` on both sides, and `half` must be more than 26 or
  // its upper and lower edges would cross over.
  const plate = pen(
    `M${-half + 26} -34Q0 -42 ${half - 26} -34C${half - 4} -32 ${half + 6} -14 ${half + 6} 1C${half + 6} 18 ${half - 4} 33 ${half - 26} 34Q0 42 ${-half + 26} 34C${-half + 4} 33 ${-half - 6} 18 ${-half - 6} 1C${-half - 6} -14 ${-half + 4} -32 ${-half + 26} -34Z`,
  );
  placed(ctx, x, y, 0, 1, () => {
    ctx.save();
    castShadow(ctx, 'rgba(2,8,28,.5)', 10, 0, 5);
    fillShape(ctx, plate, '#1D4FC0');
    ctx.restore();
    fillShape(ctx, plate, vertical(ctx, -38, 38, '#3C7BF2', '#2A57DC', '#2440B4', '#3C74EE'));
    hollow(ctx, plate, 'rgba(12,14,96,.85)', 12, 0, 4);
    tube(ctx, plate, 9, tones.gold, 2.6);
    placed(ctx, 0, -36, 0, 1, () => shell(ctx, tones.gold, 20));
    pearl(ctx, 0, -36, 7.5);
  });
}

/** A calm recess that holds lists and groups. */
export function well(ctx, x, y, w, h, r = 16) {
  const shape = slab(x, y, w, h, r);
  // Two units taller than the recess, this shows as a light lip below it.
  fillShape(ctx, slab(x, y, w, h + 2, r), '#3C93E0');
  fillShape(ctx, shape, vertical(ctx, y, y + h, '#0A3474', '#0D3F88'));
  hollow(ctx, shape, 'rgba(2,14,48,.85)', 10, 0, 4);
}

/** A light sheet for longer texts. */
export function sheet(ctx, x, y, w, h, r = 16) {
  const shape = slab(x, y, w, h, r);
  ctx.save();
  castShadow(ctx, 'rgba(2,14,48,.5)', 8, 0, 3);
  fillShape(ctx, shape, '#8FC4EE');
  ctx.restore();
  // Leaves 2 units of the blue sheet at the top and sides and 3 at the bottom.
  fillShape(ctx, slab(x + 2, y + 2, w - 4, h - 5, r - 2), vertical(ctx, y, y + h, '#FFFFFF', '#F0F9FF', '#DCEFFC'));
}

export const CARDS = {
  plain: { rim: '#0A2F6E', lip: '#12509F', face: ['#4AA6EE', '#2B7FD2', '#2270C4'], edge: '#9BDCFF' },
  spent: { rim: '#0A2A62', lip: '#0F3F84', face: ['#2C6CB4', '#205A9E', '#1B5092'], edge: '#4C8CCB' },
  chosen: { rim: '#8A4300', lip: '#D97E00', face: ['#FFF6C9', '#FFE07A', '#FFC93C'], edge: '#FFFFFF' },
};

/** A raised row or card in a list. */
export function card(ctx, x, y, w, h, { look = 'plain', r = 14 } = {}) {
  // An unknown look has no entry in CARDS and throws here.
  const { rim, lip, face, edge } = CARDS[look];
  fillShape(ctx, slab(x, y, w, h, r), rim);
  fillShape(ctx, slab(x + 2, y + 2, w - 4, h - 4, r - 2), lip);
  fillShape(ctx, slab(x + 2, y + 2, w - 4, h - 8, r - 2), edge);
  // Edge and face end at the same height, so the edge shows as a line of 2 units at the top, while
  // 4 units of lip remain below. The card must be higher than 10.
  fillShape(ctx, slab(x + 2, y + 4, w - 4, h - 10, r - 2), vertical(ctx, y, y + h, ...face));
}
