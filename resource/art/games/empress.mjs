// The empress's hall, her tablet of lucky digits, the 9 and the 5 that dance for her, and the plates that sum up.

import { lettering } from '../base/lettering.mjs';
import { glow } from '../base/light.mjs';
import { dice, polar, TAU } from '../base/numbers.mjs';
import { fonts, tones } from '../base/palette.mjs';
import {
  centred,
  contour,
  disc,
  fillShape,
  glint,
  hollow,
  pearl,
  pen,
  placed,
  radial,
  sheen,
  slab,
  solid,
  tube,
  vertical,
  within,
} from '../base/solid.mjs';
import { drawFigure, roomOf } from '../creatures/creatures.mjs';
import { phoenix } from '../creatures/phoenix.mjs';
import { both, cloud, gem, leafOf } from '../looks/motifs.mjs';

const { gold, red, leaf, coral } = tones;
const lacquer = { light: '#FF9A86', body: '#D4243C', shade: '#8E0A30', rim: '#44041E' };
const jade = { light: '#D6FFEC', body: '#3FCB9C', shade: '#128A76', rim: '#053E40' };
const FIELD = ['#2E0418', '#5E0A2C', '#7A1434'];

// ── The hall ─────────────────────────────────────────────────────────────────

const [WIDE, HIGH] = [1680, 1120];

const lattice = (ctx, x) => {
  const panel = slab(x - 84, -250, 168, 430, 10);
  fillShape(ctx, panel, vertical(ctx, -250, 180, '#FFB85A', '#E8622E', '#7A1430'));
  within(ctx, panel, () => {
    // Each bar moves 450 sideways over a height of 450, so the two leans cross at right angles.
    // The bars start far to both sides of the panel, from x - 732 to x + 528, because a slanting
    // bar that crosses its foot begins well outside it; the clip removes the rest.
    for (let i = -12; i < 24; i++)
      for (const lean of [-1, 1])
        contour(ctx, pen(`M${x - 300 + i * 36} -260L${x - 300 + i * 36 + lean * 450} 190`), '#5E0A24', 7);
  });
  tube(ctx, panel, 12, gold, 3);
};
const post = (ctx, x, wide) => {
  const shaft = slab(x - wide / 2, -HIGH / 2, wide, HIGH / 2 + 250, 4);
  fillShape(
    ctx,
    shaft,
    (() => {
      // The gradient runs across the shaft, not down it, with its brightest stop at 26 percent,
      // which makes the flat slab look round.
      const round = ctx.createLinearGradient(x - wide / 2, 0, x + wide / 2, 0);
      for (const [at, colour] of [
        [0, '#7A0A26'],
        [0.26, '#F25A50'],
        [0.5, '#C8203A'],
        [1, '#4A0420'],
      ])
        round.addColorStop(at, colour);
      return round;
    })(),
  );
  for (const [y, high] of [
    [-330, 26],
    [-290, 10],
    [196, 10],
    [222, 40],
  ])
    solid(ctx, slab(x - wide / 2 - 7, y, wide + 14, high, 5), gold, { x, y: y + high / 2, r: wide * 0.6, rim: 3 });
  // The clouds stand at y -190, -60 and 70, the middle one flipped. Their size follows the width
  // of the post: 108 gives 1.125, 86 about 0.9.
  for (let i = 0; i < 3; i++) placed(ctx, x, -190 + i * 130, 0, [i % 2 ? -1 : 1, 1], () => cloud(ctx, gold, wide / 96));
};

