/*
 * Draws the icons for menu entries, one function for each, around 0, 0 on the canvas it is given.
 * They are built from the shared shape helpers: a path is filled with a tone by solid, stroked as
 * a thick line by tube, or painted flat by fillShape. Nothing is kept between calls. Depth comes
 * from the order of painting alone, so moving a step up or down changes which part lies in front.
 */
import { TAU } from '../base/numbers.mjs';
import { tones } from '../base/palette.mjs';
import { at, disc, fillShape, glint, pebble, pen, placed, slab, solid, star, tube } from '../base/solid.mjs';
import { face, STAR } from './signs.mjs';

export function calendar(c) {
  solid(c, slab(-25, -21, 50, 48, 8), tones.paper, { r: 30 });
  solid(c, pen('M-25 -8L-25 -14Q-25 -22 -17 -22L17 -22Q25 -22 25 -14L25 -8Z'), tones.coral, {
    y: -15,
    r: 20,
    rim: 1.2,
  });
  // The rings come after the coral header so that they overlap its top edge, reaching from -26
  // down to -17 while the header starts at -22.
  for (const x of [-12, 12])
    tube(
      c,
      (k) => {
        k.moveTo(x, -26);
        k.lineTo(x, -17);
      },
      4.4,
      tones.gold,
      1.8,
    );
  // Six day cells in three columns and two rows: i = 4 gives column 1, row 1, and so the corner
  // -5, 10. The tick is drawn afterwards and lies over them.
  for (let i = 0; i < 6; i++) fillShape(c, slab(-19 + (i % 3) * 14, -3 + Math.floor(i / 3) * 13, 9, 8, 2), '#E9CFA4');
  tube(
    c,
    (k) => {
      k.moveTo(-6, 11);
      k.lineTo(4, 20);
      k.lineTo(22, -2);
    },
    7,
    tones.leaf,
  );
}

export function scroll(c) {
  solid(c, slab(-20, -24, 40, 48, 3), tones.paper, { r: 28 });
  // Three lines of a list, with a leaf-coloured box where the flag is true and a pearl one where
  // it is false.
  for (const [y, done] of [
    [-12, true],
    [0, true],
    [12, false],
  ]) {
    fillShape(c, slab(-3, y - 1.7, 17, 3.6, 1.8), '#B98A55');
    solid(c, slab(-15, y - 4, 8, 8, 2), done ? tones.leaf : tones.pearl, { x: -11, y, r: 5, rim: 1.2, edge: 0.5 });
  }
  // The rollers follow the paper because they cover its cut ends at -24 and 24. The knobs then go
  // over the rollers' ends.
  for (const y of [-25, 25]) solid(c, slab(-26, y - 4, 52, 8, 4), tones.red, { y, r: 24 });
  for (const y of [-25, 25])
    for (const x of [-25, 25]) solid(c, disc(x, y, 4), tones.gold, { x, y, r: 4, rim: 1.8, edge: 0.6 });
}

export function letter(c) {
  solid(c, slab(-28, -20, 56, 41, 6), tones.paper, { r: 30 });
  fillShape(c, pen('M-26 19L-6 -1L6 -1L26 19Z'), '#F6DFB8');
  // The flap overlaps the fold lines below it, and the seal lands on the flap's tip.
  solid(c, pen('M-27 -17Q-26 -20 -22 -20L22 -20Q26 -20 27 -17L4 5Q0 8 -4 5Z'), tones.paper, { y: -9, r: 20, rim: 1.4 });
  solid(c, disc(0, 4, 9), tones.coral, { y: 4, r: 8, rim: 2 });
  // STAR has an outer radius of 10, so at 0.52 it reaches 5.2 and stays inside the seal's radius
  // of 9.
  fillShape(c, at(STAR, 0, 4, 0.52), '#fff');
}

export function backpack(c) {
  // The handle and side pockets are painted first, and the body then hides their inner ends.
  tube(c, (k) => k.arc(0, -21, 7, Math.PI, 0), 4, tones.wood);
  for (const x of [-24, 24]) solid(c, slab(x - 5, 2, 10, 20, 5), tones.wood, { x, y: 12, r: 10 });
  solid(
    c,
    pen('M-22 26Q-24 26 -24 22L-22 -8C-21 -18 -12 -22 0 -22C12 -22 21 -18 22 -8L24 22Q24 26 20 26Z'),
    tones.orange,
    { r: 28 },
  );
  solid(c, slab(-15, 7, 30, 16, 5), tones.wood, { y: 15, r: 16, rim: 1.8 });
  // The flap has its own body and shade colours; with plain orange it would hardly stand out from
  // the bag behind it.
  solid(
    c,
    pen('M-22 -9C-21 -18 -12 -22 0 -22C12 -22 21 -18 22 -9C22 -1 14 4 0 4C-14 4 -22 -1 -22 -9Z'),
    { ...tones.orange, body: '#FFA04D', shade: '#E8641E' },
    { y: -9, r: 20, rim: 1.8 },
  );
  // Runs from -3 to 10 and so bridges the flap's lower edge at 4, which makes it look like a
  // clasp.
  solid(c, slab(-5, -3, 10, 13, 3), tones.gold, { y: 3, r: 7, rim: 1.8 });
}

