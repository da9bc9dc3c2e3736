// Two rings of numbers that a crocodile holds in its claws; its snout points at what is won.
import { fade, mix, shades } from '../base/colour.mjs';
import { halo, disc as oval, paint, ramp, stroke } from '../base/figure.mjs';
import { lettering } from '../base/lettering.mjs';
import { radial as across, glow } from '../base/light.mjs';
import { polar, TAU } from '../base/numbers.mjs';
import { fonts, tones } from '../base/palette.mjs';
import { plot } from '../base/plot.mjs';
import { curve } from '../base/points.mjs';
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
  ring,
  solid,
  sparkle,
  tube,
  vertical,
  within,
} from '../base/solid.mjs';
import { eye as eyeOf, gem as jewel } from '../creatures/details.mjs';
import { clip } from '../draws/clips.mjs';
import { around, gem } from '../looks/motifs.mjs';

/**
 * Paints a wheel of fortune in layers that are meant to lie on each other: an inner and an outer
 * dial of nine fields, and a rim with a hub that covers their raw edges. INNER, MIDDLE and OUTER
 * are shared by the dials, the rim and the lit fields, so the pieces fit when their middles
 * coincide. The dials are pictures of their own and can turn beneath the fixed rim, whose pointer
 * stands at the top. Two crocodiles, golden and thunder, supply the colours.
 */
const { gold, silver } = tones;
const FIELDS = 9;
/**
 * Half a field, 20 degrees. It sets the width of a wedge to either side of the top, and also the
 * offset from a field's middle to its border.
 */
const HALF = TAU / FIELDS / 2;
const [INNER, MIDDLE, OUTER] = [40, 130, 216];

// ── The rings ────────────────────────────────────────────────────────────────

/** A field that points up. */
const field = (from, to) => (c) => {
  // Goes out along the far edge and back along the near one. The arcs join themselves with a
  // straight side, and closePath adds the other.
  c.arc(0, 0, to, -TAU / 4 - HALF, -TAU / 4 + HALF);
  c.arc(0, 0, from, -TAU / 4 + HALF, -TAU / 4 - HALF, true);
  c.closePath();
};
const NOTHING = shades('#6A5A8C');
/**
 * A list of two or three colours is enough for the eight fields that count. At the end of the
 * round the grey field always separates the last colour from the first.
 */
const RINGS = {
  golden: [shades('#FFB31E'), shades('#E0521E')],
  thunder: [shades('#2FA8F4'), shades('#3A4CD8')],
  rates: [shades('#8A4CF0'), shades('#E03A8C'), shades('#1FA8B8')],
};

/** Numbers from the top on, clockwise; a 0 lies on grey ground. */
const dial =
  (kind, numbers, [from, to], size) =>
  (ctx) => {
    const fields = RINGS[kind];
    const wedge = field(from, to);
    // Field i stands i ninths of a turn clockwise from the top, the same index as in numbers, so
    // the order of that list is the order on the wheel.
    around(ctx, FIELDS, (_, i) => {
      // Nine is odd: the first field stands apart, so that no two neighbours are alike.
      const tone = i ? fields[(i - 1) % fields.length] : NOTHING;
      fillShape(
        ctx,
        wedge,
        across(ctx, 0, 0, from, to, [
          [0, tone.rim],
          [0.3, tone.shade],
          [0.75, tone.body],
          [1, mix(tone.body, tone.light, 0.5)],
        ]),
      );
      within(ctx, wedge, () => {
        // For the inner dial 0.9 * 90 = 81: a soft light around the middle of the outer edge,
        // which the clip trims to the wedge.
        const wide = (to - from) * 0.9;
        fillShape(ctx, disc(0, -to, wide), radial(ctx, 0, -to, wide, `${tone.light}A0`, `${tone.light}00`));
        // Half of this line falls outside and is clipped away, leaving a pale inner edge 3.5 wide.
        // The dark line on the border follows outside the clip, so it keeps its full width.
        contour(ctx, wedge, fade(tone.light, 0.5), 7);
      });
      contour(ctx, wedge, tone.rim, 2);
    });
    // Spokes and studs are turned by HALF to stand on the borders. They wait until all fields are
    // painted, or the next field would cover half of each.
    around(
      ctx,
      FIELDS,
      () => {
        tube(ctx, pen(`M0 ${-from - 2}L0 ${-to + 3}`), 4, gold, 1.5);
        solid(ctx, disc(0, -to + 7, 5), gold, { y: -to + 7, r: 5, rim: 1.6, edge: 0.5 });
      },
      HALF,
    );
    // Numbers must be text, since their length decides the size: '1000' is set at 27.3 instead of
    // 31. On the inner dial they sit at 0.72 of the way out, where the narrow wedge has more room;
    // on the outer one at 0.48, near the middle.
    around(ctx, FIELDS, (_, i) =>
      lettering(ctx, numbers[i], 0, -(from + (to - from) * (from > 100 ? 0.48 : 0.72)), {
        size: numbers[i].length > 3 ? size * 0.88 : size,
        font: fonts.number,
        ink: { fill: i ? ['#FFFFFF', '#FFF6B8', '#FFD24A'] : ['#FFFFFF', '#D8D4EC'], rim: i ? '#3A0A4A' : '#2A2048' },
        rim: size * 0.24,
      }),
    );
    // Both edge lines are moved 1.5 into the ring, to from + 1.5 and to - 1.5, so that less of
    // them lies outside it.
    for (const r of [from, to]) contour(ctx, disc(0, 0, r - (r === to ? 1.5 : -1.5)), gold.rim, 4);
    contour(ctx, disc(0, 0, to - 1.5), gold.body, 2);
  };