/** The throne room, from its moon gate down to the carpet. */
export function hall(ctx) {
  // The hall is painted from back to front, with 0, 0 in its middle: the wall spans x -840 to 840
  // and y -560 to 560. Each later layer hides the raw edges of earlier ones, so the order of the
  // blocks matters.
  fillShape(
    ctx,
    slab(-WIDE / 2, -HIGH / 2, WIDE, HIGH, 0),
    vertical(ctx, -HIGH / 2, 260, '#3A0418', '#8E1230', '#B4243A'),
  );
  // A moon gate full of light, with a sun of gold on the screen in it.
  sheen(ctx, 0, -110, 560, 420, '#FF7A3A', 0.8);
  fillShape(ctx, disc(0, -104, 300), radial(ctx, 0, -130, 300, '#FFF6C0', '#FFC24A', '#F2662E', '#B4203A'));
  within(ctx, disc(0, -104, 300), () => {
    // Twenty wedges, each 9 degrees wide with a gap of 9 after it. They fan from y -130, above the
    // centre of the gate at -104, and their radius of 460 overshoots the disc in all directions;
    // the clip gives them their round end.
    for (let i = 0; i < 20; i++)
      fillShape(
        ctx,
        (c) => {
          c.moveTo(0, -130);
          c.arc(0, -130, 460, (i / 20) * TAU, ((i + 0.5) / 20) * TAU);
        },
        'rgba(255,240,160,.24)',
      );
    for (const [x, y, size, side] of [
      [-196, 60, 3, 1],
      [206, 50, 3.2, -1],
      [-244, -60, 1.9, -1],
      [240, -80, 1.7, 1],
    ])
      placed(ctx, x, y, 0, [side, 1], () =>
        cloud(ctx, { ...gold, light: '#FFF6D0', body: '#FFD88A', shade: '#F29A4A' }, size),
      );
  });
  tube(ctx, disc(0, -104, 302), 26, gold, 5);
  for (let i = 0; i < 16; i++) {
    // polar works around 0, 0, hence the shift by -104 to the centre of the gate. The radius is
    // that of the gold ring, so the sixteen gems sit on the middle of its band.
    const [x, y] = polar((i / 16) * TAU, 302);
    gem(ctx, x, y - 104, 8, i % 2 ? leaf : red);
  }
  both(ctx, () => {
    lattice(ctx, 530);
    lattice(ctx, 770);
  });
  // The floor, and the carpet that leads to her.
  fillShape(ctx, slab(-WIDE / 2, 190, WIDE, 400, 0), vertical(ctx, 190, 560, '#7A1A28', '#3E0818', '#1E0410'));
  // Three steps, each wider and lower than the one before and painted over its lower edge: the
  // first covers y 150 to 190, the second starts at 180, the third at 212, where the second still
  // reaches to 220.
  for (const [half, y] of [
    [300, 150],
    [360, 180],
    [430, 212],
  ])
    solid(ctx, slab(-half, y, half * 2, 40, 8), lacquer, {
      y: y + 16,
      r: half,
      rim: 4,
      fill: vertical(ctx, y, y + 40, '#FFC86A', '#C8402E', '#6E0A26'),
    });
  // The carpet begins at 140, just above the top step, and so has to come after the steps. It
  // widens from 260 to 660 towards the viewer; the gold trim keeps 12 units from its edge at the
  // top and 28 at the bottom, which holds the perspective.
  const carpet = pen('M-130 140L130 140L330 560L-330 560Z');
  fillShape(ctx, carpet, vertical(ctx, 140, 560, '#F23A4A', '#A80E30', '#5A0620'));
  both(ctx, () => tube(ctx, pen('M118 142L302 560'), 12, gold, 3));
  // The posts come last because they stand in front. The one at 652 spans 598 to 706 and so closes
  // the gap between the two lattices, which runs from 614 to 686.
  both(ctx, () => {
    post(ctx, 392, 86);
    post(ctx, 652, 108);
  });
}

/** The right half of the drapery under the ceiling. */
export const swag = (ctx) => {
  // From the outer swag to the inner one: each overlaps its neighbour by 30 units and is painted
  // over it.
  for (const [from, to, low] of [
    [560, 860, -236],
    [270, 590, -262],
    [0, 300, -288],
  ]) {
    const middle = (from + to) / 2;
    // `low` steers the curve but is not its lowest point. With low -236 the control points lie at
    // -210 and the ends at -352, so the middle of the hem comes to -352 / 4 - 210 * 3 / 4 =
    // -245.5.
    const shape = pen(
      `M${from} -590L${to} -590L${to} -352C${to - 50} ${low + 26} ${from + 50} ${low + 26} ${from} -352Z`,
    );
    solid(ctx, shape, lacquer, { rim: 4, fill: vertical(ctx, -440, low, '#7A0A2C', '#E0283F', '#9A0C30') });
    within(ctx, shape, () => {
      // A larger drop puts the fold higher and makes it flatter: from 34 to 112 its ends rise by
      // 23.4 units, but its control point by 97.5.
      for (const drop of [34, 72, 112])
        contour(
          ctx,
          pen(`M${from - 6} ${-392 - drop * 0.3}Q${middle} ${low + 60 - drop * 1.25} ${to + 6} ${-392 - drop * 0.3}`),
          'rgba(70,0,30,.4)',
          9,
        );
    });
    tube(ctx, pen(`M${from + 2} -354C${from + 50} ${low + 26} ${to - 50} ${low + 26} ${to - 2} -354`), 11, gold, 2.8);
  }
  // The rosettes cover the seams, whose overlaps centre on 285 and 575. The one at 0 lies on the
  // middle line and gets no hanging piece.
  for (const x of [0, 286, 574]) {
    if (x) {
      solid(ctx, pen(`M${x - 13} -344L${x + 13} -344L${x + 19} -268L${x - 19} -268Z`), gold, {
        x,
        y: -306,
        r: 40,
        rim: 3,
      });
      for (const lean of [-8, 0, 8]) contour(ctx, pen(`M${x + lean * 0.7} -338L${x + lean} -272`), gold.shade, 2.6);
    }
    solid(ctx, disc(x, -350, 19), gold, { x, y: -350, r: 18, rim: 3 });
    gem(ctx, x, -350, 9, leaf);
  }
};

