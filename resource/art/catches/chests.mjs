// The treasure hall of the dragon palace, and the chest that a dragon holds in its claws. The chest stands on 0, 0; its mouth
// lies at -96, and a lid is drawn around its own lower edge.
import { fade, mix } from '../base/colour.mjs';
import { between, dice, TAU } from '../base/numbers.mjs';
import { tones } from '../base/palette.mjs';
import {
  castShadow,
  centred,
  contour,
  disc,
  fillShape,
  glint,
  hollow,
  pen,
  placed,
  radial,
  rays,
  slab,
  solid,
  tube,
  vertical,
  within,
} from '../base/solid.mjs';
import { coinHeap } from '../icons/heaps.mjs';
import { crystal } from '../icons/things.mjs';
import { both, cloud as cloudOf, gem, lantern } from '../looks/motifs.mjs';
import { all, glowing, H, vignette, W } from '../minigames/stagecraft.mjs';

const { gold, red, leaf, orange, sky, violet, coral, teal } = tones;
const lacquer = { light: '#FF9A7A', body: '#E8303A', shade: '#A0122E', rim: '#4E0620' };

// ── The chest ────────────────────────────────────────────────────────────────

const FRONT = pen('M-104 -96L104 -96L96 -12Q95 0 84 0L-84 0Q-95 0 -96 -12Z');
const DOME = pen('M-110 0C-110 -54 -84 -84 -48 -84L48 -84C84 -84 110 -54 110 0Z');

/** Rows of dragon scales, each with the light on its lower edge. */
const scaly = (ctx, shape, top, bottom) =>
  within(ctx, shape, () => {
    // Rows climb from bottom in steps of 15, so (bottom - y) / 15 counts them, and odd rows move
    // 14, half the spacing of 28. With -90 and 2 there are seven rows, from y = 2 to -88. A
    // different step needs the same number in the divisor.
    for (let y = bottom; y > top; y -= 15)
      for (let x = -120 + (((bottom - y) / 15) % 2) * 14; x < 124; x += 28) {
        contour(ctx, (c) => c.arc(x, y - 8, 14, 0.15, Math.PI - 0.15), 'rgba(78,6,32,.4)', 3.4);
        contour(ctx, (c) => c.arc(x, y - 10.4, 14, 0.3, Math.PI - 0.3), 'rgba(255,190,150,.34)', 2);
      }
  });
const stud = (ctx, x, y) => solid(ctx, disc(x, y, 3.8), gold, { x, y, r: 4, rim: 1.5, edge: 0.5 });

export function front(ctx) {
  solid(ctx, FRONT, lacquer, { y: -50, r: 106, rim: 4, edge: 1.6 });
  scaly(ctx, FRONT, -90, 2);
  // Shade beneath the lip. edge() spans -107 to -87, so what stays in view is the strip from there
  // to -74. The straps come afterwards and are not darkened.
  within(ctx, FRONT, () => fillShape(ctx, slab(-120, -98, 240, 24, 0), 'rgba(60,4,28,.4)'));
  both(ctx, () => {
    solid(ctx, pen('M50 -98L76 -98L71 0L47 0Z'), gold, { x: 62, y: -50, r: 46, rim: 3, edge: 1.2 });
    for (const y of [-74, -48, -22]) stud(ctx, 61, y);
  });
  // Clouds of gold hold its corners.
  for (const side of [-1, 1])
    placed(ctx, side * 92, -4, 0, [side, 1], () => {
      solid(ctx, pen('M8 -44C2 -30 -8 -34 -12 -24C-24 -26 -26 -14 -18 -10C-30 -8 -30 4 -22 5L-6 5Q4 5 5 -6Z'), gold, {
        y: -16,
        r: 22,
        rim: 2.8,
      });
      contour(ctx, pen('M-4 -24C-10 -18 -4 -10 2 -14M-14 -6C-12 0 -4 0 -4 -5'), gold.shade, 2.4);
    });
}
export const edge = (ctx) => {
  // Wider than the front, which reaches 104, and the dome, which reaches 110, it covers the seam
  // between chest and lid; the mouth at -96 lies within its height.
  solid(ctx, slab(-112, -107, 224, 20, 8), gold, { y: -97, r: 108, rim: 3.4, edge: 1.2 });
  for (const x of [-96, -70, 70, 96]) stud(ctx, x, -97);
};
/** The clasp: a jade in the mouth of a golden mask. */
export const clasp = (ctx) => {
  // Drawn around its own 0, 0 and not the chest's, so the caller has to place it.
  solid(ctx, pen('M-27 -18L27 -18L24 14L0 36L-24 14Z'), gold, { y: 4, r: 28, rim: 3.4, edge: 1.2 });
  both(ctx, () => {
    solid(ctx, pen('M10 -16C14 -34 28 -36 34 -46C38 -28 32 -16 22 -10Z'), gold, { x: 24, y: -26, r: 16, rim: 2.6 });
    fillShape(ctx, pen('M6 -9L20 -13L16 -4Q10 -2 6 -9Z'), '#7A1E10');
  });
  solid(ctx, disc(0, 10, 12), leaf, { y: 10, r: 12, rim: 2.4 });
  glint(ctx, -4, 6, 4, 2.4);
};
/**
 * Nine flames, 40 degrees apart, start 18 units from the middle, and the disc of 23 painted after
 * them hides their roots.
 */
