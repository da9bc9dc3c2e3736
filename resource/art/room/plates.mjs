// The plates that spring up at a seat and show what a catch was worth, and the marks that shots leave.

import { lettering } from '../base/lettering.mjs';
import { glint, glow, spikes } from '../base/light.mjs';
import { polar, TAU } from '../base/numbers.mjs';
import { inks, tones } from '../base/palette.mjs';
import {
  centred,
  contour,
  disc,
  fillShape,
  hollow,
  pearl,
  radial,
  slab,
  solid,
  sparkle,
  within,
} from '../base/solid.mjs';
import { icon } from '../icons/icons.mjs';
import { scallop } from '../kit/ornaments.mjs';
import { sunburst, waveRows } from '../kit/water.mjs';

const around = (count, r, draw) => {
  // Starts at the top and goes clockwise. The drawer gets the place, then the turn counted from
  // the top, then the index. With 12 items the fourth has a turn of 90° and sits at the right, so
  // anything rotated by that turn has its upper side facing outwards.
  for (let i = 0; i < count; i++) draw(...polar((i / count) * TAU - Math.PI / 2, r), (i / count) * TAU, i);
};

/** It turns slowly behind the disc. */
const light = centred(340, (ctx) => {
  sunburst(ctx, 0, 0, 168, '#FFD95A', 0.95);
  glow(ctx, 0, 0, 120, '#FF9A2E', 0.6);
});

/** It turns the other way: pearls and small shells on a golden hoop. */
const ring = centred(270, (ctx) => {
  // Four strokes, each thinner and lighter than the last. The radius also shrinks from 112 to 110,
  // which moves the bright line towards the inside and makes the hoop look round.
  contour(ctx, disc(0, 0, 112), tones.gold.rim, 13);
  contour(ctx, disc(0, 0, 112), tones.gold.shade, 9);
  contour(ctx, disc(0, 0, 111), tones.gold.body, 6);
  contour(ctx, disc(0, 0, 110), tones.gold.light, 1.6);
  around(12, 112, (x, y, turn, i) => {
    // Odd places get a pearl, even ones a shell, six of each. A pearl needs no rotation and leaves
    // early.
    if (i % 2) return pearl(ctx, x, y, 6.5);
    // Without saving and restoring, the shift and turn of one shell would carry over to all that
    // follow.
    ctx.save();
    ctx.translate(x, y);
    ctx.rotate(turn);
    scallop(ctx, 15, 5);
    ctx.restore();
  });
});

const plate = centred(216, (ctx) => {
  solid(ctx, disc(0, 0, 102), tones.gold, { r: 102, rim: 4 });
  const bowl = disc(0, 0, 88);
  fillShape(ctx, bowl, radial(ctx, 0, -30, 124, '#58C4FF', '#2268D8', '#0D2C86'));
  // Rays and shade stay inside the bowl; the rim stroke comes after the clipping, so its full
  // width shows.
  within(ctx, bowl, () => {
    sunburst(ctx, 0, -12, 96, '#BFEFFF', 0.5);
    hollow(ctx, bowl, '#061B5AB0', 14, 0, 6);
  });
  contour(ctx, bowl, tones.gold.rim, 3);
  // Radius 95 is the middle of the golden band between the bowl at 88 and the edge at 102.
  around(4, 95, (x, y) => pearl(ctx, x, y, 5));
});

const ticket = {
  size: [330, 182],
  draw(ctx) {
    glow(ctx, 165, 84, 150, '#FFC24A', 0.5);
    solid(ctx, slab(14, 30, 302, 138, 34), tones.gold, { x: 165, y: 90, r: 150, rim: 4 });
    const field = slab(27, 42, 276, 113, 24);
    fillShape(ctx, field, radial(ctx, 165, 60, 190, '#4FB8FF', '#2268D8', '#0D2C86'));
    // The waves fill the same rectangle as the field, and the clipping cuts them at its rounded
    // corners. The shade goes over them, not under.
    within(ctx, field, () => {
      waveRows(ctx, 27, 42, 276, 113);
      hollow(ctx, field, '#061B5AA0', 12, 0, 5);
    });
    contour(ctx, field, tones.gold.rim, 2.5);
    icon(ctx, '渔票', 88, 64, 74);
    lettering(ctx, '渔票', 196, 74, { size: 36, ink: inks.title });
    sparkle(ctx, 292, 44, 14);
  },
};

/** Where a shot struck something great. */
const struck = centred(214, (ctx) => {
  glow(ctx, 0, 0, 104, '#FF8A3D', 0.8);
  glow(ctx, 0, 0, 66, '#FFE9A0', 0.9);
  // The last colour ends with alpha 00, so the bright core melts into the glow without an edge.
  fillShape(ctx, disc(0, 0, 30), radial(ctx, 0, 0, 30, '#FFFFFF', '#FFF3C0', '#FFD95A00'));
  ctx.fillStyle = '#FFF6D0';
  // The list holds eleven factors to go with the eleven spikes asked for, and makes them uneven in
  // a fixed way. Change the two together.
  ctx.fill(spikes(11, 100, 22, (i) => [1, 0.6, 0.8, 0.5, 0.92, 0.64, 0.86, 0.56, 0.96, 0.7, 0.6][i]));
  glint(ctx, 0, 0, 60);
});

/** The hole that a drill leaves in the water. */
const drilled = centred(110, (ctx) => {
  glow(ctx, 0, 0, 52, '#2FCBD6', 0.7);
  // Towards the middle the rings become smaller, thicker and more opaque, which gives the hole its
  // depth.
  for (const [r, width, alpha] of [
    [44, 3, 0.5],
    [34, 4, 0.8],
    [23, 5, 1],
  ]) {
    ctx.globalAlpha = alpha;
    contour(ctx, disc(0, 0, r), '#E8FCFF', width);
  }
  // Makes the hole and the dots opaque whatever alpha the last ring of the list had.
  ctx.globalAlpha = 1;
  fillShape(ctx, disc(0, 0, 15), radial(ctx, 0, 2, 16, '#061B4A', '#0A2C78', '#2268D8'));
  around(6, 38, (x, y) => fillShape(ctx, disc(x, y, 3), '#FFFFFF'));
});

export const pictures = {
  pan_light: light,
  pan_ring: ring,
  pan_disc: plate,
  pan_ticket: ticket,
  bossfish_hit: struck,
  drill2: drilled,
  cui_lock: centred(96, (ctx) => icon(ctx, '锁', 0, 0, 90)),
};