/** The right curtain, closed; it hangs from 0 at its outer edge to the left. */
export const curtain = (ctx) => {
  const edge = -860;
  const shape = slab(edge, -HIGH / 2, 860, HIGH, 0);
  fillShape(ctx, shape, vertical(ctx, -HIGH / 2, HIGH / 2, '#7A0A2C', '#D4243C', '#8E0A30'));
  // The folds are 79 wide and start 30 units in from the inner edge, which leaves that strip free
  // for the gold border at edge + 16. A canvas gradient is fixed to coordinates and not to the
  // shape it fills, so each fold needs one of its own.
  for (let i = 0; i < 11; i++) {
    const x = edge + 30 + i * 79;
    const fold = ctx.createLinearGradient(x, 0, x + 79, 0);
    for (const [at, colour] of [
      [0, 'rgba(50,0,24,.62)'],
      [0.4, 'rgba(255,130,110,.4)'],
      [0.62, 'rgba(255,120,100,.08)'],
      [1, 'rgba(50,0,24,.6)'],
    ])
      fold.addColorStop(at, colour);
    fillShape(ctx, slab(x, -HIGH / 2, 79, HIGH, 0), fold);
    placed(ctx, x + 34, i % 2 ? -130 : 70, 0, 1.1, () =>
      cloud(ctx, { light: '#FFE08A', body: '#F2A83A', shade: '#C85A1E', rim: '#7A1420' }, 0.9),
    );
  }
  tube(ctx, pen(`M${edge + 16} ${-HIGH / 2}L${edge + 16} ${HIGH / 2}`), 24, gold, 4);
};

/** The light that wraps her when she comes forward. */
export const glory = (ctx) => {
  // Twenty-four wedges of 7.5 degrees with equal gaps. Their last colour has alpha 00, so the rays
  // fade out by radius 600 instead of ending in a rim; the disc that follows fades in the same way
  // at 420.
  for (let i = 0; i < 24; i++)
    fillShape(
      ctx,
      (c) => {
        c.moveTo(0, 0);
        c.arc(0, 0, 600, (i / 24) * TAU, ((i + 0.5) / 24) * TAU);
      },
      radial(ctx, 0, 0, 600, '#FFF6C0', '#FFC24AE0', '#FF8A2E00'),
    );
  fillShape(ctx, disc(0, 0, 420), radial(ctx, 0, 0, 420, '#FFFDE8', '#FFE27A', '#FF9A3AC0', '#FF7A2E00'));
};

