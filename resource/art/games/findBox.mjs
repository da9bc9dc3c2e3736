// The mechanical safe that a crab carries, in pieces, and the small boxes that hold its digits.
import { glow } from '../base/light.mjs';
import { TAU } from '../base/numbers.mjs';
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
  ring,
  slab,
  solid,
  tube,
  vertical,
  within,
} from '../base/solid.mjs';
import { pile } from '../minigames/dig.mjs';

/**
 * Draws a safe and a small box as separate layers, so that doors, lamps, lid and light can be
 * shown or moved on their own. The frame, the doors and the hoard share one coordinate system with
 * 0, 0 in the middle of the opening, and their measures depend on each other: the doors overlap
 * the opening, and the frame's hole follows its outline. The lit lamp, the cog, the clock and the
 * parts of the small box have origins of their own. The exported window and lamp places are the
 * same ones the drawing uses, so anything laid over them fits.
 */
const { teal, silver, red } = tones;
export const brass = { light: '#FFF3B8', body: '#F2BC3A', shade: '#B4741A', rim: '#552C08' };
const deepTeal = { light: '#7FE4DC', body: '#1E98A2', shade: '#0C5C6C', rim: '#06303E' };

/** Where the four windows lie; the doors part between the second and the third. */
export const WINDOWS = [-131, -41, 50, 135];
/**
 * Halfway between the inner windows: (-41 + 50) / 2 = 4.5. That leaves 5.5 between the seam and
 * the pane on either side.
 */
const SEAM = 4.5;
const [WIDE, HIGH] = [240, 98];
/**
 * Spans -196 to 196 and -72 to 72, with corners of 20. The inner path of the frame spells out the
 * same numbers and has to change with it.
 */
const OPENING = slab(-196, -72, 392, 144, 20);

const rivet = (ctx, x, y, r = 4) => {
  solid(ctx, disc(x, y, r), brass, { x, y, r, rim: 1.6, edge: 0.6 });
};

/** The lamps' places round the frame, clockwise from the upper left. */
export const LAMPS = [
  ...[-168, -101, -34, 34, 101, 168].map((x) => [x, -85]),
  [219, -34],
  [219, 34],
  ...[168, 101, 34, -34, -101, -168].map((x) => [x, 85]),
  [-219, 34],
  [-219, -34],
];

/** The frame around the doors, with a socket for every lamp. */
export function frame(ctx) {
  const hoop = (c) => {
    slab(-WIDE, -HIGH, WIDE * 2, HIGH * 2, 48)(c);
    // The other way round, so that it stays open.
    c.moveTo(-176, -72);
    // Runs left, down, right and up again. Under the canvas's nonzero rule a second path in the
    // same direction as the outer one would be filled too.
    c.arcTo(-196, -72, -196, -52, 20);
    c.lineTo(-196, 52);
    c.arcTo(-196, 72, -176, 72, 20);
    c.lineTo(176, 72);
    c.arcTo(196, 72, 196, 52, 20);
    c.lineTo(196, -52);
    c.arcTo(196, -72, 176, -72, 20);
    c.closePath();
  };
  solid(ctx, hoop, deepTeal, { r: 200, rim: 4, edge: 1.6 });
  tube(ctx, slab(-WIDE + 5, -HIGH + 5, WIDE * 2 - 10, HIGH * 2 - 10, 43), 10, brass, 2.6);
  tube(ctx, OPENING, 8, brass, 2.4);
  // The sockets lie in the band between opening and outer edge: 85 is halfway from 72 to 98.
  for (const [x, y] of LAMPS) {
    fillShape(ctx, disc(x, y, 8.6), deepTeal.rim);
    fillShape(ctx, disc(x, y, 6.6), radial(ctx, x - 2, y - 2, 9, '#FFD9A0', '#B0682A', '#5A2A10'));
    glint(ctx, x - 2, y - 2.6, 2.2, 1.4, -0.6, 0.8);
  }
}