const pearlOfFire = (ctx) => {
  for (let i = 0; i < 9; i++)
    placed(ctx, 0, 0, (i / 9) * TAU, 1, () =>
      solid(ctx, pen('M-8 -18C-9 -28 2 -30 0 -40C9 -33 11 -24 8 -18Z'), gold, { y: -26, r: 12, rim: 2 }),
    );
  solid(ctx, disc(0, 0, 23), gold, { r: 22, rim: 2.8 });
  solid(ctx, disc(0, 0, 17), orange, {
    r: 17,
    rim: 2,
    fill: radial(ctx, -6, -7, 28, '#FFF8D0', '#FFC24A', '#FF7A2A', '#C8301E'),
  });
  glint(ctx, -6, -8, 6, 3.2);
};
export function lidShut(ctx) {
  solid(ctx, DOME, lacquer, { y: -42, r: 106, rim: 4, edge: 1.6 });
  scaly(ctx, DOME, -84, 4);
  both(ctx, () => {
    solid(ctx, pen('M48 2C48 -42 42 -70 30 -85L56 -83C72 -68 76 -36 76 2Z'), gold, {
      x: 60,
      y: -40,
      r: 44,
      rim: 3,
      edge: 1.2,
    });
    for (const [x, y] of [
      [62, -16],
      [60, -42],
      [51, -66],
    ])
      stud(ctx, x, y);
  });
  glint(ctx, -10, -76, 22, 3.6, 0, 0.55);
  placed(ctx, 0, -44, 0, 0.92, pearlOfFire);
}
/** The same from inside, thrown back. */
export function lidOpen(ctx) {
  solid(ctx, pen('M-102 0L-110 -44C-92 -98 92 -98 110 -44L102 0Z'), gold, { y: -42, r: 106, rim: 4, edge: 1.4 });
  const lining = pen('M-88 0L-95 -40C-78 -82 78 -82 95 -40L88 0Z');
  fillShape(ctx, lining, vertical(ctx, -80, 0, '#1E9A86', '#0E6A6E', '#06394E'));
  within(ctx, lining, () => {
    // A diamond is 30 wide and 26 high, the same as the steps, so the tips touch and the gaps
    // between them form diamonds as well.
    for (let x = -90; x < 100; x += 30)
      for (let y = -76; y < 4; y += 26)
        contour(
          ctx,
          pen(`M${x} ${y}L${x + 15} ${y + 13}L${x + 30} ${y}L${x + 15} ${y - 13}Z`),
          'rgba(160,255,220,.22)',
          2,
        );
  });
  hollow(ctx, lining, 'rgba(0,20,36,.8)', 10, 0, 5);
}
/**
 * Light from within, seen above the mouth. Its lower edge at -88 is hidden by edge(), which
 * reaches down to -87, provided that edge() is painted later.
 */
export const inside = (ctx) =>
  fillShape(
    ctx,
    pen('M-102 -88L-96 -118Q0 -136 96 -118L102 -88Z'),
    vertical(ctx, -130, -88, '#FFFFF0', '#FFD24A', '#C85A1E'),
  );