/** A palace lantern; it hangs from 0, 0. */
export const lamp = (ctx) => {
  tube(ctx, pen('M0 0L0 40'), 4, gold, 1.6);
  solid(ctx, pen('M-24 52Q0 26 24 52Z'), gold, { y: 44, r: 20, rim: 2.6 });
  const body = pen('M-42 62C-52 92 -50 118 -32 136L32 136C50 118 52 92 42 62Z');
  solid(ctx, body, lacquer, {
    y: 100,
    r: 44,
    rim: 3,
    fill: radial(ctx, 0, 104, 56, '#FFF0A0', '#FF9A3A', '#E0283F', '#9A0C30'),
  });
  within(ctx, body, () => {
    // The ribs bulge with the body: the one for x 34 starts at 23.8, is pulled towards 46.24 and
    // ends at 20.4. They run a little past the body at both ends, where the clip cuts them, and
    // the gold collars painted next cover the joins.
    for (const x of [-34, -13, 13, 34])
      contour(ctx, pen(`M${x * 0.7} 56Q${x * 1.36} 98 ${x * 0.6} 140`), '#FFD25AC0', 3);
  });
  for (const [y, half] of [
    [50, 34],
    [133, 30],
  ])
    solid(ctx, slab(-half, y, half * 2, 13, 5), gold, { y: y + 6, r: half, rim: 2.6 });
  for (const x of [-10, 0, 10]) tube(ctx, pen(`M${x * 0.5} 148L${x} 186`), 4.4, lacquer, 1.4);
  gem(ctx, 0, 151, 7, leaf);
};
/**
 * The light is centred on its own 0, 0, while the body of lamp has its middle near y 99, so the
 * two do not line up when both are drawn from the same origin.
 */
export const lampLight = (ctx) => glow(ctx, 0, 0, 150, '#FFB04A', 0.9, 'source-over');

export const petal = (ctx) =>
  solid(ctx, pen('M0 15C-14 8 -13 -10 -4 -15L0 -11L4 -15C13 -10 14 8 0 15Z'), coral, { r: 14, rim: 1.6 });

/** Many of them, carried by one gust. */
export const gust = (ctx) => {
  // The generator is made anew on each call. The arguments below draw from it in a fixed order,
  // height, turn, then the two scales, so adding or moving a rnd() call changes all petals that
  // follow. Across, they stand 30 units apart, from -150 to 150.
  const rnd = dice(12);
  for (let i = 0; i < 11; i++)
    placed(ctx, (i - 5) * 30, (rnd() - 0.5) * 210, rnd() * TAU, [0.3 + rnd() * 0.7, 0.6 + rnd() * 0.5], petal);
};

// ── The tablet ───────────────────────────────────────────────────────────────

/** Where its digits stand, the hidden fifth first. */
export const PLACES = [-424, -240, -80, 80, 240];
/**
 * One digit's window, shared by tablet and fifth. The dark slab is 6 units larger than the field
 * on each side, and the gold tube runs halfway between their edges, so the field has to be painted
 * and hollowed before the tube goes on.
 */
const pane = (ctx, x) => {
  const field = slab(x - 70, -100, 140, 200, 16);
  fillShape(ctx, slab(x - 76, -106, 152, 212, 20), gold.rim);
  fillShape(ctx, field, vertical(ctx, -100, 100, ...FIELD));
  within(ctx, field, () => sheen(ctx, x, 108, 86, 80, '#FF5A3A', 0.6));
  hollow(ctx, field, 'rgba(20,0,10,.9)', 12, 0, 6);
  tube(ctx, slab(x - 73, -103, 146, 206, 18), 6, gold, 1.8);
};
/** A cloud-shaped corner of gold. */
const corner = (ctx, x, y, across, down) =>
  placed(ctx, x, y, 0, [across, down], () => {
    solid(ctx, pen('M-6 -6L62 -6C72 4 66 18 52 17C56 30 46 40 32 35C34 50 20 60 6 52L-6 58Z'), gold, {
      x: 22,
      y: 20,
      r: 32,
      rim: 3,
    });
    gem(ctx, 15, 15, 9, leaf);
  });