/** One of the two doors: side -1 is the left one with the first two windows. */
export const door = (side) => (ctx) => {
  // Outer edges at 200 and a height of 152 take the doors 4 beyond the opening on those sides, so
  // no slit shows there when they are shut.
  const [from, to] = side < 0 ? [-200, SEAM] : [SEAM, 200];
  const leaf = slab(from, -76, to - from, 152, 10);
  solid(ctx, leaf, teal, { x: (from + to) / 2, r: 110, rim: 3, edge: 1.4 });
  within(ctx, leaf, () => {
    // The stripes lean 160 to the right, so the first starts 160 before the door to fill its lower
    // left corner; the clip cuts off whatever sticks out.
    for (let x = from - 160; x < to; x += 26) contour(ctx, pen(`M${x} 80L${x + 160} -80`), 'rgba(255,255,255,.07)', 10);
  });
  // The comparisons with < bind before ===, so this reads (place < SEAM) === (side < 0): the left
  // door keeps -131 and -41, the right one 50 and 135.
  for (const x of WINDOWS.filter((place) => place < SEAM === side < 0)) {
    const pane = slab(x - 40, -58, 80, 116, 13);
    fillShape(ctx, pane, vertical(ctx, -58, 58, '#06141E', '#16404E', '#1E5A66', '#16404E', '#06141E'));
    hollow(ctx, pane, 'rgba(0,8,16,.9)', 9, 0, 4);
    tube(ctx, pane, 6, brass, 2);
  }
  for (const y of [-66, 66]) for (const x of [from + 11, to - 11]) rivet(ctx, x, y, 3.4);
};

/** What lies behind the doors. */
export function hoard(ctx) {
  fillShape(ctx, OPENING, radial(ctx, 0, 20, 210, '#FFF3B0', '#FFB52E', '#A84A10', '#4A1A08'));
  within(ctx, OPENING, () => {
    // The outer heaps go first, so the two inner ones lie in front. Their foot at 74 is just below
    // the opening's edge at 72.
    for (const x of [-144, 144, -48, 48]) placed(ctx, x, 74, 0, 1.3, pile(2));
  });
  // Comes after the gold so that the shadow of the edge falls on the heaps as well.
  hollow(ctx, OPENING, 'rgba(50,14,0,.8)', 14, 0, 6);
}

/** Ten teeth: a tenth of a turn brings it home. */
export function cog(ctx) {
  const teeth = 10;
  const edge = pebble(
    Array.from({ length: teeth * 4 }, (_, i) => {
      // Four points make a tooth: foot, tip, tip, foot. For i = 5 the angle is (1 - 0.2) / 10 of a
      // turn, 28.8 degrees, with a reach of 54. The narrower offsets at the tips give the teeth
      // their slanted flanks.
      const angle = ((Math.floor(i / 4) + [-0.32, -0.2, 0.2, 0.32][i % 4]) / teeth) * TAU;
      const reach = i % 4 === 1 || i % 4 === 2 ? 54 : 43;
      return [Math.cos(angle) * reach, Math.sin(angle) * reach];
    }),
    2.5,
  );
  solid(ctx, edge, brass, { r: 52, rim: 3.4, edge: 1.3 });
  // The dark ring from 20 to 34 looks like a gap; the spokes bridge it from 10 to 38, and the hub
  // of 16 then covers their inner ends.
  fillShape(ctx, ring(0, 0, 34, 20), '#6E4210');
  for (let i = 0; i < 5; i++)
    placed(ctx, 0, 0, (i / 5) * TAU, 1, () => solid(ctx, slab(10, -4.5, 28, 9, 3), brass, { x: 24, r: 14, rim: 2 }));
  solid(ctx, disc(0, 0, 16), silver, { r: 15, rim: 2.6 });
  fillShape(ctx, disc(0, 0, 6), '#26345E');
}

export const lit = (ctx) => {
  glow(ctx, 0, 0, 40, '#FFB52E', 1, 'source-over');
  glow(ctx, 0, 0, 20, '#FFE27A', 1, 'source-over');
  // A radius of 8 stays inside the socket's dark edge of 8.6.
  fillShape(ctx, disc(0, 0, 8), radial(ctx, -2, -2, 9, '#FFFFFF', '#FFF6B8', '#FFD24A'));
};