/** What gleams over its edge. */
export const hoard = (ctx) => {
  // Crystals go first: they stand at y = -104, inside the outline of the heap, which then buries
  // their feet.
  for (const [x, turn, tone, size] of [
    [-58, -0.34, sky, 0.74],
    [-26, -0.1, violet, 0.66],
    [60, 0.36, coral, 0.72],
  ])
    placed(ctx, x, -104, 0, size, () => crystal(ctx, 0, 0, 30, 78, turn, tone));
  // The flat foot at -84 lies below the mouth, so front() and edge() have to be painted over it.
  const heap = pen('M-98 -84C-98 -116 -66 -124 -46 -130C-24 -146 26 -146 46 -132C68 -126 98 -116 98 -84Z');
  solid(ctx, heap, gold, { y: -110, r: 90, rim: 3, edge: 1.2 });
  // Coins take their numbers in a fixed order: x, y, flat radius, turn. A further draw in between
  // would move the coins that follow.
  const rnd = dice(4);
  within(ctx, heap, () => {
    for (let i = 0; i < 40; i++) {
      const [x, y] = [between(rnd, -94, 94), between(rnd, -138, -92)];
      const coin = disc(x, y, 13, between(rnd, 5, 10), between(rnd, -0.5, 0.5));
      solid(ctx, coin, gold, { x, y, r: 12, rim: 1.6, edge: 0.6 });
    }
  });
  gem(ctx, -10, -132, 10, red);
  gem(ctx, 28, -122, 8, leaf);
  gem(ctx, -62, -116, 8, violet);
};
// ── The claws ────────────────────────────────────────────────────────────────

const hide = { light: '#FFF0A0', body: '#FFC02E', shade: '#E07A0A', rim: '#7A2600' };
const horn = { light: '#FFFFFF', body: '#FFF3D6', shade: '#E0B080', rim: '#6E2A10' };

/** A finger from its knuckle along x, bent towards its talon. */
export const finger = (ctx) => {
  solid(ctx, pen('M38 -9C54 -12 66 -4 72 12C60 6 50 8 40 7Z'), horn, { x: 54, r: 18, rim: 2.6 });
  const joints = pen(
    'M-2 -13C6 -18 16 -15 22 -12C30 -17 40 -16 45 -8C49 0 45 9 36 9C30 9 26 8 22 9C14 14 4 14 -2 11C-16 8 -16 -9 -2 -13Z',
  );
  solid(ctx, joints, hide, { x: 18, r: 28, rim: 3, edge: 1.2 });
  for (const x of [7, 22, 34]) contour(ctx, pen(`M${x} -12Q${x + 5} -2 ${x} 8`), 'rgba(196,90,0,.6)', 2.4);
};
/** The back of the hand and the wrist; red hair stands off it, and its end is lost in the clouds. */
export const forearm = (ctx) => {
  for (const [x, y, turn, size] of [
    [-30, 4, 0.1, 0.8],
    [-38, 26, -0.15, 1],
    [-40, 46, -0.4, 1.1],
  ])
    placed(ctx, x, y, turn, size, () =>
      solid(ctx, pen('M10 -10C-8 -12 -24 -20 -36 -36C-36 -12 -20 8 10 12Z'), red, { x: -10, y: -8, r: 22, rim: 2.8 }),
    );
  // Painted over the roots of the hair. It ends in a flat cut at y = 56 that needs something in
  // front of it.
  const arm = pen('M-26 -22C-40 -4 -46 24 -46 56L26 56C34 30 38 2 26 -16C12 -34 -14 -36 -26 -22Z');
  solid(ctx, arm, hide, { x: -6, y: 12, r: 50, rim: 3.6, edge: 1.5 });
  within(ctx, arm, () => {
    for (let row = 0; row < 5; row++)
      for (let x = -52 + (row % 2) * 9; x < 44; x += 18)
        contour(ctx, (c) => c.arc(x, 4 + row * 12, 9, 0.2, Math.PI - 0.2), 'rgba(196,90,0,.5)', 2.4);
  });
};
export const cloud = (size) => (ctx) =>
  cloudOf(ctx, { light: '#FFFFFF', body: '#FFF0DC', shade: '#F0B48A', rim: '#8A3A2E' }, size);

// ── Light ────────────────────────────────────────────────────────────────────

/** By worth: gold, violet, blue, green. */
const LIGHTS = [
  ['#FFB42E', '#FFF3B0'],
  ['#A04CFF', '#F0C8FF'],
  ['#2A8CFF', '#C0ECFF'],
  ['#3CC878', '#DCFFD8'],
];
const light = ([deep, bright]) =>
  centred(200, (ctx) => {
    // The last stop has an alpha of 0 at radius 99, so the glow has faded out before the picture
    // ends at 100 and shows no rim.
    fillShape(
      ctx,
      disc(0, 0, 99),
      radial(ctx, 0, 0, 99, fade(bright, 1), fade(deep, 0.95), fade(deep, 0.62), fade(deep, 0.24), fade(deep, 0)),
    );
    // Dims the rays alone; the rings further down bring their own alpha through fade() and need
    // this back at 1.
    ctx.globalAlpha = 0.45;
    rays(ctx, 0, 0, 99, bright, { count: 14 });
    ctx.globalAlpha = 1;
    for (const [width, alpha] of [
      [9, 0.16],
      [4, 0.3],
      [1.6, 0.75],
    ])
      contour(ctx, disc(0, 0, 68), fade(bright, alpha), width);
    // Sparks sit 30 degrees apart on the ring of 68. i % 3 is 0 for i = 0, 3, 6 and 9, and those
    // four are larger.
    for (let i = 0; i < 12; i++) {
      const [x, y] = [68 * Math.cos((i / 12) * TAU + 0.2), 68 * Math.sin((i / 12) * TAU + 0.2)];
      fillShape(ctx, disc(x, y, i % 3 ? 1.8 : 3.4), '#FFFFFF');
    }
  });