/**
 * Clockwise from the top, with the 0 first because dial paints field 0 grey. The thunder wheel
 * shows half of each score, 500 for 1000; all of them are even, so no fractions appear.
 */
const SCORES = [0, 1000, 300, 600, 300, 1200, 2000, 400, 200];
/**
 * Kept as text so that 1.0 and 4.0 do not lose their last digit.
 */
const RATES = ['0', '1.0', '3.5', '1.5', '4.0', '3.0', '2.5', '5.0', '4.5'];

// ── The crocodile ────────────────────────────────────────────────────────────

const CROCODILES = {
  golden: {
    ink: '#7A3000',
    skin: ['#FFF6B0', '#FFC42E', '#E07A00'],
    shade: '#FF9A4A',
    iris: '#E8324F',
    jewelled: '#FF3B5C',
    metal: gold,
    band: ['#FF7A5A', '#D0243A', '#8A0C30'],
    lamp: '#FFD24A',
  },
  thunder: {
    ink: '#1E0A5A',
    skin: ['#C8B0FF', '#6A4AE8', '#2E1AA0'],
    shade: '#7A6CF0',
    iris: '#FFE14A',
    jewelled: '#5CE8FF',
    metal: silver,
    band: ['#6AC8FF', '#2458D8', '#142A94'],
    lamp: '#8CF0FF',
  },
};
/**
 * Half an outline runs from the middle line out to the right and back to the middle. The mirrored
 * points are added in reverse, so the line goes on round the left side and ends where it began;
 * corner marks are carried along.
 */
const whole = (half) => curve([...half, ...half.map(([x, y, corner]) => [-x, y, corner]).reverse()], true);

/** It grins over the rim; the tip of its pointer is at 0, 0. */
const head = (ctx, { ink, skin, shade, iris, jewelled, metal }) => {
  const body = { ink, shade, depth: 9 };
  // Painted first, so the lower jaw hides its broad end and only the point stands out below.
  solid(ctx, pen('M-15 -34L15 -34L0 0Z'), metal, { y: -22, r: 16, rim: 3 });
  // Four fangs on each side, long and short by turns: 13 below their root, then 9. They lie
  // between the lower jaw and the snout in the list below, so the snout covers their roots.
  const fangs = [-1, 1].flatMap((side) =>
    plot('10 -29, 24 -31, 38 -35, 51 -42').map(([x, y], i) => ({
      shape: [
        [side * (x - 6), y - 6],
        [side * x, y + (i % 2 ? 9 : 13)],
        [side * (x + 6), y - 7],
      ],
      ink,
      fill: '#FFFFFF',
    })),
  );
  // Shapes are given from back to front: lower jaw, fangs, back of the head, snout, and the jewel
  // on the brow.
  paint(
    ctx,
    [
      {
        ...body,
        fill: ramp(['#FFFBE4', skin[1], skin[2]], [0, -44], [0, -16]),
        shape: whole(plot('0 -17, 30 -19, 52 -30, 58 -46, 0 -44')),
      },
      ...fangs,
      // The back of its head with two bumps for the eyes.
      {
        ...body,
        fill: halo(skin, [-16, -104], 80),
        shape: whole(plot('0 -96, 12 -98, 24 -112, 42 -110, 52 -94, 56 -66, 0 -50')),
      },
      {
        ...body,
        shape: whole(plot('0 -32, 28 -34, 54 -42, 70 -54, 66 -70, 44 -76, 26 -80, 18 -74, 0 -72')),
        fill: halo(skin, [-20, -80], 90),
        // Nostrils, pores and the crease belong to the snout's own entry, and are drawn in faded
        // ink so that they stay weaker than the outlines.
        marks(c, line) {
          for (const side of [-1, 1]) {
            oval(c, side * 20, -68, 4.6, 3.4, ink, side * 0.5);
            for (const x of [34, 47]) oval(c, side * x, -56, 2.4, 2, fade(ink, 0.5));
          }
          stroke(c, curve(plot('-9 -46, 0 -43, 9 -46')), fade(ink, 0.4), line);
        },
        draw: (c) => oval(c, -34, -70, 13, 3, 'rgba(255,255,255,.75)', -0.1),
      },
      { draw: (c, line) => jewel(c, 0, -98, 7, jewelled, line) },
    ],
    2.6,
  );
  // The left eye is drawn as it is and the right one mirrored, so the frown and the glance are
  // symmetrical about the snout.
  for (const side of [-1, 1])
    placed(ctx, side * 33, -93, 0, [-side, 1], () =>
      eyeOf(ctx, 0, 0, 13.5, { ink, iris, skin: skin[1], lid: 0.28, frown: 0.42, look: [0.1, 0.2] }),
    );
};
/** Comes over the rim from below and digs its claws in at the top. */
const paw = (ctx, { ink, skin, shade }) => {
  // Gives two shapes, claw before finger, so that the finger covers the root of its claw. Both are
  // made upright around 0, 0.
  const finger = (x, turn) => {
    const [c, s] = polar(turn, 1);
    // Turns a point about the finger's own origin and then moves it x to the side, keeping the
    // corner mark as third value. The ramp below wants bare x and y, hence the slices.
    const at = (px, py, corner) => [x + px * c - py * s, px * s + py * c, corner];
    return [
      { shape: curve([at(-7, -22), at(-1, -46, 1), at(7, -22)], true), ink, fill: '#FFF6D8' },
      {
        ink,
        shade,
        depth: 5,
        fill: ramp(skin, at(-8, -30).slice(0, 2), at(10, 8).slice(0, 2)),
        shape: curve([at(-9, 10), at(-10, -14), at(0, -29), at(10, -14), at(9, 10)], true),
      },
    ];
  };
  // The back of the paw lies lowest, then the two outer fingers, and the middle one last, on top
  // of both.
  paint(
    ctx,
    [
      {
        ink,
        shade,
        depth: 10,
        fill: ramp(skin, [-24, -10], [24, 40]),
        shape: curve(plot('-30 4, 0 -6, 30 4, 27 30, 0 38, -27 30'), true),
      },
      ...finger(-19, -0.24),
      ...finger(19, 0.24),
      ...finger(0, 0),
    ],
    2.6,
  );
};