/** The clock under the safe: its middle is free for the seconds. */
export function clock(ctx) {
  // The struts end at -24, inside the case that starts at -36, so the case has to be painted after
  // them.
  for (const x of [-34, 34]) tube(ctx, pen(`M${x} -74L${x * 0.8} -24`), 6, brass, 2);
  solid(ctx, slab(-62, -36, 124, 72, 34), brass, { r: 64, rim: 3.6, edge: 1.4 });
  const face = slab(-50, -25, 100, 50, 24);
  fillShape(ctx, face, vertical(ctx, -25, 25, '#06202A', '#145060'));
  hollow(ctx, face, 'rgba(0,8,16,.9)', 8, 0, 4);
  contour(ctx, face, brass.rim, 2.4);
}

// ── The small box ────────────────────────────────────────────────────────────

export function boxBody(ctx) {
  const side = pen('M-48 -22L48 -22L44 46Q43 53 36 53L-36 53Q-43 53 -44 46Z');
  solid(ctx, side, teal, { y: 18, r: 54, rim: 3.4, edge: 1.3 });
  // The sign mirrors one strap to both sides, and its outer edge follows the taper of the box from
  // 48 to 44.
  for (const x of [-1, 1])
    solid(ctx, pen(`M${x * 48} -22L${x * 32} -22L${x * 30} 53L${x * 36} 53Q${x * 43} 53 ${x * 44} 46Z`), brass, {
      x: x * 40,
      y: 16,
      r: 30,
      rim: 2.4,
    });
  for (const x of [-39, 39]) for (const y of [-8, 38]) rivet(ctx, x, y, 2.8);
  solid(ctx, disc(0, 16, 31), brass, { y: 16, r: 31, rim: 2.8, edge: 1.2 });
}
/** Frames of its porthole: shut with a keyhole, and full of light. */
export const porthole = (ctx, frame) => {
  const pane = disc(0, 0, 22);
  fillShape(ctx, disc(0, 0, 24), brass.rim);
  // Any frame but 0 is the bright one and ends here, without blades or keyhole.
  if (frame) {
    fillShape(ctx, pane, radial(ctx, 0, 0, 24, '#FFFFFF', '#FFF3B0', '#FFC24A'));
    return;
  }
  fillShape(ctx, pane, radial(ctx, -6, -8, 34, '#3C7C8C', '#123E4C', '#06202A'));
  // Six curved blades, like a shutter: each starts on the edge at 22 and winds inwards by 1.9
  // radians to a radius of 9, just outside the keyhole plate of 8.
  for (let i = 0; i < 6; i++)
    contour(
      ctx,
      pen(
        `M${Math.cos((i / 6) * TAU) * 22} ${Math.sin((i / 6) * TAU) * 22}Q${Math.cos((i / 6) * TAU + 0.9) * 15} ${Math.sin((i / 6) * TAU + 0.9) * 15} ${Math.cos((i / 6) * TAU + 1.9) * 9} ${Math.sin((i / 6) * TAU + 1.9) * 9}`,
      ),
      'rgba(140,226,236,.5)',
      1.8,
    );
  solid(ctx, disc(0, 0, 8), brass, { r: 8, rim: 1.8, edge: 0.7 });
  fillShape(ctx, disc(0, -1, 2.6), brass.rim);
  fillShape(ctx, pen('M-1.6 0L1.6 0L2.4 5.4L-2.4 5.4Z'), brass.rim);
};
export function boxLid(ctx) {
  const dome = pen('M-51 0C-51 -24 -36 -34 -18 -34L18 -34C36 -34 51 -24 51 0Z');
  solid(ctx, dome, teal, { y: -14, r: 50, rim: 3.4, edge: 1.3 });
  // The band straddles 0, so the lid's own origin lies on its lower edge and not in the middle of
  // the box.
  solid(ctx, slab(-53, -7, 106, 12, 5), brass, { r: 52, rim: 2.6 });
  tube(ctx, pen('M-13 -34C-13 -48 13 -48 13 -34'), 5, brass, 2);
  solid(ctx, disc(0, -17, 8), red, { y: -17, r: 8, rim: 2, edge: 0.7 });
  glint(ctx, -26, -25, 9, 2.6, -0.3, 0.8);
}
/** Light in the open top. */
export const boxMouth = (ctx) => {
  // Uses the body's coordinates: the body's upper edge is at -22, and the ellipse lies across it.
  fillShape(ctx, disc(0, -23, 49, 10), brass.rim);
  fillShape(ctx, disc(0, -23, 45, 7.5), radial(ctx, 0, -21, 46, '#FFFFFF', '#FFE27A', '#E8821E'));
};
