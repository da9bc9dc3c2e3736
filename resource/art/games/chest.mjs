// An old sea chest in pieces. It stands on 0, 0; its mouth lies at -100, and a lid is drawn around its own lower edge.
import { tones } from '../base/palette.mjs';
import {
  contour,
  disc,
  fillShape,
  glint,
  hollow,
  pebble,
  pen,
  placed,
  radial,
  slab,
  solid,
  star,
  tube,
  vertical,
  within,
} from '../base/solid.mjs';
import { both } from '../looks/motifs.mjs';

const { gold, wood, coral, teal } = tones;
/**
 * These follow the shape of the shared tones: light, body, shade and rim, from bright to dark.
 * `solid` and `tube` are handed either kind.
 */
const old = { light: '#E8B27A', body: '#A8683A', shade: '#6E3A1C', rim: '#34160A' };
const brass = { light: '#FFF0B0', body: '#E8B83C', shade: '#A8721A', rim: '#4E2A06' };
const shellWhite = { light: '#FFFFFF', body: '#E4DCD0', shade: '#A89A94', rim: '#4E4250' };

/**
 * The front is 216 wide at the mouth and 200 near the floor, so straps and corners lean inwards
 * with it.
 */
const FRONT = pen('M-108 -100L108 -100L100 -10Q99 0 90 0L-90 0Q-99 0 -100 -10Z');
/**
 * Its lower edge is y 0, so it must be moved up by 100 to sit on the mouth. At 228 wide it then
 * overhangs the front by 6 on each side.
 */
const DOME = pen('M-114 0C-114 -56 -88 -82 -52 -82L52 -82C88 -82 114 -56 114 0Z');

/** Seams between planks, each with the light on its lower edge. */
const seams = (ctx, lines) => {
  for (const seam of lines) {
    contour(ctx, pen(seam), '#4A2410', 3);
    // The same line again, 2.6 lower, pale and thinner.
    contour(ctx, pen(seam), 'rgba(255,214,160,.35)', 1.6, 0, 2.6);
  }
};
const grain = (ctx, places) => {
  // The control point lies 3 above the ends, which bows the line by only 1.5.
  for (const [x, y, long] of places)
    contour(ctx, pen(`M${x} ${y}Q${x + long / 2} ${y - 3} ${x + long} ${y}`), '#6E3A1C90', 1.8);
};
const nails = (ctx, places) => {
  for (const [x, y] of places) solid(ctx, disc(x, y, 3.4), brass, { x, y, r: 3, rim: 1.4, edge: 0.5 });
};
/** Sea snails have settled on it. */
const barnacle = (ctx, x, y, r) => {
  solid(ctx, disc(x, y, r, r * 0.86), shellWhite, { x, y, r, rim: 2, edge: 0.8 });
  fillShape(ctx, disc(x, y - r * 0.12, r * 0.46, r * 0.36), '#5A4A58');
};

export function front(ctx) {
  solid(ctx, FRONT, wood, { y: -50, r: 112, rim: 4, edge: 1.6 });
  // Seams and the shadow under the mouth run past the outline, so they are clipped to it. Brass
  // follows outside the clip and stays out of that shadow.
  within(ctx, FRONT, () => {
    seams(ctx, ['M-110 -66L110 -66', 'M-110 -34L110 -34']);
    grain(ctx, [
      [-48, -50, 30],
      [-30, -80, 26],
      [14, -18, 34],
      [22, -54, 22],
      [-52, -16, 22],
    ]);
    fillShape(ctx, slab(-120, -100, 240, 26, 0), 'rgba(52,22,10,.34)');
  });
  both(ctx, () => {
    const strap = pen('M58 -100L84 -100L78 0L54 0Z');
    solid(ctx, strap, brass, { x: 68, y: -50, r: 46, rim: 3, edge: 1.2 });
    nails(ctx, [
      [70, -78],
      [68, -50],
      [66, -22],
    ]);
  });
  // The sign mirrors the path itself: side 1 runs from 101 in to 62, side -1 from -101 to -62.
  for (const side of [-1, 1])
    solid(ctx, pen(`M${side * 101} -34L${side * 99} -8Q${side * 98} 1 ${side * 88} 1L${side * 62} 1Z`), brass, {
      x: side * 90,
      y: -10,
      r: 24,
      rim: 3,
    });
  barnacle(ctx, -92, -22, 9);
  barnacle(ctx, -80, -10, 7);
  barnacle(ctx, -96, -6, 6);
  // The dots are set in the star's own coordinates and turn with it.
  placed(ctx, 88, -8, 0.3, 1, () => {
    solid(ctx, star(0, 0, 19, 9, 5, 5), coral, { r: 17, rim: 2.6 });
    for (const [x, y] of [
      [0, -8],
      [7, -2],
      [-7, -2],
      [4, 6],
      [-4, 6],
      [0, 0],
    ])
      fillShape(ctx, disc(x, y, 1.6), '#FFE0E8');
  });
}
/** The metal edge of the mouth, in front of everything inside. */
export const edge = (ctx) => {
  solid(ctx, slab(-115, -110, 230, 19, 7), brass, { y: -100, r: 112, rim: 3.4, edge: 1.2 });
  // The gap between -32 and 32 keeps the nails clear of a lock 48 wide in the middle.
  nails(
    ctx,
    [-100, -66, -32, 32, 66, 100].map((x) => [x, -100.5]),
  );
};

