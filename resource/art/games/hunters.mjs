// Who takes part in the night hunt: a boy with a great axe, two brothers, and the white hound.
import { disc, ramp, stroke, strokes } from '../base/figure.mjs';
import { curve } from '../base/points.mjs';
import { GOLD, gem, lock } from '../creatures/details.mjs';
import { belt, foreArm, leg, scarf, skirt, streamer, torso, upperArm } from '../heroes/bodies.mjs';
import { all, ball, bar, gloss, piece, points, TONES, trim } from '../heroes/forms.mjs';
import { beards, bun } from '../heroes/hair.mjs';
import { headOf } from '../heroes/person.mjs';
import { widened } from '../heroes/puppet.mjs';

const { gold, red, silver, wood, ink, snow, fair, tan, teal, orange, jade, navy } = TONES;

// ── What they carry; the hand is at 0, 0 ─────────────────────────────────────

const blade = (side) =>
  piece(
    [
      [3, -46],
      [12, -51],
      [20, -62, 1],
      [29.6, -50],
      [31, -36],
      [27, -21],
      [17, -10, 1],
      [11, -21],
      [3, -26],
    ]
      .map(([x, y, corner]) => `${side * x} ${y}${corner ? ' 1' : ''}`)
      .join(', '),
    silver,
    {
      depth: 3,
      marks: all(
        trim(
          `${side * 18} -58, ${side * 25} -46, ${side * 26} -36, ${side * 23} -24, ${side * 16} -14`,
          '#FFFFFF',
          2.6,
        ),
        trim(
          `${side * 15} -53, ${side * 19.6} -44, ${side * 20.6} -36, ${side * 18} -26, ${side * 13} -18`,
          '#6A8CC0',
          0.9,
        ),
      ),
    },
  );

/** Made to split mountains. */
export const axe = [
  bar('0 -50, 0 34', [2.3, 2.3], red, {
    // The binding on the handle: four short strokes from y 6 to 18, their right ends 2.4 higher
    // than their left. Their width follows `line`, so they grow heavier together with the other
    // lines.
    marks: (ctx, line) =>
      strokes(
        ctx,
        [6, 10, 14, 18].map((y) => points(`-3 ${y}, 3 ${y - 2.4}`)),
        '#FFD24A',
        line * 1.1,
      ),
  }),
  bar('0 31, 0 37', [3.6, 3.2], gold, { depth: 1 }),
  blade(-1),
  blade(1),
  piece('-6.4 -49, 0 -55, 6.4 -49, 8.4 -36, 6.4 -23, 0 -18, -6.4 -23, -8.4 -36', gold, {
    depth: 2.4,
    // The jewel sits at y -36, level with the widest points of the gold boss, which reach 8.4 to
    // either side.
    draw: (ctx, line) => gem(ctx, 0, -36, 4.2, '#FF2E55', line),
  }),
  piece('0 -68 1, 4 -59, 2.6 -53, -2.6 -53, -4 -59', gold, { depth: 1.2 }),
];

/**
 * The handle and the six spikes stand before the head in the list, so the head is painted over the
 * spikes' roots at x 6. The spikes reach out to 15, 16 and 17 from the lowest row to the highest,
 * following the head as it widens.
 */
const club = [
  bar('0 18, 0 -12', [2.6, 3.4], wood),
  ...[-1, 1].flatMap((side) =>
    [-22, -34, -46].map((y, i) =>
      piece(`${side * 6} ${y - 3} 1, ${side * (15 + i)} ${y - 3} 1, ${side * 6} ${y + 4} 1`, silver, { depth: 1 }),
    ),
  ),
  piece('-4.6 -10, -9.4 -28, -11 -46, -6 -54, 0 -56, 6 -54, 11 -46, 9.4 -28, 4.6 -10', wood, {
    depth: 3.4,
    marks: all(
      trim('-7 -16, 0 -14.6, 7 -16', '#FFD24A', 2.6, '#7A3B00'),
      trim('-12 -42, 0 -40, 12 -42', '#FFD24A', 2.6, '#7A3B00'),
    ),
    draw: (ctx) => disc(ctx, -4, -31, 1.7, 6, 'rgba(255,255,255,.5)', 0.06),
  }),
];