// ── The hall ─────────────────────────────────────────────────────────────────

const FLOOR = 566;
/** A lacquered pillar with a ribbon of gold winding up it. */
const pillar = (c, x, half, far = 0) => {
  // Distance mixes blue into a tone: far = 0 leaves it as it is, and the pillar at 600 gets 0.3.
  // Whatever entries the tone has go through mix(), so it may hold nothing but colours.
  const sunk = (tone) => Object.fromEntries(Object.entries(tone).map(([k, v]) => [k, mix(v, '#0E4A78', far)]));
  const [body, trim] = [sunk(lacquer), sunk(gold)];
  const shaft = slab(x - half, 40, half * 2, FLOOR - 30, 0);
  const round = c.createLinearGradient(x - half, 0, x + half, 0);
  // Colours and offsets pair up by index. The lightest stands at 0.32, left of the middle, and the
  // rim colour at the right edge, which makes the shaft look round. A colour without an offset
  // would make addColorStop throw.
  [body.shade, body.body, body.light, body.body, body.shade, body.rim].forEach(
    (colour, i) => void round.addColorStop([0, 0.16, 0.32, 0.5, 0.8, 1][i], colour),
  );
  c.save();
  castShadow(c, 'rgba(0,10,40,.6)', 18, 10, 0);
  fillShape(c, shaft, body.rim);
  c.restore();
  fillShape(c, shaft, round);
  within(c, shaft, () => {
    // Turns follow three half-widths apart, 78 for half = 26. A band climbs 1.1 half-widths to the
    // right and runs 8 units past the shaft on both sides, so the clip cuts off its blunt ends.
    for (let y = 60; y < FLOOR + 120; y += half * 3) {
      const way = pen(
        `M${x - half - 8} ${y}C${x - half * 0.3} ${y - 2} ${x + half * 0.3} ${y - half * 0.7} ${x + half + 8} ${y - half * 1.1}`,
      );
      contour(c, way, trim.rim, half * 0.42);
      contour(c, way, trim.body, half * 0.32);
      contour(c, way, trim.light, half * 0.09, 0, -half * 0.08);
    }
  });
  // Collar, foot and a broader plinth, sized in half-widths. With half = 38 the foot covers 550 to
  // 569 and the plinth starts at 570.92.
  for (const [y, wide, high] of [
    [54, 1.3, 0.5],
    [FLOOR - 16, 1.3, 0.5],
    [FLOOR + half * 0.34 - 8, 1.55, 0.6],
  ])
    solid(c, slab(x - half * wide, y, half * wide * 2, half * high, 7), trim, {
      x,
      y,
      r: half * 1.4,
      rim: 3,
      edge: 1.2,
    });
};
/**
 * side = -1 mirrors the heap; the crystals come first, so that the coins cover their feet.
 */
const treasure = (c, x, y, size, side = 1) =>
  placed(c, x, y, 0, [size * side, size], () => {
    for (const [cx, turn, tone] of [
      [-30, -0.3, sky],
      [26, 0.24, violet],
    ])
      placed(c, cx, 8, 0, 0.9, () => crystal(c, 0, 0, 26, 76, turn, tone));
    coinHeap(c, 4);
  });
/**
 * Painted from back to front: wall, window, silk, floor, pillars, beam, lanterns, treasure. Later
 * steps hide loose ends of earlier ones, as the beam does with the pillars' tops, so the order
 * matters.
 */