export const tablet = (ctx) => {
  const frame = slab(-344, -134, 688, 268, 30);
  solid(ctx, frame, lacquer, { r: 330, rim: 5, edge: 1.8 });
  tube(ctx, slab(-333, -123, 666, 246, 22), 10, gold, 2.8);
  // The first place, -424, lies outside the frame, which ends at -344; fifth paints its own pane
  // for it.
  for (const x of PLACES.slice(1)) pane(ctx, x);
  // The corner is drawn for the upper left; a scale of -1 flips it across or down for the other
  // three.
  for (const [x, y, across, down] of [
    [-344, -134, 1, 1],
    [344, -134, -1, 1],
    [-344, 134, 1, -1],
    [344, 134, -1, -1],
  ])
    corner(ctx, x, y, across, down);
  // These studs stand midway between the panes. The panes leave a gap of 8 units there, and a stud
  // 18 wide bridges it.
  for (const x of [-160, 0, 160]) {
    solid(ctx, disc(x, 0, 9, 15), jade, { x, r: 12, rim: 2.4 });
    glint(ctx, x - 3, -5, 3, 1.6);
  }
  glint(ctx, -180, -129, 60, 3, 0, 0.8);
};
/** A fan of golden quills on its upper edge, as she wears one. */
export const crest = (ctx) => {
  // The quills are listed in pairs from the outside in, so each larger pair lies over the one
  // before and the upright one is on top. They share one root at 0, 4, which the gold base then
  // covers.
  for (const [turn, size] of [
    [-1.15, 1.5],
    [1.15, 1.5],
    [-0.78, 1.9],
    [0.78, 1.9],
    [-0.38, 2.3],
    [0.38, 2.3],
    [0, 2.7],
  ])
    leafOf(ctx, 0, 4, turn, size, gold);
  solid(ctx, pen('M-84 20Q-60 -6 -24 -2Q0 -18 24 -2Q60 -6 84 20Q0 34 -84 20Z'), gold, { y: 8, r: 70, rim: 3.4 });
  gem(ctx, 0, 8, 13, red);
  both(ctx, () => gem(ctx, 42, 12, 7, leaf));
};
export const tassel = (ctx) => {
  tube(ctx, pen('M0 -6L0 18'), 4.4, gold, 1.6);
  solid(ctx, disc(0, 22, 11), jade, { y: 22, r: 11, rim: 2.4 });
  solid(ctx, pen('M-10 32L10 32L15 84L-15 84Z'), red, { y: 58, r: 28, rim: 2.8 });
  for (const x of [-6, 0, 6]) contour(ctx, pen(`M${x * 0.7} 38L${x} 82`), red.shade, 2.4);
  // The collar comes last, to hide the join where the bead ends at 33 and the fringe starts at 32.
  solid(ctx, slab(-12, 30, 24, 9, 4), gold, { y: 34, r: 12, rim: 2 });
};

/** The fifth place: it slides out from behind the tablet. */
export const fifth = (ctx) => {
  // The origin is the middle of the pane, not of the frame. Placed at PLACES[0], the frame's right
  // edge falls at -424 + 94 = -330, which is 14 units inside the tablet's left edge, so no gap
  // opens between them.
  const frame = slab(-96, -128, 190, 256, 26);
  solid(ctx, frame, gold, { r: 120, rim: 5, edge: 1.8 });
  const inner = slab(-84, -116, 168, 232, 20);
  fillShape(ctx, inner, vertical(ctx, -116, 116, lacquer.body, lacquer.shade));
  hollow(ctx, inner, 'rgba(60,0,20,.7)', 6, 0, 3);
  pane(ctx, 0);
  for (const y of [-126, 126])
    placed(ctx, 0, y, 0, 1, () => {
      solid(ctx, pen('M-30 0Q0 -26 30 0Q0 26 -30 0Z'), gold, { r: 26, rim: 3 });
      gem(ctx, 0, 0, 9, red);
    });
};
/** One half of its shutter, from its outer edge at 0 to the right. */
export const shutter = (ctx) => {
  const shape = slab(0, -98, 69, 196, 8);
  solid(ctx, shape, jade, { x: 34, r: 96, rim: 3, edge: 1.3 });
  contour(ctx, slab(9, -88, 51, 176, 7), gold.body, 3.4);
  for (const y of [-50, 50]) placed(ctx, 34, y, 0, 0.72, () => cloud(ctx, gold, 0.8));
  const knob = (c) => {
    // Half a knob: the arc runs clockwise from the bottom over the left to the top, and closePath
    // draws the straight side along the shutter's inner edge at 69. A mirrored second half
    // completes the circle.
    c.arc(69, 0, 21, Math.PI / 2, -Math.PI / 2);
    c.closePath();
  };
  solid(ctx, knob, gold, { x: 60, r: 21, rim: 2.6 });
};

/**
 * One entry for each step, 0 to 2. Side branches start at points of the main lines, such as -30,
 * -14, so those pairs have to change together.
 */