/** Threads that cross, all over a room. */
function knotted(ctx, line, [left, top, right, bottom]) {
  // A pale film over the whole room makes the gaps between the threads look like fine net instead
  // of open air. It fills the plain rectangle, so the caller has to set a clip first if the net is
  // to have another shape.
  ctx.fillStyle = 'rgba(220,240,255,.2)';
  ctx.fillRect(left, top, right - left, bottom - top);
  const high = bottom - top;
  const threads = [];
  // Both families of threads lean at 45 degrees, because they move sideways by exactly the room's
  // height. The start lies one height left of the room so that its corners are crossed too: for
  // -22 to 22 and a height of 38, x runs from -60 up to 60. The ends stick out at the sides, and
  // the caller's clip cuts them off.
  for (let x = left - high; x < right + high; x += 7.6) {
    threads.push([
      [x, top],
      [x + high, bottom],
    ]);
    threads.push([
      [x, bottom],
      [x + high, top],
    ]);
  }
  // The dark threads are drawn wider than the pale ones that follow, which leaves a thin dark edge
  // along both sides. With the order turned round, the pale net would vanish beneath the dark one.
  strokes(ctx, threads, '#2C4A70', line * 1.05);
  strokes(ctx, threads, '#F2FAFF', line * 0.6);
}
/** A hoop on a pole; its net is drawn apart, so that it can trail. */
const hoop = [
  bar('0 26, 0 -22', [2, 2], wood),
  bar('0 -20, 0 -27', [3, 3], gold, { depth: 1 }),
  {
    outlines: [],
    draw(ctx, line) {
      const rim = curve(points('0 -26, -15 -33, -19 -46, -10 -57, 3 -59, 16 -51, 18 -38, 10 -29'), true);
      // The first point is added again at the end so that the strokes below close the hoop.
      // Without it a gap would stay between the last point and the first.
      const whole = [...rim, rim[0]];
      // The clip that holds the net inside the hoop must be gone before the rim is stroked.
      // Otherwise the outer half of the rim, which lies beyond the curve, would be cut away.
      ctx.save();
      ctx.beginPath();
      for (const [x, y] of rim) ctx.lineTo(x, y);
      ctx.clip();
      knotted(ctx, line, [-22, -62, 22, -24]);
      ctx.restore();
      // Three strokes on one curve build the rim: ink that shows 0.7 of `line` on either side of
      // the gold, the gold itself, and a thin highlight moved up and to the left.
      stroke(ctx, whole, GOLD.ink, 4 + line * 1.4);
      stroke(ctx, whole, '#FFB52E', 4);
      stroke(
        ctx,
        whole.map(([x, y]) => [x - 0.6, y - 0.7]),
        '#FFF3B0',
        1.3,
      );
    },
  },
];
/** Hangs down from the hoop's middle. */
const mesh = [
  {
    outlines: [],
    draw(ctx, line) {
      // An open curve from the left of the mouth down to 37 and up to the right. `closePath` shuts
      // it for the clip alone. The strokes further down use the bare points, so no line crosses
      // the mouth where the bag meets the hoop.
      const bag = curve(points('-17 -4, -16 14, -9 30, 0 37, 9 30, 16 14, 17 -4'), false);
      ctx.beginPath();
      for (const [x, y] of bag) ctx.lineTo(x, y);
      ctx.closePath();
      ctx.save();
      ctx.clip();
      knotted(ctx, line, [-20, -6, 20, 40]);
      ctx.restore();
      stroke(ctx, bag, '#2C4A70', 2 + line);
      stroke(ctx, bag, '#F2FAFF', 1.7);
    },
  },
];

// ── The boy ──────────────────────────────────────────────────────────────────

const hems = trim('-16.4 9.4, -9 11, 1 10, 9 11.2, 17 8.6', '#FFD24A', 1.7, red.rim);

/**
 * The key `scarf` holds the two loose ends that stream backwards, while the scarf round the neck
 * is the last part of `torso`. What `headOf` returns is spread in after `plumes`, so a key of the
 * same name from there would replace an earlier one, and `tool` comes last.
 */
export const boy = {
  size: 2.2,
  shouldered: true,
  pieces: {
    scarf: [
      streamer(Math.PI - 0.3, 46, 4.6, ['#FF7A5A', '#E0283F', '#A81030'], red.rim, { bend: 1.3, curl: -1.7 }),
      streamer(Math.PI + 0.1, 36, 4, ['#FF9A6A', '#E0283F', '#B81434'], red.rim, { bend: 1.3, curl: -1.7 }),
    ],
    farLeg: leg(snow, wood),
    nearLeg: leg(snow, wood),
    torso: [
      torso(red, {
        marks: all(trim('0.6 -18, 0.8 3', '#FFD24A', 1.8, red.rim), trim('-13 -6, -9 -16', '#FFD24A', 1.4)),
      }),
      skirt(red, hems),
      belt(gold, '#12C5A8'),
      scarf(orange),
    ],
    hindFore: foreArm(fair, { cuff: gold }),
    hindArm: upperArm(fair),
    foreFore: foreArm(fair, { cuff: gold }),
    foreArm: upperArm(fair),
    plumes: [...bun(ink, -2, 7), bar('-5 4, 1.4 5.4, 8 4', [2.2, 2.2], red, { depth: 0.8 })],
    ...headOf({
      hair: ink,
      fringe: 'tousled',
      iris: '#E0781E',
      brow: { width: 2.2, tilt: -1.2 },
      mouthWide: 4.4,
      mark: [
        {
          draw: (ctx) => disc(ctx, 1.6, -27, 1.8, 1.8, '#FF2E55'),
        },
      ],
    }),
    tool: axe,
  },
};

