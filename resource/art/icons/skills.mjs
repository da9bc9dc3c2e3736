/*
 * Draws the icons for skills and boosts, around 0, 0 on the canvas passed in. Repeated parts are
 * described once and then turned or mirrored with placed, so a change to one arm, eye or arrow
 * shows in its copies too. Small tables of points drive the links, facets and sound waves. Nothing
 * is stored between calls, and parts painted later hide the joins of earlier ones.
 */
import { TAU } from '../base/numbers.mjs';
import { tones } from '../base/palette.mjs';
import {
  at,
  disc,
  eye,
  fillShape,
  glint,
  pebble,
  pen,
  placed,
  radial,
  ring,
  slab,
  solid,
  sparkle,
  star,
  tube,
  vertical,
} from '../base/solid.mjs';
import { gun } from './signs.mjs';

export function lockOn(c) {
  solid(c, ring(0, 0, 23, 16.5), tones.gold);
  // One arrow, pointing inwards from -30 to -9 across the ring, is repeated at quarter turns.
  for (let i = 0; i < 4; i++) {
    placed(c, 0, 0, (i * Math.PI) / 2, 1, () =>
      solid(
        c,
        pebble(
          [
            [-6.5, -30],
            [6.5, -30],
            [0, -9],
          ],
          1.6,
        ),
        tones.red,
        { y: -22, r: 12, rim: 2 },
      ),
    );
  }
  solid(c, disc(0, 0, 4.6), tones.red, { r: 5, rim: 1.8, edge: 0.6 });
}

export function snowflake(c) {
  const arm = (k) => {
    k.moveTo(0, 0);
    k.lineTo(0, -24);
    k.moveTo(-7.5, -22);
    k.lineTo(0, -15);
    k.lineTo(7.5, -22);
  };
  const arms = (k) => {
    // placed works on k while the path is still being traced, so the six arms join into one path
    // and tube strokes them together. Stroked one by one, their dark rims would cut across each
    // other in the middle.
    for (let i = 0; i < 6; i++) placed(k, 0, 0, (i * TAU) / 6, 1, arm);
  };
  tube(c, arms, 5.4, { light: '#fff', body: '#DDF8FF', shade: '#6CC9FA', rim: '#0C4FA8' }, 2.6);
  solid(c, star(0, 0, 9, 7.8, 6, 1), tones.sky, { r: 8, rim: 1.4 });
  sparkle(c, -13, -15, 6);
}

export function gourd(c) {
  const lacquer = { light: '#FFC78F', body: '#FF6B3D', shade: '#CF2B22', rim: '#6B1208' };
  // The stem begins at -24, just below the top of the body at -25, so the body has to follow and
  // cover its root.
  tube(
    c,
    (k) => {
      k.moveTo(0, -24);
      k.quadraticCurveTo(0, -29, 7, -28.5);
    },
    4,
    tones.gold,
  );
  solid(
    c,
    pen(
      'M0 -25C8 -25 11.5 -20 10.5 -14C9.8 -10 6.5 -9 6.5 -6C6.5 -3.5 10 -2 12.5 0C18.5 5 20.5 11 19.5 17C18 25 10 28.5 0 28.5C-10 28.5 -18 25 -19.5 17C-20.5 11 -18.5 5 -12.5 0C-10 -2 -6.5 -3.5 -6.5 -6C-6.5 -9 -9.8 -10 -10.5 -14C-11.5 -20 -8 -25 0 -25Z',
    ),
    lacquer,
    { y: 4, r: 28 },
  );
  glint(c, -11.5, 8, 6.5, 2.8, -1.05, 0.85);
  glint(c, -5, -18, 3.2, 1.8, -0.9, 0.9);
  solid(c, star(1, 14, 8.5, 4.3), tones.gold, { x: 1, y: 14, r: 8, rim: 1.7, edge: 0.6 });
  // The cord starts at the waist and ends at 18, 4, inside the tassel drawn next. The waist band
  // goes on last, over the cord's start.
  tube(
    c,
    (k) => {
      k.moveTo(8, -5);
      k.quadraticCurveTo(17, -2, 18, 4);
    },
    2.4,
    tones.gold,
    1.6,
  );
  solid(c, disc(18.5, 7, 3, 4.4), tones.red, { x: 18, y: 7, r: 4, rim: 1.6, edge: 0.6 });
  tube(
    c,
    (k) => {
      k.moveTo(-7.5, -7);
      k.quadraticCurveTo(0, -4.4, 7.5, -7);
    },
    4.4,
    tones.gold,
    1.8,
  );
}

/**
 * Shared by the outer and the inner flame in rage, which shrinks it to 0.68 and lowers it by 8 so
 * that the red shows all round, mostly at the top.
 */
export const FLAME = pen(
  'M-2 -30C4 -22 15 -17 17 -6C19 -9 19 -13 18 -16C26 -8 27 3 24 12C20 23 11 28 0 28C-12 28 -22 22 -24 10C-26 0 -21 -6 -18 -13C-16 -9 -14 -7 -12 -6C-12 -15 -8 -23 -2 -30Z',
);