const CRACKS = [
  'M-60 -126L-44 -84L-78 -50L-30 -14L-64 30L-28 70L-50 128M-30 -14L20 -30L52 -8M-64 30L-118 44L-150 20M-78 -50L-130 -66',
  'M90 -126L70 -78L112 -44L66 -6L104 34L74 78L96 128M112 -44L170 -60L210 -30L262 -48M104 34L160 52L190 96M66 -6L14 12',
  'M-250 -126L-226 -90L-262 -48L-214 -8L-248 40L-206 82L-228 128M-214 -8L-166 -22M-248 40L-300 58M270 -126L250 -70L288 -20L252 36L284 90L270 128',
];
/** Light breaks through the tablet, in three steps. */
export const cracks = (ctx, step) => {
  // The two settings stay on the context afterwards. A call strokes the lines of its own step and
  // no earlier ones, so a picture of all three steps takes three calls.
  ctx.lineCap = ctx.lineJoin = 'round';
  for (const [wide, colour] of [
    [26, 'rgba(255,120,30,.22)'],
    [14, 'rgba(255,170,50,.5)'],
    [7, '#FFD25A'],
    [3, '#FFFFFF'],
  ])
    contour(ctx, pen(CRACKS[step]), colour, wide);
};

/** The ground on which a single digit is shown. */
export const medal = (ctx) => {
  // Gold and red rays alternate. The curve reaches halfway to its control point, so the gold tips
  // lie at -147 and the red ones at -137. Their feet at -118 vanish under the disc of radius 126,
  // which must therefore follow.
  for (let i = 0; i < 16; i++)
    placed(ctx, 0, 0, (i / 16) * TAU, 1, () =>
      solid(ctx, pen(i % 2 ? 'M-19 -118Q0 -176 19 -118Z' : 'M-17 -118Q0 -156 17 -118Z'), i % 2 ? gold : red, {
        y: -134,
        r: 22,
        rim: 3,
      }),
    );
  solid(ctx, disc(0, 0, 126), gold, { r: 126, rim: 5, edge: 1.8 });
  const field = disc(0, 0, 104);
  fillShape(ctx, disc(0, 0, 110), gold.rim);
  fillShape(ctx, field, radial(ctx, 0, 30, 120, '#C81E3A', '#7A0E30', '#4A0620'));
  hollow(ctx, field, 'rgba(30,0,14,.9)', 14, 0, 7);
  contour(ctx, disc(0, 0, 95), 'rgba(255,210,110,.6)', 2.6);
  // The half step puts the first gem at 22.5 degrees, and the radius of 116 sets all eight on the
  // gold ring outside the field.
  for (let i = 0; i < 8; i++) gem(ctx, ...polar(((i + 0.5) / 8) * TAU, 116), 6, i % 2 ? leaf : red);
};

// ── The two who dance ────────────────────────────────────────────────────────