// ── The brothers ─────────────────────────────────────────────────────────────

const SPOTS = [
  [-12, 5],
  [-7, 9],
  [-1, 7],
  [5, 10],
  [10, 6],
  [14, 10],
];
/**
 * Used as the marks of both brothers' skirts. The spots grow a little with `line`, so they keep
 * their weight beside thicker outlines.
 */
const leopard = (ctx, line) => {
  for (const [x, y] of SPOTS) disc(ctx, x, y, 1.7 + line * 0.2, 1.4, '#7A3410');
};
/**
 * One set of fur colours for the elder's pelt and for both skirts, so a change here shows on both
 * brothers.
 */
const fell = { light: '#FFF0B8', body: '#FFC25A', shade: '#D8842A', rim: '#5E2A0C', dim: '#E8A060' };
/** A pelt over one shoulder. */
const pelt = piece('-13 -17, -14 -9, -6 -3, 4 3, 12.6 3, 13 -3, 4 -7, -3 -13, -5 -18', fell, {
  depth: 2,
  // The pelt has its own spots because it lies higher on the body: it spans y -18 to 3, while
  // those in `SPOTS` start at 5 and would miss it.
  marks: (ctx, line) => {
    for (const [x, y] of [
      [-9, -12],
      [-7, -7],
      [0, -5],
      [6, -1],
    ])
      disc(ctx, x, y, 1.6 + line * 0.2, 1.3, '#7A3410');
  },
});

/** The elder one: broad, bearded, with a club. */
export const elder = {
  size: 2.2,
  stout: 1.24,
  pieces: {
    farLeg: leg(teal, wood),
    nearLeg: leg(teal, wood),
    torso: widened([torso(teal), skirt(fell, leopard), belt(wood, '#FF8A3D'), pelt], 1.24),
    hindFore: foreArm(tan, { cuff: wood, fist: 5.4 }),
    hindArm: upperArm(tan, wood),
    foreFore: foreArm(tan, { cuff: wood, fist: 5.4 }),
    foreArm: upperArm(tan),
    beard: beards.curly(orange),
    ...headOf({
      skin: tan,
      hair: orange,
      fringe: 'swept',
      iris: '#12A58A',
      brow: { width: 3.4, tilt: -1.6 },
      frown: 0.1,
      mouthWide: 4.6,
      hat: [
        bar('-20 -26, -9 -31.4, 1.4 -32.6, 12 -31.4, 22.4 -26', [2.9, 2.9], teal, { depth: 1.2 }),
        ...[-14, 16].map((x) =>
          piece(
            `${x - 5} -36, ${x + Math.sign(x) * 5} -50 1, ${x + 5} -35, ${x} -32`,
            { ...snow, rim: '#5E2A0C' },
            { depth: 1.6 },
          ),
        ),
      ],
    }),
    hindTool: club,
  },
};

/** The younger one: slim and quick, with a net. */
export const younger = {
  size: 2,
  pieces: {
    scarf: [streamer(Math.PI + 0.2, 30, 3.8, ['#8FF0D0', '#2FCFA0', '#0D8A80'], jade.rim, { bend: 0.4 })],
    farLeg: leg(navy, wood),
    nearLeg: leg(navy, wood),
    torso: [
      torso(jade, { marks: trim('-7 -18, 0.6 -8, 8 -18', '#FFD24A', 1.7, jade.rim) }),
      skirt(fell, leopard),
      belt(wood, '#2FE0B8'),
    ],
    hindFore: foreArm(fair, { cuff: wood }),
    hindArm: upperArm(jade),
    foreFore: foreArm(fair, { cuff: wood }),
    foreArm: upperArm(jade),
    plumes: [lock([0, 4], -2.3, 24, 5, ['#FFFFFF', '#8FF0D0', '#0D8A80'], jade.rim, { bend: -0.5 })],
    ...headOf({
      hair: wood,
      fringe: 'tousled',
      iris: '#2E8BFF',
      brow: { width: 2, tilt: -0.9 },
      mouth: 'sly',
      hat: [bar('-20 -24, -9 -29.6, 1.4 -31, 12 -29.6, 22.4 -24', [2.6, 2.6], jade, { depth: 1.2 })],
    }),
    tool: hoop,
    mesh,
  },
};