/** What shows of it behind a plate: its head and a paw. */
export const crocodile = (kind) => ({
  // The same head and paw that rim uses, unscaled and each around its own origin, for scenes where
  // the animal is not holding the wheel.
  head: (ctx) => head(ctx, CROCODILES[kind]),
  paw: (ctx) => paw(ctx, CROCODILES[kind]),
});

/**
 * Two lamps for each of the nine fields, 20 degrees apart.
 */
const LAMPS = 18;
/** The rim, with the fields left open between it and the hub; `bare` when nobody holds it. */
export const rim = (kind, bare) => (ctx) => {
  const look = CROCODILES[kind];
  const { metal, band, lamp } = look;
  // The metal begins at 213 and so overlaps the outer dial, which ends at 216. The hub does the
  // same with its radius of 43 against the inner edge at 40.
  solid(ctx, ring(0, 0, 262, OUTER - 3), metal, { r: 260, rim: 4, edge: 1.8 });
  const inside = ring(0, 0, 254, OUTER + 7);
  fillShape(ctx, inside, radial(ctx, -60, -90, 420, ...band));
  hollow(ctx, inside, 'rgba(20,0,30,.8)', 8, 0, 4);
  contour(ctx, disc(0, 0, 254), metal.rim, 2.4);
  contour(ctx, disc(0, 0, OUTER + 7), metal.rim, 2.4);
  // The lamps run along the middle of the band, halfway between 223 and 254. Turned by half a
  // step, none of them stands at the very top.
  around(
    ctx,
    LAMPS,
    () => {
      glow(ctx, 0, -238.5, 19, lamp, 0.8, 'source-over');
      fillShape(ctx, disc(0, -238.5, 8.4), metal.rim);
      fillShape(ctx, disc(0, -238.5, 6.6), radial(ctx, -1.6, -240.5, 9, '#FFFFFF', mix(lamp, '#FFFFFF', 0.6), lamp));
    },
    TAU / LAMPS / 2,
  );
  // A shade lies on the turning rings along the rim.
  contour(ctx, disc(0, 0, OUTER - 6), 'rgba(20,0,40,.28)', 8);
  solid(ctx, disc(0, 0, INNER + 3), metal, { r: INNER, rim: 3.4, edge: 1.2 });
  fillShape(ctx, disc(0, 0, INNER - 7), radial(ctx, -6, -12, 44, ...band));
  hollow(ctx, disc(0, 0, INNER - 7), 'rgba(20,0,30,.7)', 6, 0, 3);
  // Only the hub's ornament depends on the kind directly; all other differences come from the
  // colours of the look.
  if (kind === 'thunder') solid(ctx, pen('M8 -24L-15 4L-3 4L-8 25L15 -5L3 -5L12 -24Z'), gold, { r: 22, rim: 2.4 });
  else {
    pearl(ctx, 0, 0, 17);
    around(ctx, 8, () => gem(ctx, 0, -27, 2.8, gold));
  }
  glint(ctx, -150, -206, 34, 4, -0.63, 0.85);
  // A bare rim is finished here. With a crocodile, paws and head follow last, because they must
  // lie over lamps and metal.
  if (bare) return;
  // Angles count clockwise from the top, which is why x takes the sine and y the negative cosine.
  // The extra half turn points the claws at the hub.
  for (const turn of [-2.25, -1.2, 1.2, 2.25])
    placed(ctx, Math.sin(turn) * 252, -Math.cos(turn) * 252, turn + Math.PI, 0.92, () => paw(ctx, look));
  // The pointer's tip lands at -193, well inside the outer ring. The head is pressed flatter than
  // it is wide: at 0.74 its top reaches about -276, within the 280 of the picture, while 0.84
  // would cut it off.
  placed(ctx, 0, -193, 0, [0.84, 0.74], () => head(ctx, look));
};