const curvedStrap = pen('M56 2C56 -42 48 -70 36 -83L62 -81C80 -66 84 -36 84 2Z');
export function lidShut(ctx) {
  solid(ctx, DOME, wood, { y: -40, r: 112, rim: 4, edge: 1.6 });
  within(ctx, DOME, () => {
    seams(ctx, ['M-120 -26Q0 -34 120 -26', 'M-108 -55Q0 -63 108 -55']);
    grain(ctx, [
      [-44, -42, 28],
      [10, -44, 32],
      [-22, -70, 26],
      [-34, -14, 26],
      [12, -12, 24],
    ]);
  });
  both(ctx, () => {
    solid(ctx, curvedStrap, brass, { x: 66, y: -40, r: 44, rim: 3, edge: 1.2 });
    nails(ctx, [
      [69, -14],
      [66, -42],
      [56, -68],
    ]);
  });
  // The shine, weed and snails stand outside `both`, so each keeps to one side.
  glint(ctx, -20, -73, 26, 4, 0, 0.5);
  // Weed that hangs over its shoulder.
  for (const [x, bend, long] of [
    [-106, -8, 40],
    [-98, 6, 30],
  ])
    tube(ctx, pen(`M${x + 8} -50Q${x + bend} ${-50 + long / 2} ${x + bend / 2} ${-50 + long}`), 5, teal, 1.8);
  barnacle(ctx, 96, -26, 8);
  barnacle(ctx, 103, -12, 6);
}
/** The same from inside, thrown back. */
export function lidOpen(ctx) {
  const shape = pen('M-106 0L-114 -42C-96 -92 96 -92 114 -42L106 0Z');
  solid(ctx, shape, old, { y: -40, r: 110, rim: 4, edge: 1.4 });
  // Inset by 14 to 16 at the sides, so that a frame of old wood stays visible around the cloth.
  const lining = pen('M-92 0L-98 -38C-82 -76 82 -76 98 -38L92 0Z');
  fillShape(ctx, lining, vertical(ctx, -74, 0, '#B8283E', '#8A1432', '#4A0820'));
  hollow(ctx, lining, 'rgba(40,0,16,.8)', 10, 0, 5);
  // The outer folds swing outwards: 46 starts at 43, bends towards 51 and ends at 46. The middle
  // one stays straight.
  for (const x of [-46, 0, 46]) {
    contour(ctx, pen(`M${x * 0.94} 0Q${x * 1.1} -30 ${x} -66`), '#4A0820A0', 2.4);
  }
  both(ctx, () => solid(ctx, pen('M58 0L64 -78L86 -68L80 0Z'), brass, { x: 72, y: -36, r: 38, rim: 3 }));
}
export function inside(ctx) {
  // Its lower edge at -92 ends behind the brass edge, which covers -110 to -91; draw this first.
  const mouth = pen('M-106 -92L-100 -122Q0 -140 100 -122L106 -92Z');
  fillShape(ctx, mouth, vertical(ctx, -134, -92, '#1E0608', '#4A1A10'));
}
/** Light that wells out of the slit under a lid that lifts. */
export const slit = (ctx) => {
  // Squashing the circle to 0.26 gives a flat pool of light, 150 by 39 from its middle, which
  // fades to nothing at its border.
  placed(ctx, 0, 0, 0, [1, 0.26], () =>
    fillShape(ctx, disc(0, 0, 150), radial(ctx, 0, 0, 150, '#FFFFF0', '#FFE27AD0', '#FFB02E60', '#FFB02E00')),
  );
};

export function lock(ctx) {
  // The shackle comes first, so that the body, whose top is at -14, hides its ends at -10.
  tube(ctx, pen('M-13 -10C-13 -36 13 -36 13 -10'), 8, tones.silver, 2.6);
  const body = pebble(
    [
      [-24, -14],
      [24, -14],
      [24, 14],
      [0, 30],
      [-24, 14],
    ],
    8,
  );
  solid(ctx, body, gold, { y: 4, r: 28, rim: 3.4, edge: 1.2 });
  // A disc and a wedge that overlap between 2 and 7.6 make one keyhole.
  fillShape(ctx, disc(0, 1, 6.6), gold.rim);
  fillShape(ctx, pen('M-3.4 2L3.4 2L5.6 17L-5.6 17Z'), gold.rim);
}