// ── The hound, in pixels: it runs to the right ───────────────────────────────

const coat = { light: '#FFFFFF', body: '#F2F6FF', shade: '#A4B6EA', rim: '#2C3670', dim: '#B8C6F2' };
/**
 * The coat for limbs on the far side. Three tones are darkened, while `rim` and `dim` are kept
 * from `coat`, so near and far legs share one outline colour and still stand apart.
 */
const dark = { ...coat, light: '#E4EBFF', body: '#C0CCF4', shade: '#8496D4' };
const drawnTone = (near) => (near ? coat : dark);

/**
 * Builds a drawing function for a row of teeth with their roots at height `root`. The sign of
 * `long` gives the direction: the jaw passes 3 and -6, so its teeth point up to -1.8, and the
 * skull passes 4.6 and 9, so its teeth point down to 11.8.
 */
const teeth = (places, root, long) => (ctx, line) => {
  for (const [i, x] of places.entries()) {
    // The last place in the list gets the fang, at 1.2 of the length against 0.8 for the others.
    // The order of `places` therefore matters: the foremost tooth, with the largest x, has to
    // stand at the end.
    const tip = root + long * (i === places.length - 1 ? 1.2 : 0.8);
    ctx.beginPath();
    for (const point of [
      [x - 3.4, root],
      [x + 0.4, tip],
      [x + 3.6, root],
    ])
      ctx.lineTo(...point);
    // The path is left open, so the stroke draws the two flanks and no line across the root. The
    // fill closes the shape by itself and covers the inner half of the stroke, leaving a fine
    // outer edge.
    ctx.strokeStyle = coat.rim;
    ctx.lineWidth = line * 0.7;
    ctx.stroke();
    ctx.fillStyle = '#FFFFFF';
    ctx.fill();
  }
};

/**
 * Parts that occur on both sides, the legs and ears, are functions of `near` and pick their tones
 * by it. The trunk, tail, neck, jaw, skull and collar are plain lists. The head points towards
 * positive x throughout, so a new part has to face right as well.
 */