// ── Lights ───────────────────────────────────────────────────────────────────

/** A lit field whose corners lie on the foot of the picture's sides. */
const lit = (from, to, size) =>
  centred(size, (ctx) => {
    // Moves the wheel's middle below the picture, so that the near corners of the wedge come to
    // rest about 4 above its lower edge. The field is 2 smaller at both arcs, which leaves the
    // golden edges of the dial uncovered.
    const shape = (c) => placed(c, 0, size[1] / 2 + from * Math.cos(HALF) - 2, 0, 1, field(from + 2, to - 2));
    ctx.lineJoin = 'round';
    fillShape(ctx, shape, vertical(ctx, -size[1] / 2, size[1] / 2, 'rgba(255,226,130,.5)', 'rgba(255,190,70,.16)'));
    // The clip keeps the inner half of each line, so the three together make a border that grows
    // brighter towards the edge.
    within(ctx, shape, () => {
      for (const [width, alpha] of [
        [26, 0.2],
        [14, 0.4],
        [6, 1],
      ])
        contour(ctx, shape, fade('#FFF3B0', alpha), width);
    });
  });

/** Two rings of sparks, one in the other; a sixth of a turn brings them home. */
const whirl = (ctx, phase) => {
  // The rings run in opposite ways. With six sparks in each, raising phase by 1 puts every spark
  // where its neighbour was, so the loop closes without a jump.
  for (const [r, way, count, colour] of [
    [108, 1, 6, '#FFC24A'],
    [64, -1, 6, '#FF8AD8'],
  ]) {
    for (const [wide, alpha] of [
      [16, 0.16],
      [2.4, 0.5],
    ])
      contour(ctx, disc(0, 0, r), fade(colour, alpha), wide);
    for (let i = 0; i < count; i++) {
      const angle = ((i + phase) / count) * TAU * way;
      // From the faint end of the tail to the spark itself, so brighter spots lie on top. Strength
      // falls from 1 at the spark to about 0.02 at k = 13, and size and opacity fall with it.
      for (let k = 13; k >= 0; k--) {
        const [x, y] = polar(angle - k * 0.045 * way, r);
        const strength = (1 - k / 14) ** 1.5;
        glow(ctx, x, y, 4 + 10 * strength, colour, 0.7 * strength, 'source-over');
      }
      const [x, y] = polar(angle, r);
      sparkle(ctx, x, y, 13);
    }
  }
};

/**
 * The sizes leave a margin around the drawing: the inner dials are 260 across in 270, the outer
 * one 432 in 440. The rim needs 560 because of the head that rises above it.
 */
export const pictures = {
  luckyW_in1: centred(270, dial('golden', SCORES.map(String), [INNER, MIDDLE], 31)),
  luckyW_in2: centred(
    270,
    dial(
      'thunder',
      SCORES.map((score) => String(score / 2)),
      [INNER, MIDDLE],
      31,
    ),
  ),
  luckyW_out: centred(440, dial('rates', RATES, [MIDDLE, OUTER], 42)),
  luckyW_rim1: centred(560, rim('golden')),
  luckyW_rim2: centred(560, rim('thunder')),
  luckyW_s: lit(INNER, MIDDLE, [100, 95]),
  luckyW_b: lit(MIDDLE, OUTER, [160, 96]),
};
/**
 * The outer ring at 108 with spots of up to 14 reaches 122, just inside the 125 that a frame of
 * 250 allows.
 */
export const sheets = {
  lucky_circle: { clips: { lucky_circle: clip([250, 250], 6, 12, whirl, { detail: 0.7 }) } },
};