const hall = (c) => {
  fillShape(c, all, vertical(c, 0, H, '#062050', '#0C4680', '#127A94', '#0E5A7C'));
  // The great round window lights the chest's place.
  const [gx, gy, r] = [310, 300, 218];
  glowing(c, gx, gy, 470, '#5AF0E0');
  fillShape(c, disc(gx, gy, r), radial(c, gx - 50, gy - 60, r * 1.3, '#F0FFF4', '#8CF4DC', '#2CB8C0', '#12708E'));
  rays(c, gx, gy, r, '#FFFFFF', { count: 16 });
  within(c, disc(gx, gy, r), () => {
    for (const [x, y, size] of [
      [gx - 150, gy + 120, 2.4],
      [gx + 120, gy + 140, 2.8],
      [gx - 20, gy + 176, 3],
    ])
      placed(c, x, y, 0, 1, () =>
        cloudOf(c, { light: '#FFFFFF', body: '#C8FFF0', shade: '#5AC8C8', rim: '#1A7A92' }, size),
      );
  });
  // At 24 wide around r + 8 = 226, this ring spans 214 to 238 and hides the edge of the window at
  // 218. The gems sit on its middle line.
  tube(c, disc(gx, gy, r + 8), 24, gold, 4);
  tube(c, disc(gx, gy, r + 34), 10, lacquer, 3);
  for (let i = 0; i < 16; i++)
    gem(c, gx + (r + 8) * Math.cos((i / 16) * TAU), gy + (r + 8) * Math.sin((i / 16) * TAU), 8, i % 2 ? red : teal);
  // On the right the wall is calm: waves woven into silk.
  for (let y = 110; y < FLOOR; y += 38)
    for (let x = 640 + ((y - 110) % 76 ? 38 : 0); x < W + 40; x += 76)
      for (const ring of [34, 23, 12])
        contour(c, (k) => k.arc(x, y + 34, ring, Math.PI, TAU), 'rgba(120,230,240,.09)', 3);
  glowing(c, 940, 330, 420, '#1E9AB8');
  fillShape(c, slab(0, FLOOR, W, H - FLOOR, 0), vertical(c, FLOOR, H, '#1E8A98', '#0E4E78', '#06285A'));
  // Both ends are counted from x = 560, 78 apart at the far edge of the floor and 250 at the
  // bottom, so the lines fan out as from one vanishing point: i = 1 runs from 638 to 810.
  for (let i = -9; i < 10; i++)
    contour(c, pen(`M${560 + i * 78} ${FLOOR}L${560 + i * 250} ${H}`), 'rgba(160,255,240,.2)', 2.6);
  for (const y of [590, 626, 676]) contour(c, pen(`M0 ${y}L${W} ${y}`), 'rgba(160,255,240,.2)', 2.6);
  // The window's light on the floor: a glow of 320 pressed to 0.24 of its height, about 77 units
  // up and down.
  placed(c, gx, FLOOR + 60, 0, [1, 0.24], () => glowing(c, 0, 0, 320, '#B8FFE8'));
  for (const [x, half, far] of [
    [600, 26, 0.3],
    [1252, 34, 0],
    [22, 38, 0],
  ])
    pillar(c, x, half, far);
  solid(c, slab(-12, -14, W + 24, 62, 8), lacquer, { x: 640, y: 16, r: 600, rim: 4, edge: 1.6 });
  solid(c, slab(-12, 44, W + 24, 17, 6), gold, { x: 640, y: 52, r: 600, rim: 3 });
  for (let x = 40; x < W; x += 100) {
    placed(c, x, 17, 0, 0.62, () =>
      solid(
        c,
        pen(
          'M-60 16C-70 -4 -40 -16 -26 -8C-22 -26 22 -26 26 -8C40 -16 70 -4 60 16C44 10 36 20 22 12C10 22 -10 22 -22 12C-36 20 -44 10 -60 16Z',
        ),
        gold,
        { r: 50, rim: 4 },
      ),
    );
    gem(c, x + 50, 18, 8, teal);
  }
  for (const [x, size] of [
    [122, 1.25],
    [498, 1.25],
    [700, 0.9],
    [1150, 1.1],
  ]) {
    glowing(c, x, 116, 100, '#FFB04A');
    tube(c, pen(`M${x} 60L${x} 92`), 3, gold, 1.4);
    // The origin sinks as the lantern grows, so that the point 22 units above it stays at the
    // cord's end, y = 92. At size 1.25 the origin is at 119.5.
    placed(c, x, 92 + 22 * size, 0, size, () => lantern(c));
  }
  treasure(c, 92, 668, 1.7);
  treasure(c, 560, 690, 1.25, -1);
  treasure(c, 1196, 684, 1.4, -1);
  vignette(c, '#021436', 600, 350, 900);
};

/**
 * The order of LIGHTS decides the names: its first pair becomes bossbh_g1 and its fourth
 * bossbh_g4.
 */
export const pictures = {
  boss3_ground: { size: [W, H], opaque: true, draw: hall },
  ...Object.fromEntries(LIGHTS.map((colours, i) => [`bossbh_g${i + 1}`, light(colours)])),
};