export const hound = {
  /** Along the spine, from the shoulders back to the hips. */
  trunk: [
    piece(
      '34 -16, 18 -31, -14 -27, -50 -23, -92 -29, -116 -17, -118 4, -104 20, -82 18, -50 8, -24 17, 6 31, 30 22, 40 2',
      coat,
      {
        depth: 9,
        marks: (ctx, line) =>
          strokes(
            ctx,
            [curve(points('-6 6, 4 14, 6 24')), curve(points('-92 -14, -84 0, -90 12'))],
            'rgba(110,128,200,.55)',
            line * 0.8,
          ),
        draw: (ctx) => disc(ctx, -28, -21, 26, 3, 'rgba(255,255,255,.95)', 0.06),
      },
    ),
  ],
  tail: [
    piece('4 -6, 18 -14, 40 -24, 60 -27, 82 -38 1, 76 -22, 84 -18 1, 70 -6, 72 0 1, 48 9, 24 11, 2 7', coat, {
      depth: 5,
      marks: (ctx, line) =>
        strokes(
          ctx,
          [curve(points('16 0, 36 -5, 60 -15')), curve(points('34 5, 50 1, 62 -4'))],
          'rgba(110,128,200,.5)',
          line * 0.8,
        ),
    }),
  ],
  /** Thigh or shoulder; the shank hangs from 0, 34. */
  upper: (near, hind) => [
    hind
      ? piece('-17 -10, -19 8, -9 26, -5 37, 5 37, 9 26, 18 8, 14 -12, 0 -18', drawnTone(near), { depth: 5 })
      : piece('-13 -12, -13 8, -7 26, -5 37, 5 37, 7 26, 13 8, 12 -12, 0 -18', drawnTone(near), { depth: 5 }),
  ],
  // The shank begins 7 above its own origin. Hung from 34 on the upper part, which ends at 37, it
  // overlaps the joint, and the leg shows no gap there when the knee bends. The paw reaches
  // forward to x 16.
  lower: (near) => [
    piece('-6 -4, -6.4 12, -6 24, -8 31, -5 37, 8 37.4, 16 34, 13 28, 6 24, 6 10, 6 -4, 0 -7', drawnTone(near), {
      depth: 3,
      // Two short lines in the outline colour split the paw into toes.
      marks: (ctx, line) => strokes(ctx, [points('7 31, 8.4 36'), points('2 32, 3 37')], coat.rim, line * 0.8),
    }),
  ],
  neck: [
    piece('-24 18, -18 -8, -8 -34, 20 -38, 31 -14, 36 2, 51 14 1, 36 18, 40 34 1, 21 29, 13 45 1, 1 31, -14 28', coat, {
      depth: 6,
      marks: (ctx, line) =>
        strokes(
          ctx,
          [curve(points('20 8, 24 15, 22 22')), curve(points('6 12, 10 20, 8 28'))],
          'rgba(110,128,200,.55)',
          line * 0.8,
        ),
    }),
  ],
  /** The jaw turns about 0, 0, below the eye. */
  jaw: [
    piece('-12 -8, -6 7, 12 13, 34 12, 44 5, 40 -3, 14 -6', coat, { depth: 3 }),
    piece(
      '2 -6, 10 3, 32 4, 38 -2, 14 -8',
      { light: '#FF9AB0', body: '#E8486E', shade: '#A81A44', rim: '#5A0A28' },
      { depth: 1.4 },
    ),
    { draw: teeth([11, 21, 34], 3, -6) },
  ],
  skull: [
    piece(
      '-28 2, -32 -16, -23 -36, -3 -44, 15 -38, 25 -23, 38 -18, 51 -12, 54 -1, 46 7, 24 8, 10 12, 2 22 1, -8 15, -18 24 1, -22 12, -36 12 1',
      coat,
      { depth: 7 },
    ),
    { draw: teeth([20, 28, 40], 4.6, 9) },
    {
      // Everything here lies over the skull and its teeth. The eye is stacked from large to small:
      // a dark disc whose edge grows with `line`, the white, the iris, the pupil and a spark. Iris
      // and pupil sit about 2 to the right of the white's centre, so the hound looks where it
      // runs.
      draw(ctx, line) {
        disc(ctx, 48, -10, 7.8, 6, '#1A1038', 0.2);
        disc(ctx, 46, -12.4, 2.6, 1.4, '#FFFFFF', 0.2);
        // The line of the mouth passes close to y 5, where the upper teeth have their roots, and
        // being drawn later it hides their open tops.
        stroke(ctx, curve(points('52 -2, 43 5, 27 6.4, 12 6')), coat.rim, line * 1.1);
        // An eye like ice, under a stern brow.
        disc(ctx, 11, -17, 8 + line * 0.5, 8.6 + line * 0.5, coat.rim);
        disc(ctx, 11, -17, 8, 8.6, '#FFFFFF');
        disc(ctx, 13, -16.4, 6, 7, ramp(['#0A3A9A', '#2E8BFF', '#A8F0FF'], [12, -24], [13, -9]));
        disc(ctx, 13.6, -16.6, 2.8, 4, '#120A30');
        disc(ctx, 10.6, -19.6, 2.3, 2.3, '#FFFFFF');
        // The brow comes last so that it may cut across the top of the eye. Its fixed 1.4 on top
        // of the share of `line` keeps it heavy even where outlines are thin.
        stroke(ctx, curve(points('-1 -27, 10 -27.6, 22 -21')), coat.rim, line * 1.7 + 1.4);
      },
    },
    gloss(-8, -35, 10, 3, -0.3),
  ],
  // The near ear shows its pink inside. The far one gets no marks and the darker tone.
  ear: (near) => [
    piece('6 8, -8 4, -24 -12, -40 -34 1, -16 -30, 4 -16, 12 0', drawnTone(near), {
      depth: 4,
      marks: near
        ? (ctx) => {
            ctx.beginPath();
            for (const [x, y] of curve(points('0 2, -12 -6, -27 -24 1, -11 -21, 3 -9'), true)) ctx.lineTo(x, y);
            ctx.fillStyle = '#FFB4C8';
            ctx.fill();
          }
        : undefined,
    }),
  ],
  collar: [
    piece('-20 -13, -4 -6, 14 -5, 30 -12, 32 -2, 16 6, -6 5, -23 -3', red, {
      depth: 2,
      marks: trim('-22 -8, -4 -0.6, 14 0.6, 31 -7', '#FFD24A', 1.8),
    }),
    ball(14, 8, 7, 7, gold, { depth: 1.6, draw: (ctx, line) => gem(ctx, 14, 8, 3.6, '#2E8BFF', line) }),
  ],
};