export function stall(c) {
  solid(c, slab(-22, -6, 44, 32, 4), tones.paper, { y: 10, r: 24 });
  solid(c, slab(-16, 3, 16, 13, 2), tones.sky, { x: -8, y: 9, r: 9, rim: 1.6 });
  solid(c, slab(5, 3, 12, 22, 2), tones.wood, { x: 11, y: 14, r: 11, rim: 1.6 });
  const scallops = 5;
  // The awning is cut into strips that fan out, 38 units wide along the top and 58 along the foot.
  // The middle strip, i = 2, starts at -3.8 above and -5.8 below. An odd number of strips puts
  // coral at both ends.
  for (let i = 0; i < scallops; i++) {
    const top = -19 + (i * 38) / scallops;
    const foot = -29 + (i * 58) / scallops;
    const wide = 58 / scallops;
    solid(
      c,
      (k) => {
        k.moveTo(top, -25);
        k.lineTo(top + 38 / scallops, -25);
        k.lineTo(foot + wide, -6);
        // Starts at angle 0, exactly where the last line ended, and swings through the bottom to
        // give the strip its hanging round edge.
        k.arc(foot + wide / 2, -6, wide / 2, 0, Math.PI);
        k.closePath();
      },
      i % 2 ? tones.pearl : tones.coral,
      { x: foot + wide / 2, y: -14, r: 14, rim: 1.8, edge: 0.7 },
    );
  }
}

export function gear(c) {
  const teeth = 8;
  solid(
    c,
    pebble(
      Array.from({ length: teeth * 4 }, (_, i) => {
        // Four points make a tooth: base, tip, tip, base. The offsets are fractions of one tooth's
        // share of the circle, here 45 degrees, so the base spans 0.6 of it, or 27 degrees, and
        // the tip 0.38, about 17. They must stay in rising order or the outline would cross
        // itself.
        const angle = ((Math.floor(i / 4) + [-0.3, -0.19, 0.19, 0.3][i % 4]) / teeth) * TAU;
        const reach = i % 4 === 1 || i % 4 === 2 ? 28 : 20.5;
        return [Math.cos(angle) * reach, Math.sin(angle) * reach];
      }),
      1.6,
    ),
    tones.silver,
    { r: 26 },
  );
  solid(c, disc(0, 0, 12.5), tones.navy, { r: 12, rim: 1.8 });
  solid(c, disc(0, 0, 6), tones.gold, { r: 6, rim: 1.6, edge: 0.6 });
}

export function headset(c) {
  face(c, 0, 3, 21, { light: '#E9FCFF', body: '#8CE0F5', shade: '#3AA4D8', rim: '#0C4A86' });
  // Runs clockwise over the top of the head from just above the left side to just above the right.
  // The ear pads come next and cover both ends.
  tube(c, (k) => k.arc(0, 1, 23.5, Math.PI * 1.02, -0.06), 5, tones.gold);
  for (const side of [-1, 1]) solid(c, slab(side * 24 - 5, -5, 10, 17, 5), tones.coral, { x: side * 24, y: 3, r: 9 });
  tube(
    c,
    (k) => {
      k.moveTo(24, 12);
      k.quadraticCurveTo(22, 23, 10, 24);
    },
    2.6,
    tones.gold,
    1.6,
  );
  solid(c, disc(9, 24, 3.6, 3), tones.coral, { x: 9, y: 24, r: 4, rim: 1.6, edge: 0.6 });
}

export function trophy(c) {
  // The handles start and end inside the cup's outline, so the cup has to be drawn after them to
  // hide the joins.
  for (const side of [-1, 1])
    tube(
      c,
      (k) => {
        k.moveTo(side * 15, -17);
        k.bezierCurveTo(side * 31, -20, side * 28, 2, side * 10, 2);
      },
      4.6,
      tones.gold,
    );
  solid(
    c,
    pebble(
      [
        [-5, 6],
        [5, 6],
        [10, 19],
        [-10, 19],
      ],
      1,
    ),
    tones.gold,
    { y: 12, r: 10 },
  );
  solid(c, slab(-16, 17, 32, 11, 3), tones.navy, { y: 22, r: 14 });
  solid(c, pen('M-18 -25L18 -25C19 -6 13 9 0 11C-13 9 -19 -6 -18 -25Z'), tones.gold, { y: -8, r: 22 });
  // Light is set darker than body here, the reverse of a raised part, so the ellipse reads as the
  // cup's opening.
  solid(
    c,
    disc(0, -25, 18, 4),
    { ...tones.gold, body: '#E08A00', light: '#B86200' },
    { y: -25, r: 16, rim: 1.4, edge: 0.3 },
  );
  solid(c, star(0, -8, 8, 4), tones.coral, { y: -8, r: 7, rim: 1.4, edge: 0.5 });
  glint(c, -11.5, -12, 6, 1.8, -1.5, 0.85);
}

export function gift(c) {
  solid(c, slab(-22, -4, 44, 31, 4), tones.violet, { y: 10, r: 26 });
  solid(c, slab(-5, -4, 10, 31, 0), tones.gold, { y: 10, r: 18, rim: 1.2 });
  // One half of the bow is described and the other is its mirror image, through a horizontal scale
  // of -1. The lid is painted afterwards and covers what hangs below its top edge; the knot comes
  // last, over the point where the halves meet.
  for (const side of [-1, 1])
    placed(c, 0, -14, 0, [side, 1], () => {
      solid(c, pen('M0 0C4 -14 16 -19 21 -12C25 -5 14 2 0 0Z'), tones.gold, { x: 10, y: -6, r: 12 });
      fillShape(c, pen('M5 -3C9 -10 15 -12 17 -9C18 -5 12 -3 5 -3Z'), tones.gold.shade);
    });
  solid(c, slab(-26, -13, 52, 12, 4), tones.violet, { y: -8, r: 26 });
  solid(c, slab(-6, -13, 12, 12, 1), tones.gold, { y: -8, r: 10, rim: 1.2 });
  solid(c, disc(0, -14, 5), tones.gold, { y: -14, r: 5, rim: 1.8, edge: 0.7 });
}
