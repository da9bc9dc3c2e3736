/*
 * Draws coins, gems, energy and paper tickets, the things a player holds or spends. Other modules
 * reuse several of these, with coin and diamond also serving as parts of larger pictures. Outlines
 * are functions that trace a path, so one outline can be filled, stroked or used as a clip without
 * being written twice. Canvas settings that would disturb later strokes, such as the clip and the
 * dash pattern, are held between save and restore.
 */
import { tones } from '../base/palette.mjs';
import {
  at,
  contour,
  disc,
  fillShape,
  glint,
  hollow,
  pebble,
  placed,
  radial,
  slab,
  solid,
  sparkle,
  tube,
  vertical,
} from '../base/solid.mjs';
import { BOLT, FISH } from './signs.mjs';

// Every icon is drawn around 0, 0 and stays within 32 units; c is the canvas, k the path being traced.
export function coin(c) {
  // The first, darker disc sits a little down and to the right; the face shifted the other way
  // leaves a sliver of it in view as the coin's thickness.
  const { gold } = tones;
  solid(c, disc(1.2, 2.8, 25.6), { ...gold, light: '#F7A816', body: '#E58A06', shade: '#B85F00' }, { edge: 0.6 });
  placed(c, -0.8, -1.4, 0, 1, () => {
    solid(c, disc(0, 0, 25), { ...gold, body: '#FFD548', shade: '#FFB21E' }, { rim: 0.7, edge: 0.8 });
    const field = disc(0, 0, 18.5);
    // Dark at the top and lighter below, the opposite of light falling on a bulge, so the middle
    // looks sunken.
    fillShape(c, field, vertical(c, -19, 19, '#F08C08', '#FFAE1C', '#FFCB3E'));
    hollow(c, field, '#B35A00', 3, 0.8, 1.6);
    contour(c, field, '#C97400', 1.3);
    solid(c, at(FISH, 0, 0, 1.15), { ...gold, body: '#FFE067', rim: '#A85200' }, { r: 13, rim: 1.5, edge: 0.7 });
    c.lineCap = 'round';
    // Two strokes of shine at radius 21.7, between the field at 18.5 and the edge at 25. Angles
    // run clockwise from the right, so 3.5 to 4.45 is the upper left, and the short dash sits at
    // the very top.
    for (const [from, to] of [
      [3.5, 4.45],
      [4.7, 4.82],
    ])
      contour(c, (k) => k.arc(0, 0, 21.7, from, to), '#fff', 2.6);
  });
}

/**
 * A colour followed by the corners it fills. The first five rows make the upper part, the last
 * three meet in the point at 0, 26. Neighbours share corners, so moving one means changing it in
 * each row that uses it, or a gap opens.
 */
const FACETS = [
  ['#F2FEFF', [-28, -6], [-15, -21], [-11, -6]],
  ['#A9EEFF', [-15, -21], [0, -21], [-11, -6]],
  ['#FFFFFF', [0, -21], [11, -6], [-11, -6]],
  ['#7FDBFF', [0, -21], [15, -21], [11, -6]],
  ['#3DA9F7', [15, -21], [28, -6], [11, -6]],
  ['#8CE6FF', [-28, -6], [-11, -6], [0, 26]],
  ['#46BCFB', [-11, -6], [11, -6], [0, 26]],
  ['#1C7FE4', [11, -6], [28, -6], [0, 26]],
];

export function diamond(c) {
  const cut = pebble(
    [
      [-15, -21],
      [15, -21],
      [28, -6],
      [0, 26],
      [-28, -6],
    ],
    2,
  );
  solid(c, cut, tones.sky);
  c.save();
  c.beginPath();
  cut(c);
  // Keeps the facets inside the outline that has just been painted. A clip can only be narrowed,
  // so the restore after the loop is what frees the strokes that follow.
  c.clip();
  for (const [color, ...corners] of FACETS) {
    fillShape(
      c,
      (k) => {
        // On an empty path the first lineTo acts as a moveTo, so the corners need no separate
        // start.
        corners.forEach((corner) => {
          k.lineTo(...corner);
        });
        k.closePath();
      },
      color,
    );
  }
  c.restore();
  contour(
    c,
    (k) => {
      k.moveTo(-25, -6.6);
      k.lineTo(-11, -6.6);
      k.lineTo(0, 22);
    },
    '#ffffffb0',
    1,
  );
  sparkle(c, -14, -13, 9);
  sparkle(c, 17, 7, 5);
}