const ROBES = {
  9: { tone: gold, disc: lacquer, ink: { fill: ['#FFFDE0', '#FFE566', '#FFB52E'], rim: '#5A0418' } },
  5: {
    tone: jade,
    disc: { ...gold, body: '#FFD95A' },
    ink: { fill: ['#FFFFFF', '#D6FFEC', '#5CE0B0'], rim: '#053E40' },
  },
};
/** A lucky tag: a brocade pouch with a digit for a belly. */
export const tag = (digit) => (ctx) => {
  // ROBES has entries for 9 and 5; with another digit this line throws, when the picture is drawn
  // and not when tag is called. The field `disc` is renamed to `trim` because the function disc is
  // needed further down.
  const { tone, disc: trim, ink } = ROBES[digit];
  const body = pen(
    'M-30 -78C-62 -74 -70 -52 -70 -22L-70 50Q-70 74 -46 74L46 74Q70 74 70 50L70 -22C70 -52 62 -74 30 -78Q0 -88 -30 -78Z',
  );
  solid(ctx, body, tone, { r: 80, rim: 4, edge: 1.7 });
  within(ctx, body, () => {
    for (const [x, y] of [
      [-62, -8],
      [62, -8],
      [-60, 64],
      [60, 64],
    ])
      placed(ctx, x, y, 0, [x > 0 ? -1 : 1, 1], () =>
        cloud(ctx, { ...tone, light: tone.light, body: tone.light, shade: tone.shade }, 0.66),
      );
  });
  solid(ctx, disc(0, 22, 50, 47), trim, { y: 22, r: 48, rim: 3.2 });
  const field = disc(0, 22, 42, 39);
  // The comparison is strict, so `digit` has to be a number: the string '9' would find its robe
  // above but get the green field here.
  fillShape(
    ctx,
    field,
    radial(ctx, 0, 30, 46, digit === 9 ? '#C81E3A' : '#128A76', digit === 9 ? '#7A0E30' : '#06504C'),
  );
  hollow(ctx, field, 'rgba(20,0,14,.75)', 7, 0, 4);
  lettering(ctx, `${digit}`, 0, 21, { size: 80, font: fonts.number, ink, rim: 11 });
  both(ctx, () => fillShape(ctx, disc(41, -28, 9, 6), 'rgba(255,90,90,.5)'));
  glint(ctx, -46, -56, 13, 5, -0.7, 0.85);
};
/** Its eyes look, blink, laugh, or are shut in dismay. */
export const look = (ctx, frame) => {
  both(ctx, (_, side) => {
    const x = 22;
    if (frame === 0) {
      fillShape(ctx, disc(x, 0, 11, 13), '#2A0A2E');
      // `side` cancels the mirroring, so both highlights sit 3.4 units to the left of their
      // pupils, as light from one source does.
      fillShape(ctx, disc(x - side * 3.4, -5, 4.4), '#FFFFFF');
      fillShape(ctx, disc(x + side * 4, 5, 2), '#FFFFFFB0');
      return;
    }
    ctx.lineCap = ctx.lineJoin = 'round';
    // Frames 1 to 3 pick a flat line, an arch and an angle that points to the nose; mirrored, the
    // last gives the two eyes of a squeezed face. The list ends there, so a higher frame finds no
    // path.
    contour(
      ctx,
      pen(
        [`M${x - 11} 0L${x + 11} 0`, `M${x - 11} 5Q${x} -13 ${x + 11} 5`, `M${x + 9} -9L${x - 7} 0L${x + 9} 9`][
          frame - 1
        ],
      ),
      '#2A0A2E',
      5.4,
    );
  });
};
/** The cord and the knot that it hangs by. */
export const knot = (ctx) => {
  both(ctx, () => {
    solid(ctx, pen('M2 0C14 -26 48 -30 50 -10C50 8 20 10 2 4Z'), red, { x: 26, y: -8, r: 26, rim: 3 });
    contour(ctx, pen('M12 -4Q26 -16 38 -10'), red.shade, 3);
  });
  // The cord and then the bead come after the loops: the bead's radius of 12 covers the place
  // where both loops start, at x 2.
  tube(ctx, disc(0, -24, 9, 14), 6, red, 2.2);
  solid(ctx, disc(0, 0, 12), gold, { r: 12, rim: 2.6 });
};
/** An arm with a wide sleeve, and a small hand; it hangs down from 0. */
export const arm = (ctx) => {
  // The hand goes first, so that the sleeve covers its upper part: the disc spans y 35 to 55, and
  // the hem hangs to 40 in the middle.
  solid(
    ctx,
    disc(0, 45, 10),
    { light: '#FFF6EA', body: '#FFDDC4', shade: '#F9B198', rim: '#7A2433' },
    { y: 45, r: 10, rim: 2.6 },
  );
  solid(ctx, pen('M-9 -4L9 -4L21 36Q0 44 -21 36Z'), lacquer, { y: 18, r: 22, rim: 3 });
  contour(ctx, pen('M-18 33Q0 40 18 33'), gold.body, 4.4);
};
export const boot = (ctx) => {
  solid(ctx, pen('M-9 -12L9 -12L10 6Q24 6 24 16Q24 21 18 21L-11 21Z'), lacquer, { x: 4, y: 8, r: 18, rim: 2.8 });
  contour(ctx, pen('M-10 -7L10 -7'), gold.body, 4.4);
};