export function rage(c) {
  solid(c, FLAME, tones.red, { r: 28 });
  solid(c, at(FLAME, 0, 8, 0.68), tones.gold, { y: 10, r: 18, rim: 0.1, edge: 0.4 });
  for (const side of [-1, 1]) {
    // Drawn for the right side, with the brow rising from its inner end at -4 to its outer end at
    // -9. The mirror on the left makes the two slant down towards the middle, which gives the
    // angry look.
    placed(c, side * 8, 10, 0, [side, 1], () => {
      eye(c, 0, 0, 5.6, -0.2);
      tube(
        c,
        (k) => {
          k.moveTo(-6, -4);
          // Light and body share one colour to keep the brow nearly flat.
          k.lineTo(6, -9);
        },
        3,
        { ...tones.red, light: '#A3142E', body: '#A3142E', shade: '#7A0B22' },
        0.6,
      );
    });
  }
  fillShape(c, pen('M-6 19Q0 16 6 19Q5 25 0 25Q-5 25 -6 19Z'), '#7A0B22');
  fillShape(c, pen('M-4.5 18.6Q0 16.8 4.5 18.6L3.6 20.6L-3.6 20.6Z'), '#fff');
}

export function clones(c) {
  const ghost = { light: '#F2FDFF', body: '#A9E9FF', shade: '#5DB6F0', rim: '#1F66B8' };
  // The copies are smaller, lean outwards and use one pale tone for both metal and trim. They are
  // painted first, so the coloured gun stands in front.
  for (const side of [-1, 1]) placed(c, side * 14, 5, side * 0.5, 0.8, () => gun(c, ghost, ghost));
  placed(c, 0, 3, 0, 0.94, () => gun(c, tones.violet, tones.gold));
}

export function horn(c) {
  // The horn is laid out flat along x with its mouth to the right, and the whole drawing is then
  // turned about 24 degrees anticlockwise. Coordinates inside belong to the flat horn.
  placed(c, -3, 3, -0.42, 1.02, () => {
    solid(c, pen('M-25 -4C-10 -5 3 -10 14 -20L14 20C3 10 -10 5 -25 4Z'), tones.gold, { x: -4, r: 22 });
    // This ellipse reaches 20.5 up and down, just over the cone's 20, so it caps the wide end; the
    // darker one inside it makes the hollow.
    solid(c, disc(14, 0, 6.5, 20.5), tones.gold, { x: 14, r: 18 });
    fillShape(c, disc(14.4, 0, 3.8, 16), vertical(c, -16, 16, '#8A2A08', '#E0701A'));
    solid(c, slab(-28, -6, 8, 12, 3), tones.red, { x: -24, r: 7, rim: 2 });
    solid(
      c,
      pebble(
        [
          [-8, -9],
          [-3, -11],
          [-3, 11],
          [-8, 9],
        ],
        1,
      ),
      tones.red,
      { x: -5, r: 10, rim: 1.6 },
    );
    // Reach and half-angle of the two sound waves. They are centred on the mouth at x = 14, so the
    // outer one reaches 14 + 18 = 32.
    for (const [reach, half] of [
      [11.5, 0.7],
      [18, 0.62],
    ])
      tube(c, (k) => k.arc(14, 0, reach, -half, half), 3.2, tones.sky, 1.8);
  });
}

/** A star tree in a ring: what a captain learns. */
export function talent(c) {
  solid(c, disc(0, 0, 27), tones.gold, { r: 27 });
  fillShape(c, disc(0, 0, 22.5), radial(c, 0, -4, 26, '#9FF6F0', '#1F9AC0', '#0B4A86'));
  // Five spokes in a single path, going back to the middle before each one. Their ends lie under
  // the nodes and their shared start under the star, so both must be painted later.
  const links = (k) => {
    for (const [x, y] of [
      [0, -13],
      [12, -2],
      [8, 12],
      [-8, 12],
      [-12, -2],
    ]) {
      k.moveTo(0, 0);
      k.lineTo(x, y);
    }
  };
  tube(c, links, 2.4, tones.sky, 1);
  for (const [x, y, r] of [
    [0, -14, 5],
    [13, -3, 4.2],
    [8.5, 12.5, 4.2],
    [-8.5, 12.5, 4.2],
    [-13, -3, 4.2],
  ]) {
    solid(c, disc(x, y, r), tones.gold, { x, y, r, rim: 1.6, edge: 0.5 });
  }
  solid(c, star(0, 0, 9, 4.6), tones.pearl, { r: 8, rim: 1.8, edge: 0.6 });
}

/** A drop of light held in a crystal shell. */
export function essence(c) {
  // The facets below have corners about two units inside these, which leaves a margin of the
  // shell's own tone as an edge. Change the two sets together.
  const shell = [
    [0, -29],
    [18, -13],
    [20, 10],
    [0, 29],
    [-20, 10],
    [-18, -13],
  ];
  solid(c, pebble(shell, 3), tones.teal, { r: 28 });
  // Colour first, then corners, paler on the left and darker on the right. The rows leave the
  // centre open, where the shell shows and the drop is then placed.
  for (const [color, ...corners] of [
    ['#E8FFFB', [0, -27], [-16, -12], [-5, -8]],
    ['#9DF4EC', [0, -27], [16, -12], [5, -8], [-5, -8]],
    ['#5FDCE2', [-16, -12], [-18, 9], [-6, 8], [-5, -8]],
    ['#1C9FB8', [16, -12], [18, 9], [6, 8], [5, -8]],
    ['#2FC4CE', [-18, 9], [0, 27], [-6, 8]],
    ['#0D7F9C', [18, 9], [0, 27], [6, 8]],
  ]) {
    fillShape(
      c,
      (k) => {
        for (const corner of corners) k.lineTo(...corner);
        k.closePath();
      },
      color,
    );
  }
  solid(c, pen('M0 -11C7 -3 9 2 9 6C9 11 5 14 0 14C-5 14 -9 11 -9 6C-9 2 -7 -3 0 -11Z'), tones.gold, {
    y: 4,
    r: 11,
    rim: 1.6,
  });
  sparkle(c, -10, -16, 7);
}