/** A charge in a glass; its colour tells one kind from the other. */
export function energy(c, tone = tones.violet, depth = ['#B9A2FF', '#6A45E8', '#3D1FB8']) {
  solid(c, disc(0, 0, 26), tone);
  // The three depth colours run from the middle outwards, which is why depth must be given in that
  // order.
  fillShape(c, disc(0, 0, 22), radial(c, 0, 5, 24, ...depth));
  contour(c, (k) => k.arc(0, 0, 20.5, 3.4, 4.5), '#ffffffb8', 2.6);
  solid(c, at(BOLT, 1, 0, 1.08), tones.gold, { r: 22 });
}

/**
 * Returns a path function for a ticket w by h around 0, 0. The two bites are traced anticlockwise,
 * which bends them inwards; clockwise they would bulge out. Half the height has to hold both the
 * corner radius of 4 and the bite: for 52 by 33 with a bite of 5.5, that is 9.5 out of 16.5.
 */
export const ticketShape = (w, h, bite) => (c) => {
  const x = w / 2;
  const y = h / 2;
  c.moveTo(-x + 4, -y);
  c.arcTo(x, -y, x, -bite, 4);
  c.arc(x, 0, bite, -Math.PI / 2, Math.PI / 2, true);
  c.arcTo(x, y, -x, y, 4);
  c.arcTo(-x, y, -x, bite, 4);
  c.arc(-x, 0, bite, Math.PI / 2, -Math.PI / 2, true);
  c.arcTo(-x, -y, x, -y, 4);
  c.closePath();
};

export function ticket(c, tone, sign, signTone = tones.gold) {
  // The ticket behind uses the same tone moved one step darker, with body as its light and shade
  // as its body.
  placed(c, 2, -3, 0.1, 1, () => solid(c, ticketShape(50, 32, 5), { ...tone, light: tone.body, body: tone.shade }));
  placed(c, -1, 3, -0.26, 1, () => {
    solid(c, ticketShape(52, 33, 5.5), tone, { r: 28 });
    // Without the save and restore, the dashes would carry over to the outlines of the sign.
    c.save();
    c.setLineDash([2.5, 2.5]);
    contour(c, (k) => k.roundRect(-18, -12, 36, 24, 3), tone.light, 1.3);
    c.restore();
    solid(c, sign, signTone, { r: 9, rim: 1.8, edge: 0.7 });
  });
}

export function voucher(c) {
  const teeth = (k) => {
    for (let x = -21; x < 21; x += 7) {
      k.lineTo(x, -28);
      k.lineTo(x + 3.5, -24.5);
    }
    for (let x = 21; x > -21; x -= 7) {
      k.lineTo(x, 28);
      k.lineTo(x - 3.5, 24.5);
    }
    // The loop ends its last tooth at -17.5, 24.5, so this adds the lower left corner before
    // closing.
    k.lineTo(-21, 28);
    k.closePath();
  };
  placed(c, 0, 0, 0.14, 1, () => {
    solid(c, teeth, tones.red, { r: 30 });
    solid(c, disc(0, -5, 13), tones.gold, { r: 13, rim: 1.8 });
    c.lineCap = c.lineJoin = 'round';
    // Open strokes with nothing to fill, so they are drawn by contour. Round caps and joins, set
    // just before, soften their ends.
    const yuan = (k) => {
      k.moveTo(-5.5, -12);
      k.lineTo(0, -5.5);
      k.lineTo(5.5, -12);
      k.moveTo(0, -5.5);
      k.lineTo(0, 3);
      k.moveTo(-5, -4.6);
      k.lineTo(5, -4.6);
      k.moveTo(-5, -0.8);
      k.lineTo(5, -0.8);
    };
    contour(c, yuan, tones.gold.rim, 2.6);
    fillShape(c, slab(-13, 13, 26, 4, 2), tones.gold.light);
    fillShape(c, slab(-9, 19, 18, 3, 1.5), '#FFB3A0');
  });
}

export function energyCore(c) {
  // Three equal rings turned 60 degrees apart. The core is painted after them and hides the place
  // where they cross.
  for (const turn of [0, Math.PI / 3, -Math.PI / 3])
    placed(c, 0, 0, turn, 1, () => tube(c, (k) => k.ellipse(0, 0, 28, 10, 0, 0, Math.PI * 2), 3, tones.silver, 1.4));
  solid(c, disc(0, 0, 13), tones.teal, {
    r: 13,
    fill: radial(c, -3, -4, 18, '#FFFFFF', '#8CFFF0', '#12B8C8', '#0A5A80'),
  });
  glint(c, -4.4, -5.4, 4, 2);
}