/** The pillar that lifts one of them: its upper edge lies at 0. */
export const pillar = (ctx) => {
  const shaft = pen('M-54 30L54 30L62 176L-62 176Z');
  const round = ctx.createLinearGradient(-62, 0, 62, 0);
  for (const [at, colour] of [
    [0, '#B4142E'],
    [0.28, '#FF8A70'],
    [0.52, '#E0283F'],
    [1, '#6E0626'],
  ])
    round.addColorStop(at, colour);
  solid(ctx, shaft, lacquer, { y: 100, r: 80, rim: 4, fill: round });
  within(ctx, shaft, () => {
    tube(ctx, pen('M-72 62C-20 96 30 40 70 84M-76 124C-20 160 24 100 76 146'), 15, gold, 2.6);
    for (const [x, y] of [
      [-26, 92],
      [26, 52],
      [-14, 152],
    ])
      placed(ctx, x, y, 0, 0.5, () => cloud(ctx, gold, 0.9));
  });
  solid(ctx, slab(-76, 166, 152, 32, 9), gold, { y: 182, r: 76, rim: 4, edge: 1.5 });
  // Five leaves form the capital, spread and tilted by the same number: 0.95 gives x 43.7 and a
  // turn of 0.665. The middle one reaches from about y 4 to 48 and so bridges the gap between the
  // upper slab, which ends at 24, and the shaft, which starts at 30.
  for (const turn of [-0.95, -0.5, 0, 0.5, 0.95])
    placed(ctx, turn * 46, 46, turn * 0.7, [1.5, 1.05], () =>
      solid(ctx, pen('M0 2C-17 -6 -16 -26 0 -40C16 -26 17 -6 0 2Z'), jade, { y: -18, r: 20, rim: 2.4 }),
    );
  solid(ctx, slab(-72, 0, 144, 24, 9), gold, { y: 12, r: 72, rim: 4, edge: 1.5 });
  for (const x of [-44, 0, 44]) gem(ctx, x, 12, 6, x ? leaf : red);
};

// ── The plates ───────────────────────────────────────────────────────────────

/** The plate of the sum, 640 by 150. */
export const sum = (ctx) => {
  const frame = pen(
    'M-268 -70Q0 -84 268 -70C284 -66 288 -54 300 -48C326 -42 330 42 300 48C288 54 284 66 268 70Q0 84 -268 70C-284 66 -288 54 -300 48C-330 42 -326 -42 -300 -48C-288 -54 -284 -66 -268 -70Z',
  );
  solid(ctx, frame, lacquer, { r: 300, rim: 5, edge: 1.8 });
  tube(ctx, frame, 12, gold, 3);
  // The same layers as in pane, with the field's edge 6 units inside the dark slab and the gold
  // tube halfway between.
  const field = slab(-278, -52, 556, 104, 26);
  fillShape(ctx, slab(-284, -58, 568, 116, 30), gold.rim);
  fillShape(ctx, field, vertical(ctx, -52, 52, ...FIELD));
  within(ctx, field, () => sheen(ctx, 0, 66, 290, 70, '#FF5A3A', 0.6));
  hollow(ctx, field, 'rgba(20,0,10,.9)', 13, 0, 6);
  tube(ctx, slab(-281, -55, 562, 110, 28), 6, gold, 1.8);
  both(ctx, () => {
    pearl(ctx, 306, 0, 14);
    gem(ctx, 284, -54, 7, leaf);
    gem(ctx, 284, 54, 7, leaf);
  });
  glint(ctx, -170, -77, 50, 3, -0.04, 0.9);
};

/**
 * Worked out once when the module loads, and reused by each call of bird.
 */
const ROOM = roomOf(phoenix);
/** A golden phoenix that looks to the right. */
export const bird = (ctx) => drawFigure(ctx, phoenix, ROOM, { scale: 2.5, phase: 0.2 });

const marker = (ctx) => {
  const frame = slab(-63, -93, 126, 186, 16);
  for (const [wide, colour] of [
    [22, 'rgba(255,150,40,.16)'],
    [14, 'rgba(255,190,70,.4)'],
    [7, '#FFD86A'],
    [3, '#FFFFFF'],
  ])
    contour(ctx, frame, colour, wide);
  // The frame's corners are rounded with radius 16, so the points of light are pulled in to 59.2
  // and 89.3, close to where the curve passes.
  for (const [x, y] of [
    [-63, -93],
    [63, -93],
    [-63, 93],
    [63, 93],
  ])
    glow(ctx, x * 0.94, y * 0.96, 12, '#FFFFFF', 1, 'source-over');
  sheen(ctx, 0, 90, 64, 60, '#FFB04A', 0.5);
  sheen(ctx, 0, -90, 64, 50, '#FFB04A', 0.35);
};

/**
 * The box leaves room for the widest stroke: 126 by 186 plus 11 on each side makes 148 by 208.
 */
export const pictures = { murvartwzt_numi: centred([150, 210], marker) };
